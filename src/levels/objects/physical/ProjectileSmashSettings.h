#pragma once

#include "game/content/SettingsAssetData.h"
#include "game/types/CollidableObjectType.h"
#include "presentation/tweens/CameraShakeSettings.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How a projectile breaks on one kind of thing.
struct ProjectileSmashData : Levels::SettingsAssetBaseData<CollidableObjectType> {
    NumberAnimation gravityScaleAnimation;
    float savedVelocityPart = 0;
    float aditionalSmashForce = 0;
    float torque = 0;

    void Fields(Engine::FieldVisitor& visit);
};

class ProjectileSmashSettings final : public Levels::SettingsAssetData<ProjectileSmashData> {
public:
    using Data = ProjectileSmashData;
    // Nothing, after a warning, for a kind without a record.
    const Data* Find(CollidableObjectType type) const { return FindData(type); }
};

struct ProjectileSmashShakeData : Levels::SettingsAssetBaseData<CollidableObjectType> {
    CameraShakeSettings::Shake shake;

    void Fields(Engine::FieldVisitor& visit);
};

class ProjectileSmashShakeSettings final : public Levels::SettingsAssetData<ProjectileSmashShakeData> {
public:
    using Data = ProjectileSmashShakeData;
    const CameraShakeSettings::Shake* FindShake(CollidableObjectType type) const {
        const Data* data = FindData(type);
        return data ? &data->shake : nullptr;
    }
};

}  // namespace Trazzle
