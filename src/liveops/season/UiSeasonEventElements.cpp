#include "liveops/season/UiSeasonEventElements.h"

#include "core/store/CustomDebug.h"
#include "engine/scene/Scene.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/text/Localization.h"
#include "game/IngameData.h"
#include "levels/progress/CommonAnnouncer.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventSettings.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "meta/rewards/Rewards.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/AnimationKeys.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/ui/PressButtonUtility.h"
#include "presentation/utility/CommonUtility.h"
#include "services/analytics/TJ.h"

namespace Trazzle {

using Engine::CanvasGroup;
using Engine::Tweens;
using Modules::General::CustomDebug;
using State = UiSeasonEventRewardElement::State;
using Keys = AnimationKeys::SeasonEvent;

static const Engine::ComponentClass<UiSeasonEventLevelElement> level("UiSeasonEventLevelElement");
static const Engine::ComponentClass<UiSeasonEventRewardSimpleElement> simple("UiSeasonEventRewardSimpleElement");
static const Engine::ComponentClass<UiSeasonEventRewardPassElement> pass("UiSeasonEventRewardPassElement");
static const Engine::ComponentClass<UiSeasonEventRewardMainElement> mainReward("UiSeasonEventRewardMainElement");
static const Engine::ComponentClass<UiSeasonEventRewardBonusElement> bonus("UiSeasonEventRewardBonusElement");
static const Engine::ComponentClass<UiSeasonEventRewardElementReachedPlank> plank(
    "UiSeasonEventRewardElementReachedPlank");

namespace {

constexpr const char* textOutline = "_OutlineColor";

SeasonEventVisualSettings& VisualSettings() { return *IngameData::Settings().seasonEvent.seasonEventVisualSettings; }

void PlayFxAt(const char* key, Engine::Node& root, Engine::Vector3 scale = {1, 1, 1}) {
    const auto effect = EffectManager::Instance()->PlaySystemOnce(key, root.Position(), {}, &root);
    if (effect) effect->Owner().SetLocalScale(scale);
}

bool IsScaledDown(RewardType type) { return type == RewardType::ShooterSkin || type == RewardType::PetSkin; }

}  // namespace

void UiSeasonEventRewardElement::Fields(Engine::FieldVisitor& visit) {
    FIELDS(body, receiveRewardButton, notReachedRewardButton, prize, placeBefore, placeAfter, icon, backImage, textInfo,
           claimedIconCanvasGroup, lockIconCanvasGroup, animator, iconFxTransform, unlockFxRoot, shines, backIdleEffect,
           rewardIdleEffect, overlayTutorialObject, tutorialRoot, reachedPlank);
}

// Coming and going

void UiSeasonEventRewardElement::OnCreated() {
    animator->SetKeepsState(true);
    if (auto* buttonAnimator = receiveRewardButton->Get<Engine::Animator>()) buttonAnimator->SetKeepsState(true);
}

void UiSeasonEventRewardElement::SetupReward(const RewardRef& value) {
    rewardData = value;
    visualSettings = &VisualSettings();
    settings = IngameData::Settings().seasonEvent.seasonEventSettings;
}

void UiSeasonEventRewardElement::Initialize(SeasonEventProposeController& value) {
    controller = &value;
    SetButtonAnimationEnabled(true);
    reachedPlank->Initialize();
    backIdleEffect.SetFxKey(EffectKeys::None);
    rewardIdleEffect.SetFxKey(EffectKeys::None);
}

void UiSeasonEventRewardElement::Deinitialize() {
    SetTutorialEnabled(false);
    if (announcer) {
        announcer->Deinitialize();
        announcer->Owner().Destroy();
        announcer = nullptr;
    }
    backIdleEffect.StopEffect();
    rewardIdleEffect.StopEffect();
    reachedPlank->Deinitialize();
    Tweens::Kill(this);
    currentState = State::None;
    rewardData = nullptr;
}

void UiSeasonEventRewardElement::InitializeButtons() {
    buttons.To(receiveRewardButton->OnClick, this, &UiSeasonEventRewardElement::ReceiveRewardButton_OnClick);
    buttons.To(notReachedRewardButton->OnClick, [this] { animator->SetTrigger(Keys::Lock); });
}

// How it looks

void UiSeasonEventRewardElement::SetState(State state, bool isImmediately) {
    const bool wasStateChanged = state != currentState;
    currentState = state;
    const bool isReady = state == State::ReadyToClaim;
    receiveRewardButton->SetInteractable(isReady || IsReachedCanNotClaim());
    notReachedRewardButton->Owner().SetActive(state == State::NotReached);
    notReachedRewardButton->SetInteractable(state == State::NotReached);
    animator->SetTrigger(isReady ? Keys::CanClaim : Keys::Idle);
    RefreshVisual();
    if (wasStateChanged) RefreshIconGroups(isImmediately);
    RefreshBackground(wasStateChanged);
    RefreshTextOutline();
    reachedPlank->SetState(state, isImmediately, wasStateChanged);
}

void UiSeasonEventRewardElement::RefreshVisual() {
    const auto* currency = dynamic_cast<const CurrencyReward*>(rewardData.get());
    textInfo->SetText(currency ? currency->UiPlusRewardText() : "");
    icon->SetPicture(FindIcon());
    icon->SetNativeSize();
    const float scale = rewardData && IsScaledDown(rewardData->Type()) ? ScaleIconMultiplier : 1;
    icon->Owner().SetLocalScale({scale, scale, scale});
    const Place& place = currentState == State::NotReached ? placeBefore : placeAfter;
    icon->Box().SetAnchoredPosition(currency ? place.icon : Engine::Vector2());
    textInfo->Box().SetAnchoredPosition(place.amount);
    prize->SetAnchoredPosition(place.position);
    prize->Owner().SetLocalScale({place.scale, place.scale, 1});
}

Engine::Sprite* UiSeasonEventRewardElement::FindIcon() const {
    const auto track = SeasonEventRewardType();
    const auto* reward = rewardData.get();
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward))
        return visualSettings->FindCurrencyIcon(track, currency->currencyType, currentState);
    if (const auto* pet = dynamic_cast<const PetSkinReward*>(reward))
        return visualSettings->FindPetSkinIcon(track, pet->skinType, currentState);
    if (const auto* weapon = dynamic_cast<const WeaponSkinReward*>(reward))
        return visualSettings->FindWeaponSkinIcon(track, weapon->skinType, currentState);
    if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(reward))
        return visualSettings->FindShooterSkinIcon(track, shooter->skinType, currentState);
    switch (reward ? reward->Type() : RewardType::None) {
        case RewardType::Forcemeter:
            return visualSettings->FindForcemeterRewardIcon(track, currentState);
        case RewardType::SpinRouletteCash:
            return visualSettings->FindSpinRouletteCashRewardIcon(track, currentState);
        case RewardType::SpinRouletteSkin:
            return visualSettings->FindSpinRouletteSkinRewardIcon(track, currentState);
        case RewardType::SpinRouletteWaipon:
            return visualSettings->FindSpinRouletteWeaponRewardIcon(track, currentState);
        default:
            CustomDebug::LogFormat("Not implemented logic for {0}", reward ? reward->Type() : RewardType::None);
            return nullptr;
    }
}

