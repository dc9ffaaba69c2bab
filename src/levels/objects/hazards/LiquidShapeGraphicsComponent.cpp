/*
 * Draws the surface of a liquid as a spline whose upper points swing on springs. Enable lays out
 * the spline, copies its points to nodeData under the same indices, and starts two sources of
 * waves: a timed ripple and the splash of a body that comes in. Both change only a point's
 * velocity. On each update MovePoints turns velocities into heights and writes them to the spline,
 * then SpreadWaves passes differences in height on to the neighbours.
 */
#include "levels/objects/hazards/LiquidShapeGraphicsComponent.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "engine/base/Random.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/CollisionUtility.h"
#include "levels/objects/physical/PhysicsCalculation.h"

namespace Trazzle {

using Modules::General::Scheduler;

namespace {

constexpr size_t FirstMoving = 2;  // after the two corners on the left

}  // namespace

void LiquidShapeGraphicsComponent::Enable() {
    // The settings come first, since they give the spacing of the spline, and the spline comes
    // before the node values, which are read from its points.
    settings = IngameData::Settings().liquidSettings;
    CreateRectSpline();
    InitializeSpringValues();
    RunIdleAnimation();
    Scheduler::Instance().ScheduleMethod(this, {this, &LiquidShapeGraphicsComponent::RunIdleAnimation},
                                         settings->idleImpulsPeriod);
    listening.To(liquid->CollisionNotifier()->OnCustomTriggerEnter2D, this,
                 &LiquidShapeGraphicsComponent::Liquid_OnCustomTriggerEnter2D);
    listening.To(SceneActorLifecycle::OnUpdate, this, &LiquidShapeGraphicsComponent::SceneActorLifecycle_OnUpdate);
}

void LiquidShapeGraphicsComponent::Disable() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

void LiquidShapeGraphicsComponent::CreateRectSpline() {
    Engine::Spline* spline = liquid->Spline();
    if (!liquid->LoadedData() || !spline) return;
    const Engine::Vector2 half = liquid->LoadedData()->size / 2;
    halfHeight = half.y;
    // For a width of 100 and a distance of 10, topRight is 10: indices 2 to 9 stand at x -30 to
    // 40, and with the four corners the spline has 12 points.
    const float distance = settings->distanceBetweenPoints;
    // A pool without room for a moving point has its four corners.
    const int topRight = distance > 0 ? std::max(static_cast<int>(half.x * 2 / distance), 2) : 2;
    spline->Clear();
    const auto add = [spline](const Engine::SplinePoint& point) { spline->Insert(spline->Count(), point); };
    add({{-half.x, -half.y}});
    add({{-half.x, half.y}});
    const Engine::Vector2 tangent(settings->commonBezieMagnitude, 0);
    for (int i = FirstMoving; i < topRight; ++i)
        add({{-half.x + distance * static_cast<float>(i), half.y}, Engine::TangentMode::Continuous, -tangent, tangent});
    add({{half.x, half.y}});
    add({{half.x, -half.y}});
}

void LiquidShapeGraphicsComponent::InitializeSpringValues() {
    nodeData.clear();
    if (!liquid->Spline()) return;
    for (const Engine::SplinePoint& point : liquid->Spline()->Points())
        nodeData.push_back({point.position.x, point.position.y});
}

void LiquidShapeGraphicsComponent::RunIdleAnimation() {
    if (!nodeData.empty())
        Splash(Engine::Random::Shared().Range(0, static_cast<int>(nodeData.size())), settings->idleImpulsMagnitude);
}

void LiquidShapeGraphicsComponent::Splash(int index, float velocity) {
    nodeData[static_cast<size_t>(index)].velocity += velocity;
}

int LiquidShapeGraphicsComponent::NearestSplinePoint(Engine::Vector3 place) const {
    const Engine::Vector2 local = liquid->Owner().ToLocal(place).XY();
    int nearest = 0;
    float shortest = INFINITY;
    for (size_t i = 0; i < nodeData.size(); ++i) {
        const Engine::Vector2 point(nodeData[i].positionX, nodeData[i].positionY);
        const float distance = Distance(point, local);
        // Only points strictly to the left count: at the surface, with points at -30 and -20, a
        // place at -21 finds -30. The answer stays 0 when none lies to the left.
        if (point.x >= local.x || distance >= shortest) continue;
        shortest = distance;
        nearest = static_cast<int>(i);
    }
    return nearest;
}

void LiquidShapeGraphicsComponent::Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const Engine::Rigidbody* body = CollisionUtility::FindLevelObjectRigidbody(other);
    if (!body || nodeData.size() <= FirstMoving) return;
    const int index = std::clamp(NearestSplinePoint(other.Owner().Position()), static_cast<int>(FirstMoving),
                                 static_cast<int>(nodeData.size()) - 2);
    const float impulse = PhysicsCalculation::GetImpulsMagnitude(body->Velocity(), body->Mass());
    // The minus pushes the surface down: an impulse of 10 with a multiplier of 0.02 takes 0.2 from
    // the point's velocity.
    Splash(index, -settings->falledObjectImpulsMultiplier * impulse);
}

void LiquidShapeGraphicsComponent::SceneActorLifecycle_OnUpdate(float) {
    MovePoints();
    // The passes change velocities but no heights, so each adds the same again: 8 passes with a
    // spread of 0.05 work like one with 0.4, and a wave gets one point further in a frame.
    for (int i = 0; i < settings->passesCount; ++i) SpreadWaves();
}

void LiquidShapeGraphicsComponent::MovePoints() {
    // Adding to i instead of subtracting from the size keeps the unsigned bound from wrapping when
    // there are no nodes.
    for (size_t i = FirstMoving; i + FirstMoving < nodeData.size(); ++i) {
        NodeData& node = nodeData[i];
        node.acceleration = -(settings->spring * (node.positionY - halfHeight) + settings->damping * node.velocity);
        // The height takes the old velocity, before the new acceleration counts: a still point 1
        // above rest, with a spring of 0.02, stays put in this frame and falls by 0.02 in the
        // next.
        node.positionY += node.velocity;
        node.velocity += node.acceleration;
        liquid->Spline()->SetPosition(i, {node.positionX, node.positionY});
    }
}

// The fixed points next to the moving ones take velocity, too, but never use it.
void LiquidShapeGraphicsComponent::SpreadWaves() {
    for (size_t i = FirstMoving; i + FirstMoving < nodeData.size(); ++i) {
        const float height = nodeData[i].positionY;
        for (NodeData* neighbour : {&nodeData[i - 1], &nodeData[i + 1]})
            neighbour->velocity += settings->spread * (height - neighbour->positionY);
    }
}

}  // namespace Trazzle
