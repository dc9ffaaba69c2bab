#include "liveops/season/SeasonEventLadder.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "presentation/screens/AnimationKeys.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector3;
using Keys = AnimationKeys::SeasonEvent;

namespace {

constexpr float lineOffset = 27;        // above the lower end of a level
constexpr float lineOffsetToMain = 56;  // more, since there is more room
constexpr float lineWayOut = 1000;      // beyond the end of the ladder
constexpr float roadDuration = 0.6f;    // of its way to another level

}  // namespace

void SeasonEventLadder::Fields(Engine::FieldVisitor& visit) {
    FIELDS(uiSeasonEventLockLine, scrollRect, scrollEventTriggers, rectMask2D, centralLineLayout, levelElementsRoot,
           simpleElementsRoot, passElementsRoot, bonusRewardElementRoot, roadFill);
}

// Building

void SeasonEventLadder::Build(SeasonEventProposeController& value) {
    season = &value;
    BuildTracks();
    BuildLevels();
    RefreshCells(true);
    FindClosed();
}

void SeasonEventLadder::BuildTracks() {
    const std::pair<SeasonEventRewardType, Engine::Node*> roots[] = {
        {SeasonEventRewardType::Simple, simpleElementsRoot.Get()},
        {SeasonEventRewardType::Pass, passElementsRoot.Get()},
        {SeasonEventRewardType::Bonus, &bonusRewardElementRoot->Owner()},
        {SeasonEventRewardType::Main, &bonusRewardElementRoot->Owner()}};
    for (const auto& [type, root] : roots) {
        Cells& cells = tracks[type];
        for (const RewardRef& reward : season->GetGeneratedReward(type)) {
            Cell* cell = Content::Management().CreateUiSeasonEventRewardElement(type, root);
            cell->SetupReward(reward);
            cell->SetupIndex(static_cast<int>(cells.size()));
            cell->Initialize(*season);
            cells.emplace_back(cell);
        }
    }
}

void SeasonEventLadder::BuildLevels() {
    const int last = LastLevel();
    for (int i = 0; i <= last; ++i) {
        auto* level = Content::Management().CreateUiSeasonEventLevelElement(levelElementsRoot.Get());
        level->SetupNumber(i, i < last);
        level->Initialize();
        level->SetState(season->IsRewardReached(i, SeasonEventRewardType::Simple), true);
        levels.emplace_back(level);
    }
    levelHeight =
        levels.empty() ? 0 : Engine::RectTransform::Of(levels.front()->Owner()).Height() + centralLineLayout->Spacing();
    uiSeasonEventLockLine->Initialize(levelHeight, lineOffset);
}

void SeasonEventLadder::FindClosed() {
    for (Cell* cell : AllCells()) {
        if (!season->ShouldAnimateReward(cell->LocalIndex(), cell->SeasonEventRewardType())) continue;
        closed.emplace_back(cell);
        if (auto* level = LevelOf(*cell)) level->SetState(false, true);
    }
}

void SeasonEventLadder::Show(Engine::Canvas& canvas) {
    rubberScrollHelper = std::make_unique<RubberScrollHelper>(*scrollRect, canvas, scrollEventTriggers.Get());
    std::vector<Engine::Ref<IScrollButton>> buttons;
    for (Cell* cell : AllCells()) buttons.emplace_back(cell);
    scrollRectButtonsHolder = std::make_unique<ScrollRectButtonsHolder>(*rubberScrollHelper, std::move(buttons));
    scrollRectButtonsHolder->Initialize();
    MoveLine(LineIndex(), true, false, false);
    RefreshRoad(true);
    MarkCurrentLevel();
}

void SeasonEventLadder::Clear() {
    StopScrolling();
    for (Cell* cell : AllCells()) {
        cell->DeinitializeButtons();
        cell->Deinitialize();
        Content::Management().DestroyUiSeasonEventRewardElement(cell);
    }
    tracks.Clear();
    closed.clear();
    for (const auto& level : levels) {
        level->Deinitialize();
        Content::Management().DestroyUiSeasonEventLevelElement(level.Get());
    }
    levels.clear();
    uiSeasonEventLockLine->Deinitialize();
    if (scrollRectButtonsHolder) scrollRectButtonsHolder->Deinitialize();
}

// Cells

