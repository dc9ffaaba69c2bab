/*
 * Joins the player's input, the weapon, the aiming drawer and the animated figure. Touches reach
 * the drawer as world points, the drawer's direction turns the figure, and the shot module's
 * signal makes the weapon fire along the drawn way. The figure has to exist before Initialize,
 * which makes the weapon, shot module and pet; StartGame relies on these, adds the drawer and
 * subscribes to events, and FinishGame undoes that. Level states, stage changes and reloads open
 * or close the input through AllowShoot and ForbidShoot.
 */
#include "levels/shooting/input/Shooter.h"

#include <cmath>

#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "levels/content/ContentManagement.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/controllers/LevelControllerService.h"
#include "levels/flow/Level.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/modes/BonusLevelSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/input/ShooterAnimation.h"
#include "levels/shooting/input/ShooterAnimationSettings.h"
#include "levels/shooting/input/ShooterForcemeterComponent.h"
#include "levels/shooting/input/ShooterFxs.h"
#include "levels/shooting/input/ShooterImmortalityComponents.h"
#include "levels/shooting/input/ShooterSkinComponent.h"
#include "levels/shooting/input/ShooterTapZone.h"
#include "levels/shooting/input/ShotModules.h"
#include "levels/shooting/input/ShotVfx.h"
#include "levels/shooting/weapons/Weapon.h"
#include "levels/shooting/weapons/WeaponReload.h"
#include "levels/targets/components/TargetComponents.h"
#include "levels/targets/pets/Pet.h"

