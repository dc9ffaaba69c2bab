#include "presentation/effects/EffectManager.h"

#include <algorithm>

#include "engine/scene/Layers.h"
#include "presentation/effects/EffectAliveHandler.h"
#include "presentation/effects/LevelEffectManager.h"

namespace Trazzle::Effects {

using Modules::General::CustomDebug;

static const Engine::ComponentClass<EffectManager> effectManager("EffectManager");

namespace {

constexpr float checkDelay = 5;

bool IsSortingLayer(int id) { return !Engine::Layers::SortingNameOf(id).empty(); }

}  // namespace

EffectManager::EffectManager() = default;
EffectManager::~EffectManager() = default;

void EffectManager::Fields(Engine::FieldVisitor& visit) { FIELDS(systemHandlersAssetsLink); }

void EffectManager::Initialize() {
    poolHelper = std::make_unique<Pool::CommonPoolHelper<std::string, EffectHandler>>(FillParticlesDictionary());
    aliveHandler = std::make_unique<EffectAliveHandler>(*poolHelper, checkDelay);
}

EffectManager::Links EffectManager::FillParticlesDictionary() const {
    Links links;
    for (const Modules::General::AssetLink& link : systemHandlersAssetsLink) {
        if (link.IsAssetExists()) {
            links.Add(link.Name(), link);
        } else {
            CustomDebug::LogWarning("Check particles system " + link.Name());
        }
    }
    return links;
}

void EffectManager::CustomUpdate(float deltaTime) {
    if (aliveHandler) aliveHandler->CustomUpdate(deltaTime);
}

EffectLoan EffectManager::CreateSystem(const std::string& effectName, bool isLooped, Vector3 position,
                                       Quaternion rotation, Engine::Node* parent, TransformMode transformMode,
                                       bool shouldOverrideLoops) {
    if (effectName.empty()) return nullptr;
    EffectHandler* handler = poolHelper ? poolHelper->PopObject(effectName) : nullptr;
    if (!handler) {
        CustomDebug::Log("No EffectHandler on effect with name " + effectName);
        return nullptr;
    }
    if (shouldOverrideLoops) handler->SetLoop(isLooped);

    Engine::Node& node = handler->Owner();
    node.SetParent(parent ? parent : &Owner());
    handler->SettleBelow(*node.Parent());
    if (transformMode == TransformMode::World) {
        node.SetPosition(position);
        node.SetRotation(rotation.Normalized());
    } else if (transformMode == TransformMode::Local) {
        node.SetLocalPosition(position);
        node.SetLocalRotation(rotation.Normalized());
    }

    const bool isOwnedByCaller = shouldOverrideLoops && isLooped;
    if (!isOwnedByCaller) aliveHandler->BindComponent(*handler);
    return handler;
}

EffectLoan EffectManager::PlaySystemOnce(const std::string& name, Vector3 position, Quaternion rotation,
                                         Engine::Node* parent, TransformMode transformMode) {
    const EffectLoan effect = CreateSystem(name, false, position, rotation, parent, transformMode, false);
    if (!effect) return effect;
    effect->Owner().SetLocalScale({1, 1, 1});
    effect->Play(true, true);
    LevelEffectManager::MonitorEffect(effect);
    return effect;
}

void EffectManager::PlaySystemOnce(const std::string& name, Vector3 position, Quaternion rotation, int sortingLayerID,
                                   int order, Engine::Node* parent, TransformMode transformMode) {
    const EffectLoan effect = CreateSystem(name, false, position, rotation, parent, transformMode, false);
    if (!effect) return;
    SortSystem(effect, sortingLayerID, order);
    effect->Owner().SetLocalScale({1, 1, 1});
    effect->Play(true, true);
}

void EffectManager::ReturnHandlerToPool(const EffectLoan& handler) {
    if (EffectHandler* effect = handler.Get()) poolHelper->PushObject(effect);
}

void EffectManager::SortSystem(const EffectLoan& system, int order) {
    if (!system) return;
    system->VisitAllParticleSystems([this](Engine::ParticleSystem& part) { sortingList.push_back(&part); });
    Sort(order);
}

void EffectManager::SortSystem(const EffectLoan& system, int sortingLayerID, int order) {
    SortSystem(system, order);
    SetLayer(system, sortingLayerID);
}

void EffectManager::SetLayer(const EffectLoan& system, int sortingLayerID) {
    if (!system || !IsSortingLayer(sortingLayerID)) return;
    system->VisitAllParticleSystems([sortingLayerID](Engine::ParticleSystem& part) {
        if (part.IsEnabled()) part.SetSortingLayer(sortingLayerID);
    });
}

void EffectManager::SortSystem(Engine::ParticleSystem& system, int order) {
    for (Engine::ParticleSystem* part : system.Owner().GetAllBelow<Engine::ParticleSystem>())
        sortingList.push_back(part);
    Sort(order);
}

void EffectManager::SortSystem(Engine::ParticleSystem& system, int sortingLayerID, int order) {
    SortSystem(system, order);
    SetLayer(system, sortingLayerID);
}

void EffectManager::SetLayer(Engine::ParticleSystem& system, int sortingLayerID) {
    if (!IsSortingLayer(sortingLayerID)) return;
    for (Engine::ParticleSystem* part : system.Owner().GetAllBelow<Engine::ParticleSystem>()) {
        if (part->IsEnabled()) part->SetSortingLayer(sortingLayerID);
    }
}

void EffectManager::SetLoop(Engine::ParticleSystem& system, bool loop) {
    for (Engine::ParticleSystem* part : system.Owner().GetAllBelow<Engine::ParticleSystem>()) part->SetLooping(loop);
}

void EffectManager::Sort(int order) {
    std::erase_if(sortingList, [](const Engine::Renderer* part) { return !part->IsEnabled(); });
    std::stable_sort(sortingList.begin(), sortingList.end(),
                     [](const auto* a, const auto* b) { return a->SortingOrder() < b->SortingOrder(); });
    for (Engine::Renderer* part : sortingList) part->SetSortingOrder(order++);
    sortingList.clear();
}

}  // namespace Trazzle::Effects
