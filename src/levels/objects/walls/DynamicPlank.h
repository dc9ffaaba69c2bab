#pragma once

#include "engine/render/LineRenderer.h"
#include "engine/scene/Routine.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle::Levels::Objects {

// A heavy plank that travels between the points of its path, which is drawn behind it, and turns on its way. It takes
// along whoever stands on it.
class DynamicPlank final : public LevelObject {
public:
    // What happens at the end of the path: it stops, goes back, or starts again from the first point.
    enum class CycleType { None = 0, YoYo = 1, Circle = 2 };

    struct PathPoint {
        Engine::Vector3 position;  // in the world
        Engine::Vector3 rotation;

        void Fields(Engine::FieldVisitor& visit);
    };
    // Of the record's additional information.
    struct SerializableData {
        CycleType cycleType = CycleType::None;
        float speed = 0;              // units per second
        std::vector<PathPoint> path;  // after the start

        void Fields(Engine::FieldVisitor& visit);
    };

    // Starts the journey. The level does so when it begins, and after each return to its beginning.
    void Init();

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& data) override;
    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnFixedUpdate() override;
    void PrepareForAppear(const StageLevelObjectData& data) override;

protected:
    void GetPhysicalBody() override;
    void StartReturnToInitialState() override;
    void FinishReturnToInitialState() override;
    void FinishStageChange(int stage) override;
    void OnFreeFall() override;

private:
    static constexpr float Mass = 200;
    static constexpr float MinDistanceToPoint = 0.01f;
    static constexpr float SecondsCountToCheckInactivity = 1;
    static constexpr float InactivitySpeedCoeff = 0.05f;  // of the way of one step

    void CreateWay();
    void LeaveWay();
    void CreateWayRenderer(const PathPoint& from, const PathPoint& to);
    void CreateGear(const Engine::Node* blueprint, const PathPoint& point);

    Engine::Routine Movement();
    // These say whether the journey goes on.
    bool Move();
    bool MoveToNextPoint();
    bool CheckProgress(Engine::Vector2 position);

    Engine::Ref<Engine::Rigidbody> body;
    Engine::Ref<Engine::Renderer> bodyGears;  // shown when it turns on its way
    Engine::Ref<Engine::LineRenderer> wayRendererBlueprint;
    Engine::Ref<Engine::Node> waysGearBlueprintM;  // for the ends of the path
    Engine::Ref<Engine::Node> waysGearBlueprintS;
    Engine::Vector3 wayOffset;
    Engine::Vector3 gearOffset;

    std::vector<Engine::Ref<Engine::LineRenderer>> wayRenderers;
    std::vector<Engine::Ref<Engine::Node>> createdGears;

    CycleType cycleType = CycleType::None;
    float speed = 0;
    std::vector<PathPoint> path;
    int nextPathPointIndex = 0;
    Engine::Vector2 targetPosition;
    Engine::Quaternion targetRotation;
    Engine::Quaternion previousRotation;
    float distanceBetweenClosestPoints = 0;
    bool isMovingForward = true;
    bool isFalling = false;
    Engine::Vector2 lastFrameStartPosition;
    float inactivityTimer = 0;
    Engine::RoutineHandle movementFiberlet;
};

ENUM_NAMES(DynamicPlank::CycleType, None, YoYo, Circle)

}  // namespace Trazzle::Levels::Objects

namespace Trazzle {
using Levels::Objects::DynamicPlank;
}
