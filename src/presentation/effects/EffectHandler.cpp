/*
 * Drives the particle systems and trails of one effect together and returns them to their template
 * state between loans. OnCreated collects the parts and notes their setup; a borrower then plays,
 * tints, delays or sorts them. OnPush undoes those changes before it tells its listeners. Sorting
 * works on a list of renderers that is built on first request, together with the values to go back
 * to.
 */
#include "presentation/effects/EffectHandler.h"

#include <algorithm>

#include "engine/scene/Layers.h"
#include "engine/ui/Canvas.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle::Effects {

static const Engine::ComponentClass<EffectHandler> effectHandler("EffectHandler");

void EffectHandler::Fields(Engine::FieldVisitor& visit) { FIELDS(tint, particleSystems, trailsRenderers); }

void EffectHandler::OnCreated() {
    // One listed part of either kind is enough to switch the search off.
    if (particleSystems.empty() && trailsRenderers.empty()) FillAllFields();
    // Has to come before the setups are noted: the tint then counts as the template's colour and
    // RestoreSetup brings it back.
    if (tint) SetColor(*tint);
    for (const auto& system : particleSystems) {
        // A missing system gets an entry too, because RestoreSetup pairs both lists by index.
        setups.push_back(system ? Setup{system->IsLooping(), system->StartColor(), system->StartDelay()} : Setup());
    }
}

// The nodes below become active only after this one.
void EffectHandler::FillAllFields() {
    for (Engine::ParticleSystem* system : Owner().GetAllBelow<Engine::ParticleSystem>(true))
        particleSystems.push_back(system);
    for (Engine::TrailRenderer* trail : Owner().GetAllBelow<Engine::TrailRenderer>(true))
        trailsRenderers.push_back(trail);
}

const std::vector<EffectHandler::RendererInfo>& EffectHandler::ParticlesRenderers() {
    // The noted sorting is what OnPush restores, so a renderer's sorting should be changed through
    // the methods here, which ask for this list first.
    if (!particlesRenderers.empty()) return particlesRenderers;
    const auto note = [this](Engine::Renderer& renderer) {
        particlesRenderers.push_back({&renderer, renderer.SortingOrder(), renderer.SortingLayer()});
    };
    VisitAllParticleSystems(note);
    VisitAllTrailsRenderers(note);
    return particlesRenderers;
}

bool EffectHandler::IsAlive() const {
    // Trails do not count: an effect without particle systems is never alive, and
    // EffectAliveHandler gives it back at its next look.
    return std::any_of(particleSystems.begin(), particleSystems.end(), [](const auto& s) { return s && s->IsAlive(); });
}
bool EffectHandler::IsPlaying() const {
    return std::any_of(particleSystems.begin(), particleSystems.end(),
                       [](const auto& s) { return s && s->IsPlaying(); });
}
bool EffectHandler::IsPaused() const {
    // True as well for an effect without particle systems, and so is IsStopped.
    return std::all_of(particleSystems.begin(), particleSystems.end(),
                       [](const auto& s) { return !s || s->IsPaused(); });
}
bool EffectHandler::IsStopped() const {
    return std::all_of(particleSystems.begin(), particleSystems.end(),
                       [](const auto& s) { return !s || s->IsStopped(); });
}

void EffectHandler::Play(bool isPlayWithChildrens, bool withClear) {
    if (withClear) Clear();
    VisitAllParticleSystems([&](Engine::ParticleSystem& system) { system.Play(isPlayWithChildrens); });
    // Stop switches the nodes of the trails off, so they have to be switched on again here.
    VisitAllTrailsRenderers([](Engine::TrailRenderer& trail) { CommonUtility::SetObjectActive(&trail.Owner(), true); });
}

void EffectHandler::Stop() {
    VisitAllParticleSystems([](Engine::ParticleSystem& system) { system.Stop(); });
    VisitAllTrailsRenderers(
        [](Engine::TrailRenderer& trail) { CommonUtility::SetObjectActive(&trail.Owner(), false); });
}

void EffectHandler::Pause() {
    VisitAllParticleSystems([](Engine::ParticleSystem& system) { system.Pause(); });
}

void EffectHandler::Clear() {
    VisitAllParticleSystems([](Engine::ParticleSystem& system) { system.Clear(); });
    VisitAllTrailsRenderers([](Engine::TrailRenderer& trail) { trail.Clear(); });
}

void EffectHandler::Simulate(float time, bool isWithChildrens, bool isNeedRestart, bool isFixedTimeStep) {
    VisitAllParticleSystems([&](Engine::ParticleSystem& system) {
        system.Simulate(time, isWithChildrens, isNeedRestart, isFixedTimeStep);
    });
    VisitAllTrailsRenderers([](Engine::TrailRenderer& trail) { CommonUtility::SetObjectActive(&trail.Owner(), true); });
}

void EffectHandler::SetLoop(bool loop) {
    VisitAllParticleSystems([loop](Engine::ParticleSystem& system) { system.SetLooping(loop); });
}

