#include "game/content/ContentStorage.h"

#include "core/store/CustomDebug.h"
#include "game/types/ScreenType.h"
#include "meta/rewards/UiRewardItem.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<ContentStorage> contentStorage("ContentStorage");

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

void ContentStorage::Fields(Engine::FieldVisitor& visit) {
    FIELDS(levelObjects, blueprints, projectileBlueprints, guiScreens, multipleRewardItems);
}

}  // namespace Trazzle