CanvasGroup* UiSeasonEventRewardElement::GetIconsGraphic(State state) const {
    switch (state) {
        case State::Claimed:
            return claimedIconCanvasGroup.Get();
        case State::NotReached:
            return lockIconCanvasGroup.Get();
        case State::ReadyToClaim:
        case State::ReachedCanNotClaim:
            return reachedPlank->CanvasGroup();
        default:
            return nullptr;
    }
}

void UiSeasonEventRewardElement::RefreshIconGroups(bool isImmediately) {
    CanvasGroup* const shown = GetIconsGraphic(currentState);
    for (CanvasGroup* group : {claimedIconCanvasGroup.Get(), lockIconCanvasGroup.Get(), reachedPlank->CanvasGroup()}) {
        if (isImmediately) {
            group->SetAlpha(group == shown ? 1.0f : 0.0f);
            group->Owner().SetLocalScale({1, 1, 1});
        } else if (group != shown && group->Alpha() > 0) {
            visualSettings->iconHideAlphaAnimation.Play({group, &CanvasGroup::SetAlpha}, this, nullptr, true);
        }
    }
    if (isImmediately || !shown) return;
    if (shown == reachedPlank->CanvasGroup() && shown->Alpha() > 0) return;
    visualSettings->iconShowAlphaAnimation.Play({shown, &CanvasGroup::SetAlpha}, this);
    const Engine::Action<Engine::Vector3> scale(&shown->Owner(), &Engine::Node::SetLocalScale);
    const auto settle = [this, scale] { visualSettings->iconShowScaleAnimationOut.Play(scale, this, nullptr, true); };
    visualSettings->iconShowScaleAnimationIn.Play(scale, this, {this, settle});
}

// Begins a stage of the ladder, or ends it.
bool UiSeasonEventRewardElement::IsPrecious() const {
    return visualSettings->FindIfLevelElementNextStage(localIndex) ||
           localIndex == controller->MaxLevelIndexWithoutMainAndBonus();
}

