#include "levels/objects/walls/DynamicPlank.h"

#include "engine/base/Clock.h"
#include "engine/scene/Template.h"

namespace Trazzle::Levels::Objects {

static const Engine::ComponentClass<DynamicPlank> plank("DynamicPlank");

namespace {

// Normalized and linear, the shorter way.
Engine::Quaternion Between(Engine::Quaternion a, const Engine::Quaternion& b, float factor) {
    if (a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w < 0) a = {-a.x, -a.y, -a.z, -a.w};
    const auto mix = [factor](float from, float to) { return Engine::Lerp(from, to, factor); };
    return Engine::Quaternion{mix(a.x, b.x), mix(a.y, b.y), mix(a.z, b.z), mix(a.w, b.w)}.Normalized();
}

}  // namespace

void DynamicPlank::OnCreated() {
    LevelObject::OnCreated();
    if (body) body->SetMass(Mass);
}

void DynamicPlank::GetPhysicalBody() { SetRigidbody2D(body.Get()); }

// Only its journey moves it.
void DynamicPlank::OnFixedUpdate() {
    if (body && !isFalling) body->SetVelocity({});
}

void DynamicPlank::SetData(const DataRef& data) {
    LevelObject::SetData(data);
    if (!body) return;
    const auto& record = data->Info<SerializableData>();
    cycleType = record.cycleType;
    speed = record.speed;
    path = record.path;
    path.insert(path.begin(), {body->Owner().Position(), body->Owner().Rotation().EulerAngles()});
    CreateWay();
}

void DynamicPlank::CreateWay() {
    const bool isCircle = cycleType == CycleType::Circle;
    bool doesTurn = false;
    for (size_t i = 1; i < path.size(); ++i) {
        doesTurn |= path[i].rotation != path[i - 1].rotation;
        CreateWayRenderer(path[i - 1], path[i]);
    }
    if (isCircle) CreateWayRenderer(path.back(), path.front());
    if (bodyGears) bodyGears->SetEnabled(doesTurn);
    for (size_t i = 0; i < path.size(); ++i) {
        const bool isEnd = !isCircle && (i == 0 || i + 1 == path.size());
        CreateGear(isEnd ? waysGearBlueprintM.Get() : waysGearBlueprintS.Get(), path[i]);
    }
}

void DynamicPlank::CreateWayRenderer(const PathPoint& from, const PathPoint& to) {
    if (!wayRendererBlueprint) return;
    auto& way = Engine::Instantiate(*wayRendererBlueprint, &Owner());
    way.SetPoints(std::array{from.position + wayOffset, to.position + wayOffset});
    wayRenderers.emplace_back(&way);
}

void DynamicPlank::CreateGear(const Engine::Node* blueprint, const PathPoint& point) {
    if (!blueprint) return;
    createdGears.emplace_back(
        &Engine::Instantiate(*blueprint, point.position + gearOffset, blueprint->Rotation(), &Owner()));
}

void DynamicPlank::Init() {
    if (!body || path.size() < 2) return;
    body->SetType(Engine::BodyType::Dynamic);
    isMovingForward = true;
    nextPathPointIndex = 0;
    MoveToNextPoint();
    inactivityTimer = 0;
    Engine::Routines::Stop(movementFiberlet);
    movementFiberlet = Engine::Routines::Start(Movement(), this);
}

bool DynamicPlank::MoveToNextPoint() {
    const PathPoint& from = path[static_cast<size_t>(nextPathPointIndex)];
    const int count = static_cast<int>(path.size());
    int next = nextPathPointIndex + (isMovingForward ? 1 : -1);
    if (next < 0 || next >= count) {
        if (cycleType == CycleType::None) return false;
        if (cycleType == CycleType::YoYo) isMovingForward = !isMovingForward;
        next =
            cycleType == CycleType::Circle ? (next + count) % count : nextPathPointIndex + (isMovingForward ? 1 : -1);
    }
    nextPathPointIndex = next;
    const PathPoint& to = path[static_cast<size_t>(next)];
    targetPosition = to.position.XY();
    targetRotation = Engine::Quaternion::Euler(to.rotation);
    previousRotation = Engine::Quaternion::Euler(from.rotation);
    distanceBetweenClosestPoints = Distance(to.position.XY(), from.position.XY());
    return true;
}

Engine::Routine DynamicPlank::Movement() {
    while (Move()) {
        co_await Engine::PhysicsStep();
    }
}

bool DynamicPlank::Move() {
    const Engine::Vector2 position = body->Position();
    if (!CheckProgress(position)) return false;
    const Engine::Vector2 way = targetPosition - position;
    const float distance = way.Length();
    const float step = speed * Engine::Clock::FixedStep();
    body->MovePosition(distance > step ? position + way * (step / distance) : targetPosition);
    const float done = distanceBetweenClosestPoints > 0 ? 1 - distance / distanceBetweenClosestPoints : 1;
    body->MoveRotation(Between(previousRotation, targetRotation, done).EulerAngles().z);
    return distance >= MinDistanceToPoint || MoveToNextPoint();
}

// One that has been held up for a while turns back, if its journey ever does.
bool DynamicPlank::CheckProgress(Engine::Vector2 position) {
    const float step = Engine::Clock::FixedStep();
    const bool hasMoved =
        Distance(position, std::exchange(lastFrameStartPosition, position)) >= speed * step * InactivitySpeedCoeff;
    inactivityTimer = hasMoved ? 0 : inactivityTimer + step;
    if (inactivityTimer <= SecondsCountToCheckInactivity) return true;
    isMovingForward = !isMovingForward;
    return cycleType == CycleType::YoYo && MoveToNextPoint();
}

void DynamicPlank::StartReturnToInitialState() {
    LevelObject::StartReturnToInitialState();
    LeaveWay();
    isFalling = false;
    if (!body) return;
    body->SetType(Engine::BodyType::Dynamic);
    body->SetGravityScale(0);
    body->Owner().SetLocalPosition({});
    body->Owner().SetLocalRotation({});
}

// With the stage that it belonged to.
void DynamicPlank::OnFreeFall() {
    LeaveWay();
    isFalling = true;
}

void DynamicPlank::LeaveWay() {
    Engine::Routines::Stop(std::exchange(movementFiberlet, {}));
    for (const auto& way : std::exchange(wayRenderers, {})) {
        if (way) way->Owner().Destroy();
    }
    for (const auto& gear : std::exchange(createdGears, {})) {
        if (gear) gear->Destroy();
    }
}

void DynamicPlank::FinishReturnToInitialState() {
    LevelObject::FinishReturnToInitialState();
    Init();
}

// Nobody sees the way of a plank that has yet to come.
void DynamicPlank::PrepareForAppear(const StageLevelObjectData& data) {
    LevelObject::PrepareForAppear(data);
    LeaveWay();
}

void DynamicPlank::FinishStageChange(int stage) {
    LevelObject::FinishStageChange(stage);
    if (!CurrentData() || stage != CurrentData()->createdStageIndex) return;
    if (wayRenderers.empty()) CreateWay();
    Init();
}

void DynamicPlank::PathPoint::Fields(Engine::FieldVisitor& visit) { FIELDS(position, rotation); }

void DynamicPlank::SerializableData::Fields(Engine::FieldVisitor& visit) { FIELDS(cycleType, speed, path); }

void DynamicPlank::Fields(Engine::FieldVisitor& visit) {
    LevelObject::Fields(visit);
    FIELDS(body, bodyGears, wayRendererBlueprint, waysGearBlueprintM, waysGearBlueprintS, wayOffset, gearOffset);
}

}  // namespace Trazzle::Levels::Objects
