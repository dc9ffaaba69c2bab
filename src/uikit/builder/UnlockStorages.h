#pragma once

#include <string>
#include <vector>

namespace Modules::UiKit::Builder {

// What players have saved begins with these.
struct PrefsKeys {
    struct Builder {
        static constexpr const char* Prefix = "builder_";
        static constexpr const char* ItemUnlockedPrefix = "builder_item_unlocked";
        static constexpr const char* LocationUnlockedPrefix = "builder_location_unlocked";
        static constexpr const char* LocationQueuedPrefix = "builder_location_queued";
        static constexpr const char* FreeLookTutorialShowed = "builder_free_look_tutorial_showed";
    };
    struct Decor {
        static constexpr const char* QuantityUnlocked = "decor_quantity_unlocked";
        static constexpr const char* IsNewObjects = "is_new_objects";
    };
};

// Remembers which variants of the items are the player's.
struct ItemsUnlockStorage {
    // In the order of the data.
    std::vector<std::string> GetUnlockedVariantIds(const std::string& itemId) const;
    void UnlockVariantId(const std::string& itemId, const std::string& variantId) const;
};

// Remembers the locations that were opened, and those that wait to be presented.
struct LocationsUnlockStorage {
    // Without those that are open from the start.
    std::vector<std::string> GetUnlockedLocationIds() const;
    void UnlockLocation(const std::string& locationId) const;
    void QueueLocationUnlock(const std::string& locationId) const;
    // It waits no more.
    void EnqueueLocationUnlock(const std::string& locationId) const;
    bool IsLocationQueued(const std::string& locationId) const;
};

}  // namespace Modules::UiKit::Builder
