#include "levels/order/LevelOrderService.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "screens/popups/ExitGamePopup.h"
#include "screens/sheet/Sheet.h"
#include "screens/tutorials/TutorialScreen.h"
#include "uikit/core/UiManager.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

class LevelSheet : public Sheet {
protected:
    // With so much of everything that may lie on the way.
    static void End(LevelResult result, float found = 0) {
        // A level may have several stages.
        for (int i = 0; i < 4 && !IsOpen(Result); ++i) {
            for (const CurrencyType type :
                 {CurrencyType::Premium, CurrencyType::Skulls, CurrencyType::SeasonEventPoints,
                  CurrencyType::MansionHammers, CurrencyType::RollBones})
                LevelProgressObserver::TriggerCurrencyCollect(type, found);
            LevelsManager::Instance()->CompleteLevel(result);
            WaitFor([] { return IsOpen(Result); });
        }
        ASSERT_TRUE(IsOpen(Result));
        Play(2.5);
    }
    static void Begin(int index) {
        Screens().HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, index);
        LevelsManager::Instance()->PlayLevel();
    }
    static void PlayLevel(int index) {
        Begin(index);
        Open(Ingame);
    }
};
IN_EVERY_LANGUAGE(LevelSheet);

}  // namespace

TEST_P(LevelSheet, Level) {
    Play(1);
    Look("first");
    Press(Ingame, "Head/Pause");
    Play(1);
    Look("pause");
    Press(Result, "Body/Pause/Buttons/Resume");
    Play(1);
    End(LevelResult::Lose);
    Look("lost");
    PlayLevel(0);
    End(LevelResult::Complete);
    Look("won");
    PlayLevel(11);
    OwnCoinsAndGems(1234567, 98765);
    Look("rich");
    Modules::General::CustomPlayerPrefs::SetFloat("current_skin_progress", 0.95f);
    End(LevelResult::Complete, 12);
    Look("won_rich");
    Press(Result, "Body/Complete/Buttons/Next");
    if (WaitFor([] { return IsOpen(Result) && FindNode(Result, "Body/Skin").IsActive(); })) {
        Play(2);
        Look("new_look");
    }
    OwnAllLooks();
    PlayLevel(12);
    End(LevelResult::Complete);
    Look("won_owning_all");
}

// What is asked of the player in a new kind of level.
TEST_P(LevelSheet, Lessons) {
    const ILevelOrderService& order = GameServices::Instance()->LevelOrderService();
    for (const char* kind : {"bonus", "boss"}) {
        int index = 0;
        while (order.FindDataWithoutOverflowCheck(GameMode::Draw, index)->NameId.find(kind) == std::string::npos)
            ++index;
        Look(kind, [index] {
            Begin(index);
            Play(3.5);
        });
    }
}

// The buttons of events that have not begun tell what they wait for.
TEST_P(LevelSheet, MenuBeforeEvents) {
    Modules::General::CustomPlayerPrefs::SetBool("was_spin_propose_tutorial_shown", true);
    FinishLevels(12);
    Proposals().SeasonEventProposeController().AttemptStartProposal();
    Proposals().SeasonEventProposeController().MarkForceProposed();
    OpenMenu();
    Look("days");
    PassHours(48);
    Look("levels");
}

TEST_P(LevelSheet, Messages) {
    Play(1);
    for (const Ui::OkPopupType type : Engine::ValuesOf<Ui::OkPopupType>()) {
        if (type == Ui::OkPopupType::None) continue;
        Screens().HideAll(true);
        Screens().ShowPopup(type);
        Play(1);
        Look(std::string(Engine::NameOf(type)));
    }
    for (const ScreenType type : {Settings, LoadingScreen, BonusLevelPropose, RateUsFeedbackScreen}) {
        Open(type);
        Look(std::string(Engine::NameOf(type)));
    }
    for (const TutorialType type :
         {TutorialType::Shotgun, TutorialType::Gravitygun, TutorialType::Portalgun, TutorialType::BoltwingSniper}) {
        dynamic_cast<TutorialScreen*>(Open(ScreenType::Tutorial))->Initialize(type, nullptr);
        Play(1);
        Look(Engine::Format("lesson_{0}", type));
    }
    OpenMenu();
    for (const bool isDiskFull : {false, true}) {
        Engine::PreferenceStore::OnNotSaved.Raise(isDiskFull);
        Play(0.5);
        Look(isDiskFull ? "disk_full" : "not_saved");
        Frames(610, 0.1);
    }
    Ui::ExitGamePopup::ShowScreen();
    Play(1);
    Look("leaving");
}
