/*
 * Runs the league's board from its opening to its closing. FillPlayers builds the rows with the
 * player's count of the last show, and InitialScroll starts a routine that works out his present
 * place, lets the visible rows drop in, moves his row if the place has changed and counts his
 * skulls up. Tweens, delayed calls and the routine all work on the same rows, scroll helper and
 * scroll locker, so Deinitialize stops them before it gives the rows back. Every way out goes
 * through Leave, which hides the screen behind a transition.
 */
#include "liveops/league/UiLeagueLeaderBoardScreen.h"

#include <algorithm>
#include <cmath>

#include "core/init/Scheduler.h"
#include "engine/text/Localization.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/player/CurrencyType.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/MusicService.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueExtensions.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/LeagueVisualSettings.h"
#include "meta/rewards/UiHudTop.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"

namespace Trazzle {

using Modules::General::Scheduler;
using Ui::UiScreenManager;

static const Engine::ComponentClass<UiLeagueLeaderBoardScreen> screen("UiLeagueLeaderBoardScreen");
static const Engine::ComponentClass<UiLeagueLeaderBoardScreenInfo> info("UiLeagueLeaderBoardScreenInfo");

namespace {

constexpr float mostSkullSounds = 12;  // however many are counted

void PlaySound(const char* key) { SoundManager::Instance()->PlayOneShot(key); }

}  // namespace

void UiLeagueLeaderBoardScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(visualData, idleEffects, closeButton, goOnButton, infoButton, uiHudTop, leagueIconImage,
           leagueIconStrokeImage, leagueLocalizeText, rubberScrollRect, eventTrigger, rowsGroup, promotionText,
           timerSkeletonGraphic, timerText, uiLiveOpsEvents, firstRowDelay, nextRowDelay);
}

// Coming and going

void UiLeagueLeaderBoardScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    eventController = &Proposals().HappyHoursLeagueProposeController();
    uiHudTop->ShowBalances({CurrencyType::MansionHammers, CurrencyType::RollBones});
}

void UiLeagueLeaderBoardScreen::Show() {
    // CentreOnPlayer and the scroll locker use this helper without a check, so it has to exist
    // before the rows are filled and scrolled.
    rubberScrollHelper.emplace(*rubberScrollRect, *MainCanvas(), eventTrigger.Get());
    AnimatorScreen::Show();
    for (IdleEffect& effect : idleEffects) effect.CreateAndPlayEffect();
    timeLeftRefreshTimer.Start();
    for (const auto& badge : uiLiveOpsEvents) {
        badge->Initialize(*eventController);
        badge->SetForceProposePlaceAllowed(false);
    }
    Qe::AD::CloseBanner();
}

void UiLeagueLeaderBoardScreen::Deinitialize() {
    listening.End();
    timeLeftRefreshTimer.Stop();
    Engine::Routines::Stop(scrollRoutine);
    // Tweens and delayed calls were started with this screen as their target. They reach for the
    // rows and the locker, so they end before those are taken down.
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    // The locker exists once ShowProgress has run, the move utility once the player's row has had
    // to travel; closing early finds neither.
    if (scrollLocker) scrollLocker->Deinitialize();
    if (scrollElementsMoveUtility) scrollElementsMoveUtility->Deinitialize();
    for (const Row& row : elements) {
        if (!row) continue;
        row->Deinitialize();
        Content::Management().DestroyUiLeagueLeaderBoardElement(row.Get());
    }
    elements.clear();
    for (IdleEffect& effect : idleEffects) effect.StopEffect();
    for (const auto& badge : uiLiveOpsEvents) badge->Deinitialize();
    uiHudTop->DeinitializeCurrencyRefresh();
    AnimatorScreen::Deinitialize();
}

void UiLeagueLeaderBoardScreen::SetupController(LeagueProposeController& value) {
    controller = &value;
    listening.To(controller->OnFinished, this, &UiLeagueLeaderBoardScreen::Controller_OnFinished);
    RefreshVisual();
}

// Buttons

void UiLeagueLeaderBoardScreen::InitializeButtons() {
    buttons.To(closeButton->OnClick, this, &UiLeagueLeaderBoardScreen::Close);
    buttons.To(goOnButton->OnClick, this, &UiLeagueLeaderBoardScreen::Close);
    buttons.To(infoButton->OnClick, [] { UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::LeagueInfo); });
}

void UiLeagueLeaderBoardScreen::Leave(const Engine::Action<>& onLeft) {
    // The end of the league and the buttons can both lead here. They are cut off first, so that
    // neither starts a second leaving during the transition.
    listening.End();
    DeinitializeButtons();
    // The action is copied into the lambda, because the transition may run it after Leave has
    // returned.
    const auto leave = [this, onLeft] {
        UiScreenManager::Instance()->HideScreenImmediately(Trazzle::ScreenType::LeagueInfo);
        HideImmediately();
        onLeft();
    };
    FromLevelToLevel::PlayTransition({this, leave});
}

