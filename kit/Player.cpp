#include "Player.h"

#include "core/ioc/Services.h"
#include "core/store/StatisticsManager.h"

using namespace Modules::UiKit;
using Engine::PreferenceStore;
using Modules::General::Services;

namespace Kit {

namespace {

constexpr const char* starsPlace = "result";
const std::vector<std::string> starsLists{"costumes", "pets", "weapons"};
constexpr const char* hammersKey = "kit.hammers";
const std::string wornKey = "kit.worn.";
constexpr int fewestStars = 5;
constexpr int mostStars = 12;

}  // namespace

int Player::Level() { return std::max(Services::StatisticsManager()->CurrentLevelNumber(), 1); }

int Player::Money() { return Services::StatisticsManager()->SoftCurrency(); }
void Player::AddMoney(int count) {
    Services::StatisticsManager()->SetSoftCurrency(Money() + count);
    PreferenceStore::SaveSoon();
}

std::shared_ptr<Reward> Player::Coins(int amount) {
    return Reward::CreateCurrencyReward(amount, Engine::Assets::Load<Engine::Sprite>("kit/chests/coins"));
}

int Player::Keys() { return Services::StatisticsManager()->CurrentKeysCount(); }
void Player::AddKeys(int count) {
    Services::StatisticsManager()->SetCurrentKeysCount(Keys() + count);
    PreferenceStore::SaveSoon();
}

int Player::Hammers() { return PreferenceStore::GetInt(hammersKey); }
void Player::AddHammers(int count) {
    PreferenceStore::SetInt(hammersKey, Hammers() + count);
    PreferenceStore::SaveSoon();
}

int Player::Stars() { return Services::StatisticsManager()->CurrentStarsCount(); }

IContentItem* Player::NextItem() {
    const RewardInfo* next = RewardsPool::Service()->GetNextReward(starsPlace, starsLists);
    return next ? Services::GetService<IContentDatabase>()->Get(next->Id()) : nullptr;
}

int Player::NeededStars() {
    const auto collected = static_cast<int>(RewardsPool::Service()->GetReceivedRewards(starsLists).size());
    return NextItem() ? std::min(fewestStars + collected, mostStars) : 0;
}

void Player::AddStars(int count) {
    const PreferenceStore::Together together;
    int stars = Stars() + count;
    for (int needed = NeededStars(); needed > 0 && stars >= needed; needed = NeededStars()) {
        stars -= needed;
        RewardsPool::Service()->MarkAsReceived(NextItem()->Id());
    }
    Services::StatisticsManager()->SetCurrentStarsCount(stars);
    PreferenceStore::SaveSoon();
}

IContentItem* Player::Worn(const std::string& list) {
    return Services::GetService<IContentDatabase>()->Get(PreferenceStore::GetString(wornKey + list));
}
void Player::Wear(const std::string& list, const std::string& id) {
    PreferenceStore::SetString(wornKey + list, id);
    PreferenceStore::SaveSoon();
}

void Player::WinLevel(int stars, int coins) {
    const PreferenceStore::Together together;
    Services::StatisticsManager()->SetCurrentLevelNumber(Level() + 1);
    AddMoney(coins);
    AddStars(stars);
    AddHammers(stars);
}

}  // namespace Kit
