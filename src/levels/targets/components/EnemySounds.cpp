#include "levels/targets/components/EnemySounds.h"

#include "core/ext/CollectionExtensions.h"
#include "engine/base/Clock.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/physical/BossLevelEndEffectComponent.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/shooters/ShooterEnemyAiming.h"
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
    WaitForEnd();
    const auto waitAnew = [this](LevelState state) {
        if (state == LevelState::ReturnToInitial) WaitForEnd();
    };
    listening.To(LevelEvents::OnLevelStateChanged, waitAnew);
}

void MotionEffectLevelTargetComponent::WaitForEnd() {
    listening.To(levelTarget->OnDefeated, this, &MotionEffectLevelTargetComponent::LevelTarget_OnDefeated);
    listening.To(BossLevelEndEffectComponent::OnShouldPlayEffects, this,
                 &MotionEffectLevelTargetComponent::BossLevelEndEffectComponent_OnShouldPlayEffects);
}

void MotionEffectLevelTargetComponent::PlayEffect() {
    listening.NoMoreTo(levelTarget->OnDefeated);
    listening.NoMoreTo(BossLevelEndEffectComponent::OnShouldPlayEffects);
    OnShouldPlayEffect.Raise(levelTarget);
}

}  // namespace Trazzle
