#include <algorithm>

#include "data/store/RecordFields.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/menu/Popup_EnterName.h"
#include "server/account/standin/OneTimeCodes.h"
#include "server/request/testing/EventRecorder.h"
#include "server/screens/LoginSignupErrorMassages.h"
#include "server/screens/tests/AccountScreensTest.h"

namespace dezaz::server {

using namespace data;
using namespace LoginSignupErrorMassages;

class SignupScene : public AccountScreensTest {
protected:
    void Open() {
        foundation::SceneController().RequestToChangeSceneToSignupSigninFlow();
        RunFor(0.2);
    }
    void ReachCodeStep() {
        Open();
        Tap("mobileButton");
        Enter("phoneNumberInputField", number, "sendCode");
    }
    void EnterCode(const std::string& code) { Enter("otpInputField", code, "verifyCode"); }
    void ReachAvatarStep() {
        ReachCodeStep();
        EnterCode(CodeFor(number));
    }
    void OpenAsGuestAfterGuestPlay() {
        SignIn();
        Field<IsUserGuest>().SetValue(true);
        Field<IsGuestModeAvailable>().SetValue(false);
        Field<AfterGuestIsOverMessageGeneral>().SetValue("دوران بازی مهمان تمام شد.");
        Field<AfterGuestIsOverMessageForNewMobile>().SetValue("for a new number");
        Field<AfterGuestIsOverMessageForOldMobile>().SetValue("for a known number");
        Open();
    }
    static bool HasRestarted() { return Scene::Name() == "Intro"; }
};

TEST_F(SignupScene, AGuestWhoLoggedOutGetsHisAccountBack) {
    const int id = SignIn();
    Accounts().WipeDataAndGoToTheSignupSigninFlowAgain();
    RunFor(0.2);
    SavePicture("Signup-entry");
    EXPECT_TRUE(IsShown("emailButton"));

    Cut("/api/player/signup/guest/");
    Tap("guestButton");
    Tap("confirm");
    ExpectMessage("خطا در ثبت نام");

    backend.ClearScripts();
    Tap("guestButton");
    Tap("confirm");
    EXPECT_TRUE(HasRestarted());
    EXPECT_EQ(SignInAfterKill(), id);
    EXPECT_TRUE(Field<IsUserGuest>().value);
}

TEST_F(SignupScene, ANewPlayerSignsUpInPersianDigits) {
    const auto events = std::make_shared<EventRecorder>();
    Open();
    Tap("mobileButton");
    Player().Type("۰۹۱۲ ۱۲۳");
    Tap("sendCode");
    EXPECT_TRUE(IsShown(InvalidPhoneNumber));
    SavePicture("Signup-number");
    Tap("phoneNumberInputField");
    Player().Type("۴");
    EXPECT_FALSE(IsShown(InvalidPhoneNumber));
    Enter("phoneNumberInputField", "۰۹۱۲ ۱۲۳ ۴۵۶۷", "sendCode");
    EXPECT_EQ(backend.Requests("/api/player/signup/mobile/").at(0).body["mobile_number"], "0912 123 4567");
    EXPECT_FALSE(IsShown("changeAuthenticationMethodContainer"));
    EnterCode(ToPersianDigits(CodeFor(number)) + " ");

    Tap("avatar_23");
    EXPECT_TRUE(IsShown("این آواتار را از فروشگاه تهیه فرمایید"));
    EXPECT_FALSE(Get<Button>("avatarChosen").IsInteractable());
    Tap("womenTab");
    Tap("avatar_4");
    SavePicture("Signup-avatar");
    Tap("avatarChosen");
    Back();
    Tap("avatarChosen");

    Enter("profileNameInputField", "  سارا ", "saveProfile");
    EXPECT_TRUE(IsShown(confirmRules));
    SavePicture("Signup-name");
    Tap("acceptRules");
    Cut(Format("/api/player/{}/update/", Field<ID>().value));
    Tap("saveProfile");
    backend.ClearScripts();
    Tap("saveProfile");

    EXPECT_TRUE(HasRestarted());
    const auto raised = events->Take();
    EXPECT_EQ(std::ranges::count(raised, "AuthenticatedSuccessfully_GameStartupEvent"), 1);
    EXPECT_EQ(std::ranges::count(raised, "EnterNameForSignupFunnel"), 3);
    SignInAfterKill();
    EXPECT_EQ(PlayerOnServer()["mobile_number"], number);
    EXPECT_EQ(PlayerOnServer()["profile_name"], "سارا");
    EXPECT_EQ(Field<AvatarID>().value, "4");
    EXPECT_TRUE(Field<IsThisUsersFirstGameplaySession>().GetBool());
    EXPECT_FALSE(Field<IsUserOTPVerifiedButHaventEnteredInfoYet>().GetBool());
}

TEST_F(SignupScene, AReturningPlayerGetsInAfterAWrongAnOldAndAResentCode) {
    const int id = CreateOtherPlayer("mobile_number", number);
    ReachCodeStep();
    EXPECT_TRUE(IsShown("۱۲۰ ثانیه تا ارسال دوباره کد."));
    for (const char* wrong : {"", "12a", "1"}) {
        EnterCode(wrong);
        EXPECT_TRUE(IsShown(OTPInvalidInput)) << wrong;
    }
    EXPECT_EQ(backend.Requests("/api/player/signup/mobile/verify/").size(), 1u);
    standin::OneTimeCodes(*backend.Lock()).Expire(number);
    EnterCode(CodeFor(number));
    ExpectMessage("کد تایید منقضی شده است.");

    EXPECT_FALSE(IsShown("resendButton"));
    RunFor(120);
    Cut("/api/player/resend/mobile/");
    Tap("resendButton");
    backend.ClearScripts();
    RunFor(120);
    Tap("resendButton");
    EnterCode(CodeFor(number));
    EXPECT_TRUE(HasRestarted());
    EXPECT_EQ(SignInAfterKill(), id);
}

TEST_F(SignupScene, TheMethodCanBeChosenAgainAndTheBackKeyLeadsToTheStart) {
    Offer(AuthenticationMethod::Bale);
    ReachCodeStep();
    for (const char* path : {"/api/player/exists/mobile/", "/api/player/signup/mobile/"}) {
        Cut(path);
        Tap("sms");
        ExpectMessage("لطفا بعدا مجددا تلاش کنید.");
        backend.ClearScripts();
    }
    Tap("sms");
    EnterCode("1234567");
    SavePicture("Signup-code");
    Tap("changeAuthenticationMethodContainer");
    Tap("bale");
    EXPECT_EQ(backend.Requests("/api/player/signup/mobile/").back().body["otp_mode"], "bale");
    EXPECT_TRUE(IsShown("baleTitle") && !IsShown("smsTitle"));

    Back();
    EXPECT_EQ(Get<TextInput>("phoneNumberInputField").Text(), number);
    // The field has the keyboard at once, which the first press takes away.
    Back();
    EXPECT_TRUE(IsShown("sendCode"));
    Back();
    EXPECT_TRUE(IsShown("guestButton") && !IsShown("sendCode") && !IsShown("Popup_Message"));
    Back();
    EXPECT_TRUE(IsShown("خروج از بازی"));
    Back();
    EXPECT_FALSE(IsShown("Popup_Message"));
}

TEST_F(SignupScene, ASignUpThatWasKilledGoesOnAtTheAvatar) {
    ReachAvatarStep();
    RestartClient();
    Offer(AuthenticationMethod::Sms);
    Open();
    EXPECT_FALSE(IsShown("sendCode") || IsShown("guestButton"));
    Tap("avatarChosen");
    Tap("acceptRules");
    Enter("profileNameInputField", "ab", "saveProfile");
    EXPECT_TRUE(HasRestarted());
}

TEST_F(SignupScene, OnlyAnOwnedLoanShowsItsTime) {
    const DateTime end = Time::UtcNow() + TimeSpan::FromDays(3.5);
    Field<AvatarWithExpirationInventory>().SetValue(std::vector<LoanAvatarInventory>{{"3", end}, {"23", end}});
    Field<IsUserOTPVerifiedButHaventEnteredInfoYet>().SetValue(1);
    Field<IsGuestModeAvailable>().SetValue(false);
    Open();
    RunFor(0.5);
    SavePicture("Signup-loan");
    EXPECT_TRUE(IsShown("avatar_3/countdown") && IsShown("۳ روز"));
    EXPECT_FALSE(IsShown("avatar_23/countdown"));
    EXPECT_EQ(Player().WaitFor("menAvatarContent").Children().front()->Name(), "avatar_5");
}

TEST_F(SignupScene, AGuestKeepsHisAccountAfterGuestPlayHasEnded) {
    CreateOtherPlayer("mobile_number", "09350000000");
    OpenAsGuestAfterGuestPlay();
    const std::string id = Field<ID>().value;
    SavePicture("Signup-guest-over");
    Tap("otherAccount");
    // One press for the keyboard, one for the step.
    Back();
    Back();
    Tap("keepAccount");
    Enter("phoneNumberInputField", "09350000000", "sendCode");
    EXPECT_TRUE(IsShown("for a known number"));
    Tap("بازگشت");
    Enter("phoneNumberInputField", number, "sendCode");
    EXPECT_TRUE(IsShown("for a new number"));
    Tap("confirm");
    RunFor(120);
    Tap("resendButton");
    EXPECT_EQ(backend.Requests("/api/player/guest/sync/").size(), 1u);
    EnterCode(CodeFor(number));

    EXPECT_TRUE(HasRestarted());
    EXPECT_EQ(ToText(SignInAfterKill()), id);
    EXPECT_EQ(PlayerOnServer()["mobile_number"], number);
    EXPECT_FALSE(Field<IsUserGuest>().value);
}

TEST_F(SignupScene, APlayerSignsInByEmail) {
    const int id = CreateOtherPlayer("email", address);
    Open();
    Tap("emailButton");
    Enter("inputField", "nobody@example.com", "registerEmailSection");
    ExpectMessage("خطا در دریافت اطلاعات پایه");
    Enter("inputField", address, "registerEmailSection");
    Enter("inputField", "999999", "verifyEmail");
    ExpectMessage("کد تایید نادرست است.");
    SavePicture("Signup-email");
    Enter("inputField", CodeFor(address), "verifyEmail");
    EXPECT_TRUE(HasRestarted());
    EXPECT_EQ(SignInAfterKill(), id);
}

TEST_F(SignupScene, EmailIsNotOfferedWhileTheServerForbidsIt) {
    Field<IsEmailActiveForNewLogin>().SetValue(false);
    Open();
    EXPECT_FALSE(IsShown("emailButton"));
    Tap("mobileButton");
    EXPECT_TRUE(IsShown("sendCode"));
    EXPECT_FALSE(IsShown("حساب دارم؛ ورود با ایمیل"));
}

TEST_F(SignupScene, TheNamePopupStaysUntilANameIsSaved) {
    SignIn();
    foundation::Popups().OpenPopup<meta::Popup_EnterName>();
    Back();
    Tap("acceptRules");
    Enter("profileNameInputField", "a-b", "saveName");
    EXPECT_TRUE(IsShown(profileNamePatternIncorrect));
    SavePicture("Signup-name-popup");
    Cut(Format("/api/player/{}/update/", Field<ID>().value));
    Enter("profileNameInputField", "نیلوفر", "saveName");
    backend.ClearScripts();
    Tap("saveName");
    EXPECT_FALSE(IsShown("Popup_EnterName"));
    EXPECT_EQ(PlayerOnServer()["profile_name"], "نیلوفر");
    EXPECT_TRUE(Field<HasChooseName>().value);
}

}  // namespace dezaz::server
