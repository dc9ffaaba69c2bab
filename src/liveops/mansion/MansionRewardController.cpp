#include "liveops/mansion/MansionRewardController.h"

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "game/Feature.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/PlayerMansionData.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* timerKey = "mansion_room_reward_new_";
constexpr const char* oldTimerKey = "mansion_room_reward_";
constexpr const char* freeKeyKey = "free_mansion_key";

}  // namespace

static const IngameData::Field mansionSettings("mansionRewardPackSettings",
                                               &IngameData::SettingsGroup::mansionRewardPackSettings);

static const Feature<MansionRewardController> incomes(130, [](const FeatureServices& services) {
    return std::make_shared<MansionRewardController>(services.timeValidator);
});

MansionRewardController::MansionRewardController(ITimeValidator& timeValidator) : timeValidator(timeValidator) {
    for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room)
        refreshTimers.push_back(std::make_unique<RealtimeTimer>(timerKey + std::to_string(room), timeValidator, true));
}

RealtimeTimer* MansionRewardController::GetRefreshTimer(int room) const {
    if (CommonUtility::IsIndexCorrect(refreshTimers, room)) return refreshTimers[static_cast<size_t>(room)].get();
    CustomDebug::Log("Wrong index access");
    return nullptr;
}

bool MansionRewardController::IsTimerActive(int room) const {
    if (const RealtimeTimer* timer = GetRefreshTimer(room)) return timer->IsTimerActive();
    CustomDebug::Log("Timer is null. Room index : " + std::to_string(room));
    return false;
}

void MansionRewardController::MarkRewardApplied(int room) {
    RealtimeTimer* timer = GetRefreshTimer(room);
    if (!timer) return;
    timer->Stop();
    timer->Deinitialize();
    timer->Start(GetCooldownForPassiveIncome(room));
}

float MansionRewardController::GetCooldownForPassiveIncome(int room) const {
    return IngameData::Settings().mansionRewardPackSettings->GetCurrencyPassiveIncomeCooldown(room);
}

std::shared_ptr<CurrencyReward> MansionRewardController::RewardForRoom(int room) const {
    const auto& incomes = RemoteValues().mansionRoomsRewards;
    if (const auto* income = incomes.Find(room))
        return std::make_shared<CurrencyReward>(income->currencyType, income->value);
    CustomDebug::Log("Wrong reward access");
    return nullptr;
}

bool MansionRewardController::IsOldUser(int room) const {
    RealtimeTimer timer(oldTimerKey + std::to_string(room), timeValidator, true);
    const bool wasActive = timer.IsTimerActive();
    timer.Stop();
    return wasActive;
}

bool MansionRewardController::WasFreeKeyReceived() const { return CustomPlayerPrefs::HasKey(freeKeyKey); }
void MansionRewardController::MarkFreeKeyReceived() { CustomPlayerPrefs::SetBool(freeKeyKey, true); }

Engine::TimeSpan MansionRewardController::TimeLeft(int room) const {
    const RealtimeTimer* timer = GetRefreshTimer(room);
    return timer ? timer->TimeLeft() : Engine::TimeSpan();
}

Engine::DateTime MansionRewardController::GetNextRefreshDate(int room) const {
    return Engine::Clock::Now() + TimeLeft(room);
}

Engine::DateTime MansionRewardController::NearNextRefreshDate() const {
    Engine::DateTime nearest;
    bool isAnyRunning = false;
    for (int room = 0; room < static_cast<int>(refreshTimers.size()); ++room) {
        if (!IsTimerActive(room)) continue;
        const Engine::DateTime date = GetNextRefreshDate(room);
        if (!std::exchange(isAnyRunning, true) || date < nearest) nearest = date;
    }
    return nearest;
}

std::string MansionRewardController::GetUiTimeForNextRefresh(int room) const {
    return CommonUtility::ToTotalHHMMSS(TimeLeft(room), "{0:D2}:{1:D2}:{2:D2}");
}

}  // namespace Trazzle
