#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/UiMesh.h"

namespace Qe {

using GuideRects = std::vector<Engine::Ref<Engine::RectTransform>>;

// Where an element that was lifted out of its place belongs.
struct ContentInfo {
    Engine::Ref<Engine::RectTransform> me;
    Engine::Ref<Engine::Node> parent;
    int index = 0;
};

// A dim layer over a whole canvas with holes over the chosen elements.
class GuideMask final : public Engine::UiMesh, public Engine::IRaycastFilter {
public:
    // Holes follow their elements while it is on.
    bool isAutoRefresh = false;

    // Touches go through the holes of the targets; those of the appended ones only let one see. The lifted elements
    // show above the layer until it hides.
    void ShowGuide(const GuideRects& newTargets, const std::vector<ContentInfo>& contents, const GuideRects& appended,
                   bool autoRefresh);
    // Puts the lifted elements back and removes the layer.
    void HideGuide();

    bool IsRaycastValid(Engine::Vector2 screenPoint, const Engine::Camera* camera) override;
    void OnUpdate() override {
        if (isAutoRefresh) Refresh();
    }

private:
    // False when there is no canvas to cover.
    bool CoverCanvas();
    void Refresh();
    void BuildMesh();
    Engine::RectTransform* Reference() const;

    GuideRects targets;
    GuideRects appendTargets;
    std::vector<ContentInfo> guideContents;
    std::vector<Engine::Rect> bounds;  // the layer itself, and then its holes
};

// Points at things, for tutorials:
//     GuideManager::inst().SetGuide({&playButton}).ShowGuide(true);
class GuideManager {
public:
    using Elements = std::initializer_list<Engine::RectTransform*>;

    static constexpr int sortOrder = 10000;
    static constexpr Engine::Color maskColor{0, 0, 0, 0.5f};

    static GuideManager& inst();

    // Elements that stay in reach; that only stay visible; that are lifted above the layer.
    GuideManager& SetGuide(Elements elements);
    GuideManager& AppendGuide(Elements elements);
    GuideManager& SetGuideContent(Elements elements);
    GuideManager& ShowGuide(bool autoRefresh = false);
    void HideGuide();

    bool isShowing() const { return static_cast<bool>(guide); }
    bool isAutoRefresh() const { return guide && guide->isAutoRefresh; }
    void SetAutoRefresh(bool value) {
        if (guide) guide->isAutoRefresh = value;
    }

private:
    Engine::Ref<GuideMask> guide;
    GuideRects targets;
    GuideRects appendTargets;
    std::vector<ContentInfo> guideContents;
};

}  // namespace Qe
