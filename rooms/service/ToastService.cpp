/*
 * Logs each message on one line and then shows it, provided a toast controller is registered;
 * without one the log entry is all that remains.
 */
#include "rooms/service/ToastService.h"

#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::rooms {

void ToastService::Show(const std::string& message, ToastType type) {
    Log::Info("[Toast] {}", Log::OneLine(message));
    if (foundation::ServiceLocator::TryFind<foundation::ToastController>()) {
        // An error passes 3, both other kinds 1.5.
        foundation::Toast(message, type == ToastType::Error ? 3 : 1.5f);
    }
}

}  // namespace dezaz::rooms