Engine::Color EffectHandler::Color() const {
    const bool hasFirst = !particleSystems.empty() && particleSystems.front();
    return hasFirst ? particleSystems.front()->StartColor() : Engine::Color(0, 0, 0, 0);
}

void EffectHandler::SetColor(Engine::Color value) {
    VisitAllParticleSystems([value](Engine::ParticleSystem& system) { system.SetStartColor(value); });
}

void EffectHandler::AddFxsDelay(float value) {
    // Added to the present delay, so repeated calls add up until the effect goes back to the pool.
    VisitAllParticleSystems(
        [value](Engine::ParticleSystem& system) { system.SetStartDelay(system.StartDelay() + value); });
}

void EffectHandler::SettleBelow(const Engine::Node& parent) {
    Owner().SetLayerOfTree(parent.Layer());
    // Climbs to the nearest canvas that draws itself, since a nested one may leave the drawing to
    // a canvas above it.
    const Engine::Canvas* canvas = Engine::Canvas::Of(parent);
    while (canvas && !canvas->DrawsItself()) canvas = Engine::Canvas::Of(*canvas->Owner().Parent());
    SetUnit(canvas ? canvas->ReferencePixelsPerUnit() : 1);
    // Outside a canvas the scale goes back to unit 1, but the sorting stays as it is.
    if (!canvas) return;
    for (const RendererInfo& info : ParticlesRenderers()) {
        if (info.renderer) info.renderer->SetSortingLayer(canvas->SortingLayer());
    }
    SortFrom(canvas->SortingOrder() + 1);
}

// The root's own scale belongs to whoever plays the effect.
void EffectHandler::SetUnit(float value) {
    // Scales by the ratio of new to old unit, so nothing piles up. Going from 1 to 100 multiplies
    // the children by 100, and going back to 1 multiplies them by 0.01. The unit outlives a loan,
    // and the next SettleBelow starts from it.
    const float change = value / std::exchange(unit, value);
    if (change == 1) return;
    for (Engine::Node* part : Owner().Children()) {
        part->SetLocalPosition(part->LocalPosition() * change);
        part->SetLocalScale(part->LocalScale() * change);
    }
}

void EffectHandler::SortFrom(int order) {
    // Noted orders 3, 5 and 8 with a start of 11 become 11, 13 and 16. Working from the noted
    // orders makes repeated calls give the same result. For an empty list this is the end
    // iterator, which the loop then never reads.
    const auto lowest = std::ranges::min_element(ParticlesRenderers(), {}, &RendererInfo::initialSortingOrder);
    for (const RendererInfo& info : ParticlesRenderers()) {
        if (info.renderer)
            info.renderer->SetSortingOrder(info.initialSortingOrder - lowest->initialSortingOrder + order);
    }
}

// Puts all parts on one order, so their places among each other are lost until SortFrom or OnPush
// sets them again.
void EffectHandler::SetSortingOrder(int value) {
    for (const RendererInfo& info : ParticlesRenderers()) {
        if (info.renderer) info.renderer->SetSortingOrder(value);
    }
}

void EffectHandler::AddSortingOrder(int signedValue) {
    for (const RendererInfo& info : ParticlesRenderers()) {
        // Counts from the present order, not the noted one, so calls add up and RemoveSortingOrder
        // with the same value takes one back.
        if (info.renderer) info.renderer->SetSortingOrder(info.renderer->SortingOrder() + signedValue);
    }
}

void EffectHandler::ChangeSortingLayer(std::string_view layerName) {
    const int layer = Engine::Layers::FindSorting(layerName);
    for (const RendererInfo& info : ParticlesRenderers()) {
        if (info.renderer) info.renderer->SetSortingLayer(layer);
    }
}

void EffectHandler::OnPop() {
    inPool = false;
    // A loan from an earlier turn holds the old number and keeps reading as missing, even though
    // the effect is out of the pool again.
    ++loanNumber;
}

void EffectHandler::RestoreSetup() {
    for (size_t i = 0; i < setups.size(); ++i) {
        if (!particleSystems[i]) continue;
        particleSystems[i]->SetLooping(setups[i].isLooping);
        particleSystems[i]->SetStartColor(setups[i].startColor);
        particleSystems[i]->SetStartDelay(setups[i].startDelay);
    }
}

void EffectHandler::OnPush() {
    // Reads the field itself, so that an effect whose renderers nobody asked for does not build
    // the list here.
    for (const RendererInfo& info : particlesRenderers) {
        if (!info.renderer) continue;
        info.renderer->SetSortingOrder(info.initialSortingOrder);
        info.renderer->SetSortingLayer(info.initialSortingLayer);
    }
    RestoreSetup();
    Stop();
    Clear();
    // Set before the event is raised, so that a listener with an EffectLoan on this effect already
    // finds it missing.
    inPool = true;
    OnPushed.Raise(*this);
}

}  // namespace Trazzle::Effects
