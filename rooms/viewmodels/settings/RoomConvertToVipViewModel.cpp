/*
 * Buys the chosen plan for the room under a loading overlay. A failure opens a popup and leaves
 * the settings views open; a success passes on the new end time, closes them and confirms.
 */
#include "rooms/viewmodels/settings/RoomConvertToVipViewModel.h"

#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"

namespace dezaz::rooms {

Task<> RoomConvertToVipViewModel::ConvertToVip(int pricingId) {
    const auto self = Shared(this);
    // A second call during a purchase does not get in and returns without buying again.
    const auto busy = Purchasing.TryEnter();
    if (!busy || IsBlank(roomId_) || pricingId <= 0) co_return;
    const LoadingOverlayPresenter::Scope overlay;
    const RoomUpgradeResult result = co_await Services().roomPlanService->UpgradeRoom(roomId_, pricingId);

    RoomSettingsNavigation& navigation = *Services().settingsNavigation;
    if (!result.Success) co_return navigation.ShowConvertToVipFailedPopup(result.Error);
    if (result.Expiration) navigation.HandleExpirationUpdated(result.Expiration);
    navigation.CloseRoomSettingsViews();
    navigation.ShowConvertToVipSuccessPopup();
}

}  // namespace dezaz::rooms
