#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// Anything that a level's record places.
// PROVISIONAL: it stands where it is put.
class LevelObject : public Engine::Component {
public:
    // Of its template among all level objects.
    int Index() const { return index; }

    void Fields(Engine::FieldVisitor& visit) override { visit("index", index); }

private:
    int index = -1;
};

}  // namespace Trazzle
