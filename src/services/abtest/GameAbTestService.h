/*
 * Hands out the two data objects by reference; it does not own them, so they must outlive this
 * service.
 */
#pragma once

#include "game/IAbTestService.h"

namespace Trazzle::ServiceUtil {

class AbTestService final : public Interfaces::IAbTestService {
public:
    AbTestService();

    AbTestData& CommonData() const override { return *commonData; }
    IngameAdsAbTestData& AdsData() const override { return *adsData; }

private:
    AbTestData* commonData;
    IngameAdsAbTestData* adsData;
};

}  // namespace Trazzle::ServiceUtil
