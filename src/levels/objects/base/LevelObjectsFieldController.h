#pragma once

#include "engine/base/Math.h"
#include "game/ILevelController.h"

namespace Trazzle {

// Base of the controllers whose objects may leave the level: knows the zone in which they count, a little larger than
// the view.
class LevelObjectsFieldController : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override;

    bool IsOutOfGameZone(Engine::Vector3 position) const;

protected:
    // In every frame of the level.
    virtual void OnCheckGameZone() = 0;

private:
    static constexpr float GameZoneSizeMultiplier = 1.2f;

    void HandleUpdate(float) { OnCheckGameZone(); }
    void HandleResolution(Engine::Vector2) { RefreshGameZone(); }
    void RefreshGameZone();

    Engine::Rect gameZoneRect;
};

}  // namespace Trazzle
