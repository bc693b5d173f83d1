// Two whole clients in two processes, on the stand-ins in a third. The test takes the place of the lobby's and the
// match's screens, and makes their calls.
#include "app/testing/Hearing.h"
#include "app/testing/RemoteClient.h"
#include "classic/model/MicrophoneManager.h"
#include "classic/online/CustomMatch.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "data/services/cache/ServerDocuments.h"
#include "data/store/DataFields.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::realtime {
namespace {

using foundation::ServiceLocator;
using Text = const std::string&;

// What the screens of one client would hold.
struct MatchScreens final : Object, foundation::EventListener {
    // The lobby's start is reported as an event and not through a callback, so this object has to
    // be registered with the event manager before the match can start.
    void OnEvent(const foundation::GameEvent& event, Object*) override {
        if (event.Is<OnStartMatch>()) stage = "seated";
    }

    // Goes from "admitted" to "seated" or "found", then to "playing" and, for the one who joins
    // the voice room, to "listening". The test awaits these words to know that a call has been
    // answered.
    std::string stage;
    // Keeps the lobby alive while the connection's callbacks may still reach for it. ReturnToMenu
    // lets go of it.
    std::shared_ptr<classic::CustomMatch> lobby;
    // Text of the match data as it arrived. Empty means that none has come for the current search.
    std::string roomData;
    // Filled only at the client that creates the voice room. The other is given the name by the
    // test.
    std::string voiceRoom;
};

// One object for each client process, so the orders and the questions that the test sends at
// different times meet in the same state.
MatchScreens& Screens() {
    return Global<MatchScreens>();
}
AbstractMetaGameplayPort& Port() {
    return ServiceLocator::Find<AbstractMetaGameplayPort>();
}
// Looked up at each call and not kept, since the manager is there only during a session and the
// second match gets another session.
NakamaManager& Connection() {
    return ServiceLocator::Find<NakamaManager>();
}
IVoiceChatService& Voice() {
    return ServiceLocator::Find<IVoiceChatService>();
}
const classic::DezazMetaGameplayDataHolder& Holder() {
    return ServiceLocator::Find<classic::DezazMetaGameplayDataHolder>();
}

// Only the backend's leave to play names the realtime service in full.
Task<> AskLeaveToPlay() {
    // Runs on after the order that began it has returned. The stage changes last, when all four
    // fields are stored, so whoever awaits "admitted" can open a session with them.
    const JsonNode answer = co_await data::FetchObject("/api/match/type/1/can_join/");
    const JsonNode& server = answer["servers"][0];
    data::Field<data::NakamaIP>().SetValue(server["ip"].AsString());
    data::Field<data::NakamaPort>().SetValue(server["port"].AsInt());
    data::Field<data::NakamaScheme>().SetValue(server["config"][0]["config"]["scheme"].AsString());
    data::Field<data::NakamaServerKey>().SetValue(server["config"][0]["config"]["key"].AsString());
    Screens().stage = "admitted";
}

// The session has to be set up first, because the callbacks are registered on the connection that
// belongs to it. For the same reason they are registered anew for every match.
void BeginSession(bool isFriendly) {
    Port().SetupANewGameplaySession(isFriendly);
    Connection().RegisterMatchDataRetrieveCallback([](Text roomData) { Screens().roomData = roomData; });
    Connection().RegisterSpecificOpcodesCallback([](int opCode, Text) {
        if (opCode == opcode::startCommands) Screens().stage = "playing";
        // A probe is answered by each client with an empty message, which would otherwise be the
        // work of the match's screen.
        if (opCode == opcode::hostProbe) Connection().SendMessage_AsMatchState(opcode::hostIsAlive, {});
    });
}

void OpenLobby(Text) {
    BeginSession(true);
    // The lobby is stored before the connection is asked for, as the callback uses it once the
    // connection stands.
    Screens().lobby = std::make_shared<classic::CustomMatch>(GameScenario::Default, 2, std::nullopt);
    Port().RequestToConnectToNakama([] { Screens().lobby->CreateCustomMatch({}); });
}

void JoinLobby(Text room) {
    BeginSession(true);
    // JoinCustomMatchLobby is not told the room, so the name is left in the field for the last
    // friendly room before the call.
    data::Field<data::LastFriendlyRoomName>().SetValue(room);
    Screens().lobby = std::make_shared<classic::CustomMatch>();
    Port().RequestToConnectToNakama([] { Screens().lobby->JoinCustomMatchLobby({}); });
}

void FindMatch(Text) {
    BeginSession(false);
    // MeetBySearching takes any text here for the data of the new match, so what the friendly
    // match left behind must go before the search begins.
    Screens().roomData.clear();
    Port().RequestToFindMatch([](Text) { Screens().stage = "found"; }, {});
}

void TakeSeat(Text) {
    // The room comes as JSON text packed in a JSON string. The outer pass turns "{\"players\":[]}"
    // into {"players":[]}, and the inner pass makes an object of that.
    const JsonNode room = *JsonNode::Parse(JsonNode::Parse(Screens().roomData)->AsString());
    std::vector<RoomPlayerData> players;
    for (const JsonNode& entry : room["players"].Items()) {
        players.push_back({.profileName = entry["profile_name"].AsString(), .uuid = entry["uuid"].AsString()});
    }
    Port().MakeThePlayersPresentationDataReadyForGameplay(players, false);
}

void ReturnToMenu(Text) {
    // The next match waits for a voice room name of six characters, and the old name would end
    // that wait at once.
    Screens().lobby.reset();
    Screens().voiceRoom.clear();
    foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(true);
}

std::string Stage() {
    return Screens().stage;
}

std::string Place() {
    // A bare "Meta" therefore means two things: the menu is loaded and the session's manager is
    // gone.
    return Scene::Name() + (ServiceLocator::TryFind<NakamaManager>() ? " in a session" : "");
}

std::string LobbyMembers() {
    std::vector<std::string> members;
    for (const RoomPlayerInfo& member : Holder().GetInLobbyPlayersData()) {
        // The host is marked as the owner whether ready or not. Another member has no mark until
        // the ready status has come in.
        members.push_back(member.playerName + (member.isHost ? " owns" : member.isPlayerReady ? " is ready" : ""));
    }
    return Join(members, ", ");
}

std::string Seats() {
    std::vector<std::string> names;
    for (const PlayerData& player : Holder().GetPlayersData()) names.push_back(player.playerName);
    return Join(names, ", ");
}

// The parameter is the voice service.
class TwoClientsTest : public testing::TestWithParam<const char*> {
protected:
    static ChildProcess StartStandIns() {
        setenv("DEZAZ_MATCH_SIZE", "2", 1);
        setenv("DEZAZ_VOICE", GetParam(), 1);
        return {"dezaz_standin", {"--port", "0", "--no-samples"}};
    }

