#pragma once

#include "rooms/rest/CatalogueRecords.h"

namespace dezaz::rooms {

struct ServiceContainer;

// Each fills the gaps of a container that has its client and its connections.
void AddEntryServices(ServiceContainer& services);
void AddSettingsServices(ServiceContainer& services);
void AddMemberServices(ServiceContainer& services);
void AddBelongingsServices(ServiceContainer& services);

// Unless a double is there already.
template <class Implementation, class Port, class... Arguments>
void Provide(std::shared_ptr<Port>& port, Arguments&&... arguments) {
    if (!port) port = std::make_shared<Implementation>(std::forward<Arguments>(arguments)...);
}

class ZezuvEviApi;

// A port that is answered by the room backend. Its tasks end when it does.
template <class Port>
class BackendService : public Object, public Port {
public:
    explicit BackendService(std::shared_ptr<ZezuvEviApi> api) : api(std::move(api)) {}

protected:
    std::shared_ptr<ZezuvEviApi> api;
};

}  // namespace dezaz::rooms
