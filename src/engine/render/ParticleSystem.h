#pragma once

#include <optional>

#include "engine/render/Particles.h"
#include "engine/render/Renderer.h"

namespace Engine {

// Small pictures that come, fly and fade: bursts, smoke, sparkles. One for each node; systems on the nodes below are
// its children, and every call takes them along unless told otherwise.
//
// The same seed of Random::Shared() and the same steps give the same picture.
class ParticleSystem final : public Renderer {
public:
    // From the start, or on from a pause. While more particles are to come it just goes on, unless it was cleared.
    // Does nothing when the node is not active.
    void Play(bool withChildren = true);
    // No new particles come; the living ones run out.
    void Stop(bool withChildren = true);
    void Pause(bool withChildren = true);
    // Removes the living particles. The next call of Play starts anew.
    void Clear(bool withChildren = true);
    // Lets so many seconds pass at once and pauses there. In steps of a frame, or else in a single one.
    void Simulate(float seconds, bool withChildren = true, bool isRestarted = true, bool isFixedStep = true);

    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }
    bool IsStopped() const { return state == State::Stopped; }
    // Particles are there or may still come. A looping one stays alive until it is stopped.
    bool IsAlive(bool withChildren = true) const;
    size_t ParticleCount() const { return particles.Count(); }
    // Seconds since the start of this round, negative during the delay.
    float Time() const { return time; }
    void SetTime(float value) { time = value; }

    bool IsLooping() const { return isLooping; }
    void SetLooping(bool value) { isLooping = value; }
    // Tints every particle, also the living ones.
    Color StartColor() const { return startColor; }
    void SetStartColor(Color value) { startColor = value; }
    float StartDelay() const { return startDelay; }
    void SetStartDelay(float value) { startDelay = value; }
    void SetSimulationSpeed(float value) { simulationSpeed = value; }
    // Starts by itself whenever its node is activated.
    void SetPlaysOnEnable(bool value) { playsOnEnable = value; }

    // All else that is authored; changes count for the particles to come.
    ParticleRecipe& Recipe() { return recipe; }
    EmissionShape& Shape() { return recipe.shape; }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    enum class State { Stopped, Playing, Paused };

    void Restart();
    float Duration() const;
    bool HasMoreToCome() const { return state != State::Stopped && (isLooping || time < Duration()); }
    // Where particles live: in the world or in the node.
    Matrix Place() const;
    void Advance(float seconds);
    void Emit(float seconds);
    void EmitBetween(float from, float to, float untilEnd);
    void EmitOnWay(float seconds);
    // The lateness says how long ago, within the running step, the particle was due.
    void AddParticle(float lateness, float step);

    ParticleRecipe recipe;
    bool isLooping = false;
    bool playsOnEnable = true;
    Color startColor;
    float startDelay = 0;
    float simulationSpeed = 1;
    bool usesUnscaledTime = false;

    State state = State::Stopped;
    bool isCleared = false;
    float time = 0;
    float owed = 0;                    // the part of the next particle that is due already
    float owedOnWay = 0;               // the same for those that come with the way
    std::optional<Vector2> lastPlace;  // nothing before the first particles
    Random random{0};
    Particles particles;
};

}  // namespace Engine
