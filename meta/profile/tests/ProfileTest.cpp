/*
 * Plays through the profile card, the avatar choice and the name popup with simulated taps,
 * against a test backend. The fixture prepares a guest with a known record and leaves him in the
 * main menu. Tests then either open his own card through the menu or set up a card directly,
 * mostly for another player, and compare what is shown with the data store and with the requests
 * the backend received. AwaitReplies and RunFor let answers and animations finish before a check.
 */
#include "app/testing/ClientTest.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/profile/Popup_EditProfileName.h"
#include "meta/profile/Popup_Profile.h"
#include "server/request/testing/EventRecorder.h"

namespace dezaz::meta {
namespace {

using foundation::Popups;
using foundation::ServiceLocator;
using social::socialTabItemType;

struct ProfileTest : ClientTest {
    ProfileTest() {
        StartAsGuest();
        const int id = data::OwnPlayerId();
        // Changed on the backend, so the client has to restart before its own data shows these
        // numbers.
        for (const auto& [member, value] : {std::pair{"city_wins", 128}, {"dezaz_wins", 9}, {"cup", 3480}}) {
            backend.Lock()->players.Get(id).Set(member, value);
        }
        backend.Lock()->players.Get(id).Set("profile_theme", "gold");
        Restart();
        AwaitMainMenu();
        // The notices of a second visit.
        RunFor(0.5);
        Popups().CloseAllPopups();
    }

    void OpenOwnCard() {
        Player().Tap("playerAvatar");
        Player().WaitFor("editAvatar");
    }
    static Popup_Profile& OpenCard() { return *Popups().OpenPopup<Popup_Profile>(); }
    // Place counts from 0 among the children of the men's list, so 1 is the second avatar. The
    // list is opened first if another one is showing.
    void PickAvatar(int place) {
        RunFor(0.6);
        if (!IsShown("menAvatarContent")) Player().Tap("menUnSelectedBg");
        Player().Tap(Driver::PlaceOf(*Player().WaitFor("menAvatarContent").Children().at(place)));
        RunFor(0.4);
    }
    auto ShownAvatar() { return Get<SkeletonGraphic>("avatarSpine").Skeleton(); }
    // The waits cover the request and the closing of the popup. The popup may also stay open, as
    // it does for a name the player cannot pay for.
    void Rename(const std::string& name) {
        Player().Tap("editName");
        Player().Tap("inputName");
        Player().Type(name);
        SavePicture("Profile-name");
        Player().Tap("confirmName");
        AwaitReplies();
        RunFor(0.6);
    }
    static std::string OwnPath(std::string_view rest) {
        return Format("/api/player/{}/{}", data::Field<data::ID>().value, rest);
    }

