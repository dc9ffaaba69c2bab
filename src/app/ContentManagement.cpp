/*
 * Hands out the objects that levels and screens are made of and takes them back. Storage turns a
 * type into a blueprint or an asset link; from there Pop takes an instance from a pool, while Copy
 * instantiates a new one. The Create methods then set parent, place and scale, because a pooled
 * object may still carry those of its last use, and the matching Destroy methods push it back.
 * Level objects go by index instead and have a pool helper of their own. Weapons, aiming drawers
 * and shot effects are plain objects chosen by weapon type and owned by the caller.
 */
#include "game/content/ContentManagement.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/render/LineRenderer.h"
#include "engine/text/TextRenderer.h"
#include "engine/ui/Button.h"
#include "game/IngameData.h"
#include "game/content/ContentStorage.h"
#include "game/modes/GameModesInfo.h"
#include "game/modes/WeaponSettings.h"
#include "levels/modes/BonusView.h"
#include "levels/objects/base/LevelObject.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/walls/CornerGraphic.h"
#include "levels/objects/walls/RopeSegment.h"
#include "levels/progress/CommonAnnouncer.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"
#include "levels/shooting/aiming/TrajectoryDrawer.h"
#include "levels/shooting/weapons/GravitygunAimVfx.h"
#include "levels/shooting/weapons/GravitygunWeapon.h"
#include "levels/shooting/weapons/PortalgunWeapon.h"
#include "levels/shooting/weapons/Weapon.h"
#include "levels/targets/SpeechBubble.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShotVfx.h"
#include "liveops/league/UiLeagueLeaderBoardElement.h"
#include "liveops/season/UiSeasonEventElements.h"

