#include <gtest/gtest.h>

#include "apphost/host/AppHost.h"
#include "core/ioc/FluentDescriptor.h"
#include "core/ioc/ServiceContainer.h"
#include "core/ioc/Services.h"

using namespace Foundation;
using namespace Foundation::Ioc;

namespace Fixture {

struct IA {
    virtual ~IA() = default;
};
struct IB {
    virtual ~IB() = default;
};

std::string disposed;

struct A : Engine::Tracked, IA, IDisposable {
    void Dispose() override { disposed += 'A'; }
};
struct OtherA : Engine::Tracked, IA {};
struct B : Engine::Tracked, IB, IDisposable {
    using Constructors = ConstructorList<Takes<IA>>;
    explicit B(ServiceRef<IA> a) : a(a) {}
    void Dispose() override { disposed += 'B'; }
    ServiceRef<IA> a;
};
struct Choosy : Engine::Tracked {
    using Constructors = ConstructorList<Takes<IA>, Takes<IA, IB>, Takes<IB, IA>>;
    explicit Choosy(ServiceRef<IA>) : used("a") {}
    Choosy(ServiceRef<IA>, ServiceRef<IB>) : used("ab") {}
    Choosy(ServiceRef<IB>, ServiceRef<IA>) : used("ba") {}
    std::string used;
};
struct Torn : Engine::Tracked {
    using Constructors = ConstructorList<Takes<IA>, Takes<IB>>;
    explicit Torn(ServiceRef<IA>) {}
    explicit Torn(ServiceRef<IB>) {}
};
struct Gatherer : Engine::Tracked {
    using Constructors = ConstructorList<Takes<Sequence<IA>>>;
    explicit Gatherer(Sequence<IA> all) : count(all.services.size()) {}
    size_t count;
};
struct Hen;
struct Egg : Engine::Tracked {
    using Constructors = ConstructorList<Takes<Hen>>;
    explicit Egg(ServiceRef<Hen>) {}
};
struct Hen : Engine::Tracked {
    using Constructors = ConstructorList<Takes<Egg>>;
    explicit Hen(ServiceRef<Egg>) {}
};
struct Hidden : Engine::Tracked {
    using Constructors = ConstructorList<>;
};

}  // namespace Fixture

using namespace Fixture;

namespace {

using Container = std::shared_ptr<IServiceContainer>;

Container OfTheModules() { return std::make_shared<ServiceContainer>(); }
Container OfAHost() {
    const auto builder = std::make_shared<Modules::Vantor::CommonAppHostBuilder>();
    return {builder, &builder->ServiceContainer()};
}

// Every test runs with both.
class ServiceContainerTest : public testing::TestWithParam<Container (*)()> {};
INSTANTIATE_TEST_SUITE_P(Ioc, ServiceContainerTest, testing::Values(&OfTheModules, &OfAHost),
                         [](const auto& info) { return info.param == &OfAHost ? "OfAHost" : "OfTheModules"; });

std::string ErrorOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const InvalidOperation& error) {
        return error.what();
    }
    return "no error";
}

template <class TImplementation, class... TAbstractions>
void Add(IServiceContainer& container, ServiceLifetime lifetime = ServiceLifetime::Singleton) {
    container.AddService(
        ServiceDescriptor(lifetime, ServiceType::Of<TImplementation>(), {{&ServiceType::Of<TAbstractions>()}...}));
}

}  // namespace

TEST_P(ServiceContainerTest, KeepsEachLifetime) {
    struct {
        ServiceLifetime lifetime;
        bool isSameInOneScope, isSameInTwo;
    } cases[] = {{ServiceLifetime::Singleton, true, true},
                 {ServiceLifetime::Scoped, true, false},
                 {ServiceLifetime::Transient, false, false}};
    for (const auto& one : cases) {
        const Container containerOwner = GetParam()();
        IServiceContainer& container = *containerOwner;
        EXPECT_EQ(container.Count(), 3);
        Add<A, IA>(container, one.lifetime);
        const auto scope = container.CreateScope();
        const auto first = scope->GetService<IA>(), second = scope->GetService<IA>(),
                   other = container.GetService<IA>();
        ASSERT_TRUE(first && second && other);
        EXPECT_EQ(first == second, one.isSameInOneScope) << Engine::NameOf(one.lifetime);
        EXPECT_EQ(first == other, one.isSameInTwo) << Engine::NameOf(one.lifetime);
    }
}

