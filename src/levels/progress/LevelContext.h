#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/modes/GameMode.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

class IEventHours;

// What the loaded level is. Made anew for every load, and never changed afterwards.
class LevelContext final : public Engine::Tracked {
public:
    // Before a context is filled; whoever is told may still mark it.
    static inline Engine::Event<> OnPreLoad;

    void LoadContext(GameMode mode, int index, bool isHostagesLevel, bool isEditor, Trazzle::WeaponType weaponType,
                     GameMode sceneMode, Trazzle::LevelType levelType, float pathDistance, int projectilesCount);
    // The scene that is being loaded wears the colours of a reward scene.
    void PreLoadMarkProposalSceneFromRewardData() { isProposalSceneFromRewardData = true; }

    GameMode Mode() const { return mode; }
    int Index() const { return index; }
    bool IsEditor() const { return isEditor; }
    Trazzle::WeaponType WeaponType() const { return weaponType; }
    int ProjectilesCount() const { return projectilesCount; }
    float PathDistance() const { return pathDistance; }
    bool IsHostagesLevel() const { return isHostagesLevel; }
    Trazzle::LevelType LevelType() const { return levelType; }
    bool IsBossLevel() const { return levelType == Trazzle::LevelType::Boss; }
    bool IsBonusLevel() const { return isBonusLevel; }
    int ColorProfileIndex() const { return colorProfileIndex; }
    // None for an ordinary level.
    GameMode SceneMode() const { return sceneMode; }
    bool IsSceneMode() const;
    // A bonus level is either of these: gifts rise in it, or bandits fly past. The hunt is a scene between two levels.
    bool IsGiftLevel() const { return isBonusLevel && !IsBirdHunt(); }
    bool IsBirdHunt() const { return sceneMode == GameMode::Draw; }
    bool IsProposalSceneFromRewardData() const { return isProposalSceneFromRewardData; }

    // The place in the level order; all count from 0.
    const std::string& LevelId() const { return levelId; }
    int ChapterIndex() const { return chapterIndex; }
    int LevelGlobalIndex() const { return levelGlobalIndex; }
    int LevelLocalIndex() const { return levelLocalIndex; }
    int SublevelIndex() const { return sublevelIndex; }
    int SublevelsCount() const { return sublevelsCount; }
    bool IsFirstSublevel() const { return isFirstSublevel; }
    bool IsEndOfLevel() const { return isEndOfLevel; }
    bool IsEndOfChapter() const { return isEndOfChapter; }

    // Whether the event ran, and the player knew of it, when the level was loaded.
    bool WasLiveOpsEventActivedBeforeLevel(const IEventHours& controller) const;

private:
    int FindColorProfile(int chapter) const;

    GameMode mode = GameMode::None;
    int index = 0;
    bool isEditor = false;
    Trazzle::WeaponType weaponType = Trazzle::WeaponType::None;
    int projectilesCount = 0;
    float pathDistance = 0;
    bool isHostagesLevel = false;
    Trazzle::LevelType levelType = Trazzle::LevelType::None;
    bool isBonusLevel = false;
    int colorProfileIndex = 0;
    GameMode sceneMode = GameMode::None;
    bool isProposalSceneFromRewardData = false;

    std::string levelId;
    int chapterIndex = 0;
    int levelGlobalIndex = 0;
    int levelLocalIndex = 0;
    int sublevelIndex = 0;
    int sublevelsCount = 0;
    bool isFirstSublevel = false;
    bool isEndOfLevel = false;
    bool isEndOfChapter = false;

    std::vector<const IEventHours*> activeLiveOpsEventsBeforeLevel;
};

}  // namespace Trazzle
