#pragma once

#include "uikit/builder/BuilderEvents.h"
#include "uikit/builder/scene/ItemGroup.h"

namespace Modules::UiKit::Builder {

enum class ItemGroupVfxType;

// Where the effects of an item play, and which set of them.
struct ItemGroupVfxAnchor {
    Engine::Ref<Engine::Node> anchor;
    std::string shape;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(anchor, shape); }
};

// Plays around an item while its variants are looked at, and when it is built. Stands beside its ItemGroup.
class ItemGroupVfx final : public Engine::Component {
public:
    const std::vector<ItemGroupVfxAnchor>& Anchors() const { return anchors; }

    void OnCreated() override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(anchors); }

private:
    void Events_OnItemPreviewStarted(const std::string& itemId);
    void PlayOnce(ItemGroupVfxType type) const;
    void ClearPreview();

    std::vector<ItemGroupVfxAnchor> anchors;
    Engine::Ref<ItemGroup> itemGroup;
    std::vector<Engine::Ref<Engine::Node>> previewVfxs;
};

}  // namespace Modules::UiKit::Builder
