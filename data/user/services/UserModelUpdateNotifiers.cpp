/*
 * Passes the outcome of an update on to the registered listeners. A failure also shows one toast,
 * however many listeners there are, so listeners need not report it to the player again.
 */
#include "data/user/services/UserModelUpdateNotifiers.h"

#include "foundation/ui/toast/ToastController.h"

namespace dezaz::data {

void UserModelUpdateSuccessNotifier::NotifyUpdateSuccess(const UserAttributes& userNewAttributes) {
    TellListeners([&](auto& listener) { listener.NotifyUpdateSuccess(userNewAttributes); });
}

void UserModelUpdateFailureNotifier::NotifyUpdateFailure(const RequesterResult& requesterResult) {
    FireErrorToastMessage();
    TellListeners([&](auto& listener) { listener.NotifyUpdateFailure(requesterResult); });
}

void UserModelUpdateFailureNotifier::FireErrorToastMessage() {
    foundation::Toast("خطا در بروزرسانی اطلاعات", 3);
}

}  // namespace dezaz::data
