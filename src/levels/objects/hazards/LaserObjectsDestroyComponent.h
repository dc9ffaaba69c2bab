#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/hazards/LaserLevelObject.h"

namespace Trazzle {

// Tells what the beam reaches to burn: once, but bosses, who stand many blows, again and again.
class LaserObjectsDestroyComponent final : public LaserComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void Laser_OnObjectHitted(ILaserDestroyable& object);
    // A new drawing brings back what has burnt.
    void Level_OnLevelStateChanged(LevelState state);

    std::vector<Engine::Ref<ILaserDestroyable>> alreadyHittedObjects;
};

}  // namespace Trazzle
