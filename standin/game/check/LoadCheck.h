#pragma once

#include <string>

namespace dezaz::standin::game {

// Plays that many matches at once on a front of its own, in real time at twenty times the pace. Each has one person
// on a real link, and every tenth link is cut and restored. It needs an engine with the system's clock.
struct LoadCheck {
    static LoadCheck Run(int matchCount);

    std::string Summary() const;

    int matches = 0;
    // Those whose person has heard the finish.
    int finished = 0;
    double seconds = 0;
    double frontProcessorSeconds = 0;
};

}  // namespace dezaz::standin::game
