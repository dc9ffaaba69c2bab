#pragma once

#include <memory>
#include <unordered_map>

#include "engine/base/Fields.h"
#include "engine/render/Texture.h"

namespace Engine {

// One character as it is drawn. All measures are shares of the font size.
struct Glyph {
    const Texture* page = nullptr;  // nothing for a blank
    Rect area;                      // on the page, from 0 to 1, its top row first
    Rect place;                     // of that area around the pen
    float advance = 0;
    float detail = 0;  // texels to the font size
    char32_t character = 0;
    int face = 0;  // which of the font's files it comes from
};

// Letters from several font files: each character comes from the first file that has it. Glyphs are drawn onto pages
// when they are first asked for, and stay.
class Font final : public Asset {
public:
    // One font file in content.
    struct Face {
        std::string file;
        int index = 0;  // of a collection
        // Brings the sizes of different files together.
        float scale = 1;
        // Makes letters bolder, by this share of the font size at every edge.
        float weight = 0;
        // Texels to the font size.
        float detail = 64;

        void Fields(FieldVisitor& visit);
    };
    struct Description {
        std::vector<Face> faces;
        // The room of a line above and below its base, in shares of the font size.
        float ascent = 0.9f;
        float descent = 0.2f;

        void Fields(FieldVisitor& visit);
    };

    // The files lie in the folder. One that cannot be read is logged and left out.
    Font(const Description& description, const std::string& folder);
    ~Font() override;

    // The font of everything that names none; nothing without content.
    static Font* Default();

    // Stays where it is as long as the font lives.
    const Glyph& Find(char32_t character);
    // What two neighbours move together (below 0) or apart.
    float Kerning(const Glyph& left, const Glyph& right);
    float Descent() const { return description.descent; }
    float LineHeight() const { return description.ascent + description.descent; }

private:
    class File;
    class Pages;

    Glyph Make(char32_t character);

    Description description;
    std::vector<std::unique_ptr<File>> files;
    std::unique_ptr<Pages> pages;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::unordered_map<uint64_t, float> kernings;
};

}  // namespace Engine
