#pragma once

#include "engine/animation/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/PointerEvents.h"

namespace Modules::UiKit {

// A dot for each page, and one that stands on the current page.
class PaginationDots final : public Engine::Component {
public:
    // The active one is less than the count.
    void Initialize(int count, int activeIndex);
    // An index without a dot changes nothing.
    void ChangeActiveIndex(int activeIndex);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(dotBlueprint, activeDot, dotMoveTime); }
    void OnDestroyed() override { sequence.Kill(); }

private:
    Engine::Ref<Engine::Node> dotBlueprint;
    Engine::Ref<Engine::Node> activeDot;
    float dotMoveTime = 0.5f;
    std::vector<Engine::Ref<Engine::Node>> dotsPool;
    Engine::Sequence sequence;
};

// Pages side by side, of which a finger drags one after the other into view.
class HorizontalScroll final : public Engine::Component,
                               public Engine::IBeginDragHandler,
                               public Engine::IDragHandler,
                               public Engine::IEndDragHandler {
public:
    // The pages stay for the next time; the caller fills them.
    void Initialize(int count);
    void SetActiveIndex(int index);
    // Back to the first page at once.
    void DropPosition();
    // Also those that are not in use.
    const std::vector<Engine::Ref<Engine::RectTransform>>& Childs() const { return pool; }

    void OnBeginDrag(Engine::PointerEventData& data) override;
    void OnDrag(Engine::PointerEventData& data) override;
    void OnEndDrag(Engine::PointerEventData& data) override;
    void OnUpdate() override;
    void OnDisabled() override { isDragging = false; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    float Dragged(const Engine::PointerEventData& data);
    float PlaceOfPage() const;
    float Offset() const { return viewport->Edges().left; }
    void SetOffset(float value);

    float dragThreshold = 0;  // units of the canvas
    float scrollSpeed = 0;    // units a second
    Engine::Ref<Engine::HorizontalLayoutGroup> viewport;
    Engine::Ref<Engine::RectTransform> contentBlueprint;
    Engine::Ref<PaginationDots> paginationDots;
    Engine::Ref<Engine::Canvas> canvas;
    std::vector<Engine::Ref<Engine::RectTransform>> pool;
    int currentCount = 0;
    int currentIndex = 0;
    bool isDragging = false;
    float dragStartX = 0;
};

}  // namespace Modules::UiKit
