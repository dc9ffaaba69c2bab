#pragma once

#include <span>

#include "engine/animation/Tween.h"
#include "engine/base/Event.h"
#include "engine/base/Log.h"

namespace Engine {

enum class TweenClock { Scaled, Unscaled, PhysicsStep };

// What stands behind a handle: a stretch of time with a delay and rounds, which writes something while it passes.
// For the files of this folder only.
class TweenRun {
public:
    // Sums of frames miss a moment by less than this.
    static constexpr double Hair = 1e-5;

    explicit TweenRun(float duration) : duration(duration) {}
    virtual ~TweenRun() = default;

    Key id;
    Key target;
    Life life;  // of the target
    TweenClock clock = TweenClock::Scaled;
    float delay = 0;
    float duration;  // of one round
    float timeScale = 1;
    int loops = 1;
    LoopType loopType = LoopType::Restart;
    Ease ease = DefaultEase;
    Curve curve;
    bool isPaused = false;
    bool isPart = false;  // of a sequence, which drives it

    Event<> onStart;
    Event<> onUpdate;
    Event<> onStep;
    Event<int> onWaypoint;
    Event<> onComplete;

    struct Part {
        double start;
        std::shared_ptr<TweenRun> run;
    };
    virtual std::span<const Part> Parts() const { return {}; }

    bool Has(Key key) const { return key && (id == key || target == key); }
    bool IsOver() const { return isKilled || place == Place::After; }
    bool IsKilled() const { return isKilled; }
    bool IsBefore() const { return place == Place::Before; }
    // The whole of it: delay and all rounds.
    double Length() const { return delay + RoundLength() * loops; }
    double Elapsed() const { return elapsed; }

    void Advance(double seconds);
    // Goes to a moment of its length, either way. What lies on the way back is undone silently.
    void GoTo(double moment, bool isSilent);
    void Complete(bool isSilent);
    // Begins anew at once, with new start values and another duration.
    void Restart(float seconds);
    virtual void Kill() { isKilled = true; }
    // Lets go of everything that callbacks hold. For one that is over.
    virtual void Release();

protected:
    // Takes the start values. Once, when the delay has passed.
    virtual void Begin() {}
    // Shows a moment of the present round; a negative one takes back everything.
    virtual void Show(double, bool /*isSilent*/) {}
    // The present round does not go on where the last one ended: comes to its start, or on the way back to its end.
    virtual void Jump(bool /*toStart*/) {}
    virtual bool HasLostItsTarget() const { return life.IsGone(); }

    // How far a value is on its way from its start to its end.
    float Factor(double time) const;

private:
    enum class Place { Before, Inside, After };

    double RoundLength() const;
    void CrossRound(int direction, bool isSilent);
    void ShowRound(double time, bool isSilent);
    bool IsAtEnd(double time) const;
    static void Tell(const Event<>& event, const char* name);

    Place place = Place::Before;
    double elapsed = 0;
    int round = 0;
    bool hasBegun = false;
    bool isEnding = false;
    bool isKilled = false;
};

}  // namespace Engine
