/*
 * Passes events to the analytics services that came up, and drops those that the sampling blocks.
 * Register takes the services from the settings and has the base class start them; when the
 * available ones change, availableAnalyticsServices is rebuilt. Sending and rebuilding can happen
 * on different threads, so that list is touched only under servicesLock. A plain SendEvent goes to
 * the whole list, a typed one to a single class.
 */
#include "services/analytics/AnalyticsManager.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "services/analytics/CommonGameAnalyticsTracker.h"

namespace Modules::General {

IAnalyticsManager& AnalyticsManager::Instance() {
    static Foundation::Ioc::ServiceRef<IAnalyticsManager> instance;
    if (!instance) instance = Services::GetService<IAnalyticsManager>();
    if (!instance) instance = std::make_shared<AnalyticsManager>();
    return *instance;
}

void AnalyticsManager::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                                Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) {
    const auto settings = container.GetService<IAnalyticsManagerSettings>();
    // Without settings there is nothing to start, so registration ends here with the error
    // callback.
    if (!settings) return onErrorCallback(*this, InitializationStatus::Failed);
    // The callbacks are handed over before the start, so that an initialization that ends at once
    // can still reach them.
    RegisterWhenInitialized<IAnalyticsManager>(*this, container, onCompleteCallback, onErrorCallback);
    Initialize(settings->Services());
}

void AnalyticsManager::Initialize(const AnalyticsServices& analyticsServices) {
    ServicesInitializer::Initialize(std::vector<Service>(analyticsServices.begin(), analyticsServices.end()));
}

void AnalyticsManager::AfterInitializationCallback(InitializationStatus status) {
    ServicesInitializer::AfterInitializationCallback(status);
    // Runs whatever the status is, and after the base class has dealt with it.
    CommonGameAnalyticsTracker::Initialize();
}

// One service of each class; a later one takes the place of an earlier.
void AnalyticsManager::AvailableServices_OnCollectionChanged() {
    // The list is built aside, so the lock is held only for the final move.
    AnalyticsServices now;
    for (const Service& service : AvailableServices()) {
        const auto sink = service.As<IAnalyticsService>();
        if (!sink) continue;
        // Compares the classes of the objects themselves, so a derived class counts as different
        // from its base.
        const auto same = std::find_if(now.begin(), now.end(),
                                       [&sink](const auto& other) { return typeid(*other) == typeid(*sink); });
        // A replacement keeps the earlier place: A1, B1, A2 become A2, B1.
        same == now.end() ? now.push_back(sink) : void(*same = sink);
    }
    std::lock_guard hold(servicesLock);
    availableAnalyticsServices = std::move(now);
}

void AnalyticsManager::SendEvent(const std::string& eventName, const EventParameters& parameters) {
    if (IsBlocked(eventName)) return;
    AnalyticsServices receivers;
    {
        std::lock_guard hold(servicesLock);
        // Copied so that the services are called without the lock. The mutex is not recursive, and
        // a service that sent an event from its own SendEvent would otherwise block itself.
        receivers = availableAnalyticsServices;
    }
    for (const auto& service : receivers) service->SendEvent(eventName, parameters);
}

void AnalyticsManager::SendEventTo(const std::type_info& type, const std::string& eventName,
                                   const EventParameters& parameters) {
    // A blocked event is dropped silently, before the lookup, so no error is logged even if the
    // service is missing.
    if (IsBlocked(eventName)) return;
    if (IAnalyticsService* service = Find(type)) return service->SendEvent(eventName, parameters);
    CustomDebug::LogError("Can't send event to service with type " + Foundation::Ioc::TypeDisplayName(type) +
                          ". Service is not available");
}

IAnalyticsService* AnalyticsManager::FindService(const std::type_info& type) {
    IAnalyticsService* service = Find(type);
    if (!service) CustomDebug::LogError("Service with type " + Foundation::Ioc::TypeDisplayName(type) + " is empty");
    return service;
}

bool AnalyticsManager::IsBlocked(const std::string& eventName) {
    const auto sampling = Services::EventsSamplingService();
    // Without a sampling service, or with blocking switched off, every event passes.
    if (!sampling || !sampling->IsBlockingEventsEnabled()) return false;
    const std::vector<std::string>& blocked = sampling->BlockedEventsList();
    return std::find(blocked.begin(), blocked.end(), eventName) != blocked.end();
}

IAnalyticsService* AnalyticsManager::Find(const std::type_info& type) {
    std::lock_guard hold(servicesLock);
    for (const auto& service : availableAnalyticsServices) {
        // Only the exact class matches; asking for a base class or an interface finds nothing.
        if (typeid(*service) == type) return service.Get();
    }
    return nullptr;
}

}  // namespace Modules::General
