/*
 * Declares a result screen in two parts, with the references, timings and running state that both
 * parts share. Many of the panel steps, star steps and button handlers are virtual and protected,
 * so a derived screen can replace single steps, while the fields are private and stay out of its
 * reach. Helpers such as After, ShowButtons and HideButtons are not virtual, so a derived screen
 * uses them as they are. The handlers come in pairs, reward click and skip click, one pair for
 * each part.
 */
#pragma once

#include "uikit/popups/StockPopups.h"
#include "uikit/result/ResultUnlockSettings.h"
#include "uikit/widgets/MoneyWidget.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

// After a won level. One panel gives the coins, which a video multiplies; on the other one the stars fly into an item
// until it is full and unlocks. They come one after the other, in the order that the settings say.
class UiScreenResultUnlock : public UiScreen {
public:
    static constexpr const char* CoinsPlacement = "ResultCoinsReward";
    static constexpr const char* StarsPlacement = "ResultStarsReward";
    // Taken from the settings class instead of being written out again, so the two cannot drift
    // apart. A new number belongs there.
    static constexpr int StarsRewardCount = ResultUnlockSettings::StarsRewardCount;

    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShow() override;
    void OnHide() override;

    using VideoState = RewardedVideoButton::RewardedVideoShowingAdsState;
    using AdActionResultType = General::Abstraction::AdActionResultType;
    using Group = Engine::Ref<Engine::CanvasGroup>;

    struct LevelCompleteStar {
        Engine::Ref<Engine::UiImage> back;
        Engine::Ref<Engine::UiImage> icon;
        Engine::Ref<Engine::ParticleSystem> particle;

        // Const, so it cannot rebind the three references; what it resets lies in the objects
        // behind them.
        void Reset() const;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(back, icon, particle); }
    };

    // Takes the action by value, so a lambda can be handed over directly. What it captures has to
    // stay alive for as long as the action may still run.
    void After(float seconds, Engine::Action<> action);
    int ShownStars() const;

    // The panels

    void ShowCaptions();
    virtual void SwitchScreenComponents(bool isStarsPartNow);
    virtual void SwitchStarsToCoins();
    virtual void SwitchCoinsToStars();
    // The row is a parameter, so one method can serve both button groups below. The tween goes
    // back to the caller, who can hold on to it.
    Engine::Tween ShowButtons(const Group& row);
    Engine::Tween HideButtons(const Group& row);
    virtual void Hide();

    // Stars on their way into the item

    virtual void SetStars();
    virtual void StarsProgress();
    virtual void UpdateProgress(int starIndex);
    void FlyStar(const Engine::Node& from);
    virtual void FillRewardProgress(int starsCount);
    void ShowProgress();
    virtual void GiveRewardToUser();
    void HandleUnlocked();
    virtual void SetRewardImage();
    virtual void SetStarsRewardAvailability();

    // Buttons

    void ShowWayOn();
    virtual void CoinsRewardedButton_OnRewardButtonClick(VideoState adsState, AdActionResultType type, float);
    virtual void CoinsRewardedButton_OnSkipButtonClick();
    virtual void StarsRewardedButton_OnRewardButtonClick(VideoState adsState, AdActionResultType type, float);
    virtual void StarsRewardedButton_OnSkipButtonClick();
    void LeaveStarsPart();

private:
    Engine::Ref<Engine::Node> starsRoot;
    std::vector<LevelCompleteStar> stars;
    Engine::Curve starsScaleCurve;
    float starsAnimationDuration = 0.3f;
    float starsAnimationTimeOffset = 0.1f;
    Engine::Ref<CoinsFlightController> starsFlightController;
    Engine::Ref<CompositeRewardedVideoButton> coinsRewardedButton;
    Engine::Ref<CompositeRewardedVideoButton> starsRewardedButton;
    // Each of the two offers has three separate references: the button, its node and its canvas
    // group. None is derived from another here, so replacing one button means keeping all three in
    // step.
    Engine::Ref<Engine::Node> coinsRewardedButtonObject;
    Engine::Ref<Engine::Node> starsRewardedButtonObject;
    Group coinsRewardButtonGroup;
    Group starsRewardButtonGroup;
    float buttonShowHideDelay = 0.2f;
    Engine::Ref<Engine::UiText> moneyRewardMultiplierLabel;
    Engine::Ref<Engine::Button> starsContinueButton;
    Engine::Ref<Engine::Button> coinsContinueButton;  // for the template alone
    Engine::Ref<Engine::Button> builderButton;
    bool showValuesOnButtons = false;
    Engine::Ref<Engine::UiText> starsRewardedCount;
    Engine::Ref<Engine::UiText> starsFreeCount;
    Engine::Ref<Engine::UiText> coinsFreeCount;
    Engine::Ref<Engine::Node> starsRewardRoot;
    Engine::Ref<Engine::Node> shapeImageTransform;
    Engine::Ref<Engine::UiImage> rewardImage;
    Engine::Ref<Engine::UiImage> rewardBackImage;
    Engine::Ref<Engine::UiText> starsCountLabel;
    Engine::Curve receiveCurve;
    float receiveScale = 1.15f;
    float receiveDuration = 0.6f;
    Engine::Ref<Engine::Sprite> hammerFrontImage;
    Engine::Ref<Engine::Sprite> hammerBackImage;
    std::vector<Engine::Ref<Engine::ParticleSystem>> startParticles;
    Engine::Ref<Engine::ParticleSystem> rewardParticle;
    // A list apart from stars. Nothing in the types ties the two lengths together, so an index
    // that is good for one need not be good for the other.
    std::vector<SoundSettings> starSounds;
    SoundSettings fireworks;
    SoundSettings confettiDropSound;
    Engine::Ref<MoneyWidget> moneyWidget;
    Engine::Ref<Engine::Node> moneyRewardComponent;
    Engine::Ref<Engine::UiText> moneyRewardLabel;
    float starsAppearanceDelay = 1.5f;
    float unlockPopupDelay = 1;
    float screenHideDelay = 1;
    float screenSwitchDelay = 1;
    Engine::Ref<Engine::Sprite> errorSpriteBack;
    Engine::Ref<Engine::Sprite> errorSpriteFront;

    // Null until it is assigned. Ownership is shared, so the settings stay alive while this screen
    // holds them.
    std::shared_ptr<ResultUnlockSettings> settings;
    UiKit::RewardImageSettings rewardImageSettings;
    // These initialisers run once, when the object is made. On a later showing the counts and
    // flags still hold what the last one left, unless code sets them again.
    int starsToUnlock = 0;
    int coinsReward = 0;
    int currentStarsCount = 0;
    bool isStarsRewardActive = false;
    bool canSwitchStars = true;  // no unlock is under way
    bool wasStarsGot = false;
    bool isStarsPart = false;
    bool isStarsPartDone = false;
    // A number, so it can stand for several stars at once, where a flag could only tell some from
    // none.
    int starsOnTheWay = 0;
    Engine::Tween pulse;
    bool areCoinsTaken = false;
    bool isOpen = false;
};

}  // namespace Modules::UiKit
