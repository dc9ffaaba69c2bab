#pragma once

#include "engine/ui/Button.h"
#include "meta/rewards/Rewards.h"
#include "meta/rewards/UiHudTop.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

// Base of the screens that hand rewards to the player. It knows how each kind is given and shown.
class RewardReceiveScreen : public AnimatorScreen {
public:
    using Callback = AnimatorView::Callback;

    // The callback runs when everything has been given and seen; after a game that is a reward, when the player has
    // been led on as its property below says.
    void OnShouldApplyReward(const RewardRef& receivedRewardData, const Engine::Action<>& callback = {});
    // All at once.
    void OnShouldApplyReward(const Rewards& rewardData, const Engine::Action<>& callback);
    // Flies to the balance, if the screen shows one.
    void ApplyCurrencyReward(const std::shared_ptr<CurrencyReward>& currencyReward, const Engine::Action<>& callback) {
        FlyToBalance({currencyReward}, callback);
    }

    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    // What a game that is a reward plays for, and what follows it. Screens that give such rewards have them.
    virtual SequenceRewardPackSettings* ForcemeterRewardDataPackSettings() { return nullptr; }
    virtual SpinRouletteSettings* SpinRouletteCashRewardPackSettings() { return nullptr; }
    virtual SpinRouletteSettings* SpinRouletteSkinRewardPackSettings() { return nullptr; }
    virtual SpinRouletteSettings* SpinRouletteWaiponRewardPackSettings() { return nullptr; }
    virtual Engine::Action<> OnForceMeterRewardDataHide() { return {}; }
    virtual Engine::Action<> OnSpinRouletteRewardDataHide() { return {}; }

    // Of a flight, in the world.
    virtual Engine::Vector3 GetCurrencyFinishPosition(CurrencyType currencyType);
    virtual Engine::Node* GetCurrencyBounceRoot(CurrencyType currencyType);
    virtual std::string TrailFxKey(CurrencyType currencyType);
    virtual std::string RewardScreenIdleFxKey() { return "FxGUICharacterOpenShine"; }
    virtual Engine::Vector3 GetCurrencyStartPosition(const RewardData& rewardData) const = 0;
    virtual void OnCurrencyRootScaledIn() {}
    virtual void PlayTrailFx(const CurrencyReward& reward, Engine::Vector3 start, const Engine::Action<>& callback,
                             float additionalTrailHideDelay) {
        PlayTrailFx(reward.currencyType, start, callback, additionalTrailHideDelay);
    }
    virtual void PlayTrailFx(CurrencyType currencyType, Engine::Vector3 start, const Engine::Action<>& callback,
                             float additionalTrailHideDelay);

    // What a video has won is the player's at once, whatever happens before he sees it. The balances wait for that.
    void OpenUnseen(const RewardRef& reward);
    // Unless it was opened unseen.
    void OpenOnce(const RewardRef& reward);

    // The button that leaves an offer. As long as nothing was taken it refuses.
    static void ShowWayOut(Engine::Button& button, Engine::UiText& label, bool isAnythingTaken);

    Engine::Ref<Ui::UiHudTop> uiHudTop;

private:
    using CurrencyRewards = std::vector<std::shared_ptr<CurrencyReward>>;

    static Engine::Action<> LeadOn(const Engine::Action<>& onHide, const Engine::Action<>& callback);
    void ApplyForcemeter(ForcemeterReward& reward, const Engine::Action<>& callback);
    void ApplySpinRoulette(SpinRouletteReward& reward, const Engine::Action<>& callback);
    void FlyToBalance(const CurrencyRewards& rewards, const Engine::Action<>& callback);
    void Bounce(CurrencyType currencyType);

    RewardRef unseenCurrency;
};

}  // namespace Trazzle
