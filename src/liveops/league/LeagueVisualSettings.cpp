#include "liveops/league/LeagueVisualSettings.h"

#include <algorithm>

#include "game/IngameData.h"
#include "levels/looks/ShooterSkinsSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<LeagueVisualSettings> settings("LeagueVisualSettings");

namespace {

// The picture of the first record with that key.
template <class Record, class Key>
Engine::Sprite* FindSprite(const std::vector<Record>& records, Key Record::*key, Key value) {
    const auto found = std::ranges::find(records, value, key);
    return found == records.end() ? nullptr : found->sprite.Get();
}

}  // namespace

void LeagueVisualData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(enabledLeagueIconSprite, strokeLeagueIconSprite, headerText, uiLeagueLeaderBoardElemenIconsDatas);
}

void UiLeagueLeaderBoardElementData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(ownerType, uiLeagueLeaderBoardElemenCurrencyData, uiLeagueLeaderBoardElementChestData);
}

void LeagueVisualSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    FIELDS(uiLeagueLeaderBoardElementData, elementsMoveAnimation, elementsMoveSizeAnimation, elementsSkullsAnimation,
           startElementsMoveDelay, playerElementMoveScaleAnimation, scrollLeagueChangeAnimation,
           scrollLeagueChangeSwipeAnimation, leagueChangeStrokeAlphaAnimation, leagueIconMinScale,
           enterNameTextScaleAnimation, enterNameTextColorAnimation);
}

Engine::Sprite* LeagueVisualSettings::FindEnabledLeagueIconSprite(LeagueType league) const {
    const Data* found = FindData(league);
    return found ? found->enabledLeagueIconSprite.Get() : nullptr;
}

Engine::Sprite* LeagueVisualSettings::FindStrokeLeagueIconSprite(LeagueType league) const {
    const Data* found = FindData(league);
    return found ? found->strokeLeagueIconSprite.Get() : nullptr;
}

std::string LeagueVisualSettings::FindHeaderKey(LeagueType league) const {
    const Data* found = FindData(league);
    return found ? found->headerText : std::string();
}

Engine::Sprite* LeagueVisualSettings::FindElementLeagueIconSprite(LeagueType league,
                                                                  LeaderBordItemType ownerType) const {
    const Data* found = FindData(league);
    return found ? FindSprite(found->uiLeagueLeaderBoardElemenIconsDatas, &LeagueVisualData::ElementIcon::ownerType,
                              ownerType)
                 : nullptr;
}

Engine::Sprite* LeagueVisualSettings::FindShooterIconSprite(ShooterSkinType skin) const {
    return IngameData::Settings().shooterSkinsSettings->GetSkinUiSprite(skin);
}

const UiLeagueLeaderBoardElementData* LeagueVisualSettings::FindData(LeaderBordItemType ownerType) const {
    const auto found =
        std::ranges::find(uiLeagueLeaderBoardElementData, ownerType, &UiLeagueLeaderBoardElementData::ownerType);
    if (found != uiLeagueLeaderBoardElementData.end()) return &*found;
    Modules::General::CustomDebug::LogWarningFormat("No data found for {0} in {1}", ownerType, Name());
    return nullptr;
}

Engine::Sprite* LeagueVisualSettings::FindChestIconSprite(LeaderBordItemType ownerType, ChestType chestType) const {
    const UiLeagueLeaderBoardElementData* found = FindData(ownerType);
    return found ? FindSprite(found->uiLeagueLeaderBoardElementChestData,
                              &UiLeagueLeaderBoardElementData::Chest::chestType, chestType)
                 : nullptr;
}

Engine::Sprite* LeagueVisualSettings::FindCurrencyTypeIconSprite(LeaderBordItemType ownerType,
                                                                 CurrencyType currencyType) const {
    const UiLeagueLeaderBoardElementData* found = FindData(ownerType);
    return found ? FindSprite(found->uiLeagueLeaderBoardElemenCurrencyData,
                              &UiLeagueLeaderBoardElementData::Currency::currencyType, currencyType)
                 : nullptr;
}

}  // namespace Trazzle