void UiLeagueLeaderBoardScreen::Close() {
    Leave(onCloseScreen ? onCloseScreen : Engine::Action<>(&UiLeagueLeaderBoardScreen::ShowMenu));
}

// Whatever was to come after it: the menu has the reward.
void UiLeagueLeaderBoardScreen::Controller_OnFinished() { Leave(&UiLeagueLeaderBoardScreen::ShowMenu); }

void UiLeagueLeaderBoardScreen::ShowMenu() {
    LevelsManager::Instance()->OpenMenu();
    GameServices::Instance()->MusicService().InstantRefreshMusic();
}

// What stands around the rows

void UiLeagueLeaderBoardScreen::RefreshVisual() {
    const LeagueType league = controller->LeaderBoard().LeagueType();
    for (const VisualData& data : visualData) {
        for (const auto& root : data.roots) root->SetActive(data.leagueType == league);
    }
    const LeagueVisualSettings& looks = *controller->VisualSettings();
    leagueIconImage->SetPicture(looks.FindEnabledLeagueIconSprite(league));
    leagueIconImage->SetNativeSize();
    leagueIconStrokeImage->SetPicture(looks.FindStrokeLeagueIconSprite(league));
    leagueIconStrokeImage->SetNativeSize();
    leagueLocalizeText->SetTerm(looks.FindHeaderKey(league));
    // With no league above, nobody goes up: the line has 0 rows above it, and HandleTravelling
    // plays no promotion effect.
    const int promoted =
        LeagueExtensions::IsNextLeagueAvailable(league) ? controller->Settings().CountPositionForNextLeagueAchived : 0;
    rowsGroup->SetRowsAboveLine(promoted);
    promotionText->SetText(Engine::Localization::Text("league/go_up", promoted));
    RefreshTimeLeft();
}

void UiLeagueLeaderBoardScreen::RefreshTimeLeft() {
    // The timer starts in Show, before SetupController has given the screen its controller.
    if (!controller) return;
    timerText->SetText(controller->TimeUi());
    if (timerSkeletonGraphic->IsValid())
        timerSkeletonGraphic->Pose()->SetSkin(eventController->UiTimerSkeletonGraphicSkin());
}

// The rows

void UiLeagueLeaderBoardScreen::FillPlayers() {
    LeagueLeaderBoard& board = controller->LeaderBoard();
    const LeagueType league = board.LeagueType();
    int index = 0;
    for (const LeaderBoardItem* item : board.Items()) {
        Row row = Content::Management().CreateUiLeagueLeaderBoardElement(&rubberScrollRect->Content()->Owner());
        if (!row) return;
        const bool isPlayer = item->ItemType() == LeaderBordItemType::Player;
        row->SetupController(*controller);
        row->SetupOwnerType(item->ItemType());
        row->SetupLeagueType(league);
        // A first number in the order of the board; SortRows corrects it, together with the
        // reward, once all rows are there.
        row->SetupNumber(index + 1);
        row->SetupRewardVisual(league, index);
        row->SetupShooterType(item->SkinType());
        row->SetupNickName(item->NickName());
        // The player's row begins with what he saw last time, the others with their present
        // counts. ShowProgress raises his to the present one.
        row->SetupSkullsCount(isPlayer ? board.SkullsCountOnPreviousLeaderboardShow() : item->SkullsCount());
        row->SetupNextLeagueAchived(board.IsNextLeagueAchived(item->Id()));
        row->Initialize();
        if (isPlayer) playerRow = row;
        elements.push_back(row);
        ++index;
    }
    SortRows();
}

template <class Value>
std::vector<UiLeagueLeaderBoardScreen::Row> UiLeagueLeaderBoardScreen::OrderedBy(Value value) const {
    // Sorts a copy. The member keeps the order of the board, and that decides between equal
    // values: with 30, 50, 30 the 50 comes first, then the two 30s as the board has them.
    std::vector<Row> ordered = elements;
    std::ranges::stable_sort(ordered, std::greater(), value);
    return ordered;
}

std::vector<UiLeagueLeaderBoardScreen::Row> UiLeagueLeaderBoardScreen::OrderedBySkulls() const {
    return OrderedBy([](const Row& row) { return row->SkullsCount(); });
}

std::vector<UiLeagueLeaderBoardScreen::Row> UiLeagueLeaderBoardScreen::OrderedByHeight() const {
    // Greater y is higher up, so the topmost row comes first, even while the rows are on their
    // way.
    return OrderedBy([](const Row& row) { return row->Owner().LocalPosition().y; });
}

