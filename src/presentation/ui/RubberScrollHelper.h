#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/ScrollRect.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// A scroll view whose events others hear.
class IScrollHelper : public Engine::Tracked {
public:
    using PointerCallback = Engine::Action<Engine::PointerEventData&>;

    virtual Engine::Canvas* MainCanvas() const = 0;
    virtual Engine::RectTransform& ViewportRectTransform() const = 0;
    // Only for kinds of events that the view's trigger was authored with; others are logged.
    virtual void AddCallback(const PointerCallback& callback, Engine::PointerEventType eventTriggerType) = 0;
    virtual void RemoveCallback(const PointerCallback& callback, Engine::PointerEventType eventTriggerType) = 0;
    virtual void AddOnValueChangedCallback(const Engine::Action<Engine::Vector2>& callback) = 0;
    virtual void RemoveOnValueChangedCallback(const Engine::Action<Engine::Vector2>& callback) = 0;
    // Seen from the viewport.
    virtual Engine::Vector3 GetElementViewPosition(const Engine::RectTransform& target) const = 0;
};

// Places to which the content of a scroll view can be moved, and the move there. Made anew when the canvas changes
// size.
class RubberScrollHelper : public IScrollHelper {
public:
    using Vector3 = Engine::Vector3;

    // The trigger hands on the pointer events of the scroll view; it may be missing.
    RubberScrollHelper(Engine::ScrollRect& scrollRect, Engine::Canvas& canvas, Engine::EventTrigger* eventTrigger);

    Engine::Canvas* MainCanvas() const override { return mainCanvas.Get(); }
    Engine::RectTransform& ViewportRectTransform() const override { return scrollRect->Viewport(); }

    // Anchored positions of the content that show its top, its bottom, or bring a part of it to the view's origin or to
    // the middle.
    Vector3 ScrollTopPosition() const;
    Vector3 ScrollBottomPosition() const;
    Vector3 GetSnapPosition(const Engine::RectTransform& target) const;
    Vector3 GetCentredSnapPosition(const Engine::RectTransform& target) const;
    Vector3 GetElementViewPosition(const Engine::RectTransform& target) const override;
    // The content becomes as high as the layout, and so much larger.
    void ExpandContent(const Engine::RectTransform& centralLineLayout, Engine::Vector2 additionalSizeDelta);

    // The player cannot scroll until it is there. Both ends are written into the description.
    void Scroll(Vector3 beginPosition, Vector3 endPosition, VectorAnimation& animation, Engine::Key handler,
                const Engine::Action<>& callback = nullptr, const Engine::Action<Vector3>& onScroll = nullptr);

    void AddCallback(const PointerCallback& callback, Engine::PointerEventType eventTriggerType) override;
    void RemoveCallback(const PointerCallback& callback, Engine::PointerEventType eventTriggerType) override;
    void AddOnValueChangedCallback(const Engine::Action<Engine::Vector2>& callback) override {
        scrollRect->OnValueChanged.Add(callback);
    }
    void RemoveOnValueChangedCallback(const Engine::Action<Engine::Vector2>& callback) override {
        scrollRect->OnValueChanged.Remove(callback);
    }

private:
    Engine::EventTrigger::Entry* FindTriggerEntry(Engine::PointerEventType eventTriggerType) const;
    Engine::RectTransform& Content() const { return *scrollRect->Content(); }

    Engine::Ref<Engine::ScrollRect> scrollRect;
    Engine::Ref<Engine::EventTrigger> eventTrigger;
    Engine::Ref<Engine::Canvas> mainCanvas;
    float canvasHeight;
};

// The same for a plain scroll view; the move belongs to the helper itself.
class ScrollHelper final : public RubberScrollHelper {
public:
    using RubberScrollHelper::RubberScrollHelper;

    void Scroll(Vector3 beginPosition, Vector3 endPosition, VectorAnimation& animation,
                const Engine::Action<>& callback = nullptr) {
        RubberScrollHelper::Scroll(beginPosition, endPosition, animation, this, callback);
    }
};

}  // namespace Trazzle
