#include "levels/targets/shooters/LevelPathController.h"

#include <algorithm>

#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/content/CommonMechanicAvailability.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

namespace Trazzle {

IUaAbTestMechanic& LevelPathController::UaAbTestMechanic() {
    static CommonMechanicAvailability mechanic("ua_infinity_drawing_available");
    return mechanic;
}

bool LevelPathController::IsControllerEnabled() const {
    const IUaAbTestMechanic& mechanic = UaAbTestMechanic();
    if (mechanic.WasAvailabilityChanged()) return mechanic.IsMechanicAvailable();
    return !RemoteValues().isInfinityDrawingEnabled;
}

void LevelPathController::Initialize() {
    if (!IsControllerEnabled()) return;
    // At least so much that the share can be told.
    maxPathDistance = std::max(Context()->PathDistance(), std::numeric_limits<float>::min());
    listening.To(ShootersInputLevelController::OnDraw, this, &LevelPathController::HandleDraw);
}

bool LevelPathController::CanShooterDraw(const Shooter* shooter) const {
    return DrawnDistance(shooter) < maxPathDistance;
}

void LevelPathController::HandleDraw(Shooter*, Engine::Vector2) {
    currentPathDistance = DrawnDistance(nullptr);
    OnPathChanged.Raise(std::clamp(currentPathDistance / maxPathDistance, 0.0f, 1.0f));
}

float LevelPathController::DrawnDistance(const Shooter* left) const {
    float distance = 0;
    for (const Engine::Ref<Shooter>& shooter : targetController.GetShooters()) {
        if (shooter && shooter.Get() != left) distance += shooter->DrawingPathDistance();
    }
    return distance;
}

}  // namespace Trazzle