namespace Trazzle {

using Engine::Node;
using Modules::General::CustomDebug;

namespace {

// None stands for a reward type without a blueprint. Creating and destroying reward elements both
// test for it before they touch a pool.
CustomBlueprintType BlueprintOf(SeasonEventRewardType type) {
    switch (type) {
        case SeasonEventRewardType::Simple:
            return CustomBlueprintType::RewardSimpleElement;
        case SeasonEventRewardType::Pass:
            return CustomBlueprintType::RewardPassElement;
        case SeasonEventRewardType::Main:
            return CustomBlueprintType::RewardMainElement;
        case SeasonEventRewardType::Bonus:
            return CustomBlueprintType::RewardBonusElement;
        default:
            return CustomBlueprintType::None;
    }
}

using LevelObjectPools = Pool::CommonPoolHelper<int, LevelObject>;

// Only items marked for pooling get a link. Each index should appear once among them; when Add
// refuses one, this is logged and the rest are still added.
LevelObjectPools::Links PooledLevelObjects(ContentStorage& storage) {
    LevelObjectPools::Links links;
    for (const ContentStorage::LevelObjectItem& item : storage.LevelObjects()) {
        if (item.shouldUsePool && !links.Add(item.Index, item.Link))
            CustomDebug::LogFormat("Assets have already had the same asset. Index = {0}.", item.Index);
    }
    return links;
}

WeaponSettings* SettingsOf(WeaponType type) { return IngameData::Settings().modesInfo->GetSettings(type); }

}  // namespace

// The pool results are dropped on purpose: asking for a pool is enough to have it made. The pool
// helper is built first, from the links that storage holds at this moment.
ContentManagement::ContentManagement(ContentStorage& storage)
    : storage(storage), poolHelper(std::make_unique<LevelObjectPools>(PooledLevelObjects(storage))) {
    // What walls and screens need many of is ready before they ask.
    FindPool<CornerGraphic>(CustomBlueprintType::Corner);
    FindPool<UiSeasonEventLevelElement>(CustomBlueprintType::UiSeasonEventLevelElement);
    for (const auto type : {SeasonEventRewardType::Simple, SeasonEventRewardType::Pass, SeasonEventRewardType::Main,
                            SeasonEventRewardType::Bonus})
        FindPool<UiSeasonEventRewardElement>(BlueprintOf(type));
    FindPool<UiLeagueLeaderBoardElement>(CustomBlueprintType::UiLeagueLeaderBoardElement);
}

// Fills projectile pools ahead of the first shot. Entries with a count of zero or less are skipped
// here, and their pool is looked up when CreateProjectile first pops from it.
void ContentManagement::InitializePools() {
    for (auto& [type, wrapper] : storage.Projectiles()) {
        if (!wrapper.shouldUsePool || wrapper.preInstantiateCount <= 0) continue;
        // The checks run from the widest to the narrowest, asset, node, then component, so the log
        // names the first thing that is missing. A bad entry does not stop the ones after it.
        if (!wrapper.link.GetAsset()) {
            CustomDebug::Log("Cannot load original object.");
        } else if (!wrapper.link.GetAsset<Node>()) {
            CustomDebug::Log("Loaded original object is not a sceneNode.");
        } else if (Projectile* projectile = wrapper.link.GetAsset<Projectile>()) {
            Pool::PoolManager::Instance().GetComponentPool(projectile, true, wrapper.preInstantiateCount);
        } else {
            CustomDebug::Log("Loaded original object doesn't contation component : HComponent.");
        }
    }
}

// Key can be any of the type enums that storage knows, which lets blueprints and projectiles share
// this path. A type without a wrapper passes a null asset on, and Pop checks the pool it gets
// back.
template <class T, class Key>
Pool::ComponentPool* ContentManagement::FindPool(Key type) {
    AssetLinkWrapper* wrapper = storage.LinkWrapperByType(type);
    return Pool::PoolManager::Instance().GetComponentPool(wrapper ? wrapper->link.GetAsset<T>() : nullptr, true);
}

// The cast relies on the pool having been looked up with an asset of the same T, so T must be the
// component that the blueprint really carries.
template <class T, class Key>
T* ContentManagement::Pop(Key type) {
    Pool::ComponentPool* pool = FindPool<T>(type);
    return pool ? static_cast<T*>(pool->Pop()) : nullptr;
}

// Passes false where FindPool passes true, as returning an object is no reason to make a pool. A
// component without a pool is left as it is, neither stored nor destroyed.
void ContentManagement::Push(Engine::Component* component) {
    if (Pool::ComponentPool* pool = Pool::PoolManager::Instance().GetComponentPool(component, false))
        pool->Push(component);
}

// Bypasses the pools: each call makes a new instance, which is therefore ended with DestroyObject
// rather than Push.
template <class T>
T* ContentManagement::Copy(CustomBlueprintType type, Node* parent) {
    const Node* blueprint = storage.BlueprintByType(type);
    return blueprint ? Engine::Instantiate(*blueprint, parent).Get<T>() : nullptr;
}

LevelObject* ContentManagement::FindLevelObject(int index) {
    // A reference into the map, so assigning to it below also fills the cache. If the cached
    // object is gone, the reference tests false and the search runs again.
    Engine::Ref<LevelObject>& known = levelObjects[index];
    if (known) return known.Get();
    for (ContentStorage::LevelObjectItem& item : storage.LevelObjects()) {
        if (item.Index == index) known = item.Link.GetAsset<LevelObject>();
        // Tested after each item, so if an item with the right index yields no LevelObject, a
        // later one with the same index can still supply it.
        if (known) return known.Get();
    }
    CustomDebug::LogFormat("Level object with index {0} don't exists", index);
    return nullptr;
}

// The blueprint is looked up even for pooled objects, so an unknown index ends here with null. An
// index marked for pooling is popped first, and if the pool yields nothing a new instance is made
// instead.
LevelObject* ContentManagement::CreateLevelObject(int index, Node* parent) {
    const LevelObject* blueprint = FindLevelObject(index);
    if (!blueprint) return nullptr;
    const auto isPooled = [index](const auto& item) { return item.Index == index && item.shouldUsePool; };
    LevelObject* made = std::ranges::any_of(storage.LevelObjects(), isPooled) ? poolHelper->PopObject(index) : nullptr;
    if (!made) made = &Engine::Instantiate(*blueprint, parent);
    // Needed for popped objects, which have not been given this parent yet. The scale follows the
    // parent because it is relative to it.
    made->Owner().SetParent(parent);
    made->Owner().SetLocalScale({1, 1, 1});
    return made;
}

// Gives null when the type has no blueprint or no instance can be popped. Without a spawn point
// the trajectory must have at least one point, as its first one becomes the start.
Projectile* ContentManagement::CreateProjectile(ProjectileType type, WeaponType weaponType,
                                                ShooterColorType shooterColorType, const Trajectory& trajectory,
                                                std::optional<Engine::Vector3> spawnPoint) {
    if (!storage.BlueprintByType(type)) {
        CustomDebug::LogFormat("Projectile with type {0} doesn't exists in content storage", type);
        return nullptr;
    }
    Projectile* projectile = Pop<Projectile>(type);
    if (!projectile) return nullptr;
    const Engine::Vector3 start = spawnPoint ? *spawnPoint : Engine::Vector3(trajectory.at(0));
    projectile->Owner().SetRotation({});
    // Node and rigidbody are both moved, so that drawing and physics begin the flight at the same
    // point and not where a reused projectile last was.
    projectile->Owner().SetPosition(start);
    projectile->MainRigidbody2D()->SetPosition(start.XY());
    projectile->SetupColorType(shooterColorType);
    projectile->Initialize(weaponType);
    // Comes last, so whoever reacts to the shot finds the projectile placed, coloured and
    // initialized.
    projectile->InvokeShotEvent(trajectory);
    return projectile;
}

SpeechBubble* ContentManagement::CreateSpeechBubble(Node* parent, Engine::Vector3 position) {
    SpeechBubble* bubble = Pop<SpeechBubble>(CustomBlueprintType::SpeechBubble);
    if (!bubble) return nullptr;
    bubble->Owner().SetParent(parent);
    // Set after the parent, so the bubble ends up at the requested position wherever the parent
    // stands.
    bubble->Owner().SetPosition(position);
    bubble->Owner().SetRotation({});  // its last target may have leant over
    return bubble;
}

Engine::TextRenderer* ContentManagement::CreateCurrencyAnnouncer(Engine::Vector3 position) {
    auto* announcer = Pop<Engine::TextRenderer>(CustomBlueprintType::CurrencyObjectAnnouncer);
    if (announcer) announcer->Owner().SetPosition(position);
    return announcer;
}

MonopolyCurrencyAnnouncer* ContentManagement::CreateCurrencyMonopolyAnnouncer(Node* parent) {
    auto* announcer = Pop<MonopolyCurrencyAnnouncer>(CustomBlueprintType::CurrencyMonopolyAnnouncer);
    if (!announcer) return nullptr;
    announcer->Owner().SetParent(parent);
    announcer->Owner().SetLocalScale({1, 1, 1});
    return announcer;
}

BonusView* ContentManagement::CreateBonusView(EnemyBonusType type, Engine::Vector3 position) {
    BonusView* view = Pop<BonusView>(CustomBlueprintType::BonusView);
    if (!view) return nullptr;
    view->Owner().SetPosition(position);
    view->Initialize(type);
    return view;
}

void ContentManagement::DestroyBonusView(BonusView* view) { Push(view); }

CornerGraphic* ContentManagement::CreateCorner(const CornerInfo& info, Node* parent) {
    CornerGraphic* corner = Pop<CornerGraphic>(CustomBlueprintType::Corner);
    if (!corner) return nullptr;
    corner->Owner().SetParent(parent);
    // Corner data is relative to the wall, so position and rotation are set in the parent's space,
    // after the parent.
    corner->Owner().SetLocalPosition(info.Position());
    corner->Owner().SetLocalEuler({0, 0, info.Rotation()});
    corner->Initialize(info.CornerSprite(), {});
    return corner;
}

void ContentManagement::DestroyCorner(CornerGraphic* corner) { Push(corner); }

// Shared by the list elements of the screens. It clears the scale and position left from the last
// use; a node with a RectTransform also has its anchored position zeroed, which puts it at its
// anchor in the new parent.
template <class T>
T* ContentManagement::PopElement(CustomBlueprintType type, Node* parent) {
    T* element = Pop<T>(type);
    if (!element) return nullptr;
    Node& node = element->Owner();
    node.SetParent(parent);
    node.SetLocalScale({1, 1, 1});
    node.SetPosition({});
    if (auto* place = node.Get<Engine::RectTransform>()) place->SetAnchoredPosition3D({});
    return element;
}

UiSeasonEventLevelElement* ContentManagement::CreateUiSeasonEventLevelElement(Node* parent) {
    auto* element = PopElement<UiSeasonEventLevelElement>(CustomBlueprintType::UiSeasonEventLevelElement, parent);
    // Each new element goes to the front, so elements created as 1, 2, 3 stand in the parent as 3,
    // 2, 1.
    if (element) element->Owner().MakeFirstSibling();
    return element;
}

void ContentManagement::DestroyUiSeasonEventLevelElement(UiSeasonEventLevelElement* element) { Push(element); }

UiSeasonEventRewardElement* ContentManagement::CreateUiSeasonEventRewardElement(SeasonEventRewardType type,
                                                                                Node* parent) {
    const CustomBlueprintType blueprint = BlueprintOf(type);
    if (blueprint == CustomBlueprintType::None) {
        CustomDebug::Log("Not Implemented");
        return nullptr;
    }
    auto* element = PopElement<UiSeasonEventRewardElement>(blueprint, parent);
    if (element) element->Owner().MakeFirstSibling();
    return element;
}

// Reads the type from the element, which must not be null. A type that could not have been created
// is logged and kept out of the pools.
void ContentManagement::DestroyUiSeasonEventRewardElement(UiSeasonEventRewardElement* element) {
    if (BlueprintOf(element->SeasonEventRewardType()) == CustomBlueprintType::None)
        return CustomDebug::Log("Not Implemented");
    Push(element);
}

// Unlike the season elements, a row is not moved to the front of its siblings.
UiLeagueLeaderBoardElement* ContentManagement::CreateUiLeagueLeaderBoardElement(Node* parent) {
    return PopElement<UiLeagueLeaderBoardElement>(CustomBlueprintType::UiLeagueLeaderBoardElement, parent);
}

void ContentManagement::DestroyUiLeagueLeaderBoardElement(UiLeagueLeaderBoardElement* row) { Push(row); }

Engine::SpriteRenderer* ContentManagement::CreateShooterScope(Node* parent, WeaponType type) {
    auto* scope = Copy<Engine::SpriteRenderer>(CustomBlueprintType::ShooterScope, parent);
    // A missing scope also makes sight null, so the one test below covers both cases. Without
    // settings for the weapon the scope keeps the picture and tint of its blueprint.
    const IProjectileSightSettings* sight = scope ? SettingsOf(type) : nullptr;
    if (sight) {
        scope->SetPicture(sight->SightSprite());
        scope->SetTint(sight->SightColor());
    }
    return scope;
}

RopeSegment* ContentManagement::CreateRopeSegment(Node* parent) {
    return Copy<RopeSegment>(CustomBlueprintType::RopeSegment, parent);
}

PortalObject* ContentManagement::CreatePortalObject(Node* parent, Engine::Vector3 position, float angle,
                                                    PortalObjectType type) {
    // Made without a parent, so that rotation and position can be worked out in world space before
    // the portal is attached.
    auto* portal = Copy<PortalObject>(CustomBlueprintType::PortalObject, nullptr);
    if (!portal) return nullptr;
    Node& node = portal->Owner();
    const Engine::Vector3 euler = node.Euler();
    node.SetEuler({euler.x, euler.y, angle});
    // Up is read after the rotation and so follows the angle. For a blueprint without tilt, an
    // angle of 90 turns Up to (-1, 0, 0), and with an offset of 0.5 a portal asked for at (3, 2)
    // is placed at (2.5, 2).
    node.SetPosition(position + node.Up() * IngameData::Settings().portalsSettings->portalsCreateOffset);
    node.SetParent(parent);
    portal->Initialize(type);
    return portal;
}

Engine::Button* ContentManagement::CreateMansionLock(Node* parent) {
    return Copy<Engine::Button>(CustomBlueprintType::MansionLock, parent);
}

Node* ContentManagement::CreateTrajectoryDot(Node* parent) {
    return Create(storage.BlueprintByType(CustomBlueprintType::ArcPoint), parent);
}

// Built from scratch instead of from a blueprint, so the result is not null, unlike that of the
// other line renderers.
Engine::LineRenderer* ContentManagement::CreateDefaultLineRenderer(Node* parent) {
    return &Node::Create("CustomLineRenderer", parent).Add<Engine::LineRenderer>();
}

Engine::LineRenderer* ContentManagement::CreateShotLineRenderer(Node* parent) {
    return Copy<Engine::LineRenderer>(CustomBlueprintType::ShotLineRenderer, parent);
}

Engine::LineRenderer* ContentManagement::CreateShotDirectLineRenderer(Node* parent) {
    return Copy<Engine::LineRenderer>(CustomBlueprintType::DirectShotLineRenderer, parent);
}

GravitygunAimVfx* ContentManagement::CreateGravyShotLineRenderer(Node* parent) {
    return Copy<GravitygunAimVfx>(CustomBlueprintType::GravyShotLineRenderer, parent);
}

// Accepts null, so callers need not check whether the object was ever created.
void ContentManagement::DestroyObject(Node* node, float delay) {
    if (node) node->Destroy(delay);
}

// Path shot weapons are built without projectilesCount; the others receive it. The weapon's
// transform is assigned only after construction, so the constructors must not count on it.
std::unique_ptr<Weapon> ContentManagement::CreateShooterWeapon(WeaponType type, Node* weaponTransform,
                                                               Node* projectilesSpawnRoot, int projectilesCount) {
    std::unique_ptr<Weapon> weapon;
    switch (type) {
        case WeaponType::Sniper:
        case WeaponType::BossLauncher:
            weapon = std::make_unique<PathShotWeapon>(type, projectilesSpawnRoot);
            break;
        case WeaponType::BoltwingShotgun:
            weapon = std::make_unique<BoxSprayShotWeapon>(type, projectilesSpawnRoot, projectilesCount);
            break;
        case WeaponType::BoltwingSniper:
            weapon = std::make_unique<SingleShotWeapon>(type, projectilesSpawnRoot, projectilesCount);
            break;
        case WeaponType::BoltwingGravitygun:
            weapon = std::make_unique<GravitygunWeapon>(type, projectilesSpawnRoot, projectilesCount);
            break;
        case WeaponType::BoltwingesPortalgun:
            weapon = std::make_unique<PortalgunWeapon>(type, projectilesSpawnRoot, projectilesCount);
            break;
        default:
            CustomDebug::LogFormat("No weapon logic for type {0}. Created Sniper as default", type);
            weapon = std::make_unique<SingleShotWeapon>(WeaponType::Sniper, projectilesSpawnRoot, projectilesCount);
    }
    // Asks the weapon for its type instead of using the parameter: after the default case it is a
    // Sniper, and it should get the Sniper's projectile, not one for the unknown type.
    if (const WeaponSettings* settings = SettingsOf(weapon->Type()))
        weapon->projectileType = settings->ProjectileType();
    weapon->weaponTransform = weaponTransform;
    return weapon;
}

std::unique_ptr<ShooterAimingDrawer> ContentManagement::CreateShooterAimDrawer(WeaponType type, Shooter& shooter) {
    switch (type) {
        case WeaponType::BoltwingShotgun:
        case WeaponType::BoltwingSniper:
        case WeaponType::BoltwingesPortalgun:
            return std::make_unique<ShooterLineAimingDrawer>();
        case WeaponType::BoltwingGravitygun:
            return std::make_unique<ShooterFxAimingDrawer>();
        // The Sniper leaves the switch quietly for the trajectory drawer below. Types without a
        // case, such as BossLauncher, get the same drawer, but with a log entry.
        case WeaponType::Sniper:
            break;
        default:
            CustomDebug::LogFormat("No aim draw logic for weapon type {0}. Create linear as default", type);
    }
    return std::make_unique<TrajectoryDrawer>(shooter.ColorType(), IngameData::Settings().trajectoryDrawSettings.Get());
}

// Only the portal gun has an effect of its own. The rest share ShotVfx, and for every type but
// Sniper that choice is logged.
std::unique_ptr<ShotVfx> ContentManagement::CreateShooterVfxComponent(WeaponType type) {
    if (type == WeaponType::BoltwingesPortalgun) return std::make_unique<PortalShotVfx>();
    if (type != WeaponType::Sniper)
        CustomDebug::LogFormat("No aim logic for weapon type {0}. Create ShotVfx as default", type);
    return std::make_unique<ShotVfx>();
}

// The same drawer as for a Sniper's aim, but with the draw settings for rocket launches and a
// colour given directly, as no Shooter is involved.
std::unique_ptr<TrajectoryDrawer> ContentManagement::CreateRocketLaunchAimDrawer(ShooterColorType rocketColorType) {
    return std::make_unique<TrajectoryDrawer>(rocketColorType, IngameData::Settings().rocketLaunchDrawSettings.Get());
}

}  // namespace Trazzle
