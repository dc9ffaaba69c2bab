#include "liveops/mansion/MansionAfterLevel.h"

#include "game/Feature.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "liveops/mansion/UiMansion.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

static const Feature<MansionAfterLevel> stop(330, [](const FeatureServices&) {
    return std::make_shared<MansionAfterLevel>();
});

static PlayerMansionData& Mansion() { return GameServices::Instance()->PlayerStatisticService().PlayerMansionData(); }

std::optional<MansionAfterLevel::Object> MansionAfterLevel::FindObject(PlayerMansionData& mansion,
                                                                       const MansionRewardPackSettings& settings,
                                                                       float hammers) {
    for (int roomIndex = 0; roomIndex < PlayerMansionData::MansionRoomsCount; ++roomIndex) {
        const PlayerRoomData* room = mansion.FindMansionRoomData(roomIndex);
        if (!room || !room->wasRoomOpened || room->wasRoomCompleted) continue;
        for (const PlayerRoomData::ObjectData& each : room->objectData) {
            const int remaining = settings.FindObjectTotalUpgrades(each.objectType) - each.upgradesCount;
            if (remaining >= 1 && !each.wasHardEntered && hammers >= static_cast<float>(remaining))
                return Object{roomIndex, each.objectType};
        }
    }
    return {};
}

void MansionAfterLevel::Plan() {
    object.reset();
    const MansionProposeController& mansion = Proposals().MansionProposeController();
    if (mansion.IsAvailable() && mansion.IsEnoughLevelsFinished() && !mansion.CanForcePropose())
        object = FindObject(Mansion(), *IngameData::Settings().mansionRewardPackSettings,
                            Currencies().GetEarnedCurrency(CurrencyType::MansionHammers));
}

void MansionAfterLevel::Show(const Engine::Action<>&) {
    Mansion().MarkObjectUpgradeHardEntered(object->roomIndex, object->type);
    auto* screen = dynamic_cast<UiMansion*>(Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::Mansion));
    if (!screen) return LevelsManager::Instance()->OpenMenu();
    screen->MarkHardEnter(object->roomIndex, CurrencyType::MansionHammers);
}

}  // namespace Trazzle
