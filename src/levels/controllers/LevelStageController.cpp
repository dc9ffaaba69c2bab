#include "levels/controllers/LevelStageController.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/physics/Physics.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/base/LevelObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/repository/LevelHeader.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/input/TouchManager.h"

namespace Trazzle {

using Engine::Physics;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;

namespace {

// An object's way into a stage: it appears, falls out or comes. Nothing without a record of that stage.
template <class Fall, class Come>
const StageLevelObjectData* Enter(int stage, LevelObject& object, const LevelObjectData* record, Fall fall, Come come) {
    if (!record) return nullptr;
    const StageLevelObjectData& data = record->stageData[static_cast<size_t>(stage)];
    if (stage < record->createdStageIndex) {
        object.PrepareForAppear(data);
    } else if (data.isFreeFall) {
        fall();
    } else if (object.IsPrepareForCome()) {
        come(data);
    }
    return &data;
}

}  // namespace

void LevelStageController::SetupLevelHeader(const LevelHeader& header) {
    levelHeader = &header;
    stagesCount = header.stagesCount;
}

void LevelStageController::Initialize() {
    const LevelContext& context = *Context();
    isBossLevel = context.IsBossLevel();
    gameMode = context.Mode();
    if (!isBossLevel) return;
    currentStageIndex = 0;
    listening.To(StageLevelTargetComponent::OnShouldChangeStage, this, &LevelStageController::HandleShouldChangeStage);
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelStageController::HandleLevelState);
}

void LevelStageController::Deinitialize() {
    CancelChange();
    levelData = nullptr;
}

void LevelStageController::ReturnToInitialState() {
    if (isBossLevel) ReturnToStage(currentStageIndex);
}

// A change would set a level that has ended back to playing.
void LevelStageController::HandleLevelState(LevelState state) {
    if (state != LevelState::EndPlaying) return;
    listening.NoMoreTo(StageLevelTargetComponent::OnShouldChangeStage);
    CancelChange();
}

void LevelStageController::CancelChange() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    if (std::exchange(isChanging, false)) TouchManager::Instance()->SetEnabled(true);
}

void LevelStageController::VisitAllLevelObjects(const std::function<void(LevelObject&)>& callback) const {
    if (!levelObjects || !callback) return;
    for (const Engine::Ref<LevelObject>& object : LevelObjects(*levelObjects)) {
        if (object) callback(*object);
    }
}

const LevelObjectData* LevelStageController::FindRecord(const LevelObject& object, int stage) const {
    for (const auto& record : levelData->levelObjectsData) {
        if (object.EqualData(record.get()) && stage < static_cast<int>(record->stageData.size())) return record.get();
    }
    Engine::Log::Info("equalData is incorrect for " + object.Name());
    return nullptr;
}

void LevelStageController::ApplyStage(int stage) {
    if (!levelObjects || !levelData) return CustomDebug::Log("Data not set for LevelStageController");
    const BossLevelSettings& settings = *IngameData::Settings().bossLevelSettings;
    currentStageIndex = stage;
    float wait = settings.delayBetweenStages;
    bool isAnyFalling = false;
    VisitAllLevelObjects([&](LevelObject& object) {
        const auto fall = [&] {
            object.FreeFallObject(false);
            isAnyFalling = true;
        };
        const auto come = [&](const StageLevelObjectData& data) {
            wait = std::max(wait, object.ComeDuration(data.position, data.comeVelocity) + settings.objectsComeDelay);
            object.ComeObject(data, stage == 0);
        };
        if (const auto* data = Enter(stage, object, FindRecord(object, stage), fall, come))
            object.StartStageChange(*data, stage);
    });
    auto& scheduler = Scheduler::Instance();
    const auto letDraw = [this] {
        isChanging = false;
        TouchManager::Instance()->SetEnabled(true);
    };
    scheduler.CallMethodWithDelay(this, {this, letDraw}, wait + settings.additionalShooterAllowShootDelay);
    scheduler.CallMethodWithDelay(this, {this, [this, stage] { FinishStage(stage); }}, stage == 0 ? 0 : wait);
    if (isAnyFalling) {
        const auto shake = [] {
            IngameCamera::Instance()->Shake(IngameData::Settings().cameraShakeSettings->objectsFreeFall, true);
        };
        scheduler.CallMethodWithDelay(this, {this, shake}, settings.objectFreeFallDelay);
    }
    isChanging = true;
    TouchManager::Instance()->SetEnabled(false);
    OnStartChangeStage.Raise();
}

void LevelStageController::FinishStage(int stage) {
    Physics::SyncTransforms();
    VisitAllLevelObjects([&](LevelObject& object) {
        auto* shooter = GameModeExtension::IsBoltwingLiveOps(gameMode) ? dynamic_cast<Shooter*>(&object) : nullptr;
        if (shooter) shooter->SetWeaponProjectiles(levelHeader->stageProjectilesCount.at(static_cast<size_t>(stage)));
        object.FinishStageChange(stage);
    });
    OnFinishChangeStage.Raise();
}

void LevelStageController::ReturnToStage(int stage) {
    if (!levelObjects || !levelData) return CustomDebug::Log("Data not set for LevelStageController");
    CreateMissingObjects(stage);
    VisitAllLevelObjects([&](LevelObject& object) {
        const auto fall = [&] { object.SetupMaxGameZonePositionY(); };
        const auto come = [&](const StageLevelObjectData& data) { object.ComeObject(data, true); };
        if (const auto* data = Enter(stage, object, FindRecord(object, stage), fall, come))
            object.ReturnToStage(*data, stage);
    });
    Physics::SyncTransforms();
}

void LevelStageController::CreateMissingObjects(int stage) const {
    Records missing;
    for (const auto& record : levelData->levelObjectsData) {
        const bool isThere = std::any_of(levelObjects->begin(), levelObjects->end(),
                                         [&](const auto& object) { return object && object->EqualData(record.get()); });
        if (!isThere && record->IsThereIn(stage)) missing.push_back(record);
    }
    OnShouldCreateObjects.Raise(missing);
}

}  // namespace Trazzle
