/*
 * Decides what the builder presents and moves it between closed, presenting and free look.
 * TryShowUnlock finds one new thing, builds a BuilderSequence for it and runs it; the last step
 * turns on free look and waits for the player. The click leads to Exit, which tries for the next
 * new thing, so presentations follow each other until none is left. Then it either opens a free
 * look for decorations or hides the scene and the screen. The scene is made once on demand and
 * switched on and off, and startMode tells the screen which state holds.
 */
#include "uikit/builder/BuilderService.h"

#include <algorithm>
#include <stdexcept>

#include "core/ioc/Services.h"
#include "core/store/CustomPlayerPrefs.h"
#include "uikit/builder/BuilderScreen.h"
#include "uikit/builder/scene/BuilderCameraController.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/BuilderFreeLookCameraController.h"
#include "uikit/builder/scene/TrophyRoots.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<BuilderService> component("BuilderService");

using General::CustomPlayerPrefs;
using Move = MoveCameraSequenceStep;
using Wait = WaitForTimeSequenceStep;

namespace {

constexpr const char* TutorialShowedPrefsKey = PrefsKeys::Builder::FreeLookTutorialShowed;
constexpr float secondsToFreeLook = 0.3f;

UiScreenManager& Screens() { return General::Services::GetService<IUiManager>()->ScreenManager(); }

// The list must hold at least one id, since front() has no check of its own.
const std::string& FirstLocationId() { return BuilderData::Instance().locationIdsUnlockedByDefault.front(); }

// The step is constructed while the sequence is being built, not when its turn comes. Camera
// targets are therefore taken from where the nodes stand at that moment.
template <class Step, class... Parts>
void Add(BuilderSequence& sequence, Parts&&... parts) {
    sequence.AddStep(std::make_shared<Step>(std::forward<Parts>(parts)...));
}

}  // namespace

Foundation::Ioc::ServiceRef<IBuilderService> BuilderService::Service() {
    return General::Services::GetService<IBuilderService>();
}

void BuilderService::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                              Engine::Action<General::IRegisterable&, General::InitializationStatus>) {
    // The component registers itself, so Service() hands out this very instance with its events
    // and state.
    Foundation::Ioc::CreateService<BuilderService>(container, Foundation::Ioc::ServiceRef<BuilderService>(this))
        .BindTo<IBuilderService>()
        .AsSingleton();
    onCompleteCallback();
}

void BuilderService::Fields(Engine::FieldVisitor& visit) { FIELDS(builderBlueprint); }

void BuilderService::OnCreated() {
    listening.To(events.BuilderShowed, this, &BuilderService::Events_OnBuilderShowed);
    listening.To(events.HidePreparing, this, &BuilderService::Events_OnHidePreparing);
}

void BuilderService::Initialize(std::shared_ptr<BuilderSettings> value) {
    // Null becomes default settings, which keeps the pointer valid for Settings() and
    // CreateBuilder.
    settings = value ? std::move(value) : std::make_shared<BuilderSettings>();
}

// The scene

Builder::BuilderController& BuilderService::BuilderController() {
    // Callers that need to know whether the builder was open must ask IsBuilderActive before they
    // come here and switch the scene on.
    if (!activeBuilder) activeBuilder = &CreateBuilder();
    return *activeBuilder;
}

// Makes the scene and brings it to the player's progress without animation: locked or open
// locations first, then the unlocked variants. The decor service is replaced before the scene is
// instantiated, so a reference taken from DecorService() earlier is out of date afterwards.
Builder::BuilderController& BuilderService::CreateBuilder() {
    // The decorations of the new scene register with it.
    Engine::Retire(std::exchange(decorService, std::make_shared<BuilderDecorService>()));
    Builder::BuilderController& builder = Engine::Instantiate(*builderBlueprint, settings->Root.Get());
    const auto variantOf = [this](const std::string& itemId) { return unlockService.GetUnlockedVariantId(itemId); };
    for (const std::string& id : BuilderData::Instance().locationIds) {
        // Used unchecked: the blueprint needs a location for every id in the data.
        LocationController& location = *builder.FindLocationController(id);
        location.InitializeLockedState(!unlockService.IsLocationUnlocked(id));
        location.ShowUnlockedItemsImmediately(variantOf);
    }
    builder.Owner().Add<BuilderCameraController>();
    builder.Owner().Add<BuilderFreeLookCameraController>();
    // Handed over inactive; whoever opens the builder switches it on.
    builder.Owner().SetActive(false);
    return builder;
}

