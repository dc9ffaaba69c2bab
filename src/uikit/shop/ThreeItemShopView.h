#pragma once

#include "engine/animation/Animator.h"

namespace Modules::UiKit {

// The scene of the shop: the player walks up to the seller, they greet each other, and are glad of everything that is
// bought.
class ThreeItemShopView : public Engine::Component {
public:
    // For whoever places the camera.
    Engine::Node* CameraAnchor() const { return cameraAnchor.Get(); }
    virtual void PlayBuyingAnimation();
    // The pauses between their small movements begin anew.
    virtual void ResetVariance();

    void OnCreated() override { savedPlayerLocalPosition = player->Owner().LocalPosition(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(player, seller, cameraAnchor, way); }

protected:
    virtual void LaunchVarianceAnimation(Engine::Animator& animator, float cooldownMin, float cooldownMax);

private:
    void Arrive();

    Engine::Ref<Engine::Animator> player;
    Engine::Ref<Engine::Animator> seller;
    Engine::Ref<Engine::Node> cameraAnchor;
    Engine::Vector3 way{0, 0, 1};  // that the player comes
    Engine::Vector3 savedPlayerLocalPosition;
};

}  // namespace Modules::UiKit
