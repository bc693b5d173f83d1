/*
 * Keeps a number of seconds that moves in steps of five. Both buttons go through SetSeconds, whose
 * clamp stops a step at the bound: Up at 90 asks for 95 and stays at 90.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

// A time that two buttons change, between fixed bounds.
class SpeakingTimeCounter final : public Component {
public:
    int Seconds() const { return seconds_; }
    void SetSeconds(int seconds);

private:
    REFLECTED(SpeakingTimeCounter)
    static constexpr int step = 5, shortest = 20, longest = 90;

    void Up() { SetSeconds(seconds_ + step); }
    void Down() { SetSeconds(seconds_ - step); }

    Ref<Label> timeText;
    int seconds_ = shortest;
};

}  // namespace dezaz::meta
