#include <gmock/gmock.h>

#include "core/platform/PlatformBridges.h"
#include "engine/ui/InputField.h"
#include "meta/hunt/UiBonusLevelProposeScreen.h"
#include "screens/RoadTest.h"
#include "screens/popups/FeedbackValidator.h"

using namespace Engine;
using namespace Trazzle;
using Ui::FeedbackValidator;
using Ui::UiScreenManager;
using Error = FeedbackValidator::Error;

TEST(FeedbackValidatorTest, KnowsNames) {
    const struct {
        const char* typed;
        Error error;
        const char* name;
    } cases[] = {{"  ab ", Error::TooShort, ""},     {"a  b c", Error::None, "a b c"},
                 {"a  b   c", Error::None, "a b c"}, {"abc!", Error::BadFormat, ""},
                 {" \t ", Error::IsEmpty, ""},       {"Ann-Lee_7", Error::None, "Ann-Lee_7"},
                 {"Анна", Error::BadFormat, ""},     {"", Error::IsEmpty, ""}};
    for (const auto& each : cases) {
        std::string name = "before";
        EXPECT_EQ(FeedbackValidator::TryGetName(each.typed, name), each.error) << each.typed;
        EXPECT_EQ(name, each.name);
    }
}

namespace {

class AskingPopupsTest : public RoadTest {
protected:
    static constexpr ScreenType bonus = ScreenType::BonusLevelPropose;
    static constexpr ScreenType rate = ScreenType::RateUsFeedbackScreen;

    void SetUp() override {
        RoadTest::SetUp();
        UiScreenManager::Instance()->HideAll(true);
    }
    static void Open(ScreenType type) {
        ASSERT_TRUE(UiScreenManager::Instance()->ShowScreen(type));
        Play(0.5);
    }
    static void OpenRating() {
        if (!IsOpen(rate)) Open(rate);
    }
    static bool IsShown(const std::string& part) { return FindNode(rate, ("Body/Window/" + part).c_str()).IsActive(); }
    static bool HasGone(ScreenType type) {
        Play(0.6);
        return !IsOpen(type);
    }
};

}  // namespace

TEST_F(AskingPopupsTest, BonusLevelIsOfferedAndRemembersTheAnswer) {
    bool wasAccepted = false;
    const auto read = [&](AnimatorView& view) {
        wasAccepted = dynamic_cast<Ui::UiBonusLevelProposeScreen&>(view).WasProposeAccepted();
    };
    const auto open = [&] { return UiScreenManager::Instance()->ShowScreen(bonus, {}, read); };
    ASSERT_TRUE(open());
    Play(0.5);
    EXPECT_FALSE(FindNode(bonus, "Body/Video").IsActive());
    EXPECT_FALSE(FindNode(bonus, "Body/Close").IsActive());
    FilmInEveryWindow("bonus_propose");
    Press(bonus, "Body/Free");
    EXPECT_TRUE(HasGone(bonus));
    EXPECT_TRUE(wasAccepted);

    ASSERT_TRUE(open());
    Play(0.5);
    Find(bonus, "Body/Close").Click();
    EXPECT_TRUE(HasGone(bonus));
    EXPECT_FALSE(wasAccepted);

    using Result = Ui::RewardedVideoButton::AdActionResultType;
    ASSERT_TRUE(open());
    Play(0.5);
    auto& video = *FindNode(bonus, "Body/Video").Get<Ui::RewardedVideoButton>();
    for (const Result result : {Result::Error, Result::Skip, Result::NoInternet}) video.OnVideoShowEnded.Raise(result);
    EXPECT_FALSE(HasGone(bonus)) << "nothing was seen to its end";
    video.OnVideoShowEnded.Raise(Result::Success);
    EXPECT_TRUE(HasGone(bonus));
    EXPECT_TRUE(wasAccepted);
}

TEST_F(AskingPopupsTest, FewStarsEndTheQuestionManyLeadToTheStore) {
    for (int stars = 1; stars <= 5; ++stars) {
        OpenRating();
        EXPECT_TRUE(IsShown("RateGrey") || stars == 5);
        Press(rate, ("Body/Window/Stars/Star" + std::to_string(stars - 1)).c_str());
        for (int i = 0; i < 5; ++i) EXPECT_EQ(IsShown("Stars/Star" + std::to_string(i) + "/Look/Fill"), i < stars);
        if (stars == 4) FilmInEveryWindow("rate_us");
        Press(rate, "Body/Window/Rate");
        EXPECT_EQ(HasGone(rate), stars <= 3) << stars;
    }
    Modules::General::LLApplicationStateRegister::ApplicationChangedState(false);
    EXPECT_FALSE(HasGone(rate)) << "the player is in the store";
    Modules::General::LLApplicationStateRegister::ApplicationChangedState(true);
    EXPECT_TRUE(HasGone(rate));
}

TEST_F(AskingPopupsTest, FieldTakesBackWhatItCannotUse) {
    OpenRating();
    auto& field = *FindNode(rate, "Body/Window/Field").Get<InputField>();
    EXPECT_TRUE(IsShown("SendGrey"));
    for (const char* typed : {"more  cats", "more cats!", "кот"}) {
        field.SetText("more cats");
        field.SetText(typed);
        EXPECT_EQ(field.Text(), "more cats");
    }
    field.SetText(std::string(1001, 'a'));
    EXPECT_EQ(field.Text(), "more cats");
    EXPECT_FALSE(IsShown("Field/Placeholder"));
    field.SetText("");
    EXPECT_TRUE(IsShown("SendGrey"));

    const Node& window = FindNode(rate, "Body/Window");
    const float rest = window.LocalPosition().y;
    EventSystem::Current()->Select(&field.Owner());
    Play(0.6);
    EXPECT_GT(window.LocalPosition().y, rest + 100) << "above the keyboard";
    field.SetText("cats");
    Film("rate_us_typing", 1, 0);
    Press(rate, "Body/Window/Send");
    EXPECT_TRUE(HasGone(rate));
}
