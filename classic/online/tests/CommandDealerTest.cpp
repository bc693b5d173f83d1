/*
 * Checks how command dealers that share one offline transferer pass texts on and take them in. The
 * fixture closes the loop: what a dealer sends reaches the bus through the transferer, and the bus
 * callback feeds it back to the transferer as if seat 4 had sent it. The decoders write into one
 * common list, so the tests compare order as well as content.
 */
#include "classic/online/CommandDealer.h"

#include <gtest/gtest.h>

#include "classic/online/OfflineMessageTransferer.h"

namespace dezaz::classic {
namespace {

using Texts = std::vector<std::string>;

struct TextCommand final : classic::ICommand {
    explicit TextCommand(std::string text) : text(std::move(text)) {}
    classic::OpCode GetOpCode() const override { return classic::OpCode::StartGame; }
    int GetDayNumber() const override { return 0; }
    std::string_view Name() const override { return "Text"; }
    bool IsFinished() const override { return false; }
    void RegisterOnComplete(Action) override {}
    int Number() const override { return 0; }
    void SetNumber(int) override {}
    void Execute() override {}
    std::string ToString() const override { return text; }
    std::string text;
};

struct CommandDealerTest : testing::Test {
    CommandDealerTest() {
        bus.AppendToListenerCallbacks([this](int opCode, const std::string& message) {
            transferer->OnTransfererRecieveMatchState(opCode, message, 4);
        });
    }

    CommandDealer::Decoder Hear(std::string name) {
        return [this, name](const std::string& message, int seat) {
            heard.push_back(name + ":" + message + ":" + std::to_string(seat));
        };
    }

    classic::OfflineMessageBus bus;
    std::shared_ptr<OfflineMessageTransferer> transferer = std::make_shared<OfflineMessageTransferer>(bus);
    Texts heard;
};

TEST_F(CommandDealerTest, OfflineEveryLivingDealerHearsEveryTextThroughItsLatestDecoder) {
    CommandDealer first(transferer), withoutDecoder(transferer), second(transferer);
    first.RegisterDecodeCallback(Hear("replaced"));
    first.RegisterDecodeCallback(Hear("first"));
    second.RegisterDecodeCallback(Hear("second"));
    // This dealer dies at the end of the statement, so its decoder must have left the shared
    // transferer before anything is sent.
    CommandDealer(transferer).RegisterDecodeCallback(Hear("gone"));

    first.SetShouldWaitSend(true);
    first.SendCommandToAllUsers(TextCommand("a"));
    first.SendPendCommmand();
    // Offline the addressee list narrows nothing: seat 7 is named, yet both dealers that have a
    // decoder hear the text.
    second.SendCommandToUser(TextCommand("b"), {7});

    EXPECT_EQ(heard, (Texts{"first:a:4", "second:a:4", "first:b:4", "second:b:4"}));
}

TEST_F(CommandDealerTest, AnAcknowledgementGoesToItsOwnCallbackOnly) {
    CommandDealer dealer(transferer);
    dealer.RegisterDecodeCallback(Hear("decoder"));
    dealer.SetAckCallBack([this](int value) { heard.push_back(std::to_string(value)); });

    // A text that is no number gives no callback, so the second message alone leaves an entry. The
    // decoder hears neither.
    bus.BroadcastMessage(174, "seven");
    bus.BroadcastMessage(174, "7");

    EXPECT_EQ(heard, Texts{"7"});
}

}  // namespace
}  // namespace dezaz::classic
