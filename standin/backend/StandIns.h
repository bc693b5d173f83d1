#pragma once

#include <memory>
#include <string_view>

#include "standin/backend/Backend.h"

namespace dezaz::standin {

// A further stand-in that starts and stops with the backend, inside the client as well as in the program of its own.
// It is registered by a constant at file scope:
//
//   const CompanionService realtimeService("realtime", [](Backend& backend) -> std::shared_ptr<void> {
//       auto service = std::make_shared<RealtimeService>();
//       backend.Lock()->Announce("realtime", {.port = service->Port()});
//       return service;
//   });
//
// It starts on the main thread of a running engine. Routes learn its port from World::EndpointOf.
struct CompanionService {
    using Start = std::shared_ptr<void> (*)(Backend& backend);

    CompanionService(std::string_view name, Start start);

    std::string_view name;
    Start start;
};

// The backend and all its companions: everything that a client needs of the outside world.
class StandIns {
public:
    explicit StandIns(BackendOptions options = {});

    Backend& GetBackend() { return backend_; }
    // The type is the one that the companion's start function made. Fails for an unknown name.
    template <class T>
    T& Companion(std::string_view name) {
        return *static_cast<T*>(FindCompanion(name));
    }

private:
    void* FindCompanion(std::string_view name) const;

    Backend backend_;
    std::map<std::string_view, std::shared_ptr<void>> companions_;
};

// The console of stand-ins that a person runs.
void PrintToTerminal(const std::string& line);

}  // namespace dezaz::standin
