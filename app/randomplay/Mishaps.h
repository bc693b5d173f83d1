#pragma once

#include <random>
#include <string>

namespace dezaz {

namespace standin {
class StandIns;
}

// Makes the stand-ins fail, stall or drop the player's sockets, at random.
class Mishaps {
public:
    Mishaps(standin::StandIns& standIns, unsigned seed) : standIns_(standIns), dice_(seed) {}

    // Returns what it did.
    std::string Cause();
    void End();

private:
    void CutSockets();

    standin::StandIns& standIns_;
    std::mt19937 dice_;
};

}  // namespace dezaz
