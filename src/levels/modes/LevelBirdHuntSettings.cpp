#include "levels/modes/LevelBirdHuntSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Random.h"

namespace Trazzle {

static const Engine::SettingsClass<LevelBirdHuntSettings> settings("LevelBirdHuntSettings");

namespace {

template <class T, class Member>
const T* Find(const std::vector<T>& list, Member member, EnemyBonusType type) {
    const auto found = std::ranges::find(list, type, member);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

float LevelBirdHuntSettings::PaceOf(int hunt) const {
    return hunt >= 0 && hunt < std::ssize(firstPaces) ? firstPaces[static_cast<size_t>(hunt)] : 1;
}

float LevelBirdHuntSettings::FindRewardValue(EnemyBonusType type) const {
    const EnemyBonus* bonus = Find(enemyBonusList, &EnemyBonus::enemyBonusType, type);
    return bonus ? bonus->reward : 0;
}

Engine::Sprite* LevelBirdHuntSettings::GetBonusSprite(EnemyBonusType type) const {
    const EnemyBonusGraphic* graphic = Find(bonusGraphics, &EnemyBonusGraphic::type, type);
    return graphic ? graphic->sprite.Get() : nullptr;
}

const LevelBirdHuntSettings::BonusVfx* LevelBirdHuntSettings::BonusVfxInfo(EnemyBonusType type) const {
    const BonusVfx* vfx = Find(bonusVfxInfoList, &BonusVfx::type, type);
    if (!vfx) Modules::General::CustomDebug::LogFormat("Cannot find bonus vfx info. For type : {0}", type);
    return vfx;
}

std::string LevelBirdHuntSettings::BonusDropVfx(EnemyBonusType type) const {
    const BonusVfx* vfx = BonusVfxInfo(type);
    return vfx ? vfx->dropVfx : std::string();
}

std::string LevelBirdHuntSettings::BonusDisappearanceVfx(EnemyBonusType type) const {
    const BonusVfx* vfx = BonusVfxInfo(type);
    return vfx ? vfx->disappearanceVfx : std::string();
}

float LevelBirdHuntSettings::EnemyPhysic::RandomImpuls() const {
    return Engine::Random::Shared().Range(minImpuls, maxImpuls);
}

float LevelBirdHuntSettings::EnemyPhysic::RandomSaveVelocityFactor() const {
    return Engine::Random::Shared().Range(minSaveVelocityFactor, maxSaveVelocityFactor);
}

void LevelBirdHuntSettings::EnemyPhysic::Fields(Engine::FieldVisitor& visit) {
    FIELDS(enemyGravityScale, enemyMass, minImpuls, maxImpuls, minSaveVelocityFactor, maxSaveVelocityFactor);
}

void LevelBirdHuntSettings::Disappearance::Fields(Engine::FieldVisitor& visit) { FIELDS(delay, duration); }

void LevelBirdHuntSettings::EnemyBonus::Fields(Engine::FieldVisitor& visit) { FIELDS(enemyBonusType, weight, reward); }

void LevelBirdHuntSettings::BonusPhysicProperties::Fields(Engine::FieldVisitor& visit) {
    FIELDS(bounce, friction, mass, gravityScale);
}

void LevelBirdHuntSettings::EnemyBonusGraphic::Fields(Engine::FieldVisitor& visit) { FIELDS(type, sprite); }

void LevelBirdHuntSettings::BonusVfx::Fields(Engine::FieldVisitor& visit) { FIELDS(type, dropVfx, disappearanceVfx); }

void LevelBirdHuntSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(initialTimerSeconds, firstPaces, enemyPhysic, enemyDisappearance, creatorData, enemyBonusList,
           bonusPhysicProperties, bonusDisappearance, bonusGraphics, timeBonusReward, softCurrencyReward,
           hardCurrenctReward, bonusVfxInfoList);
}

}  // namespace Trazzle
