/*
 * Reads and writes whole files, hashes bytes and takes apart the paths of sources. ReadTree turns
 * each file below a folder into a Source whose path is relative to that folder, and the methods of
 * Source derive folder, name and kind from this path alone.
 */
#include "Files.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace Content {

std::string Read(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw Failure(file.string() + ": cannot be read");
    std::ostringstream text;
    text << stream.rdbuf();
    return text.str();
}

void Write(const fs::path& file, std::string_view content) {
    std::error_code none;
    // A file with the same content is left untouched. Sizes are compared first to save reading,
    // and a missing file sets the error code and so gets written.
    if (fs::file_size(file, none) == content.size() && !none && Read(file) == content) return;
    fs::create_directories(file.parent_path());
    std::ofstream stream(file, std::ios::binary);
    stream.write(content.data(), static_cast<std::streamsize>(content.size()));
    // Closing flushes what is left, so the test below also sees a failure at the very end.
    stream.close();
    if (!stream) throw Failure(file.string() + ": cannot be written");
}

// The result depends on the order of the pieces, so equal input must be added in equal order.
Hash& Hash::Add(std::string_view bytes) {
    for (const char c : bytes) {
        high = (high ^ static_cast<uint8_t>(c)) * 0x100000001b3ull;
        low = (low + static_cast<uint8_t>(c)) * 0x9e3779b97f4a7c15ull;
        low ^= low >> 29;
    }
    high = (high ^ 0xff) * 0x100000001b3ull;  // so that "ab" + "c" differs from "a" + "bc"
    low += high;
    return *this;
}

std::string Hash::Text() const {
    // Two times 16 digits and the closing zero.
    char text[33];
    std::snprintf(text, sizeof text, "%016llx%016llx", static_cast<unsigned long long>(high),
                  static_cast<unsigned long long>(low));
    return text;
}

std::string Source::Folder() const {
    const size_t slash = path.rfind('/');
    return slash == std::string::npos ? std::string() : path.substr(0, slash);
}

std::string Source::Name() const {
    // Without a slash, npos + 1 wraps to 0 and the whole path is the file name.
    const std::string file = path.substr(path.rfind('/') + 1);
    return file.substr(0, file.find('.'));
}

std::string Source::AssetPath() const { return Folder().empty() ? Name() : Folder() + "/" + Name(); }

// "sounds/hit.sound.json" has the kind "sound", and "list.json" the kind "json", as no dot is left
// in front of it.
std::string Source::Kind() const {
    const std::string file = path.substr(path.rfind('/') + 1);
    const std::string extensions = file.substr(std::min(file.find('.') + 1, file.size()));
    return extensions.ends_with(".json") ? extensions.substr(0, extensions.size() - 5) : extensions;
}

std::vector<Source> ReadTree(const fs::path& folder) {
    std::vector<Source> sources;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file())
            sources.push_back({fs::relative(entry.path(), folder).generic_string(), Read(entry.path())});
    }
    // Folders are walked in no certain order; sorting makes the sources come alike each time.
    std::sort(sources.begin(), sources.end(), [](const Source& a, const Source& b) { return a.path < b.path; });
    return sources;
}

}  // namespace Content
