#include "levels/targets/LevelHostage.h"

#include "levels/targets/components/LevelTargetAnimation.h"
#include "levels/targets/components/LevelTargetLooks.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/PullLevelTargetEffectComponent.h"
#include "levels/targets/components/SpeechBubbleComponent.h"
#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelHostage> levelHostage("LevelHostage");

void LevelHostage::StartGame(GameMode mode, Trazzle::WeaponType type, Engine::Node* levelTransform) {
    TeleportableLevelTarget::StartGame(mode, type, levelTransform);
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelHostage::Level_OnLevelStateChanged);
}

LevelTarget::Components LevelHostage::CreateComponents() const {
    return {TargetComponents::StandingBody(*this),
            std::make_shared<HelpBubbleComponent>(),
            std::make_shared<LevelTargetColorSkinComponent>(),
            std::make_shared<PullLevelTargetEffectComponent>(),
            std::make_shared<LimbsVisualDamageHostageComponent>(Limbs()),
            std::make_shared<HostageAnimation>(
                SkeletonAnimation(),
                TargetComponents::AnimationNames(&LevelTargetAnimationNamesSettings::hostageAnimationNames))};
}

}  // namespace Trazzle
