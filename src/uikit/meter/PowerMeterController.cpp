#include "uikit/meter/PowerMeterController.h"

#include "core/ioc/EventDispatcher.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/scene/Template.h"

namespace Modules::UiKit {

using Engine::Tweens;
using General::EventDispatcher;

static const Engine::ComponentClass<PowerMeterController> controller("PowerMeterController");
static const Engine::ComponentClass<PowerMeterRewardSlot> rewardSlot("PowerMeterRewardSlot");
static const Engine::ComponentClass<PowerMeterEffects> effectsClass("PowerMeterEffects");

static constexpr float riseDuration = 0.5f;

void PowerMeterAnimations::Fields(Engine::FieldVisitor& visit) {
    FIELDS(powerMeterAnimationIndex, fillAnimationIndex, fillProgress, fillProgressEvent, slotsAnimationIndex, states,
           lampLightEffectBlueprint, lampExplodeEffectBlueprint);
}

Engine::Vector3 PowerMeterAnimations::FindRewardElementWorldPosition(int index,
                                                                     Engine::SkeletonPlayer& animator) const {
    return animator.BonePosition(states.at(static_cast<size_t>(index)).rewardBone);
}

// A slot

void PowerMeterRewardSlot::Fields(Engine::FieldVisitor& visit) {
    FIELDS(image, rewardText, powerMeterAnimator, textSlotName, textAttachmentName);
}

void PowerMeterRewardSlot::Initialize(const Reward& currentRewardItem) {
    const bool isMoney = currentRewardItem.Type == RewardType::Currency;
    SetAttachmentEnabled(isMoney);
    rewardText->Owner().SetActive(isMoney);
    rewardText->SetText(std::to_string(currentRewardItem.Amount));
    image->SetPicture(currentRewardItem.Icon.Get());
}

void PowerMeterRewardSlot::SetAttachmentEnabled(bool enabled) const {
    Engine::Skeleton* skeleton = powerMeterAnimator->Pose();
    if (Engine::Slot* slot = skeleton ? skeleton->FindSlot(textSlotName) : nullptr)
        slot->SetAttachment(enabled ? textAttachmentName : "");
}

void PowerMeterEffects::StopAll() const {
    for (const auto& effect : {idleFrame, wiresSign, idleSign}) {
        effect->Stop();
        effect->SetTime(0);
    }
}

// The machine

void PowerMeterController::OnEnabled() {
    onHitStartToken = EventDispatcher::Subscribe<PowerMeterOnHitStart>(
        {this, [this](const PowerMeterOnHitStart& hit) { PowerMeter_OnHitStart(hit.hitCount); }});
}

void PowerMeterController::OnDisabled() {
    EventDispatcher::Unsubscribe(onHitStartToken);
    Tweens::Kill(this);
    tracks.End();
    slotAnimation.End();
    Get<PowerMeterEffects>()->StopAll();
}

void PowerMeterController::Initialize(const PowerMeterSettings& settings, std::shared_ptr<PowerMeterService> service) {
    powerMeterService = std::move(service);
    rewards = settings.MakeRewards();
    lamps.clear();
    while (root->ChildCount() > 0) root->Child(0).Destroy();
    animator->Initialize(true);
    tracks.Begin(*animator, animations.fillProgress,
                 {animations.powerMeterAnimationIndex, animations.fillAnimationIndex, animations.slotsAnimationIndex});
    const auto* effects = Get<PowerMeterEffects>();
    effects->StopAll();
    effects->idleFrame->Play();
    effects->idleSign->Play();
    for (size_t i = 0; i < std::min(slots.size(), rewards.size()); ++i) slots[i]->Initialize(*rewards[i]);
}

void PowerMeterController::PowerMeter_OnHitStart(int hit) {
    Get<PowerMeterEffects>()->idleFrame->Stop();
    const PowerMeterAnimationState& state = StateOf(hit);
    Tweens::Sequence().Id(this).CallAt(state.delay, this, [this, &state] {
        tracks.Strike(state.hit, animations.fillProgressEvent, {this, &PowerMeterController::OnButtonHit});
    });
}

void PowerMeterController::OnButtonHit() {
    const int hits = powerMeterService->Hits();
    for (const PowerMeterLampsAnimationState& group : StateOf(hits).lamps) {
        Tweens::Sequence().Id(this).CallAt(group.enableDelay, this, [this, &group] { LightLamps(group); });
    }
    const auto level = static_cast<float>(hits);
    Tweens::Value(level - 1, level, riseDuration, {&tracks, &MeterTracks::SetLevel})
        .Id(this)
        .OnComplete(this, &PowerMeterController::OnProgressFillEnd);
}

void PowerMeterController::LightLamps(const PowerMeterLampsAnimationState& group) {
    for (const std::string& bone : group.lightBones) {
        Engine::Node& place = Engine::Node::Create("LampFxRoot", root.Get());
        place.Add<Engine::BoneFollower>().Follow(animator.Get(), bone);
        lamps.push_back(&Place(animations.lampLightEffectBlueprint, place));
    }
}

void PowerMeterController::OnProgressFillEnd() {
    const int hits = powerMeterService->Hits();
    const PowerMeterAnimationState& state = StateOf(hits);
    slotAnimation.End();
    slotAnimation.To(tracks.Reach(state.slot).OnComplete, this, &PowerMeterController::SlotAnimation_Complete);
    Place(state.rewardReachEffect, *root).SetPosition(animations.FindRewardElementWorldPosition(hits - 1, *animator));
    if (hits == powerMeterService->MaxHits()) ExplodeLamps();
}

void PowerMeterController::ExplodeLamps() {
    const auto* effects = Get<PowerMeterEffects>();
    effects->idleSign->Stop();
    effects->wiresSign->Play();
    for (const auto& lamp : std::exchange(lamps, {})) {
        Place(animations.lampExplodeEffectBlueprint, *lamp->Parent());
        lamp->Destroy();
    }
}

void PowerMeterController::SlotAnimation_Complete(Engine::TrackEntry&) {
    slotAnimation.End();
    EventDispatcher::Dispatch(PowerMeterOnHitFinish(powerMeterService->Hits()));
}

Engine::Node& PowerMeterController::Place(const Engine::Ref<Engine::Node>& blueprint, Engine::Node& parent) const {
    Engine::Node& effect = Engine::Instantiate(*blueprint, &parent);
    effect.SetLayerOfTree(Owner().Layer());
    return effect;
}

}  // namespace Modules::UiKit
