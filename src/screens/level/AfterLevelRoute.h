#pragma once

#include <optional>
#include <vector>

#include "engine/base/Action.h"
#include "game/player/PlayerRoomData.h"

namespace Trazzle {

class MansionRewardPackSettings;
class PlayerMansionData;
class UiBoltwingMapScreen;
enum class GameMode;

// Leads the player on from the result of a level: to the events that call, to the menu, or to the next level.
class AfterLevelRoute final : public Engine::Tracked {
public:
    enum class Stop { SeasonEvent, LeaderBoard, Map, Mansion, Menu, NextLevel };
    struct Calls {
        bool seasonEvent = false;
        bool leaderBoard = false;
        bool map = false;
        bool mansion = false;
        bool menu = false;
    };
    // Each leads to the next one when the player closes it.
    static std::vector<Stop> FindStops(const Calls& calls);

    // Something in the mansion that the player can complete with his hammers, and has not been led to yet.
    struct MansionObject {
        int roomIndex = 0;
        MansionRoomObjectType type = MansionRoomObjectType::None;
    };
    static std::optional<MansionObject> FindMansionObject(PlayerMansionData& mansion,
                                                          const MansionRewardPackSettings& settings, float hammers);

    // While the level is still there.
    void Plan();
    // When it is gone.
    void Start();

    static void ShowMenu(GameMode mode);
    // Nothing, and the menu instead, when there is no map.
    static UiBoltwingMapScreen* ShowMap();
    static void PlayNextLevel();

private:
    void GoOn();
    void ShowSeasonEvent(const Engine::Action<>& next);
    static void ShowWayOnMap();
    void ShowMansion();

    Calls calls;
    std::optional<MansionObject> mansionObject;
    std::vector<Stop> stops;  // to come, the next one last
};

}  // namespace Trazzle
