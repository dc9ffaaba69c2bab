#include "uikit/result/UiScreenResultUnlock.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Template.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using Engine::Tweens;
using General::Scheduler;

static const Engine::ComponentClass<UiScreenResultUnlock> component("UiScreenResultUnlock");

namespace {

// -1 when there is nothing to build.
int NextBuilderPrice() {
    const auto builder = Builder::BuilderService::Service();
    return builder ? builder->UnlockService().GetNextUnlockPrice() : -1;
}

void Restart(const Engine::Ref<Engine::ParticleSystem>& system) {
    system->Clear();
    system->Play();
}

}  // namespace

void UiScreenResultUnlock::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(starsRoot, stars, starsScaleCurve, starsAnimationDuration, starsAnimationTimeOffset, starsFlightController);
    FIELDS(coinsRewardedButton, starsRewardedButton, coinsRewardedButtonObject, starsRewardedButtonObject,
           coinsRewardButtonGroup, starsRewardButtonGroup, buttonShowHideDelay, moneyRewardMultiplierLabel,
           starsContinueButton, coinsContinueButton, builderButton, showValuesOnButtons, starsRewardedCount,
           starsFreeCount, coinsFreeCount);
    FIELDS(starsRewardRoot, shapeImageTransform, rewardImage, rewardBackImage, starsCountLabel, receiveCurve,
           receiveScale, receiveDuration, hammerFrontImage, hammerBackImage);
    FIELDS(startParticles, rewardParticle, starSounds, fireworks, confettiDropSound);
    FIELDS(moneyWidget, moneyRewardComponent, moneyRewardLabel, starsAppearanceDelay, unlockPopupDelay, screenHideDelay,
           screenSwitchDelay, errorSpriteBack, errorSpriteFront);
}

void UiScreenResultUnlock::LevelCompleteStar::Reset() const {
    back->SetAlpha(0);
    icon->Owner().SetLocalScale({});
}

void UiScreenResultUnlock::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(coinsRewardedButton->OnSkipButtonClick, this,
                 &UiScreenResultUnlock::CoinsRewardedButton_OnSkipButtonClick);
    listening.To(starsRewardedButton->OnSkipButtonClick, this,
                 &UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick);
    listening.To(starsContinueButton->OnClick, this, &UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick);
    listening.To(coinsRewardedButton->OnRewardedVideoButtonShow, this,
                 &UiScreenResultUnlock::CoinsRewardedButton_OnRewardButtonClick);
    listening.To(starsRewardedButton->OnRewardedVideoButtonShow, this,
                 &UiScreenResultUnlock::StarsRewardedButton_OnRewardButtonClick);
    listening.To(builderButton->OnClick, this, &UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick);
    listening.To(moneyWidget->OnFlightEnd, this, [this] { moneyWidget->SetValueWithBounce(settings->GetCurrency()); });
}

void UiScreenResultUnlock::Initialize(Settings screenSettings, StateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = RequireSettings<ResultUnlockSettings>(screenSettings);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    canSwitchStars = isOpen = true;
    wasStarsGot = areCoinsTaken = isStarsPartDone = false;
    starsOnTheWay = 0;
    rewardImageSettings = settings->RewardImageSettings;
    starsToUnlock = settings->CurrentShapeStarsCount;
    coinsReward = settings->CoinsReward;
    currentStarsCount = settings->CurrentStarsCount;
    for (const Group& row : {coinsRewardButtonGroup, starsRewardButtonGroup}) {
        row->SetAlpha(0);
        row->SetInteractable(false);
    }
    builderButton->Owner().SetActive(false);
    starsRewardedButton->SetInteractable(false);
    moneyWidget->Initialize(settings->GetCurrency());
    coinsRewardedButton->Initialize(CoinsPlacement);
    if (settings->CoinsRewardMultiplier < 2) coinsRewardedButton->OfferNothing();
    starsRewardedButton->Initialize(StarsPlacement);
    SetStarsRewardAvailability();
    if (!settings->FirstShowStarsReward && settings->StarsRewardType == StarsRewardType::Builder &&
        settings->FillBuilderRewardSettings) {
        rewardImageSettings = {hammerFrontImage, hammerBackImage};
        starsToUnlock = NextBuilderPrice();
    }
    shapeImageTransform->SetLocalScale({1, 1, 1});
    ShowCaptions();
    SetRewardImage();
    ShowProgress();
    SwitchScreenComponents(settings->FirstShowStarsReward);
    for (const LevelCompleteStar& star : stars) star.Reset();
    for (const auto& system : startParticles) {
        Restart(system);
        confettiDropSound.Play();
    }
    settings->OnGetStars(settings->StarsReward);
    After(starsAppearanceDelay, {this, &UiScreenResultUnlock::SetStars});
}

