#include "levels/targets/LevelTargetAnimationNamesSettings.h"

#include "core/ext/CollectionExtensions.h"

namespace Trazzle {

static const Engine::SettingsClass<EnemyAnimationNames> enemyAnimationNamesClass("EnemyAnimationNames");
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

void LevelTargetAnimationNamesSettings::Fields(Engine::FieldVisitor& visit) {
    visit("enemyAnimationNames", enemyAnimationNames);
    visit("hostageAnimationNames", hostageAnimationNames);
}

}  // namespace Trazzle
