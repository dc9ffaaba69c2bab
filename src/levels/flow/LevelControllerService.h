#pragma once

#include <memory>
#include <vector>

#include "game/ILevelControllerService.h"

namespace Trazzle {

class ILevelEnvironment;
class IPlayerStatisticService;
class LevelSkullAnnouncersController;
class LevelSkullCollectController;

class LevelControllerService final : public Engine::Tracked, public ILevelControllerService {
public:
    NamedController<LevelSkullAnnouncersController> SkullAnnouncer;
    NamedController<LevelSkullCollectController> SkullCollector;
    NamedController<DrawModeLevelController> BossDrawController;
    NamedController<DrawModeLevelController> BonusDrawController;

    // Makes them all: a new controller gets its line here.
    LevelControllerService(ILevelEnvironment& levelEnvironment, IPlayerStatisticService& playerStatisticService);

    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override;

private:
    template <class T>
    T& Add(std::shared_ptr<T> controller);
    template <class T, class... Args>
    T& Add(Args&&... args);
    // Those that are a T, too, in the same order.
    template <class T>
    std::vector<T*> OfKind() const;

    void ChangeLevelState(LevelState state) { OnLevelStateChanged.Raise(state); }

    std::vector<std::shared_ptr<ILevelController>> controllers;
    std::vector<IInitialStateReturn*> stateReturnableControllers;
    std::vector<ILevelStateChangeReporter*> levelStateReporters;
};

}  // namespace Trazzle
