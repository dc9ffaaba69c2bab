#pragma once

#include "core/init/ScriptableSingleton.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "uikit/core/UiBaseItem.h"

namespace Modules::UiKit {

// Where the application is rated, and whether the player was asked. Both marks are saved.
class RateUsSettings final : public General::ScriptableSingleton<RateUsSettings> {
public:
    static constexpr const char* SettingsFolder = "kit/";
    static constexpr const char* WasGameRatedKey = "was_game_rated";
    static constexpr const char* WasRateUsShownKey = "was_rate_us_shown";

    const std::string& UrlIos() const { return urlIos; }
    const std::string& UrlAndroid() const { return urlAndroid; }
    static bool WasGameRated();
    static void SetWasGameRated(bool value);
    static bool WasGameRateShown();
    static void SetWasGameRateShown(bool value);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(urlIos, urlAndroid); }

private:
    std::string urlIos;
    std::string urlAndroid;
};

class RateUsService final : public General::SingletonSceneActor<RateUsService> {
public:
    // Opens the page of the store.
    void RateApp();
    // Opens it as well, since there is no such popup here.
    bool TryToShowNativeRatePopupIos();
    void SetRated() { RateUsSettings::SetWasGameRated(true); }
};

// Asks for stars, once for all times. Many of them lead to the store.
class RateUsPopup : public UiPopup {
public:
    static constexpr int StartCountToSendRating = 4;
    static inline Engine::Event<> OnExit;

    // False when the player was asked before, or cannot be asked.
    static bool Show();

    void OnStart() override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void ClosePopup();

private:
    struct StarButton {
        Engine::Ref<Engine::Button> button;
        Engine::Ref<Engine::Animator> bounceAnimator;
        Engine::Ref<Engine::UiImage> fillStar;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(button, bounceAnimator, fillStar); }
    };
    struct StateButton {
        Engine::Ref<Engine::Button> activeButton;
        Engine::Ref<Engine::Node> inactiveButtonRoot;
        void SetActive(bool isActive) const;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(activeButton, inactiveButtonRoot); }
    };

    void StarButton_OnClick(int index);
    void RateButton_OnClick();

    Engine::Ref<Engine::Button> closePopupButton;
    Engine::Ref<Engine::Button> nextStateButton;
    StateButton rateStateButton;
    std::vector<StarButton> starButtons;
    int currentRateStars = 0;
};

// For a popup that asks in a few words; its two buttons wait for whoever derives from it.
class RateUsLightPopupBase : public UiPopup {
public:
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void RateButton_OnClick() {}
    virtual void CloseButton_OnClick() {}

private:
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> rateButton;
};

}  // namespace Modules::UiKit
