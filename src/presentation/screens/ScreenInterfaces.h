#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Listening.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

enum class ViewType { None = 0, Screen = 1, Popup = 2, TransitionView = 3 };
ENUM_NAMES(ViewType, None, Screen, Popup, TransitionView)

// Something that ViewManager can stack.
class IView {
public:
    virtual ~IView() = default;
    virtual ViewType Type() const = 0;
    virtual int SortingOrder() const = 0;
    virtual void SetSortingOrder(int value) = 0;
    virtual float ZPosition() const = 0;
    virtual void SetZPosition(float value) = 0;
    virtual void SetVisualOrderSettings() = 0;
    virtual void ResetVisualOrderSettings() = 0;
};

// Listens to its buttons while it is open, and not while it goes.
class IButtonsHolder {
public:
    virtual ~IButtonsHolder() = default;
    virtual void InitializeButtons() {}
    virtual void DeinitializeButtons() { buttons.End(); }

protected:
    Engine::Listening buttons;
};

// Something that takes its time and tells when it is done.
class IAction {
public:
    virtual ~IAction() = default;
    virtual void Run(Engine::Action<> ended) = 0;
};

namespace Ui {

// One of several panels of a screen.
class IUiBehaviour : public IDeinitializable {
public:
    virtual void Enable() = 0;
    // Also called on a panel that was never enabled.
    virtual void Disable() = 0;
};

}  // namespace Ui

namespace Interfaces {

template <class T>
class ICreate {
public:
    virtual ~ICreate() = default;
    virtual T* CreatedObject() const = 0;
    virtual void Create() = 0;
};

}  // namespace Interfaces

}  // namespace Trazzle
