#include "screens/level/ResultClaimSkinBehaviour.h"

#include "core/init/Scheduler.h"
#include "engine/ui/CanvasGroup.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/progress/LevelProgressObserver.h"
#include "levels/targets/shooters/ShooterAnimation.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/skins/SkinProposalStatistic.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "screens/level/ResultScreen.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

static SkinProposalStatistic& Proposal() { return Proposals().SkinProposal(); }

void ResultClaimSkinBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootObject, headerRootObject, animation, openSkinVfx, getSkinButton, skipSkinButton, delayAfterClaim);
}

void ResultClaimSkinBehaviour::Enable() {
    ResultPanel::Enable();
    DressAsProposed(*data.animation);
    PlayReceivedAnimation();
    SoundManager::Instance()->PlaySound(AudioKeys::Ui::SKULL_ADD);
    data.getSkinButton->Initialize("skin");
    data.getSkinButton->OfferOnlyWhile([] { return Proposal().CurrentSkinTypeToPropose() != ShooterSkinType::None; });
    buttons.To(data.getSkinButton->OnVideoShowEnded, this, &ResultClaimSkinBehaviour::GetSkinButton_OnVideoShowEnded);
    data.getSkinButton->InitializeButtons();
    buttons.To(data.skipSkinButton->OnClick, this, &ResultClaimSkinBehaviour::SkipSkinButton_OnClick);
    ShowSkipButton();
}

// Late, as in other offers: it stands where the finger has just pressed to go on.
void ResultClaimSkinBehaviour::ShowSkipButton() {
    Engine::Button* button = data.skipSkinButton.Get();
    auto* look = &button->Owner().GetOrAdd<Engine::CanvasGroup>();
    look->SetAlpha(0);
    button->SetInteractable(false);
    IngameData::Settings()
        .commonRewardSettings->SkipRootAlphaAnimation()
        .Play({look, &Engine::CanvasGroup::SetAlpha}, this, {button, [button] { button->SetInteractable(true); }})
        .Unscaled();
}

void ResultClaimSkinBehaviour::Disable() {
    StopWaiting();
    Engine::Tweens::Kill(this);
    data.openSkinVfx.StopEffect();
    ResultPanel::Disable();
}

void ResultClaimSkinBehaviour::DisableButtons() {
    ResultPanel::DisableButtons();
    data.getSkinButton->Deinitialize();
    data.getSkinButton->DeinitializeButtons();
}

void ResultClaimSkinBehaviour::DressAsProposed(Engine::SkeletonGraphic& figure) {
    const ShooterSkinType skin = Proposal().CurrentSkinTypeToPropose();
    Engine::SkeletonData* skeleton = IngameData::Settings().shooterSkinsSettings->GetSkeletonDataAsset(skin);
    if (!skeleton) return;
    figure.SetData(skeleton);
    figure.SetInitialSkin("");
    figure.Initialize(true);
    SkelanimUtility::SetShooterSkin(skin, figure, ShooterColorType::Default);
}

void ResultClaimSkinBehaviour::PlayReceivedAnimation() {
    constexpr int track = ShooterAnimation::AnimationIndex;
    SkelanimUtility::SafeSetAnimation(*data.animation, ShooterAnimation::RandomDanceAnimation(), track, false);
    SkelanimUtility::SafeAddAnimation(*data.animation, ShooterAnimation::IdleEmptyAnimation, track, true);
    data.openSkinVfx.CreateAndPlayEffect();
}

void ResultClaimSkinBehaviour::GetSkinButton_OnVideoShowEnded(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    if (Proposal().CurrentSkinTypeToPropose() == ShooterSkinType::None) return LoadModeHideAction();
    Modules::General::CommonEvents::SendAdVideoReward(data.getSkinButton->Placement());
    Proposal().ClaimCurrentSkin();
    LevelProgressObserver::TriggerClaimSkin();
    PlayReceivedAnimation();
    data.getSkinButton->Owner().SetActive(false);
    data.skipSkinButton->Owner().SetActive(false);
    WaitToLeave();
}

void ResultClaimSkinBehaviour::SkipSkinButton_OnClick() {
    Proposal().SkipSkin();
    LevelProgressObserver::TriggerSkipSkin();
    resultScreen.LoadModeHideAction();
}

// In real time: the screen may stand over a paused level, where no touch is heard either.
void ResultClaimSkinBehaviour::WaitToLeave() {
    Scheduler::Instance().CallMethodWithDelay(this, {this, &ResultClaimSkinBehaviour::LoadModeHideAction},
                                              data.delayAfterClaim, true);
    listening.To(TouchManager::OnBeganTouchAnywhere, this, &ResultClaimSkinBehaviour::LoadModeHideAction);
}

void ResultClaimSkinBehaviour::StopWaiting() {
    Scheduler::Instance().UnscheduleMethod(this, {this, &ResultClaimSkinBehaviour::LoadModeHideAction});
    StopListening();
}

void ResultClaimSkinBehaviour::LoadModeHideAction() {
    StopWaiting();
    resultScreen.LoadModeHideAction();
}

}  // namespace Trazzle::Ui
