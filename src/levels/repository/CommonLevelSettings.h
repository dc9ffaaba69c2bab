#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/storage/SettingsAsset.h"
#include "game/modes/GameMode.h"

namespace Trazzle {

// How long a level goes on after it is decided, in seconds, and where its objects count.
class CommonLevelSettings final : public Engine::SettingsAsset {
public:
    float loseEndDelay = 0;             // without ammunition
    float allTargetHittedEndDelay = 0;  // from the win to its result
    float allowShotDelay = 0;
    float bonusLevelEndDelay = 0;
    float bossLevelEndDelay = 0;
    Engine::Rect levelFieldBounds;

    // From the last enemy to the win.
    float GetGameplayDelay(GameMode mode) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct GamePlayDelayData {
        GameMode mode = GameMode::None;
        float delay = 0;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(mode, delay); }
    };
    std::vector<GamePlayDelayData> gamePlayDelayData;
};

}  // namespace Trazzle
