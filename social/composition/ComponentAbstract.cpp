/*
 * Derives an action's name from the component's class name and keeps the facade found under it.
 */
#include "social/composition/api/ComponentAbstract.h"

#include "engine/base/Strings.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::social {

Facade& ActionComponent::GetFacade() {
    if (!facadeService) facadeService = Facade::Of(ReplaceAll(TypeOf(*this).Name(), "Component", ""));
    return *facadeService;
}

}  // namespace dezaz::social
