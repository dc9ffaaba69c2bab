#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

class BonusLevelController;
namespace Ui {
class IngameScreen;
}

// The frost over a bonus level while its objects hang in the air.
// PROVISIONAL: nothing freezes yet.
class BonusLevelVfxHelper final : public Engine::Tracked {
public:
    BonusLevelVfxHelper(BonusLevelController&, Ui::IngameScreen&) {}

    void Initialize() {}
    void Deinitialize() {}
};

}  // namespace Trazzle
