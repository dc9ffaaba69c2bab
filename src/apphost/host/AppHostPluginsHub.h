#pragma once

#include <typeindex>
#include <unordered_map>
#include <vector>

#include "apphost/host/IAppHost.h"

namespace Modules::Vantor {

using AppHostPluginPointer = std::shared_ptr<IAppHostPlugin>;

// The plugins of one layer, in the order in which they were added.
class IAppHostPluginsHubChunk {
public:
    virtual ~IAppHostPluginsHubChunk() = default;
    virtual AppHostLayer Layer() const = 0;
    virtual int Count() const = 0;
    virtual IAppHostPlugin* Get(const std::type_info& pluginType) const = 0;
    template <class T>
    T* Get() const {
        return static_cast<T*>(Get(typeid(T)));
    }
    virtual const std::vector<AppHostPluginPointer>& All() const = 0;
};

// The plugins of a builder, layer by layer. There is one of each class.
class AppHostPluginsHub {
public:
    class Chunk final : public IAppHostPluginsHubChunk {
    public:
        explicit Chunk(AppHostLayer layer) : layer(layer) {}
        AppHostLayer Layer() const override { return layer; }
        int Count() const override { return static_cast<int>(plugins.size()); }
        using IAppHostPluginsHubChunk::Get;
        IAppHostPlugin* Get(const std::type_info& pluginType) const override;
        const std::vector<AppHostPluginPointer>& All() const override { return plugins; }

        void Add(AppHostPluginPointer plugin) { plugins.push_back(std::move(plugin)); }
        bool Remove(const AppHostPluginPointer& plugin) { return std::erase(plugins, plugin) > 0; }
        bool Remove(const std::type_info& pluginType);
        void Clear() { plugins.clear(); }

    private:
        std::vector<AppHostPluginPointer> plugins;
        AppHostLayer layer;
    };

    // A second one of a class is an error.
    void AddPlugin(const AppHostPluginPointer& plugin);
    IAppHostPlugin* GetPlugin(const std::type_info& pluginType) const;
    template <class T>
    T* GetPlugin() const {
        return static_cast<T*>(GetPlugin(typeid(T)));
    }
    bool ContainsPlugin(const IAppHostPlugin& plugin) const { return GetPlugin(typeid(plugin)) == &plugin; }
    bool ContainsPlugin(const std::type_info& pluginType) const { return GetPlugin(pluginType) != nullptr; }
    template <class T>
    bool ContainsPlugin() const {
        return ContainsPlugin(typeid(T));
    }
    bool RemovePlugin(const AppHostPluginPointer& plugin);
    bool RemovePlugin(const std::type_info& pluginType);
    template <class T>
    bool RemovePlugin() {
        return RemovePlugin(typeid(T));
    }
    // Nothing for a layer without plugins.
    const IAppHostPluginsHubChunk* GetChunk(AppHostLayer layer) const;
    bool ContainsChunk(AppHostLayer layer) const { return GetChunk(layer) != nullptr; }
    void Clear();
    void Sort();
    // From the highest layer to the lowest.
    std::vector<std::shared_ptr<const IAppHostPluginsHubChunk>> Chunks();

private:
    std::shared_ptr<Chunk> Find(AppHostLayer layer) const;
    void DropWhenEmpty(const std::shared_ptr<Chunk>& chunk);

    std::vector<std::shared_ptr<Chunk>> chunks;
    std::unordered_map<std::type_index, AppHostPluginPointer> uniquePlugins;
    bool isSorted = true;
};

}  // namespace Modules::Vantor
