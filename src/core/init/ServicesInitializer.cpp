#include "core/init/ServicesInitializer.h"

#include <algorithm>

#include "core/init/IPrivacyManager.h"
#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"

namespace Modules::General {

namespace {

auto Find(std::vector<Foundation::Ioc::ServiceRef<IInitializable>>& list, const IInitializable& service) {
    return std::find_if(list.begin(), list.end(), [&service](const auto& other) { return other.Get() == &service; });
}

}  // namespace

void ServicesInitializer::Initialize(const std::vector<Service>& services) {
    if (services.empty()) {
        BeforeInitializationCallback(InitializationStatus::None);
        OnInitialized.Raise(InitializationStatus::None);
        return;
    }
    std::vector<Service> waiting;
    {
        std::lock_guard hold(serviceInitializationLock);
        for (const Service& service : services) {
            if (Find(initializingServices, *service) != initializingServices.end()) continue;
            initializingServices.push_back(service);
            waiting.push_back(service);
        }
    }
    // One that fails here is told to the log, as a later one is: whoever calls this goes on.
    Engine::Guarded("ServicesInitializer", [&] { InitializeNext(std::move(waiting)); });
}

void ServicesInitializer::InitializeNext(std::vector<Service> waiting) {
    while (!waiting.empty()) {
        const Service service = waiting.front();
        waiting.erase(waiting.begin());
        if (!service->IsAsyncInitializationEnabled()) {
            InitializeService(*service);
            continue;
        }
        InitializeServiceAsync(service).ContinueWith({this, [this, waiting] { InitializeNext(waiting); }});
        return;
    }
}

// Without a privacy manager the user's consent counts as given.
void ServicesInitializer::InitializeService(IInitializable& service) {
    if (!Services::PrivacyManager()) service.SetUserConsent(true);
    service.OnServiceInitialized().Add(this, &ServicesInitializer::Service_OnServiceInitialized);
    service.Initialize();
}

Foundation::Task<> ServicesInitializer::InitializeServiceAsync(const Service& service) {
    const auto guarded = [this, service](const std::function<void()>& start) {
        try {
            start();
            return true;
        } catch (const std::exception& error) {
            CustomDebug::LogFormat("Task Exception Message {0}", error.what());
            Service_OnServiceInitialized(*service, InitializationStatus::Failed);
            return false;
        }
    };
    if (!guarded([&service] { service->PreInitialize(); })) return Foundation::Task<>::FromResult();
    return Foundation::Task<>::Run(
        [this, service, guarded] { guarded([this, &service] { InitializeService(*service); }); });
}

void ServicesInitializer::Service_OnServiceInitialized(IInitializable& service, InitializationStatus status) {
    std::lock_guard hold(serviceInitializationLock);
    const auto known = Find(availableServices, service);
    if (status == InitializationStatus::Failed) {
        isAnyServiceInitializationFailed = true;
        CustomDebug::LogErrorFormat("Service {0} initialized with status {1}",
                                    Foundation::Ioc::TypeDisplayName(typeid(service)), status);
        if (known != availableServices.end()) {
            availableServices.erase(known);
            AvailableServices_OnCollectionChanged();
        }
    } else if (known == availableServices.end()) {
        const auto starting = Find(initializingServices, service);
        availableServices.push_back(starting != initializingServices.end() ? *starting : Service(&service));
        AvailableServices_OnCollectionChanged();
    }

    const auto starting = Find(initializingServices, service);
    if (starting != initializingServices.end()) initializingServices.erase(starting);
    if (!initializingServices.empty()) return;
    const InitializationStatus overall =
        isAnyServiceInitializationFailed ? InitializationStatus::Failed : InitializationStatus::Success;
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, overall] { Announce(overall); }}, 0);
}

void ServicesInitializer::Announce(InitializationStatus status) {
    BeforeInitializationCallback(status);
    OnInitialized.Raise(status);
    AfterInitializationCallback(status);
}

}  // namespace Modules::General
