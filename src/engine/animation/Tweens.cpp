/*
 * Keeps the list of tweens, lets time pass for them, finds them by key and offers the methods that
 * make them. A maker puts its run on the list and returns a handle. UpdateFrame advances the runs
 * on frame time and then sweeps out those that are over, while UpdateStep advances those on the
 * physics clock and leaves the sweeping to the frame. Time passes only between Start, which hooks
 * both into the frame loop, and Stop, which unhooks them and kills what is left.
 */
#include "engine/animation/Tweens.h"

#include "engine/animation/PathRun.h"
#include "engine/animation/SequenceRun.h"
#include "engine/animation/ValueRun.h"
#include "engine/animation/WobbleRun.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

using Runs = std::vector<std::shared_ptr<TweenRun>>;

// In the order in which they were started. Entries go only at the end of a pass, so that every loop may go by index.
Runs& All() {
    // Never deleted, so that the list can still be used while other static objects are destroyed
    // at exit.
    static Runs& all = *new Runs();
    return all;
}

template <class Run, class... Args>
Tween Enlist(Args&&... args) {
    auto run = std::make_shared<Run>(std::forward<Args>(args)...);
    All().push_back(run);
    return Tween(std::move(run));
}

// What callbacks hold is let go when the list is whole again, since its end may ask for tweens.
void Sweep() {
    Runs ended;
    for (const auto& run : All()) {
        // Parts leave the list as well, but are not released here: their sequence holds them and
        // releases them with itself.
        if (run->IsOver() && !run->isPart) ended.push_back(run);
    }
    std::erase_if(All(), [](const auto& run) { return run->IsOver() || run->isPart; });
    for (const auto& run : ended) run->Release();
}

// Those that are started meanwhile wait for the next pass.
void UpdateFrame(float scaled) {
    // Indexed by the clock, in the order Scaled, Unscaled. PhysicsStep has no entry and must be
    // kept out below.
    const double seconds[] = {scaled, Clock::UnscaledDeltaTime()};
    for (size_t i = 0, count = All().size(); i < count; ++i) {
        // The reference holds even if a callback starts a tween and the list grows, since the list
        // moves pointers, not runs.
        TweenRun& run = *All()[i];
        if (run.clock != TweenClock::PhysicsStep) run.Advance(seconds[static_cast<int>(run.clock)]);
    }
    Sweep();
}

void UpdateStep(float seconds) {
    for (size_t i = 0, count = All().size(); i < count; ++i) {
        TweenRun& run = *All()[i];
        // Those that ended in an earlier step of this frame are still in the list.
        if (run.clock == TweenClock::PhysicsStep && !run.IsOver()) run.Advance(seconds);
    }
}

template <class F>
int Apply(TweenRun& run, Key key, const F& action) {
    // Counts the runs acted on. A sequence that has the key stands for all its parts; only if it
    // has not are they searched, down through sequences inside sequences.
    if (run.IsOver()) return 0;
    if (run.Has(key)) {
        action(run);
        return 1;
    }
    int hits = 0;
    // Parts is asked anew each time, since a callback of the action may add a part and so move the
    // array.
    for (size_t i = 0, count = run.Parts().size(); i < count; ++i) hits += Apply(*run.Parts()[i].run, key, action);
    return hits;
}

template <class F>
int ApplyToAll(Key key, const F& action) {
    int hits = 0;
    for (size_t i = 0, count = All().size(); i < count; ++i) {
        // A part stays on the list until the next sweep. Without this check it would be hit twice,
        // once by itself and once through its sequence.
        if (!All()[i]->isPart) hits += Apply(*All()[i], key, action);
    }
    return hits;
}

void Finish(TweenRun& run, bool isSilent) {
    run.Complete(isSilent);
    if (run.IsOver()) run.Kill();  // or its sequence would play it again in the next round
}

}  // namespace

void Tweens::Start() {
    FrameLoop::At(Phase::Tweens).Add(&UpdateFrame);
    FrameLoop::At(Phase::FixedTweens).Add(&UpdateStep);
}

