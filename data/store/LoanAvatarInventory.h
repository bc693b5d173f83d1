#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/reflect/Codec.h"

namespace dezaz::data {

struct LoanAvatarInventory {
    std::string avatarId;
    DateTime expiresAt;

    const std::string& GetAvatarId() const { return avatarId; }
    DateTime GetExpiresAt() const { return expiresAt; }
    bool operator==(const LoanAvatarInventory&) const = default;
};

}  // namespace dezaz::data

// The stored time spells out its offset, "+00:00", where other times end in "Z".
template <>
struct dezaz::CodecFor<dezaz::data::LoanAvatarInventory> : ValueCodec<data::LoanAvatarInventory> {
    bool Read(void* value, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* value) const override;
};
