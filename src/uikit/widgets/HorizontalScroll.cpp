#include "uikit/widgets/HorizontalScroll.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scene/Template.h"

namespace Modules::UiKit {

using Engine::Tweens;

static const Engine::ComponentClass<PaginationDots> dots("PaginationDots");
static const Engine::ComponentClass<HorizontalScroll> scroll("HorizontalScroll");

// Dots

void PaginationDots::Initialize(int count, int activeIndex) {
    while (dotsPool.size() < static_cast<size_t>(std::max(count, 0)))
        dotsPool.push_back(&Engine::Instantiate(*dotBlueprint, &Owner()));
    for (size_t i = 0; i < dotsPool.size(); ++i) dotsPool[i]->SetActive(static_cast<int>(i) < count);
    activeDot->MakeLastSibling();
    if (count > 0) activeDot->SetPosition(dotsPool.at(static_cast<size_t>(activeIndex))->Position());
}

void PaginationDots::ChangeActiveIndex(int activeIndex) {
    if (activeIndex < 0 || static_cast<size_t>(activeIndex) >= dotsPool.size()) return;
    Tweens::Kill(activeDot.Get());
    sequence.Kill();
    const auto jump = [this, activeIndex] {
        activeDot->SetPosition(dotsPool[static_cast<size_t>(activeIndex)]->Position());
    };
    sequence = Tweens::Sequence()
                   .Unscaled()
                   .Append(Tweens::Scale(*activeDot, 0, dotMoveTime / 2))
                   .Call(this, jump)
                   .Append(Tweens::Scale(*activeDot, 1, dotMoveTime / 2));
}

// Pages

void HorizontalScroll::Fields(Engine::FieldVisitor& visit) {
    FIELDS(dragThreshold, scrollSpeed, viewport, contentBlueprint, paginationDots);
}

void HorizontalScroll::Initialize(int count) {
    DropPosition();
    currentCount = count;
    const Engine::Vector2 size = Engine::RectTransform::Of(viewport->Owner()).Size();
    for (size_t i = 0; i < std::max(pool.size(), static_cast<size_t>(count)); ++i) {
        if (i == pool.size()) pool.push_back(&Engine::Instantiate(*contentBlueprint, &viewport->Owner()));
        const bool isUsed = static_cast<int>(i) < count;
        pool[i]->Owner().SetActive(isUsed);
        if (isUsed) pool[i]->SetSize(size);
    }
    if (paginationDots) paginationDots->Initialize(count, 0);
}

void HorizontalScroll::SetActiveIndex(int index) {
    currentIndex = std::max(0, std::min(index, currentCount - 1));
    if (paginationDots) paginationDots->ChangeActiveIndex(currentIndex);
}

void HorizontalScroll::DropPosition() {
    SetOffset(0);
    SetActiveIndex(0);
}

float HorizontalScroll::PlaceOfPage() const {
    return -std::trunc(Engine::RectTransform::Of(viewport->Owner()).Width() * static_cast<float>(currentIndex));
}

void HorizontalScroll::SetOffset(float value) {
    Engine::Padding edges = viewport->Edges();
    edges.left = std::trunc(value);
    viewport->SetEdges(edges);
}

void HorizontalScroll::OnUpdate() {
    if (IsHeld()) return;
    const float left = PlaceOfPage() - Offset();
    const float step = scrollSpeed * Engine::Clock::DeltaTime();
    if (left != 0) SetOffset(Offset() + std::clamp(left, -step, step));
}

// Whatever stays below the threshold leads on.
void HorizontalScroll::LetGo(const Engine::PointerEventData& data) {
    const float dragged = Dragged(data);
    SetActiveIndex(currentIndex + (dragged < dragThreshold ? 1 : dragged > dragThreshold ? -1 : 0));
}

}  // namespace Modules::UiKit
