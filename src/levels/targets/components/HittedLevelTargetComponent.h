#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Lets a target that was hit fall and cry out. Several deaths at once are heard one after the other.
class HittedLevelTargetComponent final : public LevelTargetComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void LevelTarget_OnHitted(LevelTarget* target);
    void ForgetDeath();

    static inline int simultaneousDeathCount = 0;  // of all targets, during the last moment
    bool isDeathCounted = false;                   // this one's
};

// A target that nothing may hurt any more stands still.
class LevelTargetImmortalityComponent final : public LevelTargetComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void LevelTarget_OnShouldSetImmortal(bool immortallityEnabled);
};

}  // namespace Trazzle
