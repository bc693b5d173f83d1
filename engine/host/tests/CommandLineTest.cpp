/*
 * Checks that an option declared outside the parser's own code is recognised, with its value or
 * its fallback, and that bad lines throw.
 */
#include "engine/host/CommandLine.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"

namespace dezaz {
namespace {

const CommandLineOption seatsOption("--test-seats", "COUNT", "for the test");

double SeatsOf(const std::vector<std::string>& arguments) {
    // 12 differs from the values passed below, so it can come from the fallback alone.
    return CommandLine::Parse(arguments).Number(seatsOption, 12);
}

TEST(CommandLineTest, OtherFoldersOptionsAreReadAndMistakesRefused) {
    EXPECT_EQ(SeatsOf({"--log"}), 12);
    EXPECT_EQ(SeatsOf({"--test-seats", "8", "--log"}), 8);
    // In turn: a missing value, a value that is not wholly a number, and a misspelt option.
    EXPECT_THROW(SeatsOf({"--test-seats"}), Error);
    EXPECT_THROW(SeatsOf({"--test-seats", "8x"}), Error);
    EXPECT_THROW(SeatsOf({"--test-seat", "8"}), Error);
}

}  // namespace
}  // namespace dezaz
