#include "engine/scene/Asset.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>
#include <unordered_map>

#include "engine/base/Log.h"

namespace Engine {

namespace {

struct State {
    std::string folder;
    std::map<std::string, Assets::Entry, std::less<>> entries;
    std::unordered_map<std::string, Assets::Loader> loaders;
    std::map<std::string, std::unique_ptr<Asset>, std::less<>> loaded;
    std::vector<std::string> loading;  // paths, to tell a circle of references
};

State& TheState() {
    static State& state = *new State;  // references may outlive every static object
    return state;
}

}  // namespace

bool Assets::Open(const std::string& folder) {
    State& state = TheState();
    state.folder = folder;
    const std::string text = ReadFile("manifest.json");
    if (text.empty()) return false;
    return Guarded("manifest.json", [&] {
        const auto manifest = nlohmann::json::parse(text);
        for (const auto& asset : manifest.at("assets")) {
            Entry entry{asset.at("path"), asset.at("kind"), asset.at("file")};
            state.entries[entry.path] = entry;
        }
    });
}

const std::string& Assets::Folder() { return TheState().folder; }

void Assets::AddLoader(std::string kind, Loader loader) { TheState().loaders[std::move(kind)] = std::move(loader); }

Asset* Assets::Find(std::string_view path) {
    State& state = TheState();
    if (const auto found = state.loaded.find(path); found != state.loaded.end()) return found->second.get();
    const auto entry = state.entries.find(path);
    if (entry == state.entries.end()) return nullptr;
    const auto loader = state.loaders.find(entry->second.kind);
    if (loader == state.loaders.end()) {
        Log::Once(LogType::Error, "Nothing loads assets of kind " + entry->second.kind + ": " + entry->first);
        return nullptr;
    }
    if (std::find(state.loading.begin(), state.loading.end(), path) != state.loading.end()) {
        Log::Once(LogType::Error, "An asset refers to itself: " + entry->first);
        return nullptr;
    }
    state.loading.push_back(entry->first);
    Guarded("loading " + entry->first, [&] {
        if (std::unique_ptr<Asset> asset = loader->second(entry->second)) Add(entry->first, std::move(asset));
    });
    state.loading.pop_back();
    // What cannot be loaded stays away, instead of being read and complained about again.
    return state.loaded.try_emplace(entry->first).first->second.get();
}

const Assets::Entry* Assets::FindEntry(std::string_view path) {
    const auto entry = TheState().entries.find(path);
    return entry == TheState().entries.end() ? nullptr : &entry->second;
}

bool Assets::Exists(std::string_view path) {
    return TheState().loaded.contains(path) || TheState().entries.contains(path);
}

std::vector<Assets::Entry> Assets::List(std::string_view folder, std::string_view kind) {
    std::vector<Entry> list;
    const std::string prefix = folder.empty() ? "" : std::string(folder) + "/";
    for (const auto& [path, entry] : TheState().entries) {
        if (path.starts_with(prefix) && (kind.empty() || entry.kind == kind)) list.push_back(entry);
    }
    return list;
}

std::string Assets::ReadFile(const std::string& file) {
    std::ifstream stream(TheState().folder + "/" + file, std::ios::binary);
    std::ostringstream text;
    text << stream.rdbuf();
    return text.str();
}

Asset& Assets::Add(std::string path, std::unique_ptr<Asset> asset) {
    asset->name = path.substr(path.rfind('/') + 1);
    asset->path = path;
    auto& place = TheState().loaded[std::move(path)];
    place = std::move(asset);
    return *place;
}

void Assets::Close() {
    State& state = TheState();
    state.loaded.clear();
    state.entries.clear();
    state.folder.clear();
}

void Assets::Report(std::string_view path, bool isOtherClass) {
    const char* problem = isOtherClass   ? "The asset is of another class: "
                          : Exists(path) ? "The asset cannot be loaded: "
                                         : "There is no asset ";
    Log::Once(LogType::Error, problem + std::string(path));
}

}  // namespace Engine
