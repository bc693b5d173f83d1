#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "engine/reflect/Json.h"
#include "social/hub/inmatch_chat/ChatMessageText.h"

namespace dezaz::social {

namespace {

// What another player, or the realtime service, sends as a chat message or as a history.
class ChatFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        const std::string message =
            WriteChatMessage({"سلام", TimeSpan::FromSeconds(3723.5), {.logicalId = 3, .uuid = "u"}});
        return {message, "{}", ToJson(std::vector{message, message}).Dump()};
    }

    void Run(std::string_view input) override {
        if (const Result<ChatMessage> message = ReadChatMessage(input)) WriteChatMessage(*message);
        std::make_shared<InMatchChatManager>()->OnReceivedChatState(365, std::string(input));
    }

    Engine engine_;
};

const FuzzRegistration matchChat("match_chat", MakeFuzzTarget<ChatFuzz>);

}  // namespace

}  // namespace dezaz::social
