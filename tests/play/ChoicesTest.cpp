#include <csignal>

#include "PlayTest.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/board/MonopolyProposeController.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/sounds/SoundManager.h"

using namespace Trazzle;

namespace {

PlayerLiveOpsLeagueData& League() {
    return GameServices::Instance()->PlayerStatisticService().PlayerLiveOpsLeagueData();
}

struct Choice {
    const char* name;
    void (*make)();
    bool (*isMade)();
};

void PrintTo(const Choice& choice, std::ostream* out) { *out << choice.name; }

const Choice choices[] = {
    {"Costume", [] { Player().SetCurrentSkin(ShooterSkinType::Knight); },
     [] { return Player().CurrentSkin() == ShooterSkinType::Knight; }},
    {"Weapon", [] { Player().SetWeaponSkin(WeaponType::Sniper, WeaponSkinType::BananaDefault); },
     [] { return Player().GetCurrentWeaponSkin(WeaponType::Sniper) == WeaponSkinType::BananaDefault; }},
    {"Pet", [] { Player().SetCurrentPetSkin(PetSkinType::PartyCat); },
     [] { return Player().CurrentPetSkin() == PetSkinType::PartyCat; }},
    {"LeagueName", [] { League().SetNickName("Robin"); }, [] { return League().NickName() == "Robin"; }},
    {"Music",
     [] {
         SoundManager::Instance()->MuteCategory(MusicCategory::Music, true);
         SoundManager::Instance()->SaveMutedCategoriesData();
     },
     [] { return SoundManager::Instance()->IsMutedCategory(MusicCategory::Music); }},
    {"Vibration", [] { VibrationManager::SetVibrationEnabled(false); },
     [] { return !VibrationManager::IsVibrationEnabled(); }},
    {"RollingDice", [] { Proposals().MonopolyProposeController().SetIsAutoRollEnabled(true); },
     [] { return Proposals().MonopolyProposeController().IsAutoRollEnabled(); }},
};

// The game dies in the frame after a choice.
class ChoicesTest : public PlayTest, public testing::WithParamInterface<Choice> {
protected:
    ChoicesTest() : PlayTest(&ChooseAndDie) {}

    static void ChooseAndDie(const std::string& folder) {
        const auto play = [] {
            Play(2);
            Engine::PreferenceStore::Save();
            GetParam().make();
            Frames(1);
            raise(SIGKILL);
        };
        waitpid(Begin(folder, play), nullptr, 0);
    }
};

TEST_P(ChoicesTest, IsKept) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_TRUE(GetParam().isMade());
}
INSTANTIATE_TEST_SUITE_P(Each, ChoicesTest, testing::ValuesIn(choices),
                         [](const auto& choice) { return std::string(choice.param.name); });

}  // namespace
