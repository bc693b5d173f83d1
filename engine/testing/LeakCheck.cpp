#include "engine/testing/LeakCheck.h"

#include <sanitizer/lsan_interface.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

bool isLeakCheckOn = false;

}  // namespace

extern "C" int __lsan_is_turned_off() {
    return !isLeakCheckOn;
}

namespace dezaz {

bool CanCheckForLeaks() {
    static const bool canCheck = [] {
        const pid_t child = fork();
        if (child == 0) {
            close(STDERR_FILENO);
            isLeakCheckOn = true;
            // Leaks do not end the process here; being unable to look for them does.
            __lsan_do_recoverable_leak_check();
            _exit(0);
        }
        int status = -1;
        return waitpid(child, &status, 0) == child && status == 0;
    }();
    return canCheck;
}

void CheckForLeaksAtExit() {
    isLeakCheckOn = CanCheckForLeaks();
}

}  // namespace dezaz
