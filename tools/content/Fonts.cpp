#include "Build.h"

namespace Content {

namespace {

// Fonts come with the system's packages.
fs::path FindFont(const std::string& name) {
    for (const auto& entry : fs::recursive_directory_iterator("/usr/share/fonts")) {
        if (entry.path().filename() == name) return entry.path();
    }
    return {};
}

}  // namespace

// A font's record goes along like every other; the files that it names are laid beside it.
void BuildFonts(Build& build) {
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "font") continue;
        const Json font = Parse(source);
        for (const Json& face : font.at("faces")) {
            const std::string name = face.at("file");
            const fs::path file = FindFont(name);
            if (file.empty()) throw Failure(source.path + ": the font " + name + " is not installed");
            build.WriteFile(source.Folder() + "/" + name, Read(file));
        }
    }
}

}  // namespace Content
