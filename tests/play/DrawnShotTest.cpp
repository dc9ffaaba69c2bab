#include <set>

#include "LevelPlayTest.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Window.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/player/PlayerData.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/LevelPathController.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShooterInput.h"
#include "levels/targets/shooters/ShooterSkinComponent.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

namespace {

// From the finger to the end of the flight.
class DrawnShotTest : public LevelPlayTest {
protected:
    explicit DrawnShotTest(int level = 2) : LevelPlayTest(level) {
        SendGuideAway();
        ProjectileShotComponent::OnShotProduced.Add([this](Projectile* arrow) {
            shots.emplace_back(arrow);
            starts.push_back(arrow->CurrentPosition());
        });
        ProjectileSmashApplyComponent::OnSmashProjectile.Add([this](Projectile* arrow) { End(arrow, "breaks"); });
        ProjectileStayApplyComponent::OnStopProjectile.Add([this](Projectile* arrow) { End(arrow, "sticks"); });
    }

    // The guide of a new game takes the beginning of the first stroke.
    static void SendGuideAway() {
        Ui::UiScreenManager::Instance()->HideScreenImmediately(ScreenType::TutorialLevelFinger);
        Frames(1);
    }
    static Shooter& FirstShooter() {
        return *GameServices::Instance()->LevelControllerService().Target().GetShooters().front();
    }
    static Projectile& Shoot(const Path& way, ShooterColorType color = ShooterColorType::Default) {
        return *Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, color, way);
    }
    static LevelObject& Place(int index, Engine::Vector3 position, ShooterColorType color = ShooterColorType::None) {
        const auto record = std::make_shared<LevelObjectData>();
        record->index = index;
        record->position = position;
        record->colorsInfo = Engine::Format("{{\"colorType\": {0}}}", static_cast<int>(color));
        LevelObject* object = Level().CreateObject(record);
        Level().StartObject(*object, Level().Owner());
        return *object;
    }
    static bool IsHeard(const char* sound) {
        return std::ranges::any_of(Engine::Scene::FindAll<Engine::AudioSource>(), [sound](const auto* source) {
            return source->IsPlaying() && source->Clip()->Path() == sound;
        });
    }
    // How the flight of the latest arrow has ended first.
    std::string FirstEnd() const { return ends.empty() ? "flies" : ends.front().second; }

    std::vector<Engine::Ref<Projectile>> shots;
    std::vector<Vector2> starts;
    std::vector<std::pair<Projectile*, std::string>> ends;

private:
    void End(Projectile* arrow, const char* how) { ends.emplace_back(arrow, how); }
};

// The shooter stands at -34,-55, in a rectangle that ends at the height of -23.
constexpr Vector2 finger{-34, -42};

class FirstStrokeTest : public LevelPlayTest {
protected:
    FirstStrokeTest() : LevelPlayTest(1) {}
};

TEST_F(FirstStrokeTest, IsADrawingHoweverFastItLeavesTheShooter) {
    bool isShot = false;
    ProjectileShotComponent::OnShotProduced.Add([&isShot](Projectile*) { isShot = true; });
    const LevelTarget& shooter = *GameServices::Instance()->LevelControllerService().Target().GetShooters().front();
    const Vector2 start = shooter.Owner().Position().XY() + Vector2(0, 6);
    Touch(TouchPhase::Began, start);
    for (const float height : {25.0f, 50.0f, 70.0f}) Touch(TouchPhase::Moved, start + Vector2(0, height));
    Touch(TouchPhase::Ended, start + Vector2(0, 70));
    Play(0.3);
    EXPECT_TRUE(isShot) << "the hand that shows how to draw took the first drawing for itself";
}

