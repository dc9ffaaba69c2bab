/*
 * Runs the two menu buttons of the season: they announce newly earned points, show the main reward
 * and open the season. InitializeWithGain sets the controller that later calls rely on and
 * compares the points stored at the last show with those earned by now. The large button stores
 * the new count when its bar starts to fill, the small one right after announcing. Both use the
 * same stored count, so a gain stored by one is no longer new to the other.
 */
#include "liveops/season/UiSeasonEventPropose.h"

#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/looks/PetSkinsSettings.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle::Proposal {

using Modules::General::CustomDebug;
using Trazzle::Ui::UiScreenManager;

static const Engine::ComponentClass<UiSeasonEventPropose> large("UiSeasonEventPropose");
static const Engine::ComponentClass<UiSeasonEventSmallPropose> small("UiSeasonEventSmallPropose");

namespace {

const PetUiSettings& Pets() { return *IngameData::Settings().pets.uiSettings; }

}  // namespace

// What both share

void UiSeasonEventProposeBase::Fields(Engine::FieldVisitor& visit) {
    UiLiveOpsPropose::Fields(visit);
    FIELDS(announcerAnimator, announcerKeysNumberText);
}

Trazzle::LiveOpsProposeController& UiSeasonEventProposeBase::LiveOpsProposeController() const {
    return Proposals().SeasonEventProposeController();
}
Trazzle::LiveOpsEventController* UiSeasonEventProposeBase::LiveOpsEventController() const {
    return &Proposals().HappyHoursSeasonEventProposeController();
}

// The points are floats, so they are compared with a tolerance: 10 and 10 give no gain, 10 and 25
// do.
bool UiSeasonEventProposeBase::Gain::IsNew() const { return !Engine::Approximately(previous, current); }

std::optional<UiSeasonEventProposeBase::Gain> UiSeasonEventProposeBase::InitializeWithGain() {
    // Set before the base initializes, because the refresh overrides below use the controller
    // without a null check. It stays set when nothing is returned, so Deinitialize still reaches
    // the base.
    controller = &Proposals().SeasonEventProposeController();
    UiLiveOpsPropose::Initialize();
    if (!AllowWorkWithProposal() || !controller->IsActive()) return std::nullopt;
    return Gain{controller->PointsCountOnPreviousShow(),
                Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints)};
}

void UiSeasonEventProposeBase::Announce(const Gain& gain) {
    // From 10 to 25 points the text is a plus sign and the short form of 15.
    announcerKeysNumberText->SetText("+" + FloatExtension::ToShortFormat(gain.current - gain.previous));
    announcerAnimator->SetTrigger(std::string(AnimationKeys::SeasonEvent::ShowAnnouncer));
}

void UiSeasonEventProposeBase::Deinitialize() {
    // Without a controller InitializeWithGain never ran, so the base is left alone and the slip is
    // only logged.
    if (!controller) {
        return CustomDebug::Log(
            "Trying deinitialize controller without initialization. Lifecycle error has been founded.");
    }
    UiLiveOpsPropose::Deinitialize();
}

bool UiSeasonEventProposeBase::ShouldDestroyTutorialCanvasAfterClick() const {
    // Asks the service and not the controller field, so the answer does not depend on Initialize
    // having run.
    return Proposals().SeasonEventProposeController().ShouldShowPreviewScreen();
}

void UiSeasonEventProposeBase::OnClickOpenButton(bool) {
    // The first click on a new season shows the introduction and clears the flag, so the next one
    // goes to Propose. The buttons stay bound in this branch, since they are needed for that next
    // click.
    if (controller->ShouldShowPreviewScreen()) {
        const auto lighten = [this](AnimatorView&) { SetFadeEnabled(false); };
        UiScreenManager::Instance()->ShowScreen(ScreenType::SeasonEventPreview, {this, lighten});
        controller->SetShouldShowPreviewScreen(false);
    } else {
        DeinitializeButtons();
        controller->Propose();
    }
}

// The large button

void UiSeasonEventPropose::Fields(Engine::FieldVisitor& visit) {
    UiSeasonEventProposeBase::Fields(visit);
    FIELDS(petRewardRoot, commonRewardRoot, petSkeletonGraphic, commonRewardImage, progressBar, animationEventsListener,
           stage);
}

