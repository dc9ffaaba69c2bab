#include "publisher/GuideMask.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/ui/GraphicRaycaster.h"

namespace Qe {

using Engine::Rect;
using Engine::RectTransform;
using Engine::Vector2;

static const Engine::ComponentClass<GuideMask> guideMask("GuideMask");

namespace {

void Append(GuideRects& list, const GuideRects& more) {
    std::copy_if(more.begin(), more.end(), std::back_inserter(list), [](const auto& rect) { return bool(rect); });
}

bool LiesInside(const Rect& hole, Vector2 point) {
    return point.x > hole.x && point.x < hole.Max().x && point.y > hole.y && point.y < hole.Max().y;
}

}  // namespace

void GuideMask::ShowGuide(const GuideRects& newTargets, const std::vector<ContentInfo>& contents,
                          const GuideRects& appended, bool autoRefresh) {
    Append(targets, newTargets);
    Append(appendTargets, appended);
    std::copy_if(contents.begin(), contents.end(), std::back_inserter(guideContents),
                 [](const ContentInfo& content) { return bool(content.me); });
    isAutoRefresh = autoRefresh;
    if (!CoverCanvas()) return HideGuide();
    Refresh();
    for (const ContentInfo& content : guideContents) content.me->Owner().SetParent(&Owner());
}

void GuideMask::HideGuide() {
    std::ranges::stable_sort(guideContents, {}, &ContentInfo::index);  // the places count those before them
    for (const ContentInfo& content : std::exchange(guideContents, {})) {
        Engine::Guarded("!!!!!!!!!!!!!!!!!", [&content] {
            if (!content.me || !content.parent) return;
            content.me->Owner().SetParent(content.parent.Get());
            content.me->Owner().SetSiblingIndex(content.index);
        });
    }
    targets.clear();
    appendTargets.clear();
    Owner().Destroy();
}

RectTransform* GuideMask::Reference() const {
    if (!targets.empty()) return targets.front().Get();
    return guideContents.empty() ? nullptr : guideContents.front().me.Get();
}

bool GuideMask::CoverCanvas() {
    const RectTransform* reference = Reference();
    const Engine::Canvas* nearest = reference ? Engine::Canvas::Of(reference->Owner()) : nullptr;
    if (!nearest) return false;
    const Engine::Canvas& root = nearest->Root();
    Owner().SetParent(&root.Owner(), false);
    Owner().SetLocalPosition({});
    Box().SetAnchors({0, 0}, {1, 1});
    Box().SetPivot({0, 0});
    Box().SetAnchoredPosition({});
    Box().SetSizeDelta({0, 0});
    auto& canvas = Owner().GetOrAdd<Engine::Canvas>();
    canvas.SetOverridesSorting(true);
    canvas.SetSortingLayer(root.SortingLayer());
    canvas.SetSortingOrder(GuideManager::sortOrder);
    Owner().GetOrAdd<Engine::GraphicRaycaster>();
    return true;
}

void GuideMask::Refresh() {
    bool isChanged = bounds.size() != 1 + targets.size() + appendTargets.size();
    bounds.resize(1 + targets.size() + appendTargets.size());
    auto place = bounds.begin();
    const auto take = [&](const Rect& now) {
        isChanged |= *place != now;
        *place++ = now;
    };
    take(Box().LocalRect());
    for (const GuideRects* list : {&targets, &appendTargets}) {
        for (const auto& target : *list) take(target ? target->RectIn(Box()) : Rect());
    }
    if (isChanged) BuildMesh();
}

// All edges make a grid; its cells outside of every hole are dark.
void GuideMask::BuildMesh() {
    std::vector<float> xs, ys;
    for (const Rect& rect : bounds) {
        xs.insert(xs.end(), {rect.x, rect.Max().x});
        ys.insert(ys.end(), {rect.y, rect.Max().y});
    }
    std::sort(xs.begin(), xs.end());
    std::sort(ys.begin(), ys.end());

    std::vector<Corner> corners;
    for (const float y : ys) {
        for (const float x : xs) corners.push_back({{x, y}, {}});
    }
    std::vector<uint16_t> indices;
    for (size_t row = 0; row + 1 < ys.size(); ++row) {
        for (size_t column = 0; column + 1 < xs.size(); ++column) {
            const Vector2 center((xs[column] + xs[column + 1]) / 2, (ys[row] + ys[row + 1]) / 2);
            const auto isOver = [center](const Rect& hole) { return LiesInside(hole, center); };
            if (std::any_of(bounds.begin() + 1, bounds.end(), isOver)) continue;
            const auto lower = static_cast<uint16_t>(row * xs.size() + column);
            const auto upper = static_cast<uint16_t>(lower + xs.size());
            for (const int corner : {upper + 0, lower + 0, lower + 1, upper + 0, lower + 1, upper + 1})
                indices.push_back(static_cast<uint16_t>(corner));
        }
    }
    SetMesh(std::move(corners), std::move(indices));
}

bool GuideMask::IsRaycastValid(Vector2 screenPoint, const Engine::Camera*) {
    return std::none_of(targets.begin(), targets.end(), [screenPoint](const auto& target) {
        const Engine::Canvas* canvas = target ? Engine::Canvas::Of(target->Owner()) : nullptr;
        if (!canvas) return false;
        const Engine::Vector3 point = target->Owner().ToLocal(canvas->ScreenToWorld(screenPoint));
        return target->LocalRect().Contains({point.x, point.y});
    });
}

GuideManager& GuideManager::inst() {
    static GuideManager instance;
    return instance;
}

GuideManager& GuideManager::SetGuide(Elements elements) {
    targets.insert(targets.end(), elements.begin(), elements.end());
    return *this;
}

GuideManager& GuideManager::AppendGuide(Elements elements) {
    appendTargets.insert(appendTargets.end(), elements.begin(), elements.end());
    return *this;
}

GuideManager& GuideManager::SetGuideContent(Elements elements) {
    for (RectTransform* element : elements)
        guideContents.push_back({element, element->Owner().Parent(), element->Owner().SiblingIndex()});
    return *this;
}

GuideManager& GuideManager::ShowGuide(bool autoRefresh) {
    if (!guide) {
        guide = &Engine::Node::Create("GuideMask").Add<GuideMask>();
        guide->SetTint(maskColor);
    }
    guide->ShowGuide(targets, guideContents, appendTargets, autoRefresh);
    return *this;
}

void GuideManager::HideGuide() {
    if (guide) guide->HideGuide();
    guide = nullptr;
    targets.clear();
    appendTargets.clear();
    guideContents.clear();
}

}  // namespace Qe
