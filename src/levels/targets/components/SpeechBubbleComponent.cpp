/*
 * Gives a target a speech bubble: one kind mocks after a smash, the other is up from Enable on.
 * The single reference to the bubble is filled by CreateBubble and emptied by DestroyBubble.
 * Showing and hiding go through the bubble's current handler, so a handler has to be set after
 * creating and before showing. Hiding takes DestroyBubble as its callback, which gives the bubble
 * back once the handler calls it.
 */
#include "levels/targets/components/SpeechBubbleComponent.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/pool/PoolManager.h"
#include "core/store/CustomDebug.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"

namespace Trazzle {

using Modules::General::Scheduler;

SpeechBubble* SpeechBubbleComponent::CreateBubble() {
    bubble = Content::Management().CreateSpeechBubble(&levelTarget->Owner(), levelTarget->Owner().Position());
    if (bubble) bubble->Initialize();
    return bubble.Get();
}

void SpeechBubbleComponent::DestroyBubble() {
    // The member is emptied before anything else, so a repeated call finds null and returns, while
    // old still holds the bubble for the steps below.
    const Engine::Ref<SpeechBubble> old = std::exchange(bubble, nullptr);
    if (!old) return;
    if (Pool::ComponentPool* pool = Pool::PoolManager::Instance().GetComponentPool(old.Get(), false))
        pool->Push(old.Get());
    old->Deinitialize();
}

void SpeechBubbleComponent::ShowBubble() {
    if (bubble && bubble->CurrentHandler()) bubble->CurrentHandler()->Show();
}

void SpeechBubbleComponent::HideAndDestroyBubble(bool isImmediately) {
    // Without a bubble or a handler this does nothing, so the events that end a bubble may come in
    // any order or more than once.
    if (bubble && bubble->CurrentHandler())
        bubble->CurrentHandler()->Hide({this, &SpeechBubbleComponent::DestroyBubble}, isImmediately);
}

void LoserBubbleComponent::Enable() {
    const LevelContext* context = Context();
    if (context && GameModeExtension::IsBoltwingLiveOps(context->Mode())) return;
    listening.To(ProjectileEnemiesSmashComponent::OnSmash, this,
                 &LoserBubbleComponent::ProjectileEnemiesSmashComponent_OnSmash);
    listening.To(levelTarget->OnShouldApplyRagdoll, this, &LoserBubbleComponent::LevelTarget_OnShouldApplyRagdoll);
}

void LoserBubbleComponent::Disable() {
    // The delayed hide holds a pointer to this component, so it must not outlive the play.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    HideAndDestroyBubble(true);
}

void LoserBubbleComponent::ProjectileEnemiesSmashComponent_OnSmash(LevelTarget* target) {
    if (target != levelTarget) return;
    // One smash is enough: unsubscribing before the bubble is made means a later smash cannot
    // start a second one.
    listening.NoMoreTo(ProjectileEnemiesSmashComponent::OnSmash);
    if (!CreateBubble()) return;
    auto* look = bubble->SetRuntimeHandler<SpeechBubbleLoserHandler>();
    MoveToHead();
    if (look) look->SetBubbleOrientation();
    ShowBubble();
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { HideAndDestroyBubble(false); }}, Delay);
}

void LoserBubbleComponent::MoveToHead() {
    const auto& limbs = levelTarget->Limbs();
    const auto head =
        std::ranges::find_if(limbs, [](const auto& limb) { return limb && limb->RootBoneName() == HeadLimbName; });
    // Without a head the bubble stays where CreateBubble put it, at the target's own position, and
    // an error is logged.
    if (head != limbs.end()) return bubble->Owner().SetPosition((*head)->Owner().Position());
    Modules::General::CustomDebug::LogError("Enemy '" + levelTarget->Name() +
                                            "' has no haed limb woth root name 'head'");
}

void HelpBubbleComponent::Enable() {
    listening.To(RagdollLevelTargetComponent::OnRagdollApplied, this,
                 &HelpBubbleComponent::RagdollLevelTargetComponent_OnRagdollApplied);
    listening.To(LevelEvents::OnLevelStateChanged, this, &HelpBubbleComponent::LevelEvents_OnLevelStateChanged);
    if (!CreateBubble()) return;
    bubble->SetRuntimeHandler<SpeechBubbleHelpHandler>();
    ShowBubble();
}

void HelpBubbleComponent::Disable() { HideAndDestroyBubble(true); }

void HelpBubbleComponent::RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target) {
    // The event reports targets in general, so the comparison keeps the fall of another one from
    // ending this bubble.
    if (target == levelTarget) HideAndDestroyBubble(false);
}

void HelpBubbleComponent::LevelEvents_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::AllTargetsHitted) HideAndDestroyBubble(false);
}

}  // namespace Trazzle
