/*
 * Handles one player paying for the whole table and the news that somebody has paid.
 * HandlePayGameFeeAsync makes sure the price is known, notes it and asks for confirmation.
 * PayForAllTable then pays, provided the price is still the one noted. The paid mark in the shown
 * state is set by the RoomFeePaid event, not by the payment's answer.
 */
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

// The HTTP status Already Reported.
constexpr int alreadyPaidStatus = 208;
// The HTTP status Payment Required.
constexpr int tooPoorStatus = 402;

}  // namespace

void RoomLobbyViewModel::SetReadyActionDiscount(int percent) {
    pricing_.SetDiscount(percent);
    NotifyRoomStateChanged();
}

Task<> RoomLobbyViewModel::HandlePayGameFeeAsync() {
    const auto knowsPrice = [this] { return maxTablePlayers_ > 0 && pricing_.HasEntryCost(); };
    if (!knowsPrice()) {
        // The flag is held only for this block. PayForAllTable enters the same flag and would be
        // refused if it were still held when the question is answered.
        const auto busy = request_.TryEnter();
        if (!busy) co_return;
        co_await RefreshTablePricingAsync();
    }
    if (HasEnded()) co_return;
    // Asked a second time because the read may have failed and left the price unknown.
    if (!knowsPrice()) co_return ShowError("هزینه میز دریافت نشد. دوباره تلاش کنید.");
    quotedTablePrice_ = PayForAllPrice();
    ShowPayGameFeeConfirmRequested.Emit();
}

Task<RoomLobbyViewModel::PayForAllResult> RoomLobbyViewModel::PayForAllTable() {
    const auto self = Shared(this);
    const auto busy = request_.TryEnter();
    if (!busy || !TalksToServer()) co_return PayForAllResult::Failed;
    const auto table = co_await CurrentTableUuid(Services().api);
    if (!table) ShowError(table.Message());
    if (!table || HasEnded()) co_return PayForAllResult::Failed;
    // A game master may have come while the question was on the screen.
    if (quotedTablePrice_ && quotedTablePrice_ != PayForAllPrice()) {
        ShowError("هزینه میز تغییر کرده است. دوباره تلاش کنید.");
        co_return PayForAllResult::Failed;
    }

    const auto answer = co_await Services().api->PayForAll(*table);
    // Tested ahead of Success, because 208 is in the 2xx range and might otherwise be counted as a
    // new payment in the analytics.
    if (answer.StatusCode == alreadyPaidStatus) co_return PayForAllResult::AlreadyPaid;
    if (answer.StatusCode == tooPoorStatus) co_return PayForAllResult::InsufficientBalance;
    if (!answer.Success) {
        ShowError(FailureText(answer));
        co_return PayForAllResult::Failed;
    }
    RoomBaseAnalyticsEvents::Propagate(RoomBaseAnalyticsEventType::MatchPaidByOnePlayer);
    co_return PayForAllResult::Success;
}

Task<> RoomLobbyViewModel::HandleRoomFeePaidAsync(RoomMemberChangeEvent event) {
    pricing_.SetReadyPricePaid(true);
    NotifyRoomStateChanged();
    // Without this the read below could be answered from a record made before the payment.
    Services().api->InvalidateTableCache();
    const auto table = co_await Services().api->GetTable();
    if (HasEnded()) co_return;
    // The payer in the table record goes before the one in the event, who remains the fallback
    // when the read fails or names nobody.
    if (table.Success && table.Data && table.Data->PaidBy && table.Data->PaidBy->Player) {
        event.Player = *table.Data->PaidBy->Player;
    }
    paidByPlayerId_ = event.Player.Uuid;
    ShowRoomFeePaidRequested.Emit(members_.Complete(event.Player));
}

}  // namespace dezaz::rooms
