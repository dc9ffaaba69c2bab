#include "uikit/builder/BuilderData.h"

#include <algorithm>
#include <stdexcept>

#include "core/init/Scheduler.h"
#include "uikit/builder/scene/ItemGroupVfx.h"

namespace Modules::UiKit::Builder {

static const Engine::SettingsClass<BuilderData> data("BuilderData");
static const Engine::SettingsClass<BuilderVfxData> vfxData("BuilderVfxData");

bool ItemData::ValidateVariants(const std::vector<ItemVariant>& variants) {
    std::vector<std::string> ids;
    for (const ItemVariant& variant : variants) ids.push_back(variant.variantId);
    return !ids.empty() && BuilderData::CheckForDuplicates(std::move(ids));
}

void BuilderData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(itemsUnlockOrder, locationIds, locationIdsUnlockedByDefault, trophiesTypes, trophiesLocationId,
           tryShowDecorAfterBuilding, scrollData, builderBackgroundGradient);
}

std::vector<std::string> BuilderData::GetAllItemIds() const {
    std::vector<std::string> ids;
    for (const ItemData& item : itemsUnlockOrder) ids.push_back(item.id);
    return ids;
}

std::vector<std::string> BuilderData::TrophyTypes() const {
    std::vector<std::string> types;
    for (const auto& [type, trophy] : trophiesTypes) types.push_back(type);
    return types;
}

const ItemData& BuilderData::GetItemData(const std::string& itemId) const {
    const auto found = std::ranges::find(itemsUnlockOrder, itemId, &ItemData::id);
    if (found == itemsUnlockOrder.end() || std::ranges::count(itemsUnlockOrder, itemId, &ItemData::id) > 1)
        throw std::logic_error("There is not exactly one item \"" + itemId + "\"");
    return *found;
}

const TrophyData* BuilderData::GetTrophyData(const std::string& type) const { return trophiesTypes.Find(type); }

Engine::Node* BuilderData::GetTrophyBlueprint(const std::string& type, int level) const {
    const TrophyData* trophy = GetTrophyData(type);
    if (!trophy || level <= 0 || level > static_cast<int>(trophy->levels.size())) return nullptr;
    return trophy->levels[static_cast<size_t>(level) - 1].Get();
}

bool BuilderData::CheckItemsOrderDuplicates(const std::vector<ItemData>& order) {
    std::vector<std::string> ids;
    for (const ItemData& item : order) ids.push_back(item.id);
    return CheckForDuplicates(std::move(ids));
}

bool BuilderData::CheckForDuplicates(std::vector<std::string> ids) {
    std::ranges::sort(ids);
    return std::ranges::adjacent_find(ids) == ids.end();
}

std::vector<std::string> BuilderVfxData::VfxKeys() const {
    std::vector<std::string> keys;
    for (const auto& [shape, effects] : vfx) keys.push_back(shape);
    return keys;
}

Engine::Node* BuilderVfxData::Get(const std::string& shape, ItemGroupVfxType type) const {
    const auto* effects = vfx.Find(shape);
    const auto* effect = effects ? effects->Find(type) : nullptr;
    return effect ? effect->Get() : nullptr;
}

Engine::Node* BuilderVfxData::GetInstantiated(const ItemGroupVfxAnchor& anchor, ItemGroupVfxType type) const {
    const Engine::Node* effect = Get(anchor.shape, type);
    return effect ? &Engine::Instantiate(*effect, anchor.anchor.Get()) : nullptr;
}

void BuilderVfxData::EndAfter(Engine::Node& effect, float seconds) {
    const auto end = [&effect] { effect.Destroy(); };
    General::Scheduler::Instance().CallMethodWithDelay(&effect, {&effect, end}, seconds, true);
}

}  // namespace Modules::UiKit::Builder
