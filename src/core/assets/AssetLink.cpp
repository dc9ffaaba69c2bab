#include "core/assets/AssetLink.h"

#include <nlohmann/json.hpp>
#include <thread>

#include "core/assets/AsyncOperation.h"
#include "core/assets/PathUtils.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "engine/net/WebRequest.h"

namespace Modules::General {

namespace {

constexpr std::string_view resourceFolder = "Resources/";
constexpr std::string_view streamingAssetsFolder = "StreamingAssets/";

std::string After(const std::string& path, std::string_view folder) {
    const size_t place = path.find(folder);
    return place == std::string::npos ? std::string() : path.substr(place + folder.size());
}

using GuidMap = std::unordered_map<std::string, std::string>;

GuidMap ReadMap() {
    const double start = Engine::Clock::RealTime();
    const std::string path = PathUtils::GetStreamingAssetsFile("guids", "json");
    GuidMap map;
    try {
        map = nlohmann::json::parse(Engine::Assets::ReadFile("guids.json")).get<GuidMap>();
    } catch (const nlohmann::json::exception&) {
        CustomDebug::LogError("GUIDMapper.Error can't find file : " + path);
        return map;
    }
    CustomDebug::LogFormat("GUIDMapper.Parse by : {0:F10} milliseconds for {1}",
                           (Engine::Clock::RealTime() - start) * 1000, map.size());
    return map;
}

}  // namespace

std::string Asset::Name() const {
    const std::string path = PathUtils::RemovePathExtension(FullPath());
    return path.substr(path.rfind('/') + 1);
}

std::string Asset::ResourcePath() const { return PathUtils::RemovePathExtension(After(FullPath(), resourceFolder)); }

std::string Asset::StreamingAssetPath() const {
    const std::string file = After(FullPath(), streamingAssetsFolder);
    return file.empty() || IsResource() ? std::string() : PathUtils::GetStreamingAssetsFile(file);
}

std::string Asset::CachedWWWStreamingAssetPath() const {
    const std::string path = StreamingAssetPath();
    return path.empty() ? path : PathUtils::AppendWwwJarPrefix(PathUtils::AppendWwwFilePrefix(path));
}

void Asset::Load() {
    if (IsLoaded()) return;
    if (IsResource()) {
        loadedAsset = Engine::Assets::Find(ResourcePath());
    } else if (IsStreamingAsset()) {
        loadedWWW = Engine::WebRequest::Send({.url = CachedWWWStreamingAssetPath()});
        while (!loadedWWW->IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        ReleaseFailedRequest();
    }
}

void Asset::LoadAsync(Engine::Action<> callback) {
    if (IsLoaded()) return;
    AsyncOperationExtension::StartFiberlet([frames = 0]() mutable { return frames++ > 0; }, {this, [this, callback] {
                                                                                                 Load();
                                                                                                 callback();
                                                                                             }});
}

void Asset::Unload() {
    loadedAsset = nullptr;
    loadedWWW = nullptr;
}

void Asset::ReleaseFailedRequest() {
    if (loadedWWW->IsSuccess()) return;
    CustomDebug::Log("AssetLink Error WWW :: " + (loadedWWW->Error().empty()
                                                      ? "Status " + std::to_string(loadedWWW->Status())
                                                      : loadedWWW->Error()));
    loadedWWW = nullptr;
}

Asset::Loaded Asset::GetAsset() {
    Load();
    return loadedAsset.Get();
}

void Asset::GetAssetAsync(Engine::Action<Loaded> callback) {
    if (IsLoaded()) return callback(loadedAsset.Get());
    LoadAsync([this, callback] { callback(loadedAsset.Get()); });
}

Engine::Node* Asset::GetInstance() {
    const auto* source = GetAsset<Engine::Node>();
    return source ? &Engine::Instantiate(*source) : nullptr;
}

void Asset::GetInstanceAsync(Engine::Action<Engine::Node*> callback) {
    GetAssetAsync([this, callback](Loaded) { callback(GetInstance()); });
}

Engine::WebRequest* Asset::GetWWW() {
    Load();
    return loadedWWW.get();
}

void Asset::GetWWWAsync(Engine::Action<Engine::WebRequest*> callback) {
    if (IsLoaded()) return callback(loadedWWW.get());
    LoadAsync([this, callback] { callback(loadedWWW.get()); });
}

std::string AssetLink::FullPath() const {
    if (fullPath.empty() && !assetGUID.empty()) fullPath = GUIDMapper::GUIDToAssetPath(assetGUID);
    return fullPath;
}

AssetResource::AssetResource(const std::string& path)
    : fullPath(path.empty() || path.find(resourceFolder) != std::string::npos
                   ? path
                   : std::string(resourceFolder) + path + ".asset") {}

std::string AssetStreaming::StreamingAssetPath() const {
    const std::string path = Asset::StreamingAssetPath();
    return path.empty() ? fullPath : path;
}

std::string GUIDMapper::GUIDToAssetPath(const std::string& guid) {
    static const GuidMap map = ReadMap();
    const auto found = map.find(guid);
    if (found != map.end()) return found->second;
    CustomDebug::Log("GUIDMapper.Log can't find path for Guid : " + guid);
    return {};
}

}  // namespace Modules::General
