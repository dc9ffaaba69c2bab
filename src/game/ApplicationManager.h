#pragma once

#include <vector>

#include "core/init/SingletonSceneActor.h"
#include "game/ManagerInterfaces.h"

namespace Modules::UiKit {
class LoaderScreen;
}

namespace Trazzle {

// The entry of the game, in its first scene: starts the module services, the publisher layer, the game's own services
// and the managers, hides the loader, and then announces that the application has started.
class ApplicationManager final : public Modules::General::SingletonSceneActor<ApplicationManager> {
public:
    static inline Engine::Event<> OnApplicationStarted;
    static inline Engine::Event<> OnApplicationMemoryWarning;
    // Once after an update; not on the first run.
    static inline Engine::Event<> OnApplicationVersionChanged;

    // Begins the game: first the frame dispatcher, then the scene with this object in it.
    static void OpenFirstScene();
    void ShowLoader();

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnEnabled() override;

private:
    using Blueprints = std::vector<Engine::Ref<Engine::Node>>;

    void LoadPublisherLayer();
    void GameCtrl_OnLoaded();
    void ApplyPublisherConfiguration();
    void StartGame();
    void CreateManagers(const Blueprints& blueprints);
    void CheckVersion();
    void LoaderScreen_OnLoaderHide();
    void HandleMemoryWarning();
    void HandleQuit();

    void PassUpdate(float deltaTime);
    void PassFixedUpdate(float deltaTime);
    void PassLateUpdate(float deltaTime);

    Blueprints preLoadedManagersBlueprints;
    Blueprints postLoadedManagersBlueprints;
    Engine::Ref<Engine::Node> uiKitManagerBlueprint;
    Engine::Ref<Modules::UiKit::LoaderScreen> loaderScreen;

    std::vector<IFixedUpdatable*> fixedUpdatableManagers;
    std::vector<IUpdatable*> updatableManagers;
    std::vector<ILateUpdatable*> lateUpdatableManagers;
    bool isApplicationStarted = false;
};

}  // namespace Trazzle
