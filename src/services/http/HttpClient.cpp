#include "services/http/HttpClient.h"

#include <strings.h>

#include "engine/base/Log.h"
#include "engine/base/PercentCode.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/Routine.h"

namespace Http {

namespace {

using Engine::WebRequest;

constexpr const char* authorizationHeader = "Authorization";
constexpr const char* conditionHeader = "If-None-Match";

// Scheme, host and port.
std::string_view OriginOf(std::string_view url) {
    const size_t host = url.find("://");
    return host == std::string_view::npos ? "" : url.substr(0, url.find_first_of("/?#", host + 3));
}

TextMap HeadersOf(const WebRequest& request) {
    TextMap headers;
    for (const auto& [name, value] : request.ResponseHeaders()) headers.Set(name, value);
    std::string tag = request.Header("ETag");
    tag.erase(0, tag.find_first_not_of('"'));
    tag.erase(tag.find_last_not_of('"') + 1);
    if (!tag.empty()) headers.Set("ETag", tag);
    return headers;
}

WebRequest::Options OptionsFor(const HttpRequest& request) {
    WebRequest::Options options{.url = request.BuildUrl()};
    for (const auto& [name, value] : request.Headers) options.headers.emplace_back(name, value);
    options.timeout = request.Timeout.value_or(options.timeout);
    options.largestAnswer = request.LargestAnswer.value_or(options.largestAnswer);
    return options;
}

void Take(const WebRequest& request, std::string, HttpGetResponse& response) { response.Body = request.Text(); }
void Take(const WebRequest& request, std::string, HttpPostResponse& response) { response.Body = request.Text(); }
void Take(const WebRequest&, std::string file, HttpDownloadFileResponse& response) {
    response.OutputPath = std::move(file);
}

template <class T>
Engine::Routine Exchange(std::shared_ptr<WebRequest> request, std::string file, CancellationToken token, Task<T> task) {
    while (!token.IsCancellationRequested() && !request->IsDone()) co_await Engine::NextFrame();
    if (token.IsCancellationRequested()) {
        request->Abort();
        task.SetError(Foundation::OperationCanceled::Error());
        co_return;
    }
    T response;
    if (request->IsNetworkError()) {
        Engine::Log::Error("Network exception: " + request->Error());
    } else {
        response.ResponseCode = request->Status();
    }
    response.Headers = HeadersOf(*request);
    Take(*request, std::move(file), response);
    task.SetResult(std::move(response));
}

template <class T>
Task<T> Send(WebRequest::Options options, const CancellationToken& token) {
    const Task<T> task;
    // The engine reads local files, too, which no server may ask for.
    if (!options.url.starts_with("https://") && !options.url.starts_with("http://")) {
        Engine::Log::Error("This is no web address: " + options.url);
        task.SetResult();
        return task;
    }
    const std::string file = options.file;
    Engine::Routines::Start(Exchange(WebRequest::Send(std::move(options)), file, token, task));
    return task;
}

class HttpGetRequest final : public IHttpGetRequest {
public:
    using IHttpGetRequest::IHttpGetRequest;
    Task<HttpGetResponse> SendAsync(const CancellationToken& token) override {
        return Send<HttpGetResponse>(OptionsFor(*this), token);
    }
};

class HttpPostRequest final : public IHttpPostRequest {
public:
    using IHttpPostRequest::IHttpPostRequest;
    Task<HttpPostResponse> SendAsync(const CancellationToken& token) override {
        WebRequest::Options options = OptionsFor(*this);
        options.method = "POST";
        options.body = PostData;
        if (!Headers.Contains("Content-Type")) options.headers.emplace_back("Content-Type", "application/json");
        return Send<HttpPostResponse>(std::move(options), token);
    }
};

class HttpDownloadFileRequest final : public IHttpDownloadFileRequest {
public:
    using IHttpDownloadFileRequest::IHttpDownloadFileRequest;
    Task<HttpDownloadFileResponse> SendAsync(const CancellationToken& token) override {
        WebRequest::Options options = OptionsFor(*this);
        options.file = OutputPath;
        return Send<HttpDownloadFileResponse>(std::move(options), token);
    }
};

}  // namespace

std::string HttpRequest::BuildUrl() const {
    std::string built = url;
    char separator = url.find('?') == std::string::npos ? '?' : '&';
    for (const auto& [key, value] : Parameters) {
        built += separator + Engine::PercentEncode(key) + "=" + Engine::PercentEncode(value);
        separator = '&';
    }
    return built;
}

HttpRequest& HttpRequest::SetHeader(const std::string& key, const std::string& value) {
    Headers.Set(key, value);
    return *this;
}

HttpRequest& HttpRequest::SetParameter(const std::string& key, const std::string& value) {
    Parameters.Set(key, value);
    return *this;
}

HttpRequest& HttpRequest::UseAuthorizationHeader() {
    return authorization.empty() ? *this : SetHeader(authorizationHeader, authorization);
}

IHttpGetRequest& IHttpGetRequest::IfNonMatch(const std::string& eTag) {
    if (!eTag.empty()) SetHeader(conditionHeader, '"' + eTag + '"');
    return *this;
}

IHttpDownloadFileRequest& IHttpDownloadFileRequest::IfNonMatch(const std::string& eTag) {
    if (!eTag.empty()) SetHeader(conditionHeader, eTag);
    return *this;
}

KilnHttpClient::KilnHttpClient(std::string given) : endpoint(std::move(given)) {
    endpoint.erase(endpoint.find_last_not_of('/') + 1);
}

template <class T>
std::shared_ptr<T> KilnHttpClient::Make(Text url) const {
    if (url.empty()) throw std::invalid_argument("The address is empty");
    const std::string whole = url.front() == '/' ? endpoint + url : url;
    TextMap own = headers;
    if (OriginOf(whole) != OriginOf(endpoint)) own.Remove(authorizationHeader);
    return std::make_shared<T>(whole, std::move(own), headers.GetOr(authorizationHeader, ""));
}

std::shared_ptr<IHttpGetRequest> KilnHttpClient::Get(Text url) { return Make<HttpGetRequest>(url); }

std::shared_ptr<IHttpPostRequest> KilnHttpClient::Post(Text url, Text postData) {
    auto request = Make<HttpPostRequest>(url);
    request->PostData = postData;
    return request;
}

std::shared_ptr<IHttpDownloadFileRequest> KilnHttpClient::DownloadFile(Text url, Text outputPath) {
    auto request = Make<HttpDownloadFileRequest>(url);
    request->OutputPath = outputPath;
    return request;
}

}  // namespace Http
