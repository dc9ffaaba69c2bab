#pragma once

#include <vector>

#include "engine/base/Guid.h"
#include "game/ILevelController.h"

namespace Trazzle {

class Projectile;
enum class LevelState;

// One sound for all projectiles in flight, and laughter when the last one has hit nobody.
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
    void Laugh();

    std::vector<Engine::Ref<Projectile>> projectiles;
    Engine::Guid soundGuid;
    bool isMiss = false;  // so far
};

}  // namespace Trazzle