void Tweens::Stop() {
    FrameLoop::At(Phase::Tweens).Remove(&UpdateFrame);
    FrameLoop::At(Phase::FixedTweens).Remove(&UpdateStep);
    // Goes over a copy, so that the loop does not depend on what happens to the list meanwhile.
    for (const auto& run : Runs(All())) run->Kill();
    Sweep();
}

int Tweens::Kill(Key key) {
    return ApplyToAll(key, [](TweenRun& run) { run.Kill(); });
}
int Tweens::Complete(Key key) {
    return ApplyToAll(key, [](TweenRun& run) { Finish(run, false); });
}
int Tweens::CompleteSilently(Key key) {
    return ApplyToAll(key, [](TweenRun& run) { Finish(run, true); });
}
int Tweens::Pause(Key key) {
    return ApplyToAll(key, [](TweenRun& run) { run.isPaused = true; });
}
int Tweens::Resume(Key key) {
    return ApplyToAll(key, [](TweenRun& run) { run.isPaused = false; });
}
int Tweens::MultiplyTimeScale(Key key, float factor) {
    return ApplyToAll(key, [=](TweenRun& run) { run.timeScale *= factor; });
}
bool Tweens::IsRunning(Key key) {
    // Does nothing to the runs and only counts those that are not over. Paused ones count too.
    return ApplyToAll(key, [](TweenRun&) {}) > 0;
}

int Tweens::CompleteAll() {
    int hits = 0;
    for (size_t i = 0, count = All().size(); i < count; ++i) {
        TweenRun& run = *All()[i];
        if (run.isPart || run.IsOver()) continue;
        // No Kill afterwards as in Finish: parts are skipped here, so there is no sequence that
        // could play this one again.
        run.Complete(false);
        ++hits;
    }
    return hits;
}

// Values

template <class T>
Tween Tweens::Value(std::type_identity_t<T> from, T to, float seconds, std::type_identity_t<Action<T>> write) {
    return Enlist<ValueRun<T>>(nullptr, from, to, seconds, std::move(write));
}
// T comes from the end value alone, since type_identity_t keeps the other arguments out of the
// deduction. That is what lets a plain lambda stand for the getter or the setter.
template <class T>
Tween Tweens::Value(std::type_identity_t<std::function<T()>> from, T to, float seconds,
                    std::type_identity_t<Action<T>> write) {
    return Enlist<ValueRun<T>>(std::move(from), T(), to, seconds, std::move(write));
}

// The template bodies stand in this file, so a type not listed below compiles elsewhere but does
// not link.
#define TWEENED(T)                                           \
    template Tween Tweens::Value<T>(T, T, float, Action<T>); \
    template Tween Tweens::Value<T>(std::function<T()>, T, float, Action<T>);
TWEENED(float)
TWEENED(int)
TWEENED(Vector2)
TWEENED(Vector3)
TWEENED(Quaternion)
TWEENED(Color)
#undef TWEENED

Tween Tweens::Move(Node& node, Vector3 to, float seconds) {
    // The getter holds a bare reference to the node. Target gives the run the node's life, which
    // GoTo checks before it calls Begin or Show; the makers below rely on the same.
    return Value<Vector3>([&node] { return node.Position(); }, to, seconds, {&node, &Node::SetPosition}).Target(&node);
}

Tween Tweens::MoveLocal(Node& node, Vector3 to, float seconds) {
    return Value<Vector3>([&node] { return node.LocalPosition(); }, to, seconds, {&node, &Node::SetLocalPosition})
        .Target(&node);
}

Tween Tweens::Scale(Node& node, Vector3 to, float seconds) {
    return Value<Vector3>([&node] { return node.LocalScale(); }, to, seconds, {&node, &Node::SetLocalScale})
        .Target(&node);
}

Tween Tweens::ScaleY(Node& node, float to, float seconds) {
    // Takes x and z afresh at each write, so that something else may change them while this runs.
    const auto write = [&node](float y) { node.SetLocalScale({node.LocalScale().x, y, node.LocalScale().z}); };
    return Value<float>([&node] { return node.LocalScale().y; }, to, seconds, {&node, write}).Target(&node);
}

