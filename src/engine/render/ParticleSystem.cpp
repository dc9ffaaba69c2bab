#include "engine/render/ParticleSystem.h"

#include "engine/base/Clock.h"

namespace Engine {

namespace {

const ComponentClass<ParticleSystem> particleSystem("ParticleSystem");

constexpr float FixedStep = 1.0f / 60;
// So that indices of 16 bits always suffice.
constexpr int MostParticles = 16000;
constexpr float ShortestDuration = 0.01f;

// Calls the same on the nearest systems below, which pass it on.
template <class F>
void ForEachBelow(const Node& node, const F& call) {
    for (size_t i = 0; i < node.ChildCount(); ++i) {
        const Node& child = node.Child(i);
        if (ParticleSystem* system = child.Get<ParticleSystem>()) {
            call(*system);
        } else {
            ForEachBelow(child, call);
        }
    }
}

}  // namespace

void ParticleSystem::Play(bool withChildren) {
    if (IsRunning()) {
        if (isCleared || (state != State::Paused && !HasMoreToCome())) Restart();
        state = State::Playing;
    }
    if (withChildren) ForEachBelow(Owner(), [](ParticleSystem& system) { system.Play(); });
}

void ParticleSystem::Stop(bool withChildren) {
    state = State::Stopped;
    if (withChildren) ForEachBelow(Owner(), [](ParticleSystem& system) { system.Stop(); });
}

void ParticleSystem::Pause(bool withChildren) {
    if (state == State::Playing) state = State::Paused;
    if (withChildren) ForEachBelow(Owner(), [](ParticleSystem& system) { system.Pause(); });
}

void ParticleSystem::Clear(bool withChildren) {
    particles.Clear();
    isCleared = true;
    if (withChildren) ForEachBelow(Owner(), [](ParticleSystem& system) { system.Clear(); });
}

void ParticleSystem::Simulate(float seconds, bool withChildren, bool isRestarted, bool isFixedStep) {
    if (IsRunning()) {
        if (isRestarted) {
            particles.Clear();
            Restart();
        }
        state = State::Playing;
        for (float left = seconds; left > 0;) {
            const float step = isFixedStep ? std::min(left, FixedStep) : left;
            Advance(step);
            left -= step;
        }
        state = State::Paused;
    }
    if (!withChildren) return;
    ForEachBelow(Owner(), [&](ParticleSystem& system) { system.Simulate(seconds, true, isRestarted, isFixedStep); });
}

bool ParticleSystem::IsAlive(bool withChildren) const {
    if (IsRunning() && (HasMoreToCome() || particles.Count() > 0)) return true;
    bool isAnyAlive = false;
    if (withChildren)
        ForEachBelow(Owner(), [&](const ParticleSystem& system) { isAnyAlive = isAnyAlive || system.IsAlive(); });
    return isAnyAlive;
}

void ParticleSystem::Restart() {
    time = -startDelay;
    owed = owedOnWay = 0;
    isCleared = false;
    lastPlace.reset();  // whoever starts it may still carry it to its place
    random.Seed(Random::Shared().Next());
}

void ParticleSystem::OnEnabled() {
    Renderer::OnEnabled();
    if (playsOnEnable) Play(false);
}

void ParticleSystem::OnDisabled() {
    Renderer::OnDisabled();
    state = State::Stopped;
    particles.Clear();
    lastPlace.reset();
}

void ParticleSystem::OnLateUpdate() {
    if (state == State::Paused || (state == State::Stopped && particles.Count() == 0)) return;
    Advance((usesUnscaledTime ? Clock::UnscaledDeltaTime() : Clock::DeltaTime()) * simulationSpeed);
}

float ParticleSystem::Duration() const { return std::max(recipe.duration, ShortestDuration); }

Matrix ParticleSystem::Place() const {
    if (!recipe.isInWorld) return Owner().World();
    Matrix world;
    world.origin.z = Owner().Position().z;
    return world;
}

void ParticleSystem::Advance(float seconds) {
    if (!(seconds > 0)) return;
    const Matrix& node = Owner().World();
    // Down in the world, as long as the node's unit, seen in the space of the particles.
    const Vector2 axes[] = {node.right.XY().Normalized(), node.up.XY().Normalized()};
    const Vector2 down = recipe.isInWorld ? Vector2(0, -node.up.Length()) : Vector2(-axes[0].y, -axes[1].y);
    particles.Move(recipe, down * recipe.gravity, seconds);
    if (!lastPlace) lastPlace = node.origin.XY();
    if (state == State::Playing) Emit(seconds);
    lastPlace = node.origin.XY();
    if (state == State::Playing && !HasMoreToCome() && particles.Count() == 0) state = State::Stopped;
}

void ParticleSystem::Emit(float seconds) {
    if (time < 0) {
        const float wait = std::min(seconds, -time);
        time += wait;
        seconds -= wait;
    }
    if (seconds > 0 && HasMoreToCome()) EmitOnWay(seconds);
    while (seconds > 0 && HasMoreToCome()) {
        if (time >= Duration()) time = 0;
        const float piece = std::min(seconds, Duration() - time);
        EmitBetween(time, time + piece, seconds);
        time += piece;
        seconds -= piece;
    }
}

void ParticleSystem::EmitBetween(float from, float to, float untilEnd) {
    for (const ParticleBurst& burst : recipe.bursts) {
        if (burst.time < from || burst.time >= to) continue;
        for (int i = RoundToInt(burst.count.Pick(random)); i > 0; --i)
            AddParticle(untilEnd - (burst.time - from), untilEnd);
    }
    if (recipe.rate <= 0) return;
    owed += recipe.rate * (to - from);
    for (; owed >= 1; owed -= 1) AddParticle(untilEnd - (to - from) + (owed - 1) / recipe.rate, untilEnd);
}

void ParticleSystem::EmitOnWay(float seconds) {
    const float way = Distance(*lastPlace, Owner().Position().XY()) * recipe.ratePerUnit;
    if (!(way > 0)) return;
    owedOnWay = std::min(owedOnWay + way, static_cast<float>(MostParticles));
    for (; owedOnWay >= 1; owedOnWay -= 1) AddParticle((owedOnWay - 1) / way * seconds, seconds);
}

void ParticleSystem::AddParticle(float lateness, float step) {
    if (particles.Count() >= static_cast<size_t>(std::clamp(recipe.mostParticles, 0, MostParticles))) return;
    const EmissionShape::Start start = recipe.shape.Pick(random);
    Particle particle;
    particle.position = start.position;
    particle.velocity = start.direction * recipe.speed.Pick(random);
    particle.lifetime = std::max(recipe.lifetime.Pick(random), ShortestDuration);
    particle.size = recipe.size.Pick(random);
    particle.rotation = recipe.rotation.Pick(random);
    particle.spin = recipe.spin.Pick(random);
    particle.flutter = recipe.flutter.Pick(random);
    if (!recipe.palette.empty())
        particle.color = recipe.palette[static_cast<size_t>(random.Range(0, static_cast<int>(recipe.palette.size())))];
    if (!recipe.sprites.empty())
        particle.sprite = static_cast<uint32_t>(random.Range(0, static_cast<int>(recipe.sprites.size())));

    if (recipe.isInWorld) {
        const Matrix& node = Owner().World();
        const Vector2 right = node.right.XY(), up = node.up.XY();
        const Vector2 wayBack = (*lastPlace - node.origin.XY()) * (lateness / step);
        particle.position = node.Point(particle.position) + wayBack;
        particle.velocity = right * particle.velocity.x + up * particle.velocity.y;
        particle.size *= up.Length();
        particle.rotation += AngleOf(right);
    }
    particle.position += particle.velocity * lateness;
    particle.age = lateness;
    if (particle.age < particle.lifetime) particles.Add(particle);
}

Rect ParticleSystem::Bounds() const { return particles.Bounds(recipe, Place()); }

void ParticleSystem::Draw(DrawList& list) {
    if (particles.Count() == 0) return;
    const Matrix place = Place();
    if (!list.Sees(particles.Bounds(recipe, place))) return;
    DrawState state;
    state.material = SharedMaterial();
    particles.Draw(list, Key(), state, recipe, place, startColor);
}

void ParticleSystem::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(isLooping, playsOnEnable, startColor, startDelay, simulationSpeed, usesUnscaledTime);
    recipe.Fields(visit);
}

}  // namespace Engine
