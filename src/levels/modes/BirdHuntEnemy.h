#pragma once

#include "levels/targets/LevelEnemy.h"

namespace Trazzle {

// An enemy that a spawner throws into the level. It never stands, belongs to no team, and may drop a bonus.
class BirdHuntEnemy final : public LevelEnemy {
public:
    bool ShouldLoadColorData() const override { return false; }
    // That of levels without teams, so that the player can hit it there.
    ShooterColorType ColorType() const override;
    // Stamps would fill the sky.
    bool AllowPerfects() const override { return false; }
    // It pays with what it drops, and counts as nobody's defeat: one hunt would decide a league.
    void MarkHitted() override;

protected:
    Components CreateComponents() const override;
    void RefreshVisualColor() override {}
};

}  // namespace Trazzle
