#include "apphost/host/AppHostPluginsHub.h"

#include <algorithm>
#include <utility>

#include "apphost/Errors.h"
#include "apphost/utilities/TypeNameHelper.h"
#include "engine/base/Format.h"

namespace Modules::Vantor {

namespace {

auto FindOf(const std::vector<AppHostPluginPointer>& plugins, const std::type_info& type) {
    return std::find_if(plugins.begin(), plugins.end(),
                        [&type](const auto& plugin) { return typeid(*plugin) == type; });
}

}  // namespace

IAppHostPlugin* AppHostPluginsHub::Chunk::Get(const std::type_info& pluginType) const {
    const auto found = FindOf(plugins, pluginType);
    return found == plugins.end() ? nullptr : found->get();
}

bool AppHostPluginsHub::Chunk::Remove(const std::type_info& pluginType) {
    const auto found = FindOf(plugins, pluginType);
    if (found == plugins.end()) return false;
    plugins.erase(found);
    return true;
}

void AppHostPluginsHub::AddPlugin(const AppHostPluginPointer& plugin) {
    if (!plugin) return;
    if (!uniquePlugins.emplace(typeid(*plugin), plugin).second)
        throw InvalidOperation(Engine::Format("Failed to add plugin of type '{0}' because it already exists.",
                                              TypeNameHelper::GetTypeDisplayName(plugin.get())));
    std::shared_ptr<Chunk> chunk = Find(plugin->Layer());
    if (!chunk) {
        chunk = chunks.emplace_back(std::make_shared<Chunk>(plugin->Layer()));
        isSorted = false;
    }
    chunk->Add(plugin);
}

IAppHostPlugin* AppHostPluginsHub::GetPlugin(const std::type_info& pluginType) const {
    const auto found = uniquePlugins.find(pluginType);
    return found == uniquePlugins.end() ? nullptr : found->second.get();
}

bool AppHostPluginsHub::RemovePlugin(const AppHostPluginPointer& plugin) {
    if (!plugin) return false;
    uniquePlugins.erase(typeid(*plugin));
    const std::shared_ptr<Chunk> chunk = Find(plugin->Layer());
    if (!chunk) return false;
    const bool isRemoved = chunk->Remove(plugin);
    DropWhenEmpty(chunk);
    return isRemoved;
}

bool AppHostPluginsHub::RemovePlugin(const std::type_info& pluginType) {
    const auto held = uniquePlugins.extract(pluginType);
    if (!held) return false;
    const std::shared_ptr<Chunk> chunk = Find(held.mapped()->Layer());
    if (!chunk) return false;
    const bool isRemoved = chunk->Remove(pluginType);
    DropWhenEmpty(chunk);
    return isRemoved;
}

void AppHostPluginsHub::DropWhenEmpty(const std::shared_ptr<Chunk>& chunk) {
    if (chunk->Count() > 0) return;
    std::erase(chunks, chunk);
    isSorted = false;
}

std::shared_ptr<AppHostPluginsHub::Chunk> AppHostPluginsHub::Find(AppHostLayer layer) const {
    const auto found =
        std::find_if(chunks.begin(), chunks.end(), [layer](const auto& chunk) { return chunk->Layer() == layer; });
    return found == chunks.end() ? nullptr : *found;
}

const IAppHostPluginsHubChunk* AppHostPluginsHub::GetChunk(AppHostLayer layer) const { return Find(layer).get(); }

void AppHostPluginsHub::Clear() {
    uniquePlugins.clear();
    chunks.clear();
    isSorted = true;
}

void AppHostPluginsHub::Sort() {
    if (std::exchange(isSorted, true)) return;
    std::sort(chunks.begin(), chunks.end(), [](const auto& a, const auto& b) { return a->Layer() > b->Layer(); });
}

std::vector<std::shared_ptr<const IAppHostPluginsHubChunk>> AppHostPluginsHub::Chunks() {
    Sort();
    return {chunks.begin(), chunks.end()};
}

}  // namespace Modules::Vantor
