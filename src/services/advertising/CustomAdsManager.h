#pragma once

#include "services/advertising/AdvertisingManager.h"

namespace Trazzle {

class IAdsHelperService;

// The game's advertising manager: silences and pauses the game while an advertisement is up.
class CustomAdsManager final : public Modules::Advertising::AdvertisingManager {
public:
    // For the developer menu: every rewarded video counts as watched, and none is shown.
    static inline bool IsInstantShowRewardedVideoCheat = false;

    void Initialize(const Modules::General::AdvertisingServices& adServices,
                    Modules::General::IAdvertisingNecessaryInfo* advertisingInfo,
                    const Modules::General::AdvertisingAbTestRecords& abTestData,
                    const std::vector<Modules::General::Abstraction::AdAvailabilityParameter>& adAvailabilityParameters,
                    const std::vector<Modules::General::Abstraction::AdPlacementModel>& advertisingPlacements) override;
    void TryShowAdByModule(AdModule module, Text adShowingPlacement, AdCallback callback = nullptr) override;

    // Nothing until the game's services exist.
    IAdsHelperService* AdsHelper();

protected:
    void Controller_OnAdShow(AdModule adModule, AdActionResultType responseResultType, int delay, Text errorDescription,
                             Text adIdentifier, Text advertisingPlacement) override;
    void Controller_OnAdHide(AdModule adModule, AdActionResultType responseResultType, Text errorDescription,
                             Text adIdentifier) override;

private:
    void MarkAdsActive(bool isAdsActive);

    Modules::General::IAdvertisingNecessaryInfo* advertisingNecessaryInfo = nullptr;
    IAdsHelperService* adsHelper = nullptr;
};

}  // namespace Trazzle
