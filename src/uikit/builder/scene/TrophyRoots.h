#pragma once

#include "engine/animation/Animator.h"

namespace Modules::UiKit::Builder {

// The stands of the trophies.
class TrophyRoots final : public Engine::Component {
public:
    // Nothing while there is no scene.
    static TrophyRoots* Instance();

    Engine::Node* GetCameraAnchor(const std::string& trophyType) const;
    Engine::Node& CreateTrophy(const std::string& trophyType, bool isVfxOn);
    void PlaySpawnVfx(const std::string& trophyType);
    // Nothing happens when it stands there already.
    void ReplaceTrophy(const std::string& trophyType, Engine::Node& trophy);

    void OnCreated() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;
};

// Moves a new trophy.
class TrophyAnimator final : public Engine::Component {
public:
    Engine::Event<TrophyAnimator&> AppearanceExit;

    void RunAppearanceToFloat();
    void RunAppearanceToIdle();
    void RunIdle();

    void OnCreated() override;
    void OnEnabled() override;
};

}  // namespace Modules::UiKit::Builder
