#include "game/EventInterfaces.h"
#include "game/Feature.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/UiSeasonEventScreen.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

// A level has brought the player up the ladder of the season.
class SeasonAfterLevel final : public Engine::Tracked, public IAfterLevelStop {
public:
    void Plan() override {
        SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
        isWanted = false;
        if (!season.IsActive()) return;
        const float earned = Progress()->TotalCurrencyPerLevelEnd(CurrencyType::SeasonEventPoints);
        float previous = Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints);
        // The level before the offer has been paid already.
        if (Context()->SceneMode() != GameMode::None) previous -= earned;
        isWanted = !Progress()->WasAnotherModeTransition() && IsWanted(season, previous, previous + earned);
        const int reached = season.LevelReachIndex(previous + earned);
        season.SetShouldShowLevelFinishAlert(season.CanClaimAnyReward(reached, {SeasonEventRewardType::Simple}));
    }
    Call FindCall() override { return isWanted ? Call::Always : Call::None; }
    void Show(const Engine::Action<>& next) override {
        auto* screen = dynamic_cast<UiSeasonEventScreen*>(
            Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::SeasonEventScreen));
        if (!screen) return LevelsManager::Instance()->OpenMenu();
        if (!next) return;
        screen->onCloseScreen = next;
        Proposals().LeagueProposeController().SetShouldPlayMainMenuFx(false);
    }

private:
    static bool IsWanted(const SeasonEventProposeController& season, float previous, float points) {
        switch (RemoteValues().seasonEventAbSettings.ReturnType) {
            case SeasonEventReturnType::ReturnAfterEveryLevel:
                return Progress()->IsAccomplished();
            case SeasonEventReturnType::ReturnIfCanClaimReward:
                return season.CanClaimAnyReward(season.LevelReachIndex(points),
                                                {SeasonEventRewardType::Simple, SeasonEventRewardType::Bonus});
            case SeasonEventReturnType::ReturnWhenRewardReached:
                return season.IsNextLevelReached(previous, points);
            default:
                return false;
        }
    }

    bool isWanted = false;
};

static const Feature<SeasonAfterLevel> stop(300, [](const FeatureServices&) {
    return std::make_shared<SeasonAfterLevel>();
});

}  // namespace Trazzle
