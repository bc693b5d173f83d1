#pragma once

#include <limits>
#include <string>

namespace dezaz {

class ChildProcess;

// Kills a client in the middle of its work.
class Killer {
public:
    // A point in a run: whichever of the two is reached first.
    struct Moment {
        // By the clock alone a kill would hardly ever fall between two writes that belong together.
        Moment RandomUpTo() const;

        int milliseconds = std::numeric_limits<int>::max();
        int writes = std::numeric_limits<int>::max();
    };

    // Counts from now on what is written into the data folder.
    explicit Killer(const std::string& dataFolder);
    Killer(const Killer&) = delete;
    ~Killer();

    // Waits for the moment, or for the client to end before.
    void KillAt(Moment end, const ChildProcess& client);

    Moment now{0, 0};
    bool hasKilled = false;

private:
    int watch_;
};

// How many kills tools/kill-test asks for, or else those of an ordinary run.
int KillCount();
// The runner's limit is meant for one piece of work, not for any number of them.
void AllowTimeForOneMoreKill();

}  // namespace dezaz
