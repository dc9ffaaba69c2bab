#include "screens/tutorials/DrawingGuide.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/flow/LevelsManager.h"
#include "levels/targets/LevelTarget.h"

namespace Trazzle {

using Engine::Vector2;

static const Engine::ComponentClass<DrawingGuide> component("DrawingGuide");

void DrawingGuide::Fields(Engine::FieldVisitor& visit) {
    visit("hand", hand);
    visit("line", line);
    visit("group", group);
    visit("startOffset", startOffset);
    visit("endOffset", endOffset);
    visit("height", height);
    visit("pressDuration", pressDuration);
    visit("drawDuration", drawDuration);
    visit("restDuration", restDuration);
}

void DrawingGuide::OnUpdate() {
    const bool isPossible = FindCourse();
    group->SetAlpha(0);
    if (!isPossible) return;
    time = std::fmod(time + Engine::Clock::DeltaTime(), pressDuration + drawDuration + restDuration);
    const float drawn = std::clamp((time - pressDuration) / drawDuration, 0.0f, 1.0f);
    const float share = drawn * drawn * (3 - 2 * drawn);
    const float rest = std::max(time - pressDuration - drawDuration, 0.0f) / restDuration;

    std::vector<Vector2> points;
    points.reserve(PointsCount + 1);
    for (int i = 0; i <= PointsCount; ++i) points.push_back(PointAt(share * static_cast<float>(i) / PointsCount));
    line->SetPoints(std::move(points));
    hand->SetLocalPosition(PointAt(share));
    // It comes down, stays down while it draws, and fades away.
    const float pressed = std::min(time / pressDuration, 1.0f);
    const float size = 1.25f - 0.25f * pressed;
    hand->SetLocalScale({size, size, 1});
    group->SetAlpha(std::min(pressed * 2, 1.0f) * std::clamp(2 - 2 * rest, 0.0f, 1.0f));
}

bool DrawingGuide::FindCourse() {
    const LevelTarget* shooter = nullptr;
    const LevelTarget* enemy = nullptr;
    for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
        const auto* target = dynamic_cast<const LevelTarget*>(object.Get());
        if (!target) continue;
        if (!shooter && target->Type() == LevelTargetType::Shooter) shooter = target;
        if (!enemy && LevelTargetTypeExtension::IsEnemy(target->Type())) enemy = target;
    }
    if (!shooter || !enemy) return false;
    const Vector2 from = shooter->Owner().Position().XY() + startOffset;
    const Vector2 to = enemy->Owner().Position().XY() + endOffset;
    const Vector2 top((from.x + to.x) / 2, std::max(from.y, to.y) + height);
    course = {ToCanvas(from), ToCanvas(top * 2 - (from + to) * 0.5f), ToCanvas(to)};
    return true;
}

Vector2 DrawingGuide::ToCanvas(Vector2 levelPoint) const {
    const Vector2 screen = IngameCamera::Instance()->Camera()->WorldToScreen(levelPoint).XY();
    return Owner().ToLocal(Engine::Canvas::Of(Owner())->ScreenToWorld(screen)).XY();
}

Vector2 DrawingGuide::PointAt(float share) const {
    const float left = 1 - share;
    return course[0] * (left * left) + course[1] * (2 * left * share) + course[2] * (share * share);
}

}  // namespace Trazzle