TEST_F(DrawnShotTest, APathBeginsWhereItLeavesTheShooter) {
    int cancelled = 0;
    ShooterInput::OnDrawingCanceled.Add([&cancelled] { ++cancelled; });
    Touch(TouchPhase::Began, finger);
    Touch(TouchPhase::Moved, {-34, -30});
    EXPECT_EQ(FirstShooter().DrawingPathDistance(), 0);
    Touch(TouchPhase::Ended, {-34, -30});
    EXPECT_EQ(cancelled, 1);
    EXPECT_TRUE(shots.empty()) << "it has not left him";

    Touch(TouchPhase::Began, finger);
    Touch(TouchPhase::Moved, {-34, 17});
    EXPECT_NEAR(FirstShooter().DrawingPathDistance(), 40, 0.01);
    Touch(TouchPhase::Moved, finger);
    EXPECT_NEAR(FirstShooter().DrawingPathDistance(), 40 + 59, 0.01) << "coming back into the rectangle counts";
    Touch(TouchPhase::Ended, finger);
    ASSERT_EQ(shots.size(), 1u);
    EXPECT_NEAR(Distance(starts[0], {-34, -23}), 0, 0.01);
}

TEST_F(DrawnShotTest, APathBeginsAtTheSamePlaceHoweverFastTheFingerIs) {
    const std::pair<Vector2, Vector2> presses[] = {
        {{-30, -45}, {-23, -49.2f}},  // on him
        {{-21, -40}, {-23, -40}},     // on his hand, which reaches out of the rectangle
    };
    for (const auto& [press, start] : presses) {
        starts.clear();
        Touch(TouchPhase::Began, press);
        Touch(TouchPhase::Moved, {-5, -60});
        Touch(TouchPhase::Moved, {20, -40});
        Touch(TouchPhase::Ended, {20, -40});
        ASSERT_EQ(starts.size(), 1u);
        EXPECT_NEAR(Distance(starts[0], start), 0, 0.1) << starts[0].x << ", " << starts[0].y;
    }
}

TEST_F(DrawnShotTest, APressThatJustMissesHimStillCountsUnlessSomethingIsThere) {
    constexpr int thinEnemy = 12;
    int drawings = 0;
    ShootersInputLevelController::OnStartDraw.Add([&drawings](Shooter*, Vector2) { ++drawings; });
    Place(thinEnemy, {-15, -55, 0});
    const std::pair<Vector2, int> presses[] = {
        {{-15, -45}, 0},  // on the enemy beside him
        {{-34, -64}, 0},  // in the ground
        {{-34, 0}, 0},    // too far away
        {{-34, -12}, 1},  // above his hat
    };
    for (const auto& [place, begun] : presses) {
        drawings = 0;
        Touch(TouchPhase::Began, place);
        Touch(TouchPhase::Ended, place);
        EXPECT_EQ(drawings, begun) << place.x << ", " << place.y;
    }
}

TEST_F(DrawnShotTest, LiftingTheFingerOnAnEarlierPointCutsThePathThere) {
    Touch(TouchPhase::Began, finger);
    for (const Vector2 place : {Vector2(-34, 0), Vector2(-10, 0), Vector2(-10, 20), Vector2(-10, 0)})
        Touch(TouchPhase::Moved, place);
    EXPECT_NEAR(FirstShooter().DrawingPathDistance(), 23 + 24 + 20 + 20, 0.01);
    Touch(TouchPhase::Ended, {-10, 0});
    EXPECT_NEAR(FirstShooter().DrawingPathDistance(), 23 + 24, 0.01);
}

TEST_F(DrawnShotTest, ADrawingEndsAtTheLastEnemy) {
    Touch(TouchPhase::Began, finger);
    for (const Vector2 place : {Vector2(-34, 20), Vector2(30, 20), Vector2(32, -45)}) {
        EXPECT_TRUE(shots.empty());
        Touch(TouchPhase::Moved, place);
    }
    EXPECT_EQ(shots.size(), 1u) << "the finger is still down";
    Touch(TouchPhase::Moved, {-10, 20});
    EXPECT_EQ(shots.size(), 1u);

    // The same finger takes hold of the shooter again.
    Touch(TouchPhase::Moved, finger);
    Touch(TouchPhase::Moved, {-34, 7});
    EXPECT_NEAR(FirstShooter().DrawingPathDistance(), 30, 0.01);
}

