/*
 * Finds the arrangement made for the exact number of rewards and gives each reward, in order, the
 * first free anchor that accepts its kind. Busy anchors and created items belong to the latest
 * layout and are reset when the next one begins.
 */
#include "meta/rewards/UiRewardLayout.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "game/content/Content.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

using Modules::General::CustomDebug;

bool UiRewardLayout::AnchorData::CanContainType(MultipleRewardType type) const {
    return Engine::Contains(availableTypes, type);
}

void UiRewardLayout::PermormRewardsLayout(int order, bool isAnimated) {
    busyAnchors.clear();
    uiItems.clear();
    sortingOrder = order;
    // The count has to match exactly: three rewards need an entry for 3, and one for 4 does not
    // serve. Without a match no item is created.
    const auto found = std::ranges::find(data, static_cast<int>(rewards.size()), &Data::rewardsCount);
    if (found == data.end()) return CustomDebug::LogFormat("Not implemented logic. Rewards count: {0}", rewards.size());
    currentData = &*found;
    for (const RewardRef& reward : rewards) ShowReward(reward);
    currentData->animator->SetEnabled(isAnimated);
}

void UiRewardLayout::ShowReward(const RewardRef& reward) {
    const MultipleRewardType type = FindType(reward);
    Engine::Node* anchor = TakeAnchor(type);
    if (!anchor) return CustomDebug::LogFormat("Cannot find free anchor. For type: {0}", type);
    UiRewardItem* item = Content::Storage().CreateRewardItem(type, *anchor);
    if (!item) return;
    item->InitializeUiRewardItem(reward, sortingOrder);
    uiItems.push_back(item);
}

// None does not stop the layout: the reward goes on to TakeAnchor and is dropped there unless an
// anchor lists None.
MultipleRewardType UiRewardLayout::FindType(const RewardRef& reward) {
    if (dynamic_cast<const CurrencyReward*>(reward.get())) return MultipleRewardType::Currency;
    if (dynamic_cast<const ShooterSkinReward*>(reward.get())) return MultipleRewardType::ShooterSkin;
    if (dynamic_cast<const PetSkinReward*>(reward.get())) return MultipleRewardType::Pet;
    if (dynamic_cast<const WeaponSkinReward*>(reward.get())) return MultipleRewardType::WeaponSkin;
    CustomDebug::LogFormat("Not implemented yet. For type: {0}",
                           reward ? Engine::Classes<PolymorphicObject>::NameOf(*reward) : "null");
    return MultipleRewardType::None;
}

Engine::Node* UiRewardLayout::TakeAnchor(MultipleRewardType type) {
    for (const AnchorData& anchor : currentData->anchors) {
        // The kind is tested first, so an anchor that does not fit is not marked as busy; insert
        // then fails for one already taken. The order of anchors matters: if the first takes
        // currency or pets and the second only currency, a currency followed by a pet leaves the
        // pet without a place.
        if (!anchor.CanContainType(type) || !busyAnchors.insert(&anchor).second) continue;
        return &anchor.root->Owner();
    }
    return nullptr;
}

void UiRewardLayout::StopVfx() {
    for (const auto& item : uiItems) {
        // An item may be gone by the time the effects are stopped.
        if (item) item->StopVfx();
    }
}

}  // namespace Trazzle
