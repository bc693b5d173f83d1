#include "engine/templates/DeveloperResources.h"

namespace dezaz::devtools {

// cmake/Assets.cmake fills it.
const DeveloperResources developerResources("developer-resources");

}  // namespace dezaz::devtools
