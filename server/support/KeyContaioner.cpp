/*
 * Finds a configured text by scanning the entries in order, so a later duplicate is never reached
 * and an absent kind gives nullopt.
 */
#include "server/support/KeyContaioner.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::server {

REFLECT(KeyConfigStruct, key, value)
REFLECT(KeyContaioner, keys)

std::optional<std::string> KeyContaioner::GetKeyDetail(KeyEnums keyEnum) const {
    for (const KeyConfigStruct& entry : keys) {
        if (entry.key == keyEnum) return entry.value;
    }
    return std::nullopt;
}

}  // namespace dezaz::server
