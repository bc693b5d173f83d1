#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/base/Strings.h"

#include "data/services/wallet/Wallet.h"
#include "engine/ui/widgets/Button.h"
#include "server/account/CodePacing.h"
#include "server/screens/tests/AccountScreensTest.h"

namespace dezaz::server {

using namespace data;

class ContactFlows : public AccountScreensTest {
protected:
    ContactFlows() {
        Field<IsUserGuest>().SetValue(true);
        Show(R"(<Column name="host" width="900"><AccountButtons/></Column>)");
    }

    void Submit(const std::string& text) { Enter("inputField", text, "submit"); }
    static int Amount(const char* currency) {
        return foundation::ServiceLocator::Find<data::WalletCurrencyRetrieverService>()
            .RetrieveCurrencyWithReadAccess(currency)
            ->GetAmount();
    }

    const int ownId = SignIn();
};

TEST_F(ContactFlows, LinkingAnAddressGivesItsRewardOnce) {
    CreateOtherPlayer("email", "taken@example.com");
    const int coins = Amount("coin");
    Tap("linkAccount");
    SavePicture("Link-choice");
    Tap("syncEmailButton");
    Submit("sara@example");
    EXPECT_TRUE(IsShown("ایمیل وارد شده صحیح نمیباشد") && IsShown("۵۰۰ سکه "));
    SavePicture("Link-email");
    Submit("taken@example.com");
    ExpectMessage(DialogTexts::message_emailAlreadyInUsed);
    Submit(Format(" {} ", address));

    Submit("12");
    EXPECT_TRUE(IsShown("کد زده شده درست نمیاشد"));
    SavePicture("Link-code");
    Submit("999999");
    ExpectMessage(DialogTexts::message_verifyOTPInvalid);
    Submit(ToPersianDigits(CodeFor(address)));
    SavePicture("Link-reward");
    Tap("collect");
    EXPECT_EQ(Amount("coin"), coins + 500);
    EXPECT_FALSE(Field<IsUserGuest>().value);

    Tap("linkAccount");
    EXPECT_FALSE(Get<Button>("syncEmailButton").IsInteractable());
    EXPECT_TRUE(Get<Button>("syncMobileButton").IsInteractable());
}

TEST_F(ContactFlows, LinkingANumberOutlivesItsScreenAndAFailedResend) {
    CreateOtherPlayer("mobile_number", "09350000000");
    const int gems = Amount("gem");
    Tap("linkAccount");
    Tap("syncMobileButton");
    Submit("09350000000");
    ExpectMessage(DialogTexts::message_mobileAlreadyInUsed);
    EXPECT_TRUE(backend.Requests("/api/player/sync-mobile-number/").empty());

    Offer(AuthenticationMethod::Bale);
    Tap("linkAccount");
    Player().WaitFor("host").Destroy();
    Tap("syncMobileButton");
    Submit(ToPersianDigits(number));
    Tap("bale");
    RunFor(59.7);
    EXPECT_TRUE(IsShown("۰ثانیه"));
    EXPECT_FALSE(Get<Button>("resendOtpButton").IsInteractable());
    RunFor(1);
    Cut("/api/player/sync-mobile-number/");
    Tap("resendOtpButton");
    ExpectMessage(DialogTexts::title_CommonConfigGetFailed);
    backend.ClearScripts();
    Tap("resendOtpButton");
    EXPECT_FALSE(Get<Button>("resendOtpButton").IsInteractable());

    Submit(CodeFor(number));
    EXPECT_EQ(Amount("gem"), gems + 300);
    EXPECT_EQ(Field<SyncedMobile>().value, number);
}

TEST_F(ContactFlows, TheDeviceMovesToTheAccountOfANumber) {
    const int id = CreateOtherPlayer("mobile_number", number);
    Tap("changeAccount");
    Tap("changeMobileButton");
    Submit("09350000000");
    ExpectMessage(DialogTexts::message_mobileNotFound);
    Tap("changeAccount");
    Tap("changeMobileButton");
    Submit(number);
    Submit("999999");
    ExpectMessage("Popup_Message");
    Submit(CodeFor(number));
    EXPECT_FALSE(IsShown("host"));
    EXPECT_EQ(SignInAfterKill(), id);
    EXPECT_FALSE(Field<IsUserGuest>().value);
}

TEST_F(ContactFlows, TheDeviceMovesToTheAccountOfAnAddressWithOneRestart) {
    const int id = CreateOtherPlayer("email", address);
    const auto loads = std::make_shared<int>(0);
    Scene::Loaded().Connect(&Accounts(), [loads](const std::string&) { ++*loads; });
    Field<IsMobileActiveForNewLogin>().SetValue(false);
    Tap("changeAccount");
    EXPECT_FALSE(IsShown("changeMobileButton"));
    Tap("changeEmailButton");
    Submit(address);
    Submit(CodeFor(address));
    EXPECT_EQ(*loads, 1);
    EXPECT_EQ(SignInAfterKill(), id);
}

TEST_F(ContactFlows, AChangeThatIsKilledHalfWayKeepsTheOldAccount) {
    CreateOtherPlayer("mobile_number", number);
    Field<IsUserAuthenticatedProperly>().SetValue(1);
    Tap("changeAccount");
    Tap("changeMobileButton");
    Submit(number);
    EXPECT_EQ(SignInAfterKill(), ownId);
}

TEST_F(ContactFlows, TheSingleWindowKeepsItsWaitForTheSameAddressOnly) {
    const int coins = Amount("coin");
    Tap("registerEmail");
    Enter("inputField", address, "registerEmailSection");
    RunFor(30);
    Back();
    Tap("registerEmail");
    Enter("inputField", address, "registerEmailSection");
    EXPECT_LT(CodePacing::SecondsLeft(address), 91);
    RunFor(91);
    Tap("resendOtpButton");
    EXPECT_GT(CodePacing::SecondsLeft(address), 115);
    Back();

    Tap("registerEmail");
    Enter("inputField", "other@example.com", "registerEmailSection");
    EXPECT_GT(CodePacing::SecondsLeft("other@example.com"), 115);
    Enter("inputField", CodeFor("other@example.com"), "verifyEmail");
    EXPECT_EQ(PlayerOnServer()["email"], "other@example.com");
    EXPECT_EQ(Amount("coin"), coins + 500);
}

}  // namespace dezaz::server
