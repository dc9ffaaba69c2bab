#pragma once

#include "core/assets/SerializationHelpers.h"
#include "core/init/Scheduler.h"
#include "core/ioc/EventDispatcher.h"
#include "core/store/CustomDebug.h"
#include "engine/scene/Template.h"
#include "uikit/core/UiBaseItem.h"

namespace Modules::UiKit {

// Sent when a screen or popup begins to show or to hide. T is its definition.
template <class T>
class UiBaseItemShowStarted : public Foundation::Ioc::IEvent {
public:
    explicit UiBaseItemShowStarted(T definition) : definition(std::move(definition)) {}
    const T& Definition() const { return definition; }

private:
    T definition;
};
template <class T>
class UiBaseItemHideStarted : public Foundation::Ioc::IEvent {
public:
    explicit UiBaseItemHideStarted(T definition) : definition(std::move(definition)) {}
    const T& Definition() const { return definition; }

private:
    T definition;
};

// Base of the two managers of the kit. T is UiScreen or UiPopup.
template <class T>
class UiBaseManager : public Engine::Component {
public:
    using Definition = std::remove_cvref_t<decltype(std::declval<T>().ItemType())>;
    using Items = General::SerializableDictionary<Definition, Engine::Ref<T>>;
    using Settings = typename T::Settings;
    using StateEvents = typename T::StateEvents;

    void Initialize(Engine::Camera* currentUiCamera) { uiCamera = currentUiCamera; }
    bool IsAnyItemsShown() const { return static_cast<bool>(activeItem); }
    // Whether there is a template for it.
    bool ContainsItem(const Definition& type) const { return itemsBlueprints.ContainsKey(type); }
    const Items& ItemsBlueprints() const { return itemsBlueprints; }

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(sortingOrder, sortingLayerName, activeItemsRoot, usedItemsRoot, poolItems, itemsBlueprints);
    }

protected:
    int SortingOrder() const { return sortingOrder; }
    const std::string& SortingLayerName() const { return sortingLayerName; }
    Engine::Node* UsedItemsRoot() const { return usedItemsRoot.Get(); }
    Engine::Camera* UiCamera() const { return uiCamera.Get(); }
    bool PoolsItems() const { return poolItems; }
    T* ActiveItem() const { return activeItem.Get(); }
    void SetActiveItem(T* value) { activeItem = value; }

    // The one that was used before, or a new one. Nothing, and the warning, for an unknown definition, which counts as
    // closed.
    T* ItemByType(const Definition& type, const StateEvents& stateEvents, const char* warning) {
        if (const auto used = usedItems.Get(type, nullptr)) {
            used->FinishTransition();
            used->Owner().SetParent(activeItemsRoot.Get());
            used->Owner().SetActive(true);  // as a new one is, when it prepares what it shows
            return used.Get();
        }
        const auto blueprint = itemsBlueprints.Get(type, nullptr);
        if (!blueprint) {
            General::CustomDebug::LogWarningFormat(warning, type.name);
            CloseSoon(stateEvents);
            return nullptr;
        }
        T& item = Engine::Instantiate(*blueprint, activeItemsRoot.Get());
        if (poolItems) usedItems.Set(type, &item);
        return &item;
    }
    // False for one that lacks something, such as a service, which the log names. It counts as closed.
    bool Prepare(T& item, const Definition& type, Settings settings, const StateEvents& stateEvents) {
        const auto prepare = [&] {
            if (settings) settings->RequireFunctions();
            item.Initialize(std::move(settings), stateEvents);
        };
        if (Engine::Guarded("preparing \"" + type.name + '"', prepare)) return true;
        item.Owner().SetActive(false);
        CloseSoon(stateEvents);
        return false;
    }

private:
    // In the next frame, since whoever shows it is still at work.
    void CloseSoon(const StateEvents& stateEvents) {
        if (stateEvents)
            General::Scheduler::Instance().CallMethodWithDelay(this, {this, [stateEvents] { stateEvents->Hide(); }}, 0);
    }

    int sortingOrder = 0;
    std::string sortingLayerName;
    Engine::Ref<Engine::Node> activeItemsRoot;
    Engine::Ref<Engine::Node> usedItemsRoot;
    Engine::Ref<T> activeItem;
    Engine::Ref<Engine::Camera> uiCamera;
    bool poolItems = true;
    Items itemsBlueprints;
    Items usedItems;
};

}  // namespace Modules::UiKit
