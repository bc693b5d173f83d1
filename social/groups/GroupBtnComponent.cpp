/*
 * Lets templates set the button's identifier and bind its Press.
 */
#include "social/groups/GroupBtnComponent.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::social {

REFLECT(GroupBtnComponent, Base(Component), identifier, Operation(Press))

}  // namespace dezaz::social
