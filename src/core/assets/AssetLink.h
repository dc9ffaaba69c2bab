#pragma once

#include <memory>
#include <string>

#include "core/ioc/IDisposable.h"
#include "engine/base/Fields.h"
#include "engine/scene/Template.h"

namespace Engine {
class WebRequest;
}

namespace Modules::General {

// Something that is loaded when it is needed: an asset of the game, or a file that came along with it.
class Asset : public Engine::Tracked, public Foundation::Ioc::IDisposable {
public:
    using Loaded = Engine::Object*;

    // The path decides: below "Resources/" lies an asset, below "StreamingAssets/" a file.
    virtual std::string FullPath() const = 0;
    std::string Name() const;
    virtual std::string ResourcePath() const;
    virtual std::string StreamingAssetPath() const;
    std::string CachedWWWStreamingAssetPath() const;
    bool IsResource() const { return !ResourcePath().empty(); }
    bool IsStreamingAsset() const { return !StreamingAssetPath().empty(); }

    bool IsLoaded() const { return loadedAsset || loadedWWW; }
    void Load();
    // Calls back on a later frame, also when there is nothing to load; not at all when it is loaded already.
    void LoadAsync(Engine::Action<> callback);
    void Unload();
    void Dispose() override { Unload(); }

    // These load first when they must, and give nothing when that fails.
    Loaded GetAsset();
    void GetAssetAsync(Engine::Action<Loaded> callback);
    template <class T>
    T* GetAsset() {
        return As<T>(GetAsset());
    }
    // A copy of a template in the scene.
    Engine::Node* GetInstance();
    void GetInstanceAsync(Engine::Action<Engine::Node*> callback);
    Engine::WebRequest* GetWWW();
    void GetWWWAsync(Engine::Action<Engine::WebRequest*> callback);

private:
    template <class T>
    static T* As(Loaded object) {
        T* found = dynamic_cast<T*>(object);
        for (size_t i = 0; object && !found && i < object->PartCount(); ++i) found = dynamic_cast<T*>(object->Part(i));
        return found;
    }
    void ReleaseFailedRequest();

    Engine::Ref<Engine::Object> loadedAsset;
    std::shared_ptr<Engine::WebRequest> loadedWWW;
};

// What authored data holds in place of the asset itself: its identifier.
class AssetLink final : public Asset {
public:
    AssetLink() = default;
    explicit AssetLink(std::string path) : fullPath(std::move(path)) {}

    const std::string& AssetGUID() const { return assetGUID; }
    std::string FullPath() const override;
    bool IsAssetExists() const { return !FullPath().empty(); }

    void Fields(Engine::FieldVisitor& visit) { FIELDS(assetGUID); }

private:
    std::string assetGUID;
    mutable std::string fullPath;
};

// A loader by path alone. A path without "Resources/" is a resource path itself.
class AssetResource final : public Asset {
public:
    explicit AssetResource(const std::string& path);
    std::string FullPath() const override { return fullPath; }

private:
    std::string fullPath;
};

// A loader of a file by path alone. A path without "StreamingAssets/" is the place of the file itself.
class AssetStreaming final : public Asset {
public:
    explicit AssetStreaming(std::string path) : fullPath(std::move(path)) {}
    std::string FullPath() const override { return fullPath; }
    std::string ResourcePath() const override { return {}; }
    std::string StreamingAssetPath() const override;

private:
    std::string fullPath;
};

// Gives the project path of an identifier, by the map that the content build writes.
class GUIDMapper {
public:
    // Empty, and a line in the log, for an unknown one.
    static std::string GUIDToAssetPath(const std::string& guid);
};

}  // namespace Modules::General
