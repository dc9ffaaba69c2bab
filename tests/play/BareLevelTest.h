#pragma once

#include <algorithm>

#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/flow/Level.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

// The running game in a level that has nothing but what a test puts there, by the indexes of the templates.
class BareLevelTest : OwnLevels, public PlayTest {
protected:
    using Thing = Engine::Ref<Trazzle::PhysicalLevelObject>;
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;

    static constexpr int wall = 1, shooter = 11, enemy = 12, hostage = 14, woodBox = 102, bigWoodBox = 103,
                         metalBox = 112, bigMetalBox = 113;

    // Overrides call this first.
    void SetUp() override {
        using namespace Trazzle;
        ASSERT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && OurLevel().CurrentState() == LevelState::Playing; }, 10));
        OurLevel().ClearObjects(Level::Objects(OurLevel().LevelObjects()));
    }

    static Trazzle::Level& OurLevel() { return Trazzle::LevelsManager::Instance()->Level(); }

    // Figures are red. Something else may hold it to the objects that it is linked to.
    static Trazzle::LevelObject& Make(int index, Vector3 position, std::string info = "", bool isHeld = false) {
        auto record = std::make_shared<Trazzle::LevelObjectData>();
        record->index = index;
        record->position = position;
        record->additionalInfo = std::move(info);
        record->colorsInfo = R"({"colorType": 1})";
        record->isLinkedObjectsPart = isHeld;
        return *OurLevel().CreateObject(record);
    }
    static void Start(Trazzle::LevelObject& object) { OurLevel().StartObject(object, OurLevel().Owner()); }
    static Trazzle::LevelObject& Add(int index, Vector3 position, std::string info = "") {
        Trazzle::LevelObject& object = Make(index, position, std::move(info));
        Start(object);
        return object;
    }
    // Clockwise.
    static Trazzle::LevelObject& AddWall(const std::vector<Vector2>& corners) {
        std::string points;
        for (size_t i = 0; i < corners.size(); ++i)
            points += Engine::Format(R"({3}{{"pointIndex": {0}, "pointPosition": {{"x": {1}, "y": {2}}}}})", i,
                                     corners[i].x, corners[i].y, i > 0 ? ", " : "");
        return Add(wall, {}, R"({"monolithPointsData": [)" + points + "]}");
    }
    static Trazzle::LevelObject& AddFloor() { return AddWall({{-100, 0}, {100, 0}, {100, -40}, {-100, -40}}); }
    static Trazzle::LevelTarget& AddFigure(int index, Vector3 position) {
        return dynamic_cast<Trazzle::LevelTarget&>(Add(index, position));
    }
    // It rests, even in the air, until something touches it.
    static Thing AddThing(int index, Vector3 position) {
        return &dynamic_cast<Trazzle::PhysicalLevelObject&>(Add(index, position));
    }
    static Thing Drop(int index, Vector3 position) {
        Thing thing = AddThing(index, position);
        thing->AddImpuls(position, {});
        return thing;
    }
    // An arrow of another colour.
    static Trazzle::Projectile& Shoot(const std::vector<Vector2>& path) {
        using namespace Trazzle;
        return *Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper,
                                                       ShooterColorType::Blue, path);
    }
    static bool IsInLevel(const Engine::Ref<Trazzle::LevelObject>& object) {
        const Trazzle::Level::Objects& all = OurLevel().LevelObjects();
        return std::ranges::find(all, object) != all.end();
    }
};
