#include "data/store/DataFields.h"
#include "devtools/harnesses/TestOperations.h"
#include "devtools/harnesses/realtime/Nakama_TestMetaController.h"
#include "devtools/harnesses/voice/MockLegacyVoiceChatService.h"
#include "devtools/testing/DevToolsTest.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "server/support/Utility.h"
#include "standin/voice/VoiceServer.h"

namespace dezaz::devtools {
namespace {

class TestScenesTest : public DevToolsTest {
protected:
    // The address must be set before the load, because scene scripts may ask for the servers as
    // soon as they start.
    void Open(const char* scene) {
        server::ServerConnectionConfigurer::OverrideUrl(backend.Address());
        Scene::Load(scene);
    }

    // Can also be called while a scene is running, which is how the retry test turns refusals into
    // answers halfway.
    void AnswerVoice(standin::VoiceServer::Step step, standin::VoiceServer::Conduct conduct) {
        standIns.Companion<standin::VoiceServer>("voice").SetConduct(step, conduct);
    }
};

TEST_F(TestScenesTest, TheyLeaveTheStoredAccountAloneAndShowNoKey) {
    StartAsGuest();
    const std::string id = data::Field<data::ID>().value;
    for (const auto& [scene, control] :
         {std::pair("DevRealtime", "Create Match"), {"DevVoice", "Authenticate"}, {"PhotonSandbox", "Start Game"}}) {
        // Each scene gets a freshly started engine, so nothing it holds in memory reaches the next
        // one.
        RestartEngine();
        Open(scene);
        // The key must have arrived before the control is pressed, since the log checks below
        // search for its value.
        ASSERT_TRUE(
            RunUntil([] { return Scene::Name() != "" && !data::Field<data::NakamaServerKey>().value.empty(); }));
        Play({control});
        EXPECT_FALSE(WasLogged(data::Field<data::NakamaServerKey>().value));
        EXPECT_FALSE(WasLogged(data::Field<data::VivoxSecretKey>().value));
    }
    Restart();
    // After the restart the account id is still the one from before the scenes, while the server
    // key is gone, as it is not kept from run to run.
    EXPECT_EQ(data::Field<data::ID>().value, id);
    EXPECT_EQ(data::Field<data::NakamaServerKey>().value, "");
}

TEST_F(TestScenesTest, ARefusedJoinSaysSoAndChangesNothing) {
    Open("DevRealtime");
    Fill("matchidinput", "nothing");
    Play({"Join"});
    AwaitLogLine("Match not found");
    // The refused id must not have been remembered, or this would try to rejoin "nothing" instead
    // of reporting that there is no match.
    Play({"Rejoin"});
    EXPECT_TRUE(WasLogged("There is no match to rejoin"));
    EXPECT_FALSE(Get<Button>("gameplayButton").IsInteractable());
    EXPECT_FALSE(Nakama_TestMetaController().IsTheLobbyFullAndReady());
}

TEST_F(TestScenesTest, TheTestRoomIsTriedUntilItOpens) {
    using Voice = standin::VoiceServer;
    // Set before the scene opens, so that the first attempt to join is sure to fail and the
    // loading text appears.
    AnswerVoice(Voice::Step::Join, Voice::Conduct::Refuse);
    Open("PhotonSandbox");
    Fill("userUniqeId", "sara");
    Play({"Connect", "startButton"});
    Player().WaitFor("loadingText");
    // The scene is now in its retry loop. Nothing is pressed again: the next attempt, after the
    // scene's retry delay, has to get in by itself.
    AnswerVoice(Voice::Step::Join, Voice::Conduct::Answer);
    Player().WaitFor("Raise Event");
    EXPECT_FALSE(IsShown("loadingText"));

    Play({"Move Item to Front"});
    EXPECT_TRUE(WasLogged(R"(["e","q","w","r","t"])"));
    // The five letters have the indexes 0 to 4, so 5 is the first one out of range.
    EXPECT_THROW(MoveLetterToFront(5), Error);
}

TEST_F(TestScenesTest, TheVoiceSampleWaitsForItsSignInAndTheTestRequestReports) {
    using Voice = standin::VoiceServer;
    // The sign-in fails, yet the service still calls back. The screen must look at the status and
    // keep its room controls hidden.
    AnswerVoice(Voice::Step::Greeting, Voice::Conduct::Refuse);
    Open("DevVoice");
    Play({"Authenticate"});
    AwaitLogLine("Login Failed");
    EXPECT_FALSE(IsShown("Create Room"));

    Play({"Open Realtime"});
    AwaitLogLine("Socket connected");
    backend.Lock()->isDev = true;
    Play({"Test Request"});
    AwaitLogLine("Succeed");
    Play({"Test Socket"});
    AwaitLogLine(R"({"sid":)");
}

TEST_F(TestScenesTest, TheVoiceMockForgetsItsRoomButNotItsSignIn) {
    MockLegacyVoiceChatService voice;
    voice.Authenticate({});
    voice.JoinRoom("night", /*joinDeaf=*/true, {});
    voice.LeaveRoom();
    bool hasAnswered = false;
    // Leaving has cleared the room id, so this only warns and calls back. The mock stays outside
    // the room, while LastJoinDeaf still tells of the earlier join.
    voice.RejoinRoom([&] { hasAnswered = true; });
    EXPECT_TRUE(hasAnswered && voice.LastJoinDeaf);
    EXPECT_FALSE(voice.IsInRoom || voice.IsDeafened);

    // The volume is clamped from -5 to 0. KillSession does not touch it, so 0 is still expected
    // after the session is gone.
    voice.AdjustOutputVolume(-5);
    voice.SetMutePlayerLocally(true);
    voice.Deafen();
    voice.GiveAccessToSpeak(true);
    voice.ForceDisableMic();
    voice.KillSession();
    EXPECT_EQ(voice.OutputVolume, 0);
    EXPECT_FALSE(voice.IsMutedLocally || voice.IsDeafened || voice.HasTalkAbility || voice.IsMicForcedDisabled);
    // Killing the session leaves the sign-in alone. Only Logout takes it back.
    EXPECT_TRUE(voice.IsAuthenticated);
    voice.Logout();
    EXPECT_FALSE(voice.IsAuthenticated);
}

TEST_F(TestScenesTest, TheBareMenuOpensPopupsByNameAndABadTimeLeavesTheClock) {
    StartAsGuest();
    Scene::Load("DevMeta");
    Player().WaitFor("Connected");
    AwaitLogLine("corrected time");
    EXPECT_TRUE(Get<Button>("findMatchButton").IsInteractable());
    EXPECT_FALSE(Get<Button>("rejoinMatchButton").IsInteractable());

    const DateTime before = server::Utility::GetDateTimeUtc();
    EXPECT_THROW(ApplyServerTimeReply(R"([{"time":1}])"), Error);
    // The times are compared exactly, so no engine time may be run between the two readings.
    EXPECT_EQ(server::Utility::GetDateTimeUtc(), before);

    Fill("popup", "Popup_Age");
    Play({"Open Popup"});
    // An unknown name ends in a log line and not in an exception, so the same scene can go on to
    // open a real popup.
    EXPECT_TRUE(WasLogged("There is no popup Popup_Age"));
    Fill("popup", "Consent");
    Play({"Open Popup"});
    Player().WaitFor("yesButton");
}

}  // namespace
}  // namespace dezaz::devtools