void UiScreenResultUnlock::OnShow() {
    UiScreen::OnShow();
    if (const auto ads = General::Services::GetService<IUiAdsController>())
        ads->TryShowBeforeResultInterstitial(nullptr);
}

void UiScreenResultUnlock::OnHide() {
    UiScreen::OnHide();
    if (const auto ads = General::Services::GetService<IUiAdsController>())
        ads->TryShowAfterResultInterstitial(nullptr);
}

void UiScreenResultUnlock::After(float seconds, Engine::Action<> action) {
    Scheduler::Instance().CallMethodWithDelay(this, std::move(action), seconds, true);
}

int UiScreenResultUnlock::ShownStars() const {
    return std::clamp(settings->StarsReward, 0, static_cast<int>(stars.size()));
}

// The panels

void UiScreenResultUnlock::ShowCaptions() {
    moneyRewardLabel->SetText(std::to_string(coinsReward));
    const int multiplier = settings->CoinsRewardMultiplier;
    if (!showValuesOnButtons) return moneyRewardMultiplierLabel->SetText(Engine::Format("x{0}", multiplier));
    for (const auto& label : {moneyRewardMultiplierLabel, coinsFreeCount})
        label->SetText(Engine::Format("+{0}", coinsReward * (multiplier - 1)));
    for (const auto& label : {starsRewardedCount, starsFreeCount})
        label->SetText(Engine::Format("+{0}", StarsRewardCount));
}

void UiScreenResultUnlock::SwitchScreenComponents(bool isStarsPartNow) {
    isStarsPart = isStarsPartNow;
    const bool areStarsSecond = isStarsPart && !settings->FirstShowStarsReward;
    if (areStarsSecond && (settings->StarsRewardType == StarsRewardType::None || starsToUnlock <= 0)) return Hide();
    starsRoot->SetActive(true);
    shapeImageTransform->SetActive(isStarsPart);
    const bool canBuild = settings->StarsRewardType == StarsRewardType::Builder &&
                          settings->StarsReward + currentStarsCount >= starsToUnlock;
    builderButton->Owner().SetActive(isStarsPart && canBuild);
    starsRewardedButtonObject->SetActive(isStarsPart && !canBuild && isStarsRewardActive);
    if (!isStarsPart || !canBuild) starsContinueButton->Owner().SetActive(isStarsPart && !isStarsRewardActive);
    moneyRewardComponent->SetActive(!isStarsPart);
    coinsRewardedButtonObject->SetActive(!isStarsPart);
    if (areStarsSecond) StarsProgress();
}

// A row that cannot be seen cannot be pressed.
Engine::Tween UiScreenResultUnlock::ShowButtons(const Group& row) {
    return Tweens::Fade(*row, 1, buttonShowHideDelay).Unscaled().OnStart(this, [row] { row->SetInteractable(true); });
}
Engine::Tween UiScreenResultUnlock::HideButtons(const Group& row) {
    row->SetInteractable(false);
    return Tweens::Fade(*row, 0, buttonShowHideDelay).Unscaled();
}

void UiScreenResultUnlock::SwitchStarsToCoins() {
    if (!canSwitchStars || !wasStarsGot || !isStarsPart) return;
    coinsRewardedButton->SetInteractable(true);
    SwitchScreenComponents(false);
    Tweens::Sequence().Unscaled().Append(HideButtons(starsRewardButtonGroup)).Append(ShowButtons(coinsRewardButtonGroup));
}

void UiScreenResultUnlock::SwitchCoinsToStars() {
    starsRewardedButton->SetInteractable(false);
    HideButtons(coinsRewardButtonGroup);
    SwitchScreenComponents(true);
}

void UiScreenResultUnlock::Hide() {
    if (!canSwitchStars || !std::exchange(isOpen, false)) return;
    UiManager()->ScreenManager().HideCurrent(nullptr, nullptr);
    settings->OnHide();
}

// Stars on their way into the item

