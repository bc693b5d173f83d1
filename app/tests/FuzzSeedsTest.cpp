/*
 * Runs each registered fuzz target on its own seeds as an ordinary test, one test per target,
 * named after it. A target passes if it has seeds and gets through them.
 */
#include <gtest/gtest.h>

#include "engine/fuzz/FuzzTarget.h"

namespace dezaz {
namespace {

std::vector<std::string> FuzzTargetNames() {
    std::vector<std::string> names;
    for (const auto& [name, make] : FuzzRegistration::All()) names.push_back(name);
    return names;
}

using FuzzSeedsTest = testing::TestWithParam<std::string>;

// Keeps the targets in working order between the runs of tools/fuzz.
TEST_P(FuzzSeedsTest, RunWholeAndCutShort) {
    const auto target = FuzzRegistration::All().at(GetParam())();
    const std::vector<std::string> seeds = target->Seeds();
    ASSERT_FALSE(seeds.empty());
    for (const std::string& seed : seeds) {
        target->Run(seed);
        // Half is rounded down, so a seed of one byte also tries the empty input.
        target->Run(seed.substr(0, seed.size() / 2));
    }
}
INSTANTIATE_TEST_SUITE_P(Targets, FuzzSeedsTest, testing::ValuesIn(FuzzTargetNames()),
                         [](const auto& test) { return test.param; });

}  // namespace
}  // namespace dezaz