TEST_F(DrawnShotTest, AFingerThatGetsLostLeavesNothing) {
    Touch(TouchPhase::Began, finger);
    Touch(TouchPhase::Moved, {-34, 20});
    EXPECT_GT(FirstShooter().DrawingPathDistance(), 0);
    Engine::Input::FeedFocusLoss();
    Frames(1);
    EXPECT_EQ(FirstShooter().DrawingPathDistance(), 0);
    Play(0.3);
    EXPECT_TRUE(shots.empty());
}

TEST_F(DrawnShotTest, TheShooterTurnsToWhereHeAimsAndStaysSo) {
    Shooter& shooter = FirstShooter();
    const auto aim = [](Vector2 place) {
        Draw({finger, place});
        return FirstShooter().LookingSide();
    };
    EXPECT_EQ(aim({10, -20}), ShooterLookSide::Right);
    EXPECT_EQ(aim({-52, -40}), ShooterLookSide::Left);
    EXPECT_NEAR(std::abs(shooter.Owner().Euler().y), 180, 0.1);
    EXPECT_EQ(aim({10, -20}), ShooterLookSide::Right);
    EXPECT_NEAR(shooter.Owner().Euler().y, 0, 0.1);

    // A new look of the same build changes his clothes only.
    std::vector<WeaponSkinType> applied;
    ShooterSkinComponent::OnWeaponSkinApplied.Add([&](WeaponSkinType weapon) { applied.push_back(weapon); });
    const auto* figure = shooter.SkeletonAnimation();
    Player().SetCurrentSkin(ShooterSkinType::Knight);
    EXPECT_EQ(applied, std::vector{WeaponSkinType::BowDefault});
    EXPECT_EQ(shooter.SkeletonAnimation(), figure);
    shots.clear();
    EXPECT_EQ(aim({-52, -40}), ShooterLookSide::Left);
    EXPECT_EQ(shots.size(), 1u);
}

TEST_F(DrawnShotTest, AMissIsLaughedAtAndAHitIsNot) {
    const auto isLaughing = [] {
        return IsHeard("sounds/ingame/laugh") || IsHeard("sounds/ingame/laugh_2") || IsHeard("sounds/ingame/laugh_3");
    };
    Draw({finger, {-34, 0}, {-20, 20}, {-10, -20}});
    EXPECT_TRUE(WaitFor(isLaughing, 5));
    Play(1);
    Draw({finger, {-26, -10}, {-14, 14}, {0, 20}, {14, 14}, {26, -12}, {32, -38}});
    EXPECT_FALSE(WaitFor(isLaughing, 3));
}

// An island that travels to and fro.
TEST_F(DrawnShotTest, AnArrowTravelsWithTheWallInWhichItSticks) {
    const auto record = std::make_shared<LevelObjectData>();
    record->index = 2;
    record->additionalInfo = R"({"monolithPointsData": [{"pointIndex": 0, "pointPosition": {"x": -20, "y": 4}},
        {"pointIndex": 1, "pointPosition": {"x": 20, "y": 4}}, {"pointIndex": 2, "pointPosition": {"x": 20, "y": -4}},
        {"pointIndex": 3, "pointPosition": {"x": -20, "y": -4}}]})";
    record->position = {0, 60, 0};
    LevelObject& island = *Level().CreateObject(record);
    Level().StartObject(island, Level().Owner());
    const Engine::Ref<Projectile> arrow(&Shoot({{0, 20}, {0, 70}}));
    ASSERT_TRUE(WaitFor([&] { return FirstEnd() == "sticks"; })) << FirstEnd();
    const Vector2 place = arrow->CurrentPosition() - island.Owner().Position().XY();
    for (const float x : {10.0f, 30.0f, -20.0f}) {
        island.Owner().SetPosition({x, 60, 0});
        Frames(2);
        EXPECT_NEAR(Distance(arrow->Owner().Position().XY() - island.Owner().Position().XY(), place), 0, 0.1) << x;
    }
}

