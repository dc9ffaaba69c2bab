#pragma once

#include <functional>

#include "uikit/builder/scene/ItemGroup.h"

namespace Modules::UiKit::Builder {

class LocationLockVisual;

// A part of the base that opens as a whole.
class LocationController final : public Engine::Component {
public:
    const std::string& LocationId() const { return locationId; }
    Engine::Node* CameraAnchor() const { return cameraAnchor.Get(); }
    // In the order of the scene.
    const std::vector<Engine::Ref<ItemGroup>>& ItemGroups() const { return itemGroups; }

    // Without animation.
    void InitializeLockedState(bool isLocked);
    // The provider tells the variant of an item, or an empty text.
    void ShowUnlockedItemsImmediately(const std::function<std::string(const std::string&)>& provider);
    std::vector<std::string> GetItemGroupIds() const;
    // Nothing when there is none.
    ItemGroup* FindItemGroup(const std::string& itemId) const;
    LocationLockVisual* GetLockVisual() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::string locationId;
    Engine::Ref<Engine::Node> cameraAnchor;
    Engine::Ref<Engine::Node> decorRoot;
    std::vector<Engine::Ref<ItemGroup>> itemGroups;
};

}  // namespace Modules::UiKit::Builder
