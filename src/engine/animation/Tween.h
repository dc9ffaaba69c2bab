#pragma once

#include <memory>

#include "engine/animation/Easing.h"
#include "engine/base/Action.h"
#include "engine/base/Curve.h"

namespace Engine {

class SequenceRun;
class Tween;
class TweenRun;

// How each round begins: at the start value again; where the last one ended, going back; or from there on, by the same
// difference again.
enum class LoopType { Restart = 0, Yoyo = 1, Incremental = 2 };
ENUM_NAMES(LoopType, Restart, Yoyo, Incremental)

constexpr int Endless = -1;

// What every tween can be told, in a chain:
//     Tweens::Move(node, place, 0.5f).Ease(Ease::OutBack).Id(this).OnComplete(this, &Coin::Arrive);
//
// A tween starts by itself, with the next time that passes, and writes nothing before its delay is over or while no
// time passes. It ends silently when what it moves is destroyed.
template <class Self>
class TweenChain {
public:
    // Whose it is. Tweens::Kill and its like find a tween by its id and by its target; many may share them.
    Self& Id(Key value);
    // What it moves, if not what it was made for.
    template <class T>
    Self& Target(const T* object) {
        return SetTarget(object ? AsTracked(object) : nullptr);
    }

    Self& Delay(float seconds);
    Self& Ease(Engine::Ease value);
    // The whole curve spreads over the duration; its values are not held between 0 and 1. A curve with fewer than two
    // keys stands for the default easing.
    Self& Ease(const Curve& curve);
    // So many rounds, or Endless.
    Self& Loops(int count, LoopType type = LoopType::Restart);
    // Goes on at time scale 0.
    Self& Unscaled(bool value = true);
    // Moves with the physics, for bodies.
    Self& InPhysicsStep();
    // How fast its own time passes.
    Self& TimeScale(float value);

    // Callbacks take a target and a method, or a lambda. More can be added while it runs.
    template <class... Parts>
    Self& OnStart(Parts&&... parts) {  // after the delay
        return Add(Moment::Start, Action<>(std::forward<Parts>(parts)...));
    }
    template <class... Parts>
    Self& OnUpdate(Parts&&... parts) {  // after each change
        return Add(Moment::Update, Action<>(std::forward<Parts>(parts)...));
    }
    template <class... Parts>
    Self& OnStep(Parts&&... parts) {  // after each round
        return Add(Moment::Step, Action<>(std::forward<Parts>(parts)...));
    }
    template <class... Parts>
    Self& OnComplete(Parts&&... parts) {
        return Add(Moment::Complete, Action<>(std::forward<Parts>(parts)...));
    }
    // Paths only: each given point when it is reached, by its index.
    template <class... Parts>
    Self& OnWaypoint(Parts&&... parts) {
        return AddWaypoint(Action<int>(std::forward<Parts>(parts)...));
    }

    // False for an empty handle and once it has ended in any way.
    bool IsRunning() const;
    // Stops where it is, without callbacks.
    void Kill();
    // Jumps to its end and runs its callbacks; an endless one ends with its present round.
    void Complete();
    void Pause();
    void Resume();
    // Lets so much time pass at once.
    Self& Advance(float seconds);
    // Seconds since it started, without the delay.
    float Elapsed() const;

protected:
    friend class Sequence;
    friend class Tween;
    friend class Tweens;

    enum class Moment { Start, Update, Step, Complete };
    Self& Me() { return static_cast<Self&>(*this); }
    Self& SetTarget(const Tracked* object);
    Self& Add(Moment moment, Action<> action);
    Self& AddWaypoint(Action<int> action);

    std::shared_ptr<TweenRun> run;
};

class Sequence;

// A handle to one running animation of a value. Dropping it changes nothing.
class Tween : public TweenChain<Tween> {
public:
    Tween() = default;
    explicit Tween(std::shared_ptr<TweenRun> started) { run = std::move(started); }
    Tween(const Sequence& sequence);

    // Gives a running move another end, to be reached in so many seconds from where it is now.
    Tween& ChangeEnd(Vector3 end, float seconds);
};

// Tweens, waits and calls one after the other or side by side, run as one:
//     Tweens::Sequence().Append(Tweens::Scale(star, 1.2f, 0.1f)).Append(Tweens::Scale(star, 1, 0.2f)).Loops(Endless);
//
// What is added belongs to the sequence from then on, and reads its start value when its turn comes. A running sequence
// can be added to; an empty one completes. One that moves a body runs with the physics. It runs evenly, whatever its
// easing; calls inside run only on the way forwards.
class Sequence : public TweenChain<Sequence> {
public:
    Sequence() = default;
    explicit Sequence(std::shared_ptr<TweenRun> started) { run = std::move(started); }

    // After everything that is there.
    Sequence& Append(const Tween& tween);
    // Together with what was added last.
    Sequence& Join(const Tween& tween);
    // So many seconds after the beginning.
    Sequence& Insert(float time, const Tween& tween);

    Sequence& Wait(float seconds);
    template <class... Parts>
    Sequence& Call(Parts&&... parts) {
        return AppendCall(Action<>(std::forward<Parts>(parts)...));
    }
    template <class... Parts>
    Sequence& CallAt(float time, Parts&&... parts) {
        return InsertCall(time, Action<>(std::forward<Parts>(parts)...));
    }

private:
    SequenceRun& Running() const;
    Sequence& Put(float start, const Tween& tween);
    Sequence& AppendCall(Action<> action);
    Sequence& InsertCall(float time, Action<> action);
};

inline Tween::Tween(const Sequence& sequence) { run = sequence.run; }

}  // namespace Engine
