/*
 * Puts the strength meter together. CreateComponents builds four components and copies the
 * configured effects and slots into those that need them, and GetRewardElement finds a slot by its
 * stage.
 */
#include "meta/strength/ForcemeterLevelObject.h"

#include "meta/strength/ForcemeterAnimationComponent.h"
#include "meta/strength/ForcemeterEffectsComponent.h"
#include "meta/strength/ForcemeterRewardComponent.h"

namespace Trazzle {

static const Engine::ComponentClass<ForcemeterLevelObject> component("ForcemeterLevelObject");

ForcemeterLevelObject::Components ForcemeterLevelObject::CreateComponents() const {
    return {
        std::make_shared<ForcemeterAnimationComponent>(),
        std::make_shared<ForcemeterEffectsComponent>(idleEffect, idleLightsEffect, idleWiresEffect, idleSmokeEffect),
        std::make_shared<ForcemeterRewardDataSceneEffectsComponent>(rewardDataSceneIdleEffects),
        std::make_shared<ForcemeterRewardComponent>(rewardElements)};
}

ForcemeterRewardElement* ForcemeterLevelObject::GetRewardElement(int stage) const {
    // With three slots, stages 0 to 2 pass, while 3 and -1 give nullptr. The sign is tested first,
    // so that a negative stage never reaches the cast.
    const bool isKnown = stage >= 0 && static_cast<size_t>(stage) < rewardElements.size();
    return isKnown ? rewardElements[static_cast<size_t>(stage)].Get() : nullptr;
}

void ForcemeterLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(skeletonAnimation, fadeSpriteRenderer, idleEffect, idleLightsEffect, idleWiresEffect, idleSmokeEffect,
           rewardElements, rewardDataSceneIdleEffects);
}

}  // namespace Trazzle
