#pragma once

#include "PlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/targets/LevelTarget.h"

// An empty level with a floor at height 0, for objects that a test puts there.
class ObjectsPlayTest : public PlayTest {
protected:
    static constexpr int Wall = 1, Enemy = 12, Hostage = 14, WoodBox = 102;

    void SetUp() override {
        using Trazzle::LevelsManager;
        ASSERT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && Level().CurrentState() == Trazzle::LevelState::Playing; },
            10));
        Level().ClearObjects(Trazzle::Level::Objects(Level().LevelObjects()));
        Add(Wall, {}, R"({"monolithPointsData": [
            {"pointIndex": 0, "pointPosition": {"x": -100, "y": 0}}, {"pointIndex": 1, "pointPosition": {"x": 100, "y": 0}},
            {"pointIndex": 2, "pointPosition": {"x": 100, "y": -40}}, {"pointIndex": 3, "pointPosition": {"x": -100, "y": -40}}]})");
    }

    static Trazzle::Level& Level() { return Trazzle::LevelsManager::Instance()->Level(); }

    // Not started yet.
    static Trazzle::LevelObject& Make(int index, Engine::Vector2 position, std::string info = "", float angle = 0) {
        auto record = std::make_shared<Trazzle::LevelObjectData>();
        record->index = index;
        record->position = {position.x, position.y, 0};
        record->rotation = {0, 0, angle};
        record->additionalInfo = std::move(info);
        record->colorsInfo = R"({"colorType": 1})";
        return *Level().CreateObject(record);
    }
    static void Start(Trazzle::LevelObject& object) { Level().StartObject(object, Level().Owner()); }
    static Trazzle::LevelObject& Add(int index, Engine::Vector2 position, std::string info = "", float angle = 0) {
        Trazzle::LevelObject& object = Make(index, position, std::move(info), angle);
        Start(object);
        return object;
    }
    static Trazzle::LevelTarget& AddFigure(int index, Engine::Vector2 position) {
        return dynamic_cast<Trazzle::LevelTarget&>(Add(index, position));
    }
    static void Shoot(std::vector<Engine::Vector2> path) {
        using namespace Trazzle;
        Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Blue, path);
    }
    static bool IsInLevel(const Engine::Ref<Trazzle::PhysicalLevelObject>& object) {
        const Trazzle::Level::Objects& all = Level().LevelObjects();
        return std::ranges::any_of(all, [&object](const auto& one) { return one.Get() == object.Get(); });
    }
};
