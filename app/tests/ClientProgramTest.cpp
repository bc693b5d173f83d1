/*
 * Runs the real client headless from a shell script, gives it one bad link at launch and another
 * through a second launch, and expects exit status zero after it is told to end.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz {
namespace {

TEST(ClientProgram, RunsHeadlessTakesLinksAndEndsInGoodOrder) {
    const TemporaryFolder folder;
    // The probe with signal 0 fails the script if the client has died, instead of waiting forever
    // for the log.
    const std::string script = Format(R"sh(
        cd '{0}'
        '{1}/dezaz_client' --data data --headless --log --link nonsense >log 2>&1 &
        await_links() { until [ "$(grep -sc 'Failed to parse deep link' log)" = $1 ]; do kill -0 $! || exit 1; sleep 0.1; done; }
        await_links 1
        '{1}/dezaz_client' --data data --link more-nonsense || exit 1
        await_links 2
        kill $! && wait $!)sh",
                                      folder.Path(), ProgramFolder());
    EXPECT_EQ(std::system(script.c_str()), 0) << ReadFile(folder.Path() + "/log").value_or("");
}

}  // namespace
}  // namespace dezaz
