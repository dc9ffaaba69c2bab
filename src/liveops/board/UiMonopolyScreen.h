#pragma once

#include "engine/base/Guid.h"
#include "engine/ui/Button.h"
#include "game/ProposalEvents.h"
#include "liveops/board/MonopolyCharacter.h"
#include "liveops/board/MonopolyCurrencyAnnouncers.h"
#include "liveops/board/MonopolyDeskElement.h"
#include "liveops/board/MonopolyLapsBar.h"
#include "liveops/board/MonopolyLapsElement.h"
#include "liveops/board/RewardDataMergeHelper.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "presentation/ui/SettingsScreenButton.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

class MonopolyProposeController;

// The board: a dice is thrown, and the player's figure hops from cell to cell. A throw costs one of the player's dice;
// more of them come from videos, or for another currency.
class UiMonopolyScreen final : public RewardReceiveScreen, public RollEvents {
public:
    // The last lap reward has been given and seen.
    static inline Engine::Event<> OnShouldFinishLiveOps;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Monopoly; }

    void SetDeskReward(const Rewards& deskReward);
    void SetMainReward(const Rewards& mainReward);
    void RefreshVisual();
    // Runs once, when the screen is torn down.
    void AddOnHideCallback(const Engine::Action<>& callback) { hide.push_back(callback); }
    // Takes all cells below it, in their order there.
    void FillElements();
    // Shows the ways to get on that there are now.
    void RefreshButtonsUi();
    // From a throw that was paid until the last one of its chain has ended.
    bool IsMovementActive() const { return isMovementActive; }

    void OnInitialize() override;
    void Deinitialize() override;
    using RewardReceiveScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void OnUpdate() override;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    std::string RewardScreenIdleFxKey() override;
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& rewardData) const override;
    using RewardReceiveScreen::PlayTrailFx;
    void PlayTrailFx(const CurrencyReward& reward, Engine::Vector3 start, const Engine::Action<>& callback,
                     float additionalTrailHideDelay) override;

private:
    using AdActionResultType = Ui::RewardedVideoButton::AdActionResultType;

    const MonopolyElement* FindElement(const RewardData& reward) const;
    const MonopolyLapsElement* FindLapsElement(const RewardData& reward) const;

    void PerfomPlayerRoll();
    void ThrowDice();
    void ShowNumber(int number);
    void PerfomDeskMoves(int movesCount);
    void PerfomIncrementDeskMove(int movesLeft);
    void Land(int movesLeft);
    void ClaimLaps();
    void GrantLapReward(int index);
    void FinishMove();
    void FinishRoll();
    void RollAgain();
    void FinishRolls();
    void FinishEvent();

    void ShowAllButtons(const char* trigger);
    void SwitchFromFreeButton();
    void SwitchToFreeButton();
    void BindAutoRoll(bool isBound);
    void EnableAutoRoll() { SetAutoRoll(true); }
    void DisableAutoRoll() { SetAutoRoll(false); }
    void SetAutoRoll(bool isEnabled);
    void CurrencyRollButton_OnClick();
    void AdsRollButton_OnVideoShowEnded(AdActionResultType result);
    void RefreshCurrentRollBonesCount();
    void RefreshAdsButton() { adsRollButton->RefreshAdState(); }
    void SetCurrentLaps();
    void Close();

    void TouchManager_OnBeganTouchAnywhere();
    void RefreshInactivityRollButtonTutorial() { inactiveSeconds = 0; }
    void ShowRollButtonTutorial();

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::UiImage> currentRollAnnouncer;
    Engine::Ref<Engine::UiText> timeLeftText;
    std::vector<Engine::Ref<MonopolyDeskElement>> elements;  // in the order in which they are passed
    std::vector<Engine::Ref<MonopolyLapsElement>> lapsRewards;
    Engine::Ref<MonopolyCharacter> character;
    Engine::Ref<MonopolyLapsBar> monopolyLapsBar;
    Engine::Ref<Engine::Button> freeRollButton;
    Engine::Ref<Engine::UiText> currentRollBonesCountText;
    Engine::Ref<Engine::Button> currencyRollButton;
    Engine::Ref<Engine::UiText> currencyForRollText;
    Engine::Ref<Engine::UiText> currencyRollButtonBonesCount;
    Engine::Ref<Ui::RewardedVideoButton> adsRollButton;
    Engine::Ref<Engine::Node> adsRollButtonRoot;
    Engine::Ref<Engine::Node> adsRollAvailableRoot;
    Engine::Ref<Engine::Node> adsRollCooldownRoot;
    Engine::Ref<Engine::UiText> timerText;
    Engine::Ref<Engine::UiText> adsRollButtonBonesCount;
    IdleEffect idleShineEffect;
    IdleEffect idleShineFrameEffect;
    SettingsScreenButton autoRollButton;
    Engine::Ref<Engine::Node> autoRollButtonRoot;
    Engine::Ref<Engine::Node> diceRoot;
    Engine::Ref<Engine::Animator> diceAnimator;
    Engine::Ref<Engine::Node> diceNumbersTransform;

    MonopolyCurrencyAnnouncers monopolyCurrencyAnnouncers;
    RewardDataMergeHelper mergeCurrencyDataHelper;
    Rewards deskReward;
    Rewards mainReward;
    Engine::Ref<MonopolyProposeController> controller;
    Engine::Ref<MonopolyDeskElement> lastWinDeskElement;  // below the figure
    Engine::Guid announcerShowId;
    std::vector<Engine::Action<>> hide;
    Engine::Ref<AnimatorScreen> rollButtonTutorial;  // the finger, while it shows the button
    float inactiveSeconds = 0;
    bool isMovementActive = false;
    bool isClosing = false;
};

}  // namespace Trazzle
