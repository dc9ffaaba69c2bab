/*
 * Runs a boss that flies between stages along stored paths. StartStageChange picks the route: a
 * first arrival, or a flight out along the previous path followed by one in along the new path. A
 * flight makes the boss passable and its arrival makes it solid again and raises the appear event.
 * The flights of a change share one tween id, so StopFlying can end whichever is running. The
 * rockets of the stage also decide which shooter's color is picked for it.
 */
#include "levels/targets/bosses/EnemyBoss.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/physics/Physics.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/BossAnimation.h"
#include "levels/targets/bosses/BossSounds.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/components/LevelTargetLooks.h"
#include "levels/targets/components/LimbsLaserLevelTargetComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/TargetComponents.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/tweens/TweenkitUtility.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::ComponentClass<EnemyBoss> enemyBoss("EnemyBoss");

namespace {
const BossLevelTargetSettings& BossSettings() { return *IngameData::Settings().bossLevelTargetSettings; }
}  // namespace

void AttackedBossSerializableData::Fields(Engine::FieldVisitor& visit) {
    BossSerializableData::Fields(visit);
    FIELDS(rocketLaunchData, stagesMovement);
}

const std::vector<RocketLaunchData>& EnemyBoss::RocketLaunchData() const {
    // A static empty list, so that the returned reference stays valid when no data is loaded.
    static const std::vector<Trazzle::RocketLaunchData> none;
    return loadedData ? loadedData->rocketLaunchData : none;
}

std::string EnemyBoss::SkinWithBoundingBoxesName() const { return BossSettings().skinWithBoundingBoxes; }
std::vector<std::string> EnemyBoss::AvailableSkins() const { return BossSettings().skins; }

LevelTarget::Components EnemyBoss::CreateComponents() const {
    return {Body(std::make_shared<LimbsVisualDamageLevelTargetComponent>(Limbs())),
            std::make_shared<BossAttackStageLevelTargetComponent>(),
            std::make_shared<RagdollLevelTargetComponent>(),
            std::make_shared<MotionEffectLevelTargetComponent>(),
            std::make_shared<LimbsLaserLevelTargetComponent>(),
            std::make_shared<LevelTargetRocketLaunchComponent>(),
            std::make_shared<LevelTargetRocketLaunchSfxComponent>(),
            std::make_shared<LevelTargetRocketTrajectoryComponent>(),
            std::make_shared<BossIdleFxComponent>(idleEffects),
            std::make_shared<BossShotFxComponent>(),
            std::make_shared<StageLevelTargetFxComponent>(hitFxInfo, destroyFxKey),
            std::make_shared<LevelTargetConstHighlightComponent>(),
            std::make_shared<BossAnimation>(
                SkeletonAnimation(),
                TargetComponents::AnimationNames(&LevelTargetAnimationNamesSettings::bossAnimationNames))};
}

void EnemyBoss::StartStageChange(const StageLevelObjectData& data, int stage) {
    EnemyBossGeneric::StartStageChange(data, stage);
    // Must come before the new id is made, since the old flight can be found by the old id alone.
    StopFlying();
    moveTweenId = Engine::Guid::New();
    // The path on which the boss came. Stage 2 takes path 1 to fly out on; stage 0 has none before
    // it and is held at path 0, which serves as its way in.
    Way way = WayTo(std::max(stage - 1, 0));
    if (way.empty() || !StandRigidbody()) {
        // With no path or no body there is no flight whose end could report the arrival, so it is
        // reported at once.
        InvokeOnAppearEvent();
    } else if (stage == 0) {
        ComeFirst(way);
    } else {
        // Flown backwards, the path by which the boss came in leads it out.
        std::reverse(way.begin(), way.end());
        LeaveAndCome(std::move(way), WayTo(stage));
    }
    RefreshStageColors(stage);
}

EnemyBoss::Way EnemyBoss::WayTo(int stage) const {
    const size_t index = static_cast<size_t>(stage);
    // A negative stage turns into a huge index and so also yields an empty way.
    if (!loadedData || index >= loadedData->stagesMovement.size()) return {};
    return CommonUtility::ToVector2Array(loadedData->stagesMovement[index].path);
}

// Needs a body and a way with at least one point, which the callers check beforehand.
Engine::Tween EnemyBoss::Fly(const Way& way, float duration, float delay, const Engine::Curve& curve) {
    StandRigidbody()->SetType(Engine::BodyType::Kinematic);
    // The boss is put on the first point before the delay runs, so it waits there and not at its
    // former place.
    Owner().SetPosition(Engine::Vector3(way.front()));
    Engine::Physics::SyncTransforms();
    return TweenkitUtility::DOPath(*StandRigidbody(), way, duration).Delay(delay).Ease(curve).Id(moveTweenId);
}

