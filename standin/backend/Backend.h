#pragma once

#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/net/httpserver/HttpServer.h"
#include "standin/backend/Reply.h"
#include "standin/backend/Request.h"
#include "standin/backend/World.h"

namespace dezaz::standin {

class SocketIoServer;

struct BackendOptions {
    int port = 0;        // 0 takes any free one
    std::string folder;  // where the state is kept; empty for memory only
    World::Console console;
    bool hasSamples = false;
    bool isDev = false;
};

// The stand-in for the game's backend: a real HTTP server on loopback that serves every feature's Routes, and a
// Socket.IO server for their SocketRoutes.
// Its operations may be called from any thread. Where they take a path, it is one without query, and may be preceded
// by a method: "/api/fcm/" or "POST /api/fcm/".
class Backend {
public:
    // Keeps the backend from serving for as long as it lives, and saves what was changed through it.
    class LockedWorld {
    public:
        explicit LockedWorld(Backend& backend) : lock_(backend.mutex_), world_(backend.world_) {}
        ~LockedWorld() { world_.SaveChanges(); }

        World* operator->() const { return &world_; }
        World& operator*() const { return world_; }

    private:
        std::lock_guard<std::recursive_mutex> lock_;
        World& world_;
    };

    // As a script's path, it stands for all of them.
    static constexpr char anyPath[] = "*";

    explicit Backend(BackendOptions options = {});
    ~Backend();

    std::string Address() const { return server_->Address(); }
    // backend.Lock()->players.Expire(Token::Access);
    LockedWorld Lock() { return LockedWorld(*this); }

    // Scripted replies come before the routes, whatever the token: first those given for once, in order.
    void AnswerOnce(const std::string& path, Reply reply);
    void AnswerAlways(const std::string& path, Reply reply);
    // Serves the path's next requests, but closes the connection instead of answering.
    void LoseReplies(const std::string& path, int count = 1);
    // Holds back the path's replies, scripted or not, for seconds of real time.
    void Delay(const std::string& path, double seconds);
    void ClearScripts();
    // Breaks the player's connections to every Socket.IO namespace.
    void CutSockets(int playerId);

    // What was asked, oldest first; everything when no path is given.
    std::vector<Request> Requests(const std::string& path = {}) const;

private:
    struct Script {
        std::deque<std::optional<Reply>> once;  // an absent one is the route's, and gets lost
        std::optional<Reply> always;
        double delaySeconds = 0;
    };

    HttpServer::Response Serve(HttpServer::Request received);
    Reply Answer(Request& request);
    Reply AnswerByRoute(Request& request);
    Reply Control(const Request& request);

    mutable std::recursive_mutex mutex_;
    std::unique_ptr<SocketIoServer> sockets_;
    World world_;
    std::map<std::string, Script> scripts_;
    std::deque<Request> requests_;
    std::optional<HttpServer> server_;  // last, so that its thread starts after everything it uses
};

}  // namespace dezaz::standin
