#include "Game.h"

#include "LevelScreen.h"
#include "Player.h"
#include "core/ioc/Services.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/core/UiManager.h"
#include "uikit/popups/StockPopups.h"
#include "uikit/result/ResultUnlockSettings.h"

using namespace Modules::UiKit;
using namespace Modules::UiKit::FlowKit;

namespace Kit {

namespace {

constexpr int levelsToBonus = 5;
constexpr int levelCoins = 25;

bool IsBonusLevel() { return Player::Level() % levelsToBonus == 0; }

template <class T>
std::shared_ptr<T> SettingsOf(ISequencer& flow, const char* state) {
    return RequireSettings<T>(flow.GetState(state)->Settings);
}

void AddMenu(ISequencer& flow) {
    const auto menu = SettingsOf<MainMenuSettings>(flow, State::Main);
    menu->GetCurrencyAmount = Player::Money;
    menu->KeysCount = Player::Keys;
    menu->IsBonusLevel = IsBonusLevel;
    auto* map = Engine::Assets::Load<ProgressMap::ProgressMapDataDelegate>("games/kit/levels");
    menu->ProgressMapDelegate = {std::shared_ptr<void>(), map};  // nobody has to keep an asset
    // The menu stays below the settings.
    for (auto* transition : flow.GetTransitionsWithAlias(Transition::ToSettings))
        transition->SetShouldSuspendState(true);
}

// What the last level has earned. All of it is the player's already; the result only shows how he gets it.
struct Earnings {
    int coins = 0;  // not yet shown
    bool areStarsShown = false;
} earned;

RewardImageSettings PicturesOfNextItem() {
    IContentItem* item = Player::NextItem();
    return item ? RewardImageSettings{item->GetIcon(), item->GetInactiveIcon()} : RewardImageSettings{};
}

void WinLevel(ResultUnlockSettings& result, int stars) {
    result.CurrentStarsCount = Player::Stars();
    result.CurrentShapeStarsCount = Player::NeededStars();
    result.RewardImageSettings = PicturesOfNextItem();
    // Stars lead nowhere once everything is collected.
    result.FirstShowStarsReward = result.CurrentShapeStarsCount > 0;
    result.StarsRewardType = result.FirstShowStarsReward ? StarsRewardType::Content : StarsRewardType::None;
    result.StarsReward = stars;
    result.CoinsReward = IsBonusLevel() ? 2 * levelCoins : levelCoins;
    earned = {result.CoinsReward};
    Player::WinLevel(stars, result.CoinsReward);
}

void AddResult(ResultUnlockSettings& result) {
    result.CoinsRewardMultiplier = 3;
    result.NextShapeStarsCount = Player::NeededStars;
    result.NextRewardImageSettings = PicturesOfNextItem;
    result.GetCurrency = [] { return Player::Money() - earned.coins; };
    // Only what a video adds is new.
    result.OnGetCoins = [](int count) { Player::AddMoney(count - std::exchange(earned.coins, 0)); };
    result.OnGetStars = [](int count) {
        if (count > 0 && std::exchange(earned.areStarsShown, true)) Player::AddStars(count);
    };
}

void AddLevel(ISequencer& flow) {
    const auto result = SettingsOf<ResultUnlockSettings>(flow, State::ResultWin);
    AddResult(*result);
    const auto level = std::make_shared<LevelSettings>();
    level->GetLevel = Player::Level;
    level->GetKeys = Player::Keys;
    level->OnKeyFound = [] { Player::AddKeys(1); };
    level->OnWon = [result](int stars) { WinLevel(*result, stars); };
    level->OnFinished = [&flow] { flow.ExecuteTransition(Transition::ToResult); };
    level->OnLeft = [&flow] { flow.ExecuteTransition(Transition::ToMain); };
    level->OnSettingsClicked = [] { UiManager::Instance()->Show(UiPopupType::Settings, nullptr, nullptr); };
    ISequencerState& state = *flow.GetState(State::Game);
    state.Settings = level;
    state.GoesTo(*flow.GetState(State::Main), Transition::ToMain);
}

}  // namespace

void AddGame(ISequencer& flow) {
    AddMenu(flow);
    AddLevel(flow);
}

}  // namespace Kit
