#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "uikit/roulette/RouletteData.h"

namespace Modules::UiKit {

// A sector of the wheel.
class RouletteElement final : public Engine::Component {
public:
    void Initialize(std::shared_ptr<UiKit::RouletteRewardContainer> container);
    const std::shared_ptr<UiKit::RouletteRewardContainer>& RouletteRewardContainer() const { return rewardContainer; }
    // Shows whether it can still be won.
    void RefreshVisual();
    void SetBackColor(Engine::Color color) { backImage->SetTint(color); }
    void ShowWinEffect() { idleRewardEffect->Play(); }
    void HideWinEffect() { idleRewardEffect->Stop(); }

    void OnEnabled() override { HideWinEffect(); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiImage> backImage;
    Engine::Ref<Engine::UiImage> activeIcon;
    Engine::Ref<Engine::UiImage> claimedIcon;
    Engine::Ref<Engine::UiText> textInfo;
    Engine::Ref<Engine::Node> availableRoot;
    Engine::Ref<Engine::Node> claimedRoot;
    Engine::Ref<Engine::ParticleSystem> idleRewardEffect;
    std::shared_ptr<UiKit::RouletteRewardContainer> rewardContainer;
};

}  // namespace Modules::UiKit
