/*
 * Ties the user interface to the frame by adding free functions to three frame phases, and static
 * handlers to the overlay drawing and the language change. Canvases are fitted in the input phase
 * and once more before the layout is announced. Stop has to mirror Start, since each handler is
 * removed by the same function pointer and phase that it was added with.
 */
#include "engine/ui/UiSystem.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UiText.h"

namespace Engine {

namespace {

void FitCanvases(float) { Canvas::FitAll(); }

bool hasHeardPointers = false;  // games may switch their EventSystem off, but they have one

void SendPointerEvents(float) {
    if (EventSystem* system = EventSystem::Current()) {
        hasHeardPointers = true;
        return system->Process();
    }
    if (hasHeardPointers) return;
    for (const Touch& touch : Input::Touches()) {
        // A touch that hits no graphic stays silent, as it would have reached nobody anyway.
        if (!GraphicRaycaster::RaycastAll(touch.position).empty())
            Log::Once(LogType::Warning, "Nobody hears the finger: there is no EventSystem, such as ui/event_system");
    }
}

void SettleLayout(float) {
    // Texts come last: they compare their box with the size they announced before, so sizes have
    // to be settled by then.
    Canvas::FitAll();
    Layout::AnnounceDimensions();
    UiText::AnnounceChanges();
}

}  // namespace

void UiSystem::Start() {
    hasHeardPointers = false;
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