// Asks without creating: before there is a scene the answer is false.
bool BuilderService::IsBuilderActive() const { return activeBuilder && activeBuilder->Owner().IsActiveSelf(); }

LocationController& BuilderService::GetFirstLocation() {
    return *BuilderController().FindLocationController(FirstLocationId());
}

void BuilderService::ShowScreen() const {
    Screens().HideCurrentAndShow<BuilderScreen>(UiScreenType::Builder, nullptr, nullptr);
}

void BuilderService::SnapCameraTo(const Engine::Node& anchor) {
    events.ImmediateCameraMove(BuilderEvents::CameraAnchorInfo::CreateWithTransform(anchor));
}

// What is new

bool BuilderService::TryShowUnlock() {
    // Brings the last presentation to its final state before anything new is looked for.
    DisposeActiveSequence();
    // Read before the attempts, because a successful one has already activated the scene.
    const bool wasActive = IsBuilderActive();
    // The order is the priority, and the first success ends the search. The sequence is already
    // running when this returns, so its first steps come before the screen is shown. Each of the
    // three sequences therefore has a wait or a camera move before its first request to the
    // screen.
    if (!TryShowNewTrophyUnlock() && !TryShowNewLocationUnlock() && !TryShowNewItemUnlock()) return false;
    // Set before ShowScreen, as the screen reads the mode to leave the decorations off.
    startMode = BuilderMode::NewUnlock;
    // Coming from Exit, the scene and screen are still up and are simply used on.
    if (wasActive) return true;
    ShowScreen();
    events.ShowBuilder();
    return true;
}

bool BuilderService::TryShowNewTrophyUnlock() {
    for (const std::string& type : BuilderData::Instance().TrophyTypes()) {
        const int level = trophiesService.GetLevelTrophy(type);
        // Level 2 with 1 in the lobby is presented; 2 with 2 has been already, and 0 means there
        // is no trophy.
        if (level == 0 || level == trophiesService.GetLevelTrophyInLobby(type)) continue;
        RunSequence(CreateShowNewTrophySequence(type));
        return true;
    }
    return false;
}

bool BuilderService::TryShowNewLocationUnlock() {
    for (const std::string& id : BuilderData::Instance().locationIds) {
        // Wants a location that is queued but still locked. CreateShowNewLocationSequence unlocks
        // it, so the next search passes it by.
        if (unlockService.IsLocationUnlocked(id) || !unlockService.IsLocationQueued(id)) continue;
        RunSequence(CreateShowNewLocationSequence(id));
        return true;
    }
    return false;
}

bool BuilderService::TryShowNewItemUnlock() {
    const ItemData* next = unlockService.GetNextUnlockItemData();
    if (next) RunSequence(CreateShowNewItemSequence(next->id));
    return next != nullptr;
}

void BuilderService::RunSequence(Sequence sequence) {
    // Stored before it runs, so that DisposeActiveSequence can find it whatever its steps lead to.
    builderSequence = sequence;
    sequence->Run();
}

void BuilderService::DisposeActiveSequence() {
    // The member is emptied first, so a nested call finds nothing, while the local copy keeps the
    // sequence alive during Dispose.
    const Sequence sequence = std::exchange(builderSequence, nullptr);
    if (!sequence) return;
    sequence->Dispose();
    Engine::Retire(sequence);
}

