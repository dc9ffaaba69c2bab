#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <vector>

#include "apphost/host/AppHostLayer.h"
#include "core/ioc/ServiceRef.h"

namespace Modules::Vantor {

// Hears of the application's life.
class IAppLifecycleHandler {
public:
    virtual ~IAppLifecycleHandler() = default;
    virtual void OnAppLaunch() = 0;
    virtual void OnAppResume() = 0;
    virtual void OnAppPause() = 0;
    virtual void OnAppQuit() = 0;
};
// Held like a service: a plain object stays, what the scene owns may go.
using AppLifecycleHandlerRef = Foundation::Ioc::ServiceRef<IAppLifecycleHandler>;

class IAppLifecycleHandlerDescriptor {
public:
    virtual ~IAppLifecycleHandlerDescriptor() = default;
    virtual const AppLifecycleHandlerRef& Handler() const = 0;
    virtual AppHostLayer Layer() const = 0;
    virtual int32_t Order() const = 0;
};
using AppLifecycleHandlerDescriptorPointer = std::shared_ptr<const IAppLifecycleHandlerDescriptor>;

class AppLifecycleHandlerDescriptor final : public IAppLifecycleHandlerDescriptor {
public:
    explicit AppLifecycleHandlerDescriptor(AppLifecycleHandlerRef handler,
                                           AppHostLayer layer = AppHostLayer::Application, int32_t order = 0)
        : handler(std::move(handler)), layer(layer), order(order) {}
    const AppLifecycleHandlerRef& Handler() const override { return handler; }
    AppHostLayer Layer() const override { return layer; }
    int32_t Order() const override { return order; }

private:
    AppLifecycleHandlerRef handler;
    AppHostLayer layer;
    int32_t order;
};

// Higher layers come first, and in a layer the lower orders. -1, 0 or 1.
struct AppLifecycleHandlerDescriptorComparer {
    static int Compare(const IAppLifecycleHandlerDescriptor& x, const IAppLifecycleHandlerDescriptor& y);
};

// Each handler is there once, as it was first added. What is added or removed while the handlers are called counts from
// the next time.
class IAppLifecycleDispatcher {
public:
    virtual ~IAppLifecycleDispatcher() = default;
    virtual int Count() const = 0;
    virtual void Add(const AppLifecycleHandlerDescriptorPointer& descriptor) = 0;
    virtual void Remove(const AppLifecycleHandlerDescriptorPointer& descriptor) = 0;
    virtual void Remove(const AppLifecycleHandlerRef& handler) = 0;
    virtual bool Contains(const AppLifecycleHandlerDescriptorPointer& descriptor) const = 0;
    virtual bool Contains(const AppLifecycleHandlerRef& handler) const = 0;
    virtual bool TryGetDescriptor(const AppLifecycleHandlerRef& handler,
                                  AppLifecycleHandlerDescriptorPointer& descriptor) const = 0;

    // Each gives the new descriptor.
    AppLifecycleHandlerDescriptorPointer Add(const AppLifecycleHandlerRef& handler, AppHostLayer layer,
                                             int32_t order = 0);
    AppLifecycleHandlerDescriptorPointer Add(const AppLifecycleHandlerRef& handler, int32_t order = 0) {
        return Add(handler, AppHostLayer::Application, order);
    }
};

class AppLifecycleDispatcher final : public IAppLifecycleDispatcher {
public:
    using Action = std::function<void(IAppLifecycleHandler&)>;

    using IAppLifecycleDispatcher::Add;
    int Count() const override { return static_cast<int>(descriptors.size()); }
    void Add(const AppLifecycleHandlerDescriptorPointer& descriptor) override;
    void Remove(const AppLifecycleHandlerDescriptorPointer& descriptor) override;
    void Remove(const AppLifecycleHandlerRef& handler) override;
    bool Contains(const AppLifecycleHandlerDescriptorPointer& descriptor) const override;
    bool Contains(const AppLifecycleHandlerRef& handler) const override;
    bool TryGetDescriptor(const AppLifecycleHandlerRef& handler,
                          AppLifecycleHandlerDescriptorPointer& descriptor) const override;

    // An error ends both at once; what was held back until then waits for the end of the next walk.
    void EnumerateForward(const Action& action);
    void EnumerateBackward(const Action& action);
    // Goes on after errors, and collects them.
    void EnumerateBackwardSafely(const Action& action, std::vector<std::exception_ptr>& exceptions);

private:
    using Descriptors = std::vector<AppLifecycleHandlerDescriptorPointer>;

    Descriptors Begin();
    void End();
    void AddNow(const AppLifecycleHandlerDescriptorPointer& descriptor);
    void RemoveNow(const AppLifecycleHandlerDescriptorPointer& descriptor);

    Descriptors descriptors;
    Descriptors descriptorsToAdd;
    Descriptors descriptorsToRemove;
    bool isSorted = false;
    bool isInProgress = false;
};

}  // namespace Modules::Vantor
