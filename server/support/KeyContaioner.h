#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "engine/reflect/Enum.h"

namespace dezaz::server {

enum class KeyEnums { SecKey, Default };
REFLECT_ENUM(KeyEnums, SecKey, Default)

struct KeyConfigStruct {
    KeyEnums key = KeyEnums::SecKey;
    std::string value;
};

// The configuration asset that holds the key texts; none of them stands in the source.
class KeyContaioner : public Object {
public:
    // The first entry of that kind.
    std::optional<std::string> GetKeyDetail(KeyEnums keyEnum) const;

    std::vector<KeyConfigStruct> keys;
};

}  // namespace dezaz::server
