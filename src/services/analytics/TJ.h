#pragma once

#include "game/modes/GameMode.h"
#include "publisher/GameTJ.h"

namespace Trazzle {

// Tells the publisher's statistics how the player gets on: one stage at a time, which is reported when its result
// screen hides.
class TJ {
public:
    // Notes of the screens on the running stage.
    static inline bool isRestarted = false;
    static inline bool isSkiped = false;
    static inline bool isDoubleReward = false;

    static void AppLoading() { Qe::GameTJ::CustomEvent("app_loading_show", ""); }
    static void AppHomeShow() { Qe::GameTJ::CustomEvent("app_home_show", ""); }

    static void StageStart();
    static void StageEnd(bool isPassed);
    static void StageResult();
    // The number of the level.
    static int StageId() { return stageId; }

    static void SeasonRewardGot_1(int level);
    static void SeasonRewardGot_2(int level);
    static void BaseUsedHammer(int level);
    static void SkelanimUseAD() { Qe::GameTJ::CustomEvent("universal_turntable_click", "ad"); }
    static void SkelanimUseGems() { Qe::GameTJ::CustomEvent("universal_turntable_click", "gems"); }

private:
    static inline GameMode stageMode = GameMode::None;
    static inline int stageId = 0;
    static inline int useSkin = 0;
    static inline int useWeapon = 0;
    static inline bool stageStarted = false;
    static inline bool stageEnded = false;
    static inline double stageStartTime = 0;
    static inline double stageEndTime = 0;
    static inline bool isStagePassed = false;
};

}  // namespace Trazzle
