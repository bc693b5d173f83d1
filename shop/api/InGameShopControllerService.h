#pragma once

#include <string>

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

struct OpenInGameShopPopupEvent final : foundation::GameEvent {};
struct CloseInGameShopPopupEvent final : foundation::GameEvent {};

// The shop that opens over a running match.
class InGameShopControllerService : public foundation::Service {
public:
    virtual Task<bool> GetFeatureAvailability() = 0;
    // As the last of those questions has left it.
    virtual bool IsFeatureActive() const = 0;
    // Ignored while it is opening or open.
    virtual void OpenPopup() = 0;
    virtual std::string GetText(std::string_view key) const = 0;

    // A purchase has ended, and its outcome lies in the store.
    Signal<> purchaseResultStored;
};

}  // namespace dezaz::shop
