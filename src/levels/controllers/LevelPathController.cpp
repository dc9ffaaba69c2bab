#include "levels/controllers/LevelPathController.h"

#include "app/services/AbTestService.h"
#include "app/services/GameServices.h"
#include "levels/shooting/input/Shooter.h"
#include "services/abtest/AbTestData.h"
#include "services/abtest/CommonMechanicAvailability.h"

// PROVISIONAL: nothing is drawn yet.
namespace Trazzle {

IUaAbTestMechanic& LevelPathController::UaAbTestMechanic() {
    static CommonMechanicAvailability mechanic("ua_infinity_drawing_available");
    return mechanic;
}

bool LevelPathController::IsControllerEnabled() const {
    const IUaAbTestMechanic& mechanic = UaAbTestMechanic();
    if (mechanic.WasAvailabilityChanged()) return mechanic.IsMechanicAvailable();
    return !GameServices::Instance()->AbTestService().CommonData().isInfinityDrawingEnabled;
}

bool LevelPathController::CanShooterDraw(const Shooter*) const { return true; }
void LevelPathController::Initialize() {}
void LevelPathController::Deinitialize() {}

}  // namespace Trazzle
