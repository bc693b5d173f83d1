#pragma once

#include "app/testing/RemoteClient.h"
#include "app/testing/RemoteStandIns.h"

namespace dezaz {

// Takes whole clients through one classic match in seconds. They and the agents play in turns of one second, so that
// nobody misses a deadline however slow the machine is.
class ClassicLockstep {
public:
    explicit ClassicLockstep(RemoteStandIns& standIns) : standIns_(standIns) {}

    // He has just asked for a match.
    void Add(RemoteClient& player);
    // He has come back to his seat.
    void AddReturned(RemoteClient& player);
    // Agents take the other seats.
    void FillTable();
    // Afterwards all are in real time again.
    void PlayToTheResult();

private:
    // True once all see the result.
    bool PlayATurn();

    RemoteStandIns& standIns_;
    std::vector<RemoteClient*> players_;
};

}  // namespace dezaz
