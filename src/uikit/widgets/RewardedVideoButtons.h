#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Modules::UiKit {

class IUiManager;

// Shows the player a video, and tells its screen what became of it. It gives nothing itself. While the video runs
// nothing on it can be pressed.
class SingleRewardedVideoButton : public Engine::Component {
public:
    using AdActionResultType = General::Abstraction::AdActionResultType;

    Engine::Event<AdActionResultType> OnSingleRewardedVideoButtonShow;

    virtual void Initialize(const std::string& placement);
    virtual void SetInteractable(bool isOn);
    // Back to how it looks while nothing goes on.
    virtual void ResetButtonCondition();
    virtual void OnRewardedVideoShow(AdActionResultType result);

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

protected:
    static void SetShown(const Engine::Ref<Engine::Node>& node, bool isShown) {
        if (node) node->SetActive(isShown);
    }
    static void SetInteractable(const Engine::Ref<Engine::Button>& button, bool isOn) {
        if (button) button->SetInteractable(isOn);
    }

private:
    void RewardButton_OnClick();

    Engine::Ref<Engine::Button> rewardButton;
    Engine::Ref<Engine::Node> videoImageComponent;
    Engine::Ref<Engine::Node> advertisingLoaderComponent;
    Engine::Ref<Engine::UiText> counter;
    std::string placement;
};

// With a way to decline.
class BaseRewardVideoButton : public SingleRewardedVideoButton {
public:
    Engine::Event<> OnSkipButtonClick;

    void SetInteractable(bool isOn) override;
    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

protected:
    void SkipButton_OnClick();

private:
    Engine::Ref<Engine::Button> skipButton;
};

class RewardedVideoAdvertisingButton final : public BaseRewardVideoButton {
public:
    Engine::Event<AdActionResultType> OnRewardedVideoButtonShow;

    // The screen does not wait for a video any more.
    void StopRewardRequest() {}
    void OnRewardedVideoShow(AdActionResultType result) override;
};

// Offers a video, or the reward for nothing, or neither: as its placement says at the player's level.
class RewardedVideoButton : public BaseRewardVideoButton {
public:
    using RewardedVideoShowingAdsState = General::Abstraction::RewardedVideoShowingAdsState;

    Engine::Event<RewardedVideoShowingAdsState, AdActionResultType, float> OnRewardedVideoButtonShow;

    // Whatever the placement says, until it is initialized again: there is only the way to decline.
    void OfferNothing();
    void Initialize(const std::string& placement) override;
    void SetInteractable(bool isOn) override;
    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;
    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

protected:
    virtual void FreeRewardButton_OnClick();

    const General::Abstraction::RewardedVideoPlacementSettings& PlacementSettings() const { return placementSettings; }
    void ShowComponents(bool isRewardShown, bool isSecondaryShown, bool isFreeShown) const;

private:
    Engine::Ref<Engine::Button> freeRewardButton;
    Engine::Ref<Engine::Node> rewardButtonComponent;
    Engine::Ref<Engine::Node> secondaryButtonComponent;
    Engine::Ref<Engine::Node> freeRewardButtonComponent;
    General::Abstraction::RewardedVideoPlacementSettings placementSettings;
};

// With a second way to decline, for when there is nothing else.
class CompositeRewardedVideoButton final : public RewardedVideoButton {
public:
    void SetInteractable(bool isOn) override;
    void ResetButtonCondition() override;
    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

private:
    Engine::Ref<Engine::Button> compositeSkipButton;
    Engine::Ref<Engine::Node> compositeSkipButtonComponent;
};

}  // namespace Modules::UiKit
