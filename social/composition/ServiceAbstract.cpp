#include "social/composition/api/ServiceAbstract.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"

namespace dezaz::social {

void IService::Execute(const ExecuteDto& parts) {
    StoreParts(parts);
    if (parts.OnResponse) onResponse = parts.OnResponse;
    if (parts.component) component = parts.component;
    // The operation may destroy a component of its own variant, which drops this service from its facade.
    const auto keepAlive = weak_from_this().lock();
    try {
        Operation();
    } catch (const std::exception& error) {
        Log::Warning("Service {}_{} throw exception : {}", Action, Identifier, error.what());
        HandleException(error);
    }
}

void IService::FailForWrongPart() const {
    Fail("Add And fill field {0}_{1}Fields in component {0} .", Action, Identifier);
}

}  // namespace dezaz::social
