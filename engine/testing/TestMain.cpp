// Runs every test in a process of its own, several at once: a crash, a hang or forgotten global state then costs
// one test and not the rest. With any --gtest_ option the tests run in this process instead, for a debugger.
// A test whose process ends with leaked memory fails too; LeakCheck.h says how.

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <map>
#include <string>
#include <thread>
#include <vector>

#include "engine/testing/LeakCheck.h"

namespace {

// Ten minutes, after which the alarm set in the child ends it.
constexpr unsigned secondsPerTest = 600;

struct RunnerOptions {
    std::vector<std::string> folders;
    std::string filter;
    bool verbose = false;
};

struct RunningTest {
    std::string name;
    // The file in memory that receives what the test prints; its owner closes it in Report.
    int output = -1;
};

RunnerOptions ReadRunnerOptions(const std::vector<std::string>& arguments) {
    RunnerOptions options;
    for (size_t i = 0; i < arguments.size(); ++i) {
        if (arguments[i] == "--verbose") {
            options.verbose = true;
        } else if (arguments[i] == "--filter" && i + 1 < arguments.size()) {
            options.filter = arguments[++i];
        } else {
            // The slash keeps "engine/ui" from matching "engine/uikit/". A "--filter" with no word
            // after it also ends up here, as a folder.
            options.folders.push_back(arguments[i] + "/");
        }
    }
    return options;
}

std::vector<std::string> SelectTests(const RunnerOptions& options) {
    std::vector<std::string> names;
    const auto& all = *testing::UnitTest::GetInstance();
    for (int s = 0; s < all.total_test_suite_count(); ++s) {
        const auto& suite = *all.GetTestSuite(s);
        for (int t = 0; t < suite.total_test_count(); ++t) {
            const auto& test = *suite.GetTestInfo(t);
            const std::string name = std::string(suite.name()) + "." + test.name();
            // The folder may occur anywhere in the path under which the test was compiled, so a
            // relative one works too.
            const auto holdsTest = [&](const std::string& folder) { return std::strstr(test.file(), folder.c_str()); };
            const bool inFolder = options.folders.empty() || std::ranges::any_of(options.folders, holdsTest);
            // The filter is a plain piece of "Suite.Test", without wildcards.
            if (inFolder && name.find(options.filter) != std::string::npos) names.push_back(name);
        }
    }
    return names;
}

[[noreturn]] void RunInChild(const RunningTest& test) {
    // The child leads a process group of its own, so the runner can later end it together with the
    // processes it started.
    setpgid(0, 0);
    dup2(test.output, STDOUT_FILENO);
    dup2(test.output, STDERR_FILENO);
    // Nothing here handles SIGALRM, so by default it ends the process, and Report reads that
    // signal as "out of time".
    alarm(secondsPerTest);
    GTEST_FLAG_SET(filter, test.name);
    // A failed test may have left early, and what it leaked would only bury its message.
    const int status = RUN_ALL_TESTS();
    if (status == 0) dezaz::CheckForLeaksAtExit();
    // exit and not _exit: the leak check runs at exit, and buffered output still has to be
    // written.
    std::exit(status);
}

void PrintOutput(int file) {
    char buffer[4096];
    // The child wrote through the same open file and so moved the shared position to the end.
    lseek(file, 0, SEEK_SET);
    for (ssize_t size; (size = read(file, buffer, sizeof buffer)) > 0;) std::fwrite(buffer, 1, size, stdout);
}

bool Report(const RunningTest& test, int status, bool verbose) {
    // A wait status is 0 only when the process exited by itself with code 0, so a signal counts as
    // a failure too.
    const bool passed = status == 0;
    if (verbose || !passed) PrintOutput(test.output);
    close(test.output);
    if (passed) return true;
    const char* reason = !WIFSIGNALED(status)          ? "see above"
                         : WTERMSIG(status) == SIGALRM ? "out of time"
                                                       : strsignal(WTERMSIG(status));
    std::printf("FAILED %s (%s)\n", test.name.c_str(), reason);
    return false;
}

size_t CountFailures(const std::vector<std::string>& names, bool verbose) {
    std::map<pid_t, RunningTest> running;
    size_t next = 0, failed = 0;
    while (next < names.size() || !running.empty()) {
        // Text still in the buffer would be copied by fork and come out a second time in the
        // child's output.
        std::fflush(stdout);
        // hardware_concurrency may return 0, and without the lower bound of 1 no test would ever
        // start.
        if (next < names.size() && running.size() < std::max(1u, std::thread::hardware_concurrency())) {
            RunningTest test{names[next++], memfd_create("output", MFD_CLOEXEC)};
            const pid_t child = fork();
            if (child == 0) RunInChild(test);
            running[child] = std::move(test);
            // Free places are filled first; waiting begins when all are taken or no test is left.
            continue;
        }
        int status = 0;
        const pid_t child = wait(&status);
        // With no child to wait for, the tests still listed as running can no longer report and
        // count as failed.
        if (child < 0) return failed + running.size();
        kill(-child, SIGKILL);  // Whatever the test started and left behind.
        // extract also takes the test off the list, which frees its place for the next one.
        if (!Report(running.extract(child).mapped(), status, verbose)) ++failed;
    }
    return failed;
}

}  // namespace

int main(int argc, char** argv) {
    // The arguments are copied first, because InitGoogleTest removes the options it knows from
    // argv.
    const std::vector<std::string> arguments(argv + 1, argv + argc);
    testing::InitGoogleTest(&argc, argv);
    if (std::ranges::any_of(arguments, [](auto& text) { return text.starts_with("--gtest_"); })) return RUN_ALL_TESTS();

    const RunnerOptions options = ReadRunnerOptions(arguments);
    const auto names = SelectTests(options);
    // Asked before the tests are forked: the answer is kept in a static, so the children inherit
    // it and need not probe again.
    if (!dezaz::CanCheckForLeaks()) std::puts("Leaks go unchecked: this machine lets no process trace another.");
    const size_t failed = CountFailures(names, options.verbose);
    std::printf("%s: %zu passed, %zu failed\n", program_invocation_short_name, names.size() - failed, failed);
    return failed == 0 ? 0 : 1;
}
