#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>

#include "engine/base/Log.h"
#include "engine/storage/ContentReader.h"
#include "engine/text/GlyphField.h"

namespace Engine {

namespace {

FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw std::runtime_error("FreeType does not start");
        return made;
    }();
    return library;
}

}  // namespace

void Font::Face::Fields(FieldVisitor& visit) { FIELDS(file, index, scale, weight, detail); }

void Font::Description::Fields(FieldVisitor& visit) { FIELDS(faces, ascent, descent); }

// One opened font file. Both libraries map it, so that only the glyphs in use are read.
class Font::File {
public:
    File(const Face& description, const std::string& path) : description(description) {
        if (FT_New_Face(Library(), path.c_str(), description.index, &face))
            throw std::runtime_error("no font file " + path);
        hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
        hb_face_t* shapes = hb_face_create(blob, static_cast<unsigned>(description.index));
        shaper = hb_font_create(shapes);
        hb_face_destroy(shapes);
        hb_blob_destroy(blob);
        buffer = hb_buffer_create();
        scale = description.scale / static_cast<float>(face->units_per_EM);
    }
    File(const File&) = delete;
    File& operator=(const File&) = delete;
    ~File() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(shaper);
        FT_Done_Face(face);
    }

    const Face& Described() const { return description; }
    // 0 for one that it lacks.
    uint32_t IndexOf(char32_t character) const { return FT_Get_Char_Index(face, character); }

    GlyphField Draw(uint32_t index, float& advance) const {
        if (FT_Load_Glyph(face, index, FT_LOAD_NO_SCALE)) return {};
        advance = static_cast<float>(face->glyph->metrics.horiAdvance) * scale;
        if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return {};
        return GlyphField::Make(face->glyph->outline, 1 / scale, description.detail, description.weight);
    }

    float Kerning(char32_t left, char32_t right) const {
        const uint32_t pair[] = {left, right};
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_codepoints(buffer, pair, 2, 0, 2);
        hb_buffer_guess_segment_properties(buffer);
        const hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
        hb_shape(shaper, buffer, &noLigatures, 1);
        unsigned count = 0;
        const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
        if (count != 2) return 0;
        return static_cast<float>(places[0].x_advance - hb_font_get_glyph_h_advance(shaper, glyphs[0].codepoint)) *
               scale;
    }

private:
    Face description;
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    hb_buffer_t* buffer = nullptr;
    float scale = 1;  // from the file's units to shares of the font size
};

// The textures that hold the glyphs, filled in rows from the top.
class Font::Pages {
public:
    // The place of the field on a page, from 0 to 1.
    const Texture* Add(const GlyphField& field, Rect& area) {
        if (x + field.width + gap > Size) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (textures.empty() || y + field.height + gap > Size) {
            textures.push_back(std::make_unique<Texture>(Size, Size, TextureFormat::Value));
            x = y = rowHeight = 0;
        }
        Texture& page = *textures.back();
        page.SetValues(x, y, field.width, field.height, field.values.data());
        area = Rect(static_cast<float>(x) / Size, static_cast<float>(y) / Size, static_cast<float>(field.width) / Size,
                    static_cast<float>(field.height) / Size);
        x += field.width + gap;
        rowHeight = std::max(rowHeight, field.height + gap);
        return &page;
    }

private:
    static constexpr int Size = 2048;
    static constexpr int gap = 1;  // so that neighbours do not bleed into each other

    std::vector<std::unique_ptr<Texture>> textures;
    int x = 0;
    int y = 0;
    int rowHeight = 0;
};

Font::Font(const Description& description, const std::string& folder)
    : description(description), pages(std::make_unique<Pages>()) {
    for (const Face& face : description.faces) {
        Guarded("opening a font", [&] { files.push_back(std::make_unique<File>(face, folder + "/" + face.file)); });
    }
}

Font::~Font() = default;

Font* Font::Default() { return Assets::Load<Font>("fonts/title"); }

const Glyph& Font::Find(char32_t character) {
    const auto [place, isNew] = glyphs.try_emplace(character);
    if (isNew) place->second = Make(character);
    return place->second;
}

Glyph Font::Make(char32_t character) {
    Glyph glyph;
    glyph.character = character;
    if (files.empty()) return glyph;
    // What none of them has is drawn as the last one's sign for that.
    while (!files[glyph.face]->IndexOf(character) && glyph.face + 1 < static_cast<int>(files.size())) ++glyph.face;
    const File& file = *files[glyph.face];
    const GlyphField field = file.Draw(file.IndexOf(character), glyph.advance);
    glyph.detail = file.Described().detail;
    glyph.place = field.place;
    if (!field.values.empty()) glyph.page = pages->Add(field, glyph.area);
    return glyph;
}

float Font::Kerning(const Glyph& left, const Glyph& right) {
    constexpr char32_t firstIdeograph = 0x2e80;  // they all stand in boxes of one size
    if (left.face != right.face || left.character >= firstIdeograph || right.character >= firstIdeograph) return 0;
    if (files.empty()) return 0;
    const auto [place, isNew] = kernings.try_emplace(uint64_t{left.character} << 32 | right.character);
    if (isNew) place->second = files[left.face]->Kerning(left.character, right.character);
    return place->second;
}

namespace {

[[maybe_unused]] const bool isRegistered = [] {
    Assets::AddLoader("font", [](const Assets::Entry& entry) {
        Font::Description description;
        ContentReader::Read(entry.path, Assets::ReadFile(entry.file), description);
        const std::string file = Assets::Folder() + "/" + entry.file;
        return std::make_unique<Font>(description, file.substr(0, file.rfind('/')));
    });
    return true;
}();

}  // namespace

}  // namespace Engine
