#include "liveops/season/SeasonEventOpening.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventSettings.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "liveops/season/UiSeasonEventBar.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

namespace {

constexpr float trailHideDelay = 0.4f;  // after its arrival

// Cells that were lifted out of it belong to it again.
Engine::Routine RenewMask(Engine::Ref<Engine::RectMask> mask) {
    co_await Engine::EndOfFrame();
    if (!mask) co_return;
    mask->SetEnabled(false);
    mask->SetEnabled(true);
}

}  // namespace

SeasonEventOpening::SeasonEventOpening(SeasonEventProposeController& season, SeasonEventLadder& ladder,
                                       UiSeasonEventBar& bar, Engine::UiImage* fade, Engine::Node& trailRoot)
    : season(season),
      ladder(ladder),
      bar(&bar),
      tutorial(fade, season.Settings().tutorialFadeAnimation, true),
      trail(season.VisualSettings().barTrailAnimation, EffectKeys::FxGUISeasonPassRewardTrail, &trailRoot) {}

void SeasonEventOpening::Deinitialize() {
    tutorialStop.End();
    Engine::Routines::StopAllOf(this);
    SoundManager::Instance()->StopSound(trailSound);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(&tutorial);
    tutorial.Deinitialize();
    trail.Deinitialize();
}

void SeasonEventOpening::Begin() {
    if (ladder.Closed().empty() || isOpening) return;
    isOpening = true;
    const bool isTutorial = season.ShouldPlayTutorialAnimation();
    const auto isOf = [](SeasonEventRewardType type) {
        return [type](const auto& cell) { return cell->SeasonEventRewardType() == type; };
    };
    const bool isMainReward = std::ranges::any_of(ladder.Closed(), isOf(SeasonEventRewardType::Main));
    const bool isAllBonus = std::ranges::all_of(ladder.Closed(), isOf(SeasonEventRewardType::Bonus));
    const bool isShort = isAllBonus || isTutorial;
    const Engine::Action<> arrive(this, [=, this] { HandleTrailReached(isTutorial, isMainReward, isShort); });
    bar->Pause();
    if (isShort) {
        ladder.Line().SetFxEnabled(false);
        Scheduler::Instance().CallMethodWithDelay(this, arrive, 0);
        return;
    }
    Engine::Node& badge = bar->LevelBackImage().Owner();
    trailSound = SoundManager::Instance()->PlaySound(AudioKeys::Ui::WHEEL_WIN_FLYING_COLLECT, 1, true);
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUISeasonPassRhombBarBeforeTrail, badge.Position(), {},
                                              &badge);
    const auto quieten = [this] { SoundManager::Instance()->StopSound(trailSound); };
    const auto reach = [this, arrive, quieten] {
        arrive();
        Scheduler::Instance().CallMethodWithDelay(this, {this, quieten}, trailHideDelay);
    };
    trail.PlayTrail(badge.Position(), ladder.Line().IconLockRoot().Owner().Position(), {this, reach}, trailHideDelay);
}

void SeasonEventOpening::HandleTrailReached(bool isTutorial, bool isMainReward, bool isShort) {
    const SeasonEventVisualSettings& settings = season.VisualSettings();
    const auto after = [this](float delay, auto step) {
        Scheduler::Instance().CallMethodWithDelay(this, {this, step}, delay);
    };
    if (isTutorial) {
        ladder.SetScrollable(false);
        Cells lifted;
        std::ranges::copy_if(ladder.Closed(), std::back_inserter(lifted),
                             [](const auto& cell) { return SeasonEventLadder::HasLevel(*cell); });
        after(settings.tutorialStartDelayAfterBarFilled, [this, lifted] { StartTutorial(lifted); });
    }
    after(settings.GetElementsStateAnimationDelayAfterBarFilled(isShort),
          [this, isTutorial] { OpenCells(isTutorial); });
    const int firstNotReached = ladder.FirstNotReached();
    after(settings.GetLockLineAnimationDelayAfterBarFilled(isShort), [=, this] {
        ladder.MoveLine(firstNotReached, false, isMainReward, isTutorial);
        ladder.RefreshRoad(false);
        if (!isTutorial) ladder.FollowLine();
    });
    after(settings.GetProgressBarResumeDelayAfterBarFilled(isShort), [this] {
        ladder.Line().SetFxEnabled(true);
        bar->Resume();
    });
}

void SeasonEventOpening::OpenCells(bool isTutorial) {
    isOpening = false;
    float delay = 0;
    for (const auto& cell : isTutorial ? ladder.Closed() : Cells()) {
        cell->SetButtonAnimationEnabled(SeasonEventLadder::HasLevel(*cell));
        Scheduler::Instance().CallMethodWithDelay(
            &tutorial, {cell.Get(), [&cell = *cell] { cell.SetTutorialEnabled(true); }}, delay);
        delay += season.VisualSettings().rewardElementTutorialDelay;
        tutorialStop.To(cell->OnShouldReceiveReward, this, &SeasonEventOpening::Element_OnShouldStopTutorial);
    }
    season.MarkAllReachedRewardAnimated();
    ladder.Open();
}

void SeasonEventOpening::StartTutorial(const Cells& lifted) {
    UiOverlayTutorialHelper::Overlayed objects;
    for (const auto& cell : lifted) objects.push_back(cell.Get());
    tutorial.SetupOverlayedObjects(std::move(objects));
    tutorial.PlayTutorial();
    for (const auto& cell : lifted) cell->RefreshText();
}

// After the first of them was taken.
void SeasonEventOpening::Element_OnShouldStopTutorial(UiSeasonEventRewardElement&) {
    tutorialStop.End();
    Scheduler::Instance().UnscheduleAllMethodForTarget(&tutorial);
    ladder.SetScrollable(true);
    tutorial.StopTutorial({this, [this] { Engine::Routines::Start(RenewMask(ladder.Mask()), this); }});
    for (UiSeasonEventRewardElement* cell : ladder.AllCells()) {
        cell->SetButtonAnimationEnabled(true);
        cell->SetTutorialEnabled(false);
    }
}

}  // namespace Trazzle
