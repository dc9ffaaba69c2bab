#include "screens/tutorials/DrawingGuide.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/pickups/CurrencyLevelObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/aiming/LineSmoother.h"
#include "presentation/utility/CommonUtility.h"
#include "screens/tutorials/CaptionPlace.h"

namespace Trazzle {

using Engine::Vector2;

static const Engine::ComponentClass<DrawingGuide> component("DrawingGuide");

namespace {

std::vector<Vector2> FirstPart(const std::vector<Vector2>& course, float share) {
    float left = 0;
    for (size_t i = 1; i < course.size(); ++i) left += Distance(course[i - 1], course[i]);
    left *= share;
    std::vector<Vector2> part{course.front()};
    for (size_t i = 1; i < course.size() && left > 0; ++i) {
        const float length = Distance(course[i - 1], course[i]);
        part.push_back(length > left ? Lerp(course[i - 1], course[i], left / length) : course[i]);
        left -= length;
    }
    return part;
}

}  // namespace

void DrawingGuide::Fields(Engine::FieldVisitor& visit) {
    FIELDS(hand, line, group, caption, startOffset, endOffset, height, pressDuration, drawDuration, restDuration);
}

void DrawingGuide::OnEnabled() {
    time = 0;
    if (caption) Ui::CaptionPlace::Settle(*caption);
}

void DrawingGuide::OnUpdate() {
    const Course course = FindCourse();
    group->SetAlpha(0);
    if (course.empty()) {
        time = 0;
        return;
    }
    time += Engine::Clock::DeltaTime();
    if (const float round = pressDuration + drawDuration + restDuration; time >= round) {
        time = std::fmod(time, round);
        return HandleRoundEnd();
    }
    const float drawn = std::clamp((time - pressDuration) / drawDuration, 0.0f, 1.0f);
    const float rest = std::max(time - pressDuration - drawDuration, 0.0f) / restDuration;

    std::vector<Vector2> points;
    for (const Vector2 point : FirstPart(course, drawn * drawn * (3 - 2 * drawn))) points.push_back(ToCanvas(point));
    hand->SetLocalPosition(points.back());
    line->SetPoints(std::move(points));
    // It comes down, stays down while it draws, and fades away.
    const float pressed = std::min(time / pressDuration, 1.0f);
    const float size = 1.25f - 0.25f * pressed;
    hand->SetLocalScale({size, size, 1});
    group->SetAlpha(std::min(pressed * 2, 1.0f) * std::clamp(2 - 2 * rest, 0.0f, 1.0f));
}

bool DrawingGuide::CanBeginAt(Vector2 screenPoint) const {
    const LevelContext* context = Context();
    if (!context || !GameModeExtension::IsDrawingMode(context->Mode())) return true;
    const Vector2 place = IngameCamera::Instance()->Camera()->ScreenToWorld(screenPoint).XY();
    const float reach = 28;  // a little more than that of a finger that takes hold of him
    return std::ranges::any_of(LevelsManager::Instance()->Level().LevelObjects(), [&](const auto& object) {
        const auto* target = dynamic_cast<const LevelTarget*>(object.Get());
        return target && target->Type() == LevelTargetType::Shooter &&
               Distance(target->Owner().Position().XY() + startOffset, place) < reach;
    });
}

DrawingGuide::Course DrawingGuide::FindCourse() {
    const LevelTarget* shooter = nullptr;
    const LevelTarget* enemy = nullptr;
    for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
        const auto* target = dynamic_cast<const LevelTarget*>(object.Get());
        if (!target) continue;
        if (!shooter && target->Type() == LevelTargetType::Shooter) shooter = target;
        if (!enemy && LevelTargetTypeExtension::IsEnemy(target->Type())) enemy = target;
    }
    if (!shooter) return {};
    const Vector2 from = shooter->Owner().Position().XY() + startOffset;
    if (enemy) {
        const Vector2 to = enemy->Owner().Position().XY() + endOffset;
        const Course coins = FindCoins();
        if (coins.empty()) return FindCurve(from, to);
        std::vector<Engine::Vector3> places{from};
        places.insert(places.end(), coins.begin(), coins.end());
        places.emplace_back(to);
        if (from.x > to.x) std::reverse(places.begin() + 1, places.end() - 1);
        return CommonUtility::ToVector2Array(LineSmoother::SmoothLine(places, 2));
    }

    // Always on to the nearest one.
    Course rewards = FindRewards();
    if (rewards.empty()) return {};
    rewards.insert(rewards.begin(), from);
    for (auto here = rewards.begin(); here + 1 != rewards.end(); ++here)
        std::iter_swap(here + 1, std::ranges::min_element(here + 1, rewards.end(), {},
                                                          [here](Vector2 place) { return Distance(*here, place); }));
    return rewards;
}

DrawingGuide::Course DrawingGuide::FindCurve(Vector2 from, Vector2 to) const {
    const Vector2 top((from.x + to.x) / 2, std::max(from.y, to.y) + height);
    return Curve(from, top * 2 - (from + to) * 0.5f, to);
}

DrawingGuide::Course DrawingGuide::Curve(Vector2 from, Vector2 control, Vector2 to) {
    constexpr int pieces = 32;
    Course curve;
    for (int i = 0; i <= pieces; ++i) {
        const float share = static_cast<float>(i) / pieces;
        const float left = 1 - share;
        curve.push_back(from * (left * left) + control * (2 * left * share) + to * (share * share));
    }
    return curve;
}

// From left to right.
DrawingGuide::Course DrawingGuide::FindCoins() {
    Course places;
    for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
        if (dynamic_cast<const CurrencyLevelObject*>(object.Get())) places.push_back(object->Owner().Position().XY());
    }
    std::ranges::sort(places, {}, &Vector2::x);
    return places;
}

DrawingGuide::Course DrawingGuide::FindRewards() {
    const ILevelControllerService& controllers = Controllers();
    const BonusLevelController& bonusLevel = controllers.BonusLevelController();
    const bool mayDraw = bonusLevel.IsEnabled() && bonusLevel.CustomTimeScale() < 1;
    Course places;
    for (const auto& object : controllers.PhysicalObjects().AllObjects()) {
        // What was missed before still falls.
        const bool isThere = mayDraw && object && object->Owner().IsActive() &&
                             object->CurrentData()->bonusData.stageIndex == bonusLevel.CurrentStageIndex();
        if (isThere) places.push_back(object->Owner().Position().XY());
    }
    return places;
}

Vector2 DrawingGuide::ToCanvas(Vector2 levelPoint) const {
    const Vector2 screen = IngameCamera::Instance()->Camera()->WorldToScreen(levelPoint).XY();
    return Owner().ToLocal(Engine::Canvas::Of(Owner())->ScreenToWorld(screen)).XY();
}

}  // namespace Trazzle
