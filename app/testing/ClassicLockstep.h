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
    // He has his seat: he has come back to it, or his lobby's match has just been started.
    void AddSeated(RemoteClient& player);
    // Agents take the other seats.
    void FillTable();
    // Afterwards all are in real time again.
    void PlayToTheResult();
    void PlayUntil(const std::function<bool()>& condition);

private:
    void PlayATurn();

    RemoteStandIns& standIns_;
    std::vector<RemoteClient*> players_;
    bool haveAllTheResult_ = false;
};

}  // namespace dezaz
