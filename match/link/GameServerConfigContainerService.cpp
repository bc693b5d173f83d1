/*
 * Ties the fields of the match engine configuration to their snake_case keys and installs the
 * service that holds it.
 */
#include "match/link/GameServerConfigContainerService.h"

#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::match {

// The text in As is the outside key, so a C++ field can be renamed as long as that text stays.
REFLECT(foundation::MatchEngineOffer, As(IsActive, "is_active"), As(ButtonText, "button_text"),
        As(MaximumVersion, "maximum_version"), As(MinimumVersion, "minimum_version"))
REFLECT(foundation::GameModeOffer, As(GameServerMode, "game_server_mode"),
        As(ClientAuthoritative, "client_authoritative"), As(ServerAuthoritative, "server_authoritative"))
REFLECT(foundation::GameConfigDto, As(GodMode, "god_mode"), As(NormalMode, "normal_mode"))

PLAIN_INSTALLER(GameServerConfigContainerService_Installer, GameServerConfigContainerService)

}  // namespace dezaz::match
