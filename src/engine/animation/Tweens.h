#pragma once

#include <functional>
#include <vector>

#include "engine/animation/Tween.h"
#include "engine/scene/Node.h"

namespace Engine {

// How a path runs between its points. Bezier points come in threes: the point, then the handles on the way to it, the
// first one near the point before.
enum class PathType { Linear = 0, CatmullRom = 1, CubicBezier = 2 };
ENUM_NAMES(PathType, Linear, CatmullRom, CubicBezier)

// Starts tweens, and finds the running ones again by their id or target.
//
// Those that only name an end read their start value when they start, after the delay.
class Tweens {
public:
    // Any value through a setter; both ends are taken now.
    //     Tweens::Value(0.0f, 1.0f, 0.3f, {this, &Bar::SetFill})
    template <class T>
    static Tween Value(std::type_identity_t<T> from, T to, float seconds, std::type_identity_t<Action<T>> write);
    // The start value is asked for when the tween starts.
    template <class T>
    static Tween Value(std::type_identity_t<std::function<T()>> from, T to, float seconds,
                       std::type_identity_t<Action<T>> write);

    static Tween Move(Node& node, Vector3 to, float seconds);
    static Tween MoveLocal(Node& node, Vector3 to, float seconds);
    static Tween Scale(Node& node, Vector3 to, float seconds);
    static Tween Scale(Node& node, float to, float seconds) { return Scale(node, Vector3(to, to, to), seconds); }
    static Tween ScaleY(Node& node, float to, float seconds);
    // The shorter way round.
    static Tween Rotate(Node& node, Quaternion to, float seconds);
    static Tween RotateLocal(Node& node, Quaternion to, float seconds);
    static Tween Rotate(Node& node, Vector3 degrees, float seconds) {
        return Rotate(node, Quaternion::Euler(degrees), seconds);
    }
    static Tween RotateLocal(Node& node, Vector3 degrees, float seconds) {
        return RotateLocal(node, Quaternion::Euler(degrees), seconds);
    }
    // All the way to these local angles, also over many full turns.
    static Tween Turn(Node& node, Vector3 degrees, float seconds);

    // Anything with an alpha or a tint: canvas groups, images, sprites.
    template <class T>
    static Tween Fade(T& faded, float to, float seconds);
    // Anything with a tint.
    template <class T>
    static Tween Tint(T& tinted, Color to, float seconds);
    // A filled image.
    template <class T>
    static Tween Fill(T& image, float to, float seconds);
    // A rectangle in a canvas.
    template <class T>
    static Tween MoveAnchored(T& rect, Vector2 to, float seconds);

    // Throws the node about its place and leaves it where it was; several may overlap. The strength is in units, the
    // vibrato in swings a second, the randomness in degrees by which a swing may miss the opposite side.
    struct Shaking {
        Vector3 strength{1, 1, 0};
        float vibrato = 10;
        float randomness = 90;
        bool isFadingOut = true;
        bool isSnapping = false;  // to whole units
    };
    static Tween Shake(Node& node, float seconds, const Shaking& shaking);
    // A blow that swings out. With an elasticity of 1 it swings as far to the other side, with 0 only back.
    static Tween PunchScale(Node& node, Vector3 blow, float seconds, float vibrato = 10, float elasticity = 1);

    // From where it is through all the points, at the same speed everywhere.
    struct Course {
        std::vector<Vector2> points;
        PathType type = PathType::Linear;
        int resolution = 10;  // straight pieces between two points of a curved path
    };
    static Tween Path(std::function<Vector2()> read, Action<Vector2> write, Course course, float seconds);
    // A body, moved with the physics.
    template <class Body>
    static Tween Path(Body& body, Course course, float seconds);
    template <class Body>
    static Tween MoveBody(Body& body, Vector2 to, float seconds);

    static Tween Wait(float seconds);
    static Engine::Sequence Sequence();

    // Each works on the tweens that run now and have the key as id or target, also inside sequences, and tells how many
    // it found. Those that its callbacks start are not touched.
    static int Kill(Key key);
    static int Complete(Key key);
    // Jumps to the end without callbacks.
    static int CompleteSilently(Key key);
    static int Pause(Key key);
    static int Resume(Key key);
    static int MultiplyTimeScale(Key key, float factor);
    static bool IsRunning(Key key);
    static int CompleteAll();

    static void Start();
    static void Stop();
};

template <class T>
Tween Tweens::Fade(T& faded, float to, float seconds) {
    if constexpr (requires { faded.Alpha(); }) {
        return Value<float>([&faded] { return faded.Alpha(); }, to, seconds, {&faded, &T::SetAlpha}).Target(&faded);
    } else {
        const auto write = [&faded](float alpha) { faded.SetTint(faded.Tint().WithAlpha(alpha)); };
        return Value<float>([&faded] { return faded.Tint().a; }, to, seconds, {&faded, write}).Target(&faded);
    }
}

template <class T>
Tween Tweens::Tint(T& tinted, Color to, float seconds) {
    return Value<Color>([&tinted] { return tinted.Tint(); }, to, seconds, {&tinted, &T::SetTint}).Target(&tinted);
}

template <class T>
Tween Tweens::Fill(T& image, float to, float seconds) {
    return Value<float>([&image] { return image.FillAmount(); }, to, seconds, {&image, &T::SetFillAmount})
        .Target(&image);
}

template <class T>
Tween Tweens::MoveAnchored(T& rect, Vector2 to, float seconds) {
    return Value<Vector2>([&rect] { return rect.AnchoredPosition(); }, to, seconds, {&rect, &T::SetAnchoredPosition})
        .Target(&rect);
}

template <class Body>
Tween Tweens::Path(Body& body, Course course, float seconds) {
    return Path([&body] { return body.Position(); }, {&body, &Body::MovePosition}, std::move(course), seconds)
        .Target(&body)
        .InPhysicsStep();
}

template <class Body>
Tween Tweens::MoveBody(Body& body, Vector2 to, float seconds) {
    return Value<Vector2>([&body] { return body.Position(); }, to, seconds, {&body, &Body::MovePosition})
        .Target(&body)
        .InPhysicsStep();
}

}  // namespace Engine
