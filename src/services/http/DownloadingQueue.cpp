#include "services/http/DownloadingQueue.h"

#include "services/http/HttpPolicies.h"

namespace Http {

namespace {

void Complete(const DownloadFileRequest& request, const Task<HttpDownloadFileResponse>& sent) {
    if (sent.IsFaulted()) {
        request.Task.SetError(sent.Error());
        return;
    }
    const HttpDownloadFileResponse& response = sent.GetResult();
    const bool isNew = response.ResponseCode == HttpResponseCode::Ok;
    const bool isKnown = isNew || response.ResponseCode == HttpResponseCode::NotModified;
    request.Task.SetResult({response.ResponseCode, isNew ? response.OutputPath : std::string(),
                            isKnown ? response.ETag() : std::string()});
}

}  // namespace

DownloadFileRequest::DownloadFileRequest(std::string url, std::string path, std::string eTag,
                                         Foundation::CancellationToken token)
    : Url(std::move(url)), Path(std::move(path)), ETag(std::move(eTag)), CancellationToken(std::move(token)) {
    CancellationToken.Register([task = Task] { task.SetError(Foundation::OperationCanceled::Error()); });
}

void DownloadingQueue::Enqueue(std::shared_ptr<DownloadFileRequest> request) {
    queue.push_back(std::move(request));
    if (!inProgress) ExecuteAsync(executionCancellationToken);
}

Task<> DownloadingQueue::ExecuteAsync(const CancellationToken& cancellationToken) {
    if (!std::exchange(inProgress, true)) {
        run = {};
        Engine::Routines::Start(Run(cancellationToken), this);
    }
    return run;
}

Engine::Routine DownloadingQueue::Run(CancellationToken token) {
    while (!queue.empty() && !token.IsCancellationRequested()) {
        const std::shared_ptr<DownloadFileRequest> request = queue.front();
        Task<HttpDownloadFileResponse> sent;
        try {
            const auto download = httpClient->DownloadFile(request->Url, request->Path);
            download->IfNonMatch(request->ETag);
            sent = AddUniformRepeater(download)->SendAsync(token);
        } catch (...) {
            sent.SetError(std::current_exception());  // such as that there is no address
        }
        while (!sent.IsCompleted()) co_await Engine::NextFrame();
        queue.pop_front();
        Complete(*request, sent);
    }
    inProgress = false;
    const Task<> ended = run;
    CancelAll();
    ended.SetResult();
}

void DownloadingQueue::CancelAll() {
    for (const auto& request : std::exchange(queue, {})) request->Task.SetError(Foundation::OperationCanceled::Error());
}

}  // namespace Http
