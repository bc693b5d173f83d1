/*
 * Sends, edits, deletes and reports single messages through the gateway and brings the session in
 * line with the answer. Sending puts a pending copy into the timeline before it asks, while
 * editing and deleting change the timeline only once the server has accepted. Reporting leaves the
 * timeline alone. A message that breaks the rules makes Expect throw before the gateway is called.
 */
#include "social/clanchat/application/MessageUseCases.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"

namespace dezaz::social::clanchat {

namespace {

constexpr char serverUnreachableText[] = "خطا در ارتباط با سرور";

// Used both when the composer takes up a message and when the edit is sent, so the two cannot
// disagree on what may be edited.
void ExpectEditable(const ChatMessage& message, ChatParticipantId editor) {
    Expect(message.serverMessageId, "Only confirmed messages can be edited.");
    Expect(message.authorId == editor, "Only the message author can edit this message.");
    Expect(message.As<TextChatContent>(), "Only text messages can be edited.");
}

}  // namespace

bool SendChatMessageUseCase::CanSend() const {
    return chat.sendingAvailability().isSendingEnabled && chat.hasVerifiedPhoneNumber();
}

Task<bool> SendChatMessageUseCase::SendTextAsync(std::string text) {
    return Send(TextChatContent(std::move(text)),
                [this](const ChatMessage& copy) { return chat.gateway.SendTextAsync(copy); });
}

Task<bool> SendChatMessageUseCase::SendStickerAsync(ChatStickerOption sticker) {
    // The copy carries only the slug, so the whole option travels in the callback for the gateway.
    return Send(StickerChatContent(sticker.stickerSlug),
                [this, sticker](const ChatMessage& copy) { return chat.gateway.SendStickerAsync(copy, sticker); });
}

// The callback is taken by value: it has to outlast the caller's temporary while its delivery is
// awaited.
Task<bool> SendChatMessageUseCase::Send(ChatMessageContent content, Deliver deliver) {
    if (!CanSend()) co_return false;
    const int generation = chat.session.Generation();
    const ChatMessage copy = ChatMessage::Pending(chat.createClientMessageId(), chat.currentParticipantId, content);
    chat.session.AddPending(copy);
    const ChatGatewayResult result = co_await deliver(copy);
    // An accepted answer need not bring a message: the copy then stays pending until the echo
    // confirms it.
    if (!result.IsAccepted()) chat.session.MarkPendingFailed(copy);
    // By now the session may hold the chat of another clan.
    if (result.confirmedMessage && generation == chat.session.Generation())
        chat.session.AddOrReconcileConfirmed(*result.confirmedMessage);
    co_return result.IsAccepted();
}

void ChatComposerState::BeginEditing(const ChatMessage& message, ChatParticipantId editor) {
    // Checked first, so a refused message leaves an edit already begun as it was.
    ExpectEditable(message, editor);
    editingMessage_ = message;
}

Task<bool> EditChatMessageUseCase::EditAsync(ChatMessage message, std::string text) {
    if (!chat.sendingAvailability().isSendingEnabled) co_return false;
    ExpectEditable(message, chat.currentParticipantId);
    // A blank text throws here, before the server is asked. The server id is kept, so the edit
    // still names the stored message.
    const ChatMessage edited = message.EditText(TextChatContent(std::move(text)));
    const ChatGatewayResult result = co_await chat.gateway.EditAsync(edited);
    result.IsAccepted() ? chat.session.ReplaceConfirmed(edited) : chat.showToast(serverUnreachableText);
    co_return result.IsAccepted();
}

Task<bool> DeleteChatMessageUseCase::DeleteAsync(ChatMessage message) {
    Expect(message.serverMessageId, "Only confirmed messages can be deleted.");
    Expect(message.authorId == chat.currentParticipantId, "Only the message author can delete this message.");
    Expect(!message.As<ClanEventChatContent>(), "Only text and sticker messages can be deleted.");
    const ChatGatewayResult result = co_await chat.gateway.DeleteAsync(*message.serverMessageId);
    if (result.IsAccepted()) chat.session.RemoveConfirmed(*message.serverMessageId);
    // Refused and Failed share one text here; only reporting tells them apart.
    chat.showToast(result.IsAccepted() ? data::DialogTexts::message_ChatDeleteSucceeded
                                       : data::DialogTexts::message_ChatDeleteFailed);
    co_return result.IsAccepted();
}

Task<> ReportChatMessageUseCase::ReportAsync(ChatMessage message) {
    Expect(message.serverMessageId, "Only confirmed messages can be reported.");
    Expect(message.authorId != chat.currentParticipantId, "A participant cannot report their own message.");
    const ChatGatewayResult result = co_await chat.gateway.ReportAsync(*message.serverMessageId);
    switch (result.outcome) {
        case ChatGatewayResult::Outcome::Accepted: co_return chat.showToast("گزارش پیام ثبت شد.");
        // Refused is told to the player as a message that they have already reported.
        case ChatGatewayResult::Outcome::Refused: co_return chat.showToast("شما قبلا این پیام را گزارش کردید.");
        case ChatGatewayResult::Outcome::Failed: co_return chat.showToast(serverUnreachableText);
    }
}

}  // namespace dezaz::social::clanchat
