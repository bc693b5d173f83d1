/*
 * Keeps two independent switches for clan chat, one for sending and one for history. Both start
 * switched on.
 */
#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::social {

struct ClanChatActivationService final : Object, foundation::Service {
    void SetActivationStates(bool sending, bool history) { isSendingActive = sending, isHistoryActive = history; }
    bool IsSendingMessageActive() const { return isSendingActive; }
    // Receiving has no flag of its own; it follows the history switch.
    bool IsReceivingMessageActive() const { return isHistoryActive; }

    bool isSendingActive = true;
    bool isHistoryActive = true;
};

}  // namespace dezaz::social
