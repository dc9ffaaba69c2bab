#include "liveops/aiming/BoltwingMap.h"

#include <algorithm>
#include <cmath>

#include "core/store/CustomDebug.h"
#include "engine/storage/ContentCheck.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/order/LevelsOrder.h"
#include "liveops/aiming/BoltwingProposeController.h"

namespace Trazzle {

using Engine::Vector2;
using Engine::Vector3;

static const Engine::ComponentClass<BoltwingMap> component("BoltwingMap");

namespace {

constexpr int stepsBetweenPoints = 8;  // of the smooth line

}  // namespace

// Its gifts and bosses stand at fixed points: a further level would move all after it away from theirs.
static const Engine::ContentCheck check([](BoltwingMap& map, Engine::ContentCheck::Problems& problems) {
    const Levels::Order::LevelsOrder* order = IngameData::Settings().boltwing.liveOpsLevelsOrder.Get();
    if (!order) return;
    for (const Levels::Order::ModeData& mode : order->modesData) {
        if (mode.SublevelsCount() > map.PointsLength())
            problems.push_back(
                Engine::Format("{0} has {1} levels, and the map {2} points: a new one takes another's place", mode.mode,
                               mode.SublevelsCount(), map.PointsLength()));
    }
});

void BoltwingMap::Fields(Engine::FieldVisitor& visit) {
    FIELDS(path, pathLayers, finishedPath, points, traveller, title, ground, foreground, countries, clouds,
           cloudAnimation);
}

void BoltwingMap::Initialize() {
    controller = &Proposals().BoltwingProposeController();
    const GameMode mode = controller->LiveOpsGameMode();
    ShowCountry(mode);
    HidePointsWithoutLevel(controller->LevelOrderService().FindLevelsCount(mode));
    allPointsPositions.clear();
    for (int i = 0; i < PointsLength(); ++i) allPointsPositions.push_back(GetPointRectTransform(i).AnchoredPosition());
    const int current = CurrentPointIndex();
    DrawWay();
    DrawFinishedWay(static_cast<float>(current));
    for (int i = 0; i < PointsLength(); ++i) points[static_cast<size_t>(i)]->Initialize(i, TypeOf(i + 1));
    traveller->Initialize();
    traveller->StandAt(PlaceOnWay(StandingPlace(std::min(current, PointsLength() - 1))));
    if (controller->IsCurrentLiveOpsCompleted()) traveller->Celebrate();
    PlaceClouds();
}

void BoltwingMap::Deinitialize() {
    Engine::Tweens::Kill(this);
    for (const auto& point : points) point->Deinitialize();
}

int BoltwingMap::CurrentPointIndex() const { return controller->LiveOpsLevelCounter(); }

const Engine::RectTransform& BoltwingMap::GetPointRectTransform(int index) const {
    return Engine::RectTransform::Of(points[static_cast<size_t>(index)]->Owner());
}

void BoltwingMap::HidePointsWithoutLevel(int levels) {
    if (levels == 0) return;
    for (; PointsLength() > levels; points.pop_back()) points.back()->Owner().SetActive(false);
}

MapPointType BoltwingMap::TypeOf(int level) const {
    const GameMode mode = controller->LiveOpsGameMode();
    const BoltwingProposals& proposals = controller->BoltwingProposals();
    if (proposals.IsRouletteAvailable(mode, level)) return MapPointType::Suitcase;
    if (proposals.IsForceMeterAvailable(mode, level)) return MapPointType::Forcemeter;
    if (proposals.IsPremiumShopAvailable(mode, level)) return MapPointType::Shop;
    return proposals.IsBossAvailable(mode, level) ? MapPointType::Boss : MapPointType::Level;
}

void BoltwingMap::ShowCountry(GameMode mode) {
    title->SetTerm(controller->VisualSettings().FindUiMenuText(mode));
    const auto found = std::ranges::find(countries, mode, &Country::mode);
    if (found == countries.end()) return;
    ground->SetPicture(found->ground.Get());
    foreground->SetTint(found->shade);
}

// The way, a smooth line through the points

Vector2 BoltwingMap::PlaceOnWay(float length) const {
    const int last = PointsLength() - 1;
    const int before = std::clamp(static_cast<int>(std::floor(length)), 0, last);
    const auto place = [&](int index) { return allPointsPositions[static_cast<size_t>(std::clamp(index, 0, last))]; };
    const float t = std::clamp(length - static_cast<float>(before), 0.0f, 1.0f);
    const Vector2 a = place(before - 1), b = place(before), c = place(before + 1), d = place(before + 2);
    return b + ((c - a) + ((a * 2 - b * 5 + c * 4 - d) + (b * 3 - a - c * 3 + d) * t) * t) * (t / 2);
}

// Nobody stands in front of a boss.
float BoltwingMap::StandingPlace(int point) const {
    constexpr float awayFromBoss = 0.8f;
    const float place = static_cast<float>(point);
    return TypeOf(point + 1) == MapPointType::Boss ? place - awayFromBoss : place;
}

void BoltwingMap::DrawWay() {
    std::vector<Vector2> way;
    for (int i = 0; i <= (PointsLength() - 1) * stepsBetweenPoints; ++i)
        way.push_back(PlaceOnWay(static_cast<float>(i) / stepsBetweenPoints));
    for (const auto& layer : pathLayers) layer->SetPoints(way);
    path->SetPoints(std::move(way));
}

void BoltwingMap::DrawFinishedWay(float length) {
    const std::vector<Vector2>& whole = path->Points();
    const size_t passed = std::min(whole.size(), static_cast<size_t>(length * stepsBetweenPoints) + 1);
    std::vector<Vector2> way(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(passed));
    way.push_back(PlaceOnWay(length));
    finishedPath->SetPoints(std::move(way));
}

void BoltwingMap::PlayLevelCompleteAnimation(int completedIndex) {
    if (completedIndex < 0 || completedIndex >= PointsLength())
        return Modules::General::CustomDebug::LogFormat("Wrong level completed index {0}", completedIndex);
    points[static_cast<size_t>(completedIndex)]->PlayCompletedAnimation();
    const int next = completedIndex + 1;
    if (next == PointsLength()) return;
    points[static_cast<size_t>(next)]->PlayUnlockedAnimation();
    const float passed = static_cast<float>(completedIndex);
    const float start = StandingPlace(completedIndex);
    const float goal = StandingPlace(next);
    const Vector3 begin(allPointsPositions[static_cast<size_t>(completedIndex)]);
    const Vector3 end(allPointsPositions[static_cast<size_t>(next)]);
    DrawFinishedWay(passed);
    traveller->StandAt(PlaceOnWay(start));
    VectorAnimation grow = controller->VisualSettings().finishLineMoveAnimation;
    grow.SetupBeginValue(begin);
    grow.SetupEndValue(end);
    const auto go = [=, this, way = Engine::Distance(begin, end)](Vector3 value) {
        const float share = Engine::Distance(begin, value) / std::max(way, 1.0f);
        DrawFinishedWay(passed + share);
        traveller->WalkTo(PlaceOnWay(start + (goal - start) * share));
    };
    grow.Play({this, go}, this, {this, [this, goal] { traveller->StandAt(PlaceOnWay(goal)); }});
    OpenClouds(next);
}

// Clouds

void BoltwingMap::PlaceClouds() {
    for (const Cloud& cloud : clouds) {
        if (CurrentPointIndex() >= cloud.opensAtPoint)
            cloud.place->SetAnchoredPosition(cloud.place->AnchoredPosition() + cloud.aside);
    }
}

void BoltwingMap::OpenClouds(int point) {
    for (const Cloud& cloud : clouds) {
        if (cloud.opensAtPoint != point) continue;
        const Vector3 open = cloud.place->AnchoredPosition3D();
        cloud.place->SetAnchoredPosition3D(open - Vector3(cloud.aside));
        cloudAnimation.SetupBeginValue(open - Vector3(cloud.aside));
        cloudAnimation.SetupEndValue(open);
        cloudAnimation.Play({cloud.place.Get(), &Engine::RectTransform::SetAnchoredPosition3D}, this);
    }
}

}  // namespace Trazzle
