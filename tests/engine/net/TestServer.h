/*
 * Accepts connections on a thread of its own, reads one request from each, and sends back whatever
 * the test's function returns. The constructor returns with the port open, so Url can be used at
 * once. Connections are served one after another, and a slow answer holds up the next. The answer
 * function runs on the server's thread, so what it shares with the test needs its own protection.
 */
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A web server on this machine's loopback address that answers as a test says, byte for byte.
class TestServer {
public:
    // Gets the whole request and gives the whole answer; an empty one drops the connection.
    using Answer = std::function<std::string(const std::string& request)>;

    // With a pause it drips: one byte after each such number of microseconds.
    explicit TestServer(Answer answer, useconds_t pause = 0) : answer(std::move(answer)), pause(pause) {
        listener = socket(AF_INET, SOCK_STREAM, 0);
        // The port stays zero, which lets the system pick a free one. getsockname reads it back
        // below.
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(listener, reinterpret_cast<sockaddr*>(&address), size);
        listen(listener, 16);
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        // Started last, when the listener is ready. A client that connects earlier waits in the
        // listen queue.
        thread = std::thread([this] { Serve(); });
    }
    ~TestServer() {
        // The flag must come before the join, or Serve would never leave its loop, and the
        // listener is closed only when nobody polls it any more. An answer function that is still
        // waiting holds up the join, so a test has to release it first.
        isStopping = true;
        thread.join();
        close(listener);
    }

    std::string Url(const std::string& path = "/") const { return "http://127.0.0.1:" + std::to_string(port) + path; }
    std::vector<std::string> Requests() {
        // The server's thread may be adding a request, so the caller gets a copy made under the
        // lock.
        std::lock_guard hold(lock);
        return requests;
    }

    // Each extra header must bring its own line end, as in "ETag: 7\r\n".
    static std::string Reply(int status, const std::string& body, const std::string& headers = "") {
        return "HTTP/1.1 " + std::to_string(status) + " Answer\r\n" + headers +
               "Content-Length: " + std::to_string(body.size()) + "\r\nConnection: close\r\n\r\n" + body;
    }

private:
    void Serve() {
        while (!isStopping) {
            pollfd waiting{listener, POLLIN, 0};
            // Wakes every 10 milliseconds to look at the stop flag, even if nobody connects.
            if (poll(&waiting, 1, 10) <= 0) continue;
            const int connection = accept(listener, nullptr, nullptr);
            const std::string request = Receive(connection);
            {
                // Noted before the answer goes out, so a test that has its answer also finds its
                // request.
                std::lock_guard hold(lock);
                requests.push_back(request);
            }
            const std::string reply = answer(request);
            const size_t portion = pause > 0 ? 1 : reply.size();
            // An empty reply skips the loop, and the connection closes without a byte. Looking at
            // the flag here cuts a long drip short.
            for (size_t sent = 0; sent < reply.size() && !isStopping; sent += portion) {
                // Without MSG_NOSIGNAL, a client that has hung up would end the whole test process
                // with SIGPIPE.
                if (send(connection, reply.data() + sent, portion, MSG_NOSIGNAL) <= 0) break;
                usleep(pause);
            }
            close(connection);
        }
    }

    static std::string Receive(int connection) {
        std::string request;
        char buffer[4096];
        // Unknown until the headers are complete, so the loop reads on.
        size_t expected = std::string::npos;
        while (request.size() < expected) {
            const ssize_t count = recv(connection, buffer, sizeof buffer, 0);
            if (count <= 0) break;
            request.append(buffer, static_cast<size_t>(count));
            const size_t end = request.find("\r\n\r\n");
            if (end == std::string::npos) continue;
            const size_t length = request.find("Content-Length: ");
            // With the blank line found at 100 and a length of 4, reading stops at 108 bytes. A
            // length found behind the headers, or not at all, counts as no body. 16 is the size of
            // "Content-Length: ".
            expected = end + 4 + (length < end ? std::stoul(request.substr(length + 16)) : 0);
        }
        return request;
    }

    Answer answer;
    useconds_t pause;
    int listener = -1;
    int port = 0;
    std::atomic<bool> isStopping = false;
    std::mutex lock;
    std::vector<std::string> requests;
    std::thread thread;
};
