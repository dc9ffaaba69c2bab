#pragma once

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/storage/JsonReader.h"
#include "levels/targets/FigureLevelTarget.h"

namespace Trazzle {

class BossHealthBar;

// A target that takes one hit in each stage of its level, and is defeated by the last.
class EnemyBossBase : public FigureLevelTarget {
public:
    Engine::Event<> OnAppeared;  // it has arrived at its place for the stage

    LevelTargetType Type() const final { return LevelTargetType::Boss; }
    bool AllowPerfects() const final { return true; }
    bool AllowVisualizeDamage() const final { return isDefeated; }

    // How long after the start of a stage change OnStateChanged comes.
    float ObjectsFreeFallDelay() const;
    virtual std::string SkinWithBoundingBoxesName() const = 0;
    virtual std::vector<std::string> AvailableSkins() const = 0;
    virtual void OnStateChanged() = 0;

    Engine::Vector3 CenterPosition() const;
    // A boss that was hit lives on until this.
    void MarkHitted() final { InvokeHittedEvent(); }
    void MarkDefeated();
    bool IsDefeated() const { return isDefeated; }
    BossHealthBar* HealthBar() const { return healthBar.Get(); }
    // Shows either the limbs or what stands for them while a stage changes.
    void SetLimbsEnabled(bool enabled);
    void SetSlotsColor(Engine::Color color);
    void ApplySkin(int skinIndex);
    // Puts it where the stage has it, at rest.
    void SetupStageData();
    void InvokeOnAppearEvent() { OnAppeared.Raise(); }

    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;
    void StartStageChange(const StageLevelObjectData& data, int stage) override;
    void FinishStageChange(int stage) override;
    void ReturnToStage(const StageLevelObjectData& data, int stage) override;

    // Overrides call this first.
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    // What bosses have in common, with the one that shows what hurts them.
    Components Body(const Components& visualDamage) const;

private:
    Engine::Ref<BossHealthBar> healthBar;
    Engine::Ref<Engine::Node> centerRoot;
    Engine::Ref<Engine::Node> stageChangeRoot;
    Engine::Ref<Engine::Node> limbsRoot;

    bool isDefeated = false;
    Modules::General::SchedulerTaskHandle stageChangeTask;
};

// What the level says of a boss.
struct BossSerializableData {
    int skinIndex = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(skinIndex); }
};

// A boss with a record of its own kind.
template <class T>
class EnemyBossGeneric : public EnemyBossBase {
public:
    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<T>(visit); }
    void SetData(const DataRef& data) override {
        EnemyBossBase::SetData(data);
        loadedData.emplace();
        if (Engine::JsonReader::Read(data->additionalInfo, *loadedData)) return LoadAdditionalData(*loadedData);
        loadedData.reset();
        Modules::General::CustomDebug::Log("Cannot parse data for boss. Raw string : " + data->additionalInfo);
    }

protected:
    virtual void LoadAdditionalData(const T& data) { ApplySkin(data.skinIndex); }

    // Missing when the record could not be read.
    std::optional<T> loadedData;
};

}  // namespace Trazzle
