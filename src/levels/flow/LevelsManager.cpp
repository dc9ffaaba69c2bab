#include "levels/flow/LevelsManager.h"

#include "core/store/CustomDebug.h"
#include "levels/order/GameModeExtension.h"
#include "levels/order/GameModesInfo.h"
#include "levels/progress/LevelProgressObserver.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelsManager> levelsManager("LevelsManager");

void LevelsManager::Initialize() { level->Initialize(); }

void LevelsManager::LoadLevel(GameMode gameMode, int levelIndex) { Load(gameMode, levelIndex, GameMode::None); }

void LevelsManager::LoadScene(GameMode gameMode, GameMode specifiedMode) {
    Load(gameMode, GameModeExtension::GetCurrentLevelIndex(gameMode), specifiedMode);
}

void LevelsManager::Load(GameMode gameMode, int levelIndex, GameMode sceneMode) {
    WeaponType weapon;
    GameModesInfo::TryConvertModeToWeapon(gameMode, weapon);
    level->LoadLevel(gameMode, levelIndex, false, weapon, sceneMode);
    level->OnLevelEnd.Add(this, &LevelsManager::FinishLevel);
}

void LevelsManager::PlayLevel() { level->PlayLevel(false); }
void LevelsManager::ReloadLevel() { level->PlayLevel(true); }

void LevelsManager::FinishLevel(LevelResult resultState) {
    if (!LevelStateExtension::CanFinish(level->CurrentState(), resultState))
        return Modules::General::CustomDebug::Log("Trying to finish already finished level");
    level->OnLevelEnd.Remove(this, &LevelsManager::FinishLevel);
    LevelProgressObserver::TriggerLevelStateChanged(resultState);
    level->ChangeState(LevelState::EndPlaying);
    level->FinishPlayLevel();
}

void LevelsManager::ClearLevel() {
    level->OnLevelEnd.Remove(this, &LevelsManager::FinishLevel);
    level->FinishPlayLevel();
}

void LevelsManager::UnloadLevel() {
    level->OnLevelEnd.Remove(this, &LevelsManager::FinishLevel);
    level->UnloadLevel();
}

}  // namespace Trazzle
