#include "game/content/ContentStorage.h"

#include "core/pool/PoolManager.h"
#include "core/store/CustomDebug.h"
#include "game/types/ScreenType.h"
#include "levels/objects/base/LevelObject.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "meta/rewards/UiRewardItem.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<ContentStorage> contentStorage("ContentStorage");

LevelObject* ContentStorage::GetLevelObject(int index) {
    for (LevelObjectItem& item : levelObjects) {
        if (item.Index == index) return item.Link.GetAsset<LevelObject>();
    }
    return nullptr;
}

UiRewardItem* ContentStorage::CreateRewardItem(MultipleRewardType type, Engine::Node& root) const {
    const Engine::Ref<UiRewardItem> blueprint = multipleRewardItems.GetOr(type, nullptr);
    if (!blueprint) {
        CustomDebug::LogFormat("Cannot find blueprint. For type: {0}", type);
        return nullptr;
    }
    UiRewardItem& item = Engine::Instantiate(*blueprint);
    Engine::RectTransform& place = *item.MainTransform();
    place.Owner().SetParent(&root);
    place.Owner().SetLocalPosition({});
    place.Owner().SetLocalScale({1, 1, 1});
    place.SetAnchoredPosition({});
    return &item;
}

void ContentStorage::InitializePools() {
    for (auto& [type, wrapper] : projectileBlueprints) {
        if (!wrapper.shouldUsePool || wrapper.preInstantiateCount <= 0) continue;
        if (!wrapper.link.GetAsset()) {
            CustomDebug::Log("Cannot load original object.");
        } else if (!wrapper.link.GetAsset<Engine::Node>()) {
            CustomDebug::Log("Loaded original object is not a sceneNode.");
        } else if (Projectile* projectile = wrapper.link.GetAsset<Projectile>()) {
            Pool::PoolManager::Instance().GetComponentPool(projectile, true, wrapper.preInstantiateCount);
        } else {
            CustomDebug::Log("Loaded original object doesn't contation component : HComponent.");
        }
    }
}

void ContentStorage::Fields(Engine::FieldVisitor& visit) {
    FIELDS(levelObjects, blueprints, projectileBlueprints, guiScreens, multipleRewardItems);
}

}  // namespace Trazzle
