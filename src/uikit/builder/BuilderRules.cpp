#include <algorithm>

#include "engine/storage/ContentCheck.h"
#include "uikit/builder/BuilderData.h"
#include "uikit/builder/DecorService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/TrophyRoots.h"

// What must hold between the data of the builder and its scene, so that the code need not ask.

namespace Modules::UiKit::Builder {

using Problems = Engine::ContentCheck::Problems;

namespace {

// Keys of what players have saved are put together from ids.
void CheckIds(const std::vector<std::string>& ids, const char* what, Problems& problems) {
    if (!BuilderData::CheckForDuplicates(ids)) problems.push_back(Engine::Format("two {0} share an id", what));
    for (const std::string& id : ids) {
        if (id.empty() || id.find('_') != std::string::npos)
            problems.push_back(Engine::Format("\"{0}\" is no id for {1}", id, what));
    }
}

bool IsIn(const std::vector<std::string>& ids, const std::string& id) {
    return std::ranges::find(ids, id) != ids.end();
}

void CheckItem(const ItemData& item, Problems& problems) {
    if (item.price <= 0) problems.push_back(item.id + " has no price");
    if (item.variants.empty()) problems.push_back(item.id + " has no variants");
    std::vector<std::string> ids;
    for (const ItemVariant& variant : item.variants) {
        ids.push_back(variant.variantId);
        if (variant.unlockType == ItemUnlockType::None) problems.push_back(variant.variantId + " cannot be had");
        if (!variant.sprite) problems.push_back(variant.variantId + " has no picture");
    }
    CheckIds(ids, "variants", problems);
}

const Engine::ContentCheck dataCheck([](BuilderData& data, Problems& problems) {
    CheckIds(data.locationIds, "locations", problems);
    CheckIds(data.GetAllItemIds(), "items", problems);
    for (const ItemData& item : data.itemsUnlockOrder) CheckItem(item, problems);
    if (data.locationIdsUnlockedByDefault.empty()) problems.push_back("no location is open from the start");
    for (const std::string& id : data.locationIdsUnlockedByDefault) {
        if (!IsIn(data.locationIds, id)) problems.push_back("there is no location " + id);
    }
    if (!IsIn(data.locationIds, data.trophiesLocationId)) problems.push_back("the trophies have no location");
    CheckIds(data.TrophyTypes(), "trophies", problems);
    for (const auto& [type, trophy] : data.trophiesTypes) {
        for (const auto& level : trophy.levels) {
            auto* animator = level ? level->GetBelow<Engine::Animator>(true) : nullptr;
            if (!animator || !animator->FindBehaviour<TrophyAnimatorAppearanceStateBehaviour>())
                problems.push_back("nobody would learn that a trophy has appeared: " + type);
        }
    }
});

// What is hidden in the template would wake in the middle of a presentation, and forget what it shows.
void CheckIsAwake(const Engine::Node& node, const Engine::Node& root, Problems& problems) {
    for (const Engine::Node* each = &node; each && each != root.Parent(); each = each->Parent()) {
        if (!each->IsActiveSelf()) problems.push_back(each->Name() + " must be active");
    }
}

// Whether or not they are shown, the pieces that fall into their places must be known from the beginning.
void CheckPieces(const Engine::Node& node, Problems& problems) {
    for (const Engine::Node* child : node.Children()) {
        if (node.Name().ends_with("_initial")) CheckIsAwake(*child, node, problems);
        CheckPieces(*child, problems);
    }
}

void CheckLocation(LocationController& location, Problems& problems) {
    const Engine::Node& root = location.Owner().Root();
    CheckIsAwake(location.Owner(), root, problems);
    CheckPieces(location.Owner(), problems);
    if (!location.CameraAnchor()) problems.push_back(location.LocationId() + " has no place for the camera");
    for (const ItemGroup* group : location.Owner().GetAllBelow<ItemGroup>(true)) {
        CheckIsAwake(group->Owner(), root, problems);
        if (!group->CameraAnchor()) problems.push_back(group->ItemId() + " has no place for the camera");
    }
    std::vector<std::string> names;
    for (const DecorItem* piece : location.Owner().GetAllBelow<DecorItem>(true)) {
        names.push_back(piece->Name());
        std::ranges::transform(names.back(), names.back().begin(), [](unsigned char c) { return std::tolower(c); });
    }
    if (!BuilderData::CheckForDuplicates(names))
        problems.push_back("two pieces of decoration share a name in " + location.LocationId());
}

const Engine::ContentCheck sceneCheck([](BuilderController& scene, Problems& problems) {
    const BuilderData& data = BuilderData::Instance();
    const Engine::Node& root = scene.Owner();
    std::vector<std::string> locations, items;
    for (LocationController* location : root.GetAllBelow<LocationController>(true)) {
        locations.push_back(location->LocationId());
        CheckLocation(*location, problems);
    }
    for (const ItemGroup* group : root.GetAllBelow<ItemGroup>(true)) {
        items.push_back(group->ItemId());
        if (!IsIn(data.GetAllItemIds(), group->ItemId())) continue;
        std::vector<std::pair<std::string, ItemUnlockType>> offered, shown;
        for (const ItemVariant& variant : data.GetItemData(group->ItemId()).variants)
            offered.emplace_back(variant.variantId, variant.unlockType);
        for (int i = 0; i < group->GetCount(); ++i) {
            const ItemGroupVariant& variant = group->Variants()[static_cast<size_t>(i)];
            if (variant.sceneNode) shown.emplace_back(variant.variantId, group->GetUnlockType(i));
        }
        if (!std::ranges::is_permutation(offered, shown))
            problems.push_back("the variants of " + group->ItemId() + " are not those that are offered");
    }
    if (const auto* trophies = root.GetBelow<TrophyRoots>(true)) {
        for (const std::string& type : data.TrophyTypes()) {
            if (!trophies->GetTrophyRoot(type)) problems.push_back("there is no stand for the trophy " + type);
        }
    } else {
        problems.push_back("there are no stands for trophies");
    }
    if (!std::ranges::is_permutation(locations, data.locationIds))
        problems.push_back("the locations are not those of the data");
    if (!std::ranges::is_permutation(items, data.GetAllItemIds()))
        problems.push_back("the items are not those of the data");
});

}  // namespace

}  // namespace Modules::UiKit::Builder
