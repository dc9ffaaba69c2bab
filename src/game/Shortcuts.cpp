/*
 * Short names for the game's services, looked up through GameServices on each call, so no pointer
 * is cached here.
 */
#include "game/Shortcuts.h"

#include "game/GameServices.h"
#include "game/IAbTestService.h"
#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"

namespace Trazzle {

// Null stands both for missing services and for no loaded level, so callers need a single check.
LevelContext* Context() {
    const GameServices* services = GameServices::Instance();
    return services ? services->LevelEnvironment().Context() : nullptr;
}
LevelProgress* Progress() {
    const GameServices* services = GameServices::Instance();
    return services ? services->LevelEnvironment().Progress() : nullptr;
}
// From here on the instance is dereferenced unchecked: a call that comes too early is undefined
// behaviour, not an exception.
ICommonStatisticsService& Statistics() { return GameServices::Instance()->CommonStatisticService(); }
IProposalService& Proposals() { return GameServices::Instance()->ProposalService(); }
AbTestData& RemoteValues() { return GameServices::Instance()->AbTestService().CommonData(); }
ILevelControllerService& Controllers() { return GameServices::Instance()->LevelControllerService(); }
BonusLevelController& BonusLevel() { return Controllers().BonusLevelController(); }

}  // namespace Trazzle
