#include "levels/targets/bosses/RocketLaunchComponents.h"

#include <algorithm>
#include <optional>

#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "engine/physics/Physics.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Layers.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/looks/LevelTargetSkinsSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"
#include "levels/shooting/aiming/TrajectoryDrawer.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/shooting/weapons/Weapon.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector2;
using Engine::Vector3;
using Rockets = LevelTargetRocketLaunchComponent::Rockets;

namespace {

constexpr int aboveThings = 43;

EnemyBoss* AsEnemyBoss(LevelTarget* target, const char* component) {
    auto* boss = dynamic_cast<EnemyBoss*>(target);
    if (!boss)
        Modules::General::CustomDebug::LogFormat(
            "No impleted logic for simple level target. Can't detect stages and appear callback in {0}", component);
    return boss;
}

bool IsWallBetween(Vector2 from, Vector2 to) {
    constexpr float room = 4;  // for an unsteady hand
    std::vector<Engine::CastHit> hits;
    Engine::Physics::CircleCast(from, room, to - from, hits, Distance(from, to));
    return std::ranges::any_of(hits, [](const Engine::CastHit& hit) {
        const CollidableObject* object = CollidableObject::Of(*hit.collider);
        return object && object->Monolith();
    });
}

// An arrow flies straight, or first up until no wall is between. How it gets up there is the player's matter.
bool IsInReach(const Shooter& shooter, Vector2 place, float way) {
    Vector2 corner = shooter.Owner().Position().XY() + Vector2(0, 14);  // his hand
    for (float up = 0; up + Distance(corner, place) <= way; up += 3, corner.y += 3) {
        if (!IsWallBetween(corner, place)) return true;
    }
    return false;
}

// Where an arrow meets the rocket. There is no such place when none comes in time.
std::optional<Vector3> MeetingPlace(const RocketLaunchData::Data& rocket) {
    constexpr float speedOfArrow = 2.1f;  // against the rocket's
    constexpr float start = 12;           // of the arrow, from the hand
    Vector3 place = rocket.trajectory.front();
    float flown = 0;
    for (const Vector3 corner : rocket.trajectory) {
        for (; Distance(place, corner) > 1; place += (corner - place).Normalized(), ++flown) {
            for (const auto& shooter : Controllers().Target().GetShooters()) {
                const float way = start + flown * speedOfArrow;
                if (shooter->ColorType() == rocket.colorType && IsInReach(*shooter, place.XY(), way)) return place;
            }
        }
    }
    return std::nullopt;
}

const Rockets& RocketsOfStage(const EnemyBoss& boss) {
    static const Rockets none;
    const auto& stages = boss.RocketLaunchData();
    const size_t index = static_cast<size_t>(LevelStages::CurrentStageIndex());
    return index < stages.size() ? stages[index].data : none;
}

}  // namespace

LevelTargetRocketLaunchComponent::LevelTargetRocketLaunchComponent()
    : projectileController(Controllers().Projectile()) {}
LevelTargetRocketLaunchComponent::~LevelTargetRocketLaunchComponent() = default;

void LevelTargetRocketLaunchComponent::Enable() {
    enemyBoss = AsEnemyBoss(levelTarget, "LevelTargetRocketLaunchComponent");
    if (!enemyBoss) return;
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelTargetRocketLaunchComponent::Level_OnLevelStateChanged);
    Engine::Node& place = enemyBoss->Owner();
    weapon = Content::Management().CreateShooterWeapon(WeaponType::BossLauncher, &place, &place,
                                                       std::numeric_limits<int>::max());
}

void LevelTargetRocketLaunchComponent::Disable() {
    Engine::Retire(std::move(weapon));
    TouchManager::Instance()->SetEnabled(true);
}

void LevelTargetRocketLaunchComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::FinishDrawing) LaunchRockets();
    if (state == LevelState::ReturnToInitial) StopWaiting();
}

