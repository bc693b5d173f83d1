/*
 * Turns the server's text into a UTC moment, both for direct use and for the JSON codec, which
 * reports an unreadable text as a Failure.
 */
#include "rooms/rest/ServerTime.h"

#include "engine/loop/Time.h"

namespace dezaz {

std::optional<rooms::ServerTime> rooms::ServerTime::Parse(std::string_view text) {
    constexpr std::size_t dateLength = 10;
    const std::optional<DateTime> moment = DateTime::Parse(text);
    if (!moment) return std::nullopt;
    // The search starts after the ten characters of the date, whose hyphens would pass for the
    // sign of a zone.
    const bool hasZone = text.find_first_of("Zz+-", dateLength) != text.npos;
    // At an offset of +03:30, 12:00 without a zone becomes 08:30 UTC. The default moment is not
    // shifted, so it still equals DateTime().
    return hasZone || *moment == DateTime() ? *moment : *moment - Time::LocalOffset();
}

Result<rooms::ServerTime> CodecFor<rooms::ServerTime>::Parse(std::string_view text) const {
    if (const auto moment = rooms::ServerTime::Parse(text)) return *moment;
    return Failure{"expected a date and time"};
}

}  // namespace dezaz
