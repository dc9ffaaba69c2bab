/*
 * Answers what is built, what comes next and how far the trophies are, by matching the lists in
 * BuilderData with saved values. The questions read the saved state anew on every call, so no copy
 * has to be kept in step. Building an item writes it first and then tells of it by sound and
 * event. Each trophy type has two saved levels, one reached and one for the lobby, and
 * EqualizeLevelTrophy copies the first to the second.
 */
#include "uikit/builder/BuilderUnlockService.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/sounds/UiSounds.h"

namespace Modules::UiKit::Builder {

using General::CustomPlayerPrefs;

const ItemData* BuilderUnlockService::FindNextItemDataToUnlock() const {
    const auto& order = BuilderData::Instance().itemsUnlockOrder;
    const auto isBuilt = [this](const ItemData& item) { return !GetUnlockedVariantId(item.id).empty(); };
    const auto next = std::ranges::find_if_not(order, isBuilt);
    // Points into the list of BuilderData and is not a copy. With the order A, B, C and A and C
    // built, it is B.
    return next == order.end() ? nullptr : &*next;
}

const ItemData* BuilderUnlockService::GetNextUnlockItemData() const {
    const ItemData* next = FindNextItemDataToUnlock();
    // An item that is too dear is not passed over for a cheaper one further on. While the
    // application has set no IsEnoughCurrency, its default says no and the result is null.
    return next && BuilderService::Service()->Settings().IsEnoughCurrency(next->price) ? next : nullptr;
}

int BuilderUnlockService::GetNextUnlockPrice() const {
    const ItemData* next = FindNextItemDataToUnlock();
    return next ? next->price : -1;
}

std::string BuilderUnlockService::GetUnlockedVariantId(const std::string& itemId) const {
    const std::vector<std::string> ids = items.GetUnlockedVariantIds(itemId);
    // With several variants unlocked, the one listed first in the item's data wins, not the one
    // unlocked first.
    return ids.empty() ? std::string() : ids.front();
}

void BuilderUnlockService::UnlockItem(const std::string& itemId, const std::string& variantId) const {
    // Stored before the event is raised, so a handler that asks for the item already finds it
    // built.
    items.UnlockVariantId(itemId, variantId);
    const auto service = BuilderService::Service();
    UiSound{.sound = service->Settings().BuildingUnlockSoundKey}.Play();
    service->Events().UnlockItem({itemId, variantId});
}

bool BuilderUnlockService::IsLocationUnlocked(const std::string& locationId) const {
    const auto isIn = [&](const std::vector<std::string>& ids) {
        return std::ranges::find(ids, locationId) != ids.end();
    };
    return isIn(BuilderData::Instance().locationIdsUnlockedByDefault) || isIn(locations.GetUnlockedLocationIds());
}

void BuilderUnlockService::UnlockLocation(const std::string& locationId) const {
    locations.UnlockLocation(locationId);
    // Deletes the queued flag, so a location that was just opened no longer counts as queued.
    locations.EnqueueLocationUnlock(locationId);
}

// Trophies

namespace {

std::string LevelKey(const std::string& type) { return "trophy_" + type; }
std::string LobbyKey(const std::string& type) { return LevelKey(type) + "_in_lobby"; }

}  // namespace

int TrophiesService::GetLevelTrophy(const std::string& type) const {
    // The upper bound is never below 0, as std::clamp needs. With 5 levels a saved 7 reads as 5,
    // and an unknown type reads as 0.
    return std::clamp(CustomPlayerPrefs::GetInt(LevelKey(type)), 0, GetMaxLevel(type));
}
int TrophiesService::GetLevelTrophyInLobby(const std::string& type) const {
    return std::clamp(CustomPlayerPrefs::GetInt(LobbyKey(type)), 0, GetMaxLevel(type));
}

void TrophiesService::IncrementLevelTrophy(const std::string& type) const {
    const int level = GetLevelTrophy(type);
    // Counts on from the clamped level, so a saved -2 becomes 1. At the top level nothing is
    // written.
    if (level < GetMaxLevel(type)) CustomPlayerPrefs::SetInt(LevelKey(type), level + 1);
}

int TrophiesService::GetMaxLevel(const std::string& type) const {
    const TrophyData* trophy = BuilderData::Instance().GetTrophyData(type);
    return trophy ? static_cast<int>(trophy->levels.size()) : 0;
}

bool TrophiesService::IsMaxLevelInLobby(const std::string& type) const {
    // A type without levels counts as being at its maximum, since 0 >= 0.
    return GetLevelTrophyInLobby(type) >= GetMaxLevel(type);
}

void TrophiesService::EqualizeLevelTrophy(const std::string& type) const {
    CustomPlayerPrefs::SetInt(LobbyKey(type), GetLevelTrophy(type));
}

Engine::Node* TrophiesService::GetBlueprintTrophy(const std::string& type, int level) const {
    return BuilderData::Instance().GetTrophyBlueprint(type, level);
}

std::string RewardedVideoRewards::GetWithBuilderItemVariant(const std::string& itemId, const std::string& variantId) {
    // The brackets make a std::string first, because two C strings cannot be added.
    return Builder + ("_" + itemId) + "_" + variantId;
}

}  // namespace Modules::UiKit::Builder
