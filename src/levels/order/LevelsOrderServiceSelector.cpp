#include "levels/order/LevelsOrderServiceSelector.h"

#include "game/EventInterfaces.h"
#include "game/GameServices.h"

namespace Trazzle {

ILevelOrderService& LevelsOrderServiceSelector::Select(GameMode gameMode) {
    ILevelsEvent* event = ILevelsEvent::Of(gameMode);
    return event ? event->LevelOrderService() : GameServices::Instance()->LevelOrderService();
}

}  // namespace Trazzle
