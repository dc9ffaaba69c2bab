#include "core/store/CustomPlayerPrefs.h"
#include "game/GameServices.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/looks/PetSkinsSettings.h"
#include "meta/rewards/Rewards.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "play/PlayTest.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;

namespace {

class RewardsTest : public PlayTest {
protected:
    void SetUp() override { ASSERT_TRUE(WaitForLaunch()); }

    static std::string Texts(const Rewards& rewards) {
        std::string texts;
        for (const RewardRef& reward : rewards) texts += reward->RewardText() + " ";
        return texts;
    }
    static ShooterSkinsShop& ShooterSkins() { return GameServices::Instance()->ShopService().ShooterSkins(); }
};

}  // namespace

TEST_F(RewardsTest, AreStoredWithTheirKind) {
    const auto currency = std::make_shared<CurrencyReward>(CurrencyType::Simple, 100.7f);
    currency->weight = 3;
    currency->receiveType = RewardDataReceiveType::Video;
    const RewardDataSerializationArray store("test_rewards");
    store.SetData({currency, nullptr, std::make_shared<WeaponSkinReward>(WeaponSkinType::SwordDefault),
                   std::make_shared<SpinRouletteCashReward>()});
    const Rewards read = store.Data();
    EXPECT_EQ(Texts(read), "Simple_currency_100 weapon_skin_SwordDefault Spin Roulette Reward ");
    EXPECT_EQ(read[0]->weight, 3);
    EXPECT_TRUE(read[0]->IsForVideo());
    EXPECT_FLOAT_EQ(dynamic_cast<const CurrencyReward&>(*read[0]).value, 100.7f);
    EXPECT_EQ(read[2]->Type(), RewardType::SpinRouletteCash);
}

TEST_F(RewardsTest, WhatCannotBeReadIsLeftOut) {
    const std::string good = ShooterSkinReward(ShooterSkinType::Ninja).ToJson();
    CustomPlayerPrefs::SetObjectValue("test_rewards", std::vector<std::string>{"", "{", "{\"a\":1}", good});
    EXPECT_EQ(Texts(RewardDataSerializationArray("test_rewards").Data()), "shooter_skin_Ninja ");
    EXPECT_FALSE(RewardDataSerialization("never_written").Data());
    EXPECT_TRUE(RewardDataSerializationArray("never_written").Data().empty());
}

TEST_F(RewardsTest, OpeningGivesThemToThePlayer) {
    auto& currencies = Currencies();
    const float before = currencies.GetEarnedCurrency(CurrencyType::Simple);
    const auto skin = std::make_shared<ShooterSkinReward>(ShooterSkinType::Knight);
    EXPECT_TRUE(skin->IsAvailableForRewardPack());
    const Rewards rewards{std::make_shared<CurrencyReward>(CurrencyType::Simple, 50.0f), nullptr, skin};
    RewardDataUtility::OpenRewards(rewards);
    EXPECT_EQ(currencies.GetEarnedCurrency(CurrencyType::Simple), before + 50);
    EXPECT_TRUE(ShooterSkins().IsBought(ShooterSkinType::Knight));
    EXPECT_FALSE(skin->IsAvailableForRewardPack());

    const PlayerData& player = Player();
    EXPECT_NE(player.CurrentSkin(), ShooterSkinType::Knight);
    RewardDataUtility::ApplyRewards(rewards);
    EXPECT_EQ(player.CurrentSkin(), ShooterSkinType::Knight);
}

TEST_F(RewardsTest, EveryPetCanBeShown) {
    const auto& pets = IngameData::Settings().pets;
    using enum PetSkinType;
    for (const PetSkinType pet : {PartyCat, SmallDragon, ParrotPirate, SphereDron, PixelChicken}) {
        EXPECT_NE(PetSkinReward(pet).GetUiSprite(), nullptr) << Engine::NameOf(pet);
        EXPECT_NE(pets.uiSettings->FindMainMenuSkeletonData(pet), nullptr) << Engine::NameOf(pet);
        EXPECT_FALSE(pets.skinsSettings->GetTrailFxsKey(pet, ShooterColorType::Green).empty()) << Engine::NameOf(pet);
    }
    EXPECT_EQ(pets.uiSettings->FindMainMenuSprite(None), pets.uiSettings->FindMainMenuSprite(PartyCat));
}

TEST_F(RewardsTest, APriceIsMetByAnEqualBalance) {
    auto& currencies = Currencies();
    CurrencyReward reward(CurrencyType::Premium, 1);
    reward.priceType = CurrencyType::Simple;
    reward.price = currencies.GetEarnedCurrency(CurrencyType::Simple) + 1;
    EXPECT_TRUE(reward.EnoughCurrencyForPurchase());
    reward.receiveType = RewardDataReceiveType::Currency;
    EXPECT_FALSE(reward.EnoughCurrencyForPurchase());
    currencies.AddCurrency(CurrencyType::Simple, 1);
    EXPECT_TRUE(reward.EnoughCurrencyForPurchase());
}

TEST_F(RewardsTest, LooksThatAreThereAlreadyAreTakenOutOfAnOffer) {
    const auto shooter = [](ShooterSkinType type) { return std::make_shared<ShooterSkinReward>(type); };
    const Rewards offer{shooter(ShooterSkinType::Ninja), std::make_shared<CurrencyReward>(),
                        shooter(ShooterSkinType::Jester)};
    const Rewards known{std::make_shared<WeaponSkinReward>(WeaponSkinType::SwordDefault),
                        shooter(ShooterSkinType::Ninja)};
    EXPECT_EQ(Texts(RewardDataUtility::RemoveIgnoredCharacterSkinRewards(offer, known)),
              "Simple_currency_0 shooter_skin_Jester ");
    EXPECT_EQ(RewardDataUtility::RemoveIgnoredWeaponSkinRewards(offer, known).size(), 3u);
}

TEST_F(RewardsTest, ADrawFollowsTheWeights) {
    Rewards rewards;
    for (const int weight : {0, 1, 1000}) {
        rewards.push_back(std::make_shared<CurrencyReward>(CurrencyType::Simple, static_cast<float>(weight)));
        rewards.back()->weight = weight;
    }
    int heavy = 0;
    for (int i = 0; i < 200; ++i) heavy += RewardDataUtility::GetRandomReward(rewards)->weight == 1000;
    EXPECT_GT(heavy, 100);
    Rewards none;
    EXPECT_FALSE(RewardDataUtility::GetRandomReward(none));
}

TEST_F(RewardsTest, TheShopSellsOnceAndRemembers) {
    auto& currencies = Currencies();
    WeaponSkinsShop& shop = GameServices::Instance()->ShopService().WeaponSkins();
    std::string opened;
    shop.OnOpened.Add([&opened](WeaponSkinType item) { opened += Engine::NameOf(item) + " "; });
    currencies.AddCurrency(CurrencyType::Simple, 1e6f);
    shop.Buy(WeaponSkinType::SwordDefault);
    shop.Buy(WeaponSkinType::SwordDefault);
    EXPECT_EQ(opened, "SwordDefault ");
    const WeaponSkinsShop again("bought_weapons_skins_update", GameServices::Instance()->PlayerStatisticService());
    EXPECT_EQ(again.BoughtItems(), shop.BoughtItems());
    EXPECT_TRUE(again.IsBought(WeaponSkinType::SwordDefault));
}
