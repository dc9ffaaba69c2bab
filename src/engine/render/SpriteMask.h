#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

namespace Engine {

// A sprite that is not seen itself: what refers to it shows only where the sprite is.
class SpriteMask final : public Component {
public:
    Sprite* Picture() const { return sprite.Get(); }
    void SetPicture(Sprite* value) { sprite = value; }

    // The number of the mask in this list, marked there on first use; 0, for no mask, when it is switched off.
    int NumberIn(DrawList& list);

    void Fields(FieldVisitor& visit) override { FIELDS(sprite); }

private:
    Ref<Sprite> sprite;
    uint32_t listVersion = 0;
    int number = 0;
};

}  // namespace Engine
