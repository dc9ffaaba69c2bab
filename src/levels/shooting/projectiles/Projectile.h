#pragma once

#include <vector>

#include "engine/physics/Rigidbody.h"
#include "levels/objects/base/ShooterColorType.h"
#include "levels/shooting/weapons/WeaponType.h"

namespace Trazzle {

// What a weapon shoots.
// PROVISIONAL: it stays where it is put.
class Projectile final : public Engine::Component {
public:
    // The path that it shall take.
    Engine::Event<const std::vector<Engine::Vector2>&> OnShouldShot;

    Engine::Rigidbody* MainRigidbody2D() const { return mainRigidbody2D.Get(); }
    void SetupColorType(ShooterColorType value) { colorType = value; }
    void Initialize(WeaponType) {}
    void InvokeShotEvent(const std::vector<Engine::Vector2>& trajectory) { OnShouldShot.Raise(trajectory); }

    void Fields(Engine::FieldVisitor& visit) override { visit("mainRigidbody2D", mainRigidbody2D); }

private:
    Engine::Ref<Engine::Rigidbody> mainRigidbody2D;
    ShooterColorType colorType = ShooterColorType::None;
};

}  // namespace Trazzle
