/*
 * Registers DezazWin for reflection under a name unlike its C++ namespace.
 */
#include "foundation/app/ApplicationEvents.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(DezazWin, FullName("Manager.Events.DezazWin"))

}  // namespace dezaz::foundation
