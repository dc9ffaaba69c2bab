#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <variant>

struct sqlite3;

namespace Engine {

using PreferenceValue = std::variant<int32_t, float, std::string>;

struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
using PreferenceMap = std::unordered_map<std::string, PreferenceValue, TextHash, std::equal_to<>>;

// The file behind the preference store. What was written once is there after any crash, cut of power or full disk.
class PreferenceFile {
public:
    explicit PreferenceFile(std::string path) : path(std::move(path)) {}

    // Everything that can be read. A damaged file is kept under another name, and a new one is begun.
    PreferenceMap Load();
    // Writes the given keys, all or none; keys without a value are removed. False, and one line in the log, when the
    // file cannot be written now.
    bool Write(const PreferenceMap& values, const std::unordered_set<std::string>& keys);

private:
    struct Close {
        void operator()(sqlite3* connection) const;
    };

    int Open();
    int OpenToRead();
    int ReadAll(PreferenceMap& values, const char* order);
    int WriteAll(const PreferenceMap& values, const std::unordered_set<std::string>& keys);
    int WriteEverything(const PreferenceMap& values);
    int Run(const char* statement);
    void SetAside();

    std::string path;
    std::unique_ptr<sqlite3, Close> connection;
};

}  // namespace Engine
