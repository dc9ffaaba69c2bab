#pragma once

#include <string>
#include <vector>

#include "core/init/SingletonSceneActor.h"
#include "core/pool/CommonPoolHelper.h"
#include "game/ManagerInterfaces.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle::Effects {

class EffectAliveHandler;

// How an effect is placed: as it comes, or by numbers of its parent's space or of the world.
enum class TransformMode { None = 0, Local = 1, World = 2 };
ENUM_NAMES(TransformMode, None, Local, World)

// Lends out the effects of the game by their keys (see EffectKeys) and takes them back.
//
//     EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxObjectBombExplosion, place);
class EffectManager final : public Modules::General::SingletonSceneActor<EffectManager>,
                            public IInitializable,
                            public IUpdatable {
public:
    using Vector3 = Engine::Vector3;
    using Quaternion = Engine::Quaternion;

    EffectManager();
    ~EffectManager() override;

    // Before this, no effect is given.
    void Initialize() override;
    void CustomUpdate(float deltaTime) override;

    // Takes an effect and places it, below the manager without a parent; the caller plays it. Nothing for an empty or
    // unknown key.
    //
    // It comes back by itself when its last particle has died. One that loops, by its template or because
    // shouldOverrideLoops makes isLooped count, stays until somebody returns it.
    EffectLoan CreateSystem(const std::string& effectName, bool isLooped, Vector3 position, Quaternion rotation,
                            Engine::Node* parent, TransformMode transformMode, bool shouldOverrideLoops);
    // Creates and plays one that ends by itself. A level that ends takes it back.
    EffectLoan PlaySystemOnce(const std::string& name, Vector3 position, Quaternion rotation = {},
                              Engine::Node* parent = nullptr, TransformMode transformMode = TransformMode::World);
    // The same with a place in the drawing order; levels do not care for it.
    void PlaySystemOnce(const std::string& name, Vector3 position, Quaternion rotation, int sortingLayerID, int order,
                        Engine::Node* parent = nullptr, TransformMode transformMode = TransformMode::World);
    // An effect that is back already stays untouched.
    void ReturnHandlerToPool(const EffectLoan& handler);

    // Give the parts of an effect the next orders from the given one on, as they lie above each other now.
    void SortSystem(const EffectLoan& system, int order);
    void SortSystem(const EffectLoan& system, int sortingLayerID, int order);
    void SetLayer(const EffectLoan& system, int sortingLayerID);
    // The same for a particle system and all below it.
    void SortSystem(Engine::ParticleSystem& system, int order);
    void SortSystem(Engine::ParticleSystem& system, int sortingLayerID, int order);
    void SetLayer(Engine::ParticleSystem& system, int sortingLayerID);
    void SetLoop(Engine::ParticleSystem& system, bool loop);

    Pool::IPoolHelper<std::string, EffectHandler>* PoolHelper() const { return poolHelper.get(); }
    EffectAliveHandler* AliveHandler() const { return aliveHandler.get(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    using Links = Engine::OrderedMap<std::string, Modules::General::AssetLink>;

    Links FillParticlesDictionary() const;
    void Sort(int order);

    std::vector<Modules::General::AssetLink> systemHandlersAssetsLink;
    std::vector<Engine::Renderer*> sortingList;  // kept for its room
    std::unique_ptr<Pool::IPoolHelper<std::string, EffectHandler>> poolHelper;
    std::unique_ptr<EffectAliveHandler> aliveHandler;
};

}  // namespace Trazzle::Effects

namespace Trazzle {
using Effects::EffectHandler;
using Effects::EffectLoan;
using Effects::EffectManager;
using Effects::TransformMode;
}  // namespace Trazzle
