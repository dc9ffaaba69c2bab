#pragma once

#include <string>
#include <vector>

#include "core/init/ServicesInitializer.h"
#include "core/store/CustomDebug.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Tracked.h"

namespace Modules::General {

// Which analytics events are kept back.
class IEventsSamplingService {
public:
    virtual ~IEventsSamplingService() = default;
    virtual bool IsBlockingEventsEnabled() const = 0;
    virtual const std::vector<std::string>& BlockedEventsList() const = 0;
};

using EventParameters = Engine::OrderedMap<std::string, std::string>;

class IEventLogger {
public:
    virtual ~IEventLogger() = default;
    virtual void SendEvent(const std::string& eventName, const EventParameters& parameters) = 0;
};

// One place that analytics events go to.
class IAnalyticsService : public Engine::Tracked, public IInitializable, public IEventLogger {
public:
    virtual bool IsAsyncWorkAvailable() const = 0;
};
using AnalyticsServices = std::vector<Foundation::Ioc::ServiceRef<IAnalyticsService>>;

class IAnalyticsManagerSettings {
public:
    virtual ~IAnalyticsManagerSettings() = default;
    virtual const AnalyticsServices& Services() const = 0;
};

class AnalyticsManagerSettings final : public Engine::Tracked, public IAnalyticsManagerSettings {
public:
    explicit AnalyticsManagerSettings(AnalyticsServices services = {}) : services(std::move(services)) {}
    const AnalyticsServices& Services() const override { return services; }

private:
    AnalyticsServices services;
};

class IAnalyticsManager : public IEventLogger {
public:
    virtual void Initialize(const AnalyticsServices& analyticsServices) = 0;
};

// Hands every event to all services that came up, unless the sampling keeps that event back.
class AnalyticsManager final : public ServicesInitializer, public IAnalyticsManager, public IRegisterable {
public:
    // The registered one. Without one it is a manager without services, from then on.
    static IAnalyticsManager& Instance();

    int Order() const override { return 1; }
    int ServiceId() const override { return 1; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) override;

    void Initialize(const AnalyticsServices& analyticsServices) override;
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) override;
    // Only to the service of that very class.
    template <class T>
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) {
        if (IsBlocked(eventName)) return;
        if (IAnalyticsService* service = Find(typeid(T))) return service->SendEvent(eventName, parameters);
        CustomDebug::LogError("Can't send event to service with type " + Foundation::Ioc::TypeDisplayName<T>() +
                              ". Service is not available");
    }
    template <class T>
    T* GetService() {
        IAnalyticsService* service = Find(typeid(T));
        if (!service) CustomDebug::LogError("Service with type " + Foundation::Ioc::TypeDisplayName<T>() + " is empty");
        return dynamic_cast<T*>(service);
    }

protected:
    void AfterInitializationCallback(InitializationStatus status) override;
    void AvailableServices_OnCollectionChanged() override;

private:
    bool IsBlocked(const std::string& eventName);
    IAnalyticsService* Find(const std::type_info& type);

    std::mutex servicesLock;  // services report from their own threads while events are sent
    AnalyticsServices availableAnalyticsServices;
};

}  // namespace Modules::General
