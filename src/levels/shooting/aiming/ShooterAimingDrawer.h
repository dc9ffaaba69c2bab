#pragma once

#include <string>
#include <vector>

#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/ManagerInterfaces.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

class GravitygunAimVfx;
enum class WeaponType;

// Turns the finger's places into what the player sees while aiming, and into the points that the weapon shoots along.
// Places are in the world: the touch, and where the shot starts.
class ShooterAimingDrawer : public Engine::Listener, public IDeinitializable {
public:
    using Trajectory = std::vector<Engine::Vector2>;

    virtual Engine::Vector2 CurrentDirection() const { return currentDirection; }
    void SetCurrentDirection(Engine::Vector2 value) { currentDirection = value; }
    virtual Engine::Vector2 StartDirection() const = 0;
    virtual Trajectory CurrentProjectileTrajectory() const = 0;
    // Whether there is anything to shoot along.
    bool IsEnoughtTrajectoryDrawed() const { return CurrentProjectileTrajectory().size() > 1; }
    // How much ink has gone into it.
    virtual float PathDistance() const { return 0; }

    virtual void Initialize(Engine::Node* levelTransform, WeaponType type);
    void Deinitialize() override;

    virtual void StartDrawing(Engine::Vector2 touchPosition);
    virtual void DrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition);
    virtual void EndDrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition);
    virtual void ClearDraw(bool isImmediately);
    // What was drawn is hidden while the weapon is being reloaded.
    virtual void SetReloadVisualEnabled(bool value);

    // Of the next fading out; 0 for the drawer's own.
    void SetClearDuration(float duration) { clearDuration = duration; }
    void SetInitalClearDuration() { clearDuration = 0; }

protected:
    virtual void ApplySettings(WeaponType type) = 0;
    virtual std::string UnderFingerFxKey() const { return {}; }
    virtual std::string DrawSfxKey() const { return {}; }
    void PlaySound();
    void StopSound();
    float ClearDuration() const { return clearDuration; }

private:
    Effects::EffectLoan effectHandler;
    Engine::Guid drawSoundGuid;
    float clearDuration = 0;
    Engine::Vector2 currentDirection;
};

// For the weapons that shoot straight: the ray from the weapon through the finger.
class ShooterRayAimingDrawer : public ShooterAimingDrawer {
public:
    Engine::Vector2 StartDirection() const override;
    Trajectory CurrentProjectileTrajectory() const override { return trajectory; }

protected:
    ShooterRayAimingDrawer();

    float rendererMagnitude;  // the length of the ray
    Trajectory trajectory;
};

// A straight line to a sight under the finger.
class ShooterLineAimingDrawer final : public ShooterRayAimingDrawer {
public:
    void Initialize(Engine::Node* levelTransform, WeaponType type) override;
    void Deinitialize() override;
    void StartDrawing(Engine::Vector2 touchPosition) override;
    void DrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition) override;
    void ClearDraw(bool isImmediately) override;
    void SetReloadVisualEnabled(bool value) override;

private:
    void ApplySettings(WeaponType type) override;

    Engine::Ref<Engine::SpriteRenderer> scopeObject;
    Engine::Color scopeObjectColor;
    Engine::Ref<Engine::LineRenderer> shotRenderer;
    Engine::Gradient shotRendererGradient;
    float renderOffset = 0;  // the line begins so far from the weapon
};

// The beam of the gravity gun, up to the first thing in its way.
class ShooterFxAimingDrawer final : public ShooterRayAimingDrawer {
public:
    void Initialize(Engine::Node* levelTransform, WeaponType type) override;
    void Deinitialize() override;
    void StartDrawing(Engine::Vector2 touchPosition) override;
    void DrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition) override;
    void ClearDraw(bool isImmediately) override;

private:
    void ApplySettings(WeaponType) override {}
    void GravitygunWeapon_OnShouldThrowObject(Engine::Vector2) { ClearDraw(true); }
    void GravitygunWeapon_OnShouldPullObject(Engine::Node*, Engine::Vector2) { ClearDraw(true); }

    Engine::Ref<GravitygunAimVfx> shotRenderer;
    bool isBeamPlaying = false;
};

}  // namespace Trazzle
