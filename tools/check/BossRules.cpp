/*
 * Checks the timing and the skins of bosses in the settings, and the stages of boss levels.
 * CheckTimes works on the settings alone. CheckLevel starts from a header, gathers the shooters'
 * colours once, and sends each EnemyBoss to CheckBoss stage by stage. There a colour must be left
 * that no rocket carries, and the boss's way must end at his place.
 */
#include <algorithm>

#include "Rules.h"
#include "game/IngameData.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/order/LevelsContainer.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/shooters/Shooter.h"

using namespace Engine;
using namespace Trazzle;

// A boss would be late for his own stage, or could never be hurt.

namespace {

// The list is taken by value, so last can be added without touching the settings. Without a
// skeleton each skin is reported.
void CheckSkins(const SkeletonData* skeleton, std::vector<std::string> skins, const std::string& last,
                Problems& problems) {
    skins.push_back(last);
    for (const std::string& skin : skins)
        Require(skeleton && skeleton->FindSkin(skin), problems, "no boss has the skin \"" + skin + "\"");
}

void CheckTimes(const IngameData::SettingsGroup& group, Problems& problems) {
    if (!group.bossLevelSettings || !group.bossLevelTargetSettings) return;
    const BossLevelSettings& level = *group.bossLevelSettings;
    const BossLevelTargetSettings& boss = *group.bossLevelTargetSettings;
    const float coming = boss.comeDelay + boss.comeDuration;
    Require(level.objectFreeFallDelay < level.delayBetweenStages, problems,
            "objectFreeFallDelay must be below delayBetweenStages");
    // Leaving and coming back both have to fit between two stages: 0.5 + 1 to leave and 0.5 + 1 to
    // come need a delayBetweenStages of 3 or more.
    Require(boss.leaveDelay + boss.leaveDuration + coming <= level.delayBetweenStages, problems,
            "a boss must be back within delayBetweenStages");
    Require(boss.firstComeDelay + boss.firstComeDuration <= level.delayBetweenStages, problems,
            "a boss must have come for the first time within delayBetweenStages");
    Require(boss.startDefeatDelay <= boss.explosionDelay && boss.explosionDelay <= boss.defeatDelay, problems,
            "startDefeatDelay, explosionDelay and defeatDelay must follow each other");
    CheckSkins(boss.asset.Get(), boss.skins, boss.skinWithBoundingBoxes, problems);
    CheckSkins(boss.boltwingBossAsset.Get(), boss.boltwingBossSkins, boss.boltwingBossSkinWithoutBoundingBoxes,
               problems);
    const auto& names = group.levelTargetAnimationNamesSettings;
    // Only the rule for the clip is dropped here; a missing asset has already been reported
    // through its skins.
    if (!boss.asset || !names || !names->bossAnimationNames) return;
    const SkeletonClip* end = boss.asset->FindAnimation(names->bossAnimationNames->endCommingAnimation);
    // The clip must fit into the shorter of both ways: with 1.5 for coming back and 2 for the
    // first time, it has to last less than 1.5.
    Require(end && end->duration < std::min(coming, boss.firstComeDelay + boss.firstComeDuration), problems,
            "endCommingAnimation must be shorter than the way");
}

std::vector<int> ColorsOfShooters(const LevelData& level) {
    struct Colors {
        int colorType = 0;
        void Fields(FieldVisitor& visit) { FIELDS(colorType); }
    };
    std::vector<int> found;
    for (const auto& record : level.levelObjectsData) {
        Colors colors;
        // A shooter whose colorsInfo cannot be read adds no colour, and so does not help a stage
        // in CheckBoss.
        if (IsKind<Shooter>(record->index) && JsonReader::Read(record->colorsInfo, colors))
            found.push_back(colors.colorType);
    }
    return found;
}

void CheckBoss(const LevelObjectData& record, size_t stage, const std::vector<int>& shooters, Problems& problems) {
    const std::string place = Format("stage {0}: ", static_cast<int>(stage));
    AttackedBossSerializableData boss;
    Require(JsonReader::Read(record.additionalInfo, boss), problems, "the boss has no record");
    // A copy for this stage, since colours are taken out of it below and the next stage starts
    // with all shooters again.
    std::vector<int> free = shooters;
    if (stage < boss.rocketLaunchData.size()) {
        for (const RocketLaunchData::Data& rocket : boss.rocketLaunchData[stage].data) {
            // Takes out every shooter of that colour: with shooters 1, 2, 2 and a rocket of 2,
            // only 1 is left.
            std::erase(free, static_cast<int>(rocket.colorType));
            Require(rocket.trajectory.size() > 1, problems, place + "a rocket goes nowhere");
        }
    }
    Require(!free.empty(), problems, place + "nobody can hurt the boss, since every shooter's colour is on a rocket");
    const auto* way = stage < boss.stagesMovement.size() ? &boss.stagesMovement[stage].path : nullptr;
    Require(way && !way->empty() && (way->back() - record.stageData[stage].position).XY().Length() < 0.1f, problems,
            place + "the boss does not come to its place");
}

void CheckLevel(LevelHeader& header, Problems& problems) {
    const LevelData* level = header.levelType == LevelType::Boss ? LevelsContainer::GetLevelData(&header) : nullptr;
    if (!level) return;
    Require(header.stagesCount > 0, problems, "a boss level needs stages");
    const std::vector<int> shooters = ColorsOfShooters(*level);
    // A count below 0 would turn into a huge size_t, so it becomes 0 and the loop over the stages
    // does nothing.
    const auto stages = static_cast<size_t>(std::max(header.stagesCount, 0));
    Require(!GameModeExtension::IsBoltwingLiveOps(header.mode) ||
                header.stageProjectilesCount == std::vector(stages, header.projectilesCount),
            problems,
            "stageProjectilesCount must have projectilesCount for each stage, since that is what players see");
    for (const auto& record : level->levelObjectsData) {
        // CheckBoss reads stageData[stage] without asking for its size, so a record that is too
        // short must not get there.
        if (record->stageData.size() < stages) {
            problems.push_back(Format("the object with the index {0} lacks a place for a stage", record->index));
            continue;
        }
        if (!IsKind<EnemyBoss>(record->index)) continue;
        for (size_t stage = 0; stage < stages; ++stage) CheckBoss(*record, stage, shooters, problems);
    }
}

const ContentCheck checks[] = {
    ContentCheck([](IngameData&, Problems& problems) { CheckTimes(IngameData::Settings(), problems); }),
    ContentCheck(&CheckLevel),
};

}  // namespace
