/*
 * Checks the body of one level against its header and the templates that its records point to.
 * CheckBody walks the records in order and hands each to the checks that fit its kind. What
 * concerns the whole level, such as the order or the need for a shooter, is gathered on the way
 * and judged after the loop. Kinds come from FindKind by a record's index, details from
 * additionalInfo through InfoOf. A broken rule does not end the check, so one run can report many.
 */
#include <set>

#include "Rules.h"
#include "engine/storage/JsonReader.h"
#include "game/modes/GameModeExtension.h"
#include "levels/objects/hazards/LiquidLevelObject.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/objects/walls/DynamicPlank.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/objects/walls/MonolithUtility.h"
#include "levels/objects/walls/Rope.h"
#include "levels/repository/LevelHeader.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "levels/targets/shooters/Shooter.h"

using namespace Engine;
using namespace Trazzle;

// What stands in a level would be unseen, out of reach, without its colour, or would fall apart.

namespace {

// Of the tallest phones, and of a usual one that is turned.
float HalfView(const LevelHeader* header) {
    // Without a header the narrower view counts, so CheckBody can go on after it has reported a
    // missing one.
    return header && header->mode == GameMode::UaLandscapeMode ? 106 : 49.5f;
}

// Whether the reading succeeded is not passed on, so callers judge only the values they get back.
template <class T>
T InfoOf(const LevelObjectData& record) {
    T info;
    JsonReader::Read(record.additionalInfo, info);
    return info;
}

MonolithUtility::Points OutlineOf(const LevelObjectData& record) {
    return MonolithUtility::GetUniquePoints(InfoOf<LevelObjectMonolith::SerializableData>(record).monolithPointsData);
}

// Level by level, half steps and steps of two, and straight up: the turns between these have pictures.
bool HasKnownSlope(Vector2 edge) {
    const float x = std::abs(edge.x), y = std::abs(edge.y);
    // One of the five is near zero for a known slope: x for an edge straight up, y for a level
    // one, the others for 45 degrees, 1:2 and 2:1. The edge (10, 5) gives |10 - 2 * 5| = 0 and
    // passes. The edge (10, 4) gives 2 at best, far above 10.77 * 0.004 = 0.043.
    const float difference = std::min({x, y, std::abs(x - y), std::abs(x - 2 * y), std::abs(y - 2 * x)});
    // The tolerance grows with the length of the edge. An edge of no length fails, since 0 is not
    // below 0.
    return difference < edge.Length() * 0.004f;
}

void CheckWall(const LevelObjectData& record, const std::string& place, Problems& problems) {
    const MonolithUtility::Points points = OutlineOf(record);
    float area = 0;
    bool areFarApart = true, haveKnownSlopes = true;
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 from = points[i], to = points[(i + 1) % points.size()];
        // Sums up twice the signed area, which is negative when the points run clockwise and y
        // points up. The square (0, 0), (0, 1), (1, 1), (1, 0) gives 0 - 1 - 1 + 0 = -2. An
        // outline without points stays at 0 and is reported, too.
        area += from.x * to.y - to.x * from.y;
        areFarApart &= (to - from).Length() > MonolithUtility::PointsDifference;
        haveKnownSlopes &= HasKnownSlope(to - from);
    }
    Require(area < 0, problems, place + "the outline of a wall must run clockwise, or arrows do not stick in it");
    Require(areFarApart, problems, place + "the points of a wall must be more than 1 apart");
    Require(haveKnownSlopes, problems, place + "the edges of a wall must rise by 0, 45 or 90 degrees, 1:2 or 2:1");
}

// Counts the edges that a ray from the point to the right crosses; an odd count means inside. It
// does not matter which way the outline runs, but point and outline must have the same origin.
bool IsInside(Vector2 point, const MonolithUtility::Points& outline) {
    bool isInside = false;
    for (size_t i = 0; i < outline.size(); ++i) {
        const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
        const bool isBeside = (a.y > point.y) != (b.y > point.y);
        // b.y - a.y is not zero when it divides, since isBeside is false for a level edge and ends
        // the expression first.
        isInside ^= isBeside && point.x < a.x + (b.x - a.x) * (point.y - a.y) / (b.y - a.y);
    }
    return isInside;
}

// Under the level's number and the marks of its stages.
bool IsBehindNumber(const LevelObjectData& wall) {
    const MonolithUtility::Points outline = OutlineOf(wall);
    // Tries a grid of 20 by 8 points. Outlines are relative to their wall, so its position is
    // taken off before the test.
    for (float x = -19; x <= 19; x += 2)
        for (float y = 88; y <= 102; y += 2)
            if (IsInside(Vector2(x, y) - wall.position.XY(), outline)) return true;
    return false;
}

void CheckFigure(const LevelObjectData& record, const LevelData& level, float halfView, const std::string& place,
                 Problems& problems) {
    Require(std::abs(record.position.x) < halfView, problems, place + "the figure stands where nobody sees it");
    // Tested a little above the position, so that a figure standing right on top of a wall is not
    // taken to be in it.
    const Vector2 feet = record.position.XY() + Vector2(0, 2);
    for (const auto& other : level.levelObjectsData) {
        // What is created in a later stage than the figure does not count against it.
        if (other->createdStageIndex > record.createdStageIndex) continue;
        const bool isWall = IsKind<LevelObjectMonolith>(other->index);
        // OutlineOf is reached for walls only, as other kinds keep something else in
        // additionalInfo.
        Require(!isWall || !IsInside(feet - other->position.XY(), OutlineOf(*other)), problems,
                place + "the figure stands in a wall");
    }
}

