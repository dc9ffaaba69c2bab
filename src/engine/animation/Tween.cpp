/*
 * Implements the handles through which tweens and sequences are set up and steered. A chain method
 * writes straight into the shared run behind the handle, so copies of a handle steer the same
 * tween and a setting takes effect with the run's next step. Sequence adds its parts through Put,
 * which places them by the sequence's present duration, the last start or a given time.
 */
#include "engine/animation/Tween.h"

#include "engine/animation/SequenceRun.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/ValueRun.h"

namespace Engine {

namespace {

// Settings on an empty handle throw; Kill, Complete, Pause, Resume and the questions do without
// this and accept one.
TweenRun& Used(const std::shared_ptr<TweenRun>& run) {
    if (!run) throw MissingReference(typeid(Tween).name());
    return *run;
}

}  // namespace

template <class Self>
Self& TweenChain<Self>::Id(Key value) {
    Used(run).id = value;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::SetTarget(const Tracked* object) {
    // The key serves to find the tween, the life to end it when the object is destroyed.
    Used(run).target = Key(object);
    run->life = Life(object);
    return Me();
}

template <class Self>
Self& TweenChain<Self>::Delay(float seconds) {
    Used(run).delay = seconds;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::Ease(Engine::Ease value) {
    Used(run).ease = value;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::Ease(const Curve& curve) {
    // A curve that is too short is stored all the same, but Factor evaluates it only while the
    // easing is Curve.
    Used(run).ease = curve.Keys().size() < 2 ? DefaultEase : Engine::Ease::Curve;
    run->curve = curve;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::Loops(int count, LoopType type) {
    // No rounds count as one, since a run reaches its end only with a count above zero.
    Used(run).loops = count == 0 ? 1 : count;
    run->loopType = type;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::Unscaled(bool value) {
    Used(run).clock = value ? TweenClock::Unscaled : TweenClock::Scaled;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::InPhysicsStep() {
    Used(run).clock = TweenClock::PhysicsStep;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::TimeScale(float value) {
    Used(run).timeScale = value;
    return Me();
}

template <class Self>
Self& TweenChain<Self>::Add(Moment moment, Action<> action) {
    TweenRun& used = Used(run);
    // In the order of Moment, whose value is the index.
    Event<>* const events[] = {&used.onStart, &used.onUpdate, &used.onStep, &used.onComplete};
    events[static_cast<int>(moment)]->Add(std::move(action));
    return Me();
}

template <class Self>
Self& TweenChain<Self>::AddWaypoint(Action<int> action) {
    Used(run).onWaypoint.Add(std::move(action));
    return Me();
}

template <class Self>
bool TweenChain<Self>::IsRunning() const {
    return run && !run->IsOver();
}

template <class Self>
void TweenChain<Self>::Kill() {
    if (run) run->Kill();
}

template <class Self>
void TweenChain<Self>::Complete() {
    if (run) run->Complete(false);
}

template <class Self>
void TweenChain<Self>::Pause() {
    if (run) run->isPaused = true;
}

template <class Self>
void TweenChain<Self>::Resume() {
    if (run) run->isPaused = false;
}

template <class Self>
Self& TweenChain<Self>::Advance(float seconds) {
    Used(run).Advance(seconds);
    return Me();
}

template <class Self>
float TweenChain<Self>::Elapsed() const {
    // The run counts its delay too: 1.5 seconds into a delay of 2 this gives 0, not -0.5.
    return run ? static_cast<float>(std::max(run->Elapsed() - run->delay, 0.0)) : 0;
}

// The method bodies stand in this file, so both kinds of handle have to be instantiated here for
// the others to link.
template class TweenChain<Tween>;
template class TweenChain<Sequence>;

Tween& Tween::ChangeEnd(Vector3 end, float seconds) {
    // A run of another kind is left unchanged, without an error; an empty handle throws.
    if (auto* value = dynamic_cast<ValueRun<Vector3>*>(&Used(run))) {
        value->SetEnd(end);
        // Forgets the delay and the rounds done, so that the next step calls Begin again. One that
        // is over stays over.
        value->Restart(seconds);
    }
    return *this;
}

// Sequences

// What comes too late for a sequence that has completed runs by itself, so that nobody waits for it in vain.
Sequence& Sequence::Put(float start, const Tween& tween) {
    SequenceRun& sequence = Running();
    // A killed sequence takes the newcomer with it. One that has merely completed does neither of
    // these two things, which leaves the tween on the list as its own.
    if (sequence.IsKilled()) tween.run->Kill();
    if (!sequence.IsOver()) sequence.Add(start, tween.run);
    return *this;
}

SequenceRun& Sequence::Running() const { return static_cast<SequenceRun&>(Used(run)); }

Sequence& Sequence::Append(const Tween& tween) { return Put(Running().duration, tween); }
Sequence& Sequence::Join(const Tween& tween) { return Put(Running().LastStart(), tween); }
Sequence& Sequence::Insert(float time, const Tween& tween) { return Put(time, tween); }

Sequence& Sequence::Wait(float seconds) {
    // Only the end moves. After a part of 1 second, Wait(0.5) makes the next Append start at 1.5,
    // while Join still goes to the start of that part.
    Running().duration += seconds;
    return *this;
}

// A call is a tween without length that completes as soon as the sequence reaches it.
Sequence& Sequence::AppendCall(Action<> action) { return Append(Tweens::Wait(0).OnComplete(std::move(action))); }

Sequence& Sequence::InsertCall(float time, Action<> action) {
    return Insert(time, Tweens::Wait(0).OnComplete(std::move(action)));
}

}  // namespace Engine