void UiLeagueLeaderBoardScreen::SortRows() {
    const std::vector<Row> ordered = OrderedBySkulls();
    for (size_t i = 0; i < ordered.size(); ++i) ordered[i]->Owner().SetSiblingIndex(static_cast<int>(i));
    Renumber(ordered);
}

void UiLeagueLeaderBoardScreen::Renumber(const std::vector<Row>& ordered) {
    const LeagueType league = controller->LeaderBoard().LeagueType();
    for (int i = 0; i < static_cast<int>(ordered.size()); ++i) {
        UiLeagueLeaderBoardElement& row = *ordered[static_cast<size_t>(i)];
        // This runs at every step of the travel, so a row that keeps its number is left alone. The
        // number counts from 1, the reward's position from 0.
        if (row.Number() == i + 1) continue;
        row.SetupNumber(i + 1);
        row.SetupRewardVisual(league, i);
    }
}

void UiLeagueLeaderBoardScreen::CentreOnPlayer() {
    Engine::RectTransform& content = *rubberScrollRect->Content();
    const float viewHeight = rubberScrollRect->Viewport().Height();
    const float top = rubberScrollHelper->ScrollTopPosition().y;
    // The content's offset runs from top to bottom. With top 0, a view of 800 and a content of
    // 2000 the end is 1200: a row at 1500 is centred at 1100, one at 1800 would need 1400 and gets
    // 1200. For a content of 600 the difference is -200; the maximum lifts it to top, as clamp
    // needs a lower bound that is not above the upper one.
    const float bottom = std::max(top, content.Height() - viewHeight);
    const float middle = rubberScrollHelper->GetSnapPosition(playerRow->RectTransform()).y - viewHeight * 0.5f;
    Engine::Vector3 place = content.AnchoredPosition3D();
    place.y = std::clamp(middle, top, bottom);
    content.SetAnchoredPosition3D(place);
}

// What has happened since the last show

void UiLeagueLeaderBoardScreen::InitialScroll() {
    // Without the player's row there is nothing to centre on or to compare, and the whole opening
    // is left out.
    if (!playerRow) return;
    CentreOnPlayer();
    scrollRoutine = StartRoutine(PlayOpening());
}

// Those in sight, from the top to the bottom.
void UiLeagueLeaderBoardScreen::DropRowsIn() {
    const float viewHeight = rubberScrollRect->Viewport().Height();
    float delay = firstRowDelay;
    for (const Row& row : OrderedByHeight()) {
        const float y = rubberScrollHelper->GetElementViewPosition(row->RectTransform()).y;
        const float height = row->RectTransform().Height();
        // One row's height is allowed beyond each edge: with rows of 100 in a view of 800, those
        // from 100 down to -900 take part. The rest are skipped before the delay grows, so they
        // leave no gap in the sequence.
        if (y > height || y < -viewHeight - height) continue;
        row->PlayAppearAnimation(delay);
        Scheduler::Instance().CallMethodWithDelay(
            this, [] { PlaySound(AudioKeys::Ui::COIN_COUNT); }, delay);
        delay += nextRowDelay;
    }
}

Engine::Routine UiLeagueLeaderBoardScreen::PlayOpening() {
    // The positions of the rows are read after this wait, not in the call that starts the routine.
    co_await Engine::EndOfFrame();
    ShowProgress();
}

void UiLeagueLeaderBoardScreen::ShowProgress() {
    scrollLocker.emplace(*playerRow, *rubberScrollHelper);
    scrollLocker->Initialize();
    LeagueLeaderBoard& board = controller->LeaderBoard();
    const float before = playerRow->SkullsCount();
    const float now = board.PlayerData().SkullsCount();
    // The present count is put in for a moment, just to learn which place it gives. The old one
    // returns below, before the counting begins.
    playerRow->SetupSkullsCount(now);
    const std::vector<Row> ordered = OrderedBySkulls();
    const int place = static_cast<int>(std::ranges::find(ordered, playerRow) - ordered.begin());
    const bool isSamePlace = place == board.PreviousLeaderBoardPosition();
    if (isSamePlace) {
        // Even with the same place the rows may stand differently, since they were laid out with
        // his old count. Say he was at 2, the others have passed him down to 5, and his new count
        // brings him back to 2: he goes there at once, without travelling. This has to happen
        // while the new count is still set.
        SortRows();
        CentreOnPlayer();
        scrollLocker->RefreshLocking();
    }
    playerRow->SetupSkullsCount(before);
    DropRowsIn();
    if (!isSamePlace) Travel(place);
    // When the row travels, the counting waits as long as the travel does; otherwise it begins at
    // once.
    CountSkulls(before, now, isSamePlace ? 0 : controller->VisualSettings()->startElementsMoveDelay);
    // Stored as soon as the animations have started, so closing the screen halfway does not bring
    // the same progress again.
    board.SetPreviousLeaderBoardPosition(place);
    board.SetSkullsCountOnPreviousLeaderboardShow(now);
}

