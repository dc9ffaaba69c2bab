#include "services/advertising/CustomPlacementsHolder.h"

#include "app/services/AbTestService.h"
#include "app/services/GameServices.h"
#include "app/shell/ApplicationManager.h"
#include "services/abtest/AbTestData.h"

namespace Trazzle {

bool CustomPlacementsHolder::IsBetweenSublevelsInterstitialAvailable(const std::string&) {
    const GameServices* services = GameServices::Instance();
    return services && services->AbTestService().AdsData().isNeedInterstitialsBetweenLevels;
}

bool CustomPlacementsHolder::WasLoaderHidden(const std::string&) {
    static bool wasLoaderHidden = false;
    [[maybe_unused]] static const bool isListening = [] {
        ApplicationManager::OnApplicationStarted.Add([] { wasLoaderHidden = true; });
        return true;
    }();
    return wasLoaderHidden;
}

}  // namespace Trazzle
