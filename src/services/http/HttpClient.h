#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "services/http/TaskExtensions.h"

namespace Http {

using TextMap = Engine::OrderedMap<std::string, std::string>;

struct HttpResponseCode {
    static constexpr int Ok = 200;
    static constexpr int NotModified = 304;
    static constexpr int BadRequest = 400;
};

// What came back. Error statuses are answers, too; 0 says that there was none.
struct HttpResponse {
    int ResponseCode = 0;
    TextMap Headers;

    std::string GetHeader(const std::string& key) const { return Headers.GetOr(key, ""); }
    // Without its quotes; empty when there is none.
    std::string ETag() const { return GetHeader("ETag"); }
};
struct HttpGetResponse : HttpResponse {
    std::string Body;
};
struct HttpPostResponse : HttpResponse {
    std::string Body;
};
struct HttpDownloadFileResponse : HttpResponse {
    std::string OutputPath;
};

// Something that can be sent, again and again: a request, or a policy around one.
template <class T>
class IHttpOperation : public std::enable_shared_from_this<IHttpOperation<T>> {
public:
    using Response = T;

    virtual ~IHttpOperation() = default;
    // Fails only when it is cancelled.
    virtual Task<T> SendAsync(const CancellationToken& cancellationToken = {}) = 0;
};
template <class T>
using Operation = std::shared_ptr<IHttpOperation<T>>;

// A request before it is sent. It begins with the client's headers and keeps what is set on it to itself.
class HttpRequest {
public:
    HttpRequest(std::string url, TextMap headers, std::string authorization)
        : Headers(std::move(headers)), url(std::move(url)), authorization(std::move(authorization)) {}

    TextMap Headers;
    TextMap Parameters;  // the query
    // Seconds and bytes at most; the engine has limits of its own.
    std::optional<float> Timeout;
    std::optional<int64_t> LargestAnswer;

    const std::string& Url() const { return url; }
    // The address with its query, whatever characters that holds.
    std::string BuildUrl() const;

    HttpRequest& SetHeader(const std::string& key, const std::string& value);
    HttpRequest& SetParameter(const std::string& key, const std::string& value);
    HttpRequest& SetParameter(const std::string& key, int value) { return SetParameter(key, std::to_string(value)); }
    // A request to another host carries the client's authorization only when it is told to.
    HttpRequest& UseAuthorizationHeader();

private:
    std::string url;
    std::string authorization;
};

class IHttpGetRequest : public HttpRequest, public IHttpOperation<HttpGetResponse> {
public:
    using HttpRequest::HttpRequest;
    // Only what has changed since that entity tag. Nothing is asked for an empty one.
    IHttpGetRequest& IfNonMatch(const std::string& eTag);
};

class IHttpPostRequest : public HttpRequest, public IHttpOperation<HttpPostResponse> {
public:
    using HttpRequest::HttpRequest;
    std::string PostData;  // JSON, unless a "Content-Type" header says otherwise
};

// The file that is there stays as it is until a new one has come whole.
class IHttpDownloadFileRequest : public HttpRequest, public IHttpOperation<HttpDownloadFileResponse> {
public:
    using HttpRequest::HttpRequest;
    std::string OutputPath;
    // The tag goes out as it is, without quotes.
    IHttpDownloadFileRequest& IfNonMatch(const std::string& eTag);
};

// Makes requests to one server. An address that begins with a slash is one of its own.
class IHttpClient {
public:
    using Text = const std::string&;

    virtual ~IHttpClient() = default;
    // For every request from then on.
    virtual TextMap& Headers() = 0;
    virtual std::shared_ptr<IHttpGetRequest> Get(Text url) = 0;
    virtual std::shared_ptr<IHttpPostRequest> Post(Text url, Text postData) = 0;
    virtual std::shared_ptr<IHttpDownloadFileRequest> DownloadFile(Text url, Text outputPath) = 0;

    std::string GetHeader(Text key) { return Headers().GetOr(key, ""); }
    void SetHeader(Text key, Text value) { Headers().Set(key, value); }
    void SetBasicAuthorizationToken(Text token) { SetHeader("Authorization", "Basic " + token); }
};

class KilnHttpClient final : public IHttpClient {
public:
    explicit KilnHttpClient(std::string endpoint);

    const std::string& Endpoint() const { return endpoint; }
    TextMap& Headers() override { return headers; }
    std::shared_ptr<IHttpGetRequest> Get(Text url) override;
    std::shared_ptr<IHttpPostRequest> Post(Text url, Text postData) override;
    std::shared_ptr<IHttpDownloadFileRequest> DownloadFile(Text url, Text outputPath) override;

private:
    template <class T>
    std::shared_ptr<T> Make(Text url) const;

    std::string endpoint;
    TextMap headers;
};

}  // namespace Http
