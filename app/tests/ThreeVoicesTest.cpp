#include <map>

#include "app/testing/RemoteClient.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/StartResponses.h"
#include "match/link/testing/RecordingGameServer.h"
#include "realtime/voice/VivoxClientSettings.h"
#include "realtime/voice/VoiceChatUnityFactory.h"
#include "realtime/voice/audio/Speaker.h"

namespace dezaz::match {

// Three whole clients at one table, on the real voice services. The test takes the game server's place.
namespace {

using foundation::ServiceLocator;
using Argument = const std::string&;

// Kept between the calls of WhoIsHeard, by seat: the sample count seen last and the time at which
// it was last found to have risen. A seat not met before starts at 0 in both.
struct Ears {
    std::map<int, std::int64_t> samples;
    std::map<int, double> lastHeardAt;
};

// Seats 0 and 1 are dezaz. As in a real match, the voice ids that the server hands on name no account.
void SitDownAtTheTable(Argument seat) {
    // The voice factory and the match model are taken from the match scene, so this may run only
    // after TableState has said "ready".
    realtime::VoiceChat* voice = Scene::Find<realtime::VoiceChatUnityFactory>()->GetVoiceChat();
    voice->Initialize();
    ServiceLocator::Register(dynamic_cast<Object*>(voice));
    StartGameSuccessResponseModel start{{"0b0e9f6e-0000-4000-8000-000000000001"}, *ParseInt(seat), {0, 1, 2}};
    // Each seat gets a made-up voice id, guid0 to guid2, so a client cannot tell the account from
    // it.
    for (int id : start.allPlayerLogicalIds)
        start.playersVoiceChats.push_back({start.MatchId, id, Format("guid{}", id)});
    PresenterRegistry::InvokePresenters(Message::CatchUp(start));
    GameModel& model = Scene::Find<ServerAuthoritativeGameInitializer>()->GetMatchScene().Model();
    // Seat 2 is a citizen and is given no teammates. Seats 0 and 1 both get the same list, in
    // which each also finds itself.
    model.Set(MySideAttribute{seat == "2" ? WinnerSide::Citizen : WinnerSide::Dezaz});
    if (seat != "2") model.Edit<MyTeammatesAttribute>().SetTeammates({{0, RoleType::Dravok}, {1, RoleType::Trickster}});
}

void OpenTheTable(Argument) {
    // The connection is replaced before the scene is loaded, so that the match meets the recording
    // server from its start.
    ServiceLocator::UnRegisterAll<GameServerConnectionService>();
    ServiceLocator::Register(std::make_shared<RecordingGameServer>());
    Scene::Load(ServerAuthoritativeGameInitializer::sceneName);
}

void LetNightFall(Argument) {
    PresenterRegistry::InvokePresenters(Message::CatchUp(NightAnnouncementResponse{}));
}

void GiveTheFloorTo(Argument seat) {
    const DateTime now = MatchScene::Now();
    // The turn is given 600 seconds, so that it does not run out while the test is still
    // listening.
    const PlayerTurnDto turn{*ParseInt(seat), noPlayer, now, now + TimeSpan::FromSeconds(600)};
    PresenterRegistry::InvokePresenters(Message::CatchUp(DayPlayerSpeakingResponse{{}, turn}));
}

void Bury(Argument seat) {
    PresenterRegistry::InvokePresenters(Message::CatchUp(NightEliminationResponse{{}, {}, {*ParseInt(seat)}}));
}

std::string TableState() {
    // Until the initializer is ready the answer is the scene's name, so one question serves for
    // both waits, first for "Meta" and then for "ready".
    const auto* root = Scene::Find<ServerAuthoritativeGameInitializer>();
    return root && root->IsReady() ? "ready" : Scene::Name();
}

// "hears 1, not 2": a seat is named when its voice comes through, audible or not.
std::string WhoIsHeard() {
    Ears& ears = Global<Ears>();
    std::vector<std::string> voices;
    for (int id = 0; id < 3; ++id) {
        const std::string account = realtime::VivoxClientSettings::FromStore(ToText(id)).AccountId();
        for (const auto* speaker : Scene::FindAll<realtime::Speaker>()) {
            // A speaker may carry either the plain seat number or the account made from it, and
            // both count as that seat.
            if (speaker->UserId() != ToText(id) && speaker->UserId() != account) continue;
            // The exchange stores the new count and returns the old one. A step from 0 to 480 sets
            // the time, while a second look at 480 leaves it as it was.
            if (std::exchange(ears.samples[id], speaker->HeardSamples()) < speaker->HeardSamples())
                ears.lastHeardAt[id] = Time::RealNow();
            // Samples that rose at 10.0 give "hears" at 10.2 and "not" at 10.4. A speaker that is
            // not playing is left out altogether, so a client with none playing answers with an
            // empty text.
            if (speaker->IsPlaying())
                voices.push_back(Format(Time::RealNow() - ears.lastHeardAt[id] < 0.3 ? "hears {}" : "not {}", id));
        }
    }
    return Join(voices, ", ");
}

class ThreeVoicesTest : public testing::TestWithParam<const char*> {};

INSTANTIATE_TEST_SUITE_P(Voices, ThreeVoicesTest, testing::Values("rooms", "channels"),
                         [](const auto& info) { return info.param; });

TEST_P(ThreeVoicesTest, TheSpeakerIsHeardByDayTheDezazOnlyByTheirTeamAndTheDeadByNobody) {
    // Child processes take over the environment as it is when they start, so the voice service is
    // chosen before any of them is made.
    setenv("DEZAZ_VOICE", GetParam(), 1);
    ChildProcess standIns("dezaz_standin", {"--port", "0", "--no-samples"});
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient clients[] = {{backend, "رئیس"}, {backend, "شعبده"}, {backend, "شهروند"}};
    for (int seat = 0; seat < 3; ++seat) {
        // The menu has to be up before the table is opened, and the table has to be ready before
        // anyone sits down at it.
        ASSERT_TRUE(clients[seat].ComesToSay(TableState, "Meta"));
        clients[seat].Do(OpenTheTable);
        ASSERT_TRUE(clients[seat].ComesToSay(TableState, "ready"));
        clients[seat].Do(SitDownAtTheTable, ToText(seat));
        clients[seat].Do(LetNightFall);
    }
    // At night seats 0 and 1 hear each other. The citizen has playing speakers for both, but
    // nothing comes through them.
    EXPECT_TRUE(clients[0].ComesToSay(WhoIsHeard, "hears 1"));
    EXPECT_TRUE(clients[1].ComesToSay(WhoIsHeard, "hears 0"));
    EXPECT_TRUE(clients[2].ComesToSay(WhoIsHeard, "not 0, not 1"));
    // "not 0" would also be the answer for a voice that has just fallen silent. A sum of 0 shows
    // that the last counts seen hold no samples at all.
    EXPECT_EQ(clients[2].Ask([] { return ToText(Global<Ears>().samples[0] + Global<Ears>().samples[1]); }), "0");

    for (RemoteClient& client : clients) client.Do(GiveTheFloorTo, "1");
    EXPECT_TRUE(clients[0].ComesToSay(WhoIsHeard, "hears 1"));
    // The speaker has the floor alone and does not hear himself, so his list is empty.
    EXPECT_TRUE(clients[1].ComesToSay(WhoIsHeard, ""));
    EXPECT_TRUE(clients[2].ComesToSay(WhoIsHeard, "hears 1"));
    // The same button is tapped twice: the first tap silences seat 1 for the citizen, the second
    // brings the voice back. Seat 0 hears it all the while, so the choice holds only for the
    // client that made it.
    for (const char* heard : {"not 1", "hears 1"}) {
        clients[2].Tap({"PlayerSpeakView/button"});
        EXPECT_TRUE(clients[2].ComesToSay(WhoIsHeard, heard));
        EXPECT_TRUE(clients[0].ComesToSay(WhoIsHeard, "hears 1"));
    }

    for (RemoteClient& client : clients) {
        client.Do(Bury, "1");
        client.Do(LetNightFall);
    }
    // The dead seat 1 still hears its teammate but is heard by nobody, so seat 0 is left with an
    // empty list.
    EXPECT_TRUE(clients[0].ComesToSay(WhoIsHeard, ""));
    EXPECT_TRUE(clients[1].ComesToSay(WhoIsHeard, "hears 0"));
    EXPECT_TRUE(clients[2].ComesToSay(WhoIsHeard, "not 0"));
}

}  // namespace

}  // namespace dezaz::match
