/*
 * Builds the settings for two chest screens and the roulette, and hangs them on the flow states
 * that show them. AddPrizes makes each settings object anew and stores it in its state. The coin
 * amounts and weights are fixed when the settings are built, while balance, keys and claims are
 * passed as functions of Player, so a screen works with the values of the moment it calls them.
 */
#include "Prizes.h"

#include "Player.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/chests/UiScreenChestRoom.h"
#include "uikit/chests/UiScreenSingleChest.h"
#include "uikit/roulette/RouletteData.h"

using namespace Modules::UiKit;

namespace Kit {

namespace {

std::shared_ptr<ChestRoomSettings> ChestRoom() {
    const auto settings = std::make_shared<ChestRoomSettings>();
    for (const int amount : {10, 20, 20, 30, 40, 50, 100}) settings->CurrencyRewards.push_back(Player::Coins(amount));
    // And one in which only a moth lives.
    settings->CurrencyRewards.push_back(
        Reward::CreateCurrencyReward(0, Engine::Assets::Load<Engine::Sprite>("kit/chests/moth")));
    settings->RewardsPoolLists = {"costumes"};
    settings->BestPrizeOpenIndex = 4;
    settings->GetCurrencyForBestReward = [] { return Player::Coins(250); };
    settings->GetMoney = Player::Money;
    settings->GetKeys = Player::Keys;
    settings->AddKeys = Player::AddKeys;
    settings->OnClaimedCallback = Player::Take;
    return settings;
}

std::shared_ptr<SingleChestSettings> SingleChest() {
    const auto settings = std::make_shared<SingleChestSettings>();
    settings->RewardPoolLists = {"costumes"};
    settings->GetCurrencyForReward = [] { return Player::Coins(100); };
    settings->OnClaimedCallback = Player::Take;
    return settings;
}

std::shared_ptr<RouletteSettings> Wheel() {
    const auto settings = std::make_shared<RouletteSettings>();
    // Each weight makes one container, so this list also sets their number: eight, with weights
    // adding up to 24.
    for (const int weight : {8, 6, 4, 2, 1, 1, 1, 1}) settings->RouletteRewardContainers.emplace_back(weight);
    const FlowKit::FlowKitAbTestData values;
    settings->RouletteUpdateInterval = Engine::TimeSpan::FromSeconds(values.rouletteRefreshInterval);
    settings->GetRewardPoolListsSlot = [](int) { return std::vector<std::string>{"costumes"}; };
    // The amounts are copied into the lambda because values is gone once this function returns.
    // Slots beyond the list wrap round: with five amounts, slot 6 takes index 6 % 5 = 1. The list
    // must not be empty.
    settings->GetRewardForSlot = [amounts = values.rouletteCurrencyRewards](int slot) {
        return Player::Coins(amounts[static_cast<size_t>(slot) % amounts.size()]);
    };
    settings->GetCurrency = Player::Money;
    settings->OnRewardClaimed = Player::Take;
    return settings;
}

}  // namespace

void AddPrizes(FlowKit::ISequencer& flow) {
    flow.GetState(FlowKit::State::NineChest)->Settings = ChestRoom();
    flow.GetState(FlowKit::State::SingleChest)->Settings = SingleChest();
    flow.GetState(FlowKit::State::Roulette)->Settings = Wheel();
}

}  // namespace Kit
