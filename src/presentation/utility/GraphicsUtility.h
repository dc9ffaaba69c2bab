#pragma once

#include <memory>
#include <vector>

#include "engine/render/Gradient.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Material.h"

namespace Trazzle {

// Gradients and textures made from colours.
struct GraphicsUtility {
    // Nothing to be seen.
    static Engine::Gradient GetAlphaGradient();
    static Engine::Gradient GetSolidGradient(Engine::Color color, float alpha = 1);
    // Comes up from the offset on, over the length of the lag, and fades at the very end.
    static Engine::Gradient GetAlphaGradient(Engine::Color color, float ofset, float lag);
    static Engine::Gradient GetReversedGradient(const Engine::Gradient& gradient);
    // The texture as the material shows it in that colour.
    static std::unique_ptr<Engine::Texture> GetColorTexture(Engine::Color color, Engine::Texture& sourceTexture,
                                                            const Engine::Material& material);
    static void SetVertices(Engine::LineRenderer& line, const std::vector<Engine::Vector3>& vertices);
};

}  // namespace Trazzle
