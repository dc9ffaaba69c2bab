/*
 * Fills the league's entry with icons, place and time, and opens the league on a click. The data
 * comes from the league's controller, fetched anew through League() at each use, while the base
 * class calls the overrides when something is due. The small variant differs in when it may be
 * seen.
 */
#include "liveops/league/UiLeaguePropose.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/LeagueVisualSettings.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle::Proposal {

static const Engine::ComponentClass<UiLeaguePropose> component("UiLeaguePropose");
static const Engine::ComponentClass<UiLeagueSmallPropose> smallComponent("UiLeagueSmallPropose");

static LeagueProposeController& League() { return Proposals().LeagueProposeController(); }

void UiLeaguePropose::Fields(Engine::FieldVisitor& visit) {
    UiLiveOpsPropose::Fields(visit);
    FIELDS(currentLeagueImage, currentLeagueImageStore, nextLeagueImage, placeText, announcerAnimator,
           announcerKeysNumberText);
}

LiveOpsProposeController& UiLeaguePropose::LiveOpsProposeController() const { return League(); }
LiveOpsEventController* UiLeaguePropose::LiveOpsEventController() const {
    return &Proposals().HappyHoursLeagueProposeController();
}

bool UiLeaguePropose::ShouldDestroyTutorialCanvasAfterClick() const {
    return League().LeaderBoard().ShouldShowPreviewScreen();
}

void UiLeaguePropose::Initialize() {
    UiLiveOpsPropose::Initialize();
    // Without skulls from the last level nothing plays, and the flag stays set for a later time.
    if (League().ShouldPlayMainMenuFx() && League().SkullsCountCollectOnLastLevel() > 0) PlayAnnouncer();
}

void UiLeaguePropose::PlayAnnouncer() {
    announcerKeysNumberText->SetText("+" + FloatExtension::ToShortFormat(League().SkullsCountCollectOnLastLevel()));
    announcerAnimator->SetTrigger("Show");
    // Cleared here, so the announcement does not come again until something sets the flag anew.
    League().SetShouldPlayMainMenuFx(false);
}

// Before the first event it shows what there is to reach.
void UiLeaguePropose::OnShouldRefreshVisual() {
    UiLiveOpsPropose::OnShouldRefreshVisual();
    // Until the first event has started the board is not asked for its league.
    const LeagueType league =
        League().WasFirstLiveOpsStarted() ? League().LeaderBoard().LeagueType() : LeagueType::Bronze;
    const LeagueVisualSettings& looks = *League().VisualSettings();
    const auto show = [](Engine::UiImage& image, Engine::Sprite* sprite) {
        image.SetPicture(sprite);
        image.SetNativeSize();
    };
    show(*currentLeagueImage, looks.FindEnabledLeagueIconSprite(league));
    show(*currentLeagueImageStore, looks.FindStrokeLeagueIconSprite(league));
    show(*nextLeagueImage, looks.FindEnabledLeagueIconSprite(league));
}

void UiLeaguePropose::OnRefreshTimeLeft() {
    UiLiveOpsPropose::OnRefreshTimeLeft();
    // The position counts from 0, so position 0 reads as 1. While the league is not active the
    // text stays as it was.
    if (League().IsActive()) placeText->SetText(std::to_string(League().LeaderBoard().CurrentPlayerPosition() + 1));
}

void UiLeaguePropose::OnClickOpenButton(bool) {
    // The buttons go first, so a second tap cannot propose twice.
    DeinitializeButtons();
    League().Propose();
}

bool UiLeagueSmallPropose::ShouldShowProposalRoot() const {
    // Adds a condition to the parent's: both have to hold, so the small one is gone while no
    // league is active.
    return UiLeaguePropose::ShouldShowProposalRoot() && League().IsActive();
}

}  // namespace Trazzle::Proposal
