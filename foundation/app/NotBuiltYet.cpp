#include "foundation/app/NotBuiltYet.h"

#include <algorithm>

#include "engine/reflect/TypeInfo.h"

namespace dezaz::foundation {

// Lets a lookup that found nothing pass when the name is listed, and throws when it is not.
std::span<const std::string_view> NotBuiltYet() {
    // Static, so that the returned span still points to living data after the call.
    static constexpr std::string_view notBuiltYet[] = {
        // Supporters
        "SupporterManager_ServiceInstaller",
    };
    return notBuiltYet;
}

void ExpectNotBuiltYet(std::string_view name) {
    Expect(std::ranges::count(NotBuiltYet(), name) > 0, "{} is missing, and is not listed in NotBuiltYet.cpp", name);
}

void ExpectNotBuiltYet(const std::type_info& type) {
    // The list is searched by the type's reflected name, so its line must use that spelling.
    ExpectNotBuiltYet(TypeOf(type).Name());
}

}  // namespace dezaz::foundation
