#pragma once

#include "engine/animation/Tweens.h"
#include "engine/ui/DraggedRow.h"
#include "engine/ui/LayoutGroup.h"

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
class HorizontalScroll final : public Engine::DraggedRow {
public:
    // The pages stay for the next time; the caller fills them.
    void Initialize(int count);
    void SetActiveIndex(int index);
    // Back to the first page at once.
    void DropPosition();
    // Also those that are not in use.
    const std::vector<Engine::Ref<Engine::RectTransform>>& Childs() const { return pool; }

    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    float Offset() const override { return viewport->Edges().left; }
    void SetOffset(float value) override;
    void LetGo(const Engine::PointerEventData& data) override;
    float PlaceOfPage() const;

    float dragThreshold = 0;  // units of the canvas
    float scrollSpeed = 0;    // units a second
    Engine::Ref<Engine::HorizontalLayoutGroup> viewport;
    Engine::Ref<Engine::RectTransform> contentBlueprint;
    Engine::Ref<PaginationDots> paginationDots;
    std::vector<Engine::Ref<Engine::RectTransform>> pool;
    int currentCount = 0;
    int currentIndex = 0;
};

}  // namespace Modules::UiKit
