#include "uikit/roulette/RouletteElement.h"

#include "engine/render/Sprite.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<RouletteElement> component("UiKit.RouletteElement");

void RouletteElement::Fields(Engine::FieldVisitor& visit) {
    FIELDS(backImage, activeIcon, claimedIcon, textInfo, availableRoot, claimedRoot, idleRewardEffect);
}

void RouletteElement::Initialize(std::shared_ptr<UiKit::RouletteRewardContainer> container) {
    rewardContainer = std::move(container);
    const Reward& reward = *rewardContainer->reward;
    activeIcon->SetPicture(reward.Icon.Get());
    claimedIcon->SetPicture(reward.InactiveIcon.Get());
    textInfo->Owner().SetActive(reward.Type == RewardType::Currency);
    textInfo->SetText(std::to_string(reward.Amount));
}

void RouletteElement::RefreshVisual() {
    availableRoot->SetActive(rewardContainer->isActive);
    claimedRoot->SetActive(!rewardContainer->isActive);
}

}  // namespace Modules::UiKit
