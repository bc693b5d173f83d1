/*
 * Keeps the host's own record of his matches in stored data fields and raises events from it.
 * NoteMatchStart counts the matches of the day and stores the start time, which NoteMatchEnd later
 * needs to work out the duration.
 */
#include "classic/flow/MatchAnalytics.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "server/support/Utility.h"

namespace dezaz::classic {
namespace {

void CountMatchOfDay(std::int64_t now, Object* sender) {
    namespace events = foundation::micro_events;
    constexpr std::int64_t secondsPerDay = 86400;
    // A stored value below zero is raised to 0, so the division below works on a valid time.
    const std::int64_t lastGameTime = std::max(data::Field<data::LastGameTime>().value, 0);
    auto& counter = data::Field<data::MatchCounter>();
    // Whole days since the Unix epoch are compared, so the day changes at midnight UTC. A last
    // match at 172799 falls on day 1 and one at 172800 on day 2, which starts the count again at
    // 1. From the fourth match of a day on, no event is raised.
    const int count = lastGameTime / secondsPerDay == now / secondsPerDay ? counter.value + 1 : 1;
    counter.SetValue(count);
    if (count == 1) foundation::Events().Propagate(events::FirstMatchOfDay(), sender);
    if (count == 2) foundation::Events().Propagate(events::SecondMatchOfDay(), sender);
    if (count == 3) foundation::Events().Propagate(events::ThirdMatchOfDay(), sender);
}

}  // namespace

void NoteMatchStart(Object* sender) {
    const std::int64_t now = server::Utility::GetCurrentUnixTime();
    // Must run before LastGameTime is overwritten below; otherwise the last match would always
    // seem to be from today.
    CountMatchOfDay(now, sender);
    data::Field<data::StartMatchTick>().SetValue(now);
    data::Field<data::LastGameTime>().SetValue(now);
    foundation::Events().Propagate(foundation::micro_events::MatchStart(), sender);
}

void NoteMatchEnd(Object* sender) {
    namespace events = foundation::micro_events;
    const std::int64_t now = server::Utility::GetCurrentUnixTime();
    data::Field<data::EndMatchTick>().SetValue(now);
    const std::string range(CalculateMatchDurationRange(now - data::Field<data::StartMatchTick>().value));
    foundation::Events().Propagate(events::MatchFinished(), sender);
    foundation::Events().Propagate(events::MatchFinishedWithSpentTime(range), sender);
}

std::string_view CalculateMatchDurationRange(std::int64_t seconds) {
    static constexpr std::string_view labels[] = {
        "Under10Minutes",        "Between10And20Minutes", "Between20And30Minutes", "Between30And40Minutes",
        "Between40And50Minutes", "Between50And60Minutes", "MoreThan60Minutes"};
    // Each label covers 600 seconds, and the clamp catches both ends. 599 gives index 0, 3599
    // gives 5, and 4200 gives 7, which is lowered to 6. A negative duration falls into the first
    // label. The labels are static, so the returned view stays valid.
    return labels[std::clamp<std::int64_t>(seconds / 600, 0, std::ssize(labels) - 1)];
}

}  // namespace dezaz::classic
