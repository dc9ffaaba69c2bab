#include "meta/strength/ForceMeterScreen.h"

#include "core/init/Scheduler.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/ui/RectTransform.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "levels/flow/WonLevel.h"
#include "levels/looks/ForceMeterUiSettings.h"
#include "levels/looks/IngameCamera.h"
#include "levels/progress/LevelContext.h"
#include "meta/proposals/RewardController.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/strength/ForcemeterAnimationComponent.h"
#include "meta/strength/ForcemeterRewardComponent.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/TransformUtility.h"
#include "publisher/AD.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle {

using Modules::General::Scheduler;
using Modules::General::Abstraction::AdActionResultType;

static const Engine::ComponentClass<ForceMeterScreen> component("ForceMeterScreen");

static constexpr float labelBesideIcon = 50;  // to the right, so that both stand in the middle of the button

static CommonRewardSettings& Settings() { return *IngameData::Settings().commonRewardSettings; }

void ForceMeterScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(skipText, skipRoot, nextButton, hitButton, hitVideoButton, hitButtonCanvasGroup, adsIcon, hitButtonAnimator,
           hitButtonText, hitButtonIdleEffect, hitButtonBackAnimation, rewardDataSceneIdleEffects);
}

// Coming and going

void ForceMeterScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    uiSettings = IngameData::Settings().forceMeterUiSettings;
    uiHudTop->ShowBalances({});
    scene.To(ForcemeterAnimationComponent::OnProgressFinishFill, this,
             &ForceMeterScreen::Forcemeter_OnProgressFinishFill);
    scene.To(ForcemeterAnimationComponent::OnShouldApplyReward, this,
             &ForceMeterScreen::Forcemeter_OnShouldApplyReward);
    scene.To(ForcemeterRewardComponent::OnRewardApplied, this, [this](const Elements& value) { elements = value; });
    scene.To(hitVideoButton->OnVideoShowEnded, this, &ForceMeterScreen::HitVideoButton_OnVideoShowEnded);
    scene.To(SceneActorLifecycle::OnQuit, this, &ForceMeterScreen::GiveOwed);
    hitButtonIdleEffect.CreateAndPlayEffect();
    hitVideoButton->Initialize(Qe::AdNames::Video_SuperHit);
    hitVideoButton->Owner().SetActive(true);  // the first strike needs no video
}

void ForceMeterScreen::Deinitialize() {
    scene.End();
    LockInput(false);
    hitVideoButton->Deinitialize();
    hitVideoButton->DeinitializeButtons();
    currentReward.clear();
    uiHudTop->DeinitializeCurrencyRefresh();
    RewardReceiveScreen::Deinitialize();
}

void ForceMeterScreen::InitializeButtons() {
    buttons.To(nextButton->OnClick, this, [this] { Hide(); });
    if (isForVideo) return hitVideoButton->InitializeButtons();
    firstHit.To(hitButton->OnClick, this, &ForceMeterScreen::HitButton_OnClick);
}

void ForceMeterScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    firstHit.End();
    hitVideoButton->DeinitializeButtons();
}

void ForceMeterScreen::Show() {
    RewardReceiveScreen::Show();
    nextButton->SetInteractable(false);
    skipRoot->SetAlpha(0);
    if (IsRewardDataScene()) {
        for (IdleEffect& effect : rewardDataSceneIdleEffects) effect.CreateAndPlayEffect();
    }
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::SHOPENTER);
    Qe::AD::OpenBanner();
}

void ForceMeterScreen::Hide() {
    Qe::AD::CloseBanner();
    StopSceneEffects();
    hitButtonIdleEffect.StopEffect();
    RewardReceiveScreen::Hide();
}

void ForceMeterScreen::HideImmediately() {
    Qe::AD::CloseBanner();
    StopSceneEffects();
    hitButtonIdleEffect.StopEffect();
    RewardReceiveScreen::HideImmediately();
}

void ForceMeterScreen::StopSceneEffects() {
    for (IdleEffect& effect : rewardDataSceneIdleEffects) effect.StopEffect();
}

// The pack

bool ForceMeterScreen::IsRewardDataScene() { return Context() && Context()->IsProposalSceneFromRewardData(); }

RewardRef ForceMeterScreen::NextRewardDataToReceive() const {
    return restRewardToReceive.empty() ? nullptr : restRewardToReceive.front();
}

int ForceMeterScreen::ActualStageIndex() const {
    const size_t reached =
        IsRewardDataScene() ? currentReward.size() - 1 : currentReward.size() - restRewardToReceive.size();
    return static_cast<int>(reached);
}

void ForceMeterScreen::SetReward(const Rewards& rewards) {
    currentReward = rewards;
    restRewardToReceive = rewards;
    if (IsRewardDataScene()) owed = rewards;
    ShowWayOut(*nextButton, *skipText, false);
    RefreshHitButton(ActualStageIndex());
    OnRewardSetted.Raise(rewards);
}

Engine::Vector3 ForceMeterScreen::GetCurrencyStartPosition(const RewardData& reward) const {
    for (const auto& element : elements) {
        if (element && element->RewardData().get() == &reward)
            return TransformUtility::WorldToUiPosition(element->IconCurrencyPosition());
    }
    return {};
}

// Striking

void ForceMeterScreen::HitButton_OnClick() {
    firstHit.End();
    isForVideo = true;
    hitVideoButton->InitializeButtons();
    Strike();
}

