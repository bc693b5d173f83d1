/*
 * Runs an acceptor, its connections and a ticker on one thread. Each accepted socket gets an id
 * and a WebSocketSession, whose events pass through Notify to the handlers. Send, Close and Cut
 * are posted to that thread and look the session up by id there, so the table of sessions needs no
 * lock. The constructor opens the port, but connections are answered and ticks come only after
 * Start has launched the thread.
 */
#include "engine/net/websocket/WebSocketServer.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/net/websocket/WebSocketSession.h"

#include <boost/asio/dispatch.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>
#include <future>
#include <thread>
#include <unordered_map>

namespace dezaz {

class WebSocketServer::Listener {
public:
    explicit Listener(const Options& options) : options_(options) {
        try {
            Listen(options.port);
        } catch (const boost::system::system_error&) {
            // Any failure to listen leads here, not just a port in use. An address that cannot be
            // used fails again, and that exception leaves the constructor.
            Listen(0);
        }
        if (options.certificate.empty()) return;
        tls_ = std::make_shared<boost::asio::ssl::context>(boost::asio::ssl::context::tls_server);
        tls_->use_certificate_chain(boost::asio::buffer(options.certificate));
        tls_->use_private_key(boost::asio::buffer(options.privateKey), boost::asio::ssl::context::pem);
    }

    ~Listener() { Stop(); }

    // Call it once: assigning to thread_ while it runs would end the process, and a stopped
    // context does not run again. The accept and the tick are queued first, since run() returns at
    // once when there is no work.
    void Start(Handlers handlers) {
        handlers_ = std::move(handlers);
        Accept();
        Tick();
        thread_ = std::thread([this] { context_.run(); });
    }

    // Must not be called from a handler, as the thread cannot join itself. A second call finds
    // nothing to join.
    void Stop() {
        context_.stop();
        if (thread_.joinable()) thread_.join();
    }

    int Port() const { return port_; }

    template <class Step>
    void Dispatch(Step step) {
        // Runs the step in place when already on the server's thread, so a handler can call Run
        // without waiting for itself.
        boost::asio::dispatch(context_, std::move(step));
    }

    template <class Step>
    void With(ConnectionId id, Step step) {
        // Posted even from the server's own thread, so a session is not closed or cut in the
        // middle of its own handler.
        boost::asio::post(context_, [this, id, step = std::move(step)]() mutable {
            if (const auto found = sessions_.find(id); found != sessions_.end()) step(*found->second);
        });
    }

private:
    void Listen(int port) {
        const auto address = boost::asio::ip::make_address(options_.address);
        acceptor_ = boost::asio::ip::tcp::acceptor(context_, {address, static_cast<std::uint16_t>(port)});
        // Asks the socket, since for port 0 the system picks the number.
        port_ = acceptor_.local_endpoint().port();
    }

    // What one peer makes a handler throw must not take the server from the others.
    template <class Handler, class... Arguments>
    static void Notify(const Handler& handler, const Arguments&... arguments) {
        try {
            if (handler) handler(arguments...);
        } catch (const std::exception& error) {
            Log::Error("[WebSocketServer] A handler failed: {}", error.what());
        }
    }

    void Accept() {
        isAccepting_ = true;
        acceptor_.async_accept([this](boost::system::error_code error, TransportStream::Socket socket) {
            // After an error, such as too many open files, the next tick tries again instead of a busy loop.
            isAccepting_ = false;
            if (error) return;
            Admit(std::move(socket));
            Accept();
        });
    }

    void Admit(TransportStream::Socket socket) {
        // Counts up first, so the first id is 1 and 0 stays unused.
        const ConnectionId id = ++lastId_;
        WebSocketSession::Events events{
            [this, id] {
                Notify(handlers_.onHandshake, id, sessions_.at(id)->Handshake());
                Notify(handlers_.onOpen, id);
            },
            [this, id](const WebSocketMessage& message) { Notify(handlers_.onMessage, id, message); },
            [this, id](const WebSocketClosure& closure) {
                // The posted closure that calls this holds the session too, so erasing it here
                // does not destroy it mid-call. Sends from the handler below find no entry.
                sessions_.erase(id);
                if (closure.cause != WebSocketClosure::Cause::NeverOpened) Notify(handlers_.onClose, id);
            }};
        sessions_[id] = std::make_shared<WebSocketSession>(std::move(socket), tls_, options_.limits, std::move(events));
        sessions_[id]->Accept();
    }

    void Tick() {
        ticker_.expires_after(ToClockDuration(options_.tickSeconds));
        ticker_.async_wait([this](boost::system::error_code) {
            if (!isAccepting_) Accept();
            Notify(handlers_.onTick, std::chrono::duration<double>(std::chrono::steady_clock::now() - start_).count());
            // The next wait starts after the handler has finished, so slow handlers stretch the
            // interval instead of piling up ticks.
            Tick();
        });
    }

    Options options_;
    Handlers handlers_;
    boost::asio::io_context context_{1};
    boost::asio::ip::tcp::acceptor acceptor_{context_};
    boost::asio::steady_timer ticker_{context_};
    WebSocketSession::TlsContext tls_;
    std::unordered_map<ConnectionId, std::shared_ptr<WebSocketSession>> sessions_;
    std::chrono::steady_clock::time_point start_ = std::chrono::steady_clock::now();
    ConnectionId lastId_ = 0;
    int port_ = 0;
    bool isAccepting_ = false;
    std::thread thread_;
};

WebSocketServer::WebSocketServer(const Options& options) {
    try {
        listener_ = std::make_unique<Listener>(options);
    } catch (const boost::system::system_error& error) {
        Fail("Cannot listen on {}:{}: {}", options.address, options.port, error.code().message());
    }
}

// A handler that is still running may call this object, so the thread ends before the members do.
WebSocketServer::~WebSocketServer() {
    Stop();
}

void WebSocketServer::Start(Handlers handlers) {
    listener_->Start(std::move(handlers));
}

void WebSocketServer::Stop() {
    listener_->Stop();
}

int WebSocketServer::Port() const {
    return listener_->Port();
}

void WebSocketServer::Send(ConnectionId connection, WebSocketMessage message) {
    listener_->With(connection, [message = std::move(message)](WebSocketSession& session) mutable {
        session.Send(std::move(message));
    });
}

void WebSocketServer::Close(ConnectionId connection) {
    listener_->With(connection, [](WebSocketSession& session) { session.Close(); });
}

void WebSocketServer::Cut(ConnectionId connection) {
    listener_->With(connection, [](WebSocketSession& session) { session.Abort("Cut by the server"); });
}

void WebSocketServer::Run(const std::function<void()>& action) {
    std::packaged_task<void()> task(action);
    auto done = task.get_future();
    listener_->Dispatch(std::move(task));
    // The future carries what the action threw. Call this between Start and Stop: at other times
    // nothing runs the task, and get() keeps waiting.
    done.get();
}

}  // namespace dezaz
