#include "levels/order/LevelsOrderServiceSelector.h"

#include "game/EventInterfaces.h"
#include "game/GameServices.h"

namespace Trazzle {

ILevelOrderService& LevelsOrderServiceSelector::Select(GameMode gameMode) {
    ILevelsEvent* event = ILevelsEvent::Of(gameMode);
    return event ? event->LevelOrderService() : GameServices::Instance()->LevelOrderService();
}

int LevelsOrderServiceSelector::FindPlace(GameMode gameMode, std::string_view level) {
    const ILevelOrderService& order = Select(gameMode);
    for (int i = 0; i < order.FindLevelsCount(gameMode); ++i) {
        const auto found = order.FindDataWithoutOverflowCheck(gameMode, i);
        if (found && found->NameId == level) return i;
    }
    return -1;
}

}  // namespace Trazzle
