/*
 * Offers prize lists to the application as a service and ties them to the player's saved record.
 * PrizePool holds the authored lists, an optional override and the memory; for a choice it builds
 * a short-lived PoolOrder over whichever lists are in force. The record goes by prize id alone, so
 * what was received still counts after the lists are swapped. PrizePoolManager is the concrete
 * pool, with strings for list names and prizes that are nothing but an id.
 */
#pragma once

#include "core/assets/AssetLink.h"
#include "core/init/ScriptableSingleton.h"
#include "core/ioc/FluentDescriptor.h"
#include "core/ioc/IRegisterable.h"
#include "uikit/rewards/PoolOrder.h"

namespace Engine {
class Sprite;
}

namespace Modules::UiKit {

class IPrizeInfo {
public:
    virtual ~IPrizeInfo() = default;
    virtual const std::string& Id() const = 0;
    // Null unless a prize type overrides it, so a caller has to be ready for no picture.
    virtual Engine::Sprite* Icon() const { return nullptr; }
    virtual Engine::Node* PreviewObject() const { return nullptr; }
};

struct PrizeInfo final : IPrizeInfo {
    std::string id;
    General::AssetLink icon;
    General::AssetLink blueprint;

    PrizeInfo() = default;
    // Not explicit, so a plain string converts to a prize; SimplePrizeInfo asks for the conversion
    // to be written out.
    PrizeInfo(std::string id) : id(std::move(id)) {}
    const std::string& Id() const override { return id; }
    void Fields(Engine::FieldVisitor& visit) { FIELDS(id, icon, blueprint); }
};

struct SimplePrizeInfo final : IPrizeInfo {
    std::string id;

    SimplePrizeInfo() = default;
    explicit SimplePrizeInfo(std::string id) : id(std::move(id)) {}
    const std::string& Id() const override { return id; }
    void Fields(Engine::FieldVisitor& visit) { FIELDS(id); }
};

// The numbers are written out, so a name put in between does not shift the others. A new name has
// to go into ENUM_NAMES as well.
enum class PrizeList { Cats = 0, Dogs = 1, Skins = 2, Specials = 3 };
ENUM_NAMES(PrizeList, Cats, Dogs, Skins, Specials)

// The rewards pool for any kind of lists and prizes. Both remember in the same place, so an application uses one of
// them.
template <class TList, class TPrizeInfo>
class IPrizePool {
public:
    using Lists = typename PoolOrder<TList, TPrizeInfo>::Lists;
    using Names = std::vector<TList>;

