#pragma once

#include "engine/storage/SettingsAsset.h"
#include "game/types/LeagueType.h"
#include "liveops/league/LeaderBoardItem.h"

namespace Trazzle {

// Who plays against the player in each league, and how well.
class BotSettings final : public Engine::SettingsAsset {
public:
    struct BotData {
        std::string id;  // one of its own for each bot of a league
        BotType type = BotType::VeryLow;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(id, type); }
    };

    float defaultPlayerTimeFactor = 10;  // skulls in a cycle, before the player has earned any
    float randomSigma = 1;               // of each gain
    int cycleTimeSec = 60;
    int countBotsPerSession = 5;  // that play while the player does

    const std::vector<BotData>& GetBots(LeagueType league) const;
    int GetStartSkullMin(LeagueType league) const;
    // Never reached.
    int GetStartSkullMax(LeagueType league) const;
    float GetDifficultyFactor(BotType botType) const;
    // Nothing when all names are in use.
    std::string RandomNickname(const std::vector<std::string>& usedNames) const;
    ShooterSkinType RandomBotSkinType(BotType botType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct BotTypeInfo {
        BotType botType = BotType::VeryLow;
        float difficultyFactor = 1;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(botType, difficultyFactor); }
    };
    struct Data {
        LeagueType leagueType = LeagueType::None;
        int botStartSkullMin = 0;
        int botStartSkullMax = 0;
        std::vector<BotData> bots;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(leagueType, botStartSkullMin, botStartSkullMax, bots); }
    };
    const Data& Find(LeagueType league) const;

    std::vector<BotTypeInfo> botTypeInfo;
    std::vector<Data> data;
    std::vector<ShooterSkinType> loserBotSkinTypes;
    std::vector<BotType> loserBotTypes;
    std::vector<std::string> nicknames;
};

}  // namespace Trazzle
