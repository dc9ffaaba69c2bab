/*
 * Answers which bots a league has, how many skulls they may start with, how hard they play and
 * what they are called and wear. The getters for a league go through Find, and the random picks
 * first narrow a list and then draw from it. Where no record fits there is a fallback and no
 * error: an empty league, or a difficulty of 1.
 */
#include "liveops/league/BotSettings.h"

#include <algorithm>

#include "core/ext/CollectionExtensions.h"
#include "game/MazewickDevContentBase.h"

namespace Trazzle {

using Modules::General::ArrayExtension;

static const Engine::SettingsClass<BotSettings> botSettings("BotSettings");

// An empty record for a league without one.
const BotSettings::Data& BotSettings::Find(LeagueType league) const {
    // Static, because GetBots returns a reference into it that has to outlive the call.
    static const Data nobody;
    const auto found = std::ranges::find(data, league, &Data::leagueType);
    return found != data.end() ? *found : nobody;
}

const std::vector<BotSettings::BotData>& BotSettings::GetBots(LeagueType league) const { return Find(league).bots; }
int BotSettings::GetStartSkullMin(LeagueType league) const { return Find(league).botStartSkullMin; }
int BotSettings::GetStartSkullMax(LeagueType league) const { return Find(league).botStartSkullMax; }

float BotSettings::GetDifficultyFactor(BotType botType) const {
    const auto found = std::ranges::find(botTypeInfo, botType, &BotTypeInfo::botType);
    return found != botTypeInfo.end() ? found->difficultyFactor : 1;
}

std::string BotSettings::RandomNickname(const std::vector<std::string>& usedNames) const {
    std::vector<std::string> names;
    // Only free names are gathered, so a single draw is enough, however few are left.
    std::ranges::copy_if(nicknames, std::back_inserter(names), [&usedNames](const std::string& name) {
        return std::ranges::find(usedNames, name) == usedNames.end();
    });
    return ArrayExtension::RandomObject(names);
}

ShooterSkinType BotSettings::RandomBotSkinType(BotType botType) const {
    // Bots of the listed types draw from a skin list of their own; the others choose among the
    // skins of the game.
    if (std::ranges::find(loserBotTypes, botType) != loserBotTypes.end())
        return ArrayExtension::RandomObject(loserBotSkinTypes);
    std::vector<ShooterSkinType> skins = Engine::ValuesOf<ShooterSkinType>();
    // None is a value of the enum like the others and would be drawn as a skin if it stayed.
    std::erase_if(skins, [](ShooterSkinType skin) {
        return skin == ShooterSkinType::None || Ua::MazewickDevContentBase::IsUaSkinType(skin);
    });
    return ArrayExtension::RandomObject(skins);
}

void BotSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(botTypeInfo, data, loserBotSkinTypes, loserBotTypes, defaultPlayerTimeFactor, randomSigma, cycleTimeSec,
           countBotsPerSession, nicknames);
}

}  // namespace Trazzle
