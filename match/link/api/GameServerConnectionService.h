#pragma once

#include "foundation/locator/Service.h"
#include "match/link/api/GameServer.h"

namespace dezaz::match {

class GameServerClient;

// The link to the server that runs matches, as the service locator knows it.
class GameServerConnectionService : public foundation::Service, public GameServer {
public:
    // Null for a mock that has no link.
    virtual GameServerClient* GetClient() = 0;
};

}  // namespace dezaz::match
