#pragma once

namespace Vq {

// Shows on a desktop what a phone's SDK would show: simulated advertisements instead of the real ones, and labelled
// rectangles where banners and native messages go.
class DesktopAds {
public:
    // Once, at the start of the game.
    static void Initialize();
    // While an advertisement covers the game, and until the key that closed it is released, nobody else may take the
    // back key.
    static bool OwnsBackKey();
};

}  // namespace Vq
