/*
 * Reads and writes a duration as [-][days.]hours:minutes:seconds[.fraction]. The sign is taken off
 * first and applies to the whole length.
 */
#include "match/link/contract/Duration.h"

#include <cmath>
#include <cstdlib>

#include "engine/base/Strings.h"

namespace dezaz {

Result<match::Duration> CodecFor<match::Duration>::Parse(std::string_view text) const {
    const bool isNegative = text.starts_with('-');
    const std::vector<std::string> pieces = Split(text.substr(isNegative ? 1 : 0), ":");
    const Failure unreadable{"expected a duration"};
    if (pieces.size() != 3) return unreadable;

    const std::size_t dot = pieces[0].find('.');
    const std::optional<int> days = dot == std::string::npos ? 0 : ParseInt(pieces[0].substr(0, dot));
    // Without a dot, npos + 1 wraps to 0 and the whole piece is the hours. "2.00:01:05.25" gives 2
    // days, 0 hours, 1 minute and 5.25 seconds, or 172865.25 seconds.
    const std::optional<int> hours = ParseInt(pieces[0].substr(dot + 1));
    const std::optional<int> minutes = ParseInt(pieces[1]);
    const std::optional<double> seconds = ParseDouble(pieces[2]);
    if (!days || !hours || !minutes || !seconds || !std::isfinite(*seconds)) return unreadable;

    const TimeSpan length = TimeSpan::FromSeconds(*days * 86400.0 + *hours * 3600.0 + *minutes * 60.0 + *seconds);
    return match::Duration{isNegative ? -length : length};
}

std::string CodecFor<match::Duration>::Print(const match::Duration& duration) const {
    const std::int64_t ticks = std::abs(duration.ticks);
    const std::int64_t seconds = ticks / TimeSpan::ticksPerSecond;

    std::string text = duration.ticks < 0 ? "-" : "";
    // Days appear from 86400 seconds on: 90061 seconds print as "1.01:01:01".
    if (seconds >= 86400) text += ToText(seconds / 86400) + ".";
    text += Format("{}:{}:{}", Padded(seconds / 3600 % 24), Padded(seconds / 60 % 60), Padded(seconds % 60));
    // Padding keeps the leading zeros, without which a small fraction would read as a larger one.
    if (const auto fraction = ticks % TimeSpan::ticksPerSecond) text += "." + Padded(fraction, 7);
    return text;
}

}  // namespace dezaz
