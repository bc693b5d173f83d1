/*
 * Makes the configurer's enabled field known to reflection, beside its base.
 */
#include "devtools/harnesses/cardgame/DevManager.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

REFLECT(DevConfigurer, Base(foundation::ScriptableConfiguration), enabled)

}  // namespace dezaz::devtools
