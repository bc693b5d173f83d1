#pragma once

#include <deque>

#include "data/analytics/dispatch/AnalyticsSdks.h"

namespace dezaz::data {

// Services that send nothing anywhere: each call goes to the log and to the journal. Keys are left out.
AnalyticsSdks CreateLocalAnalytics();

// As Global<AnalyticsJournal>().
struct AnalyticsJournal {
    struct Call {
        // "Adjust.TrackEvent"
        std::string name;
        // An array.
        JsonNode arguments;
    };

    // The latest thousand, oldest first.
    std::deque<Call> calls;
};

}  // namespace dezaz::data
