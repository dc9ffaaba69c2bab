/*
 * Carries one time through a delay and a number of rounds and decides what is shown and which
 * callbacks run. Advance adds the time that has passed, and GoTo does the rest for small steps and
 * jumps in both directions: it calls Begin once the delay is over, crosses the rounds in between
 * one by one, shows the moment and completes at the end. Callbacks may end or change the run, so
 * its state is asked again after them.
 */
#include "engine/animation/TweenRun.h"

#include <algorithm>

namespace Engine {

namespace {

// An endless tween takes some time in any case, or it would never let go.
constexpr double shortestEndlessRound = 0.001;

}  // namespace

double TweenRun::RoundLength() const { return loops < 0 ? std::max<double>(duration, shortestEndlessRound) : duration; }

bool TweenRun::IsAtEnd(double time) const { return loops > 0 && time > RoundLength() * loops - Hair; }

void TweenRun::Advance(double seconds) {
    const double own = seconds * timeScale;
    // One that is over stays in the list until the frame's tweens have run.
    if (own > 0 && !isPaused && !isPart && !IsOver()) GoTo(elapsed + own, false);
}

void TweenRun::GoTo(double moment, bool isSilent) {
    if (isKilled) return;
    if (HasLostItsTarget()) return Kill();
    elapsed = moment;
    const double time = moment - delay;
    if (time < 0) {
        if (place == Place::Before) return;
        round = 0;
        place = Place::Before;
        // What has begun stays begun: when it comes forwards again, it keeps its start values and
        // OnStart is not told twice.
        return Show(-1, true);
    }
    place = Place::Inside;
    if (!hasBegun) {
        hasBegun = true;
        Begin();
        if (!isSilent) Tell(onStart, "OnStart");
    }
    const double length = RoundLength();
    // The end is asked for first. With 3 rounds of 2 seconds, time 6 would otherwise give round 3,
    // one too many, and a round without length would be a division by zero.
    const int wanted = IsAtEnd(time) ? loops - 1 : static_cast<int>(time / length);
    while (round != wanted && !IsOver()) CrossRound(wanted > round ? 1 : -1, isSilent);
    if (IsOver()) return;
    ShowRound(IsAtEnd(time) ? length : time - wanted * length, isSilent);
    if (!isSilent && !IsOver()) Tell(onUpdate, "OnUpdate");
    // Asked again, since a callback may have made it longer.
    if (IsOver() || !IsAtEnd(time)) return;
    place = Place::After;
    if (isSilent) return;
    Tell(onStep, "OnStep");
    Tell(onComplete, "OnComplete");
}

void TweenRun::CrossRound(int direction, bool isSilent) {
    // The round left behind is shown at its very edge first, so that a long frame does not skip
    // its last value.
    ShowRound(direction > 0 ? RoundLength() : 0, isSilent);
    if (!isSilent && !IsOver()) Tell(onStep, "OnStep");
    round += direction;
    if (loopType != LoopType::Yoyo && !IsOver()) Jump(direction > 0);
}

void TweenRun::ShowRound(double time, bool isSilent) {
    // Rounds count from 0, so the odd ones go back: 0.5 seconds into such a round of 2 shows the
    // moment 1.5.
    const bool isMirrored = loopType == LoopType::Yoyo && round % 2 == 1;
    Show(isMirrored ? RoundLength() - time : time, isSilent);
}

void TweenRun::Complete(bool isSilent) {
    // A callback told on the way to the end may ask for completion again; isEnding stops it from
    // starting over.
    if (IsOver() || isEnding) return;
    isEnding = true;
    // In round 4 this makes 5 rounds, so that Length is the end of the present one.
    if (loops < 0) loops = round + 1;
    GoTo(Length(), isSilent);
    isEnding = false;
}

void TweenRun::Restart(float seconds) {
    if (IsOver()) return;
    delay = 0;
    duration = seconds;
    elapsed = 0;
    round = 0;
    place = Place::Before;
    hasBegun = false;
}

void TweenRun::Release() {
    for (Event<>* event : {&onStart, &onUpdate, &onStep, &onComplete}) event->Clear();
    onWaypoint.Clear();
}

float TweenRun::Factor(double time) const {
    // Without a duration there is no way between: the value is at its start before time 0 and at
    // its end from then on.
    const float progress = duration > 0 ? static_cast<float>(time / duration) : time < 0 ? 0 : 1;
    const float factor = ease == Ease::Curve ? curve.Evaluate(progress * curve.Duration()) : Eased(ease, progress);
    // Each round adds a whole way: a quarter into round 2 the factor is 2.25.
    return loopType == LoopType::Incremental ? factor + static_cast<float>(round) : factor;
}

void TweenRun::Tell(const Event<>& event, const char* name) {
    if (!event.IsEmpty()) Guarded(name, [&] { event.Raise(); });
}

}  // namespace Engine
