#pragma once

#include "levels/flow/AnnouncersController.h"

namespace Trazzle {

// Shows a skull over every killed enemy while the league counts them.
class LevelSkullAnnouncersController final : public AnnouncersController {
public:
    void Initialize() override;

private:
    void LevelStateObserver_OnKillEnemy(LevelTarget* target);
};

}  // namespace Trazzle
