#pragma once

#include <vector>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiLine.h"

namespace Trazzle {

// A hand that draws over and over what the player should: from the shooter through the coins to the enemy, or in a
// bonus level through everything in the air, once it may be drawn. It finds them in the level, whatever the window
// shows of it.
class DrawingGuide : public Engine::Component {
public:
    void OnEnabled() override;
    void OnUpdate() override;

    // A drawing begins at a shooter, and nowhere else.
    bool CanBeginAt(Engine::Vector2 screenPoint) const;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using Course = std::vector<Engine::Vector2>;  // in the level

    // Empty while there is nothing to draw to.
    virtual Course FindCourse();
    // It has been drawn to its end once more.
    virtual void HandleRoundEnd() {}
    static Course Curve(Engine::Vector2 from, Engine::Vector2 control, Engine::Vector2 to);

    Engine::Ref<Engine::UiLine> line;
    Engine::Vector2 startOffset;  // from the feet of a figure, in level units

private:
    static Course FindRewards();
    static Course FindCoins();
    Course FindCurve(Engine::Vector2 from, Engine::Vector2 to) const;
    // In the space of this node.
    Engine::Vector2 ToCanvas(Engine::Vector2 levelPoint) const;

    Engine::Ref<Engine::Node> hand;  // its finger points at its pivot
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Ref<Engine::Node> caption;  // if there is one, it goes where it covers nothing
    Engine::Vector2 endOffset;
    float height = 0;  // of the course above a figure at its end, in level units
    float pressDuration = 0.3f;
    float drawDuration = 1.2f;
    float restDuration = 0.6f;

    float time = 0;
};

}  // namespace Trazzle
