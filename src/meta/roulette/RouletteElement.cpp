#include "meta/roulette/RouletteElement.h"

#include "core/init/Scheduler.h"
#include "levels/looks/SkelanimUtility.h"
#include "meta/rewards/Rewards.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<RouletteElement> component("RouletteElement");

void RouletteElement::Fields(Engine::FieldVisitor& visit) {
    UiRewardElement::Fields(visit);
    FIELDS(receivedCurrencyText, skinImages, animator, skeletonGraphics, openSkeletonAnimation, openedSkeletonAnimation,
           fxReceivedRoot, fxSuitReceivedDelay, fxSuitReceivedRoot);
}

void RouletteElement::Initialize(const RewardRef& reward) {
    UiRewardElement::Initialize(reward);
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get()))
        receivedCurrencyText->SetText(Engine::Format(CurrencyFormat, currency->UiRewardText()));
    Engine::Sprite* sprite = reward ? reward->GetUiSprite() : nullptr;
    if (!sprite) return;
    for (const auto& image : skinImages) {
        image->SetPicture(sprite);
        image->SetNativeSize();
    }
}

void RouletteElement::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    UiRewardElement::Deinitialize();
}

// Opening. Each box can be opened once, however often it is pressed.

void RouletteElement::OnFreeReceived() {
    if (CurrentState() != State::Free) return;
    UiRewardElement::OnFreeReceived();
    SetTrigger(FreeReceiveTrigger);
    PlayOpenAnimation();
}

void RouletteElement::OnReceivedFromVideo() {
    if (!IsForVideo()) return;
    UiRewardElement::OnReceivedFromVideo();
    SetTrigger(VideoReceiveTrigger);
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIButtonBuyClick, {}, {}, fxReceivedRoot.Get(),
                                              TransformMode::Local);
    PlayOpenAnimation();
}

void RouletteElement::SetTrigger(const char* trigger) {
    if (animator) animator->SetTrigger(trigger);
}

void RouletteElement::PlayOpenAnimation() {
    EventSystemController::SetSystemEnabled(false, this);
    Engine::AnimationState& state = *skeletonGraphics->State();
    // Also an animation that is missing completes.
    SkelanimUtility::AddCompleteCallback(state.SetAnimation(0, openSkeletonAnimation, false),
                                         {this, [this] { EventSystemController::SetSystemEnabled(true, this); }});
    state.AddAnimation(0, openedSkeletonAnimation, true);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::CHESTOPEN);
    const auto sparkle = [this] {
        EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUISuitcaseOpen, {}, {}, fxSuitReceivedRoot.Get(),
                                                  TransformMode::Local);
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, sparkle}, fxSuitReceivedDelay);
}

}  // namespace Trazzle
