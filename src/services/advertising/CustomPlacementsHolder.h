#pragma once

#include <string>

namespace Trazzle {

// Says at which moments an interstitial may be shown.
class CustomPlacementsHolder {
public:
    static bool IsBetweenSublevelsInterstitialAvailable(const std::string& placementName);
    // Whether the application has started since the first use of this class.
    static bool WasLoaderHidden(const std::string& placementName);
};

}  // namespace Trazzle
