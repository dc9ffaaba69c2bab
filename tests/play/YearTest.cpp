#include <iostream>
#include <map>

#include "PlayTest.h"
#include "engine/base/Contains.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModesInfo.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardController.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "meta/strength/ForceMeterController.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;

namespace {

struct Habit {
    const char* name;
    int daysOfWeek;  // with a visit
    int levels;      // in each
    int stops;       // of the tour
};

// A year in the game without its levels and screens: whatever gives or sells looks is asked as its screen would do it.
// No video is ever watched.
class Life : public PlayTest {
public:
    using PlayTest::Begin;

    static void Live(const Habit& habit, const std::string& diary) {
        const Engine::PreferenceStore::Together together;  // nobody closes the game
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);
        std::ofstream notes(diary);
        int day = 0;
        const auto note = [&](auto look) { notes << Engine::NameOf(look) << ' ' << day << '\n'; };
        note(PlayerData::DefaultShooterSkin);
        for (const auto& [weapon, look] : PlayerDataRecord().currentWeaponSkins) note(look);
        const IShopService& shops = GameServices::Instance()->ShopService();
        shops.ShooterSkins().OnOpened.Add(note);
        shops.WeaponSkins().OnOpened.Add(note);
        shops.PetSkins().OnOpened.Add(note);
        const Engine::DateTime first = Engine::Clock::UtcNow();
        for (day = 1; day <= 365; ++day) {
            if (day % 7 >= habit.daysOfWeek) continue;
            Engine::Clock::SetUtcNow(first + Engine::TimeSpan::FromDays(day - 1));
            Visit(habit);
        }
    }

private:
    static void Visit(const Habit& habit) {
        const IProposalService& events = Proposals();
        Frames(3);
        events.SeasonEventProposeController().AttemptStartProposal();
        events.LeagueProposeController().AttemptStartProposal();
        events.MonopolyProposeController().AttemptStartProposal();
        events.BoltwingProposeController().AttemptStartProposal();
        ClaimLeague();
        Spin(*IngameData::Settings().spinRouletteSettings, std::exchange(spins, spins + 1));
        for (int level = 0; level < habit.levels; ++level) WinLevel();
        Frames(1, 40 * habit.levels);
        events.LeagueProposeController().AddSkulls(static_cast<float>(3 * habit.levels));
        ClaimSeason();
        ThrowDice();
        for (int stop = 0; stop < habit.stops; ++stop) TravelOn();
        Build();
    }

    // Levels, and what lies between them

