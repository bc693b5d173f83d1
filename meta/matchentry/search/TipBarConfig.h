#pragma once

#include <string>
#include <vector>

namespace dezaz::meta {

// The tips of the search pages. The ordered ones are shown once each, across runs, before any is drawn at random.
struct TipBarConfig {
    // Empty when there are no tips.
    std::string GetATipAndCacheTheFactThatItsShown() const;

    std::vector<std::string> tipsThatShouldBeShownSequentiallyAtFirstInOrder;
    std::vector<std::string> tipsThatAreOkToBeShownRandomly;
};

}  // namespace dezaz::meta