TEST_F(DrawnShotTest, TheMagicOfAWizardFollowsHisHand) {
    PlayerData& player = Player();
    const auto followers = [] {
        return std::ranges::count_if(Engine::Scene::FindAll<Engine::BoneFollower>(),
                                     [](const Engine::BoneFollower* follower) {
                                         return follower->Owner().Name() == "hand_frontFx" &&
                                                follower->Owner().GetBelow<Engine::ParticleSystem>();
                                     });
    };
    player.SetCurrentSkin(ShooterSkinType::Wizard);
    for (int drawing = 0; drawing < 3; ++drawing) {
        EXPECT_EQ(followers(), 1);
        Draw({finger, {-34, 0}});
    }
    player.SetCurrentSkin(ShooterSkinType::Archer);
    Frames(1);
    EXPECT_EQ(followers(), 0);
}

// One of another build brings another figure, which shoots as well.
TEST_F(DrawnShotTest, EveryCostumeIsWornInALevel) {
    std::string complaints;
    Engine::Log::OnMessage.Add([&complaints](Engine::LogType type, const std::string& text) {
        if (type != Engine::LogType::Info || text.starts_with("Can't set skin")) complaints += text + "\n";
    });
    PlayerData& player = Player();
    std::set<std::string> figures;
    for (const auto& costume : NamesOf(ShooterSkinType()).Entries()) {
        if (costume.value == 0) continue;
        player.SetCurrentSkin(static_cast<ShooterSkinType>(costume.value));
        Frames(1);
        Film("costume_" + costume.name, 1, 0);
        if (!figures.insert(FirstShooter().SkeletonAnimation()->Data()->Path()).second) continue;
        shots.clear();
        Draw({finger, {-34, 0}, {-20, 20}});
        EXPECT_EQ(shots.size(), 1u) << costume.name;
        Play(2);
    }
    EXPECT_EQ(figures.size(), 3u);
    EXPECT_EQ(complaints, "");
}

TEST_F(DrawnShotTest, WhatAWeaponHitsIsHeard) {
    const auto isHeard = [] { return IsHeard("sounds/ingame/hit_metal"); };
    Player().SetWeaponSkin(WeaponType::Sniper, WeaponSkinType::SwordDefault);
    Draw({finger, {-34, 0}, {-20, 20}, {-10, -20}});
    EXPECT_FALSE(WaitFor(isHeard)) << "a miss";
    Draw({finger, {-26, -10}, {-14, 14}, {0, 20}, {14, 14}, {26, -12}, {32, -38}});
    EXPECT_TRUE(WaitFor(isHeard));
}

TEST_F(DrawnShotTest, ThePencilIsHeardWhileItMoves) {
    const auto isHeard = [] { return IsHeard("sounds/ingame/draw_loop"); };
    for (int drawing = 0; drawing < 2; ++drawing) {
        Touch(TouchPhase::Began, finger);
        for (int i = 0; i < 15; ++i) {
            Touch(TouchPhase::Moved, {-34 + 3 * static_cast<float>(i), 20});
            EXPECT_TRUE(isHeard()) << "move " << i << " of drawing " << drawing;
        }
        Touch(TouchPhase::Ended, {8, 20});
        EXPECT_FALSE(isHeard());
    }
    Touch(TouchPhase::Began, finger);
    Touch(TouchPhase::Moved, {-34, 20});
    Play(0.2);
    EXPECT_FALSE(isHeard()) << "it rests";
    Touch(TouchPhase::Moved, {-10, 20});
    EXPECT_TRUE(isHeard());
}

TEST_F(DrawnShotTest, NobodyDrawsAnyMoreWhenTheLevelIsLost) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
    Draw({finger, {0, 20}, {20, 20}});
    EXPECT_EQ(Level().CurrentState(), LevelState::EndPlaying);
    EXPECT_TRUE(shots.empty());
}

TEST_F(DrawnShotTest, ArrowsAreHeardUntilTheLastOneIsGone) {
    const auto isHeard = [] { return IsHeard("sounds/ingame/arrow_flight"); };
    LevelProjectileController& arrows = GameServices::Instance()->LevelControllerService().Projectile();
    Projectile& first = Shoot({{-50, 60}, {50, 60}});
    Shoot({{-50, 70}, {50, 70}});
    Frames(2);
    EXPECT_TRUE(isHeard());
    first.Destroy();
    EXPECT_TRUE(isHeard());
    // What a boss does to them when he goes on to his next stage.
    arrows.DestroyActiveProjectiles();
    Level().ChangeState(LevelState::StageChanging);
    EXPECT_FALSE(isHeard());
}

