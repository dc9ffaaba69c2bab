#pragma once

#include <string>
#include <typeinfo>
#include <vector>

#include "core/platform/AdvertisingRecords.h"
#include "engine/base/Event.h"

namespace Modules::General {

class IAdvertisingService;

using AdvertisingServices = std::vector<Foundation::Ioc::ServiceRef<IAdvertisingService>>;
using AdvertisingAbTestRecords = std::vector<std::shared_ptr<Abstraction::IAdvertisingAbTestData>>;

// What the advertisements want to know of the player.
class IAdvertisingNecessaryInfo {
public:
    Engine::Event<> OnPersonalDataDeletingDetect;
    Engine::Event<int> OnPlayerLevelUpdate;

    virtual ~IAdvertisingNecessaryInfo() = default;
    virtual bool IsPersonalDataDeleted() const = 0;
    virtual int CurrentPlayerLevel() const = 0;
};

// The one service through which the game shows, hides and asks for advertisements.
class IAdvertisingManager {
public:
    using AdModule = Abstraction::AdModule;
    using AdActionResultType = Abstraction::AdActionResultType;
    using AdCallback = Engine::Action<AdActionResultType>;

    // Raised by services of advertising networks alone.
    Engine::Event<AdModule, AdActionResultType> OnAdRespond;
    Engine::Event<AdModule, AdActionResultType> OnAdShow;
    Engine::Event<AdModule, AdActionResultType> OnAdHide;
    Engine::Event<AdModule> OnAdClick;

    virtual ~IAdvertisingManager() = default;
    virtual void Initialize(const AdvertisingServices& adServices, IAdvertisingNecessaryInfo* advertisingInfo,
                            const AdvertisingAbTestRecords& abTestData,
                            const std::vector<Abstraction::AdAvailabilityParameter>& adAvailabilityParameters,
                            const std::vector<Abstraction::AdPlacementModel>& advertisingPlacements) = 0;
    virtual void TryShowAdByModule(AdModule module, const std::string& adShowingPlacement,
                                   AdCallback callback = nullptr) = 0;
    virtual void TryHideAdByModule(AdModule module, AdCallback callback = nullptr) = 0;
    virtual bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& placementName) = 0;
    // How a rewarded video is offered at the player's level. Throws for a placement that is not known.
    virtual Abstraction::RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement) const = 0;
    virtual void UpdateInactivityTimer(float deltaTime) = 0;
    virtual void ResetInactivityTimer() = 0;

    // The network of that very class. Nothing, and an error in the log, as long as it has not come up.
    template <class T>
    T* GetService() const {
        return dynamic_cast<T*>(FindService(typeid(T)));
    }

protected:
    virtual Engine::Tracked* FindService(const std::type_info& type) const = 0;
};

}  // namespace Modules::General
