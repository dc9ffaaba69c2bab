#pragma once

#include "engine/animation/Tweens.h"

namespace Modules::UiKit::Builder {

// How a closed location looks, with a sign that floats above it, and how it opens.
class LocationLockVisual final : public Engine::Component {
public:
    void SetLockedImmediately(bool isLocked);
    // The sign jumps at the player and falls back, and the ground opens. More can be added to what it returns.
    Engine::Sequence UnlockAnimated();
    // The closed look of the ground, and the open one.
    void SetTerrainActive(bool isActive);
    void SetStaticRootsActive(bool isActive);

    void OnCreated() override;
    void OnDestroyed() override { Engine::Tweens::Kill(this); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void ShowUnlocked();

    Engine::Ref<Engine::Node> buildingIconTransform;
    Engine::Ref<Engine::Node> terrainRoot;  // may be missing
    std::vector<Engine::Ref<Engine::Node>> earthStaticRoots;
    Engine::Vector3 savedBuildingIconLocalPosition;
    Engine::Quaternion savedBuildingIconLocalRotation;
};

}  // namespace Modules::UiKit::Builder
