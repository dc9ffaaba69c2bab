#pragma once

#include "engine/scene/Component.h"
#include "levels/targets/shooters/ShooterComponent.h"

namespace Trazzle {

// Where a finger takes hold of a shooter.
class ShooterTapZone final : public Engine::Component {
public:
    // The nearest one that a press at this place in the world just misses. On a figure or in a wall it misses.
    static ShooterTapZone* FindMissed(Engine::Vector2 place, float margin);

    Trazzle::Shooter* Shooter() const;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Trazzle::Shooter> shooter;
};

// There is none where the whole screen aims.
class ShooterTapZoneDisableComponent final : public ShooterComponent {
public:
    explicit ShooterTapZoneDisableComponent(ShooterTapZone* shooterTapZone) : shooterTapZone(shooterTapZone) {}
    void StartGame() override;
    void Deinitialize() override;

private:
    Engine::Ref<ShooterTapZone> shooterTapZone;
};

}  // namespace Trazzle