void CheckSettings(const LevelObjectData& record, const std::string& place, Problems& problems) {
    // An unknown index gives null here and in the questions for a kind below, so of those rules
    // only the one against colorsInfo can strike. CheckBody reports the index itself.
    const auto* colored = dynamic_cast<const ComponentLevelObjectColors*>(FindKind(record.index));
    Require(!colored || !record.colorsInfo.empty(), problems, place + "it needs a colorType");
    Require(colored || record.colorsInfo.empty(), problems, place + "nothing of this kind has a colorType");
    if (IsKind<LiquidLevelObject>(record.index)) {
        const auto pool = InfoOf<LiquidLevelObject::SerializableData>(record);
        Require(pool.type != LiquidLevelObjectType::None && pool.size.x > 0 && pool.size.y > 0, problems,
                place + "a pool needs a type and a size");
    }
    if (IsKind<Spikes>(record.index))
        Require(InfoOf<Spikes::SerializableData>(record).width > 0, problems, place + "spikes need a width");
    if (IsKind<Rope>(record.index))
        Require(InfoOf<Rope::SerializableData>(record).segmentShift > 0, problems,
                place + "a rope needs a segmentShift");
    if (IsKind<DynamicPlank>(record.index)) {
        const auto journey = InfoOf<DynamicPlank::SerializableData>(record);
        Require(journey.speed > 0 && !journey.path.empty(), problems, place + "its journey needs a speed and a path");
    }
    if (const auto* boss = dynamic_cast<const EnemyBossBase*>(FindKind(record.index))) {
        // The index comes from the record, the skins from the boss's template: with three skins, 0
        // to 2 are right.
        const int skin = InfoOf<BossSerializableData>(record).skinIndex;
        Require(skin >= 0 && skin < static_cast<int>(boss->AvailableSkins().size()), problems,
                place + Format("there is no boss with the skinIndex {0}", skin));
    }
    Require(!record.moveSettings.CanMove() || record.moveSettings.totalMoveDuration > 0, problems,
            place + "its moveSettings need a totalMoveDuration");
}

// Gives the rank that CheckBody compares. Shooters are asked for before targets, so something that
// is both gets 4. Whatever fits nowhere, an unknown index included, gets 2.
int PlaceInOrder(int index) {
    if (IsKind<BackgroundVisualObject>(index)) return 0;
    if (IsKind<LevelObjectMonolith>(index)) return 1;
    if (IsKind<Shooter>(index)) return 4;
    return IsKind<LevelTarget>(index) ? 3 : 2;
}

void CheckLinks(const LevelData& level, Problems& problems) {
    std::set<int> main, linked;
    // Links name objects by their position in levelObjectsData, so whoever moves a record must
    // renumber the links as well.
    for (const LinkerData::Link& link : level.linkerData.links) {
        Require(main.insert(link.mainObject).second, problems,
                Format("object {0} is the main object of more than one link", link.mainObject));
        linked.insert(link.linkedObjects.begin(), link.linkedObjects.end());
        Require(!link.linkedObjects.empty(), problems, Format("object {0} is linked to nothing", link.mainObject));
    }
    std::set<std::string> names;
    for (int i = 0; i < static_cast<int>(level.levelObjectsData.size()); ++i) {
        const LevelObjectData& record = *level.levelObjectsData[static_cast<size_t>(i)];
        Require(record.name.empty() || names.insert(record.name).second, problems,
                "two objects have the name \"" + record.name + "\"");
        Require(record.name.empty() || main.contains(i) || linked.contains(i), problems,
                "no link names \"" + record.name + "\"");
        // Being linked to is not enough for a rope: its own position must be a mainObject.
        Require(!IsKind<Rope>(record.index) || main.contains(i), problems,
                Format("object {0}: the rope holds nothing, since no link begins with it", i));
    }
}

void CheckBody(LevelBody& body, Problems& problems) {
    const auto* header = dynamic_cast<LevelHeader*>(Assets::Find("LevelsRepository/Headers/" + body.Name()));
    Require(header, problems, "there is no header of this name");
    std::vector<int> places;
    bool hasShooter = false, hasTarget = false;
    for (size_t i = 0; i < body.data.levelObjectsData.size(); ++i) {
        const LevelObjectData& record = *body.data.levelObjectsData[i];
        const std::string place = Format("object {0}: ", i);
        Require(FindKind(record.index), problems, place + "its template has no number, or there is no template");
        places.push_back(PlaceInOrder(record.index));
        CheckSettings(record, place, problems);
        if (IsKind<LevelObjectMonolith>(record.index)) {
            CheckWall(record, place, problems);
            Require(!header || !GameModeExtension::IsPlayable(header->mode) || !IsBehindNumber(record), problems,
                    place + "the wall lies behind the level's number");
        }
        if (IsKind<LevelTarget>(record.index)) CheckFigure(record, body.data, HalfView(header), place, problems);
        hasShooter |= IsKind<Shooter>(record.index);
        const auto* target = dynamic_cast<const LevelTarget*>(FindKind(record.index));
        hasTarget |= target && (target->Type() == LevelTargetType::Enemy || target->IsBoss());
    }
    // Ranks may repeat or be left out: 0, 1, 1, 3, 4 is in order, 0, 2, 1 is not.
    Require(std::ranges::is_sorted(places), problems,
            "the order is background, walls, objects, enemies and friends, shooters");
    // With the order kept, the first record is enough to look at. A level without records is
    // caught here, as an empty list counts as sorted.
    Require(!places.empty() && places.front() == 0, problems, "a level needs a background");
    if (header && GameModeExtension::IsPlayable(header->mode)) {
        Require(hasShooter, problems, "a level needs a shooter");
        Require(hasTarget || header->levelType == LevelType::Bonus, problems, "a level needs an enemy");
    }
    CheckLinks(body.data, problems);
}

const ContentCheck check(&CheckBody);

}  // namespace
