#pragma once

#include <optional>

#include "game/types/ShooterColorType.h"
#include "levels/objects/base/ComponentList.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// One concern of a level object. Initialized for every play and every return to the beginning, always from a clean
// state; listens only while it is enabled.
class LevelObjectComponent : public Engine::Listener {
public:
    using ClassBase = LevelObjectComponent;  // content may name components

    virtual void Enable() {}
    virtual void Disable() {}
    virtual void Fields(Engine::FieldVisitor&) {}
};

// One that needs its owner alone.
template <class T>
class LevelObjectComponentTemplate : public LevelObjectComponent {
public:
    virtual void Initialize(T& owner) { levelObject = &owner; }

protected:
    T* levelObject = nullptr;
};

// A level object that is put together from components.
class ComponentLevelObject : public LevelObject {
public:
    virtual bool ShouldResetComponentsOnReturn() const { return true; }

    void SetData(const DataRef& data) override;
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;

protected:
    // Makes the components on the first call.
    virtual void InitializeComponents() = 0;
    virtual void EnableComponents() = 0;
    virtual void DisableComponents() = 0;
    void OnShouldFinishReturnToInitialState() override;
};

// One whose components need it alone.
template <class T, class C = LevelObjectComponentTemplate<T>>
class ComponentLevelObjectOf : public ComponentLevelObject {
protected:
    using Components = ComponentList<C>;

    // In the order in which they work. They serve for good.
    virtual Components CreateComponents() const = 0;

    void InitializeComponents() final {
        if (components.IsEmpty()) components = CreateComponents();
        components.Call([this](C& component) { component.Initialize(static_cast<T&>(*this)); });
    }
    void EnableComponents() final { components.Call(&C::Enable); }
    void DisableComponents() override { components.End(&C::Disable); }

private:
    Components components;
};

// One that has a colour.
class ComponentLevelObjectColors : public ComponentLevelObject {
public:
    // None, after a line in the log, while there is none.
    virtual ShooterColorType ColorType() const;
    virtual bool ShouldLoadColorData() const { return true; }
    bool IsColorsDataLoaded() const { return loadedDataColors.has_value(); }

    void SetData(const DataRef& data) override;
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;

protected:
    virtual void RefreshVisualColor() = 0;
    void FinishReturnToInitialState() override;

private:
    std::optional<ShooterColorType> loadedDataColors;
};

}  // namespace Trazzle
