#pragma once

#include "engine/base/Curve.h"
#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/ui/DraggedRow.h"

namespace Trazzle::Ui {

// Base of views that come to rest on the next place after a quick flick, and else on the one where they were.
class UiSwipePager : public Engine::DraggedRow {
public:
    enum class SwipeType { Horizontal = 0, Vertical = 1 };

    // The content begins to move, by the finger or because somebody says so; it has come to rest.
    Engine::Event<> OnSwipeBegin;
    Engine::Event<> OnSwipeEnd;

    virtual void Initialize() {}
    void Deinitialize();
    void TriggerDragBegin() { OnSwipeBegin.Raise(); }

    Engine::RectTransform* Content() const { return content.Get(); }
    void SetContent(Engine::RectTransform* value) { content = value; }
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool value) { isInteractable = value; }

    void OnDrag(Engine::PointerEventData& data) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using Vector2 = Engine::Vector2;

    int PlacesCount() const { return static_cast<int>(places.size()); }
    bool IsWithinPlaces(int index) const { return index >= 0 && index < PlacesCount(); }
    Engine::RectTransform& Place(int index) const { return *places[static_cast<size_t>(index)]; }
    Engine::Axis Way() const override { return swipeType == SwipeType::Vertical ? Engine::Axis::Y : Engine::Axis::X; }
    // While the view cannot be seen it only takes the index, and nobody is called back.
    void GoTo(int index, const Engine::Action<>& callback);
    void Step(int direction);

    // Where the content rests at a place. Asked once, or in every frame of the way.
    virtual Vector2 RestingPlace(int index) const = 0;
    virtual bool FollowsLayout() const = 0;
    virtual void OnFlicked(int index) = 0;
    virtual void OnContentMoving(Vector2) {}

    bool CanBeDragged() const { return isInteractable && content; }
    void BeginSwipe(const Engine::PointerEventData& data);
    float Overstretch(float offset) const override;

    std::vector<Engine::Ref<Engine::RectTransform>> places;  // in the order of their indices
    int current = 0;

private:
    float Offset() const override { return Engine::Along(content->AnchoredPosition(), Way()); }
    void SetOffset(float value) override;
    void LetGo(const Engine::PointerEventData& data) override;
    bool IsFlick(Vector2 finger);
    void StopSnap();
    Engine::Routine Snap(Engine::Action<> callback);

    SwipeType swipeType = SwipeType::Horizontal;
    Engine::Ref<Engine::RectTransform> content;
    Engine::Ref<Engine::RectTransform> contentFollower;  // goes where the content goes
    float swipeTime = 0.5f;                              // seconds that a flick may last
    int swipeVelocityThreshold = 50;                     // pixels of the window that it must go
    bool isInteractable = true;
    float tweenTime = 0.5f;
    Engine::Curve ease = Engine::Curve::Linear(0, 0, 1, 1);

    double startTime = 0;
    bool isSwipe = false;
    Vector2 velocity;  // the way of the finger since the drag began
    Vector2 dragStartPos;
    Engine::RoutineHandle snap;
};
ENUM_NAMES(UiSwipePager::SwipeType, Horizontal, Vertical)

// Pages as large as the view, beside or above one another.
class UiMansionSwipe final : public UiSwipePager {
public:
    Engine::Event<int> OnScreenChanged;  // by a flick
    // Whenever the content moves: each page, and which share of it has left the view.
    Engine::Event<int, float> OnPageHid;

    void Initialize() override { PlacePages(); }

    int CurrentScreen() const { return current; }
    int ScreenCount() const { return PlacesCount(); }
    bool IsWithinScreenCount(int index) const { return IsWithinPlaces(index); }
    void GoToScreen(int screenNumber) { GoTo(screenNumber, nullptr); }
    void GoToNextScreen() { Step(1); }
    void GoToPreviousScreen() { Step(-1); }

    // Between two pages; below zero they overlap.
    float Spacing() const { return spacing; }
    void SetSpacing(float value);

    void OnBeginDrag(Engine::PointerEventData& data) override;
    void OnDrag(Engine::PointerEventData& data) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void PlacePages();

    float RubberFactor() const override { return elasticRubberFactor; }
    Vector2 RestingPlace(int index) const override { return -Place(index).AnchoredPosition(); }
    bool FollowsLayout() const override { return true; }
    void OnFlicked(int index) override { OnScreenChanged.Raise(index); }
    void OnContentMoving(Vector2 position) override;

    float elasticRubberFactor = 0.1f;
    float spacing = 20;
    float dragSensitivity = 7;  // pixels that the finger must go within a frame for a drag to begin
};

// Points on a tall map, of which the chosen one comes to the middle of the window.
class UiBoltwingSwipe final : public UiSwipePager {
public:
    Engine::Event<int> OnPointChanged;  // by a flick

    int PointCount() const { return PlacesCount(); }
    bool IsWithinScreenCount(int index) const { return IsWithinPlaces(index); }
    void GoToPoint(int pointNumber, const Engine::Action<>& callback = nullptr) { GoTo(pointNumber, callback); }
    void GoToNextPoint() { Step(1); }
    void GoToPreviousPoint() { Step(-1); }

    void OnBeginDrag(Engine::PointerEventData& data) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // Up and down it follows the finger freely.
    float Overstretch(float offset) const override {
        return Way() == Engine::Axis::Y ? 0 : UiSwipePager::Overstretch(offset);
    }
    Vector2 RestingPlace(int index) const override;
    bool FollowsLayout() const override { return false; }
    void OnFlicked(int index) override { OnPointChanged.Raise(index); }

    Engine::Ref<Engine::RectTransform> canvasTransform;
    bool swipeCentrScreen = true;
};

}  // namespace Trazzle::Ui
