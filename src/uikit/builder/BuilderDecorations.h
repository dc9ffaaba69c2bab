#pragma once

#include "uikit/builder/DecorService.h"
#include "uikit/widgets/ProgressBar.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit::Builder {

// One decoration: how far it is, and a button for its next piece.
class DecorCell final : public Engine::Component {
public:
    using RewardedVideoShowingAdsState = General::Abstraction::RewardedVideoShowingAdsState;
    static constexpr const char* RewardedButtonPlacement = "BuilderUnlock";

    DecorObjectStatus Status() const { return decorObject->Status; }
    void Initialize(DecorObject& shown, RewardedVideoShowingAdsState rewardedVideoShowingAdsState);

    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void UpdateVisual(DecorObjectStatus status);
    void OpenItem(const std::string& placement);
    void AdsGetButton_OnShow(General::Abstraction::AdActionResultType result);

    Engine::Ref<Engine::Button> getButton;
    Engine::Ref<RewardedVideoAdvertisingButton> adsGetButton;
    Engine::Ref<Engine::Node> incompleteRoot;
    Engine::Ref<Engine::Node> completeRoot;
    Engine::Ref<Engine::Node> lockedRoot;
    Engine::Ref<ProgressBar> progressSlider;
    Engine::Ref<Engine::UiText> progressLabels;
    std::vector<Engine::Ref<Engine::UiImage>> icons;
    Engine::Ref<DecorObject> decorObject;
};

// The list of decorations on the builder's screen, for a free look.
class BuilderDecorations final : public Engine::Component {
public:
    // Also hidden while there are none, or while their videos are not offered.
    void SetActive(bool isActive);
    void UpdateCells(const std::vector<DecorObject*>& objects);

    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    static DecorCell::RewardedVideoShowingAdsState ShowAdsState();
    // What can be completed comes first, and what cannot be reached last.
    void Sorting(std::vector<DecorCell*> cells);

    Engine::Ref<DecorCell> decorCell;
    Engine::Ref<Engine::Node> decorRoot;
    Engine::Ref<Engine::Node> contentRoot;
    std::vector<Engine::Ref<DecorObject>> decorObjects;
};

}  // namespace Modules::UiKit::Builder
