#include "devmenu/controls/ShaderUtils.h"

namespace ColorSchemeEditor {

std::unique_ptr<Engine::Texture> ShaderUtils::GenerateTextureFromGradient(const Engine::Gradient& gradient, int width,
                                                                          int height) {
    return std::make_unique<Engine::Texture>(GenerateImageFromGradient(gradient, width, height),
                                             Engine::TextureFilter::Linear);
}

Engine::Image ShaderUtils::GenerateImageFromGradient(const Engine::Gradient& gradient, int width, int height) {
    Engine::Image image = Engine::Image::Blank(width, height);
    for (int x = 0; x < width; ++x) {
        const Engine::Color color = gradient.Evaluate(static_cast<float>(x) / static_cast<float>(width));
        const float channels[] = {color.r, color.g, color.b, color.a};
        for (int y = 0; y < height; ++y) {
            for (int c = 0; c < 4; ++c)
                image.At(x, y)[c] = static_cast<uint8_t>(Engine::RoundToInt(Engine::Clamp01(channels[c]) * 255));
        }
    }
    return image;
}

}  // namespace ColorSchemeEditor