void UiLeagueLeaderBoardScreen::Travel(int place) {
    const LeagueVisualSettings& looks = *controller->VisualSettings();
    // The row now moves without the list being scrolled, so the locker has to look in every frame
    // until HandleArrival.
    scrollLocker->StartChecking();
    looks.playerElementMoveScaleAnimation.Play({&playerRow->Owner(), &Engine::Node::SetLocalScale}, this);
    scrollElementsMoveUtility.emplace(looks.elementsMoveAnimation, looks.elementsMoveSizeAnimation);
    const auto start = [this, place] {
        CentreOnPlayer();
        // A smaller index is higher up: the sound belongs to a climb, not to a fall.
        if (place < playerRow->Owner().SiblingIndex()) PlaySound(AudioKeys::Ui::LIVEOPS_MAP_SCROLL);
        scrollElementsMoveUtility->MoveLayoutElement(*rubberScrollRect->Content(), playerRow->LayoutElement(), place,
                                                     {this, [this](Engine::Vector3) { HandleTravelling(); }},
                                                     {this, &UiLeagueLeaderBoardScreen::HandleArrival});
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, start}, looks.startElementsMoveDelay);
    CentreOnPlayer();
}

void UiLeagueLeaderBoardScreen::HandleTravelling() {
    CentreOnPlayer();
    const int number = playerRow->Number();
    // The heights tell who has passed whom at this moment; the counts would give just an order for
    // the end.
    Renumber(OrderedByHeight());
    if (playerRow->Number() == number) return;
    PlaySound(AudioKeys::Ui::MONOPOLY_JUMP);
    const int promoted = rowsGroup->RowsAboveLine();
    // Goes on just when the row crosses the line upwards. With 5 rows above it, a step from 6 to 5
    // passes, while 7 to 6 and 5 to 4 return here.
    if (number <= promoted || playerRow->Number() > promoted) return;
    PlaySound(AudioKeys::Ui::LIVEOPS_MAP_UNLOCK);
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUILeagueShine, {}, {}, &playerRow->Owner(),
                                              TransformMode::Local);
}

void UiLeagueLeaderBoardScreen::HandleArrival() {
    controller->VisualSettings()->playerElementMoveScaleAnimation.Play(
        {&playerRow->Owner(), &Engine::Node::SetLocalScale}, this, nullptr, true);
    // The sorting goes by the counts, so the final one is set first, whether or not the counting
    // has got that far.
    playerRow->SetupSkullsCount(controller->LeaderBoard().PlayerData().SkullsCount());
    SortRows();
    scrollLocker->FinishChecking();
    // One last look after the checks in every frame have ended, since SortRows may have changed
    // where the row stands.
    scrollLocker->RefreshLocking();
}

void UiLeagueLeaderBoardScreen::CountSkulls(float from, float to, float delay) {
    // The ends and the delay are set on the screen's own copy, so the shared settings stay as they
    // are.
    skullsAnimation = controller->VisualSettings()->elementsSkullsAnimation;
    skullsAnimation.SetupBeginValue(from);
    skullsAnimation.SetupEndValue(to);
    skullsAnimation.SetupDelay(delay);
    // A copy at the edge keeps the count it was made with, so it is made anew when the counting is
    // done.
    skullsAnimation.Play({this, &UiLeagueLeaderBoardScreen::ShowSkulls}, this,
                         {this, [this] { scrollLocker->RenewCopy(); }});
}

void UiLeagueLeaderBoardScreen::ShowSkulls(float value) {
    const float whole = std::round(value);
    // Splits the way into twelve steps of at least 1. From 100 to 220 a step is 10, so going from
    // 109 to 110 is heard and from 104 to 109 is not. From 100 to 105 each new whole number is
    // heard.
    const float step = std::max(1.0f, (skullsAnimation.endValue - skullsAnimation.beginValue) / mostSkullSounds);
    // Compares with the count that the row still shows, so it must come before the new one is set.
    const bool isHeard = std::floor(whole / step) != std::floor(playerRow->SkullsCount() / step);
    playerRow->SetupSkullsCount(whole);
    if (isHeard) PlaySound(AudioKeys::Ui::SKULL_ADD);
}

// How it works

void UiLeagueLeaderBoardScreenInfo::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(closeButton);
}

void UiLeagueLeaderBoardScreenInfo::InitializeButtons() {
    buttons.To(closeButton->OnClick, [this] { Hide(); });
}

}  // namespace Trazzle
