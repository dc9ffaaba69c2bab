#include "engine/render/Image.h"
#include "engine/render/ParticleSystem.h"
#include "meta/rewards/Rewards.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "screens/RoadTest.h"

using namespace Trazzle;

namespace {

// The stage on which a new look is seen first.
class NewLookTest : public RoadTest {
protected:
    template <class Reward, class Look>
    static Engine::Node& Show(Look look) {
        Ui::UiScreenManager::Instance()->HideAll(true);
        auto* screen =
            dynamic_cast<UiRewardReceiveScreen*>(Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::SpinReward));
        const auto reward = std::make_shared<Reward>();
        reward->skinType = look;
        screen->SetupReward(RewardRef(reward));
        Play(2);
        return screen->Owner();
    }
    // In the same moment, with only some parts of it.
    static Engine::Image PictureWith(Engine::Node& sign, bool hasSign, Engine::Node& figure, bool hasFigure) {
        sign.Get<Engine::RectTransform>()->SetAnchoredPosition(hasSign ? place : aside);
        figure.Get<Engine::RectTransform>()->SetAnchoredPosition(hasFigure ? Engine::Vector2() : aside);
        Frames(1, 0);
        return Engine::Graphics::Picture();
    }
    static constexpr Engine::Vector2 aside{9000, 0};
    static inline Engine::Vector2 place;
};

TEST_F(NewLookTest, TheSignCoversNoHat) {
    for (const ShooterSkinType look : Engine::ValuesOf<ShooterSkinType>()) {
        if (look == ShooterSkinType::None) continue;
        Engine::Node& stage = Show<ShooterSkinReward>(look);
        Film("new_" + Engine::NameOf(look), 1, 0);
        Engine::Node& sign = *stage.Find("Body/Single/New");
        Engine::Node& figure = *stage.Find("Body/Single/Fall/Shooter");
        place = sign.Get<Engine::RectTransform>()->AnchoredPosition();
        const Engine::Image empty = PictureWith(sign, false, figure, false);
        const Engine::Image withSign = PictureWith(sign, true, figure, false);
        const Engine::Image withFigure = PictureWith(sign, false, figure, true);
        // A page of pictures may be kept smaller until more of it is seen; nobody sees that, nor does this.
        const auto isOther = [&](const Engine::Image& picture, size_t i) {
            return std::abs(picture.pixels[i] - empty.pixels[i]) > 8;
        };
        int covered = 0;
        for (size_t i = 0; i < empty.pixels.size(); ++i) covered += isOther(withSign, i) && isOther(withFigure, i);
        EXPECT_LE(covered, 20) << Engine::NameOf(look);
    }
}

// Its cloud sinks onto the plate at times.
TEST_F(NewLookTest, TheCatLeavesItsNameToBeRead) {
    Engine::Node& stage = Show<PetSkinReward>(PetSkinType::PartyCat);
    Engine::Node& name = *stage.Find("Body/Single/Name/Label");
    Engine::Node& cat = *stage.Find("Body/Single/Fall/Pet");
    place = name.Get<Engine::RectTransform>()->AnchoredPosition();
    for (int moment = 0; moment < 8; ++moment, Play(0.3)) {
        const Engine::Image empty = PictureWith(name, false, cat, false);
        const Engine::Image withName = PictureWith(name, true, cat, false);
        const Engine::Image withBoth = PictureWith(name, true, cat, true);
        int covered = 0;
        for (size_t i = 0; i < empty.pixels.size(); ++i)
            covered += withName.pixels[i] != empty.pixels[i] && std::abs(withBoth.pixels[i] - withName.pixels[i]) > 8;
        EXPECT_LE(covered, 20) << "moment " << moment;
    }
}

// Also on top of the menu and the wheel that has brought it.
TEST_F(NewLookTest, ItsLightShinesInFrontOfTheStage) {
    Ui::UiScreenManager& screens = *Ui::UiScreenManager::Instance();
    screens.HideAll(true);
    screens.ShowScreen(ScreenType::MainMenu);
    screens.ShowScreen(ScreenType::Settings);
    const auto reward = std::make_shared<ShooterSkinReward>();
    reward->skinType = ShooterSkinType::Jester;
    const auto setup = [reward](UiRewardReceiveScreen& screen) { screen.SetupReward(RewardRef(reward)); };
    UiRewardReceiveScreen::Present("FxGUICharacterOpenShine", setup, {});
    Play(1);
    const auto* screen = screens.LoadedScreen<AnimatorScreen>(ScreenType::SpinReward);
    const auto light = screen->Owner().GetAllBelow<Engine::ParticleSystem>();
    ASSERT_FALSE(light.empty());
    for (const auto* part : light) EXPECT_GT(part->SortingOrder(), screen->SortingOrder());
}

}  // namespace