std::vector<UiSeasonEventRewardElement*> SeasonEventLadder::AllCells() const {
    std::vector<Cell*> all;
    for (const auto& [type, cells] : tracks) {
        for (const auto& cell : cells) all.push_back(cell.Get());
    }
    return all;
}

int SeasonEventLadder::IndexOf(const Cell* cell) const {
    const Cells* cells = cell ? tracks.Find(cell->SeasonEventRewardType()) : nullptr;
    if (!cells) return -1;
    const auto found = std::ranges::find(*cells, cell, [](const auto& each) { return each.Get(); });
    return found == cells->end() ? -1 : static_cast<int>(found - cells->begin());
}

bool SeasonEventLadder::HasLevel(const Cell& cell) {
    return !SeasonEventProposeController::IsNotSequenceSeasonEventRewardType(cell.SeasonEventRewardType());
}

UiSeasonEventLevelElement* SeasonEventLadder::LevelOf(const Cell& cell) const {
    const auto index = static_cast<size_t>(cell.LocalIndex());
    return HasLevel(cell) && index < levels.size() ? levels[index].Get() : nullptr;
}

// The golden ones first.
UiSeasonEventRewardElement* SeasonEventLadder::FindNextToClaim() const {
    for (const auto type : {SeasonEventRewardType::Pass, SeasonEventRewardType::Simple, SeasonEventRewardType::Main,
                            SeasonEventRewardType::Bonus}) {
        const Cells* cells = tracks.Find(type);
        if (!cells) continue;
        for (const auto& cell : *cells) {
            if (cell->CurrentState() == SeasonEventRewardState::ReadyToClaim) return cell.Get();
        }
    }
    return nullptr;
}

bool SeasonEventLadder::IsInView(const Cell& cell) const {
    return scrollRect->Viewport().WorldRect().Contains(cell.Owner().Position().XY());
}

void SeasonEventLadder::RefreshCells(bool isImmediately) {
    for (Cell* cell : AllCells())
        cell->SetState(season->DefineElementInitialState(cell->SeasonEventRewardType(), cell->LocalIndex()),
                       isImmediately);
}

void SeasonEventLadder::Open() {
    const Cells opened = std::exchange(closed, {});
    RefreshCells(false);
    for (const auto& cell : opened) {
        if (cell->CurrentState() == SeasonEventRewardState::ReadyToClaim) cell->PlayLockDestroyFx();
        if (auto* level = LevelOf(*cell)) level->SetState(true, false);
    }
    MarkCurrentLevel();
    const auto next = static_cast<size_t>(season->LevelReachIndex() + 1);
    if (next < levels.size()) levels[next]->PlayShineAnimation();
}

// The line and the road

int SeasonEventLadder::LastLevel() const { return season->MaxLevelIndexWithoutMainAndBonus(); }

int SeasonEventLadder::FirstNotReached() const {
    int first = -1;
    for (const Cell* cell : AllCells()) {
        const int index = cell->LocalIndex();
        if (HasLevel(*cell) && (first < 0 || index < first) &&
            !season->IsRewardReached(index, cell->SeasonEventRewardType()))
            first = index;
    }
    return first;
}

// Below what is still closed.
int SeasonEventLadder::LineIndex() const {
    if (closed.empty()) return FirstNotReached();
    int index = LastLevel() + 1;
    for (const auto& cell : closed) {
        if (HasLevel(*cell)) index = std::min(index, cell->LocalIndex());
    }
    return index;
}

void SeasonEventLadder::MoveLine(int firstNotReached, bool isImmediately, bool isMainReward, bool isTutorial) {
    const int last = LastLevel();
    const int index = firstNotReached < 0 ? last + 1 : firstNotReached;
    float y = uiSeasonEventLockLine->CalculateTargetPositionY(index);
    if (index > last) {
        const bool isOut =
            (isMainReward && !isImmediately) || season->WasRewardAnimatedOnce(SeasonEventRewardType::Main);
        y = isOut ? std::max(y, static_cast<float>(Engine::Screen::Height())) + bonusRewardElementRoot->Height() +
                        lineWayOut
                  : y + lineOffsetToMain;
    }
    uiSeasonEventLockLine->SetPosition(y, isImmediately, Keys::ShowLockLine,
                                       isTutorial ? Keys::ShortHideLockLine : Keys::HideLockLine);
}

