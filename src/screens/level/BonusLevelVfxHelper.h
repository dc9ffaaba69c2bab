#pragma once

#include <set>
#include <vector>

#include "engine/scene/Node.h"

namespace Trazzle {

class BonusLevelController;
class BonusLevelSettings;
class PhysicalLevelObject;
namespace Ui {
class IngameScreen;
}

// Shows that time slows down in a bonus level, and the frost over the screen and its objects while they hang in the
// air.
class BonusLevelVfxHelper final : public Engine::Listener {
public:
    BonusLevelVfxHelper(BonusLevelController& bonusLevelController, Ui::IngameScreen& screen)
        : bonusLevelController(bonusLevelController), screen(screen) {}

    void Initialize();
    void Deinitialize();

private:
    void BonusLevelController_OnDecelerationBegin(int);
    void BonusLevelController_OnStopObjects(int stage);
    void BonusLevelController_OnStageBegun(int) { ClearSprites(); }
    void PlayFrozenEdges();
    void Freeze(PhysicalLevelObject& object, const BonusLevelSettings& settings);
    void ClearSprites();

    BonusLevelController& bonusLevelController;
    Ui::IngameScreen& screen;
    std::set<int> indexesStagesWithVfx;
    std::vector<Engine::Ref<Engine::Node>> fxSprites;
};

}  // namespace Trazzle
