#include "levels/flow/LevelEndHandlerExtension.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "engine/base/Clock.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/Level.h"
#include "levels/flow/TimeoutLevelEndHandler.h"
#include "levels/flow/WonLevel.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "levels/repository/CommonLevelSettings.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

namespace {

const CommonLevelSettings& Settings() { return *IngameData::Settings().level; }

double SecondsToSee(PerfectType type) {
    using enum PerfectType;
    switch (type) {
        case LaserHit:
            return 1.4;  // it burns for a second
        case AcidEnter:
            return 1.9;  // a ghost leaves the pool at last
        case Boom:
        case SkyFall:
        case SpikesEnter:
            return 0.7;
        default:
            return 0;
    }
}

// Lost, too, when the last shot is spent.
class LiveOpsCommonEndHandler final : public CommonLevelEndHandler {
public:
    LiveOpsCommonEndHandler(Level& level, Engine::Action<LevelState> onStateChange)
        : CommonLevelEndHandler(level, std::move(onStateChange)), projectileController(Controllers().Projectile()) {
        if (!targetController.GetShooters().empty()) shooter = targetController.GetShooters().front();
    }

    void Initialize() override {
        CommonLevelEndHandler::Initialize();
        listening.To(projectileController.OnProjectileLeftGameZone, this,
                     &LiveOpsCommonEndHandler::HandleProjectileLeft);
        listening.To(Controllers().Stage().OnStartChangeStage, this, &LiveOpsCommonEndHandler::HandleStageChange);
    }

private:
    void HandleProjectileLeft() {
        const bool isOver = level.CurrentState() == LevelState::Playing &&
                            !projectileController.IsAnyActiveProjectileExists() && shooter &&
                            shooter->ProjectilesCount() == 0;
        if (!isOver) return;
        changeState(LevelState::OutOfAmmo);
        ReportLossIn(Settings().loseEndDelay);
        loseSound = SoundManager::Instance()->PlayOneShot(AudioKeys::Music::LOSE_01);
        if (Context()->IsBossLevel()) SoundManager::Instance()->PlaySound(AudioKeys::Ingame::BOSSLAUGHTER);
    }

    // Something that the last shot has set in motion can still win.
    void ReportLossIn(float delay, float waited = 0) {
        constexpr float nextLook = 0.1f, longestMotion = 0.8f;
        const auto report = [this, waited] {
            if (!IsAnythingMoving() || waited >= longestMotion) return OnEnded.Raise(LevelResult::Lose);
            ReportLossIn(nextLook, waited + nextLook);
        };
        Scheduler::Instance().CallMethodWithDelay(this, {this, report}, delay);
    }

    bool IsAnythingMoving() const {
        const auto isMoving = [](const auto& object) {
            return object && object->Rigidbody2D() && object->Rigidbody2D()->IsAwake();
        };
        return targetController.IsAnyEnemyFalling() ||
               std::ranges::any_of(Controllers().PhysicalObjects().AllObjects(), isMoving);
    }

    // What the last shot has set in motion has hit a boss, and there are new shots for his next stage.
    void HandleStageChange() {
        if (level.CurrentState() != LevelState::OutOfAmmo) return;
        CancelReport();
        changeState(LevelState::Playing);
    }

    void CancelReport() override {
        CommonLevelEndHandler::CancelReport();
        SoundManager::Instance()->StopSound(std::exchange(loseSound, {}));
    }

    LevelProjectileController& projectileController;
    Engine::Ref<Shooter> shooter;
    Engine::Guid loseSound;
};

// A friend's death does not end it: the player draws anew, and the stage begins again.
class BossLevelEndHandler final : public CommonLevelEndHandler {
public:
    using CommonLevelEndHandler::CommonLevelEndHandler;

private:
    bool IsDecided(LevelState state) const override {
        return state == LevelState::AllTargetsHitted || state == LevelState::EndPlaying;
    }
    bool IsAboutToLose() const override { return false; }
    void Lose() override { changeState(LevelState::FriendlyDeath); }
    void Win() override {
        targetController.MarkFriendlyTargetsImmortal();
        Schedule(Settings().bossLevelEndDelay, LevelResult::Complete);
        const auto play = [] { SoundManager::Instance()->PlayOneShot(AudioKeys::Music::BOSS_FANFARE); };
        Scheduler::Instance().CallMethodWithDelay(this, {this, play}, Settings().bossLevelEndDelay - fanfareLead);
    }
    static constexpr float fanfareLead = 0.4f;
};

// Cannot be lost, and is over after its last stage.
class BonusLevelEndHandler final : public ILevelEndHandler {
public:
    explicit BonusLevelEndHandler(BonusLevelController& controller) : controller(controller) {}

    void Initialize() override {
        listening.To(controller.OnBonusLevelFinished, this, &BonusLevelEndHandler::HandleBonusLevelFinished);
    }

private:
    void HandleBonusLevelFinished() {
        Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { OnEnded.Raise(LevelResult::Complete); }},
                                                  IngameData::Settings().bonusLevelSettings->levelEndDelay);
    }

    BonusLevelController& controller;
};

}  // namespace

