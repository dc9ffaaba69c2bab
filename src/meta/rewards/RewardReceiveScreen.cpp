#include "meta/rewards/RewardReceiveScreen.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "game/IngameData.h"
#include "levels/flow/FromLevelToLevel.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector3;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;

namespace {

constexpr int trailOrders = 9;       // above the screen
constexpr float trailHideDelay = 1;  // seconds in which the trail's end arrives
constexpr float balanceRollDuration = 0.3f;

CommonRewardSettings& Settings() { return *IngameData::Settings().commonRewardSettings; }

}  // namespace

void RewardReceiveScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(uiHudTop);
}

void RewardReceiveScreen::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Tweens::Kill(this);
    Tweens::Kill(&Owner());
    AnimatorScreen::Deinitialize();
}

void RewardReceiveScreen::ShowWayOut(Engine::Button& button, Engine::UiText& label, bool isAnythingTaken) {
    button.SetCostly(!isAnythingTaken);
    label.SetTerm(isAnythingTaken ? Settings().somethingReceivedSkipText : Settings().nothingReceivedSkipText);
}

// Giving

void RewardReceiveScreen::OpenUnseen(const RewardRef& reward) {
    if (!reward) return;
    if (reward->Type() == RewardType::Currency) {  // a look may be opened twice
        unseenCurrency = reward;
        if (uiHudTop) uiHudTop->DeinitializeCurrencyRefresh();
    }
    reward->Open();
}

void RewardReceiveScreen::OpenOnce(const RewardRef& reward) {
    if (reward != unseenCurrency) return reward->Open();
    unseenCurrency = nullptr;
}

void RewardReceiveScreen::OnShouldApplyReward(const RewardRef& receivedRewardData, const Engine::Action<>& callback) {
    if (!receivedRewardData) return callback();
    const RewardRef reward = receivedRewardData;  // the list that holds it may change while it is given
    switch (reward->Type()) {
        case RewardType::Forcemeter:
            return ApplyForcemeter(dynamic_cast<ForcemeterReward&>(*reward), callback);
        case RewardType::SpinRouletteCash:
        case RewardType::SpinRouletteSkin:
        case RewardType::SpinRouletteWaipon:
            return ApplySpinRoulette(dynamic_cast<SpinRouletteReward&>(*reward), callback);
        case RewardType::ShooterSkin:
        case RewardType::WeaponSkin:
        case RewardType::PetSkin:
            reward->Open();
            return UiRewardReceiveScreen::Present(
                RewardScreenIdleFxKey(), [reward](UiRewardReceiveScreen& screen) { screen.SetupReward(reward); },
                callback);
        default:
            break;
    }
    if (const auto currency = std::dynamic_pointer_cast<CurrencyReward>(reward))
        return ApplyCurrencyReward(currency, callback);
    reward->Open();
    reward->Apply();
    callback();
}

void RewardReceiveScreen::OnShouldApplyReward(const Rewards& rewardData, const Engine::Action<>& callback) {
    const Rewards rewards = rewardData;
    CurrencyRewards currencies;
    for (const RewardRef& reward : rewards) {
        if (auto currency = std::dynamic_pointer_cast<CurrencyReward>(reward)) {
            currencies.push_back(std::move(currency));
        } else if (reward) {
            reward->Open();
        }
    }
    if (!currencies.empty()) FlyToBalance(currencies, {});
    UiRewardReceiveScreen::Present(
        RewardScreenIdleFxKey(), [rewards](UiRewardReceiveScreen& screen) { screen.SetupReward(rewards); }, callback);
}

// The game takes the place of this screen. When it is over the player is led on, and who gave it is told.
Engine::Action<> RewardReceiveScreen::LeadOn(const Engine::Action<>& onHide, const Engine::Action<>& callback) {
    return [onHide, callback] {
        onHide ? onHide() : FromLevelToLevel::PlayToMenu();
        callback();
    };
}

// What is won opens as a game with a pack of this screen. The reward may belong to the content, so it forgets both.
void RewardReceiveScreen::ApplyForcemeter(ForcemeterReward& reward, const Engine::Action<>& callback) {
    SequenceRewardPackSettings* pack = ForcemeterRewardDataPackSettings();
    if (!pack) {
        CustomDebug::LogError("You should override ForcemeterRewardDataPackSettings property to setup reward pack");
        return callback();
    }
    reward.SetupRewardPackSettings(pack);
    reward.SetupHidedCallback(LeadOn(OnForceMeterRewardDataHide(), callback));
    reward.Open();
    reward.Apply();
    reward.SetupRewardPackSettings(nullptr);
    reward.SetupHidedCallback({});
}

