#pragma once

#include <memory>

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class IBackgroundService;
class ILevelEnvironment;
class PlayerChaptersData;
class PlayerCurrencyData;
class PlayerData;
class PlayerLiveOpsLeagueData;
class PlayerMansionData;
class PlayerModesData;

// The player's saved records.
class IPlayerStatisticService {
public:
    virtual ~IPlayerStatisticService() = default;
    virtual PlayerModesData& ModesData() const = 0;
    virtual PlayerChaptersData& ChaptersData() const = 0;
    virtual PlayerCurrencyData& CurrencyData() const = 0;
    virtual Trazzle::PlayerData& PlayerData() const = 0;
    virtual Trazzle::PlayerMansionData& PlayerMansionData() const = 0;
    virtual Trazzle::PlayerLiveOpsLeagueData& PlayerLiveOpsLeagueData() const = 0;
};

class PlayerStatisticService final : public IPlayerStatisticService {
public:
    PlayerStatisticService(ServiceUtil::Interfaces::IAbTestService& abTestService, ILevelEnvironment& levelEnvironment,
                           IBackgroundService& backgroundService);

    PlayerModesData& ModesData() const override { return *modesData; }
    PlayerChaptersData& ChaptersData() const override { return *chaptersData; }
    PlayerCurrencyData& CurrencyData() const override { return *currencyData; }
    Trazzle::PlayerData& PlayerData() const override { return *playerData; }
    Trazzle::PlayerMansionData& PlayerMansionData() const override { return *playerMansionData; }
    Trazzle::PlayerLiveOpsLeagueData& PlayerLiveOpsLeagueData() const override { return *playerLiveOpsLeagueData; }

private:
    std::shared_ptr<PlayerModesData> modesData;
    std::shared_ptr<PlayerChaptersData> chaptersData;
    std::shared_ptr<PlayerCurrencyData> currencyData;
    std::shared_ptr<Trazzle::PlayerData> playerData;
    std::shared_ptr<Trazzle::PlayerMansionData> playerMansionData;
    std::shared_ptr<Trazzle::PlayerLiveOpsLeagueData> playerLiveOpsLeagueData;
};

}  // namespace Trazzle
