#pragma once

#include <vector>

#include "engine/base/Guid.h"
#include "game/ILevelController.h"

namespace Trazzle {

class Projectile;
enum class LevelState;

// One sound for all projectiles in flight.
class LevelSoundProjectileController final : public Engine::Tracked,
                                             public ILevelController,
                                             public IInitialStateReturn {
public:
    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override { Clear(); }

private:
    void Add(Projectile* projectile);
    void Remove(Projectile* projectile);
    void Clear();
    void HandleLevelState(LevelState state);
    void Refresh();

    std::vector<Engine::Ref<Projectile>> projectiles;
    Engine::Guid soundGuid;
};

}  // namespace Trazzle
