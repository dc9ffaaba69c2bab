#include "levels/objects/base/LevelObject.h"

#include <optional>

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Format.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Engine::Tweens;
using Modules::General::Scheduler;

namespace {

const BossLevelSettings& BossSettings() {
    static const BossLevelSettings standard;
    const auto& authored = IngameData::Settings().bossLevelSettings;
    return authored ? *authored : standard;
}

template <class T>
std::vector<Engine::Ref<T>> AllBelow(const Engine::Node& node) {
    const std::vector<T*> found = node.GetAllBelow<T>(true);
    return {found.begin(), found.end()};
}

}  // namespace

const std::vector<Engine::Ref<Engine::Collider>>& LevelObject::ObjectColliders() {
    if (objectColliders.empty()) objectColliders = AllBelow<Engine::Collider>(Owner());
    return objectColliders;
}

const std::vector<Engine::Ref<Engine::Renderer>>& LevelObject::Renderers() {
    if (renderers.empty()) renderers = AllBelow<Engine::Renderer>(Owner());
    return renderers;
}

void LevelObject::GetPhysicalBody() {
    rigidbody2D = Get<Engine::Rigidbody>();
    if (rigidbody2D) defaultType = rigidbody2D->Type();
}

void LevelObject::Place(Engine::Vector3 position, Engine::Vector3 rotation, const LevelObjectMoveSettings& settings) {
    Owner().SetPosition(position);
    Owner().SetRotation(Engine::Quaternion::Euler(rotation));
    moveSettings = settings;
}

void LevelObject::SetData(const DataRef& data) {
    if (isPrepareForCome) return;
    Place(data->position, data->rotation, data->moveSettings);
    currentData = data;
}

void LevelObject::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node*) {
    if (isPrepareForCome) return;
    currentGameMode = mode;
    weaponType = weapon;
    FinishReturnToInitialState();
}

void LevelObject::FinishGame() {
    StartReturnToInitialState();
    OnGameFinished.Raise(this);
}

void LevelObject::ReturnToInitialState() {
    StartReturnToInitialState();
    PreSetData();
    SetData(currentData);
    OnShouldFinishReturnToInitialState();
    FinishReturnToInitialState();
}

void LevelObject::StartReturnToInitialState() {
    Halt();
    if (rigidbody2D) {
        SetRigidbodySimulated(false);
        rigidbody2D->Sleep();
    }
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(allowTeleportRoutine, {}));
}

void LevelObject::FinishReturnToInitialState() {
    if (rigidbody2D) rigidbody2D->SetType(CanMove() ? Engine::BodyType::Kinematic : defaultType);
    Settle();
    if (rigidbody2D) rigidbody2D->Sleep();
    isTeleportAllowed = true;
}

// One piece for each stretch of the path, as long as its share of the way, and a pause after each.
void LevelObject::StartMoving() {
    if (!CanMove() || !rigidbody2D) return;
    Engine::Rigidbody& body = *rigidbody2D;
    const std::vector<Engine::Vector3>& path = moveSettings.path;
    const float distance = moveSettings.TotalPathDistance();
    body.SetPosition(path.front().XY());
    Engine::Sequence sequence = Tweens::Sequence();
    sequence.Target(&body);
    const auto move = [&](Engine::Vector2 from, Engine::Vector2 to) {
        const float share = distance > 0 ? (to - from).Length() / distance : 0;
        sequence.Append(Tweens::MoveBody(body, to, share * moveSettings.totalMoveDuration).Ease(Engine::Ease::Linear));
        sequence.Wait(moveSettings.delayBetweenPoints);
    };
    for (size_t i = 0; i < path.size(); ++i) move(path[i > 0 ? i - 1 : 0].XY(), path[i].XY());
    if (moveSettings.isCycled) move(path.back().XY(), path.front().XY());
    sequence.Loops(Engine::Endless, moveSettings.isCycled ? Engine::LoopType::Restart : Engine::LoopType::Yoyo);
}

void LevelObject::StopMoving() {
    if (rigidbody2D) Tweens::Kill(rigidbody2D);
}

void LevelObject::PrepareForAppear(const StageLevelObjectData& data) {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Tweens::Kill(this);
    Place(data.position, data.rotation, data.moveSettings);
    StopMoving();
    SetRigidbodySimulated(false);
    SetupMaxGameZonePositionY();
    isPrepareForCome = true;
    OnPrepareForCome.Raise();
}

void LevelObject::SetupMaxGameZonePositionY() {
    const auto camera = IngameCamera::Instance();
    if (!camera || !camera->Camera()) return;
    const Engine::Rect zone =
        CommonUtility::CalculateGameZoneRect(*camera->Camera(), BossSettings().gameZoneMultiplierForObjectsPrepare);
    Engine::Vector3 position = Owner().Position();
    position.y = zone.y + zone.height;
    Owner().SetPosition(position);
}

