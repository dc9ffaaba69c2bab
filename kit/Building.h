#pragma once

#include "uikit/flow/FlowSequencer.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Kit {

// A world to build up between levels, with the hammers that these earn.
void AddBuilder(Modules::UiKit::FlowKit::ISequencer& flow);

// The place of the world. Whoever wins many levels or builds a lot has a trophy there.
class World final : public Engine::Component {
public:
    void Open();

private:
    static void GiveTrophies();
};

// The hammers in the corner of the builder's screen.
class HammersCounter final : public Engine::Component {
public:
    void OnEnabled() override;
};

// In the menu: how many hammers there are for the next building, as long as there is one.
class NextBuilding final : public Engine::Component {
public:
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(label); }

private:
    Engine::Ref<Engine::UiText> label;
};

// A hand that shows what can be looked at from near, until the player has done so.
class LookLesson final : public Engine::Component {
public:
    void OnEnabled() override;
    void OnLateUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(hand); }

private:
    Engine::Ref<Engine::Node> hand;
    Engine::Ref<Engine::Node> target;
    bool isFree = false;  // to look around
};

}  // namespace Kit
