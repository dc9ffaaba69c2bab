#include <fstream>

#include "LevelPlayTest.h"
#include "engine/base/FieldCopy.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/hazards/LaserVisualSpreadComponent.h"
#include "levels/objects/hazards/PortalController.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/progress/LevelProgress.h"
#include "levels/targets/LevelEnemy.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/tutorials/TutorialManager.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

class PortalgunTest : public LevelPlayTest {
protected:
    explicit PortalgunTest(const std::string& level = "portalgun_001") : LevelPlayTest(1) {
        TutorialManager::CompleteTutorial(TutorialType::Portalgun);
        LevelsManager::Instance()->UnloadLevel();
        constexpr GameMode mode = GameMode::BoltwingLegacyPortalgun;
        LevelsManager::Instance()->LoadLevel(mode, LevelsOrderServiceSelector::FindPlace(mode, level));
        PlayLoaded();
    }

    template <class T>
    static T& Find() {
        for (const auto& object : Level().LevelObjects()) {
            if (auto* found = dynamic_cast<T*>(object.Get())) return *found;
        }
        throw std::runtime_error("the level has none");
    }
    static int Ammunition() { return Find<Shooter>().ProjectilesCount(); }

    static void Aim(Vector2 at) { Draw({at + Vector2(0, 12), at}); }
    // Until the shot has ended.
    static void Shoot(Vector2 at) {
        const int before = Ammunition();
        Aim(at);
        EXPECT_TRUE(WaitFor([before] { return Ammunition() < before; }));
        Frames(2);
    }

    static std::vector<PortalObject*> Portals() {
        std::vector<Engine::Ref<Engine::Collider>> colliders;
        Engine::Physics::CircleOverlap({}, 300, colliders);
        std::vector<PortalObject*> portals;
        for (const auto& collider : colliders) {
            if (auto* portal = collider->Get<PortalObject>()) portals.push_back(portal);
        }
        return portals;
    }
    static PortalObject* Portal(PortalObject::Type type) {
        for (PortalObject* portal : Portals()) {
            if (portal->CurrentType() == type) return portal;
        }
        return nullptr;
    }

    static LevelResult Result() {
        WaitForState(LevelState::EndPlaying);
        return Progress()->LevelResultState();
    }

    // For whoever wants to see them: TRAZZLE_PICTURES names a folder.
    static void Film(const std::string& name, double seconds) {
        const char* folder = std::getenv("TRAZZLE_PICTURES");
        for (int frame = 0; frame < seconds * 60; ++frame) {
            if (folder && frame % 8 == 0)
                std::ofstream(Engine::Format("{0}/{1}_{2}.png", folder, name, 100 + frame))
                    << Engine::Graphics::Picture().ToPng();
            Frames(1);
        }
    }
};

class SecondPortalLevelTest : public PortalgunTest {
protected:
    SecondPortalLevelTest() : PortalgunTest("portalgun_002") {}
};

class ThirdPortalLevelTest : public PortalgunTest {
protected:
    ThirdPortalLevelTest() : PortalgunTest("portalgun_003") {}
};

TEST_F(PortalgunTest, AnEnemyFallsThroughTheFloorAndOutOfTheCeiling) {
    Shoot({33, -62});
    Film("enemy1", 0.4);
    EXPECT_FALSE(Find<LevelEnemy>().IsHitted()) << "one door leads nowhere";
    Shoot({0, 56});
    Film("enemy2", 3);
    EXPECT_EQ(Result(), LevelResult::Complete);
}

TEST_F(SecondPortalLevelTest, ACrateThatWaitsOnOneDoorFallsOutOfTheOther) {
    Shoot({-6, -62});
    Film("crate1", 0.4);
    Shoot({34, 34});
    Film("crate2", 3);
    EXPECT_EQ(Result(), LevelResult::Complete);
}

TEST_F(ThirdPortalLevelTest, ALaserBurnsWhomTheDoorsLeadItTo) {
    Shoot({44, -15});
    Film("beam1", 0.4);
    EXPECT_FALSE(Find<LevelEnemy>().IsHitted());
    Shoot({44, 40});
    Film("beam2", 3);
    EXPECT_EQ(Result(), LevelResult::Complete);
}

