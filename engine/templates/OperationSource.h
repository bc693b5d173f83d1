#pragma once

#include "engine/reflect/Codec.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz {

// An authored file that also has components whose operations an event can be bound to.
class OperationSource : public AuthoredSource {
public:
    // The component that has the operation: on the named object, or without a name the nearest one.
    virtual Result<Object*> FindOperationOwner(std::string_view objectName, std::string_view operation) = 0;

protected:
    ~OperationSource() = default;
};

}  // namespace dezaz
