#pragma once

#include "engine/render/SpriteShape.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

class CornerGraphic;
struct ColorProfile;
enum class MonolithFillType;

// One outline point of a wall, in the wall's space.
struct PointData {
    int pointIndex = 0;
    Engine::Vector3 pointPosition;
    Engine::TangentMode shapeTangentMode = Engine::TangentMode::Linear;  // drawn outlines are straight all the same

    void Fields(Engine::FieldVisitor& visit);
};

// A wall, a ledge, the ground: an outline that runs clockwise around something solid, in the colours of the level.
class LevelObjectMonolith final : public LevelObject {
public:
    // Of the record's additional information. Content says "outline": [[-230, -55], ...].
    struct SerializableData {
        std::vector<PointData> monolithPointsData;
        bool isOpedEnded = false;  // no edge is drawn from the last point to the first

        void Fields(Engine::FieldVisitor& visit);
    };

    // Switches of the developer menu, for all walls that start from then on.
    static inline Trazzle::WeaponType UaWeaponTypeMonolith = Trazzle::WeaponType::None;
    static inline bool UseColoredFillTexture = false;  // keep the filling
    static inline bool UseColoredEdgeTexture = false;

    // The drawn outline, in the wall's space.
    const Engine::Spline& Spline() const { return shapeController->Outline(); }
    Engine::EdgeCollider* MonolithCollider() const { return monolithCollider.Get(); }
    // Shared by all walls that use the same: the latest colour counts.
    Engine::Material* FillSharedMaterial() const { return shapeController->SharedMaterial(); }
    Engine::Material* EdgeSharedMaterial() const { return shapeController->SharedEdgeMaterial(); }

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& data) override;
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;
    // It keeps upright on its way.
    void StartMoving() override;

    void RenderMonolith();
    void RepaintFillTexture(Engine::Color fillColor, MonolithFillType fillType);
    void RepaintEdgeTexture(Engine::Color edgeColor);
    void SubscribeOnUaEvents();
    void UnsubscribeFromUaEvents();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const ColorProfile& LevelColors() const;
    void MazewickDevContent_OnShouldResetLevelVisual();

    Engine::Ref<Engine::SpriteShape> shapeController;
    Engine::Ref<Engine::EdgeCollider> monolithCollider;
    std::vector<Engine::Ref<CornerGraphic>> cornerObjects;
    SerializableData serializableData;
    Trazzle::WeaponType currentWeaponType = Trazzle::WeaponType::None;
};

}  // namespace Trazzle
