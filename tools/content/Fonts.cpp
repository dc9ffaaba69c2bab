/*
 * Takes each font record among the sources and lays the font files it names beside it, whole or
 * cut down to the characters in use. One set, gathered first from the .json and .txt sources, is
 * the start of what every cut-down file keeps. While the faces of a record are handled, a second
 * set collects what their installed files can draw, and the texts are checked against it before
 * the record is written. Cut-down files stay in the cache, so HarfBuzz makes one only when none
 * lies there under its key.
 */
#include <hb-subset.h>

#include <memory>

#include "Build.h"

namespace Content {

namespace {

template <auto destroy>
struct Destroy {
    template <class T>
    void operator()(T* object) const {
        destroy(object);
    }
};
using FaceFile = std::unique_ptr<hb_face_t, Destroy<hb_face_destroy>>;
using Characters = std::unique_ptr<hb_set_t, Destroy<hb_set_destroy>>;

// Fonts come with the system's packages.
fs::path FindFont(const Source& source, const std::string& name) {
    for (const auto& entry : fs::recursive_directory_iterator("/usr/share/fonts")) {
        if (entry.path().filename() == name) return entry.path();
    }
    throw Failure(source.path + ": the font " + name + " is not installed");
}

FaceFile Open(const fs::path& file, unsigned index) {
    hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
    FaceFile face(hb_face_create(blob, index));
    // The face holds a reference of its own, so the data lives on until the face is destroyed.
    hb_blob_destroy(blob);
    return face;
}

void AddCharacters(hb_set_t* set, const std::string& text) {
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), 0, static_cast<int>(text.size()));
    unsigned count = 0;
    // Nothing has been shaped yet, so each entry still holds a Unicode character and not the
    // number of a glyph.
    const hb_glyph_info_t* characters = hb_buffer_get_glyph_infos(buffer, &count);
    for (unsigned i = 0; i < count; ++i) {
        // Leaves out line breaks and tabs, which CheckLetters could otherwise report as missing.
        if (characters[i].codepoint >= ' ') hb_set_add(set, characters[i].codepoint);
    }
    hb_buffer_destroy(buffer);
}

// Gives an empty string on failure, which BuildFonts turns into a Failure.
std::string Subset(hb_face_t* face, const hb_set_t* characters) {
    hb_subset_input_t* input = hb_subset_input_create_or_fail();
    hb_set_union(hb_subset_input_unicode_set(input), characters);
    // Letters are drawn one by one, at any size.
    hb_set_add(hb_subset_input_set(input, HB_SUBSET_SETS_DROP_TABLE_TAG), HB_TAG('G', 'S', 'U', 'B'));
    hb_subset_input_set_flags(input, HB_SUBSET_FLAGS_NO_HINTING);
    const FaceFile subset(hb_subset_or_fail(face, input));
    hb_subset_input_destroy(input);
    if (!subset) return {};
    hb_blob_t* blob = hb_face_reference_blob(subset.get());
    unsigned length = 0;
    const char* data = hb_blob_get_data(blob, &length);
    std::string made(data, length);
    hb_blob_destroy(blob);
    return made;
}

// Every letter must be in one of the font's files.
void CheckLetters(const Build& build, const Source& font, const hb_set_t* known) {
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "texts") continue;
        const Characters used(hb_set_create());
        AddCharacters(used.get(), source.content);
        hb_set_subtract(used.get(), known);
        // Starting from the invalid value finds the lowest character left over; 233 would be
        // reported as U+00E9.
        if (hb_codepoint_t missing = HB_SET_VALUE_INVALID; hb_set_next(used.get(), &missing)) {
            char code[16];
            std::snprintf(code, sizeof code, "U+%04X", missing);
            throw Failure(source.path + ": " + font.path + " has no letter for the character " + code);
        }
    }
}

}  // namespace

// The files that a font names are laid beside its record. Of one that "keeps" characters go along only those in the
// named files and those that the content itself uses.
void BuildFonts(Build& build) {
    const Characters written(hb_set_create());
    for (const Source& source : build.Sources()) {
        if (source.path.ends_with(".json") || source.path.ends_with(".txt"))
            AddCharacters(written.get(), source.content);
    }
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "font") continue;
        Json font = Parse(source);
        const Characters known(hb_set_create());
        for (Json& face : font.at("faces")) {
            const std::string name = face.at("file");
            const fs::path file = FindFont(source, name);
            const FaceFile opened = Open(file, face.value("index", 0u));
            // Adds to what earlier faces gave, so a letter that one file lacks may come from
            // another.
            hb_face_collect_unicodes(opened.get(), known.get());
            if (!face.contains("keeps")) {
                build.WriteFile(source.Folder() + "/" + name, Read(file));
                continue;
            }
            const Characters kept(hb_set_copy(written.get()));
            for (const Source& list : build.Sources()) {
                if (face["keeps"] == list.path) AddCharacters(kept.get(), list.content);
            }
            // The record goes into the key before it is changed below, so another index makes
            // another file, as does a character that the content uses for the first time.
            Hash hash;
            hash.Add(file.string()).Add(std::to_string(fs::file_size(file))).Add(face.dump());
            for (hb_codepoint_t next = HB_SET_VALUE_INVALID; hb_set_next(kept.get(), &next);)
                hash.Add(std::to_string(next));
            const fs::path cached = build.Cached(hash, ".otf");
            if (!fs::exists(cached)) {
                const std::string subset = Subset(opened.get(), kept.get());
                if (subset.empty()) throw Failure(source.path + ": no part can be taken of " + name);
                Write(cached, subset);
            }
            // The subset is a single font, so an index into a collection no longer applies;
            // "Sans.ttc" becomes "Sans.otf".
            face["file"] = fs::path(name).stem().string() + ".otf";
            face.erase("index");
            face.erase("keeps");
            build.WriteFile(source.Folder() + "/" + std::string(face["file"]), Read(cached));
        }
        CheckLetters(build, source, known.get());
        build.AddAsset(source.AssetPath(), source.Kind(), source.path);
        // The faces were changed in place, so this writes their new file names.
        build.WriteFile(source.path, font.dump());
    }
}

}  // namespace Content
