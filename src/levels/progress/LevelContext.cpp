#include "levels/progress/LevelContext.h"

#include <algorithm>

#include "game/EventInterfaces.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/order/LevelGraphicService.h"
#include "levels/order/LevelsOrderServiceSelector.h"

namespace Trazzle {

void LevelContext::LoadContext(GameMode itsMode, int itsIndex, bool isHostages, bool isInEditor,
                               Trazzle::WeaponType weapon, GameMode scene, Trazzle::LevelType type, float distance,
                               int projectiles) {
    OnPreLoad.Raise();
    mode = itsMode;
    index = itsIndex;
    isEditor = isInEditor;
    isHostagesLevel = isHostages;
    pathDistance = distance;
    projectilesCount = projectiles;

    const std::optional<SublevelData> sublevel = LevelsOrderServiceSelector::Select(mode).FindData(mode, index);
    if (!sublevel) return;
    colorProfileIndex = FindColorProfile(sublevel->ChapterIndex);
    levelGlobalIndex = sublevel->LevelGlobalIndex;
    levelLocalIndex = sublevel->LevelLocalIndex;
    isBonusLevel = type == Trazzle::LevelType::Bonus;
    weaponType = weapon;
    sceneMode = scene;
    if (GameModeExtension::IsExcludedFromLoad(mode)) return;

    levelType = type;
    levelId = sublevel->NameId;
    chapterIndex = sublevel->ChapterIndex;
    sublevelIndex = sublevel->SublevelLocalIndex;
    sublevelsCount = sublevel->SublevelsCount;
    isFirstSublevel = sublevelIndex == 0;
    isEndOfLevel = sublevel->IsEndOfLevel;
    isEndOfChapter = sublevel->IsEndOfChapter;
    for (const IEventHours* event : Proposals().GetAll<IEventHours>()) {
        if (event->WasForceShow() && event->IsActive()) activeLiveOpsEventsBeforeLevel.push_back(event);
    }
}

int LevelContext::FindColorProfile(int chapter) const {
    if (isEditor) return 0;
    const ILevelGraphicService& graphics = GameServices::Instance()->LevelGraphicService();
    if (isProposalSceneFromRewardData) return graphics.RandomRewardProposalSceneIndex();
    return graphics.GetLevelProfileIndex(mode, chapter, index);
}

bool LevelContext::IsSceneMode() const { return GameModeExtension::IsSceneMode(sceneMode); }

bool LevelContext::WasLiveOpsEventActivedBeforeLevel(const IEventHours& controller) const {
    const auto& events = activeLiveOpsEventsBeforeLevel;
    return std::find(events.begin(), events.end(), &controller) != events.end();
}

}  // namespace Trazzle
