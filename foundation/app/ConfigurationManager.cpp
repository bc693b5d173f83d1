/*
 * Reports a class without a configurer by its reflected name, outside the header so that the
 * templates need no reflection.
 */
#include "foundation/app/ConfigurationManager.h"

#include "engine/base/Error.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::foundation {

void ConfigurationManager::FailUnconfigured(const std::type_info& type) {
    Fail("The configuration master lists no asset that configures {}", TypeOf(type).Name());
}

}  // namespace dezaz::foundation
