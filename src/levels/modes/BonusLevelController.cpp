#include "levels/modes/BonusLevelController.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Clock.h"
#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/modes/LeaveObjectsHelpers.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/pickups/RewardCollectComponent.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"
#include "presentation/input/TouchManager.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;
using Modules::General::Scheduler;

// The level whose stages have begun to pay, and how many of them. Each pays once, whenever the player leaves.
static constexpr const char* paidLevelKey = "paid_bonus_level";
static constexpr const char* paidStagesKey = "paid_bonus_stages";

static LevelProjectileController& Projectiles() { return Controllers().Projectile(); }

BonusLevelController::BonusLevelController(ILevelEnvironment& levelEnvironment) : levelEnvironment(levelEnvironment) {}

BonusLevelController::~BonusLevelController() = default;

void BonusLevelController::Initialize() {
    levelSettings = IngameData::Settings().bonusLevelSettings;
    currentStageIndex = -1;
    customTimeScale = 1;
    isEnabled = levelEnvironment.Context() && levelEnvironment.Context()->IsGiftLevel();
    if (!isEnabled) return;
    if (CustomPlayerPrefs::GetInt(paidLevelKey, -1) == levelEnvironment.Context()->Index())
        currentStageIndex = CustomPlayerPrefs::GetInt(paidStagesKey) - 1;
    if (!monolith) Modules::General::CustomDebug::LogError("A bonus level needs a wall for its objects to fly over");
    leaveObjectsHelpers = std::make_unique<LeaveObjectsHelpers>(monolith.Get(), *this);
    leaveObjectsHelpers->Initialize();
    listening.To(leaveObjectsHelpers->OnAllObjectsLeftZone, this, &BonusLevelController::EndStage);
    listening.To(LevelEvents::OnLevelStateChanged, this, &BonusLevelController::Level_OnLevelStateChanged);
    listening.To(RewardCollectComponent::OnRewardDropped, this, &BonusLevelController::NotePaidStage);
    listening.To(Projectiles().OnProjectileLeftGameZone, this, &BonusLevelController::UnstopObjects);
    listening.To(ProjectileStayApplyComponent::OnStopProjectile, this, &BonusLevelController::HandleProjectileEnd);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this, &BonusLevelController::HandleProjectileEnd);
    listening.To(ShootersInputLevelController::OnStartDraw, this, &BonusLevelController::StopObjects);
    // Each press, also one on a lesson, and before the shooter asks whether he may draw.
    listening.To(TouchManager::OnFirstTouch, this, [this](Engine::Vector2) { HurryThrow(); });
    listening.To(TouchManager::OnBeganTouchAnywhere, this, &BonusLevelController::HurryThrow);
}

void BonusLevelController::Deinitialize() {
    if (std::exchange(isEnabled, false)) {
        leaveObjectsHelpers->Deinitialize();
        Engine::Retire(std::move(leaveObjectsHelpers));
    }
    monolith = nullptr;  // the next level may have none
    Clear();
}

void BonusLevelController::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Initialized) StartSpawn();
    const bool isOver = state == LevelState::EndPlaying &&
                        LevelResultExtension::IsLevelAccomplished(levelEnvironment.Progress()->LevelResultState());
    if (isOver) CustomPlayerPrefs::DeleteKey(paidLevelKey);
}

void BonusLevelController::NotePaidStage(PhysicalLevelObject*, CurrencyType, float) {
    CustomPlayerPrefs::SetInt(paidLevelKey, levelEnvironment.Context()->Index());
    CustomPlayerPrefs::SetInt(paidStagesKey, currentStageIndex + 1);
}

void BonusLevelController::StartSpawn() {
    if (currentStageIndex + 1 >= StagesCount) return OnBonusLevelFinished.Raise();
    ++currentStageIndex;
    OnStartSpawn.Raise(currentStageIndex);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &BonusLevelController::BeginStage},
                                              levelSettings->spawnDelay);
}

void BonusLevelController::BeginStage() {
    customTimeScale = 1;
    Projectiles().ReturnToInitialState();
    OnStageBegun.Raise(currentStageIndex);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &BonusLevelController::BeginDeceleration},
                                              levelSettings->decelerationDelay);
    throwEnd = Engine::Clock::Time() + levelSettings->decelerationDelay;
}

void BonusLevelController::HurryThrow() {
    if (throwEnd == 0) return;
    const double left = throwEnd - Engine::Clock::Time();
    Clear();
    if (left > 0) OnThrowHurried.Raise(currentStageIndex, static_cast<float>(left));
    BeginDeceleration();
}

void BonusLevelController::BeginDeceleration() {
    throwEnd = 0;
    OnDecelerationBegin.Raise(currentStageIndex);
    const auto slowDown = [](float value) { customTimeScale = value; };
    Engine::Tween tween = Engine::Tweens::Value(1.0f, levelSettings->minTimeScale,
                                                levelSettings->timeScaleChangeDuration, {this, slowDown});
    tween.Id(this);
    if (levelSettings->timeScaleCurve.Keys().size() > 1) tween.Ease(levelSettings->timeScaleCurve);
}

void BonusLevelController::StopObjects(Shooter*, Engine::Vector2) {
    Clear();
    customTimeScale = 0;
    OnStopObjects.Raise(currentStageIndex);
}

// A shot that has caught everything ends after its stage. What waits for the next one must not fall then.
void BonusLevelController::UnstopObjects() {
    const bool areStopped = customTimeScale == 0;
    if (!areStopped) return;
    customTimeScale = 1;
    OnUnstopObjects.Raise(currentStageIndex);
}

void BonusLevelController::EndStage() {
    UnstopObjects();
    OnStageEnded.Raise(currentStageIndex);
    Clear();
    StartSpawn();
}

void BonusLevelController::Clear() {
    throwEnd = 0;
    Engine::Tweens::Complete(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

}  // namespace Trazzle
