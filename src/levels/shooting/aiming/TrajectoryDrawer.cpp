/*
 * Collects the points of the finger in one raw list and shows a smoothed copy of it through three
 * line renderers, which are filled anew after each change. The projectile's way and the start
 * direction are read back from the renderers, while the path length is measured on the raw list.
 * Initialize creates the renderers and has to come before any drawing; Deinitialize destroys them.
 * The fade is a tween registered under the drawer itself, so that clearing and shutting down can
 * find it.
 */
#include "levels/shooting/aiming/TrajectoryDrawer.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Tweens.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/shooting/aiming/LineSmoother.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"
#include "presentation/utility/GraphicsUtility.h"

namespace Trazzle {

using Engine::Vector2;
using Engine::Vector3;

namespace {

constexpr float pointsOfFullErase = 500;
constexpr float eraseLag = 0.2f;   // the length of the soft edge
constexpr float eraseEnd = 0.94f;  // from here on nothing is left to be seen
constexpr float leastTurn = 5;     // to a side, for whoever follows the path with his eyes

// The colour of the line itself, between its dark ends.
Engine::Color BaseColor(const Engine::Gradient& gradient) {
    // Keys of opaque black count as the dark ends and are skipped. A gradient with no other key
    // gives transparent black.
    for (const auto& key : gradient.ColorKeys()) {
        if (key.color != Engine::Color(0, 0, 0, 1)) return key.color;
    }
    return {0, 0, 0, 0};
}

}  // namespace

TrajectoryDrawer::TrajectoryDrawer(ShooterColorType shooterColorType, const TrajectoryDrawSettings* drawSettings)
    : drawSettings(drawSettings) {
    // Without settings, or without a record for the colour, the gradients and both keys simply
    // stay empty.
    const TrajectoryDrawSettings::Data* data = drawSettings ? drawSettings->Find(shooterColorType) : nullptr;
    if (!data) return;
    main.gradient = data->drawLineRendererGradient;
    begin.gradient = data->previousLineRendererGradient;
    end.gradient = GraphicsUtility::GetReversedGradient(begin.gradient);
    underFingerFxKey = data->underFingerFxKey;
    drawSfxKey = data->drawSfxKey;
}

void TrajectoryDrawer::Initialize(Engine::Node* levelTransform, WeaponType type) {
    for (Piece* piece : {&main, &begin, &end})
        piece->renderer = Content::Management().CreateShotLineRenderer(levelTransform);
    ShooterAimingDrawer::Initialize(levelTransform, type);
    if (!drawSettings || !main.renderer) return;
    main.renderer->SetWidth(drawSettings->shotRendererWidth);
    // The end gets the two widths in the opposite order, so that the Finish width of both outer
    // pieces lies against the main piece.
    begin.renderer->SetStartWidth(drawSettings->borderShotRendererWidthStart);
    begin.renderer->SetEndWidth(drawSettings->borderShotRendererWidthFinish);
    end.renderer->SetStartWidth(drawSettings->borderShotRendererWidthFinish);
    end.renderer->SetEndWidth(drawSettings->borderShotRendererWidthStart);
    for (const Piece* piece : {&main, &begin, &end}) {
        piece->renderer->SetColors(piece->gradient);
        piece->renderer->SetSharedMaterial(drawSettings->material.Get());
        piece->renderer->SetTextureMode(drawSettings->textureMode);
        piece->renderer->SetCornerVertices(drawSettings->cornerVertices);
    }
    // Where two pieces meet, nothing shows of it.
    main.renderer->SetRoundEnds(false, false);
    begin.renderer->SetRoundEnds(true, false);
    end.renderer->SetRoundEnds(false, true);
}

// Reads the pieces in the order of the path, beginning, main, end; the other loops may start with
// the main piece, but here the order decides the result.
std::vector<Vector3> TrajectoryDrawer::ShownPoints() const {
    std::vector<Vector3> points;
    for (const Piece* piece : {&begin, &main, &end}) {
        if (!piece->renderer) continue;
        const auto& shown = piece->renderer->Points();
        points.insert(points.end(), shown.begin(), shown.end());
    }
    return points;
}

ShooterAimingDrawer::Trajectory TrajectoryDrawer::CurrentProjectileTrajectory() const {
    const std::vector<Vector3> points = ShownPoints();
    Trajectory way;
    way.reserve(points.size());
    for (const Vector3& point : points) way.push_back(point.XY());
    return way;
}

// Many a path rises straight up first, and its first stretch may be a point.
Vector2 TrajectoryDrawer::StartDirection() const {
    const Trajectory way = CurrentProjectileTrajectory();
    // An empty way has no front to read, and a single point has no direction.
    if (way.size() < 2) return {-1, 0};
    // Takes the first point at least 5 to either side of the start. With x running 0, 2, 6, 9 that
    // is the third point, and the result is the way from the first to it. If no point is that far
    // off, the last one serves. The result is not normalized.
    const auto turn = std::ranges::find_if(
        way, [start = way.front().x](Vector2 point) { return std::abs(point.x - start) >= leastTurn; });
    return (turn == way.end() ? way.back() : *turn) - way.front();
}

float TrajectoryDrawer::PathDistance() const {
    float distance = 0;
    // Depth is left out of the length. Starting at 1 makes an empty or one-point path 0 long.
    for (size_t i = 1; i < trajectory.size(); ++i) distance += (trajectory[i] - trajectory[i - 1]).XY().Length();
    return distance;
}

void TrajectoryDrawer::RefreshTrajectoryLineRenderer() {
    if (!drawSettings || !main.renderer) return;
    const std::vector<Vector3> line = LineSmoother::SmoothLine(trajectory, drawSettings->lineSegmentSize);
    const std::span<const Vector3> all(line);
    // A negative setting counts as 0; cast straight to size_t it would become a huge number.
    const auto count = [](int points) { return static_cast<size_t>(std::max(points, 0)); };
    const size_t overlap = count(drawSettings->borderRenderersOffsetSegmentsCount);
    size_t first = count(drawSettings->beginSegmentsCount);
    size_t last = count(drawSettings->endSegmentsCount);
    if (first + last <= all.size()) {
        // With 100 points, 10 for each outer piece and an overlap of 2, from is 8 and to is 92:
        // the beginning shows 0 to 9, the main piece 8 to 91 and the end 90 to 99. The two min
        // calls keep from at 0 or above and to within the line when the overlap is larger than an
        // outer piece.
        const size_t from = first - std::min(first, overlap);
        const size_t to = all.size() - last + std::min(last, overlap);
        main.renderer->SetPoints(all.subspan(from, to - from));
    } else {
        // A short line has only its two ends. They share it, or the projectile would turn back on its way.
        first = (all.size() + 1) / 2;
        // With 7 points and an overlap of 2, the beginning takes 4 and the end the last 5. The cap
        // keeps the end from asking for more points than there are, as a large overlap on a tiny
        // line would.
        last = std::min(all.size() - first + overlap, all.size());
        main.renderer->Clear();
    }
    begin.renderer->SetPoints(all.first(first));
    end.renderer->SetPoints(all.last(last));
}

void TrajectoryDrawer::StartDrawing(Vector2 touchPosition) {
    ShooterAimingDrawer::StartDrawing(touchPosition);
    // Has to come before the clearing: the direction is read from the path that is still shown,
    // and an emptied one would give plain left.
    SetCurrentDirection(StartDirection());
    ClearTrajectoreLine(true);
    RefreshTrajectoryLineRenderer();
}

void TrajectoryDrawer::DrawShotDirection(Vector2 startPosition, Vector2 touchPosition) {
    ShooterAimingDrawer::DrawShotDirection(startPosition, touchPosition);
    // Only the touch joins the path; the start position serves for the direction alone.
    trajectory.push_back(touchPosition);
    RefreshTrajectoryLineRenderer();
    SetCurrentDirection((touchPosition - startPosition).Normalized());
    PlaySound();
    // Each new point calls off the running countdown and starts another, so the sound stops only
    // after a full delay without points.
    StopSoundRoutine();
    stopSoundRoutine = SceneActorLifecycle::PlayFiberlet(StopSoundLater());
}

// The pencil is silent while the finger rests.
Engine::Routine TrajectoryDrawer::StopSoundLater() {
    const Engine::Ref<TrajectoryDrawer> self(this);
    // The delay comes from the settings of the game, not from the drawSettings of this drawer.
    // Without them it is 0 seconds.
    const auto& settings = IngameData::Settings().trajectoryDrawSettings;
    co_await Engine::Seconds(settings ? settings->stayDelaytoStopSound : 0);
    // The drawer may have gone during the wait, so the reference is checked again before use.
    if (self) self->StopSound();
}

void TrajectoryDrawer::StopSoundRoutine() {
    // The exchange empties the handle, so a routine that was stopped is not stopped a second time
    // through it.
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(stopSoundRoutine, {}));
}