TEST_F(DrawnShotTest, APathIsAsFineInASmallWindow) {
    for (const int height : {960, 320}) {
        Engine::Window::Resize(height * 9 / 16, height);
        Play(0.6);
        Touch(TouchPhase::Began, finger);
        Touch(TouchPhase::Moved, {-34, 0});
        const float before = FirstShooter().DrawingPathDistance();
        Touch(TouchPhase::Moved, {-34, 2});
        EXPECT_EQ(FirstShooter().DrawingPathDistance(), before) << height;
        Touch(TouchPhase::Moved, {-34, 4});
        EXPECT_GT(FirstShooter().DrawingPathDistance(), before) << height;
        Touch(TouchPhase::Ended, {-34, 4});
    }
}

TEST_F(DrawnShotTest, InAWiderWindowArrowsFlyFarther) {
    Engine::Window::Resize(900, 960);
    Play(0.6);
    const Engine::Ref<Projectile> arrow(&Shoot({{-50, 60}, {50, 60}}));
    LevelProjectileController& arrows = GameServices::Instance()->LevelControllerService().Projectile();
    EXPECT_TRUE(WaitFor([&arrow] { return arrow->CurrentPosition().x > 100; }));
    EXPECT_TRUE(arrows.IsAnyActiveProjectileExists());
    EXPECT_TRUE(WaitFor([&arrows] { return !arrows.IsAnyActiveProjectileExists(); }));
}

TEST_F(DrawnShotTest, AnArrowKeepsItsSpeedOnThePathAndFliesOn) {
    constexpr float speed = 170;
    const Path way{{-50, 20}, {-46, 20}, {-10, 20}, {-10, 25}, {-10, 55}};  // 75 long
    const Projectile& arrow = Shoot(way);
    Frames(3);
    for (int frame = 0; frame < 18; ++frame) {
        const Vector2 before = arrow.CurrentPosition();
        Frames(1);
        const Vector2 step = arrow.CurrentPosition() - before;
        EXPECT_NEAR(std::abs(step.x) + std::abs(step.y), speed / 60, 0.1) << "frame " << frame;
        EXPECT_TRUE(std::abs(arrow.CurrentPosition().y - 20) < 0.1f || std::abs(arrow.CurrentPosition().x + 10) < 0.1f)
            << "it has left the way";
    }
    Play(0.2);
    EXPECT_NEAR(arrow.CurrentPosition().x, -10, 0.5);
    EXPECT_GT(arrow.CurrentPosition().y, 65);
}

TEST_F(DrawnShotTest, AnArrowPointsAlongItsPathFromTheFirstMomentOn) {
    for (const Vector2 end : {Vector2(-50, 60), Vector2(-90, 20), Vector2(-50, -20)}) {
        const Projectile& arrow = Shoot({{-50, 20}, end});
        for (int frame = 0; frame < 3; ++frame, Frames(1))
            EXPECT_NEAR(Distance(arrow.Owner().Right().XY(), (end - Vector2(-50, 20)).Normalized()), 0, 0.1);
    }
}

TEST_F(DrawnShotTest, OfAShortStrokeTheArrowNeverTurnsBack) {
    Draw({finger, {-34, -20}, {-34, -14}});
    ASSERT_EQ(shots.size(), 1u);
    for (int frame = 0; frame < 12; ++frame) {
        const float before = shots[0]->CurrentPosition().y;
        Frames(1);
        EXPECT_GT(shots[0]->CurrentPosition().y, before) << "frame " << frame;
    }
}

