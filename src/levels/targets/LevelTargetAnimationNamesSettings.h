#pragma once

#include <string>
#include <vector>

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/base/Random.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// The animations of one kind of target. One of several is drawn anew each time.
class EnemyAnimationNames : public Engine::SettingsAsset {
public:
    // Once, then over and over, then once.
    struct ComplexAnimation {
        std::string start;
        std::string main;
        std::string end;

        void Fields(Engine::FieldVisitor& visit);
    };
    using Names = std::vector<std::string>;

    // What a shot touches depends on the pose, so poses have a chance of their own, which begins anew with each drawing.
    static Engine::Random& Chance();

    const std::string& IdleAnimationName() const { return idleAnimationName; }
    const std::string& BurnAnimationName() const { return burnAnimationName; }
    const std::string& DefeatAnimation() const { return defeatAnimation; }
    const Names& SlotsToRefreshOnDeath() const { return slotsToRefreshOnDeath; }

    // Empty for an empty list.
    std::string RandomSpecialIdleAnimation() const;
    ComplexAnimation RandomPanicAnimation() const;
    ComplexAnimation RandomFacePainAnimation() const;
    std::string RandomDanceAnimation() const;
    std::string RandomLaughtAnimation() const;
    std::string RandomAngryAnimation() const;
    std::string RandomFaceDeathAnimation() const;
    ComplexAnimation RandomFaceBurnAnimation() const;
    std::string RandomWinAnimation() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SkeletonData> skeletonData;
    std::string idleAnimationName;
    Names idleSpecialAnimationNames;
    std::vector<ComplexAnimation> panicAnimations;
    std::vector<ComplexAnimation> facePainAnimations;
    Names danceAnimations;
    Names laughtAnimations;
    Names angryAnimations;
    Names faceDeathAnimations;
    std::vector<ComplexAnimation> faceBurnAnimations;
    std::string defeatAnimation;
    Names winAnimations;
    std::string burnAnimationName;
    Names slotsToRefreshOnDeath;
};

// What a boss can do besides.
class BossEnemyAnimationNames final : public EnemyAnimationNames {
public:
    std::string commingAnimation;
    std::string endCommingAnimation;
    std::string beginLeavingAnimation;
    std::string leavingAnimation;

    std::string RandomMockeryAnimation() const;
    std::string RandomGreetingMockeryAnimations() const;
    std::string RandomShotAnimation() const;
    std::string RandomProjectileDestroyAnimation() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Names mockeryAnimations;
    Names greetingMockeryAnimations;
    Names shotAnimationsAnimations;
    Names projectileDestroyAnimations;
};

class LevelTargetAnimationNamesSettings final : public Engine::SettingsAsset {
public:
    Engine::Ref<EnemyAnimationNames> enemyAnimationNames;
    Engine::Ref<EnemyAnimationNames> hostageAnimationNames;
    Engine::Ref<BossEnemyAnimationNames> bossAnimationNames;
    Engine::Ref<BossEnemyAnimationNames> boltwingBossAnimationNames;  // of the aiming modes

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
