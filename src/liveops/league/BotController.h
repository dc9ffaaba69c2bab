#pragma once

#include "core/store/BaseDataSaveHolder.h"
#include "liveops/league/BotSettings.h"

namespace Trazzle {

class ITimeValidator;
class LeagueLeaderBoard;

struct BotControllerData : BaseDataSaveHolderData {
    float receivedScorePerTime = 0;  // nothing before the player has earned any
    float receivedScoreFullTime = 0;
    Engine::DateTime lastReceivedScoreDay;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(receivedScorePerTime, receivedScoreFullTime, lastReceivedScoreDay);
    }
};

// The player's rivals: a new set for every event, at the pace that he plays at himself.
class BotController final : public BaseDataSaveHolder<BotControllerData> {
public:
    using Data = BotControllerData;
    using Bots = std::vector<std::shared_ptr<BotLiveOpsLeagueData>>;

    BotController(BotSettings* settings, LeagueLeaderBoard& leaderBoard, ITimeValidator& timeValidator);

    void Initialize();
    const BotSettings& Settings() const { return *settings; }
    const Bots& AllBots() const { return bots; }

    // Takes the place of those of the last event.
    void GeneratedBots(LeagueType league);
    // The active ones gain for the time since the player earned skulls.
    void AddSkulls(float skullsMultiplier);
    // Learns from what he has earned. The bots follow when they are loaded again.
    void RecalculatePlayerFactor(int playerEarnedSkulls);

    // The player's skulls in a cycle.
    float ReceivedScorePerTime() const;

private:
    void LoadBots();
    void ReadBots();
    void SaveBotsData() const;

    Engine::Ref<BotSettings> settings;
    LeagueLeaderBoard& leaderBoard;
    ITimeValidator& timeValidator;
    Bots bots;
    int playerSkullsInSession = 0;  // since the game was started
};

}  // namespace Trazzle
