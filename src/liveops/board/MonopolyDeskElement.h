#pragma once

#include <optional>

#include "liveops/board/MonopolyElement.h"

namespace Trazzle {

// A cell of the board. It rises below the player's figure.
class MonopolyDeskElement final : public MonopolyElement {
public:
    // Decides about the icons that lie on it.
    enum class ColorType { None = 0, Yellow = 1, Blue = 2 };

    void PlayBumpAnimation(bool isBumped, bool isImmediately);
    void ShowWinEffect() override;
    void ShowLapsFinishEffect();

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    ImageList BlendImages() const override { return {icon, backUpBlendImage, backDownBlendImage}; }
    Engine::Sprite* GetRewardActiveSprite(const Trazzle::RewardData& reward) const override;
    Engine::Texture* GetRewardClaimedTexture(const Trazzle::RewardData& reward) const override;

private:
    void Raise(Engine::Vector3 place);
    void PlayEffect(const char* key);

    ColorType type = ColorType::None;
    Engine::Ref<Engine::RectTransform> backUpRectTransform;
    Engine::Ref<BlendImage> backUpBlendImage;
    Engine::Ref<BlendImage> backDownBlendImage;
    Engine::Ref<Engine::UiImage> light;  // shines as far as the cell is raised
    std::optional<VectorAnimation> bumpAnimation;
};
ENUM_NAMES(MonopolyDeskElement::ColorType, None, Yellow, Blue)

}  // namespace Trazzle
