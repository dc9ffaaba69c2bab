#include "levels/objects/physical/PhysicalLevelObject.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/scene/Layers.h"
#include "game/IngameData.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/hazards/LaserDestroyComponent.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/physical/BonusLevelObjectComponents.h"
#include "levels/objects/physical/BossLevelEndEffectComponent.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/JointsHandler.h"
#include "levels/objects/physical/PhysicalObjectHighlight.h"
#include "levels/objects/physical/PhysicalObjectTeleportComponent.h"
#include "levels/objects/physical/RollingComponent.h"
#include "levels/objects/physical/WeaponDestroy.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

static const Engine::ComponentClass<PhysicalLevelObject> physicalLevelObject("PhysicalLevelObject");

PhysicalLevelObject::PhysicalLevelObject() = default;
PhysicalLevelObject::~PhysicalLevelObject() = default;

PhysicalLevelObject::Components PhysicalLevelObjectComponentsFabric::GetNecessaryComponents(
    const PhysicalLevelObjectData& data) {
    using enum ProjectileType;
    switch (data.type) {
        case PhysicalLevelObjectType::Wood:
            return {std::make_shared<WeaponDestroy>(std::vector{Arrow, BoltwingSniperBullet, BoltwingShotgunBullet})};
        case PhysicalLevelObjectType::Dynamite:
            return {std::make_shared<WeaponDestroy>(
                std::vector{Arrow, BossRocket, BoltwingSniperBullet, BoltwingShotgunBullet})};
        default:
            return {};
    }
}

void PhysicalLevelObject::SetData(const DataRef& data) {
    ComponentLevelObject::SetData(data);
    isLinkedObjectsPart = data->isLinkedObjectsPart;
    previousFrame = std::make_shared<Trazzle::PreviousFrameRigidbody2D>(Rigidbody2D());
    loadedData = data->Info<SerializableData>();
    RefreshSprite();
    if (!jointsHandler) jointsHandler = std::make_unique<JointsHandler>(data->jointsPoints, Rigidbody2D());
    jointsHandler->SetupJointPoints(data->jointsPoints);
    SetSortingLayer("LevelObject");
}

void PhysicalLevelObject::RefreshSprite() {
    if (!physicalData) return;
    const auto* sprites = IngameData::Settings().physicalObject->GetSprites(*physicalData);
    const auto index = static_cast<size_t>(loadedData->spriteIndex);
    if (sprites && index < sprites->size()) {
        if (spriteRenderer) spriteRenderer->SetPicture(sprites->at(index).Get());
    } else {
        CustomDebug::LogFormat("No sprite with index {0} for object with type {1} and size type {2}",
                               loadedData->spriteIndex, physicalData->type, physicalData->sizeType);
    }
}

void PhysicalLevelObject::SetSortingLayer(std::string_view name) {
    const int layer = Engine::Layers::FindSorting(name);
    for (const auto& renderer : Renderers()) {
        if (renderer) renderer->SetSortingLayer(layer);
    }
}

// Lasers do nothing to the things of a bonus level.
PhysicalLevelObject::Components PhysicalLevelObject::CreateComponents() const {
    const bool isOfBonusLevel = std::ranges::any_of(templateComponents, [](const auto& component) {
        return dynamic_cast<BonusLevelAnimationComponent*>(component.get()) != nullptr;
    });
    const bool isBall = physicalData && physicalData->shapeType == PhysicalLevelObjectShapeType::Sphere;
    return {templateComponents,
            isBall ? std::make_shared<RollingComponent>() : nullptr,
            std::make_shared<BossLevelEndEffectComponent>(),
            isOfBonusLevel ? nullptr : std::make_shared<LaserDestroyComponent>(),
            std::make_shared<BonusLevelBehaviourComponent>(),
            std::make_shared<PhysicalObjectTeleportComponent>(),
            std::make_shared<PhysicalObjectBonusLevelHighlightComponent>(),
            physicalData ? PhysicalLevelObjectComponentsFabric::GetNecessaryComponents(*physicalData) : Components()};
}

