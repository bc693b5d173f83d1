/*
 * Checks the voice chat used in matches, mostly with both services: who hears whom, how long a
 * voice takes, which joins fail and what is left after the end. NewChat builds a chat, gives it
 * the map of players to voice names and enrols its connection; Gather brings several of them into
 * one room. Many tests then change one client and compare the hearing of all, where the position
 * is the listener. Skip runs out time limits, while RunUntil and RunFor let the server's answers
 * arrive.
 */
#include <chrono>
#include <thread>

#include "engine/audio/testing/Listening.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "engine/loop/Time.h"
#include "engine/templates/Resources.h"
#include "match/board/VoiceChatInitializer.h"
#include "realtime/voice/AutoSwitchAudioOutput.h"
#include "realtime/voice/DisconnectedFromGameCommand.h"
#include "realtime/voice/PhotonVoiceChatImpl.h"
#include "realtime/voice/VivoxVoiceChatImpl.h"
#include "realtime/voice/VoiceChatUtilities.h"
#include "realtime/voice/client/VoiceTokens.h"
#include "realtime/voice/testing/VoiceTest.h"

namespace dezaz::realtime {
namespace {

class VoiceChatFixture : public VoiceTest {
protected:
    static VoiceChatUnityFactory& NewFactory() {
        return SceneObject::Create("Factory").AddComponent<VoiceChatUnityFactory>();
    }

    static std::vector<PlayerVoiceChatDto> VoiceIds() {
        std::vector<PlayerVoiceChatDto> players;
        for (int id = 0; id < 3; ++id) players.push_back({"match", id, VoiceAccountId("issuer", ToText(id), "domain")});
        return players;
    }

    VoiceChat& NewChat(VoiceChatType type) {
        VoiceChat& chat = *chats.emplace_back(NewFactory().GetVoicesChatByType(type));
        Await(chat.Initialize());
        chat.SetMap(VoiceIds());
        Enrol();
        return chat;
    }

    void Gather(VoiceChatType type, int count) {
        for (int id = 0; id < count; ++id) ASSERT_TRUE(Await(NewChat(type).Join(ToText(id), "match")));
        ASSERT_TRUE(AllHaveMet());
    }

