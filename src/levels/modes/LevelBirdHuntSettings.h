#pragma once

#include "engine/storage/SettingsAsset.h"
#include "levels/modes/BirdHuntTargetCreator.h"

namespace Trazzle {

// The level in which enemies fly.
// PROVISIONAL: only where they come from, and the time there is.
class LevelBirdHuntSettings final : public Engine::SettingsAsset {
public:
    std::vector<BirdHuntTargetCreator::CreatorData> creatorData;
    float initialTimerSeconds = 0;

    void Fields(Engine::FieldVisitor& visit) override {
        visit("creatorData", creatorData);
        visit("initialTimerSeconds", initialTimerSeconds);
    }
};

}  // namespace Trazzle
