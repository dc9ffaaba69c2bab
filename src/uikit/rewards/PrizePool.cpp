/*
 * Turns each named list of ids into prizes and puts the result in place of the authored lists as
 * an override.
 */
#include "uikit/rewards/PrizePool.h"

namespace Modules::UiKit {

static const Engine::SettingsClass<PrizePoolManager> manager("PrizePoolManager");

void PrizePoolManager::SetPoolFromAbTest(const Engine::OrderedMap<std::string, std::vector<std::string>>& abData) {
    Lists lists;
    for (const auto& [name, ids] : abData) lists.Set(name, {ids.begin(), ids.end()});
    SetRewards(std::move(lists));
}

}  // namespace Modules::UiKit
