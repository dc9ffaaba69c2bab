#include "liveops/season/UiSeasonEventBar.h"

#include <algorithm>
#include <cmath>

#include "core/init/Scheduler.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/looks/PetSkinsSettings.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/AnimationKeys.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Engine::Tweens;
using Modules::General::Scheduler;
using Keys = AnimationKeys::SeasonEvent;

static const Engine::ComponentClass<UiSeasonEventBar> component("UiSeasonEventBar");

void UiSeasonEventBar::Fields(Engine::FieldVisitor& visit) {
    FIELDS(scaleLapsNumberRoot, shineRoot, shineImage, levelBackImage, lapsNumberText, totalKeysNumberText,
           barFillImage, animatorBar, animationEvents);
}

void UiSeasonEventBar::Initialize() {
    shineRoot->Owner().SetActive(false);
    controller = &Proposals().SeasonEventProposeController();
}

void UiSeasonEventBar::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Tweens::Kill(this);
    onLastLapFilled = nullptr;
    onBarWouldNotFill = nullptr;
}

void UiSeasonEventBar::Pause() {
    Tweens::Pause(this);
    Scheduler::Instance().PauseAllMethodForTarget(this);
}

void UiSeasonEventBar::Resume() {
    Tweens::Resume(this);
    Scheduler::Instance().UnpauseAllMethodForTarget(this);
}

// The main level and the bonus are filled only once the main reward has been claimed.
void UiSeasonEventBar::PlayAnimation(float previousCurrencyValue, float currentCurrencyValue,
                                     const Engine::Action<>& onLastLapFilledCallback,
                                     const Engine::Action<>& onBarWouldNotFillCallback) {
    onLastLapFilled = onLastLapFilledCallback;
    onBarWouldNotFill = onBarWouldNotFillCallback;
    const bool isMainClaimed = controller->IsRewardClaimed(SeasonEventRewardType::Main, 0);
    const int levels = controller->MaxLevel();
    const int begin = std::min(controller->LevelReachIndex(previousCurrencyValue), levels - (isMainClaimed ? 2 : 3));
    const int end = std::min(controller->LevelReachIndex(currentCurrencyValue), levels - (isMainClaimed ? 1 : 3));
    previousPoints = static_cast<int>(std::nearbyint(previousCurrencyValue));
    currentPoints = static_cast<int>(std::nearbyint(currentCurrencyValue));
    controller->SetPointsCountOnPreviousShow(static_cast<float>(currentPoints));
    PlayLap(begin, end);
}

void UiSeasonEventBar::PlayLap(int level, int lastLevel) {
    const auto [lower, upper] = controller->LevelMinMaxPoints(level);
    if (lastLevel < level || lower == upper) return onBarWouldNotFill();
    const Lap lap{level, lastLevel, upper - lower, std::min(upper - lower, currentPoints - lower)};
    const float from = static_cast<float>(previousPoints - lower) / static_cast<float>(lap.points);
    const float to = static_cast<float>(lap.endPoints) / static_cast<float>(lap.points);
    if (previousPoints == currentPoints) {
        barFillImage->SetFillAmount(to);
        Refresh(lap);
        return onBarWouldNotFill();
    }
    FactorAnimation fill = controller->VisualSettings().fillBarAnimation;
    fill.SetupBeginValue(std::max(0.0f, from));
    fill.SetupEndValue(to);
    shineImage->SetTint(controller->VisualSettings().shineAlfaAnimation.beginValue);
    shineRoot->Owner().SetActive(lap.endPoints > 0);
    fill.Play({this, &UiSeasonEventBar::FillTo}, this, {this, [this, lap] { HandleLapFilled(lap); }});
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, lap] { HandleLapStarted(lap); }}, 0);
}

void UiSeasonEventBar::FillTo(float value) {
    const float share = std::clamp(value, 0.0f, 1.0f);
    barFillImage->SetFillAmount(share);
    shineRoot->SetAnchoredPosition({share * barFillImage->Box().Width(), shineRoot->AnchoredPosition().y});
}

// The number of the last level changes in the middle of its animation.
void UiSeasonEventBar::HandleLapStarted(const Lap& lap) {
    if (lap.level == lap.lastLevel) {
        animationEvents->AddListener({this, [this, lap] { Refresh(lap); }});
        animatorBar->SetTrigger(Keys::BarNextLevel);
    } else {
        Refresh(lap);
    }
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::CHALLENGE_PROGRESSBAR_RISEUP);
}

void UiSeasonEventBar::HandleLapFilled(const Lap& lap) {
    const SeasonEventVisualSettings& settings = controller->VisualSettings();
    animatorBar->SetTrigger(Keys::BarFill);
    settings.laspScaleAnimation.Play({scaleLapsNumberRoot.Get(), &Engine::Node::SetLocalScale}, this, nullptr, true);
    settings.shineAlfaAnimation.Play({shineImage.Get(), &Engine::UiImage::SetTint}, this,
                                     {this, [this, lap] { HandleShineDone(lap); }});
}

void UiSeasonEventBar::HandleShineDone(const Lap& lap) {
    shineRoot->Owner().SetActive(false);
    shineImage->SetTint(controller->VisualSettings().shineAlfaAnimation.beginValue);
    Engine::Node& badge = levelBackImage->Owner();
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUISeasonPassNumberRhombBarShineLaps, badge.Position(), {},
                                              &badge);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::CHALLENGE_PROGRESSBAR_FULL);
    const int lastSequenceLevel = controller->MaxLevel() - 3;
    const bool isLadderFull = lap.level == lastSequenceLevel && lap.lastLevel == lastSequenceLevel;
    PlayLap(lap.level + 1, lap.lastLevel);
    if (isLadderFull || lap.lastLevel == lap.level + 1) onLastLapFilled();
}

// The badge

void UiSeasonEventBar::Refresh(const Lap& lap) {
    RefreshText(lap.level + 1, lap.endPoints, lap.points);
    RefreshVisual(lap.level + 1);
}

void UiSeasonEventBar::RefreshText(int nextLevel, int point, int maxPoint) {
    if (lapsNumberText)
        lapsNumberText->SetText(nextLevel < controller->MaxLevel() - 2 ? std::to_string(nextLevel) : "");
    if (totalKeysNumberText) totalKeysNumberText->SetText(Engine::Format("{0}/{1}", point, maxPoint));
}

void UiSeasonEventBar::RefreshVisual(int nextLevel) {
    const SeasonEventVisualSettings& settings = controller->VisualSettings();
    if (nextLevel < controller->MaxLevel() - 2) {
        levelBackImage->SetPicture(settings.FindLevelElementSprite(nextLevel));
    } else if (controller->ShouldConsiderMainRewardClaimedForOldUsers() ||
               controller->IsRewardClaimed(SeasonEventRewardType::Main, 0)) {
        levelBackImage->SetPicture(settings.barBonusLevelSprite.Get());
    } else {
        levelBackImage->SetPicture(
            IngameData::Settings().pets.uiSettings->FindSmallBarSprite(controller->PetMainRewardType()));
    }
    levelBackImage->SetNativeSize();
    if (lapsNumberText)
        lapsNumberText->OwnMaterial().SetColor("_OutlineColor", settings.FindLevelElementOutlineColor(nextLevel));
}

}  // namespace Trazzle
