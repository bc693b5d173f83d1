#pragma once

#include "engine/loop/Time.h"

namespace dezaz::classic::EpochTimeConvertor {

// What the device's clock showed at that Unix time.
inline DateTime ConvertToDateTime(std::int64_t seconds) {
    return DateTime::FromUnixSeconds(static_cast<double>(seconds)) + Time::LocalOffset();
}

}  // namespace dezaz::classic::EpochTimeConvertor
