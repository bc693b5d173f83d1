/*
 * Turns a refused join into one text to show, so that the list and the password prompt word a
 * refusal alike.
 */
#include "rooms/viewmodels/list/JoinFailureMessage.h"

#include "engine/base/Strings.h"

namespace dezaz::rooms {

std::string GetJoinFailureMessage(const JoinRoomResult& result) {
    if (!IsBlank(result.ErrorMessage)) return result.ErrorMessage;
    using enum JoinRoomFailureReason;
    switch (result.FailureReason) {
        case RoomIsRunning: return "این اتاق در حال بازی است.";
        case RoomIsClosed: return "این اتاق بسته شده است.";
        case RoomTimeExpired: return "زمان این اتاق به پایان رسیده است.";
        case RoomRequestRejected: return "درخواست ورود شما توسط صاحب اتاق رد شده است.";
        case NotFound: return "اتاق موردنظر پیدا نشد.";
        case AlreadyInRoom: return "شما در یک روم هستید. ابتدا از روم فعلی خارج شوید.";
        case RoomIsFull: return "ظرفیت اتاق تکمیل شده است.";
        // RoomIsNotOpenType, for one, has no sentence here and gets this general one, as would a
        // reason added to the enum later.
        default: return "امکان ورود به اتاق وجود ندارد.";
    }
}

}  // namespace dezaz::rooms