void LevelObject::ComeObject(const StageLevelObjectData& data, bool isImmediately) {
    Owner().SetRotation(Engine::Quaternion::Euler(data.rotation));
    const float duration = isImmediately ? 0 : ComeDuration(data.position, data.comeVelocity);
    Tweens::Move(Owner(), data.position, duration)
        .Ease(BossSettings().objectsComeCurve)
        .Delay(BossSettings().objectsComeDelay)
        .Id(this)
        .OnComplete(this, [this] { isPrepareForCome = false; });
}

float LevelObject::ComeDuration(Engine::Vector3 targetPosition, float velocity) const {
    if (velocity <= 0) velocity = BossSettings().objectsComeVelocity;
    return velocity > 0 ? (targetPosition - Owner().Position()).Length() / velocity : 0;
}

void LevelObject::FreeFallObject(bool isImmediately) {
    StopMoving();
    const auto fall = [this] {
        isFreeFalling = true;
        isPrepareForCome = false;
        if (rigidbody2D) {
            SetRigidbodySimulated(true);
            rigidbody2D->SetType(Engine::BodyType::Dynamic);
            rigidbody2D->SetGravityScale(BossSettings().objectFreeFallGravityScale);
            rigidbody2D->AddImpulse({});  // wakes it, where it has slept since the level began
        }
        SetCollidersEnabled(false);
        OnFreeFall();
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, fall},
                                              isImmediately ? 0 : BossSettings().objectFreeFallDelay);
}

void LevelObject::StartStageChange(const StageLevelObjectData& data, int stage) {
    if (stage == 0 && !isPrepareForCome) Place(data.position, data.rotation, data.moveSettings);
    currentStageData = data;
}

void LevelObject::FinishStageChange(int stage) {
    Tweens::Complete(this);
    RestorePhysics();
    if (currentData && stage == currentData->createdStageIndex) OnStageCame.Raise();
}

void LevelObject::ReturnToStage(const StageLevelObjectData& data, int stage) {
    currentStageData = data;
    const bool hasCome = currentData && stage >= currentData->createdStageIndex;
    if (hasCome && !isPrepareForCome) Place(data.position, data.rotation, data.moveSettings);
    Tweens::Complete(this);
    Settle();
    if (hasCome && !isPrepareForCome && !isFreeFalling) {
        // The body begins at rest in its new place.
        SetRigidbodySimulated(false);
        Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { SetRigidbodySimulated(true); }}, 0);
    }
    if (currentData && stage == currentData->createdStageIndex) OnStageCame.Raise();
}

void LevelObject::Halt() {
    StopMoving();
    ResetRigidbodyMovement();
    isFreeFalling = false;
    isPrepareForCome = false;
}

void LevelObject::Settle() {
    RestorePhysics();
    ResetRigidbodyMovement();
}

void LevelObject::RestorePhysics() {
    if (isPrepareForCome || isFreeFalling) return;
    SetRigidbodySimulated(true);
    SetCollidersEnabled(true);
}

void LevelObject::MarkTeleported() {
    isTeleportAllowed = false;
    SceneActorLifecycle::StopPlayingFibrelet(allowTeleportRoutine);
    allowTeleportRoutine = SceneActorLifecycle::PlayFiberlet(WaitForTeleport());
}

Engine::Routine LevelObject::WaitForTeleport() {
    const Engine::Ref<LevelObject> self(this);
    co_await Engine::PhysicsStep();
    co_await Engine::PhysicsStep();
    const auto& settings = IngameData::Settings().portalsSettings;
    co_await Engine::Seconds(settings ? settings->delayForNextTeleportation : 0);
    if (self) self->isTeleportAllowed = true;
}

void LevelObject::SetRigidbodySimulated(bool simulated) {
    if (rigidbody2D && !isPrepareForCome) rigidbody2D->SetSimulated(simulated);
}

void LevelObject::SetCollidersEnabled(bool enable) {
    for (const auto& collider : ObjectColliders()) {
        if (collider) collider->SetEnabled(enable);
    }
}

void LevelObject::ResetRigidbodyMovement() {
    if (!rigidbody2D || rigidbody2D->Type() == Engine::BodyType::Static) return;
    rigidbody2D->SetVelocity({});
    rigidbody2D->SetAngularVelocity(0);
}

void LevelObject::OnDisabled() {
    Halt();
    Tweens::Kill(this);
    if (auto* scheduler = Scheduler::InstanceIfExist()) scheduler->UnscheduleAllMethodForTarget(this);
}

void LevelObject::Fields(Engine::FieldVisitor& visit) { FIELDS(index, isStaticByDefault); }

void LevelObjectData::Fields(Engine::FieldVisitor& visit) {
    Engine::Ref<LevelObject> object;
    FIELDS(object);
    if (object) index = object->Index();
    FIELDS(name, position, rotation, isLockZ, moveSettings, jointsPoints, additionalInfo, colorsInfo,
           isLinkedObjectsPart, createdStageIndex, shouldPlayEffectsOnPush, stageData, bonusData);
    if (object && additionalInfo.empty()) additionalInfo = object->ReadInfo(visit);
    std::optional<ShooterColorType> colorType;
    FIELDS(colorType);
    if (colorType) colorsInfo = Engine::Format("{{\"colorType\":{0}}}", static_cast<int>(*colorType));
}

}  // namespace Trazzle
