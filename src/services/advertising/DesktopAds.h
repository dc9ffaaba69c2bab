#pragma once

namespace Vq {

// A desk has no advertiser: nothing is ready but rewarded videos, which are short, fun, and always pay.
//
// With "simulateAds" in gameconfig.json it shows all that a phone's SDK would show: simulated advertisements instead of
// the real ones, and labelled rectangles where banners and native messages go.
class DesktopAds {
public:
    // Once, at the start of the game.
    static void Initialize();
};

}  // namespace Vq
