#include "engine/net/WebRequest.h"

#include <curl/curl.h>
#include <strings.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/device/Internet.h"

namespace Engine {

namespace {

CURLM* Multi() {
    static CURLM* multi = [] {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return multi;
}

// Requests are kept while they run, and until they have told of their end.
std::vector<std::shared_ptr<WebRequest>>& Running() {
    static auto& running = *new std::vector<std::shared_ptr<WebRequest>>;
    return running;
}

constexpr size_t largestHeaders = 256 << 10;

std::string Unfinished(const std::string& file) { return file + ".part"; }

}  // namespace

struct WebRequest::Transfer {
    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;
    char problem[CURL_ERROR_SIZE] = {};
    std::string refusal;  // why the rest of the answer is not taken
    int64_t size = 0;
    size_t headersSize = 0;
    std::ofstream file;

    ~Transfer() {
        curl_multi_remove_handle(Multi(), handle);
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    static std::string TooMuch(const Options& options) {
        return Format("The answer has more than {0} bytes", options.largestAnswer);
    }

    static size_t TakeBody(char* bytes, size_t, size_t count, void* user) {
        auto& request = *static_cast<WebRequest*>(user);
        request.transfer->size += static_cast<int64_t>(count);
        if (request.transfer->size > request.options.largestAnswer) {
            request.transfer->refusal = TooMuch(request.options);
            return 0;
        }
        if (request.options.file.empty()) {
            request.text.append(bytes, count);
            return count;
        }
        request.transfer->file.write(bytes, static_cast<std::streamsize>(count));
        return request.transfer->file ? count : 0;
    }

    static size_t TakeHeader(char* bytes, size_t, size_t count, void* user) {
        auto& request = *static_cast<WebRequest*>(user);
        auto& headers = request.responseHeaders;
        request.transfer->headersSize += count;
        if (request.transfer->headersSize > largestHeaders) {
            request.transfer->refusal = "The answer has too many headers";
            return 0;
        }
        const std::string_view line(bytes, count);
        if (line.starts_with("HTTP/")) headers.clear();  // a new answer after a redirection
        const size_t colon = line.find(':');
        if (colon == std::string_view::npos) return count;
        std::string_view value = line.substr(colon + 1);
        value.remove_prefix(std::min(value.find_first_not_of(" \t"), value.size()));
        while (!value.empty() && (value.back() == '\r' || value.back() == '\n')) value.remove_suffix(1);
        headers.emplace_back(line.substr(0, colon), value);
        return count;
    }
};

std::shared_ptr<WebRequest> WebRequest::Send(Options options) {
    std::shared_ptr<WebRequest> request(new WebRequest(std::move(options)));
    Running().push_back(request);
    std::string_view address = request->options.url;
    if (address.starts_with("jar:")) address.remove_prefix(4);
    if (address.starts_with("file://")) {
        request->ReadLocalFile(std::string(address.substr(7)));
    } else if (address.find("://") == std::string_view::npos) {
        request->ReadLocalFile(std::string(address));
    } else {
        request->StartTransfer();
        if (!Internet::IsReachable()) request->Finish("The internet is not reachable");
    }
    return request;
}

WebRequest::WebRequest(Options given) : options(std::move(given)), startTime(Clock::RealTime()) {}
WebRequest::~WebRequest() = default;

void WebRequest::StartTransfer() {
    transfer = std::make_unique<Transfer>();
    CURL* handle = transfer->handle;
    const auto set = [handle](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_URL, options.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(options.timeout * 1000));
    set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(std::ceil(options.silenceTimeout)));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(options.largestAnswer));
    set(CURLOPT_ERRORBUFFER, transfer->problem);
    set(CURLOPT_WRITEFUNCTION, &Transfer::TakeBody);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_HEADERFUNCTION, &Transfer::TakeHeader);
    set(CURLOPT_HEADERDATA, this);
    if (options.method == "HEAD") {
        set(CURLOPT_NOBODY, 1L);
    } else if (options.method != "GET") {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(options.body.size()));
        set(CURLOPT_POSTFIELDS, options.body.c_str());
        set(CURLOPT_CUSTOMREQUEST, options.method.c_str());
    }
    for (const auto& [name, value] : options.headers) {
        const std::string line = value.empty() ? name + ";" : name + ": " + value;
        if (line.find_first_of("\r\n") == std::string::npos)
            transfer->headers = curl_slist_append(transfer->headers, line.c_str());
    }
    set(CURLOPT_HTTPHEADER, transfer->headers);
    if (!options.file.empty()) transfer->file.open(Unfinished(options.file), std::ios::binary);
    set(CURLOPT_PRIVATE, this);
    curl_multi_add_handle(Multi(), handle);
}

