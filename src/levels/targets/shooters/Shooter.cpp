#include "levels/targets/shooters/Shooter.h"

#include <cmath>

#include "engine/scene/Layers.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/weapons/WeaponReload.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/components/HittedLevelTargetComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollAppliers.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/StandLevelTargetComponent.h"
#include "levels/targets/pets/Pet.h"
#include "levels/targets/shooters/ShooterAnimation.h"
#include "levels/targets/shooters/ShooterAnimationSettings.h"
#include "levels/targets/shooters/ShooterForcemeterComponent.h"
#include "levels/targets/shooters/ShooterFxs.h"
#include "levels/targets/shooters/ShooterImmortalityComponents.h"
#include "levels/targets/shooters/ShooterSkinComponent.h"
#include "levels/targets/shooters/ShooterTapZone.h"
#include "levels/targets/shooters/ShotModules.h"
#include "levels/targets/shooters/ShotVfx.h"

namespace Trazzle {

static const Engine::ComponentClass<Shooter> shooterClass("Shooter");

Trazzle::Shooter* CollidableObject::Shooter() const { return dynamic_cast<Trazzle::Shooter*>(AnyLevelObject()); }

namespace {

bool IsAimingMode() { return Context() && GameModeExtension::IsBoltwingLiveOps(Context()->Mode()); }

// The shot of these is aimed, not drawn.
bool IsAimed(WeaponType type) { return type >= WeaponType::BoltwingShotgun && type <= WeaponType::BoltwingesPortalgun; }

}  // namespace

Shooter::Shooter() = default;
Shooter::~Shooter() = default;

ShooterColorType Shooter::ColorType() const {
    return ShouldLoadColorData() ? LevelTarget::ColorType() : ShooterColorType::None;
}

bool Shooter::ShouldLoadColorData() const { return !IsAimingMode(); }

void Shooter::RefreshVisualColor() {
    if (!GameModeExtension::IsBoltwingLiveOps(CurrentGameMode())) LevelTarget::RefreshVisualColor();
}

void Shooter::PreSetData() {
    RefreshSkinLink(ShooterSkinType::None);
    LevelTarget::PreSetData();
}

void Shooter::SetData(const DataRef& data) {
    LevelTarget::SetData(data);
    SetLookingSide(std::abs(data->rotation.y - 180) < 0.01f ? ShooterLookSide::Left : ShooterLookSide::Right);
    if (!currentSkinLink) return;
    currentSkinLink->Owner().SetLocalPosition({});
    currentSkinLink->Owner().SetLocalRotation({});
}

void Shooter::RefreshSkin(ShooterSkinType type) {
    RefreshSkinLink(type);
    RefreshVisualColor();
}

// Another figure only for another build.
void Shooter::RefreshSkinLink(ShooterSkinType type) {
    const auto& skins = IngameData::Settings().shooterSkinsSettings;
    if (!skins) return;
    if (type == ShooterSkinType::None) type = Player().CurrentSkin();
    const Trazzle::SkinSkeletonType build = skins->FindSkinSkeletonType(type);
    const ShooterSkinLink* blueprint = skins->GetSkinLink(type);
    if (!blueprint || (currentSkinLink && currentSkinLink->SkinSkeletonType() == build)) return;
    if (currentSkinLink) {
        currentSkinLink->AimingAnimation()->Deinitialize();
        currentSkinLink->Owner().Destroy();
    }
    currentSkinLink = Content::Management().Create(blueprint, &Owner());
    ShooterAimingAnimation& aiming = *AimingAnimation();
    if (Context()) aimStartTransform = aiming.GetAimStartPosition(Context()->WeaponType());
    aiming.SetupShooter(*this);
    aiming.Initialize();
    ListenToAimingAnimation();
}

void Shooter::ListenToAimingAnimation() {
    aimingAnimation.End();
    aimingAnimation.To(AimingAnimation()->OnShouldTryFlip, this, &Shooter::SetLookingSide);
    aimingAnimation.To(AimingAnimation()->OnRootsChanged, this, &Shooter::AimingAnimation_OnRootsChanged);
}

void Shooter::AimingAnimation_OnRootsChanged() {
    if (weapon) weapon->weaponTransform = AimingAnimation()->WeaponRoot();
}

void Shooter::SetLookingSide(ShooterLookSide value) {
    // A boss's new stage has put him back as he stood at first.
    if (value == currentLookSide && IsMirrored() == (value == ShooterLookSide::Left)) return;
    currentLookSide = value;
    const Engine::Vector3 euler = Owner().Euler();
    Owner().SetEuler({euler.x, value == ShooterLookSide::Left ? 180.0f : 0.0f, euler.z});
    OnLookSideChanged.Raise();
}

void Shooter::Initialize(Trazzle::WeaponType type, int projectilesCount) {
    isDisabledAiming = false;
    weapon = Content::Management().CreateShooterWeapon(type, AimingAnimation()->WeaponRoot(),
                                                       ProjectileSpawnTransform(), projectilesCount);
    weapon->shooterColorType = ColorType();
    if (IsAimed(type)) {
        shotModule = std::make_shared<SimpleShotModule>();
    } else {
        shotModule = std::make_shared<SingleShotModule>(input);
    }
    shotModule->Initialize();
    if (!pet) pet = std::make_shared<Pet>();
    const int layer = Engine::Layers::Find(IsAimingMode() ? "Shooter" : "Enemy");
    Owner().SetLayer(layer);
    for (const auto& collider : ObjectColliders()) {
        if (collider) collider->Owner().SetLayer(layer);  // or his own gun would catch him
    }
}

void Shooter::StartGame(GameMode mode, Trazzle::WeaponType type, Engine::Node* levelTransform) {
    ShooterAimingAnimation& aiming = *AimingAnimation();
    aiming.SetupShooter(*this);
    aiming.Deinitialize();
    aiming.Initialize();
    aiming.ResetAnimation();
    LevelTarget::StartGame(mode, type, levelTransform);
    isSceneMode = Context() && GameModeExtension::IsSceneMode(Context()->SceneMode());
    aimingDrawer = Content::Management().CreateShooterAimDrawer(type, *this);
    aimingDrawer->Initialize(levelTransform, type);
    aimingDrawer->ClearDraw(true);
    ListenToAimingAnimation();
    aimStartTransform = AimingAnimation()->GetAimStartPosition(type);
    weapon->SubscribeToEvents();
    listening.To(WeaponReload::OnWeaponReloadBegin, this, &Shooter::WeaponReload_OnWeaponReloadBegin);
    listening.To(WeaponReload::OnWeaponReloadEnd, this, &Shooter::WeaponReload_OnWeaponReloadEnd);
    weapon->weaponTransform = AimingAnimation()->WeaponRoot();
    AllowShoot();
    pet->SetupColorType(ColorType());
    pet->Initialize(*this, &Owner());
    listening.To(LevelEvents::OnLevelStateChanged, this, &Shooter::Level_OnLevelStateChanged);
    listening.To(BonusStages::OnUnstopObjects, this, &Shooter::BonusLevelController_OnUnstopObjects);
}

void Shooter::FinishGame() {
    listening.End();
    weapon->UnsubscribeFromEvents();
    weapon->Deinitialize();
    ForbidShoot();
    if (aimingDrawer) aimingDrawer->Deinitialize();
    aimingDrawer = nullptr;
    aimingAnimation.End();
    AimingAnimation()->Deinitialize();
    shotModule->Deinitialize();
    pet->Deinitialize();
    LevelTarget::FinishGame();
}

void Shooter::AllowShoot() {
    if (isSceneMode || std::exchange(allowShoot, true)) return;
    if (input) {
        drawing.To(input->OnResetDraw, this, &Shooter::Input_OnResetDraw);
        drawing.To(input->OnStartDraw, this, &Shooter::Input_OnStartDraw);
        drawing.To(input->OnDraw, this, &Shooter::Input_OnDraw);
        drawing.To(input->OnDrawFinish, this, &Shooter::Input_OnDrawFinish);
    }
    drawing.To(shotModule->OnShotReady, this, &Shooter::Shot);
}

void Shooter::ForbidShoot() {
    drawing.End();
    allowShoot = false;
}

Engine::Vector2 Shooter::AimStart() const {
    return (aimStartTransform ? aimStartTransform->Position() : Owner().Position()).XY();
}

void Shooter::Aim(Engine::Vector2 direction) { AimingAnimation()->Aim(direction); }

void Shooter::Input_OnStartDraw(Engine::Vector2 position) {
    AimingAnimation()->SetAnimation();
    // Before the first aim there is no direction, and the weapon would point up for a moment.
    if (IsAimed(weapon->Type()) && aimingDrawer->CurrentDirection() == Engine::Vector2())
        aimingDrawer->SetCurrentDirection((position - AimStart()).Normalized());
    Aim(aimingDrawer->CurrentDirection());
    aimingDrawer->StartDrawing(position);
    OnStartAiming.Raise();
}

void Shooter::Input_OnDraw(Engine::Vector2 position, bool wasRectLeft) {
    // The point on the way out of his reach is only for paths; a weapon that followed it would lose what it holds.
    const bool isAimed = IsAimed(weapon->Type());
    if (isAimed) Aim(aimingDrawer->CurrentDirection());
    if (wasRectLeft) aimingDrawer->DrawShotDirection(AimStart(), position);
    // While the finger is still on him, there is no path to look at.
    if (isAimed || wasRectLeft) Aim(aimingDrawer->CurrentDirection());
    OnAiming.Raise(AimStart(), aimingDrawer->CurrentDirection());
}

void Shooter::Input_OnDrawFinish(bool success, Engine::Vector2 position) {
    if (success) return aimingDrawer->EndDrawShotDirection(AimStart(), position);
    aimingDrawer->ClearDraw(true);
    if (!IsAimingMode()) AimingAnimation()->SetIdleAnimation();
}

void Shooter::Shot() {
    if (!weapon->CanShoot()) return;
    if (aimingDrawer->IsEnoughtTrajectoryDrawed()) weapon->Shot(aimingDrawer->CurrentProjectileTrajectory());
    AimingAnimation()->SetShotAnimation();
    Aim(aimingDrawer->StartDirection());
}

// The path fades only after a win.
void Shooter::Level_OnLevelStateChanged(LevelState state) {
    using enum LevelState;
    isDisabledAiming =
        state == AllTargetsHitted || state == EndPlaying || state == OutOfAmmo || (state == Tutorial && IsAimingMode());
    if (!isDisabledAiming) return AllowShoot();
    ForbidShoot();
    aimingDrawer->ClearDraw(state != AllTargetsHitted);
}

void Shooter::BonusLevelController_OnUnstopObjects(int) {
    aimingDrawer->SetClearDuration(IngameData::Settings().bonusLevelSettings->lineClearDuration);
    aimingDrawer->ClearDraw(false);
}

void Shooter::WeaponReload_OnWeaponReloadBegin() {
    if (isDisabledAiming) return;
    aimingDrawer->SetReloadVisualEnabled(true);
    AllowShoot();
}

void Shooter::WeaponReload_OnWeaponReloadEnd() {
    if (!isDisabledAiming) aimingDrawer->SetReloadVisualEnabled(false);
}

void Shooter::FinishStageChange(int stage) {
    AllowShoot();
    LevelTarget::FinishStageChange(stage);
}

void Shooter::FinishReturnToInitialState() {
    if (!isSceneMode && aimingDrawer) {
        if (aimingDrawer->IsEnoughtTrajectoryDrawed()) {
            AimingAnimation()->SetAnimation();
            Aim(aimingDrawer->StartDirection());
        } else if (input && !input->IsFingerDown()) {
            AimingAnimation()->SetIdleAnimation();
        }
    }
    LevelTarget::FinishReturnToInitialState();
}

void Shooter::ApplyRagdoll() {
    Engine::SkeletonAnimation& skeleton = *SkeletonAnimation();
    skeleton.Pose()->SetToSetupPose();
    const auto& animations = IngameData::Settings().shooterAnimationSettings;
    if (animations && skeleton.HasAnimation(animations->ragdollAnimationName))
        skeleton.State()->SetAnimation(ShooterAnimation::AnimationIndex, animations->ragdollAnimationName, false);
    LevelTarget::ApplyRagdoll();
    MarkHitted();
}

bool Shooter::IsInClosedScene() const {
    const LevelContext* context = Context();
    return context && context->IsSceneMode() &&
           (!GameModeExtension::IsModeOpen(context->Mode()) ||
            GameModeExtension::IsExcludedFromLoad(CurrentGameMode()));
}

int Shooter::ProjectilesCount() const { return weapon ? weapon->ProjectilesCount() : 0; }
void Shooter::SetWeaponProjectiles(int value) { weapon->SetProjectilesCount(value); }
void Shooter::AddOnShootCallback(const Engine::Action<Engine::Vector2>& callback) { weapon->OnShot.Add(callback); }
void Shooter::RemoveOnShootCallback(const Engine::Action<Engine::Vector2>& callback) {
    if (weapon) weapon->OnShot.Remove(callback);
}

Engine::Node* Shooter::ProjectileSpawnTransform() const { return AimingAnimation()->ProjectileSpawnTransform(); }
Engine::Node* Shooter::ProjectileEffectSpawnTransform() const {
    return AimingAnimation()->ProjectileEffectSpawnTransform();
}
CustomBoneFollower* Shooter::ProjectileEffectBoneFollowewr() const {
    return AimingAnimation()->ProjectileEffectBoneFollower();
}

LevelTarget::Components Shooter::CreateComponents() const {
    const Components body = {std::make_shared<StandLevelTargetComponent>(StandColliders()),
                             std::make_shared<LevelTargetImmortalityComponent>(),
                             std::make_shared<RagdollEffectsComponent>(),
                             std::make_shared<HittedLevelTargetComponent>(),
                             std::make_shared<RagdollLevelTargetComponent>(),
                             std::make_shared<LimbPartsImpulsLevelTargetComponent>(LimbsParts()),
                             std::make_shared<EnemySounds>()};
    if (!PlayerData::IsUaKillingShootersEnabled()) return body;
    return {body, std::make_shared<LevelTargetPhysicalObjectRagdollComponent>(ProjectileLeftCollisionNotifier()),
            std::make_shared<LimbsVisualDamageLevelTargetComponent>(Limbs())};
}

ComponentList<ShooterComponent> Shooter::CreateShooterComponents() const {
    return {std::make_shared<WeaponShotVfx>(),
            std::make_shared<ReloadVfxComponent>(),
            std::make_shared<ShooterAnimation>(greetingSound, greetingSoundDelay),
            std::make_shared<ShooterSkinComponent>(),
            std::make_shared<ShooterForcemeterComponent>(),
            std::make_shared<ShooterFxsComponent>(),
            std::make_shared<ShooterIdleFxsComponent>(),
            std::make_shared<ShooterImmortalityConstComponent>(),
            std::make_shared<ShooterTapZoneDisableComponent>(shooterTapZone.Get())};
}

void Shooter::InitializeComponents() {
    LevelTarget::InitializeComponents();
    if (shootersComponents.IsEmpty()) shootersComponents = CreateShooterComponents();
    shootersComponents.Call(&ShooterComponent::Initialize, *this);
}

void Shooter::EnableComponents() {
    LevelTarget::EnableComponents();
    shootersComponents.Call(&ShooterComponent::StartGame);
}

void Shooter::DisableComponents() {
    LevelTarget::DisableComponents();
    shootersComponents.End(&ShooterComponent::Deinitialize);
}

void Shooter::Fields(Engine::FieldVisitor& visit) {
    LevelTarget::Fields(visit);
    FIELDS(projectileLeftCollisionNotifier, greetingSound, greetingSoundDelay, shooterTapZone);
}

}  // namespace Trazzle
