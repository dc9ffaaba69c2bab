/*
 * Shows the variants of one item as cells, previews the one that is pressed and builds the one
 * that is chosen. SetItemId makes the cells, and a press travels from a cell through SelectClick
 * to SelectCell, which remembers it and asks for the preview. A hammer press or a video result
 * raises SelectClick first and calls the panel's handler second, because UnlockSelectedVariant
 * reads selectedCell. An empty itemId closes the panel to further presses and rewards until
 * SetItemId gives it another item.
 */
#include "uikit/builder/BuilderUnlockPanel.h"

#include <stdexcept>

#include "engine/animation/Tweens.h"
#include "engine/storage/PreferenceStore.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/sounds/UiSounds.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;

static const Engine::ComponentClass<BuilderVariantCell> cell("BuilderVariantCell");
static const Engine::ComponentClass<BuilderUnlockPanel> panel("BuilderUnlockPanel");

// A variant

void BuilderVariantCell::Fields(Engine::FieldVisitor& visit) {
    FIELDS(variantImage, selectionAnimator, selectButton, actionButton, priceLabel);
}

void BuilderVariantCell::OnEnabled() {
    // Kept in listening and not in actions, so ending actions in Dispose leaves this subscription
    // alone.
    listening.To(selectButton->OnClick, this, [this] { SelectClick.Raise(*this); });
}

void BuilderVariantCell::Initialize(const ItemData& item, const ItemVariant& itsVariant,
                                    const std::string& rewardedVideoPlacement, Engine::Action<> onHammer,
                                    Engine::Action<AdActionResultType> onReward) {
    // Kept for later: Dispose and the panel's SelectCell decide by its unlockType whether there is
    // a video button to handle.
    variant = itsVariant;
    variantImage->SetPicture(variant.sprite.Get());
    priceLabel->SetText(std::to_string(item.price));
    if (variant.unlockType == ItemUnlockType::None) throw std::logic_error("A variant that cannot be had");
    if (variant.unlockType == ItemUnlockType::Hammers) {
        actions.To(GetHammersButton()->OnClick, this, [this, onHammer] {
            // Selecting comes first. Without it onHammer would build the cell selected before, or
            // nothing if there was none.
            SelectClick.Raise(*this);
            onHammer();
        });
        return;
    }
    GetRewardedVideoButton()->Initialize(rewardedVideoPlacement);
    actions.To(GetRewardedVideoButton()->OnSingleRewardedVideoButtonShow, this,
               [this, onReward](AdActionResultType result) {
                   // Raised whatever the result, so a video that fails still leaves this cell
                   // selected and previewed.
                   SelectClick.Raise(*this);
                   onReward(result);
               });
}

void BuilderVariantCell::Dispose() {
    actions.End();
    // The type is asked first because a hammer cell never set up a video button.
    if (variant.unlockType == ItemUnlockType::RewardedVideo) GetRewardedVideoButton()->StopRewardRequest();
}

// All variants of an item

void BuilderUnlockPanel::Fields(Engine::FieldVisitor& visit) {
    FIELDS(canvasGroup, variantCellsRoot, hammerVariantCells, rewardedVariantCells);
}

void BuilderUnlockPanel::OnDestroyed() {
    Tweens::Kill(canvasGroup.Get());
    DisposeVariantCells();
}

void BuilderUnlockPanel::Show() {
    // Ends a fade that Hide may have left running. Its completion would otherwise switch the node
    // off after it was shown again.
    Tweens::Kill(canvasGroup.Get());
    canvasGroup->SetInteractable(true);
    canvasGroup->Owner().SetActive(true);
    canvasGroup->SetAlpha(0);
    Tweens::Fade(*canvasGroup, 1, 0.3f).Unscaled();
}

void BuilderUnlockPanel::Hide(bool isAnimated) {
    Tweens::Kill(canvasGroup.Get());
    // Presses are shut off before the fade, so none is taken during the 0.3 seconds in which the
    // panel is still visible.
    canvasGroup->SetInteractable(false);
    const auto disappear = [group = canvasGroup.Get()] { group->Owner().SetActive(false); };
    if (isAnimated) {
        Tweens::Fade(*canvasGroup, 0, 0.3f).Unscaled().OnComplete(this, disappear);
    } else {
        canvasGroup->SetAlpha(0);
        disappear();
    }
}

