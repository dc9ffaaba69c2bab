/*
 * Answers the advertisements' questions about the player from the game's singletons. When these
 * are absent, the data count as not deleted and the level is 0.
 */
#include "services/advertising/AdsNecessaryInfo.h"

#include "game/GameManager.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"

namespace Trazzle {

bool AdsNecessaryInfo::IsPersonalDataDeleted() const {
    const auto manager = GameManager::Instance();
    return manager && manager->IsDataDeleted();
}

int AdsNecessaryInfo::CurrentPlayerLevel() const {
    if (!GameServices::IsInstanceExist()) return 0;
    const GameServices* services = GameServices::Instance();
    return services ? services->CommonStatisticService().UniqueLevelsFinishedCount() : 0;
}

}  // namespace Trazzle
