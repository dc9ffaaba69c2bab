/*
 * Keeps the list of enabled renderers sorted by instance id, so that entering and leaving find
 * their place by binary search.
 */
#include "engine/render/Renderer.h"

#include "engine/scene/Layers.h"

namespace Engine {

namespace {

std::vector<Renderer*>& Running() {
    static std::vector<Renderer*> renderers;
    return renderers;
}

// In order of creation, whether it is there or not.
std::vector<Renderer*>::iterator PlaceOf(const Renderer& renderer) {
    return std::ranges::lower_bound(Running(), renderer.InstanceId(), {}, &Renderer::InstanceId);
}

}  // namespace

const std::vector<Renderer*>& Renderer::All() { return Running(); }

void Renderer::OnEnabled() { Running().insert(PlaceOf(*this), this); }

void Renderer::OnDisabled() {
    const auto place = PlaceOf(*this);
    // The search may end at another renderer or past the last one, so one that is not listed
    // removes nothing.
    if (place != Running().end() && *place == this) Running().erase(place);
}

void Renderer::Fields(FieldVisitor& visit) {
    visit("sortingLayer", sortingLayer, Layers::SortingNames());
    FIELDS(sortingOrder);
    visit("material", material.Shared());
}

}  // namespace Engine
