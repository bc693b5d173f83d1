/*
 * Keeps a table from namespace to the features registered for it, filled by the constructors and
 * read through Of.
 */
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin {
namespace {

// Filled before main starts and only read afterwards.
auto& RegisteredSocketRoutes() {
    // Local to the function, so it exists when the first constant registers, whatever order the
    // source files are initialised in.
    static std::map<std::string_view, std::vector<const SocketRoutes*>> routes;
    return routes;
}

}  // namespace

SocketRoutes::SocketRoutes(std::string_view space, Handlers handlers)
    : SocketRoutes(space, std::move(handlers), Hooks()) {}

SocketRoutes::SocketRoutes(std::string_view space, Handlers handlers, Hooks hooks)
    : space(space), handlers(std::move(handlers)), hooks(hooks) {
    // Stores the address, so a SocketRoutes must neither move nor die while the server runs.
    RegisteredSocketRoutes()[space].push_back(this);
}

std::vector<const SocketRoutes*> SocketRoutes::Of(std::string_view space) {
    const auto found = RegisteredSocketRoutes().find(space);
    return found == RegisteredSocketRoutes().end() ? std::vector<const SocketRoutes*>() : found->second;
}

}  // namespace dezaz::standin
