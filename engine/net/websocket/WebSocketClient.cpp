/*
 * Gives the main thread a handle on a WebSocketSession that runs on one network thread shared by
 * the clients. Calls travel there as steps posted to its io_context, and events come back as steps
 * posted to the main thread. A Link joins the two: the client owns it, while the steps hold weak
 * pointers, so a step that arrives after its target is gone does nothing. The constructor queues
 * Connect before it returns, so later sends and closes reach the session after it.
 */
#include "engine/net/websocket/WebSocketClient.h"

#include "engine/base/Global.h"
#include "engine/loop/MainThread.h"
#include "engine/net/websocket/WebSocketSession.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>
#include <thread>

namespace dezaz {
namespace {

// Carries all client connections, so that pings are answered while the main thread is busy.
class WebSocketClientThread {
public:
    ~WebSocketClientThread() {
        // The work guard keeps run() from returning by itself, so without stop() the join would
        // wait forever.
        context_.stop();
        thread_.join();
    }

    boost::asio::io_context& Context() { return context_; }

    WebSocketSession::TlsContext TlsFor(const std::string& trustedAuthority) {
        // The system's authorities are loaded once and shared by later clients, while a given
        // authority gets a new context each time.
        if (trustedAuthority.empty() && systemTls_) return systemTls_;
        auto tls = std::make_shared<boost::asio::ssl::context>(boost::asio::ssl::context::tls_client);
        SSL_CTX_set_min_proto_version(tls->native_handle(), TLS1_2_VERSION);
        // An authority that cannot be loaded leaves nothing trusted, which the handshake then reports.
        boost::system::error_code ignored;
        if (trustedAuthority.empty()) {
            tls->set_default_verify_paths(ignored);
            systemTls_ = tls;
        } else {
            tls->add_certificate_authority(boost::asio::buffer(trustedAuthority), ignored);
        }
        return tls;
    }

private:
    boost::asio::io_context context_{1};
    boost::asio::executor_work_guard<boost::asio::io_context::executor_type> work_{context_.get_executor()};
    WebSocketSession::TlsContext systemTls_;
    // Declared last, because the thread uses the context as soon as it starts.
    std::thread thread_{[this] { context_.run(); }};
};

struct WebSocketClientThreadHolder {
    std::shared_ptr<WebSocketClientThread> thread = std::make_shared<WebSocketClientThread>();
};

}  // namespace

struct WebSocketClient::Link {
    // Runs a step on the main thread unless the client is gone by then.
    template <class Step>
    static void Report(const std::weak_ptr<Link>& weak, Step step) {
        MainThread::Post([weak, step = std::move(step)] {
            // The lock keeps the link, and with it the handler that is running, alive even if that
            // handler destroys the client.
            if (const auto link = weak.lock()) step(*link);
        });
    }

    static WebSocketSession::Events EventsFor(const std::weak_ptr<Link>& weak) {
        return {[weak] { Report(weak, [](Link& link) { link.Opened(); }); },
                [weak](WebSocketMessage message) {
                    Report(weak, [message = std::move(message)](Link& link) { link.Received(message); });
                },
                [weak](WebSocketClosure closure) { Report(weak, [closure](Link& link) { link.Closed(closure); }); }};
    }

    void Opened() {
        // Set before the handler runs, so that IsOpen() already answers true inside it.
        isOpen = true;
        opening.reset();
        if (handlers.onOpen) handlers.onOpen();
    }

    void Received(const WebSocketMessage& message) const {
        if (handlers.onMessage) handlers.onMessage(message);
    }

    void Closed(const WebSocketClosure& closure) {
        isOpen = false;
        // Still held here when the connection never opened.
        opening.reset();
        if (handlers.onClose) handlers.onClose(closure);
    }

    template <class Step>
    void OnNetworkThread(Step step) const {
        const auto network = thread.lock();
        if (!network) return;
        boost::asio::post(network->Context(), [weak = session, step = std::move(step)]() mutable {
            if (const auto live = weak.lock()) step(*live);
        });
    }

    Handlers handlers;
    std::weak_ptr<WebSocketClientThread> thread;
    std::weak_ptr<WebSocketSession> session;
    std::optional<OutsideWork> opening{std::in_place};
    bool isOpen = false;
};

WebSocketClient::WebSocketClient(const Options& options, Handlers handlers)
    : link_(std::make_shared<Link>(std::move(handlers))) {
    auto events = Link::EventsFor(link_);
    const auto url = WebSocketUrl::Parse(options.url);
    if (!url) {
        // No session is made, so the link keeps empty weak pointers and later sends and closes do
        // nothing.
        events.onClose({WebSocketClosure::Cause::NeverOpened, "The address is not valid"});
        return;
    }
    const auto& thread = Global<WebSocketClientThreadHolder>().thread;
    auto session = std::make_shared<WebSocketSession>(TransportStream::Socket(thread->Context()),
                                                      url->secure ? thread->TlsFor(options.trustedAuthority) : nullptr,
                                                      options.limits, std::move(events));
    link_->thread = thread;
    link_->session = session;
    // The step owns the session until Connect has run, after which the session's own pending
    // operations keep it alive; the link holds it weakly.
    boost::asio::post(thread->Context(), [session = std::move(session), url, headers = options.headers] {
        session->Connect(*url, headers);
    });
}

WebSocketClient::~WebSocketClient() {
    // The posted step needs the session and not the link, so queued messages and the goodbye still
    // go out when the link is gone, while events that come back find no link and reach no handler.
    Close();
}

bool WebSocketClient::IsOpen() const {
    return link_->isOpen;
}

void WebSocketClient::SendText(std::string text) {
    Send({std::move(text), WebSocketPayload::Text});
}

void WebSocketClient::SendBinary(std::string bytes) {
    Send({std::move(bytes), WebSocketPayload::Binary});
}

void WebSocketClient::Close() {
    link_->OnNetworkThread([](WebSocketSession& session) { session.Close(); });
}

void WebSocketClient::Send(WebSocketMessage message) {
    link_->OnNetworkThread(
        [message = std::move(message)](WebSocketSession& session) mutable { session.Send(std::move(message)); });
}

}  // namespace dezaz
