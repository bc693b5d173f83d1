#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clanchat/adapters/ChatTimelinePresenter.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::data {
class UserAvatarPresenter;
}  // namespace dezaz::data

namespace dezaz::shop {
class ItemVisualView;
}  // namespace dezaz::shop

namespace dezaz::social::clanchat {

// One row of the timeline. Its template decides its side, and whether it has a place for the sender.
class ChatMessageItemUnityViewBase : public Component {
public:
    void Bind(const ChatTimelineItemPresentation& item);
    const ChatTimelineItemPresentation& BoundItem() const { return item_; }
    virtual void OnReleaseToPool();

    Signal<ChatParticipantId> AvatarClicked;
    // With the message's place in the world.
    Signal<const ChatTimelineItemPresentation&, Rect> MessageClicked;

private:
    REFLECTED(ChatMessageItemUnityViewBase)

    virtual void BindContent(const ChatTimelineItemPresentation& item) = 0;
    void BindSender();
    void OnAvatarTap() { AvatarClicked.Emit(item_.authorId); }
    void OnMessageTap();

    Ref<SceneObject> messageButton;
    Ref<data::UserAvatarPresenter> avatarPresenter;
    Ref<Label> nameText, timeText, stateText;
    ChatTimelineItemPresentation item_;
};

// As wide as its text, within limits that leave room for the words on how the message stands.
class ChatMessageBubble final : public Component {
public:
    enum class MessageState { Normal, Edited, Pending, Failed };

    void SetMessage(const std::string& text, MessageState state);

private:
    REFLECTED(ChatMessageBubble)

    Ref<Label> messageText;
    float minimumWidth = 50, minimumEditingWidth = 145, minimumPendingWidth = 145, minimumFailedWidth = 145;
    float maximumWidth = 500;
};

class ChatTextMessageItemUnityView final : public ChatMessageItemUnityViewBase {
    REFLECTED(ChatTextMessageItemUnityView)

    void BindContent(const ChatTimelineItemPresentation& item) override;

    Ref<ChatMessageBubble> messageBubble;
};

// A sticker by its slug, drawn as the inventory draws it. The same one again goes on playing.
class ChatStickerRenderer final : public Component {
public:
    void Render(const std::string& stickerId);
    void Release() { renderedStickerId_.clear(); }

private:
    REFLECTED(ChatStickerRenderer)

    Ref<shop::ItemVisualView> visual;
    std::string renderedStickerId_;
};

class ChatStickerMessageItemUnityView final : public ChatMessageItemUnityViewBase {
public:
    void OnReleaseToPool() override;

private:
    REFLECTED(ChatStickerMessageItemUnityView)

    void BindContent(const ChatTimelineItemPresentation& item) override { stickerRenderer->Render(item.stickerId); }

    Ref<ChatStickerRenderer> stickerRenderer;
};

class ChatClanEventItemUnityView final : public ChatMessageItemUnityViewBase {
    REFLECTED(ChatClanEventItemUnityView)

    void BindContent(const ChatTimelineItemPresentation& item) override;

    Ref<Label> eventText;
};

}  // namespace dezaz::social::clanchat
