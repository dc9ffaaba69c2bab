#pragma once

#include "engine/animation/Tweens.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "uikit/sounds/UiSounds.h"

namespace Modules::UiKit {

// The player's money in the corner of a screen. It shows what its screen tells it, and lets coins fly into its icon;
// the number changes when the screen says so, usually at their arrival.
class MoneyWidget : public Engine::Component {
public:
    Engine::Event<> OnFlightStart;
    Engine::Event<> OnFlightEnd;

    virtual void Initialize(int count) { SetMoneyCount(count); }
    // 0 while the text is no number.
    virtual int MoneyCount() const;
    virtual void SetMoneyCount(int value);
    virtual void SetValueWithBounce(int value);
    // Without a count as many as authored. A flight that is under way stops where it is.
    virtual void CreateVisualMoney(const Engine::Node& appearRoot, int count = 0);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnDestroyed() override;

private:
    Engine::Tween Fly(const Engine::Node& appearRoot);

    Engine::Ref<Engine::UiText> moneyText;
    Engine::Ref<Engine::Node> bounceRoot;
    Engine::Ref<Engine::UiImage> currencyIcon;
    Engine::Ref<UiSoundPlayer> flightSoundPlayer;
    Engine::Ref<Engine::Node> visualMoneyBlueprint;
    int visualMoneyCount = 0;
    float appearDuration = 0.5f;
    float flightDuration = 0.5f;
    float radiusAppearMoney = 0.65f;  // units of the world
    Engine::Sequence bounceTween;
    Engine::Sequence flightMoneySequence;
};

// Lets a handful of coins burst out of a place and fly to another one.
class CoinsFlightController final : public Engine::Component {
public:
    float AnimationTime() const { return flightOutTime + flightTime; }
    // Calls back once, when all have arrived and are gone; also when it is switched off before.
    void ProcessCoinsAnimation(const Engine::Node& startTransform, Engine::Action<> onFinished);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnDisabled() override { Engine::Tweens::Complete(this); }

private:
    Engine::Ref<Engine::Node> targetRoot;
    Engine::Ref<Engine::Node> coinBlueprint;
    Engine::Curve flightOutCure;
    float flightOutTime = 0;
    Engine::Curve flightCurve;
    float flightTime = 0;
    float scaleTime = 0;
    int flyingCoinsCount = 5;
    float movementRandomSide = 0;  // half of the side of the square into which they burst
};

}  // namespace Modules::UiKit
