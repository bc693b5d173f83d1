/*
 * Broadcasts DisconnectedFromGameCommand, which the connection service answers with
 * DisconnectAsync, so the component can cut the link without holding a pointer to it. Pause,
 * resume, quit and the end of the scene all take this path.
 */
#include "match/link/AFKSocketObserver.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/panels/result/MetaNavigator.h"
#include "realtime/voice/DisconnectedFromGameCommand.h"

namespace dezaz::match {

REFLECT(AFKSocketObserver, Base(Component))

void AFKSocketObserver::DisconnectFromGame() {
    if (auto* events = foundation::ServiceLocator::TryFind<foundation::EventManager>()) {
        RunLoggingFailure([events] { events->Propagate(realtime::DisconnectedFromGameCommand(), nullptr); });
    }
}

void AFKSocketObserver::OnApplicationPause(bool paused) {
    // Runs on resume as well, ahead of the way to the menu. If the pause has already closed the
    // link, DisconnectAsync finds no socket and ends.
    DisconnectFromGame();
    if (!paused) MetaNavigator::NavigateToMeta();
}

void AFKSocketObserver::OnDestroyed() {
    auto* link = foundation::ServiceLocator::TryFind<GameServerConnectionService>();
    const GameServerClient* client = link ? link->GetClient() : nullptr;
    // When a new token replaces this scene, the next match needs the link.
    if (!client || !client->IsEnteringMatch()) DisconnectFromGame();
}

}  // namespace dezaz::match
