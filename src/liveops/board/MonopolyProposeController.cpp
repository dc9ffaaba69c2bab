#include "liveops/board/MonopolyProposeController.h"

#include <algorithm>

#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/types/ScreenType.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/board/MonopolyVisualSettings.h"
#include "liveops/board/UiMonopolyScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/time/TimerTextConverters.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Modules::General::CustomPlayerPrefs;
using Ui::UiScreenManager;

namespace {

constexpr const char* mainKey = "monopoly";
constexpr const char* deskCounterKey = "monopoly_live_ops_desk_counter";
constexpr const char* autoRollKey = "monopoly_auto_roll";
constexpr const char* rewardKey = "last_monopoly_reward";
constexpr const char* adsTimerKey = "monopoly_bones_propose_timer";
// Where the last throw ends, and how many of its cells have not been given yet.
constexpr const char* rollEndKey = "monopoly_roll_end";
constexpr const char* rollMovesKey = "monopoly_roll_moves";
constexpr const char* givenLapsKey = "monopoly_given_laps";

// Whatever a spoiled record says.
constexpr int mostMoves = 1'000'000;
int SavedMoves(const char* key) { return std::clamp(CustomPlayerPrefs::GetInt(key), 0, mostMoves); }

void Give(const RewardRef& reward) {
    if (reward) reward->Open();
}

}  // namespace

void IngameData::Monopoly::Fields(Engine::FieldVisitor& visit) { FIELDS(settings, visualSettings); }
static const IngameData::Field boardSettings("monopoly", &IngameData::SettingsGroup::monopoly);

static const Feature<MonopolyProposeController> board(170, [](const FeatureServices& services) {
    const IngameData::Monopoly& settings = IngameData::Settings().monopoly;
    return std::make_shared<MonopolyProposeController>(settings.settings.Get(), settings.visualSettings.Get(),
                                                       services.abTests, services.statistics, services.player,
                                                       services.timeValidator);
});

MonopolyProposeController::MonopolyProposeController(MonopolySettings* settings, MonopolyVisualSettings* visualSettings,
                                                     ServiceUtil::Interfaces::IAbTestService& abTestService,
                                                     ICommonStatisticsService& commonStatisticsService,
                                                     IPlayerStatisticService& playerStatisticService,
                                                     ITimeValidator& timeValidator)
    : LiveOpsProposeController({"MonopolyProposeController", mainKey},
                               MonopolySettings::LiveOpsProposeSettings(abTestService.CommonData()),
                               commonStatisticsService, playerStatisticService, timeValidator),
      settings(settings),
      visualSettings(visualSettings),
      abTestService(abTestService),
      adsRefreshTimer(adsTimerKey, timeValidator, true),
      GeneratedLiveOpsRewardSerialization(rewardKey) {}

void MonopolyProposeController::Initialize() {
    SettleRoll();
    LiveOpsProposeController::Initialize();
    listening.To(UiMonopolyScreen::OnShouldFinishLiveOps, this, &MonopolyProposeController::FinishLiveOps);
}

MonopolySettings& MonopolyProposeController::Settings() const { return *settings; }
MonopolyVisualSettings& MonopolyProposeController::VisualSettings() const { return *visualSettings; }

// Its state

bool MonopolyProposeController::IsActive() const { return LiveOpsProposeController::IsActive() && !IsGoalReached(); }

bool MonopolyProposeController::ShouldShowAlert() const {
    return IsMechanicAvailable() && IsActive() && IsPlayerRollAvailable();
}

CurrencyType MonopolyProposeController::EventCurrency() const { return CurrencyType::RollBones; }

bool MonopolyProposeController::IsPlayerRollAvailable() const {
    return Currencies().GetEarnedCurrency(CurrencyType::RollBones) > 0;
}

bool MonopolyProposeController::IsAutoRollEnabled() const { return CustomPlayerPrefs::GetBool(autoRollKey); }
void MonopolyProposeController::SetIsAutoRollEnabled(bool value) {
    CustomPlayerPrefs::SetBool(autoRollKey, value);
    PreferenceStore::SaveSoon();
}

Rewards MonopolyProposeController::GeneratedLiveOpsReward() const { return GeneratedLiveOpsRewardSerialization.Data(); }

std::string LiveOpsNames::Monopoly::GetEventName(const RewardData* reward) {
    const auto id = [](auto value) { return ConvertStringFormat(Engine::NameOf(value)); };
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward)) return id(currency->currencyType);
    if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(reward)) return id(shooter->skinType);
    if (const auto* weapon = dynamic_cast<const WeaponSkinReward*>(reward)) return id(weapon->skinType);
    return {};
}

std::string MonopolyProposeController::LiveOpsAnalyticName() const { return LiveOpsNames::Monopoly::Name; }
std::string MonopolyProposeController::LiveOpsAnalyticEventId() const {
    const Rewards rewards = GeneratedLiveOpsReward();
    return LiveOpsNames::Monopoly::GetEventName(rewards.empty() ? nullptr : rewards.back().get());
}

// The way around the board

int MonopolyProposeController::MonopolyLiveOpsDeskCounter() const { return SavedMoves(deskCounterKey); }
void MonopolyProposeController::IncrementDeskCounter() {
    CustomPlayerPrefs::SetInt(deskCounterKey, MonopolyLiveOpsDeskCounter() + 1);
}

int MonopolyProposeController::CurrentCell() const {
    return MonopolyLiveOpsDeskCounter() % std::max(settings->DescMovementsForLaps(), 1);
}
int MonopolyProposeController::CompletedLaps() const {
    return MonopolyLiveOpsDeskCounter() / std::max(settings->DescMovementsForLaps(), 1);
}

