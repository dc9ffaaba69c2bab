#pragma once

#include <memory>
#include <optional>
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

    // Everything that can be read, or nothing while somebody else holds the file: ask again. A damaged file is kept
    // under another name once a new one has taken its place.
    std::optional<PreferenceMap> Load();
    // Writes the given keys, all or none; keys without a value are removed. False, and one line in the log, when the
    // file cannot be written now. What could not be read is never written over.
    // What needn't wait for the disk is safe from a crash of the program only.
    bool Write(const PreferenceMap& values, const std::unordered_set<std::string>& keys, bool shouldWaitForDisk = true);
    // As the last write has shown, or the first look at the file.
    bool IsWritable() const { return lastOutcome == 0; }
    bool IsDiskFull() const;

private:
    struct Close {
        void operator()(sqlite3* connection) const;
    };

    int Open();
    int OpenAt(const std::string& place, const char* journal);
    int OpenToRead(const char* options, int mode);
    // When nothing can be written: on a full disk, or without the rights to it.
    void ReadOnly(PreferenceMap& values);
    int ReadAll(PreferenceMap& values, const char* order);
    int WriteAll(const PreferenceMap& values, const std::unordered_set<std::string>& keys);
    int WriteEverything(const PreferenceMap& values);
    int Run(const char* statement);

    int Repair(const PreferenceMap& values);
    void FinishRepair();
    void SetAside();
    bool Tell(int outcome);

    std::string path;
    std::unique_ptr<sqlite3, Close> connection;
    bool isDamaged = false;
    bool isUnread = false;
    int lastOutcome = 0;
};

}  // namespace Engine
