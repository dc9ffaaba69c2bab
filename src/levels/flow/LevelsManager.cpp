#include "levels/flow/LevelsManager.h"

#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "levels/flow/LevelFinisherExtension.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelsManager> levelsManager("LevelsManager");

LevelsManager::LevelsManager() = default;
LevelsManager::~LevelsManager() = default;

void LevelsManager::Initialize() {
    level->Initialize();
    SceneActorLifecycle::OnQuit.Add(this, &LevelsManager::HandleQuit);
}

// Behind its result a won level isn't finished yet. It counts all the same when the player closes the game there.
void LevelsManager::HandleQuit() {
    SceneActorLifecycle::OnQuit.Remove(this, &LevelsManager::HandleQuit);
    if (level->CurrentState() != LevelState::EndPlaying) return;
    const LevelProgress* progress = GameServices::Instance()->LevelEnvironment().Progress();
    if (progress && LevelResultExtension::IsLevelAccomplished(progress->LevelResultState())) level->FinishPlayLevel();
}

void LevelsManager::LoadLevel(GameMode gameMode, int levelIndex, bool isEditor) {
    if (Load(gameMode, levelIndex, GameMode::None, isEditor)) return;
    LoadScene(IngameData::Settings().modesInfo->FirstModeToPlay(), GameMode::MenuScene);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
}

void LevelsManager::LoadScene(GameMode gameMode, GameMode specifiedMode) {
    Load(gameMode, GameModeExtension::GetCurrentLevelIndex(gameMode), specifiedMode);
}

bool LevelsManager::Load(GameMode gameMode, int levelIndex, GameMode sceneMode, bool isEditor) {
    WeaponType weapon;
    GameModesInfo::TryConvertModeToWeapon(gameMode, weapon);
    if (!level->LoadLevel(gameMode, levelIndex, isEditor, weapon, sceneMode)) return false;
    level->OnLevelEnd.Add(this, &LevelsManager::FinishLevel);
    return true;
}

void LevelsManager::PlayLevel() { level->PlayLevel(false); }
void LevelsManager::ReloadLevel() { level->PlayLevel(true); }

void LevelsManager::FinishLevel(LevelResult resultState) {
    if (!LevelStateExtension::CanFinish(level->CurrentState(), resultState))
        return Modules::General::CustomDebug::Log("Trying to finish already finished level");
    level->OnLevelEnd.Remove(this, &LevelsManager::FinishLevel);
    // The finisher is chosen by what the progress remembers of this.
    LevelProgressObserver::TriggerLevelStateChanged(resultState);
    level->ChangeState(LevelState::EndPlaying);
    Engine::Retire(std::move(finisher));
    finisher = LevelFinisherExtension::DefineFinisher();
    finisher->FinishLevel({level.Get(), &Trazzle::Level::FinishPlayLevel});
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