void ILevelEndHandler::Deinitialize() {
    StopListening();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

CommonLevelEndHandler::CommonLevelEndHandler(Level& level, Engine::Action<LevelState> onStateChange)
    : level(level), changeState(std::move(onStateChange)), targetController(Controllers().Target()) {}

void CommonLevelEndHandler::Initialize() {
    listening.To(targetController.OnTargetHitted, this, &CommonLevelEndHandler::HandleTargetHitted);
    listening.To(PerfectsManager::OnPerfectReceived, this, &CommonLevelEndHandler::PerfectsManager_OnPerfectReceived);
}

bool CommonLevelEndHandler::IsDecided(LevelState state) const {
    return state == LevelState::AllTargetsHitted || state == LevelState::FriendlyDeath ||
           state == LevelState::EndPlaying;
}

bool CommonLevelEndHandler::IsAboutToLose() const { return targetController.IsAnyFriendDoomed(); }

void CommonLevelEndHandler::HandleTargetHitted(LevelTargetType type) {
    if (IsDecided(level.CurrentState())) return;
    const bool isLost = LevelTargetTypeExtension::IsFriendly(type);
    const bool isWon =
        LevelTargetTypeExtension::IsEnemy(type) && targetController.IsAllEnemiesHitted() && !IsAboutToLose();
    if (!isLost && !isWon) return;
    CancelReport();
    if (isLost) return Lose();
    changeState(LevelState::AllTargetsHitted);
    WonLevel::Note();
    // The arrow flies on, and what it still finds counts, too.
    listening.To(LevelProgressObserver::OnCollectCurrency, this, [](CurrencyType, float) { WonLevel::Note(); });
    Scheduler::Instance().CallMethodWithDelay(this, {this, &CommonLevelEndHandler::Win},
                                              Settings().GetGameplayDelay(Context()->Mode()));
}

void CommonLevelEndHandler::CancelReport() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

void CommonLevelEndHandler::Lose() {
    changeState(LevelState::FriendlyDeath);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Music::LOSE_01);
    OnEnded.Raise(LevelResult::Lose);
}

// The whole tune is for the end of a level; between its halves a few notes will do.
void CommonLevelEndHandler::Win() {
    targetController.MarkFriendlyTargetsImmortal();
    resultTime = Engine::Clock::Time() + Settings().allTargetHittedEndDelay;
    ScheduleWin();
    SoundManager::Instance()->PlayOneShot(Context()->IsEndOfLevel() ? AudioKeys::Music::WIN_01
                                                                    : AudioKeys::Music::STAGE_STING);
}

void CommonLevelEndHandler::ScheduleWin() {
    Scheduler::Instance().CallMethodWithDelay(
        this, {this, &CommonLevelEndHandler::ReportWin},
        static_cast<float>(std::max(resultTime, showEnd) - Engine::Clock::Time()));
}

// Who still falls through the picture is seen to the end.
void CommonLevelEndHandler::ReportWin() {
    constexpr float nextLook = 0.1f, longestFall = 0.8f;
    const double latest = std::max(resultTime, showEnd) + longestFall;
    if (Engine::Clock::Time() >= latest || !targetController.IsAnyEnemyFalling())
        return OnEnded.Raise(LevelResult::Complete);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &CommonLevelEndHandler::ReportWin}, nextLook);
}

void CommonLevelEndHandler::PerfectsManager_OnPerfectReceived(PerfectType type, Engine::Vector3, LevelTarget*) {
    constexpr double longestWait = 2.3;  // a pile that keeps falling must not hold the player
    const double now = Engine::Clock::Time();
    const double end = now + SecondsToSee(type);
    if (end <= showEnd || (resultTime > 0 && end > resultTime + longestWait)) return;
    showEnd = end;
    if (resultTime == 0 || showEnd <= resultTime) return;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    ScheduleWin();
}

void CommonLevelEndHandler::Schedule(float delay, LevelResult result) {
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, result] { OnEnded.Raise(result); }}, delay);
}

std::unique_ptr<ILevelEndHandler> LevelEndHandlerExtension::DefineEnder(Level& level,
                                                                        Engine::Action<LevelState> onStateChange) {
    if (GameModeExtension::IsBoltwingLiveOps(Context()->Mode()))
        return std::make_unique<LiveOpsCommonEndHandler>(level, std::move(onStateChange));
    if (Context()->IsBirdHunt())  // the road goes on where it was
        return std::make_unique<TimeoutLevelEndHandler>(Controllers().Timer(), std::move(onStateChange),
                                                        LevelResult::ProposalEnd);
    if (Context()->IsBossLevel()) return std::make_unique<BossLevelEndHandler>(level, std::move(onStateChange));
    if (Context()->IsBonusLevel()) return std::make_unique<BonusLevelEndHandler>(BonusLevel());
    return std::make_unique<CommonLevelEndHandler>(level, std::move(onStateChange));
}

}  // namespace Trazzle
