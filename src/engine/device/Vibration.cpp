#include "engine/device/Vibration.h"

#include "engine/Application.h"
#include "engine/base/Clock.h"
#include "engine/render/Graphics.h"

namespace Engine {

namespace {

constexpr double markSeconds = 0.25;

// How strong each kind feels, in pixels of the mark.
float StrengthOf(HapticKind kind) {
    constexpr float strengths[] = {4, 8, 8, 12, 5, 9, 14, 0};
    return strengths[static_cast<size_t>(kind)];
}

double markEnd = 0;
float markStrength = 0;

// Three waves at each side of the picture, as around a ringing bell.
void DrawMark(DrawList& list) {
    const double left = markEnd - Clock::UnscaledTime();
    if (left <= 0) return;
    constexpr int steps = 12;
    const float fade = static_cast<float>(left / markSeconds);
    const auto height = static_cast<float>(Graphics::Height()), width = static_cast<float>(Graphics::Width());
    for (int wave = 0; wave < 3; ++wave) {
        for (const bool isRight : {false, true}) {
            const float length = height * (0.12f - 0.03f * static_cast<float>(wave));
            const DrawList::Mesh mesh = list.Add({}, {}, (steps + 1) * 2, steps * 6);
            for (int i = 0; i <= steps; ++i) {
                const float along = static_cast<float>(i) / steps;
                const float swing = std::sin((along * 3 + fade * 4) * 2 * Pi) * markStrength / 2;
                const float x = 10 + static_cast<float>(wave) * 12 + swing;
                const float y = height / 2 + (along - 0.5f) * length;
                for (int side = 0; side < 2; ++side) {
                    const float edge = x + static_cast<float>(side) * 5;
                    Vertex& vertex = mesh.vertices[static_cast<size_t>(i) * 2 + side];
                    vertex.position = {isRight ? width - edge : edge, y};
                    vertex.color = Vertex::Pack(Color(1, 1, 1, fade * 0.8f));
                }
            }
            for (int i = 0; i < steps; ++i) {
                constexpr int corners[] = {0, 1, 3, 0, 3, 2};
                for (int c = 0; c < 6; ++c)
                    mesh.indices[static_cast<size_t>(i) * 6 + c] = static_cast<uint16_t>(i * 2 + corners[c]);
            }
        }
    }
}

}  // namespace

void Vibration::Play(HapticKind kind) {
    if (kind == HapticKind::None) return;
    OnPlay.Raise(kind);
    if (!Application::IsDevelopmentBuild()) return;
    static const bool isDrawing = (Graphics::OnDrawOverlay.Add(&DrawMark), true);
    static_cast<void>(isDrawing);
    markStrength = StrengthOf(kind);
    markEnd = Clock::UnscaledTime() + markSeconds;
}

}  // namespace Engine
