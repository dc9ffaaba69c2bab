#include "levels/targets/components/EnemySounds.h"

#include "core/ext/CollectionExtensions.h"
#include "engine/base/Clock.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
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
    listening.To(LimbsVisualDamageLevelTargetComponent::OnMonolithCollision, this,
                 &EnemySounds::LimbsVisualDamageLevelTargetComponent_OnMonolithCollision);
    listening.To(ShooterEnemyAiming::OnAimAtEnemy, this, &EnemySounds::ShooterEnemyAiming_OnAimAtEnemy);
    listening.To(levelTarget->OnHitted, this, &EnemySounds::LevelTarget_OnHitted);
}

void EnemySounds::LimbsVisualDamageLevelTargetComponent_OnMonolithCollision(LevelTargetLimb* limb, float damage) {
    if (limb->ParentEnemy() != levelTarget || damage < IngameData::Settings().levelTarget->limbDamageForCollisionSound)
        return;
    constexpr float loudestDamage = 1200;
    constexpr double secondsBetweenThuds = 0.16;
    if (Engine::Clock::UnscaledTime() < nextThud) return;
    nextThud = Engine::Clock::UnscaledTime() + secondsBetweenThuds;
    SoundManager::Instance()->PlayOneShot(Modules::General::ArrayExtension::RandomObject(LimbsCollisionKeys()),
                                          Engine::Clamp(damage / loudestDamage, 0.3f, 1));
}

void EnemySounds::ShooterEnemyAiming_OnAimAtEnemy(LevelTarget* target) {
    const auto sounds = SoundManager::Instance();
    if (target != levelTarget || target->IsBoss() || sounds->IsActive(aimingSoundGuid)) return;
    const LevelContext* context = Context();
    aimingSoundGuid =
        sounds->PlaySound(SoundGroupKeys::RandomScaryEnemiesKey(), context && context->IsBonusLevel() ? 0.5f : 1);
}

void EnemySounds::StopFear() {
    listening.NoMoreTo(levelTarget->OnHitted);
    listening.NoMoreTo(ShooterEnemyAiming::OnAimAtEnemy);
}

void MotionEffectLevelTargetComponent::Enable() {
    listening.To(levelTarget->OnDefeated, this, &MotionEffectLevelTargetComponent::LevelTarget_OnDefeated);
    listening.To(BossLevelEndEffectComponent::OnShouldPlayEffects, this,
                 &MotionEffectLevelTargetComponent::BossLevelEndEffectComponent_OnShouldPlayEffects);
}

void MotionEffectLevelTargetComponent::PlayEffect() {
    StopListening();
    OnShouldPlayEffect.Raise(levelTarget);
}

void EnemyBonusDropComponent::Enable() {
    isDropped = false;
    listening.To(levelTarget->OnHitted, this, &EnemyBonusDropComponent::LevelTarget_OnHitted);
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
