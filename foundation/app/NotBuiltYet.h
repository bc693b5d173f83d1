#pragma once

#include <span>
#include <string_view>

#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

// The installers, services and popups that the client names and does not have. Whoever builds one deletes its line.
std::span<const std::string_view> NotBuiltYet();
// For something that turned out to be missing: throws unless the list has it.
void ExpectNotBuiltYet(std::string_view name);
void ExpectNotBuiltYet(const std::type_info& type);

// Null while the service's feature is not built.
template <class T>
T* IfBuilt() {
    T* service = ServiceLocator::TryFind<T>();
    if (!service) ExpectNotBuiltYet(typeid(T));
    return service;
}

}  // namespace dezaz::foundation
