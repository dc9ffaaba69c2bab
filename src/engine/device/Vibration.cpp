#include "engine/device/Vibration.h"

#include "engine/base/Clock.h"
#include "engine/render/Graphics.h"
#include "engine/render/Stroke.h"

namespace Engine {

namespace {

constexpr double markSeconds = 0.3;
double markEnd = 0;
float markStrength = 0;

// How far the mark swings, in pixels.
float StrengthOf(HapticKind kind) {
    constexpr float strengths[] = {2, 4, 4, 7, 3, 5, 9, 0};
    return strengths[static_cast<size_t>(kind)];
}

// Three arcs at each side of the picture, as around a ringing bell.
void DrawMark(DrawList& list) {
    const auto left = static_cast<float>((markEnd - Clock::UnscaledTime()) / markSeconds);
    if (left <= 0) return;
    const Vector2 screen(static_cast<float>(Graphics::Width()), static_cast<float>(Graphics::Height()));
    const float swing = std::sin(left * 8 * Pi) * markStrength;
    Stroke stroke{.startWidth = 5, .endWidth = 5};
    stroke.colors = Gradient(Color::Hex(0x20233d, std::min(left * 2, 1.0f)));
    for (const bool isRight : {false, true}) {
        for (const float radius : {30.0f, 44.0f, 58.0f}) {
            std::array<Vector2, 9> arc;
            for (size_t i = 0; i < arc.size(); ++i) {
                const Vector2 point = Rotated({radius, 0}, -40 + 10 * static_cast<float>(i));
                const float fromSide = point.x - 8 + swing;
                arc[i] = {isRight ? screen.x - fromSide : fromSide, screen.y / 2 + point.y};
            }
            stroke.Draw(list, {}, {.material = &Stroke::PlainMaterial()}, arc, 0);
        }
    }
}

}  // namespace

void Vibration::Play(HapticKind kind) {
    if (kind == HapticKind::None) return;
    OnPlay.Raise(kind);
    if (!isMarked) return;
    static const bool isDrawing = (Graphics::OnDrawOverlay.Add(&DrawMark), true);
    static_cast<void>(isDrawing);
    markStrength = StrengthOf(kind);
    markEnd = Clock::UnscaledTime() + markSeconds;
}

}  // namespace Engine
