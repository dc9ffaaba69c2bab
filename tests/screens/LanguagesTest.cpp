#include "RoadTest.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/text/Localization.h"
#include "engine/ui/UiText.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "meta/ProposalsLoader.h"
#include "meta/rewards/Rewards.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "meta/roulette/SpinRouletteController.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "screens/popups/ExitGamePopup.h"
#include "screens/tutorials/TutorialScreen.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class LanguagesTest : public RoadTest, public testing::WithParamInterface<const char*> {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        Localization::SetLanguage(GetParam());
        ASSERT_EQ(Localization::Language(), GetParam());
    }
    // What code has written, too.
    static void ExpectToFit(const std::string& screen) {
        Film(screen + "_" + GetParam(), 1, 0.1);
        for (const UiText* text : Scene::FindAll<UiText>()) {
            const Vector2 room = text->Box().Size();
            const Rect lines = text->Lines().Bounds();
            EXPECT_TRUE(lines.width <= room.x + 1 && lines.height <= room.y + 1)
                << screen << ": " << text->Owner().Name() << ": " << text->Text() << " takes " << lines.width << " x "
                << lines.height << " of " << room.x << " x " << room.y;
        }
    }
    static Ui::UiScreenManager& Screens() { return *Ui::UiScreenManager::Instance(); }
    static AnimatorScreen* Open(ScreenType type) {
        Screens().HideAll(true);
        AnimatorScreen* screen = Screens().ShowScreen(type);
        Play(1);
        return screen;
    }
};

}  // namespace

TEST_P(LanguagesTest, TheTextsOfEveryScreenFitTheirFrames) {
    Play(1);
    ExpectToFit("level");
    for (const LevelResult result : {LevelResult::Complete, LevelResult::Lose}) {
        LevelsManager::Instance()->CompleteLevel(result);
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
        Play(2);
        ExpectToFit(NameOf(result));
        Screens().HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, 1);
        LevelsManager::Instance()->PlayLevel();
        Open(ScreenType::Ingame);
    }
    for (const ScreenType type : {ScreenType::MainMenu, ScreenType::Settings, ScreenType::LoadingScreen}) {
        Open(type);
        ExpectToFit(NameOf(type));
    }
    for (const Ui::OkPopupType type : ValuesOf<Ui::OkPopupType>()) {
        if (type == Ui::OkPopupType::None) continue;
        Screens().HideAll(true);
        Screens().ShowPopup(type);
        Play(1);
        ExpectToFit(NameOf(type));
    }
    for (const TutorialType type :
         {TutorialType::Shotgun, TutorialType::Gravitygun, TutorialType::Portalgun, TutorialType::BoltwingSniper}) {
        dynamic_cast<TutorialScreen*>(Open(ScreenType::Tutorial))->Initialize(type, nullptr);
        Play(1);
        ExpectToFit("Tutorial" + std::string(NameOf(type)));
    }
    Screens().HideAll(true);
    Ui::ExitGamePopup::ShowScreen();
    Play(1);
    ExpectToFit("ExitGame");
}

TEST_P(LanguagesTest, TheTextsOfAPauseAndANewLookFitTheirFrames) {
    Play(1);
    Press(ScreenType::Ingame, "Head/Pause");
    Play(2);
    ASSERT_EQ(State(), LevelState::Paused);
    ExpectToFit("Pause");
    Press(ScreenType::Result, "Body/Pause/Buttons/Resume");
    ASSERT_TRUE(WaitFor([] { return State() == LevelState::Playing; }));
    Modules::General::CustomPlayerPrefs::SetFloat("current_skin_progress", 0.95f);
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
    Play(2);
    Press(ScreenType::Result, "Body/Complete/Buttons/Next");
    ASSERT_TRUE(WaitFor([] { return FindNode(ScreenType::Result, "Body/Skin").IsActive(); }));
    Play(2);
    ExpectToFit("NewLook");
}

// The wheel, what is won, shelves, boxes and the strength tester.
TEST_P(LanguagesTest, TheTextsOfEveryPrizeFitTheirFrames) {
    Screens().HideAll(true);
    Proposals().SpinRouletteController().InstantPropose({}, IngameData::Settings().spinRouletteSettings.Get(), 0, {});
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinRoulette); }));
    Play(2);
    ExpectToFit("SpinRoulette");
    const Rewards won = {std::make_shared<CurrencyReward>(CurrencyType::Simple, 1000.0f),
                         std::make_shared<ShooterSkinReward>(ShooterSkinType::Knight)};
    for (const bool isOneLook : {true, false}) {
        Screens().HideAll(true);
        const auto setup = [&](UiRewardReceiveScreen& screen) {
            isOneLook ? screen.SetupReward(won[1]) : screen.SetupReward(won);
        };
        UiRewardReceiveScreen::Present("FxGUICharacterOpenShine", setup, {});
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinReward); }));
        Play(3);
        ExpectToFit(isOneLook ? "SpinReward" : "SpinRewards");
    }
    ProposalsLoader& loader = GameServices::Instance()->ProposalsLoader();
    const std::pair<ScreenType, void (ProposalsLoader::*)(GameMode)> offers[] = {
        {ScreenType::ShopResult, &ProposalsLoader::ShopResultInstantShow},
        {ScreenType::PremiumShopResult, &ProposalsLoader::PremiumShopInstantShow},
        {ScreenType::Roulette, &ProposalsLoader::RouletteInstantShow},
        {ScreenType::ForceMeter, &ProposalsLoader::ForcemeterInstantShow}};
    for (const auto& [type, show] : offers) {
        Screens().HideAll(true);
        (loader.*show)(GameMode::Draw);
        ASSERT_TRUE(WaitFor([type = type] { return IsOpen(type); })) << NameOf(type);
        Play(4);
        ExpectToFit(NameOf(type));
    }
}

INSTANTIATE_TEST_SUITE_P(All, LanguagesTest, testing::Values("English", "Chinese", "Russian"));
