/*
 * Sends real requests to a local server and checks status, text, errors and files. The transfer
 * goes on without frames, but OnDone is raised only while frames run, which Fetch relies on.
 * Servers that hold back their answer wait for a flag, and the test must set it before the server
 * is destroyed, since the destructor joins the server's thread.
 */
#include <fstream>
#include <sstream>

#include "EngineTest.h"
#include "TestServer.h"
#include "engine/base/PercentCode.h"
#include "engine/net/WebRequest.h"

using namespace Engine;

namespace {

class WebRequestTest : public EngineTest {
protected:
    // Sends a request, waits for its end and then runs the frames that report it. The counter must
    // be zero on entry, so a test that fetches again resets it first.
    std::shared_ptr<WebRequest> Fetch(WebRequest::Options options) {
        auto request = WebRequest::Send(std::move(options));
        request->OnDone.Add([this](WebRequest&) { ++ends; });
        // However fast the answer comes, nothing may be reported before a frame runs.
        EXPECT_EQ(ends, 0);
        // Waits about five seconds at most, so a request that never ends fails the test and does
        // not hang it.
        for (int i = 0; i < 5000 && !request->IsDone(); ++i) usleep(1000);
        EXPECT_TRUE(request->IsDone());
        Frames(2);
        return request;
    }
    // A missing file reads as empty text.
    std::string Read(const std::string& file) {
        std::ostringstream text;
        text << std::ifstream(file).rdbuf();
        return text.str();
    }
    int ends = 0;
};

}  // namespace

TEST_F(WebRequestTest, SendsMethodHeadersAndBodyAndReadsTheAnswer) {
    TestServer server([](const std::string&) { return TestServer::Reply(200, "hello", "ETag: \"7\"\r\n"); });
    // The space becomes %20 and the & becomes %26, so both stay inside the value of b.
    const auto request = Fetch({"POST", server.Url("/a?b=" + PercentEncode("c d&")), {{"X-Game", "yes"}}, "body"});
    EXPECT_EQ(request->Status(), 200);
    EXPECT_EQ(request->Text(), "hello");
    // The server wrote ETag, so names of headers are found whatever their case.
    EXPECT_EQ(request->Header("etag"), "\"7\"");
    EXPECT_EQ(ends, 1);
    const std::string sent = server.Requests().at(0);
    EXPECT_TRUE(sent.starts_with("POST /a?b=c%20d%26 HTTP")) << sent;
    EXPECT_NE(sent.find("X-Game: yes"), std::string::npos);
    EXPECT_TRUE(sent.ends_with("\r\n\r\nbody"));
}

