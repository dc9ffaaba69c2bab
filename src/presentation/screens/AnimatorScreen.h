#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/ui/Canvas.h"
#include "game/types/ScreenType.h"
#include "presentation/screens/AnimationKeys.h"
#include "presentation/screens/AnimatorView.h"

namespace Trazzle {

// Base of every game screen. UiScreenManager makes, shows and destroys it.
class AnimatorScreen : public AnimatorView, public IButtonsHolder {
public:
    static inline Engine::Event<Trazzle::ScreenType> OnScreenShow;
    static inline Engine::Event<Trazzle::ScreenType> OnScreenHide;

    virtual Trazzle::ScreenType ScreenType() const = 0;

    ViewType Type() const override { return ViewType::Screen; }
    std::string_view ShowKey() const override { return AnimationKeys::Screen::Show; }
    std::string_view HideKey() const override { return AnimationKeys::Screen::Hide; }

    void OnInitialize() override;
    using AnimatorView::Hide;
    using AnimatorView::HideImmediately;
    using AnimatorView::Show;
    void Show() override;
    void Hide() override;
    void HideImmediately() override;

    void SetVisualOrderSettings() override;
    void ResetVisualOrderSettings() override;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void InitPosition() override;
    // Missing in a screen that was authored without one.
    Engine::Canvas* MainCanvas() const { return mainCanvas.Get(); }

private:
    void ShiftEffects();
    void ShiftNestedCanvases(int orders);

    // Nested canvases with a sorting of their own, which counts from that of the screen.
    std::vector<Engine::Ref<Engine::Canvas>> overrideLayerOrderCanvases;
    Engine::OrderedMap<Engine::Ref<Engine::Canvas>, int> initialOverrideCanvasesOrder;
    Engine::Ref<Engine::Canvas> mainCanvas;
};

}  // namespace Trazzle
