#pragma once

#include "game/IngameData.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"

// What the lists of several kinds of target have in common.
namespace Trazzle::TargetComponents {

// Of everybody who stands, can be hit, and then falls.
LevelTarget::Components StandingBody(const LevelTarget& target);

// Where content has none, nothing plays.
template <class Names>
const Names* AnimationNames(Engine::Ref<Names> LevelTargetAnimationNamesSettings::*kind) {
    static const Names none;
    const auto& settings = IngameData::Settings().levelTargetAnimationNamesSettings;
    const Names* names = settings ? (*settings.*kind).Get() : nullptr;
    return names ? names : &none;
}

}  // namespace Trazzle::TargetComponents
