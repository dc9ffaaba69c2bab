#pragma once

#include <optional>

#include "engine/base/Guid.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "meta/roulette/SkelanimRouletteElement.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

class SpinRouletteController;

// The wheel of fortune: turns to what the player wins, for nothing, for gems or for a video.
class SpinRouletteScreen final : public RewardReceiveScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SpinRoulette; }

    void SetReward(const Rewards& rewards);
    void SetReward(const Rewards& rewards, float delay);
    void SetRouletteWheelSprite(Engine::Sprite* sprite) { rouletteWheelSprite->SetPicture(sprite); }
    int SectorsCount() const { return static_cast<int>(elements.size()); }
    // From the press to the arrival.
    bool IsSpinning() const;

    void OnInitialize() override;
    void Deinitialize() override;
    using RewardReceiveScreen::Hide;
    using RewardReceiveScreen::Show;
    void Show() override;
    void Hide() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void OnUpdate() override;
    // Shows the ways to spin that there are now.
    void RefreshButtons();

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& rewardData) const override;

private:
    using AdActionResultType = Ui::RewardedVideoButton::AdActionResultType;
    using SpinSettings = SpinRouletteSettings::SpinSettings;

    void ChangeButtons(const char* trigger);
    void RefreshElements();
    void FadeButtons(bool isShown);

    void FreeSpinButton_OnClick();
    void CurrencySpinButton_OnClick();
    void AdsSpinButton_OnVideoShowEnded(AdActionResultType result);

    // What can be won now.
    Rewards Winnable() const;
    void SpinForVideo();
    void SpinForReward(bool isFreeSpin, const Engine::Action<>& completion = {});
    void HandleArrival(const Engine::Action<>& completion);
    void GiveUnseen();
    void CloseAfter(const RewardData& reward);
    int IndexOf(const RewardRef& reward) const;
    void Turn(int index, const SpinSettings& spin, const Engine::Action<>& arrival);
    void ShowSpinEffect(const SpinSettings& spin);

    void FollowRefreshes();
    void Controller_OnPreRewardRefresh();
    void Controller_OnRewardRefreshed();
    void StartRefreshSpin();
    void HandleRefreshed();

    SpinRouletteController& Controller() const;
    bool IsFree() const;

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Node> reloadTimer;
    Engine::Ref<Engine::UiImage> rouletteWheelSprite;
    std::vector<Engine::Ref<SkelanimRouletteElement>> elements;  // clockwise
    Engine::Ref<Engine::UiText> timeForNextRefreshText;
    Engine::Ref<Engine::UiText> gemsForSpinText;
    std::vector<Engine::Ref<Engine::CanvasGroup>> buttonsCanvasGroup;
    Engine::Ref<Engine::Button> freeSpinButton;
    Engine::Ref<Engine::Button> currencySpinButton;
    Engine::Ref<Ui::RewardedVideoButton> adsSpinButton;
    IdleEffect idleShineEffect;
    IdleEffect idleShineFrameEffect;
    Engine::Ref<Engine::Node> rotateTransform;
    IdleEffect spinEffect;
    FactorAnimation spinEffectAppearAnimation;
    FactorAnimation spinEffectFadeAnimation;

    Rewards currentReward;
    Rewards nextReward;  // appear while the wheel turns
    float nextRewardDelay = 0;
    RewardRef unseenReward;                                 // won, but the wheel still turns
    std::optional<Engine::PreferenceStore::Together> turn;  // its price and its reward are saved together
    Engine::Ref<SkelanimRouletteElement> lastWinElement;
    Engine::Guid spinId;
    Engine::Listening refreshes;  // of the controller
    bool wasFreeSpinUsed = false;
    bool isRefreshWaiting = false;  // until the running turn has ended
    bool isVideoTurnWaiting = false;
    bool isTimerBouncing = false;
};

}  // namespace Trazzle
