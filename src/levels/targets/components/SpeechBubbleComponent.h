#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/targets/SpeechBubble.h"

namespace Trazzle {

// Lets a target say something.
class SpeechBubbleComponent : public LevelTargetComponent {
protected:
    // Nothing, after a line in the log, when there is no template for it.
    SpeechBubble* CreateBubble();
    void ShowBubble();
    void HideAndDestroyBubble(bool isImmediately);

    Engine::Ref<SpeechBubble> bubble;

private:
    void DestroyBubble();
};

// Mocks the first shot that did not hurt.
class LoserBubbleComponent final : public SpeechBubbleComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    static constexpr const char* HeadLimbName = "head";
    static constexpr float Delay = 2;

    void ProjectileEnemiesSmashComponent_OnSmash(LevelTarget* target);
    void LevelTarget_OnShouldApplyRagdoll() { HideAndDestroyBubble(true); }
    void MoveToHead();
};

// Calls for help until it falls or is free.
class HelpBubbleComponent final : public SpeechBubbleComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target);
    void LevelEvents_OnLevelStateChanged(LevelState state);
};

}  // namespace Trazzle
