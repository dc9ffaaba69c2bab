#include "engine/ui/UiSystem.h"

#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UiText.h"

namespace Engine {

namespace {

void FitCanvases(float) { Canvas::FitAll(); }

void SendPointerEvents(float) {
    if (EventSystem* system = EventSystem::Current()) system->Process();
}

void SettleLayout(float) {
    Canvas::FitAll();
    Layout::AnnounceDimensions();
    UiText::AnnounceChanges();
}

}  // namespace

void UiSystem::Start() {
    FrameLoop::At(Phase::Input).Add(&FitCanvases);
    FrameLoop::At(Phase::PointerEvents).Add(&SendPointerEvents);
    FrameLoop::At(Phase::Layout).Add(&SettleLayout);
    Graphics::OnDrawOverlay.Add(&Canvas::DrawOverlays);
    Localization::OnLanguageChanged.Add(&UiText::Translate);
}

void UiSystem::Stop() {
    FrameLoop::At(Phase::Input).Remove(&FitCanvases);
    FrameLoop::At(Phase::PointerEvents).Remove(&SendPointerEvents);
    FrameLoop::At(Phase::Layout).Remove(&SettleLayout);
    Graphics::OnDrawOverlay.Remove(&Canvas::DrawOverlays);
    Localization::OnLanguageChanged.Remove(&UiText::Translate);
}

}  // namespace Engine
