#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"
#include "liveops/season/UiSeasonEventElements.h"
#include "liveops/season/UiSeasonEventLockLine.h"

namespace Trazzle {

// The levels of the season with their rewards, the line above those that the player has reached, and the road that
// climbs towards it. What was reached since the last visit looks closed until somebody opens it.
class SeasonEventLadder {
public:
    using Cell = UiSeasonEventRewardElement;
    using Cells = std::vector<Engine::Ref<Cell>>;

    void Build(SeasonEventProposeController& value);
    // As the player has left it.
    void Show(Engine::Canvas& canvas);
    // When the layout stands.
    void ShowPlace(int scrollIndex);
    void Clear();

    // By track, and by place on it.
    std::vector<Cell*> AllCells() const;
    // On its track; -1 for none of the ladder's.
    int IndexOf(const Cell* cell) const;
    // The main reward and the bonus have no level.
    static bool HasLevel(const Cell& cell);
    Cell* FindNextToClaim() const;
    bool IsInView(const Cell& cell) const;
    void RefreshCells(bool isImmediately);

    // The index of the first level above the line; -1 when all are reached.
    int FirstNotReached() const;
    UiSeasonEventLockLine& Line() const { return *uiSeasonEventLockLine; }
    void MoveLine(int firstNotReached, bool isImmediately, bool isMainReward, bool isTutorial);
    void RefreshRoad(bool isImmediately);

    const Cells& Closed() const { return closed; }
    void Open();

    // Where the player looks when he comes.
    int ScrollIndex() const;
    void ScrollTo(int scrollIndex, const Engine::Action<>& callback = nullptr);
    // So that the player sees where the line goes, unless the ladder is on its way to a reward that he collects.
    void FollowLine();
    void ScrollToCell(const Cell& cell, const Engine::Action<>& callback);
    void StopScrolling();
    void SetScrollable(bool value) { scrollRect->SetEnabled(value); }
    Engine::RectMask* Mask() const { return rectMask2D.Get(); }

    void Fields(Engine::FieldVisitor& visit);

private:
    void BuildTracks();
    void BuildLevels();
    void FindClosed();

    // Nothing for a cell without one.
    UiSeasonEventLevelElement* LevelOf(const Cell& cell) const;
    int LastLevel() const;
    int LineIndex() const;
    void MarkCurrentLevel();
    float ScrollPosition(int scrollIndex) const;

    Engine::Ref<UiSeasonEventLockLine> uiSeasonEventLockLine;
    Engine::Ref<Engine::ScrollRect> scrollRect;
    Engine::Ref<Engine::EventTrigger> scrollEventTriggers;
    Engine::Ref<Engine::RectMask> rectMask2D;
    Engine::Ref<Engine::VerticalLayoutGroup> centralLineLayout;
    Engine::Ref<Engine::Node> levelElementsRoot;
    Engine::Ref<Engine::Node> simpleElementsRoot;
    Engine::Ref<Engine::Node> passElementsRoot;
    Engine::Ref<Engine::RectTransform> bonusRewardElementRoot;
    Engine::Ref<Engine::RectTransform> roadFill;

    SeasonEventProposeController* season = nullptr;
    Engine::OrderedMap<SeasonEventRewardType, Cells> tracks;
    std::vector<Engine::Ref<UiSeasonEventLevelElement>> levels;
    Cells closed;
    float levelHeight = 0;
    std::unique_ptr<RubberScrollHelper> rubberScrollHelper;
    std::unique_ptr<ScrollRectButtonsHolder> scrollRectButtonsHolder;
};

}  // namespace Trazzle
