#include "levels/flow/LevelEnvironment.h"

#include <algorithm>

#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/repository/LevelData.h"

namespace Trazzle {

namespace {

bool HasHostages(const LevelData& levelData) {
    return std::any_of(levelData.levelObjectsData.begin(), levelData.levelObjectsData.end(), [](const auto& record) {
        const auto* target = dynamic_cast<LevelTarget*>(Content::Management().FindLevelObject(record->index));
        return target && target->Type() == LevelTargetType::Hostage;
    });
}

// Sublevels of one level, and the scenes that follow it, add up in one record.
bool ShouldStartNewProgress(const LevelContext& context) {
    if (!context.IsFirstSublevel()) return false;
    return context.SceneMode() == GameMode::None || (GameModeExtension::IsBoltwingLiveOps(context.Mode()) &&
                                                     GameModeExtension::IsProposalSceneMode(context.SceneMode()));
}

}  // namespace

LevelEnvironment::LevelEnvironment() = default;
LevelEnvironment::~LevelEnvironment() = default;

std::optional<LevelFacts> LevelEnvironment::Facts() const {
    if (!context) return {};
    return LevelFacts{context->Mode(), context->WeaponType(), context->IsFirstSublevel(), context->IsEndOfLevel(),
                      progress->LevelResultState()};
}

float LevelEnvironment::CurrencyPerLevelEnd(CurrencyType type) const {
    return progress ? progress->CurrencyPerLevelEnd(type) : 0;
}

void LevelEnvironment::LoadEnvironment(GameMode mode, int levelIndex, bool isEditor, WeaponType loadedWeapon,
                                       GameMode sceneMode, LevelType levelType, const LevelData& levelData,
                                       int projectilesCount) {
    context = std::make_unique<LevelContext>();
    context->LoadContext(mode, levelIndex, HasHostages(levelData), isEditor, loadedWeapon, sceneMode, levelType,
                         levelData.pathDistance, projectilesCount);
    progress = std::make_unique<LevelProgress>();
    if (ShouldStartNewProgress(*context)) {
        progress->StartNewProgress();
    } else {
        progress->LoadProgress();
    }
    progress->Subscribe();
}

void LevelEnvironment::Unload() {
    context = nullptr;
    if (!progress) return;
    progress->Unsubscribe();
    if (progress->LevelResultState() != LevelResult::Reload) progress->SaveData();
    progress = nullptr;
}

}  // namespace Trazzle
