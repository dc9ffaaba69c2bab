/*
 * Shows tutorial screens and records which tutorials are completed. StartTurorial stores the
 * caller's callback and hands the screen an action that leads to CompleteTutorial, which updates
 * the record, runs the callback and raises the event. The record is read from the preferences once
 * and then kept in memory, so changes go through Saved and must be followed by Save.
 */
#include "presentation/tutorials/TutorialManager.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "game/IngameData.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/tutorials/TutorialSettings.h"

namespace Trazzle::Tutorial {

using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* savedKey = "tutorial_data";
constexpr const char* formerDrawKey = "main_drw_tutorial";

}  // namespace

TutorialManager::Data& TutorialManager::Saved() {
    // Loaded at the first call; later ones return the same object.
    static Data data = Load();
    return data;
}

TutorialManager::Data TutorialManager::Load() {
    std::optional<Data> data = CustomPlayerPrefs::GetObjectValue<Data>(savedKey);
    // A player without a record gets an empty one, stored right away.
    if (!data) Save(data.emplace());
    if (WasDrawTutorial()) {
        data->completedTutorials.push_back(TutorialType::Draw);
        Save(*data);
    }
    return *data;
}

void TutorialManager::Save(const Data& data) { CustomPlayerPrefs::SetObjectValue(savedKey, data); }

bool TutorialManager::WasDrawTutorial() { return CustomPlayerPrefs::GetBool(formerDrawKey); }

bool TutorialManager::WasTutorialCompleted(TutorialType type) {
    return std::ranges::count(Saved().completedTutorials, type) > 0;
}

TutorialType TutorialManager::FindGameTutorial(GameMode mode) {
    return IngameData::Settings().tutorialSettings->FindModeTutorialType(mode);
}

void TutorialManager::StartTurorial(TutorialType type, ScreenType screenType, Engine::Action<> finishCallback) {
    // Set before the screen is initialized, so it is in place even if the tutorial completes at
    // once. A callback still waiting is replaced without being run.
    finishTutorialCallback = std::move(finishCallback);
    AnimatorScreen* screen = Ui::UiScreenManager::Instance()->ShowScreen(screenType);
    if (auto* tutorial = dynamic_cast<ITutorialScreen*>(screen))
        return tutorial->Initialize(type, [type] { CompleteTutorial(type); });
    Modules::General::CustomDebug::LogFormat("Screen {0} doesn't have ITutorialScreen implementation", screenType);
}

void TutorialManager::CompleteTutorial(TutorialType type) {
    // A tutorial played again adds no second entry, but its callback and the event still run.
    if (!WasTutorialCompleted(type)) {
        Saved().completedTutorials.push_back(type);
        Save(Saved());
    }
    // The member is emptied before the call, so a callback that starts another tutorial can store
    // a new one there.
    std::exchange(finishTutorialCallback, nullptr)();
    OnTutorEnded.Raise(type);
}

}  // namespace Trazzle::Tutorial
