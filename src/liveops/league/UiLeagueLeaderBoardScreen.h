#pragma once

#include <optional>

#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "game/player/LoopedInvokeTimer.h"
#include "levels/looks/IdleEffect.h"
#include "liveops/UiLiveOpsEvent.h"
#include "liveops/league/LeagueRowsGroup.h"
#include "liveops/league/UiLeagueLeaderBoardElementScrollLocker.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/ui/ScrollElementsMoveUtility.h"

namespace Trazzle {

class HappyHoursLeagueProposeController;
namespace Ui {
class UiHudTop;
}

// The league's board. It begins with what the player saw last, and shows how he has got on since then.
class UiLeagueLeaderBoardScreen final : public AnimatorScreen {
public:
    // Where it leads instead of to the menu.
    Engine::Action<> onCloseScreen;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueLeaderBoard; }

    // Called in this order when it has begun to show.
    void SetupController(LeagueProposeController& value);
    void FillPlayers();
    void InitialScroll();

    void RefreshVisual();
    void RefreshTimeLeft();

    void OnInitialize() override;
    void Show() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    using Row = Engine::Ref<UiLeagueLeaderBoardElement>;

    // What only one league shows.
    struct VisualData {
        LeagueType leagueType = LeagueType::None;
        std::vector<Engine::Ref<Engine::Node>> roots;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(leagueType, roots); }
    };

    // The rows from the highest value to the lowest; equal ones stay in their order.
    template <class Value>
    std::vector<Row> OrderedBy(Value value) const;
    std::vector<Row> OrderedBySkulls() const;
    std::vector<Row> OrderedByHeight() const;  // as they stand now
    void SortRows();
    void Renumber(const std::vector<Row>& ordered);
    void CentreOnPlayer();
    void DropRowsIn();

    Engine::Routine PlayOpening();
    void ShowProgress();
    // To the place, counted from 0, while the others make room.
    void Travel(int place);
    void HandleTravelling();
    void HandleArrival();
    void CountSkulls(float from, float to, float delay);
    void ShowSkulls(float value);

    void Controller_OnFinished();
    void Close();
    // Behind the full-screen transition.
    void Leave(const Engine::Action<>& onLeft);
    static void ShowMenu();

    std::vector<VisualData> visualData;
    std::vector<IdleEffect> idleEffects;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> goOnButton;  // closes it, too
    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Ui::UiHudTop> uiHudTop;
    Engine::Ref<Engine::UiImage> leagueIconImage;
    Engine::Ref<Engine::UiImage> leagueIconStrokeImage;
    Engine::Ref<Engine::UiText> leagueLocalizeText;
    Engine::Ref<Engine::RubberScrollRect> rubberScrollRect;
    Engine::Ref<Engine::EventTrigger> eventTrigger;
    Engine::Ref<LeagueRowsGroup> rowsGroup;
    Engine::Ref<Engine::UiText> promotionText;  // on the line above which everybody goes up
    Engine::Ref<Engine::SkeletonGraphic> timerSkeletonGraphic;
    Engine::Ref<Engine::UiText> timerText;
    std::vector<Engine::Ref<Proposal::Ui::UiLiveOpsEvent>> uiLiveOpsEvents;
    float firstRowDelay = 0;  // seconds, until the rows drop in, and between two of them
    float nextRowDelay = 0;

    LeagueProposeController* controller = nullptr;
    HappyHoursLeagueProposeController* eventController = nullptr;
    LoopedInvokeTimer timeLeftRefreshTimer{{this, &UiLeagueLeaderBoardScreen::RefreshTimeLeft}, 1};
    std::optional<RubberScrollHelper> rubberScrollHelper;
    std::optional<UiLeagueLeaderBoardElementScrollLocker> scrollLocker;
    std::optional<ScrollElementsMoveUtility> scrollElementsMoveUtility;
    std::vector<Row> elements;
    Row playerRow;
    Engine::RoutineHandle scrollRoutine;
    NumberAnimation skullsAnimation;  // with the ends of this show
};

// Tells how the league works.
class UiLeagueLeaderBoardScreenInfo final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueInfo; }

    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Button> closeButton;
};

}  // namespace Trazzle