void LevelTargetRocketLaunchComponent::LaunchRockets() {
    const Rockets rockets = RocketsOfStage(*enemyBoss);
    for (const RocketLaunchData::Data& rocket : rockets) {
        if (rocket.trajectory.empty()) continue;
        weapon->shooterColorType = rocket.colorType;
        weapon->Shot(CommonUtility::ToVector2Array(rocket.trajectory));
    }
    OnRocketsLaunched.Raise(rockets);
    StopWaiting();
    listening.To(projectileController.OnProjectileLeftGameZone, this,
                 &LevelTargetRocketLaunchComponent::CheckRocketsLeft);
    CheckRocketsLeft();
}

void LevelTargetRocketLaunchComponent::CheckRocketsLeft() {
    if (!projectileController.IsAnyActiveProjectileExists(ProjectileType::BossRocket)) OnAllRocketsDestroyed.Raise();
}

void LevelTargetRocketLaunchComponent::StopWaiting() {
    listening.NoMoreTo(projectileController.OnProjectileLeftGameZone);
}

LevelTargetRocketTrajectoryComponent::LevelTargetRocketTrajectoryComponent() = default;
LevelTargetRocketTrajectoryComponent::~LevelTargetRocketTrajectoryComponent() = default;

void LevelTargetRocketTrajectoryComponent::Enable() {
    enemyBoss = AsEnemyBoss(levelTarget, "LevelTargetRocketTrajectoryComponent");
    if (!enemyBoss) return;
    listening.To(StageLevelTargetComponent::OnShouldChangeStage, this,
                 &LevelTargetRocketTrajectoryComponent::StageLevelTargetComponent_OnShouldChangeStage);
    listening.To(enemyBoss->OnAppeared, this, &LevelTargetRocketTrajectoryComponent::EnemyBoss_OnAppeared);
    listening.To(enemyBoss->OnDefeated, this, &LevelTargetRocketTrajectoryComponent::EnemyBoss_OnDefeated);
    listening.To(LevelEvents::OnLevelStateChanged, this,
                 &LevelTargetRocketTrajectoryComponent::Level_OnLevelStateChanged);
}

void LevelTargetRocketTrajectoryComponent::Disable() {
    ClearTrajectories();
    TouchManager::Instance()->SetEnabled(true);
}

void LevelTargetRocketTrajectoryComponent::EnemyBoss_OnAppeared() {
    ClearTrajectories();
    const BossLevelTargetSettings& settings = *IngameData::Settings().bossLevelTargetSettings;
    const bool isFirst = LevelStages::CurrentStageIndex() == 0;
    const float delay = isFirst ? settings.drawTrajectoriesFirstDelay : settings.drawTrajectoriesDelay;
    for (const RocketLaunchData::Data& rocket : RocketsOfStage(*enemyBoss)) {
        if (!rocket.trajectory.empty()) Draw(rocket, delay);
    }
}

void LevelTargetRocketTrajectoryComponent::Draw(const RocketLaunchData::Data& rocket, float delay) {
    const LevelContext* context = Context();
    rocketDrawers.push_back(Content::Management().CreateRocketLaunchAimDrawer(rocket.colorType));
    TrajectoryDrawer* drawer = rocketDrawers.back().get();
    drawer->Initialize(nullptr, context ? context->WeaponType() : WeaponType::Sniper);
    drawer->ClearDraw(true);

    const std::vector<Vector3>& way = rocket.trajectory;
    const Vector2 first = way.front().XY();
    drawer->StartDrawing(first);
    const auto draw = [drawer, first](Vector3 point) { drawer->DrawShotDirection(first, point.XY()); };
    const float speed = IngameData::Settings().rocketLaunchDrawSettings->fullTrajectoryDrawSpeed;
    Engine::Sequence drawing = Tweens::Sequence();
    for (size_t i = 1; i < way.size(); ++i)
        drawing.Append(Tweens::Value(way[i - 1], way[i], (way[i] - way[i - 1]).Length() / speed, {drawer, draw}));
    const auto end = [this, drawer, first, rocket] {
        drawer->EndDrawShotDirection(first, rocket.trajectory.back().XY());
        if (const auto place = MeetingPlace(rocket)) AddMark(rocket.colorType, *place);
    };
    drawing.Delay(delay).Id(drawTrajectoriesGuid).OnComplete(drawer, end);
}

