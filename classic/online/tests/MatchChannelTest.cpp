/*
 * Checks what the channels of a match tell their listeners when commands, departures, returns,
 * spectators and service notices arrive. OpenChannel wires every callback of a channel to a note
 * in that channel's own line, and TakeHeard lets the traffic settle, hands the lines over and
 * empties them. A test can so compare in one step what each channel heard, in which order, and
 * that the others heard nothing. Channels opened later get further lines at the end.
 */
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/DezazNakamaModel.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "server/request/testing/EventRecorder.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {
namespace {

class MatchChannelTest : public realtime::RealtimeTest {
protected:
    using Lines = std::vector<std::string>;

    MatchChannelTest() {
        server::KeyContaioner keys;
        keys.keys = {{server::KeyEnums::SecKey, "test-key"}};
        server::EncryptionManager::SetKey(keys);
        StartMatch(3);
        for (const auto& player : players) OpenChannel(*player);
    }

    DezazNakamaModel& OpenChannel(realtime::TestPlayer& player) {
        player.answersProbes = false;
        const size_t index = channels.size();
        heard.emplace_back();
        // Keeps the index and not a reference to the line, since heard grows with each new channel
        // and may move its strings.
        const auto note = [this, index](const char* pattern) {
            return [this, index, pattern](auto... values) { heard[index] += Format(pattern, values...) + ";"; };
        };
        DezazNakamaModel& channel = *channels.emplace_back(std::make_shared<DezazNakamaModel>(*player.connection));
        channel.AppendToListenerCallbacks([note](int, const std::string& text, int seat) {
            note("{} from {}")(server::EncryptionManager::Decrypt(text), seat);
        });
        channel.RegisterOnChangeHostCallback(note("I lead"));
        channel.RegisterOnLeaveCallbackForHost(note("host: {} left"));
        channel.RegisterOnLeaveCallbackForClient(note("{} left"));
        channel.RegisterOnRejoinCallbackForHost(note("host: {} is back"));
        channel.RegisterSendDataToRejoinedPlayerCallback(note("serve {}"));
        channel.RegisterSendDataToJoinedSpectatorCallback(note("serve spectator {}"));
        channel.RegisterReadyCallbackForRejoinedPlayer(note("ready"));
        channel.RegisterUpdateSpectatorCounter(note("{} watch"));
        return channel;
    }

    DezazNakamaModel& JoinLate(const std::string& uuid) {
        realtime::TestPlayer& player = AddPlayer(uuid);
        player.Join(MatchId());
        // The seat is negative until the service has given one.
        EXPECT_TRUE(RunUntil([&] { return player.Seat() >= 0; }));
        Settle();
        return OpenChannel(player);
    }

    Lines TakeHeard() {
        Settle();
        // Leaves as many empty lines as before, so that the indices held by the notes stay valid.
        return std::exchange(heard, Lines(heard.size()));
    }

