#pragma once

#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

// Gives the sight that the player sees while aiming.
class IProjectileSightSettings {
public:
    virtual ~IProjectileSightSettings() = default;
    virtual Engine::Sprite* SightSprite() const = 0;
    virtual Engine::Color SightColor() const = 0;
};

// Base of the settings of each weapon.
class WeaponSettings : public Engine::SettingsAsset, public IProjectileSightSettings {
public:
    Engine::Sprite* SightSprite() const override { return sightSprite.Get(); }
    Engine::Color SightColor() const override { return sightColor; }
    virtual Trazzle::ProjectileType ProjectileType() const = 0;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(sightSprite, sightColor); }

private:
    Engine::Ref<Engine::Sprite> sightSprite;
    Engine::Color sightColor;
};

}  // namespace Trazzle
