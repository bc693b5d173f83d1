/*
 * Tells whether the game server's link is up and brings it back when asked. Both methods look the
 * connection service up through the locator on each call, and Reconnect uses IsSocketConnected to
 * judge its own attempts.
 */
#include "match/link/api/GameServerSocketReconnectionService.h"

#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"

namespace dezaz::match {

PLAIN_INSTALLER(GameServerReconnectionService_Installer, GameServerSocketReconnectionService)

bool GameServerSocketReconnectionService::IsSocketConnected() const {
    const GameServerClient* client = foundation::ServiceLocator::Find<GameServerConnectionService>().GetClient();
    return client && client->IsConnected();
}

Task<> GameServerSocketReconnectionService::Reconnect() {
    constexpr int tries = 3;
    const Ref connection = &foundation::ServiceLocator::Find<GameServerConnectionService>();
    for (int attempt = 1; attempt <= tries; ++attempt) {
        Log::Info("[Reconnect] Attempt {0}/{1}...", attempt, tries);
        try {
            co_await connection->ConnectAsync();
        } catch (const std::exception& failure) {
            // Only logged, so that the next attempt still takes place.
            Log::Error("[Reconnect] Attempt {0}/{1} failed: {2}", attempt, tries, failure.what());
        }
        // An attempt may end without an exception and still have no link, so success is read from
        // the socket itself.
        if (IsSocketConnected()) co_return Log::Info("[Reconnect] Successfully reconnected to server!");
    }
    Log::Error("[Reconnect] Failed to reconnect after maximum attempts.");
    throw ReconnectionFailedException(Format("Failed to reconnect after maximum attempts {0}.", tries));
}

}  // namespace dezaz::match
