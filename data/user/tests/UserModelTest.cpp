#include "data/store/DataFields.h"
#include "data/user/tests/UserTest.h"
#include "data/user/xp/PlayerXpService.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManager.h"
#include "server/account/UserAccountManager.h"

using namespace dezaz;
using namespace dezaz::data;

namespace {

// Keeps the number of outcomes and their order in one string: a success followed by a failure
// reads "+-".
struct UpdateCounter final : Object,
                             UserModelUpdateSuccessNotifierSecondaryPort,
                             UserModelUpdateFailureNotifierSecondaryPort {
    void NotifyUpdateSuccess(const UserAttributes&) override { heard += "+"; }
    void NotifyUpdateFailure(const RequesterResult&) override { heard += "-"; }

    std::string heard;
};

class UserModelTest : public UserTest {
protected:
    UserModelTest() {
        // The base constructor has already built the root, so the services can be found here.
        Find<UserModelUpdateSuccessNotifierService>().RegisterListener(&outcomes);
        Find<UserModelUpdateFailureNotifierService>().RegisterListener(&outcomes);
    }

    // The classes by their first letter after "User": Identification, Cosmetic, Profile and progression (x).
    static std::string Order(const UserAttributes& attributes) {
        std::string order;
        // Index 4 is the letter after "User". Progression needs its own sign, since it would give
        // the same P as the profile.
        for (const auto& attribute : attributes)
            order += TypeOf(*attribute).IsA<UserProgression>() ? 'x' : TypeOf(*attribute).Name()[4];
        return order;
    }
    static std::string Order() { return Order(Find<UserModelAttributeFetcherService>().FetchAllAttributes()); }

    // Joins each POST's path, cut after the player's id, to its body, so that one comparison
    // covers the order, the target and the content of the requests.
    std::string Posted() const {
        std::string posted;
        for (const auto& request : backend.Requests()) {
            if (request.method == "POST") posted += request.path.substr(Path("").size()) + request.body.Dump();
        }
        return posted;
    }

