#pragma once

#include <array>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiLine.h"

namespace Trazzle {

// A hand that draws from the shooter to the enemy, over and over. It finds both in the level, wherever they stand and
// whatever the window shows of them.
class DrawingGuide final : public Engine::Component {
public:
    void OnEnabled() override { time = 0; }
    void OnUpdate() override;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    static constexpr int PointsCount = 32;

    // False when one of them is not there.
    bool FindCourse();
    // In the space of this node.
    Engine::Vector2 ToCanvas(Engine::Vector2 levelPoint) const;
    Engine::Vector2 PointAt(float share) const;

    Engine::Ref<Engine::Node> hand;  // its finger points at its pivot
    Engine::Ref<Engine::UiLine> line;
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Vector2 startOffset;  // from the feet of a figure, in level units
    Engine::Vector2 endOffset;
    float height = 0;  // of the course above its ends, in level units
    float pressDuration = 0.3f;
    float drawDuration = 1.2f;
    float restDuration = 0.6f;

    std::array<Engine::Vector2, 3> course;  // a curve and its control point
    float time = 0;
};

}  // namespace Trazzle
