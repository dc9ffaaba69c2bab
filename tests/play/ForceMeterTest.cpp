#include <fstream>

#include "CampaignPlay.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/player/PlayerCurrencyData.h"
#include "meta/proposals/ProposalsLoader.h"
#include "meta/rewards/Rewards.h"
#include "meta/strength/ForceMeterController.h"
#include "meta/strength/ForceMeterRewardPackSettings.h"
#include "meta/strength/ForceMeterScreen.h"
#include "meta/strength/ForcemeterLevelObject.h"

using namespace Trazzle;

namespace {

// The strength tester between two levels.
class ForceMeterTest : public CampaignPlay {
public:
    static bool IsMeterOpen() { return IsOpen(ScreenType::ForceMeter); }
    // As a developer opens it: at once.
    static void Open() {
        Ui::UiScreenManager::Instance()->HideAll(true);
        GameServices::Instance()->ProposalsLoader().ForcemeterInstantShow(GameMode::Draw);
        ASSERT_TRUE(WaitFor(&IsMeterOpen));
        Play(1);
    }
    static std::string Belongings() {
        return Engine::Format("{0} coins, {1} gems", Currencies().GetEarnedCurrency(CurrencyType::Simple),
                              Currencies().GetEarnedCurrency(CurrencyType::Premium));
    }
};

TEST_F(ForceMeterTest, Looks) {
    Open();
    Film("meter_1", 2, 0.4);
    ASSERT_TRUE(Press("Hit"));
    Play(0.55);
    Film("meter_2", 4, 0.2);
    Play(2);
    ASSERT_TRUE(Press("Hit"));
    Play(8);
    ASSERT_TRUE(Press("Close"));
    Play(0.6);
    Film("meter_3", 4, 0.2);
    Play(2);
    ASSERT_TRUE(Press("Hit"));
    Play(8);
    ASSERT_TRUE(Press("Close"));
    Play(0.7);
    Film("meter_4", 14, 0.25);
}

}  // namespace
