/*
 * Turns a type's mangled name into its source spelling, or keeps the mangled name if that fails.
 */
#include "engine/base/Error.h"

#include <cxxabi.h>

#include <cstdlib>

namespace dezaz {

std::string ReadableName(const std::type_info& type) {
    char* demangled = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string name = demangled ? demangled : type.name();
    std::free(demangled);
    return name;
}

}  // namespace dezaz
