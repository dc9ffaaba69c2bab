/*
 * Fills in what the layouts differ in: the name under which each is switched on, the buttons that
 * lead to the looks, and for one of them a swiped row of events. In that layout the monitor
 * announces events to add or to swipe to, and the switch controller reports swipes back, so that
 * the monitor remembers the last card. SwipeToLast uses that memory when the layout is enabled
 * again.
 */
#include "screens/menu/MainMenuLayouts.h"

#include "core/init/Scheduler.h"
#include "screens/menu/UiMainMenuScreen.h"

namespace Trazzle::Ui {

std::vector<MainMenuBehaviour::SkinButton> SeparateSkinsData::SkinButtons() const {
    return {{shooterSkinsButton, ScreenType::ShooterSkinScreen},
            {weaponSkinsButton, ScreenType::WeaponSkinScreen},
            {petsButton, ScreenType::PetSkinScreen}};
}

void SeparateSkinsData::Fields(Engine::FieldVisitor& visit) {
    // The shared fields have to be visited from here, as Fields is not virtual and this version
    // hides the other.
    BaseData::Fields(visit);
    FIELDS(shooterSkinsButton, weaponSkinsButton, petsButton);
}

// With a row of cards

void MainMenuWithScrollLiveOpsBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    SeparateSkinsData::Fields(visit);
    FIELDS(modeButtonsSwitchController);
}

const CommonMechanicAvailability& MainMenuWithScrollLiveOpsBehaviour::UaAbTestMechanic() const {
    // Built at the first call and then kept, so the returned reference stays valid.
    static const CommonMechanicAvailability mechanic("ua_main_menu_with_scroll_liveops");
    return mechanic;
}

void MainMenuWithScrollLiveOpsBehaviour::Enable() {
    data.modeButtonsSwitchController.Initialize({this, &MainMenuWithScrollLiveOpsBehaviour::HandleSwipe});
    // Subscribed before the base class initializes the monitor, so requests made during that are
    // not missed.
    listening.To(ProposeMonitor().OnShouldAddLiveOpsForSwipeScreen, this, &MainMenuWithScrollLiveOpsBehaviour::AddPage);
    listening.To(ProposeMonitor().OnShouldSwipeToLiveOps, this, &MainMenuWithScrollLiveOpsBehaviour::SwipeTo);
    Modules::General::Scheduler::Instance().CallMethodWithDelay(
        this, {this, &MainMenuWithScrollLiveOpsBehaviour::SwipeToLast}, 0);
    MainMenuBehaviour::Enable();
}

void MainMenuWithScrollLiveOpsBehaviour::Disable() {
    data.modeButtonsSwitchController.Deinitialize();
    MainMenuBehaviour::Disable();
}

void MainMenuWithScrollLiveOpsBehaviour::AddPage(IUiProposal& proposal) {
    // The reference cast throws std::bad_cast for an offer that is no card, while the pointer cast
    // in SwipeTo gives null.
    data.modeButtonsSwitchController.AddScreen(dynamic_cast<IUiSwipesRect&>(proposal));
    SetupSpacing();
}

void MainMenuWithScrollLiveOpsBehaviour::SwipeTo(IUiProposal& proposal) {
    data.modeButtonsSwitchController.SwitchTo(dynamic_cast<const IUiSwipesRect*>(&proposal));
}

void MainMenuWithScrollLiveOpsBehaviour::SwipeToLast() {
    const auto* page = dynamic_cast<const IUiSwipesRect*>(ProposeMonitor().LastSwipedUiLiveOpsProposal());
    data.modeButtonsSwitchController.SwitchTo(page, true);
    SetupSpacing();
}

void MainMenuWithScrollLiveOpsBehaviour::HandleSwipe() {
    // A cast sideways: the card is remembered as an offer if its object is both, or else null is
    // passed on.
    ProposeMonitor().SetupLastSwipedUiLiveOpsProposal(
        dynamic_cast<const IUiProposal*>(data.modeButtonsSwitchController.Current()));
}

void MainMenuWithScrollLiveOpsBehaviour::SetupSpacing() {
    data.modeButtonsSwitchController.PlaySetupSpacingContentFiberlet(MainMenuScreen().ScaleFactor(), elementsWidth);
}

// Without it

const CommonMechanicAvailability& MainMenuWithoutScrollLiveOpsBehaviour::UaAbTestMechanic() const {
    static const CommonMechanicAvailability mechanic("ua_main_menu_without_scroll_liveops");
    return mechanic;
}

// All looks together

void MainMenuCombinedCollectionBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    BaseData::Fields(visit);
    FIELDS(outfitsButton);
}

const CommonMechanicAvailability& MainMenuCombinedCollectionBehaviour::UaAbTestMechanic() const {
    static const CommonMechanicAvailability mechanic("ua_main_menu_combined_collection");
    return mechanic;
}

std::vector<MainMenuBehaviour::SkinButton> MainMenuCombinedCollectionBehaviour::SkinButtons() const {
    return {{data.outfitsButton, ScreenType::OutfitsSkinScreen}};
}

}  // namespace Trazzle::Ui
