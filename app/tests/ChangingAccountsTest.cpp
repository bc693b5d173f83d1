#include "app/testing/ClientTest.h"
#include "data/store/DataFields.h"
#include "data/store/PlayerPrefsKeyManager.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/account/UserAccountManager.h"
#include "server/account/standin/OneTimeCodes.h"
#include "standin/game/GameFront.h"

namespace dezaz {
namespace {

using data::Field;
using foundation::ServiceLocator;

class ChangingAccountsTest : public ClientTest {
protected:
    struct ChangeCounter final : Object, foundation::EventListener {
        void OnEvent(const foundation::GameEvent& event, Object*) override {
            count += event.Is<foundation::AccountChanged>();
        }
        int count = 0;
    };

    HttpReply Post(const std::string& path, const JsonNode& body) {
        std::optional<HttpReply> answer;
        const HttpHeaders token{{"Authorization", "Bearer " + Field<data::AccessToken>().value}};
        HttpClient::Send({"POST", backend.Address() + "/api/player/" + path, token, body.Dump()},
                         [&](const HttpReply& reply) { answer = reply; });
        EXPECT_TRUE(RunUntil([&] { return answer.has_value(); }));
        return *answer;
    }

    std::string SendCode(const std::string& recipient) {
        standin::OneTimeCodes(*backend.Lock()).Send(recipient, "1234");
        return "1234";
    }

    const std::string number = "09120000001";
    const std::string address = "sara@mail.example";
};

TEST_F(ChangingAccountsTest, APlayerWhoseCredentialsAreRefusedAtTheStartCanSignUpAgain) {
    StartAsGuest();
    backend.Lock()->players.Expire(standin::Token::Password);
    Restart();
    EXPECT_TRUE(RunUntil([] { return Scene::Name() == "PhoneSignupVerification"; }));
    EXPECT_EQ(Field<data::PasswordToken>().value, "");
    EXPECT_FALSE(WasLogged(Field<data::DeviceID>().value));
}

TEST_F(ChangingAccountsTest, AnotherAccountFindsNothingOfTheFormer) {
    StartAsGuest();
    backend.Lock()->players.Create("").Set("mobile_number", number);
    backend.Lock()->players.Create("").Set("email", address);
    const auto changeByNumber = [this] {
        ServiceLocator::Find<server::UserAccountManager>().VerifyNormalAccountOTP(number, SendCode(number), {}, {});
    };
    const auto changeByAddress = [this] {
        auto& emails = ServiceLocator::Find<server::EmailAuthentication_Service>();
        emails.SendChangeEmailRequest(address, {}, {});
        AwaitReplies();
        emails.SendVerifyOtpChangeEmailRequest(address, SendCode(address), {}, {});
    };

    for (const auto& [change, newId] :
         {std::pair<Action, std::string>{changeByNumber, "1002"}, {changeByAddress, "1003"}}) {
        Field<data::AvatarInventory>().SetValue({"20"});
        Field<data::LoanInventoryItems<data::Sticker>>().SetValue(
            std::vector{data::Sticker{.Slug = "20", .Expiry = {"2100-01-01T00:00:00Z", true}}});
        Field<data::LastMatchID>().SetValue("old");
        Field<data::SeenLiveNotificationVersions>().SetValue("shop:1=1");
        Field<data::LastFriendlyLobbyID>().SetValue("old");
        data::PlayerPrefsKeyManager::Set_LastOngoingMatchId("old");
        const auto changes = std::make_shared<ChangeCounter>();
        foundation::Events().Register(changes.get());
        change();
        AwaitReplies();
        EXPECT_EQ(changes->count, 1);
        for (int run = 0; run < 2; ++run) {
            EXPECT_FALSE(Contains(Field<data::AvatarInventory>().value, "20"));
            EXPECT_EQ(
                Field<data::LoanInventoryItems<data::Sticker>>().value.value_or(std::vector<data::Sticker>()).size(),
                0u);
            EXPECT_EQ(Field<data::LastMatchID>().value + Field<data::LastFriendlyLobbyID>().value, "");
            EXPECT_EQ(Field<data::SeenLiveNotificationVersions>().value, "");
            EXPECT_EQ(data::PlayerPrefsKeyManager::Get_LastOngoingMatchId() + Field<data::ID>().value, newId);
            Restart();
            AwaitMainMenu();
        }
        EXPECT_TRUE(Contains(Field<data::StickerInventory>().value, "1"));
    }
}

TEST_F(ChangingAccountsTest, TheNextAccountIsAskedItsAgeAndPlaysAsItself) {
    auto& game = standIns.Companion<standin::game::GameFront>("game");
    backend.Lock()->players.Create("").Set("mobile_number", number);
    StartAsGuest();
    EXPECT_TRUE(game.IsConnected(1002));
    const auto answerAge = [this] {
        RunFor(3.1);
        Play({"newMatchButtonGameObject", "noButton"});
        // The buttons wait until the question has been read.
        RunFor(3);
        Play({"noButton", "Popup_GameMode/closeButton"});
    };
    answerAge();

    ServiceLocator::Find<server::UserAccountManager>().VerifyNormalAccountOTP(number, SendCode(number), {}, {});
    AwaitReplies();
    foundation::SceneController().RequestToChangeSceneToIntro();
    AwaitRestart();
    EXPECT_TRUE(game.IsConnected(1001));
    EXPECT_FALSE(game.IsConnected(1002));
    answerAge();
}

TEST_F(ChangingAccountsTest, WhoLogsOutOfALinkedAccountIsNotLedBackIntoItByARestart) {
    StartAsGuest();
    ASSERT_EQ(Post("sync-mobile-number-verify/", {{"mobile_number", number}, {"otp", SendCode(number)}}).status, 200);
    Play({"menuButton", "logout", "Popup_Message/cancel"});
    Player().WaitFor("mobileButton");
    Restart();
    Play({"guestButton", "confirm"});
    AwaitMainMenu();
    EXPECT_EQ(Field<data::ID>().value, "1002");
}

TEST_F(ChangingAccountsTest, TheStandInGuardsALinkedAccountAndItsProfile) {
    StartAsGuest();
    const auto link = [&](const std::string& code) {
        return Post("sync-mobile-number-verify/", {{"mobile_number", number}, {"otp", code}}).status;
    };
    const std::string code = SendCode(number);
    for (int miss = 0; miss < 5; ++miss) link("0000");
    EXPECT_EQ(link(code), 403);
    EXPECT_EQ(link(SendCode(number)), 200);
    EXPECT_EQ((*JsonNode::Parse(Post("signup/guest/", {{"device_id", Field<data::DeviceID>().value}}).body))["id"],
              1002);

    const std::pair<JsonNode, int> updates[] = {{{{"profile_name", "a\nb"}}, 400},
                                                {{{"profile_name", std::string(40, 'a')}}, 400},
                                                {{{"avatar", {{"current", "9"}}}}, 403},
                                                {{{"avatar", {{"current", "8"}}}}, 200}};
    for (const auto& [body, status] : updates) EXPECT_EQ(Post("1001/update/", body).status, status) << body.Dump();
}

}  // namespace
}  // namespace dezaz
