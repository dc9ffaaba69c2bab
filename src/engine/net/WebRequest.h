#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Event.h"

namespace Engine {

// One request to a web address or a local file. It goes on by itself from frame to frame.
class WebRequest : public Tracked, public std::enable_shared_from_this<WebRequest> {
public:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    struct Options {
        std::string method = "GET";
        // "https://", "http://", "file://" or a plain path; "jar:" before a local address is dropped.
        std::string url;
        Headers headers;
        std::string body;
        // Seconds for the whole exchange, and without a byte; 0 waits for ever.
        float timeout = 60;
        float silenceTimeout = 15;
        // Of the unpacked answer, in bytes. A larger one is an error.
        int64_t largestAnswer = 32 << 20;
        // The answer goes here instead of into memory: whole, or not at all.
        std::string file;
    };

    // Raised once, on the main thread and never inside Send; not after Abort.
    Event<WebRequest&> OnDone;

    static std::shared_ptr<WebRequest> Send(Options options);
    ~WebRequest() override;

    // May be asked in a loop without running frames: the request goes on while it is asked.
    bool IsDone();
    void Abort();
    float Seconds() const;

    const std::string& Url() const { return options.url; }
    // 0 when no answer came. Local files answer 200 or 404.
    int Status() const { return status; }
    // No answer at all, or only a part of one; an answer that reports a failure is none of these.
    bool IsNetworkError() const { return !error.empty(); }
    bool IsSuccess() const { return error.empty() && status >= 200 && status < 300; }
    const std::string& Error() const { return error; }
    const std::string& Text() const { return text; }
    // The last one of that name, whatever the case; empty when there is none.
    std::string Header(std::string_view name) const;
    const Headers& ResponseHeaders() const { return responseHeaders; }

    // Called by the frame loop.
    static void Update();

private:
    struct Transfer;
    explicit WebRequest(Options given);
    void StartTransfer();
    void ReadLocalFile(const std::string& path);
    void Finish(std::string problem);
    void KeepFile();

    Options options;
    std::unique_ptr<Transfer> transfer;
    double startTime = 0;
    double endTime = -1;
    int status = 0;
    std::string error;
    std::string text;
    Headers responseHeaders;
    bool isDone = false;
};

}  // namespace Engine