TEST_F(PortalgunTest, WhoWastesTheLightLoses) {
    for (const Vector2 sky : {Vector2(-45, 20), Vector2(45, 20), Vector2(45, 0)}) {
        EXPECT_TRUE(Portals().empty());
        Shoot(sky);
    }
    EXPECT_EQ(Result(), LevelResult::Lose);
}

TEST_F(PortalgunTest, TheLastShotStillWinsWhenTheEnemyFallsAfterIt) {
    Shoot({-45, 20});
    Shoot({33, -62});
    Shoot({0, 56});
    EXPECT_EQ(Ammunition(), 0);
    EXPECT_EQ(Result(), LevelResult::Complete);
}

TEST_F(PortalgunTest, DoorsOpenInTurnAndEachTakesThePlaceOfItsElder) {
    Aim({0, -62});
    Aim({10, -62});
    EXPECT_EQ(Ammunition(), 3) << "a shot counts when it ends";
    ASSERT_TRUE(WaitFor([] { return Portals().size() == 1; }));
    Frames(30);
    EXPECT_EQ(Ammunition(), 2) << "the second tap came too early";
    const PortalObject* first = Portal(PortalObject::Type::First);
    ASSERT_TRUE(first);
    EXPECT_NEAR(first->Owner().Position().x, 0, 4);
    EXPECT_NEAR(first->Owner().Position().y, -62, 0.1);
    EXPECT_GT(first->Owner().Up().y, 0.99);

    Shoot({0, 56});
    ASSERT_TRUE(Portal(PortalObject::Type::Second));
    EXPECT_LT(Portal(PortalObject::Type::Second)->Owner().Up().y, -0.99) << "it looks down";
    Shoot({46, -62});
    EXPECT_EQ(Portals().size(), 2);
    EXPECT_GT(Portal(PortalObject::Type::First)->Owner().Position().x, 30);
}

TEST_F(PortalgunTest, ARestartClosesTheDoorsAndTakesTheShotBack) {
    Shoot({0, -62});
    Aim({0, 56});
    LevelsManager::Instance()->CompleteLevel(LevelResult::Reload);
    ASSERT_TRUE(WaitForState(LevelState::Playing));
    Play(1);
    EXPECT_TRUE(Portals().empty());
    EXPECT_EQ(Ammunition(), 3);
    Shoot({0, -62});
    EXPECT_TRUE(Portal(PortalObject::Type::First));
}

TEST_F(SecondPortalLevelTest, ShotsNearSpikesPortalsAndShortEdgesOpenNoDoor) {
    const auto expectMiss = [](Vector2 at, const char* why) {
        const size_t before = Portals().size();
        const PortalObject::Type next = PortalController::createType;
        Shoot(at);
        EXPECT_EQ(Portals().size(), before) << why;
        EXPECT_EQ(PortalController::createType, next) << why;
    };
    expectMiss({8, 39}, "the end of the ledge is too short");

    // Spikes in the floor are made of the fields of a crate.
    auto& crate = Find<PhysicalLevelObject>();
    PhysicalLevelObjectData kind;
    kind.type = PhysicalLevelObjectType::Monolit;
    Engine::Node& node = Engine::Node::Create("Spikes");
    node.SetPosition({8, -60, 0});
    node.Add<Engine::BoxCollider>().SetTrigger(true);
    auto& spikes = node.Add<Spikes>();
    const auto remap = [&](Engine::Object* object) -> Engine::Object* {
        if (object == crate.PhysicalData()) return &kind;
        return object == &crate.Owner() ? &node : object;
    };
    Engine::FieldTape fields;
    fields.Record(static_cast<PhysicalLevelObject&>(crate));
    fields.Play(spikes, remap);
    fields.Record(*crate.Get<CollidableObject>());
    fields.Play(node.Add<CollidableObject>(), remap);
    expectMiss({0, -62}, "spikes are in the way");
    node.Destroy();

    Shoot({0, -62});
    ASSERT_EQ(Portals().size(), 1);
    expectMiss({9, -62}, "a portal is in the way");
}

