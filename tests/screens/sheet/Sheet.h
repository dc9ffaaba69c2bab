#pragma once

#include "core/store/CustomPlayerPrefs.h"
#include "engine/text/Localization.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "presentation/utility/RandomExtentions.h"
#include "screens/RoadTest.h"
#include "screens/sheet/EveryWindow.h"

// Every screen as players meet it, in every language and in windows of all shapes. A test sees what touches, is cut,
// hidden or empty; for the rest `tools/screens/sheet` puts all pictures on one sheet.
class Sheet : public EveryWindow<RoadTest> {
protected:
    void SetUp() override {
        Trazzle::RandomExtentions::Randomizer().Seed(1);  // two runs give the same pictures
        RoadTest::SetUp();
        Trazzle::GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
        Engine::Localization::SetLanguage(GetParam());
    }

    static Trazzle::Ui::UiScreenManager& Screens() { return *Trazzle::Ui::UiScreenManager::Instance(); }
    static Trazzle::AnimatorScreen* Open(Trazzle::ScreenType type) {
        Screens().HideAll(true);
        Trazzle::AnimatorScreen* screen = Screens().ShowScreen(type);
        Play(1.5);
        return screen;
    }
    static void OpenMenu() {
        using namespace Trazzle;
        Screens().HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Open(ScreenType::MainMenu);
    }
    static void OpenWheel() {
        OpenMenu();
        Press(Trazzle::ScreenType::MainMenu, "Combined/Wheel");
        ASSERT_TRUE(
            WaitFor([] { return IsOpen(Trazzle::ScreenType::SpinRoulette) && Engine::EventSystem::Current(); }));
        Play(2);
    }
    static void Own(Trazzle::CurrencyType type, float amount) {
        Trazzle::PlayerCurrencyData& currencies = Trazzle::Currencies();
        currencies.TryRemoveCurrency(type, currencies.GetEarnedCurrency(type));
        currencies.AddCurrency(type, amount);
    }
    static void OwnCoinsAndGems(float coins, float gems) {
        Own(Trazzle::CurrencyType::Simple, coins);
        Own(Trazzle::CurrencyType::Premium, gems);
    }
    static void FinishLevels(int count) {
        Trazzle::Statistics().SetLevelsFinishedCount(Trazzle::GameMode::Draw, count);
    }
    static void OwnAllLooks() {
        const Trazzle::IShopService& shops = Trazzle::GameServices::Instance()->ShopService();
        shops.ShooterSkins().OpenAll();
        shops.WeaponSkins().OpenAll();
        shops.PetSkins().OpenAll();
    }
    static void PassHours(double hours) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromHours(hours));
        Play(1.5);
    }
};
