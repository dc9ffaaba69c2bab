#include "screens/level/PlayerFigure.h"

#include "engine/ui/SkeletonGraphic.h"
#include "game/GameServices.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/SkelanimUtility.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<PlayerFigure> component("PlayerFigure");

// Outside the game there is no player.
void PlayerFigure::OnEnabled() {
    if (!GameServices::IsInstanceExist()) return;
    listening.To(Player().OnShooterSkinSetted, this, &PlayerFigure::Dress);
    Dress();
}

void PlayerFigure::Dress() {
    const PlayerData& player = Player();
    SkelanimUtility::SetShooterSkin(player.CurrentSkin(), *Get<Engine::SkeletonGraphic>(), ShooterColorType::Default);
}

}  // namespace Trazzle::Ui
