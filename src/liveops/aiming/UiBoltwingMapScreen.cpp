/*
 * Runs the map screen from opening to leaving. OnInitialize sets up the map, the panel and the
 * announcer, and Show builds the scroll helper, which the scrolling methods need. An unfinished
 * map offers the play button, while a finished one hides it and presents the reward after a delay.
 * The player leaves by the play button, by the back button or because the event finishes, and the
 * last two share one path. Deinitialize releases the listeners and tweens.
 */
#include "liveops/aiming/UiBoltwingMapScreen.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "levels/flow/AnnouncerSettings.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/MusicService.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Trazzle {

using Engine::Vector3;
using Modules::General::Scheduler;

static const Engine::ComponentClass<UiBoltwingMapScreen> component("UiBoltwingMapScreen");

void UiBoltwingMapScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(backButton, playButton, boltwingMap, uiPropose, scrollRect, scrollRectEventTrigger, liveOpsEndAnimatable);
}

BoltwingLiveOpsCompleteAnnouncer::BoltwingLiveOpsCompleteAnnouncer(UiBoltwingMapScreen& uiBoltwingMapScreen,
                                                                   Engine::Node* animatedObject)
    : Announcer(animatedObject, IngameData::Settings().announcerSettings->commonAnnouncer) {
    // Without a completed event nothing is listened to, so this announcer does not report itself
    // ready. The state is read only here, when the screen is initialized.
    if (!Proposals().BoltwingProposeController().IsCurrentLiveOpsCompleted()) return;
    listening.To(uiBoltwingMapScreen.OnShowBegin, this, [this](AnimatorView&) { Ready(*this); });
}

// Coming and going

void UiBoltwingMapScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    controller = &Proposals().BoltwingProposeController();
    uiHudTop->ShowBalances({CurrencyType::MansionHammers, CurrencyType::RollBones});
    boltwingMap->Initialize();
    uiPropose.Initialize();
    // When the event finishes while the map is open, the screen closes as if the back button had
    // been pressed.
    listening.To(controller->OnFinished, this, &UiBoltwingMapScreen::BackButton_OnClick);
    announcerHandler.AddAnnouncer(
        std::make_shared<BoltwingLiveOpsCompleteAnnouncer>(*this, liveOpsEndAnimatable.Get()));
    // The announcer is added before the handler is initialized, so that it is included.
    announcerHandler.Initialize();
    SoundManager::Instance()->PlaySound(AudioKeys::Music::TRAZZLE_LIVEOPS_MAP_THEME, 1, true);
}

void UiBoltwingMapScreen::Show() {
    RewardReceiveScreen::Show();
    // Made before any scrolling below, since ScrollAllMap and ScrollToPoint use it without a
    // check.
    rubberScrollHelper = std::make_unique<RubberScrollHelper>(*scrollRect, *MainCanvas(), scrollRectEventTrigger.Get());
    rubberScrollHelper->AddCallback({this, &UiBoltwingMapScreen::OnScrollBegin}, Engine::PointerEventType::BeginDrag);
    const bool isCompleted = controller->IsCurrentLiveOpsCompleted();
    playButton->Owner().SetActive(!isCompleted);
    if (isCompleted) {
        // With the map finished there is no level to play, and the buttons must not lead away
        // while the reward is pending.
        DeinitializeButtons();
        controller->MarkTaskCompleted();
        Scheduler::Instance().CallMethodWithDelay(this, {this, &UiBoltwingMapScreen::PresentReward},
                                                  controller->VisualSettings().rewardPopupTimeout);
    }
    // The sweep over the whole map ends in MarkMenuEnter through its callback; without the sweep
    // that is called at once.
    if (controller->ShouldScrollMapOnShow()) {
        ScrollAllMap();
        // Marked when the sweep starts, not when it ends, so leaving halfway does not bring it
        // back.
        controller->MarkMapOnShowScrolled();
    } else {
        MarkMenuEnter();
    }
    Qe::AD::OpenBanner();
}

void UiBoltwingMapScreen::Deinitialize() {
    uiHudTop->DeinitializeCurrencyRefresh();
    uiPropose.Deinitialize();
    boltwingMap->Deinitialize();
    announcerHandler.Deinitialize();
    listening.End();
    // The helper exists only after Show, so a screen that was never shown skips this.
    if (rubberScrollHelper) {
        // The helper's address is the key of the scroll tweens, so they are killed while it still
        // exists.
        Engine::Tweens::Kill(rubberScrollHelper.get());
        rubberScrollHelper->RemoveCallback({this, &UiBoltwingMapScreen::OnScrollBegin},
                                           Engine::PointerEventType::BeginDrag);
        rubberScrollHelper = nullptr;
    }
    RewardReceiveScreen::Deinitialize();
}

