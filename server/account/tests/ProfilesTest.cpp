/*
 * Checks how a player's own profile is edited and how profiles are read, by comparing the text
 * that the callbacks gathered. Edits are followed from the request's body through the stored
 * fields and the announced event to the player's record on the backend. Reading covers a reply
 * without a player, another player's cached profile under a moved clock, and the difference
 * between absent and null members.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/user/services/UserServices.h"
#include "engine/loop/Time.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/ProfileRequests.h"
#include "server/account/tests/AccountCallsTest.h"
#include "server/request/testing/EventRecorder.h"

namespace dezaz::server {
namespace {

using namespace data;
using ProfilesTest = AccountCallsTest;

TEST_F(ProfilesTest, EditsSendOnlyWhatChangesAndAreAnnounced) {
    SignIn();
    EventRecorder events;
    Accounts().ChangeAvatarIDAndProfileName("سارا", "", ok, fail);
    EXPECT_EQ(Heard(), "ok");
    // The empty avatar argument means no change, so the body must not mention it.
    EXPECT_EQ(LastAsked().text, R"({"profile_name":"سارا"})");
    EXPECT_EQ(Field<ProfileName>().value, "سارا");
    EXPECT_EQ(events.Take().back(), "UserProfileWasUpdated");

    Accounts().ChangeUserProfileAgeRange(2, ok, fail);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_EQ(LastAsked().text, R"({"age_range":2})");
}

TEST_F(ProfilesTest, TheSignUpsNameIsFreeAndEachStepSucceedsOnce) {
    const int id = SignIn();
    Accounts().SignUpUserNameProfile("سارا", ok, fail);
    Accounts().SignUpUserAvatarProfile("3", ok, fail);
    EXPECT_EQ(Heard(), "okok");
    EXPECT_EQ(backend.Lock()->players.Get(id)["avatar"]["current"].AsString(), "3");
    Accounts().SendGetChangeProfileRequest([&](int cost) { tell(ToText(cost)); }, fail);
    // Setting the first name was free, but the price asked for the next change is already 1000.
    EXPECT_EQ(Heard(), "1000");
}

TEST_F(ProfilesTest, ARenamingRequestChangesTheNameOnTheBackend) {
    const int id = SignIn();
    // Covers the price of a change, 1000 coins.
    backend.Lock()->holdings.Grant(id, {{"coin", 1000}});
    std::make_shared<EditProfileNameRequest>(ToText(id), "سارا")->SendRequest({}, tell);
    AwaitReplies();
    EXPECT_EQ(backend.Lock()->players.Get(id)["profile_name"].AsString(), "سارا");
}

TEST_F(ProfilesTest, RenamingAndLinkingANumberReachTheUserModel) {
    using foundation::ServiceLocator;
    const int id = SignIn();
    // The model is loaded before the number is linked, so the check at the end depends on the link
    // reaching a model that already exists.
    ServiceLocator::Find<UserModelDataGetterRequestService>().SendUserDataGetterRequest({}, fail);
    AwaitReplies();
    Accounts().SendEditProfileNameRequest("سارا");
    // No reply has been awaited since the call: the new name is stored at once, ahead of the
    // backend's answer.
    EXPECT_EQ(Field<ProfileName>().value, "سارا");
    Accounts().SendSyncMobileRequest(number, "sms", ok, tell);
    EXPECT_EQ(Heard(), "ok");
    Accounts().SendSyncMobileVerifyRequest(number, CodeFor(number), ok, tell);
    EXPECT_EQ(Heard(), "ok");

    EXPECT_EQ(backend.Lock()->players.Get(id)["profile_name"].AsString(), "سارا");
    EXPECT_TRUE(ServiceLocator::Find<UserPhoneNumberCheckerService>().HasPhoneNumber());
}

TEST_F(ProfilesTest, AReplyThatNamesNoPlayerLeavesTheAccountAlone) {
    const std::string id = ToText(SignIn());
    backend.AnswerOnce("/api/player/" + id + "/", {});
    Accounts().GetThisUserProfile(ok, fail);
    EXPECT_EQ(Heard(), "fail");
    // Storing such a reply as it stands would overwrite the id with nothing.
    EXPECT_EQ(Field<ID>().value, id);
}

TEST_F(ProfilesTest, AnotherPlayersProfileIsKeptForTwoHoursAlsoAcrossARestart) {
    SignIn();
    const std::string id = ToText(CreateOtherPlayer("profile_name", "رضا"));
    std::vector<OtherUserProfileDataStructure> read;
    // Moves the clock on, reads the profile and returns how many requests for it the backend has
    // seen in all, so an unchanged count means that the kept copy answered.
    const auto readAfter = [&](double minutes) {
        Time::SetUtcNow(Time::UtcNow() + TimeSpan::FromMinutes(minutes));
        Accounts().GetOtherUserProfile([&](const auto& profile) { read.push_back(profile); }, fail, id, true);
        AwaitReplies();
        EXPECT_FALSE(Overlay().IsLoadingOverlayBeingShown());
        return backend.Requests("/api/player/" + id + "/").size();
    };
    EXPECT_EQ(readAfter(0), 1);
    RestartClient();
    // 118 minutes after the first read the kept profile still serves, even in a restarted client.
    // 4 more make 122, past the 120, and the count goes to 2.
    EXPECT_EQ(readAfter(118), 1);
    EXPECT_EQ(readAfter(4), 2);
    EXPECT_EQ(read.at(0).ProfileName, "رضا");
    EXPECT_EQ(read.at(1), read.at(0));
}

TEST_F(ProfilesTest, APublicProfileTellsNullFromMissing) {
    // Absent members take defaults (0, an empty tag, searchable), while an explicit null gives an
    // empty optional, so that it can be told from 0 or an empty tag.
    const auto missing = OtherUserProfileResponseData(JsonNode::Object()).GetOtherProfileData();
    EXPECT_EQ(missing.MaturityLevel, 0);
    EXPECT_EQ(missing.ClanTagName, "");
    EXPECT_EQ(missing.IsSearchable, true);
    const auto nulls =
        OtherUserProfileResponseData({{"maturity_level", nullptr}, {"clan", nullptr}}).GetOtherProfileData();
    EXPECT_FALSE(nulls.MaturityLevel);
    EXPECT_FALSE(nulls.ClanTagName);
}

}  // namespace
}  // namespace dezaz::server
