#include "levels/targets/components/EnemySounds.h"

#include "core/ext/CollectionExtensions.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/IngameData.h"
#include "levels/controllers/CommonLevelTargetSettings.h"
#include "levels/controllers/LevelBonusController.h"
#include "levels/controllers/LevelControllerService.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/aiming/ShooterEnemyAiming.h"
#include "levels/targets/bosses/BossLevelEndEffectComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

namespace {

const std::vector<std::string>& LimbsCollisionKeys() {
    using Keys = AudioKeys::Ingame;
    static const std::vector<std::string> keys{Keys::HUMANLITTLEOBJECTS01, Keys::HUMANLITTLEOBJECTS02,
                                               Keys::HUMANLITTLEOBJECTS03, Keys::HUMANLITTLEOBJECTS04,
                                               Keys::HUMANLITTLEOBJECTS05};
    return keys;
}

}  // namespace

void EnemySounds::Enable() {
    LimbsVisualDamageLevelTargetComponent::OnMonolithCollision.Add(
        this, &EnemySounds::LimbsVisualDamageLevelTargetComponent_OnMonolithCollision);
    ShooterEnemyAiming::OnAimAtEnemy.Add(this, &EnemySounds::ShooterEnemyAiming_OnAimAtEnemy);
    levelTarget->OnHitted.Add(this, &EnemySounds::LevelTarget_OnHitted);
}

void EnemySounds::Disable() {
    LimbsVisualDamageLevelTargetComponent::OnMonolithCollision.Remove(
        this, &EnemySounds::LimbsVisualDamageLevelTargetComponent_OnMonolithCollision);
    StopFear();
}

void EnemySounds::LimbsVisualDamageLevelTargetComponent_OnMonolithCollision(LevelTargetLimb* limb, float damage) {
    if (limb->ParentEnemy() != levelTarget || damage < IngameData::Settings().levelTarget->limbDamageForCollisionSound)
        return;
    SoundManager::Instance()->PlayOneShot(Modules::General::ArrayExtension::RandomObject(LimbsCollisionKeys()));
}

void EnemySounds::ShooterEnemyAiming_OnAimAtEnemy(LevelTarget* target) {
    const auto sounds = SoundManager::Instance();
    if (target != levelTarget || target->IsBoss() || sounds->IsActive(aimingSoundGuid)) return;
    const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
    aimingSoundGuid =
        sounds->PlaySound(SoundGroupKeys::RandomScaryEnemiesKey(), context && context->IsBonusLevel() ? 0.5f : 1);
}

void EnemySounds::StopFear() {
    levelTarget->OnHitted.Remove(this, &EnemySounds::LevelTarget_OnHitted);
    ShooterEnemyAiming::OnAimAtEnemy.Remove(this, &EnemySounds::ShooterEnemyAiming_OnAimAtEnemy);
}

void MotionEffectLevelTargetComponent::Enable() {
    levelTarget->OnDefeated.Add(this, &MotionEffectLevelTargetComponent::LevelTarget_OnDefeated);
    BossLevelEndEffectComponent::OnShouldPlayEffects.Add(
        this, &MotionEffectLevelTargetComponent::BossLevelEndEffectComponent_OnShouldPlayEffects);
}

void MotionEffectLevelTargetComponent::StopCheckingConditions() {
    levelTarget->OnDefeated.Remove(this, &MotionEffectLevelTargetComponent::LevelTarget_OnDefeated);
    BossLevelEndEffectComponent::OnShouldPlayEffects.Remove(
        this, &MotionEffectLevelTargetComponent::BossLevelEndEffectComponent_OnShouldPlayEffects);
}

void MotionEffectLevelTargetComponent::PlayEffect() {
    StopCheckingConditions();
    OnShouldPlayEffect.Raise(levelTarget);
}

void EnemyBonusDropComponent::Enable() {
    isDropped = false;
    levelTarget->OnHitted.Add(this, &EnemyBonusDropComponent::LevelTarget_OnHitted);
}

void EnemyBonusDropComponent::Disable() {
    levelTarget->OnHitted.Remove(this, &EnemyBonusDropComponent::LevelTarget_OnHitted);
}

// Every hit draws, also one that cannot win any more.
void EnemyBonusDropComponent::LevelTarget_OnHitted(LevelTarget* hitTarget) {
    const EnemyBonusType type = GameServices::Instance()->LevelControllerService().Bonus().RandomBonus();
    if (type == EnemyBonusType::Dummy || isDropped) return;
    SoundManager::Instance()->PlaySound(AudioKeys::Ingame::LOOT_PICKUP);
    OnBonusDrop.Raise({type, hitTarget->Ragdoll2D()->Position()});
    isDropped = true;
}

}  // namespace Trazzle
