#include <gmock/gmock.h>

#include "BareLevelTest.h"
#include "engine/physics/Joint.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/hazards/Spikes.h"
#include "presentation/effects/EffectHandler.h"
#include "presentation/effects/EffectKeys.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

class SpikesTest : public BareLevelTest {
protected:
    static constexpr int boss = 31, wallSpikes = 161, woodSpikes = 162, metalSpikes = 163;
    static constexpr float tile = Spikes::TileWidth;

    void SetUp() override {
        BareLevelTest::SetUp();
        AddFloor();
        AddFigure(enemy, {90, 0});  // as long as he stands, the level goes on
        PerfectsManager::OnPerfectReceived.Add([this](PerfectType type, Engine::Vector3, LevelTarget* target) {
            if (type == PerfectType::SpikesEnter) perfects.push_back(target);
        });
    }

    static Spikes& MakeSpikes(int index, Vector2 position, float width) {
        return dynamic_cast<Spikes&>(Make(index, position, Engine::Format(R"({{"width": {0}}})", width)));
    }
    static Spikes& AddSpikes(int index, Vector2 position, float width) {
        Spikes& spikes = MakeSpikes(index, position, width);
        Start(spikes);
        return spikes;
    }
    static void ShowBlood() { Player().SetIsBloodEnabled(true); }
    static size_t PinsOf(const Spikes& spikes) { return spikes.Owner().GetAll<Engine::FixedJoint>().size(); }
    // Along the strip.
    template <class T>
    static std::vector<float> PlacesBelow(const Spikes& spikes) {
        std::vector<float> places;
        for (const Engine::Node* child : spikes.Owner().Children()) {
            if (child->Get<T>()) places.push_back(child->LocalPosition().x);
        }
        return places;
    }

    std::vector<LevelTarget*> perfects;
};

TEST_F(SpikesTest, WhoFallsOnThemStaysThere) {
    Spikes& spikes = AddSpikes(wallSpikes, {0, 4}, 3 * tile);
    LevelTarget& victim = AddFigure(enemy, {0, 40});
    ASSERT_TRUE(WaitFor([&] { return victim.IsHitted(); }));
    EXPECT_TRUE(victim.Ragdoll2D()->IsActive());
    ASSERT_TRUE(WaitFor([&] { return PinsOf(spikes) == 2; }));  // head and body
    Engine::Rigidbody& body = *victim.Ragdoll2D()->RootBody();
    const Vector2 place = body.Position();
    body.AddImpulse({2000, 2000});
    Film("spikes", 4, 0.3);
    EXPECT_LT(Distance(body.Position(), place), 1);
    EXPECT_EQ(perfects, std::vector{&victim});
    EXPECT_EQ(victim.CurrentEnteredSpikes.size(), 1u);

    spikes.ReturnToInitialState();
    Play(0.1);
    EXPECT_EQ(PinsOf(spikes), 0u);
}

TEST_F(SpikesTest, WhoLeavesAtOnceIsNotHeld) {
    Spikes& spikes = AddSpikes(wallSpikes, {0, 4}, 3 * tile);
    LevelTarget& victim = AddFigure(enemy, {0, 40});
    ASSERT_TRUE(WaitFor([&] { return victim.IsHitted(); }));
    Play(0.1);
    spikes.Owner().SetPosition({0, -300, 0});
    Play(1);
    EXPECT_EQ(PinsOf(spikes), 0u);
}

TEST_F(SpikesTest, SpareABossWhoChangesHisStage) {
    auto& stages = GameServices::Instance()->LevelControllerService().Stage();
    LevelTarget& victim = AddFigure(boss, {0, 0});
    int hits = 0;
    victim.OnHitted.Add([&hits](LevelTarget*) { ++hits; });
    Spikes& spikes = AddSpikes(wallSpikes, {0, -30}, 3 * tile);
    Play(0.1);
    stages.OnStartChangeStage.Raise();
    spikes.Owner().SetPosition({0, 4, 0});
    Play(0.1);
    EXPECT_EQ(hits, 0);
    spikes.Owner().SetPosition({0, -30, 0});
    Play(0.1);
    stages.OnFinishChangeStage.Raise();
    spikes.Owner().SetPosition({0, 4, 0});
    Play(0.1);
    EXPECT_GT(hits, 0);
}

TEST_F(SpikesTest, EffectsPlayOnEachTile) {
    const std::pair<float, std::vector<float>> cases[] = {
        {tile / 2, {}}, {tile, {0}}, {2 * tile, {-tile / 2, tile / 2}}, {3 * tile, {-tile, 0, tile}}};
    for (const auto& [width, places] : cases) {
        Spikes& spikes = AddSpikes(wallSpikes, {0, 60}, width);
        spikes.PlayFx(EffectKeys::FxObjectLaserDestroyedSpikes);
        EXPECT_THAT(PlacesBelow<Effects::EffectHandler>(spikes), testing::Pointwise(testing::FloatNear(0.01f), places))
            << width;
    }
}