void PhysicalLevelObjectComponent::Initialize(PhysicalLevelObject& owner) {
    Initialize(owner.CollisionNotifier(), owner.Rigidbody2D(), &owner);
}

void PhysicalLevelObject::StartReturnToInitialState() {
    if (Rigidbody2D() && previousFrame) previousFrame->Deinitialize();
    if (jointsHandler) jointsHandler->Deinitialize();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    refreshJointsTask = nullptr;
    ComponentLevelObject::StartReturnToInitialState();
}

void PhysicalLevelObject::FinishReturnToInitialState() {
    ComponentLevelObject::FinishReturnToInitialState();
    if (Rigidbody2D() && previousFrame) previousFrame->Initialize();
    if (jointsHandler) jointsHandler->Initialize();
    RefreshData();
    isOutOfZone = false;
}

void PhysicalLevelObject::RefreshData() {
    if (loadedData && Rigidbody2D() && physicalData) {
        const CommonPhysicalObjectsSettings& settings = *IngameData::Settings().physicalObject;
        Rigidbody2D()->SetMass(settings.CalculateMass(*physicalData));
        Rigidbody2D()->SetGravityScale(settings.gravityScale);
        strength = settings.CalculateStrength(*physicalData);
    }
    isDestroyed = false;
}

void PhysicalLevelObject::DestroyObject() {
    if (std::exchange(isDestroyed, true)) return;
    OnPreDestroy.Raise(this);
    OnDestroy.Raise(this);
}

void PhysicalLevelObject::StartStageChange(const StageLevelObjectData& data, int stage) {
    ComponentLevelObject::StartStageChange(data, stage);
    const auto refresh = [this] {
        refreshJointsTask = nullptr;
        RefreshJoints();
    };
    const auto& settings = IngameData::Settings().bossLevelSettings;
    refreshJointsTask =
        Scheduler::Instance().CallMethodWithDelay(this, {this, refresh}, settings ? settings->objectFreeFallDelay : 0);
}

void PhysicalLevelObject::FinishStageChange(int stage) {
    if (refreshJointsTask) {
        Scheduler::Instance().UnscheduleTask(std::exchange(refreshJointsTask, nullptr));
        RefreshJoints();
    }
    ComponentLevelObject::FinishStageChange(stage);
}

void PhysicalLevelObject::ReturnToStage(const StageLevelObjectData& data, int stage) {
    ComponentLevelObject::ReturnToStage(data, stage);
    if (Rigidbody2D() && previousFrame) {  // or its speed of before would break it at the first touch
        previousFrame->Deinitialize();
        previousFrame->Initialize();
    }
    RefreshJoints();
}

void PhysicalLevelObject::RefreshJoints() {
    if (!jointsHandler) return;
    jointsHandler->Deinitialize();
    jointsHandler->SetupJointPoints(CurrentStageData().jointsPoints);
    jointsHandler->Initialize();
}

// It falls in front of everything.
void PhysicalLevelObject::OnFreeFall() { SetSortingLayer("LevelObjectBossFall"); }

bool PhysicalLevelObject::AllowToTeleport() const {
    const auto& settings = IngameData::Settings().portalsSettings;
    return ComponentLevelObject::AllowToTeleport() && settings && physicalData &&
           settings->AllowTeleport(*physicalData);
}

bool PhysicalLevelObject::TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) {
    const bool isLeaving = Dot(Engine::Vector3(previousFrame->Velocity()), enteredPortal.Owner().Up()) > 1;
    if (isLeaving || !AllowToTeleport()) return false;
    OnShouldTeleport.Raise(enteredPortal, exitPortal);
    MarkTeleported();
    return true;
}

void PhysicalLevelObject::SerializableData::Fields(Engine::FieldVisitor& visit) { FIELDS(spriteIndex, width); }

void PhysicalLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(mainCollider2D, spriteRenderer, collisionNotifier, physicalData);
    visit("components", templateComponents);
}

}  // namespace Trazzle
