#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/hub/link/SocketChatMessageModel.h"

namespace dezaz {
class CanvasGroup;
class RecyclingListView;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

struct ChatCache;
class ChatStore;
class PaginateComponent;

// A chat that covers the social page, on the part ChatScreen: the messages of its record, and after them those that
// wait for the server. The menu's bars are away while it is open.
class CreateChatViewComponent : public Component {
public:
    // Closes it.
    virtual void OnBack();

protected:
    using OnPage = Callback<const std::vector<SocketChatMessageModel>&>;

    // The chat must have a record.
    void Open(ChatStore& chats, std::string id);
    // The copy of a text that the heir has just emitted.
    void AddPending(const std::string& text, messageType type = messageType::Chat);
    const std::string& Id() const { return id_; }
    const std::vector<SocketChatMessageModel>& Shown() const { return shown_; }

    // An heir that overrides it calls this one.
    void OnDisabled() override;
    // The send button, and Enter.
    virtual void OnSend() = 0;
    // Whenever the record may have changed.
    virtual void ShowHeader(const ChatCache& chat) = 0;
    virtual void BindRow(SceneObject& row, const SocketChatMessageModel& message) = 0;
    // What comes before that message, oldest first.
    virtual void FetchOlderPage(const std::string& offset, OnPage onPage, Action onFail) = 0;

    Ref<RecyclingListView> messages;
    Ref<TextInput> inputField;
    Ref<CanvasGroup> chatBox;

private:
    REFLECTED(CreateChatViewComponent)

    void OnCreated() override;
    void Redraw();
    void OnOwnMessageFiled(const std::string& chatId, const SocketChatMessageModel& message);
    void LoadOlderPage(const std::string& offset, Callback<bool> onEnded);

    Ref<PaginateComponent> pager;
    Ref<SceneObject> emptyNotice;
    Ref<ChatStore> chats_;
    std::string id_;
    std::vector<SocketChatMessageModel> shown_;
    std::vector<SocketChatMessageModel> pending_;
    // Stays on when a deletion leaves less than a page.
    bool hasHadFullPage_ = false;
};

}  // namespace dezaz::social
