#pragma once

#include <memory>
#include <optional>
#include <unordered_map>
#include <vector>

#include "core/pool/CommonPoolHelper.h"
#include "engine/scene/Template.h"
#include "game/types/ShooterColorType.h"
#include "game/types/WeaponType.h"

namespace Engine {
class Button;
class LineRenderer;
class SpriteRenderer;
class TextRenderer;
}  // namespace Engine

namespace Trazzle {

class BonusView;
class ContentStorage;
class CornerGraphic;
class CornerInfo;
class GravitygunAimVfx;
class LevelObject;
class MonopolyCurrencyAnnouncer;
class PortalObject;
class Projectile;
class RopeSegment;
class Shooter;
class ShooterAimingDrawer;
class ShotVfx;
class SpeechBubble;
class TrajectoryDrawer;
class UiLeagueLeaderBoardElement;
class UiSeasonEventLevelElement;
class UiSeasonEventRewardElement;
class Weapon;
enum class CustomBlueprintType;
enum class EnemyBonusType;
enum class PortalObjectType;
enum class SeasonEventRewardType;

// Turns templates into live objects: decides for each kind whether a copy comes from a pool, where it stands, and what
// is reset when it is handed out. Gives nothing, after a line in the log, where a template is missing.
class ContentManagement {
public:
    using Trajectory = std::vector<Engine::Vector2>;

    explicit ContentManagement(ContentStorage& storage);
    // Makes the first projectiles, so that no shot waits for them.
    void InitializePools();

    // Level objects go back through this one, pooled or not.
    Pool::IPoolHelper<int, LevelObject>& PoolHelper() { return *poolHelper; }
    LevelObject* CreateLevelObject(int index, Engine::Node* parent);
    // The template, not a copy.
    LevelObject* FindLevelObject(int index);

    // Starts at the spawn point, or else where the trajectory begins. Goes back to its pool through its weapon.
    Projectile* CreateProjectile(ProjectileType type, WeaponType weaponType, ShooterColorType shooterColorType,
                                 const Trajectory& trajectory, std::optional<Engine::Vector3> spawnPoint = {});

    // From pools of their own.
    SpeechBubble* CreateSpeechBubble(Engine::Node* parent, Engine::Vector3 position);
    Engine::TextRenderer* CreateCurrencyAnnouncer(Engine::Vector3 position);
    MonopolyCurrencyAnnouncer* CreateCurrencyMonopolyAnnouncer(Engine::Node* parent);
    BonusView* CreateBonusView(EnemyBonusType type, Engine::Vector3 position);
    void DestroyBonusView(BonusView* view);
    CornerGraphic* CreateCorner(const CornerInfo& info, Engine::Node* parent);
    void DestroyCorner(CornerGraphic* corner);
    UiSeasonEventLevelElement* CreateUiSeasonEventLevelElement(Engine::Node* parent);
    void DestroyUiSeasonEventLevelElement(UiSeasonEventLevelElement* element);
    UiSeasonEventRewardElement* CreateUiSeasonEventRewardElement(SeasonEventRewardType type, Engine::Node* parent);
    void DestroyUiSeasonEventRewardElement(UiSeasonEventRewardElement* element);
    UiLeagueLeaderBoardElement* CreateUiLeagueLeaderBoardElement(Engine::Node* parent);
    void DestroyUiLeagueLeaderBoardElement(UiLeagueLeaderBoardElement* row);

    // New copies, which the caller destroys.
    Engine::SpriteRenderer* CreateShooterScope(Engine::Node* parent, WeaponType type);
    RopeSegment* CreateRopeSegment(Engine::Node* parent);
    PortalObject* CreatePortalObject(Engine::Node* parent, Engine::Vector3 position, float angle,
                                     PortalObjectType type);
    Engine::Button* CreateMansionLock(Engine::Node* parent);
    Engine::Node* CreateTrajectoryDot(Engine::Node* parent);
    Engine::LineRenderer* CreateDefaultLineRenderer(Engine::Node* parent);
    Engine::LineRenderer* CreateShotLineRenderer(Engine::Node* parent);
    Engine::LineRenderer* CreateShotDirectLineRenderer(Engine::Node* parent);
    GravitygunAimVfx* CreateGravyShotLineRenderer(Engine::Node* parent);
    Engine::Node* CreateObject(const Engine::Node* blueprint) { return Create(blueprint, nullptr); }
    // A node or a component of one.
    template <class T>
    T* Create(const T* blueprint, Engine::Node* parent) {
        return blueprint ? &Engine::Instantiate(*blueprint, parent) : nullptr;
    }
    // Now, or after so many seconds.
    void DestroyObject(Engine::Node* node, float delay = 0);

    // What a shooter shoots and aims with.
    std::unique_ptr<Weapon> CreateShooterWeapon(WeaponType type, Engine::Node* weaponTransform,
                                                Engine::Node* projectilesSpawnRoot, int projectilesCount);
    std::unique_ptr<ShooterAimingDrawer> CreateShooterAimDrawer(WeaponType type, Shooter& shooter);
    std::unique_ptr<ShotVfx> CreateShooterVfxComponent(WeaponType type);
    std::unique_ptr<TrajectoryDrawer> CreateRocketLaunchAimDrawer(ShooterColorType rocketColorType);

private:
    // The pool of a template that has its key in the registry; made when there is none yet.
    template <class T, class Key>
    Pool::ComponentPool* FindPool(Key type);
    template <class T, class Key>
    T* Pop(Key type);
    static void Push(Engine::Component* component);
    template <class T>
    T* PopElement(CustomBlueprintType type, Engine::Node* parent);
    template <class T>
    T* Copy(CustomBlueprintType type, Engine::Node* parent);

    ContentStorage& storage;
    std::unique_ptr<Pool::IPoolHelper<int, LevelObject>> poolHelper;
    std::unordered_map<int, Engine::Ref<LevelObject>> levelObjects;  // the templates that somebody asked for
};

}  // namespace Trazzle
