/*
 * Plays matches through the classic voice interface, with several players in one process, and
 * checks who hears whom, which callbacks come and how often the server was asked. NewService hands
 * a player his own service, StartMatch fills a room with them, and the tests then change talk,
 * deafness or the server's conduct. In an expected hearing the position is the listener and the
 * set holds those he hears, so {{}, {0}, {0}} says that clients 1 and 2 hear client 0.
 */
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "foundation/app/LayerTables.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/voice/AutoSwitchAudioOutput.h"
#include "realtime/voice/DisconnectedFromGameCommand.h"
#include "realtime/voice/LegacyPhotonVoiceChat.h"
#include "realtime/voice/PhotonVoiceCoreService.h"
#include "realtime/voice/VivoxCoreService.h"
#include "realtime/voice/testing/VoiceTest.h"

namespace dezaz::realtime {
namespace {

class ClassicVoiceFixture : public VoiceTest {
protected:
    // Installs the service as a match does, then takes it out of the locator to make room for the next client's.
    IVoiceChatService& NewService(ClassicVoice voice) {
        namespace tables = foundation::layer_tables;
        const bool isChannels = voice == ClassicVoice::TokenAndChannel;
        foundation::InstallerRegistration::Create(isChannels ? tables::tokenAndChannelVoice
                                                             : tables::roomAndSpeakerVoice)
            ->Install();
        auto& service = foundation::ServiceLocator::Find<IVoiceChatService>();
        // Shares ownership with the object while pointing at its interface. It is taken before
        // UnRegister, so the service lives on once the locator has let go of it, and the returned
        // reference stays good as long as the fixture keeps this entry.
        services.emplace_back(AsObject(&service)->shared_from_this(), &service);
        foundation::ServiceLocator::UnRegister<IVoiceChatService>();
        return service;
    }

    // The host makes the room, and then everybody, he too, is told to join it.
    void StartMatch(ClassicVoice voice, int players) {
        NewService(voice).CreateRoom([this](const std::string& id) { roomIds.push_back(id); });
        ASSERT_TRUE(RunUntil([&] { return !roomIds.empty(); }));
        for (int player = 0; player < players; ++player) {
            (player == 0 ? *services[0] : NewService(voice)).JoinRoom(roomIds[0], false, [this] { ++joins; });
            // Enrolled one at a time, so that a client's number is also his index in services.
            Enrol();
        }
        ASSERT_TRUE(AllHaveMet());
    }

