/*
 * Plays a pet's animations on one track, with effects beside them. Once the level is initialized
 * or a new figure is in place, the entrance runs as a chain of callbacks: PlayAppearAnimation, a
 * delay, PlayAppearance, then the idle in scenes, or in levels the in-game animation that ends in
 * GoIntoWeapon. Reward events add a reaction that returns to the idle. When another pet is chosen,
 * the leaving animation ends in FinishLeaving, which raises OnPetSkinChange. Refresh clears the
 * skeleton, the pending delay and the leaving flag before a new chain starts.
 */
#include "levels/targets/pets/PetAnimationComponent.h"

#include "core/init/Scheduler.h"
#include "game/ForceMeterEvents.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/RewardEvents.h"
#include "game/Shortcuts.h"
#include "levels/looks/PetAnimationSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/pets/Pet.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void PetAnimationComponent::Initialize(Pet& pet) {
    PetComponent::Initialize(pet);
    const IngameData::Pets& settings = IngameData::Settings().pets;
    // Without the subscriptions below the playing methods are not reached, so the settings
    // references may stay null. Deinitialize does not read them and works either way.
    if (pet.Shooter()->IsInClosedScene() || !settings.animationSettings) return;
    animationSettings = settings.animationSettings;
    skinSettings = settings.skinsSettings;
    listening.To(LevelEvents::OnLevelStateChanged, this, &PetAnimationComponent::Level_OnLevelStateChanged);
    listening.To(pet.OnPreparePetSkinChange, this, &PetAnimationComponent::Pet_OnPrepareSkinChanged);
    listening.To(pet.OnPostPetSkinChange, this, &PetAnimationComponent::Pet_OnSkinChanged);
    // These are kept apart from the other subscriptions so that they can end when the level is
    // finished, while a change of pet is still answered.
    scenes.To(ForcemeterAnimationEvents::OnProgressFinishFill, this,
              &PetAnimationComponent::Forcemeter_OnProgressFinishFill);
    scenes.To(RouletteScreenEvents::OnShouldRewardReceive, this,
              &PetAnimationComponent::Roulette_OnShouldRewardReceive);
    scenes.To(ProposalResultScreenEvents::OnShouldRewardReceive, this,
              &PetAnimationComponent::ShopResult_OnShouldRewardReceive);
}

void PetAnimationComponent::Deinitialize() {
    StopFxs();
    SetRenderSeparator("");
    scenes.End();
    // PlayAppearance may still be waiting and would otherwise be called on a component that has
    // ended.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void PetAnimationComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Initialized) PlayAppearAnimation();
    if (state == LevelState::Finished) scenes.End();
}

void PetAnimationComponent::Forcemeter_OnProgressFinishFill(int) {
    PlayReaction(animationSettings->RandomForcemeterNames());
}
void PetAnimationComponent::Roulette_OnShouldRewardReceive(const std::shared_ptr<RewardData>&) {
    PlayReaction(animationSettings->RandomStoreNames());
}
void PetAnimationComponent::ShopResult_OnShouldRewardReceive(const std::shared_ptr<RewardData>&) {
    PlayReaction(animationSettings->RandomPremiumStoreNames());
}

bool PetAnimationComponent::CanPlayAnimation() const {
    // Time passes between the steps of a chain, and the pet may be gone or replaced by then, so
    // steps that touch the figure ask this again.
    return mainPet->IsPetExists() && mainPet->SkeletonAnimation() && mainPet->SkeletonAnimation()->IsValid();
}

// Coming

void PetAnimationComponent::PlayAppearAnimation() {
    if (!CanPlayAnimation()) return;
    Refresh();
    const float scale = animationSettings->petBlueprintScaleMultiplier;
    // GoIntoWeapon shrinks the figure to zero, and a pet of the same type keeps its figure, so the
    // scale has to be set again here.
    mainPet->CurrentSkinLink()->Owner().SetLocalScale({scale, scale, scale});
    SetAnimation(animationSettings->hideIdleName, {this, &PetAnimationComponent::WaitForAppearance});
}

void PetAnimationComponent::WaitForAppearance() {
    Scheduler::Instance().CallMethodWithDelay(this, {this, &PetAnimationComponent::PlayAppearance},
                                              animationSettings->appearanceShowDelay);
}

void PetAnimationComponent::PlayAppearance() {
    if (!CanPlayAnimation()) return;
    SetAnimation(animationSettings->RandomAppearanceNames(), {this, &PetAnimationComponent::PlayStartAnimation});
    // This effect has its own slot, so the idle effect that follows does not cut it off.
    PlayFx(appearEffectHandler, &PetSkinsSettings::GetAppearFxsKey, mainPet->CurrentSkinLink()->FxInOut(), nullptr);
}

void PetAnimationComponent::PlayStartAnimation() {
    const LevelContext* context = Context();
    // A missing context is treated like a level, not like a scene.
    context && context->IsSceneMode() ? PlayIdleAnimation() : PlayLevelStartAnimation();
}

void PetAnimationComponent::PlayIdleAnimation() {
    if (!CanPlayAnimation()) return;
    AddAnimation(animationSettings->idleName, true);
    Engine::Node* place = mainPet->CurrentSkinLink()->FxMagic();
    PlayFx(idleEffectHandler, &PetSkinsSettings::GetIdleFxsKey, place, place);
}

