#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Announces perfect hits.
// PROVISIONAL: does nothing yet.
class LevelAnnouncersController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
