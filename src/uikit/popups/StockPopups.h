#pragma once

#include <functional>

#include "core/ioc/ServiceType.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "uikit/core/ScreenAnimations.h"
#include "uikit/core/UiBaseItem.h"
#include "uikit/sounds/UiSounds.h"

namespace Modules::UiKit {

struct Reward;

// The settings that a screen expects. Throws for others.
template <class T>
std::shared_ptr<T> RequireSettings(const std::shared_ptr<IScreenSettings>& settings) {
    if (auto expected = std::dynamic_pointer_cast<T>(settings)) return expected;
    throw std::invalid_argument((settings ? "its settings must be " : "it has no settings; they must be ") +
                                Foundation::Ioc::TypeDisplayName<T>());
}

struct PopupMessageSettings final : IScreenSettings {
    std::string Message = "Something went wrong!";
    Engine::Action<> HideCallback;
};

// A message, and a button to go on.
class UiPopupMessage : public UiPopup {
public:
    void Initialize(Settings settings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void ContinueButton_OnClick();

private:
    Engine::Ref<Engine::Button> continueButton;
    Engine::Ref<Engine::UiText> messageLabel;
    Engine::Action<> onHideCallback;
};

struct PopupRewardSettings final : IScreenSettings {
    std::string RewardDescription;
    Engine::Action<> ClaimCallback;
};

// Says what the player gets, and lets him claim it.
class UiPopupReward : public UiPopup {
public:
    void Initialize(Settings settings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void ClaimButton_OnClick();

private:
    Engine::Ref<Engine::Button> claimButton;
    Engine::Ref<Engine::UiText> rewardDescriptionLabel;
    Engine::Action<> onClaimCallback;
};

struct PopupUnlockSettings final : IScreenSettings {
    // Shows its living copy, or else its picture.
    static std::shared_ptr<PopupUnlockSettings> Of(const Reward& reward, Engine::Action<> onScreenHide);

    Engine::Ref<Engine::Sprite> RewardSprite;
    Engine::Ref<Engine::Node> RewardObject;
    std::function<Engine::Node*(Engine::Node& parent)> RewardObjectFactory;  // in place of the object
    std::string RewardObjectAnimatorStateName;
    int RewardAmount = 0;  // shown from two on
    Engine::Action<> OnScreenHide;
};

// For popups of an application's own that present money or a new item.
struct RewardTicketsPanelSettings final : IScreenSettings {
    Engine::Ref<Engine::Sprite> RewardSprite;
    int RewardAmount = 0;
    Engine::Action<> HideCallback;
};
struct NewItemUnlockPanelSettings final : IScreenSettings {
    Engine::Ref<Engine::Node> RewardObject;
    Engine::Action<> HideCallback;
};

// Presents something new: its picture or a living copy, with sound and sparks. It can be closed once it is revealed.
class UiPopupUnlock : public UiPopup {
public:
    void Initialize(Settings settings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

    // By the clip of the screen's animations, when the thing can be seen.
    virtual void Animator_OnItemShow_Internal();

protected:
    virtual void Hide();
    virtual void OnItemHide();

private:
    Engine::Ref<Engine::Button> continueButton;
    SoundSettings openScreenSoundSettings;
    std::vector<Engine::Ref<Engine::ParticleSystem>> particles;
    Engine::Ref<Engine::AnimatorController> animatorController;
    Engine::Ref<ScreenAnimations> screenAnimations;  // may be missing
    Engine::Ref<Engine::UiImage> rewardImage;
    Engine::Ref<Engine::Node> rewardRoot;
    Engine::Ref<Engine::UiText> rewardAmountText;
    Engine::Action<> onScreenHide;
    Engine::Ref<Engine::Node> rewardObject;
};

// There is no way to the internet at present.
class NoInternetPopupBase : public UiPopup {
public:
    using UiPopup::Initialize;
    void Initialize(Engine::Action<> hideCallback) { onHideCallback = std::move(hideCallback); }
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void RetryButton_OnClick();

private:
    Engine::Ref<Engine::Button> retryButton;
    Engine::Action<> onHideCallback;
};

}  // namespace Modules::UiKit