std::vector<bool> MonopolyProposeController::CollectedLapsReward(int deskCounter) const {
    const int laps = deskCounter / std::max(settings->DescMovementsForLaps(), 1);
    std::vector<bool> collected;
    for (const int needed : settings->CountsLapsForReward()) collected.push_back(laps >= needed);
    return collected;
}

bool MonopolyProposeController::IsGoalReached() const {
    const std::vector<bool> collected = CollectedLapsReward(MonopolyLiveOpsDeskCounter());
    return !collected.empty() && collected.back();
}

// Throws

void MonopolyProposeController::BeginRoll(int moves) {
    const PreferenceStore::Together together;
    moves = std::max(moves, 1);
    CustomPlayerPrefs::SetInt(rollEndKey, MonopolyLiveOpsDeskCounter() + moves);
    CustomPlayerPrefs::SetInt(rollMovesKey, moves);
    PreferenceStore::SaveSoon();
}

void MonopolyProposeController::EndRoll() {
    CustomPlayerPrefs::SetInt(rollMovesKey, 0);
    PreferenceStore::SaveSoon();
}

void MonopolyProposeController::SettleRoll() {
    if (!settings) return;
    const Rewards cells = settings->GetCommonShowRewardPack();
    const auto count = static_cast<int>(cells.size());
    const int end = SavedMoves(rollEndKey);
    const int moves = std::min({SavedMoves(rollMovesKey), end, count});
    const PreferenceStore::Together together;
    for (int cell = end - moves + 1; cell <= end && moves > 0; ++cell) Give(cells[static_cast<size_t>(cell % count)]);
    if (moves > 0) {
        CustomPlayerPrefs::SetInt(deskCounterKey, std::max(end, MonopolyLiveOpsDeskCounter()));
        EndRoll();
    }
    const std::vector<bool> collected = CollectedLapsReward(MonopolyLiveOpsDeskCounter());
    const Rewards laps = GeneratedLiveOpsReward();
    for (size_t i = 0; i < std::min(collected.size(), laps.size()); ++i) {
        if (collected[i] && TakeLapReward(static_cast<int>(i))) Give(laps[i]);
    }
    if (!IsGoalReached() || !LiveOpsProposeController::IsActive()) return;
    MarkCompleted();
    FinishLiveOps();
}

bool MonopolyProposeController::TakeLapReward(int index) {
    if (index < CustomPlayerPrefs::GetInt(givenLapsKey)) return false;
    CustomPlayerPrefs::SetInt(givenLapsKey, index + 1);
    PreferenceStore::SaveSoon();
    return true;
}

void MonopolyProposeController::MarkCompleted() {
    if (IsCurrentLiveOpsTaskCompleted()) return;
    SetCurrentLiveOpsTaskCompleted(true);
    AnalyticHelper::SendLiveOpsCompleteEvent(LiveOpsAnalyticName(), LiveOpsAnalyticEventId());
}

// Its life

void MonopolyProposeController::StartLiveOps() {
    const PreferenceStore::Together together;
    GeneratedLiveOpsRewardSerialization.SetData(settings->GetRandomLapReward(ShowsCount() + 1));
    CustomPlayerPrefs::SetInt(deskCounterKey, 0);
    CustomPlayerPrefs::SetInt(givenLapsKey, 0);
    CustomPlayerPrefs::SetInt(rollMovesKey, 0);
    if (ShowsCount() < 1) Give(std::make_shared<CurrencyReward>(settings->firstStartReward));
    LiveOpsProposeController::StartLiveOps();
}

// Whoever is on the board plays on until he leaves it; the rest begins then.
void MonopolyProposeController::FinishLiveOps() {
    if (isFinishWaiting) return;
    const UiScreenManager* screens = UiScreenManager::InstanceIfExist();
    auto* screen = screens ? screens->LoadedScreen<UiMonopolyScreen>(ScreenType::Monopoly) : nullptr;
    if (!screen) return LiveOpsProposeController::FinishLiveOps();
    isFinishWaiting = true;
    const auto finish = [this] {
        isFinishWaiting = false;
        LiveOpsProposeController::FinishLiveOps();
    };
    screen->AddOnHideCallback({this, finish});
}

void MonopolyProposeController::Propose() {
    FromLevelToLevel::PlayTransition({this, &MonopolyProposeController::ShowBoard});
}

void MonopolyProposeController::ShowBoard() {
    UiScreenManager* screens = UiScreenManager::Instance();
    screens->HideScreenImmediately(ScreenType::MainMenu);
    LevelsManager::Instance()->UnloadLevel();
    auto* screen = dynamic_cast<UiMonopolyScreen*>(screens->ShowScreen(ScreenType::Monopoly));
    if (!screen) return;
    screen->SetDeskReward(settings->GetCommonShowRewardPack());
    screen->SetMainReward(GeneratedLiveOpsReward());
    screen->RefreshVisual();
}

// Dice for videos

void MonopolyProposeController::MarkBonesAdsWatched() {
    adsRefreshTimer.Start(abTestService.CommonData().monopolyBonesForVideoReloadSeconds);
    adsRefreshTimer.SetTimeOverCallback({this, &MonopolyProposeController::InvokeAdsRefresh});
    OnAdsProposeRefresh.Raise();
}

std::string MonopolyProposeController::AdsReloadUiTimeLeft() const {
    return UsualUiTimerTimeConverter().Convert(adsRefreshTimer);
}

}  // namespace Trazzle
