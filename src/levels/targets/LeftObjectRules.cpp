#include "levels/targets/LeftObjectRules.h"

#include "engine/base/Contains.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

namespace {

bool HasFallen(const LevelTarget& target) { return target.Ragdoll2D() && target.Ragdoll2D()->IsActive(); }

}  // namespace

bool CommonFieldCheckRule::IsMatching(LevelTarget& target) {
    return HasFallen(target) && isOutOfGameZone(target.Ragdoll2D()->Position());
}

void ExternalFieldCheckRule::Deinitialize() {
    for (const Engine::Ref<LevelTarget>& target : std::vector(trackedTargets)) StopTracking(target.Get());
    trackedTargets.clear();
}

bool ExternalFieldCheckRule::IsMatching(LevelTarget& target) {
    if (!HasFallen(target)) return false;
    const bool isOutside = isOutOfGameZone(target.Ragdoll2D()->Position());
    const bool isTracked = IsTracked(target);
    if (!isOutside && !isTracked) {
        target.OnGameFinished.Add(this, &ExternalFieldCheckRule::StopTracking);
        trackedTargets.emplace_back(&target);
    }
    if (!isOutside || !isTracked) return false;
    StopTracking(&target);
    return true;
}

bool ExternalFieldCheckRule::IsTracked(const LevelTarget& target) const {
    return Engine::Contains(trackedTargets, &target, &Engine::Ref<LevelTarget>::Get);
}

void ExternalFieldCheckRule::StopTracking(LevelObject* target) {
    if (target) target->OnGameFinished.Remove(this, &ExternalFieldCheckRule::StopTracking);
    std::erase_if(trackedTargets, [target](const auto& tracked) { return tracked.Get() == target; });
}

void CommonLeftObjectHandler::HandleLeftTarget(LevelTarget& target) {
    if (!target.IsHitted()) target.MarkHitted();
}

void HuntLeftObjectHandler::HandleLeftTarget(LevelTarget& target) { target.FinishGame(); }

}  // namespace Trazzle
