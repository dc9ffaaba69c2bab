#include "meta/proposals/RewardController.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/OrderedMap.h"
#include "game/IAbTestService.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

static constexpr const char* openOfferKey = "open_offer";
using CountersByKey = Engine::OrderedMap<std::string, int>;

RewardController::RewardController(std::string uaAllowKey, std::string uaDeltaLevelsKey, IAbTestService& abTestService,
                                   ILevelEnvironment& levelEnvironment)
    : uaAllowKey(std::move(uaAllowKey)),
      uaDeltaLevelsKey(std::move(uaDeltaLevelsKey)),
      abTestService(abTestService),
      levelEnvironment(levelEnvironment) {
    LevelEvents::OnLevelStateChanged.Add(this, &RewardController::Level_OnLevelStateChanged);
}

const AbTestData& RewardController::CommonData() const { return abTestService.CommonData(); }

void RewardController::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Finished) return;
    const LevelContext* context = levelEnvironment.Context();
    if (!context || context->SceneMode() != GameMode::None || !context->IsEndOfLevel()) return;
    OnLevelCompleted(context->Mode());
}

bool RewardController::AllowToPropose() const { return IsUaAllowDataSetted() ? UaAllow() : AbAllowToPropose(); }

int RewardController::ActualCompletedDeltaCounterLevels() const {
    return IsUaLevelDataSetted() ? UaLevelsDeltaCount() : AbLevelsDeltaCount();
}

bool RewardController::IsUaAllowDataSetted() const { return CustomPlayerPrefs::HasKey(uaAllowKey); }
bool RewardController::UaAllow() const { return CustomPlayerPrefs::GetBool(uaAllowKey, true); }
void RewardController::SetUaAllow(bool value) { CustomPlayerPrefs::SetBool(uaAllowKey, value); }
void RewardController::ClearUaAllowData() { CustomPlayerPrefs::DeleteKey(uaAllowKey); }

bool RewardController::IsUaLevelDataSetted() const { return CustomPlayerPrefs::HasKey(uaDeltaLevelsKey); }
int RewardController::UaLevelsDeltaCount() const { return CustomPlayerPrefs::GetInt(uaDeltaLevelsKey); }
void RewardController::SetUaLevelsDeltaCount(int value) { CustomPlayerPrefs::SetInt(uaDeltaLevelsKey, value); }
void RewardController::ClearUaLevelsData() { CustomPlayerPrefs::DeleteKey(uaDeltaLevelsKey); }

ModesRewardController::ModesRewardController(std::string levelsCounterPrefix, std::string uaAllowKey,
                                             std::string uaDeltaLevelsKey, IAbTestService& abTestService,
                                             ILevelEnvironment& levelEnvironment)
    : RewardController(std::move(uaAllowKey), std::move(uaDeltaLevelsKey), abTestService, levelEnvironment),
      levelsCounterPrefix(std::move(levelsCounterPrefix)) {}

std::string ModesRewardController::CounterKey(GameMode mode) const {
    return levelsCounterPrefix + std::string(Engine::NameOf(mode));
}

bool ModesRewardController::IsAvailable(GameMode mode) const {
    const int delta = ActualCompletedDeltaCounterLevels();
    return AllowToPropose() && (delta == 0 || GetCompletedLevelsCounter(mode) >= delta);
}

int ModesRewardController::GetCompletedLevelsCounter(GameMode mode) const {
    return CustomPlayerPrefs::GetInt(CounterKey(mode), ActualCompletedDeltaCounterLevels() + 1);
}

void ModesRewardController::SetCompletedLevelsCounter(GameMode mode, int value) {
    CustomPlayerPrefs::SetInt(CounterKey(mode), value);
}

RecurringRewardController::RecurringRewardController(const Description& description, IAbTestService& abTestService,
                                                     ILevelEnvironment& levelEnvironment)
    : ModesRewardController(description.levelsCounterPrefix, description.uaAllowKey, description.uaDeltaLevelsKey,
                            abTestService, levelEnvironment),
      description(description),
      minLevel(description.uaMinLevelKey) {}

bool RecurringRewardController::IsAvailable(GameMode mode) const {
    return ModesRewardController::IsAvailable(mode) && IsMinLevelReached(mode);
}

bool RecurringRewardController::IsMinLevelReached(GameMode mode) const {
    return GameModeExtension::GetFinishedLevels(mode) >= MinLevelForPropose();
}

int RecurringRewardController::ShowsCount() const { return CustomPlayerPrefs::GetInt(description.showsCountKey); }
void RecurringRewardController::SetShowsCount(int value) {
    CustomPlayerPrefs::SetInt(description.showsCountKey, value);
}

void RecurringRewardController::OnLevelCompleted(GameMode mode) {
    if (IsMinLevelReached(mode)) IncrementCompletedLevels(mode);
}

Engine::Action<> RecurringRewardController::BeginOffer(GameMode mode, const Engine::Action<>& onOver) {
    CountersByKey counters;
    counters.Set(CounterKey(mode), GetCompletedLevelsCounter(mode));
    counters.Set(description.showsCountKey, ShowsCount());
    CustomPlayerPrefs::SetObjectValue(openOfferKey, counters);
    return [onOver] {
        AnswerOffer();
        onOver();
    };
}

void RecurringRewardController::AnswerOffer() {
    if (CustomPlayerPrefs::HasKey(openOfferKey)) CustomPlayerPrefs::DeleteKey(openOfferKey);
}

void RecurringRewardController::TakeBackOffer() {
    const Engine::PreferenceStore::Together together;
    const auto counters = CustomPlayerPrefs::GetObjectValue<CountersByKey>(openOfferKey, {});
    for (const auto& [key, count] : counters) CustomPlayerPrefs::SetInt(key, count);
    AnswerOffer();
}

SingleModeRewardController::SingleModeRewardController(std::string levelsCounterKey, std::string uaAllowKey,
                                                       std::string uaDeltaLevelsKey, IAbTestService& abTestService,
                                                       ILevelEnvironment& levelEnvironment)
    : RewardController(std::move(uaAllowKey), std::move(uaDeltaLevelsKey), abTestService, levelEnvironment),
      levelsCounterKey(std::move(levelsCounterKey)) {}

bool SingleModeRewardController::IsAvailable() const {
    const int delta = ActualCompletedDeltaCounterLevels();
    return delta == 0 || CompletedLevelsCounter() > delta;
}

int SingleModeRewardController::CompletedLevelsCounter() const { return CustomPlayerPrefs::GetInt(levelsCounterKey); }
void SingleModeRewardController::SetCompletedLevelsCounter(int value) {
    CustomPlayerPrefs::SetInt(levelsCounterKey, value);
}

int MinLevelForPropose::Value(int abMinLevel) const { return CustomPlayerPrefs::GetInt(uaMinLevelKey, abMinLevel); }
void MinLevelForPropose::SetUaMinLevel(int value) { CustomPlayerPrefs::SetInt(uaMinLevelKey, value); }
void MinLevelForPropose::ClearUaMinLevelData() { CustomPlayerPrefs::DeleteKey(uaMinLevelKey); }

}  // namespace Trazzle
