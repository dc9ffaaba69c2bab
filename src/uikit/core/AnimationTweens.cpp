#include "uikit/core/AnimationTweens.h"

#include <typeinfo>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

namespace Modules::UiKit {

using Engine::CanvasGroup;
using Engine::Color;
using Engine::Node;
using Engine::RectTransform;
using Engine::Tween;
using Engine::Tweens;
using Engine::UiImage;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// One kind of property: on which object it is, how it is read, written and animated, and its value in the settings.
template <class T, class V>
struct Property {
    using Object = T;
    using Value = V;

    static T& Find(Node& node) {
        T* found = node.Get<T>();
        if (!found) throw std::bad_cast();
        return *found;
    }
};
template <class V>
struct Property<Node, V> {
    using Object = Node;
    using Value = V;
    static Node& Find(Node& node) { return node; }
};

struct Placed : Property<Node, Vector3> {
    static Vector3 Setting(const TweenSettings& settings) { return settings.vectorValue; }
};
struct Position : Placed {
    static Vector3 Get(const Node& node) { return node.Position(); }
    static void Set(Node& node, Vector3 value) { node.SetPosition(value); }
    static Tween Start(Node& node, Vector3 value, float seconds) { return Tweens::Move(node, value, seconds); }
};
struct LocalPosition : Placed {
    static Vector3 Get(const Node& node) { return node.LocalPosition(); }
    static void Set(Node& node, Vector3 value) { node.SetLocalPosition(value); }
    static Tween Start(Node& node, Vector3 value, float seconds) { return Tweens::MoveLocal(node, value, seconds); }
};
struct Rotation : Placed {
    static Vector3 Get(const Node& node) { return node.Euler(); }
    static void Set(Node& node, Vector3 value) { node.SetEuler(value); }
    static Tween Start(Node& node, Vector3 value, float seconds) { return Tweens::Rotate(node, value, seconds); }
};
struct LocalRotation : Placed {
    static Vector3 Get(const Node& node) { return node.LocalEuler(); }
    static void Set(Node& node, Vector3 value) { node.SetLocalEuler(value); }
    static Tween Start(Node& node, Vector3 value, float seconds) { return Tweens::RotateLocal(node, value, seconds); }
};
struct Scale : Placed {
    static Vector3 Get(const Node& node) { return node.LocalScale(); }
    static void Set(Node& node, Vector3 value) { node.SetLocalScale(value); }
    static Tween Start(Node& node, Vector3 value, float seconds) { return Tweens::Scale(node, value, seconds); }
};
struct AnchoredPosition : Property<RectTransform, Vector2> {
    static Vector2 Setting(const TweenSettings& settings) { return settings.vectorValue.XY(); }
    static Vector2 Get(const RectTransform& box) { return box.AnchoredPosition(); }
    static void Set(RectTransform& box, Vector2 value) { box.SetAnchoredPosition(value); }
    static Tween Start(RectTransform& box, Vector2 value, float seconds) {
        return Tweens::MoveAnchored(box, value, seconds);
    }
};
struct Alpha : Property<CanvasGroup, float> {
    static float Setting(const TweenSettings& settings) { return settings.floatValue; }
    static float Get(const CanvasGroup& group) { return group.Alpha(); }
    static void Set(CanvasGroup& group, float value) { group.SetAlpha(value); }
    // Nothing can be pressed while it fades.
    static Tween Start(CanvasGroup& group, float value, float seconds) {
        group.SetInteractable(false);
        return Tweens::Fade(group, value, seconds).OnComplete(&group, [&group] { group.SetInteractable(true); });
    }
};
struct Tint : Property<UiImage, Color> {
    static Color Setting(const TweenSettings& settings) { return settings.colorValue; }
    static Color Get(const UiImage& image) { return image.Tint(); }
    static void Set(UiImage& image, Color value) { image.SetTint(value); }
    static Tween Start(UiImage& image, Color value, float seconds) { return Tweens::Tint(image, value, seconds); }
};

template <class P>
class AnimationTween final : public IAnimationTween {
public:
    explicit AnimationTween(const TweenSettings& settings)
        : animated(&P::Find(*settings.target)), settings(settings), targetValue(P::Get(*animated)) {}

    Tween Animate(AnimationTargetValueType kind) override {
        Tween tween = P::Start(*animated, GetTargetValueByType(kind), settings.duration);
        return settings.GetTweenParams().ApplyTo(tween);
    }
    void ForceSetTargetValue(AnimationTargetValueType kind) override { P::Set(*animated, GetTargetValueByType(kind)); }

private:
    typename P::Value GetTargetValueByType(AnimationTargetValueType kind) const {
        const bool isStart = kind == AnimationTargetValueType::Start;
        return isStart != settings.inverted ? P::Setting(settings) : targetValue;
    }

    Engine::Ref<typename P::Object> animated;
    TweenSettings settings;
    typename P::Value targetValue;  // as it was authored
};

using MoveAnimationTween = AnimationTween<Position>;
using LocalMoveAnimationTween = AnimationTween<LocalPosition>;
using AnchoredMoveAnimationTween = AnimationTween<AnchoredPosition>;
using RotateAnimationTween = AnimationTween<Rotation>;
using LocalRotateAnimationTween = AnimationTween<LocalRotation>;
using ScaleAnimationTween = AnimationTween<Scale>;
using FadeAnimationTween = AnimationTween<Alpha>;
using ColorAnimationTween = AnimationTween<Tint>;

}  // namespace

std::unique_ptr<IAnimationTween> IAnimationTween::Make(const TweenSettings& settings) {
    switch (settings.type) {
        case TweenType::Move:
            return std::make_unique<MoveAnimationTween>(settings);
        case TweenType::LocalMove:
            return std::make_unique<LocalMoveAnimationTween>(settings);
        case TweenType::AnchoredMove:
            return std::make_unique<AnchoredMoveAnimationTween>(settings);
        case TweenType::Rotate:
            return std::make_unique<RotateAnimationTween>(settings);
        case TweenType::LocalRotate:
            return std::make_unique<LocalRotateAnimationTween>(settings);
        case TweenType::Scale:
            return std::make_unique<ScaleAnimationTween>(settings);
        case TweenType::Fade:
            return std::make_unique<FadeAnimationTween>(settings);
        case TweenType::Color:
            return std::make_unique<ColorAnimationTween>(settings);
    }
    return nullptr;
}

Tween& TweenParams::ApplyTo(Tween& tween) const {
    tween.Delay(delay);
    return curve ? tween.Ease(*curve) : tween.Ease(ease);
}

void TweenSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(target, type, joinType, delay, duration, ease, curve, inverted, floatValue, vectorValue, colorValue);
}

}  // namespace Modules::UiKit
