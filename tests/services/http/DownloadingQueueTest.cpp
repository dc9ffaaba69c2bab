#include "HttpTest.h"
#include "services/http/DownloadingQueue.h"

using namespace Http;
using Foundation::OperationCanceled;

namespace {

class DownloadingQueueTest : public HttpTest {
protected:
    std::shared_ptr<DownloadFileRequest> Ask(const std::string& name, const std::string& tag = "",
                                             const CancellationToken& token = {}) {
        auto request = std::make_shared<DownloadFileRequest>("/" + name, folder + "/" + name, tag, token);
        queue.Enqueue(request);
        return request;
    }

    // Answers by the name of the file.
    TestServer server{[](const std::string& request) {
        if (Contains(request, "If-None-Match: 7\r\n")) return TestServer::Reply(304, "", "ETag: \"7\"\r\n");
        if (Contains(request, "missing")) return TestServer::Reply(404, "no such file");
        return TestServer::Reply(200, "new", "ETag: \"8\"\r\n");
    }};
    DownloadingQueue queue{std::make_shared<KilnHttpClient>(server.Url())};
};

}  // namespace

TEST_F(DownloadingQueueTest, FetchesOneAfterAnotherAndOnlyWhatHasChanged) {
    std::ofstream(folder + "/kept") << "old";
    std::ofstream(folder + "/missing") << "old";
    const auto fresh = Ask("fresh"), kept = Ask("kept", "7"), missing = Ask("missing");
    EXPECT_TRUE(queue.InProgress());
    EXPECT_EQ(Await(fresh->Task).GetResult().ResponseCode, 200);
    EXPECT_EQ(fresh->Task.GetResult().Path, folder + "/fresh");
    EXPECT_EQ(fresh->Task.GetResult().ETag, "8");
    EXPECT_FALSE(kept->Task.IsCompleted());

    EXPECT_EQ(Await(kept->Task).GetResult().ResponseCode, 304);
    EXPECT_EQ(kept->Task.GetResult().Path, "");
    EXPECT_EQ(kept->Task.GetResult().ETag, "7");
    EXPECT_EQ(Await(missing->Task).GetResult().ResponseCode, 404);
    Frames(1);
    EXPECT_FALSE(queue.InProgress());
    EXPECT_EQ(Read(folder + "/fresh"), "new");
    EXPECT_EQ(Read(folder + "/kept"), "old");
    EXPECT_EQ(Read(folder + "/missing"), "old");
}

TEST_F(DownloadingQueueTest, OneThatIsCancelledIsOverAtOnceAndHoldsUpNobody) {
    Foundation::CancellationSource source;
    const auto first = Ask("first"), cancelled = Ask("cancelled", "", source.Token()), last = Ask("last");
    source.Cancel();
    EXPECT_TRUE(OperationCanceled::Is(cancelled->Task.Error()));
    EXPECT_EQ(Await(last->Task).GetResult().ResponseCode, 200);
    EXPECT_TRUE(OperationCanceled::Is(cancelled->Task.Error()));
    const DownloadFileRequest late("/late", folder + "/late", "", source.Token());
    EXPECT_TRUE(OperationCanceled::Is(late.Task.Error()));
}

TEST_F(DownloadingQueueTest, ACancelledRunEndsForEverybody) {
    Foundation::CancellationSource source;
    queue.SetExecutionCancellationToken(source.Token());
    const auto first = Ask("first"), second = Ask("second");
    source.Cancel();
    Await(second->Task);
    EXPECT_TRUE(OperationCanceled::Is(first->Task.Error()));
    EXPECT_TRUE(OperationCanceled::Is(second->Task.Error()));
    queue.SetExecutionCancellationToken({});
    EXPECT_EQ(Await(Ask("third")->Task).GetResult().ResponseCode, 200);
}

TEST_F(DownloadingQueueTest, OneWithoutAnAddressFailsAndHoldsUpNobody) {
    const auto lost = std::make_shared<DownloadFileRequest>("", folder + "/lost");
    queue.Enqueue(lost);
    const auto next = Ask("next");
    EXPECT_EQ(Await(next->Task).GetResult().ResponseCode, 200);
    EXPECT_TRUE(lost->Task.IsFaulted());
}
