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
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "screens/RoadTest.h"
#include "screens/sheet/Tidiness.h"

// Every screen as players meet it, in every language and in windows of all shapes. A test sees what touches, is cut,
// hidden or empty; for the rest `tools/screens/sheet` puts all pictures on one sheet.
class Sheet : public RoadTest, public testing::WithParamInterface<const char*> {
protected:
    static constexpr std::pair<int, int> windows[] = {{360, 640}, {540, 960}, {768, 1024}, {412, 915}};

    void SetUp() override {
        RoadTest::SetUp();
        Trazzle::GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
        Engine::Localization::SetLanguage(GetParam());
    }

    // At what is open now, or at what the act sets going.
    void Look(const std::string& name, const std::function<void()>& act = {}) {
        const std::string topic = testing::UnitTest::GetInstance()->current_test_info()->name();
        const std::string title = Engine::Format("{0}_{1:D2}_{2}", topic.substr(0, topic.find('/')), ++looks, name);
        for (const auto& [width, height] : windows) {
            Resize(width, height);
            if (act) act();
            const std::string picture = Engine::Format("{0}_{1}_{2}x{3}", title, GetParam(), width, height);
            Film(picture, 1, 0);
            if (act) continue;  // what flies may cover things for a moment
            SCOPED_TRACE(picture);
            for (const std::string& problem : Tidiness::Problems()) ADD_FAILURE() << problem;
        }
        Resize(540, 960);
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

private:
    // The game notices within half a second.
    static void Resize(int width, int height) {
        Engine::Graphics::Resize(width, height);
        Frames(7, 0.1);
    }

    int looks = 0;
};

#define IN_EVERY_LANGUAGE(test) \
    INSTANTIATE_TEST_SUITE_P(Languages, test, testing::Values("English", "Chinese", "Russian"))
