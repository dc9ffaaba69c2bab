#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "uikit/builder/BuilderData.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit::Builder {

// One variant of an item: press it to see it, or its button to build it.
class BuilderVariantCell final : public Engine::Component {
public:
    using AdActionResultType = General::Abstraction::AdActionResultType;

    Engine::Event<BuilderVariantCell&> SelectClick;

    const ItemVariant& Variant() const { return variant; }
    // Throws std::logic_error for a variant that cannot be had.
    void Initialize(const ItemData& item, const ItemVariant& itsVariant, const std::string& rewardedVideoPlacement,
                    Engine::Action<> onHammer, Engine::Action<AdActionResultType> onReward);
    void Dispose();
    void SetSelected(bool isSelected) { selectionAnimator->SetBool("IsSelected", isSelected); }
    Engine::Button* GetHammersButton() const { return actionButton->Get<Engine::Button>(); }
    RewardedVideoAdvertisingButton* GetRewardedVideoButton() const {
        return actionButton->Get<RewardedVideoAdvertisingButton>();
    }

    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiImage> variantImage;
    Engine::Ref<Engine::Animator> selectionAnimator;
    Engine::Ref<Engine::Button> selectButton;
    Engine::Ref<Engine::Node> actionButton;
    Engine::Ref<Engine::UiText> priceLabel;
    ItemVariant variant;
    Engine::Listening actions;
};

// Offers the variants of an item. Whichever is taken costs the price of the item.
class BuilderUnlockPanel final : public Engine::Component {
public:
    static constexpr const char* RewardedVideoPlacement = "BuilderUnlock";

    // A variant was built.
    Engine::Event<BuilderUnlockPanel&> Finished;

    void Show();
    void Hide(bool isAnimated);
    void SetItemId(const std::string& value);

    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    using AdActionResultType = General::Abstraction::AdActionResultType;

    void SelectCell(BuilderVariantCell& cell);
    void Cell_OnReward(AdActionResultType result);
    void UnlockSelectedVariant();
    void DisposeVariantCells();

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::Node> variantCellsRoot;
    Engine::Ref<BuilderVariantCell> hammerVariantCells;
    Engine::Ref<BuilderVariantCell> rewardedVariantCells;
    std::string itemId;  // empty once it is built
    std::vector<Engine::Ref<BuilderVariantCell>> variantCells;
    Engine::Ref<BuilderVariantCell> selectedCell;
};

}  // namespace Modules::UiKit::Builder
