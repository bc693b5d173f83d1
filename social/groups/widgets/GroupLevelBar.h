#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
class ProgressBar;
}  // namespace dezaz

namespace dezaz::social {

struct GroupProgress;

// A level's number and the way to the next: green, and blue at the top of the ladder.
class GroupLevelBar final : public Component {
public:
    // The fill moves there from where it is.
    void Show(const GroupProgress& progress);

private:
    REFLECTED(GroupLevelBar)

    Ref<Label> groupLevel;
    Ref<ProgressBar> xpBar;
    Ref<Image> fill;
};

}  // namespace dezaz::social