Tween Tweens::Rotate(Node& node, Quaternion to, float seconds) {
    return Value<Quaternion>([&node] { return node.Rotation(); }, to, seconds, {&node, &Node::SetRotation})
        .Target(&node);
}

Tween Tweens::RotateLocal(Node& node, Quaternion to, float seconds) {
    return Value<Quaternion>([&node] { return node.LocalRotation(); }, to, seconds, {&node, &Node::SetLocalRotation})
        .Target(&node);
}

Tween Tweens::Turn(Node& node, Vector3 degrees, float seconds) {
    // Tweens the three angles and not the rotation, so that going from 0 to 720 degrees makes two
    // full turns.
    return Value<Vector3>([&node] { return node.LocalEuler(); }, degrees, seconds, {&node, &Node::SetLocalEuler})
        .Target(&node);
}

// Shakes and punches

namespace {

constexpr WobbleRun::Access place{&Node::LocalPosition, &Node::SetLocalPosition};
constexpr WobbleRun::Access size{&Node::LocalScale, &Node::SetLocalScale};

Tween Punch(Node& node, WobbleRun::Access access, Vector3 blow, float seconds, float vibrato, float elasticity) {
    std::vector<Vector3> swings(WobbleRun::SwingCount(seconds, vibrato));
    for (size_t i = 0; i + 1 < swings.size(); ++i) {
        // With 5 swings the strengths are 1, 0.75, 0.5 and 0.25; an elasticity of 0.5 turns them
        // into 1, -0.375, 0.5 and -0.125. The last swing keeps its initial value. The loop does
        // not run for fewer than two swings, so the divisor is at least 1.
        const float strength = 1 - static_cast<float>(i) / static_cast<float>(swings.size() - 1);
        swings[i] = blow * strength * (i % 2 == 0 ? 1 : -elasticity);
    }
    return Enlist<WobbleRun>(node, access, std::move(swings), false, seconds).Target(&node);
}

}  // namespace

Tween Tweens::PunchScale(Node& node, Vector3 blow, float seconds, float vibrato, float elasticity) {
    return Punch(node, size, blow, seconds, vibrato, elasticity);
}

Tween Tweens::Shake(Node& node, float seconds, const Shaking& shaking) {
    std::vector<Vector3> swings(WobbleRun::SwingCount(seconds, shaking.vibrato));
    const Vector3 most = shaking.strength;
    float angle = AngleOf(most.XY());
    for (size_t i = 0; i + 1 < swings.size(); ++i) {
        // About half a turn from the last swing, so that the node is thrown from side to side: a
        // randomness of 30 gives 150 to 210 degrees.
        angle += 180 + Random::Shared().Range(-shaking.randomness, shaking.randomness);
        const float fading =
            shaking.isFadingOut ? 1 - static_cast<float>(i) / static_cast<float>(swings.size() - 1) : 1;
        const float radians = angle * DegreesToRadians;
        // The angle covers only x and y, on an ellipse as wide and high as the strength; z changes
        // its sign with each swing instead.
        swings[i] =
            Vector3(most.x * std::cos(radians), most.y * std::sin(radians), i % 2 == 0 ? most.z : -most.z) * fading;
    }
    return Enlist<WobbleRun>(node, place, std::move(swings), shaking.isSnapping, seconds).Target(&node);
}

// Others

Tween Tweens::Path(std::function<Vector2()> read, Action<Vector2> write, Course course, float seconds) {
    // Linear, since another easing would make the speed uneven; a later Ease in the chain replaces
    // it. No target is set here, so until the caller names one the run ends early by itself only
    // when its setter has expired.
    return Enlist<PathRun>(std::move(read), std::move(write), std::move(course), seconds).Ease(Ease::Linear);
}

// A plain run shows nothing; only its time and its callbacks count.
Tween Tweens::Wait(float seconds) { return Enlist<TweenRun>(seconds); }

Sequence Tweens::Sequence() {
    auto run = std::make_shared<SequenceRun>();
    All().push_back(run);
    // Qualified, because inside the class the plain name means this method. The run is on the list
    // already, so its time starts with the next pass, whether or not it has parts by then.
    return Engine::Sequence(std::move(run));
}

}  // namespace Engine