    static void WinLevel() {
        const int level = Statistics().LevelsFinishedCount() + 1;
        Statistics().SetLevelsFinishedCount(GameMode::Draw, level);
        const bool isBonus = level % 7 == 4, isBoss = level % 7 == 0;
        Currencies().AddCurrency(CurrencyType::Simple, 85);  // for three foes, a coin on the way and the end
        if (isBoss) Currencies().AddCurrency(CurrencyType::Premium, 30);
        if (isBonus) Currencies().AddCurrency(CurrencyType::MansionHammers, 2);
        Currencies().AddCurrency(CurrencyType::SeasonEventPoints,
                                 Proposals().SeasonEventProposeController().PointsPerLevelEnd());
        if (!isBonus && !isBoss) SeeOffer();
    }
    static void SeeOffer() {
        const IProposalService& all = Proposals();
        const std::pair<ModesRewardController*, void (*)(WeaponType)> offers[] = {
            {&all.PremiumShopResultController(), &BuyForGems},
            {&all.ShopResultController(), &BuyForCoins},
            {&all.RouletteRewardController(), &OpenBox},
            {&all.ForceMeterController(), &Strike}};
        const std::pair<ModesRewardController*, void (*)(WeaponType)>* found = nullptr;
        for (const auto& offer : offers) {
            offer.first->IncrementCompletedLevels(GameMode::Draw);
            if (offer.first->IsAvailable(GameMode::Draw)) found = &offer;
        }
        if (!found) return;
        found->second(WeaponType::Sniper);
        found->first->MarkProposed(GameMode::Draw);
    }
    static void BuyForGems(WeaponType weapon) {
        Buy(*IngameData::Settings().premiumShopResultSettings, Proposals().PremiumShopResultController(), weapon);
    }
    static void BuyForCoins(WeaponType weapon) {
        Buy(*IngameData::Settings().shopResultSettings, Proposals().ShopResultController(), weapon);
    }
    // The next place in the sequence, which the tour leaves alone.
    static int Show(IShowsCount& offer, WeaponType weapon) {
        if (weapon != WeaponType::Sniper) return -1;
        offer.SetShowsCount(offer.ShowsCount() + 1);
        return offer.ShowsCount() - 1;
    }
    static void Buy(SingleRewardPackSettings& shelf, IShowsCount& offer, WeaponType weapon) {
        shelf.SetupWeaponType(weapon);
        for (const RewardRef& thing : shelf.GetRewardPack(Show(offer, weapon))) {
            const bool isLook = thing && Engine::Contains(RewardData::SkinsRewardTypes, thing->Type());
            if (isLook && thing->IsPurchasable() && Currencies().TryRemoveCurrency(thing->priceType, thing->price))
                thing->Open();
        }
    }
    // One of three is free.
    static void OpenBox(WeaponType weapon) {
        RouletteRewardPackSettings& boxes = *IngameData::Settings().rouletteRewardSettings;
        boxes.SetupWeaponType(weapon);
        const int show = Show(Proposals().RouletteRewardController(), weapon);
        const Rewards pack = boxes.GetRewardPack(show);
        const bool isBest = boxes.ShouldGiveBestReward(show, 0);
        for (const RewardRef& reward : pack) {
            if (reward && isBest == (reward->Type() != RewardType::Currency)) return reward->Open();
        }
    }
    static void Strike(WeaponType weapon) {
        ForceMeterRewardPackSettings& meter = *IngameData::Settings().forceMeterRewardPackSettings;
        meter.SetupWeaponType(weapon);
        meter.GetRewardPack(Show(Proposals().ForceMeterController(), weapon)).front()->Open();
    }
    static void Spin(SpinRouletteSettings& wheel, int show) {
        wheel.SetupWeaponType(WeaponType::Sniper);
        if (const RewardRef prize = wheel.GetRandomSpinReward(show, wheel.GetRewardPack(show), true)) prize->Open();
    }

    // Events

