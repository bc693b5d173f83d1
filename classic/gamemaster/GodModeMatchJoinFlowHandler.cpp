#include "engine/base/Object.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

// The start-up installs it, and nothing asks it for anything: the game master's way into a match is in meta/matchentry.
class GodModeMatchJoinFlowHandler final : public Object, public foundation::Service {};

PLAIN_INSTALLER(GodModeMatchJoinFlowHandler_ServiceInstaller, GodModeMatchJoinFlowHandler)

}  // namespace dezaz::classic