    std::vector<std::shared_ptr<DezazNakamaModel>> channels;
    Lines heard;
};

TEST_F(MatchChannelTest, CommandsTravelEncipheredWithTheSendersSeatToTheirAddresseesOnly) {
    channels[0]->SendMessage(2, R"({"value":7})", {});
    // An empty addressee list means everybody, the sender included.
    EXPECT_EQ(TakeHeard(), Lines(3, R"({"value":7} from 0;)"));
    // The text as it travelled, before decryption. It depends on the key set in the fixture, so
    // another key or cipher changes it.
    EXPECT_EQ(players[1]->commands.back(), "RvCWT9W19/KID4WIQPOuew==");

    channels[2]->SendMessage(31, "heal", {0});
    // Nobody sits on seat 7, so this text is heard by none of the three.
    channels[0]->SendMessage(31, "for nobody", {7});
    EXPECT_EQ(TakeHeard(), (Lines{"heal from 2;", "", ""}));
    // Holds back what the service delivers to the sender. Its own message stays away until the
    // release, which shows that it comes back through the service and not by a local shortcut.
    service.Hold(players[0]->uuid);
    channels[0]->SendMessage(31, "own", {0});
    RunFor(0.1);
    EXPECT_EQ(heard[0], "");
    service.Release(players[0]->uuid);
    EXPECT_EQ(TakeHeard(), (Lines{"own from 0;", "", ""}));
}

TEST_F(MatchChannelTest, TheNextSeatTakesOverAndServesTheReturningHost) {
    service.CutPlayer(players[0]->uuid);
    ASSERT_TRUE(RunUntil([&] { return players[0]->hasLostMatch; }));
    // The new host learns of its role first and then gets the departure through the host's
    // callback; seat 2 gets it through the client's.
    EXPECT_EQ(TakeHeard(), (Lines{"", "I lead;host: 0 left;", "0 left;"}));
    EXPECT_EQ(channels[2]->GetHostId(), 1);

    DezazNakamaModel& returned = JoinLate(players[0]->uuid);
    // Coming back does not restore the role: seat 1 remains the host.
    EXPECT_EQ(returned.GetHostId(), 1);
    returned.SendMatchState(realtime::opcode::rejoinReady, "0");
    EXPECT_EQ(TakeHeard(), (Lines{"", "host: 0 is back;serve 0;ready;", "ready;", "ready;"}));
    channels[1]->SendMessage(37, "snapshot", {0});
    // The returned player has seat 0 again but a new channel, so its text lands in the fourth line
    // while the old channel's line stays empty.
    EXPECT_EQ(TakeHeard(), (Lines{"", "", "", "snapshot from 1;"}));
}

TEST_F(MatchChannelTest, ASpectatorIsCountedServedAndAddressed) {
    JoinLate("watcher").SendMatchState(realtime::opcode::rejoinReady, "13");
    // The three players hear the count once when the watcher joins and again when it is ready. Its
    // own channel was opened after the join, so it has the second one only. The host alone is
    // asked to serve it.
    EXPECT_EQ(TakeHeard(), (Lines{"1 watch;serve spectator 13;ready;1 watch;", "1 watch;ready;1 watch;",
                                  "1 watch;ready;1 watch;", "ready;1 watch;"}));
    channels[0]->SendMessage(37, "snapshot", {13});
    // A ready message whose text is no number must leave no note on any channel.
    service.Inject(MatchId(), realtime::opcode::spectatorReady, "no number");
    EXPECT_EQ(TakeHeard(), (Lines{"", "", "", "snapshot from 0;"}));
    // The spectator is not part of the lobby's size.
    EXPECT_EQ(players[0]->Presences().GetLobbySize(), 3);

    foundation::ServiceLocator::Register(&players[0]->Presences());
    DezazMetaGameplayDataHolder holder;
    holder.FillInGameSpectatorData();
    EXPECT_EQ(holder.GetSpectatorsData().at(0).userId, 13);
}

TEST_F(MatchChannelTest, OnlyTheHostAnswersTheProbe) {
    service.Inject(MatchId(), realtime::opcode::hostProbe, "");
    for (int round = 0; round < 3; ++round) {
        service.Skip(16);
        Settle();
        Settle();
    }
    EXPECT_EQ(channels[2]->GetHostId(), 0);
    // An answer that the service turned down would show up here.
    EXPECT_EQ(service.With([](auto& it) { return it.RefusedMessageCount(); }), 0);
}

TEST_F(MatchChannelTest, AnEndedMatchIsAnnouncedAndCounted) {
    // Leaves one channel, so that each notice is recorded once and not three times.
    channels.resize(1);
    server::EventRecorder events;
    service.Inject(MatchId(), realtime::opcode::playersNotReady, "");
    Player().WaitFor("اختلال در شروع بازی");
    EXPECT_EQ(events.Take(), (Lines{"MatchCanceled", "MatchmakingCanceledAfterStart"}));

    service.Inject(MatchId(), realtime::opcode::matchTerminated, "");
    Player().WaitFor("اختلال در اجرای بازی");
    EXPECT_EQ(events.Take(),
              (Lines{"MatchCanceled", "MatchmakingCanceledByNakama", "MatchmakingCanceledByNakamaInSession"}));
    // Neither the back button nor a tap near the corner may close this message.
    Player().Back();
    Player().Tap(Vec2{20, 20});
    RunFor(0.5);
    EXPECT_TRUE(IsShown("اختلال در اجرای بازی"));
    // Each call also advances the count. The nine calls stand for counts 2 to 10: 3 and 4 both
    // give "3", 5 to 9 give "5", and 10 gives "10OrMore".
    for (const std::string times : {"2", "3", "3", "5", "5", "5", "5", "5", "10OrMore"}) {
        EXPECT_EQ(DezazNakamaModel::CalculateCanceledMatchCount(), times + "TimeInSession");
    }
}

}  // namespace
}  // namespace dezaz::classic
