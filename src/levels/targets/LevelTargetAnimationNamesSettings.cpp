#include "levels/targets/LevelTargetAnimationNamesSettings.h"

#include "core/ext/CollectionExtensions.h"

namespace Trazzle {

static const Engine::SettingsClass<EnemyAnimationNames> enemyAnimationNamesClass("EnemyAnimationNames");
static const Engine::SettingsClass<BossEnemyAnimationNames> bossEnemyAnimationNames("BossEnemyAnimationNames");
static const Engine::SettingsClass<LevelTargetAnimationNamesSettings> levelTargetAnimationNamesSettings(
    "LevelTargetAnimationNamesSettings");

using Complex = EnemyAnimationNames::ComplexAnimation;

Engine::Random& EnemyAnimationNames::Chance() {
    static Engine::Random chance(0);
    return chance;
}

namespace {

struct Random {
    template <class T>
    static T RandomObject(const std::vector<T>& list) {
        return Modules::General::ArrayExtension::RandomObject(
            list, [](int min, int max) { return EnemyAnimationNames::Chance().Range(min, max); });
    }
};

}  // namespace

std::string EnemyAnimationNames::RandomSpecialIdleAnimation() const {
    return Random::RandomObject(idleSpecialAnimationNames);
}
Complex EnemyAnimationNames::RandomPanicAnimation() const { return Random::RandomObject(panicAnimations); }
Complex EnemyAnimationNames::RandomFacePainAnimation() const { return Random::RandomObject(facePainAnimations); }
std::string EnemyAnimationNames::RandomDanceAnimation() const { return Random::RandomObject(danceAnimations); }
std::string EnemyAnimationNames::RandomLaughtAnimation() const { return Random::RandomObject(laughtAnimations); }
std::string EnemyAnimationNames::RandomAngryAnimation() const { return Random::RandomObject(angryAnimations); }
std::string EnemyAnimationNames::RandomFaceDeathAnimation() const { return Random::RandomObject(faceDeathAnimations); }
Complex EnemyAnimationNames::RandomFaceBurnAnimation() const { return Random::RandomObject(faceBurnAnimations); }
std::string EnemyAnimationNames::RandomWinAnimation() const { return Random::RandomObject(winAnimations); }

void EnemyAnimationNames::ComplexAnimation::Fields(Engine::FieldVisitor& visit) { FIELDS(start, main, end); }

void EnemyAnimationNames::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonData, idleAnimationName, idleSpecialAnimationNames, panicAnimations, facePainAnimations,
           danceAnimations, laughtAnimations, angryAnimations, faceDeathAnimations, faceBurnAnimations, defeatAnimation,
           winAnimations, burnAnimationName, slotsToRefreshOnDeath);
}

std::string BossEnemyAnimationNames::RandomMockeryAnimation() const { return Random::RandomObject(mockeryAnimations); }
std::string BossEnemyAnimationNames::RandomGreetingMockeryAnimations() const {
    return Random::RandomObject(greetingMockeryAnimations);
}
std::string BossEnemyAnimationNames::RandomShotAnimation() const {
    return Random::RandomObject(shotAnimationsAnimations);
}
std::string BossEnemyAnimationNames::RandomProjectileDestroyAnimation() const {
    return Random::RandomObject(projectileDestroyAnimations);
}

void BossEnemyAnimationNames::Fields(Engine::FieldVisitor& visit) {
    EnemyAnimationNames::Fields(visit);
    FIELDS(mockeryAnimations, greetingMockeryAnimations, shotAnimationsAnimations, projectileDestroyAnimations,
           commingAnimation, endCommingAnimation, beginLeavingAnimation, leavingAnimation);
}

void LevelTargetAnimationNamesSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(enemyAnimationNames, hostageAnimationNames, bossAnimationNames, boltwingBossAnimationNames);
}

}  // namespace Trazzle
