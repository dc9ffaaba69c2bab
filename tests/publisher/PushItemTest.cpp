#include "EngineTest.h"
#include "engine/net/TestServer.h"
#include "engine/ui/Button.h"
#include "publisher/PushItem.h"
#include "publisher/sdk/AndroidBridge.h"

using namespace Vq;

namespace {

// Hands out a list and notes what is reported.
class Sdk final : public IActivity {
public:
    Sdk(std::string list, std::string& story) : list(std::move(list)), story(story) {}
    Result Call(const std::string& method, const std::vector<Argument>& arguments) override {
        if (method == "nativeGetConfigString") return list;
        story += method;
        for (const Argument& argument : arguments) story += " " + std::get<std::string>(argument);
        story += "; ";
        return {};
    }

private:
    std::string list;
    std::string& story;
};

class PushItemTest : public EngineTest {
protected:
    void SetList(const std::string& icons, const std::string& videos = "") {
        const std::string extra = "<extraparam><adShow>show</adShow><adClick>click</adClick></extraparam>";
        AndroidBridge::SetActivity(std::make_unique<Sdk>(
            "<root><adlist>" + icons + "</adlist>" + extra + "<videolist>" + videos + "</videolist></root>", story));
    }
    static std::string Entry(const std::string& icon) {
        return "<ad icon=\"" + icon + "\" open=\"url\" linkUrl=\"https://game.example/\"/>";
    }
    // The block as screens have it, with everything allowed.
    static Engine::Node& AddBlock() {
        Engine::Node& block = Engine::Instantiate(*Engine::Assets::Load<Engine::Node>("templates/cross_promotion"));
        for (Engine::Node* item : block.Children()) item->SetActive(true);
        return block;
    }
    static bool Shows(Engine::Node& block, const char* item) {
        return block.Find(std::string(item) + "/Face")->LocalScale().x > 0;
    }
    template <class F>
    static void WaitUntil(F isThere) {
        for (int i = 0; i < 5000 && !isThere(); ++i) {
            usleep(1000);
            Frames(1);
        }
        EXPECT_TRUE(isThere());
    }

    std::string story;
};

}  // namespace

TEST_F(PushItemTest, TwoItemsNeverShowTheSame) {
    SetList("<ad icon='a'/><ad icon='b'/><ad icon='c'/>");
    auto& manager = XyxManager::Instance();
    const std::string key = XyxManager::IconList;
    for (int expected : {0, 1, 2, -1}) EXPECT_EQ(manager.GetEnablePushIndex(key), expected);
    EXPECT_EQ(manager.GetPushData(1, key).icon, "b");
    EXPECT_EQ(manager.GetPushData(1, key).adShowUrl, "show");
    manager.PushToEnablePushData(2, key);
    manager.PushToEnablePushData(2, key);
    manager.PushToEnablePushData(0, key);
    for (int i = 0; i < 10; ++i) {
        const int index = manager.GetEnablePushIndex(key);
        EXPECT_EQ(index, i % 2 ? 0 : 2);  // never the one given back last
        manager.PushToEnablePushData(index, key);
    }
    EXPECT_FALSE(manager.IsHaveHotPushItem());
    EXPECT_EQ(manager.GetEnablePushIndex("unknown"), -1);
}

TEST_F(PushItemTest, ShowsWholePicturesAndKeepsThem) {
    std::string answer = TestServer::Reply(200, "no picture at all");
    TestServer server([&answer](const std::string&) { return answer; });
    const std::string icon = server.Url("/icon.png");
    SetList(Entry(icon));
    Engine::Node* block = &AddBlock();
    WaitUntil([] { return Engine::Log::Last(Engine::LogType::Info).starts_with("download error"); });
    EXPECT_FALSE(Shows(*block, "Icon"));
    EXPECT_FALSE(Shows(*block, "Video"));
    EXPECT_EQ(story, "");  // nothing was displayed
    EXPECT_FALSE(std::filesystem::exists(folder + "/ImageCache"));
    block->DestroyNow();

    answer = TestServer::Reply(200, Engine::Image::Blank(4, 4).ToPng());
    block = &AddBlock();
    WaitUntil([block] { return Shows(*block, "Icon"); });
    EXPECT_EQ(story, "exposure show " + icon + "; ");
    const size_t requests = server.Requests().size();

    story.clear();
    block->Find("Icon/Face")->Get<Engine::Button>()->Click();
    Frames(2);
    EXPECT_EQ(story, "exposure click " + icon + "; openInnerUrl https://game.example/; exposure show " + icon + "; ");
    EXPECT_TRUE(Shows(*block, "Icon"));
    EXPECT_EQ(server.Requests().size(), requests);
}

TEST_F(PushItemTest, FilmsFollowOneAnother) {
    TestServer server([](const std::string&) { return TestServer::Reply(200, "a film"); });
    const std::string films[] = {server.Url("/a.mp4"), server.Url("/b.mp4")};
    SetList("", Entry(films[0]) + Entry(films[1]));
    Engine::Node& block = AddBlock();
    WaitUntil([&block] { return Shows(block, "Video"); });
    EXPECT_EQ(story, "exposure show " + films[0] + "; ");
    EXPECT_FALSE(block.Find("Video/Face/Picture")->IsActive());
    story.clear();
    Play(14);
    EXPECT_EQ(story, "");
    Play(1.5);
    WaitUntil([&block] { return Shows(block, "Video"); });
    EXPECT_EQ(story, "exposure show " + films[1] + "; ") << "nobody has clicked";

    // One that is not seen waits.
    std::string events;
    block.GetBelow<MediaPlayer>()->Events.Add(
        [&events](MediaPlayer::EventType type) { events += Engine::NameOf(type) + " "; });
    for (const bool isSeen : {true, false, true}) {
        EXPECT_EQ(events.find("Finished"), std::string::npos);
        block.Find("Video")->SetActive(isSeen);
        Play(6);
    }
    EXPECT_TRUE(events.ends_with("FinishedPlaying Started ")) << events;
}
