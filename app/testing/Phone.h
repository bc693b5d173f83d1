#pragma once

#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Bind.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz {

namespace standin {
class World;
}

// A data folder on which the real program is played and killed. It holds the client's own stand-in too, so that is
// killed with it.
class Phone {
public:
    // A point in a run: whichever of the two is reached first.
    struct Moment {
        // By the clock alone a kill would hardly ever fall between two writes that belong together.
        Moment RandomUpTo() const;

        int milliseconds = std::numeric_limits<int>::max();
        int writes = std::numeric_limits<int>::max();
    };

    // Every run gets these options.
    explicit Phone(std::vector<std::string> options = {});
    Phone(const Phone& original);

    // Plays until the moment comes or the steps end, and tells how far it got.
    Moment PlayUntilKilled(const std::string& steps, Moment end);
    Moment Play(const std::string& steps) { return PlayUntilKilled(steps, Moment()); }
    // Leaves what the main menu shows in `screen`.
    testing::AssertionResult StartsIntoItsAccount();

    bool HasPlayerNamed(std::string_view name) const;
    // Between two runs.
    void WithWorld(const Callback<standin::World&>& use) const;

    bool wasKilled = false;
    std::string screen;

private:
    std::vector<std::string> ArgumentsFor(const std::string& steps) const;
    std::string StoredPlayers() const;
    std::vector<std::string> Accounts() const;

    std::vector<std::string> options_;
    TemporaryFolder folder_;
};

// How many kills tools/kill-test asks for, or else those of an ordinary run.
int KillCount();
// The runner's limit is meant for one piece of work, not for any number of them.
void AllowTimeForOneMoreKill();

}  // namespace dezaz