// The entrance that has just been played lasts longer in levels, with the idle waiting behind it.
void PetAnimationComponent::PlayLevelStartAnimation() {
    if (!CanPlayAnimation()) return;
    PlayIdleAnimation();
    Engine::TrackEntry* entrance = mainPet->SkeletonAnimation()->State()->Current(AnimationIndex);
    // Nothing is on the track that could end and call back, so the next step starts right away.
    if (!entrance) return PlayIngameAnimation();
    entrance->SetAnimationEnd(animationSettings->ingameTrackEnd);
    SkelanimUtility::AddEndCallback(*entrance, {this, &PetAnimationComponent::PlayIngameAnimation});
}

void PetAnimationComponent::PlayIngameAnimation() {
    if (!CanPlayAnimation()) return;
    SetAnimation(animationSettings->RandomIngameName(), {this, &PetAnimationComponent::GoIntoWeapon});
    Engine::Node* place = mainPet->CurrentSkinLink()->FxInOut();
    // Sharing the slot with the idle effect makes PlayFx return that one first.
    PlayFx(idleEffectHandler, &PetSkinsSettings::GetDisappearFxsKey, place, place);
}

void PetAnimationComponent::GoIntoWeapon() {
    if (!CanPlayAnimation()) return;
    Engine::Node* weapon = mainPet->Shooter()->AimingAnimation()->ProjectilesSpawnThrow();
    PlayFx(idleEffectHandler, &PetSkinsSettings::GetInceptionFxsKey, weapon, weapon);
    // The figure is shrunk to nothing, not destroyed, so its skeleton and nodes stay usable for
    // the next entrance.
    mainPet->CurrentSkinLink()->Owner().SetLocalScale({});
    SetRenderSeparator("");  // nobody is between the shooter's parts any more
}

// Making room for another one

void PetAnimationComponent::Pet_OnPrepareSkinChanged() {
    // With no pet there is nobody to wait for, so the departure is reported at once.
    if (!mainPet->IsPetExists()) return mainPet->OnPetSkinChange.Raise();
    if (!CanPlayAnimation()) return;
    Refresh();
    // This has to follow Refresh, which clears the flag, and precede SetAnimation, which calls
    // FinishLeaving at once if the animation is missing.
    isLeaving = true;
    PlayFx(idleEffectHandler, &PetSkinsSettings::GetDisappearFxsKey, mainPet->CurrentSkinLink()->FxInOut(), nullptr);
    SetAnimation(animationSettings->RandomDisappearNames(), {this, &PetAnimationComponent::FinishLeaving});
}

void PetAnimationComponent::FinishLeaving() {
    // Cleared before the event, so that listeners do not meet a pet that still counts as leaving.
    isLeaving = false;
    mainPet->OnPetSkinChange.Raise();
}

void PetAnimationComponent::Pet_OnSkinChanged() {
    StopFxs();
    PlayAppearAnimation();
}

// Being glad

// One who takes leave is not held up: the next one waits for it. A pet that was won is put on and celebrated at once.
void PetAnimationComponent::PlayReaction(const std::string& name) {
    if (!CanPlayAnimation() || isLeaving) return;
    Refresh();
    AddAnimation(name, false, {this, &PetAnimationComponent::PlayIdleAnimation});
}

// Playing

void PetAnimationComponent::Refresh() {
    isLeaving = false;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);  // an entrance that has not begun
    SkelanimUtility::SafeRefreshSkeleton(*mainPet->SkeletonAnimation());
}

// One that is missing counts as played, so that the pet does not get stuck.
void PetAnimationComponent::SetAnimation(const std::string& name, const Engine::Action<>& callback) {
    SetRenderSeparator(name);
    Engine::SkeletonAnimation& skeleton = *mainPet->SkeletonAnimation();
    SkelanimUtility::SafeSetAnimation(skeleton, name, AnimationIndex, false, callback);
    if (!skeleton.HasAnimation(name)) callback();
}

void PetAnimationComponent::AddAnimation(const std::string& name, bool isLoop, const Engine::Action<>& callback) {
    SetRenderSeparator(name);
    Engine::SkeletonAnimation& skeleton = *mainPet->SkeletonAnimation();
    SkelanimUtility::SafeAddAnimation(skeleton, name, AnimationIndex, isLoop, callback);
    if (!skeleton.HasAnimation(name)) callback();
}

void PetAnimationComponent::SetRenderSeparator(const std::string& animationName) const {
    const Shooter& shooter = *mainPet->Shooter();
    Engine::SkeletonAnimation* separator = shooter.SkeletonRenderSeparator();
    const auto& settings = IngameData::Settings().pets.renderSeparatorSettings;
    if (!separator) return;
    const std::vector<int>* orders =
        settings ? settings->FindAnimation(mainPet->Type(), shooter.SkinSkeletonType(), animationName) : nullptr;
    // An empty list is passed in place of the previous animation's orders when there is no entry
    // for this one.
    separator->SetPartOrders(orders ? *orders : std::vector<int>());
}

void PetAnimationComponent::PlayFx(Effects::EffectLoan& slot, FxKey key, const Engine::Node* place,
                                   Engine::Node* root) const {
    EffectManager& effects = *EffectManager::Instance();
    // The old effect goes back first, even when there is no place for a new one, so a slot holds
    // one effect at most.
    effects.ReturnHandlerToPool(std::exchange(slot, {}));
    if (!place) return;
    // The member pointer picks the lookup: with GetIdleFxsKey this asks the skin settings for the
    // idle effect's name by pet type and colour.
    const std::string name = ((*skinSettings).*key)(mainPet->Type(), mainPet->ColorType());
    slot = effects.CreateSystem(name, true, place->Position(), {}, root, TransformMode::World, false);
    if (slot) slot->Play();
}

void PetAnimationComponent::StopFxs() {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(appearEffectHandler, {}));
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(idleEffectHandler, {}));
}

}  // namespace Trazzle
