#pragma once

#include "data/chat/SocialChatMessageModel.h"
#include "engine/base/Math.h"
#include "engine/reflect/Reflected.h"
#include "foundation/ui/BaseView.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {

// One row of any chat: a bubble that is tinted and set to one side by who wrote it. Its look is the part ChatRow.
class BaseChatMessageView : public foundation::BaseView {
public:
    // What the text of a sticker's message begins with.
    static constexpr std::string_view StickerIdentifier = "$t1ck6r=";

    void Setup(SocialChatMessageModel message);
    const SocialChatMessageModel& Message() const { return messageData; }

protected:
    virtual void SetData();
    bool IsMine() const { return messageData.isMyMessage.value_or(false); }

    SocialChatMessageModel messageData;
    Ref<Label> messageText;
    Ref<Label> time;

private:
    REFLECTED(BaseChatMessageView)

    void SetMessageOwner(bool isMyMessage);

    Ref<Label> date;
    Ref<Image> bubble;
    // Takes the room that the bubble leaves, on the side that it is not on.
    Ref<SceneObject> gap;
    Color myMessage;
    Color opponentMessage;
};

}  // namespace dezaz::data
