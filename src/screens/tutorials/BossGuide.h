#pragma once

#include <string>

#include "engine/ui/UiText.h"
#include "game/types/ShooterColorType.h"
#include "screens/tutorials/DrawingGuide.h"

namespace Trazzle {

class CollidableObject;
class EnemyBoss;
class Projectile;
class Shooter;

// Shows how the first boss is beaten, while the player thinks: against each rocket the hero of its colour, along its
// line, and at the boss the one who is left. Whoever has his path already is not shown again. Later bosses explain only
// that a defeat is not the end.
class BossGuide final : public DrawingGuide {
public:
    struct Stroke {
        Engine::Ref<Shooter> shooter;
        Course course;
        const char* term;  // of what it is good for
    };

    // In the order in which they are to be drawn.
    std::vector<Stroke> FindStrokes() const;
    // After a defeat the fight goes on with a path from whoever let a rocket through, or else from one with a task.
    std::vector<Stroke> FindWayOn() const;

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

private:
    Course FindCourse() override;
    void HandleRoundEnd() override { ++round; }

    static EnemyBoss* Boss();
    Engine::Vector2 StartAt(const Shooter& shooter) const;
    bool IsPlayerThinking() const;
    void Show(const Stroke& stroke, const std::vector<Engine::Rect>& lines);
    void ShootersInput_OnStartDraw(Shooter*, Engine::Vector2) { isDrawing = true; }
    void ShootersInput_OnDrawFinish(Shooter* shooter, bool isSuccess, Engine::Vector2);
    void Rocket_OnShouldExplode(Projectile* rocket, CollidableObject* object);
    void Stage_OnStartChangeStage();

    Engine::Ref<Engine::UiText> text;
    Engine::Ref<Engine::Node> banner;  // says the same after a defeat
    float secondsToWatch = 0;          // after a shot

    std::vector<Engine::Ref<Shooter>> drawn;
    size_t round = 0;
    bool isDrawing = false;
    double lastShot = 0;
    ShooterColorType missedRocket = ShooterColorType::None;  // since then
    std::string shownTerm;
};

}  // namespace Trazzle
