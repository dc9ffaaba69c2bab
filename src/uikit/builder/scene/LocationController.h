#pragma once

#include <functional>

#include "uikit/builder/scene/ItemGroup.h"

namespace Modules::UiKit::Builder {

class LocationLockVisual;

// A part of the base that opens as a whole. What is below its nodes "..._initial" is there from then on; each piece of
// them falls into its place.
class LocationController final : public Engine::Component {
public:
    const std::string& LocationId() const { return locationId; }
    Engine::Node* CameraAnchor() const { return cameraAnchor.Get(); }

    // Without animation.
    void InitializeLockedState(bool isLocked);
    // The provider tells the variant of an item, or an empty text.
    void ShowUnlockedItemsImmediately(const std::function<std::string(const std::string&)>& provider);
    // In the order of the scene.
    std::vector<std::string> GetItemGroupIds() const;
    // Nothing when there is none.
    ItemGroup* FindItemGroup(const std::string& itemId) const;
    LocationLockVisual* GetLockVisual() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // How a piece stands when nothing moves it.
    struct Piece {
        Engine::Ref<Engine::Node> node;
        Engine::Vector3 position;
        Engine::Vector3 scale;
    };
    struct InitialRoot {
        Engine::Ref<Engine::Node> node;
        std::vector<Piece> pieces;
    };

    void FindInitialRoots(Engine::Node& node);
    void EndReveal();
    void InitializeDecor() const;
    void Events_OnLocationVisualUnlockStarted(const std::string& id);

    std::string locationId;
    Engine::Ref<Engine::Node> cameraAnchor;
    Engine::Ref<Engine::Node> decorRoot;
    std::vector<Engine::Ref<ItemGroup>> itemGroups;
    std::vector<InitialRoot> initialRoots;
};

}  // namespace Modules::UiKit::Builder
