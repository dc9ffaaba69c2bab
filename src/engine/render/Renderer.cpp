#include "engine/render/Renderer.h"

#include "engine/scene/Layers.h"

namespace Engine {

namespace {

std::vector<Renderer*>& Running() {
    static std::vector<Renderer*> renderers;
    return renderers;
}

}  // namespace

const std::vector<Renderer*>& Renderer::All() { return Running(); }

void Renderer::OnEnabled() {
    std::vector<Renderer*>& running = Running();
    const auto isOlder = [](const Renderer* a, const Renderer* b) { return a->InstanceId() < b->InstanceId(); };
    running.insert(std::upper_bound(running.begin(), running.end(), this, isOlder), this);
}

void Renderer::OnDisabled() { std::erase(Running(), this); }

void Renderer::Fields(FieldVisitor& visit) {
    visit("sortingLayer", sortingLayer, Layers::SortingNames());
    FIELDS(sortingOrder);
    visit("material", material.Shared());
}

}  // namespace Engine
