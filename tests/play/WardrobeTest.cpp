#include "CampaignPlay.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/SkeletonGraphic.h"
#include "game/IShopService.h"
#include "game/player/PlayerData.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "meta/skins/UiSkinScreen.h"

using namespace Trazzle;

namespace {

IShopService& Shops() { return GameServices::Instance()->ShopService(); }

// The player dresses up.
class WardrobeTest : public CampaignPlay {
protected:
    static void OpenMenu() {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
        Play(1);
    }
    static void OpenWardrobe() {
        OpenMenu();
        ASSERT_TRUE(Press("Outfits"));
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::OutfitsSkinScreen); }));
        Play(1);
    }
    template <class Card>
    static Card* Find(typename Card::SkinType type) {
        for (Card* card : Engine::Scene::FindAll<Card>()) {
            if (card->CurrentType() == type && !card->Owner().IsDestroying()) return card;
        }
        return nullptr;
    }
    template <class Card>
    static void PutOn(typename Card::SkinType type) {
        const Card* card = Find<Card>(type);
        ASSERT_TRUE(card) << Engine::NameOf(type);
        Press(card->Owner());
    }
};

TEST_F(WardrobeTest, WhatIsTappedIsWornEverywhere) {
    Shops().ShooterSkins().Open(ShooterSkinType::Knight);
    Shops().ShooterSkins().Open(ShooterSkinType::Wizard);
    Shops().PetSkins().Open(PetSkinType::PartyCat);
    ASSERT_NO_FATAL_FAILURE(OpenWardrobe());
    Film("wardrobe", 1, 0);
    ASSERT_NO_FATAL_FAILURE(PutOn<ShooterSkinCard>(ShooterSkinType::Knight));
    EXPECT_EQ(Player().CurrentSkin(), ShooterSkinType::Knight);
    EXPECT_EQ(Find<ShooterSkinCard>(ShooterSkinType::Knight)->CurrentState(), ChoosableCardState::Active);
    EXPECT_EQ(Find<ShooterSkinCard>(ShooterSkinType::Archer)->CurrentState(), ChoosableCardState::Inactive);
    Film("dressing", 8, 0.12);

    ASSERT_TRUE(Press("Pets"));
    Play(0.6);
    ASSERT_NO_FATAL_FAILURE(PutOn<PetSkinCard>(PetSkinType::PartyCat));
    EXPECT_EQ(Player().CurrentPetSkin(), PetSkinType::PartyCat);
    Play(1.5);
    Film("pets", 1, 0);
    ASSERT_TRUE(Press("Weapons"));
    Play(0.6);
    EXPECT_EQ(Find<WeaponSkinCard>(WeaponSkinType::BowDefault)->CurrentState(), ChoosableCardState::Active);
    Film("weapons", 1, 0);

    ASSERT_TRUE(Press("Back"));
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
    Play(1);
    Film("menu", 1, 0);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::SpinRoulette);
    Play(1);
    EXPECT_TRUE(std::ranges::any_of(Engine::Scene::FindAll<Engine::SkeletonGraphic>(), [](auto* figure) {
        return figure->Pose()->Skin() && figure->Pose()->Skin()->Name() == "Knight_Default";
    })) << "somebody else stands beside the wheel";
}

TEST_F(WardrobeTest, AllCardsCanBeReachedAndTheWornOneIsInSight) {
    Shops().ShooterSkins().OpenAll();
    Player().SetCurrentSkin(ShooterSkinType::Boltwingman);
    ASSERT_NO_FATAL_FAILURE(OpenWardrobe());
    const ShooterSkinCard& worn = *Find<ShooterSkinCard>(ShooterSkinType::Boltwingman);
    const auto& cards = *worn.Owner().Parent()->Get<Engine::RectTransform>();
    const Engine::RectTransform& view = *cards.ParentRect();
    const auto place = [&view](const ShooterSkinCard& card) { return view.Owner().ToLocal(card.Owner().Position()).x; };
    EXPECT_NEAR(place(worn), 0, 1);
    Film("scrolled", 1, 0);

    const Engine::Vector2 middle = Engine::Canvas::Of(worn.Owner())->WorldToScreen(worn.Owner().Position());
    for (int swipe = 0; swipe < 12; ++swipe) {
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, middle);
        for (int step = 1; step <= 6; ++step) {
            Frames(1);
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Moved, middle - Engine::Vector2(40.0f * step, 0));
        }
        Frames(1);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, middle - Engine::Vector2(240, 0));
        Play(0.3);
    }
    Play(1);
    EXPECT_EQ(Player().CurrentSkin(), ShooterSkinType::Boltwingman) << "a swipe is no tap";
    EXPECT_LT(std::abs(place(*Find<ShooterSkinCard>(ShooterSkinType::Queen))), view.Width() / 2);
    Film("scrolled_on", 1, 0);
}

