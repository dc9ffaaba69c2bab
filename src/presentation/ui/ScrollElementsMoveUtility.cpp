/*
 * Slides a row through a list by taking it out of the layout and animating two placeholders, one
 * that shrinks at the old place and one that grows at the new. MoveLayoutElement prepares the
 * nodes, Play starts both tweens from a scheduled call, and Finish removes the placeholders and
 * gives the row its new index. Tweens and scheduled call are registered under this object, which
 * is how Deinitialize finds them.
 */
#include "presentation/ui/ScrollElementsMoveUtility.h"

#include "core/init/Scheduler.h"

namespace Trazzle {

using Engine::LayoutElement;
using Engine::RectTransform;
using Modules::General::Scheduler;

namespace {

RectTransform& BoxOf(const LayoutElement& element) { return *element.Get<RectTransform>(); }

void SetHeight(LayoutElement& element, float height) {
    element.SetPreferredHeight(height);
    BoxOf(element).SetHeight(height);
}

}  // namespace

void ScrollElementsMoveUtility::Deinitialize() {
    for (const Element& placeHolder : placeHoldersElements) {
        if (placeHolder) placeHolder->Owner().Destroy();
    }
    placeHoldersElements.clear();
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void ScrollElementsMoveUtility::MoveLayoutElement(RectTransform& content, LayoutElement& targetLayoutElement,
                                                  int targetSiblingIndex,
                                                  const Engine::Action<Engine::Vector3>& onMoving,
                                                  const Engine::Action<>& callback) {
    // Must come before the index is read, because the end of an earlier move reorders the
    // siblings.
    Engine::Tweens::Complete(this);
    Engine::Node& row = targetLayoutElement.Owner();
    const int index = row.SiblingIndex();
    if (index == targetSiblingIndex) return callback();

    const bool isDown = targetSiblingIndex < index;
    const float height = targetLayoutElement.PreferredHeight();
    LayoutElement& oldGap = CreatePlaceHolder(content, height, index);
    // Further along the list, the old gap and the row itself both still stand before the new
    // place, hence the 2. In A B C D, moving B to index 2 gives A gap B C D, and the new gap goes
    // to 4, between C and D.
    LayoutElement& newGap = CreatePlaceHolder(content, 0, isDown ? targetSiblingIndex : targetSiblingIndex + 2);
    BoxOf(targetLayoutElement).SetAnchors({0, 1}, {0, 1});
    targetLayoutElement.SetIgnoresLayout(true);
    row.MakeLastSibling();

    const Move move{&targetLayoutElement, &oldGap, &newGap, targetSiblingIndex, height, isDown, onMoving, callback};
    // Play reads where the gaps lie, so it waits for a scheduled call instead of running before
    // the layout has placed them.
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, move] { Play(move); }}, 0);
}

LayoutElement& ScrollElementsMoveUtility::CreatePlaceHolder(RectTransform& content, float height, int siblingIndex) {
    Engine::Node& node = Engine::Node::Create("PlaceHolderLayoutElement", &content.Owner());
    node.Add<RectTransform>();
    auto& element = node.Add<LayoutElement>();
    SetHeight(element, height);
    node.SetSiblingIndex(siblingIndex);
    placeHoldersElements.push_back(&element);
    return element;
}

void ScrollElementsMoveUtility::Play(const Move& move) {
    if (!move.element) return;
    const auto resize = [move](float v) {
        if (!move.oldGap || !move.newGap) return;
        // The two heights add up to the row's, so the list keeps its length: at v = 0.25 a row of
        // 100 leaves 75 and 25.
        SetHeight(*move.oldGap, (1 - v) * move.height);
        SetHeight(*move.newGap, v * move.height);
    };
    factorAnimation.Play({this, resize}, this);

    // The new gap has no height yet. Towards a lower index it opens downwards, so a row of 100
    // ends 50 below it. Otherwise the old gap closes above it and lifts everything by 100, so the
    // row's middle ends 50 above.
    const float halfRow = move.height * (move.isDown ? -0.5f : 0.5f);
    animation.SetupBeginValue(BoxOf(*move.oldGap).AnchoredPosition());
    animation.SetupEndValue(BoxOf(*move.newGap).AnchoredPosition() + Engine::Vector2(0, halfRow));
    const auto place = [move](Engine::Vector3 position) {
        BoxOf(*move.element).SetAnchoredPosition(position.XY());
        move.onMoving(position);
    };
    animation.Play({move.element.Get(), place}, this, {this, [this, move] { Finish(move); }});
}

void ScrollElementsMoveUtility::Finish(const Move& move) {
    for (const Element& gap : {move.oldGap, move.newGap}) {
        // Forgotten here so that Deinitialize handles only the gaps of unfinished moves.
        std::erase(placeHoldersElements, gap);
        if (gap) gap->Owner().Destroy();
    }
    if (move.element) {
        move.element->Owner().SetSiblingIndex(move.targetIndex);
        move.element->SetIgnoresLayout(false);
    }
    move.callback();
}

}  // namespace Trazzle
