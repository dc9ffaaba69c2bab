#include "liveops/mansion/MansionAfterLevel.h"

#include "EngineTest.h"
#include "game/player/PlayerMansionData.h"
#include "liveops/mansion/MansionRewardPackSettings.h"

using namespace Trazzle;
using enum MansionRoomObjectType;

namespace {

class MansionObjectTest : public EngineTest {
protected:
    MansionObjectTest() {
        settings.roomObjectsData = {{Table, 3}, {Target, 5}, {Pole, 2}};
        for (const int room : {1, 2}) mansion.OpenRoom(room);
        mansion.FindMansionRoomData(0)->WriteAvailableObjects({Pole});
        mansion.FindMansionRoomData(1)->WriteAvailableObjects({Target, Table});
        mansion.FindMansionRoomData(2)->WriteAvailableObjects({Pole});
        mansion.UpgradeMansionRoomObject(1, Table);
    }
    MansionRoomObjectType Find(float hammers) {
        const auto found = MansionAfterLevel::FindObject(mansion, settings, hammers);
        return found ? found->type : None;
    }

    PlayerMansionData mansion;
    MansionRewardPackSettings settings;
};

TEST_F(MansionObjectTest, IsTheFirstOneThatTheHammersComplete) {
    EXPECT_EQ(Find(1), None);
    EXPECT_EQ(Find(2), Table) << "one of its three upgrades is done";
    EXPECT_EQ(Find(5), Target);
}

TEST_F(MansionObjectTest, CallsThePlayerOnce) {
    mansion.MarkObjectUpgradeHardEntered(1, Table);
    EXPECT_EQ(Find(2), Pole);
    mansion.MarkRoomCompleted(2);
    EXPECT_EQ(Find(2), None) << "the first room is closed";
}

}  // namespace