    void BothDo(RemoteClient::Order order) {
        sara.Do(order);
        arash.Do(order);
    }

    // If Sara does not get there, her result is returned and Arash is not asked, so the message
    // names the first failure.
    testing::AssertionResult BothComeToSay(RemoteClient::Question question, Text expected) {
        const testing::AssertionResult first = sara.ComesToSay(question, expected);
        return first ? arash.ComesToSay(question, expected) : first;
    }

    // Sara opens the lobby, Arash enters it and reports himself ready, and Sara starts the match.
    // After each move both clients must show the same list before the next one is made.
    void MeetInALobby() {
        BothDo([](Text) { foundation::Events().Register(&Screens()); });
        sara.Do(OpenLobby);
        ASSERT_TRUE(sara.ComesToSay(LobbyMembers, "سارا owns"));
        // Her name in the member list shows that the lobby is open, and only then is the room name
        // read from her client.
        arash.Do(JoinLobby, sara.Ask([] { return data::Field<data::LastFriendlyRoomName>().value; }));
        ASSERT_TRUE(BothComeToSay(LobbyMembers, "سارا owns, آرش"));
        arash.Do([](Text) { Screens().lobby->SendReadyStatusToNakamaServer(true); });
        ASSERT_TRUE(BothComeToSay(LobbyMembers, "سارا owns, آرش is ready"));
        sara.Do([](Text) { Connection().SendMessage_AsMatchState(opcode::lobbyStart, {}); });
        ASSERT_TRUE(BothComeToSay(Stage, "seated"));
        ASSERT_TRUE(BothComeToSay(Seats, "سارا, آرش"));
    }

    void MeetBySearching() {
        BothDo(FindMatch);
        ASSERT_TRUE(BothComeToSay(Stage, "found"));
        // Two searches could also end in two different matches, so the ids are compared before
        // anyone is seated.
        ASSERT_TRUE(arash.ComesToSay([] { return Port().GetMatchId(); }, sara.Ask([] { return Port().GetMatchId(); })));
        ASSERT_TRUE(BothComeToSay([] { return dezaz::ToText(int{!Screens().roomData.empty()}); }, "1"));
        BothDo(TakeSeat);
        // After a search the order of the seats is not fixed. If Sara's number is 0 her name comes
        // first, and otherwise Arash's does.
        const bool isSaraFirst =
            sara.Ask([] { return dezaz::ToText(Connection().Presences().GetThisUserID()); }) == "0";
        ASSERT_TRUE(BothComeToSay(Seats, isSaraFirst ? "سارا, آرش" : "آرش, سارا"));
    }