TEST_F(SpikesTest, ShareTheFateOfWhatCarriesThem) {
    const auto make = [](int index, Vector2 position) {
        return &dynamic_cast<PhysicalLevelObject&>(Make(index, position));
    };
    for (const bool doesCarrierBreak : {true, false}) {
        LevelObject& decal = Make(4, {40, 40});
        const Thing carrier = make(woodBox, {0, 60});
        const Thing other = make(woodBox, {40, 60});
        const Thing spikes = &dynamic_cast<PhysicalLevelObject&>(Make(woodSpikes, {0, 71}, R"({"width": 13.4})", true));
        spikes->SetLinks({&decal, carrier.Get(), other.Get()});
        for (LevelObject* object : {&decal, static_cast<LevelObject*>(carrier.Get()),
                                    static_cast<LevelObject*>(other.Get()), static_cast<LevelObject*>(spikes.Get())})
            Start(*object);
        Play(0.3);
        EXPECT_NEAR(spikes->Owner().Position().y - carrier->Owner().Position().y, 11, 0.5f);
        (doesCarrierBreak ? carrier : spikes)->DestroyObject();
        EXPECT_FALSE(IsInLevel(carrier));
        EXPECT_FALSE(IsInLevel(spikes));
        EXPECT_TRUE(IsInLevel(other));
        other->DestroyObject();
    }
}

TEST_F(SpikesTest, StainsAreOnTheTilesThatWereHit) {
    const auto dropOn = [](Spikes& spikes, float x) {
        LevelTarget& victim = AddFigure(enemy, {x, 40});
        EXPECT_TRUE(WaitFor([&] { return victim.IsHitted(); }));
        Play(0.5);
        return PlacesBelow<Engine::SpriteRenderer>(spikes);
    };
    EXPECT_THAT(dropOn(AddSpikes(metalSpikes, {-70, 5}, 2 * tile), -70), testing::IsEmpty());
    ShowBlood();
    const std::vector<float> stains = dropOn(AddSpikes(metalSpikes, {-20, 5}, 3 * tile), -20);
    EXPECT_FALSE(stains.empty());
    for (size_t i = 0; i < stains.size(); ++i) {
        EXPECT_THAT(stains[i], testing::AnyOf(testing::FloatNear(-tile, 0.01f), testing::FloatNear(0, 0.01f),
                                              testing::FloatNear(tile, 0.01f)));
        EXPECT_EQ(std::ranges::count(stains, stains[i]), 1);
    }
    // Not beside a strip that is shorter than half a tile.
    EXPECT_THAT(dropOn(AddSpikes(wallSpikes, {40, 4}, 6), 40), testing::ElementsAre(0));
    Film("stains", 1, 0);
}

// Levels with spikes and planks that travel.
struct Trap {
    const char* level;
    const char* idea;
    std::vector<Vector2> path;
    double patience;  // seconds before the finger lifts
    LevelState result;
};
void PrintTo(const Trap& trap, std::ostream* out) { *out << trap.level << ", " << trap.idea; }

class TrapTest : public LevelPlayTest, public testing::WithParamInterface<Trap> {
protected:
    TrapTest() : LevelPlayTest(1) { LoadLevel(std::string_view(GetParam().level)); }
};

TEST_P(TrapTest, EndsAsItShould) {
    const Trap& trap = GetParam();
    const std::string name = Engine::Format("{0}, {1}", trap.level, trap.idea);
    Film(name, 1, 0);
    Draw(trap.path, trap.patience);
    Film(name + ", shot", 12, 0.25);
    EXPECT_TRUE(WaitForState(trap.result));
}
INSTANTIATE_TEST_SUITE_P(
    Levels, TrapTest,
    testing::Values(Trap{"draw_031",
                         "the floor gives way",
                         {{-36, -28}, {-14, -28}, {6, -28}, {10.5f, -10}, {10.5f, 0}},
                         0,
                         LevelState::AllTargetsHitted},
                    Trap{"draw_032", "after you", {{-39, -27}, {0, -24}, {32, -24}}, 0.9, LevelState::AllTargetsHitted},
                    Trap{"draw_032", "too early", {{-39, -27}, {0, -24}, {32, -24}}, 0, LevelState::FriendlyDeath},
                    Trap{"draw_033",
                         "a hat and a hole",
                         {{-38, -28}, {-34, 30}, {-20, 56}, {-4, 62}, {14, 56}, {19, 30}, {18, -42}},
                         0,
                         LevelState::AllTargetsHitted}));

}  // namespace
