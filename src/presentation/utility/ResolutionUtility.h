#pragma once

namespace Trazzle {

// What is known of the shape of the screen.
struct ResolutionUtility {
    // Whether the screen has a notch. No window has one.
    static bool IsMonobrowDevice() { return isMonobrowDevice; }

    static inline bool isMonobrowDevice = false;
};

}  // namespace Trazzle
