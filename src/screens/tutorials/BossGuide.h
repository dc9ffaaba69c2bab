#pragma once

#include <string>

#include "engine/ui/UiText.h"
#include "game/types/ShooterColorType.h"
#include "screens/tutorials/DrawingGuide.h"

namespace Trazzle {

class EnemyBoss;
class Shooter;

// Shows how a boss is beaten, while the player thinks: against each rocket the hero of its colour, along its line, and
// at the boss the one who is left. Whoever has his path already is not shown again.
class BossGuide final : public DrawingGuide {
public:
    struct Stroke {
        Engine::Ref<Shooter> shooter;
        Course course;
        const char* term;  // of what it is good for
    };

    // In the order in which they are to be drawn.
    std::vector<Stroke> FindStrokes() const;

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

private:
    Course FindCourse() override;
    void HandleRoundEnd() override { ++round; }

    static EnemyBoss* Boss();
    bool IsPlayerThinking() const;
    void Show(const Stroke& stroke, const std::vector<Engine::Rect>& lines);
    void ShootersInput_OnStartDraw(Shooter*, Engine::Vector2) { isDrawing = true; }
    void ShootersInput_OnDrawFinish(Shooter* shooter, bool isSuccess, Engine::Vector2);
    void Stage_OnStartChangeStage();

    Engine::Ref<Engine::UiText> text;
    Engine::Ref<Engine::Node> banner;  // says the same after a defeat
    float secondsToWatch = 0;          // after a shot

    std::vector<Engine::Ref<Shooter>> drawn;
    size_t round = 0;
    bool isDrawing = false;
    double lastShot = 0;
    std::string shownTerm;
};

}  // namespace Trazzle
