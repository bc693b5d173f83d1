/*
 * Serves HTTP requests and sockets from one shared World under one mutex. Serve takes the lock,
 * parses the request and hands it to Control for paths under the control prefix, or else to
 * Answer, which tries the scripts before the routes. It then saves the world and records the
 * request. The mutex is recursive because Control calls the public operations, which lock again,
 * while Serve holds it.
 */
#include "standin/backend/Backend.h"

#include <algorithm>

#include "engine/net/http/Url.h"
#include "standin/backend/Routes.h"
#include "standin/socketio/SocketIoServer.h"

namespace dezaz::standin {
namespace {

constexpr size_t maxRecordedRequests = 5000;
constexpr std::string_view controlPrefix = "/standin/";

Request ReadRequest(HttpServer::Request received) {
    const size_t questionMark = received.target.find('?');
    // The target /a?b=1 gives the path /a and the query text b=1. Without a question mark, find
    // returns npos and substr takes the whole target.
    Request request{.method = std::move(received.method),
                    .path = received.target.substr(0, questionMark),
                    .headers = std::move(received.headers),
                    .text = std::move(received.body)};
    if (questionMark != std::string::npos) request.queryText = received.target.substr(questionMark + 1);
    request.query = Url::ParseQuery(request.queryText);
    // Text that is no JSON leaves the body as it was made, so a handler gets an empty node rather
    // than an error.
    if (auto body = JsonNode::Parse(request.text)) request.body = std::move(*body);
    return request;
}

// A web page in a browser on this machine can reach the port too, also under a name of its own.
bool ComesFromThisMachine(const Request& request) {
    const auto isLoopback = [](const std::string& address) {
        const auto url = Url::Parse(address);
        return url && url->IsLoopback();
    };
    // Host has no scheme and needs one to be parsed, while Origin is a full address. A request
    // without Origin passes on its Host alone.
    return isLoopback("http://" + request.headers.Get("Host")) &&
           (!request.headers.Contains("Origin") || isLoopback(request.headers.Get("Origin")));
}

}  // namespace

Backend::Backend(BackendOptions options)
    : sockets_(std::make_unique<SocketIoServer>(*this)),
      world_(std::move(options.folder), std::move(options.console), *sockets_) {
    Routes::CheckAll();
    // Listening settles the port, which is announced below, but Start waits until the world is
    // filled.
    sockets_->Listen(Lock()->FormerPort("sockets"));
    server_.emplace([this](HttpServer::Request received) { return Serve(std::move(received)); }, options.port);
    // Held to the end of the constructor: the HTTP server is already running, and Serve waits for
    // this lock until the samples are in.
    const LockedWorld world = Lock();
    world->isDev = options.isDev;
    world->Announce("backend", {.port = server_->Port()});
    world->Announce("sockets", {.port = sockets_->Port()});
    const char* popups = std::getenv("DEZAZ_POPUPS");
    // Just the exact value 0 turns the popups off; an unset variable or another value leaves them
    // to hasSamples.
    world->opensPopups = options.hasSamples && !(popups && popups == std::string_view("0"));
    if (options.hasSamples) world->AddSamples();
    sockets_->Start();
}

// The routes use the sockets, and both use the world.
Backend::~Backend() {
    // Left to themselves, members go in reverse order of declaration, which would destroy world_
    // before sockets_.
    server_.reset();
    sockets_.reset();
}

void Backend::AnswerOnce(const std::string& path, Reply reply) {
    const std::lock_guard lock(mutex_);
    scripts_[path].once.push_back(std::move(reply));
}

void Backend::AnswerAlways(const std::string& path, Reply reply) {
    const std::lock_guard lock(mutex_);
    scripts_[path].always = std::move(reply);
}

void Backend::LoseReplies(const std::string& path, int count) {
    const std::lock_guard lock(mutex_);
    // An empty entry marks a reply to be lost: Answer runs the route for it and then hangs up. A
    // count of zero or less adds nothing.
    for (; count > 0; --count) scripts_[path].once.emplace_back();
}

void Backend::Delay(const std::string& path, double seconds) {
    const std::lock_guard lock(mutex_);
    scripts_[path].delaySeconds = seconds;
}

void Backend::ClearScripts() {
    const std::lock_guard lock(mutex_);
    scripts_.clear();
}

void Backend::CutSockets(int playerId) {
    const std::lock_guard lock(mutex_);
    sockets_->Cut(playerId);
}

// Returns copies, so the caller can keep them after the lock is released and older records are
// dropped.
std::vector<Request> Backend::Requests(const std::string& path) const {
    const std::lock_guard lock(mutex_);
    std::vector<Request> requests;
    std::copy_if(requests_.begin(), requests_.end(), std::back_inserter(requests), [&](const Request& request) {
        return path.empty() || path == request.path || path == request.method + " " + request.path;
    });
    return requests;
}

HttpServer::Response Backend::Serve(HttpServer::Request received) {
    const LockedWorld world = Lock();
    Request request = ReadRequest(std::move(received));
    const bool isControl = request.path.starts_with(controlPrefix);
    Reply reply = isControl ? Control(request) : Answer(request);
    // Saved here and not just by the lock's destructor, since a failure can still replace the
    // reply at this point.
    if (!world->SaveChanges()) reply = Reply::Refusal(500, "server_error", "The change could not be saved.");
    // Control requests are left out, so they do not disturb what a test counts. Recording comes
    // after the answer, when playerId is filled in.
    if (!isControl) requests_.push_back(std::move(request));
    if (requests_.size() > maxRecordedRequests) requests_.pop_front();
    HttpHeaders headers{{"Content-Type", reply.contentType}};
    if (!reply.location.empty()) headers.Set("Location", reply.location);
    // The delay goes along with the response and is not waited for here, where the lock would
    // block other requests.
    return {reply.status, std::move(reply.body), std::move(headers), reply.delaySeconds};
}

Reply Backend::Answer(Request& request) {
    // Done before the scripts are consulted, so a request with a scripted reply is also recorded
    // with its player.
    if (const std::string bearer = request.headers.Get("Authorization"); bearer.starts_with("Bearer ")) {
        request.playerId = world_.players.OwnerOfAuthorization(bearer);
    }
    std::optional<Reply> reply;
    double delaySeconds = 0;
    bool isLost = false;
    // From the narrowest script to the widest. The first to yield a reply or a loss wins, but
    // delays add up: 1 second for the path and 2 for anyPath make 3.
    for (const std::string& path : {request.method + " " + request.path, request.path, std::string(anyPath)}) {
        const auto found = scripts_.find(path);
        if (found == scripts_.end()) continue;
        Script& script = found->second;
        delaySeconds += script.delaySeconds;
        if (reply || isLost) continue;
        // An absent always leaves reply empty, and the next wider script gets its turn.
        reply = script.once.empty() ? script.always : std::move(script.once.front());
        if (script.once.empty()) continue;
        // An empty entry taken from once means a loss, as opposed to an absent always, which the
        // line above has already sent on.
        isLost = !reply;
        script.once.pop_front();
    }
    // A lost request has no reply yet, so its route runs and changes the world; the hang-up
    // replaces the answer only afterwards.
    if (!reply) reply = AnswerByRoute(request);
    if (isLost) reply = Reply::HangUp();
    reply->delaySeconds += delaySeconds;
    return std::move(*reply);
}

Reply Backend::AnswerByRoute(Request& request) {
    const Route* route = Routes::Match(request);
    if (!route) return Reply::NotFound();
    // With PlayerOrNobody a request without the header goes through, but one that sends it must
    // name a known player.
    const bool needsPlayer = route->access == Access::Player ||
                             (route->access == Access::PlayerOrNobody && request.headers.Contains("Authorization"));
    if (needsPlayer && request.playerId == 0) return Reply::ExpiredToken("access");
    // A handler can end early by throwing Refused with the reply to send; other standard
    // exceptions become a 500 carrying their message.
    try {
        return route->handler(world_, request);
    } catch (const Refused& refused) {
        return refused.reply;
    } catch (const std::exception& failure) {
        return Reply::Refusal(500, "server_error", failure.what());
    }
}

// The same operations over HTTP, for a backend in another process.
Reply Backend::Control(const Request& request) {
    if (!ComesFromThisMachine(request)) return Reply::Refusal(403, "permission_denied");
    // GET /standin/requests becomes the operation GET requests.
    const std::string operation = request.method + " " + request.path.substr(controlPrefix.size());
    const JsonNode& body = request.body;
    if (operation == "GET requests") {
        JsonNode requests = JsonNode::Array();
        for (const Request& asked : Requests(request.Query("path"))) {
            requests.Add({{"method", asked.method}, {"path", asked.path}, {"player", asked.playerId}});
        }
        return requests;
    }
    if (operation == "POST answer") {
        const Reply reply = Reply(body["status"].AsInt(200), body["body"].Dump()).After(body["delay"].AsDouble());
        body["always"].AsBool() ? AnswerAlways(body["path"].AsString(), reply)
                                : AnswerOnce(body["path"].AsString(), reply);
    } else if (operation == "POST lose") {
        LoseReplies(body["path"].AsString(), body["count"].AsInt(1));
    } else if (operation == "POST clear") {
        ClearScripts();
    } else if (operation == "POST clock") {
        world_.AdvanceClock(body["seconds"].AsDouble());
    } else if (operation == "POST expire") {
        world_.players.Expire(Token::Access);
        // Access tokens expire in either case, refresh tokens just when the body asks for it.
        if (body["refresh"].AsBool()) world_.players.Expire(Token::Refresh);
    } else {
        return Reply::NotFound();
    }
    return {};
}

}  // namespace dezaz::standin
