#include "services/analytics/TJ.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/ILevelEnvironment.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "publisher/GameCtrl.h"

namespace Trazzle {

using Qe::GameTJ;

namespace {

// Stages of other modes are not reported.
constexpr int notReported = -1;

int TypeOfStageMode(GameMode mode) {
    switch (mode) {
        case GameMode::Draw:
            return 0;
        case GameMode::BoltwingLegacyShotgun:
            return 1;
        case GameMode::BoltwingLegacySniper:
            return 2;
        case GameMode::BoltwingLegacyGravygun:
            return 3;
        case GameMode::BoltwingLegacyPortalgun:
            return 4;
        default:
            return notReported;
    }
}

const char* Flag(bool value) { return value ? "1" : "0"; }

}  // namespace

void TJ::StageStart() {
    const std::optional<LevelFacts> level = GameServices::Instance()->LevelEnvironment().Facts();
    if (!level) return;
    Engine::Log::Info(Engine::Format("StageStart {0} -> {1}", stageMode, level->mode));
    stageMode = level->mode;
    const int type = TypeOfStageMode(stageMode);
    if (type == notReported || !level->isFirstSublevel) return;
    stageId = Statistics().GetLevelsFinishedCount(stageMode) + 1;
    stageStarted = true;
    stageEnded = false;
    stageStartTime = Engine::Clock::UnscaledTime();
    isRestarted = isSkiped = isDoubleReward = false;
    useWeapon = GameModeExtension::ToNameIndex(WeaponTypeExtension::ToWeaponSkinType(level->weapon));
    useSkin = GameModeExtension::ToNameIndex(Player().CurrentSkin());
    GameTJ::CustomEvent("self_start", "start", "1", {"type", std::to_string(type), "level", std::to_string(stageId)});
}

void TJ::StageEnd(bool isPassed) {
    if (!stageStarted || stageEnded) return;
    stageEnded = true;
    stageEndTime = Engine::Clock::UnscaledTime();
    isStagePassed = isPassed;
}

void TJ::StageResult() {
    const int type = TypeOfStageMode(stageMode);
    if (stageStarted && stageEnded) {
        if (type == notReported) return;
        const std::string level = std::to_string(stageId);
        if (type > 0) {
            GameTJ::CustomEvent("self_challangeGame", "type", std::to_string(type),
                                {"level", level, "result", Flag(isStagePassed), "refresh", Flag(isRestarted),
                                 "doubleGold", Flag(isDoubleReward)});
        } else {
            const std::string seconds = std::to_string(static_cast<int>(std::nearbyint(stageEndTime - stageStartTime)));
            GameTJ::CustomEvent("self_inGame", "level", level,
                                {"time", seconds, "skip", Flag(isSkiped), "doubleGold", Flag(isDoubleReward), "useSkin",
                                 std::to_string(useSkin), "useArm", std::to_string(useWeapon)});
        }
    }
    stageStarted = stageEnded = false;
}

void TJ::SeasonRewardGot_1(int level) {
    GameTJ::CustomEvent("self_battlePass", Vq::Attributes{{"common", std::to_string(level)}});
}

void TJ::SeasonRewardGot_2(int level) {
    GameTJ::CustomEvent("self_battlePass", Vq::Attributes{{"epic", std::to_string(level)}});
}

void TJ::BaseUsedHammer(int level) {
    const std::string key = Engine::Format("BaseUsedHammer{0}", level);
    const int count = Qe::GameData::GetInt(key) + 1;
    Qe::GameData::SetInt(key, count);
    GameTJ::CustomEvent("self_base", "type", std::to_string(level), {"hammer", std::to_string(count)});
}

}  // namespace Trazzle
