#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"
#include "standin/backend/Players.h"

namespace dezaz::standin {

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

    // Without a folder the state is kept in memory only.
    World(std::string folder, Console console);

    // A feature's own state, an empty object at first. It is written to the folder before the reply leaves.
    JsonNode& State(const std::string& feature);
    void SaveChanges();

    // The backend itself is known as "backend".
    void Announce(const std::string& service, Endpoint endpoint);
    Endpoint EndpointOf(const std::string& service) const;

    // For what a real backend would send by another way, such as a one-time code. This is not the log.
    void Print(const std::string& line) const;

    // The real time: a server does not follow the clock that a test drives.
    static DateTime Now();

    Players players{*this};

private:
    struct FeatureState {
        JsonNode value;
        std::string saved;
        bool wasHandedOut = false;
    };

    std::string PathOf(const std::string& feature) const;

    std::string folder_;
    Console console_;
    std::map<std::string, FeatureState> states_;
    std::map<std::string, Endpoint> endpoints_;
};

}  // namespace dezaz::standin
