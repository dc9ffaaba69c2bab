#include "levels/flow/Level.h"

#include "app/services/GameServices.h"
#include "app/services/LevelControllerService.h"
#include "app/services/LevelEnvironment.h"
#include "levels/order/GameMode.h"
#include "levels/repository/LevelData.h"
#include "levels/shooting/weapons/WeaponType.h"

namespace Trazzle {

static const Engine::ComponentClass<Level> level("Level");

void Level::Initialize() {
    levelEnvironment = &GameServices::Instance()->LevelEnvironment();
    levelControllerService = &GameServices::Instance()->LevelControllerService();
}

void Level::LoadLevel(GameMode gameMode, int levelIndex, bool isEditor, WeaponType weapon, GameMode sceneMode) {
    levelEnvironment->LoadEnvironment(gameMode, levelIndex, isEditor, weapon, sceneMode, LevelType::Simple, {}, 0);
    levelControllerService->Initialize();
    levelControllerService->OnLevelStateChanged.Add(this, &Level::ChangeState);
    ChangeState(LevelState::Initialized);
}

void Level::PlayLevel(bool) { ChangeState(LevelState::Playing); }

void Level::FinishPlayLevel() {
    ChangeState(LevelState::Finished);
    UnloadLevel();
}

void Level::UnloadLevel() {
    levelControllerService->OnLevelStateChanged.Remove(this, &Level::ChangeState);
    levelControllerService->Deinitialize();
    levelEnvironment->Unload();
    ChangeState(LevelState::Unloaded);
}

void Level::ChangeState(LevelState state) {
    if (state == currentState) return;
    currentState = state;
    OnLevelStateChanged.Raise(state);
}

}  // namespace Trazzle
