#pragma once

namespace Trazzle {

class AbTestData;
class BonusLevelController;
class ICommonStatisticsService;
class ILevelControllerService;
class IProposalService;
class LevelContext;
class LevelProgress;
class PlayerCurrencyData;
class PlayerData;

// What everybody asks the game's services for, by its short name. Apart from the first two, none of it before the
// services are built.

LevelContext* Context();    // of the loaded level; nothing while there is none
LevelProgress* Progress();  // likewise
PlayerData& Player();
PlayerCurrencyData& Currencies();
ICommonStatisticsService& Statistics();
IProposalService& Proposals();
AbTestData& RemoteValues();  // of the remote tests, as they stood at the start
ILevelControllerService& Controllers();
BonusLevelController& BonusLevel();

}  // namespace Trazzle
