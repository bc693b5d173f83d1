#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::data {

// Lets a long name run through its parent's mask now and then. The name is the one that it has in its first frame.
class PlayerNameAutoScroll final : public Component {
    REFLECTED(PlayerNameAutoScroll)

private:
    void OnStart() override;
    void OnEnabled() override;
    Routine Scroll();
    Routine SlideLeft(float from, float to);

    Ref<Label> mainText;
    bool osLooping = false;
    float waitTime = 10;
    // In tenths of the design's height a second.
    float Speed = 0.75f;
    float textPosBegin = 138;
    float boundaryTextEnd = -160;
    RoutineHandle scrolling_;
};

}  // namespace dezaz::data
