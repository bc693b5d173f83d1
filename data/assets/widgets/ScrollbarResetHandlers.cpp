/*
 * Returns a scroll view to its starting edge: the base class runs the routine, and each override
 * of Reset picks the axis and the end.
 */
#include "data/assets/widgets/ScrollbarResetHandlers.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz::data {

REFLECT(ScrollResetHandler, Base(Component), scrollRect, Operation(ResetScrollPosition))
REFLECT(ScrollbarResetPositionHandler, Base(ScrollResetHandler))
REFLECT(ScrollbarResetPositionHorizentallyHandler, Base(ScrollResetHandler))

Routine ScrollResetHandler::ResetTwice() {
    for (int round = 0; round < 2; ++round) {
        // Two frame ends pass before each reset, so the view is put back at the second and the
        // fourth.
        co_await EndOfFrame();
        co_await EndOfFrame();
        Reset(*scrollRect);
    }
}

void ScrollbarResetPositionHandler::Reset(ScrollView& view) const {
    view.SetVerticalPosition(1);
}

void ScrollbarResetPositionHorizentallyHandler::Reset(ScrollView& view) const {
    view.SetHorizontalPosition(0);
}

}  // namespace dezaz::data
