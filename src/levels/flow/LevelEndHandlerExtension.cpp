#include "levels/flow/LevelEndHandlerExtension.h"

#include "app/content/IngameData.h"
#include "app/services/GameServices.h"
#include "app/services/LevelControllerService.h"
#include "app/services/LevelEnvironment.h"
#include "core/init/Scheduler.h"
#include "levels/controllers/LevelProjectileController.h"
#include "levels/controllers/LevelTargetController.h"
#include "levels/flow/CommonLevelSettings.h"
#include "levels/flow/Level.h"
#include "levels/order/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/input/Shooter.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

namespace {

const CommonLevelSettings& Settings() { return *IngameData::Settings().level; }
const LevelContext& Context() { return *GameServices::Instance()->LevelEnvironment().Context(); }

// Lost, too, when the last shot is spent.
class LiveOpsCommonEndHandler final : public CommonLevelEndHandler {
public:
    LiveOpsCommonEndHandler(Level& level, Engine::Action<LevelState> onStateChange)
        : CommonLevelEndHandler(level, std::move(onStateChange)),
          projectileController(GameServices::Instance()->LevelControllerService().Projectile()) {
        if (!targetController.GetShooters().empty()) shooter = targetController.GetShooters().front();
    }

    void Initialize() override {
        CommonLevelEndHandler::Initialize();
        projectileController.OnProjectileLeftGameZone.Add(this, &LiveOpsCommonEndHandler::HandleProjectileLeft);
    }
    void Deinitialize() override {
        projectileController.OnProjectileLeftGameZone.Remove(this, &LiveOpsCommonEndHandler::HandleProjectileLeft);
        CommonLevelEndHandler::Deinitialize();
    }

private:
    void HandleProjectileLeft() {
        const bool isOver = level.CurrentState() == LevelState::Playing &&
                            !projectileController.IsAnyActiveProjectileExists() && shooter &&
                            shooter->ProjectilesCount() == 0;
        if (!isOver) return;
        changeState(LevelState::OutOfAmmo);
        Schedule(Settings().loseEndDelay, LevelResult::Lose);
        SoundManager::Instance()->PlaySound(AudioKeys::Music::LOSE_01);
        if (Context().IsBossLevel()) SoundManager::Instance()->PlaySound(AudioKeys::Ingame::BOSSLAUGHTER);
    }

    LevelProjectileController& projectileController;
    Engine::Ref<Shooter> shooter;
};

}  // namespace

CommonLevelEndHandler::CommonLevelEndHandler(Level& level, Engine::Action<LevelState> onStateChange)
    : level(level),
      changeState(std::move(onStateChange)),
      targetController(GameServices::Instance()->LevelControllerService().Target()) {}

void CommonLevelEndHandler::Initialize() {
    targetController.OnTargetHitted.Add(this, &CommonLevelEndHandler::HandleTargetHitted);
}

void CommonLevelEndHandler::Deinitialize() {
    targetController.OnTargetHitted.Remove(this, &CommonLevelEndHandler::HandleTargetHitted);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void CommonLevelEndHandler::HandleTargetHitted(LevelTargetType type) {
    const LevelState state = level.CurrentState();
    if (state == LevelState::AllTargetsHitted || state == LevelState::FriendlyDeath || state == LevelState::EndPlaying)
        return;
    if (LevelTargetTypeExtension::IsFriendly(type)) return Lose();
    if (!LevelTargetTypeExtension::IsEnemy(type) || !targetController.IsAllEnemiesHitted()) return;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    changeState(LevelState::AllTargetsHitted);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &CommonLevelEndHandler::Win},
                                              Settings().GetGameplayDelay(Context().Mode()));
}

void CommonLevelEndHandler::Lose() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    changeState(LevelState::FriendlyDeath);
    SoundManager::Instance()->PlaySound(AudioKeys::Music::LOSE_01);
    OnEnded.Raise(LevelResult::Lose);
}

void CommonLevelEndHandler::Win() {
    targetController.MarkFriendlyTargetsImmortal();
    Schedule(Settings().allTargetHittedEndDelay, LevelResult::Complete);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Music::WIN_01);
}

void CommonLevelEndHandler::Schedule(float delay, LevelResult result) {
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, result] { OnEnded.Raise(result); }}, delay);
}

// PROVISIONAL: boss and bonus levels end like all others.
std::unique_ptr<ILevelEndHandler> LevelEndHandlerExtension::DefineEnder(Level& level,
                                                                        Engine::Action<LevelState> onStateChange) {
    if (GameModeExtension::IsBoltwingLiveOps(Context().Mode()))
        return std::make_unique<LiveOpsCommonEndHandler>(level, std::move(onStateChange));
    return std::make_unique<CommonLevelEndHandler>(level, std::move(onStateChange));
}

}  // namespace Trazzle
