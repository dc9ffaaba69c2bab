#include "uikit/builder/scene/ItemGroup.h"

#include <algorithm>
#include <stdexcept>

#include "engine/animation/Tweens.h"
#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;

static const Engine::ComponentClass<ItemGroup> component("ItemGroup");

void ItemGroup::Fields(Engine::FieldVisitor& visit) {
    FIELDS(itemId, variants, cameraAnchor, availableWhenVisibleRoots, zeroBuilding);
}

void ItemGroup::OnCreated() { TryShowVariantImmediately({}); }

void ItemGroup::OnEnabled() {
    listening.To(BuilderService::Service()->Events().ItemVariantPreviewed, this,
                 &ItemGroup::Events_OnItemVariantPreviewed);
}

void ItemGroup::OnDestroyed() { Tweens::Kill(this); }

Engine::Node* ItemGroup::FindNode(const std::string& variantId) const {
    for (const ItemGroupVariant& variant : variants) {
        if (variant.variantId == variantId) return variant.sceneNode.Get();
    }
    return nullptr;
}

ItemUnlockType ItemGroup::GetUnlockType(int index) const {
    std::string name = variants.at(static_cast<size_t>(index)).sceneNode->Name();
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return name.ends_with("_ads") ? ItemUnlockType::RewardedVideo : ItemUnlockType::Hammers;
}

void ItemGroup::Clear() {
    Tweens::Kill(this);
    for (const ItemGroupVariant& variant : variants) {
        variant.sceneNode->SetLocalScale({1, 1, 1});
        variant.sceneNode->SetActive(false);
    }
}

void ItemGroup::ShowWhatBelongsToIt(bool isBuilt) {
    for (const auto& root : availableWhenVisibleRoots) root->SetActive(isBuilt);
}

void ItemGroup::TryShowVariantImmediately(const std::string& variantId) {
    Engine::Node* shown = FindNode(variantId);
    Clear();
    if (shown) shown->SetActive(true);
    ShowWhatBelongsToIt(shown != nullptr);
    using enum ItemGroupZeroBuilding::State;
    if (zeroBuilding) zeroBuilding->SetState(shown ? Invisible : Visible, nullptr);
}

void ItemGroup::PlayZeroBuildingDestroying(Engine::Action<> onFinish) {
    if (!zeroBuilding) return onFinish();
    zeroBuilding->PlayDestroying(std::move(onFinish));
}

void ItemGroup::Events_OnItemVariantPreviewed(const BuilderEvents::ItemVariantPreviewInfo& info) {
    if (info.itemId != itemId) return;
    Engine::Node* shown = FindNode(info.variantId);
    if (!shown) throw std::logic_error("The scene lacks the variant \"" + info.variantId + "\" of " + itemId);
    ShowWhatBelongsToIt(true);
    Clear();
    shown->SetActive(true);
    shown->SetLocalScale({1, 0, 1});
    Tweens::Scale(*shown, 1, 0.3f).Unscaled().Id(this);
}

}  // namespace Modules::UiKit::Builder
