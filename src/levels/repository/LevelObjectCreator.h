#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class ILevelObjectCreator {
public:
    virtual ~ILevelObjectCreator() = default;
};

// Brings objects into a level that is running already.
// PROVISIONAL: does nothing yet.
class LevelObjectCreator final : public Engine::Tracked, public ILevelObjectCreator, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
