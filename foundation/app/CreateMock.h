#pragma once

#include "engine/reflect/TypeInfo.h"

namespace dezaz::foundation {

// A new mock of devtools/, by its class's name. Null in a release, which has none.
template <class Port>
std::shared_ptr<Port> CreateMock(std::string_view className) {
    const TypeInfo* type = FindType(className);
    return type ? std::dynamic_pointer_cast<Port>(type->Create()) : nullptr;
}

}  // namespace dezaz::foundation
