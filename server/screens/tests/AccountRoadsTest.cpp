/*
 * Plays whole journeys as a player would, by tapping, typing and pasting into named widgets, and
 * then compares the stored account data. A restart begins the client anew against the same
 * backend, which is how the tests tell what has been kept from what is merely on the screen.
 */
#include "app/testing/ClientTest.h"
#include "data/store/DataFields.h"
#include "engine/device/Device.h"
#include "foundation/startup/standin/Configuration.h"
#include "server/account/standin/OneTimeCodes.h"

namespace dezaz::server {

// The screens on their real paths, through the start-up and the main menu.
class AccountRoads : public ClientTest {
protected:
    // The tap gives the field the focus that the key press needs. Control has to be released
    // again, or later keys would count as shortcuts.
    void Paste(std::string_view field, const std::string& text) {
        Play({field});
        Device::Clipboard().SetText(text);
        Keyboard::Press(Key::Control);
        Player().PressKey(Key::V);
        Keyboard::Release(Key::Control);
    }

    // Changes the backend's configuration, so it is called before the Start or Restart that is to
    // notice it.
    void EndGuestPlay() { standin::SetConfigurationMember(*backend.Lock(), "is_guest_mode_available", false); }

    static std::string Name() { return data::Field<data::ProfileName>().value; }
};

TEST_F(AccountRoads, AFirstStartAsksForANameAndAnAvatarOnce) {
    Start();
    AwaitMainMenu();
    Fill("profileNameInputField", "آرش");
    Play({"acceptRules", "saveName", "avatar_5", "confirmAvatar"});
    Player().WaitUntilGone("Popup_Profile");

    // The second start proves the "once": no question for the name, and both answers still there.
    Restart();
    AwaitMainMenu();
    EXPECT_FALSE(IsShown("Popup_EnterName"));
    EXPECT_EQ(Name(), "آرش");
    EXPECT_EQ(data::Field<data::AvatarID>().value, "5");
}

TEST_F(AccountRoads, WhenGuestPlayEndsAGuestKeepsHisAccountByHisNumber) {
    StartAsGuest("نیلوفر");
    const std::string id = data::Field<data::ID>().value;
    // Cancel is the button of the logout message that leads on to the sign-in choices here.
    Play({"menuButton", "logout", "Popup_Message/cancel", "guestButton", "confirm"});
    AwaitRestart();

    EndGuestPlay();
    Restart();
    Play({"keepAccount"});
    Fill("phoneNumberInputField", "09121234567");
    Play({"sendCode", "sms", "confirm"});
    FillCode("otpInputField", "09121234567");
    Play({"verifyCode"});
    AwaitRestart();
    // The same id shows that the number was joined to the guest's account and that no new one was
    // made.
    EXPECT_EQ(data::Field<data::ID>().value, id);
    EXPECT_EQ(Name(), "نیلوفر");
}

TEST_F(AccountRoads, WithoutGuestPlayANewPlayerSignsUpWithAPastedNumberAndCode) {
    EndGuestPlay();
    Start();
    // As copied from a contact list: invisible direction marks around the number and a no-break
    // space after +98. The backend is asked below for the plain number, so the field has to have
    // dropped them.
    Paste("phoneNumberInputField", "\u202A+98\u00A0912 123 4567\u202C");
    Play({"sendCode", "sms"});
    Player().WaitFor("otpInputField");
    // Read only after the code field has appeared, since there is no code before the request has
    // arrived.
    const std::string code = standin::OneTimeCodes(*backend.Lock()).LastFor("+98 912 123 4567");
    Paste("otpInputField", "\u200F" + code + "\n");
    Play({"verifyCode"});
    Player().WaitFor("avatarChosen");

    // Killed before he has a name, he goes on where he was.
    Restart();
    Play({"avatar_3", "avatarChosen", "acceptRules"});
    Fill("profileNameInputField", "سارا");
    Play({"saveProfile"});
    AwaitRestart();
    EXPECT_EQ(Name(), "سارا");
}

TEST_F(AccountRoads, APlayerLinksLogsOutSignsUpAnewAndChangesBack) {
    StartAsGuest("نیلوفر");
    Play({"menuButton", "settings", "linkAccount", "syncEmailButton"});
    // The address is linked to the guest's account now; at the end it is the way back to it.
    Fill("Popup_EnterEmail/inputField", "n@example.com");
    Play({"submit"});
    FillCode("Popup_EnterOtp/inputField", "n@example.com");
    Play({"Popup_EnterOtp/submit", "collect"});

    Restart();
    AwaitMainMenu();
    Play({"menuButton", "logout", "Popup_Message/cancel", "mobileButton"});
    Fill("phoneNumberInputField", "09121234567");
    Play({"sendCode", "sms"});
    FillCode("otpInputField", "09121234567");
    Play({"verifyCode", "avatar_3", "avatarChosen", "acceptRules"});
    Fill("profileNameInputField", "Sara_98");
    Play({"saveProfile"});
    AwaitRestart();
    // Signing up with an unused number has made a second account, with a name of its own.
    EXPECT_EQ(Name(), "Sara_98");

    Play({"menuButton", "settings", "changeAccount", "changeEmailButton"});
    Fill("Popup_EnterEmail/inputField", "n@example.com");
    Play({"submit"});
    FillCode("Popup_EnterOtp/inputField", "n@example.com");
    Play({"Popup_EnterOtp/submit"});
    AwaitRestart();
    // The first account is back under its linked address, and the name is checked on the screen as
    // well as in the data.
    EXPECT_EQ(Name(), "نیلوفر");
    EXPECT_TRUE(IsShown("نیلوفر"));
}

}  // namespace dezaz::server
