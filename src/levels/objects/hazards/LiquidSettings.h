#pragma once

#include <string>
#include <vector>

#include "engine/storage/SettingsAsset.h"
#include "game/types/CollidableObjectType.h"

namespace Trazzle {

enum class LiquidLevelObjectType { None = 0, Acid = 1, Lava = 2 };
ENUM_NAMES(LiquidLevelObjectType, None, Acid, Lava)

// What a kind of liquid looks like; all of them do the same.
struct LiquidLevelObjectVisual {
    LiquidLevelObjectType type = LiquidLevelObjectType::None;
    Engine::Color textureColor;
    std::string projectileCollisionEffectKey;  // something falls in

    void Fields(Engine::FieldVisitor& visit);
};

// How acid and lava move, slow down and destroy. The surface is counted in frames, not in seconds.
class LiquidSettings final : public Engine::SettingsAsset {
public:
    // What slows a body down, by the kind of the collider with which it came in.
    struct AdditionalDragData {
        CollidableObjectType type = CollidableObjectType::None;
        float additionalLinearDrag = 0;
        float additionalAngularDrag = 0;

        void Fields(Engine::FieldVisitor& visit);
    };

    float idleImpulsMagnitude = 0.02f;
    float idleImpulsPeriod = 0.02f;              // seconds
    float falledObjectImpulsMultiplier = 0.02f;  // of speed times mass
    float spring = 0.02f;
    float damping = 0.04f;
    float spread = 0.05f;
    int passesCount = 8;  // of spreading, in a frame
    float distanceBetweenPoints = 12.8f;
    float commonBezieMagnitude = 10;  // the length of the tangents
    std::vector<AdditionalDragData> dragData;
    float fullyCoveredObjectsDestoyDelay = 0;  // seconds under the surface
    float levelTargetDestoyDelay = 0;          // seconds from the first touch to the death
    std::vector<LiquidLevelObjectVisual> visual;

    // Nothing, after a line in the log, for a kind without an entry; its drag is 0.
    const AdditionalDragData* FindData(CollidableObjectType type) const;
    float FindLinearDrag(CollidableObjectType type) const;
    float FindAngularDrag(CollidableObjectType type) const;
    const LiquidLevelObjectVisual* FindVisual(LiquidLevelObjectType type) const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