BuilderService::Sequence BuilderService::CreateShowNewTrophySequence(const std::string& trophyType) {
    const bool wasActive = IsBuilderActive();
    // The scene has to exist before the steps are added, since PlaceNewTrophySequenceStep puts its
    // trophy under the scene's root in its constructor.
    Builder::BuilderController& builder = BuilderController();
    builder.Owner().SetActive(true);
    const Engine::Node& home =
        *builder.FindLocationController(BuilderData::Instance().trophiesLocationId)->CameraAnchor();
    TrophyRoots& stands = *TrophyRoots::Instance();
    auto sequence = std::make_shared<BuilderSequence>();
    // An open builder flies to the trophies' location. A closed one starts there and gives the
    // player a second to take it in.
    if (wasActive) {
        Add<Move>(*sequence, home);
    } else {
        SnapCameraTo(home);
        Add<Wait>(*sequence, 1.0f);
    }
    Add<Move>(*sequence, *stands.GetCameraAnchor(trophyType));
    Add<PlaceNewTrophySequenceStep>(*sequence, stands, trophyType);
    Add<TrophyUnlockPanelSequenceStep>(*sequence, trophyType);
    Add<Move>(*sequence, home);
    Add<Wait>(*sequence, secondsToFreeLook);
    sequence->AddStep({this, &BuilderService::RunFreeLookAndWaitForContinue});
    return sequence;
}

BuilderService::Sequence BuilderService::CreateShowNewLocationSequence(const std::string& locationId) {
    const bool wasActive = IsBuilderActive();
    Builder::BuilderController& builder = BuilderController();
    builder.Owner().SetActive(true);
    if (!wasActive) SnapCameraTo(*GetFirstLocation().CameraAnchor());
    // Unlocked before it is shown, so the progress holds even if the presentation is cut short.
    // The step's Dispose then makes the scene agree.
    unlockService.UnlockLocation(locationId);
    auto sequence = std::make_shared<BuilderSequence>();
    Add<ShowNewLocationSequenceStep>(*sequence, *builder.FindLocationController(locationId));
    Add<Wait>(*sequence, secondsToFreeLook);
    sequence->AddStep({this, &BuilderService::RunFreeLookAndWaitForContinue});
    return sequence;
}

BuilderService::Sequence BuilderService::CreateShowNewItemSequence(const std::string& itemId) {
    const bool wasActive = IsBuilderActive();
    Builder::BuilderController& builder = BuilderController();
    builder.Owner().SetActive(true);
    const ItemQueryData item = builder.QueryItem(itemId).value();
    LocationController& location = *item.parentLocationController;
    const Engine::Node& home = *location.CameraAnchor();
    // Must be read before UnlockLocation below, which would make every location look open already.
    const bool wasOpen = unlockService.IsLocationUnlocked(location.LocationId());
    // In a closed builder, a location still to be opened is approached from the first one, so that
    // the flight there can be seen.
    if (!wasActive) SnapCameraTo(wasOpen ? home : *GetFirstLocation().CameraAnchor());
    auto sequence = std::make_shared<BuilderSequence>();
    if (!wasOpen) {
        unlockService.UnlockLocation(location.LocationId());
        Add<ShowNewLocationSequenceStep>(*sequence, location);
    }
    // The id is captured by value because the action runs after this method has returned.
    sequence->AddStep({this, [this, itemId] { events.StartItemPreview(itemId); }});
    // Three ways lead to the item. A newly opened location has just been flown to, an open builder
    // flies back to the location's anchor, and a closed one was snapped there and waits half a
    // second.
    if (wasOpen && wasActive) Add<Move>(*sequence, home);
    if (wasOpen && !wasActive) Add<Wait>(*sequence, 0.5f);
    Add<Move>(*sequence, *item.itemGroup->CameraAnchor());
    Add<DestroyZeroBuildingSequenceStep>(*sequence, *item.itemGroup);
    sequence->AddStep({this, [this, itemId] { events.RequestItemUnlockPanel(itemId); }});
    // The sequence stays here until an item is unlocked, and only then goes back for a free look.
    Add<WaitForItemUnlockSequenceStep>(*sequence);
    Add<Wait>(*sequence, 1.0f);
    Add<Move>(*sequence, home);
    Add<Wait>(*sequence, secondsToFreeLook);
    sequence->AddStep({this, &BuilderService::RunFreeLookAndWaitForContinue});
    return sequence;
}

// Looking around

void BuilderService::RunFreeLookAndWaitForContinue() {
    ActivateFreeLookModeAndWaitForExit();
    events.RequestContinueButton();
}

// As the last step of a sequence it finds the scene active and only adds the listeners and the
// free camera. From StartFreeLook it may have to open the scene as well.
void BuilderService::ActivateFreeLookModeAndWaitForExit() {
    if (!IsBuilderActive()) {
        BuilderController().Owner().SetActive(true);
        events.ShowBuilder();
    }
    listening.To(events.ContinueClicked, this, &BuilderService::Exit);
    listening.To(events.CloseClicked, this, &BuilderService::Exit);
    events.SetCameraFreeLookActive(true);
}

