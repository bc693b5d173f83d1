#pragma once

#include <cstdint>

#include "server/support/Utility.h"

namespace dezaz::meta::MetaUtilitty {

// Whole Unix seconds; the device's own until the server has told its time.
inline std::int64_t GetTimeUtcBasedOnServer() {
    return server::Utility::GetDateTimeUtc().ToUnixSeconds();
}

}  // namespace dezaz::meta::MetaUtilitty
