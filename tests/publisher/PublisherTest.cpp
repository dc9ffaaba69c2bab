#include <fstream>

#include "EngineTest.h"
#include "engine/audio/Audio.h"
#include "publisher/GameCtrl.h"
#include "publisher/sdk/ADManager.h"
#include "publisher/sdk/DesktopActivity.h"
#include "publisher/sdk/Managers.h"

using namespace Vq;

namespace {

class PublisherTest : public EngineTest {};

}  // namespace

TEST_F(PublisherTest, AnswersEveryAdvertisementOnceAndBringsTheSoundBack) {
    std::vector<Engine::Action<bool>> open;
    DesktopActivity::SetPresenter(
        [&open](const std::string&, Engine::Action<bool> finished) { open.push_back(finished); });
    std::string told;
    const auto tell = [&told](char who) {
        return ADManager::Finished([&told, who](bool isWatched) { (told += who) += isWatched ? '+' : '-'; });
    };
    ADManager& ads = ADManager::Instance();
    ads.OpenAd("video", tell('a'));
    ads.OpenAd("other", tell('b'));
    EXPECT_TRUE(Engine::Audio::IsPaused());
    open[0](true);
    EXPECT_EQ(told, "");
    Frames(1);
    EXPECT_EQ(told, "a+");
    EXPECT_TRUE(Engine::Audio::IsPaused());
    open[1](false);
    open[1](false);
    Frames(1);
    EXPECT_EQ(told, "a+b-");
    EXPECT_FALSE(Engine::Audio::IsPaused());
}

TEST_F(PublisherTest, TakesUserInformationWithAnyCharacters) {
    std::string information;
    SocialManager::Instance().GetUserInfo(
        1, [&](bool isKnown, const std::string& text) { information = isKnown ? text : "unknown"; });
    SocialManager::Instance().GetUserInfoCallBack("{\"name\":\"a#b\"}#true");
    EXPECT_EQ(information, "{\"name\":\"a#b\"}");
}

TEST_F(PublisherTest, AppliesChannelAndConfiguration) {
    std::ofstream(folder + "/publisher.json") << R"({"channel":"my_testad","projectId":"1"})";
    int loaded = 0;
    Qe::GameCtrl::inst().LoadGame([&loaded] { ++loaded; });
    EXPECT_EQ(loaded, 0);
    Frames(2);
    EXPECT_EQ(loaded, 1);
    EXPECT_TRUE(Qe::GameTest::isEnabled);
    EXPECT_TRUE(Qe::GameTest::isSkipVideoAd);
    Qe::GameCtrl::inst().LoadGame([&loaded] { ++loaded; });
    EXPECT_EQ(loaded, 2);
}

TEST_F(PublisherTest, EmptiesOnlyItsOwnFolder) {
    std::ofstream(folder + "/old.json") << "old";
    Qe::GameData::SetInt("coins", 5);
    Qe::GameTest::ResetGameData();
    EXPECT_FALSE(std::filesystem::exists(folder + "/old.json"));
    EXPECT_EQ(Qe::GameData::GetInt("coins"), 0);
    EXPECT_TRUE(Engine::Application::IsQuitting());
}
