#pragma once

#include "services/analytics/AnalyticsManager.h"

namespace Modules::General {

// The events that every game sends, each stamped with the running session.
class CommonEvents {
public:
    enum class LevelResult { Complete = 0, Fail = 1, Exit = 2, Reload = 3, Skip = 4 };
    enum class UnlockType { Free = 0, InApp = 1, Ads = 2, Progress = 3, Roulette = 4, DailyGift = 5, Other = 6 };
    using Text = const std::string&;

    static void SendAdRequest(Text serviceName, Text adModule, Text adIdentifier);
    static void SendAdRespond(Text serviceName, Text adModule, int delay, Text responseResultType,
                              Text errorDescription, Text adIdentifier);
    static void SendImpressionData(Text serviceName, Text impressionJsonData, Text adIdentifier, float revenue);
    static void SendAdShow(Text serviceName, Text adModule, Text responseResultType, int delay, Text errorDescription,
                           Text adIdentifier, Text placement);
    static void SendAdClick(Text serviceName, Text adModule, Text adIdentifier, Text placement);
    static void SendAdExpire(Text serviceName, Text adModule, int delay, Text adIdentifier);
    static void SendAdVideoReward(Text adPlacement);
    static void SendAdAvailabilityCheck(Text serviceName, Text adModule, bool adAvailabilityStatus, Text adPlacement);

    // Begins a new session.
    static void SendSessionStart();
    static void SendSessionFinish(int sessionLengthInSeconds);

    static void SendLevelStart(int levelNumber, Text levelId = {}, const EventParameters& optionalParameters = {});
    static void SendLevelFinish(int levelNumber, int levelTimeInSeconds, LevelResult levelResult, Text levelId = {},
                                const EventParameters& optionalParameters = {});
    static void SendSubLevelStart(int levelNumber, int subLevelNumber, Text levelId = {});
    static void SendSubLevelFinish(int levelNumber, int subLevelNumber, int matchTimeInSeconds, LevelResult matchResult,
                                   Text levelId = {});
    static void SendUnlockContent(int levelNumber, UnlockType unlockType, Text contentCategory, Text contentName);

private:
    static inline std::string sessionId;
};

}  // namespace Modules::General