TEST_P(ServiceContainerTest, GivesTheLatestRegistrationAndAllInOrder) {
    const Container containerOwner = GetParam()();
    IServiceContainer& container = *containerOwner;
    EXPECT_FALSE(container.GetService<IA>());
    EXPECT_FALSE(container.GetServices<IA>());
    Add<A, IA>(container);
    Add<OtherA, IA>(container);
    EXPECT_TRUE(container.GetService<IA>().As<OtherA>());
    const auto all = container.GetRequiredServices<IA>();
    ASSERT_EQ(all.size(), 2u);
    EXPECT_TRUE(all[0].As<A>());
    EXPECT_EQ(container.GetRequiredServices(ServiceType::Of<IA>())[1], container.GetService(ServiceType::Of<IA>()));
    Add<Gatherer, Gatherer>(container);
    EXPECT_EQ(container.GetService<Gatherer>()->count, 2u);
    EXPECT_EQ(ErrorOf([&] { container.GetRequiredService<IB>(); }), "There is no service of type 'Fixture.IB'.");
}

TEST_P(ServiceContainerTest, ChoosesTheLargestConstructorItCanServe) {
    const Container containerOwner = GetParam()();
    IServiceContainer& container = *containerOwner;
    Add<Choosy, Choosy>(container, ServiceLifetime::Transient);
    EXPECT_EQ(ErrorOf([&] { container.GetService<Choosy>(); }),
              "No constructor for type 'Fixture.Choosy' can be instantiated using services from the service container "
              "and default values.");
    Add<A, IA>(container);
    EXPECT_EQ(container.GetService<Choosy>()->used, "a");

    const Container fullOwner = GetParam()();
    IServiceContainer& full = *fullOwner;
    Add<A, IA>(full);
    Add<B, IB>(full);
    Add<Choosy, Choosy>(full);
    EXPECT_EQ(full.GetService<Choosy>()->used, "ab");
    Add<Torn, Torn>(full);
    EXPECT_EQ(ErrorOf([&] { full.GetService<Torn>(); }),
              "Unable to activate type 'Fixture.Torn'. The following constructors are ambiguous:\n"
              "Fixture.Torn(Fixture.IA)\nFixture.Torn(Fixture.IB)");
}

TEST_P(ServiceContainerTest, RefusesCyclesAndHiddenConstructors) {
    const Container containerOwner = GetParam()();
    IServiceContainer& container = *containerOwner;
    Add<Hen, Hen>(container);
    Add<Egg, Egg>(container);
    const std::string message =
        "A circular dependency was detected for the service of type 'Fixture.Hen'.\nFixture.Hen ->\nFixture.Egg "
        "->\nFixture.Hen";
    EXPECT_EQ(ErrorOf([&] { container.GetService<Hen>(); }), message);
    EXPECT_EQ(ErrorOf([&] { container.GetService<Hen>(); }), message);
    CreateService<A>(container)
        .BindTo<IA>()
        .SetImplementationFactory([](IServiceProvider& provider) { return provider.GetService(ServiceType::Of<IA>()); })
        .AsSingleton();
    EXPECT_EQ(ErrorOf([&] { container.GetService<IA>(); }),
              "A circular dependency was detected for the service of type 'Fixture.A'.");
    Add<Hidden, Hidden>(container);
    EXPECT_TRUE(ErrorOf([&] {
                    container.GetService<Hidden>();
                }).starts_with("A suitable constructor for type 'Fixture.Hidden' could not be located."));
}

TEST_P(ServiceContainerTest, GuardsExclusiveBindingsAndChangesNothingOnRefusal) {
    const auto bound = [](auto* type, auto... bindings) {
        return ServiceDescriptor(ServiceLifetime::Singleton, ServiceType::Of<std::remove_pointer_t<decltype(type)>>(),
                                 {bindings...});
    };
    const ServiceBinding plain{&ServiceType::Of<IA>()},
        exclusive{&ServiceType::Of<IA>(), ServiceBindingOptions::Exclusive};
    const ServiceBinding other{&ServiceType::Of<IB>()};
    const Container containerOwner = GetParam()();
    IServiceContainer& container = *containerOwner;
    const ServiceDescriptor holder = bound(static_cast<A*>(nullptr), exclusive);
    container.AddService(holder);
    EXPECT_EQ(ErrorOf([&] { container.AddService(bound(static_cast<OtherA*>(nullptr), other, plain)); }),
              "Unable to make a binding between a service of type 'Fixture.OtherA' and a service abstraction of type "
              "'Fixture.IA' because the abstraction is already reserved by another service and marked as exclusive.");
    EXPECT_FALSE(container.GetService(ServiceType::Of<IB>()));
    EXPECT_EQ(container.Count(), 4);
    EXPECT_EQ(ErrorOf([&] { container.AddService(holder); }),
              "Unable to add a new service of type 'Fixture.A'. The service container already contains a service with "
              "the same type.");

    EXPECT_FALSE(container.RemoveService(bound(static_cast<A*>(nullptr), plain)));
    EXPECT_TRUE(container.RemoveService(holder));
    container.AddService(bound(static_cast<OtherA*>(nullptr), plain));
    EXPECT_EQ(
        ErrorOf([&] { container.AddService(holder); }),
        "Unable to make an exclusive binding between a service of type 'Fixture.A' and a service abstraction of type "
        "'Fixture.IA' because the abstraction is already reserved by other services.");
}

