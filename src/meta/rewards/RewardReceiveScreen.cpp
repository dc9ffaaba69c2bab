#include "meta/rewards/RewardReceiveScreen.h"

#include "app/content/IngameData.h"
#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "presentation/effects/EffectManager.h"
#include "screens/core/UiScreenManager.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector3;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;

namespace {

constexpr int trailOrders = 9;            // above the screen
constexpr float trailHideDelay = 1;       // seconds in which the trail's end arrives
constexpr float balanceRollDuration = 0.3f;

CommonRewardSettings& Settings() { return *IngameData::Settings().commonRewardSettings; }

}  // namespace

void RewardReceiveScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    visit("uiHudTop", uiHudTop);
}

void RewardReceiveScreen::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Tweens::Kill(this);
    Tweens::Kill(&Owner());
    AnimatorScreen::Deinitialize();
}

// Giving

void RewardReceiveScreen::OnShouldApplyReward(const RewardRef& receivedRewardData, const Engine::Action<>& callback) {
    if (!receivedRewardData) return callback();
    const RewardRef reward = receivedRewardData;  // the list that holds it may change while it is given
    switch (reward->Type()) {
        case RewardType::Forcemeter: return ApplyForcemeter(dynamic_cast<ForcemeterReward&>(*reward), callback);
        case RewardType::SpinRouletteCash:
        case RewardType::SpinRouletteSkin:
        case RewardType::SpinRouletteWaipon:
            return ApplySpinRoulette(dynamic_cast<SpinRouletteReward&>(*reward), callback);
        case RewardType::ShooterSkin:
        case RewardType::WeaponSkin:
        case RewardType::PetSkin: reward->Open(); return ShowRewards({reward}, callback);
        default: break;
    }
    if (const auto currency = std::dynamic_pointer_cast<CurrencyReward>(reward))
        return ApplyCurrencyReward(currency, callback);
    reward->Open();
    reward->Apply();
    callback();
}

void RewardReceiveScreen::OnShouldApplyReward(const Rewards& rewardData, const Engine::Action<>& callback) {
    const Rewards rewards = rewardData;
    for (const RewardRef& reward : rewards) {
        if (const auto currency = std::dynamic_pointer_cast<CurrencyReward>(reward)) {
            ApplyCurrencyReward(currency, {});
        } else if (reward) {
            reward->Open();
        }
    }
    ShowRewards(rewards, callback);
}

// What is won opens as a game with a pack of this screen. The reward may belong to the content, so it forgets both.
void RewardReceiveScreen::ApplyForcemeter(ForcemeterReward& reward, const Engine::Action<>& callback) {
    SequenceRewardPackSettings* pack = ForcemeterRewardDataPackSettings();
    if (!pack) {
        CustomDebug::LogError("You should override ForcemeterRewardDataPackSettings property to setup reward pack");
        return callback();
    }
    reward.SetupRewardPackSettings(pack);
    reward.SetupHidedCallback(OnForceMeterRewardDataHide());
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
    reward.SetupHidedCallback(OnSpinRouletteRewardDataHide());
    reward.Open();
    reward.Apply();
    reward.SetupRewardPackSettings(nullptr);
    reward.SetupHidedCallback({});
}

void RewardReceiveScreen::ShowRewards(const Rewards& rewards, const Engine::Action<>& callback) {
    const bool isSingle = rewards.size() == 1 && rewards.front()->Type() != RewardType::Currency;
    const auto setup = [rewards, isSingle, key = RewardScreenIdleFxKey()](AnimatorView& view) {
        auto* screen = dynamic_cast<UiRewardReceiveScreen*>(&view);
        if (!screen) return;
        screen->SetupFxKey(key);
        isSingle ? screen->SetupReward(rewards.front()) : screen->SetupReward(rewards);
    };
    const auto finish = [callback](AnimatorView&) { callback(); };
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::SpinReward, {}, AnimatorView::Callback(finish),
                                                AnimatorView::Callback(setup));
}

// Flying to the balance

void RewardReceiveScreen::ApplyCurrencyReward(const std::shared_ptr<CurrencyReward>& currencyReward,
                                              const Engine::Action<>& callback) {
    const std::shared_ptr<CurrencyReward> reward = currencyReward;
    Tweens::Complete(&Owner());
    if (!uiHudTop) {
        reward->Open();
        reward->Apply();
        return callback();
    }
    const bool wasSubscribed = uiHudTop->IsSubscribed();
    uiHudTop->DeinitializeCurrencyRefresh();
    reward->Open();
    reward->Apply();
    if (Engine::Node* root = GetCurrencyBounceRoot(reward->currencyType)) {
        const auto scale = [root = Engine::Ref<Engine::Node>(root)](Vector3 value) {
            if (root) root->SetLocalScale(value);
        };
        Settings().scaleInCurrencyAnimation.Play({this, scale}, this,
                                                 {this, &RewardReceiveScreen::OnCurrencyRootScaledIn});
        Settings().scaleOutCurrencyAnimation.Play({this, scale}, this);
    }
    const auto arrive = [this, wasSubscribed, callback] {
        uiHudTop->InitializeCurrencyRefresh(false);
        if (!wasSubscribed) uiHudTop->DeinitializeCurrencyRefresh();
        uiHudTop->RefreshCurrencyVisual(balanceRollDuration);
        callback();
    };
    PlayTrailFx(*reward, GetCurrencyStartPosition(*reward), {this, arrive}, trailHideDelay);
}

void RewardReceiveScreen::PlayTrailFx(CurrencyType currencyType, Vector3 start, const Engine::Action<>& callback,
                                      float additionalTrailHideDelay) {
    VectorAnimation& animation = Settings().moneyTrailAnimation;
    const Effects::EffectLoan trail = EffectManager::Instance()->CreateSystem(
        TrailFxKey(currencyType), true, start, {}, &Owner(), TransformMode::World, false);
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
    const Engine::Node* text = uiHudTop ? uiHudTop->FindCurrencyTextTransform(currencyType) : nullptr;
    return text ? text->Position() : Owner().Position();
}

Engine::Node* RewardReceiveScreen::GetCurrencyBounceRoot(CurrencyType currencyType) {
    return uiHudTop ? uiHudTop->FindCurrencyRootTransform(currencyType) : nullptr;
}

std::string RewardReceiveScreen::TrailFxKey(CurrencyType currencyType) {
    return Settings().FindCurrencyTrailFx(currencyType);
}

}  // namespace Trazzle