void WebRequest::ReadLocalFile(const std::string& path) {
    std::error_code unknown;
    std::ifstream file;
    if (std::filesystem::is_regular_file(path, unknown)) file.open(path, std::ios::binary);
    std::ostringstream content;
    if (file.is_open()) content << file.rdbuf();
    status = file.is_open() ? 200 : 404;
    if (status == 200) text = content.str();
    if (status == 200 && !options.file.empty()) {
        std::ofstream(Unfinished(options.file), std::ios::binary) << text;
        text.clear();
        KeepFile();
    }
    endTime = Clock::RealTime();
    isDone = true;
}

void WebRequest::Finish(std::string problem) {
    error = std::move(problem);
    long code = 0;
    curl_easy_getinfo(transfer->handle, CURLINFO_RESPONSE_CODE, &code);
    status = static_cast<int>(code);
    if (!options.file.empty()) {
        transfer->file.close();
        if (error.empty() && !transfer->file) error = "The file cannot be written: " + options.file;
        KeepFile();
    }
    transfer = nullptr;
    endTime = Clock::RealTime();
    isDone = true;
}

void WebRequest::KeepFile() {
    std::error_code problem;
    if (IsSuccess()) {
        std::filesystem::rename(Unfinished(options.file), options.file, problem);
        if (problem) error = "The file cannot be written: " + options.file;
    }
    std::filesystem::remove(Unfinished(options.file), problem);
}

bool WebRequest::IsDone() {
    if (isDone || !transfer) return isDone;
    int left = 0;
    curl_multi_perform(Multi(), &left);
    int more = 0;
    while (CURLMsg* message = curl_multi_info_read(Multi(), &more)) {
        if (message->msg != CURLMSG_DONE) continue;
        WebRequest* request = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
        const CURLcode result = message->data.result;
        const std::string refusal =  // an answer may also say beforehand how long it is
            result == CURLE_FILESIZE_EXCEEDED ? Transfer::TooMuch(request->options) : request->transfer->refusal;
        const char* detail = request->transfer->problem;
        request->Finish(result == CURLE_OK ? ""
                        : !refusal.empty() ? refusal
                        : *detail          ? detail
                                           : curl_easy_strerror(result));
    }
    return isDone;
}

void WebRequest::Abort() {
    if (transfer) Finish("Aborted");
    auto& running = Running();
    std::erase_if(running, [this](const auto& request) { return request.get() == this; });
}

float WebRequest::Seconds() const {
    return static_cast<float>((endTime < 0 ? Clock::RealTime() : endTime) - startTime);
}

std::string WebRequest::Header(std::string_view name) const {
    for (auto header = responseHeaders.rbegin(); header != responseHeaders.rend(); ++header) {
        if (header->first.size() == name.size() && strncasecmp(header->first.data(), name.data(), name.size()) == 0)
            return header->second;
    }
    return {};
}

void WebRequest::Update() {
    auto& running = Running();
    for (size_t i = 0; i < running.size();) {
        const std::shared_ptr<WebRequest> request = running[i];
        if (!request->IsDone()) {
            ++i;
            continue;
        }
        running.erase(running.begin() + static_cast<std::ptrdiff_t>(i));
        Guarded("WebRequest.OnDone", [&] { request->OnDone.Raise(*request); });
    }
}

}  // namespace Engine
