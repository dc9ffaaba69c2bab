#include "meta/strength/ForcemeterEffectsComponent.h"

#include "core/init/Scheduler.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ForceMeterUiSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/ShooterForcemeterComponent.h"
#include "meta/strength/ForcemeterAnimationComponent.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void ForcemeterEffectsComponent::Enable() {
    settings = IngameData::Settings().forceMeterUiSettings;
    idleEffect.CreateAndPlayEffect();
    idleLampsEffect.CreateAndPlayEffect();
    forcemeter->FadeSprite()->SetEnabled(false);
    listening.To(ForceMeterScreenEvents::OnShouldPlayHitAnimation, this, &ForcemeterEffectsComponent::Flash);
    firstHit.To(ForceMeterScreenEvents::OnShouldPlayHitAnimation, this, [this](int) {
        firstHit.End();
        idleLampsEffect.StopEffect();
    });
    listening.To(ForcemeterAnimationComponent::OnProgressStartFill, this, &ForcemeterEffectsComponent::StartFill);
    listening.To(ForcemeterAnimationComponent::OnProgressFinishFill, this, &ForcemeterEffectsComponent::FinishFill);
    listening.To(ShooterForcemeterComponent::OnShouldEnableLightning, this, &ForcemeterEffectsComponent::ShowLightning);
}

void ForcemeterEffectsComponent::Disable() {
    firstHit.End();
    for (IdleEffect* effect : {&idleEffect, &idleLampsEffect, &idleWiresEffect, &idleSmokeEffect}) effect->StopEffect();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Engine::Tweens::Kill(this);
    for (Lamp& lamp : lampsHandlers) {
        EffectManager::Instance()->ReturnHandlerToPool(lamp.light);
        if (lamp.follower) lamp.follower->Destroy();
    }
    lampsHandlers.clear();
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(hammerTrailtHandler, {}));
}

// The strike

void ForcemeterEffectsComponent::Flash(int stage) {
    const ColorAnimation* appear = settings->FindHitFadeAppearAnimation(stage);
    const ColorAnimation* disappear = settings->FindHitFadeDisappearAnimation(stage);
    Engine::SpriteRenderer& sprite = *forcemeter->FadeSprite();
    if (appear && disappear) {
        const Engine::Action<Engine::Color> tint(&sprite, &Engine::SpriteRenderer::SetTint);
        sprite.SetTint(appear->beginValue);
        sprite.SetEnabled(true);
        appear->Play(tint, this);
        disappear->Play(tint, this, {&sprite, [&sprite] { sprite.SetEnabled(false); }});
    }
    Shout(stage);
}

void ForcemeterEffectsComponent::Shout(int stage) {
    const auto gender = IngameData::Settings().shooterSkinsSettings->GetSkinGenderType(Player().CurrentSkin());
    SoundManager::Instance()->PlaySound(gender == LevelTargetGenderType::Female ? settings->FindFemaleSfxKey(stage)
                                                                                : settings->FindMaleSfxKey(stage));
}

// A second strike takes the place of the first one's trail.
void ForcemeterEffectsComponent::ShowLightning(Engine::Node* hammerRoot) {
    EffectManager& effects = *EffectManager::Instance();
    effects.PlaySystemOnce(settings->lightningEffectKey, {}, {}, hammerRoot, TransformMode::Local);
    effects.ReturnHandlerToPool(std::exchange(hammerTrailtHandler, {}));
    hammerTrailtHandler =
        effects.CreateSystem(settings->hammerTrailKey, true, {}, {}, hammerRoot, TransformMode::Local, true);
    if (hammerTrailtHandler) hammerTrailtHandler->Play(true, true);
}

// The meter

void ForcemeterEffectsComponent::StartFill(int stage) {
    EffectManager::Instance()->PlaySystemOnce(settings->FindButtonEffectKey(stage),
                                              settings->GetButtonFxWorldPosition(*forcemeter->SkeletonAnimation()), {},
                                              &forcemeter->SkeletonAnimation()->Owner());
    if (const auto* lamps = settings->FindForcemeterLampsData(stage)) {
        for (const auto& data : *lamps) {
            const auto light = [this, &bones = data.forcemeterLightBones] { LightLamps(bones); };
            Scheduler::Instance().CallMethodWithDelay(this, {this, light}, data.enableDelay);
        }
    }
    SoundManager::Instance()->PlayOneShot(settings->FindFillSfxKey(stage));
    VibrationManager::Play(settings->FindHapticType(stage));
}

void ForcemeterEffectsComponent::LightLamps(const std::vector<std::string>& bones) {
    for (const std::string& bone : bones) {
        Engine::SkeletonAnimation& machine = *forcemeter->SkeletonAnimation();
        Engine::Node& follower = SkelanimUtility::InstantiateBoneFollower(machine, bone, &machine.Owner());
        follower.SetName("LampFxRoot");
        const Effects::EffectLoan light = EffectManager::Instance()->CreateSystem(
            settings->lightEffectKeyName, true, {}, {}, &follower, TransformMode::Local, true);
        if (light) light->Play(true, true);
        lampsHandlers.push_back({light, &follower});
    }
}

void ForcemeterEffectsComponent::FinishFill(int stage) {
    EffectManager::Instance()->PlaySystemOnce(
        settings->FindRewardReachEffectKey(stage),
        settings->FindRewardElementWorldPosition(stage, *forcemeter->SkeletonAnimation()), {},
        &forcemeter->SkeletonAnimation()->Owner());
    SoundManager::Instance()->PlayOneShot(settings->FindRewardReachSfxKey(stage));
    if (stage != settings->lampFxDisableIterationIndex) return;
    idleEffect.StopEffect();
    idleWiresEffect.CreateAndPlayEffect();
    ExplodeLamps();
    idleSmokeEffect.CreateAndPlayEffect();
}

void ForcemeterEffectsComponent::ExplodeLamps() {
    for (Lamp& lamp : lampsHandlers) {
        EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIDynamometerLampExplode, {}, {}, lamp.follower.Get(),
                                                  TransformMode::Local);
        EffectManager::Instance()->ReturnHandlerToPool(std::exchange(lamp.light, {}));
    }
}

// The reward

void ForcemeterRewardDataSceneEffectsComponent::Enable() {
    const LevelContext* context = Context();
    if (!context || !context->IsProposalSceneFromRewardData() || context->SceneMode() != GameMode::ForcemeterScene)
        return;
    for (IdleEffect& effect : idleEffects) effect.CreateAndPlayEffect();
}

void ForcemeterRewardDataSceneEffectsComponent::Disable() {
    for (IdleEffect& effect : idleEffects) effect.StopEffect();
}

}  // namespace Trazzle