    void BeginToPlay() {
        // Both report their scene as ready, and each must have received the start before the voice
        // room is made.
        BothDo([](Text) { Connection().SendMessage_AsMatchState(opcode::sceneReady, {}); });
        ASSERT_TRUE(BothComeToSay(Stage, "playing"));
        sara.Do([](Text) { Voice().CreateRoom([](Text room) { Screens().voiceRoom = room; }); });
        // The room is created in the background, and a name of six characters is the sign that its
        // answer has come.
        ASSERT_TRUE(sara.ComesToSay([] { return dezaz::ToText(Screens().voiceRoom.size()); }, "6"));
        arash.Do([](Text room) { Voice().JoinRoom(room, false, [] { Screens().stage = "listening"; }); },
                 sara.Ask([] { return Screens().voiceRoom; }));
        ASSERT_TRUE(arash.ComesToSay(Stage, "listening"));
        // Both begin in silence, so a voice heard later is owed to the turn that was given.
        ASSERT_TRUE(BothComeToSay(Hearing, "silence"));
    }

    // The speaker's microphone opens, the listener mutes him and takes it back, and then the
    // speaker closes the microphone. The silence at the end is what the next turn needs to start
    // from.
    static void TakeATurn(RemoteClient& speaker, RemoteClient& listener) {
        speaker.Do([](Text) { Voice().ActivateUserTalkAbility(); });
        ASSERT_TRUE(listener.ComesToSay(Hearing, "a voice"));
        // The speaker must not get his own voice back.
        EXPECT_EQ(speaker.Ask(Hearing), "silence");
        const auto toggleMute = [](Text) {
            ServiceLocator::Find<classic::MicrophoneManager>().ChangeMutePlayerState(0);
        };
        // The speaker talks on through both calls, so the change in what is heard comes from the
        // listener's side alone.
        listener.Do(toggleMute);
        ASSERT_TRUE(listener.ComesToSay(Hearing, "silence"));
        listener.Do(toggleMute);
        ASSERT_TRUE(listener.ComesToSay(Hearing, "a voice"));
        speaker.Do([](Text) { ServiceLocator::Find<classic::MicrophoneManager>().ChangeState(); });
        ASSERT_TRUE(listener.ComesToSay(Hearing, "silence"));
    }

    // An ASSERT leaves only the function it stands in. The wrappers make a failure in a called
    // step end this one too, so that later steps do not wait in vain.
    void PlayAndGoHome() {
        ASSERT_NO_FATAL_FAILURE(BeginToPlay());
        ASSERT_NO_FATAL_FAILURE(TakeATurn(sara, arash));
        ASSERT_NO_FATAL_FAILURE(TakeATurn(arash, sara));
        // Sara leaves first, so that Arash, who is still in the room, can be seen to notice it:
        // "nobody" is a different answer from "silence".
        sara.Do(ReturnToMenu);
        ASSERT_TRUE(arash.ComesToSay(Hearing, "nobody"));
        arash.Do(ReturnToMenu);
        ASSERT_TRUE(BothComeToSay(Place, "Meta"));
    }

    ChildProcess standIns = StartStandIns();
    std::string backend = ReadBackendAddress(standIns);
    RemoteClient sara{backend, "سارا"};
    RemoteClient arash{backend, "آرش"};
};

INSTANTIATE_TEST_SUITE_P(Voices, TwoClientsTest, testing::Values("rooms", "channels"),
                         [](const auto& info) { return info.param; });

// Both matches are played in the same two processes, so anything that the first leaves behind in a
// client can show in the second.
TEST_P(TwoClientsTest, PlayAFriendlyMatchAndThenAFoundOneAndHearEachOther) {
    ASSERT_TRUE(BothComeToSay(Place, "Meta"));
    // The order returns before the backend has answered, so the stage is awaited and not the
    // order.
    BothDo([](Text) { AskLeaveToPlay(); });
    ASSERT_TRUE(BothComeToSay(Stage, "admitted"));
    ASSERT_NO_FATAL_FAILURE(MeetInALobby());
    ASSERT_NO_FATAL_FAILURE(PlayAndGoHome());
    ASSERT_NO_FATAL_FAILURE(MeetBySearching());
    ASSERT_NO_FATAL_FAILURE(PlayAndGoHome());
    EXPECT_TRUE(sara.Quit());
    EXPECT_TRUE(arash.Quit());
}

}  // namespace
}  // namespace dezaz::realtime