    std::vector<Ref<VoiceChat>> chats;
};

class EitherVoiceChat : public VoiceChatFixture, public testing::WithParamInterface<VoiceChatType> {
protected:
    // In steps of real frames, from the first sample in one microphone to the first one out of the mixer.
    double MouthToEarSeconds() {
        chats[0]->DisableMicrophone();
        // Sound left over from an earlier try would be taken for the start of the new one.
        EXPECT_TRUE(RunUntil([&] { return Listen(*engine, 0.3).IsSilent(); }));
        chats[0]->EnableMicrophone();
        connections[0]->PrimaryRecorder()->RestartRecording();
        const double spokenAt = Time::RealNow();
        auto nextFrame = std::chrono::steady_clock::now();
        for (int frame = 0; frame < 30; ++frame) {
            // The target moves on by a fixed 16.667 ms, so a late frame is made up for and 30
            // frames still take about half a second.
            std::this_thread::sleep_until(nextFrame += std::chrono::microseconds(16667));
            Step();
        }
        const AudioSamples heard = AudioOutput::Get().TakeRecording();
        const auto onset = std::find_if(heard.begin(), heard.end(), [](int sample) { return std::abs(sample) > 500; });
        const double heardFor =
            static_cast<double>(heard.end() - onset) / AudioOutput::recordingFormat.SamplesPerSecond();
        // The recording ends about now, so its loud part began heardFor seconds ago. If 0.5
        // seconds have passed since spokenAt and the last 0.4 are loud, the delay is 0.1. With
        // nothing heard, heardFor is 0 and the try counts as the whole half second, which is too
        // slow to pass.
        return Time::RealNow() - heardFor - spokenAt;
    }
};

INSTANTIATE_TEST_SUITE_P(Services, EitherVoiceChat, testing::Values(VoiceChatType::Vivox, VoiceChatType::Photon),
                         [](const auto& info) { return info.index == 0 ? "Channels" : "Rooms"; });

TEST_P(EitherVoiceChat, EachOfThreeHearsExactlyWhomHeMay) {
    Gather(GetParam(), 3);
    EXPECT_TRUE(HearingBecomes({{}, {}, {}}));

    chats[0]->EnableMicrophone();
    chats[1]->EnableMicrophone();
    EXPECT_TRUE(HearingBecomes({{1}, {0}, {0, 1}}));
    chats[2]->EnableMicrophone();
    chats[0]->SetMutePlayerLocally(1);
    EXPECT_TRUE(HearingBecomes({{2}, {0, 2}, {0, 1}}));
    chats[0]->SetUnMutePlayerLocally(1);
    chats[2]->Deafen();
    EXPECT_TRUE(HearingBecomes({{1, 2}, {0, 2}, {}}));
    chats[2]->UnDeafenSpecificPlayer(1);
    // The general deafness stays, with player 1 as the one exception, so 0 is still not heard.
    EXPECT_TRUE(HearingBecomes({{1, 2}, {0, 2}, {1}}));
    chats[2]->UnDeafen();
    chats[1]->DisableMicrophone();
    EXPECT_TRUE(HearingBecomes({{2}, {0, 2}, {0}}));
    chats[2]->Leave();
    EXPECT_TRUE(HearingBecomes({{}, {0}, {}}));
}

TEST_P(EitherVoiceChat, AMuteHoldsForAPlayerWhoComesBack) {
    Gather(GetParam(), 3);
    chats[0]->SetMutePlayerLocally(2);
    chats[1]->Deafen();
    chats[2]->Leave();
    ASSERT_TRUE(Await(chats[2]->Join("2", "match")));
    ASSERT_TRUE(AllHaveMet());
    for (const auto& chat : chats) chat->EnableMicrophone();
    // Client 0 still does not hear 2, though 2 has left and come back, and 1 is still deaf; 2
    // himself hears both.
    EXPECT_TRUE(HearingBecomes({{1}, {}, {0, 1}}));
}

TEST_P(EitherVoiceChat, AnotherRoomIsOutOfEarshot) {
    Gather(GetParam(), 3);
    chats[2]->EnableMicrophone();
    ASSERT_TRUE(Await(chats[2]->Join("2", "lobby")));
    EXPECT_FALSE(chats[2]->IsMicrophoneEnabled());
    for (const auto& chat : chats) chat->EnableMicrophone();
    EXPECT_TRUE(HearingBecomes({{1}, {0}, {}}));
}

TEST_P(EitherVoiceChat, APauseSilencesTheMicrophoneUntilTheResume) {
    Gather(GetParam(), 2);
    chats[1]->EnableMicrophone();
    Global<Application>().pausedChanged.Emit(true);
    Global<Application>().focusChanged.Emit(false);
    EXPECT_TRUE(HearingBecomes({{}, {}}));
    Global<Application>().pausedChanged.Emit(false);
    Global<Application>().focusChanged.Emit(true);
    // The resume reopens what the pause closed; below, a microphone that was switched off during
    // the pause stays off.
    EXPECT_TRUE(HearingBecomes({{1}, {}}));

    // The turn ends in the background.
    Global<Application>().pausedChanged.Emit(true);
    chats[1]->DisableMicrophone();
    Global<Application>().pausedChanged.Emit(false);
    EXPECT_FALSE(chats[1]->IsMicrophoneEnabled());
    EXPECT_TRUE(HearingBecomes({{}, {}}));
}

TEST_P(EitherVoiceChat, ARefusedOrUnansweredJoinFailsAndALaterOneSucceeds) {
    VoiceChat& chat = NewChat(GetParam());
    EXPECT_FALSE(Await(chat.Join("0", "  ")));
    // A blank room name is turned down before the client has greeted the service.
    EXPECT_EQ(server.TimesAsked(ServiceStep::Greeting), 0);
    for (const ServiceStep step : {ServiceStep::Greeting, ServiceStep::Join}) {
        server.SetConduct(step, Conduct::Refuse);
        EXPECT_FALSE(Await(chat.Join("0", "match")));

        server.SetConduct(step, Conduct::StaySilent);
        const Task<bool> join = chat.Join("0", "match");
        // The refused try was the first request of this step and the unanswered one is the second.
        // While the greeting fails no join request is sent, so the count for Join also starts at 0
        // when its turn comes.
        ASSERT_TRUE(RunUntil([&] { return server.TimesAsked(step) == 2; }));
        Skip(30.1);
        ASSERT_TRUE(join.IsDone());
        EXPECT_FALSE(join.Get());
        EXPECT_FALSE(chat.IsConnected());
        server.SetConduct(step, Conduct::Answer);
    }
    EXPECT_TRUE(Await(chat.Join("0", "match")));
    EXPECT_TRUE(chat.InRoom());
}

TEST_P(EitherVoiceChat, AVoiceGoesOnThroughANewOutputDevice) {
    MMDeviceEnumerator::Simulate({"speaker"});
    SceneObject::Create("Switch").AddComponent<AutoSwitchAudioOutput>();
    Gather(GetParam(), 2);
    chats[0]->EnableMicrophone();
    MMDeviceEnumerator::Simulate({"speaker", "dock"});
    // Just past the interval between two looks at the devices, so that a look falls into it. The
    // dock stands last in the list and brings a log line but no switch; the headset, put first,
    // does bring one.
    Skip(MMDeviceEnumerator::secondsBetweenLooks + 0.1);
    EXPECT_TRUE(WasLogged("Audio device added: dock"));
    EXPECT_FALSE(WasLogged("Switching the audio output"));

    EXPECT_TRUE(RunUntil([&] { return Listen(*engine).Peak() > 0.01f; }));
    MMDeviceEnumerator::Simulate({"headset", "speaker", "dock"});
    Skip(MMDeviceEnumerator::secondsBetweenLooks + 0.1);
    EXPECT_TRUE(WasLogged("Switching the audio output"));
    EXPECT_TRUE(RunUntil([&] { return Listen(*engine).Peak() > 0.01f; }));
    chats[1]->SetMutePlayerLocally(0);
    // Client 1 mutes the one voice there is, and the silence shows that the sound before was that
    // voice.
    EXPECT_TRUE(Listen(*engine).IsSilent());
}

// A busy machine can only make a try slower, so the best one counts.
TEST_P(EitherVoiceChat, MouthToEarTakesUnder150Milliseconds) {
    Gather(GetParam(), 2);
    double best = 1;
    for (int attempt = 0; attempt < 10 && best >= 0.15; ++attempt) best = std::min(best, MouthToEarSeconds());
    std::printf("mouth to ear: %.0f ms\n", best * 1000);
    // A frame must be recorded in full before it can be sent, so a shorter delay would mean that
    // the measurement is wrong.
    EXPECT_GT(best, voiceFrameSeconds);
    EXPECT_LT(best, 0.15);
}

TEST_P(EitherVoiceChat, TheSceneStartsOneVoiceChatAndReleasesTheRoomAtItsEnd) {
    data::Field<data::VivoxActive>().SetValue(GetParam() == VoiceChatType::Vivox);
    // This flag is on in both cases, so the Vivox case also shows which service goes first when
    // both flags are set.
    data::Field<data::PhotonVoiceActive>().SetValue(true);
    VoiceChatUnityFactory& factory = NewFactory();
    SceneObject& features = SceneObject::Create("Features");
    auto& initializer = features.AddComponent<match::VoiceChatInitializer>();
    initializer.voiceChatUnityFactory = &factory;
    Await(initializer.Initialize());
    Await(initializer.Initialize());
    EXPECT_EQ(dynamic_cast<VivoxVoiceChatImpl*>(initializer.GetVoiceChat()) != nullptr,
              GetParam() == VoiceChatType::Vivox);

    EXPECT_TRUE(Await(initializer.GetVoiceChat()->Join("0", "match")));
    EXPECT_EQ(server.MembersInRooms(), 1);
    features.Destroy();
    EXPECT_TRUE(RunUntil([&] { return server.MembersInRooms() == 0; }));
}

TEST_P(EitherVoiceChat, DisposingDuringAJoinLeavesNothingBehind) {
    server.SetConduct(ServiceStep::Join, Conduct::StaySilent);
    const Task<bool> join = NewChat(GetParam()).Join("0", "match");
    ASSERT_TRUE(RunUntil([&] { return server.TimesAsked(ServiceStep::Join) == 1; }));
    chats[0]->Dispose();
    Step(3);
    // The open join must end here and not wait for its time limit. The reference below is null
    // because the connection has been destroyed.
    EXPECT_TRUE(join.IsDone());
    EXPECT_FALSE(connections[0]);
}

using RoomVoiceChat = VoiceChatFixture;

TEST_F(RoomVoiceChat, SpeakingMarksFollowTheVoiceAndEndWithThePlayer) {
    std::vector<std::string> marks;
    VoiceChat& listener = NewChat(VoiceChatType::Photon);
    listener.OnPlayerSpeakingChanged.Connect(
        [&](const std::string& id, bool on) { marks.push_back(id + (on ? "+" : "-")); });
    const auto markBecomes = [&](const char* mark) {
        return RunUntil([&] { return !marks.empty() && marks.back() == mark; });
    };
    ASSERT_TRUE(Await(listener.Join("0", "match")));
    ASSERT_TRUE(Await(NewChat(VoiceChatType::Photon).Join("1", "match")));
    EXPECT_TRUE(markBecomes("1-"));
    chats[1]->EnableMicrophone();
    EXPECT_TRUE(markBecomes("1+"));
    EXPECT_TRUE(static_cast<PhotonVoiceChatImpl&>(listener).IsPlayerSpeaking("1"));
    chats[1]->DisableMicrophone();
    EXPECT_TRUE(markBecomes("1-"));
    chats[1]->EnableMicrophone();
    EXPECT_TRUE(markBecomes("1+"));
    chats[1]->Dispose();
    EXPECT_TRUE(markBecomes("1-"));
    // No two neighbours may be equal: a mark stands for a change, so the same one twice in a row
    // would be a repeated report.
    EXPECT_EQ(std::adjacent_find(marks.begin(), marks.end()), marks.end());
}

TEST_F(RoomVoiceChat, EventsTellOfEachStepOnce) {
    std::string events;
    VoiceChat& chat = NewChat(VoiceChatType::Photon);
    chat.OnConnectedToVoiceChat.Connect([&] { events += "connected "; });
    chat.OnUserJoinedRoom.Connect([&] { events += "joined "; });
    chat.OnJoinRoomFailedVoiceChat.Connect([&] { events += "failed "; });
    chat.OnDisconnectedToVoiceChat.Connect([&] { events += "disconnected "; });
    EXPECT_FALSE(Await(chat.Join("7", " ")));
    EXPECT_TRUE(Await(chat.Join("7", "match")));
    // Blanks around the name are ignored, so this is the room the client is in already, and the
    // join succeeds with no further event. The blank name failed without an event as well.
    EXPECT_TRUE(Await(chat.Join("7", " match ")));
    EXPECT_EQ(chat.Id(), "7");
    EXPECT_EQ(std::exchange(events, {}), "connected joined ");

    server.SetConduct(ServiceStep::Leave, Conduct::StaySilent);
    server.SetConduct(ServiceStep::Join, Conduct::StaySilent);
    const Task<bool> join = chat.Join("7", "lobby");
    Skip(3.3);
    EXPECT_TRUE(WasLogged("Still in room 'match'"));
    // The unanswered leave is waited for first. At 32.3 seconds the join is therefore still open,
    // though one that has no room to leave is over by 30.1; at 33.5 it has failed.
    Skip(29);
    EXPECT_FALSE(join.IsDone());
    Skip(1.2);
    EXPECT_FALSE(join.Get());
    EXPECT_EQ(events, "disconnected failed ");
}

using ChannelVoiceChat = VoiceChatFixture;

TEST_F(ChannelVoiceChat, TheServiceTakesOnlyTokensOfItsKeyAndTime) {
    VoiceChat& chat = NewChat(VoiceChatType::Vivox);
    data::Field<data::VivoxSecretKey>().SetValue("another key");
    EXPECT_FALSE(Await(chat.Join("0", "match")));
    data::Field<data::VivoxSecretKey>().SetValue(server.SigningKey());
    const DateTime now = Time::UtcNow();
    // A token made ten days ago with voiceTokenLifetime, which is nine days and 9:09:09, ran out
    // 14 hours, 50 minutes and 51 seconds before the present, so the service must refuse it.
    Time::SetUtcNow(now - TimeSpan::FromDays(10));
    EXPECT_FALSE(Await(chat.Join("0", "match")));
    Time::SetUtcNow(now);
    EXPECT_TRUE(Await(chat.Join("0", "match")));
    EXPECT_TRUE(Await(chat.Join("5", "match")));
    // The join as player 5 succeeded because the chat was in that room already; its name is still
    // that of player 0, account:issuer.0@domain.
    EXPECT_EQ(chat.Id(), VoiceIds()[0].voiceChatId);
    EXPECT_FALSE(WasLogged(server.SigningKey()));
}

TEST_F(ChannelVoiceChat, LeavingTheGameEndsItAndForgetsTheRoom) {
    Gather(VoiceChatType::Vivox, 1);
    chats[0]->EnableMicrophone();
    EXPECT_EQ(VivoxPrefs::GetVivoxRoomId(), "match");
    foundation::Events().Propagate(DisconnectedFromGameCommand(), nullptr);
    // Nothing is waited for here: all three must be false as soon as the event has been passed on.
    // The server's count follows later.
    EXPECT_FALSE(chats[0]->IsConnected() || chats[0]->InRoom() || chats[0]->IsMicrophoneEnabled());
    EXPECT_EQ(VivoxPrefs::GetVivoxRoomId(), "");
    EXPECT_TRUE(RunUntil([&] { return server.MembersInRooms() == 0; }));
}

using VoiceChatStartUp = VoiceChatFixture;

TEST_F(VoiceChatStartUp, TheFactoryKeepsOneInstanceUntilItIsReleasedOrDestroyed) {
    VoiceChatUnityFactory& factory = NewFactory();
    EXPECT_EQ(factory.GetVoicesChatByType(VoiceChatType{2}), nullptr);
    const Ref<VoiceChat> first = factory.GetVoiceChat();
    EXPECT_TRUE(WasLogged("flags are off"));
    EXPECT_EQ(first, factory.GetVoicesChatByType(VoiceChatType::Vivox));
    // A chat from another factory leaves this one's own untouched, while null releases it. The
    // step lets the destruction take place before the reference is tested.
    factory.ReleaseVoiceChat(NewFactory().GetVoiceChat());
    EXPECT_EQ(first, factory.GetVoiceChat());
    factory.ReleaseVoiceChat(nullptr);
    Step();
    EXPECT_FALSE(first);

    dynamic_cast<Component&>(*factory.GetVoiceChat()).GetObject().Destroy();
    Step();
    // The prefab is now a bare object with no chat in it. The null that follows shows that the
    // factory tried to build a new chat and did not hand out the destroyed one.
    Resources::Define("Voice/PhotonVoiceChatPrefab", "<Object/>");
    EXPECT_EQ(factory.GetVoiceChat(), nullptr);
}

TEST_F(VoiceChatStartUp, WithoutPermissionOrAddressTheMatchGoesOnWithoutVoice) {
    VoiceChatUnityFactory& factory = NewFactory();
    SceneObject& features = SceneObject::Create("Features");
    auto& initializer = features.AddComponent<match::VoiceChatInitializer>();
    initializer.voiceChatUnityFactory = &factory;

    RecordingDevice::Current().microphoneGranted = false;
    Await(initializer.Initialize());
    EXPECT_TRUE(RecordingDevice::Current().permissionRequests.empty());
    // The other presenters call it all the same.
    for (VoiceChat* chat : {factory.GetVoiceChat(), NewFactory().GetVoicesChatByType(VoiceChatType::Vivox)}) {
        // The join fails and the microphone stays closed, so callers need not look at the
        // permission first.
        EXPECT_FALSE(Await(chat->Join("1", "match")));
        chat->EnableMicrophone();
        chat->SetMutePlayerLocally(1);
        chat->Deafen();
        chat->Leave();
        EXPECT_FALSE(chat->IsMicrophoneEnabled());
    }

    RecordingDevice::Current().microphoneGranted = true;
    // Port 0 counts as a missing address: even with the permission given, the initializer ends up
    // without a chat.
    data::Field<data::PhotonVoicePort>().SetValue(0);
    Await(initializer.Initialize());
    EXPECT_TRUE(WasLogged("voiceChatInitializer The provided Server address and port is Null or Invalid."));
    EXPECT_EQ(initializer.GetVoiceChat(), nullptr);
}

}  // namespace
}  // namespace dezaz::realtime
