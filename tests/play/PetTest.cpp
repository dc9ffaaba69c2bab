#include "LevelPlayTest.h"
#include "engine/storage/ContentReader.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/looks/PetAnimationSettings.h"
#include "levels/looks/PetSkinLink.h"
#include "levels/targets/shooters/Shooter.h"
#include "meta/proposals/ProposalResultScreen.h"
#include "meta/roulette/RouletteScreen.h"
#include "meta/strength/ForcemeterAnimationComponent.h"

using namespace Trazzle;
using enum PetSkinType;

namespace {

// A pet in a level, and in the menu.
class PetTest : public LevelPlayTest {
protected:
    PetTest() : LevelPlayTest(1) {}

    static void Choose(PetSkinType type) { Player().SetCurrentPetSkin(type); }
    static void OpenMenu() {
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
    }
    static void ChangeSettings(const char* json) {
        EXPECT_TRUE(Engine::ContentReader::Read("test", json, *IngameData::Settings().pets.animationSettings));
    }

    static Trazzle::Shooter& Shooter() { return *Engine::Scene::FindAll<Trazzle::Shooter>().front(); }
    // Nothing without a pet.
    static PetSkinLink* Pet() {
        const auto pets = Engine::Scene::FindAll<PetSkinLink>();
        EXPECT_LE(pets.size(), 1u);
        return pets.empty() ? nullptr : pets.front();
    }
    static PetSkinType Type() { return Pet() ? Pet()->SkinType() : None; }
    static std::string Playing() {
        const Engine::TrackEntry* entry = Pet() ? Pet()->SkeletonAnimation()->State()->Current(0) : nullptr;
        return entry ? entry->Name() : "";
    }
    static bool WaitForAnimation(const std::string& name) {
        return WaitFor([&] { return Playing() == name; }, 5);
    }
    static bool IsHidden() { return Pet()->Owner().LocalScale().x == 0; }
};

TEST_F(PetTest, GreetsThePlayerAndSlipsIntoTheWeapon) {
    EXPECT_FALSE(Pet()) << "nobody has one at first";
    ChangeSettings(R"({"ingameNames": ["slip_into_bow"]})");
    Choose(PartyCat);
    LoadLevel(2);
    ASSERT_TRUE(WaitForAnimation("appear"));
    EXPECT_FALSE(IsHidden());
    EXPECT_TRUE(Shooter().SkeletonAnimation()->PartOrders().empty());

    // It passes before his chest and behind his arm.
    ASSERT_TRUE(WaitForAnimation("slip_into_bow"));
    const std::vector<int> orders = Shooter().SkeletonAnimation()->PartOrders();
    ASSERT_EQ(orders.size(), 2u);
    EXPECT_LT(orders[0], Pet()->SkeletonAnimation()->SortingOrder());
    EXPECT_GT(orders[1], Pet()->SkeletonAnimation()->SortingOrder());

    ASSERT_TRUE(WaitFor(&IsHidden));
    EXPECT_TRUE(Shooter().SkeletonAnimation()->PartOrders().empty());
    Draw({{-34, -42}, {-26, -10}, {-14, 14}});
    Play(1);
    EXPECT_TRUE(IsHidden()) << "until the next level";
    LoadLevel(3);
    EXPECT_FALSE(IsHidden());
}

TEST_F(PetTest, StandsBehindAShooterWhoLooksLeft) {
    Choose(SmallDragon);
    for (const auto& [level, side] : {std::pair(4, -1.0f), std::pair(5, 1.0f)}) {
        LoadLevel(level);
        ASSERT_TRUE(WaitForAnimation("appear"));
        const float distance = Pet()->SkeletonAnimation()->Owner().Position().x - Shooter().Owner().Position().x;
        EXPECT_GT(distance * side, 8) << "level " << level;
        EXPECT_LT(distance * side, 20) << "level " << level;
    }
}

TEST_F(PetTest, IsGladWithThePlayerInScenes) {
    ChangeSettings(R"({"forcemeterNames": ["cheer"], "storeNames": ["dance"], "premiumStoreNames": ["marvel"]})");
    Choose(SphereDron);
    OpenMenu();
    ASSERT_TRUE(WaitForAnimation("idle"));
    const std::pair<const char*, void (*)()> reactions[] = {
        {"cheer", [] { ForcemeterAnimationComponent::OnProgressFinishFill.Raise(0); }},
        {"dance", [] { RouletteScreen::OnShouldRewardReceive.Raise(nullptr); }},
        {"marvel", [] { ProposalResultScreen::OnShouldRewardReceive.Raise(nullptr); }}};
    for (const auto& [animation, happen] : reactions) {
        happen();
        EXPECT_EQ(Playing(), animation);
        EXPECT_TRUE(WaitForAnimation("idle")) << "after " << animation;
    }
}

TEST_F(PetTest, MakesRoomForTheOneThatThePlayerChooses) {
    OpenMenu();
    Choose(PartyCat);
    EXPECT_EQ(Type(), PartyCat) << "at once where there was none";

    ASSERT_TRUE(WaitForAnimation("idle"));
    Choose(PixelChicken);
    EXPECT_EQ(Type(), PartyCat);
    EXPECT_EQ(Playing(), "disappear");
    ASSERT_TRUE(WaitForAnimation("appear"));
    EXPECT_EQ(Type(), PixelChicken);

    Choose(None);
    EXPECT_TRUE(WaitFor([] { return !Pet(); }));
}

// What is won is put on at once, and then the win is celebrated.
TEST_F(PetTest, ItsJoyDoesNotHoldUpTheNextOne) {
    Choose(PartyCat);
    OpenMenu();
    ASSERT_TRUE(WaitForAnimation("idle"));
    Choose(ParrotPirate);
    ProposalResultScreen::OnShouldRewardReceive.Raise(nullptr);
    EXPECT_TRUE(WaitFor([] { return Type() == ParrotPirate; }));
}

// Also one that was about to appear.
TEST_F(PetTest, AQuickChoiceCounts) {
    ChangeSettings(R"({"appearanceShowDelay": 0.2})");
    Choose(PartyCat);
    OpenMenu();
    Play(0.25);
    ASSERT_EQ(Playing(), "hidden");
    Choose(ParrotPirate);
    EXPECT_TRUE(WaitFor([] { return Type() == ParrotPirate; }));
}

// Also after another one that was chosen only for a moment.
TEST_F(PetTest, ComesBackWhenItIsChosenAgain) {
    Choose(PartyCat);
    OpenMenu();
    ASSERT_TRUE(WaitForAnimation("idle"));
    for (const PetSkinType other : {PartyCat, SmallDragon}) {
        Choose(other);
        Choose(PartyCat);
        ASSERT_TRUE(WaitForAnimation("appear"));
        EXPECT_EQ(Type(), PartyCat);
        EXPECT_TRUE(WaitForAnimation("idle"));
    }
}

TEST_F(PetTest, WhatItCannotDoIsPassedOver) {
    ChangeSettings(R"({"hideIdleName": "?", "appearanceNames": [], "disappearNames": []})");
    Choose(PartyCat);
    OpenMenu();
    EXPECT_TRUE(WaitForAnimation("idle"));
    Choose(SmallDragon);
    EXPECT_EQ(Type(), SmallDragon);
}

}  // namespace
