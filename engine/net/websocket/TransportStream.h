#pragma once

// Private to this folder: it brings in all of Asio.

#include <utility>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/beast/websocket/teardown.hpp>
#include <optional>

namespace dezaz {

// TCP with or without TLS, chosen at run time, so that the WebSocket code exists once. The lower-case names are
// those that Beast asks of a stream.
class TransportStream {
public:
    using Socket = boost::asio::ip::tcp::socket;
    using Tls = boost::asio::ssl::stream<Socket&>;
    using executor_type = Socket::executor_type;

    explicit TransportStream(Socket socket) : socket_(std::move(socket)) {}

    Tls& UseTls(boost::asio::ssl::context& context) { return tls_.emplace(socket_, context); }

    executor_type get_executor() { return socket_.get_executor(); }
    Socket& next_layer() { return socket_; }

    template <class Buffers, class Handler>
    void async_read_some(const Buffers& buffers, Handler&& handler) {
        if (tls_) return tls_->async_read_some(buffers, std::forward<Handler>(handler));
        socket_.async_read_some(buffers, std::forward<Handler>(handler));
    }

    template <class Buffers, class Handler>
    void async_write_some(const Buffers& buffers, Handler&& handler) {
        if (tls_) return tls_->async_write_some(buffers, std::forward<Handler>(handler));
        socket_.async_write_some(buffers, std::forward<Handler>(handler));
    }

    // The WebSocket goodbye has already proved that nothing was cut off, so TLS needs none of its own.
    template <class Handler>
    friend void async_teardown(boost::beast::role_type role, TransportStream& stream, Handler&& handler) {
        boost::beast::websocket::async_teardown(role, stream.socket_, std::forward<Handler>(handler));
    }

private:
    Socket socket_;
    std::optional<Tls> tls_;
};

}  // namespace dezaz
