#pragma once

#include <cstdint>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Content {

namespace fs = std::filesystem;

// Stops the build; the text names the file.
struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

std::string Read(const fs::path& file);
// Leaves a file alone that has this content already.
void Write(const fs::path& file, std::string_view content);

struct Hash {
    uint64_t high = 0xcbf29ce484222325ull;
    uint64_t low = 0x84222325cbf29ce4ull;

    Hash& Add(std::string_view bytes);
    std::string Text() const;  // 32 hexadecimal digits
};

// One file of the source tree.
struct Source {
    std::string path;  // below the content folder, with extensions: "art/props/crate.svg"
    std::string content;

    std::string Folder() const;
    std::string Name() const;       // without folder and extensions: "crate"
    std::string AssetPath() const;  // "art/props/crate"
    std::string Kind() const;       // "svg", or the middle extension of a .json: "template"
};

// In order of path.
std::vector<Source> ReadTree(const fs::path& folder);

}  // namespace Content
