#include <sys/stat.h>

#include <fstream>
#include <sstream>

#include "EngineTest.h"
#include "engine/storage/PreferenceStore.h"
#include "publisher/ForbiddenWords.h"
#include "publisher/MyLog.h"
#include "publisher/Wechat.h"
#include "publisher/sdk/Managers.h"

using Qe::ForbiddenWords;
using Qe::Wechat;

namespace {

class PlayerAccountTest : public EngineTest {
protected:
    PlayerAccountTest() { setenv("XDG_CONFIG_HOME", (folder + "-config").c_str(), 1); }
    ~PlayerAccountTest() override { std::filesystem::remove_all(folder + "-config"); }

    // Everything that lies in the data folder.
    std::string AllBytes() {
        std::ostringstream bytes;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            if (entry.is_regular_file()) bytes << std::ifstream(entry.path(), std::ios::binary).rdbuf();
        }
        return bytes.str();
    }
};

// Stands for the SDK's part of a login.
class Sdk final : public Vq::IActivity {
public:
    explicit Sdk(std::string information) : information(std::move(information)) {}
    Vq::Result Call(const std::string& method, const std::vector<Vq::Argument>&) override {
        if (method == "login") Vq::SocialManager::Instance().LoginCallBack(information.empty() ? "false" : "true");
        if (method == "getUserInfo") Vq::SocialManager::Instance().GetUserInfoCallBack(information + "#true");
        return {};
    }

private:
    std::string information;
};

constexpr int lineOfRefresh = __LINE__ + 2;
struct Shop {
    static void Refresh() { Qe::MyLog::Log("{0} of {1}", 2, "three"); }
    static void Sell(const Engine::Tracked& what) {
        constexpr auto format = Qe::MyLog::NumberFormat::Invariant;
        Qe::MyLog::LogWarning(format, "{0}", 0.5);
        Qe::MyLog::LogError(what, format, "{0}", 0.5);
        Qe::MyLog::Log(what, "sold");
    }
};

}  // namespace

static std::function<void(int)> Order() {
    Qe::MyLog::Log("ordered");
    return {};
}

TEST_F(PlayerAccountTest, KeepsTheLoginWhereNobodyElseReadsIt) {
    int ended = 0;
    Vq::AndroidBridge::SetActivity(std::make_unique<Sdk>(""));
    Wechat::Login([&ended] { ++ended; });
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(Wechat::isLogined());

    Vq::AndroidBridge::SetActivity(std::make_unique<Sdk>(R"({"openid":"me","accesstoken":"sesame"})"));
    Wechat::Login([&ended] { ++ended; });
    EXPECT_EQ(ended, 2);
    ASSERT_TRUE(Wechat::isLogined());
    EXPECT_EQ(Wechat::UserInfo()->accesstoken, "sesame");
    EXPECT_EQ(Wechat::strUserInfo(), R"({"openid":"me","accesstoken":"sesame"})");

    Engine::PreferenceStore::Save();
    EXPECT_EQ(AllBytes().find("sesame"), std::string::npos);
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info).find("sesame"), std::string::npos);
    struct stat key {};
    ASSERT_EQ(stat((folder + "-config/trazzle/key").c_str(), &key), 0);
    EXPECT_EQ(key.st_mode & 0777, 0600u);

    Vq::AndroidBridge::SetActivity(std::make_unique<Sdk>(""));
    Wechat::Login([&ended] { ++ended; });  // needs no SDK any more
    EXPECT_EQ(ended, 3);
    EXPECT_TRUE(Wechat::isLogined());
}

TEST_F(PlayerAccountTest, FindsForbiddenWords) {
    EXPECT_EQ(ForbiddenWords::Read("-- no、word\nabc、de f、--x\r\n\n、Ёж、"),
              (std::set<std::string>{"ABC", "DEF", "--X", "ЁЖ"}));
    EXPECT_TRUE(ForbiddenWords::isForbidden("the Ad　Min 7"));
    for (const char* blank :
         {"\u0085", "\x01", "\u00a0", "\u2007", "\u202f", "\u200b", "\u2060", "\ufeff", "\u00ad", "\u3164"})
        EXPECT_TRUE(ForbiddenWords::isForbidden(std::string("ad") + blank + "min")) << blank;
    EXPECT_FALSE(ForbiddenWords::isForbidden(""));
    EXPECT_EQ(ForbiddenWords::CheckedName("Archer"), "Archer");
    EXPECT_EQ(ForbiddenWords::CheckedName("moderator"), "****");
}

TEST_F(PlayerAccountTest, LogsWhereAMessageComesFrom) {
    Shop::Refresh();
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info),
              "Shop.Refresh:" + std::to_string(lineOfRefresh) + " 2 of three");
    Shop::Sell(Engine::Node::Create());
    EXPECT_TRUE(Engine::Log::Last(Engine::LogType::Warning).ends_with(std::to_string(lineOfRefresh + 3) + "0.5"));
    EXPECT_TRUE(Engine::Log::Last(Engine::LogType::Error).ends_with(std::to_string(lineOfRefresh + 4) + " 0.5"));
    EXPECT_TRUE(Engine::Log::Last(Engine::LogType::Info).ends_with(std::to_string(lineOfRefresh + 5) + " sold"));
    Order();
    EXPECT_TRUE(Engine::Log::Last(Engine::LogType::Info).starts_with(".Order:"));
}