TEST_F(DrawnShotTest, WhatAnArrowMeetsDecidesHowItEnds) {
    constexpr int metalBox = 112, travellingPlank = 171, thinEnemy = 12, hostage = 14;
    using enum ShooterColorType;
    struct Case {
        const char* what;
        int object;  // at 0,20
        ShooterColorType color;
        Path way;
        const char* end;
    };
    const Case cases[] = {
        {"nothing", 0, None, {{-40, 24}, {30, 24}}, "flies"},
        {"the floor, from above", 0, None, {{-50, -10}, {-50, -70}}, "sticks"},
        {"the floor, along it", 0, None, {{-62, -50}, {-40, -58}, {-30, -62}}, "breaks"},
        {"metal", metalBox, None, {{-40, 20}, {30, 20}}, "breaks"},
        {"a travelling plank", travellingPlank, None, {{0, 50}, {0, 0}}, "breaks"},
        {"an enemy of another colour", thinEnemy, Blue, {{-40, 32}, {30, 32}}, "breaks"},
        {"a friend of another colour", hostage, Blue, {{-40, 32}, {30, 32}}, "breaks"},
    };
    for (const Case& one : cases) {
        ends.clear();
        LevelObject* object = one.object ? &Place(one.object, {0, 20, 0}, one.color) : nullptr;
        Shoot(one.way, Red);
        Play(0.4);
        EXPECT_EQ(FirstEnd(), one.end) << one.what;
        if (object) Level().ClearObjects({object});
    }
}

TEST_F(DrawnShotTest, ArrowsOfDifferentColoursBreakEachOther) {
    Shoot({{-50, 30}, {40, 30}}, ShooterColorType::Red);
    Shoot({{50, 30}, {-40, 30}}, ShooterColorType::Red);
    Play(0.5);
    EXPECT_EQ(FirstEnd(), "flies");
    const Projectile* red = &Shoot({{-50, 40}, {40, 40}}, ShooterColorType::Red);
    const Projectile* blue = &Shoot({{50, 40}, {-40, 40}}, ShooterColorType::Blue);
    Play(0.5);
    for (const Projectile* arrow : {red, blue})
        EXPECT_TRUE(std::ranges::any_of(ends, [arrow](const auto& end) { return end.first == arrow; }));
}

TEST_F(DrawnShotTest, WhoShootsIsSafeFromHisArrowForAMoment) {
    PlayerData::SetIsUaKillingShootersEnabled(true);
    const Shooter& shooter = FirstShooter();
    // Through him and back at once; and through him, a long way round, and through him again.
    Shoot({{-50, -45}, {-20, -45}, {-60, -45}});
    Play(0.7);
    EXPECT_FALSE(shooter.IsHitted());
    Shoot({{-50, -45}, {-14, -45}, {-14, 10}, {-50, 10}, {-50, -45}, {-14, -45}});
    Play(0.7);
    EXPECT_FALSE(shooter.IsHitted());
    Play(1);
    EXPECT_TRUE(shooter.IsHitted());
}

// Two shooters, one above the other.
class TwoShootersTest : public DrawnShotTest {
protected:
    TwoShootersTest() : DrawnShotTest(16) {}
};

TEST_F(TwoShootersTest, EachKeepsItsPathAndShootsWithTheOther) {
    Draw({{-38, -49}, {-38, -30}, {-10, -30}});
    Play(0.5);
    EXPECT_EQ(shots.size(), 1u);
    Draw({{-38, 16}, {-38, 50}, {-10, 50}});
    EXPECT_EQ(shots.size(), 3u);
    Play(0.5);
    Draw({{-38, 16}, {-38, 20}});  // no path
    EXPECT_EQ(shots.size(), 4u) << "only the first one still has one";
}

TEST_F(TwoShootersTest, ShareTheInkWhereItIsLimited) {
    LevelPathController::UaAbTestMechanic().ChangeMechanicAvailability(true);
    LoadLevel(16);
    SendGuideAway();
    Touch(TouchPhase::Began, {-14, -49});
    Touch(TouchPhase::Moved, {-14, 40});
    for (int i = 0; i < 9; ++i) {
        EXPECT_TRUE(shots.empty());
        Touch(TouchPhase::Moved, {i % 2 ? -38.0f : 25.0f, 41 + static_cast<float>(i)});
    }
    EXPECT_EQ(shots.size(), 1u) << "600 are drawn, and the finger is still down";
    Touch(TouchPhase::Ended, {25, 49});

    Draw({{-38, 16}, {-38, 50}, {-10, 50}});
    EXPECT_EQ(shots.size(), 1u) << "nothing is left for the other one";
}

}  // namespace
