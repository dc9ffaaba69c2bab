#include "levels/order/OverflowMarker.h"

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"

namespace Trazzle::Levels::Order {

using Modules::General::CustomPlayerPrefs;
using Passes = Engine::OrderedMap<GameMode, int>;

namespace {

constexpr const char* prefsKey = "holded_levels_new_new";

}  // namespace

OverflowMarker::OverflowMarker(const std::vector<ModeData>& pack) : modesData(pack) {
    if (auto stored = CustomPlayerPrefs::GetObjectValue<Passes>(prefsKey)) {
        overflowsDict = std::move(*stored);
        return;
    }
    for (const ModeData& data : modesData) overflowsDict.Set(data.mode, 0);
}

bool OverflowMarker::IsModeOverflowed(GameMode mode, int index) const {
    return GetOverflowsCount(mode) < CurrentOverflowsCount(mode, index);
}

void OverflowMarker::AddOverflow(GameMode mode, int index) {
    overflowsDict.Set(mode, CurrentOverflowsCount(mode, index));
    CustomPlayerPrefs::SetObjectValue(prefsKey, overflowsDict);
}

int OverflowMarker::GetOverflowsCount(GameMode mode) const {
    if (const int* count = overflowsDict.Find(mode)) return *count;
    Modules::General::CustomDebug::Log("Missing key in dict. Mode : " + Engine::NameOf(mode));
    return 0;
}

int OverflowMarker::CurrentOverflowsCount(GameMode mode, int index) const {
    for (const ModeData& data : modesData) {
        if (data.mode != mode) continue;
        const int count = data.SublevelsCount();
        return count == 0 ? 0 : index / count;
    }
    return 0;
}

}  // namespace Trazzle::Levels::Order
