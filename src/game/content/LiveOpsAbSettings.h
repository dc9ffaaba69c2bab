/*
 * Describes the timing, proposals and rewards of live events as plain structs whose defaults are
 * zero, false, None or empty text. AbTestData holds them by value and fills several by position,
 * so moving a member here changes what those initializers mean. Each struct shows its members to a
 * field visitor, and LiveOpsReloadTime can also turn its parts into a span or into the seconds
 * left.
 */
#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"

namespace Trazzle {

// When a live event begins again: so many days later, at this time of the day.
struct LiveOpsReloadTime {
    int day = 0;
    int hours = 0;
    int minutes = 0;

    // From the last midnight.
    Engine::TimeSpan ReloadTimeSpan() const;
    // From now by the device's clock; never negative.
    float ReloadSeconds() const;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(day, hours, minutes); }
    // Compares the parts and not the span: 1 day and 0 hours differs from 0 days and 24 hours,
    // though both last equally long.
    bool operator==(const LiveOpsReloadTime&) const = default;
};

// How often a live event is proposed.
struct ProposalAvailabilitySettings {
    int triggerDay = 0;
    float cooldownSeconds = 0;
    int cooldownLevels = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(triggerDay, cooldownSeconds, cooldownLevels); }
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
    // The module's name as text, such as "RewardedVideo", and not the enum value.
    std::string AdModule;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(PointsPerLevel, ReturnType, RewardsVariantIndex, PointsPerStepVariantIndex, LockIfPreviousUnclaimed,
               AdModule);
    }
};

struct HappyHoursSettings {
    bool IsAvailable = false;
    float DurationSeconds = 0;
    // Counted back from the finish, so a larger number starts the happy hours earlier.
    float StartSecondsBeforeLiveOpsFinish = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(IsAvailable, DurationSeconds, StartSecondsBeforeLiveOpsFinish); }
};

struct HappyHoursSettingsSeasonEvent : HappyHoursSettings {
    float PlayerPointsMultiplier = 0;

    // Hides the base's Fields and does not override it, as neither is virtual. Called through a
    // HappyHoursSettings reference, only the three base members would be visited.
    void Fields(Engine::FieldVisitor& visit) {
        HappyHoursSettings::Fields(visit);
        FIELDS(PlayerPointsMultiplier);
    }
};

struct HappyHoursSettingsLeague : HappyHoursSettings {
    float PlayerSkullsMultiplier = 0;
    float BotsSkullsMultiplier = 0;

    void Fields(Engine::FieldVisitor& visit) {
        // Without this call the visitor would miss the three members of the base.
        HappyHoursSettings::Fields(visit);
        FIELDS(PlayerSkullsMultiplier, BotsSkullsMultiplier);
    }
};

}  // namespace Trazzle
