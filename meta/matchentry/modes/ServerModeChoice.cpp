/*
 * Reads from the game server configuration what a mode offers and whether the engine is already
 * settled.
 */
#include "meta/matchentry/modes/ServerModeChoice.h"

#include "foundation/locator/ServiceLocator.h"
#include "match/link/GameServerConfigContainerService.h"

namespace dezaz::meta {

foundation::GameModeOffer OfferFor(GameMode mode) {
    const auto& config =
        foundation::ServiceLocator::Find<match::GameServerConfigContainerService>().gameServerConfigDto;
    if (!config) return {};
    // A configuration that leaves this mode out gives a default offer, as a missing configuration
    // does.
    return (mode == GameMode::WithGod ? config->GodMode : config->NormalMode).value_or(foundation::GameModeOffer());
}

std::optional<ServerModeChoice> PrescribedEngine(GameMode mode) {
    const std::string engine = OfferFor(mode).GameServerMode;
    if (engine == "both") return std::nullopt;
    // Any text other than the two named here selects the Nakama engine.
    return engine == "server_authoritative" ? ServerModeChoice::ServerAuthoritative_Zura
                                            : ServerModeChoice::ClientAuthoritative_Nakama;
}

}  // namespace dezaz::meta
