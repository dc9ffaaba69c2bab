#pragma once

#include "uikit/builder/BuilderData.h"
#include "uikit/builder/BuilderEvents.h"
#include "uikit/builder/scene/ItemGroupZeroBuilding.h"

namespace Modules::UiKit::Builder {

struct ItemGroupVariant {
    std::string variantId;
    Engine::Ref<Engine::Node> sceneNode;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(variantId, sceneNode); }
};

// The place of an item in the scene, with all its variants.
class ItemGroup final : public Engine::Component {
public:
    const std::string& ItemId() const { return itemId; }
    Engine::Node* CameraAnchor() const { return cameraAnchor.Get(); }
    const std::vector<ItemGroupVariant>& Variants() const { return variants; }
    int GetCount() const { return static_cast<int>(variants.size()); }
    // By the name of the variant's node: those for a video end with "_ads".
    ItemUnlockType GetUnlockType(int index) const;

    // Only this one, without animation; or none, and what stands there before it is built.
    void TryShowVariantImmediately(const std::string& variantId);
    // Calls back when it is gone, or at once when there is nothing to take away.
    void PlayZeroBuildingDestroying(Engine::Action<> onFinish);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Node* FindNode(const std::string& variantId) const;
    // Takes all variants away.
    void Clear();
    void ShowWhatBelongsToIt(bool isBuilt);
    void Events_OnItemVariantPreviewed(const BuilderEvents::ItemVariantPreviewInfo& info);

    std::string itemId;
    std::vector<ItemGroupVariant> variants;
    Engine::Ref<Engine::Node> cameraAnchor;
    std::vector<Engine::Ref<Engine::Node>> availableWhenVisibleRoots;
    Engine::Ref<ItemGroupZeroBuilding> zeroBuilding;
};

}  // namespace Modules::UiKit::Builder
