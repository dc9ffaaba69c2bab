#include "liveops/aiming/BoltwingProposeController.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "engine/base/Random.h"
#include "game/Feature.h"
#include "game/GameServices.h"
#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/LevelsOrder.h"
#include "levels/progress/CommonAnnouncer.h"
#include "liveops/aiming/UiBoltwingMapScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* mainKey = "boltwing_spin_off";
constexpr const char* lastModeKey = "boltwing_spin_off_last_live_ops_game_mode";
constexpr const char* lastRewardKey = "boltwing_spin_off_last_reward";
constexpr const char* rewardOpenedKey = "boltwing_spin_off_is_reward_opened";
constexpr const char* previewKey = "boltwing_should_show_preview_screen";
constexpr const char* scrollKey = "boltwing_should_scroll_map_on_show";

// Names that no mode has are left out, and so are numbers.
std::vector<GameMode> ReadSequence(const std::vector<std::string>& names) {
    std::vector<GameMode> modes;
    const std::vector<Engine::EnumTable::Entry>& all = NamesOf(GameMode()).Entries();
    for (const std::string& name : names) {
        const auto found = std::ranges::find(all, name, &Engine::EnumTable::Entry::name);
        if (found != all.end()) modes.push_back(static_cast<GameMode>(found->value));
    }
    return modes;
}

}  // namespace

void IngameData::Boltwing::Fields(Engine::FieldVisitor& visit) {
    FIELDS(liveOpsLevelsOrder, currencyAnnouncerSettings, settings, visualSettings);
}
static const IngameData::Field tourSettings("boltwing", &IngameData::SettingsGroup::boltwing);

static const Feature<BoltwingProposeController> tour(180, [](const FeatureServices& services) {
    const IngameData::Boltwing& settings = IngameData::Settings().boltwing;
    return std::make_shared<BoltwingProposeController>(settings.settings.Get(), settings.visualSettings.Get(),
                                                       settings.liveOpsLevelsOrder.Get(), services.abTests,
                                                       services.statistics, services.player, services.timeValidator);
});

BoltwingProposeController::BoltwingProposeController(
    BoltwingSettings* itsSettings, BoltwingVisualSettings* itsVisualSettings,
    const Levels::Order::LevelsOrder* levelsOrder, ServiceUtil::Interfaces::IAbTestService& abTests,
    ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic, ITimeValidator& validator)
    : LiveOpsProposeController({"BoltwingProposeController", mainKey},
                               BoltwingSettings::LiveOpsProposeSettings(abTests.CommonData()), commonStatistic,
                               playerStatistic, validator),
      settings(itsSettings),
      visualSettings(itsVisualSettings),
      abTestService(abTests),
      generatedLiveOpsReward(lastRewardKey),
      levelOrderService(levelsOrder, playerStatistic),
      loadedGameModeSequence(ReadSequence(abTests.CommonData().boltwingSpinOffModesSequence)) {
    PrefsUtility::TryRestoreInt("boltwing_levels_delta", "boltwing_spin_off_levels_delta");
    // Whoever keeps the progress of the modes has heard of a level's end before.
    listening.To(LevelEvents::OnLevelStateChanged, this, &BoltwingProposeController::Level_OnLevelStateChanged);
}

void BoltwingProposeController::Initialize() {
    LiveOpsProposeController::Initialize();
    boltwingProposals =
        std::make_unique<Trazzle::BoltwingProposals>(abTestService, GameServices::Instance()->ProposalsLoader());
    listening.To(UiBoltwingMapScreen::OnShouldFinishLiveOps, this, &BoltwingProposeController::FinishLiveOps);
}

bool BoltwingProposeController::HasMode(GameMode mode) const { return GameModeExtension::IsBoltwingLiveOps(mode); }

bool BoltwingProposeController::IsActive() const {
    return LiveOpsProposeController::IsActive() && !IsCurrentLiveOpsCompleted();
}

std::string BoltwingProposeController::LiveOpsAnalyticName() const { return LiveOpsNames::Boltwing::Name; }
std::string BoltwingProposeController::LiveOpsAnalyticEventId() const {
    return LiveOpsNames::Boltwing::GetEventName(LiveOpsGameMode());
}

// What is saved

GameMode BoltwingProposeController::LiveOpsGameMode() const {
    return CustomPlayerPrefs::GetEnumValue<GameMode>(lastModeKey);
}
void BoltwingProposeController::SetLiveOpsGameMode(GameMode value) {
    CustomPlayerPrefs::SetEnumValue(lastModeKey, value);
}

bool BoltwingProposeController::ShouldShowPreviewScreen() const { return CustomPlayerPrefs::GetBool(previewKey); }
void BoltwingProposeController::SetShouldShowPreviewScreen(bool value) {
    CustomPlayerPrefs::SetBool(previewKey, value);
}

bool BoltwingProposeController::ShouldScrollMapOnShow() const { return CustomPlayerPrefs::GetBool(scrollKey); }
void BoltwingProposeController::SetShouldScrollMapOnShow(bool value) { CustomPlayerPrefs::SetBool(scrollKey, value); }

// How far the player is

int BoltwingProposeController::ModeIndex(GameMode mode) const {
    return playerStatisticService.PlayerData().GetModeCurrentIndex(mode);
}

std::pair<GameMode, int> BoltwingProposeController::CurrentModeAndIndexToPlay() const {
    if (IsAllModesCompleted(loadedGameModeSequence)) {
        CustomDebug::Log("Live ops is already finished");
        return {GameMode::None, 0};
    }
    return {LiveOpsGameMode(), ModeIndex(LiveOpsGameMode())};
}

