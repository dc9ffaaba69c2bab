#include "levels/shooting/input/ShooterTapZone.h"

#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/input/Shooter.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterTapZone> shooterTapZoneClass("ShooterTapZone");

Trazzle::Shooter* ShooterTapZone::Shooter() const { return shooter.Get(); }

void ShooterTapZone::Fields(Engine::FieldVisitor& visit) { FIELDS(shooter); }

void ShooterTapZoneDisableComponent::StartGame() {
    const LevelContext* context = Context();
    if (shooterTapZone)
        shooterTapZone->Owner().SetActive(!context || !GameModeExtension::IsBoltwingLiveOps(context->Mode()));
}

void ShooterTapZoneDisableComponent::Deinitialize() {
    if (shooterTapZone) shooterTapZone->Owner().SetActive(true);
}

}  // namespace Trazzle