TEST_F(WardrobeTest, AVideoBringsANewLook) {
    ASSERT_NO_FATAL_FAILURE(OpenWardrobe());
    const size_t owned = Shops().ShooterSkins().BoughtItems().size();
    Press(Engine::Scene::Find<Engine::EventTrigger>()->Owner());
    Play(0.1);
    EXPECT_GT(Engine::Scene::Find<Ui::RewardedVideoButton>()->Owner().LocalScale().x, 1) << "nobody tells how";
    ASSERT_TRUE(Press("Watch"));
    WatchVideo(6);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinReward); }));
    ASSERT_EQ(Shops().ShooterSkins().BoughtItems().size(), owned + 1);
    const ShooterSkinType won = Shops().ShooterSkins().BoughtItems().back();
    Play(2);
    ASSERT_TRUE(Press("Apply"));
    EXPECT_EQ(Player().CurrentSkin(), won);
    Play(2);
    EXPECT_EQ(Find<ShooterSkinCard>(won)->CurrentState(), ChoosableCardState::Active);
    EXPECT_TRUE(std::ranges::any_of(Engine::Scene::FindAll<Engine::UiText>(), [](const auto* text) {
        return text->Owner().Name() == "Time" && text->Text().starts_with("01:59:");
    })) << "nobody knows when the next one comes";
    Film("won", 1, 0);
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() - Engine::TimeSpan::FromSeconds(60));  // the game has its own
    Engine::Clock::Advance(2 * 3600);
    Play(0.5);
    EXPECT_TRUE(CanPress("Watch")) << "the time is over";
}

TEST_F(WardrobeTest, MayGoWhileItsVideoRuns) {
    Qe::GameTest::isAdSimulated = false;
    ASSERT_NO_FATAL_FAILURE(OpenWardrobe());
    ASSERT_TRUE(Press("Watch"));
    ASSERT_TRUE(WaitFor([] { return GameManager::Instance()->IsGamePaused(); }));
    Ui::UiScreenManager::Instance()->HideScreenImmediately(ScreenType::OutfitsSkinScreen);
    Play(4);
    EXPECT_FALSE(GameManager::Instance()->IsGamePaused());
}

TEST_F(WardrobeTest, EachKindHasAScreenOfItsOwn) {
    OpenMenu();
    for (const ScreenType type :
         {ScreenType::ShooterSkinScreen, ScreenType::WeaponSkinScreen, ScreenType::PetSkinScreen}) {
        Ui::UiScreenManager::Instance()->HideAll(true);
        ASSERT_TRUE(Ui::UiScreenManager::Instance()->ShowScreen(type));
        Play(1);
        Film(std::string(Engine::NameOf(type)), 1, 0);
        ASSERT_TRUE(Press("Back"));
        EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
        Play(0.5);
    }
}

TEST_F(WardrobeTest, ACostumeThatCannotBeWornGivesWayToTheUsualOne) {
    Player().SetCurrentSkin(static_cast<ShooterSkinType>(1000));
    EXPECT_EQ(Player().CurrentSkin(), PlayerData::DefaultShooterSkin);
    LoadLevel(2);
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
}

void DressUp() {
    Shops().ShooterSkins().Open(ShooterSkinType::Wizard);
    Player().SetCurrentSkin(ShooterSkinType::Wizard);
    Player().SetCurrentPetSkin(PetSkinType::SmallDragon);
}

class DressedBeforeTest : public LevelPlayTest {
protected:
    DressedBeforeTest() : LevelPlayTest(&FirstRun<DressUp>) { EXPECT_TRUE(WaitForLaunch()); }
};

TEST_F(DressedBeforeTest, TheChoiceOutlivesTheGame) {
    EXPECT_EQ(Player().CurrentSkin(), ShooterSkinType::Wizard);
    EXPECT_EQ(Player().CurrentPetSkin(), PetSkinType::SmallDragon);
    EXPECT_TRUE(Shops().ShooterSkins().IsBought(ShooterSkinType::Wizard));
}

}  // namespace
