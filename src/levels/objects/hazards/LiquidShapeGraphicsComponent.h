#pragma once

#include "levels/objects/hazards/LiquidLevelObject.h"

namespace Trazzle {

// The surface of a liquid: a row of points on springs, each of which pulls its neighbours along. What falls in, and
// small ripples all the time, make waves. They are only seen; the pool stays where it is.
class LiquidShapeGraphicsComponent final : public LiquidComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    // In the space of the pool; the velocity in units per frame.
    struct NodeData {
        float positionX = 0;
        float positionY = 0;
        float velocity = 0;
        float acceleration = 0;
    };

    // From the lower left corner clockwise. The corners stay; the points between the upper ones move.
    void CreateRectSpline();
    void InitializeSpringValues();
    void RunIdleAnimation();
    void Splash(int index, float velocity);
    // Of those to the left of the place in the world.
    int NearestSplinePoint(Engine::Vector3 place) const;

    void Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void SceneActorLifecycle_OnUpdate(float);
    void MovePoints();
    void SpreadWaves();

    float halfHeight = 0;  // where the surface rests
    std::vector<NodeData> nodeData;
    Engine::Ref<LiquidSettings> settings;
};

}  // namespace Trazzle
