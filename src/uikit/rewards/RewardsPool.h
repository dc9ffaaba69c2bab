#pragma once

#include "core/ioc/IRegisterable.h"
#include "core/ioc/Services.h"
#include "engine/storage/SettingsAsset.h"
#include "uikit/rewards/PoolOrder.h"

namespace Engine {
class Sprite;
}

namespace Modules::UiKit {

class IContentItem;

enum class RewardType { Currency = 0, Content = 1 };
ENUM_NAMES(RewardType, Currency, Content)

// An entry of an authored list.
class RewardInfo {
public:
    RewardInfo() = default;
    explicit RewardInfo(std::string id, bool isActive = true) : id(std::move(id)), isActive(isActive) {}

    const std::string& Id() const { return id; }
    // Inactive ones are not handed out any more.
    bool IsActive() const { return isActive; }
    void Fields(Engine::FieldVisitor& visit) { FIELDS(id, isActive); }

private:
    std::string id;
    bool isActive = true;
};

// What the kit's screens give: money, or something from the content database.
struct Reward {
    std::string Id;
    RewardType Type = RewardType::Currency;
    int Amount = 0;
    Engine::Ref<Engine::Sprite> Icon;
    Engine::Ref<Engine::Sprite> InactiveIcon;
    Engine::Ref<Engine::Node> PreviewObject;
    std::string DisplayName;

    // From here on it is the player's, also when the program ends before he has seen it. The callback adds it to what
    // he has; the pool does not hand it out again.
    void Give(const Engine::Action<const Reward&>& callback) const;

    // The next one for a place, which keeps it until it is received. Nothing when the lists are exhausted.
    static std::shared_ptr<Reward> CreateFromPool(const std::string& meta, const std::vector<std::string>& fromLists,
                                                  bool skipReserved = false);
    // For those that come from the settings. Throws std::invalid_argument for nothing.
    static std::shared_ptr<Reward> Require(std::shared_ptr<Reward> reward);
    // Throws std::runtime_error when the database does not know it.
    static std::shared_ptr<Reward> CreateFromRewardInfo(const RewardInfo& info);
    static std::shared_ptr<Reward> CreateFromContentItem(IContentItem& item);
    static std::shared_ptr<Reward> CreateCurrencyReward(int amount, Engine::Sprite* icon);
};

// Hands out content from authored lists. Each place that offers something has a name of its own, its meta.
class IRewardsPool {
public:
    using Lists = PoolOrder<std::string, RewardInfo>::Lists;
    using Names = std::vector<std::string>;

    virtual ~IRewardsPool() = default;
    virtual const Lists& Rewards() const = 0;
    virtual Names PoolsList() const = 0;
    virtual std::vector<RewardInfo> GetReceivedRewards(const Names& fromLists) = 0;
    // One for each place, all from the list from which the first one came. Empty without places or lists.
    virtual std::vector<const RewardInfo*> GetNextRewards(const Names& fromLists, bool dontReserve,
                                                          const Names& metas) = 0;
    virtual const RewardInfo* GetNextReward(const std::string& meta, const Names& fromLists, bool skipReserved = false,
                                            bool dontReserve = false) = 0;
    virtual const RewardInfo* GetNextReward(const std::string& meta, const std::string& fromList,
                                            bool skipReserved = false, bool dontReserve = false) = 0;
    virtual bool HasRewardFor(const std::string& meta, const std::string& fromList) = 0;
    virtual bool IsReceived(const std::string& id) = 0;
    virtual bool CanBeReceived(const RewardInfo& reward) = 0;
    virtual void MarkAsReceived(const std::string& id) = 0;
    virtual void MarkAsNotReceived(const std::string& id) = 0;
    virtual void MarkAllAsNotReceived() = 0;
    virtual void ReserveReward(const std::string& meta, const std::string& id) = 0;
    virtual void UnreserveReward(const std::string& id) = 0;
    // In place of the authored lists, until the program ends.
    virtual void SetPoolFromAbTest(Lists abData) = 0;
};

class RewardsPool final : public Engine::SettingsAsset, public IRewardsPool, public General::IRegisterable {
public:
    static General::Services::ServiceRef<IRewardsPool> Service() {
        return General::Services::GetService<IRewardsPool>();
    }

    const Lists& Rewards() const override { return rewardsOverride ? *rewardsOverride : rewards; }
    // Nothing brings the authored lists back.
    void SetRewards(std::optional<Lists> value) { rewardsOverride = std::move(value); }
    Names PoolsList() const override;
    std::vector<RewardInfo> GetReceivedRewards(const Names& fromLists) override { return Choice().Received(fromLists); }
    std::vector<const RewardInfo*> GetNextRewards(const Names& fromLists, bool dontReserve,
                                                  const Names& metas) override;
    const RewardInfo* GetNextReward(const std::string& meta, const Names& fromLists, bool skipReserved = false,
                                    bool dontReserve = false) override;
    const RewardInfo* GetNextReward(const std::string& meta, const std::string& fromList, bool skipReserved = false,
                                    bool dontReserve = false) override;
    bool HasRewardFor(const std::string& meta, const std::string& fromList) override {
        return GetNextReward(meta, fromList, false, true);
    }
    bool IsReceived(const std::string& id) override { return memory.IsReceived(id); }
    bool CanBeReceived(const RewardInfo& reward) override { return Choice().CanBeReceived(reward); }
    void MarkAsReceived(const std::string& id) override { memory.Receive(id); }
    void MarkAsNotReceived(const std::string& id) override { memory.ForgetReceived(id); }
    void MarkAllAsNotReceived() override { memory.ForgetAllReceived(); }
    void ReserveReward(const std::string& meta, const std::string& id) override { memory.Reserve(meta, id); }
    void UnreserveReward(const std::string& id) override { memory.Release(id); }
    void SetPoolFromAbTest(Lists abData) override { SetRewards(std::move(abData)); }

    int Order() const override { return 700; }
    int ServiceId() const override { return 700; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, General::InitializationStatus> onErrorCallback) override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(rewards); }

private:
    using Selection = PoolOrder<std::string, RewardInfo>;
    Selection Choice() { return {Rewards(), memory}; }

    Lists rewards;
    std::optional<Lists> rewardsOverride;
    PoolMemory memory;
};

}  // namespace Modules::UiKit
