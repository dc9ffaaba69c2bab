/*
 * Gives the modules static access to one shared container, for registering services and for asking
 * for them. The CreateService family starts a fluent descriptor on that container, binds it to an
 * interface and, where an instance is passed, attaches it. Requests go straight to the container,
 * except those of the named accessors, which go through Cached and remember the service once it
 * has been found.
 */
#pragma once

#include <optional>

#include "core/ioc/FluentDescriptor.h"

namespace Modules::General {

// Declarations are enough for the default template arguments below. The accessor bodies are
// compiled where they are called, and there the interface must be complete.
class IAbTestService;
class IAdvertisingManager;
class IAdvertisingManagerSettings;
class IAnalyticsManager;
class IAnalyticsManagerSettings;
class IEventsSamplingService;
class IPrivacyManager;
class ISoundManager;
class IStatisticsManager;
class ISystemPopupService;

// Owns the one container of the module services, and gives everybody access to it.
class Services {
public:
    template <class T>
    using ServiceRef = Foundation::Ioc::ServiceRef<T>;

    static Foundation::Ioc::IServiceContainer& Container();

    template <class T>
    static ServiceRef<T> GetService() {
        return Container().GetService<T>();
    }
    template <class T>
    static ServiceRef<T> GetRequiredService() {
        return Container().GetRequiredService<T>();
    }

    // Begins a registration of TService under TInterface.
    template <class TInterface, class TService>
    static Foundation::Ioc::ServiceFluentDescriptor<TService> CreateService() {
        // The template keyword is needed because the descriptor's type depends on TService.
        return Foundation::Ioc::CreateService<TService>(Container()).template BindTo<TInterface>();
    }
    template <class TInterface, class TService>
    static Foundation::Ioc::ServiceFluentDescriptor<TService> CreateService(const ServiceRef<TService>& instance) {
        return CreateService<TInterface, TService>().SetImplementationInstance(instance);
    }
    // Nothing is begun for an instance that is no TService.
    template <class TInterface, class TService>
    requires(!std::is_same_v<TInterface, TService>) static std::optional<
        Foundation::Ioc::ServiceFluentDescriptor<TService>> CreateService(const ServiceRef<TInterface>& instance) {
        // The cast looks at the object's real class, so an instance seen as TInterface is accepted
        // if it is in fact a TService. With equal types this overload would clash with the one
        // above, which its requires clause prevents.
        const auto service = instance.template As<TService>();
        if (!service) return std::nullopt;
        // The argument is now a ServiceRef<TService>, so this picks the overload that attaches the
        // instance and does not call itself.
        return CreateService<TInterface, TService>(service);
    }
    template <class TInterface, class TService>
    static void CreateServiceScoped() {
        // The descriptor is dropped at the end of the statement, so callers who want to set more
        // must start from CreateService.
        CreateService<TInterface, TService>().AsScoped();
    }
    template <class TInterface, class TService>
    static void CreateServiceSingleton() {
        CreateService<TInterface, TService>().AsSingleton();
    }
    // An instance that is no TService registers nothing.
    template <class TInterface, class TService>
    static void CreateServiceSingleton(const ServiceRef<TInterface>& instance) {
        // Nothing is thrown or returned when the cast fails, so a caller who must know has to test
        // the instance first. A missing instance ends the same way.
        if (const auto service = instance.template As<TService>())
            CreateService<TInterface, TService>(service).AsSingleton();
    }

    template <class T>
    static Foundation::Ioc::KilnFluentDescriptor<T> CreateKilnService() {
        return Foundation::Ioc::CreateKilnService<T>(Container());
    }
    // The object exists already, so creation on demand is switched off and the descriptor is told
    // to use the instance.
    template <class TInterface, class TService>
    static Foundation::Ioc::KilnFluentDescriptor<TService> CreateKilnService(TService* instance) {
        return CreateKilnService<TService>()
            .template BindTo<TInterface>()
            .SetInstantiateOnDemand(false)
            .SetImplementationInstance(instance)
            .SetUseInstance();
    }

    // The services that the game asks for most: none until they register, kept from then on. Callers include the
    // interface they ask for.
    template <class T = IAdvertisingManager>
    static ServiceRef<T> AdvertisingManager() {
        return Cached<T>();
    }
    template <class T = ISoundManager>
    static ServiceRef<T> SoundManager() {
        return Cached<T>();
    }
    template <class T = IAbTestService>
    static ServiceRef<T> AbTestService() {
        return Cached<T>();
    }
    template <class T = IAdvertisingManagerSettings>
    static ServiceRef<T> AdvertisingManagerSettings() {
        return Cached<T>();
    }
    template <class T = IStatisticsManager>
    static ServiceRef<T> StatisticsManager() {
        return Cached<T>();
    }
    template <class T = IAnalyticsManager>
    static ServiceRef<T> AnalyticsManager() {
        return Cached<T>();
    }
    template <class T = IAnalyticsManagerSettings>
    static ServiceRef<T> AnalyticsManagerSettings() {
        return Cached<T>();
    }
    template <class T = IPrivacyManager>
    static ServiceRef<T> PrivacyManager() {
        return Cached<T>();
    }
    template <class T = ISystemPopupService>
    static ServiceRef<T> SystemPopupService() {
        return Cached<T>();
    }
    template <class T = IEventsSamplingService>
    static ServiceRef<T> EventsSamplingService() {
        return Cached<T>();
    }

private:
    template <class T>
    static ServiceRef<T> Cached() {
        // There is one such variable for each T, shared by all accessors that use this T. It also
        // keeps a plain object alive after RemoveService, and a newer registration does not
        // replace it.
        static ServiceRef<T> service;
        // Asks the container again on each call as long as the service is missing. If the scene
        // destroys an object held here, the reference reads as missing and the next call looks for
        // a successor.
        if (!service) service = GetService<T>();
        return service;
    }
};

}  // namespace Modules::General
