#pragma once

#include <string>

#include "engine/base/Enum.h"

namespace Trazzle {

class RewardData;
enum class GameMode;
enum class LeagueType;
enum class PetSkinType;

// The events of live-ops and offers.
struct AnalyticHelper {
    using Text = const std::string&;

    static void SendLiveOpsStartEvent(Text liveOpsName, Text eventId);
    static void SendLiveOpsFinishEvent(Text liveOpsName, Text eventId, Text positionNumber = {});
    static void SendLiveOpsCompleteEvent(Text liveOpsName, Text eventId);
    static void SendOfferShow(Text offerId, Text entryPoint);
    // A negative price in videos is none.
    static void SendOfferPurchase(Text offerId, Text entryPoint, float iapPrice, int rvPrice);
};

// What each run of a live-ops event is called.
struct LiveOpsNames {
    // "RollBones" is "roll_bones".
    static std::string ConvertStringFormat(const std::string& name);

    struct Boltwing {
        static constexpr const char* Name = "boltwing";
        static std::string GetEventName(GameMode mode);
    };
    struct Monopoly {
        static constexpr const char* Name = "monopoly";
        // Empty without a reward, and for one that is neither a currency nor a look. The board defines it.
        static std::string GetEventName(const RewardData* reward);
    };
    struct SeasonEvent {
        static constexpr const char* Name = "season_event";
        static constexpr const char* gems = "gems";
        static std::string GetEventName(PetSkinType pet);
    };
    struct Tournament {
        static constexpr const char* Name = "tournament";
        static std::string GetEventName(LeagueType league);
    };
};

}  // namespace Trazzle
