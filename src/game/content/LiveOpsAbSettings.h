#pragma once

#include <string>

#include "engine/base/Fields.h"

namespace Trazzle {

// When a live event begins again: so many days later, at this time of the day.
struct LiveOpsReloadTime {
    int day = 0;
    int hours = 0;
    int minutes = 0;

    void Fields(Engine::FieldVisitor& visit) {
        visit("day", day);
        visit("hours", hours);
        visit("minutes", minutes);
    }
    bool operator==(const LiveOpsReloadTime&) const = default;
};

// How often a live event is proposed.
struct ProposalAvailabilitySettings {
    int triggerDay = 0;
    float cooldownSeconds = 0;
    int cooldownLevels = 0;

    void Fields(Engine::FieldVisitor& visit) {
        visit("triggerDay", triggerDay);
        visit("cooldownSeconds", cooldownSeconds);
        visit("cooldownLevels", cooldownLevels);
    }
};

enum class SeasonEventReturnType {
    None = 0,
    ReturnAfterEveryLevel = 1,
    ReturnIfCanClaimReward = 2,
    ReturnWhenRewardReached = 3
};
ENUM_NAMES(SeasonEventReturnType, None, ReturnAfterEveryLevel, ReturnIfCanClaimReward, ReturnWhenRewardReached)

struct SeasonEventAbSettings {
    float PointsPerLevel = 0;
    SeasonEventReturnType ReturnType = SeasonEventReturnType::None;
    int RewardsVariantIndex = 0;
    int PointsPerStepVariantIndex = 0;
    bool LockIfPreviousUnclaimed = false;
    std::string AdModule;

    void Fields(Engine::FieldVisitor& visit) {
        visit("PointsPerLevel", PointsPerLevel);
        visit("ReturnType", ReturnType);
        visit("RewardsVariantIndex", RewardsVariantIndex);
        visit("PointsPerStepVariantIndex", PointsPerStepVariantIndex);
        visit("LockIfPreviousUnclaimed", LockIfPreviousUnclaimed);
        visit("AdModule", AdModule);
    }
};

struct HappyHoursSettings {
    bool IsAvailable = false;
    float DurationSeconds = 0;
    float StartSecondsBeforeLiveOpsFinish = 0;

    void Fields(Engine::FieldVisitor& visit) {
        visit("IsAvailable", IsAvailable);
        visit("DurationSeconds", DurationSeconds);
        visit("StartSecondsBeforeLiveOpsFinish", StartSecondsBeforeLiveOpsFinish);
    }
};

struct HappyHoursSettingsSeasonEvent : HappyHoursSettings {
    float PlayerPointsMultiplier = 0;

    void Fields(Engine::FieldVisitor& visit) {
        HappyHoursSettings::Fields(visit);
        visit("PlayerPointsMultiplier", PlayerPointsMultiplier);
    }
};

struct HappyHoursSettingsLeague : HappyHoursSettings {
    float PlayerSkullsMultiplier = 0;
    float BotsSkullsMultiplier = 0;

    void Fields(Engine::FieldVisitor& visit) {
        HappyHoursSettings::Fields(visit);
        visit("PlayerSkullsMultiplier", PlayerSkullsMultiplier);
        visit("BotsSkullsMultiplier", BotsSkullsMultiplier);
    }
};

}  // namespace Trazzle
