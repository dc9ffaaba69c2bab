#pragma once

#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// Tells the main objects of a level's links which objects belong to them. What a link means is up to them.
class Linker {
public:
    using LevelObjects = LevelObject::LevelObjects;

    // The links count the level's records; the objects may be fewer, in any order. Remembers who belongs together, so
    // that a later call finds objects that were made anew.
    static void SetLinks(const LevelObjects& levelObjects, const LevelData& levelData);
    static void ClearSavedLinks() { savedLinks.Clear(); }

private:
    using Record = const LevelObjectData*;

    static void SetSavedLinks(const LevelObjects& levelObjects);

    static inline Engine::OrderedMap<Record, std::vector<Record>> savedLinks;
};

}  // namespace Trazzle
