#pragma once

#include <deque>

#include "engine/scene/Routine.h"
#include "services/http/HttpClient.h"

namespace Http {

struct DownloadFileResponse {
    int ResponseCode = 0;
    std::string Path;  // empty unless a new file has come
    std::string ETag;
};

// A file to fetch, and the promise of what becomes of it. Cancelling its token ends the promise at once.
struct DownloadFileRequest {
    DownloadFileRequest(std::string url, std::string path, std::string eTag = {},
                        Foundation::CancellationToken token = {});

    std::string Url;
    std::string Path;
    std::string ETag;  // of the copy that is there
    Foundation::CancellationToken CancellationToken;
    Foundation::Task<DownloadFileResponse> Task;
};

// Downloads files one after another, and only those that have changed.
class DownloadingQueue final : public Engine::Tracked {
public:
    explicit DownloadingQueue(std::shared_ptr<IHttpClient> httpClient) : httpClient(std::move(httpClient)) {}
    // Whoever still waits is told that it was cancelled.
    ~DownloadingQueue() override { CancelAll(); }

    bool InProgress() const { return inProgress; }
    // Starts a run when there is none.
    void Enqueue(std::shared_ptr<DownloadFileRequest> request);
    // For the runs that start from then on.
    void SetExecutionCancellationToken(const CancellationToken& token) { executionCancellationToken = token; }
    // The run under way, or a new one.
    Task<> ExecuteAsync(const CancellationToken& cancellationToken);

private:
    Engine::Routine Run(CancellationToken token);
    void CancelAll();

    std::shared_ptr<IHttpClient> httpClient;
    std::deque<std::shared_ptr<DownloadFileRequest>> queue;  // the first one is under way while a run is
    CancellationToken executionCancellationToken;
    bool inProgress = false;
    Task<> run;
};

}  // namespace Http
