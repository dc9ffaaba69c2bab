#pragma once

#include <vector>

#include "core/pool/ComponentPool.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/TrailRenderer.h"

namespace Trazzle::Effects {

// Stands on the root of every effect template and drives its particle systems and trails as one.
class EffectHandler final : public Engine::Component, public Pool::IPoolCallback {
public:
    struct RendererInfo {
        Engine::Ref<Engine::Renderer> renderer;
        int initialSortingOrder;
        int initialSortingLayer;
    };

    // The effect is back in its pool.
    Engine::Event<EffectHandler&> OnPushed;

    // Everything active below the root, unless content lists something else.
    const std::vector<Engine::Ref<Engine::ParticleSystem>>& ParticleSystems() const { return particleSystems; }
    const std::vector<Engine::Ref<Engine::TrailRenderer>>& TrailsRenderers() const { return trailsRenderers; }
    // With the sorting they had when somebody asked first, which they get back in the pool.
    const std::vector<RendererInfo>& ParticlesRenderers();

    // True for any of the particle systems; the last two for all.
    bool IsAlive() const;
    bool IsPlaying() const;
    bool IsPaused() const;
    bool IsStopped() const;

    void Play(bool isPlayWithChildrens = true, bool withClear = false);
    // Trails are hidden until the next play.
    void Stop();
    void Pause();
    void Clear();
    void Simulate(float time, bool isWithChildrens = true, bool isNeedRestart = true, bool isFixedTimeStep = true);

    void SetLoop(bool loop);
    // That of the first particle system; writing tints all of them.
    Engine::Color Color() const;
    void SetColor(Engine::Color value);
    void AddFxsDelay(float value);

    // Seen by whoever sees the parent. In a canvas it is drawn right above that one, in the size of its pictures.
    void SettleBelow(const Engine::Node& parent);
    // From there on, as its parts lie above each other in the template.
    void SortFrom(int order);
    void SetSortingOrder(int value);
    void AddSortingOrder(int signedValue);
    void RemoveSortingOrder(int signedValue) { AddSortingOrder(-signedValue); }
    void ChangeSortingLayer(std::string_view layerName);

    // Those that are still there.
    template <class F>
    void VisitAllParticleSystems(F visitorCallback) const {
        for (const auto& system : particleSystems) {
            if (system) visitorCallback(*system);
        }
    }
    template <class F>
    void VisitAllTrailsRenderers(F visitorCallback) const {
        for (const auto& trail : trailsRenderers) {
            if (trail) visitorCallback(*trail);
        }
    }

    void OnPop() override;
    void OnPush() override;
    bool InPool() const override { return inPool; }
    // Grows each time the effect leaves the pool.
    int LoanNumber() const { return loanNumber; }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;

private:
    // What a borrower may change of a particle system, as the template has it.
    struct Setup {
        bool isLooping;
        Engine::Color startColor;
        float startDelay;
    };

    void FillAllFields();
    void SetUnit(float value);
    void RestoreSetup();

    std::optional<Engine::Color> tint;
    std::vector<Engine::Ref<Engine::ParticleSystem>> particleSystems;
    std::vector<Engine::Ref<Engine::TrailRenderer>> trailsRenderers;
    std::vector<RendererInfo> particlesRenderers;
    std::vector<Setup> setups;  // of the particle systems
    float unit = 1;             // how large one unit of the template is where it plays now
    bool inPool = false;
    int loanNumber = 0;
};

// An effect taken from its pool. It reads as missing as soon as the effect is back there, whoever gave it back: by then
// the same effect may play for somebody else.
class EffectLoan {
public:
    EffectLoan() = default;
    EffectLoan(std::nullptr_t) {}
    EffectLoan(EffectHandler* effect) : effect(effect), number(effect ? effect->LoanNumber() : 0) {}

    EffectHandler* Get() const {
        EffectHandler* found = effect.Get();
        return found && !found->InPool() && found->LoanNumber() == number ? found : nullptr;
    }
    explicit operator bool() const { return Get() != nullptr; }
    EffectHandler* operator->() const { return &**this; }
    EffectHandler& operator*() const {
        if (EffectHandler* found = Get()) return *found;
        throw Engine::MissingReference("EffectHandler");
    }
    // Whether there is an effect at all, on loan or back in its pool.
    bool WasGiven() const { return static_cast<bool>(effect); }
    bool operator==(const EffectLoan&) const = default;

private:
    Engine::Ref<EffectHandler> effect;
    int number = 0;
};

}  // namespace Trazzle::Effects
