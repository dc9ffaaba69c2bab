#include "levels/targets/LevelTargetAnimationNamesSettings.h"

#include "core/ext/CollectionExtensions.h"

namespace Trazzle {

static const Engine::SettingsClass<EnemyAnimationNames> enemyAnimationNamesClass("EnemyAnimationNames");
static const Engine::SettingsClass<BossEnemyAnimationNames> bossEnemyAnimationNames("BossEnemyAnimationNames");
static const Engine::SettingsClass<LevelTargetAnimationNamesSettings> levelTargetAnimationNamesSettings(
    "LevelTargetAnimationNamesSettings");

using Complex = EnemyAnimationNames::ComplexAnimation;
using Random = Modules::General::ArrayExtension;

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

void EnemyAnimationNames::ComplexAnimation::Fields(Engine::FieldVisitor& visit) {
    visit("start", start);
    visit("main", main);
    visit("end", end);
}

void EnemyAnimationNames::Fields(Engine::FieldVisitor& visit) {
    visit("skeletonData", skeletonData);
    visit("idleAnimationName", idleAnimationName);
    visit("idleSpecialAnimationNames", idleSpecialAnimationNames);
    visit("panicAnimations", panicAnimations);
    visit("facePainAnimations", facePainAnimations);
    visit("danceAnimations", danceAnimations);
    visit("laughtAnimations", laughtAnimations);
    visit("angryAnimations", angryAnimations);
    visit("faceDeathAnimations", faceDeathAnimations);
    visit("faceBurnAnimations", faceBurnAnimations);
    visit("defeatAnimation", defeatAnimation);
    visit("winAnimations", winAnimations);
    visit("burnAnimationName", burnAnimationName);
    visit("slotsToRefreshOnDeath", slotsToRefreshOnDeath);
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
    visit("mockeryAnimations", mockeryAnimations);
    visit("greetingMockeryAnimations", greetingMockeryAnimations);
    visit("shotAnimationsAnimations", shotAnimationsAnimations);
    visit("projectileDestroyAnimations", projectileDestroyAnimations);
    visit("commingAnimation", commingAnimation);
    visit("endCommingAnimation", endCommingAnimation);
    visit("beginLeavingAnimation", beginLeavingAnimation);
    visit("leavingAnimation", leavingAnimation);
}

void LevelTargetAnimationNamesSettings::Fields(Engine::FieldVisitor& visit) {
    visit("enemyAnimationNames", enemyAnimationNames);
    visit("hostageAnimationNames", hostageAnimationNames);
    visit("bossAnimationNames", bossAnimationNames);
    visit("boltwingBossAnimationNames", boltwingBossAnimationNames);
}

}  // namespace Trazzle
