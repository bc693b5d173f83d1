/*
 * Defines the installer that offers PlayerXpService as a service.
 */
#include "classic/xp/PlayerXpService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

PLAIN_INSTALLER(PlayerXpService_ServiceInstaller, PlayerXpService)

}  // namespace dezaz::classic
