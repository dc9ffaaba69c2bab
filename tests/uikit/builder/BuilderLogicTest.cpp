#include <gmock/gmock.h>

#include "EngineTest.h"
#include "core/ioc/Services.h"
#include "engine/storage/PreferenceStore.h"
#include "uikit/builder/BuilderService.h"

using namespace Engine;
using namespace Modules::UiKit::Builder;
using testing::ElementsAre;

namespace {

class BuilderLogicTest : public EngineTest {
protected:
    BuilderLogicTest() {
        auto& service = *Instantiate(*Assets::Load<Node>("kit/builder/service")).Get<BuilderService>();
        service.Register(Modules::General::Services::Container(), {}, {});
        const auto settings = std::make_shared<BuilderSettings>();
        settings->IsEnoughCurrency = [this](int price) { return price <= money; };
        service.Initialize(settings);
        builder = &service;
    }

    Ref<BuilderService> builder;
    int money = 0;
};

}  // namespace

// The keys are those of earlier versions.
TEST_F(BuilderLogicTest, RemembersUnderTheSameKeys) {
    const BuilderUnlockService& unlocks = builder->UnlockService();
    unlocks.UnlockItem("home", "windmill");
    EXPECT_EQ(PreferenceStore::GetInt("builder_item_unlocked_home_windmill"), 1);
    unlocks.QueueLocationUnlock("castle");
    EXPECT_TRUE(PreferenceStore::Has("builder_location_queued_castle"));
    EXPECT_FALSE(unlocks.IsLocationUnlocked("castle"));
    unlocks.UnlockLocation("castle");
    EXPECT_FALSE(PreferenceStore::Has("builder_location_queued_castle"));
    EXPECT_EQ(PreferenceStore::GetInt("builder_location_unlocked_castle"), 1);
    EXPECT_TRUE(unlocks.IsLocationUnlocked("village")) << "open from the start";
    EXPECT_FALSE(PreferenceStore::Has("builder_location_unlocked_village"));

    Node& piece = Node::Create("Rose");
    builder->DecorService().UnlockItem("Village", piece.Add<DecorItem>());
    EXPECT_EQ(PreferenceStore::GetInt("village_decor_rose"), 1);
}

TEST_F(BuilderLogicTest, OffersTheFirstItemThatIsNotBuilt) {
    const BuilderUnlockService& unlocks = builder->UnlockService();
    const auto& order = BuilderData::Instance().itemsUnlockOrder;
    EXPECT_EQ(unlocks.GetNextUnlockPrice(), order[0].price);
    EXPECT_EQ(unlocks.GetNextUnlockItemData(), nullptr) << "nobody can pay for it";
    money = 1000;
    EXPECT_EQ(unlocks.GetNextUnlockItemData(), &order[0]);
    unlocks.UnlockItem(order[1].id, order[1].variants[1].variantId);
    EXPECT_EQ(unlocks.GetNextUnlockItemData(), &order[0]);
    unlocks.UnlockItem(order[0].id, order[0].variants[0].variantId);
    EXPECT_EQ(unlocks.GetNextUnlockItemData(), &order[2]);
    for (const ItemData& item : order) unlocks.UnlockItem(item.id, item.variants[1].variantId);
    EXPECT_EQ(unlocks.GetUnlockedVariantId(order[0].id), order[0].variants[0].variantId);
    EXPECT_EQ(unlocks.GetNextUnlockPrice(), -1);
    EXPECT_EQ(unlocks.GetNextUnlockItemData(), nullptr);
}

TEST_F(BuilderLogicTest, TrophiesRiseToTheirLastLevel) {
    const TrophiesService& trophies = builder->TrophiesService();
    for (int times = 0; times < 5; ++times) trophies.IncrementLevelTrophy("hunter");
    trophies.IncrementLevelTrophy("nobody");
    EXPECT_EQ(trophies.GetLevelTrophy("hunter"), 3);
    EXPECT_EQ(trophies.GetLevelTrophy("nobody"), 0);
    EXPECT_EQ(trophies.GetLevelTrophyInLobby("hunter"), 0);
    trophies.EqualizeLevelTrophy("hunter");
    EXPECT_TRUE(trophies.IsMaxLevelInLobby("hunter"));
    for (const auto& [level, isThere] : {std::pair{0, false}, {1, true}, {3, true}, {4, false}})
        EXPECT_EQ(trophies.GetBlueprintTrophy("hunter", level) != nullptr, isThere) << level;
    PreferenceStore::SetInt("trophy_hunter", -1);
    PreferenceStore::SetInt("trophy_hunter_in_lobby", 99);
    EXPECT_EQ(trophies.GetLevelTrophy("hunter"), 0);
    EXPECT_EQ(trophies.GetLevelTrophyInLobby("hunter"), 3);
    EXPECT_FALSE(builder->TryShowUnlock()) << "there is nothing new";
}

TEST_F(BuilderLogicTest, StepsRunOneAfterTheOtherUntilTheyAreDisposedOf) {
    std::vector<std::string> done;
    const auto note = [&done](const char* what) { return Action<>([&done, what] { done.push_back(what); }); };
    BuilderSequence sequence;
    sequence.AddStep(note("first"));
    sequence.AddStep(note("second"));
    sequence.AddStep(std::make_shared<WaitForItemUnlockSequenceStep>());
    sequence.AddStep(note("built"));
    sequence.AddStep(std::make_shared<WaitForTimeSequenceStep>(1.0f));
    sequence.AddStep(note("never"));
    sequence.Run();
    EXPECT_THAT(done, ElementsAre("first", "second"));
    EXPECT_THROW(sequence.AddStep(note("late")), std::logic_error);
    EXPECT_THROW(sequence.Run(), std::logic_error);
    builder->UnlockService().UnlockItem("home", "cottage");
    EXPECT_THAT(done, ElementsAre("first", "second", "built"));
    Play(0.5);
    sequence.Dispose();
    Play(2);
    EXPECT_EQ(done.size(), 3u);
}