// Also when that was the last mode: the map still shows the way that lies behind the player.
int BoltwingProposeController::LiveOpsLevelCounter() const {
    return commonStatisticsService.GetLevelsFinishedCount(LiveOpsGameMode());
}

bool BoltwingProposeController::IsModeCompleted(GameMode mode) const {
    if (GameModeExtension::IsBoltwingLiveOps(mode)) return levelOrderService.IsIndexOverflow(mode, ModeIndex(mode));
    CustomDebug::LogFormat("Wrong game mode {0}", mode);
    return false;
}

bool BoltwingProposeController::IsModeStarted(GameMode mode) const {
    if (GameModeExtension::IsBoltwingLiveOps(mode)) return ModeIndex(mode) > 0;
    CustomDebug::Log("Wrong game mode");
    return false;
}

bool BoltwingProposeController::IsAllModesCompleted(const std::vector<GameMode>& modes) const {
    return std::ranges::all_of(modes, [this](GameMode mode) { return IsModeCompleted(mode); });
}

void BoltwingProposeController::ClearProgress() {
    for (const GameMode mode : loadedGameModeSequence) ClearProgress(mode);
}

void BoltwingProposeController::ClearProgress(GameMode mode) {
    playerStatisticService.PlayerData().SetModeInfo(mode, 0);
    commonStatisticsService.ResetLevelsFinishedCount(mode);
}

// Which mode comes next

BoltwingProposeController::Choice BoltwingProposeController::ChooseGameMode(GameMode oldMode) const {
    const std::vector<GameMode>& sequence = loadedGameModeSequence;
    Choice choice;
    const bool isNewRound = IsAllModesCompleted(sequence);
    if (isNewRound) choice.cleared = sequence;
    const auto isUncompleted = [&](GameMode mode) { return isNewRound || !IsModeCompleted(mode); };
    std::vector<GameMode> fresh;
    std::ranges::copy_if(sequence, std::back_inserter(fresh),
                         [&](GameMode mode) { return isUncompleted(mode) && (isNewRound || !IsModeStarted(mode)); });
    if (fresh.size() < 2) {
        // Who never gets to the end of a mode goes on with the one after it, or he would never see the others.
        std::vector<GameMode> turn = sequence;
        const auto left = std::ranges::find(turn, oldMode);
        if (left != turn.end() && isUncompleted(oldMode)) std::ranges::rotate(turn, left + 1);
        const auto found = std::ranges::find_if(turn, isUncompleted);
        if (found == turn.end()) return choice;
        choice.mode = *found;
        choice.cleared.push_back(choice.mode);
        return choice;
    }
    std::erase(fresh, oldMode);
    if (fresh.empty()) return choice;
    const int count = static_cast<int>(fresh.size());
    choice.mode =
        fresh[settings->IsAllRewardsClaimed() ? static_cast<size_t>(Engine::Random::Shared().Range(0, count)) : 0];
    return choice;
}

GameMode BoltwingProposeController::GetNextGameModeToPlay(GameMode oldMode) {
    const Choice choice = ChooseGameMode(oldMode);
    for (const GameMode mode : choice.cleared) ClearProgress(mode);
    return choice.mode;
}

// Its life

void BoltwingProposeController::StartLiveOps() {
    const PreferenceStore::Together together;
    OpenWaitingReward();
    SetLiveOpsGameMode(GetNextGameModeToPlay(LiveOpsGameMode()));
    generatedLiveOpsReward.SetData(settings->GetCommonShowReward(LiveOpsGameMode()));
    CustomPlayerPrefs::SetBool(rewardOpenedKey, false);
    SetShouldScrollMapOnShow(true);
    SetShouldShowPreviewScreen(true);
    LiveOpsProposeController::StartLiveOps();
}

void BoltwingProposeController::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Finished) OpenWaitingReward();
}

void BoltwingProposeController::OpenWaitingReward() {
    if (LiveOpsGameMode() == GameMode::None || CustomPlayerPrefs::GetBool(rewardOpenedKey)) return;
    if (!IsCurrentLiveOpsCompleted()) return;
    const PreferenceStore::Together together;
    CustomPlayerPrefs::SetBool(rewardOpenedKey, true);
    if (const RewardRef reward = GeneratedLiveOpsReward()) reward->Open();
    PreferenceStore::SaveSoon();
}

void BoltwingProposeController::MarkTaskCompleted() {
    SetCurrentLiveOpsTaskCompleted(true);
    AnalyticHelper::SendLiveOpsCompleteEvent(LiveOpsAnalyticName(), LiveOpsAnalyticEventId());
}

void BoltwingProposeController::FinishIfCompleted() {
    if (!LiveOpsProposeController::IsActive() || IsActive()) return;
    MarkTaskCompleted();
    FinishLiveOps();
}

// Playing

void BoltwingProposeController::Propose() {
    FromLevelToLevel::PlayTransition({this, &BoltwingProposeController::PlayNext});
}

// The map of a tour that ended unfinished would let the player go on with it.
void BoltwingProposeController::ShowMap() {
    const bool isOpen = IsActive() || IsCurrentLiveOpsCompleted();
    if (!isOpen || !Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::BoltwingMap))
        LevelsManager::Instance()->OpenMenu();
}

void BoltwingProposeController::PlayNext() {
    Ui::UiScreenManager::Instance()->HideAll(true);
    const auto [mode, index] = CurrentModeAndIndexToPlay();
    const int level = LiveOpsLevelCounter() + 1;
    if (boltwingProposals->IsAnyProposalAvailable(mode, level)) return boltwingProposals->LoadProposal(mode, level);
    LevelsManager& levels = *LevelsManager::Instance();
    levels.UnloadLevel();
    levels.LoadLevel(mode, index);
    levels.PlayLevel();
}

}  // namespace Trazzle
