#include "engine/device/Internet.h"
#include "http/HttpTest.h"
#include "services/abtest/ApiClient.h"

using namespace AbTest;

namespace {

// Notes events as "name group-or-version hard-coded".
struct EventNotes final : Engine::Tracked, Modules::General::IEventLogger {
    void SendEvent(const std::string& name, const Modules::General::EventParameters& parameters) override {
        text += name + " " + parameters.GetOr("af_param_group", parameters.GetOr("version", "")) +
                parameters.GetOr("af_param_hc", "") + "; ";
    }
    std::string text;
};

class ApiClientTest : public HttpTest {
protected:
    // One visit of the game: a client of its own, with what the last one stored.
    AbTestManifest Visit(const CancellationToken& token = {}) {
        notes->text.clear();
        data->IsModified = false;
        client = std::make_shared<WebApiClient>(server.Url("/v2"), "trazzle");
        client->EventLogger = notes;
        return Await(client->RequestAbTestManifestAsync(data, token)).GetResult();
    }
    static std::string Manifest(const std::string& version, const std::string& group) {
        return TestServer::Reply(200,
                                 R"({"config":{"Version":")" + version +
                                     R"(","Data":{"a":1}},"ab_test":{"percent":100,"data":{")" + group +
                                     R"(":{"distributionPercent":100,"b":2}}}})",
                                 "ETag: \"" + version + "\"\r\n");
    }

    std::string answer;
    TestServer server{[this](const std::string&) { return answer; }};
    std::shared_ptr<EventNotes> notes = std::make_shared<EventNotes>();
    std::shared_ptr<AbTestServiceData> data = std::make_shared<AbTestServiceData>();
    std::shared_ptr<WebApiClient> client;
};

}  // namespace

TEST_F(ApiClientTest, KeepsTheGroupAsLongAsTheServerKnowsIt) {
    answer = Manifest("3", "A");
    EXPECT_EQ(Visit().AbTestGroupName, "A");
    EXPECT_EQ(notes->text, "ab_test_join A0; ");
    EXPECT_TRUE(client->IsInitalState());
    EXPECT_TRUE(data->IsModified);
    EXPECT_EQ(data->GetManifestInfo().ETag, "3");
    EXPECT_TRUE(server.Requests()[0].starts_with("GET /v2/android/trazzle.json HTTP"));

    answer = TestServer::Reply(304, "");
    EXPECT_EQ(Visit().AbTestGroupName, "A");
    EXPECT_EQ(notes->text, "");
    EXPECT_FALSE(data->IsModified);
    EXPECT_TRUE(Contains(server.Requests()[1], "If-None-Match: \"3\""));

    answer = Manifest("4", "A");
    EXPECT_EQ(Visit().AbTestGroupName, "A");
    EXPECT_EQ(notes->text, "config_change 4_default; ");

    answer = Manifest("4", "B");
    EXPECT_EQ(Visit().AbTestGroupName, "hardcoded");
    EXPECT_EQ(notes->text, "ab_test_exit ; ");
    EXPECT_EQ(Visit().AbTestGroupName, "hardcoded");
    EXPECT_EQ(notes->text, "");
}

TEST_F(ApiClientTest, AnUnreadableAnswerChangesNothing) {
    answer = Manifest("3", "A");
    Visit();
    const std::string kept = Read(ApiClient::RemoteManifestPath());
    EXPECT_TRUE(AbTestManifestModel::Parse(kept));
    ExpectError("parsing ABTest manifest");
    ExpectError("parsing ABTest manifest");
    for (const std::string& bad :
         {TestServer::Reply(200, "<html>"), TestServer::Reply(200, R"({"config":{"Version":"5"},"ab_test":"none"})"),
          TestServer::Reply(503, "{}"), std::string()}) {
        answer = bad;
        EXPECT_EQ(Visit().AbTestGroupName, "A");
        EXPECT_FALSE(data->IsModified);
        EXPECT_EQ(Read(ApiClient::RemoteManifestPath()), kept);
    }
}

TEST_F(ApiClientTest, WithoutAServerANewPlayerGetsWhatTheGameWasBuiltWith) {
    data->ManifestVersion = "1.0";
    data->ManifestData = R"({"AbTestGroupName":"old"})";
    Engine::Internet::SetReachable(false);
    EXPECT_EQ(Visit().AbTestGroupName, "hardcoded");
    EXPECT_EQ(notes->text, "ab_test_join hardcoded1; ");
    EXPECT_FALSE(client->IsInitalState());
    EXPECT_EQ(data->ManifestVersion, "2.0");
}
