/*
 * Writes a loan's length in Persian words, from days down to seconds.
 */
#include "data/items/LoanText.h"

#include "engine/base/Format.h"
#include "engine/base/Strings.h"

namespace dezaz::data {

std::string LoanText(TimeSpan duration) {
    constexpr std::pair<int, const char*> units[] = {{86400, "روز"}, {3600, "ساعت"}, {60, "دقیقه"}, {1, "ثانیه"}};
    std::int64_t seconds = duration.ticks / TimeSpan::ticksPerSecond;
    std::vector<std::string> pieces;
    // Each unit takes its whole part and leaves the rest to the next, and zero units are skipped:
    // 3605 seconds give 1 hour and 5 seconds.
    for (const auto& [length, word] : units) {
        if (seconds >= length) pieces.push_back(Format("{} {}", PersianNumber(seconds / length), word));
        seconds %= length;
    }
    return "برای " + Join(pieces, " و ");
}

}  // namespace dezaz::data
