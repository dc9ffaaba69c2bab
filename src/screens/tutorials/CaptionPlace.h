#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace Trazzle::Ui {

struct CaptionPlace {
    // Moves what is written over a level up or down, to where it covers least of it: below the buttons and as high as
    // can be. The scale is the one at which it will be seen; what else is shown has areas in the level. While it is
    // active it finds its place anew in a window of another size.
    static void Settle(Engine::Node& caption, float scale = 1, std::vector<Engine::Rect> taken = {});
};

}  // namespace Trazzle::Ui