TEST_P(ServiceContainerTest, DisposesWhatItMadeInReverseOrder) {
    disposed.clear();
    const Container containerOwner = GetParam()();
    IServiceContainer& container = *containerOwner;
    Add<A, IA>(container);
    Add<B, IB>(container);
    container.GetService<IB>();
    const auto scope = container.CreateScope();
    EXPECT_EQ(scope->GetService<IServiceContainer>(),
              container.GetService<IServiceScopeFactory>().As<IServiceContainer>());
    container.Dispose();
    EXPECT_EQ(disposed, "BA");
    EXPECT_THROW(scope->GetService<IA>(), ObjectDisposed);
    EXPECT_THROW((Add<OtherA, IA>(container)), ObjectDisposed);
}

TEST_P(ServiceContainerTest, TakesFluentRegistrations) {
    const Container containerOwner = GetParam()();
    IServiceContainer& container = *containerOwner;
    const auto instance = ServiceRef<A>(std::make_shared<A>());
    // Under its own class, whatever it is seen as and whatever was given before.
    CreateService(container)
        .SetImplementationInstance(ServiceRef(std::make_shared<OtherA>()))
        .SetImplementationInstance(ServiceRef<IA>(instance))
        .AsSingleton();
    EXPECT_EQ(ErrorOf([&] { Add<A, IB>(container); }),
              "Unable to add a new service of type 'Fixture.A'. The service container already contains a service with "
              "the same type.");
    CreateService(container).SetImplementationInstance(ServiceRef<IA>(instance));  // nothing without an end
    ASSERT_TRUE(container.RemoveService(ServiceDescriptor(instance, {})));
    CreateService<A>(container, instance).BindTo<IA>().BindTo<A>().AsTransient();
    EXPECT_EQ(container.GetService<IA>().As<A>(), instance);
    EXPECT_EQ(container.GetService<A>(), instance);
    int calls = 0;
    CreateService<OtherA>(container)
        .BindTo<IA>()
        .SetImplementationFactory([&calls](IServiceProvider&) {
            ++calls;
            return ServiceObject(std::make_shared<OtherA>());
        })
        .AsTransient();
    container.GetService<IA>();
    container.GetService<IA>();
    EXPECT_EQ(calls, 2);
}

// Where only an object is known, two of them are two services all the same.
TEST(ServiceContainer, TakesObjectsOfWhichNobodySaysWhatTheyAre) {
    const auto a = std::make_shared<A>();
    const auto b = std::make_shared<OtherA>();
    ServiceContainer one, other;
    for (const ServiceObject& object : {ServiceObject(a), ServiceObject(b)}) {
        CreateService(one, object).BindTo<IA>().AsSingleton();
        other.AddService(ServiceDescriptor(object, {{&ServiceType::Of<IA>()}}));
    }
    EXPECT_EQ(one.GetService<IA>().As<OtherA>().Get(), b.get());
    EXPECT_EQ(other.GetService<IA>().As<OtherA>().Get(), b.get());
}

TEST(ServiceContainer, MayGiveNothingForWhatNobodyServes) {
    ServiceContainer strict, lenient(std::make_shared<const ServiceContainerOptions>(
                                 ServiceContainerOptions{.AllowToInjectDefaults = true}));
    Add<B, IB>(strict);
    Add<B, IB>(lenient);
    EXPECT_THROW(strict.GetService<IB>(), InvalidOperation);
    EXPECT_FALSE(lenient.GetService<IB>().As<B>()->a);
}

TEST(ServiceContainer, MayGoBeforeItsScopes) {
    auto container = std::make_unique<ServiceContainer>();
    const auto scope = container->CreateScope();
    container = nullptr;
    EXPECT_THROW(scope->GetService<IA>(), ObjectDisposed);
}

TEST(ServiceContainer, MayDisposeTransientServices) {
    for (const bool captures : {false, true}) {
        disposed.clear();
        ServiceContainer container(std::make_shared<const ServiceContainerOptions>(
            ServiceContainerOptions{.CaptureDisposableTransientServices = captures}));
        Add<A, IA>(container, ServiceLifetime::Transient);
        const auto scope = container.CreateScope();
        scope->GetService<IA>();
        scope->Dispose();
        EXPECT_EQ(disposed, captures ? "A" : "");
    }
}

TEST(Services, RegistersOnlyInstancesOfTheNamedClass) {
    using Modules::General::Services;
    Services::CreateServiceSingleton<IA, A>(ServiceRef<IA>(std::make_shared<OtherA>()));
    EXPECT_FALSE((Services::CreateService<IA, A>(ServiceRef<IA>(std::make_shared<OtherA>()))));
    EXPECT_FALSE(Services::GetService<IA>());
    Services::CreateServiceSingleton<IA, A>();
    EXPECT_EQ(Services::GetService<IA>(), Services::GetRequiredService<IA>());
}
