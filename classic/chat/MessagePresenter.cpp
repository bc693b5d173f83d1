/*
 * Fills one row of the chat from a received message. Setup hands the base view its own form of the
 * message and marks it as the local player's when the sender's uuid equals the stored one, then
 * writes the time and arms the report button. SetData reads the stored messageData back and
 * dresses the row.
 */
#include "classic/chat/MessagePresenter.h"

#include "classic/boards/SeatMarks.h"
#include "classic/ui/PresenterUtilities.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(MessagePresenter, Base(data::BaseChatMessageView), player, seatNumber, playerName, playerRole, reportButton)

void MessagePresenter::Setup(const social::ChatMessage& message, data::ReportMessageBtn::Sender sendReport) {
    const social::ChatMessageSender& from = message.sender;
    BaseChatMessageView::Setup(
        {.message = message.message,
         .sender = {from.uuid, from.profileName, from.avatarId, from.logicalId, from.roleName, from.role},
         .isMyMessage = from.uuid == data::Field<data::UUID>().value});
    // A time zone can carry it past either end of the day.
    constexpr int day = 24 * 3600;
    // Adding a day between two remainders keeps negatives in range: -1800 becomes 84600, shown as
    // 23 : 30 : 0, and 90000 becomes 3600.
    const int seconds = (static_cast<int>(message.timeSpan.TotalSeconds()) % day + day) % day;
    time->SetText(ToPersianDigits(Format("{0} : {1} : {2}", seconds / 3600, seconds / 60 % 60, seconds % 60)));
    reportButton->Setup(IsMine() ? nullptr : std::move(sendReport));
}

void MessagePresenter::SetData() {
    constexpr Color dezazRoleColor{0.8470589f, 0.1372549f, 0.2156863f, 1};
    BaseChatMessageView::SetData();
    const data::SocialChatMessageSender& sender = messageData.sender;
    player->Setup(sender.avatarId, IsMine());
    if (IsMine()) player->GetObject().SetAsFirstSibling();
    // The game master's seat counts too. For a sender outside this range the number's parent is
    // hidden, so no empty badge is left.
    const bool isSeated = sender.logicalId >= 0 && sender.logicalId <= gameMasterSeat;
    seatNumber->GetObject().Parent()->SetActive(isSeated);
    if (isSeated) seatNumber->SetText(PresenterUtility::SeatNumber(sender.logicalId));
    playerName->SetText(sender.profileName);
    playerRole->SetText(sender.roleName);
    playerRole->SetActive(!sender.roleName.empty());
    // There is no way back to another colour, which is enough while a row is set up for one
    // message only.
    if (PresenterUtility::IsDezaz(static_cast<RoleList>(sender.role))) playerRole->SetColor(dezazRoleColor);
}

}  // namespace dezaz::classic
