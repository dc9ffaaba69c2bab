#pragma once

#include <vector>

#include "game/ILevelController.h"

namespace Trazzle {

class LevelObject;
class PhysicalLevelObject;

// Knows the objects that physics moves, and ends those that break.
class LevelPhysicalObjectsController final : public Engine::Tracked, public ILevelController {
public:
    using Objects = std::vector<Engine::Ref<PhysicalLevelObject>>;

    const Objects& AllObjects() const { return activeObjects; }
    void Add(PhysicalLevelObject* physicalObject);
    void Remove(int index);

    void Initialize() override {}
    void Deinitialize() override;

private:
    int IndexOf(const LevelObject* object) const;
    void HandleDestroy(PhysicalLevelObject* object);
    void Forget(LevelObject* object);

    Objects activeObjects;
};

}  // namespace Trazzle
