#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"
#include "standin/backend/Players.h"
#include "standin/holdings/Holdings.h"

namespace dezaz::standin {

class SocketIoServer;
class SocketSpace;

// Where a stand-in service listens.
struct Endpoint {
    // "SCHEME://127.0.0.1:PORT"
    std::string Address(std::string_view scheme) const;

    std::string host = "127.0.0.1";
    int port = 0;  // 0 when the service does not run
    // What else a client must be told to use it, such as a key.
    JsonNode settings;
};

// All that the stand-in backend knows. Reached only by route handlers and through Backend::Lock.
class World {
public:
    using Console = std::function<void(const std::string& line)>;
    using LaterAction = std::function<void(World& world)>;

    // Without a folder the state is kept in memory only.
    World(std::string folder, Console console, SocketIoServer& sockets);

    // A feature's own state, an empty object at first. It is written to the folder before the reply leaves.
    JsonNode& State(const std::string& feature);
    // All or nothing, also for a process that is killed meanwhile. When one state cannot be written, every change since
    // the last save is taken back.
    bool SaveChanges();
    // What a feature need not keep over a restart, such as a waiting lobby: one T, made on first use.
    template <class T>
    T& Memory() {
        std::shared_ptr<void>& kept = memories_[typeid(T)];
        if (!kept) kept = std::make_shared<T>();
        return *static_cast<T*>(kept.get());
    }
    // 1, 2, 3 and so on for each name, also over a restart.
    int NextId(std::string_view counter);

    // The real time, and what AdvanceClock has added: a server does not follow the clock that a test drives.
    DateTime Now() const;
    static DateTime RealTime();
    // Runs what falls due on the way, each at its own time. A restart forgets the added time.
    void AdvanceClock(double seconds);
    // Runs the action later, with the world locked. It is lost when the backend stops, and cannot be called off:
    // capture ids, and look whether it still applies.
    void After(double seconds, LaterAction action);
    void RunDueActions();

    // A Socket.IO namespace, such as "/" or "/social" (standin/socketio/SocketRoutes.h).
    SocketSpace& Sockets(const std::string& space);
    // The backend itself is known as "backend".
    void Announce(const std::string& service, Endpoint endpoint);
    Endpoint EndpointOf(const std::string& service) const;
    // Where the service listened before a restart, 0 at first. Clients that live on know no other address.
    int FormerPort(const std::string& service);
    // Where the backend serves a sprite such as "icons/coin". It differs from run to run, so do not store it.
    std::string MediaAddress(std::string_view sprite) const;

    // For what a real backend would send by another way, such as a one-time code. This is not the log.
    void Print(const std::string& line) const;

    // Switches sample players and every feature's SampleContent on. The programs do so; a test has to ask.
    void AddSamples();
    bool HasSamples() const { return hasSamples_; }

    Players players{*this};
    Holdings holdings{*this};
    // Started with --dev: cheats and test accounts work.
    bool isDev = false;
    // Allows sample content that opens a popup by itself, such as the daily reward. AddSamples leaves it off, so that
    // only the programs and the tests that ask for it meet those.
    bool opensPopups = false;

private:
    struct FeatureState {
        JsonNode value;
        std::string saved = "{}";
        bool wasHandedOut = false;
    };

    FeatureState Load(const std::string& feature) const;
    bool WriteTogether(const std::map<std::string, std::string>& texts) const;
    void FinishInterruptedSave() const;
    bool Write(const std::string& feature, const std::string& text) const;
    std::string PathOf(const std::string& feature) const;

    std::string folder_;
    Console console_;
    SocketIoServer& sockets_;
    std::map<std::string, FeatureState> states_;
    std::map<std::type_index, std::shared_ptr<void>> memories_;
    std::map<std::string, Endpoint> endpoints_;
    std::multimap<DateTime, LaterAction> laterActions_;
    TimeSpan clockLead_;
    bool hasSamples_ = false;
};

}  // namespace dezaz::standin
