// Alone in its folder and free of engine headers: the library is slow to compile, so this file should rarely change.
#include "engine/net/httpserver/HttpServer.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/read.hpp>
#include <boost/beast/http/string_body.hpp>
#include <boost/beast/http/write.hpp>
#include <chrono>
#include <optional>
#include <thread>

namespace dezaz {
namespace {

namespace asio = boost::asio;
namespace http = boost::beast::http;
using Tcp = asio::ip::tcp;
using ErrorCode = boost::system::error_code;

constexpr size_t maxRequestBodySize = 32 * 1024 * 1024;

// One client's connection. The operation it waits for keeps it alive.
class Connection : public std::enable_shared_from_this<Connection> {
public:
    // The handler is kept by reference. It belongs to the Listener, which declares it before the
    // io_context, so connections still held by pending operations are destroyed first.
    Connection(Tcp::socket socket, const HttpServer::Handler& handler)
        : socket_(std::move(socket)), delay_(socket_.get_executor()), handler_(handler) {}

    void Read() {
        // A parser serves one message only, so each request gets a new one. buffer_ is kept, since
        // it may already hold the start of the next request.
        parser_.emplace().body_limit(maxRequestBodySize);
        http::async_read(socket_, buffer_, *parser_, [self = shared_from_this()](ErrorCode error, size_t) {
            if (!error) self->Answer();
        });
    }

private:
    HttpServer::Response Handle(http::request<http::string_body>& message) const {
        HttpServer::Request request{
            .method = message.method_string(), .target = message.target(), .body = std::move(message.body())};
        for (const auto& field : message) request.headers.Set(field.name_string(), field.value());
        // A handler that throws a standard exception costs its client a 500 with the exception's
        // text, and the server's thread goes on.
        try {
            return handler_(std::move(request));
        } catch (const std::exception& failure) {
            return {.status = 500, .body = failure.what()};
        }
    }

    void Answer() {
        HttpServer::Response response = Handle(parser_->get());
        const bool answers = response.status != HttpServer::Response::hangUp;
        if (answers) Compose(response);
        delay_.expires_after(std::chrono::milliseconds(static_cast<int64_t>(response.delaySeconds * 1000)));
        // The wait is a timer and not a sleep, because a sleep would hold up the other connections
        // on this thread. For hangUp nothing follows the wait: the last reference goes with this
        // callback, and destroying the connection closes its socket.
        delay_.async_wait([self = shared_from_this(), answers](ErrorCode error) {
            if (!error && answers) self->Write();
        });
    }

    void Compose(HttpServer::Response& response) {
        // The reply is a member because async_write needs it until the last byte is out.
        reply_ = {};
        reply_.result(response.status);
        reply_.keep_alive(parser_->keep_alive());
        for (const auto& [name, value] : response.headers) reply_.set(name, value);
        // A 204 has no body, so neither body nor length is set.
        if (reply_.result() == http::status::no_content) return;
        reply_.body() = std::move(response.body);
        // Set after the handler's headers, so the real size replaces a Content-Length given there.
        reply_.content_length(reply_.body().size());
    }

    void Write() {
        http::async_write(socket_, reply_, [self = shared_from_this()](ErrorCode error, size_t) {
            // Without keep-alive no new operation starts, and the connection ends with this
            // callback.
            if (!error && self->reply_.keep_alive()) self->Read();
        });
    }

    Tcp::socket socket_;
    asio::steady_timer delay_;
    const HttpServer::Handler& handler_;
    boost::beast::flat_buffer buffer_;
    std::optional<http::request_parser<http::string_body>> parser_;
    http::response<http::string_body> reply_;
};

}  // namespace

class HttpServer::Listener {
public:
    Listener(Handler handler, int port)
        : handler_(std::move(handler)),
          acceptor_(context_, {asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)}),
          port_(acceptor_.local_endpoint().port()) {
        // Must come before the thread starts: run() returns at once when the context has no work.
        Accept();
        thread_ = std::thread([this] { context_.run(); });
    }

    ~Listener() {
        // Lets run() return after the callback in progress; the join then waits for that one, so
        // no handler runs once the destructor is past it.
        context_.stop();
        thread_.join();
    }

    int Port() const { return port_; }

private:
    void Accept() {
        acceptor_.async_accept([this](ErrorCode error, Tcp::socket socket) {
            if (!error) {
                socket.set_option(Tcp::no_delay(true), error);
                std::make_shared<Connection>(std::move(socket), handler_)->Read();
            }
            // Accepts again after an error too, since this pending operation is what keeps run()
            // going while no client is connected.
            Accept();
        });
    }

    Handler handler_;
    asio::io_context context_{1};
    Tcp::acceptor acceptor_;
    int port_;
    std::thread thread_;
};

HttpServer::HttpServer(Handler handler, int port) {
    try {
        listener_ = std::make_unique<Listener>(std::move(handler), port);
    } catch (const boost::system::system_error& failure) {
        throw std::runtime_error("Cannot listen on port " + std::to_string(port) + ": " + failure.code().message());
    }
}

// Defined here because unique_ptr needs the complete Listener to delete it.
HttpServer::~HttpServer() = default;

int HttpServer::Port() const {
    return listener_->Port();
}

std::string HttpServer::Address() const {
    return "http://127.0.0.1:" + std::to_string(Port());
}

}  // namespace dezaz