void TrajectoryDrawer::EndDrawShotDirection(Vector2 startPosition, Vector2 touchPosition) {
    // The comparison is exact and finds the first match. With points A, B, C, D an end at B leaves
    // A, B; an end at D cuts nothing; an end at a point not in the list is appended.
    const auto found = std::ranges::find(trajectory, Vector3(touchPosition));
    if (found == trajectory.end()) {
        trajectory.push_back(touchPosition);
    } else {
        trajectory.erase(found + 1, trajectory.end());
    }
    RefreshTrajectoryLineRenderer();
    SetCurrentDirection((touchPosition - startPosition).Normalized());
    StopSoundRoutine();
    StopSound();
}

void TrajectoryDrawer::ClearDraw(bool isImmediately) {
    ShooterAimingDrawer::ClearDraw(isImmediately);
    StopSoundRoutine();
    ClearTrajectoreLine(isImmediately);
}

void TrajectoryDrawer::ClearTrajectoreLine(bool isImmediately) {
    // A fade that still runs has to end first, or its finish would later empty a path drawn in the
    // meantime.
    Engine::Tweens::Complete(this);
    isImmediately ? EmptyTrajectory() : FadeOut();
}

void TrajectoryDrawer::EmptyTrajectory() {
    for (const Piece* piece : {&begin, &main, &end}) {
        if (piece->renderer) piece->renderer->Clear();
    }
    trajectory.clear();
}

