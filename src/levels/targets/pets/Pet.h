#pragma once

#include "app/shell/ManagerInterfaces.h"
#include "engine/scene/Node.h"
#include "levels/objects/base/ShooterColorType.h"

namespace Trazzle {

class Shooter;

// Who sits beside the shooter.
// PROVISIONAL: nobody does.
class Pet final : public Engine::Tracked, public IDeinitializable {
public:
    void SetupColorType(ShooterColorType) {}
    void Initialize(Shooter&, Engine::Node*) {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
