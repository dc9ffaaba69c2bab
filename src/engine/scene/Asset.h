#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Tracked.h"

namespace Engine {

// Something authored that is shared by everything that refers to it.
class Asset : public Object {
public:
    // The path without folder and extension.
    const std::string& Name() const { return name; }
    // Below the content folder, without extension; empty for an asset made by code.
    const std::string& Path() const { return path; }

private:
    friend class Assets;
    std::string name;
    std::string path;
};

// All authored content, loaded by path on first use and kept. The same path gives the same object.
class Assets {
public:
    // What the content build noted about one asset.
    struct Entry {
        std::string path;  // "ui/button"
        std::string kind;  // "template", "sprite", "sound", ...
        std::string file;  // the built file, below the built content folder
    };
    // Gives the asset, or adds it by itself: one that refers to others does so before it reads its fields, since they
    // may refer back.
    using Loader = std::function<std::unique_ptr<Asset>(const Entry& entry)>;

    // Reads the manifest of a built content folder.
    static bool Open(const std::string& folder);
    static const std::string& Folder();
    static void AddLoader(std::string kind, Loader loader);

    // Nothing, and one line in the log, for an asset that is not there or is of another class.
    template <class T>
    static T* Load(std::string_view path) {
        Asset* asset = Find(path);
        T* fitting = dynamic_cast<T*>(asset);
        for (size_t i = 0; asset && !fitting && i < asset->PartCount(); ++i) fitting = dynamic_cast<T*>(asset->Part(i));
        if (!fitting) Report(path, asset != nullptr);
        return fitting;
    }
    // Nothing, without a word, when it is not there.
    static Asset* Find(std::string_view path);
    static bool Exists(std::string_view path);
    // Nothing for an unknown path, or an asset made by code.
    static const Entry* FindEntry(std::string_view path);
    // Everything below a folder, in order of path.
    static std::vector<Entry> List(std::string_view folder, std::string_view kind = {});
    // The text of a built file, read as it is.
    static std::string ReadFile(const std::string& file);

    // Takes an asset made by code, which is found under its path from then on.
    static Asset& Add(std::string path, std::unique_ptr<Asset> asset);
    // Forgets everything; references read as missing.
    static void Close();

private:
    static void Report(std::string_view path, bool isOtherClass);
};

}  // namespace Engine
