#include "levels/flow/WonLevel.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "levels/controllers/LevelCurrencyCollectController.h"
#include "levels/flow/LevelHeaderLoaderCreator.h"
#include "levels/order/LevelsContainer.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* noteKey = "won_level";

struct WonLevelNote {
    GameMode mode = GameMode::None;
    int index = 0;
    GameMode sceneMode = GameMode::None;
    WeaponType weapon = WeaponType::None;
    LevelResult result = LevelResult::None;
    bool isPayDue = false;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(mode, index, sceneMode, weapon, result, isPayDue); }
};

ILevelEnvironment& Environment() { return GameServices::Instance()->LevelEnvironment(); }

// False when the level is gone from the content.
bool LoadEnvironmentOf(const WonLevelNote& won) {
    const auto loader = LevelHeaderLoaderCreator::CreateLoader(won.mode, won.sceneMode, false);
    const LevelHeader* header = loader->LoadHeader(won.mode, won.index, won.sceneMode, won.weapon);
    const LevelData* body = LevelsContainer::GetLevelData(header);
    if (!body) return false;
    // A new progress begins with the environment, in place of the one that was saved.
    const std::string progress = CustomPlayerPrefs::GetString(LevelProgress::SaveDataKey);
    Environment().LoadEnvironment(won.mode, won.index, false, won.weapon, won.sceneMode, header->levelType, *body,
                                  header->projectilesCount);
    CustomPlayerPrefs::SetString(LevelProgress::SaveDataKey, progress);
    Environment().Progress()->LoadProgress();
    return true;
}

void Write(LevelResult result, bool isPayDue = false) {
    const LevelContext& context = *Environment().Context();
    if (context.IsEditor()) return;
    Environment().Progress()->SaveData();
    const WonLevelNote note{context.Mode(),       context.Index(), context.SceneMode(),
                            context.WeaponType(), result,          isPayDue};
    CustomPlayerPrefs::SetObjectValue(noteKey, note);
    if (isPayDue) return Engine::PreferenceStore::SaveInPlay();
    CustomPlayerPrefs::Save();
}

}  // namespace

void WonLevel::Note() {
    const LevelResult result = Environment().Progress()->LevelResultState();
    const bool isCelebrated = result == LevelResult::None;
    Write(isCelebrated ? LevelResult::Complete : result, isCelebrated);
}

bool WonLevel::IsCelebrated() {
    const auto won = CustomPlayerPrefs::GetObjectValue<WonLevelNote>(noteKey);
    return won && won->isPayDue;
}

void WonLevel::NotePaidGame() {
    const LevelContext* context = Environment().Context();
    if (context && !context->IsProposalSceneFromRewardData()) Write(LevelResult::ProposalEnd);
}

void WonLevel::Forget() {
    if (CustomPlayerPrefs::HasKey(noteKey)) CustomPlayerPrefs::DeleteKey(noteKey);
}

void WonLevel::CatchUp() {
    const auto won = CustomPlayerPrefs::GetObjectValue<WonLevelNote>(noteKey);
    if (!won) return;
    const Engine::PreferenceStore::Together together;
    Forget();
    if (!LevelResultExtension::IsLevelOrProposalAccomplished(won->result) || !LoadEnvironmentOf(*won)) return;
    LevelProgressObserver::TriggerLevelStateChanged(won->result);
    if (won->isPayDue) LevelCurrencyCollectController::PayForCompletion();
    LevelEvents::OnLevelStateChanged.Raise(LevelState::Finished);
    Environment().Unload();
}

}  // namespace Trazzle
