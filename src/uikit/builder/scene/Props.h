#pragma once

#include "engine/animation/Animator.h"
#include "uikit/builder/scene/ItemGroup.h"

namespace Modules::UiKit::Builder {

// Somebody who stands at an item and is glad about what happens to it. No two cheer alike one after the other.
class BuilderCharacterAnimations final : public Engine::Component {
public:
    static constexpr const char* PositiveReactions[] = {"Best_00", "Best_01", "Best_02"};

    void OnCreated() override { characterAnimator = Owner().GetBelow<Engine::Animator>(true); }
    void OnEnabled() override;

private:
    void PlayRandomPositive();
    void ReactTo(const std::string& itemId);

    static inline int latestPositive = -1;
    Engine::Ref<Engine::Animator> characterAnimator;
};

// Moves a cannon when it shoots; its clip says when the shot begins and ends.
class CannonAnimation final : public Engine::Component {
public:
    // Calls back at every shot until another callback is given.
    void PlayShotAnimations(Engine::Action<> callback);
    void ShotStart() { powerVfxRoot->SetActive(true); }
    void ShotEnd();

    void OnCreated() override { powerVfxRoot->SetActive(false); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(animator, shotVfxRoot, powerVfxRoot, shotVfx); }

private:
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::Node> shotVfxRoot;
    Engine::Ref<Engine::Node> powerVfxRoot;  // while it is charged
    Engine::Ref<Engine::Node> shotVfx;       // ends by itself; may be missing
    Engine::Action<> shotCallback;
};

// The parts of a cannon, for whoever aims it.
class Cannon final : public Engine::Component {
public:
    Engine::Node* GrindableOnShotRoot() const { return grindableOnShotRoot.Get(); }
    Engine::Node* RotateYawRoot() const { return rotateYawRoot.Get(); }
    Engine::Node* RotatePitchRoot() const { return rotatePitchRoot.Get(); }
    Engine::Node* PhysicsRoot() const { return physicsRoot.Get(); }
    CannonAnimation* Animation() const { return animation.Get(); }

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(grindableOnShotRoot, rotateYawRoot, rotatePitchRoot, physicsRoot, animation);
    }

private:
    Engine::Ref<Engine::Node> grindableOnShotRoot;
    Engine::Ref<Engine::Node> rotateYawRoot;
    Engine::Ref<Engine::Node> rotatePitchRoot;
    Engine::Ref<Engine::Node> physicsRoot;
    Engine::Ref<CannonAnimation> animation;
};

// Rises and sinks as the wind wants. What it hangs below stands on the ground.
class HotAirBalloon final : public Engine::Component {
public:
    void OnCreated() override { positionY = Owner().Position().y; }
    void OnStart() override { Drift(); }
    void OnDestroyed() override;

private:
    void Drift();

    float positionY = 0;
};

// Light runs along a row of bulbs: everything below it whose name ends with "_halo".
class LightBulbsController final : public Engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void FindHalos(Engine::Node& node);

    std::vector<Engine::Ref<Engine::Node>> bulbHalos;  // from the left
};

// Hears what the clips of a judge tell. Here nobody waits for a verdict.
class JudgeAnimationEventSilencer final : public Engine::Component {
public:
    void BestEnd() {}
    void GoodEnd() {}
    void BadEnd() {}
};

}  // namespace Modules::UiKit::Builder
