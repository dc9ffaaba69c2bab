#pragma once

#include <memory>

#include "engine/render/Gradient.h"
#include "engine/render/Texture.h"

namespace ColorSchemeEditor {

struct ShaderUtils {
    // From left to right; the last column stands one step before the gradient's end.
    static std::unique_ptr<Engine::Texture> GenerateTextureFromGradient(const Engine::Gradient& gradient, int width,
                                                                        int height);
    static Engine::Image GenerateImageFromGradient(const Engine::Gradient& gradient, int width, int height);
};

}  // namespace ColorSchemeEditor
