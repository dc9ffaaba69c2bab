#pragma once

#include "core/ioc/EventAggregator.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "presentation/skeletons/MeterTracks.h"
#include "uikit/meter/PowerMeterService.h"
#include "uikit/meter/PowerMeterSettings.h"

namespace Modules::UiKit {

// Lamps that light together while the bar rises.
struct PowerMeterLampsAnimationState {
    std::vector<std::string> lightBones;
    float enableDelay = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(lightBones, enableDelay); }
};

// How the machine answers one of the hits.
struct PowerMeterAnimationState {
    std::string hit;
    std::string slot;
    std::string rewardBone;
    float delay = 1;  // before the machine is struck
    std::vector<PowerMeterLampsAnimationState> lamps;
    Engine::Ref<Engine::Node> rewardReachEffect;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(hit, slot, rewardBone, delay, lamps, rewardReachEffect); }
};

struct PowerMeterAnimations {
    int powerMeterAnimationIndex = 0;
    int fillAnimationIndex = 1;
    std::string fillProgress;
    std::string fillProgressEvent;  // of the animation of a hit: from here on the bar rises
    int slotsAnimationIndex = 2;
    std::vector<PowerMeterAnimationState> states;  // one for each hit
    Engine::Ref<Engine::Node> lampLightEffectBlueprint;
    Engine::Ref<Engine::Node> lampExplodeEffectBlueprint;

    // The skeleton's own place for a bone that it does not have.
    Engine::Vector3 FindRewardElementWorldPosition(int index, Engine::SkeletonPlayer& animator) const;
    void Fields(Engine::FieldVisitor& visit);
};

// A slot of the machine with what can be won there. Only money has a plate for its amount.
class PowerMeterRewardSlot final : public Engine::Component {
public:
    void Initialize(const Reward& currentRewardItem);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void SetAttachmentEnabled(bool enabled) const;

    Engine::Ref<Engine::UiImage> image;
    Engine::Ref<Engine::UiText> rewardText;
    Engine::Ref<Engine::SkeletonGraphic> powerMeterAnimator;
    std::string textSlotName;
    std::string textAttachmentName;
};

// What shines and sparks on the machine.
class PowerMeterEffects final : public Engine::Component {
public:
    void StopAll() const;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(idleFrame, idleSign, wiresSign); }

    Engine::Ref<Engine::ParticleSystem> idleFrame;
    Engine::Ref<Engine::ParticleSystem> idleSign;
    Engine::Ref<Engine::ParticleSystem> wiresSign;  // after the last hit
};

// The strength meter as a skeleton in a canvas. Each hit lifts its bar by a level, past lamps that light up; the last
// one is too much for them.
class PowerMeterController final : public Engine::Component {
public:
    void Initialize(const PowerMeterSettings& settings, std::shared_ptr<PowerMeterService> service);
    const std::vector<std::shared_ptr<Reward>>& Rewards() const { return rewards; }

    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(root, animator, animations, slots); }

private:
    const PowerMeterAnimationState& StateOf(int hit) const {
        return animations.states.at(static_cast<size_t>(hit - 1));
    }
    void PowerMeter_OnHitStart(int hit);
    void OnButtonHit();
    void LightLamps(const PowerMeterLampsAnimationState& group);
    void OnProgressFillEnd();
    void ExplodeLamps();
    void SlotAnimation_Complete(Engine::TrackEntry&);
    Engine::Node& Place(const Engine::Ref<Engine::Node>& blueprint, Engine::Node& parent) const;

    Engine::Ref<Engine::Node> root;  // of the effects
    Engine::Ref<Engine::SkeletonGraphic> animator;
    PowerMeterAnimations animations;
    std::vector<Engine::Ref<PowerMeterRewardSlot>> slots;

    std::vector<std::shared_ptr<Reward>> rewards;  // one for each hit
    std::shared_ptr<PowerMeterService> powerMeterService;
    MeterTracks tracks;
    Engine::Listening slotAnimation;
    std::vector<Engine::Ref<Engine::Node>> lamps;
    Foundation::Ioc::SubscriptionToken onHitStartToken;
};

}  // namespace Modules::UiKit
