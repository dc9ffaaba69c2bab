#pragma once

#include "engine/animation/Animator.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"
#include "uikit/core/AnimationTweens.h"
#include "uikit/meter/PowerMeterService.h"
#include "uikit/meter/PowerMeterSettings.h"
#include "uikit/widgets/Behaviours.h"

namespace Modules::UiKit {

// On the states in which a machine answers a hit, and on no others: tells that the answer is over.
class PowerMeterBehaviour final : public Engine::StateBehaviour {
public:
    static inline Engine::Event<> OnAnimationEnded;

    void OnExit(Engine::Animator&) override { OnAnimationEnded.Raise(); }
    bool MustEnd() const override { return true; }
};

// A slot of the machine with what can be won there.
struct PowerMeterSlotSettings {
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    Engine::Ref<Engine::TextRenderer> text;
    Engine::Ref<Engine::Node> textFrame;       // only for money
    Engine::Ref<Engine::Node> imageTransform;  // brings all pictures to one size

    void Fields(Engine::FieldVisitor& visit) { FIELDS(spriteRenderer, text, textFrame, imageTransform); }
};

// A machine: its animator, a slot for each reward, and what shines at each hit.
class PowerMeterInfo final : public Engine::Component {
public:
    Engine::Animator& Animator() const { return *animator; }
    const std::vector<PowerMeterSlotSettings>& SlotSettings() const { return slotSettings; }
    const std::vector<ParticlesSettings>& RewardParticles() const { return rewardParticles; }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(animator, slotSettings, rewardParticles); }

private:
    Engine::Ref<Engine::Animator> animator;
    std::vector<PowerMeterSlotSettings> slotSettings;
    std::vector<ParticlesSettings> rewardParticles;
};

// One of the looks between which a room can choose.
struct PowerMeterSetup {
    PowerMeterType type = PowerMeterType::Outline;
    Engine::Ref<PowerMeterInfo> powerMeterInfo;
    Engine::Ref<Engine::Node> sceneNode;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(type, powerMeterInfo, sceneNode); }
};

// The strength meter as a room in space. How far each hit goes its animator knows.
class PowerMeter3DController final : public Engine::Component {
public:
    // Throws std::invalid_argument for a look that the room does not have.
    void Initialize(const PowerMeterSettings& settings, std::shared_ptr<PowerMeterService> service,
                    PowerMeterType powerMeterType);
    const std::vector<std::shared_ptr<Reward>>& Rewards() const { return rewards; }

    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void SetRewards();
    void NormalizeIcons();
    void PowerMeter_OnHitStart(int hit);
    void SlotAnimation_Complete();

    std::vector<PowerMeterSetup> powerMeterSettings;
    std::vector<AnimationSettings> animationSettings;  // one for each hit
    float textureSize = 256;                           // pixels
    std::vector<float> scaleCoefficient;               // one for each slot

    std::shared_ptr<PowerMeterService> powerMeterService;
    Engine::Ref<PowerMeterInfo> machine;
    std::vector<std::shared_ptr<Reward>> rewards;
    Foundation::Ioc::SubscriptionToken onHitStartToken;
};

}  // namespace Modules::UiKit
