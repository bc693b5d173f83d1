#include "classic/xp/XpRepository.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

PLAIN_INSTALLER(XpRepositoryManager_ServiceInstaller, XpRepository)

}  // namespace dezaz::classic
