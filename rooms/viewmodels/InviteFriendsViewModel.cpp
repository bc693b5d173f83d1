/*
 * Shares or copies the link to the player's room. Both commands first wait for
 * UpdateRoomDataAsync, which stores the name and the link that the message is built from, and they
 * stop if there is no link.
 */
#include "rooms/viewmodels/InviteFriendsViewModel.h"

#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {
namespace {

constexpr char inviteLinkLabel[] = "invite deep link";

}  // namespace

// Uses the name and the link of the last update, so it is to be called after one. A blank player
// name becomes "Player".
std::string InviteFriendsViewModel::BuildShareMessage() const {
    const std::string& name = Services().player.PlayerName;
    return Format(
        "بازی دراوک \n\nشما از طرف {} به اتاق بازی {} دعوت شده‌اید.\n\n"
        "برای ورود مستقیم به اتاق، روی لینک زیر کلیک کنید: 👇\n{}",
        IsBlank(name) ? "Player" : name, roomName_, deepLink_);
}

Task<> InviteFriendsViewModel::ShareInvite() {
    if (co_await UpdateRoomDataAsync()) InviteShareService::Share(BuildShareMessage(), inviteLinkLabel, "دعوت دوستان");
}

Task<> InviteFriendsViewModel::CopyDeepLink() {
    if (!co_await UpdateRoomDataAsync()) co_return;
    // Success is announced only if the clipboard took the link.
    if (ClipboardService::Copy(deepLink_, inviteLinkLabel))
        Services().toast->Show("لینک دعوت کپی شد.", ToastType::Success);
}

Task<bool> InviteFriendsViewModel::UpdateRoomDataAsync() {
    const auto reply = co_await Services().api->GetMyRoom();
    // A reply without data becomes an empty response, which also clears the name of an earlier
    // one. What decides is whether a link comes out, not the reply itself.
    const GetRoomResponse room = reply.Data.value_or(GetRoomResponse{});
    roomName_ = room.Name;
    deepLink_ = Services().inviteShareService->Generate({room.RoomId, room.DeeplinkCode});
    if (deepLink_.empty()) Services().toast->Show(FailureText(reply, "لینک دعوت در دسترس نیست."), ToastType::Error);
    co_return !deepLink_.empty();
}

}  // namespace dezaz::rooms
