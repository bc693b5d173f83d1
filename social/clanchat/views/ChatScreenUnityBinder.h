#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clanchat/adapters/IncrementalChatTimelinePresenter.h"

namespace dezaz {
class LoadStateView;
}  // namespace dezaz

namespace dezaz::social::clanchat {

class ChatFeatureBootstrap;
class ChatFeatureRuntimeContext;
class ChatInputBarUnityView;
class ChatMessageListUnityView;
class ChatStickerPickerUnityView;

// Joins the chat to its screen: everything that the player does there enters the feature here. Paging, catching up
// and deleting wait until no other operation runs; a send or an edit waits for nothing, but only one runs at a time.
class ChatScreenUnityBinder final : public Component {
public:
    // Nothing runs, and nothing waits to run.
    bool IsIdle() const { return operationsInFlight_ + operationsWaiting_ == 0 && !isComposerBusy_ && !isPaging_; }
    // What lies over the messages: the stickers, or a message's menu.
    void HidePanels();

private:
    REFLECTED(ChatScreenUnityBinder)
    using ChatOperation = std::function<Task<>()>;

    ChatFeatureRuntimeContext& Context() const;
    void OnCreated() override;
    void OnStart() override;
    void OnApplicationPause(bool paused) override;
    void AttachListHandlers();

    // A failure goes to the log. Tells whether there was none.
    Task<bool> RunOperationAsync(ChatOperation operation);
    // Not at all when the chat is closed meanwhile.
    Task<> RunWhenIdle(ChatOperation operation);

    Task<> ShowFirstPage(Task<> loading);
    void Retry();
    void ApplyLoadState();
    void OnSessionChanged();
    void OnSessionCleared();
    void OnSocketReconnected();
    Task<> Resync();
    Task<> Resume();
    // Closes a gap behind the newest message in sight, and goes on trying while the player waits there.
    Task<> CatchUp();
    Task<> CatchUpLater();
    void OnAtBottomChanged(bool atBottom);
    Task<> RunPageNavigationAsync(ChatHistoryDirection direction);
    Task<> TurnPage(ChatHistoryDirection direction);
    void OnScrollToBottomClicked();
    Task<> GoToNewest();

    void ApplyComposerPresentation();
    // Whether the player was asked for his mobile number, without which he may not write.
    bool PromptForPhoneIfRequired();
    void OnSendClicked();
    void OnStickerSelected(const ChatStickerOption& sticker);
    Task<> RunComposerOperation(ChatOperation operation);
    Task<> FinishSending(Task<bool> sending);
    Task<> SaveEdit(ChatMessage message, std::string text);
    void OnStickerButtonClicked();
    Task<> LoadAndShowStickers();
    void OnDonateCouponClicked();

    void OnEditClicked(const ChatServerMessageId& id);
    void OnCancelEditClicked();
    void OnDeleteClicked(const ChatServerMessageId& id);
    Task<> Delete(ChatMessage message);
    void OnReportClicked(const ChatServerMessageId& id);
    void OnCopyClicked(const std::string& text);
    void OnAvatarClicked(ChatParticipantId author);

    Ref<ChatFeatureBootstrap> bootstrap;
    Ref<ChatMessageListUnityView> messageList;
    Ref<ChatInputBarUnityView> inputBar;
    Ref<ChatStickerPickerUnityView> stickerPicker;
    Ref<LoadStateView> loadState;
    bool loadNewestOnStart = true;

    std::optional<IncrementalChatTimelinePresenter> timeline_;
    Task<> stickerInventoryLoad_;
    int operationsInFlight_ = 0, operationsWaiting_ = 0;
    bool isComposerBusy_ = false, isPaging_ = false, isCatchUpDue_ = false;
    // What an empty timeline means.
    enum class FirstPage { Awaited, Failed, Loaded } firstPage_ = FirstPage::Awaited;
};

}  // namespace dezaz::social::clanchat