void ForceMeterScreen::HitVideoButton_OnVideoShowEnded(AdActionResultType result) {
    if (result != AdActionResultType::Success || restRewardToReceive.empty()) return;
    wasVideoShown = true;
    Strike();
}

void ForceMeterScreen::Strike() {
    const int stage = ActualStageIndex();
    if (!IsRewardDataScene()) owed = {NextRewardDataToReceive()};
    if (wasVideoShown) OpenUnseen(NextRewardDataToReceive());
    LockInput(true);
    RefreshHitButton(stage + 1);
    RefreshLabel(stage);
    if (const auto* shake = uiSettings->FindShakeAnimation(stage)) IngameCamera::Instance()->Shake(*shake, true);
    if (stage > 0) FadeNextButton(false);
    FadeHitButton(false);
    OnShouldPlayHitAnimation.Raise(stage);
}

void ForceMeterScreen::Forcemeter_OnShouldApplyReward(int) {
    if (IsRewardDataScene() || restRewardToReceive.empty()) return;
    LockInput(false);
    const Engine::PreferenceStore::Together together;
    WonLevel::NotePaidGame();
    RecurringRewardController::AnswerOffer();
    const RewardRef reward = NextRewardDataToReceive();
    restRewardToReceive.erase(restRewardToReceive.begin());
    if (restRewardToReceive.empty()) {
        Scheduler::Instance().CallMethodWithDelay(this, {this, [this, reward] { GiveLast(reward); }},
                                                  uiSettings->skinRewardOpenDelay);
    } else {
        owed.clear();
        OnShouldApplyReward(reward);
    }
    if (std::exchange(wasVideoShown, false))
        Modules::General::CommonEvents::SendAdVideoReward(hitVideoButton->Placement());
}

void ForceMeterScreen::Forcemeter_OnProgressFinishFill(int) {
    LockInput(false);
    if (IsRewardDataScene()) return GiveAll();
    ShowWayOut(*nextButton, *skipText, true);
    if (restRewardToReceive.empty()) return;
    FadeNextButton(true);
    FadeHitButton(true);
}

void ForceMeterScreen::GiveLast(const RewardRef& reward) {
    owed.clear();
    OnShouldApplyReward(reward, {this, [this] { Hide(); }});
}

void ForceMeterScreen::GiveAll() {
    StopSceneEffects();
    owed.clear();
    OnShouldApplyReward(std::exchange(restRewardToReceive, {}), {this, [this] { Hide(); }});
}

// Who closes the game while the meter rises keeps what it would have reached.
void ForceMeterScreen::GiveOwed() {
    if (owed.empty()) return;
    const Engine::PreferenceStore::Together together;
    WonLevel::NotePaidGame();
    RecurringRewardController::AnswerOffer();
    for (const RewardRef& reward : std::exchange(owed, {})) {
        if (reward) OpenOnce(reward);
    }
}

void ForceMeterScreen::LockInput(bool value) { EventSystemController::SetSystemEnabled(!value, this); }

// Buttons

void ForceMeterScreen::RefreshHitButton(int stage) {
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIDynamometerButtonHitChange, {}, {}, &hitButton->Owner(),
                                              TransformMode::Local);
    if (stage < static_cast<int>(currentReward.size())) {
        RefreshLabel(stage);
        hitButtonAnimator->SetTrigger(uiSettings->FindButtonAnimationTriggerKey(stage));
    }
    // The one strike for a reward needs no video, so it does not wait for one.
    if (stage > 0 && !IsRewardDataScene()) hitVideoButton->RefreshAdState();
}

void ForceMeterScreen::RefreshLabel(int stage) {
    if (stage >= static_cast<int>(currentReward.size())) return;
    hitButtonText->SetTerm(uiSettings->FindButtonKey(stage));
    const RewardRef& reward = currentReward[static_cast<size_t>(stage)];
    const bool isVideoNeeded = !IsRewardDataScene() && reward && reward->IsForVideo();
    adsIcon->SetActive(isVideoNeeded);
    auto& label = Engine::RectTransform::Of(hitButtonText->Owner());
    label.SetAnchoredPosition({isVideoNeeded ? labelBesideIcon : 0, label.AnchoredPosition().y});
}

void ForceMeterScreen::FadeHitButton(bool isShown) {
    hitButton->SetInteractable(false);
    const auto finish = [this, isShown] {
        if (isShown) return hitButton->SetInteractable(true);
        RefreshLabel(ActualStageIndex() + 1);
    };
    hitButtonBackAnimation.Play({hitButtonCanvasGroup.Get(), &Engine::CanvasGroup::SetAlpha}, this, {this, finish},
                                !isShown);
    isShown ? static_cast<void>(hitButtonIdleEffect.CreateAndPlayEffect()) : hitButtonIdleEffect.StopEffect();
}

void ForceMeterScreen::FadeNextButton(bool isShown) {
    nextButton->SetInteractable(false);
    if (IsRewardDataScene()) return;
    FactorAnimation fade = Settings().ForcemeterSkipRootAlphaAnimation();
    if (!isShown) fade.SetDelay(0);
    const Engine::Action<> finish(this, [this] { nextButton->SetInteractable(true); });
    fade.Play({skipRoot.Get(), &Engine::CanvasGroup::SetAlpha}, this, isShown ? finish : nullptr, !isShown);
}

}  // namespace Trazzle
