#pragma once

#include "engine/animation/Animator.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"

namespace Modules::UiKit {

enum class ChestItemState { Closed = 0, Opening = 1, Opened = 2 };

// On the state in which a chest appears.
class ChestStateBehaviour final : public Engine::StateBehaviour {
public:
    Engine::Event<> OnAppeared;

    void OnExit(Engine::Animator&) override { OnAppeared.Raise(); }
    bool MustEnd() const override { return true; }
};

// Moves a chest by the triggers "Initialize" and "Open".
class ChestAnimator final : public Engine::Component {
public:
    Engine::Action<> AppearanceExit;  // when the chest has appeared

    void Initialize() { chestAnimator->SetTrigger("Initialize"); }
    void Open() { chestAnimator->SetTrigger("Open"); }

    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(chestAnimator); }

private:
    Engine::Ref<Engine::Animator> chestAnimator;
};

// One of many chests, with what the player finds in it.
class ChestItem final : public Engine::Component {
public:
    // Closed, and without a trace of a former prize.
    void Initialize();
    // It can be pressed as soon as it has appeared.
    void TurnOffButtonUntilAnimationEvent();
    // Calls back when one can see into it. Without a picture the prize looks like the last one; its amount is shown
    // unless it is 0.
    void Open(Engine::Sprite* prize, Engine::Action<> onAnimationOpened, int amount = 0);

    Engine::Button& Button() const { return *button; }
    UiKit::ChestAnimator& ChestAnimator() const { return *chestAnimator; }
    ChestItemState State() const { return state; }
    bool IsOpening() const { return state == ChestItemState::Opening; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void ShowPrize(Engine::Sprite* prize, int amount);

    Engine::Ref<UiKit::ChestAnimator> chestAnimator;
    Engine::Ref<Engine::UiImage> prizeIcon;
    Engine::Ref<Engine::UiText> coinsAmount;
    Engine::Ref<Engine::UiImage> coinsImage;
    Engine::Ref<Engine::UiImage> moth;  // may be missing; lives in chests whose prize has its picture
    Engine::Ref<Engine::ParticleSystem> confetti;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Node> prizeTransform;
    float prizeShowDuration = 1;
    ChestItemState state = ChestItemState::Closed;
};

}  // namespace Modules::UiKit