void BuilderService::AssertNoneStartMode() const {
    if (startMode != BuilderMode::None) throw std::logic_error("The builder is open already");
}

void BuilderService::StartFreeLook(bool keepCameraPosition) {
    AssertNoneStartMode();
    // Set before ShowScreen, since the screen switches the decorations on only in this mode.
    startMode = BuilderMode::FreeLook;
    ActivateFreeLookModeAndWaitForExit();
    if (!keepCameraPosition) SnapCameraTo(*GetFirstLocation().CameraAnchor());
    ShowScreen();
    // Comes after ShowScreen: the screen listens from its OnEnabled, which also hides the close
    // button.
    events.RequestCloseButton();
    decorEvents.RequestDecorScroll();
    ShowFreeLookTutorialIfNeeded(FirstLocationId());
}

void BuilderService::Exit() {
    // Both are dropped whichever was clicked, or the next free look would add Exit a second time.
    listening.NoMoreTo(events.ContinueClicked);
    listening.NoMoreTo(events.CloseClicked);
    events.SetCameraFreeLookActive(false);
    // Back to None before anything else opens, because StartFreeLook throws in any other mode and
    // the screen's OnHide takes None for the real closing. The old value is kept to tell the end
    // of a presentation from that of a free look, which does not search for new things.
    const bool wasUnlocking = std::exchange(startMode, BuilderMode::None) == BuilderMode::NewUnlock;
    if (wasUnlocking && TryShowUnlock()) return;
    // Keeps the camera where the presentation left it. The old sequence has been disposed by
    // TryShowUnlock just above.
    if (wasUnlocking && BuilderData::Instance().tryShowDecorAfterBuilding && decorService->HaveAvailableToUnlock())
        return StartFreeLook(true);
    if (IsBuilderActive()) {
        activeBuilder->Owner().SetActive(false);
        Screens().HideCurrent(nullptr, nullptr);
    }
    if (wasUnlocking) events.FinishNewUnlockShow();
    DisposeActiveSequence();
    events.Exit();
}

// The lesson: that one can look at things from near. It is over when the player has done it.

void BuilderService::Events_OnBuilderShowed() {
    // Once the lesson is learnt neither listener is added, and this stays so across sessions
    // through the stored flag.
    if (CustomPlayerPrefs::GetBool(TutorialShowedPrefsKey)) return;
    listening.To(events.ItemUnlocked, this, [this](const BuilderEvents::ItemUnlockInfo&) { Events_OnItemUnlocked(); });
    listening.To(events.CameraZoomedIn, this, &BuilderService::Events_OnCameraZoomedIn);
}

void BuilderService::Events_OnHidePreparing() {
    listening.NoMoreTo(events.ItemUnlocked);
    listening.NoMoreTo(events.CameraZoomedIn);
}

void BuilderService::Events_OnItemUnlocked() {
    // One unlock is enough to offer the lesson; the zoom listener stays until the player zooms in
    // or the builder closes.
    listening.NoMoreTo(events.ItemUnlocked);
    ShowFreeLookTutorialIfNeeded(FirstLocationId());
}

void BuilderService::Events_OnCameraZoomedIn() {
    listening.NoMoreTo(events.CameraZoomedIn);
    CustomPlayerPrefs::SetBool(TutorialShowedPrefsKey, true);
}

void BuilderService::ShowFreeLookTutorialIfNeeded(const std::string& locationId) {
    if (CustomPlayerPrefs::GetBool(TutorialShowedPrefsKey)) return;
    const LocationController* location = BuilderController().FindLocationController(locationId);
    for (const std::string& itemId : location->GetItemGroupIds()) {
        // Points at the first item that has been built: of a, b and c with only b and c built, it
        // is b. When nothing is built, no lesson is requested.
        if (unlockService.GetUnlockedVariantId(itemId).empty()) continue;
        return events.RequestFreeLookTutorial(location->FindItemGroup(itemId)->Owner());
    }
}

}  // namespace Modules::UiKit::Builder