void UiScreenResultUnlock::SetStars() {
    const bool areStarsFirst = settings->FirstShowStarsReward;
    fireworks.Play();
    Engine::Sequence appearance = Tweens::Sequence().Id(this).Unscaled();
    for (int i = 0; i < static_cast<int>(stars.size()); ++i) {
        const LevelCompleteStar& star = stars[static_cast<size_t>(i)];
        star.Reset();
        appearance.Insert(0, Tweens::Fade(*star.back, 1, starsAnimationDuration));
        if (i >= ShownStars()) continue;
        Engine::Tween pop = Tweens::Scale(star.icon->Owner(), 1, starsAnimationDuration).Ease(starsScaleCurve);
        if (areStarsFirst) pop.OnComplete(this, [this, i] { UpdateProgress(i); });
        appearance.Insert(starsAnimationDuration + static_cast<float>(i) * starsAnimationTimeOffset, pop);
    }
    appearance.OnComplete(
        this, [this, areStarsFirst] { ShowButtons(areStarsFirst ? starsRewardButtonGroup : coinsRewardButtonGroup); });
    (areStarsFirst ? starsRewardedButton : coinsRewardedButton)->SetInteractable(true);
}

void UiScreenResultUnlock::StarsProgress() {
    starsRoot->MakeLastSibling();
    Engine::Sequence flight = Tweens::Sequence().Unscaled();
    for (int i = 0; i < ShownStars(); ++i) {
        Engine::Node& icon = stars[static_cast<size_t>(i)].icon->Owner();
        Engine::Node& copy = Engine::Instantiate(icon, icon.Parent());
        const auto arrive = [this, i, &copy] {
            UpdateProgress(i);
            copy.Destroy();
        };
        flight.Insert(starsAnimationDuration + static_cast<float>(i) * starsAnimationTimeOffset,
                      Tweens::Move(copy, rewardImage->Owner().Position(), starsAnimationDuration)
                          .Ease(starsScaleCurve)
                          .OnComplete(&copy, arrive));
    }
    const auto offer = [this] {
        starsRewardedButton->SetInteractable(currentStarsCount < starsToUnlock);
        if (currentStarsCount >= starsToUnlock) ShowWayOn();
    };
    flight.Insert(starsAnimationDuration + static_cast<float>(settings->StarsReward + 3) * starsAnimationTimeOffset,
                  ShowButtons(starsRewardButtonGroup).OnComplete(this, offer));
}

void UiScreenResultUnlock::UpdateProgress(int starIndex) {
    const auto index = static_cast<size_t>(starIndex);
    if (index < starSounds.size()) starSounds[index].Play();
    if (index < stars.size()) Restart(stars[index].particle);
    if (!isStarsRewardActive) return FillRewardProgress(1);
    FlyStar(stars[index].icon->Owner());
}

void UiScreenResultUnlock::FlyStar(const Engine::Node& from) {
    ++starsOnTheWay;
    const auto arrive = [this] {
        --starsOnTheWay;
        FillRewardProgress(1);
        if (isStarsPartDone) LeaveStarsPart();
    };
    starsFlightController->ProcessCoinsAnimation(from, {this, arrive});
}

void UiScreenResultUnlock::FillRewardProgress(int starsCount) {
    currentStarsCount += starsCount;
    if (starsToUnlock < 1 || currentStarsCount > starsToUnlock) return;
    ShowProgress();
    pulse.Kill();
    shapeImageTransform->SetLocalScale({1, 1, 1});
    pulse = Tweens::Scale(*shapeImageTransform, receiveScale, receiveDuration)
        .Id(this)
        .Unscaled()
        .Ease(receiveCurve)
        .Loops(2, Engine::LoopType::Yoyo);
    if (currentStarsCount < starsToUnlock) return;
    if (settings->StarsRewardType == StarsRewardType::Content) return GiveRewardToUser();
    if (settings->StarsRewardType != StarsRewardType::Builder) return;
    builderButton->Owner().SetActive(true);
    starsRewardedButtonObject->SetActive(false);
    starsContinueButton->Owner().SetActive(false);
}

void UiScreenResultUnlock::ShowProgress() {
    const float share = static_cast<float>(currentStarsCount) / static_cast<float>(std::max(starsToUnlock, 1));
    rewardImage->SetFillAmount(Engine::Clamp01(share));
    starsCountLabel->SetText(Engine::Format("{0}/{1}", currentStarsCount, starsToUnlock));
}

void UiScreenResultUnlock::GiveRewardToUser() {
    canSwitchStars = false;
    Restart(rewardParticle);
    confettiDropSound.Play();
    const auto present = [this] {
        currentStarsCount -= starsToUnlock;
        settings->OnGetStars(-starsToUnlock);
        const auto unlock = std::make_shared<PopupUnlockSettings>();
        unlock->RewardSprite = rewardImage->Picture();
        unlock->OnScreenHide = {this, &UiScreenResultUnlock::HandleUnlocked};
        if (!UiManager()->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr)) HandleUnlocked();
    };
    After(unlockPopupDelay, {this, present});
}

