/*
 * Plays a new guest through the client in one long run: he picks a name and avatar, looks around,
 * renames himself, links his number, logs out and signs in again by that number. The steps share
 * one account and one backend, so their order matters: the name, the gems and the number from one
 * step are looked for in later ones. The test taps like a player and reaches into the backend only
 * to break an answer or to change what he owns.
 */
#include "app/testing/ClientTest.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz {
namespace {

constexpr char journeyNumber[] = "09121234567";

// One player's first evening, by taps and keys alone. It leaves a picture of each step in the folder "screens".
class Journey : public ClientTest {
protected:
    // The place is looked up once, so the second tap lands on the same spot even if the first has
    // already opened something there. This shows that an impatient player does no harm.
    void DoubleTap(std::string_view target) {
        RunFor(1);
        const Vec2 place = Driver::PlaceOf(Player().WaitFor(target));
        Player().Tap(place);
        RunFor(0.1);
        Player().Tap(place);
    }
    void See(std::string_view target) {
        Player().WaitFor(target);
        // The target must still be there after 0.7 seconds, so a page that only flashes up fails
        // here, before a picture is taken.
        RunFor(0.7);
        ASSERT_TRUE(IsShown(target)) << target << " did not stay";
        SavePicture(Format("Journey-{}", ++pictureCount));
    }
    void BackFrom(std::string_view target) {
        See(target);
        // The first press only takes the keyboard away.
        if (TextInput::Focused()) Player().Back();
        Player().Back();
        Player().WaitUntilGone(target, 3);
    }
    static int PlayerId() { return data::OwnPlayerId(); }
    // The path holds the player's id, so it is right only after the client has an account.
    static std::string UpdatePath() { return Format("/api/player/{}/update/", PlayerId()); }

    void Arrive() {
        Start();
        Player().WaitFor("versionText");
        const Ref bar = Player().WaitFor("progressbarContainer").Find("loadingbarImage")->GetComponent<Image>();
        float lastFill = 0;
        // The bar may be destroyed with the loading screen, so it is checked before it is read,
        // and lastFill keeps the last value seen. If the bar went away at 0.8, the wait would end
        // and the next check would fail.
        ASSERT_TRUE(RunUntil([&] { return !bar || (lastFill = bar->FillAmount()) == 1; }));
        EXPECT_NEAR(lastFill, 1, 0.001);
        AwaitMainMenu();

        Fill("profileNameInputField", "شهروندبیگناه");
        // The first save is cut off and must show an error. Once the scripts are cleared, the same
        // button has to work without filling in the form again.
        backend.AnswerAlways(UpdatePath(), standin::Reply::HangUp());
        Play({"acceptRules", "saveName"});
        See("stepThreeErrorMessageText");
        backend.ClearScripts();
        Play({"saveName", "womenTab", "avatar_4", "confirmAvatar"});
        Player().WaitUntilGone("Popup_Profile");
    }

    void LookAround() {
        for (const char* tab : {"shopTab", "socialTab", "leaderboardTab"}) {
            DoubleTap(tab);
            RunFor(1.2);
            // The mark of a selected tab is watched, as it goes away when the back key leads home.
            BackFrom(Format("{}/selectedBg", tab));
        }
        // The back key does nothing on this page.
        DoubleTap("clanTab");
        See("foundClan");
        AwaitReplies();
        Play({"homeTab"});
        RunFor(1.2);
        DoubleTap("menuButton");
        BackFrom("HamburgerMenu");
        for (const char* entry : {"rules", "textTutorial", "reportReasons"}) {
            Play({"menuButton"});
            DoubleTap(entry);
            BackFrom("understood");
        }
        DoubleTap("playerAvatar");
        BackFrom("Popup_Profile");
        // No popup of this round may leave its backdrop over the menu.
        EXPECT_FALSE(IsShown("backdrop"));
    }

    void Rename(std::string name) {
        Play({"editName"});
        Fill("inputName", std::move(name));
        Play({"confirmName"});
    }

    // Only the first change is free.
    void ChangeName() {
        // Taking coins away makes sure that the second change cannot be paid for.
        backend.Lock()->players.AddCurrency(PlayerId(), "coin", -2000);
        Play({"playerAvatar"});
        Rename("Sara");
        Player().WaitUntilGone("Popup_EditProfileName");
        Rename("Sara_98");
        See("سکه کافی برای ویرایش نام ندارید");
        // The refused name must not show in the profile.
        EXPECT_EQ(Get<Label>("profileName").Text(), "Sara");

        backend.Lock()->players.AddCurrency(PlayerId(), "coin", 123'456'789);
        backend.Lock()->players.AddCurrency(PlayerId(), "gem", 999'000);
        backend.Lock()->players.Get(PlayerId()).Set("cup", 1'234'567);
        // The backend's books were changed behind the client's back, so it has to fetch its wallet
        // before it can pay. The popup is still open with "Sara_98" in it, and confirming again is
        // enough.
        data::RefreshWalletAndAnnounce();
        AwaitReplies();
        Play({"confirmName"});
        Player().WaitUntilGone("Popup_EditProfileName");
        BackFrom("Popup_Profile");
        See("Sara_98");
    }

    void LinkNumber() {
        Play({"menuButton", "settings", "linkAccount", "syncMobileButton"});
        Fill("Popup_EnterMobile/inputField", journeyNumber);
        Play({"submit", "sms"});
        See("Popup_EnterOtp");
        FillCode("Popup_EnterOtp/inputField", journeyNumber);
        Player().Tap(Vec2{540, 1880});  // as one puts a phone's keyboard away
        RunFor(0.5);
        Play({"Popup_EnterOtp/submit"});
        See("collect");
        Play({"collect"});
        // 999,000 gems were added in ChangeName; the other 400 are what he had before and what he
        // collects here.
        See(PersianNumber(999'400));
    }

    void LeaveAndComeBack() {
        Restart();
        AwaitMainMenu();
        See("Sara_98");
        // The popup's "cancel" is the button that logs out, since the sign-in page follows it.
        Play({"menuButton", "logout", "Popup_Message/cancel", "mobileButton"});
        BackFrom("phoneNumberInputField");
        Play({"mobileButton"});
        Fill("phoneNumberInputField", journeyNumber);
        Play({"sendCode", "sms"});
        See("otpInputField");
        FillCode("otpInputField", journeyNumber);
        Play({"verifyCode"});
        // Signing in restarts the client, so nothing may be read before that is over.
        AwaitRestart();
    }

    int pictureCount = 0;
};

TEST_F(Journey, AGuestSettlesInLinksHisNumberAndComesBackByIt) {
    Arrive();
    // Kept from before the logout, to tell a return to the same account from a new one.
    const int id = PlayerId();
    LookAround();
    ChangeName();
    LinkNumber();
    LeaveAndComeBack();
    See("Sara_98");
    EXPECT_EQ(PlayerId(), id);
    EXPECT_EQ(data::Field<data::AvatarID>().value, "4");
}

}  // namespace
}  // namespace dezaz
