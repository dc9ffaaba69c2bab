/*
 * Answers two yes-or-no questions about interstitials, one from the A/B test data and one from a
 * flag set by the application's start event.
 */
#include "services/advertising/CustomPlacementsHolder.h"

#include "game/ApplicationManager.h"
#include "game/GameServices.h"
#include "game/IAbTestService.h"
#include "game/content/AbTestData.h"

namespace Trazzle {

bool CustomPlacementsHolder::IsBetweenSublevelsInterstitialAvailable(const std::string&) {
    const GameServices* services = GameServices::Instance();
    return services && services->AbTestService().AdsData().isNeedInterstitialsBetweenLevels;
}

bool CustomPlacementsHolder::WasLoaderHidden(const std::string&) {
    static bool wasLoaderHidden = false;
    // A static initializer runs once, so further calls add no second listener.
    [[maybe_unused]] static const bool isListening = [] {
        ApplicationManager::OnApplicationStarted.Add([] { wasLoaderHidden = true; });
        return true;
    }();
    return wasLoaderHidden;
}

}  // namespace Trazzle
