#include "levels/objects/physical/BonusLevelObjectComponents.h"

#include <algorithm>
#include <limits>

#include "core/ext/CollectionExtensions.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/scene/Layers.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Engine::BodyType;

static const PhysicalComponentClass<BonusLevelAnimationComponent> animation("BonusLevelAnimationComponent");
static const PhysicalComponentClass<BonusLevelTrailComponent> trail("BonusLevelTrailComponent");
static const PhysicalComponentClass<BonusLevelVisualComponent> visual("BonusLevelVisualComponent");

// Motion

void BonusLevelBehaviourComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                              PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    objectState = BonusLevelObjectState::None;
    const LevelContext* context = Context();
    isComponentEnabled = body && context && context->IsBonusLevel();
    if (!isComponentEnabled) return;
    bonusLevelData = sourceObject->CurrentData()->bonusData;
    const BonusLevelSettings& settings = *IngameData::Settings().bonusLevelSettings;
    const float upwardSpeed =
        bonusLevelData.linearVelocity.y + bonusLevelData.acceleration * settings.decelerationDelay;
    const float time = std::max(settings.decelerationDuration, std::numeric_limits<float>::min());
    deceleration = {PhysicsCalculation::CalculateAcceleration(bonusLevelData.linearVelocity.x, 0, time),
                    PhysicsCalculation::CalculateAcceleration(upwardSpeed, 0, time)};
    initialGravityScale = IngameData::Settings().physicalObject->gravityScale;
    body->SetGravityScale(0);
    body->SetType(BodyType::Kinematic);
    ChangeState(BonusLevelObjectState::Inactive);
}

void BonusLevelBehaviourComponent::Enable() {
    if (!isComponentEnabled) return;
    Engine::Node& node = sourceLevelObject->Owner();
    Engine::Vector3 place = node.Position();
    place.y = IngameData::Settings().bonusLevelSettings->spawnYPosition;
    node.SetPosition(place);
    rigidbody2D->SetType(BodyType::Kinematic);
    defaultLayer = node.Layer();
    node.SetLayer(Engine::Layers::Find("BonusLevel"));
    if (sourceLevelObject->MainCollider2D()) sourceLevelObject->MainCollider2D()->SetEnabled(true);
    listening.To(SceneActorLifecycle::OnFixedUpdate, this,
                 &BonusLevelBehaviourComponent::SceneActorLifecycle_OnFixedUpdate);
    listening.To(BonusStages::OnStageBegun, this, &BonusLevelBehaviourComponent::BonusLevelController_OnStageBegun);
    listening.To(BonusStages::OnThrowHurried, this, &BonusLevelBehaviourComponent::BonusLevelController_OnThrowHurried);
    listening.To(BonusStages::OnDecelerationBegin, this,
                 &BonusLevelBehaviourComponent::BonusLevelController_OnDecelerationBegin);
    listening.To(BonusStages::OnStopObjects, this, &BonusLevelBehaviourComponent::BonusLevelController_OnStopObjects);
    listening.To(BonusStages::OnUnstopObjects, this,
                 &BonusLevelBehaviourComponent::BonusLevelController_OnUnstopObjects);
    node.SetActive(false);
}

void BonusLevelBehaviourComponent::Disable() {
    if (!isComponentEnabled) return;
    rigidbody2D->SetGravityScale(initialGravityScale);
    sourceLevelObject->Owner().SetLayer(defaultLayer);
    if (sourceLevelObject->MainCollider2D()) sourceLevelObject->MainCollider2D()->SetEnabled(true);
}

void BonusLevelBehaviourComponent::ChangeState(BonusLevelObjectState state) {
    if (state == objectState) return;
    objectState = state;
    OnStateChanged.Raise(sourceLevelObject, state);
}

void BonusLevelBehaviourComponent::ThrowObject() {
    sourceLevelObject->Owner().SetActive(true);
    customVelocity = bonusLevelData.linearVelocity;
    customAngularVelocity = bonusLevelData.angularVelocity;
    rigidbody2D->SetGravityScale(0);
    if (sourceLevelObject->MainCollider2D()) sourceLevelObject->MainCollider2D()->SetEnabled(true);
    ChangeState(BonusLevelObjectState::Thrown);
}

void BonusLevelBehaviourComponent::StopObject() {
    customVelocity = {};
    ChangeState(BonusLevelObjectState::Stopped);
}

// It falls through everything.
void BonusLevelBehaviourComponent::UnstopObject() {
    rigidbody2D->SetType(BodyType::Dynamic);
    rigidbody2D->SetGravityScale(initialGravityScale);
    if (sourceLevelObject->MainCollider2D()) sourceLevelObject->MainCollider2D()->SetEnabled(false);
    ChangeState(BonusLevelObjectState::Unstopped);
}

