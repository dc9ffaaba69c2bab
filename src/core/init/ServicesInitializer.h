#pragma once

#include <mutex>
#include <vector>

#include "core/async/Task.h"
#include "core/ioc/FluentDescriptor.h"
#include "core/ioc/IRegisterable.h"

namespace Modules::General {

// A back-end service that a manager brings up. It reports once it is ready, from any thread.
class IInitializable {
public:
    virtual ~IInitializable() = default;
    virtual Engine::Event<IInitializable&, InitializationStatus>& OnServiceInitialized() = 0;
    // Then PreInitialize runs on the main thread, and the rest on a worker.
    virtual bool IsAsyncInitializationEnabled() const = 0;
    virtual void PreInitialize() {}
    virtual void SetUserConsent(bool isConsentAvailable) = 0;
    virtual void Initialize() = 0;
};

// Base of the managers with interchangeable back-end services: starts them one after another, keeps those that came
// up, and announces one result on the main thread when the last one has reported.
class ServicesInitializer : public Engine::Tracked {
public:
    Engine::Event<InitializationStatus> OnInitialized;

protected:
    using Service = Foundation::Ioc::ServiceRef<IInitializable>;

    // With the next result, whatever it is, the manager becomes the one service of that interface, and the queue goes
    // on. Called before Initialize.
    template <class TInterface, class TManager>
    static void RegisterWhenInitialized(TManager& manager, Foundation::Ioc::IServiceContainer& container,
                                        Engine::Action<> onComplete,
                                        Engine::Action<IRegisterable&, InitializationStatus> onError) {
        manager.OnInitialized.Add(&manager, [&manager, &container, onComplete, onError,
                                             isDone = false](InitializationStatus status) mutable {
            if (std::exchange(isDone, true)) return;
            Foundation::Ioc::CreateService<TManager>(container, Foundation::Ioc::ServiceRef<TManager>(&manager))
                .template BindTo<TInterface>()
                .AsSingleton();
            if (status == InitializationStatus::Warning || status == InitializationStatus::Failed) {
                onError(manager, status);
            } else {
                onComplete();
            }
        });
    }

    // Services that are still being initialized are not started again. Returns at the first wait.
    void Initialize(const std::vector<Service>& services);
    // Those that reported anything but a failure.
    const std::vector<Service>& AvailableServices() const { return availableServices; }

    virtual void BeforeInitializationCallback(InitializationStatus) {}
    virtual void AfterInitializationCallback(InitializationStatus) {}
    // On whatever thread the service reports from.
    virtual void AvailableServices_OnCollectionChanged() {}

private:
    void InitializeNext(std::vector<Service> waiting);
    void InitializeService(IInitializable& service);
    Foundation::Task<> InitializeServiceAsync(const Service& service);
    void Service_OnServiceInitialized(IInitializable& service, InitializationStatus status);
    void Announce(InitializationStatus status);

    std::recursive_mutex serviceInitializationLock;
    std::vector<Service> availableServices;
    std::vector<Service> initializingServices;
    bool isAnyServiceInitializationFailed = false;
};

}  // namespace Modules::General