    // The friends cases put 77 into the data store to make him a friend.
    Popup_Profile::OtherPlayer other{
        .ID = 77, .VelkorID = "VLK77", .AvatarId = "4", .ProfileName = "Sara_98 بی‌گناه"};
};

TEST_F(ProfileTest, TheOwnCardShowsTheRecordAndLeadsToAllAchievements) {
    // Created before the card opens, so that its closing is among the recorded events.
    const auto events = std::make_shared<server::EventRecorder>();
    OpenOwnCard();
    AwaitReplies();
    RunFor(3);
    SavePicture("Profile-own");
    EXPECT_EQ(Get<Label>("cityWins/count").Text(), "۱۲۸");
    EXPECT_EQ(Get<Label>("velkorId/id").Text(), "ID : " + data::Field<data::VelkorID>().value);
    EXPECT_EQ(Player().WaitFor("AchivementParent").ChildCount(), 3);
    EXPECT_FALSE(IsShown("reportOption"));

    Player().Tap("goldenNameToggleButton");
    AwaitReplies();
    EXPECT_EQ(backend.Requests(OwnPath("update/")).back().body["visible_name_theme"], true);

    Player().Tap("seeAllAchievements");
    Player().WaitFor("شهروند نمونه");
    AwaitReplies();
    RunFor(0.6);
    SavePicture("Profile-achievements");
    Player().Back();
    Player().Tap("closeButton");
    RunFor(0.6);
    EXPECT_EQ(std::ranges::count(events->Take(), "ProfilePopupClosedEvent"), 1);
}

TEST_F(ProfileTest, AnAvatarChangesOnlyWhenTheServerHasTakenIt) {
    OpenOwnCard();
    const auto worn = ShownAvatar();
    const size_t updates = backend.Requests(OwnPath("update/")).size();
    Player().Tap("editAvatar");
    PickAvatar(1);
    SavePicture("Profile-avatar");
    EXPECT_NE(ShownAvatar(), worn);
    Player().Back();
    RunFor(0.4);
    EXPECT_EQ(ShownAvatar(), worn);

    Player().Tap("editAvatar");
    RunFor(0.2);
    // The choice opens again with nothing picked, so there is nothing to confirm. The tap at the
    // button's place checks that a disabled button sends nothing.
    EXPECT_FALSE(Get<Button>("confirmAvatar").IsInteractable());
    Player().Tap(Driver::PlaceOf(Player().WaitFor("confirmAvatar")));
    AwaitReplies();
    EXPECT_EQ(backend.Requests(OwnPath("update/")).size(), updates) << "the cancelled pick was sent";

    // Just the next update is refused. The stored avatar stays "2", the choice stays open, and the
    // same pick sent again makes it "3".
    backend.AnswerOnce(OwnPath("update/"), standin::Reply::Refusal(500, "down"));
    PickAvatar(1);
    Player().Tap("confirmAvatar");
    AwaitReplies();
    EXPECT_EQ(data::Field<data::AvatarID>().value, "2");
    Player().WaitFor("خطا در بروزرسانی اطلاعات", 1);
    Player().Tap("confirmAvatar");
    Player().WaitFor("editName");
    EXPECT_EQ(data::Field<data::AvatarID>().value, "3");
}

TEST_F(ProfileTest, AfterSignUpAConfirmedAvatarClosesTheCard) {
    OpenOwnCard();
    Popups().GetPopup<Popup_Profile>()->OnEditAvatarButtonClick(true);
    PickAvatar(2);
    Player().Tap("confirmAvatar");
    Player().WaitUntilGone("Popup_Profile");
    EXPECT_EQ(data::Field<data::AvatarID>().value, "5");
}

TEST_F(ProfileTest, TheFirstChoiceIsOnlyReported) {
    std::vector<std::string> heard;
    OpenCard().Setup([&](const std::string& id) { heard.push_back(id); });
    PickAvatar(1);
    // The preset "1" is heard before any tap; place 1 in the list then gives "3".
    EXPECT_EQ(heard, (std::vector<std::string>{"1", "3"}));
    EXPECT_FALSE(IsShown("confirmAvatar") || IsShown("closeButton") || IsShown("velkorId"));
}

TEST_F(ProfileTest, OnlyAValidNameIsSent) {
    using namespace ProfileStaticTexts;
    // Lengths 0, 1 and 13 lie outside 2 to 12. The last two are 5 and 3 long and so fail by their
    // characters: a Persian digit and a hyphen.
    const std::pair<const char*, const char*> cases[] = {
        {"", ProfileNameLengthIsntCorrect},
        {"س", ProfileNameLengthIsntCorrect},
        {"abcdefghijklm", ProfileNameLengthIsntCorrect},
        {"سارا۲", ProfileNamePatternIsntCorrect},
        {"a-b", ProfileNamePatternIsntCorrect},
    };
    OpenOwnCard();
    Player().Tap("editName");
    Player().WaitFor("inputName");
    for (const auto& [name, problem] : cases) {
        Get<TextInput>("inputName").SetText(name);
        Player().Tap("confirmName");
        EXPECT_EQ(Get<Label>("errorText").Text(), problem) << name;
    }
    // Twelve UTF-16 units, the longest name allowed: six Persian ones with a tatweel among them, a
    // space and five Latin ones.
    Get<TextInput>("inputName").SetText("آرـمان Ab_12");
    Player().Tap("confirmName");
    AwaitReplies();
    EXPECT_EQ(backend.Requests(OwnPath("change/profile_name/")).size(), 2) << "the price, and one name";
    EXPECT_EQ(Get<Label>("profileName").Text(), "آرـمان Ab_12");
}

TEST_F(ProfileTest, ANameCostsItsPriceAndARefusedOneIsTakenBack) {
    OpenOwnCard();
    for (const char* name : {"رایگان", "دومی", "دومی"}) Rename(name);
    backend.AnswerOnce("POST " + OwnPath("change/profile_name/"), standin::Reply::Refusal(400, "invalid"));
    Rename("ناسزا");
    EXPECT_TRUE(IsShown("خطا در بروزرسانی اطلاعات"));
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
    // After the refusal both the label and the data store must hold the last accepted name.
    EXPECT_EQ(Get<Label>("profileName").Text(), "دومی");
    EXPECT_EQ(data::Field<data::ProfileName>().value, "دومی");

    Rename("سومی");
    EXPECT_EQ(Get<Label>("coinSection/label").Text(), "۰");
    // With 0 coins and a price above 0 the client's own check stops this name; the popup shows the
    // message and the card keeps the former name.
    Rename("بی پول");
    EXPECT_TRUE(IsShown("سکه کافی برای ویرایش نام ندارید"));
    EXPECT_EQ(Get<Label>("profileName").Text(), "سومی");
}

TEST_F(ProfileTest, ANameWhoseAnswerWasLostIsWornAndPaidFor) {
    OpenOwnCard();
    Rename("رایگان");
    // The backend carries the change out but its answers do not arrive, so the client has to find
    // out the new name and the new balance by itself.
    backend.LoseReplies("POST " + OwnPath("change/profile_name/"));
    Rename("دومی");
    const int playerId = data::OwnPlayerId();
    EXPECT_EQ(Get<Label>("profileName").Text(), "دومی");
    EXPECT_EQ(Get<Label>("coinSection/label").Text(), PersianNumber(backend.Lock()->holdings.Amount(playerId, "coin")));
}

TEST_F(ProfileTest, WithoutAPriceThereIsNoNamePopup) {
    backend.AnswerOnce(OwnPath("change/profile_name/"), standin::Reply::Refusal(500, "down"));
    OpenOwnCard();
    Player().Tap("editName");
    Player().WaitFor("اشکال در برقراری ارتباط با سرور. مجددا تلاش کنید");
    EXPECT_FALSE(IsShown("inputName") || data::Overlay().IsLoadingOverlayBeingShown());
}

TEST_F(ProfileTest, TheFriendActionsDependOnWhoItIsAndWhereHeWasTapped) {
    const struct {
        bool isFriend;
        std::optional<bool> isSearchable;
        bool notFromChat;
        std::optional<socialTabItemType> row;
        // Names of the visible buttons, each followed by a space, in the order in which the loop
        // below asks for them.
        std::string actions;
    } cases[] = {
        {false, {}, true, {}, "friendStatus "},
        {false, false, true, {}, ""},
        {false, true, true, socialTabItemType::Requests, ""},
        {false, false, true, socialTabItemType::PlayMate, "friendStatus "},
        {true, {}, false, {}, ""},
        {true, {}, true, socialTabItemType::Friend, "unfriendBtn btnPrivateChat "},
        {true, {}, true, {}, "unfriendBtn btnPrivateChat "},
    };
    for (const auto& given : cases) {
        Popups().CloseAllPopups();
        data::Field<data::Friends>().SetValue(given.isFriend ? std::vector{77} : std::vector<int>());
        other.IsSearchable = given.isSearchable;
        given.row ? OpenCard().Setup(other, nullptr, *given.row, {}, {})
                  : OpenCard().Setup(other, {}, {}, given.notFromChat);
        RunFor(0.6);
        std::string actions;
        for (const std::string action : {"friendStatus", "unfriendBtn", "btnPrivateChat"}) {
            if (IsShown(action)) actions += action + " ";
        }
        // given refers into the array, so the difference is the index of the failing case.
        EXPECT_EQ(actions, given.actions) << &given - cases;
    }
    SavePicture("Profile-other");
    // The last case left a friend's card open. This test made him a friend in the client's data
    // store alone, so the chat answers that they are not friends.
    Player().Tap("btnPrivateChat");
    Player().WaitFor("شما دوست نیستید.");
    Player().WaitUntilGone("Popup_Profile");
    EXPECT_THROW(OpenCard().Setup(other, nullptr, socialTabItemType::Group, {}, {}), Error);
}

TEST_F(ProfileTest, AFriendRequestTellsItsOutcome) {
    // An empty refusal stands for success. Of a refusal's fields detail wins over message unless
    // it is empty, and the bare text "timeout" gets the message about the connection.
    const std::pair<const char*, const char*> cases[] = {
        {"", "درخواست شما برای شخص مورد نظر ارسال شد"},
        {R"({"detail":"a","message":"b"})", "a"},
        {R"({"detail":"","message":"b"})", "b"},
        {"timeout", "خطا در برقراری ارتباط با سرور"},
    };
    const std::string path = "POST /api/player/friendship/request/";
    OpenCard().Setup(other, {}, {}, true);
    for (const auto& [refusal, message] : cases) {
        backend.AnswerOnce(path, *refusal ? standin::Reply(400, refusal) : standin::Reply());
        Player().Tap("friendStatus");
        Player().WaitFor("Popup_SocialMessage/message");
        EXPECT_EQ(Get<Label>("Popup_SocialMessage/message").Text(), message);
        Player().Tap("ok");
        Player().WaitUntilGone("Popup_SocialMessage");
    }
    EXPECT_EQ(backend.Requests(path).back().body, (JsonNode{{"player_id", "77"}}));
}

TEST_F(ProfileTest, AnotherPlayersCardStaysHisAndTakesOneReport) {
    OpenCard().Setup(other, {}, {}, true);
    // News of the own profile, with a card of another player open: OnEvent must ignore it and
    // leave his name.
    foundation::Events().Propagate(foundation::UserProfileWasUpdated(), nullptr);
    Player().Tap("reportOption");
    EXPECT_EQ(Get<Label>("profileName").Text(), other.ProfileName);

    Player().Tap("confirm");
    EXPECT_TRUE(data::Overlay().IsLoadingOverlayBeingShown());
    // Report waits 2 seconds under the overlay before the thanks appear.
    Player().WaitFor("با تشکر، گزارش شما پیگیری خواهد شد", 3);
    EXPECT_FALSE(IsShown("reportOption") || data::Overlay().IsLoadingOverlayBeingShown());
}

}  // namespace
}  // namespace dezaz::meta
