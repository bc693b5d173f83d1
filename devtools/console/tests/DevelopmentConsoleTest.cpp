/*
 * Tests the console from outside: the cases start the client or a bare panel, press widgets by
 * their names through Play, and then look at the widgets, the stored fields and the log. They
 * cover how the console is started, what its commands do, the prompt, the shortcuts and the quick
 * login. Where an answer takes time, RunUntil or Await lets frames pass until it is there.
 */
#include "classic/model/GameConfig.h"
#include "classic/model/GameDataManagers.h"
#include "classic/reports/Popup_Report.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "devtools/console/DevLogin.h"
#include "devtools/console/DevelopmentConsolePanel.h"
#include "devtools/testing/DevToolsTest.h"
#include "engine/host/DevMode.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "realtime/link/GameplaySessionService.h"
#include "server/account/standin/OneTimeCodes.h"

namespace dezaz::devtools {
namespace {

using data::Field;

// Gives the cases a signed-in guest with the tools panel open. Dev mode comes first because the
// console reads it only when it is started. Since the panel is open already, a further press of
// devButton closes it.
class DevelopmentConsoleTest : public DevToolsTest {
protected:
    void StartWithConsole() {
        EnterDevMode();
        StartAsGuest();
        Play({"devButton"});
    }
};

// Neither dev mode nor the configuration turns the console on here. Hidden objects are searched
// too, so a panel that was made but not shown would fail the test.
TEST_F(DevelopmentConsoleTest, ItMakesNoWidgetWhileItIsOff) {
    Start();
    EXPECT_EQ(Scene::Find<DevelopmentConsolePanel>(Inactive::Include), nullptr);
}

// The second start has to stop at the existing panel; otherwise there would be two panels or
// doubled buttons.
TEST_F(DevelopmentConsoleTest, ASecondStartLeavesNineGroupsWithFifteenCommands) {
    StartWithConsole();
    foundation::ServiceLocator::Find<foundation::ApplicationManager>().InitDevConsole();

    ASSERT_EQ(Scene::FindAll<DevelopmentConsolePanel>().size(), 1u);
    std::string groups;
    for (const SceneObject* group : Player().WaitFor("groupsContainer").Children())
        groups += Format("{} {}, ", group->Name(), group->Find("commands")->ChildCount());
    // The groups stand in the order of their first command, and the counts add up to 15. Popups
    // has 2 although its commands are declared apart from each other.
    EXPECT_EQ(groups,
              "Login 1, Scene 2, GameServer 1, Popups 2, Last Move 2, OneSpeaker 2, Analytics 3, Data Fields 1, "
              "Persistent Cache 1, ");
    // The excluded set declares 11 of the 15 commands, which leaves 4. "Nobody" is the name of no
    // class and must change nothing.
    EXPECT_EQ(DevelopmentConsoleManager(ExtractExcludedOptions({"Features.Core.Lowlevel.QCDevOptions", "Nobody"}))
                  .Commands()
                  .size(),
              4u);
}

// The button can be dragged without opening the panel. The mark appears for an error but not for a
// warning, and opening the panel takes it away.
TEST_F(DevelopmentConsoleTest, TheButtonIsCarriedAndIsRedFromAnErrorUntilItIsOpened) {
    EnterDevMode();
    Start();
    Player().Drag(Driver::PlaceOf(Player().WaitFor("devButton")), {300, 200});
    EXPECT_NEAR(Driver::PlaceOf(Player().WaitFor("devButton")).x, 300, 1);
    EXPECT_FALSE(IsShown("toolsPanel"));

    // Opens and closes the panel, so the mark is tested while the panel is closed and the next
    // press opens it.
    Play({"devButton", "devButton"});
    Log::Warning("nothing much");
    EXPECT_FALSE(IsShown("devButton/errorMark"));
    Log::Error("trouble");
    EXPECT_TRUE(IsShown("devButton/errorMark"));
    Play({"devButton"});
    EXPECT_FALSE(IsShown("devButton/errorMark"));
}

// The same command is tried twice: as a guest who is already past the sign-up, where it only logs
// a refusal, and after a wipe, which leads back to the sign-up scene.
TEST_F(DevelopmentConsoleTest, ATesterSignsInAsAGuestOnlyInTheSignUpScene) {
    StartWithConsole();
    Play({"Login Dev Guest"});
    EXPECT_TRUE(WasLogged("only in the sign-up scene"));

    foundation::ServiceLocator::Find<foundation::ApplicationManager>().WipeAllDataAndRestartTheGame();
    ASSERT_TRUE(RunUntil([] { return Scene::Name() == "PhoneSignupVerification"; }));
    Play({"Go To Meta", "Login Dev Guest", "devButton", "تایید"});
    EXPECT_TRUE(WasLogged("The menu needs an account"));
    // The token comes with the server's answer, some frames after the press.
    ASSERT_TRUE(RunUntil([] { return !Field<data::AccessToken>().value.empty(); }));
}

// Runs the commands whose work shows only in the connection or in the log.
TEST_F(DevelopmentConsoleTest, CommandsReportWhatTheyHaveDone) {
    StartWithConsole();
    const auto& link = *foundation::ServiceLocator::Find<match::GameServerConnectionService>().GetClient();
    // Without this wait the check after the command could pass just because the link had never
    // been up.
    ASSERT_TRUE(RunUntil([&] { return link.IsConnected(); }));
    Play({"Disconnect GameServer"});
    EXPECT_TRUE(RunUntil([&] { return !link.IsConnected(); }));

    // The last press closes the tools panel again, before the popup's own button is used.
    Play({"Metrix Revenue Event", "Test Flurry Event", "Test Flurry Event without Payload", "Write Persistent Cache",
          "Age Consent Popup", "devButton"});
    Player().WaitFor("yesButton");
    // The button can be found before it takes input, and a press in between would be lost.
    ASSERT_TRUE(RunUntil([this] { return Get<Button>("yesButton").AcceptsInput(); }));
    Play({"yesButton"});
    // Both answers come from requests, in no fixed order, so the wait is for the two together.
    EXPECT_TRUE(RunUntil(
        [this] { return WasLogged("AgeConsentPopup req success") && WasLogged("PERSISTENT CACHE WAS SENT"); }));
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

// Execute with an empty field must leave the prompt open and the scale at 1. After that, each
// typed number closes the prompt and is stored within its limits.
TEST_F(DevelopmentConsoleTest, TheTimeScaleIsAskedForUntilItIsANumber) {
    StartWithConsole();
    realtime::InstallGameplaySessionServices(realtime::ClassicVoice::None);
    Play({"Time Scale", "Execute"});
    EXPECT_TRUE(IsShown("commandInputPrompt"));
    EXPECT_EQ(classic::CurrentGameConfig().timersConfig.timeScale, 1);
    Play({"Cancel"});

    // "0" is raised to 0.01 and "5" lowered to 1. As 0.01 is stored just before, the 1 can't be
    // the value from the start.
    for (const auto& [typed, stored] : {std::pair("0", 0.01f), {"5", 1.f}, {"0.25", 0.25f}}) {
        Play({"Time Scale"});
        Fill("timeScale", typed);
        Play({"Execute"});
        EXPECT_FALSE(IsShown("commandInputPrompt"));
        EXPECT_EQ(classic::CurrentGameConfig().timersConfig.timeScale, stored);
    }
}

// The prompt is opened a second time without being cancelled. An old field that stayed would show
// as a second field or as the text "0.5".
TEST_F(DevelopmentConsoleTest, APromptThatIsOpenedAgainDropsItsOldFields) {
    StartWithConsole();
    Play({"Time Scale"});
    Fill("timeScale", "0.5");
    // A manager of the test's own serves as the source of the command, as the panel doesn't give
    // its own away.
    const DevelopmentConsoleManager manager({});
    Scene::Find<DevelopmentConsolePanel>()->OpenCommandInputPromtFor(
        *std::ranges::find(manager.Commands(), "Time Scale", &Command::name));
    Step();
    const auto fields = Player().WaitFor("commandInputPrompt").GetComponentsInChildren<TextInput>();
    ASSERT_EQ(fields.size(), 1u);
    EXPECT_EQ(fields[0]->Text(), "");
}

// Checks two things about the data fields: that the switches are stored for good, and that the
// printed fields hold no personal values.
TEST_F(DevelopmentConsoleTest, TheSwitchesLastOverARestartAndTheDumpNamesNobody) {
    StartWithConsole();
    Field<data::MobileNumber>().SetValue("09120001122");
    Field<data::SyncedEmail>().SetValue("someone@example.invalid");
    Field<data::FCMToken>().SetValue("push-1234");
    // Each flag goes on and then off, so both must end up false.
    Play({"Enable", "Disable", "Enable LastMove Inside out", "Disable LastMove Inside out"});
    EXPECT_FALSE(Field<data::OneSpeaker>().value || Field<data::ShowLastMoveInsideOut>().value);
    Play({"Enable LastMove Inside out", "Enable", "Print All Data Fields"});
    EXPECT_TRUE(WasLogged("OneSpeaker"));
    // The log has to name fields such as OneSpeaker but must not contain these values; a failure
    // prints the one that was found.
    for (const std::string& value :
         {Field<data::MobileNumber>().value, Field<data::SyncedEmail>().value, Field<data::FCMToken>().value,
          Field<data::DeviceID>().value, Field<data::AccessToken>().value})
        EXPECT_FALSE(WasLogged(value)) << value;

    // Only what was really written to the store is still true after this.
    Restart();
    EXPECT_TRUE(Field<data::OneSpeaker>().value);
    EXPECT_TRUE(Field<data::ShowLastMoveInsideOut>().value);
}

// Here DevelopmentConsoleInitializer starts the panel when the scene is loaded. There is no dev
// mode in this case, because that way of starting doesn't ask for it.
TEST_F(DevelopmentConsoleTest, ASceneWithoutARootStartsItByItself) {
    Resources::Define("Scenes/Bare", R"(<Scene>
          <DevelopmentConsolePanel name="panel"/>
          <DevelopmentConsoleInitializer typeNameOfOptionsDefinitionsToExclude="Features.Core.Lowlevel.QCDevOptions"
                                         panel="panel"/>
        </Scene>)");
    Scene::Load("Bare");
    Play({"devButton", "Go To Gameplay"});
    // Without the excluded set only Login, Scene and GameServer are left.
    EXPECT_EQ(Player().WaitFor("groupsContainer").ChildCount(), 3);
    EXPECT_TRUE(WasLogged("[DevelopmentConsole] Go To Gameplay: "));
}

// The press after the start closes the panel, so finding it open at the end shows that the
// report's button did it.
TEST_F(DevelopmentConsoleTest, TheReportsHiddenButtonOpensIt) {
    StartWithConsole();
    Play({"devButton"});
    foundation::Popups().OpenPopup<classic::Popup_Report>()->Setup(3, {}, {}, {});
    Play({"activeLog"});
    EXPECT_TRUE(IsShown("toolsPanel"));
}

// The panel is made by hand with one extra command, which has the keys Alt and F2.
TEST_F(DevelopmentConsoleTest, AShortcutFiresOnceAndNotWhileAFieldHasTheKeyboard) {
    int fired = 0;
    DevelopmentConsoleManager manager({});
    manager.Add({"Keys", "Count"}, [&fired] { ++fired; }, {Key::Alt, Key::F2});
    // Passes a copy of the manager. The shortcut still works there because its action holds its
    // own Command.
    Instantiate<DevelopmentConsolePanel>()->Init(manager);
    Keyboard::Press(Key::Alt);
    Keyboard::Press(Key::F2);
    // The keys stay down for five frames, but only the first sees them go down, hence one call.
    Step(5);
    EXPECT_EQ(fired, 1);

    Keyboard::Release(Key::F2);
    // Alt is still held. The last press puts the keyboard into the prompt's field, so F2 completes
    // the combination and must still not fire.
    Play({"devButton", "Start Profiling", "Stop Profiling", "Time Scale", "timeScale"});
    Player().PressKey(Key::F2);
    EXPECT_EQ(fired, 1);
    EXPECT_TRUE(IsShown("Alt+F2"));
    EXPECT_TRUE(WasLogged("Average: "));
}

// An unknown number gets false from all three steps, while a failing server gets an exception. In
// both cases the loading overlay has to be gone afterwards.
TEST_F(DevelopmentConsoleTest, TheQuickLoginAlwaysAnswersAndLeavesNoOverlay) {
    StartAsGuest();
    DevLogin& login = *Instantiate<DevLogin>();
    EXPECT_EQ(login.otpInput, "");
    const std::string number = login.numbers[0];
    EXPECT_FALSE(Await(DevLogin::CheckPhoneExistState(number)));
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
    EXPECT_FALSE(Await(DevLogin::RequestOtpCode(number)));
    EXPECT_FALSE(Await(DevLogin::CheckOtp(number, "0000")));

    // Holds for one request only, so the buttons pressed further down meet the usual backend
    // again.
    backend.AnswerOnce("/api/player/exists/mobile/", standin::Reply::Refusal(500));
    EXPECT_THROW(Await(DevLogin::CheckPhoneExistState(number)), Error);
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());

    login.DrawDraggableButtons();
    Play({"Login Easy", "Close Popups", "DC Peers"});
    EXPECT_TRUE(login.showMenu);
}

// Follows the quick login to its end: the number exists, a code is asked for and accepted, and the
// match scene is loaded.
TEST_F(DevelopmentConsoleTest, TheQuickLoginLeadsAKnownNumberToTheMatchScene) {
    StartAsGuest();
    const std::string number = "09121234567";
    backend.Lock()->players.Create("").Set("mobile_number", number);
    EXPECT_TRUE(Await(DevLogin::CheckPhoneExistState(number)));
    EXPECT_TRUE(Await(DevLogin::RequestOtpCode(number)));
    const std::string code = standin::OneTimeCodes(*backend.Lock()).LastFor(number);
    EXPECT_TRUE(Await(DevLogin::CheckOtp(number, code)));
    // The former account's link would lead out of the match scene when it ends there.
    Await(foundation::ServiceLocator::Find<match::GameServerConnectionService>().DisconnectAsync());
    Await(DevLogin::LoadServerAuthoritativeScene());
    // He is in no match.
    Player().WaitFor("خطا در اتصال");
    // The load without a match has to leave one exception, no more and no fewer.
    EXPECT_EQ(TakeExceptions().size(), 1u);
}

}  // namespace
}  // namespace dezaz::devtools
