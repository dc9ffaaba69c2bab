#include "services/analytics/CommonEvents.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"

namespace Modules::General {

ENUM_NAMES(CommonEvents::LevelResult, Complete, Fail, Exit, Reload, Skip)
ENUM_NAMES(CommonEvents::UnlockType, Free, InApp, Ads, Progress, Roulette, DailyGift, Other)

namespace {

void Send(const std::string& eventName, const EventParameters& parameters) {
    AnalyticsManager::Instance().SendEvent(eventName, parameters);
}

std::string AdEvent(const std::string& serviceName, const std::string& adModule, const char* what) {
    return Engine::Format("{0}_{1}_{2}", serviceName, adModule, what);
}

template <class E>
std::string Name(E value) {
    return std::string(Engine::NameOf(value));
}

void AddLevelId(EventParameters& parameters, const std::string& levelId) {
    if (!levelId.empty()) parameters["level_id"] = levelId;
}

void AddAll(EventParameters& parameters, const EventParameters& others) {
    for (const auto& [key, value] : others) parameters[key] = value;
}

}  // namespace

void CommonEvents::SendAdRequest(Text serviceName, Text adModule, Text adIdentifier) {
    Send(AdEvent(serviceName, adModule, "request"), {{"unit_id", adIdentifier}, {"session_id", sessionId}});
}

void CommonEvents::SendAdRespond(Text serviceName, Text adModule, int delay, Text responseResultType,
                                 Text errorDescription, Text adIdentifier) {
    Send(AdEvent(serviceName, adModule, "answer"), {{"delay", std::to_string(delay)},
                                                    {"unit_id", adIdentifier},
                                                    {"status", responseResultType},
                                                    {"error_description", errorDescription},
                                                    {"session_id", sessionId}});
}

void CommonEvents::SendImpressionData(Text serviceName, Text impressionJsonData, Text adIdentifier, float revenue) {
    Send(Engine::Format("af_{0}_ilrd_revenue", serviceName), {{"unit_id", adIdentifier},
                                                              {"af_revenue", Engine::Format("{0:F17}", revenue)},
                                                              {"impression_json_data", impressionJsonData},
                                                              {"session_id", sessionId}});
}

void CommonEvents::SendAdShow(Text serviceName, Text adModule, Text responseResultType, int delay,
                              Text errorDescription, Text adIdentifier, Text placement) {
    Send(AdEvent(serviceName, adModule, "show"), {{"delay", std::to_string(delay)},
                                                  {"placement", placement},
                                                  {"unit_id", adIdentifier},
                                                  {"status", responseResultType},
                                                  {"error_description", errorDescription},
                                                  {"session_id", sessionId}});
}

void CommonEvents::SendAdClick(Text serviceName, Text adModule, Text adIdentifier, Text placement) {
    Send(AdEvent(serviceName, adModule, "click"),
         {{"placement", placement}, {"unit_id", adIdentifier}, {"session_id", sessionId}});
}

void CommonEvents::SendAdExpire(Text serviceName, Text adModule, int delay, Text adIdentifier) {
    Send(AdEvent(serviceName, adModule, "expire"),
         {{"unit_id", adIdentifier}, {"delay", std::to_string(delay)}, {"session_id", sessionId}});
}

void CommonEvents::SendAdVideoReward(Text adPlacement) {
    Send("af_mopub_video_reward", {{"placement", adPlacement}, {"session_id", sessionId}});
}

void CommonEvents::SendAdAvailabilityCheck(Text serviceName, Text adModule, bool adAvailabilityStatus,
                                           Text adPlacement) {
    Send(AdEvent(serviceName, adModule, "availability_check"),
         {{"ad_availability_status", adAvailabilityStatus ? "True" : "False"},
          {"session_id", sessionId},
          {"placement", adPlacement}});
}

// Named after its moment: the milliseconds of the calendar.
void CommonEvents::SendSessionStart() {
    sessionId = Engine::Format("{0:F17}", static_cast<double>(Engine::Clock::Now().Ticks()) / 10'000);
    Send("session_start", {{"session_id", sessionId}});
}

void CommonEvents::SendSessionFinish(int sessionLengthInSeconds) {
    Send("session_finish", {{"time", std::to_string(sessionLengthInSeconds)}, {"session_id", sessionId}});
}

void CommonEvents::SendLevelStart(int levelNumber, Text levelId, const EventParameters& optionalParameters) {
    EventParameters parameters{{"level_number", std::to_string(levelNumber)}, {"session_id", sessionId}};
    AddLevelId(parameters, levelId);
    AddAll(parameters, optionalParameters);
    Send("level_start", parameters);
}

void CommonEvents::SendLevelFinish(int levelNumber, int levelTimeInSeconds, LevelResult levelResult, Text levelId,
                                   const EventParameters& optionalParameters) {
    EventParameters parameters{{"level_number", std::to_string(levelNumber)},
                               {"time", std::to_string(levelTimeInSeconds)},
                               {"status", Name(levelResult)},
                               {"session_id", sessionId}};
    AddLevelId(parameters, levelId);
    AddAll(parameters, optionalParameters);
    Send("level_finish", parameters);
}

void CommonEvents::SendSubLevelStart(int levelNumber, int subLevelNumber, Text levelId) {
    EventParameters parameters{{"sublevel_number", std::to_string(subLevelNumber)},
                               {"level_number", std::to_string(levelNumber)},
                               {"session_id", sessionId}};
    AddLevelId(parameters, levelId);
    Send("sublevel_start", parameters);
}

void CommonEvents::SendSubLevelFinish(int levelNumber, int subLevelNumber, int matchTimeInSeconds,
                                      LevelResult matchResult, Text levelId) {
    EventParameters parameters{{"sublevel_number", std::to_string(subLevelNumber)},
                               {"time", std::to_string(matchTimeInSeconds)},
                               {"status", Name(matchResult)},
                               {"level_number", std::to_string(levelNumber)},
                               {"session_id", sessionId}};
    AddLevelId(parameters, levelId);
    Send("sublevel_finish", parameters);
}

void CommonEvents::SendUnlockContent(int levelNumber, UnlockType unlockType, Text contentCategory, Text contentName) {
    Send("unlock_content", {{"level_number", std::to_string(levelNumber)},
                            {"unlock_type", Name(unlockType)},
                            {"category", contentCategory},
                            {"name", contentName},
                            {"session_id", sessionId}});
}

}  // namespace Modules::General
