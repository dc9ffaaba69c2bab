#include "levels/flow/LevelsManager.h"

#include "core/store/CustomDebug.h"
#include "engine/storage/PreferenceStore.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "game/player/PlayerData.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelScreens.h"
#include "levels/flow/WonLevel.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelsManager> levelsManager("LevelsManager");

LevelsManager::LevelsManager() = default;
LevelsManager::~LevelsManager() = default;

void LevelsManager::Fields(Engine::FieldVisitor& visit) { FIELDS(level); }

Trazzle::Level& LevelsManager::Level() const { return *level; }

void LevelsManager::Initialize() {
    level->Initialize();
    listening.To(SceneActorLifecycle::OnQuit, this, &LevelsManager::HandleQuit);
}

// Behind its result a won level isn't finished yet. It counts all the same when the player closes the game there.
void LevelsManager::HandleQuit() {
    listening.NoMoreTo(SceneActorLifecycle::OnQuit);
    if (level->CurrentState() != LevelState::EndPlaying) return;
    const LevelProgress* progress = Progress();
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

void LevelsManager::OpenMenu() {
    UnloadLevel();
    LoadScene(Player().LastPlayedMode(), GameMode::MenuScene);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
}

bool LevelsManager::Load(GameMode gameMode, int levelIndex, GameMode sceneMode, bool isEditor) {
    WeaponType weapon;
    GameModesInfo::TryConvertModeToWeapon(gameMode, weapon);
    if (!level->LoadLevel(gameMode, levelIndex, isEditor, weapon, sceneMode)) return false;
    listening.To(level->OnLevelEnd, this, &LevelsManager::FinishLevel);
    return true;
}

void LevelsManager::PlayLevel() { level->PlayLevel(false); }
void LevelsManager::ReloadLevel() { level->PlayLevel(true); }

void LevelsManager::FinishLevel(LevelResult resultState) {
    if (!LevelStateExtension::CanFinish(level->CurrentState(), resultState))
        return Modules::General::CustomDebug::Log("Trying to finish already finished level");
    listening.NoMoreTo(level->OnLevelEnd);
    const bool isWonAndLeft = resultState == LevelResult::Leave && WonLevel::IsCelebrated();
    const LevelResult counted = isWonAndLeft ? LevelResult::Complete : resultState;
    {
        // A bonus level pays here. Were that saved without the note, a crash would let the player win it, and be paid,
        // again.
        const Engine::PreferenceStore::Together together;
        LevelProgressObserver::TriggerLevelStateChanged(counted);
        level->ChangeState(LevelState::EndPlaying);
        if (LevelResultExtension::IsLevelOrProposalAccomplished(counted)) WonLevel::Note();
    }
    Engine::Retire(std::move(finisher));
    finisher = LevelScreens::DefineFinisher(resultState);
    finisher->FinishLevel({level.Get(), &Trazzle::Level::FinishPlayLevel});
}

void LevelsManager::ClearLevel() {
    listening.NoMoreTo(level->OnLevelEnd);
    if (Context()) level->FinishPlayLevel();
}

void LevelsManager::UnloadLevel() {
    listening.NoMoreTo(level->OnLevelEnd);
    level->UnloadLevel();
}

}  // namespace Trazzle
