/*
 * Loads the players who ask to enter and lists them, one row each. Both buttons of a row run the
 * same callback, which drops that player from requests_ and shows the list again, so the load
 * state follows the remaining count.
 */
#include "rooms/views/panels/RoomRequestsView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/views/ConfirmPopupView.h"

namespace dezaz::rooms {

REFLECT(RoomRequestsRowView, Base(MemberCardView), trophyText, acceptButton, rejectButton)
REFLECT(RoomRequestsView, Base(RoomDialog), state, list, Operation(RequestInfo))

void RoomRequestsRowView::Setup(const PlayerDto& requester, const Action& onAnswered) {
    ShowMember(requester);
    trophyText->SetText(PersianNumber(requester.Cup));
    acceptButton->SetListener(this, onAnswered);
    rejectButton->SetListener(this, onAnswered);
}

Task<> RoomRequestsView::Load() {
    requests_ = co_await Services().roomRequestsService->GetRequests();
    ShowRequests();
}

void RoomRequestsView::ShowRequests() {
    state->ShowLoaded(requests_.size());
    list->Show<RoomRequestsRowView>(requests_, [this](RoomRequestsRowView& row, const PlayerDto& requester) {
        row.Setup(requester, [this, id = requester.Id] {
            // Searched by id because positions shift after an answer: with ids 5, 8, 9, once 5 is
            // gone, index 1 holds 9 and no longer 8. An id that is already gone erases nothing.
            if (const auto first = std::ranges::find(requests_, id, &PlayerDto::Id); first != requests_.end())
                requests_.erase(first);
            ShowRequests();
        });
    });
}

void RoomRequestsView::RequestInfo() {
    ConfirmPopupView::Open(
        "درخواست‌ها",
        "این بازیکن‌ها می‌خواهند وارد اتاق شوند. درخواست‌های ورود به میز را در بخش حاضرین می‌بینید.")
        .AddCloseButton("باشه");
}

}  // namespace dezaz::rooms
