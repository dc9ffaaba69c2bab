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

// Sends an event to the service of one class alone.
class ITypedEventLogger {
public:
    virtual ~ITypedEventLogger() = default;
    template <class T>
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) {
        SendEventTo(typeid(T), eventName, parameters);
    }

protected:
    virtual void SendEventTo(const std::type_info& service, const std::string& eventName,
                             const EventParameters& parameters) = 0;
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

class IAnalyticsManager : public IEventLogger, public ITypedEventLogger {
public:
    using IEventLogger::SendEvent;
    using ITypedEventLogger::SendEvent;

    virtual void Initialize(const AnalyticsServices& analyticsServices) = 0;
    // The service of that very class. Nothing, and an error in the log, as long as it has not come up.
    template <class T>
    T* GetService() {
        return dynamic_cast<T*>(FindService(typeid(T)));
    }

protected:
    virtual IAnalyticsService* FindService(const std::type_info& type) = 0;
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
    using IAnalyticsManager::SendEvent;
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) override;

protected:
    void SendEventTo(const std::type_info& service, const std::string& eventName,
                     const EventParameters& parameters) override;
    IAnalyticsService* FindService(const std::type_info& type) override;
    void AfterInitializationCallback(InitializationStatus status) override;
    void AvailableServices_OnCollectionChanged() override;

private:
    bool IsBlocked(const std::string& eventName);
    IAnalyticsService* Find(const std::type_info& type);

    std::mutex servicesLock;  // services report from their own threads while events are sent
    AnalyticsServices availableAnalyticsServices;
};

}  // namespace Modules::General
