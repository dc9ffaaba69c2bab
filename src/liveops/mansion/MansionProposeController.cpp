#include "liveops/mansion/MansionProposeController.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/Feature.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/mansion/MansionRewardController.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* forceShowKey = "mansion_forceshow";

}  // namespace

static const Feature<MansionProposeController> mansion(140, [](const FeatureServices&) {
    return std::make_shared<MansionProposeController>();
});

bool MansionProposeController::IsAvailable() const {
    return uaAbTestMechanic.IsAvailable(RemoteValues().isMansionAvailable);
}

CurrencyType MansionProposeController::EventCurrency() const { return CurrencyType::MansionHammers; }

bool MansionProposeController::IsEveryRoomCompleted() {
    PlayerMansionData& mansion = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room) {
        if (!mansion.WasRoomCompleted(room)) return false;
    }
    return true;
}

bool MansionProposeController::IsEnoughLevelsFinished() const {
    return Statistics().LevelsFinishedCount() >= RemoteValues().minLevelForMansion;
}

bool MansionProposeController::CanForcePropose() const {
    return IsAvailable() && !CustomPlayerPrefs::HasKey(forceShowKey) && IsEnoughLevelsFinished();
}

void MansionProposeController::MarkForceProposed() { CustomPlayerPrefs::SetBool(forceShowKey, true); }

bool MansionProposeController::ShouldShowAlert() const {
    if (!IsEnoughLevelsFinished()) return false;
    PlayerMansionData& mansion = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    const bool hasHammers = Currencies().GetEarnedCurrency(CurrencyType::MansionHammers) > 0;
    for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room) {
        if (mansion.WasRoomCompleted(room)) {
            // Nothing stops a timer before the house has been entered.
            if (Proposals().MansionRewardController().GetRefreshTimer(room)->IsTimeOver()) return true;
        } else if (hasHammers && mansion.WasRoomOpened(room)) {
            return true;
        }
    }
    return false;
}

}  // namespace Trazzle
