#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/net/http/HttpHeaders.h"

namespace dezaz {

// A small HTTP/1.1 server on the loopback interface, for the stand-in services and for tests.
// It has a thread of its own, on which the handler runs, one request at a time.
class HttpServer {
public:
    struct Request {
        std::string method;
        std::string target;  // path and query, as they were sent
        HttpHeaders headers;
        std::string body;
    };

    struct Response {
        // Closes the connection without an answer.
        static constexpr int hangUp = 0;

        int status = 200;
        std::string body;
        HttpHeaders headers;
        // Real time. Other requests are served meanwhile.
        double delaySeconds = 0;
    };

    using Handler = std::function<Response(Request)>;

    // Port 0 takes any free one. Throws std::runtime_error when the port cannot be had.
    explicit HttpServer(Handler handler, int port = 0);
    ~HttpServer();

    int Port() const;
    // "http://127.0.0.1:PORT"
    std::string Address() const;

private:
    class Listener;
    std::unique_ptr<Listener> listener_;
};

}  // namespace dezaz
