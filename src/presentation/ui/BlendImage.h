#pragma once

#include <memory>
#include <vector>

#include "engine/ui/UiImage.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

class BlendImage;

// Fades an image from one texture to another one and back, and tints other graphics along with it.
class BlendTextureComponent final : public Engine::Tracked {
public:
    static constexpr const char* MaterialBlendProperty = "_Blend";
    static constexpr const char* MaterialfirstTextureProperty = "_FirstTex";
    static constexpr const char* MaterialSecondTextureProperty = "_SecTex";

    BlendTextureComponent(BlendImage& imageToBlend, const FactorAnimation& materialBlendAnimation);

    // Shows the first texture.
    void Initialize() { SetBlendFactor(0); }
    void Deinitialize() { Engine::Tweens::Kill(this); }

    void SetupBlendAnimation(const FactorAnimation& animation) { materialBlendAnimation = animation; }
    void SetupTextures(Engine::Texture* first, Engine::Texture* second);
    void SetupFirstTexture(Engine::Texture* first);
    void SetupSecondTexture(Engine::Texture* second);
    void SetupGraphicsColor(const ColorAnimation& colorAnimation, std::vector<Engine::Ref<Engine::Graphic>> graphics);

    void BlendToSecond(bool isImmediately) { Blend(isImmediately, false); }
    void BlendToFirst(bool isImmediately) { Blend(isImmediately, true); }

private:
    void Blend(bool isImmediately, bool isReversed);
    void SetBlendFactor(float value);
    void SetGraphicsColor(Engine::Color color);

    Engine::Ref<BlendImage> imageToBlend;
    FactorAnimation materialBlendAnimation;
    ColorAnimation colorChangeAnimation;
    std::vector<Engine::Ref<Engine::Graphic>> colorChangeGraphic;
};

// An image whose material mixes two textures: one with the shader "Blend".
class BlendImage final : public Engine::UiImage {
public:
    // Makes the component on the first call; later ones leave its blend animation as it is.
    void CreateTextureComponent(const FactorAnimation& blendAnimation);
    void CreateTextureComponent(const FactorAnimation& blendAnimation, const ColorAnimation& colorAnimation);
    void CreateTextureComponent(const FactorAnimation& blendAnimation, Engine::Texture* first, Engine::Texture* second);
    void CreateTextureComponent(const FactorAnimation& blendAnimation, Engine::Texture* first, Engine::Texture* second,
                                const ColorAnimation& colorAnimation);
    // Nothing before the first call.
    Trazzle::BlendTextureComponent* BlendTextureComponent() const { return blendTextureComponent.get(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<Engine::Ref<Engine::Graphic>> colorChangeRenderers;  // tinted together with the blend
    std::unique_ptr<Trazzle::BlendTextureComponent> blendTextureComponent;
};

}  // namespace Trazzle