void BonusLevelBehaviourComponent::SceneActorLifecycle_OnFixedUpdate(float deltaTime) {
    using enum BonusLevelObjectState;
    const float timeScale = BonusStages::CustomTimeScale();
    if (objectState == Thrown) customVelocity.y += bonusLevelData.acceleration * deltaTime * timeScale;
    if (objectState == Deceleration) {
        customVelocity += deceleration * (deltaTime * timeScale);
        // Sideways it comes to rest, or it would leave the picture while the player thinks.
        if (customVelocity.x * deceleration.x >= 0) customVelocity.x = deceleration.x = 0;
    }
    // Whoever was missed would fall for ever.
    if (objectState == Unstopped &&
        rigidbody2D->Position().y < IngameData::Settings().bonusLevelSettings->spawnYPosition)
        return sourceLevelObject->Owner().SetActive(false);
    if (objectState != Thrown && objectState != Deceleration && objectState != Stopped) return;
    rigidbody2D->SetVelocity(customVelocity * timeScale);
    rigidbody2D->SetAngularVelocity(customAngularVelocity * timeScale);
}

void BonusLevelBehaviourComponent::BonusLevelController_OnStageBegun(int stage) {
    if (IsMatchObject(stage)) ThrowObject();
}

void BonusLevelBehaviourComponent::BonusLevelController_OnThrowHurried(int stage, float seconds) {
    if (!IsMatchObject(stage)) return;
    const Engine::Vector2 gain(0, bonusLevelData.acceleration * seconds);
    rigidbody2D->SetPosition(rigidbody2D->Position() + (customVelocity + gain * 0.5f) * seconds);
    customVelocity += gain;
}

void BonusLevelBehaviourComponent::BonusLevelController_OnDecelerationBegin(int stage) {
    if (IsMatchObject(stage)) ChangeState(BonusLevelObjectState::Deceleration);
}

void BonusLevelBehaviourComponent::BonusLevelController_OnStopObjects(int stage) {
    if (IsMatchObject(stage)) StopObject();
}

void BonusLevelBehaviourComponent::BonusLevelController_OnUnstopObjects(int stage) {
    if (IsMatchObject(stage)) UnstopObject();
}

// Look

void BonusLevelAnimationComponent::Enable() {
    static const std::vector<std::string> animations{"bonus_gems_airborne_panic", "bonus_gems_airborne_fun"};
    if (characterAnimation && characterAnimation->State())
        characterAnimation->State()->SetAnimation(0, Modules::General::ArrayExtension::RandomObject(animations), true);
    listening.To(SceneActorLifecycle::OnUpdate, this, &BonusLevelAnimationComponent::SceneActorLifecycle_OnUpdate);
}

void BonusLevelAnimationComponent::SceneActorLifecycle_OnUpdate(float) {
    if (characterAnimation) characterAnimation->SetTimeScale(BonusStages::CustomTimeScale());
}

void BonusLevelAnimationComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(characterAnimation); }

void BonusLevelTrailComponent::Enable() {
    stageIndex = sourceLevelObject->CurrentData()->bonusData.stageIndex;
    listening.To(BonusStages::OnStageBegun, this, &BonusLevelTrailComponent::BonusLevelController_OnStageBegun);
    listening.To(BonusStages::OnDecelerationBegin, this,
                 &BonusLevelTrailComponent::BonusLevelController_OnDecelerationBegin);
}

void BonusLevelTrailComponent::Disable() {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {}));
}

void BonusLevelTrailComponent::BonusLevelController_OnStageBegun(int stage) {
    if (stage != stageIndex) return;
    Engine::Node& node = sourceLevelObject->Owner();
    effectHandler = EffectManager::Instance()->CreateSystem(vfxName, false, node.Position(), node.Rotation(), &node,
                                                            TransformMode::World, false);
    if (effectHandler) effectHandler->Play();
}

void BonusLevelTrailComponent::BonusLevelController_OnDecelerationBegin(int stage) {
    if (stage == stageIndex && effectHandler) effectHandler->Stop();
}

void BonusLevelTrailComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(vfxName); }

// The currency of an event that is not to be had looks like the one that is given for it.
void BonusLevelVisualComponent::Enable() {
    CurrencyType type = sourceLevelObject->CurrentData()->bonusData.currencyType;
    if (CurrencyTypeExtensions::IsMansionCurrency(type) && !CurrencyTypeExtensions::IsMansionAvailableForShow(type))
        type = CurrencyType::Simple;
    else if (CurrencyTypeExtensions::IsMonopolyCurrency(type) &&
             !CurrencyTypeExtensions::IsMonopolyAvailableForShowOnLevel(type))
        type = CurrencyType::Premium;
    const auto found = std::ranges::find(sprites, type, &CurrencySprite::currencyType);
    if (found != sprites.end() && sourceLevelObject->SpriteRenderer())
        sourceLevelObject->SpriteRenderer()->SetPicture(found->sprite.Get());
}

void BonusLevelVisualComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(sprites); }

void BonusLevelVisualComponent::CurrencySprite::Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, sprite); }

}  // namespace Trazzle
