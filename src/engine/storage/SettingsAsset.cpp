/*
 * Loads a settings file: the class that it names makes the object, which is added to the assets
 * under its path and then reads its own fields. A static initializer registers the loader for the
 * kind "settings".
 */
#include "engine/storage/SettingsAsset.h"

#include "engine/storage/ContentTree.h"

namespace Engine {

namespace {

std::unique_ptr<Asset> LoadSettings(const Assets::Entry& entry) {
    const std::optional<Json> json = ParseContent(entry.path, Assets::ReadFile(entry.file));
    if (!json) return nullptr;
    ContentTree reader(*json, entry.path);
    std::string className;
    reader.ClassName(className);
    std::unique_ptr<SettingsAsset> made = Classes<SettingsAsset>::Make(className);
    if (!made) {
        reader.Problem("there is no class of settings \"" + className + "\"");
        return nullptr;
    }
    // Known before it is read, since what it refers to may refer back.
    auto& asset = static_cast<SettingsAsset&>(Assets::Add(entry.path, std::move(made)));
    asset.Fields(reader);
    reader.CheckUnused();
    // The asset is already with Assets, so nothing is left to hand over.
    return nullptr;
}

[[maybe_unused]] const bool isKnown = (Assets::AddLoader("settings", LoadSettings), true);

}  // namespace

}  // namespace Engine
