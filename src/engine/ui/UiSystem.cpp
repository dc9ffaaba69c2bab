#include "engine/ui/UiSystem.h"

#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace Engine {

namespace {

void FitCanvases(float) { Canvas::FitAll(); }

void SettleLayout(float) {
    Canvas::FitAll();
    Layout::AnnounceDimensions();
}

}  // namespace

void UiSystem::Start() {
    FrameLoop::At(Phase::Input).Add(&FitCanvases);
    FrameLoop::At(Phase::Layout).Add(&SettleLayout);
    Graphics::OnDrawOverlay.Add(&Canvas::DrawOverlays);
}

void UiSystem::Stop() {
    FrameLoop::At(Phase::Input).Remove(&FitCanvases);
    FrameLoop::At(Phase::Layout).Remove(&SettleLayout);
    Graphics::OnDrawOverlay.Remove(&Canvas::DrawOverlays);
}

}  // namespace Engine
