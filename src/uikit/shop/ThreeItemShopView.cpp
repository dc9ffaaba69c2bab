#include "uikit/shop/ThreeItemShopView.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Random.h"

namespace Modules::UiKit {

using Engine::Tweens;

static const Engine::ComponentClass<ThreeItemShopView> component("ThreeItemShopView");

static constexpr const char* isWalking = "IsWalking";
static constexpr const char* variance = "Variance";

void ThreeItemShopView::OnEnabled() {
    player->SetBool(isWalking, true);
    player->Owner().SetLocalPosition(savedPlayerLocalPosition - way);
    Tweens::MoveLocal(player->Owner(), savedPlayerLocalPosition, 0.75f)
        .Ease(Engine::Ease::OutSine)
        .Id(this)
        .Unscaled()
        .OnComplete(this, &ThreeItemShopView::Arrive);
}

void ThreeItemShopView::Arrive() {
    player->SetBool(isWalking, false);
    for (const auto& figure : {player, seller}) figure->SetTrigger("Welcome");
    ResetVariance();
}

void ThreeItemShopView::PlayBuyingAnimation() {
    for (const auto& figure : {player, seller}) figure->SetTrigger("OnBuy");
    ResetVariance();
}

void ThreeItemShopView::ResetVariance() {
    StopRoutines();
    LaunchVarianceAnimation(*player, 8, 11);
    LaunchVarianceAnimation(*seller, 5, 8);
}

static Engine::Routine Vary(Engine::Ref<Engine::Animator> animator, float cooldownMin, float cooldownMax) {
    while (animator) {
        co_await Engine::Seconds(Engine::Random::Shared().Range(cooldownMin, cooldownMax));
        if (animator) animator->SetTrigger(variance);
    }
}

void ThreeItemShopView::LaunchVarianceAnimation(Engine::Animator& animator, float cooldownMin, float cooldownMax) {
    StartRoutine(Vary(&animator, cooldownMin, cooldownMax));
}

void ThreeItemShopView::OnDisabled() {
    player->SetBool(isWalking, false);
    StopRoutines();
    Tweens::Kill(this);
}

}  // namespace Modules::UiKit
