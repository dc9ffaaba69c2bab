#include "screens/level/PlayerFigure.h"

#include "app/records/PlayerData.h"
#include "app/services/GameServices.h"
#include "app/services/PlayerStatisticService.h"
#include "engine/animation/skeleton/SkeletonGraphic.h"
#include "levels/objects/base/ShooterColorType.h"
#include "presentation/skeletons/SkelanimUtility.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<PlayerFigure> component("PlayerFigure");

// Outside the game there is no player.
void PlayerFigure::OnEnabled() {
    if (!GameServices::IsInstanceExist()) return;
    const PlayerData& player = GameServices::Instance()->PlayerStatisticService().PlayerData();
    SkelanimUtility::SetShooterSkin(player.CurrentSkin(), *Get<Engine::SkeletonGraphic>(), ShooterColorType::Blue);
}

}  // namespace Trazzle::Ui
