/*
 * Defines the installer for PlayerXpService by the plain macro.
 */
#include "data/user/xp/PlayerXpService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(PlayerXpService_ServiceInstaller, PlayerXpService)

}  // namespace dezaz::data
