/*
 * Puts together the parameters of live-ops and offer events, passes them to the analytics manager,
 * and makes event ids from enumerator names. The live-ops senders share LiveOpsParameters, so
 * start, end and complete carry the same basic fields. Numbers are turned into text, as
 * EventParameters holds only strings.
 */
#include "services/analytics/AnalyticHelper.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "game/types/LeagueType.h"
#include "game/types/SkinTypes.h"
#include "services/analytics/AnalyticsManager.h"

namespace Trazzle {

using Modules::General::AnalyticsManager;
using Modules::General::EventParameters;

namespace {

EventParameters LiveOpsParameters(const std::string& liveOpsName, const std::string& eventId) {
    // Read at each sending, so the start and the end of one live-ops event can carry different
    // levels.
    const int level = Statistics().LevelsFinishedCount();
    return {{"level_number", std::to_string(level)},
            {"session_id", Engine::Format("{0:F0}", Engine::Clock::Time())},
            {"event_type", liveOpsName},
            {"event_id", eventId}};
}

template <class E>
std::string IdOf(E value) {
    return LiveOpsNames::ConvertStringFormat(Engine::NameOf(value));
}

}  // namespace

void AnalyticHelper::SendLiveOpsStartEvent(Text liveOpsName, Text eventId) {
    AnalyticsManager::Instance().SendEvent("event_start", LiveOpsParameters(liveOpsName, eventId));
}

void AnalyticHelper::SendLiveOpsFinishEvent(Text liveOpsName, Text eventId, Text positionNumber) {
    EventParameters parameters = LiveOpsParameters(liveOpsName, eventId);
    // Without a position the key is left out altogether, not sent with an empty value.
    if (!positionNumber.empty()) parameters.Set("position_number", positionNumber);
    AnalyticsManager::Instance().SendEvent("event_end", parameters);
}

void AnalyticHelper::SendLiveOpsCompleteEvent(Text liveOpsName, Text eventId) {
    AnalyticsManager::Instance().SendEvent("event_complete", LiveOpsParameters(liveOpsName, eventId));
}

void AnalyticHelper::SendOfferShow(Text offerId, Text entryPoint) {
    AnalyticsManager::Instance().SendEvent("offer_show", {{"offer_id", offerId}, {"entry_point", entryPoint}});
}

void AnalyticHelper::SendOfferPurchase(Text offerId, Text entryPoint, float iapPrice, int rvPrice) {
    // A price of 5 is sent as 5.00. For an rvPrice of -1 the key stays but its value is empty,
    // while 0 is sent as 0.
    AnalyticsManager::Instance().SendEvent("offer_purchase",
                                           {{"offer_id", offerId},
                                            {"entry_point", entryPoint},
                                            {"iap_price", Engine::Format("{0:F2}", iapPrice)},
                                            {"rv_price", rvPrice < 0 ? std::string() : std::to_string(rvPrice)}});
}

std::string LiveOpsNames::ConvertStringFormat(const std::string& name) {
    std::string id;
    for (const char letter : name) {
        const bool isUpper = letter >= 'A' && letter <= 'Z';
        // Every capital starts a new part, so neighbouring ones are split: "ABTest" becomes
        // "_a_b_test" before trimming.
        if (isUpper) id += '_';
        id += isUpper ? static_cast<char>(letter - 'A' + 'a') : letter;
    }
    // Trims underscores at both ends, above all the one put before a leading capital:
    // "_roll_bones" is cut from index 1 to 10. An empty name, or one of underscores alone, gives
    // an empty id.
    const size_t first = id.find_first_not_of('_');
    return first == std::string::npos ? std::string() : id.substr(first, id.find_last_not_of('_') - first + 1);
}

std::string LiveOpsNames::Boltwing::GetEventName(GameMode mode) { return IdOf(mode); }
std::string LiveOpsNames::Tournament::GetEventName(LeagueType league) { return IdOf(league); }
std::string LiveOpsNames::SeasonEvent::GetEventName(PetSkinType pet) {
    // None stands for no pet, so its event is named after the gems instead of "none".
    return pet == PetSkinType::None ? gems : IdOf(pet);
}

}  // namespace Trazzle
