#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/OrderedMap.h"

namespace Modules::UiKit::Builder {

struct TrophyRoot {
    std::string trophyType;
    Engine::Ref<Engine::Node> objectAnchor;
    Engine::Ref<Engine::Node> cameraAnchor;
    Engine::Ref<Engine::Node> builderFreeLookTargetGo;  // there as long as a trophy is

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(trophyType, objectAnchor, cameraAnchor, builderFreeLookTargetGo);
    }
};

// The stands of the trophies, each with the one that was last presented.
class TrophyRoots final : public Engine::Component {
public:
    // Nothing while there is no scene.
    static TrophyRoots* Instance();

    // Nothing when there is none.
    const TrophyRoot* GetTrophyRoot(const std::string& trophyType) const;
    Engine::Node* GetCameraAnchor(const std::string& trophyType) const;
    // As it was last presented.
    Engine::Node& CreateTrophy(const std::string& trophyType, bool isVfxOn);
    void PlaySpawnVfx(const std::string& trophyType);
    // Nothing happens when it stands there already.
    void ReplaceTrophy(const std::string& trophyType, Engine::Node& trophy);

    void OnCreated() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<TrophyRoot> trophyRoots;
    Engine::Ref<Engine::Node> spawnVfx;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Node>> trophySceneNodes;
};

// On the state in which a trophy appears.
class TrophyAnimatorAppearanceStateBehaviour final : public Engine::StateBehaviour {
public:
    Engine::Event<> Exit;

    void OnExit(Engine::Animator&) override { Exit.Raise(); }
    bool MustEnd() const override { return true; }
};

// Moves a new trophy.
class TrophyAnimator final : public Engine::Component {
public:
    // It has appeared.
    Engine::Event<TrophyAnimator&> AppearanceExit;

    void RunAppearanceToFloat() { trophyAnimator->SetTrigger("AppearanceToFloat"); }
    void RunAppearanceToIdle() { trophyAnimator->SetTrigger("AppearanceToIdle"); }
    void RunIdle();

    void OnCreated() override { trophyAnimator = Owner().GetBelow<Engine::Animator>(true); }
    void OnEnabled() override;

private:
    Engine::Ref<Engine::Animator> trophyAnimator;
};

}  // namespace Modules::UiKit::Builder
