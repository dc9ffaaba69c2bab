/*
 * Keeps what is unlocked as one saved flag per item variant and per location, under keys made of a
 * prefix and the ids. Lists are not saved: they are put together by going through BuilderData and
 * asking for each flag. The writers here do not ask for a save, so that is left to their callers.
 */
#include "uikit/builder/UnlockStorages.h"

#include "core/store/CustomPlayerPrefs.h"
#include "uikit/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

using General::CustomPlayerPrefs;

namespace {

using Keys = PrefsKeys::Builder;

std::string ItemKey(const std::string& itemId, const std::string& variantId) {
    // The ids are joined by underscores, so a changed id gives another key and the earlier flag is
    // no longer found.
    return Keys::ItemUnlockedPrefix + ("_" + itemId) + "_" + variantId;
}
std::string UnlockedKey(const std::string& locationId) { return Keys::LocationUnlockedPrefix + ("_" + locationId); }
std::string QueuedKey(const std::string& locationId) { return Keys::LocationQueuedPrefix + ("_" + locationId); }

}  // namespace

std::vector<std::string> ItemsUnlockStorage::GetUnlockedVariantIds(const std::string& itemId) const {
    std::vector<std::string> ids;
    for (const ItemVariant& variant : BuilderData::Instance().GetItemData(itemId).variants) {
        // The result follows the order of the item's data, and a flag for a variant that is no
        // longer listed there is passed over.
        if (CustomPlayerPrefs::GetBool(ItemKey(itemId, variant.variantId))) ids.push_back(variant.variantId);
    }
    return ids;
}

void ItemsUnlockStorage::UnlockVariantId(const std::string& itemId, const std::string& variantId) const {
    CustomPlayerPrefs::SetBool(ItemKey(itemId, variantId), true);
}

std::vector<std::string> LocationsUnlockStorage::GetUnlockedLocationIds() const {
    std::vector<std::string> ids;
    // A location that is missing from locationIds is not reported, even if its flag is set.
    for (const std::string& id : BuilderData::Instance().locationIds) {
        if (CustomPlayerPrefs::GetBool(UnlockedKey(id))) ids.push_back(id);
    }
    return ids;
}

void LocationsUnlockStorage::UnlockLocation(const std::string& locationId) const {
    CustomPlayerPrefs::SetBool(UnlockedKey(locationId), true);
}
void LocationsUnlockStorage::QueueLocationUnlock(const std::string& locationId) const {
    CustomPlayerPrefs::SetBool(QueuedKey(locationId), true);
}
void LocationsUnlockStorage::EnqueueLocationUnlock(const std::string& locationId) const {
    // Takes the location out of the queue by removing the key, since IsLocationQueued looks for
    // the key and not its value. Writing false would leave it queued.
    CustomPlayerPrefs::DeleteKey(QueuedKey(locationId));
}
bool LocationsUnlockStorage::IsLocationQueued(const std::string& locationId) const {
    return CustomPlayerPrefs::HasKey(QueuedKey(locationId));
}

}  // namespace Modules::UiKit::Builder