// The last one below the line.
void SeasonEventLadder::MarkCurrentLevel() {
    const int line = LineIndex();
    for (size_t i = 0; i < levels.size(); ++i) levels[i]->SetCurrent(static_cast<int>(i) == line - 1);
}

// The gold ends between the last level that was seen open and the line, as far as the points have come.
void SeasonEventLadder::RefreshRoad(bool isImmediately) {
    const int line = LineIndex();
    const int reached = line < 0 ? LastLevel() + 1 : line - 1;
    float share = 1;
    if (closed.empty()) {
        const auto [lower, upper] = season->LevelMinMaxPoints(reached);
        const float points =
            Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints) - static_cast<float>(lower);
        share = upper > lower ? std::clamp(points / static_cast<float>(upper - lower), 0.0f, 1.0f) : 1;
    }
    const float height =
        centralLineLayout->Edges().bottom + levelHeight * (static_cast<float>(reached) + 0.44f + 0.46f * share);
    Tweens::Kill(roadFill.Get());
    if (isImmediately) return roadFill->SetHeight(height);
    Tweens::Value(roadFill->Height(), height, roadDuration, {roadFill.Get(), &Engine::RectTransform::SetHeight})
        .Target(roadFill.Get());
}

// Scrolling

int SeasonEventLadder::ScrollIndex() const {
    if (!closed.empty()) {
        const auto first = std::ranges::find_if(closed, [](const auto& cell) { return HasLevel(*cell); });
        return first == closed.end() ? LastLevel() + 1 : (*first)->LocalIndex() - 1;
    }
    const int firstNotReached = FirstNotReached();
    if (firstNotReached >= 0) return std::max(0, firstNotReached - 2);
    int last = 0;
    for (const Cell* cell : AllCells()) last = std::max(last, cell->LocalIndex());
    return last;
}

void SeasonEventLadder::ShowPlace(int scrollIndex) {
    const Engine::RectTransform& ladder = Engine::RectTransform::Of(centralLineLayout->Owner());
    rubberScrollHelper->ExpandContent(ladder, {0, bonusRewardElementRoot->Height() + centralLineLayout->Edges().top});
    Engine::RectTransform& content = *scrollRect->Content();
    uiSeasonEventLockLine->SetupLockBackgroundHeight(content.SizeDelta().y);
    content.SetAnchoredPosition({content.AnchoredPosition().x, ScrollPosition(scrollIndex)});
    scrollRect->StopMovement();  // it was on its way to the place of a shorter ladder
}

// Of the content, that shows the level and those above it. From the last one on, the whole prize is in sight.
float SeasonEventLadder::ScrollPosition(int scrollIndex) const {
    const Engine::RectTransform& content = *scrollRect->Content();
    const Engine::Padding edges = centralLineLayout->Edges();
    const float height = content.Height();
    const float top = scrollRect->Viewport().Height();
    const float place =
        height * content.Pivot().y + edges.top + edges.bottom - levelHeight * static_cast<float>(scrollIndex);
    return std::min(height, place < top + levelHeight ? top : place);
}

void SeasonEventLadder::ScrollTo(int scrollIndex, const Engine::Action<>& callback) {
    const Vector3 begin = scrollRect->Content()->AnchoredPosition3D();
    const Vector3 end(begin.x, ScrollPosition(scrollIndex), begin.z);
    VectorAnimation move = season->VisualSettings().lockLineMoveAnimation;
    StopScrolling();
    rubberScrollHelper->Scroll(begin, end, move, scrollEventTriggers.Get(), callback);
}

void SeasonEventLadder::FollowLine() {
    if (Tweens::IsRunning(scrollEventTriggers.Get())) return;
    const int index = ScrollIndex();
    if (ScrollPosition(index) < scrollRect->Content()->AnchoredPosition().y) ScrollTo(index);
}

void SeasonEventLadder::ScrollToCell(const Cell& cell, const Engine::Action<>& callback) {
    ScrollTo(HasLevel(cell) ? cell.LocalIndex() - 1 : LastLevel() + 1, callback);
}

void SeasonEventLadder::StopScrolling() { Tweens::Kill(scrollEventTriggers.Get()); }

}  // namespace Trazzle
