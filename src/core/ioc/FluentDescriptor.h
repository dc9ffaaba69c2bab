#pragma once

#include "core/ioc/ServiceContainer.h"
#include "engine/scene/Template.h"

namespace Foundation::Ioc {

// A registration put together step by step; the finishing call adds it to the container:
//     CreateService<Shop>(container, shop).BindTo<IShop>().AsSingleton();
template <class TFluentInterface>
class FluentDescriptorBase : public IServiceDescriptor {
public:
    ServiceLifetime Lifetime() const override { return lifetime; }
    const ServiceType* ImplementationType() const override { return implementationType; }
    std::vector<ServiceBinding> Bindings() const override { return abstractions; }
    ServiceObject ImplementationInstance() const override { return implementationInstance; }
    ServiceFactory ImplementationFactory() const override { return implementationFactory; }

    TFluentInterface& SetLifetime(ServiceLifetime value) {
        lifetime = value;
        return Self();
    }
    // Each call adds one more abstraction.
    TFluentInterface& BindTo(const ServiceType& abstractionType,
                             ServiceBindingOptions options = ServiceBindingOptions::Default) {
        abstractions.push_back({&abstractionType, options});
        return Self();
    }
    template <class TAbstraction>
    TFluentInterface& BindTo(ServiceBindingOptions options = ServiceBindingOptions::Default) {
        return BindTo(ServiceType::Of<TAbstraction>(), options);
    }

    void Apply() { container->AddService(*this); }
    void AsSingleton() { SetLifetime(ServiceLifetime::Singleton).Apply(); }
    void AsScoped() { SetLifetime(ServiceLifetime::Scoped).Apply(); }
    void AsTransient() { SetLifetime(ServiceLifetime::Transient).Apply(); }

protected:
    explicit FluentDescriptorBase(IServiceContainer& container, const ServiceType* type = nullptr)
        : implementationType(type), container(&container) {}
    TFluentInterface& Self() { return static_cast<TFluentInterface&>(*this); }

    const ServiceType* implementationType;
    ServiceObject implementationInstance;
    ServiceFactory implementationFactory;

private:
    IServiceContainer* container;
    ServiceLifetime lifetime = ServiceLifetime::Singleton;
    std::vector<ServiceBinding> abstractions;
};

// The implementation type is T, also when the instance is of a class below it.
template <class T>
class ServiceFluentDescriptor : public FluentDescriptorBase<ServiceFluentDescriptor<T>> {
public:
    explicit ServiceFluentDescriptor(IServiceContainer& container)
        : FluentDescriptorBase<ServiceFluentDescriptor<T>>(container, &ServiceType::Of<T>()) {}

    ServiceFluentDescriptor& SetImplementationInstance(const ServiceRef<T>& instance) {
        this->implementationInstance = instance.template As<Engine::Tracked>();
        return *this;
    }
    ServiceFluentDescriptor& SetImplementationFactory(ServiceFactory factory) {
        this->implementationFactory = std::move(factory);
        return *this;
    }
};

// The implementation type is chosen as one goes.
template <>
class ServiceFluentDescriptor<void> : public FluentDescriptorBase<ServiceFluentDescriptor<void>> {
public:
    explicit ServiceFluentDescriptor(IServiceContainer& container) : FluentDescriptorBase(container) {}

    // The class of the instance, unless another was set.
    const ServiceType* ImplementationType() const override {
        if (implementationType || !implementationInstance) return implementationType;
        return &ServiceType::OfObject(*implementationInstance);
    }
    ServiceFluentDescriptor& SetImplementationType(const ServiceType& type) {
        implementationType = &type;
        return *this;
    }
    template <class TImplementation>
    ServiceFluentDescriptor& SetImplementationType() {
        return SetImplementationType(ServiceType::Of<TImplementation>());
    }
    template <class T>
    ServiceFluentDescriptor& SetImplementationInstance(const ServiceRef<T>& instance) {
        implementationInstance = instance.template As<Engine::Tracked>();
        return *this;
    }
    ServiceFluentDescriptor& SetImplementationFactory(ServiceFactory factory) {
        implementationFactory = std::move(factory);
        return *this;
    }
};

// A component whose template is loaded by path or given; each service object is a copy in the scene, unless the
// loaded one itself is wanted.
template <class T>
class KilnFluentDescriptor : public FluentDescriptorBase<KilnFluentDescriptor<T>> {
public:
    explicit KilnFluentDescriptor(IServiceContainer& container)
        : FluentDescriptorBase<KilnFluentDescriptor<T>>(container, &ServiceType::Of<T>()),
          resource(std::make_shared<Resource>()) {
        this->implementationFactory = [resource = resource](IServiceProvider&) { return resource->CreateInstance(); };
    }

    KilnFluentDescriptor& SetPathToResource(std::string path) {
        resource->path = std::move(path);
        return *this;
    }
    KilnFluentDescriptor& SetReferenceToResource(T* reference) {
        resource->reference = reference;
        return *this;
    }
    KilnFluentDescriptor& SetKeepReferenceToResource(bool keeps) {
        resource->keepsReference = keeps;
        return *this;
    }
    KilnFluentDescriptor& SetInstantiateOnDemand(bool instantiates) {
        resource->instantiates = instantiates;
        return *this;
    }
    KilnFluentDescriptor& SetImplementationInstance(T* instance) {
        this->implementationInstance = ServiceObject(instance);
        return *this;
    }
    // The given instance is the service; nothing is loaded.
    KilnFluentDescriptor& SetUseInstance() {
        this->implementationFactory = {};
        return *this;
    }

private:
    struct Resource {
        std::string path;
        Engine::Ref<T> reference;
        bool keepsReference = false;
        bool instantiates = true;

        ServiceObject CreateInstance() {
            T* source = reference ? reference.Get() : Engine::Assets::Load<T>(path);
            if (keepsReference) reference = source;
            if (!instantiates) return ServiceObject(source);
            if (!source) throw Engine::MissingReference(typeid(T).name());
            return ServiceObject(&Engine::Instantiate(*source));
        }
    };
    std::shared_ptr<Resource> resource;
};

template <class T>
ServiceFluentDescriptor<T> CreateService(IServiceContainer& container) {
    return ServiceFluentDescriptor<T>(container);
}
template <class T>
ServiceFluentDescriptor<T> CreateService(IServiceContainer& container, const ServiceRef<T>& instance) {
    return ServiceFluentDescriptor<T>(container).SetImplementationInstance(instance);
}
inline ServiceFluentDescriptor<void> CreateService(IServiceContainer& container) {
    return ServiceFluentDescriptor<void>(container);
}
inline ServiceFluentDescriptor<void> CreateService(IServiceContainer& container, const ServiceType& type) {
    return CreateService(container).SetImplementationType(type);
}
template <class T>
KilnFluentDescriptor<T> CreateKilnService(IServiceContainer& container) {
    return KilnFluentDescriptor<T>(container);
}

}  // namespace Foundation::Ioc
