#include <fstream>

#include "EngineTest.h"
#include "engine/audio/Audio.h"
#include "engine/net/TestServer.h"
#include "engine/render/Graphics.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"
#include "publisher/GameTJ.h"
#include "publisher/PublisherSettings.h"
#include "publisher/sdk/ADManager.h"
#include "publisher/sdk/DesktopActivity.h"
#include "publisher/sdk/Managers.h"

using namespace Vq;

namespace {

class PublisherTest : public EngineTest {
protected:
    // What the SDK was called with last.
    static std::string LastCall() {
        const DesktopActivity::Entry& entry = DesktopActivity::Log().back();
        std::string text = entry.method;
        for (const Argument& argument : entry.arguments) {
            if (const auto* number = std::get_if<int>(&argument)) text += " " + std::to_string(*number);
            if (const auto* word = std::get_if<std::string>(&argument)) text += " " + *word;
            if (const auto* map = std::get_if<Attributes>(&argument)) {
                for (const auto& [key, value] : *map) text += " " + key + ":" + value;
            }
        }
        return text;
    }
};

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

TEST_F(PublisherTest, RemovesOnlyWhatTheGameWrote) {
    std::ofstream(folder + "/ab_test_data.json") << "old";
    std::filesystem::create_directory(folder + "/ImageCache");
    std::filesystem::create_directory(folder + "/Photos");
    Qe::GameData::SetInt("coins", 5);
    Qe::GameTest::ResetGameData();
    EXPECT_FALSE(std::filesystem::exists(folder + "/ab_test_data.json"));
    EXPECT_FALSE(std::filesystem::exists(folder + "/ImageCache"));
    EXPECT_TRUE(std::filesystem::exists(folder + "/Photos"));
    EXPECT_EQ(Qe::GameData::GetInt("coins"), 0);
    EXPECT_TRUE(Engine::Application::IsQuitting());
}

TEST_F(PublisherTest, TakesTheTimeFromTheNetworkOnce) {
    TestServer server(
        [](const std::string&) { return TestServer::Reply(200, "", "Date: Sun, 07 Mar 2027 10:15:30 GMT\r\n"); });
    Qe::PublisherSettings::Instance().dateUrls = {"http://127.0.0.1:1/", server.Url()};
    Qe::GameCtrl::inst();
    Engine::DateTime time;
    EXPECT_FALSE(Qe::GameCtrl::TryGetTimeNow(time));
    EXPECT_EQ(Qe::GameCtrl::GetTimeNow(), Engine::Clock::Now());
    for (int i = 0; i < 5000 && !Qe::GameCtrl::TryGetTimeNow(time); ++i) {
        usleep(1000);
        Frames(1);
    }
    const Engine::DateTime told(2027, 3, 7, 10, 15, 30, Engine::DateTimeKind::Utc);
    EXPECT_EQ(time.ToUtc(), told);
    Engine::Clock::SetUtcNow(Engine::DateTime(2030, 1, 1));  // the player's clock counts no more
    Frames(1, 20);
    EXPECT_NEAR((Qe::GameCtrl::GetTimeNow().ToUtc() - told).TotalSeconds(), 20, 0.01);
    EXPECT_EQ(server.Requests().size(), 1u);
}

TEST_F(PublisherTest, PutsTheNativeMessageAtTheTopOfAnyScreen) {
    struct {
        int width, height;
        float rate;
        const char* expected;  // width, height, x and y
    } cases[] = {
        {1080, 1920, 1, "1040 1040 20 860"},
        {1080, 2340, 0.65f, "1040 1040 20 1280"},
        {1200, 1600, 1, "860 860 170 720"},
        {720, 1280, 0.65f, "427 427 146 833"},
    };
    for (const auto& one : cases) {
        Engine::Graphics::Resize(one.width, one.height);
        Qe::AD::OpenLoadMsg(one.rate);
        EXPECT_EQ(LastCall(), std::string("openYsAd load_msg ") + one.expected + " 1");
    }
}

TEST_F(PublisherTest, SendsOnlyStatisticsThatCanBeRead) {
    using Qe::GameTJ;
    GameTJ::CustomEvent("self_inGame", "level", "3", {"time", "45", "odd"});
    EXPECT_EQ(LastCall(), "TJCustomEvent self_inGame level:3 time:45");
    const size_t sent = DesktopActivity::Log().size();
    GameTJ::CustomEvent("self_inGame", Attributes{{"level", "3"}, {" ", "45"}});
    GameTJ::CustomEvent("self_inGame", Attributes{});
    EXPECT_EQ(DesktopActivity::Log().size(), sent);
    GameTJ::CustomEvent("app_home_show", " ");
    EXPECT_EQ(LastCall(), "TJCustomEvent app_home_show");
    GameTJ::Level_Enter(7, true);
    GameTJ::Level_Fail();
    EXPECT_EQ(LastCall(), "failLevel bonus_7 ");
}

TEST_F(PublisherTest, KeepsRecordsForThePublisher) {
    using Qe::GameConfigs, Qe::GameData;
    EXPECT_TRUE(GameData::LoadData<GameConfigs>("configs").videoPush);
    GameData::SaveData("configs", GameConfigs{.initCoin = 7, .videoPush = false, .email = "me"});
    EXPECT_EQ(GameData::GetString("configs").find("{\"initCoin\":7"), 0u);
    const auto configs = GameData::LoadData<GameConfigs>("configs");
    EXPECT_EQ(configs.initCoin, 7);
    EXPECT_FALSE(configs.videoPush);
    EXPECT_EQ(configs.email, "me");
    GameData::SetString("configs", "rubbish");
    EXPECT_EQ(GameData::LoadData<GameConfigs>("configs").initCoin, 0);
}
