#pragma once

#include <memory>
#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Renderer.h"
#include "engine/storage/JsonWriter.h"
#include "game/modes/GameMode.h"
#include "game/types/WeaponType.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/repository/LevelData.h"

namespace Trazzle {

// Base of everything that a level places. A level takes it from its pool, places it by its record, links it to others,
// starts it, and gives it back at the end. In between it can move along a path, come and go with the stages of a boss
// level, and return to where it began.
class LevelObject : public Engine::Component, public IStartGame, public IFinishGame, public IMovable {
public:
    using LevelObjects = std::vector<LevelObject*>;
    using DataRef = std::shared_ptr<LevelObjectData>;

    Engine::Event<const LevelObjects&> OnLinksSet;
    Engine::Event<LevelObject*> OnGameFinished;  // the level takes it back
    Engine::Event<> OnPrepareForCome;            // it waits out of sight for its stage
    Engine::Event<> OnStageCame;

    // Of its template among all level objects.
    int Index() const { return index; }
    bool IsStaticByDefault() const { return isStaticByDefault; }
    // Everything on and below its node, as it was when first asked for.
    const std::vector<Engine::Ref<Engine::Collider>>& ObjectColliders();
    const std::vector<Engine::Ref<Engine::Renderer>>& Renderers();

    // Of its own node; may be missing.
    Engine::Rigidbody* Rigidbody2D() const { return rigidbody2D.Get(); }
    void SetRigidbody2D(Engine::Rigidbody* value) { rigidbody2D = value; }
    const DataRef& CurrentData() const { return currentData; }
    bool EqualData(const LevelObjectData* data) const { return data == currentData.get(); }
    GameMode CurrentGameMode() const { return currentGameMode; }
    Trazzle::WeaponType WeaponType() const { return weaponType; }
    bool IsPrepareForCome() const { return isPrepareForCome; }
    bool CanMove() const { return moveSettings.CanMove(); }

    // Whether it is made anew for a new drawing, instead of going back in place.
    virtual bool IsHardReturnToInitialState() const { return true; }
    virtual bool AllowToTeleport() const { return isTeleportAllowed; }
    // No portal takes it for a while.
    void MarkTeleported();

    // What content says of this kind alone, in the form that records keep as their additional information. A kind with
    // such settings: return ReadRecord<SerializableData>(visit);
    virtual std::string ReadInfo(Engine::FieldVisitor&) const { return {}; }

    virtual void PreSetData() {}
    virtual void SetData(const DataRef& data);
    virtual void SetLinks(const LevelObjects& linkedObjects) { OnLinksSet.Raise(linkedObjects); }
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;
    void ReturnToInitialState();

    void StartMoving() override;
    void StopMoving() final;

    // The stages of a boss level.
    virtual void PrepareForAppear(const StageLevelObjectData& data);
    void ComeObject(const StageLevelObjectData& data, bool isImmediately);
    // Seconds; a velocity of 0 stands for the usual one.
    float ComeDuration(Engine::Vector3 targetPosition, float velocity) const;
    virtual void FreeFallObject(bool isImmediately);
    virtual void StartStageChange(const StageLevelObjectData& data, int stage);
    virtual void FinishStageChange(int stage);
    virtual void ReturnToStage(const StageLevelObjectData& data, int stage);
    // To the upper edge of the zone in which objects count.
    void SetupMaxGameZonePositionY();

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override { GetPhysicalBody(); }
    void OnDisabled() override;

protected:
    template <class T>
    static std::string ReadRecord(Engine::FieldVisitor& visit) {
        T record;
        record.Fields(visit);
        return Engine::JsonWriter::Write(record);
    }
    virtual void GetPhysicalBody();
    virtual void OnFreeFall() {}
    virtual void OnShouldFinishReturnToInitialState() {}
    virtual void StartReturnToInitialState();
    virtual void FinishReturnToInitialState();

    const StageLevelObjectData& CurrentStageData() const { return currentStageData; }

private:
    void Place(Engine::Vector3 position, Engine::Vector3 rotation, const LevelObjectMoveSettings& settings);
    void SetRigidbodySimulated(bool simulated);
    void SetCollidersEnabled(bool enable);
    void ResetRigidbodyMovement();
    // Moved by nobody, in no state of a stage.
    void Halt();
    // Solid again. What waits out of sight or falls away stays as it is.
    void RestorePhysics();
    // How every way back ends: solid, and at rest.
    void Settle();
    Engine::Routine WaitForTeleport();

    int index = -1;
    bool isStaticByDefault = false;
    Engine::BodyType defaultType = Engine::BodyType::Dynamic;
    Engine::Ref<Engine::Rigidbody> rigidbody2D;
    std::vector<Engine::Ref<Engine::Collider>> objectColliders;
    std::vector<Engine::Ref<Engine::Renderer>> renderers;

    DataRef currentData;
    GameMode currentGameMode = GameMode::None;
    Trazzle::WeaponType weaponType = Trazzle::WeaponType::None;
    LevelObjectMoveSettings moveSettings;
    StageLevelObjectData currentStageData;
    bool isFreeFalling = false;
    bool isPrepareForCome = false;
    bool isTeleportAllowed = true;
    Engine::RoutineHandle allowTeleportRoutine;
};

}  // namespace Trazzle
