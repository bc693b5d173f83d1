#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Ref.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

class Popup_Loading;

namespace LoadingOverlayMessages {
inline constexpr char PleaseWait[] = "لطفا منتظر بمانید...";
inline constexpr char GettingGameDataFromServerInProgress[] = "در حال دریافت اطلاعات بازی از سرور...";
inline constexpr char ClaimingPackageInProgress[] = "در حال دریافت هدیه شما";
inline constexpr char LoadingAdvertisementInProgress[] = "در حال بارگذاری تبلیغ...";
}  // namespace LoadingOverlayMessages

// Blocks the screen during a wait. Callers are not counted: the first start raises it and the first stop lowers it.
class LoadingOverlay final : public Object, public foundation::Service {
public:
    // With a positive number of seconds it counts them down and then calls the action, staying up.
    void StartShowingLoadingOverlay(const std::string& message = {}, int targetDurationTimespan = 0,
                                    Action targetActionAfterTimerFinish = {});
    void StopShowingLoadingOverlay();
    // It also goes with its scene.
    bool IsLoadingOverlayBeingShown() const { return static_cast<bool>(loadingPopupObject_); }

private:
    Ref<Popup_Loading> loadingPopupObject_;
};

// The one in the service locator.
LoadingOverlay& Overlay();

// For a member task, which ends with its owner: the overlay comes down even then.
class OverlayScope {
public:
    OverlayScope() { overlay_->StartShowingLoadingOverlay(); }
    ~OverlayScope() {
        if (overlay_) overlay_->StopShowingLoadingOverlay();
    }
    OverlayScope(const OverlayScope&) = delete;
    OverlayScope& operator=(const OverlayScope&) = delete;

private:
    Ref<LoadingOverlay> overlay_ = &Overlay();
};

// Lowers the overlay and then acts. Bind only the action: the overlay must come down even when its owner is gone.
Action AfterOverlay(Action action = {});

template <class Value>
Callback<Value> AfterOverlay(Callback<Value> callback) {
    return [callback = std::move(callback)](Value value) {
        Overlay().StopShowingLoadingOverlay();
        Call(callback, value);
    };
}

}  // namespace dezaz::data
