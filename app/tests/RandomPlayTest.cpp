/*
 * Lets the client play at random on a fresh data folder and expects exit code 0. Its output is
 * read to the end first and shown on failure.
 */
#include <gtest/gtest.h>

#include "app/testing/ChildProcess.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz {
namespace {

TEST(RandomPlay, AShortOutingEndsAtTheMenuWithoutAnException) {
    const TemporaryFolder folder;
    ChildProcess client("dezaz_client",
                        {"--data", folder.Path(), "--guest", "--size", "270x480", "--do", "random 120 1"});
    const std::string printed = client.ReadToEnd();
    EXPECT_EQ(client.Wait(), 0) << printed;
}

}  // namespace
}  // namespace dezaz
