/*
 * Checks the chat at three levels: the text format and the history reading without a connection,
 * the local bubbles on a screen, and two players talking through the realtime test server. The
 * manager is driven either by handing it a raw state or through a connection registered in the
 * locator.
 */
#include <gtest/gtest.h>

#include "engine/host/testing/ScreenTest.h"
#include "engine/reflect/Json.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "social/hub/inmatch_chat/ChatMessageText.h"

namespace dezaz::social {

namespace {

using InMatchChatTest = EngineTest;

// The first test compares this text exactly, so the order of the members counts. It also holds the
// defaults: the message there sets no role and no role name, which are written as 13 and an empty
// text.
const std::string greeting =
    R"({"m":"hi","ts":"09:05:07","sd":{"pn":"Sara","ad":"4","lg":2,"nn":"","nr":13,"ru":"u2"}})";

TEST_F(InMatchChatTest, AMessageTravelsUnderShortKeys) {
    ChatMessage message{"hi",
                        TimeSpan::FromSeconds(9 * 3600 + 5 * 60 + 7),
                        {.profileName = "Sara", .avatarId = "4", .logicalId = 2, .uuid = "u2"}};
    EXPECT_EQ(WriteChatMessage(message), greeting);
    // A quarter of a second, at ten million ticks to the second, so the fraction has to keep its
    // trailing zeros.
    message.timeSpan.ticks += 2'500'000;
    EXPECT_NE(WriteChatMessage(message).find(R"("09:05:07.2500000")"), std::string::npos);
    EXPECT_EQ(ReadChatMessage(WriteChatMessage(message))->timeSpan, message.timeSpan);
}

TEST_F(InMatchChatTest, AHistoryKeepsWhatCanBeRead) {
    // Each case pairs a raw history with the sizes of the histories announced for it. {0} means
    // one event with an empty list, and {} means no event at all. In the second case "junk" and
    // "{}" are dropped, which leaves the two greetings.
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
        // 365 is the opcode of a history; under another one the text would not be read as a list.
        chat->OnReceivedChatState(365, history);
        EXPECT_EQ(sizes, expected) << history;
    }
}

using LocalBubblesTest = ScreenTest;

TEST_F(LocalBubblesTest, WhatIsTypedStandsInABubbleAndAHintGoesAtATap) {
    Show(R"(<Column with="ChatPresenter" messageContent="bubbles">
                <Column name="bubbles"/>
                <InputField name="inputField" width="400"/>
                <TextButton name="sendBubble" onClick="OnSendMessage"/>
                <Button name="hint" with="Image DownArrowBtn" size="90" onClick="Execute"/>
            </Column>)");
    Get<TextInput>("inputField").SetText("سلام");
    Player().Tap("sendBubble");
    // The input field is found empty just below, so the text that still shows must be the
    // bubble's.
    EXPECT_TRUE(IsShown("سلام"));
    EXPECT_EQ(Get<TextInput>("inputField").Text(), "");
    Player().Tap("hint");
    EXPECT_FALSE(IsShown("hint"));
}

using LiveChatTest = realtime::RealtimeTest;

TEST_F(LiveChatTest, AfterAMatchThePlayersHearEachOtherAndWhatWasSaidBefore) {
    StartMatch(2);
    // The result is sent first, so that the greeting falls after the match and belongs to the
    // history asked for below.
    players[0]->Send(realtime::opcode::statistics, R"({"winner_side":1})");
    players[0]->Send(realtime::opcode::chatSend, greeting);
    Settle();

    // The manager looks for its connection while it is being made, so the second player's has to
    // be registered before that.
    foundation::ServiceLocator::Register(players[1]->connection);
    const auto chat = std::make_shared<InMatchChatManager>();
    std::vector<std::string> heard;
    chat->MessageReceivedEvent.Connect([&](const ChatMessage& message) { heard.push_back(message.message); });
    // The prefix tells history from live messages, so one list can check the content and the order
    // of both.
    chat->ChatHistoryReceivedEvent.Connect([&](const std::vector<ChatMessage>& history) {
        for (const ChatMessage& message : history) heard.push_back("earlier " + message.message);
    });
    chat->SendChatHistoryRequest(ChatMode::AfterMatch);
    chat->SendChatMessage({"gg"});
    Settle();

    // The sender hears its own "gg" only because the server sends it back: SendChatMessage raises
    // no event itself.
    EXPECT_EQ(heard, (std::vector<std::string>{"earlier hi", "gg"}));
    EXPECT_EQ(ReadChatMessage(players[0]->signals[realtime::opcode::chatMessage])->message, "gg");
}

}  // namespace

}  // namespace dezaz::social
