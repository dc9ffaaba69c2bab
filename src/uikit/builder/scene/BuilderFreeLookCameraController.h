#pragma once

#include "engine/scene/Node.h"

namespace Modules::UiKit::Builder {

// Something that can be looked at from near.
class BuilderFreeLookTarget final : public Engine::Component {
public:
    Engine::Node* Anchor() const { return anchor.Get(); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> anchor;
};

// Lets the player look around. The builder service adds it to the root of the scene.
class BuilderFreeLookCameraController final : public Engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;
};

}  // namespace Modules::UiKit::Builder
