#pragma once

#include "uikit/builder/BuilderData.h"
#include "uikit/builder/UnlockStorages.h"

namespace Modules::UiKit::Builder {

// What is built and open, and what comes next at which price.
class BuilderUnlockService {
public:
    virtual ~BuilderUnlockService() = default;

    // Nothing when everything is built, or when the player has not enough for it.
    const ItemData* GetNextUnlockItemData() const;
    // -1 when everything is built.
    int GetNextUnlockPrice() const;
    // The first one of an item; empty while it is not built.
    std::string GetUnlockedVariantId(const std::string& itemId) const;
    // The price is the caller's business.
    void UnlockItem(const std::string& itemId, const std::string& variantId) const;

    bool IsLocationUnlocked(const std::string& locationId) const;
    void UnlockLocation(const std::string& locationId) const;
    // The next visit presents it.
    void QueueLocationUnlock(const std::string& locationId) const { locations.QueueLocationUnlock(locationId); }
    void EnqueueLocationUnlock(const std::string& locationId) const { locations.EnqueueLocationUnlock(locationId); }
    bool IsLocationQueued(const std::string& locationId) const { return locations.IsLocationQueued(locationId); }

protected:
    // The first item of which there is no variant yet, or nothing.
    virtual const ItemData* FindNextItemDataToUnlock() const;

private:
    ItemsUnlockStorage items;
    LocationsUnlockStorage locations;
};

// The level of every trophy, and the one that was last presented. The application raises them. Whatever was saved,
// there is a trophy for each level but 0.
struct TrophiesService {
    int GetLevelTrophy(const std::string& type) const;
    int GetLevelTrophyInLobby(const std::string& type) const;
    void IncrementLevelTrophy(const std::string& type) const;
    int GetMaxLevel(const std::string& type) const;
    bool IsMaxLevelInLobby(const std::string& type) const;
    // It is presented now.
    void EqualizeLevelTrophy(const std::string& type) const;
    Engine::Node* GetBlueprintTrophy(const std::string& type, int level) const;
};

struct RewardedVideoRewards {
    static constexpr const char* Builder = "builder";
    static std::string GetWithBuilderItemVariant(const std::string& itemId, const std::string& variantId);
};

}  // namespace Modules::UiKit::Builder