void UiSeasonEventPropose::Initialize() {
    // Created before InitializeWithGain, because RefreshRootSceneNode and ShowPet use the effect
    // without asking whether it exists. A later Initialize keeps the one already there.
    if (!petIdleEffect) petIdleEffect.emplace(std::string(), &Owner());
    progressBar->Initialize();
    gain = InitializeWithGain();
    if (!gain || !gain->IsNew()) return;
    // Added before Announce sets the trigger, so that the listener is in place when animation
    // events arrive.
    animationEventsListener->AddListener({this, &UiSeasonEventPropose::FillBar});
    Announce(*gain);
}

// The gain is certain to be there, as the listener is added only after that check. The count
// stored is the one taken at Initialize, so points earned since then still count as new next time.
// If the event never comes, nothing is stored and the gain is announced again.
void UiSeasonEventPropose::FillBar() {
    progressBar->PlayAnimation(gain->previous, gain->current);
    controller->SetPointsCountOnPreviousShow(gain->current);
}

void UiSeasonEventPropose::Deinitialize() {
    // A controller that is set means that Initialize has already created the effect and set up the
    // bar.
    if (controller) {
        petIdleEffect->StopEffect();
        progressBar->Deinitialize();
    }
    UiSeasonEventProposeBase::Deinitialize();
}

void UiSeasonEventPropose::RefreshRootSceneNode() {
    UiLiveOpsPropose::RefreshRootSceneNode();
    if (!controller->IsActive()) petIdleEffect->StopEffect();
}

void UiSeasonEventPropose::OnShouldRefreshVisual() {
    UiLiveOpsPropose::OnShouldRefreshVisual();
    if (!controller->IsActive()) return;
    // Start and end are the same, so the bar stands at the old count. With 10 points stored and 25
    // earned it waits at 10 until FillBar takes it from 10 to 25.
    progressBar->PlayAnimation(controller->PointsCountOnPreviousShow(), controller->PointsCountOnPreviousShow());
    stage.Show(*controller);
    SeasonEventStage::ShowCommonReward(*controller, *commonRewardImage,
                                       controller->VisualSettings().commonRewardSprite.Get());
    const bool isPet = controller->IsPetMainReward();
    petRewardRoot->SetActive(isPet);
    commonRewardRoot->SetActive(!isPet);
    if (isPet) ShowPet();
}

void UiSeasonEventPropose::ShowPet() {
    const PetSkinType pet = controller->PetMainRewardType();
    petSkeletonGraphic->SetData(Pets().FindMainMenuSkeletonData(pet));
    petSkeletonGraphic->Initialize(true);
    // Stopped before the check below, or the effect of an earlier pet would go on beside a pet
    // that has none.
    petIdleEffect->StopEffect();
    const std::string effect = Pets().FindMainMenuIdleFxKey(pet);
    const std::string bone = Pets().FindMainMenuBoneName(pet);
    // An effect needs both its key and a bone to follow; with either missing, the pet is shown
    // without one.
    if (effect.empty() || bone.empty()) return;
    petIdleEffect->SetupFxKey(effect);
    petIdleEffect->SetupBoneName(petSkeletonGraphic.Get(), bone);
    petIdleEffect->CreateAndPlayEffect();
}

// The small button

void UiSeasonEventSmallPropose::Fields(Engine::FieldVisitor& visit) {
    UiSeasonEventProposeBase::Fields(visit);
    FIELDS(rewardImage);
}

bool UiSeasonEventSmallPropose::ShouldShowProposalRoot() const {
    // Goes through the accessor, as the controller field is still null before Initialize.
    return AllowWorkWithProposal() && LiveOpsProposeController().IsActive();
}

void UiSeasonEventSmallPropose::Initialize() {
    const std::optional<Gain> gain = InitializeWithGain();
    if (!gain || !gain->IsNew()) return;
    Announce(*gain);
    // There is no bar to wait for here, so the count is stored at once and the same gain is not
    // announced twice.
    controller->SetPointsCountOnPreviousShow(gain->current);
}

void UiSeasonEventSmallPropose::OnShouldRefreshVisual() {
    UiLiveOpsPropose::OnShouldRefreshVisual();
    if (controller->IsPetMainReward()) {
        rewardImage->SetPicture(Pets().FindMainMenuSprite(controller->PetMainRewardType()));
        rewardImage->SetNativeSize();
    } else {
        SeasonEventStage::ShowCommonReward(*controller, *rewardImage,
                                           controller->VisualSettings().commonRewardSprite.Get());
    }
}

}  // namespace Trazzle::Proposal
