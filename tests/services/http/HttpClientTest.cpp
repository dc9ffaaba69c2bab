#include "HttpTest.h"
#include "engine/device/Internet.h"

using namespace Http;

namespace {

class HttpClientTest : public HttpTest {};

std::string Ok(const std::string&) { return TestServer::Reply(200, "hello", "ETag: \"7\"\r\n"); }

}  // namespace

TEST_F(HttpClientTest, BuildsAddresses) {
    KilnHttpClient client("https://game.example/v2//");
    struct {
        const char* url;
        TextMap parameters;
        const char* expected;
    } cases[] = {
        {"/a", {}, "https://game.example/v2/a"},
        {"https://other.example/a", {}, "https://other.example/a"},
        {"/a", {{"a", "1"}, {"b", "x"}}, "https://game.example/v2/a?a=1&b=x"},
        {"/a", {{"q", "rock & roll#1"}}, "https://game.example/v2/a?q=rock%20%26%20roll%231"},
        {"/a?b=1", {{"c", "2"}}, "https://game.example/v2/a?b=1&c=2"},
    };
    for (const auto& one : cases) {
        const auto request = client.Get(one.url);
        request->Parameters = one.parameters;
        EXPECT_EQ(request->BuildUrl(), one.expected);
    }
    EXPECT_THROW(client.Get(""), std::invalid_argument);
}

TEST_F(HttpClientTest, AsksOnlyForWhatHasChanged) {
    TestServer server(Ok);
    KilnHttpClient client(server.Url());
    const auto first = Await(client.Get("/a")->SendAsync()).GetResult();
    EXPECT_EQ(first.Body, "hello");
    EXPECT_EQ(first.ETag(), "7");
    const auto second = client.Get("/a");
    second->IfNonMatch(first.ETag());
    Await(second->SendAsync());
    Await(client.Get("/a")->SendAsync());
    EXPECT_TRUE(Contains(server.Requests()[1], "If-None-Match: \"7\"\r\n"));
    EXPECT_FALSE(Contains(server.Requests()[2], "If-None-Match"));
}

TEST_F(HttpClientTest, KeepsTheAuthorizationToItsOwnHost) {
    TestServer own(Ok), foreign(Ok);
    KilnHttpClient client(own.Url());
    client.SetBasicAuthorizationToken("secret");
    client.SetHeader("X-Game", "yes");
    Await(client.Get("/a")->SendAsync());
    Await(client.Get(own.Url("/b"))->SendAsync());
    Await(client.Get(foreign.Url())->SendAsync());
    const auto told = client.Get(foreign.Url());
    told->UseAuthorizationHeader();
    Await(told->SendAsync());
    EXPECT_TRUE(Contains(own.Requests()[0], "Authorization: Basic secret"));
    EXPECT_TRUE(Contains(own.Requests()[1], "Authorization: Basic secret"));
    EXPECT_FALSE(Contains(foreign.Requests()[0], "secret"));
    EXPECT_TRUE(Contains(foreign.Requests()[0], "X-Game: yes"));
    EXPECT_TRUE(Contains(foreign.Requests()[1], "Authorization: Basic secret"));
}

TEST_F(HttpClientTest, PostsJsonUnlessToldOtherwise) {
    TestServer server(Ok);
    KilnHttpClient client(server.Url());
    Await(client.Post("/a", "{}")->SendAsync());
    const auto text = client.Post("/a", "plain");
    text->SetHeader("Content-Type", "text/plain");
    Await(text->SendAsync());
    EXPECT_TRUE(Contains(server.Requests()[0], "Content-Type: application/json\r\n"));
    EXPECT_TRUE(Contains(server.Requests()[1], "Content-Type: text/plain\r\n"));
    EXPECT_FALSE(Contains(server.Requests()[1], "application/json"));
    EXPECT_TRUE(server.Requests()[1].ends_with("\r\n\r\nplain"));
}

TEST_F(HttpClientTest, SendsAgainByItsPolicy) {
    const std::string busy = TestServer::Reply(500, "busy");
    const std::string half = "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf";
    struct {
        const char* what;
        std::vector<std::string> answers;  // the last one for good
        size_t uniform, incremental;       // how often each sends
        int status;
    } cases[] = {
        {"busy for good", {busy}, 2, 3, 500},
        {"busy at first", {busy, Ok("")}, 2, 2, 200},
        {"unchanged", {TestServer::Reply(304, "")}, 1, 1, 304},
        {"a dropped connection", {""}, 1, 1, 0},
        {"half an answer", {half}, 1, 1, 0},
        {"rubbish", {"\x01\x02 rubbish\r\n\r\n"}, 1, 1, 0},
    };
    for (const auto& one : cases) {
        for (const bool isUniform : {true, false}) {
            size_t count = 0;
            TestServer server(
                [&](const std::string&) { return one.answers[std::min(count++, one.answers.size() - 1)]; });
            KilnHttpClient client(server.Url());
            const auto request = client.Get("/a");
            const double start = Engine::Clock::UnscaledTime();
            const auto task =
                isUniform ? AddUniformRepeater(request)->SendAsync() : AddIncrementalRepeater(request)->SendAsync();
            EXPECT_EQ(Await(task).GetResult().ResponseCode, one.status) << one.what;
            const size_t sends = isUniform ? one.uniform : one.incremental;
            EXPECT_EQ(server.Requests().size(), sends) << one.what;
            const double waits[] = {0, 1, isUniform ? 2.0 : 3.0};
            EXPECT_GE(Engine::Clock::UnscaledTime() - start, waits[sends - 1]) << one.what;
        }
    }
}

TEST_F(HttpClientTest, EndsWhenNobodyWaitsAnyMore) {
    std::atomic<bool> isOver = false;
    TestServer server([&](const std::string&) {
        while (!isOver) usleep(1000);
        return std::string();
    });
    KilnHttpClient client(server.Url());
    Foundation::CancellationSource source;
    const auto task = AddUniformRepeater(client.Get("/a"))->SendAsync(source.Token());
    Frames(5);
    EXPECT_FALSE(task.IsCompleted());
    source.Cancel();
    Frames(3);
    isOver = true;
    ASSERT_TRUE(task.IsCompleted());
    EXPECT_TRUE(Foundation::OperationCanceled::Is(task.Error()));
}

TEST_F(HttpClientTest, WaitsForTheNetwork) {
    TestServer server(Ok);
    KilnHttpClient client(server.Url());
    Engine::Internet::SetReachable(false);
    const auto task = AddInternetReachabilityWaiter(client.Get("/a"))->SendAsync();
    Play(3);
    EXPECT_FALSE(task.IsCompleted());
    Engine::Internet::SetReachable(true);
    EXPECT_EQ(Await(task).GetResult().ResponseCode, 200);
}

TEST_F(HttpClientTest, ReadsNoLocalFiles) {
    std::ofstream(folder + "/secret") << "secret";
    KilnHttpClient client("");
    for (const std::string& url : {folder + "/secret", "file://" + folder + "/secret"}) {
        const auto response = Await(client.Get(url)->SendAsync()).GetResult();
        EXPECT_EQ(response.ResponseCode, 0);
        EXPECT_EQ(response.Body, "");
    }
}