void UiScreenResultUnlock::HandleUnlocked() {
    settings->OnRewardComplete();
    rewardImageSettings = settings->NextRewardImageSettings();
    SetRewardImage();
    starsToUnlock = settings->NextShapeStarsCount();
    SetStarsRewardAvailability();
    canSwitchStars = true;
    FillRewardProgress(0);
    if (!canSwitchStars) return;  // what is left over is enough for the next one
    if (settings->FirstShowStarsReward) return SwitchStarsToCoins();
    Hide();
}

void UiScreenResultUnlock::SetRewardImage() {
    if (settings->StarsRewardType == StarsRewardType::None) return;
    const auto& [front, back] = rewardImageSettings;
    rewardImage->SetPicture((front ? front : errorSpriteFront).Get());
    rewardBackImage->SetPicture((back ? back : errorSpriteBack).Get());
}

void UiScreenResultUnlock::SetStarsRewardAvailability() {
    isStarsRewardActive = starsToUnlock >= 1 && (settings->StarsReward + currentStarsCount < starsToUnlock ||
                                                 settings->NextShapeStarsCount() > 0);
    starsRewardRoot->SetActive(isStarsRewardActive);
    starsRewardedButtonObject->SetActive(isStarsRewardActive);
    starsContinueButton->Owner().SetActive(!isStarsRewardActive);
}

// Buttons

// Whoever comes with more stars than the item needs gets nothing for them here, but goes on like everybody else.
void UiScreenResultUnlock::ShowWayOn() {
    if (!canSwitchStars || builderButton->Owner().IsActiveSelf()) return;  // the unlock leads on by itself
    starsRewardedButtonObject->SetActive(false);
    starsContinueButton->Owner().SetActive(true);
}

void UiScreenResultUnlock::CoinsRewardedButton_OnRewardButtonClick(VideoState adsState, AdActionResultType type,
                                                                   float) {
    if (type != AdActionResultType::Success || areCoinsTaken) return;
    if (adsState == VideoState::Rewarded) General::CommonEvents::SendAdVideoReward(CoinsPlacement);
    coinsReward *= settings->CoinsRewardMultiplier;
    moneyRewardLabel->SetText(std::to_string(coinsReward));
    CoinsRewardedButton_OnSkipButtonClick();
}

void UiScreenResultUnlock::CoinsRewardedButton_OnSkipButtonClick() {
    if (std::exchange(areCoinsTaken, true)) return;
    coinsRewardedButton->SetInteractable(false);
    settings->OnGetCoins(coinsReward);
    Restart(rewardParticle);
    moneyWidget->CreateVisualMoney(*moneyRewardComponent);
    if (settings->FirstShowStarsReward) {
        After(screenHideDelay, {this, &UiScreenResultUnlock::Hide});
    } else {
        After(screenSwitchDelay, {this, &UiScreenResultUnlock::SwitchCoinsToStars});
    }
}

void UiScreenResultUnlock::StarsRewardedButton_OnRewardButtonClick(VideoState adsState, AdActionResultType type,
                                                                   float) {
    if (type != AdActionResultType::Success || !starsRewardedButtonObject->IsActiveSelf()) return;
    if (adsState == VideoState::Rewarded) General::CommonEvents::SendAdVideoReward(StarsPlacement);
    wasStarsGot = true;
    starsRewardedButtonObject->SetActive(false);
    settings->OnGetStars(StarsRewardCount);
    for (int i = 0; i < StarsRewardCount; ++i) {
        After(static_cast<float>(i) * starsAnimationTimeOffset,
              {this, [this] { FlyStar(starsRewardedButton->Owner()); }});
    }
    After(static_cast<float>(StarsRewardCount) * starsAnimationTimeOffset, {this, &UiScreenResultUnlock::ShowWayOn});
}

void UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick() {
    wasStarsGot = isStarsPartDone = true;
    LeaveStarsPart();
}

// Stars that still fly may fill the item.
void UiScreenResultUnlock::LeaveStarsPart() {
    if (starsOnTheWay > 0) return;
    if (settings->FirstShowStarsReward) return SwitchStarsToCoins();
    Hide();
}

}  // namespace Modules::UiKit
