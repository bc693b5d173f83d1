/*
 * Checks a new room name as it is entered and, on confirmation, renames the player's room through
 * the service, publishes the name and emits OnConfirmed.
 */
#include "rooms/viewmodels/settings/RoomEditSettingsViewModel.h"

#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/viewmodels/RoomNameSync.h"

namespace dezaz::rooms {

bool IsValidNewRoomName(std::string_view name) {
    // Counted in UTF-16 units, so a character beyond U+FFFF takes two of the twelve.
    const int length = Utf16Length(name);
    return !IsBlank(name) && length >= shortestRoomName && length <= longestNewRoomName;
}

void RoomEditSettingsViewModel::UpdateRoomName(std::string name) {
    roomName_ = std::move(name);
    CanConfirm.SetValue(IsValidNewRoomName(roomName_));
}

Task<> RoomEditSettingsViewModel::Confirm() {
    if (!CanConfirm.Value()) co_return;
    const auto self = Shared(this);
    const auto service = Services().roomSettingsService;
    // Copied, as roomName_ can change while the calls below are awaited.
    const std::string name = roomName_;
    Result<> result;
    try {
        const RoomSummary room = co_await service->GetRoomData({});
        result = co_await service->RenameRoom(room.RoomId, name);
    } catch (const std::exception& failure) {
        // Turns an exception from either call into an ordinary failure, so both kinds end in the
        // toast below.
        result = Failure{failure.what()};
    }
    if (!result) {
        co_return Services().toast->Show(
            IsBlank(result.Message()) ? "تغییر نام اتاق با خطا همراه شد." : result.Message(), ToastType::Error);
    }
    Global<RoomNameSync>().Publish(name);
    OnConfirmed.Emit();
}

}  // namespace dezaz::rooms
