#pragma once

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// The list of a yes to "may I play?". Refuses the route while the realtime service is down.
JsonNode ClassicMatchServers(World& world);

}  // namespace dezaz::standin
