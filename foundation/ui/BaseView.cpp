/*
 * Turns a view's waits, and the handing over of a list, into routines that run on the view.
 */
#include "foundation/ui/BaseView.h"

#include "foundation/ui/ActAfterFrames.h"

namespace dezaz::foundation {
namespace {

Routine ActWhen(std::function<bool()> condition, Action action) {
    co_await Until(condition);
    Call(action);
}

}  // namespace

void BaseView::WaitFrame(Action doneAction, int frameNumber) {
    StartRoutine(ActAfterFrames(frameNumber, std::move(doneAction)));
}

void BaseView::WaitUntill(std::function<bool()> predicate, Action doneAciton) {
    StartRoutine(ActWhen(std::move(predicate), std::move(doneAciton)));
}

Routine BaseView::LazyLoad(std::function<int()> count, int partion, Callback<int> action, bool asceding) {
    // The count is asked anew at each step, so an ascending walk also reaches items added
    // meanwhile.
    for (int index = asceding ? 0 : count() - 1; index >= 0 && index < count(); index += asceding ? 1 : -1) {
        action(index);
        // Pauses after each multiple of the portion: ascending by 3, index 0 comes alone, then 1
        // to 3, then 4 to 6. Zero or less gives no pause.
        if (partion > 0 && index % partion == 0) co_await EndOfFrame();
    }
}

}  // namespace dezaz::foundation
