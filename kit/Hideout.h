#pragma once

#include "engine/animation/Tweens.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SkeletonGraphic.h"

namespace Kit {

enum class Guest { Nobody, Bandit, Friend, Key };

// A place behind the counter. Now and then somebody looks out of it, until he is touched or loses patience.
class Hideout final : public Engine::Component, public Engine::IPointerDownHandler {
public:
    Engine::Event<Guest> OnCaught;

    bool IsFree() const { return guest == Guest::Nobody; }
    void Invite(Guest who, float patience);
    // Whoever is there goes.
    void SendAway();

    void OnPointerDown(Engine::PointerEventData&) override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::RectTransform& Body() const { return Engine::RectTransform::Of(*body); }
    void Leave(float delay, float seconds);
    static void Act(const Engine::Ref<Engine::SkeletonGraphic>& figure, const char* animation);

    Engine::Ref<Engine::Node> body;
    Engine::Ref<Engine::SkeletonGraphic> bandit;
    Engine::Ref<Engine::SkeletonGraphic> hostage;
    Engine::Ref<Engine::Node> key;
    Engine::Ref<Engine::ParticleSystem> stars;
    Guest guest = Guest::Nobody;
    bool isCaught = false;
};

}  // namespace Kit
