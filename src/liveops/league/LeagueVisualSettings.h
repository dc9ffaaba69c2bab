#pragma once

#include "engine/render/Sprite.h"
#include "game/content/SettingsAssetData.h"
#include "game/player/CurrencyType.h"
#include "game/types/LeagueType.h"
#include "liveops/league/LeaderBoardItem.h"
#include "meta/rewards/ChestSettings.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How one league looks.
struct LeagueVisualData : Levels::SettingsAssetBaseData<LeagueType> {
    // The small icon on a row of the board.
    struct ElementIcon {
        LeaderBordItemType ownerType = LeaderBordItemType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(ownerType, sprite); }
    };

    Engine::Ref<Engine::Sprite> enabledLeagueIconSprite;
    Engine::Ref<Engine::Sprite> strokeLeagueIconSprite;  // lies around the icon
    std::string headerText;
    std::vector<ElementIcon> uiLeagueLeaderBoardElemenIconsDatas;

    void Fields(Engine::FieldVisitor& visit);
};

// The pictures of the rewards on the rows of the player, or of the others.
struct UiLeagueLeaderBoardElementData {
    struct Currency {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, sprite); }
    };
    struct Chest {
        ChestType chestType = ChestType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(chestType, sprite); }
    };

    LeaderBordItemType ownerType = LeaderBordItemType::None;
    std::vector<Currency> uiLeagueLeaderBoardElemenCurrencyData;
    std::vector<Chest> uiLeagueLeaderBoardElementChestData;

    void Fields(Engine::FieldVisitor& visit);
};

// The looks and movements of all screens of the league.
class LeagueVisualSettings final : public Levels::SettingsAssetData<LeagueVisualData> {
public:
    using Data = LeagueVisualData;

    // The board: the player's row on its way to another place, and its skulls.
    VectorAnimation elementsMoveAnimation;
    FactorAnimation elementsMoveSizeAnimation;
    NumberAnimation elementsSkullsAnimation;
    float startElementsMoveDelay = 0;  // seconds
    VectorAnimation playerElementMoveScaleAnimation;

    // The change of the league.
    VectorAnimation scrollLeagueChangeAnimation;  // its end is the place at which a league stands in the middle
    FactorAnimation scrollLeagueChangeSwipeAnimation;
    FactorAnimation leagueChangeStrokeAlphaAnimation;
    float leagueIconMinScale = 0.5f;  // of those that don't stand in the middle

    // The question for the player's name.
    VectorAnimation enterNameTextScaleAnimation;
    ColorAnimation enterNameTextColorAnimation;

    // Each gives nothing when there is none.
    Engine::Sprite* FindEnabledLeagueIconSprite(LeagueType league) const;
    Engine::Sprite* FindStrokeLeagueIconSprite(LeagueType league) const;
    std::string FindHeaderKey(LeagueType league) const;
    Engine::Sprite* FindElementLeagueIconSprite(LeagueType league, LeaderBordItemType ownerType) const;
    Engine::Sprite* FindShooterIconSprite(ShooterSkinType skin) const;
    using SettingsAssetData::FindData;
    const UiLeagueLeaderBoardElementData* FindData(LeaderBordItemType ownerType) const;
    Engine::Sprite* FindChestIconSprite(LeaderBordItemType ownerType, ChestType chestType) const;
    Engine::Sprite* FindCurrencyTypeIconSprite(LeaderBordItemType ownerType, CurrencyType currencyType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<UiLeagueLeaderBoardElementData> uiLeagueLeaderBoardElementData;
};

}  // namespace Trazzle
