#include "apphost/utilities/PlatformSplash.h"

#include "engine/base/Format.h"

namespace Modules::Vantor::Utilities {

std::string PlatformSplash::ToString() const {
    std::string details;
    if (HasFixedSize()) details = Engine::Format("{0}x{1}", Width, Height);
    if (Orientation != PlatformSplashOrientation::Universal)
        details += (details.empty() ? "" : ", ") + Engine::NameOf(Orientation);
    const bool isDescribed = Description.find_first_not_of(" \t\r\n") != std::string::npos;
    return (isDescribed ? Description + " " : std::string()) + (details.empty() ? "" : "(" + details + ")");
}

}  // namespace Modules::Vantor::Utilities
