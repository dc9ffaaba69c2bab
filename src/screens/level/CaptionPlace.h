#pragma once

#include "engine/scene/Node.h"

namespace Trazzle::Ui {

struct CaptionPlace {
    // Moves what is written over a level up or down, to where it covers least of it: below the buttons and as high as
    // can be. The scale is the one at which it will be seen.
    static void Settle(Engine::Node& caption, float scale = 1);
};

}  // namespace Trazzle::Ui
