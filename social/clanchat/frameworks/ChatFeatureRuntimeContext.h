#pragma once

#include "social/clanchat/application/HistoryUseCases.h"
#include "social/clanchat/application/MessageUseCases.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeConfiguration.h"

namespace dezaz::social::clanchat {

class SocketIoClanChatClient;

// One chat with all of its parts, wired to the game's services. It is opened and closed any number of times.
class ChatFeatureRuntimeContext final : public Object {
public:
    explicit ChatFeatureRuntimeContext(const ChatFeatureRuntimeConfiguration& configuration);
    ~ChatFeatureRuntimeContext() override;

    // With the backend, Open loads the first page; the fake server has nothing to open, and leaves it to the screen.
    bool LifecycleOwnsInitialHistory() const { return socket_ != nullptr; }

    // For the player's present clan. False, and nothing happens, while that clan's chat is open or switched off.
    bool Open();
    void Close();
    // Others may be writing what only a page can bring.
    bool IsMissingLiveMessages() const;

    // With the loading of the first page.
    Signal<Task<>> Opened;
    // Also at the first connection: the first page may be older than that.
    Signal<> SocketReconnected;

    ChatSession session;
    ChatComposerState composerState;
    const std::shared_ptr<ChatGateway> transport;
    const ChatPorts ports;
    ChatHistoryRequestQueue requestQueue{ports};
    ScrollToNewestMessagesUseCase scrollToNewest{ports, requestQueue};
    LoadChatMessagesUseCase loadPrevious{ports, requestQueue, ChatHistoryDirection::Previous};
    LoadChatMessagesUseCase loadNext{ports, requestQueue, ChatHistoryDirection::Next};
    ResumeChatHistoryUseCase resumeHistory{ports, requestQueue};
    SendChatMessageUseCase send{ports};
    EditChatMessageUseCase edit{ports};
    DeleteChatMessageUseCase deletion{ports};
    ReportChatMessageUseCase report{ports};

private:
    std::unique_ptr<SocketIoClanChatClient> socket_;
    std::string clanId_;
};

}  // namespace dezaz::social::clanchat