void LevelTargetRocketTrajectoryComponent::AddMark(ShooterColorType color, Vector3 place) {
    Engine::Sprite* picture = IngameData::Settings().levelTargetSkinsSettings->FindMark(color);
    if (!picture) return;
    Engine::Node& node = Engine::Node::Create("Mark");
    marks.emplace_back(&node);
    node.SetPosition(place);
    node.Add<RocketMark>();
    auto& shown = node.Add<Engine::SpriteRenderer>();
    shown.SetPicture(picture);
    shown.SetSortingLayer(Engine::Layers::FindSorting("LevelObject"));
    shown.SetSortingOrder(aboveThings);
    Tweens::PunchScale(node, {0.4f, 0.4f, 0}, 0.3f);
}

void LevelTargetRocketTrajectoryComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::ReturnToInitial)
        Tweens::MultiplyTimeScale(drawTrajectoriesGuid,
                                  IngameData::Settings().bossLevelTargetSettings->drawTrajectoriesTimescaleMultiply);
}

// A line that is still being drawn ends with the others.
void LevelTargetRocketTrajectoryComponent::ClearTrajectories() {
    Tweens::Kill(drawTrajectoriesGuid);
    for (auto& drawer : std::exchange(rocketDrawers, {})) {
        drawer->ClearDraw(true);
        drawer->Deinitialize();
        Engine::Retire(std::move(drawer));
    }
    for (const auto& mark : std::exchange(marks, {})) {
        if (mark) mark->Destroy();
    }
}

void LevelTargetRocketLaunchSfxComponent::Enable() {
    listening.To(LevelTargetRocketLaunchComponent::OnRocketsLaunched, this,
                 &LevelTargetRocketLaunchSfxComponent::LevelTargetRocketLaunchComponent_OnRocketsLaunched);
}

void LevelTargetRocketLaunchSfxComponent::LevelTargetRocketLaunchComponent_OnRocketsLaunched(const Rockets&) {
    SoundManager::Instance()->PlayOneShot("Boss_shot");
}

void BossShotFxComponent::Enable() {
    enemyBoss = AsEnemyBoss(levelTarget, "BossShotFxComponent");
    if (enemyBoss)
        listening.To(LevelTargetRocketLaunchComponent::OnRocketsLaunched, this,
                     &BossShotFxComponent::LevelTargetRocketLaunchComponent_OnRocketsLaunched);
}

void BossShotFxComponent::LevelTargetRocketLaunchComponent_OnRocketsLaunched(const Rockets& rockets) {
    for (const RocketLaunchData::Data& rocket : rockets) Shoot(rocket);
}

void BossShotFxComponent::Shoot(const RocketLaunchData::Data& rocket) const {
    const auto& bones = enemyBoss->ShotBonesInfo();
    const auto info = std::ranges::find(bones, rocket.colorType, &EnemyBoss::ShotBoneInfo::colorType);
    Engine::SkeletonAnimation* skeleton = enemyBoss->SkeletonAnimation();
    if (info == bones.end() || rocket.trajectory.empty() || !skeleton || !skeleton->Pose()) return;
    Engine::Bone* bone = skeleton->Pose()->FindBone(info->boneName);
    if (!bone) return;
    const Vector3 place = Utils::SkelanimUtility::BoneToWorldPosition(info->boneName, *skeleton);
    const float angle = Engine::AngleOf((rocket.trajectory.front() - place).XY());
    bone->SetRotation(enemyBoss->IsMirrored() ? angle + 180 : angle);
    EffectManager::Instance()->PlaySystemOnce("FxBossRocketLauncherShot", place,
                                              Engine::Quaternion::Euler({0, 0, angle + 180}));
}

}  // namespace Trazzle
