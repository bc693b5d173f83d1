/*
 * Turns one chat message into the flat row that the views draw, keeping no state besides the
 * current player's id. Metadata supplies name, theme, avatar and time, the content decides the
 * kind of row, and server id and author decide which actions it offers. Times are worded by the
 * device's calendar days.
 */
#include "social/clanchat/adapters/ChatTimelinePresenter.h"

#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "server/support/DateTimeTool.h"
#include "social/clanchat/adapters/ClanEventTextFactory.h"

namespace dezaz::social::clanchat {

namespace {

// The fallback serves only a missing key; a key with an empty value yields the empty value.
std::string MetadataOf(const ChatMessage& message, std::string_view key, std::string fallback = {}) {
    const auto found = message.metadata.find(key);
    return found == message.metadata.end() ? fallback : found->second;
}

// The offset is added before the division, so that the day changes at local midnight and not at
// midnight UTC.
std::int64_t LocalDayOf(DateTime moment) {
    return (moment + Time::LocalOffset()).ticks / TimeSpan::FromDays(1).ticks;
}

}  // namespace

ChatTimelineItemPresentation ChatTimelinePresenter::PresentMessage(const ChatMessage& message) const {
    // The prefixes keep a client id from ever equalling a server id.
    ChatTimelineItemPresentation item{.viewId = message.serverMessageId ? "server:" + message.serverMessageId->value
                                                                        : "client:" + message.clientMessageId.value,
                                      .serverMessageId = message.serverMessageId,
                                      .clientMessageId = message.clientMessageId.value,
                                      .authorId = message.authorId,
                                      .senderName = MetadataOf(message, "sender_name", ToText(message.authorId)),
                                      .senderTheme = MetadataOf(message, "sender_theme"),
                                      .avatarId = MetadataOf(message, "avatar_id", ToText(message.authorId)),
                                      .isMine = message.authorId == currentParticipantId_,
                                      .timeText = ResolveTimeText(MetadataOf(message, "client_sent_time")),
                                      .isPending = message.deliveryState == ChatMessageDeliveryState::Pending,
                                      .isFailed = message.deliveryState == ChatMessageDeliveryState::Failed,
                                      .isEdited = message.isEdited};
    // Returns early, so that an event never offers reporting, editing or deleting, even with a
    // server id.
    if (const auto* event = message.As<ClanEventChatContent>()) {
        item.kind = ChatTimelineItemKind::ClanEvent;
        item.text = ClanEventTextFactory::CreateText(*event);
        return item;
    }
    if (const auto* sticker = message.As<StickerChatContent>()) {
        item.kind = ChatTimelineItemKind::Sticker;
        item.stickerId = sticker->stickerId;
    } else {
        // Whatever is neither event nor sticker is taken for text without a check, so a new kind
        // of content needs its own branch before this one.
        item.text = message.As<TextChatContent>()->text;
    }
    item.canReport = message.serverMessageId && !item.isMine;
    item.canDelete = message.serverMessageId && item.isMine;
    item.canEdit = item.canDelete && item.kind == ChatTimelineItemKind::Text;
    return item;
}

std::string ResolveTimeText(std::string_view sentTime) {
    const std::optional<DateTime> sent = DateTime::Parse(Trim(sentTime));
    if (!sent) return {};
    const std::int64_t days = LocalDayOf(Time::UtcNow()) - LocalDayOf(*sent);
    // The largest unit is tried first. Months start at 35 days because 34 / 7 still gives 4 weeks,
    // while 35 / 30 gives 1 month. A time in the future has negative days and falls through to the
    // time of day.
    if (days >= 35) return Format("{} ماه پیش", days / 30);
    if (days >= 7) return Format("{} هفته پیش", days / 7);
    if (days >= 2) return Format("{} روز پیش", days);
    if (days == 1) return "دیروز";
    const CivilTime local = (*sent + Time::LocalOffset()).ToCivil();
    return server::DateTimeTool::AdjustHourMin(local.hour) + ":" + server::DateTimeTool::AdjustHourMin(local.minute);
}

}  // namespace dezaz::social::clanchat
