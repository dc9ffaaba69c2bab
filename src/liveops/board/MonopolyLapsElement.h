#pragma once

#include "levels/looks/IdleEffect.h"
#include "liveops/board/MonopolyElement.h"

namespace Trazzle {

// A reward for so many laps: it glows until it has been won, and gets a tick then.
class MonopolyLapsElement final : public MonopolyElement {
public:
    static constexpr float ScaleIconSkinsMultiplier = 0.76f;

    void SetLapsesInfo(int lapsesCount) { lapsTextInfo->SetText(std::to_string(lapsesCount)); }
    void SetClaimed(bool claimed, bool isImmediately) override;
    void RefreshVisual() override;
    void ShowWinEffect() override {}

    void ShowIdleEffect();
    // Lets it fade.
    void HideIdleEffect();
    void StopIdleEffect() { idleRewardEffect.StopEffect(); }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    ImageList BlendImages() const override { return {icon, backBlendImage, lapsInfoBlendImage}; }
    TextList TextToAnimateMaterial() const override;
    Engine::Sprite* GetRewardActiveSprite(const Trazzle::RewardData& reward) const override;
    Engine::Texture* GetRewardClaimedTexture(const Trazzle::RewardData& reward) const override;

private:
    IdleEffect idleRewardEffect;
    FactorAnimation idleRewardFadeAnimation;
    Engine::Ref<BlendImage> backBlendImage;
    Engine::Ref<BlendImage> lapsInfoBlendImage;
    Engine::Ref<Engine::UiText> lapsTextInfo;
    Engine::Ref<Engine::Node> claimDoneIcon;
    VectorAnimation claimDoneAnimation;
};

}  // namespace Trazzle