TEST_F(WebRequestTest, TellsFailuresFromMissingAnswers) {
    // A complete 503 is an answer, not a network error. Half an answer is a network error although
    // its status, 200, had already arrived. With no readable status line the status stays 0.
    struct {
        const char* what;
        std::string answer;
        bool isNetworkError;
        int status;
    } cases[] = {
        {"an error", TestServer::Reply(503, "busy"), false, 503},
        {"a dropped connection", "", true, 0},
        {"half an answer", "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf", true, 200},
        {"rubbish", std::string("\x01\x02\x03 rubbish\r\n\r\n"), true, 0},
    };
    for (const auto& one : cases) {
        ends = 0;
        TestServer server([&](const std::string&) { return one.answer; });
        const auto request = Fetch({.url = server.Url()});
        EXPECT_EQ(request->IsNetworkError(), one.isNetworkError) << one.what << ": " << request->Error();
        EXPECT_EQ(request->Status(), one.status) << one.what;
        EXPECT_FALSE(request->IsSuccess()) << one.what;
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(WebRequestTest, GivesUpInTime) {
    std::atomic<bool> isOver = false;
    TestServer server([&](const std::string&) {
        while (!isOver) usleep(1000);
        return std::string();
    });
    const auto request = Fetch({.url = server.Url(), .timeout = 0.05f});
    // Lets the answer function return. Without this the server's destructor would wait for ever.
    isOver = true;
    EXPECT_TRUE(request->IsNetworkError());
}

// Nothing is left behind, and the player's game has not waited for it.
TEST_F(WebRequestTest, EndsWhatWouldNeverEndOrFit) {
    // Twenty million zero bytes, which gzip shrinks to less than 50,000. The packet itself is thus
    // below the limit of 100,000 used further down, and only its unpacked content goes over it.
    std::string packed;
    FILE* packer = popen("head -c 20000000 /dev/zero | gzip", "r");
    // Ends when fread gives nothing more.
    for (char bytes[4096]; const size_t count = fread(bytes, 1, sizeof bytes, packer);) packed.append(bytes, count);
    pclose(packer);
    ASSERT_LT(packed.size(), 50'000u);
    std::atomic<bool> isOver = false;
    // Stops before the blank line, so a case can add headers. It names no length either, so the
    // body lasts until the connection closes.
    const std::string open = "HTTP/1.1 200 OK\r\nConnection: close\r\n";
    // Each case breaks another limit. The dripping server is never silent for long, but at one
    // byte per millisecond its million bytes would take over a quarter of an hour, so only the
    // time for the whole request stops it. The two large plain answers differ in whether the size
    // is announced or shows only as the bytes come in.
    const struct {
        const char* what;
        std::function<std::string()> answer;
        useconds_t pause;
        WebRequest::Options limits;
        const char* error;
    } cases[] = {
        {"a silent server",
         [&] {
             while (!isOver) usleep(1000);
             return std::string();
         },
         0,
         {.silenceTimeout = 1},
         "Operation too slow"},
        {"a dripping one",
         [&] { return open + "\r\n" + std::string(1'000'000, 'x'); },
         1000,
         {.timeout = 0.3f},
         "timed out"},
        {"too much",
         [&] { return open + "\r\n" + std::string(200'000, 'x'); },
         0,
         {.largestAnswer = 100'000},
         "more than"},
        {"too much, and it says so",
         [&] { return TestServer::Reply(200, std::string(200'000, 'x')); },
         0,
         {.largestAnswer = 100'000},
         "more than"},
        {"a small packet with much in it",
         [&] { return TestServer::Reply(200, packed, "Content-Encoding: gzip\r\n"); },
         0,
         {.largestAnswer = 100'000},
         "more than"},
        {"headers without end",
         [&] {
             std::string headers;
             // 62 bytes each, 620,000 in all. This case sets no limits of its own, so a built-in
             // one has to stop it.
             for (int i = 0; i < 10'000; ++i) headers += "X-Header: " + std::string(50, 'x') + "\r\n";
             return open + headers + "\r\n";
         },
         0,
         {},
         "headers"},
    };
    for (const auto& one : cases) {
        // An empty name keeps the answer in memory, the other writes it to a file. The limits must
        // hold on both ways.
        for (const std::string& file : {std::string(), folder + "/download"}) {
            SCOPED_TRACE(one.what);
            isOver = false;
            ends = 0;
            TestServer server([&](const std::string&) { return one.answer(); }, one.pause);
            // A copy, since the same limits serve the second round too.
            WebRequest::Options options = one.limits;
            options.url = server.Url();
            options.file = file;
            const auto request = Fetch(options);
            // Releases the silent server before its destructor joins. The dripping one stops by
            // its own flag.
            isOver = true;
            EXPECT_TRUE(request->IsNetworkError());
            EXPECT_NE(request->Error().find(one.error), std::string::npos) << request->Error();
            EXPECT_LE(request->Text().size(), 100'000u);
            EXPECT_FALSE(std::filesystem::exists(folder + "/download"));
            // The unfinished download is kept under this name, and it has to go as well.
            EXPECT_FALSE(std::filesystem::exists(folder + "/download.part"));
        }
    }
}

TEST_F(WebRequestTest, NeverTouchesTheFileThatIsThereUnlessTheNewOneIsWhole) {
    const std::string file = folder + "/kept.json";
    // The temporary stream closes at the end of the statement, so the text is on disk before the
    // first request.
    std::ofstream(file) << "old";
    // An error, an answer cut off after 2 of 9 bytes, and a 304, which arrives whole but brings no
    // new content.
    for (const std::string& answer :
         {TestServer::Reply(500, "broken"), std::string("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nha"),
          TestServer::Reply(304, "")}) {
        TestServer server([&](const std::string&) { return answer; });
        ends = 0;
        Fetch({.url = server.Url(), .file = file});
        EXPECT_EQ(Read(file), "old");
    }
    TestServer server([](const std::string&) { return TestServer::Reply(200, "new"); });
    ends = 0;
    EXPECT_TRUE(Fetch({.url = server.Url(), .file = file})->IsSuccess());
    EXPECT_EQ(Read(file), "new");
    EXPECT_FALSE(std::filesystem::exists(file + ".part"));
}

TEST_F(WebRequestTest, ReadsLocalFilesThroughTheSameDoor) {
    std::ofstream(folder + "/local.txt") << "local";
    // The prefix "jar:" is accepted in front of a file address.
    EXPECT_EQ(Fetch({.url = "jar:file://" + folder + "/local.txt"})->Text(), "local");
    ends = 0;
    // A missing local file is reported with the status a web server would give.
    EXPECT_EQ(Fetch({.url = "file://" + folder + "/none.txt"})->Status(), 404);
}

TEST_F(WebRequestTest, SaysNothingAfterAnAbort) {
    TestServer server([](const std::string&) { return TestServer::Reply(200, "late"); });
    const auto request = WebRequest::Send({.url = server.Url()});
    request->OnDone.Add([this](WebRequest&) { ++ends; });
    // Comes before any frame has run, so the end cannot have been reported yet. The frames after
    // it would deliver a report if one were still waiting.
    request->Abort();
    Frames(3);
    EXPECT_TRUE(request->IsDone());
    EXPECT_EQ(ends, 0);
}
