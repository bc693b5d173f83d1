/*
 * Hands a page's closing to the manager, which tells popups from states; without a manager the
 * page destroys itself after its own delay.
 */
#include "foundation/ui/Page.h"

#include "engine/reflect/Reflect.h"
#include "foundation/ui/ActAfterFrames.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

REFLECT(Page, canForceClose, backButtonWorks, preCloseDelay, Operation(Back), Operation(Close))

void Page::Back() {
    // The flag starts out false, so a page ignores the back key until it is set.
    if (backButtonWorks) Close();
}

void Page::Close() {
    if (auto* manager = GeneralPurposePopupAndStateManager::Instance()) return manager->Back(this);
    DestroyGameObject(PreClose());
}

void Page::Wait(float delay, Action action) {
    if (delay > 0) return DelayCall(delay, std::move(action));
    WaitFrame(std::move(action), 2);
}

void Page::WaitFrame(Action doneAction, int frameNumber) {
    StartRoutine(ActAfterFrames(frameNumber, std::move(doneAction)));
}

}  // namespace dezaz::foundation
