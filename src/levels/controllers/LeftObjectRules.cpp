#include "levels/controllers/LeftObjectRules.h"

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

bool CommonFieldCheckRule::IsMatching(const LevelTarget& target) const {
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    return ragdoll && ragdoll->IsActive() && isOutOfGameZone(ragdoll->Position());
}

void CommonLeftObjectHandler::HandleLeftTarget(LevelTarget& target) {
    if (!target.IsHitted()) target.MarkHitted();
}

}  // namespace Trazzle
