/*
 * Draws a mask's sprite into a draw list between BeginMask and EndMask and remembers the number it
 * got.
 */
#include "engine/render/SpriteMask.h"

#include "engine/render/SpriteGeometry.h"

namespace Engine {

static const ComponentClass<SpriteMask> spriteMask("SpriteMask");

int SpriteMask::NumberIn(DrawList& list) {
    if (!IsRunning() || !sprite) return 0;
    // While the list's version stays the same, further users get the same number and nothing is
    // drawn again.
    if (listVersion == list.Version()) return number;
    listVersion = list.Version();
    number = list.BeginMask();
    SpriteGeometry geometry;
    geometry.sprite = sprite.Get();
    geometry.area = sprite->Bounds();
    geometry.place = Owner().World();
    geometry.Draw(list, {}, {});
    list.EndMask();
    return number;
}

}  // namespace Engine
