/*
 * Builds gradients from lists of colour and alpha keys, and renders tinted copies of textures. The
 * gradients all go through Make, which sets both lists at once. The caller owns the texture it
 * gets back, and the source material keeps its own colour.
 */
#include "presentation/utility/GraphicsUtility.h"

#include "engine/render/Graphics.h"

namespace Trazzle {

using Engine::Color;
using Engine::Gradient;

namespace {

// The time, on a gradient from 0 to 1, at which the fade at the end begins.
constexpr float fadeStart = 0.97f;

Gradient Make(std::vector<Gradient::ColorKey> colors, std::vector<Gradient::AlphaKey> alphas) {
    Gradient gradient;
    gradient.SetKeys(std::move(colors), std::move(alphas));
    return gradient;
}

// Each key takes the time of the one that stands as far from the other end.
template <class Key>
std::vector<Key> Reversed(const std::vector<Key>& keys) {
    std::vector<Key> reversed = keys;
    // Times are read from the given keys, not from the copy, where the first half would already be
    // overwritten. Red at 0 and blue at 1 become red at 1 and blue at 0, still with red first in
    // the list.
    for (size_t i = 0; i < keys.size(); ++i) reversed[i].time = keys[keys.size() - 1 - i].time;
    return reversed;
}

}  // namespace

Gradient GraphicsUtility::GetAlphaGradient() { return Make({{Color(), 0}}, {{0, 0}}); }

Gradient GraphicsUtility::GetSolidGradient(Color color, float alpha) {
    return Make({{color, 0}, {color, 1}}, {{alpha, 0}, {alpha, 1}});
}

Gradient GraphicsUtility::GetAlphaGradient(Color color, float ofset, float lag) {
    // The rise must not end after the fade begins. Offset 0.2 and lag 0.3 give keys at 0.2, 0.5,
    // 0.97 and 1; offset 0.9 with the same lag would reach 1.2 and is held at 0.97.
    const float e = std::min(ofset + lag, fadeStart);
    const Color black(0, 0, 0);
    return Make({{black, ofset}, {color, e}, {color, fadeStart}, {black, 1}},
                {{0, ofset}, {1, e}, {1, fadeStart}, {0, 1}});
}

Gradient GraphicsUtility::GetReversedGradient(const Gradient& gradient) {
    return Make(Reversed(gradient.ColorKeys()), Reversed(gradient.AlphaKeys()));
}

std::unique_ptr<Engine::Texture> GraphicsUtility::GetColorTexture(Color color, Engine::Texture& sourceTexture,
                                                                  const Engine::Material& material) {
    const std::unique_ptr<Engine::Material> tinted = material.Copy();
    tinted->SetColor("_Color", color);
    const auto width = static_cast<float>(sourceTexture.Width());
    const auto height = static_cast<float>(sourceTexture.Height());
    auto texture = std::make_unique<Engine::Texture>(sourceTexture.Width(), sourceTexture.Height());
    Engine::Graphics::DrawInto(*texture, [&](Engine::DrawList& list) {
        const auto corners = list.AddQuad({}, {.material = tinted.get(), .texture = &sourceTexture});
        // The texture's v runs against y: y 0 takes v 1 and the full height takes v 0. Changing
        // only one of the two would turn the picture upside down.
        corners[0] = {.position = {0, 0}, .uv = {0, 1}};
        corners[1] = {.position = {width, 0}, .uv = {1, 1}};
        corners[2] = {.position = {width, height}, .uv = {1, 0}};
        corners[3] = {.position = {0, height}, .uv = {0, 0}};
    });
    return texture;
}

void GraphicsUtility::SetVertices(Engine::LineRenderer& line, const std::vector<Engine::Vector3>& vertices) {
    line.SetPoints(vertices);
}

}  // namespace Trazzle
