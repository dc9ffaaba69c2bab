#pragma once

#include <memory>
#include <string>

#include "engine/animation/Tweens.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Modules::UiKit {

// The free-standing descriptions are those of the game.
using Trazzle::CommonAnimation;
using Trazzle::FactorAnimation;

enum class TweenType {
    Move = 0,
    LocalMove = 1,
    AnchoredMove = 2,
    Rotate = 3,
    LocalRotate = 4,
    Scale = 5,
    Fade = 6,
    Color = 7
};
ENUM_NAMES(TweenType, Move, LocalMove, AnchoredMove, Rotate, LocalRotate, Scale, Fade, Color)

// Whether a tween plays together with the one before, or after it.
enum class JoinType { Join = 0, Append = 1 };
ENUM_NAMES(JoinType, Join, Append)

enum class AnimationTargetValueType { None = 0, Target = 1, Start = 2 };
ENUM_NAMES(AnimationTargetValueType, None, Target, Start)

// How a tween is to run, whatever it moves.
struct TweenParams {
    float delay = 0;
    Engine::Ease ease = Engine::DefaultEase;
    const Engine::Curve* curve = nullptr;

    Engine::Tween& ApplyTo(Engine::Tween& tween) const;
};

// One animation of one node. The value is where the node comes from: Start puts it there, Target brings it back to
// where it was authored. Inverted, it is the other way round.
struct TweenSettings {
    Engine::Ref<Engine::Node> target;
    TweenType type = TweenType::Move;
    JoinType joinType = JoinType::Join;
    float delay = 0;
    float duration = 0;
    Engine::Ease ease = Engine::DefaultEase;
    Engine::Curve curve;  // for Ease::Curve
    bool inverted = false;
    float floatValue = 0;
    Engine::Vector3 vectorValue;
    Engine::Color colorValue;

    TweenParams GetTweenParams() const { return {delay, ease, ease == Engine::Ease::Curve ? &curve : nullptr}; }
    void Fields(Engine::FieldVisitor& visit);
};

// A TweenSettings bound to its node. It remembers how the node stood when it was made.
class IAnimationTween {
public:
    virtual ~IAnimationTween() = default;
    // From where the node is now.
    virtual Engine::Tween Animate(AnimationTargetValueType animationTargetValueType) = 0;
    virtual void ForceSetTargetValue(AnimationTargetValueType animationTargetValueType) = 0;

    // The one for the type of the settings.
    static std::unique_ptr<IAnimationTween> Make(const TweenSettings& settings);
};

struct AnimationSettings {
    std::string triggerName;
    float animationDelay = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(triggerName, animationDelay); }
};

}  // namespace Modules::UiKit