// What was granted with the last level is shown now, and a balance is not raised again.
void UiBoltwingMapScreen::PresentReward() {
    RewardRef reward = controller->GeneratedLiveOpsReward();
    // Only a currency is swapped for one with the amount 0, which keeps its type; a costume goes
    // on unchanged.
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get()))
        reward = std::make_shared<CurrencyReward>(currency->currencyType, 0);
    // The event is told to finish only from this callback, not when the reward starts to show.
    OnShouldApplyReward(reward, {this, [] { OnShouldFinishLiveOps.Raise(); }});
}

// Buttons

void UiBoltwingMapScreen::InitializeButtons() {
    buttons.To(backButton->OnClick, this, &UiBoltwingMapScreen::BackButton_OnClick);
    buttons.To(playButton->OnClick, this, &UiBoltwingMapScreen::PlayButton_OnClick);
}

// Who leaves does so once, whatever the event does meanwhile.
void UiBoltwingMapScreen::MarkLeaving() {
    DeinitializeButtons();
    // Otherwise a finish during the transition would call BackButton_OnClick again and start a
    // second one.
    listening.NoMoreTo(controller->OnFinished);
}

void UiBoltwingMapScreen::PlayButton_OnClick() {
    MarkLeaving();
    controller->Propose();
}

void UiBoltwingMapScreen::BackButton_OnClick() {
    using Modules::General::IAdvertisingManager;
    MarkLeaving();
    // No callback is passed, so leaving does not wait for the ad's result.
    Modules::General::Services::AdvertisingManager()->TryShowAdByModule(
        IAdvertisingManager::AdModule::Interstitial, Qe::AdNames::Plaque_TimeLimitClickBack, nullptr);
    // Run by the transition: the screen is hidden, the menu opened, and then the music is
    // refreshed to replace the map's theme.
    const auto leave = [this] {
        HideImmediately();
        LevelsManager::Instance()->OpenMenu();
        GameServices::Instance()->MusicService().InstantRefreshMusic();
    };
    FromLevelToLevel::PlayTransition({this, leave});
}

// Scrolling

void UiBoltwingMapScreen::OnScrollBegin(Engine::PointerEventData&) {
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::LIVEOPS_MAP_SCROLL);
}

void UiBoltwingMapScreen::ScrollAllMap() {
    // The helper is passed as the tween's key, which Deinitialize relies on to stop the sweep.
    rubberScrollHelper->Scroll(rubberScrollHelper->ScrollTopPosition(), rubberScrollHelper->ScrollBottomPosition(),
                               controller->VisualSettings().swipeAllMapAnimation, rubberScrollHelper.get(),
                               {this, &UiBoltwingMapScreen::MarkMenuEnter});
}

void UiBoltwingMapScreen::ScrollToPoint(int indexToScroll) {
    const int last = boltwingMap->PointsLength() - 1;
    // With 8 points, an index of 9 becomes 7 and the scroll starts from 6; an index of 0 gives 0
    // for both. The map must have at least one point for these limits to hold.
    const int point = std::clamp(indexToScroll, 0, last);
    const int pointBefore = std::clamp(point - 1, 0, last);
    // An automatic scroll makes the same sound as a drag, so the handler gets empty event data.
    Engine::PointerEventData noFinger;
    OnScrollBegin(noFinger);
    const Vector3 begin = rubberScrollHelper->GetCentredSnapPosition(boltwingMap->GetPointRectTransform(pointBefore));
    const Vector3 end = rubberScrollHelper->GetCentredSnapPosition(boltwingMap->GetPointRectTransform(point));
    const Vector3 top = rubberScrollHelper->ScrollTopPosition();
    VectorAnimation& animation = controller->VisualSettings().swipePointsAnimation;
    // With top.y at -900 and the bottom at 900, an end at 200 scrolls there from the previous
    // point. An end at or beyond the bottom starts no scroll, and the map stays where it is.
    if (top.y < end.y && end.y < rubberScrollHelper->ScrollBottomPosition().y) {
        rubberScrollHelper->Scroll(begin, end, animation, rubberScrollHelper.get());
    } else if (end.y < top.y) {
        // The point lies too near the top to be centred, so the map is held at the top instead of
        // being pulled past it.
        rubberScrollHelper->Scroll(top, top, animation, rubberScrollHelper.get());
    }
    currentScrolledPoint = point;
}

}  // namespace Trazzle
