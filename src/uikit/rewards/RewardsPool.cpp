#include "uikit/rewards/RewardsPool.h"

#include "engine/render/Sprite.h"
#include "engine/storage/PreferenceStore.h"
#include "uikit/content/ContentDatabase.h"

namespace Modules::UiKit {

using General::Services;

static const Engine::SettingsClass<RewardsPool> pool("RewardsPool");

// Rewards

void Reward::Give(const Engine::Action<const Reward&>& callback) const {
    const Engine::PreferenceStore::Together together;
    if (Type == RewardType::Content) RewardsPool::Service()->MarkAsReceived(Id);
    callback(*this);
    Engine::PreferenceStore::SaveSoon();
}

std::shared_ptr<Reward> Reward::CreateFromPool(const std::string& meta, const std::vector<std::string>& fromLists,
                                               bool skipReserved) {
    const RewardInfo* info = RewardsPool::Service()->GetNextReward(meta, fromLists, skipReserved);
    return info ? CreateFromRewardInfo(*info) : nullptr;
}

std::shared_ptr<Reward> Reward::Require(std::shared_ptr<Reward> reward) {
    if (!reward) throw std::invalid_argument("the settings lack a reward");
    return reward;
}

std::shared_ptr<Reward> Reward::CreateFromRewardInfo(const RewardInfo& info) {
    IContentItem* item = Services::GetRequiredService<IContentDatabase>()->Get(info.Id());
    if (!item) throw std::runtime_error("There is no ContentItem with id `" + info.Id() + "` in Content Database");
    return CreateFromContentItem(*item);
}

std::shared_ptr<Reward> Reward::CreateFromContentItem(IContentItem& item) {
    return std::make_shared<Reward>(Reward{item.Id(), RewardType::Content, 0, item.GetIcon(), item.GetInactiveIcon(),
                                           item.GetPreviewObject(), item.DisplayName()});
}

std::shared_ptr<Reward> Reward::CreateCurrencyReward(int amount, Engine::Sprite* icon) {
    return std::make_shared<Reward>(Reward{.Type = RewardType::Currency, .Amount = amount, .Icon = icon});
}

// The pool

void RewardsPool::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                           Engine::Action<IRegisterable&, General::InitializationStatus>) {
    Foundation::Ioc::CreateService<RewardsPool>(container, Foundation::Ioc::ServiceRef(this))
        .BindTo<IRewardsPool>()
        .AsSingleton();
    onCompleteCallback();
}

IRewardsPool::Names RewardsPool::PoolsList() const {
    Names names;
    for (const auto& [name, list] : Rewards()) names.push_back(name);
    return names;
}

const RewardInfo* RewardsPool::GetNextReward(const std::string& meta, const Names& fromLists, bool skipReserved,
                                             bool dontReserve) {
    return Choice().Next(meta, fromLists, skipReserved,
                         dontReserve ? Selection::Taking::Nothing : Selection::Taking::Reserve);
}

const RewardInfo* RewardsPool::GetNextReward(const std::string& meta, const std::string& fromList, bool skipReserved,
                                             bool dontReserve) {
    return Choice().Next(meta, fromList, skipReserved,
                         dontReserve ? Selection::Taking::Nothing : Selection::Taking::Reserve);
}

std::vector<const RewardInfo*> RewardsPool::GetNextRewards(const Names& fromLists, bool dontReserve,
                                                           const Names& metas) {
    if (metas.empty() || fromLists.empty()) return {};
    std::vector<const RewardInfo*> found(metas.size());
    found[0] = GetNextReward(metas[0], fromLists);
    if (!found[0]) return found;
    // There may have been more lists when it was saved.
    const int list = std::clamp(memory.Data().GetCurrentLoop(metas[0]), 0, static_cast<int>(fromLists.size()) - 1);
    for (size_t i = 1; i < metas.size(); ++i) found[i] = GetNextReward(metas[i], fromLists[static_cast<size_t>(list)]);
    for (const RewardInfo* reward : found) {
        if (dontReserve && reward) UnreserveReward(reward->Id());
    }
    return found;
}

}  // namespace Modules::UiKit