void UiSeasonEventRewardElement::RefreshBackground(bool wasStateChanged) {
    const auto track = SeasonEventRewardType();
    backImage->SetPicture(visualSettings->GetRewardBackSprite(track, currentState));
    if (ShouldSetBackNativeSize()) backImage->SetNativeSize();
    if (!wasStateChanged) return;
    const bool shines = (track == SeasonEventRewardType::Pass || track == SeasonEventRewardType::Main) && !IsClaimed();
    Change(backIdleEffect, !shines                               ? EffectKeys::None
                           : currentState == State::ReadyToClaim ? EffectKeys::FxGUISeasonPassActiveRewardBackShine
                                                                 : EffectKeys::FxGUISeasonPassRewardBackShine);
    Change(rewardIdleEffect, shines && IsPrecious() ? EffectKeys::FxGUISeasonEventBestRewardShine : EffectKeys::None);
}

void UiSeasonEventRewardElement::Change(IdleEffect& shine, const char* key) {
    if (shine.IsKeyEquals(key)) return;
    shine.StopEffect();
    shine.SetFxKey(key);
    shine.CreateAndPlayEffect();
}

void UiSeasonEventRewardElement::RefreshTextOutline() {
    textInfo->OwnMaterial().SetColor(textOutline,
                                     visualSettings->GetRewardTextOutlineColor(SeasonEventRewardType(), currentState));
}

void UiSeasonEventRewardElement::SetButtonAnimationEnabled(bool isEnabled) {
    animator->SetBool("AnimationLock", !isEnabled);
}

void UiSeasonEventRewardElement::SetTutorialEnabled(bool isEnabled) {
    if (tutorialRoot) tutorialRoot->SetActive(isEnabled);
}

void UiSeasonEventRewardElement::RefreshText() {
    textInfo->Owner().SetActive(false);
    textInfo->Owner().SetActive(true);
}

// Taking it

void UiSeasonEventRewardElement::ReceiveRewardButton_OnClick() {
    if (currentState == State::ReadyToClaim) return ReceiveReward();
    if (!IsReachedCanNotClaim()) return;
    AnnounceCanNotClaim();
    if (auto data = EventSystemController::CurrentPointerEventData()) {
        EventSystemController::SetSelectedSceneNode(&receiveRewardButton->Owner());
        PressButtonUtility::ImmitateButtonUp(*receiveRewardButton, *data);
    }
}

// The claim and what it gives are saved together.
void UiSeasonEventRewardElement::ReceiveReward() {
    const Engine::PreferenceStore::Together together;
    const auto track = SeasonEventRewardType();
    const int number = localIndex + 1;
    MarkRewardReceived();
    OnShouldReceiveReward.Raise(*this);
    if (track == SeasonEventRewardType::Simple) TJ::SeasonRewardGot_1(number);
    if (track == SeasonEventRewardType::Pass) TJ::SeasonRewardGot_2(number);
}

void UiSeasonEventRewardElement::AnnounceCanNotClaim() {
    const auto track = SeasonEventRewardType();
    if (!announcer) {
        announcer = &Engine::Instantiate(*settings->canNotClaimAnnouncerBlueprint, body.Get());
        announcer->SetupData(visualSettings->FindAnnouncerData(track));
    }
    announcer->SetupValues(visualSettings->FindAnnouncerBackgroundSprite(track),
                           Engine::Localization::Text(settings->canNotClaimAnnouncerText));
    if (!announcer->IsTweenActive()) announcer->PlayLocal({}, visualSettings->FindAnnouncerOffset(track));
}

void UiSeasonEventRewardElement::PlayClaimFx() {
    PlayFxAt(EffectKeys::FxGUISeasonPassCellUnlock, *unlockFxRoot, UnlockFxScale());
    PlayFxAt(EffectKeys::FxGUIDone, claimedIconCanvasGroup->Owner());
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::CHESTOPEN);
}

void UiSeasonEventRewardElement::PlayLockDestroyFx() {
    PlayFxAt(EffectKeys::FxGUISeasonPassLockDestroy, *iconFxTransform);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::CHALLENGE_WHITE_LOCKS_OPEN);
}

// Inside a scroll view

Engine::RectTransform& UiSeasonEventRewardElement::ButtonRectTransform() const {
    return Engine::RectTransform::Of(receiveRewardButton->Owner());
}

Engine::Rect UiSeasonEventRewardElement::GetButtonWorldRect(Engine::Vector3 scale) const {
    return CommonUtility::GetWorldRect(ButtonRectTransform(), scale.XY());
}

void UiSeasonEventRewardElement::OnPointerUp(Engine::PointerEventData& data) {
    PressButtonUtility::ImmitateButtonUp(*receiveRewardButton, data);
}

void UiSeasonEventRewardElement::OnShouldClick(Engine::PointerEventData& data) {
    PressButtonUtility::ImmitateButtonClick(*receiveRewardButton, data);
}

// Each of the tracks

void UiSeasonEventRewardSimpleElement::MarkRewardReceived() {
    Controller().MarkRewardReceived(SeasonEventRewardType::Simple, localIndex);
}

