#include "presentation/ui/BlendImage.h"

namespace Trazzle {

static const Engine::ComponentClass<BlendImage> blendImage("BlendImage");

BlendTextureComponent::BlendTextureComponent(BlendImage& imageToBlend, const FactorAnimation& materialBlendAnimation)
    : imageToBlend(&imageToBlend), materialBlendAnimation(materialBlendAnimation) {}

void BlendTextureComponent::SetupTextures(Engine::Texture* first, Engine::Texture* second) {
    SetupFirstTexture(first);
    SetupSecondTexture(second);
}

void BlendTextureComponent::SetupFirstTexture(Engine::Texture* first) {
    imageToBlend->OwnMaterial().SetTexture(MaterialfirstTextureProperty, first);
}

void BlendTextureComponent::SetupSecondTexture(Engine::Texture* second) {
    imageToBlend->OwnMaterial().SetTexture(MaterialSecondTextureProperty, second);
}

void BlendTextureComponent::SetupGraphicsColor(const ColorAnimation& colorAnimation,
                                               std::vector<Engine::Ref<Engine::Graphic>> graphics) {
    colorChangeAnimation = colorAnimation;
    colorChangeGraphic = std::move(graphics);
}

void BlendTextureComponent::Blend(bool isImmediately, bool isReversed) {
    if (isImmediately) {
        SetGraphicsColor(isReversed ? colorChangeAnimation.beginValue : colorChangeAnimation.endValue);
        SetBlendFactor(isReversed ? materialBlendAnimation.beginValue : materialBlendAnimation.endValue);
        return;
    }
    Engine::Tweens::Kill(this);
    materialBlendAnimation.Play({this, &BlendTextureComponent::SetBlendFactor}, this, nullptr, isReversed);
    colorChangeAnimation.Play({this, &BlendTextureComponent::SetGraphicsColor}, this, nullptr, isReversed);
}

void BlendTextureComponent::SetBlendFactor(float value) {
    if (imageToBlend) imageToBlend->OwnMaterial().SetFloat(MaterialBlendProperty, value);
}

void BlendTextureComponent::SetGraphicsColor(Engine::Color color) {
    for (const Engine::Ref<Engine::Graphic>& graphic : colorChangeGraphic) {
        if (graphic) graphic->SetTint(color);
    }
}

void BlendImage::Fields(Engine::FieldVisitor& visit) {
    UiImage::Fields(visit);
    FIELDS(colorChangeRenderers);
}

void BlendImage::CreateTextureComponent(const FactorAnimation& blendAnimation) {
    if (!blendTextureComponent)
        blendTextureComponent = std::make_unique<Trazzle::BlendTextureComponent>(*this, blendAnimation);
}

void BlendImage::CreateTextureComponent(const FactorAnimation& blendAnimation, const ColorAnimation& colorAnimation) {
    CreateTextureComponent(blendAnimation);
    blendTextureComponent->SetupGraphicsColor(colorAnimation, colorChangeRenderers);
}

void BlendImage::CreateTextureComponent(const FactorAnimation& blendAnimation, Engine::Texture* first,
                                        Engine::Texture* second) {
    if (blendTextureComponent) return;
    CreateTextureComponent(blendAnimation);
    blendTextureComponent->SetupTextures(first, second);
}

void BlendImage::CreateTextureComponent(const FactorAnimation& blendAnimation, Engine::Texture* first,
                                        Engine::Texture* second, const ColorAnimation& colorAnimation) {
    CreateTextureComponent(blendAnimation, first, second);
    blendTextureComponent->SetupGraphicsColor(colorAnimation, colorChangeRenderers);
}

}  // namespace Trazzle
