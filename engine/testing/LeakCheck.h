#pragma once

// The test programs of every build are linked with LeakSanitizer. At exit it looks for memory that nothing points to
// any more, such as objects that own each other, prints where that was allocated and fails the process.
namespace dezaz {

// The check stops the process's threads by ptrace, which debuggers and some sandboxes rule out. The first call
// finds out in a child process, so make it before any thread starts.
bool CanCheckForLeaks();
// Does nothing where the check cannot run.
void CheckForLeaksAtExit();

}  // namespace dezaz