namespace Trazzle {

static const Engine::ComponentClass<Shooter> shooterClass("Shooter");

namespace {

// Without a context this is false, so the shooter counts as one that draws paths.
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
    // Asks for the current game mode rather than that of the context, so the answer does not hang
    // on a context being there.
    if (!GameModeExtension::IsBoltwingLiveOps(CurrentGameMode())) LevelTarget::RefreshVisualColor();
}

void Shooter::PreSetData() {
    // None stands for the skin that the player has chosen. This is where the figure is first made,
    // which later steps reach through AimingAnimation.
    RefreshSkinLink(ShooterSkinType::None);
    LevelTarget::PreSetData();
}

void Shooter::SetData(const DataRef& data) {
    LevelTarget::SetData(data);
    // The angle is a float, so it is compared with a tolerance: 179.995 means left, while 0 or 90
    // means right.
    SetLookingSide(std::abs(data->rotation.y - 180) < 0.01f ? ShooterLookSide::Left : ShooterLookSide::Right);
    if (!currentSkinLink) return;
    // The figure hangs under the shooter's node, so zeroing its own offset and rotation lets the
    // node alone decide where it stands and looks.
    currentSkinLink->Owner().SetLocalPosition({});
    currentSkinLink->Owner().SetLocalRotation({});
}

void Shooter::RefreshSkin(ShooterSkinType type) {
    RefreshSkinLink(type);
    // The figure may have just been replaced, so the colour is applied after it.
    RefreshVisualColor();
}

// Another figure only for another build.
void Shooter::RefreshSkinLink(ShooterSkinType type) {
    const auto& skins = IngameData::Settings().shooterSkinsSettings;
    if (!skins) return;
    if (type == ShooterSkinType::None) type = Player().CurrentSkin();
    const Trazzle::SkinSkeletonType build = skins->FindSkinSkeletonType(type);
    const ShooterSkinLink* blueprint = skins->GetSkinLink(type);
    // An unknown skin keeps the present figure, and so does a skin with the same build.
    if (!blueprint || (currentSkinLink && currentSkinLink->SkinSkeletonType() == build)) return;
    if (currentSkinLink) {
        // The old animation is shut down and unsubscribed while its figure still exists; after the
        // Destroy there would be nothing left to reach.
        currentSkinLink->AimingAnimation()->Deinitialize();
        ListenToAimingAnimation(false);
        currentSkinLink->Owner().Destroy();
    }
    currentSkinLink = Content::Management().Create(blueprint, &Owner());
    ShooterAimingAnimation& aiming = *AimingAnimation();
    // Without a context the weapon type is unknown here; StartGame sets the aim start again with
    // the type it is given.
    if (Context()) aimStartTransform = aiming.GetAimStartPosition(Context()->WeaponType());
    aiming.SetupShooter(*this);
    aiming.Initialize();
    ListenToAimingAnimation(true);
}

void Shooter::ListenToAimingAnimation(bool isListening) {
    ShooterAimingAnimation& aiming = *AimingAnimation();
    // Removing comes first in either case, so that listening twice leaves one subscription.
    // StartGame needs this, since RefreshSkinLink has already subscribed to the same figure.
    aiming.OnShouldTryFlip.Remove(this, &Shooter::SetLookingSide);
    aiming.OnRootsChanged.Remove(this, &Shooter::AimingAnimation_OnRootsChanged);
    if (!isListening) return;
    aiming.OnShouldTryFlip.Add(this, &Shooter::SetLookingSide);
    aiming.OnRootsChanged.Add(this, &Shooter::AimingAnimation_OnRootsChanged);
}

void Shooter::AimingAnimation_OnRootsChanged() {
    // The figure can exist before Initialize has made a weapon.
    if (weapon) weapon->weaponTransform = AimingAnimation()->WeaponRoot();
}

void Shooter::SetLookingSide(ShooterLookSide value) {
    // An unchanged side neither turns the node nor raises the event.
    if (value == currentLookSide) return;
    currentLookSide = value;
    const Engine::Vector3 euler = Owner().Euler();
    // Only the turn about the vertical axis is replaced; the other two angles are kept.
    Owner().SetEuler({euler.x, value == ShooterLookSide::Left ? 180.0f : 0.0f, euler.z});
    OnLookSideChanged.Raise();
}

void Shooter::Initialize(Trazzle::WeaponType type, int projectilesCount) {
    isDisabledAiming = false;
    // The weapon is attached to roots of the present figure, so a figure is needed by now.
    weapon = Content::Management().CreateShooterWeapon(type, AimingAnimation()->WeaponRoot(),
                                                       ProjectileSpawnTransform(), projectilesCount);
    weapon->shooterColorType = ColorType();
    // IsAimed compares a range of the enum, so where a new weapon type stands in WeaponType
    // decides which module it gets.
    if (IsAimed(type)) {
        shotModule = std::make_shared<SimpleShotModule>();
    } else {
        shotModule = std::make_shared<SingleShotModule>(input);
    }
    shotModule->Initialize();
    // The pet is made once and kept, whereas the weapon and shot module are made anew on each
    // call.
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
    // RefreshSkinLink has already initialized this animation, so it is taken down before it is set
    // up again.
    aiming.Deinitialize();
    aiming.Initialize();
    aiming.ResetAnimation();
    LevelTarget::StartGame(mode, type, levelTransform);
    // Has to be known before AllowShoot below, which does nothing in a scene.
    isSceneMode = Context() && GameModeExtension::IsSceneMode(Context()->SceneMode());
    // The type decides which drawer is made, and everything that handles input below relies on it
    // being there.
    aimingDrawer = Content::Management().CreateShooterAimDrawer(type, *this);
    aimingDrawer->Initialize(levelTransform, type);
    aimingDrawer->ClearDraw(true);
    ListenToAimingAnimation(true);
    aimStartTransform = AimingAnimation()->GetAimStartPosition(type);
    weapon->SubscribeToEvents();
    // The reload and level events are static and outlive this game, so each Add here needs its
    // Remove in FinishGame.
    WeaponReload::OnWeaponReloadBegin.Add(this, &Shooter::WeaponReload_OnWeaponReloadBegin);
    WeaponReload::OnWeaponReloadEnd.Add(this, &Shooter::WeaponReload_OnWeaponReloadEnd);
    weapon->weaponTransform = AimingAnimation()->WeaponRoot();
    AllowShoot();
    pet->SetupColorType(ColorType());
    pet->Initialize(*this, &Owner());
    Level::OnLevelStateChanged.Add(this, &Shooter::Level_OnLevelStateChanged);
    BonusLevel().OnUnstopObjects.Add(this, &Shooter::BonusLevelController_OnUnstopObjects);
}

void Shooter::FinishGame() {
    weapon->UnsubscribeFromEvents();
    WeaponReload::OnWeaponReloadBegin.Remove(this, &Shooter::WeaponReload_OnWeaponReloadBegin);
    WeaponReload::OnWeaponReloadEnd.Remove(this, &Shooter::WeaponReload_OnWeaponReloadEnd);
    weapon->Deinitialize();
    // Comes before the shot module is shut down, since it still unsubscribes from it.
    ForbidShoot();
    if (aimingDrawer) aimingDrawer->Deinitialize();
    // FinishReturnToInitialState checks for this and leaves the aim alone once the drawer is gone.
    aimingDrawer = nullptr;
    ListenToAimingAnimation(false);
    AimingAnimation()->Deinitialize();
    Level::OnLevelStateChanged.Remove(this, &Shooter::Level_OnLevelStateChanged);
    BonusLevel().OnUnstopObjects.Remove(this, &Shooter::BonusLevelController_OnUnstopObjects);
    shotModule->Deinitialize();
    pet->Deinitialize();
    LevelTarget::FinishGame();
}

void Shooter::AllowShoot() {
    // Start, stage changes, level states and reloads all call this. Without the check on
    // allowShoot each call would add the handlers again, and one touch would be handled several
    // times.
    if (isSceneMode || allowShoot) return;
    if (input) {
        input->OnResetDraw.Add(this, &Shooter::Input_OnResetDraw);
        input->OnStartDraw.Add(this, &Shooter::Input_OnStartDraw);
        input->OnDraw.Add(this, &Shooter::Input_OnDraw);
        input->OnDrawFinish.Add(this, &Shooter::Input_OnDrawFinish);
    }
    shotModule->OnShotReady.Add(this, &Shooter::Shot);
    allowShoot = true;
}

// Has no check of its own like that in AllowShoot: a level state may have closed the input already
// when FinishGame calls this again.
void Shooter::ForbidShoot() {
    if (input) {
        input->OnResetDraw.Remove(this, &Shooter::Input_OnResetDraw);
        input->OnStartDraw.Remove(this, &Shooter::Input_OnStartDraw);
        input->OnDraw.Remove(this, &Shooter::Input_OnDraw);
        input->OnDrawFinish.Remove(this, &Shooter::Input_OnDrawFinish);
    }
    shotModule->OnShotReady.Remove(this, &Shooter::Shot);
    allowShoot = false;
}

Engine::Vector2 Shooter::WorldPoint(Engine::Vector2 screenPoint) const {
    return IngameCamera::Instance()->Camera()->ScreenToWorld(screenPoint).XY();
}

Engine::Vector2 Shooter::AimStart() const {
    // Until the figure has given an aim start, the shooter's own position stands in for it.
    return (aimStartTransform ? aimStartTransform->Position() : Owner().Position()).XY();
}

void Shooter::Aim(Engine::Vector2 direction) { AimingAnimation()->Aim(direction); }

void Shooter::Input_OnStartDraw(Engine::Vector2 position) {
    AimingAnimation()->SetAnimation();
    // Uses the direction from before this touch. StartDrawing then sets another, which the figure
    // takes up with the next Input_OnDraw.
    Aim(aimingDrawer->CurrentDirection());
    aimingDrawer->StartDrawing(WorldPoint(position));
    OnStartAiming.Raise();
}

void Shooter::Input_OnDraw(Engine::Vector2 position, bool wasRectLeft) {
    // This is still the direction from before the event. With a drawn path the figure therefore
    // follows one event behind, while an aimed weapon is turned again below with the direction
    // just set.
    Aim(aimingDrawer->CurrentDirection());
    if (wasRectLeft) aimingDrawer->DrawShotDirection(AimStart(), WorldPoint(position));
    // The point on the way out of his reach is only for paths; a weapon that followed it would lose what it holds.
    if (IsAimed(weapon->Type())) Aim(aimingDrawer->CurrentDirection());
    // Listeners get the newest direction, even where the figure has not yet turned to it.
    OnAiming.Raise(AimStart(), aimingDrawer->CurrentDirection());
}

void Shooter::Input_OnDrawFinish(bool success, Engine::Vector2 position) {
    // A failed drawing disappears at once, without a fade.
    success ? aimingDrawer->EndDrawShotDirection(AimStart(), WorldPoint(position)) : aimingDrawer->ClearDraw(true);
}

void Shooter::Shot() {
    // A weapon that cannot shoot, for whatever reason, leaves the figure's animation and aim as
    // they are.
    if (!weapon->CanShoot()) return;
    if (aimingDrawer->IsEnoughtTrajectoryDrawed()) weapon->Shot(aimingDrawer->CurrentProjectileTrajectory());
    AimingAnimation()->SetShotAnimation();
    // The projectile leaves along the first stretch of the path, while the current direction
    // points to where the finger was last.
    Aim(aimingDrawer->StartDirection());
}

// The path fades only after a win.
void Shooter::Level_OnLevelStateChanged(LevelState state) {
    using enum LevelState;
    // The tutorial closes the input only in aiming mode. The flag is kept because the reload
    // handlers ask for it later, between two changes of state.
    isDisabledAiming =
        state == AllTargetsHitted || state == EndPlaying || state == OutOfAmmo || (state == Tutorial && IsAimingMode());
    if (!isDisabledAiming) return AllowShoot();
    ForbidShoot();
    // AllTargetsHitted passes false and lets the path fade; OutOfAmmo, for one, passes true and
    // wipes it at once.
    aimingDrawer->ClearDraw(state != AllTargetsHitted);
}

void Shooter::BonusLevelController_OnUnstopObjects(int) {
    // Has to be set before the clearing, which reads it when the fade starts. A value above 0
    // replaces the duration that TrajectoryDrawer works out from the length.
    aimingDrawer->SetClearDuration(IngameData::Settings().bonusLevelSettings->lineClearDuration);
    aimingDrawer->ClearDraw(false);
}

void Shooter::WeaponReload_OnWeaponReloadBegin() {
    if (isDisabledAiming) return;
    aimingDrawer->SetReloadVisualEnabled(true);
    // The input stays open during a reload, so the next path can be drawn already; CanShoot in
    // Shot decides whether it is fired.
    AllowShoot();
}

void Shooter::WeaponReload_OnWeaponReloadEnd() {
    // Once aiming is disabled the path may be fading, and putting the normal gradient back would
    // paint over the fade.
    if (!isDisabledAiming) aimingDrawer->SetReloadVisualEnabled(false);
}

void Shooter::FinishStageChange(int stage) {
    AllowShoot();
    LevelTarget::FinishStageChange(stage);
}

void Shooter::FinishReturnToInitialState() {
    // If a long enough path is still there, the figure aims along its start again, as after a
    // shot. Scenes are left out, and so is a shooter whose drawer FinishGame has removed.
    if (!isSceneMode && aimingDrawer && aimingDrawer->IsEnoughtTrajectoryDrawed()) {
        AimingAnimation()->SetAnimation();
        Aim(aimingDrawer->StartDirection());
    }
    LevelTarget::FinishReturnToInitialState();
}

void Shooter::ApplyRagdoll() {
    Engine::SkeletonAnimation& skeleton = *SkeletonAnimation();
    // Starts from the setup pose, so that bones the ragdoll animation does not move keep nothing
    // of the earlier animation.
    skeleton.Pose()->SetToSetupPose();
    const auto& animations = IngameData::Settings().shooterAnimationSettings;
    // Without settings or without that animation in the skeleton, the ragdoll follows straight
    // from the setup pose.
    if (animations && skeleton.HasAnimation(animations->ragdollAnimationName))
        skeleton.State()->SetAnimation(ShooterAnimation::AnimationIndex, animations->ragdollAnimationName, false);
    LevelTarget::ApplyRagdoll();
    MarkHitted();
}

bool Shooter::IsInClosedScene() const {
    const LevelContext* context = Context();
    // Holds only in a scene, and there if the context's mode is not open or the current mode is
    // excluded from loading. Without a context the answer is false.
    return context && context->IsSceneMode() &&
           (!GameModeExtension::IsModeOpen(context->Mode()) ||
            GameModeExtension::IsExcludedFromLoad(CurrentGameMode()));
}

// Before Initialize there is no weapon and the count is 0. Setting the count and adding a callback
// below do need one.
int Shooter::ProjectilesCount() const { return weapon ? weapon->ProjectilesCount() : 0; }
void Shooter::SetWeaponProjectiles(int value) { weapon->SetProjectilesCount(value); }
void Shooter::AddOnShootCallback(const Engine::Action<Engine::Vector2>& callback) { weapon->OnShot.Add(callback); }
void Shooter::RemoveOnShootCallback(const Engine::Action<Engine::Vector2>& callback) {
    // Callers may unsubscribe even when no weapon was ever made.
    if (weapon) weapon->OnShot.Remove(callback);
}

// This node belongs to the present figure, so a pointer kept from here is out of date once
// RefreshSkinLink replaces the figure.
Engine::Node* Shooter::ProjectileSpawnTransform() const { return AimingAnimation()->ProjectileSpawnTransform(); }
Engine::Node* Shooter::ProjectileEffectSpawnTransform() const {
    return AimingAnimation()->ProjectileEffectSpawnTransform();
}
CustomBoneFollower* Shooter::ProjectileEffectBoneFollowewr() const {
    return AimingAnimation()->ProjectileEffectBoneFollower();
}

LevelTarget::Components Shooter::CreateComponents() { return TargetComponents::OfShooter(*this); }

void Shooter::InitializeComponents() {
    LevelTarget::InitializeComponents();
    // The list is built once and its components are initialized again on later calls; only the
    // first place is filled anew each time.
    if (shootersComponents.empty()) {
        shootersComponents = {nullptr,  // the flash of the weapon, which comes below
                              std::make_shared<ReloadVfxComponent>(),
                              std::make_shared<ShooterAnimation>(greetingSound, greetingSoundDelay),
                              std::make_shared<ShooterSkinComponent>(),
                              std::make_shared<ShooterForcemeterComponent>(),
                              std::make_shared<ShooterFxsComponent>(),
                              std::make_shared<ShooterIdleFxsComponent>(),
                              std::make_shared<ShooterImmortalityConstComponent>(),
                              std::make_shared<ShooterTapZoneDisableComponent>(shooterTapZone.Get())};
    }
    // The flash depends on the weapon, which may differ from last time, so the old one is shut
    // down before it is replaced. On the first call the place is still empty.
    if (shootersComponents.front()) {
        shootersComponents.front()->StopListening();
        shootersComponents.front()->Deinitialize();
    }
    // Without a context the flash of the Sniper is taken. The place must be filled before the loop
    // below, which calls every entry unchecked.
    shootersComponents.front() =
        Content::Management().CreateShooterVfxComponent(Context() ? Context()->WeaponType() : WeaponType::Sniper);
    for (const auto& component : shootersComponents) component->Initialize(*this);
}

void Shooter::EnableComponents() {
    LevelTarget::EnableComponents();
    for (const auto& component : shootersComponents) component->StartGame();
}

void Shooter::DisableComponents() {
    LevelTarget::DisableComponents();
    for (const auto& component : shootersComponents) {
        // Listening stops before the component is taken down, so that no event reaches one that is
        // half shut down.
        component->StopListening();
        component->Deinitialize();
    }
}

void Shooter::Fields(Engine::FieldVisitor& visit) {
    LevelTarget::Fields(visit);
    // These are the shooter's own fields; InitializeComponents hands the last three to components
    // when it first builds the list.
    FIELDS(projectileLeftCollisionNotifier, greetingSound, greetingSoundDelay, shooterTapZone);
}

}  // namespace Trazzle
