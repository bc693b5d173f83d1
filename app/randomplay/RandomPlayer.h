#pragma once

#include <deque>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace dezaz {

class Driver;
class SceneObject;

// Taps, drags, types and presses back without a plan. He prefers the controls that he has tapped least, which takes him
// to the far screens too.
class RandomPlayer {
public:
    RandomPlayer(Driver& driver, unsigned seed) : driver_(driver), dice_(seed) {}

    void TakeStep();
    // One try of somebody who wants to get back to the menu: the back key, a button of what is in front, or waiting.
    void TakeStepHome(int triesSoFar);

    void Note(std::string deed);
    // Oldest first, a line each.
    std::string LatestDeeds() const;
    size_t ControlsTapped() const { return tapCounts_.size(); }

private:
    // False when none of them is within reach.
    bool TapOneOf(const std::vector<SceneObject*>& controls);
    void TapAnywhere();
    void Drag();
    void Type();
    void EmptyInput();
    void PressBack();
    void Wait(double seconds);

    int Roll(int sides) { return static_cast<int>(dice_() % sides); }
    Vec2 AnyPlace();

    Driver& driver_;
    // His own, so that the game's draws do not depend on his.
    std::mt19937 dice_;
    std::map<std::string, int> tapCounts_;
    std::deque<std::string> deeds_;
};

}  // namespace dezaz
