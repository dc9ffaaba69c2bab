#include "meta/roulette/SpinRouletteController.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/types/ScreenType.h"
#include "levels/flow/MusicService.h"
#include "levels/objects/pickups/CoinLevelObjectSettings.h"
#include "meta/roulette/SpinRouletteScreen.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/time/TimerTextConverters.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;
using Modules::General::Scheduler;
using Ui::UiScreenManager;

namespace {

constexpr const char* timerKey = "spin_roulette_timer";
constexpr const char* showsCountKey = "spinroulette_show_counter";
constexpr const char* freeSpinKey = "is_roulette_free_spin_available";
constexpr const char* rewardsKey = "last_spin_roulette_reward";
constexpr float musicVolumeBehindWheel = 0.6f;

}  // namespace

static const IngameData::Field wheelSettings("spinRouletteSettings", &IngameData::SettingsGroup::spinRouletteSettings);

static const Feature<SpinRouletteController> wheel(60, [](const FeatureServices& services) {
    return std::make_shared<SpinRouletteController>(IngameData::Settings().spinRouletteSettings.Get(), services.music,
                                                    services.abTests, services.statistics, services.timeValidator);
});

SpinRouletteController::SpinRouletteController(SpinRouletteSettings* settings, IMusicService& musicService,
                                               ServiceUtil::Interfaces::IAbTestService& abTestService,
                                               ICommonStatisticsService& commonStatisticsService,
                                               ITimeValidator& timeValidator)
    : settings(settings),
      refreshTimer(timerKey, timeValidator, true),
      musicService(musicService),
      abTestService(abTestService),
      commonStatisticsService(commonStatisticsService) {
    refreshTimer.SetTimeOverCallback({this, &SpinRouletteController::OnTimerRefreshOver});
    refreshTimer.Initialize();
    // New rewards ask services that are not there yet: that waits for the first frame.
    if (ShowsCount() >= 1 && RewardDataUtility::IsLegacyReward(LastRewardData()))
        SceneActorLifecycle::OnUpdate.Add(this, &SpinRouletteController::ReplaceRetiredRewards);
}

// When it may be spun

bool SpinRouletteController::IsAvailable() const {
    return settings && abTestService.CommonData().isSpinRouletteProposalAvailable;
}

int SpinRouletteController::FinishedLevels() const { return commonStatisticsService.LevelsFinishedCount(); }

bool SpinRouletteController::CanPropose() const {
    return IsAvailable() && FinishedLevels() >= abTestService.CommonData().LevelToForceShowRouletteSpin;
}

bool SpinRouletteController::CanForcePropose() const {
    return CanPropose() && FinishedLevels() == abTestService.CommonData().LevelToForceShowRouletteSpin;
}

int SpinRouletteController::ShowsCount() const { return CustomPlayerPrefs::GetInt(showsCountKey); }
void SpinRouletteController::SetShowsCount(int value) { CustomPlayerPrefs::SetInt(showsCountKey, value); }

bool SpinRouletteController::IsFreeSpinAvailable() const { return CustomPlayerPrefs::GetBool(freeSpinKey, true); }
void SpinRouletteController::SetIsFreeSpinAvailable(bool value) { CustomPlayerPrefs::SetBool(freeSpinKey, value); }

void SpinRouletteController::MarkFreeSpinUsed() {
    SetIsFreeSpinAvailable(false);
    OnFreeSpinned.Raise();
}

Rewards SpinRouletteController::LastRewardData() const { return RewardDataSerializationArray(rewardsKey).Data(); }
void SpinRouletteController::SetLastRewardData(const Rewards& value) {
    RewardDataSerializationArray(rewardsKey).SetData(value);
}
bool SpinRouletteController::WasRouletteOpened() const { return CustomPlayerPrefs::HasKey(rewardsKey); }

Engine::DateTime SpinRouletteController::NextRefreshDate() const {
    return Engine::Clock::Now() + refreshTimer.TimeLeft();
}

std::string SpinRouletteController::UiTimeForNextRefresh() const {
    return UsualUiTimerTimeConverter().Convert(refreshTimer);
}

bool SpinRouletteController::ShouldPlayTimerAnimation() const {
    return settings && settings->secondsRestToStartAnimateTimer >= refreshTimer.TimeLeft().TotalSeconds();
}

Engine::Color SpinRouletteController::FindSegmentColor(int index) const { return settings->FindSegmentColor(index); }
float SpinRouletteController::AngleForSegment(int index) const { return settings->AngleForSegment(index); }

// New rewards

