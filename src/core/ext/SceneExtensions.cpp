#include "core/ext/SceneExtensions.h"

#include <charconv>
#include <limits>

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Template.h"

namespace Modules::General {

static const Engine::ComponentClass<Box2dColliderScaler> box2dColliderScaler("Box2dColliderScaler");

void SceneNodeExtension::SetSortingLayerRecursively(Engine::Node* node, int newLayer, std::optional<int> newOrder) {
    if (!node) return;
    for (auto* renderer : node->GetAllBelow<Engine::Renderer>(true)) {
        renderer->SetSortingLayer(newLayer);
        if (newOrder) renderer->SetSortingOrder(*newOrder);
    }
}

Engine::Node* KilnClassesExtension::Instantiate(const std::string& path, Engine::Node* parent) {
    const auto* source = Engine::Assets::Load<Engine::Node>(path);
    return source ? &Engine::Instantiate(*source, parent) : nullptr;
}

void KilnClassesExtension::FillParent(Engine::Node& transform) {
    auto* rect = transform.Get<Engine::RectTransform>();
    if (!rect) return;
    rect->SetAnchors({0, 0}, {1, 1});
    rect->SetOffsetMin({0, 0});
    rect->SetOffsetMax({0, 0});
    transform.SetLocalScale({1, 1, 1});
}

void KilnClassesExtension::LocalReset(Engine::Node& transform, float z) {
    transform.SetLocalPosition({0, 0, z});
    transform.SetLocalRotation({});
    transform.SetLocalScale({1, 1, 1});
}

void KilnClassesExtension::GlobalReset(Engine::Node& transform, float z) {
    transform.SetPosition({0, 0, z});
    transform.SetRotation({});
    SetGlobalScale(transform, {1, 1, 1});
}

void KilnClassesExtension::SetGlobalScale(Engine::Node& transform, Engine::Vector3 scale) {
    transform.SetLocalScale({1, 1, 1});
    const Engine::Vector3 world = transform.WorldScale();
    const auto divided = [](float wanted, float present) {
        return wanted / (Engine::Approximately(present, 0) ? std::numeric_limits<float>::denorm_min() : present);
    };
    transform.SetLocalScale({divided(scale.x, world.x), divided(scale.y, world.y), divided(scale.z, world.z)});
}

std::string TransformExtension::FullTransformName(const Engine::Node* node) {
    return node ? FullTransformName(node->Parent()) + "/" + node->Name() : std::string();
}

void SceneNodeAnimationExtension::PlayFX(Engine::Node& node) {
    for (auto* particles : node.GetAllBelow<Engine::ParticleSystem>()) particles->Play(false);
}

void SceneNodeAnimationExtension::StopFX(Engine::Node& node, bool cleanup) {
    for (auto* particles : node.GetAllBelow<Engine::ParticleSystem>()) {
        particles->Stop(false);
        if (cleanup) particles->Clear();
    }
}

void SceneNodeAnimationExtension::ResetFX(Engine::Node& node) {
    for (auto* particles : node.GetAllBelow<Engine::ParticleSystem>()) {
        particles->Clear(false);
        particles->Play(false);
    }
}

void SceneNodeAnimationExtension::SpeedFX(Engine::Node& node, float speed) {
    for (auto* particles : node.GetAllBelow<Engine::ParticleSystem>()) particles->SetSimulationSpeed(speed);
}

namespace {

const char* LightmapKey(const Engine::Material& material) {
    return material.Has("_Lightmap") ? "_Lightmap" : material.Has("_AO") ? "_AO" : nullptr;
}

}  // namespace

Engine::Texture* MaterialExtension::GetLightmapTexture(const Engine::Material& material) {
    const char* key = LightmapKey(material);
    return key ? material.GetTexture(key) : nullptr;
}

void MaterialExtension::SetLightmapTexture(Engine::Material& material, Engine::Texture* texture) {
    if (const char* key = LightmapKey(material)) material.SetTexture(key, texture);
}

Version BaseExtension::ToVersion(std::string_view text) {
    Version version;
    int* const parts[] = {&version.Major, &version.Minor, &version.Build, &version.Revision};
    size_t count = 0;
    for (const char *at = text.data(), *const end = at + text.size();; ++at) {
        const bool isNumber = count < std::size(parts) && at < end && *at != '-';
        const auto [rest, error] = isNumber ? std::from_chars(at, end, *parts[count++])
                                            : std::from_chars_result{at, std::errc::invalid_argument};
        if (error != std::errc() || (rest < end && *rest != '.') || (rest == end && count < 2))
            throw std::invalid_argument("Not a version: " + std::string(text));
        if (rest == end) return version;
        at = rest;
    }
}

void Box2dColliderScaler::Fields(Engine::FieldVisitor& visit) { FIELDS(rootTransform, rootCollider); }

void Box2dColliderScaler::OnEnabled() {
    if (!rootTransform) rootTransform = Get<Engine::RectTransform>();
    if (!rootCollider) rootCollider = Get<Engine::BoxCollider>();
    if (rootTransform) rootTransform->OnDimensionsChanged().Add(this, &Box2dColliderScaler::Refresh);
    Refresh();
}

void Box2dColliderScaler::OnDisabled() {
    if (rootTransform) rootTransform->OnDimensionsChanged().Remove(this, &Box2dColliderScaler::Refresh);
}

void Box2dColliderScaler::Refresh() {
    if (!rootTransform || !rootCollider) return;
    rootCollider->SetSize(rootTransform->Size());
    rootCollider->SetOffset(rootTransform->LocalRect().Center());
}

}  // namespace Modules::General
