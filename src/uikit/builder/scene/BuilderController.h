#pragma once

#include <optional>

#include "engine/render/Camera.h"
#include "uikit/builder/scene/LocationController.h"

namespace Modules::UiKit::Builder {

struct ItemQueryData {
    std::string itemId;
    LocationController* parentLocationController;
    Builder::ItemGroup* itemGroup;
};

// The root of the builder's scene.
class BuilderController final : public Engine::Component {
public:
    // The latest one, or nothing.
    static BuilderController* Instance();

    Engine::Node* LocationUnlockVfx() const { return locationUnlockVfx.Get(); }
    Engine::Camera* BuilderCamera() const { return fairCamera.Get(); }
    Engine::Node* GameRoot() const;
    // Where the camera is when a visit begins.
    const Engine::Node& Home() const;

    // These give nothing when there is none.
    std::optional<ItemQueryData> QueryItem(const std::string& itemId) const;
    LocationController* FindLocationController(const std::string& locationId) const;

    void OnCreated() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> locationUnlockVfx;
    Engine::Ref<Engine::Camera> fairCamera;
    std::vector<Engine::Ref<LocationController>> locationItemsControllers;
};

}  // namespace Modules::UiKit::Builder
