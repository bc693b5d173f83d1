#pragma once

#include <gtest/gtest.h>

#include "app/testing/Killer.h"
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
    explicit Phone(std::vector<std::string> options = {});
    Phone(const Phone& original);

    // Plays until the moment comes or the steps end, and tells how far it got.
    Killer::Moment PlayUntilKilled(const std::string& steps, Killer::Moment end);
    Killer::Moment Play(const std::string& steps) { return PlayUntilKilled(steps, {}); }
    // Leaves what the main menu shows in `screen`.
    testing::AssertionResult StartsIntoItsAccount();

    bool HasPlayerNamed(std::string_view name) const;
    // Between two runs.
    void WithWorld(const Callback<standin::World&>& use) const;

    // Of every run.
    std::vector<std::string> options;
    bool wasKilled = false;
    std::string screen;

private:
    std::vector<std::string> ArgumentsFor(const std::string& steps) const;
    std::string StoredPlayers() const;
    std::vector<std::string> Accounts() const;

    TemporaryFolder folder_;
};

}  // namespace dezaz
