#pragma once

#include <optional>
#include <string>

#include "engine/async/Promise.h"
#include "engine/base/Object.h"

namespace dezaz::shop::payment {

// Sends the player to a pay page and hears how he comes back; reached as Global<PayPageVisits>().
class PayPageVisits final : public Object {
public:
    static constexpr int checkForPurchaseFailAfterDelayInMillisecond = 1500;

    PayPageVisits();

    // Whether he paid. Coming back without a link means no, and so does a second visit during the first.
    Task<bool> Visit(const std::string& address);
    // For a page whose return link is read elsewhere.
    void Settle(bool hasPaid);

    // Whether the link tells of a success; nothing for a link that is no payment's.
    static std::optional<bool> ReadReturnLink(std::string_view link);

private:
    void OnLink(const std::string& link);
    void OnFocusChanged(bool hasFocus);

    std::optional<Promise<bool>> visit_;
};

// Letters and digits that nobody can guess.
std::string MakePaymentToken(size_t length);

}  // namespace dezaz::shop::payment
