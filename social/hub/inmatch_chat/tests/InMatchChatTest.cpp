#include <gtest/gtest.h>

#include "engine/reflect/Json.h"
#include "engine/testing/EngineTest.h"
#include "social/hub/inmatch_chat/ChatMessageText.h"

namespace dezaz::social {

namespace {

using InMatchChatTest = EngineTest;

const std::string greeting =
    R"({"m":"hi","ts":"09:05:07","sd":{"pn":"Sara","ad":"4","lg":2,"nn":"","nr":13,"ru":"u2"}})";

TEST_F(InMatchChatTest, AMessageTravelsUnderShortKeys) {
    ChatMessage message{"hi",
                        TimeSpan::FromSeconds(9 * 3600 + 5 * 60 + 7),
                        {.profileName = "Sara", .avatarId = "4", .logicalId = 2, .uuid = "u2"}};
    EXPECT_EQ(WriteChatMessage(message), greeting);
    message.timeSpan.ticks += 2'500'000;
    EXPECT_NE(WriteChatMessage(message).find(R"("09:05:07.2500000")"), std::string::npos);
    EXPECT_EQ(ReadChatMessage(WriteChatMessage(message))->timeSpan, message.timeSpan);
}

TEST_F(InMatchChatTest, AHistoryKeepsWhatCanBeRead) {
    const std::pair<std::string, std::vector<std::size_t>> cases[] = {
        {"{}", {0}},
        {ToJson(std::vector<std::string>{greeting, "junk", "{}", greeting}).Dump(), {2}},
        {"junk", {}},
    };
    for (const auto& [history, expected] : cases) {
        const auto chat = std::make_shared<InMatchChatManager>();
        std::vector<std::size_t> sizes;
        chat->ChatHistoryReceivedEvent.Connect(
            [&](const std::vector<ChatMessage>& messages) { sizes.push_back(messages.size()); });
        chat->OnReceivedChatState(365, history);
        EXPECT_EQ(sizes, expected) << history;
    }
}

}  // namespace

}  // namespace dezaz::social
