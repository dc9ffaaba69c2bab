#pragma once

namespace Trazzle {
class AbTestData;
class IngameAdsAbTestData;
}  // namespace Trazzle

namespace Trazzle::ServiceUtil::Interfaces {

// The game's own values of the remote tests, as they stood at the start.
class IAbTestService {
public:
    virtual ~IAbTestService() = default;
    virtual AbTestData& CommonData() const = 0;
    virtual IngameAdsAbTestData& AdsData() const = 0;
};

}  // namespace Trazzle::ServiceUtil::Interfaces