void SpinRouletteController::OnTimerRefreshOver() {
    SetShowsCount(ShowsCount() + 1);
    OnShouldRefreshRoulette();
}

void SpinRouletteController::ReplaceRetiredRewards(float) {
    SceneActorLifecycle::OnUpdate.Remove(this, &SpinRouletteController::ReplaceRetiredRewards);
    if (RewardDataUtility::IsLegacyReward(LastRewardData())) OnShouldRefreshRoulette();
}

void SpinRouletteController::OnShouldRefreshRoulette() {
    OnPreRewardRefresh.Raise();
    if (settings) SetLastRewardData(settings->GetRewardPack(ShowsCount() - 1));
    SetIsFreeSpinAvailable(true);
    const UiScreenManager* screens = UiScreenManager::InstanceIfExist();
    auto* screen = screens ? screens->LoadedScreen<SpinRouletteScreen>(ScreenType::SpinRoulette) : nullptr;
    // A wheel that was won has rewards of its own.
    if (screen && !isGetOnlyOneReward) {
        RefreshOpenScreen(*screen);
    } else {
        StartTimer();
    }
    OnRewardRefreshed.Raise();
}

// They appear while the wheel turns; the next ones are counted down from its rest.
void SpinRouletteController::RefreshOpenScreen(SpinRouletteScreen& screen) {
    const Rewards rewards = LastRewardData();
    for (const RewardRef& reward : rewards) {
        auto* currency = dynamic_cast<CurrencyReward*>(reward.get());
        if (currency && !CurrencyTypeExtensions::IsAvailableForShow(currency->currencyType))
            currency->currencyType = IngameData::Settings().coinLevelObjectSettings->mansionReplacedCurrencyType;
    }
    SetLastRewardData(rewards);
    screen.SetReward(rewards, settings->refreshRewardDelayForSpinningState);
    Scheduler::Instance().CallMethodWithDelay(
        this, {this, &SpinRouletteController::StartTimer},
        settings->refreshRewardDelayForSpinningState + settings->refreshSpinSettings.rotateDuration);
}

void SpinRouletteController::StartTimer() { refreshTimer.Start(abTestService.CommonData().FreeRouletteSpinSeconds); }

void SpinRouletteController::SetupAvailableWeaponType(WeaponType weaponType) {
    if (settings) settings->SetupWeaponType(weaponType);
}

// Showing it

void SpinRouletteController::Propose(const Engine::Action<bool>& onProposed) {
    isGetOnlyOneReward = false;
    if (!CanPropose()) return onProposed(false);
    const auto prepare = [this](AnimatorView& view) {
        auto* screen = dynamic_cast<SpinRouletteScreen*>(&view);
        if (!screen) return;
        if (!WasRouletteOpened()) OnShouldRefreshRoulette();
        screen->SetReward(LastRewardData());
        screen->SetRouletteWheelSprite(settings->rouletteWheelSprite.Get());
    };
    const auto lowerMusic = [this](AnimatorView&) { musicService.SetMusicVolume(musicVolumeBehindWheel); };
    const auto restoreMusic = [this](AnimatorView&) { musicService.SetMusicVolume(1); };
    const auto finish = [onProposed](AnimatorView&) { onProposed(true); };
    const AnimatorScreen* screen = UiScreenManager::Instance()->ShowScreen(
        ScreenType::SpinRoulette, {this, lowerMusic}, {this, restoreMusic}, {this, prepare}, {this, finish});
    if (!screen) onProposed(false);
}

void SpinRouletteController::InstantPropose(const Engine::Action<>& hidedCallback, SpinRouletteSettings* pack,
                                            int showIndex, const Engine::Action<>& proposalEndCallback) {
    isGetOnlyOneReward = true;
    const auto prepare = [pack = Engine::Ref<SpinRouletteSettings>(pack), showIndex](AnimatorView& view) {
        auto* screen = dynamic_cast<SpinRouletteScreen*>(&view);
        if (!screen || !pack) return;
        screen->SetReward(pack->GetRewardPack(showIndex));
        screen->SetRouletteWheelSprite(pack->rouletteWheelSprite.Get());
    };
    const auto end = [proposalEndCallback](AnimatorView&) { proposalEndCallback(); };
    const auto hided = [hidedCallback](AnimatorView&) { hidedCallback(); };
    if (UiScreenManager::Instance()->ShowScreen(ScreenType::SpinRoulette, {}, {this, hided}, {this, prepare},
                                                {this, end}))
        return;
    proposalEndCallback();
    hidedCallback();
}

}  // namespace Trazzle