    UpdateCounter outcomes;
};

TEST_F(UserModelTest, LoadingBuildsTheModelAndTellsTheXpSystem) {
    EXPECT_EQ(Order(), "");
    LoadProfileWith({{"profile_theme", {{"slug", "gold"}}},
                     {"avatar", nullptr},
                     {"frame", "f"},
                     {"maturity", 120},
                     {"maturity_level", {{"id", 3}, {"index", 2}, {"start_maturity", 100}}}});

    EXPECT_EQ(Order(), "IPCx");
    // The cosmetics are asked for first, yet the profile comes first: the result follows the order
    // of the model, not of the question.
    EXPECT_EQ(Order(Find<UserModelAttributeFetcherService>().Fetch(KindsOf<UserCosmeticImplementation, UserProfile>())),
              "PC");
    EXPECT_EQ(Mine<UserProfile>()->GetTheme(), "gold");
    // The null avatar makes no asset, which leaves the frame alone.
    EXPECT_EQ(Mine<UserCosmetic>()->GetUserAssetsOfTypes(KindsOf<UserAsset>()).size(), 1u);
    EXPECT_EQ(Mine<UserCosmetic>()->GetUserAssetsOfTypes(KindsOf<UserFrameAsset>()).at(0)->GetImageID(), "f");

    // A level without an index gives no experience data. The service then keeps the 120 of the
    // earlier load and does not take the new 5.
    LoadProfileWith({{"maturity", 5}, {"maturity_level", {{"id", 3}, {"index", nullptr}}}});
    EXPECT_FALSE(Mine<UserProgression>()->GetXpData());
    EXPECT_EQ(Find<data::IPlayerXpService>().GetPlayerXpData().value().CurrentXp, 120);
}

TEST_F(UserModelTest, AFailedLoadKeepsTheModel) {
    LoadProfileWith({{"profile_name", "sara"}});
    // The first reply is refused by the server; the second arrives but has text where the id
    // belongs. Both must end in the failure callback and leave the name as it was.
    for (const standin::Reply& reply :
         {standin::Reply::Refusal(400, "no"), standin::Reply(JsonNode{{"id", "unreadable"}})}) {
        backend.AnswerOnce(Path(""), reply);
        std::string heard;
        Find<UserModelDataGetterRequestService>().SendUserDataGetterRequest([&] { heard += "+"; },
                                                                            [&] { heard += "-"; });
        AwaitReplies();
        EXPECT_EQ(heard, "-");
        EXPECT_EQ(Mine<UserProfile>()->GetName(), "sara");
    }
    EXPECT_TRUE(WasLogged("[UserModel]: Get Profile Failed: "));
}

TEST_F(UserModelTest, AFullWipeTakesTheModelWithItAndNoLateReplyBringsItBack) {
    Resources::Define("Scenes/PhoneSignupVerification", "<Scene><PopupCanvas/></Scene>");
    // The level gives the experience service something to forget.
    LoadProfileWith({{"maturity_level", {{"id", 3}, {"index", 2}, {"start_maturity", 100}}}});
    std::string heard;
    // Both requests are still waiting when the wipe comes. Each must report failure, hence "--",
    // and neither may fill the model afterwards.
    Find<UserModelDataGetterRequestService>().SendUserDataGetterRequest([&] { heard += "+"; }, [&] { heard += "-"; });
    Find<server::UserAccountManager>().GetThisUserProfile([&] { heard += "+"; }, [&] { heard += "-"; });

    Find<foundation::ApplicationManager>().WipeAllDataAndRestartTheGame();
    AwaitReplies();

    EXPECT_EQ(heard, "--");
    EXPECT_EQ(Order(), "");
    EXPECT_EQ(Field<ID>().value, "");
    EXPECT_EQ(Field<AccessToken>().value, "");
    EXPECT_FALSE(Find<data::IPlayerXpService>().GetPlayerXpData());
}

TEST_F(UserModelTest, AnUpdateSendsTheNameThenTheCosmeticsAndReplacesThem) {
    LoadProfileWith({});
    // The cosmetics are handed over first, but the name is posted first. Both requests together
    // report one success.
    Update({Wearing("7", "gold"), Named("sara")});

    EXPECT_EQ(Posted(),
              R"(change/profile_name/{"profile_name":"sara"}update/{"avatar":{"current":"7"},"frame":"gold"})");
    EXPECT_EQ(outcomes.heard, "+");
    // From "IPCx" the replaced profile and cosmetics are taken out, leaving "Ix", and the new ones
    // follow in the order given to Update.
    EXPECT_EQ(Order(), "IxCP");
    EXPECT_EQ(Mine<UserProfile>()->GetName(), "sara");
}

TEST_F(UserModelTest, WhenEitherRequestIsRefusedThePlayerIsToldAndTheOldValuesStand) {
    LoadProfileWith({{"profile_name", "old"}});
    // In the second round the name request has already been accepted when the cosmetics are
    // refused, and the model must still keep the old name.
    for (const char* refused : {"change/profile_name/", "update/"}) {
        backend.AnswerOnce(Path(refused), standin::Reply::Refusal(400, "no"));
        Update({Named("new"), Wearing("7")});
        // Emptying the string lets the second round start afresh.
        EXPECT_EQ(std::exchange(outcomes.heard, ""), "-") << refused;
        EXPECT_EQ(Mine<UserProfile>()->GetName(), "old") << refused;
        EXPECT_EQ(Order(), "IPCx") << refused;
    }
    Driver(*engine).WaitFor(refusalToast, 1);
}

TEST_F(UserModelTest, WhatAsksNothingOfTheServerSendsNothing) {
    LoadProfileWith({});
    Update({});
    // An empty name and a progression give nothing to send, so neither success nor failure is
    // reported.
    Update({Named(""), std::make_shared<UserProgressionImplementation>(id, 9)});
    EXPECT_EQ(outcomes.heard, "");

    // Applying changes the model and reports success without a request. The profile moves to the
    // end, while the tag adds no entry.
    Find<UserModelUpdaterService>().ApplyUserAttributes(
        {Named("known"), std::make_shared<UserTagImplementation>(id, "t", false, nullptr)});
    EXPECT_EQ(outcomes.heard, "+");
    EXPECT_EQ(Order(), "ICxP");
    EXPECT_EQ(Posted(), "");
}

TEST_F(UserModelTest, AVerifiedNumberCountsAtOnceButOnlyForItsAccount) {
    auto& checker = Find<UserPhoneNumberCheckerService>();
    LoadProfileWith({{"mobile_number", nullptr}});
    EXPECT_FALSE(checker.HasPhoneNumber());
    // The mark counts without another load of the profile.
    checker.MarkPhoneNumberAsSet();
    EXPECT_TRUE(checker.HasPhoneNumber());

    // Later paths and loads use this id, so it must follow the new player. The mark made for the
    // first one must not carry over.
    id = SignInNewPlayer();
    EXPECT_FALSE(checker.HasPhoneNumber());
    LoadProfileWith({{"mobile_number", "09120000000"}});
    EXPECT_TRUE(checker.HasPhoneNumber());
}

}  // namespace
