#pragma once

#include "engine/scene/Node.h"

namespace Modules::UiKit::Builder {

// The place of an item in the scene, with all its variants.
class ItemGroup final : public Engine::Component {
public:
    const std::string& ItemId() const { return itemId; }
    Engine::Node* CameraAnchor() const { return cameraAnchor.Get(); }

    // Only this one, without animation; or none, and what stands there before it is built.
    void TryShowVariantImmediately(const std::string& variantId);
    // Calls back when it is gone, or at once when there is nothing to take away.
    void PlayZeroBuildingDestroying(Engine::Action<> onFinish);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::string itemId;
    Engine::Ref<Engine::Node> cameraAnchor;
};

}  // namespace Modules::UiKit::Builder
