/*
 * Keeps the record of reserved, received and passed-over prizes and answers simple questions about
 * it. The record is fetched on first use, and the methods that change it here save it straight
 * after.
 */
#include "uikit/rewards/PoolOrder.h"

#include <algorithm>

#include "engine/base/Format.h"

namespace Modules::UiKit {

namespace {

std::string Path() { return Engine::Format("{0}.{1}", PoolMemory::DataMainLeaf, PoolMemory::SavedDataLeaf); }

}  // namespace

std::string RewardsPoolSavedData::GetReservedReward(const std::string& meta) const {
    const std::string* found = reserved.Find(meta);
    return found ? *found : std::string();
}

std::string RewardsPoolSavedData::GetReservedMeta(const std::string& rewardId) const {
    for (const auto& [meta, id] : reserved) {
        if (id == rewardId) return meta;
    }
    return {};
}

int RewardsPoolSavedData::GetCurrentLoop(const std::string& meta) const {
    const int* found = loops.Find(meta);
    // -1 means that no list was used yet, since 0 is already a real index. A stored -5 also reads
    // as -1.
    return found ? std::max(*found, -1) : -1;
}

RewardsPoolSavedData& PoolMemory::Data() {
    if (!data) data = DataStateService::Instance().Get<std::shared_ptr<RewardsPoolSavedData>>(Path());
    // With nothing stored yet, an empty record is made, so callers get a valid reference either
    // way.
    if (!data) data = std::make_shared<RewardsPoolSavedData>();
    return *data;
}

void PoolMemory::Save() {
    // Hands over the pointer itself, so Data() must have run before; until then it is null.
    DataStateService::Instance().Set(Path(), data, true);
    Engine::PreferenceStore::SaveSoon();
}

bool PoolMemory::IsReceived(const std::string& id) {
    return std::ranges::find(Data().received, id) != Data().received.end();
}

void PoolMemory::Receive(const std::string& id) {
    // Frees the place that holds the prize first, or that place would go on offering something
    // already received.
    Release(id);
    Data().received.push_back(id);
    Save();
}

void PoolMemory::ForgetReceived(const std::string& id) {
    const auto found = std::ranges::find(Data().received, id);
    if (found == Data().received.end()) return;
    Data().received.erase(found);
    Save();
}

void PoolMemory::ForgetAllReceived() {
    Data().received.clear();
    Save();
}

void PoolMemory::Reserve(const std::string& meta, const std::string& id) {
    Data().reserved.Set(meta, id);
    Save();
}

void PoolMemory::Release(const std::string& id) {
    const std::string meta = Data().GetReservedMeta(id);
    if (meta.empty()) return;
    Data().reserved.Remove(meta);
    Save();
}

}  // namespace Modules::UiKit
