#pragma once

#include "engine/base/DateTime.h"

namespace dezaz::server {

// A day of the solar Hijri calendar.
struct PersianDate {
    // By the 33-year cycle, which agrees with the astronomical calendar in our centuries.
    static PersianDate Of(DateTime clockReading);

    bool operator==(const PersianDate&) const = default;

    int year = 1, month = 1, day = 1;
};

}  // namespace dezaz::server
