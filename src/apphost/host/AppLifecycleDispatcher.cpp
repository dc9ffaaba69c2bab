#include "apphost/host/AppLifecycleDispatcher.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace Modules::Vantor {

int AppLifecycleHandlerDescriptorComparer::Compare(const IAppLifecycleHandlerDescriptor& x,
                                                   const IAppLifecycleHandlerDescriptor& y) {
    if (x.Layer() != y.Layer()) return x.Layer() > y.Layer() ? -1 : 1;
    if (x.Order() != y.Order()) return x.Order() < y.Order() ? -1 : 1;
    return 0;
}

AppLifecycleHandlerDescriptorPointer IAppLifecycleDispatcher::Add(const AppLifecycleHandlerRef& handler,
                                                                  AppHostLayer layer, int32_t order) {
    const auto descriptor = std::make_shared<const AppLifecycleHandlerDescriptor>(handler, layer, order);
    Add(descriptor);
    return descriptor;
}

void AppLifecycleDispatcher::Add(const AppLifecycleHandlerDescriptorPointer& descriptor) {
    if (isInProgress) {
        descriptorsToAdd.push_back(descriptor);
    } else {
        AddNow(descriptor);
    }
}

void AppLifecycleDispatcher::Remove(const AppLifecycleHandlerDescriptorPointer& descriptor) {
    if (isInProgress) {
        descriptorsToRemove.push_back(descriptor);
    } else {
        RemoveNow(descriptor);
    }
}

void AppLifecycleDispatcher::Remove(const AppLifecycleHandlerRef& handler) {
    AppLifecycleHandlerDescriptorPointer descriptor;
    if (TryGetDescriptor(handler, descriptor)) Remove(descriptor);
}

bool AppLifecycleDispatcher::Contains(const AppLifecycleHandlerDescriptorPointer& descriptor) const {
    return std::find(descriptors.begin(), descriptors.end(), descriptor) != descriptors.end();
}

bool AppLifecycleDispatcher::Contains(const AppLifecycleHandlerRef& handler) const {
    AppLifecycleHandlerDescriptorPointer descriptor;
    return TryGetDescriptor(handler, descriptor);
}

bool AppLifecycleDispatcher::TryGetDescriptor(const AppLifecycleHandlerRef& handler,
                                              AppLifecycleHandlerDescriptorPointer& descriptor) const {
    const auto found = std::find_if(descriptors.begin(), descriptors.end(),
                                    [&handler](const auto& one) { return one->Handler() == handler; });
    descriptor = found == descriptors.end() ? nullptr : *found;
    return descriptor != nullptr;
}

void AppLifecycleDispatcher::EnumerateForward(const Action& action) {
    if (!action) return;
    for (const auto& descriptor : Begin()) {
        if (descriptor->Handler()) action(*descriptor->Handler());
    }
    End();
}

void AppLifecycleDispatcher::EnumerateBackward(const Action& action) {
    if (!action) return;
    for (const auto& descriptor : Begin() | std::views::reverse) {
        if (descriptor->Handler()) action(*descriptor->Handler());
    }
    End();
}

void AppLifecycleDispatcher::EnumerateBackwardSafely(const Action& action,
                                                     std::vector<std::exception_ptr>& exceptions) {
    if (!action) return;
    EnumerateBackward([&](IAppLifecycleHandler& handler) {
        try {
            action(handler);
        } catch (...) {
            exceptions.push_back(std::current_exception());
        }
    });
}

// The list as it stands: a handler may start a walk of its own, at whose end it changes.
AppLifecycleDispatcher::Descriptors AppLifecycleDispatcher::Begin() {
    isInProgress = true;
    if (std::exchange(isSorted, true)) return descriptors;
    std::stable_sort(descriptors.begin(), descriptors.end(), [](const auto& x, const auto& y) {
        return AppLifecycleHandlerDescriptorComparer::Compare(*x, *y) < 0;
    });
    return descriptors;
}

// A handler that was removed and added again stays, as it was added last.
void AppLifecycleDispatcher::End() {
    for (const auto& descriptor : std::exchange(descriptorsToRemove, {})) RemoveNow(descriptor);
    for (const auto& descriptor : std::exchange(descriptorsToAdd, {})) AddNow(descriptor);
    isInProgress = false;
}

void AppLifecycleDispatcher::AddNow(const AppLifecycleHandlerDescriptorPointer& descriptor) {
    if (Contains(descriptor->Handler())) return;
    descriptors.push_back(descriptor);
    isSorted = false;
}

void AppLifecycleDispatcher::RemoveNow(const AppLifecycleHandlerDescriptorPointer& descriptor) {
    if (std::erase(descriptors, descriptor) > 0) isSorted = false;
}

}  // namespace Modules::Vantor