void BuilderUnlockPanel::SetItemId(const std::string& value) {
    // The old cells go before the id changes, and selectedCell with them. Otherwise a variant of
    // the old item could be built under the new id.
    DisposeVariantCells();
    itemId = value;
    const ItemData& item = BuilderData::Instance().GetItemData(itemId);
    for (const ItemVariant& variant : item.variants) {
        const bool isBought = variant.unlockType == ItemUnlockType::Hammers;
        auto& added =
            Engine::Instantiate(isBought ? *hammerVariantCells : *rewardedVariantCells, variantCellsRoot.Get());
        added.Initialize(item, variant, RewardedVideoPlacement, {this, &BuilderUnlockPanel::UnlockSelectedVariant},
                         {this, &BuilderUnlockPanel::Cell_OnReward});
        listening.To(added.SelectClick, this, &BuilderUnlockPanel::SelectCell);
        variantCells.push_back(&added);
    }
}

void BuilderUnlockPanel::DisposeVariantCells() {
    // The exchange empties variantCells before the walk, so a further call finds nothing left to
    // dispose.
    for (const auto& each : std::exchange(variantCells, {})) {
        if (!each) continue;
        listening.NoMoreTo(each->SelectClick);
        each->Dispose();
        each->Owner().Destroy();
    }
    selectedCell = nullptr;
}

void BuilderUnlockPanel::SelectCell(BuilderVariantCell& chosen) {
    // Pressing the selected cell again gives no second preview or sound, and once the item is
    // built there is no preview at all.
    if (selectedCell == &chosen || itemId.empty()) return;
    if (selectedCell && selectedCell->Variant().unlockType == ItemUnlockType::RewardedVideo) {
        // The video cell that loses the selection drops its request and is set up again with the
        // same placement. Going from video cell A to B resets A, while leaving a hammer cell
        // resets nothing.
        selectedCell->GetRewardedVideoButton()->StopRewardRequest();
        selectedCell->GetRewardedVideoButton()->Initialize(RewardedVideoPlacement);
    }
    selectedCell = &chosen;
    for (const auto& each : variantCells) each->SetSelected(each == selectedCell);
    const auto service = BuilderService::Service();
    service->Events().PreviewItemVariant({itemId, chosen.Variant().variantId});
    UiSound{.sound = service->Settings().BuildingPreviewSoundKey}.Play();
}

void BuilderUnlockPanel::Cell_OnReward(AdActionResultType result) {
    if (result != AdActionResultType::Success || itemId.empty()) return;
    General::CommonEvents::SendAdVideoReward(RewardedVideoPlacement);
    // This has to come before UnlockSelectedVariant, which empties itemId. For item "bench" and
    // variant "b" the reward is "builder_bench_b".
    BuilderService::Service()->Events().UnlockItemForRewardedVideo(
        {RewardedVideoPlacement,
         RewardedVideoRewards::GetWithBuilderItemVariant(itemId, selectedCell->Variant().variantId)});
    UnlockSelectedVariant();
}

void BuilderUnlockPanel::UnlockSelectedVariant() {
    // Nobody pays twice, however often he presses while the panel goes.
    if (itemId.empty() || !selectedCell) return;
    // The member is empty before any money is spent, so a call that comes back in from SpendMoney
    // or UnlockItem returns at the check above. The rest works with boughtId.
    const std::string boughtId = std::exchange(itemId, {});
    {
        // Lives to the end of the block, so spending, unlocking and the request to save fall
        // within it, and Finished is raised after it.
        const Engine::PreferenceStore::Together together;
        const auto service = BuilderService::Service();
        service->Settings().SpendMoney(BuilderData::Instance().GetItemData(boughtId).price);
        service->UnlockService().UnlockItem(boughtId, selectedCell->Variant().variantId);
        Engine::PreferenceStore::SaveSoon();
    }
    Finished.Raise(*this);
}

}  // namespace Modules::UiKit::Builder
