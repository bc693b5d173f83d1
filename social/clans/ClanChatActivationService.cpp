/*
 * Makes the installer for the service that holds the clan chat switches.
 */
#include "social/clans/ClanChatActivationService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::social {

PLAIN_INSTALLER(ClanChatActivationServiceInstaller, ClanChatActivationService)

}  // namespace dezaz::social
