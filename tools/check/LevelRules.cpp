#include <regex>
#include <set>

#include "Rules.h"
#include "engine/storage/JsonReader.h"
#include "game/modes/GameModeExtension.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/objects/walls/MonolithUtility.h"
#include "levels/order/LevelsOrder.h"
#include "levels/repository/LevelsContainer.h"
#include "levels/shooting/input/Shooter.h"

using namespace Engine;
using namespace Trazzle;

// A level would not be found, would have walls that nothing sticks to, or would lose what hangs together.

namespace {

std::vector<const LevelHeader*> HeadersOf(GameMode mode) {
    std::vector<const LevelHeader*> found;
    for (const Assets::Entry& entry : Assets::List("LevelsRepository/Headers", "header")) {
        const auto* header = Assets::Load<LevelHeader>(entry.path);
        if (header && header->mode == mode) found.push_back(header);
    }
    return found;
}

void CheckHeader(LevelHeader& header, Problems& problems) {
    static const std::regex title("[a-z]+(_[a-z]+)*(_[0-9]{3})?");
    Require(std::regex_match(header.Title(), title), problems,
            "a title has small letters, and a number of three digits at its end, so that all are sorted alike");
    Require(!GameModeExtension::IsSceneMode(header.mode) || HeadersOf(header.mode).size() == 1, problems,
            "a scene has one level only");
    const LevelData* level = LevelsContainer::GetLevelData(&header);
    Require(level, problems, "there is no body of this name");
    Require(!level || !GameModeExtension::IsDrawingMode(header.mode) || level->pathDistance > 0, problems,
            "pathDistance must be above 0, or nobody can draw");
}

// Level by level, half steps and steps of two, and straight up: the turns between these have pictures.
bool HasKnownSlope(Vector2 edge) {
    const float x = std::abs(edge.x), y = std::abs(edge.y);
    const float difference = std::min({x, y, std::abs(x - y), std::abs(x - 2 * y), std::abs(y - 2 * x)});
    return difference < edge.Length() * 0.004f;
}

void CheckWall(const LevelObjectData& record, const std::string& place, Problems& problems) {
    LevelObjectMonolith::SerializableData wall;
    JsonReader::Read(record.additionalInfo, wall);
    const MonolithUtility::Points points = MonolithUtility::GetUniquePoints(wall.monolithPointsData);
    float area = 0;
    bool areFarApart = true, haveKnownSlopes = true;
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 from = points[i], to = points[(i + 1) % points.size()];
        area += from.x * to.y - to.x * from.y;
        areFarApart &= (to - from).Length() > MonolithUtility::PointsDifference;
        haveKnownSlopes &= HasKnownSlope(to - from);
    }
    Require(area < 0, problems, place + "the outline of a wall must run clockwise, or arrows do not stick in it");
    Require(areFarApart, problems, place + "the points of a wall must be more than 1 apart");
    Require(haveKnownSlopes, problems, place + "the edges of a wall must rise by 0, 45 or 90 degrees, 1:2 or 2:1");
}

int PlaceInOrder(int index) {
    if (IsKind<BackgroundVisualObject>(index)) return 0;
    if (IsKind<LevelObjectMonolith>(index)) return 1;
    if (IsKind<Shooter>(index)) return 4;
    return IsKind<LevelTarget>(index) ? 3 : 2;
}

void CheckBody(LevelBody& body, Problems& problems) {
    Require(Assets::Exists("LevelsRepository/Headers/" + body.Name()), problems, "there is no header of this name");
    std::vector<int> places;
    for (size_t i = 0; i < body.data.levelObjectsData.size(); ++i) {
        const LevelObjectData& record = *body.data.levelObjectsData[i];
        places.push_back(PlaceInOrder(record.index));
        if (IsKind<LevelObjectMonolith>(record.index)) CheckWall(record, Format("object {0}: ", i), problems);
    }
    Require(std::ranges::is_sorted(places), problems,
            "the order is background, walls, objects, enemies and friends, shooters");
    std::set<int> linked;
    for (const LinkerData::Link& link : body.data.linkerData.links)
        Require(linked.insert(link.mainObject).second, problems,
                Format("object {0} is the main object of more than one link", link.mainObject));
}

// Where there are no bosses, the bonus level of the chapter stands in.
void CheckChapter(GameMode mode, const Levels::Order::ChapterData& chapter, const std::string& place,
                  Problems& problems) {
    std::set<LevelType> types;
    for (const Levels::Order::ChapterData::LevelData& level : chapter.levels) {
        Require(!level.sublevels.empty(), problems, place + "a level has no stages");
        for (const std::string& id : level.sublevels) {
            types.insert(LevelsContainer::GetLevelType(mode, id));
            Require(LevelsContainer::GetHeader(mode, id), problems, place + "there is no level \"" + id + "\"");
        }
    }
    Require(GameModeExtension::IsBoltwingLiveOps(mode) || !types.contains(LevelType::Boss) ||
                types.contains(LevelType::Bonus),
            problems, place + "a chapter with a boss needs a bonus level, too");
}

void CheckOrder(Levels::Order::LevelsOrder& order, Problems& problems) {
    for (const auto* modes : {&order.modesData, &order.abTestModesData}) {
        for (const Levels::Order::ModeData& data : *modes) {
            const auto isSimple = [](const LevelHeader* header) { return header->levelType == LevelType::Simple; };
            Require(std::ranges::any_of(HeadersOf(data.mode), isSimple), problems,
                    Format("{0} has no simple level", data.mode));
            for (const Levels::Order::ChapterData& chapter : data.chapters)
                CheckChapter(data.mode, chapter, Format("{0}, chapter {1}: ", data.mode, chapter.index), problems);
        }
    }
}

const ContentCheck checks[] = {ContentCheck(&CheckHeader), ContentCheck(&CheckBody), ContentCheck(&CheckOrder)};

}  // namespace
