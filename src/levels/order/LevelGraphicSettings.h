#pragma once

#include <vector>

#include "core/ext/CollectionExtensions.h"
#include "engine/storage/SettingsAsset.h"
#include "game/modes/GameMode.h"

namespace Trazzle {

// Which colour profile each chapter of a mode wears.
class LevelGraphicSettings final : public Engine::SettingsAsset {
public:
    struct GraphicData {
        GameMode mode = GameMode::None;
        int chapterIndex = 0;
        int colorProfileIndex = 0;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(mode, chapterIndex, colorProfileIndex); }
    };

    std::vector<GraphicData> graphicsData;

    // For a scene that a reward opens.
    int RandomForcemeterRewardIndex() const {
        return Modules::General::ArrayExtension::RandomObject(rewardDataProposalForcemeterIndexes);
    }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(graphicsData, rewardDataProposalForcemeterIndexes); }

private:
    std::vector<int> rewardDataProposalForcemeterIndexes;
};

}  // namespace Trazzle