void RewardReceiveScreen::ApplySpinRoulette(SpinRouletteReward& reward, const Engine::Action<>& callback) {
    SpinRouletteSettings* pack = nullptr;
    const char* name = "";
    switch (reward.Type()) {
        case RewardType::SpinRouletteCash:
            pack = SpinRouletteCashRewardPackSettings();
            name = "SpinRouletteCashRewardPackSettings";
            break;
        case RewardType::SpinRouletteSkin:
            pack = SpinRouletteSkinRewardPackSettings();
            name = "SpinRouletteSkinRewardPackSettings";
            break;
        default:
            pack = SpinRouletteWaiponRewardPackSettings();
            name = "SpinRouletteWaiponRewardPackSettings";
    }
    if (!pack) {
        CustomDebug::LogError(Engine::Format("You should override {0} property to setup reward pack", name));
        return callback();
    }
    reward.SetupRewardPackSettings(pack);
    reward.SetupHidedCallback(LeadOn(OnSpinRouletteRewardDataHide(), callback));
    reward.Open();
    reward.Apply();
    reward.SetupRewardPackSettings(nullptr);
    reward.SetupHidedCallback({});
}

// Flying to the balance

// A flight that is still under way ends first. Those that start together arrive together, and the balances follow once.
void RewardReceiveScreen::FlyToBalance(const CurrencyRewards& rewards, const Engine::Action<>& callback) {
    Tweens::Complete(&Owner());
    const bool wasSubscribed = uiHudTop && (uiHudTop->IsSubscribed() || unseenCurrency);
    if (uiHudTop) uiHudTop->DeinitializeCurrencyRefresh();
    for (const auto& reward : rewards) {
        OpenOnce(reward);
        reward->Apply();
    }
    if (!uiHudTop) return callback();
    const auto arrive = [this, wasSubscribed, callback] {
        uiHudTop->InitializeCurrencyRefresh(false);
        if (!wasSubscribed) uiHudTop->DeinitializeCurrencyRefresh();
        uiHudTop->RefreshCurrencyVisual(balanceRollDuration);
        callback();
    };
    size_t left = rewards.size();
    for (const auto& reward : rewards) {
        Bounce(reward->currencyType);
        const Engine::Action<> onArrived = --left == 0 ? Engine::Action<>(this, arrive) : nullptr;
        PlayTrailFx(*reward, GetCurrencyStartPosition(*reward), onArrived, trailHideDelay);
    }
}

void RewardReceiveScreen::Bounce(CurrencyType currencyType) {
    Engine::Node* root = GetCurrencyBounceRoot(currencyType);
    if (!root) return;
    const Engine::Action<Vector3> scale(root, &Engine::Node::SetLocalScale);
    Settings().scaleInCurrencyAnimation.Play(scale, this, {this, &RewardReceiveScreen::OnCurrencyRootScaledIn});
    Settings().scaleOutCurrencyAnimation.Play(scale, this);
}

void RewardReceiveScreen::PlayTrailFx(CurrencyType currencyType, Vector3 start, const Engine::Action<>& callback,
                                      float additionalTrailHideDelay) {
    VectorAnimation& animation = Settings().moneyTrailAnimation;
    const Effects::EffectLoan trail = EffectManager::Instance()->CreateSystem(TrailFxKey(currencyType), true, start, {},
                                                                              &Owner(), TransformMode::World, false);
    if (!trail) {
        Scheduler::Instance().CallMethodWithDelay(this, callback, animation.Time());
        return;
    }
    trail->SortFrom(SortingOrder() + trailOrders);
    const auto giveBack = [trail] { EffectManager::Instance()->ReturnHandlerToPool(trail); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, giveBack}, animation.Time() + additionalTrailHideDelay);
    trail->Owner().SetPosition(start);
    trail->Owner().SetLocalScale({1, 1, 1});
    trail->Play(true, true);
    animation.SetupBeginValue(start);
    animation.SetupEndValue(GetCurrencyFinishPosition(currencyType));
    const auto move = [trail](Vector3 place) {
        if (trail) trail->Owner().SetPosition(place);
    };
    animation.Play({this, move}, &Owner(), callback);
}

Vector3 RewardReceiveScreen::GetCurrencyFinishPosition(CurrencyType currencyType) {
    if (!uiHudTop) return Owner().Position();
    // To the bar itself where the counter is hidden or there is none.
    const Engine::Node* text = uiHudTop->FindCurrencyTextTransform(currencyType);
    return text && text->IsActive() ? text->Position() : uiHudTop->Owner().Position();
}

Engine::Node* RewardReceiveScreen::GetCurrencyBounceRoot(CurrencyType currencyType) {
    return uiHudTop ? uiHudTop->FindCurrencyRootTransform(currencyType) : nullptr;
}

std::string RewardReceiveScreen::TrailFxKey(CurrencyType currencyType) {
    return Settings().FindCurrencyTrailFx(currencyType);
}

}  // namespace Trazzle