    std::vector<std::shared_ptr<IVoiceChatService>> services;
    std::vector<std::string> roomIds;
    int joins = 0;
};

class EitherClassicVoice : public ClassicVoiceFixture, public testing::WithParamInterface<ClassicVoice> {};

INSTANTIATE_TEST_SUITE_P(Services, EitherClassicVoice,
                         testing::Values(ClassicVoice::TokenAndChannel, ClassicVoice::RoomAndSpeaker),
                         [](const auto& info) { return info.index == 0 ? "Channels" : "Rooms"; });

TEST_P(EitherClassicVoice, ThreePlayersGoThroughADayAndANight) {
    StartMatch(GetParam(), 3);
    EXPECT_TRUE(HearingBecomes({{}, {}, {}}));
    EXPECT_EQ(roomIds[0].size(), 6);

    services[0]->ActivateUserTalkAbility();
    EXPECT_TRUE(HearingBecomes({{}, {0}, {0}}));
    services[1]->ActivateUserTalkAbility();
    services[2]->Deafen();
    EXPECT_TRUE(HearingBecomes({{1}, {0}, {}}));
    services[2]->Undeafen();
    services[0]->DeactivateUserTalkAbility();
    EXPECT_TRUE(services[0]->SetMutePlayerLocally(true));
    EXPECT_TRUE(HearingBecomes({{}, {}, {1}}));
    EXPECT_FALSE(services[0]->SetMutePlayerLocally(false));
    services[2]->Deafen();
    services[2]->LeaveRoom();
    services[2]->Undeafen();
    EXPECT_TRUE(HearingBecomes({{1}, {}, {}}));
    services[2]->JoinRoom(roomIds[0], false, {});
    // Undeafen was called outside the room, yet it holds on return: 2 hears 1. Client 1 hears
    // nobody because 0 has stopped talking and 2 never began.
    EXPECT_TRUE(HearingBecomes({{1}, {}, {1}}));
    services[0]->KillSession();
    EXPECT_TRUE(RunUntil([&] { return server.MembersInRooms() == 2; }));
}

TEST_P(EitherClassicVoice, ANightEndsAnOwnMuteAndIsSilentForWhoeverReturnsInIt) {
    StartMatch(GetParam(), 2);
    services[0]->ActivateUserTalkAbility();
    services[1]->SetMutePlayerLocally(true);
    // Ends the mute that client 1 has just put on himself, which is why he hears 0 below; client 2
    // joins with true and starts deaf.
    services[1]->Undeafen();
    NewService(GetParam()).JoinRoom(roomIds[0], true, [this] { ++joins; });
    Enrol();
    ASSERT_TRUE(AllHaveMet());
    EXPECT_TRUE(HearingBecomes({{}, {0}, {}}));
    services[2]->Undeafen();
    EXPECT_TRUE(HearingBecomes({{}, {0}, {0}}));
}

TEST_P(EitherClassicVoice, ABrokenConnectionComesBackWithWhatChangedMeanwhile) {
    StartMatch(GetParam(), 3);
    services[1]->ActivateUserTalkAbility();
    server.CutAll();
    // Without this wait AllHaveMet could pass on the rooms from before the cut, as it looks at the
    // present state alone.
    ASSERT_TRUE(RunUntil([&] { return !connections[0]->Link().InRoom() && !connections[2]->Link().InRoom(); }));
    services[0]->ActivateUserTalkAbility();
    services[1]->DeactivateUserTalkAbility();
    services[2]->Deafen();
    ASSERT_TRUE(AllHaveMet());
    // What was asked for after the cut decides: 0 talks, 1 is quiet and 2 is deaf, which leaves 1
    // as the one listener.
    EXPECT_TRUE(HearingBecomes({{}, {0}, {}}));
}

TEST_P(EitherClassicVoice, TheHostGoesOnExactlyOnceWhateverTheServiceDoes) {
    for (const Conduct conduct : {Conduct::Refuse, Conduct::StaySilent}) {
        for (const ServiceStep step : {ServiceStep::Greeting, ServiceStep::Join}) {
            server.SetConduct(step, conduct);
            roomIds.clear();
            joins = 0;
            IVoiceChatService& service = NewService(GetParam());
            service.CreateRoom([&](const std::string& id) {
                roomIds.push_back(id);
                service.JoinRoom(id, true, [this] { ++joins; });
            });
            RunFor(0.2);
            // The host must have his room id by now, even if nobody answered him. The longer skip
            // that follows leaves time for the join to give up and shows that no second id comes.
            Skip(19);
            EXPECT_EQ(roomIds.size(), 1);
            Skip(40);
            EXPECT_EQ(roomIds.size(), 1);
            EXPECT_EQ(joins, 1);
            service.ActivateUserTalkAbility();
            service.KillSession();
            server.SetConduct(step, Conduct::Answer);
        }
    }
}

TEST_P(EitherClassicVoice, TheEndOfTheMatchEndsAJoinThatIsUnderWay) {
    server.SetConduct(ServiceStep::Join, Conduct::StaySilent);
    NewService(GetParam()).JoinRoom("room", false, [this] { ++joins; });
    ASSERT_TRUE(RunUntil([&] { return server.TimesAsked(ServiceStep::Join) == 1; }));
    // NewService took the service out of the locator; it has to be back there for the end of the
    // session to find it.
    foundation::ServiceLocator::Register(dynamic_cast<Object*>(services[0].get()));
    RemoveGameplaySessionServices();
    Skip(30);
    RunFor(0.2);
    EXPECT_EQ(joins, 0);
    // The one greeting is that of the first connection, so in the 30 seconds after the end nothing
    // has tried to connect again.
    EXPECT_EQ(server.TimesAsked(ServiceStep::Greeting), 1);
}

using ClassicChannelVoice = ClassicVoiceFixture;

TEST_F(ClassicChannelVoice, APlayerWhoGetsInLateAtNightIsDeaf) {
    StartMatch(ClassicVoice::TokenAndChannel, 2);
    services[0]->ActivateUserTalkAbility();
    server.SetConduct(ServiceStep::Greeting, Conduct::Refuse);
    bool wentOn = false;
    // A toggle and not a plain true: a second call would turn it back and fail the last check.
    NewService(ClassicVoice::TokenAndChannel).JoinRoom(roomIds[0], true, [&] { wentOn = !wentOn; });
    Enrol();
    ASSERT_TRUE(RunUntil([&] { return wentOn; }));
    server.SetConduct(ServiceStep::Greeting, Conduct::Answer);
    ASSERT_TRUE(AllHaveMet());
    EXPECT_TRUE(HearingBecomes({{}, {0}, {}}));
    services[2]->Undeafen();
    EXPECT_TRUE(HearingBecomes({{}, {0}, {0}}));
    EXPECT_TRUE(wentOn);
}

TEST_F(ClassicChannelVoice, AHostWithoutPermissionDoesNotHoldUpTheMatch) {
    RecordingDevice::Current().microphoneGranted = false;
    RecordingDevice::Current().permissionAnswer = PermissionAnswer::Denied;
    std::string room;
    NewService(ClassicVoice::TokenAndChannel).CreateRoom([&](const std::string& id) { room = id; });
    // Nothing has stepped the engine since CreateRoom, so the id must have come during the call.
    EXPECT_NE(room, "");
}

TEST_F(ClassicChannelVoice, WithoutPermissionItAsksAndDoesNotLogIn) {
    RecordingDevice::Current().microphoneGranted = false;
    RecordingDevice::Current().permissionAnswer = PermissionAnswer::Denied;
    NewService(ClassicVoice::TokenAndChannel).JoinRoom("room", false, [this] { ++joins; });
    RunFor(0.2);
    EXPECT_EQ(RecordingDevice::Current().permissionRequests.size(), 1);
    EXPECT_EQ(server.TimesAsked(ServiceStep::Greeting) + joins, 0);
    EXPECT_TRUE(services[0]->SetMutePlayerLocally(false));
}

using ClassicRoomVoice = ClassicVoiceFixture;

TEST_F(ClassicRoomVoice, ThreeRetriesAreSharedUntilAJoinSucceeds) {
    const auto attemptsOfAJoin = [this](Conduct conduct) {
        server.SetConduct(ServiceStep::Join, conduct);
        const int before = server.TimesAsked(ServiceStep::Join);
        joins = 0;
        NewService(ClassicVoice::RoomAndSpeaker).JoinRoom("room", false, [this] { ++joins; });
        EXPECT_TRUE(RunUntil([&] { return joins == 1; }));
        return server.TimesAsked(ServiceStep::Join) - before;
    };
    // One try and three retries make 4. The next service finds no retries left and tries once; the
    // accepted join gives the three back, so the last refusal takes 4 again. Each call makes a new
    // service, so the retries cannot belong to a single one.
    EXPECT_EQ(attemptsOfAJoin(Conduct::Refuse), 4);
    EXPECT_EQ(attemptsOfAJoin(Conduct::Refuse), 1);
    EXPECT_EQ(attemptsOfAJoin(Conduct::Answer), 1);
    EXPECT_EQ(attemptsOfAJoin(Conduct::Refuse), 4);
}

TEST_F(ClassicRoomVoice, APauseClosesTheMicrophoneUntilTheNextTurn) {
    SceneObject::Create("Switch").AddComponent<AutoSwitchAudioOutput>();
    StartMatch(ClassicVoice::RoomAndSpeaker, 2);
    EXPECT_TRUE(WasLogged("Audio watcher init failed: "));
    foundation::ServiceLocator::Register(dynamic_cast<Object*>(services[0].get()));
    for (const auto& service : services) service->ActivateUserTalkAbility();
    Global<Application>().pausedChanged.Emit(true);
    Global<Application>().pausedChanged.Emit(false);
    // Both were talking, but client 0 alone is back in the locator, and his is the microphone that
    // the pause has closed; 1 can still be heard.
    EXPECT_TRUE(HearingBecomes({{1}, {}}));
    services[0]->ActivateUserTalkAbility();
    EXPECT_TRUE(HearingBecomes({{1}, {0}}));
}

TEST_F(ClassicRoomVoice, TheLegacyChatRejoinsMutedAndAsDeafAsItWas) {
    StartMatch(ClassicVoice::RoomAndSpeaker, 2);
    LegacyPhotonVoiceCoreService service;
    LegacyPhotonVoiceChat chat(service);
    Await(chat.Initialize());
    ASSERT_TRUE(Await(chat.Join({}, roomIds[0])));
    Enrol();
    services[0]->ActivateUserTalkAbility();
    chat.EnableMicrophone();
    EXPECT_TRUE(HearingBecomes({{2}, {0, 2}, {0}}));
    chat.Deafen();

    const std::string firstId = chat.Id();
    server.CutAll();
    // The id changes with the new connection. Waiting for that keeps AllHaveMet from passing on
    // the rooms from before the cut.
    ASSERT_TRUE(RunUntil([&] { return chat.Id() != firstId; }));
    ASSERT_TRUE(AllHaveMet());
    // Client 1 hears 0 alone: the chat, number 2, has come back with its microphone closed, and
    // still deaf.
    EXPECT_TRUE(HearingBecomes({{}, {0}, {}}));
    foundation::Events().Propagate(DisconnectedFromGameCommand(), nullptr);
    EXPECT_TRUE(RunUntil([&] { return server.MembersInRooms() == 2; }));
}

}  // namespace
}  // namespace dezaz::realtime
