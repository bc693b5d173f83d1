/*
 * Opens the popup of received gifts when some are waiting. On creation the component registers
 * itself as a service, and a call to ShowReceivedGiftIfAny starts Show. That fetches the first
 * page and, if it holds a gift, queues the popup.
 */
#include "shop/feature/gifts/ReceivedGiftsController.h"

#include "engine/async/Waits.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "shop/feature/gifts/Popup_RecivedGifts.h"

namespace dezaz::shop::packages {

REFLECT(ReceivedGiftsController, Base(Component))

void ReceivedGiftsController::OnCreated() {
    foundation::ServiceLocator::Register(this);
}

void ReceivedGiftsController::ShowReceivedGiftIfAny() {
    // showing_ covers the time from the fetch until the popup opens, and GetPopup the time it
    // stays open. Without both checks a second call could queue another.
    if (showing_.IsDone() && !foundation::Popups().GetPopup<Popup_RecivedGifts>()) showing_ = Show();
}

// Ends when the popup has opened, or has been dropped from the queue.
Task<> ReceivedGiftsController::Show() {
    const ReceivedGiftsPageModel page = co_await GetCurrentPageGiftsFromServer();
    // A failed fetch gives an empty page too, so it passes without a message.
    if (page.currentPageGifts.empty()) co_return;
    const Task<> opened = Answer([&page](Promise<> done) {
        foundation::Popups().EnqueuePopup<Popup_RecivedGifts>(foundation::popup_priorities::receivedGifts,
                                                              [page, done](Popup_RecivedGifts& popup) {
                                                                  popup.Setup(page);
                                                                  done.Resolve();
                                                              });
    });
    co_await opened;
}

}  // namespace dezaz::shop::packages
