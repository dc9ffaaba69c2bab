#include "game/player/CurrencyType.h"
#include "meta/ProposalsLoader.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/offers/UiPanelRewardController.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "meta/rewards/Rewards.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/strength/ForceMeterScreen.h"
#include "screens/sheet/Sheet.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

class PrizeSheet : public Sheet {
protected:
    void SetUp() override {
        Sheet::SetUp();
        SwitchEventsOff();
    }
    static void Offer(ScreenType type, void (ProposalsLoader::*show)(GameMode)) {
        Screens().HideAll(true);
        (GameServices::Instance()->ProposalsLoader().*show)(GameMode::Draw);
        ASSERT_TRUE(WaitFor([type] { return IsOpen(type) && Engine::EventSystem::Current(); }, 8))
            << Engine::NameOf(type);
        Play(3);
    }
    static void Win(const Rewards& rewards) {
        Screens().HideAll(true);
        const auto setup = [&](UiRewardReceiveScreen& screen) {
            rewards.size() == 1 ? screen.SetupReward(rewards[0]) : screen.SetupReward(rewards);
        };
        UiRewardReceiveScreen::Present("FxGUICharacterOpenShine", setup, {});
        ASSERT_TRUE(WaitFor([] { return IsOpen(SpinReward); }));
        Play(3);
    }
    static RewardRef Currency(CurrencyType type, float amount) {
        return std::make_shared<CurrencyReward>(type, amount);
    }
};
IN_EVERY_LANGUAGE(PrizeSheet);

}  // namespace

TEST_P(PrizeSheet, Wheel) {
    FinishLevels(5);
    OpenWheel();
    Look("free");
    Press(SpinRoulette, "Stand/Buttons/Free");
    Play(12);
    if (IsOpen(SpinReward)) Press(SpinReward, "Body/Single/Apply");
    Play(1);
    Look("poor");
    OwnCoinsAndGems(1234567, 98765);
    OwnAllLooks();
    PassHours(30);
    OpenWheel();
    Look("owning_all");
}

TEST_P(PrizeSheet, Offers) {
    const struct {
        ScreenType type;
        void (ProposalsLoader::*show)(GameMode);
    } offers[] = {{ShopResult, &ProposalsLoader::ShopResultInstantShow},
                  {PremiumShopResult, &ProposalsLoader::PremiumShopInstantShow},
                  {Roulette, &ProposalsLoader::RouletteInstantShow},
                  {ForceMeter, &ProposalsLoader::ForcemeterInstantShow}};
    for (const char* state : {"poor", "rich", "owning_all"}) {
        if (state == std::string("poor")) OwnCoinsAndGems(0, 0);
        if (state == std::string("rich")) OwnCoinsAndGems(1234567, 98765);
        if (state == std::string("owning_all")) OwnAllLooks();
        for (const auto& [type, show] : offers) {
            Offer(type, show);
            Look(Engine::Format("{0}_{1}", type, state));
        }
    }
}

TEST_P(PrizeSheet, Meter) {
    Offer(ForceMeter, &ProposalsLoader::ForcemeterInstantShow);
    // The first one that a player meets has a costume at the top.
    Screens()
        .LoadedScreen<ForceMeterScreen>(ForceMeter)
        ->SetReward(IngameData::Settings().forceMeterRewardPackSettings->GetRewardPack(0));
    Play(1);
    Look("first");
    Press(ForceMeter, "Hit");
    Play(3.5);
    Look("first_hit");
}

TEST_P(PrizeSheet, MeterAsAPrize) {
    Screens().HideAll(true);
    GameServices::Instance()->ProposalsLoader().ForcemeterRewardDataShow(
        GameMode::Draw, IngameData::Settings().seasonEvent.forceMeterSeasonEventRewardPackSettings.Get(), {});
    ASSERT_TRUE(WaitFor([] { return IsOpen(ForceMeter) && Engine::EventSystem::Current(); }, 8));
    Play(3);
    Look("ready");
}

TEST_P(PrizeSheet, Won) {
    Win({std::make_shared<ShooterSkinReward>(ShooterSkinType::Chef)});
    Look("costume");
    Win({std::make_shared<WeaponSkinReward>(WeaponSkinType::CroissantDefault)});
    Look("weapon");
    Win({std::make_shared<PetSkinReward>(PetSkinType::SmallDragon)});
    Look("pet");
    Win({Currency(CurrencyType::Simple, 1000), Currency(CurrencyType::Premium, 50)});
    Look("currencies");
    Win({Currency(CurrencyType::Simple, 1000), Currency(CurrencyType::Premium, 50),
         std::make_shared<ShooterSkinReward>(ShooterSkinType::Knight)});
    Look("several");
    for (const ChestType chest : {ChestType::None, ChestType::Gold}) {
        Screens().HideAll(true);
        auto* screen = dynamic_cast<MultipleRewardScreen*>(Screens().ShowScreen(MultipleReward));
        screen->SetupReward(chest, {std::make_shared<ShooterSkinReward>(ShooterSkinType::Wizard),
                                    Currency(CurrencyType::Simple, 600), Currency(CurrencyType::Premium, 30)});
        Play(1.5);
        if (chest == ChestType::None) {
            Look("none");
        } else {
            Look("chest");
            Press(MultipleReward, "Body/Open");
            Play(3);
            Look("chest_open");
        }
    }
}

TEST_P(PrizeSheet, Looks) {
    FinishLevels(5);
    for (const char* state : {"first", "owning_all"}) {
        OpenMenu();
        Press(MainMenu, "Combined/Outfits");
        ASSERT_TRUE(WaitFor([] { return IsOpen(OutfitsSkinScreen) && Engine::EventSystem::Current(); }));
        Play(1);
        Look(Engine::Format("costumes_{0}", state));
        for (const char* tab : {"Weapons", "Pets"}) {
            for (auto* button : Engine::Scene::FindAll<Engine::Button>()) {
                if (button->Name() == tab) button->Click();
            }
            Play(1);
            Look(Engine::Format("{0}_{1}", tab, state));
        }
        for (const ScreenType type : {ShooterSkinScreen, WeaponSkinScreen, PetSkinScreen}) {
            Open(type);
            Look(Engine::Format("{0}_{1}", type, state));
        }
        OwnAllLooks();
    }
}

TEST_P(PrizeSheet, LooksLater) {
    FinishLevels(5);
    Open(OutfitsSkinScreen);
    Press(OutfitsSkinScreen, "Body/Video/Watch");
    ASSERT_TRUE(WaitFor([] { return IsOpen(SpinReward); }, 10));
    Play(2);
    Press(SpinReward, "Body/Single/Apply");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(SpinReward); }));
    Play(1);
    Look("after_a_video");
}