// The whole path becomes one line, which vanishes from its start on behind a soft edge.
void TrajectoryDrawer::FadeOut() {
    if (!drawSettings || !main.renderer) return EmptyTrajectory();
    // Has to be copied before the outer pieces are cleared, since it is read from the renderers.
    const std::vector<Vector3> points = ShownPoints();
    const Engine::Color color = BaseColor(main.renderer->Colors());
    begin.renderer->Clear();
    end.renderer->Clear();
    main.renderer->SetPoints(points);
    const FactorAnimation& erase = drawSettings->animationEraseLine;
    // The set duration holds for 500 points and shrinks or grows with the path: 2 seconds become
    // 0.5 for 125 points.
    const float own = erase.duration * static_cast<float>(points.size()) / pointsOfFullErase;
    const auto step = [this, color](float factor) {
        if (!main.renderer) return;
        // Clears the line slightly before the tween ends; the rest of its time passes with nothing
        // shown.
        if (factor >= eraseEnd) return main.renderer->Clear();
        main.renderer->SetColors(GraphicsUtility::GetAlphaGradient(color, factor, eraseLag));
    };
    // The steps leave the main piece with a faded gradient, so its own is put back for the next
    // path. The outer pieces kept theirs.
    const auto finish = [this] {
        EmptyTrajectory();
        if (main.renderer) main.renderer->SetColors(main.gradient);
    };
    // A clear duration above 0 takes precedence over the one worked out from the length. The Id is
    // what Complete and Kill look for.
    Engine::Tweens::Value(0.0f, 1.0f, ClearDuration() > 0 ? ClearDuration() : own, {this, step})
        .Ease(erase.curve)
        .Unscaled(erase.shouldUseUnscaledDeltaTime)
        .Id(this)
        .OnComplete(this, finish);
}

void TrajectoryDrawer::SetReloadVisualEnabled(bool value) {
    ShooterAimingDrawer::SetReloadVisualEnabled(value);
    for (const Piece* piece : {&main, &begin, &end}) {
        // Only the colours change, the points stay, so switching back restores the look from the
        // gradient kept in each piece.
        if (piece->renderer) piece->renderer->SetColors(value ? GraphicsUtility::GetAlphaGradient() : piece->gradient);
    }
}

void TrajectoryDrawer::Deinitialize() {
    ShooterAimingDrawer::Deinitialize();
    // The tween's callbacks hold a plain pointer to this drawer and must not run once it is gone.
    Engine::Tweens::Kill(this);
    for (Piece* piece : {&main, &begin, &end}) {
        if (piece->renderer) piece->renderer->Owner().Destroy();
        // An empty renderer makes refreshing, fading and recolouring skip their work from now on.
        piece->renderer = nullptr;
    }
    StopSoundRoutine();
}

}  // namespace Trazzle