void EnemyBoss::ComeFirst(const Way& way) {
    // Raised before the delay begins, hence the sum: a delay of 1 and a flight of 2 announce an
    // arrival in 3 seconds.
    OnStartCome.Raise(BossSettings().firstComeDelay + BossSettings().firstComeDuration);
    const auto arrive = [this] {
        SetSolid(true);
        InvokeOnAppearEvent();
    };
    Fly(way, BossSettings().firstComeDuration, BossSettings().firstComeDelay, BossSettings().comeCurve)
        .OnStart(this, [this] { SetSolid(false); })
        .OnComplete(this, arrive);
}

void EnemyBoss::LeaveAndCome(Way wayOut, const Way& wayIn) {
    const auto leave = [this] {
        SetSolid(false);
        OnStartLeave.Raise();
    };
    Fly(wayOut, BossSettings().leaveDuration, BossSettings().leaveDelay, BossSettings().leaveCurve)
        .OnStart(this, leave)
        .OnComplete(this, [this, wayIn] { Come(wayIn); });
}

void EnemyBoss::Come(const Way& way) {
    OnStartCome.Raise(BossSettings().comeDelay + BossSettings().comeDuration);
    // Matters when there is no way in, for then the boss stays here. Otherwise Fly moves it to the
    // first point, and only the rotation remains.
    Owner().SetPosition(CurrentStageData().position);
    Owner().SetEuler(CurrentStageData().rotation);
    if (way.empty()) return Arrive();
    Fly(way, BossSettings().comeDuration, BossSettings().comeDelay, BossSettings().comeCurve)
        .OnComplete(this, &EnemyBoss::Arrive);
}

void EnemyBoss::Arrive() {
    // The stage data is set up before the event, so that listeners find the new stage in place.
    SetupStageData();
    SetSolid(true);
    InvokeOnAppearEvent();
}

void EnemyBoss::SetSolid(bool isSolid) {
    // As a trigger the collider still notices overlaps but pushes nothing, so the boss can pass
    // through objects.
    if (mainPhysicsCollider) mainPhysicsCollider->SetTrigger(!isSolid);
}

void EnemyBoss::StopFlying() {
    // A killed flight does not reach its arrival, which would have made the boss solid again. With
    // nothing killed, the collider is left as it is.
    if (Engine::Tweens::Kill(moveTweenId) > 0) SetSolid(true);
}

void EnemyBoss::ReturnToStage(const StageLevelObjectData& data, int stage) {
    // A flight still running would pull the boss away from the place to which the base returns it.
    StopFlying();
    EnemyBossGeneric::ReturnToStage(data, stage);
}

void EnemyBoss::FinishGame() {
    StopFlying();
    EnemyBossGeneric::FinishGame();
}

// Collects the colors of the stage's rockets and takes the first shooter whose color is not among
// them. With red and blue rockets and shooters in red, green and yellow, the result is green. A
// stage without rockets takes the first shooter present.
void EnemyBoss::RefreshStageColors(int stage) {
    trajectoryDrawColorTypes.clear();
    if (const size_t index = static_cast<size_t>(stage); index < RocketLaunchData().size()) {
        for (const auto& rocket : RocketLaunchData()[index].data) trajectoryDrawColorTypes.push_back(rocket.colorType);
    }
    const auto& shooters = Controllers().Target().GetShooters();
    const auto free = std::ranges::find_if(shooters, [this](const Engine::Ref<Shooter>& shooter) {
        return shooter && std::ranges::count(trajectoryDrawColorTypes, shooter->ColorType()) == 0;
    });
    // Every shooter's color is taken by a rocket, or there are no shooters. The color is reset to
    // None so that the one from the stage before does not linger.
    if (free == shooters.end()) {
        currentStageColorType = ShooterColorType::None;
        return CustomDebug::LogErrorFormat("Nobody can hurt the boss in stage {0}", stage);
    }
    currentStageColorType = (*free)->ColorType();
}

void EnemyBoss::Fields(Engine::FieldVisitor& visit) {
    EnemyBossGeneric::Fields(visit);
    FIELDS(mainPhysicsCollider, idleEffects, shotBonesInfo, hitFxInfo, destroyFxKey);
}

}  // namespace Trazzle