void UiSeasonEventRewardPassElement::Fields(Engine::FieldVisitor& visit) {
    UiSeasonEventRewardElement::Fields(visit);
    FIELDS(idleEffects);
}

void UiSeasonEventRewardPassElement::MarkRewardReceived() {
    Controller().MarkRewardReceived(SeasonEventRewardType::Pass, localIndex);
}

void UiSeasonEventRewardPassElement::Deinitialize() {
    for (IdleEffect& effect : idleEffects) effect.StopEffect();
    UiSeasonEventRewardElement::Deinitialize();
}

void UiSeasonEventRewardPassElement::SetState(State state, bool isImmediately) {
    UiSeasonEventRewardElement::SetState(state, isImmediately);
    const bool isShown = state != State::None && state != State::Claimed;
    for (IdleEffect& effect : idleEffects) isShown ? void(effect.CreateAndPlayEffect()) : effect.StopEffect();
}

void UiSeasonEventRewardMainElement::MarkRewardReceived() { Controller().MarkMainRewardReceived(); }

void UiSeasonEventRewardMainElement::SetState(State state, bool isImmediately) {
    UiSeasonEventRewardPassElement::SetState(state, isImmediately);
    body->SetActive(state != State::Claimed);
}

void UiSeasonEventRewardBonusElement::MarkRewardReceived() { Controller().MarkBonusRewardReceived(); }

void UiSeasonEventRewardBonusElement::SetState(State state, bool isImmediately) {
    UiSeasonEventRewardElement::SetState(state, isImmediately);
    Owner().SetActive(Controller().IsRewardClaimed(SeasonEventRewardType::Main, 0));
}

// The plate on a reached reward

void UiSeasonEventRewardElementReachedPlank::Initialize() {
    const SeasonEventVisualSettings& settings = VisualSettings();
    icon->CreateTextureComponent(settings.materialBlendAnimation, settings.plankGraphicColorAnimation);
    icon->BlendTextureComponent()->SetupTextures(icon->Picture()->Page(), second->Page());
    icon->BlendTextureComponent()->Initialize();
}

void UiSeasonEventRewardElementReachedPlank::SetState(State state, bool isImmediately, bool wasStateChanged) {
    if (!isImmediately && !wasStateChanged) return;
    for (const VisualData& data : visualData) {
        for (const auto& root : data.showRoots) root->SetActive(false);
    }
    const auto shown = std::ranges::find_if(visualData, [state](const VisualData& data) {
        return std::ranges::find(data.states, state) != data.states.end();
    });
    if (shown != visualData.end()) {
        for (const auto& root : shown->showRoots) root->SetActive(true);
    }
    BlendTextureComponent& blend = *icon->BlendTextureComponent();
    state == State::ReadyToClaim ? blend.BlendToFirst(isImmediately) : blend.BlendToSecond(isImmediately);
}

// Levels

void UiSeasonEventLevelElement::SetupNumber(int value, bool shouldShowSeparator) {
    levelIndex = value;
    levelNumberText->SetText(std::to_string(levelIndex));
    levelNumberText->Owner().SetActive(levelIndex > 0);
    iconImage->Owner().SetActive(levelIndex == 0);
    separator->SetActive(shouldShowSeparator);
}

void UiSeasonEventLevelElement::Initialize() {
    const SeasonEventVisualSettings& settings = VisualSettings();
    levelBackImage->SetPicture(settings.FindLevelElementSprite(levelIndex));
    levelNumberText->OwnMaterial().SetColor(textOutline, settings.FindLevelElementOutlineColor(levelIndex));
    for (BlendImage* image : {levelBackImage.Get(), iconImage.Get()}) {
        image->CreateTextureComponent(settings.materialBlendAnimation);
        image->BlendTextureComponent()->Initialize();
    }
    levelBackImage->BlendTextureComponent()->SetupTextures(levelBackImage->Picture()->Page(), unreachedSprite->Page());
    iconImage->BlendTextureComponent()->SetupTextures(iconImage->Picture()->Page(), iconImage->Picture()->Page());
}

void UiSeasonEventLevelElement::Deinitialize() {
    for (BlendImage* image : {levelBackImage.Get(), iconImage.Get()}) image->BlendTextureComponent()->Deinitialize();
}

void UiSeasonEventLevelElement::SetState(bool isReached, bool isImmediately) {
    BlendTextureComponent& blend = *levelBackImage->BlendTextureComponent();
    isReached ? blend.BlendToFirst(isImmediately) : blend.BlendToSecond(isImmediately);
}

void UiSeasonEventLevelElement::PlayShineAnimation() {
    PlayFxAt(EffectKeys::FxGUISeasonPassNumberRhombBarShine, Owner());
}

}  // namespace Trazzle
