#pragma once

namespace Trazzle {
class AbTestData;
class IngameAdsAbTestData;
}  // namespace Trazzle

namespace Trazzle::ServiceUtil {

namespace Interfaces {

// The game's own values of the remote tests, as they stood at the start.
class IAbTestService {
public:
    virtual ~IAbTestService() = default;
    virtual AbTestData& CommonData() const = 0;
    virtual IngameAdsAbTestData& AdsData() const = 0;
};

}  // namespace Interfaces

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
