#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class ScrollView;
}

namespace dezaz::data {

// Puts a scroll view back whenever its object is shown: twice, since its rows may come a few frames late.
class ScrollResetHandler : public Component {
    REFLECTED(ScrollResetHandler)

public:
    void ResetScrollPosition() { StartRoutine(ResetTwice()); }

private:
    virtual void Reset(ScrollView& view) const = 0;
    void OnEnabled() override { ResetScrollPosition(); }
    Routine ResetTwice();

    Ref<ScrollView> scrollRect;
};

// To the top.
class ScrollbarResetPositionHandler final : public ScrollResetHandler {
    void Reset(ScrollView& view) const override;
};

// To the left end.
class ScrollbarResetPositionHorizentallyHandler final : public ScrollResetHandler {
    void Reset(ScrollView& view) const override;
};

}  // namespace dezaz::data
