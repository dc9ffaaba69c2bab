#include "presentation/screens/AnimatorScreen.h"

#include "core/store/CustomDebug.h"
#include "engine/render/ParticleSystem.h"
#include "presentation/screens/UiCamera.h"

namespace Trazzle {

using Modules::General::CustomDebug;

void AnimatorScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorView::Fields(visit);
    FIELDS(overrideLayerOrderCanvases);
}

void AnimatorScreen::OnInitialize() {
    mainCanvas = Get<Engine::Canvas>();
    if (!mainCanvas) {
        CustomDebug::LogErrorFormat("Cannot find canvas. Screen type : {0}", ScreenType());
        return;
    }
    mainCanvas->SetViewCamera(UiCamera::Instance()->Camera());
    for (const auto& canvas : overrideLayerOrderCanvases)
        initialOverrideCanvasesOrder.Set(canvas, canvas->SortingOrder());
}

void AnimatorScreen::InitPosition() {
    Owner().SetLocalScale({1, 1, 1});
    Rect().SetOffsetMin({});
    Rect().SetOffsetMax({});
    for (const auto& offset : monobrowOffsets) {
        if (offset) offset->ChangeOffset();
    }
}

void AnimatorScreen::Show() {
    AnimatorView::Show();
    if (!Owner().IsActiveSelf()) return;
    InitializeButtons();
    OnScreenShow.Raise(ScreenType());
}

void AnimatorScreen::Hide() {
    OnScreenHide.Raise(ScreenType());
    DeinitializeButtons();
    AnimatorView::Hide();
}

void AnimatorScreen::HideImmediately() {
    OnScreenHide.Raise(ScreenType());
    DeinitializeButtons();
    AnimatorView::HideImmediately();
}

void AnimatorScreen::SetVisualOrderSettings() {
    const Engine::Vector3 place = Owner().Position();
    Owner().SetPosition({place.x, place.y, ZPosition()});
    ShiftEffects();
    if (mainCanvas) mainCanvas->SetSortingOrder(SortingOrder());
    ShiftNestedCanvases(SortingOrder());
}

// They lie above the place that their canvas had when they began, which may be before the screen was shown.
void AnimatorScreen::ShiftEffects() {
    const int orders = mainCanvas ? SortingOrder() - mainCanvas->SortingOrder() : 0;
    for (auto* part : Owner().GetAllBelow<Engine::ParticleSystem>(true))
        part->SetSortingOrder(part->SortingOrder() + orders);
}

void AnimatorScreen::ResetVisualOrderSettings() { ShiftNestedCanvases(-SortingOrder()); }

void AnimatorScreen::ShiftNestedCanvases(int orders) {
    for (const auto& [canvas, order] : initialOverrideCanvasesOrder) {
        if (canvas) canvas->SetSortingOrder(order + orders);
    }
}

}  // namespace Trazzle