    static void ClaimSeason() {
        SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
        season.MarkAllReachedRewardAnimated();
        using enum SeasonEventRewardType;
        for (const SeasonEventRewardType track : {Simple, Pass, Main}) {
            const int places = static_cast<int>(season.GetGeneratedReward(track).size());
            for (int place = 0; season.IsActive() && place < places; ++place) {
                if (season.DefineElementInitialState(track, place) != SeasonEventRewardState::ReadyToClaim) continue;
                const RewardRef reward = season.GetGeneratedReward(track)[static_cast<size_t>(place)];
                track == Main ? season.MarkMainRewardReceived() : season.MarkRewardReceived(track, place);
                Take(*reward);
            }
        }
    }
    static void Take(RewardData& reward) {
        const IngameData::SeasonEvent& games = IngameData::Settings().seasonEvent;
        if (reward.Type() == RewardType::SpinRouletteSkin) {
            Spin(*games.spinRouletteSkinSeasonEventRewardPackSettings, -1);
        } else if (reward.Type() == RewardType::SpinRouletteWaipon) {
            Spin(*games.spinRouletteWaiponSeasonEventRewardPackSettings, -1);
        } else if (reward.Type() == RewardType::Forcemeter) {
            RewardDataUtility::OpenRewards(games.forceMeterSeasonEventRewardPackSettings->GetRewardPack(-1));
        } else {
            reward.Open();
        }
    }
    static void ClaimLeague() {
        LeagueProposeController& league = Proposals().LeagueProposeController();
        Rewards rewards;
        ChestType chest;
        if (!league.RewardClaimController().TryClaimReward(rewards, chest)) return;
        RewardDataUtility::OpenRewards(rewards);
        league.LeaderBoard().Reset();
    }
    // He buys dice when he can pay for the whole way.
    static void ThrowDice() {
        MonopolyProposeController& board = Proposals().MonopolyProposeController();
        MonopolySettings& settings = board.Settings();
        const CurrencyReward& dice = settings.rewardForCurrencyBuy;
        while (board.IsActive()) {
            if (!Currencies().TryRemoveCurrency(CurrencyType::RollBones, 1)) {
                const int cells = settings.CountsLapsForReward().back() * settings.DescMovementsForLaps();
                const float throws = static_cast<float>(cells - board.MonopolyLiveOpsDeskCounter()) / 3;
                const float price = dice.price * std::ceil(throws / dice.value);
                if (Currencies().GetEarnedCurrency(dice.priceType) < price) return;
                Currencies().TryRemoveCurrency(dice.priceType, dice.price);
                Currencies().AddCurrency(CurrencyType::RollBones, dice.value - 1);
            }
            board.BeginRoll(settings.GenerateRollValue());
            board.SettleRoll();
        }
    }
    static void TravelOn() {
        BoltwingProposeController& tour = Proposals().BoltwingProposeController();
        if (!tour.IsActive()) return;
        const GameMode mode = tour.LiveOpsGameMode();
        const int stop = tour.LiveOpsLevelCounter() + 1;
        WeaponType weapon = WeaponType::None;
        GameModesInfo::TryConvertModeToWeapon(mode, weapon);
        const BoltwingProposals& places = tour.BoltwingProposals();
        if (places.IsPremiumShopAvailable(mode, stop)) {
            BuyForGems(weapon);
        } else if (places.IsRouletteAvailable(mode, stop)) {
            OpenBox(weapon);
        } else if (places.IsForceMeterAvailable(mode, stop)) {
            Strike(weapon);
        }
        Player().SetModeInfo(mode, stop);
        Statistics().SetLevelsFinishedCount(mode, stop);
        tour.FinishIfCompleted();
    }
    // One thing after the other, and a room after the last one.
    static void Build() {
        if (!Proposals().MansionProposeController().IsAvailable()) return;
        MansionRewardPackSettings& settings = *IngameData::Settings().mansionRewardPackSettings;
        PlayerMansionData& house = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
        for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room) {
            if (house.WasRoomCompleted(room)) {
                Proposals().MansionRewardController().RewardForRoom(room)->Open();
                continue;
            }
            for (const MansionRoomObjectType thing : settings.FindMansionRoomData(room)->objectTypes) {
                while (house.FindMansionRoomObjectUpgrades(room, thing) < settings.FindObjectTotalUpgrades(thing)) {
                    if (!Currencies().TryRemoveCurrency(CurrencyType::MansionHammers, 1)) return;
                    house.FindMansionRoomData(room)->WriteAvailableObjects({thing});
                    house.UpgradeMansionRoomObject(room, thing);
                }
            }
            house.MarkRoomCompleted(room);
            settings.FindMansionRoomData(room)->shooterSkinReward->Open();
        }
    }

    static inline int spins = 0;
};

constexpr Habit habits[] = {
    {"an hour a day", 7, 40, 10}, {"ten minutes a day", 7, 7, 2}, {"three mornings a week", 3, 10, 3}};

// On which day each habit brings each look.
class YearTest : public testing::Test {
protected:
    YearTest() {
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        const std::string root = mkdtemp(pattern);
        for (const Habit& habit : habits) {
            const std::string folder = root + "/" + habit.name, diary = folder + "/diary";
            std::filesystem::create_directory(folder);
            int status = 0;
            const Engine::DateTime first(2026, 5, 1, 19, 0, 0, Engine::DateTimeKind::Utc);
            waitpid(Life::Begin(
                        folder, [&] { Life::Live(habit, diary); }, first),
                    &status, 0);
            EXPECT_EQ(status, 0) << habit.name;
            std::ifstream notes(diary);
            std::string look;
            for (int day = 0; notes >> look >> day;) days[look].emplace(&habit, day);
        }
        std::filesystem::remove_all(root);
    }
    template <class T>
    void ExpectReached() const {
        for (const T look : Engine::ValuesOf<T>()) {
            if (look != T::None) EXPECT_TRUE(days.contains(Engine::NameOf(look))) << Engine::NameOf(look);
        }
    }

    std::map<std::string, std::map<const Habit*, int>> days;
};

TEST_F(YearTest, BringsEveryLookToSomebody) {
    for (const auto& [look, byHabit] : days) {
        std::cout << look << ':';
        for (const auto& [habit, day] : byHabit) std::cout << ' ' << habit->name << " on day " << day << ';';
        std::cout << '\n';
    }
    ExpectReached<ShooterSkinType>();
    ExpectReached<WeaponSkinType>();
    ExpectReached<PetSkinType>();
}

}  // namespace
