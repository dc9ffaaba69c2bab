/*
 * Checks that a level can be found and reached: its title, its mode, its place in an order of
 * levels, and the numbers of templates. Headers and orders are held against each other from both
 * sides. CheckHeader asks through IsInOrder whether an order names the level, while CheckOrder
 * goes through the chapters and asks whether the levels they name exist.
 */
#include <regex>
#include <set>

#include "Rules.h"
#include "engine/base/Contains.h"
#include "game/modes/GameModeExtension.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrder.h"

using namespace Engine;
using namespace Trazzle;

// A level would not be found, or nobody would ever come to it.

namespace {

std::vector<const LevelHeader*> HeadersOf(GameMode mode) {
    std::vector<const LevelHeader*> found;
    for (const Assets::Entry& entry : Assets::List("LevelsRepository/Headers", "header")) {
        const auto* header = Assets::Load<LevelHeader>(entry.path);
        if (header && header->mode == mode) found.push_back(header);
    }
    return found;
}

// A level has its place when a chapter of its own mode lists its title among the sublevels. Only
// modesData is searched, so a place in abTestModesData alone is not enough.
bool IsInOrder(const LevelHeader& header) {
    const auto names = [&](const Levels::Order::ChapterData& chapter) {
        return std::ranges::any_of(chapter.levels, [&](const Levels::Order::ChapterData::LevelData& level) {
            return Engine::Contains(level.sublevels, header.Title());
        });
    };
    for (const Assets::Entry& entry : Assets::List("settings", "settings")) {
        const auto* order = dynamic_cast<Levels::Order::LevelsOrder*>(Assets::Find(entry.path));
        if (!order) continue;
        for (const Levels::Order::ModeData& data : order->modesData)
            if (data.mode == header.mode && std::ranges::any_of(data.chapters, names)) return true;
    }
    return false;
}

void CheckHeader(LevelHeader& header, Problems& problems) {
    // The whole title has to match: "hills", "hills_012" and "hills_c05_3a" do, "hills_12" and
    // "Hills_012" do not.
    static const std::regex title("[a-z]+(_[a-z]+)*(_[0-9]{3}|_c[0-9]{2}(_[0-9][a-z])?)?");
    const bool isForPlayers = header.mode != GameMode::UaLandscapeMode;  // the others are known by their names
    Require(!isForPlayers || std::regex_match(header.Title(), title), problems,
            "a title has small letters, and at its end a number of three digits or its place, \"c05_3a\", so that all "
            "are sorted alike");
    Require(!GameModeExtension::IsSceneMode(header.mode) || HeadersOf(header.mode).size() == 1, problems,
            "a scene has one level only");
    Require(header.mode != GameMode::None, problems, "a level needs a mode");
    if (GameModeExtension::IsPlayable(header.mode)) {
        Require(header.weaponType != WeaponType::None, problems, "a level needs a weaponType");
        Require(header.projectilesCount > 0, problems, "projectilesCount must be above 0, or nobody can shoot");
        // A disabled level is let through before the orders are searched.
        Require(header.isDisabled || IsInOrder(header), problems,
                "no order of levels names it; while it waits for a place, say \"isDisabled\": true");
    }
    const LevelData* level = LevelsContainer::GetLevelData(&header);
    Require(level, problems, "there is no body of this name");
    Require(!level || !GameModeExtension::IsDrawingMode(header.mode) || level->pathDistance > 0, problems,
            "pathDistance must be above 0, or nobody can draw");
}

// One that is made from another template would be taken for that one.
void CheckNumber(LevelObject& object, Problems& problems) {
    // Only a component at the top of its template and with an index of 0 or more is compared, as
    // FindKind collects no others.
    const bool isPlaced = !object.Owner().Parent() && object.Index() >= 0;
    // Of two templates with the number 7, FindKind returns the one it met first, and the other is
    // reported when its turn comes.
    Require(!isPlaced || FindKind(object.Index()) == &object, problems,
            Format("index: another template has the number {0}", object.Index()));
}

// Where there are no bosses, the bonus level of the chapter stands in.
void CheckChapter(GameMode mode, const Levels::Order::ChapterData& chapter, const std::string& place,
                  Problems& problems) {
    std::set<LevelType> types;
    for (const Levels::Order::ChapterData::LevelData& level : chapter.levels) {
        Require(!level.sublevels.empty(), problems, place + "a level has no stages");
        for (const std::string& id : level.sublevels) {
            // Types are gathered over the whole chapter, so the boss and the bonus level may stand
            // in different entries of it.
            types.insert(LevelsContainer::GetLevelType(mode, id));
            Require(LevelsContainer::GetHeader(mode, id), problems, place + "there is no level \"" + id + "\"");
        }
    }
    Require(GameModeExtension::IsBoltwingLiveOps(mode) || !types.contains(LevelType::Boss) ||
                types.contains(LevelType::Bonus),
            problems, place + "a chapter with a boss needs a bonus level, too");
}

void CheckOrder(Levels::Order::LevelsOrder& order, Problems& problems) {
    // Both lists hold the same kind of data and go through the same rules.
    for (const auto* modes : {&order.modesData, &order.abTestModesData}) {
        for (const Levels::Order::ModeData& data : *modes) {
            const auto isSimple = [](const LevelHeader* header) { return header->levelType == LevelType::Simple; };
            // Looks through the headers of the mode, whether or not an order names them.
            Require(std::ranges::any_of(HeadersOf(data.mode), isSimple), problems,
                    Format("{0} has no simple level", data.mode));
            for (const Levels::Order::ChapterData& chapter : data.chapters)
                CheckChapter(data.mode, chapter, Format("{0}, chapter {1}: ", data.mode, chapter.index), problems);
        }
    }
}

const ContentCheck checks[] = {ContentCheck(&CheckHeader), ContentCheck(&CheckNumber), ContentCheck(&CheckOrder)};

}  // namespace
