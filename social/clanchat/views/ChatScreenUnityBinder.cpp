/*
 * Ties the chat session to the screen: it redraws the timeline when the session changes and turns
 * taps and scrolling into operations on the session. RunOperationAsync counts the running
 * operations and turns an Error into false; RunWhenIdle waits until that count is zero and drops
 * its operation if the session has moved to another generation. Page turns, resyncs and deletions
 * wait in this way, while sends, edits and reports start at once. The flags isPaging_ and
 * isComposerBusy_ keep a second page turn or send from starting beside the first.
 */
#include "social/clanchat/views/ChatScreenUnityBinder.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/app/GeneralStaticTexts.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/menu/OwnProfile.h"
#include "meta/profile/OtherProfile.h"
#include "server/support/Redaction.h"
#include "social/clanchat/frameworks/ChatFeatureBootstrap.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeContext.h"
#include "social/clanchat/frameworks/GeneralPurposeChatStickerInventoryProvider.h"
#include "social/clanchat/views/ChatInputBarUnityView.h"
#include "social/clanchat/views/ChatMessageListUnityView.h"
#include "social/clanchat/views/ChatStickerPickerUnityView.h"

namespace dezaz::social::clanchat {

REFLECT(ChatScreenUnityBinder, Base(Component), bootstrap, messageList, inputBar, stickerPicker, loadState,
        loadNewestOnStart, Operation(Retry), Operation(OnScrollToBottomClicked), Operation(OnSendClicked),
        Operation(OnStickerButtonClicked), Operation(OnDonateCouponClicked), Operation(OnCancelEditClicked))

ChatFeatureRuntimeContext& ChatScreenUnityBinder::Context() const {
    return bootstrap->Context();
}

void ChatScreenUnityBinder::HidePanels() {
    stickerPicker->Hide();
    messageList->HideMenu();
}

// Not in OnStart: the clan page opens the chat in the very frame in which it first shows it.
void ChatScreenUnityBinder::OnCreated() {
    ChatFeatureRuntimeContext& context = Context();
    // Made before any signal is connected, because the handlers use timeline_ without a check.
    timeline_.emplace(context.session, ChatTimelinePresenter(context.ports.currentParticipantId), *messageList);
    context.session.Changed.Connect(this, &ChatScreenUnityBinder::OnSessionChanged);
    context.session.Cleared.Connect(this, &ChatScreenUnityBinder::OnSessionCleared);
    context.Opened.Connect(this, &ChatScreenUnityBinder::ShowFirstPage);
    context.SocketReconnected.Connect(this, &ChatScreenUnityBinder::OnSocketReconnected);
    stickerPicker->StickerSelected.Connect(this, &ChatScreenUnityBinder::OnStickerSelected);
    inputBar->BlockInputFieldWhen([this] { return PromptForPhoneIfRequired(); });
    messageList->ConfigurePageSize(context.session.PageSize());
    AttachListHandlers();
}

void ChatScreenUnityBinder::AttachListHandlers() {
    ChatMessageListUnityView& list = *messageList;
    list.ScrolledToTop.Connect(this, [this] { RunPageNavigationAsync(ChatHistoryDirection::Previous); });
    list.AtBottomChanged.Connect(this, &ChatScreenUnityBinder::OnAtBottomChanged);
    list.ScrollMovementChanged.Connect(
        this, [this](ChatViewportMovement movement) { timeline_->SetViewportMovement(movement); });
    list.ReportClicked.Connect(this, &ChatScreenUnityBinder::OnReportClicked);
    list.EditClicked.Connect(this, &ChatScreenUnityBinder::OnEditClicked);
    list.DeleteClicked.Connect(this, &ChatScreenUnityBinder::OnDeleteClicked);
    list.CopyClicked.Connect(this, &ChatScreenUnityBinder::OnCopyClicked);
    list.AvatarClicked.Connect(this, &ChatScreenUnityBinder::OnAvatarClicked);
}

void ChatScreenUnityBinder::OnStart() {
    ApplyComposerPresentation();
    ApplyLoadState();
    // When the lifecycle owns the initial history, a load from here would be a second one for the
    // same page.
    if (loadNewestOnStart && !Context().LifecycleOwnsInitialHistory()) Retry();
}

void ChatScreenUnityBinder::OnApplicationPause(bool paused) {
    if (paused) return Context().resumeHistory.CapturePrePauseBoundary();
    RunWhenIdle([this] { return Resume(); });
}

// The operation is taken by value, so what it captured lives until the end of the run. Failures
// end here in the log, and callers that need to know read the result.
Task<bool> ChatScreenUnityBinder::RunOperationAsync(ChatOperation operation) {
    ++operationsInFlight_;
    bool hasSucceeded = true;
    try {
        co_await operation();
    } catch (const Error& failure) {
        hasSucceeded = false;
        Log::Error("[ClanChat] {}", failure.what());
    }
    // Reached after an Error too. A count left above zero would keep RunWhenIdle waiting for ever.
    --operationsInFlight_;
    co_return hasSucceeded;
}

Task<> ChatScreenUnityBinder::RunWhenIdle(ChatOperation operation) {
    const int generation = Context().session.Generation();
    ++operationsWaiting_;
    while (operationsInFlight_ > 0) co_await NextFrame();
    --operationsWaiting_;
    // No wait lies between the last check of the count and this start, so of two waiting
    // operations the second finds the first in flight, unless it is done by then. What was asked
    // in one generation is not run in the next.
    if (generation == Context().session.Generation()) co_await RunOperationAsync(operation);
}

Task<> ChatScreenUnityBinder::ShowFirstPage(Task<> loading) {
    const int generation = Context().session.Generation();
    firstPage_ = FirstPage::Awaited;
    ApplyLoadState();
    const Task<bool> run = RunOperationAsync([loading] { return loading; });
    const bool hasCome = co_await run;
    // The answer belongs to a session that is gone, and its success or failure must not overwrite
    // firstPage_ of the new one.
    if (generation != Context().session.Generation()) co_return;
    firstPage_ = hasCome ? FirstPage::Loaded : FirstPage::Failed;
    ApplyLoadState();
}

void ChatScreenUnityBinder::Retry() {
    // The socket may have failed as well; its opening brings the first page with it.
    if (!Context().Open()) ShowFirstPage(Context().scrollToNewest.ScrollToNewestAsync());
}

void ChatScreenUnityBinder::ApplyLoadState() {
    // Messages win over all else: with a timeline to show, a failed load does not cover it. After
    // that comes a history that is not being received, and only then the state of the first page.
    if (!Context().session.Timeline().empty()) return loadState->ShowContent();
    if (!Context().ports.isHistoryReceivingActive()) return loadState->ShowEmpty("گفتگو موقتاً در دسترس نیست.");
    switch (firstPage_) {
        case FirstPage::Awaited: return loadState->ShowLoading();
        case FirstPage::Failed: return loadState->ShowFailed();
        case FirstPage::Loaded: return loadState->ShowEmpty();
    }
}

void ChatScreenUnityBinder::OnSessionChanged() {
    // A page that the player has scrolled to comes in below him instead of carrying him along.
    const bool followsNewest = timeline_->IsFollowingNewest() && !isPaging_;
    if (followsNewest) Context().session.TrimOldest();
    timeline_->Refresh(followsNewest ? ChatScroll::Animated : ChatScroll::None);
    ApplyLoadState();
}

void ChatScreenUnityBinder::OnSessionCleared() {
    firstPage_ = FirstPage::Awaited;
    stickerPicker->Hide();
    inputBar->SetText("");
    ApplyComposerPresentation();
}

void ChatScreenUnityBinder::OnSocketReconnected() {
    // Marked at once, since Resync may have to wait; a player who comes to the bottom meanwhile
    // already finds newer messages announced.
    Context().session.MarkNewerMessagesAvailable();
    RunWhenIdle([this] { return Resync(); });
}

Task<> ChatScreenUnityBinder::Resync() {
    // A page that was under way at the reconnection has claimed to be the newest since.
    Context().session.MarkNewerMessagesAvailable();
    return CatchUp();
}

Task<> ChatScreenUnityBinder::Resume() {
    co_await Context().resumeHistory.ResumeAsync();
    // More than a page was missed.
    co_await CatchUp();
}

// A player who is reading older messages gets the missed ones when he scrolls down to them.
Task<> ChatScreenUnityBinder::CatchUp() {
    if (!timeline_->IsFollowingNewest() || !Context().session.HasNewerMessagesAvailable()) co_return;
    // Not RunWhenIdle: CatchUp is itself called from counted operations, and would wait for its
    // own caller without end.
    const Task<bool> run = RunOperationAsync([this] { return GoToNewest(); });
    // Not awaited, so the operation around it ends and others can run during the pause.
    if (!co_await run) CatchUpLater();
}

Task<> ChatScreenUnityBinder::CatchUpLater() {
    constexpr double secondsBetweenTries = 5;
    if (std::exchange(isCatchUpDue_, true)) co_return;
    co_await RealSeconds(secondsBetweenTries);
    // Cleared before the next try, which must be able to set a new timer if it fails.
    isCatchUpDue_ = false;
    RunWhenIdle([this] { return CatchUp(); });
}

void ChatScreenUnityBinder::OnAtBottomChanged(bool atBottom) {
    timeline_->SetAtBottom(atBottom);
    if (atBottom && timeline_->HasNewerMessagesAvailable()) RunPageNavigationAsync(ChatHistoryDirection::Next);
}

Task<> ChatScreenUnityBinder::RunPageNavigationAsync(ChatHistoryDirection direction) {
    // A send takes the list to its bottom, where its copy is to stay in sight.
    if (isComposerBusy_ || std::exchange(isPaging_, true)) co_return;
    const Task<> run = RunWhenIdle([this, direction] { return TurnPage(direction); });
    co_await run;
    // Reached even when the load failed or was dropped, since RunOperationAsync lets no Error
    // through. Otherwise paging would stop for good.
    isPaging_ = false;
}

Task<> ChatScreenUnityBinder::TurnPage(ChatHistoryDirection direction) {
    const bool isNext = direction == ChatHistoryDirection::Next;
    const auto isAtEdge = [&] { return isNext ? messageList->IsAtBottom() : messageList->IsInTopZone(); };
    const std::optional<ChatServerMessageId> cursor = timeline_->TryGetVisibleServerMessageId(direction);
    // Asked only now because the operation may have waited: the player may have scrolled away from
    // the edge since, or no message with a server id may be in view.
    if (!cursor || !isAtEdge()) co_return;
    const ChatPageNavigationOutcome outcome =
        co_await (isNext ? Context().loadNext : Context().loadPrevious).LoadAsync(*cursor);
    timeline_->Navigate(direction, outcome);
}

void ChatScreenUnityBinder::OnScrollToBottomClicked() {
    if (!Context().session.HasNewerMessagesAvailable()) return timeline_->Refresh(ChatScroll::Animated);
    RunWhenIdle([this] { return GoToNewest(); });
}

Task<> ChatScreenUnityBinder::GoToNewest() {
    if (Context().session.HasNewerMessagesAvailable()) co_await Context().scrollToNewest.ScrollToNewestAsync();
    // The newest page serves as the first one, so an earlier Failed is lifted. If the load throws,
    // this is skipped.
    firstPage_ = FirstPage::Loaded;
    ApplyLoadState();
    timeline_->Refresh(ChatScroll::Animated);
}

void ChatScreenUnityBinder::ApplyComposerPresentation() {
    inputBar->SetInteractable(Context().ports.sendingAvailability().isSendingEnabled);
    inputBar->SetEditing(Context().composerState.IsEditing());
}

// True means that the popup is up and the caller must give up its own action.
bool ChatScreenUnityBinder::PromptForPhoneIfRequired() {
    if (Context().ports.hasVerifiedPhoneNumber()) return false;
    data::OpenBlockingMessagePopup().Setup(data::DialogTexts::title_phoneNumberRequired,
                                           data::DialogTexts::message_phoneNumberRequired,
                                           foundation::GeneralStaticTexts::Confirm, data::DialogDto::defaultCaption,
                                           Bind(this, [this] { meta::OpenOwnProfile(this, [] {}); }));
    return true;
}

void ChatScreenUnityBinder::OnSendClicked() {
    const std::string text = inputBar->CurrentText();
    // The phone check comes before the blank check, so a tap with no text also brings the popup;
    // while the composer is busy there is none.
    if (isComposerBusy_ || PromptForPhoneIfRequired() || IsBlank(text) || !Context().send.CanSend()) return;
    if (const std::optional<ChatMessage> edited = Context().composerState.EditingMessage()) {
        RunComposerOperation([this, edited, text] { return SaveEdit(*edited, text); });
    } else {
        // A new message leaves the field at once, while an edit keeps its text there until
        // SaveEdit has succeeded.
        inputBar->SetText("");
        RunComposerOperation([this, text] { return FinishSending(Context().send.SendTextAsync(text)); });
    }
}

void ChatScreenUnityBinder::OnStickerSelected(const ChatStickerOption& sticker) {
    // He can tap it again when the message before it is through.
    if (isComposerBusy_) return stickerPicker->Show();
    if (PromptForPhoneIfRequired()) return;
    RunComposerOperation([this, sticker] { return FinishSending(Context().send.SendStickerAsync(sticker)); });
}

Task<> ChatScreenUnityBinder::RunComposerOperation(ChatOperation operation) {
    isComposerBusy_ = true;
    // Not RunWhenIdle, so a send does not wait for a page that is loading. It lets no Error
    // through, so the flag is lowered after a failure as well.
    co_await RunOperationAsync(operation);
    isComposerBusy_ = false;
}

Task<> ChatScreenUnityBinder::FinishSending(Task<bool> sending) {
    timeline_->Refresh(ChatScroll::Animated);
    // What was missed is marked before the wait, so that CatchUp finds the mark once the message
    // is through.
    if (Context().IsMissingLiveMessages()) Context().session.MarkNewerMessagesAvailable();
    // A failed copy would not survive the reload.
    if (co_await sending) co_await CatchUp();
}

Task<> ChatScreenUnityBinder::SaveEdit(ChatMessage message, std::string text) {
    // If saving fails, the text and the editing state stay, so the player can send again.
    const bool isSaved = co_await Context().edit.EditAsync(message, text);
    // The player may have gone on typing, or on to another message.
    if (isSaved && inputBar->CurrentText() == text) OnCancelEditClicked();
}

void ChatScreenUnityBinder::OnStickerButtonClicked() {
    // A tap while the stickers are still loading does nothing, so two loads do not overlap.
    if (!stickerInventoryLoad_.IsDone() || PromptForPhoneIfRequired()) return;
    if (stickerPicker->IsVisible()) return stickerPicker->Hide();
    stickerInventoryLoad_ = LoadAndShowStickers();
}

Task<> ChatScreenUnityBinder::LoadAndShowStickers() {
    const auto stickers = co_await GeneralPurposeChatStickerInventoryProvider::LoadAsync();
    if (!stickers) Log::Warning("[Chat] Loading sticker inventory failed: {}", server::RedactBody(stickers.Message()));
    // After a failure the picker opens empty.
    stickerPicker->SetStickers(stickers.ValueOr({}));
    stickerPicker->Show();
}

void ChatScreenUnityBinder::OnDonateCouponClicked() {
    foundation::Toast("به‌زودی");
}

void ChatScreenUnityBinder::OnEditClicked(const ChatServerMessageId& id) {
    const ChatMessage* message = Context().session.FindConfirmedMessage(id);
    // The message may have left the session since the menu was opened.
    if (!message) return;
    Context().composerState.BeginEditing(*message, Context().ports.currentParticipantId);
    inputBar->SetText(message->As<TextChatContent>()->text);
    ApplyComposerPresentation();
    inputBar->FocusForEditing();
}

void ChatScreenUnityBinder::OnCancelEditClicked() {
    Context().composerState.CancelEditing();
    inputBar->SetText("");
    ApplyComposerPresentation();
}

void ChatScreenUnityBinder::OnDeleteClicked(const ChatServerMessageId& id) {
    using namespace data::DialogTexts;
    const ChatMessage* found = Context().session.FindConfirmedMessage(id);
    if (!found) return;
    // A copy, since found points into the session, which may change while the popup is open.
    const ChatOperation deletion = [this, message = *found] { return Delete(message); };
    data::OpenBlockingMessagePopup().Setup(title_ChatDelete, message_ChatDeleteConfirmation,
                                           confirmButtonTitle_ChatDelete, cancelButtonTitle_ChatDelete,
                                           Bind(this, [this, deletion] { RunWhenIdle(deletion); }), [] {});
}

Task<> ChatScreenUnityBinder::Delete(ChatMessage message) {
    const bool isGone = co_await Context().deletion.DeleteAsync(message);
    const std::optional<ChatMessage>& edited = Context().composerState.EditingMessage();
    // An edit of a deleted message has nothing left to save to, so it ends; an edit of another
    // message goes on.
    if (isGone && edited && edited->serverMessageId == message.serverMessageId) OnCancelEditClicked();
}

void ChatScreenUnityBinder::OnReportClicked(const ChatServerMessageId& id) {
    const ChatMessage* found = Context().session.FindConfirmedMessage(id);
    // Runs at once beside other operations, with its own copy of the message for the length of the
    // call.
    if (found) RunOperationAsync([this, message = *found] { return Context().report.ReportAsync(message); });
}

void ChatScreenUnityBinder::OnCopyClicked(const std::string& text) {
    Device::Clipboard().SetText(text);
    foundation::Toast("متن پیام کپی شد.");
}

void ChatScreenUnityBinder::OnAvatarClicked(ChatParticipantId author) {
    meta::OpenOtherProfile(this, author, meta::FriendActions::Hidden);
}

}  // namespace dezaz::social::clanchat
