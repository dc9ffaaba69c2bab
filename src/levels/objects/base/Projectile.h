#pragma once

#include <memory>
#include <vector>

#include "engine/render/SpriteRenderer.h"
#include "game/ManagerInterfaces.h"
#include "game/types/CollidableObjectType.h"
#include "game/types/ShooterColorType.h"
#include "game/types/WeaponType.h"
#include "levels/objects/base/CollisionNotifier.h"
#include "levels/objects/base/ComponentList.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/base/PreviousFrameRigidbody2D.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

class CollidableObject;
class ProjectileComponent;

// What a weapon shoots. It holds its body and its picture; everything it does is in the components of its kind, which
// are made anew for every shot.
class Projectile : public Engine::Component, public IDeinitializable, public ICoinCollector, public ILaserDestroyable {
public:
    using Trajectory = std::vector<Engine::Vector2>;
    using Components = ComponentList<ProjectileComponent>;

    Engine::Event<const Trajectory&> OnShouldShot;  // along these points
    Engine::Event<> OnShouldStop;
    Engine::Event<CollidableObject*> OnShouldSmash;
    Engine::Event<Projectile*> OnShouldDestroy;
    Engine::Event<bool> OnShouldLaserDestroy;  // true: at once

    virtual Trazzle::ProjectileType Type() const = 0;

    void SetupColorType(ShooterColorType value) { colorType = value; }
    void Initialize(WeaponType weaponType);
    void InvokeShotEvent(const Trajectory& trajectory);
    void Deinitialize() override;

    void StopTrajectoryPath() {
        isFlying = false;
        OnShouldStop.Raise();
    }
    void Smash(CollidableObject* collidableObject) {
        isFlying = false;
        OnShouldSmash.Raise(collidableObject);
    }
    void Destroy() { OnShouldDestroy.Raise(this); }
    void StartLaserDestroy() override { OnShouldLaserDestroy.Raise(false); }
    void StartImmediatelyLaserDestroy() { OnShouldLaserDestroy.Raise(true); }

    ShooterColorType ColorType() const { return colorType; }
    // Until it sticks in something or breaks.
    bool IsFlying() const { return isFlying; }
    // That was a while ago: long enough for it to drop from the ceiling upon somebody. It is only a thing now, which
    // pushes nothing by itself and hurts no friend.
    bool IsSpent() const { return secondsSinceFlight > 2; }
    Engine::Rigidbody* MainRigidbody2D() const { return mainRigidbody2D.Get(); }
    Trazzle::PreviousFrameRigidbody2D* PreviousFrameRigidbody2D() const { return previousFrame.get(); }
    Engine::Node* Root() const { return root.Get(); }
    Engine::Node* ProjectileSpriteRoot() const { return mainRenderer ? &mainRenderer->Owner() : nullptr; }
    CollisionNotifier* ProjectileCollisionNotifier() const { return projectileCollisionNotifier.Get(); }
    Engine::Vector2 CurrentPosition() const override { return mainRigidbody2D->Position(); }

    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    // In the order in which they work, new ones for each shot.
    virtual Components CoreComponents() const { return {}; }

    Engine::Ref<Engine::Rigidbody> mainRigidbody2D;
    std::vector<CollidableObjectType> typesThatDestroyProjectile;
    std::vector<PhysicalLevelObjectType> physicalLevelObjectTypes;
    Engine::Ref<CollisionNotifier> projectileCollisionNotifier;
    Engine::Ref<Engine::SpriteRenderer> mainRenderer;
    Engine::Ref<Engine::Node> root;

private:
    Components projectileComponents;
    std::shared_ptr<Trazzle::PreviousFrameRigidbody2D> previousFrame;
    ShooterColorType colorType = ShooterColorType::None;
    bool isFlying = false;
    float secondsSinceFlight = 0;
};

}  // namespace Trazzle
