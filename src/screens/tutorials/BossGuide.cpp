#include "screens/tutorials/BossGuide.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Contains.h"
#include "engine/text/Localization.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"
#include "levels/shooting/projectiles/ProjectileExplosion.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"
#include "presentation/input/TouchManager.h"
#include "screens/tutorials/CaptionPlace.h"

namespace Trazzle {

using Engine::Vector2;

static const Engine::ComponentClass<BossGuide> component("BossGuide");

namespace {

// The point after so much of the way.
Vector2 PointOf(const std::vector<Engine::Vector3>& way, float share) {
    float left = 0;
    for (size_t i = 1; i < way.size(); ++i) left += Distance(way[i - 1].XY(), way[i].XY());
    left *= share;
    for (size_t i = 1; i < way.size(); ++i) {
        const float length = Distance(way[i - 1].XY(), way[i].XY());
        if (length >= left) return Lerp(way[i - 1].XY(), way[i].XY(), left / length);
        left -= length;
    }
    return way.back().XY();
}

}  // namespace

void BossGuide::Fields(Engine::FieldVisitor& visit) {
    DrawingGuide::Fields(visit);
    FIELDS(text, banner, secondsToWatch);
}

void BossGuide::OnEnabled() {
    DrawingGuide::OnEnabled();
    isDrawing = false;
    listening.To(ShootersInputLevelController::OnStartDraw, this, &BossGuide::ShootersInput_OnStartDraw);
    listening.To(ShootersInputLevelController::OnDrawFinish, this, &BossGuide::ShootersInput_OnDrawFinish);
    listening.To(Controllers().Stage().OnStartChangeStage, this, &BossGuide::Stage_OnStartChangeStage);
    listening.To(ProjectileExplodeOnCollisionComponent::OnShouldExplode, this, &BossGuide::Rocket_OnShouldExplode);
}

void BossGuide::Stage_OnStartChangeStage() {
    drawn.clear();
    round = 0;
}

void BossGuide::ShootersInput_OnDrawFinish(Shooter* shooter, bool isSuccess, Vector2) {
    isDrawing = false;
    if (!isSuccess) return;
    lastShot = Engine::Clock::Time();
    missedRocket = ShooterColorType::None;
    drawn.emplace_back(shooter);
}

// Also one that an arrow has stopped, but so late that its blast fells somebody: the last one before he lies there.
void BossGuide::Rocket_OnShouldExplode(Projectile* rocket, CollidableObject* object) {
    const bool isAnybodyDown = LevelsManager::Instance()->Level().CurrentState() == LevelState::FriendlyDeath;
    if (!object->Projectile() || !isAnybodyDown) missedRocket = rocket->ColorType();
}

EnemyBoss* BossGuide::Boss() {
    const auto bosses = Controllers().Target().GetBosses();
    return bosses.empty() ? nullptr : dynamic_cast<EnemyBoss*>(bosses.front());
}

Vector2 BossGuide::StartAt(const Shooter& shooter) const { return shooter.Owner().Position().XY() + startOffset; }

std::vector<BossGuide::Stroke> BossGuide::FindStrokes() const {
    const EnemyBoss* boss = Boss();
    const auto stage = static_cast<size_t>(LevelStageController::CurrentStageIndex());
    if (!boss || stage >= boss->RocketLaunchData().size()) return {};
    std::vector<Stroke> strokes;
    for (const auto& shooter : Controllers().Target().GetShooters()) {
        if (!shooter) continue;
        for (const auto& rocket : boss->RocketLaunchData()[stage].data) {
            if (rocket.colorType != shooter->ColorType()) continue;
            // Around to where it comes from, and up its line.
            Course course =
                Curve(StartAt(*shooter), PointOf(rocket.trajectory, 0.8f), PointOf(rocket.trajectory, 0.55f));
            course.push_back(PointOf(rocket.trajectory, 0.25f));
            strokes.push_back({shooter, std::move(course), "tutorial/boss_rocket"});
        }
    }
    for (const auto& shooter : Controllers().Target().GetShooters()) {
        if (!shooter || shooter->ColorType() != boss->CurrentStageColorType()) continue;
        const Vector2 from = StartAt(*shooter);
        const Vector2 to = boss->CenterPosition().XY();
        strokes.push_back({shooter, Curve(from, {from.x, to.y + 8}, to), "tutorial/boss_hit"});
    }
    return strokes;
}

std::vector<BossGuide::Stroke> BossGuide::FindWayOn() const {
    constexpr float length = 40;
    if (LevelsManager::Instance()->Level().CurrentState() != LevelState::FriendlyDeath) return {};
    const std::vector<Stroke> tasks = FindStrokes();
    if (tasks.empty()) return {};
    const auto hasMissed = [this](const Stroke& task) { return task.shooter->ColorType() == missedRocket; };
    const auto& shooter = std::ranges::max_element(tasks, {}, hasMissed)->shooter;  // or else the first one
    const Vector2 from = StartAt(*shooter);
    return {{shooter, {from, from + Vector2(0, length)}, "tutorial/draw"}};
}

bool BossGuide::IsPlayerThinking() const {
    const LevelState state = LevelsManager::Instance()->Level().CurrentState();
    return !isDrawing && TouchManager::Instance()->IsEnabled() && !(banner && banner->IsActive()) &&
           (state == LevelState::Playing || state == LevelState::FriendlyDeath) &&
           Engine::Clock::Time() - lastShot > secondsToWatch;
}

DrawingGuide::Course BossGuide::FindCourse() {
    std::vector<Stroke> strokes;
    if (IsPlayerThinking()) strokes = Context()->ChapterIndex() == 0 ? FindStrokes() : FindWayOn();
    std::vector<Engine::Rect> lines;
    for (const Stroke& stroke : strokes) {
        for (const Vector2 point : stroke.course) lines.push_back({point.x - 2, point.y - 2, 4, 4});
    }
    const auto isDrawn = [this](const Stroke& stroke) { return Engine::Contains(drawn, stroke.shooter.Get()); };
    if (!std::ranges::all_of(strokes, isDrawn)) std::erase_if(strokes, isDrawn);
    if (strokes.empty()) {
        shownTerm.clear();
        text->Owner().SetActive(false);
        return {};
    }
    const Stroke& stroke = strokes[round % strokes.size()];
    Show(stroke, lines);
    return stroke.course;
}

void BossGuide::Show(const Stroke& stroke, const std::vector<Engine::Rect>& lines) {
    const auto& looks = IngameData::Settings().trajectoryDrawSettings;
    if (const auto* look = looks ? looks->Find(stroke.shooter->ColorType()) : nullptr)
        line->Look().colors.SetKeys(look->drawLineRendererGradient.ColorKeys(), {{0.3f, 0}, {1, 1}});
    if (stroke.term == shownTerm) return;
    shownTerm = stroke.term;
    text->SetText(Engine::Localization::Text(shownTerm));
    text->Owner().SetActive(true);
    Ui::CaptionPlace::Settle(text->Owner(), 1, lines);
}

}  // namespace Trazzle
