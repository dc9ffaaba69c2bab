#include "uikit/meter/PowerMeter3DController.h"

#include <algorithm>
#include <stdexcept>

#include "core/init/Scheduler.h"
#include "core/ioc/EventDispatcher.h"

namespace Modules::UiKit {

using General::EventDispatcher;
using General::Scheduler;

static const Engine::ComponentClass<PowerMeter3DController> controller("PowerMeter3DController");
static const Engine::ComponentClass<PowerMeterInfo> info("PowerMeterInfo");
static const Engine::StateBehaviourClass<PowerMeterBehaviour> behaviour("PowerMeterBehaviour");

void PowerMeter3DController::Fields(Engine::FieldVisitor& visit) {
    FIELDS(powerMeterSettings, animationSettings, textureSize, scaleCoefficient);
}

void PowerMeter3DController::OnEnabled() {
    onHitStartToken = EventDispatcher::Subscribe<PowerMeterOnHitStart>(
        {this, [this](const PowerMeterOnHitStart& hit) { PowerMeter_OnHitStart(hit.hitCount); }});
    listening.To(PowerMeterBehaviour::OnAnimationEnded, this, &PowerMeter3DController::SlotAnimation_Complete);
}

void PowerMeter3DController::OnDisabled() {
    EventDispatcher::Unsubscribe(onHitStartToken);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void PowerMeter3DController::Initialize(const PowerMeterSettings& settings, std::shared_ptr<PowerMeterService> service,
                                        PowerMeterType powerMeterType) {
    powerMeterService = std::move(service);
    rewards = settings.MakeRewards();
    for (const PowerMeterSetup& setup : powerMeterSettings) setup.sceneNode->SetActive(setup.type == powerMeterType);
    const auto chosen = std::ranges::find(powerMeterSettings, powerMeterType, &PowerMeterSetup::type);
    if (chosen == powerMeterSettings.end()) throw std::invalid_argument("The room has no such machine");
    machine = chosen->powerMeterInfo;
    machine->Animator().SetTrigger("Reset");
    for (const ParticlesSettings& particles : machine->RewardParticles()) particles.effect->Clear();
    SetRewards();
}

void PowerMeter3DController::SetRewards() {
    for (size_t i = 0; i < rewards.size(); ++i) {
        const PowerMeterSlotSettings& slot = machine->SlotSettings().at(i);
        slot.spriteRenderer->SetPicture(rewards[i]->Icon.Get());
        slot.text->SetText(std::to_string(rewards[i]->Amount));
        slot.textFrame->SetActive(rewards[i]->Type == RewardType::Currency);
    }
    NormalizeIcons();
}

void PowerMeter3DController::NormalizeIcons() {
    for (size_t i = 0; i < machine->SlotSettings().size(); ++i) {
        const PowerMeterSlotSettings& slot = machine->SlotSettings()[i];
        const Engine::Sprite* picture = slot.spriteRenderer->Picture();
        if (!picture) continue;
        const Engine::Vector2 size = picture->PixelSize();
        const float scale = textureSize / std::max(size.x, size.y) * scaleCoefficient.at(i);
        slot.imageTransform->SetLocalScale({scale, scale, scale});
        // In the middle, wherever the picture has its pivot.
        slot.spriteRenderer->Owner().SetLocalPosition(-picture->Bounds().Center());
    }
}

void PowerMeter3DController::PowerMeter_OnHitStart(int hit) {
    const auto index = static_cast<size_t>(hit - 1);
    const AnimationSettings& settings = animationSettings.at(index);
    const ParticlesSettings& particles = machine->RewardParticles().at(index);
    const auto strike = [this, &settings] { machine->Animator().SetTrigger(settings.triggerName); };
    const auto shine = [&particles] { particles.effect->Play(); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, strike}, settings.animationDelay, true);
    Scheduler::Instance().CallMethodWithDelay(this, {this, shine}, particles.particleDelay, true);
}

void PowerMeter3DController::SlotAnimation_Complete() {
    if (powerMeterService && powerMeterService->Hits() > 0)
        EventDispatcher::Dispatch(PowerMeterOnHitFinish(powerMeterService->Hits()));
}

}  // namespace Modules::UiKit
