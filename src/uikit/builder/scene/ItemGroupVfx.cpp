#include "uikit/builder/scene/ItemGroupVfx.h"

#include <algorithm>
#include <stdexcept>

#include "engine/storage/ContentCheck.h"
#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<ItemGroupVfx> component("ItemGroupVfx");

static const Engine::ContentCheck check([](ItemGroupVfx& effects, Engine::ContentCheck::Problems& problems) {
    const std::vector<std::string> known = BuilderVfxData::Instance().VfxKeys();
    for (const ItemGroupVfxAnchor& anchor : effects.Anchors()) {
        if (!anchor.anchor) problems.push_back("an effect has no place");
        if (std::ranges::find(known, anchor.shape) == known.end())
            problems.push_back("there are no effects of the shape \"" + anchor.shape + "\"");
    }
});

void ItemGroupVfx::OnCreated() {
    itemGroup = Get<ItemGroup>();
    if (!itemGroup) throw std::logic_error("These effects need an item on their node");
}

void ItemGroupVfx::OnEnabled() {
    BuilderEvents& events = BuilderService::Service()->Events();
    listening.To(events.ItemPreviewStarted, this, &ItemGroupVfx::Events_OnItemPreviewStarted);
    listening.To(events.ItemVariantPreviewed, this, [this](const BuilderEvents::ItemVariantPreviewInfo& info) {
        if (info.itemId == itemGroup->ItemId()) PlayOnce(ItemGroupVfxType::Switch);
    });
    listening.To(events.ItemUnlocked, this, [this](const BuilderEvents::ItemUnlockInfo& info) {
        if (info.itemId != itemGroup->ItemId()) return;
        PlayOnce(ItemGroupVfxType::Get);
        ClearPreview();
    });
}

void ItemGroupVfx::Events_OnItemPreviewStarted(const std::string& itemId) {
    if (itemId != itemGroup->ItemId()) return ClearPreview();
    for (const ItemGroupVfxAnchor& anchor : anchors) {
        if (Engine::Node* effect = BuilderVfxData::Instance().GetInstantiated(anchor, ItemGroupVfxType::Spot))
            previewVfxs.push_back(effect);
    }
}

void ItemGroupVfx::PlayOnce(ItemGroupVfxType type) const {
    constexpr float seconds = 2;
    for (const ItemGroupVfxAnchor& anchor : anchors) {
        if (Engine::Node* effect = BuilderVfxData::Instance().GetInstantiated(anchor, type))
            BuilderVfxData::EndAfter(*effect, seconds);
    }
}

void ItemGroupVfx::ClearPreview() {
    for (const auto& effect : previewVfxs) {
        if (effect) effect->Destroy();
    }
    previewVfxs.clear();
}

}  // namespace Modules::UiKit::Builder
