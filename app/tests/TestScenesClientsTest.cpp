// Two clients in the developers' test scenes, each in a process of its own. The stand-ins of a release do not
// serve those scenes.
#ifndef DEZAZ_RELEASE

#include "app/testing/RemoteClient.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Slider.h"
#include "realtime/voice/audio/Speaker.h"

namespace dezaz {
namespace {

// The functions handed to a client here capture nothing, so what must outlast a single call is
// kept in the client's own process: the log so far and the piece being looked for.
struct HeardLog {
    std::string lines, awaited;
};

class TestScenesClientsTest : public testing::Test {
protected:
    // Starts both clients in the scene itself, without a way through the menu. What a client logs
    // before FollowLog has run is not recorded.
    void Open(const std::string& scene) {
        for (std::optional<RemoteClient>* client : {&sara, &arash}) {
            client->emplace(address, RemoteClient::InScene{scene});
            FollowLog(**client);
        }
    }

    // The listener lives in the client's process and ends with it, so a restarted client needs
    // this call again.
    static void FollowLog(RemoteClient& client) {
        client.Do([](const std::string&) {
            Log::AddListener([](const LogEntry& entry) { Global<HeardLog>().lines += entry.text + "\n"; });
        });
    }

    // The piece is stored in the client first, because the question that follows takes no
    // argument. All lines since the listener was added or the log was last cleared are searched,
    // so a line that came before this call counts too.
    static testing::AssertionResult ComesToLog(RemoteClient& client, const std::string& piece) {
        client.Do([](const std::string& awaited) { Global<HeardLog>().awaited = awaited; }, piece);
        return client.ComesToSay([] { return ToText(Contains(Global<HeardLog>().lines, Global<HeardLog>().awaited)); },
                                 ToText(true));
    }

    static std::string TextOf(const char* label) { return Scene::FindObject(label)->GetComponent<Label>()->Text(); }

    // Answers "nothing" both when there is no speaker yet and when the speaker has not received a
    // sample.
    static std::string Hearing() {
        const auto* speaker = Scene::Find<realtime::Speaker>();
        return speaker && speaker->HeardSamples() > 0 ? "a voice" : "nothing";
    }

    // Only some of the random states are commands, so they are sent until one has come.
    static void SendStatesTo(RemoteClient& sender, RemoteClient& receiver) {
        // An old message in the log would end the wait below at once, so the log is emptied before
        // any state is sent.
        receiver.Do([](const std::string&) { Global<HeardLog>().lines.clear(); });
        sender.Do([](const std::string&) { Scene::Find<Slider>()->SetValue(0); });
        sender.Tap({"Begin (C)"});
        EXPECT_TRUE(ComesToLog(receiver, "ReceivedMessage // "));
        sender.Tap({"End (V)"});
    }

    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    const std::string address = ReadBackendAddress(standIns);
    std::optional<RemoteClient> sara, arash;
};

TEST_F(TestScenesClientsTest, OneCreatesAMatchAndTheOtherJoinsAndRejoinsIt) {
    Open("DevRealtime");
    sara->Tap({"Create Match"});
    // The label is read only after the log has reported the match, so that Arash is given a
    // finished id.
    ASSERT_TRUE(ComesToLog(*sara, "Manually created match"));
    const std::string id = sara->Ask([] { return TextOf("createdMatchId"); });
    arash->Fill("matchidinput", id);
    arash->Tap({"Join"});
    ASSERT_TRUE(arash->ComesToSay([] { return TextOf("joinedMatchId"); }, id));

    // The new process remembers nothing of the match from its memory, so Rejoin has to manage with
    // what outlived the old one.
    arash->Restart();
    FollowLog(*arash);
    arash->Tap({"Rejoin", "Send States"});
    SendStatesTo(*arash, *sara);
}

TEST_F(TestScenesClientsTest, BothFindAMatchOfTwo) {
    Open("DevRealtime");
    sara->Tap({"Find Match"});
    arash->Tap({"Find Match"});
    // Both have to be in the gameplay scene before Sara sends, or Arash might not be there to
    // receive.
    for (RemoteClient* client : {&*sara, &*arash})
        ASSERT_TRUE(client->ComesToSay([] { return Scene::Name(); }, "Nakama__TestingGameplay"));
    SendStatesTo(*sara, *arash);
}

TEST_F(TestScenesClientsTest, TheyHearEachOtherOnTheClassicSample) {
    Open("DevVoice");
    sara->Tap({"Authenticate", "Create Room"});
    ASSERT_TRUE(ComesToLog(*sara, "User Voice is disabled"));
    arash->Tap({"Authenticate"});
    arash->Fill("inputRoomId", sara->Ask([] { return TextOf("roomId"); }));
    // Arash leaves and comes back before Sara begins to talk, so the voice that he hears has come
    // through the room he rejoined.
    arash->Tap({"Join Room", "Turn Down", "Leave Room", "Rejoin Room"});
    sara->Tap({"Talk On"});
    EXPECT_TRUE(arash->ComesToSay(Hearing, "a voice"));
}

// The parameter is the button tapped first, so the same steps run once for "Rooms" and once for
// "Channels".
class VoicePanelClientsTest : public TestScenesClientsTest, public testing::WithParamInterface<const char*> {};

TEST_P(VoicePanelClientsTest, TheyHearEachOther) {
    Open("DevVoice");
    for (RemoteClient* client : {&*sara, &*arash}) {
        client->Tap({GetParam(), "Initialize"});
        // Arash replaces the 1 in this field by 2, while Sara leaves hers alone, so the two
        // connect with different entries.
        if (client == &*arash) client->Fill("1", "2");
        client->Tap({"Connect"});
        ASSERT_TRUE(ComesToLog(*client, "join result : True"));
        client->Tap({"Enable Mic"});
    }
    EXPECT_TRUE(sara->ComesToSay(Hearing, "a voice"));
    EXPECT_TRUE(arash->ComesToSay(Hearing, "a voice"));
}

INSTANTIATE_TEST_SUITE_P(Services, VoicePanelClientsTest, testing::Values("Rooms", "Channels"));

TEST_F(TestScenesClientsTest, InTheTestRoomEventsReachTheFirstAndALeaverKeepsHisNumber) {
    Open("PhotonSandbox");
    // Sara has to be in the room before Arash starts, as the checks below count on him being actor
    // 2.
    for (const auto& [client, name] : {std::pair(&*sara, "sara"), {&*arash, "arash"}}) {
        client->Fill("userUniqeId", name);
        client->Tap({"Connect", "startButton"});
        ASSERT_TRUE(ComesToLog(*client, "Joined the room"));
    }
    // Arash goes out and in again before he raises the event. It must still come from actor 2,
    // where a new number would have made him actor 3.
    arash->Tap({"Leave", "startButton"});
    arash->Fill("eventData", "hello");
    arash->Tap({"Raise Event"});
    EXPECT_TRUE(ComesToLog(*sara, "Event 1 from actor 2: hello"));
    EXPECT_TRUE(sara->ComesToSay([] { return ToText(Driver::IsShown("ActorNumber 2")); }, ToText(true)));
}

}  // namespace
}  // namespace dezaz

#endif
