#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

class LevelTarget;

// Notable ways of hurting an enemy.
enum class PerfectType {
    None = 0,
    Headshot = 1,
    Legshot = 2,
    Bodyshot = 3,
    Boom = 4,
    AcidEnter = 5,
    ObjectDrop = 6,
    Multikill = 7,
    SkyFall = 8,
    SpikesEnter = 9,
    Armshot = 10,
    AcidFromProjectile = 11,
    Stumbling = 12,
    LimbKill = 13,
    LaserHit = 14,
    LeagueKill = 15
};
ENUM_NAMES(PerfectType, None, Headshot, Legshot, Bodyshot, Boom, AcidEnter, ObjectDrop, Multikill, SkyFall, SpikesEnter,
           Armshot, AcidFromProjectile, Stumbling, LimbKill, LaserHit, LeagueKill)

// What levels pay, and how often a perfect may be seen.
class PerfectsSettings final : public Engine::SettingsAsset {
public:
    float killEnemyReward = 0;
    float levelCompleteReward = 0;  // not for a boss level

    // In seconds.
    float GetMinDelayForNextReceive(PerfectType type) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Data {
        PerfectType type = PerfectType::None;
        float minDelayForNextReceive = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    std::vector<Data> data;
};

// Hears of every perfect and lets the first one of its kind through, then none for a while.
class PerfectsManager {
public:
    static inline Engine::Event<PerfectType, Engine::Vector3, LevelTarget*> OnPerfectReceived;
    static inline bool EnableLog = false;

    // Once for the whole run.
    static void Initialize();
    static void Deinitialize();

    static void PerfectReceiveNotify(PerfectType type, Engine::Vector3 position, LevelTarget* levelTarget);

private:
    static void CountDown(float deltaTime);

    static inline Engine::OrderedMap<PerfectType, float> cooldowns;
    static inline Engine::Ref<PerfectsSettings> settings;
};

}  // namespace Trazzle