TEST_F(SecondPortalLevelTest, ACrateLeavesStraightOutOfTheOtherDoorAsFastAsItCame) {
    auto& crate = Find<PhysicalLevelObject>();
    crate.Rigidbody2D()->SetPosition({-12, 60});
    crate.Rigidbody2D()->SetVelocity({});
    Vector2 entered;
    int passed = 0;
    crate.OnShouldTeleport.Add([&](PortalObject&, PortalObject&) {
        entered = crate.PreviousFrameRigidbody2D()->Velocity();
        ++passed;
    });
    PortalController controller;
    controller.Initialize();
    controller.CreateNewPortal({-12, -62, 0}, {-230, -62, 0}, {230, -62, 0});
    controller.CreateNewPortal({26, -47, 0}, {26, -62, 0}, {26, -32, 0});  // looks to the left
    ASSERT_TRUE(WaitFor([&] { return passed > 0; }));
    EXPECT_LT(entered.y, -100);
    EXPECT_NEAR(crate.Rigidbody2D()->Velocity().x, std::max(entered.y, -140.0f), 1);
    EXPECT_NEAR(crate.Rigidbody2D()->Velocity().y, 0, 5);
    EXPECT_NEAR(crate.Rigidbody2D()->Position().y, -47, 1);
    Film("wall", 0.25);
    EXPECT_EQ(passed, 1) << "not back at once";
    controller.Deinitialize();
    Frames(1);
    EXPECT_TRUE(Portals().empty());
}

TEST_F(PortalgunTest, ADoorKeepsWithinItsEdge) {
    struct Case {
        const char* name;
        Vector3 place, left, right;
        Vector2 middle;
        float width;
    };
    const float whole = 30;
    const Case cases[] = {
        {"free", {0, 0, 0}, {-50, 0, 0}, {50, 0, 0}, {0, 0}, whole},
        {"near the left end", {-49, 0, 0}, {-50, 0, 0}, {50, 0, 0}, {-35, 0}, whole},
        {"near the right end", {48, 0, 0}, {-50, 0, 0}, {50, 0, 0}, {35, 0}, whole},
        {"on a short edge", {4, 0, 0}, {-10, 0, 0}, {10, 0, 0}, {0, 0}, 20},
        {"upright", {0, -49, 0}, {0, -50, 0}, {0, 50, 0}, {0, -35}, whole},
    };
    PortalController controller;
    const float outside = IngameData::Settings().portalsSettings->portalsCreateOffset;
    for (const Case& one : cases) {
        controller.CreateNewPortal(one.place, one.left, one.right);
        const PortalObject& portal = *controller.Portals().back();
        const Vector2 middle = (portal.Owner().Position() - portal.Owner().Up() * outside).XY();
        EXPECT_LT(Distance(middle, one.middle), 0.01f) << one.name << ": " << middle.x << " " << middle.y;
        EXPECT_NEAR(portal.Width(), one.width, 0.01f) << one.name;
    }
    controller.Deinitialize();
}

TEST_F(PortalgunTest, ABeamGoesOnStraightOutOfTheOtherDoor) {
    PortalController controller;
    controller.Initialize();
    auto& laser = Engine::Node::Create("Laser").Add<LaserLevelObject>();
    std::vector<std::pair<Vector3, Vector2>> beams;
    PortalController::OnAllowTeleportRay.Add([&](LaserLevelObject& from, Vector3 position, Vector2 direction) {
        EXPECT_EQ(&from, &laser);
        beams.emplace_back(position, direction);
    });
    const auto shine = [&] {
        LaserVisualSpreadComponent::OnShouldTeleportLaser.Raise(*controller.Portals().front(), {0.5f, -0.8f}, {3, 0, 0},
                                                                laser);
    };
    controller.CreateNewPortal({0, 0, 0}, {-50, 0, 0}, {50, 0, 0});
    shine();
    EXPECT_TRUE(beams.empty());
    controller.CreateNewPortal({60, 20, 0}, {60, -50, 0}, {60, 50, 0});
    shine();
    ASSERT_EQ(beams.size(), 1);
    EXPECT_LT(beams[0].first.x, 60);
    EXPECT_NEAR(beams[0].first.y, 20, 0.01);
    EXPECT_NEAR(beams[0].second.x, -1, 0.001);
    controller.Deinitialize();
}

}  // namespace
