#pragma once

#include <memory>
#include <utility>

#include "game/EventInterfaces.h"
#include "game/modes/GameMode.h"
#include "liveops/LiveOpsProposeController.h"
#include "liveops/aiming/BoltwingLiveOpsLevelOrderService.h"
#include "liveops/aiming/BoltwingProposals.h"
#include "liveops/aiming/BoltwingSettings.h"
#include "liveops/aiming/BoltwingVisualSettings.h"

namespace Trazzle {

// The event that travels through the aiming modes, one in each run. Its levels lie on a map, and a reward at its end.
//
// How far the player is in a mode stays when the event ends. The reward is the player's from the moment in which the
// last level is finished; the map shows it afterwards.
class BoltwingProposeController final : public LiveOpsProposeController, public ILevelsEvent {
public:
    BoltwingProposeController(BoltwingSettings* settings, BoltwingVisualSettings* visualSettings,
                              const Levels::Order::LevelsOrder* levelsOrder,
                              ServiceUtil::Interfaces::IAbTestService& abTestService,
                              ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                              ITimeValidator& timeValidator);

    void Initialize() override;
    // Not any more when the player has finished its mode.
    bool IsActive() const override;
    bool ShouldShowAlert() const override { return false; }
    std::string LiveOpsAnalyticName() const override;
    std::string LiveOpsAnalyticEventId() const override;
    // The next level, or what waits in its place.
    void Propose() override;

    BoltwingVisualSettings& VisualSettings() const { return *visualSettings; }
    bool HasMode(GameMode mode) const override;
    // Which levels its modes have.
    BoltwingLiveOpsLevelOrderService& LevelOrderService() override { return levelOrderService; }
    float CurrencyForKilledEnemy() const override { return settings->currencyForKilledEnemy; }
    void ShowMap() override;
    const Trazzle::BoltwingProposals& BoltwingProposals() const { return *boltwingProposals; }

    // Of the event that runs, or of the last one.
    GameMode LiveOpsGameMode() const;
    RewardRef GeneratedLiveOpsReward() const { return generatedLiveOpsReward.Data(); }
    // No mode when everything has been played.
    std::pair<GameMode, int> CurrentModeAndIndexToPlay() const override;
    // How many levels of its mode the player has finished.
    int LiveOpsLevelCounter() const;

    bool IsModeCompleted(GameMode mode) const;
    bool IsModeStarted(GameMode mode) const;
    bool IsAllModesCompleted(const std::vector<GameMode>& modes) const;
    bool IsCurrentLiveOpsCompleted() const { return IsModeCompleted(LiveOpsGameMode()); }

    // The mode of the next event, which begins anew for it. Modes that have not been begun come first.
    GameMode GetNextGameModeToPlay(GameMode oldMode);
    // The same without touching anything.
    GameMode FindNextGameModeToPlay(GameMode oldMode) const { return ChooseGameMode(oldMode).mode; }
    void ClearProgress();
    void ClearProgress(GameMode mode);

    // The event has not been presented yet.
    bool ShouldShowPreviewScreen() const;
    void SetShouldShowPreviewScreen(bool value);
    // The map has not been seen as a whole yet.
    bool ShouldScrollMapOnShow() const;
    void MarkMapOnShowScrolled() { SetShouldScrollMapOnShow(false); }

    // The player has been through the whole map.
    void MarkTaskCompleted();
    // For who left the game before the map could end the event.
    void FinishIfCompleted();

protected:
    void StartLiveOps() override;
    void RepeatIntroduction() override { SetShouldShowPreviewScreen(true); }

private:
    struct Choice {
        GameMode mode = GameMode::None;
        std::vector<GameMode> cleared;  // begin anew
    };

    Choice ChooseGameMode(GameMode oldMode) const;
    int ModeIndex(GameMode mode) const;
    void SetLiveOpsGameMode(GameMode value);
    void SetShouldScrollMapOnShow(bool value);
    void OpenWaitingReward();
    void Level_OnLevelStateChanged(LevelState state);
    void PlayNext();

    const Engine::Ref<BoltwingSettings> settings;
    const Engine::Ref<BoltwingVisualSettings> visualSettings;
    ServiceUtil::Interfaces::IAbTestService& abTestService;
    const RewardDataSerialization generatedLiveOpsReward;
    BoltwingLiveOpsLevelOrderService levelOrderService;
    const std::vector<GameMode> loadedGameModeSequence;
    std::unique_ptr<Trazzle::BoltwingProposals> boltwingProposals;
};

}  // namespace Trazzle