    virtual ~IPrizePool() = default;
    virtual const Lists& Rewards() const = 0;
    virtual Names PoolsList() const = 0;
    virtual std::vector<TPrizeInfo> GetReceivedRewards(const Names& fromLists) = 0;
    // Default arguments of a virtual method are taken from the type the call is made through, so
    // an override has to repeat the same ones, or the result would depend on the pointer used.
    virtual const TPrizeInfo* GetNextPrize(const std::string& meta, const Names& fromLists, bool markAsReceived = false,
                                           bool skipReserved = false) = 0;
    virtual const TPrizeInfo* GetNextPrize(const std::string& meta, const TList& fromList, bool markAsReceived = false,
                                           bool skipReserved = false) = 0;
    virtual bool IsReceived(const TPrizeInfo& prize) = 0;
    virtual bool CanBeReceived(const TPrizeInfo& prize) = 0;
    virtual void MarkAsReceived(const TPrizeInfo& prize) = 0;
    virtual void MarkAsNotReceived(const TPrizeInfo& prize) = 0;
    virtual void MarkAllAsNotReceived() = 0;
    virtual void ReserveReward(const std::string& meta, const TPrizeInfo& prize) = 0;
    virtual void UnreserveReward(const TPrizeInfo& prize) = 0;
    virtual void SetPoolFromAbTest(const Engine::OrderedMap<std::string, std::vector<std::string>>& abData) = 0;
};

// Self is the final class itself. The singleton and the registration need it to work with the real
// type and not with this base.
template <class Self, class TList, class TPrizeInfo>
class PrizePool : public General::ScriptableSingleton<Self>,
                  public IPrizePool<TList, TPrizeInfo>,
                  public General::IRegisterable {
public:
    using typename IPrizePool<TList, TPrizeInfo>::Lists;
    using typename IPrizePool<TList, TPrizeInfo>::Names;

    // An override counts as soon as it is set, even with no lists in it; only an empty optional
    // brings the authored lists back.
    const Lists& Rewards() const override { return prizePoolsOverride ? *prizePoolsOverride : prizePools; }
    // Replacing an override destroys its prizes, so pointers that GetNextPrize gave out from it
    // must not be used afterwards.
    void SetRewards(std::optional<Lists> value) { prizePoolsOverride = std::move(value); }
    Names PoolsList() const override {
        Names names;
        for (const auto& [name, list] : Rewards()) names.push_back(name);
        return names;
    }
    std::vector<TPrizeInfo> GetReceivedRewards(const Names& fromLists) override { return Choice().Received(fromLists); }
    const TPrizeInfo* GetNextPrize(const std::string& meta, const Names& fromLists, bool markAsReceived = false,
                                   bool skipReserved = false) override {
        // Without markAsReceived the prize is reserved, so asking again for the same place and
        // lists gives the same prize. With skipReserved it is put aside and the search moves on.
        return Choice().Next(meta, fromLists, skipReserved, TakingOf(markAsReceived));
    }
    const TPrizeInfo* GetNextPrize(const std::string& meta, const TList& fromList, bool markAsReceived = false,
                                   bool skipReserved = false) override {
        return Choice().Next(meta, fromList, skipReserved, TakingOf(markAsReceived));
    }
    bool IsReceived(const TPrizeInfo& prize) override { return memory.IsReceived(prize.Id()); }
    // Reservations play no part here: a prize that is held for some place can still give true.
    bool CanBeReceived(const TPrizeInfo& prize) override { return Choice().CanBeReceived(prize); }
    void MarkAsReceived(const TPrizeInfo& prize) override { memory.Receive(prize.Id()); }
    void MarkAsNotReceived(const TPrizeInfo& prize) override { memory.ForgetReceived(prize.Id()); }
    void MarkAllAsNotReceived() override { memory.ForgetAllReceived(); }
    void ReserveReward(const std::string& meta, const TPrizeInfo& prize) override { memory.Reserve(meta, prize.Id()); }
    void UnreserveReward(const TPrizeInfo& prize) override { memory.Release(prize.Id()); }
    // Does nothing by default, since names and ids as strings are not enough to build every kind
    // of list and prize. A pool that can do so overrides it.
    void SetPoolFromAbTest(const Engine::OrderedMap<std::string, std::vector<std::string>>&) override {}

    int Order() const override { return 700; }
    int ServiceId() const override { return 700; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, General::InitializationStatus>) override {
        // The cast holds because Self derives from this class. The container is given this very
        // object, so users of the interface share its lists and its memory.
        Foundation::Ioc::CreateService<Self>(container, Foundation::Ioc::ServiceRef(static_cast<Self*>(this)))
            .template BindTo<IPrizePool<TList, TPrizeInfo>>()
            .AsSingleton();
        // Called before Register returns, as there is nothing to wait for.
        onCompleteCallback();
    }
    // The override is left out, so it lasts no longer than this object unless it is set again.
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(prizePools); }

private:
    using Selection = PoolOrder<TList, TPrizeInfo>;
    // Made anew for each call, so a change through SetRewards takes effect with the next question.
    // It refers to members of this pool and should not be kept.
    Selection Choice() { return {Rewards(), memory}; }
    static typename Selection::Taking TakingOf(bool markAsReceived) {
        return markAsReceived ? Selection::Taking::Receive : Selection::Taking::Reserve;
    }

    Lists prizePools;
    std::optional<Lists> prizePoolsOverride;
    PoolMemory memory;
};

class PrizePoolManager final : public PrizePool<PrizePoolManager, std::string, SimplePrizeInfo> {
public:
    void SetPoolFromAbTest(const Engine::OrderedMap<std::string, std::vector<std::string>>& abData) override;
};

}  // namespace Modules::UiKit
