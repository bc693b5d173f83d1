#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Dropdown.h"
#include "social/groups/search/GroupSearchSingleRow.h"
#include "social/groups/tests/GroupPopupsTest.h"

namespace dezaz::social {

namespace {

namespace Texts = GroupStaticTexts;

struct GroupManagingTest : GroupPopupsTest {
    // Gives one character for each section in the order of the list, x for shown and - for hidden:
    // "xx---" means that the owner and member sections are shown.
    std::string Sections() {
        std::string shown;
        for (const char* section : {"ownerSection", "memberSection", "guestSectionPublicGroup",
                                    "guestSectionPrivateGroup", "guestSectionPrivateGroupClose"})
            shown += IsShown(section) ? "x" : "-";
        return shown;
    }
    void ChooseForMate(std::string_view item) {
        // The long press opens the menu of the mate's row, and the item is then chosen from it.
        Player().Hold(NameOf(mate), 0.5);
        Play({item});
    }
    static size_t FoundCount() { return Scene::FindAll<GroupSearchSingleRow>().size(); }
};

TEST_F(GroupManagingTest, AGroupIsMadeOnceWithItsAvatarAndFriendsOrRefusedWithAReason) {
    const std::string create = "POST /api/social/group/";
    Befriend(2);
    const int gems = data::Wallet().AmountOf("gem");
    Press(Identifiers::GroupBtn::CreateGroupInGroupTab);
    Play({NameOf(mate), "createGroup"});
    AwaitShown(Texts::NameShouldNotBeEmpty);
    Fill("nameInput", " ");
    Play({"createGroup"});
    AwaitShown("نام گروه معتبر نیست.");

    Get<TextInput>("nameInput").SetText("یاران");
    Player().Tap(Driver::PlaceOf(*Player().WaitFor("avatars").Children().at(2)));
    // Clicks twice without a pause; the group must still be made once.
    Get<Button>("createGroup").Click();
    Get<Button>("createGroup").Click();
    Player().WaitUntilGone("Popup_GroupCreation");
    AwaitReplies();
    // Four clicks lead to two requests: the empty name is stopped before sending, the blank one is
    // refused by the server, and the double click counts once.
    ASSERT_EQ(Sent(create), 2u);
    // The third avatar goes out as id 3, and the friend chosen before the first refusal is still
    // selected.
    EXPECT_EQ(backend.Requests(create).back().text, R"({"name":"یاران","info":"","avatar_id":"3","player_ids":[102]})");
    EXPECT_EQ(data::Wallet().AmountOf("gem"), gems - 20);

    // Leaves 19 gems, one short of the price of 20. The player is sent to the shop and no third
    // request goes out.
    data::Wallet().Withdraw("gem", gems - 20 - 19);
    Press(Identifiers::GroupBtn::CreateGroupInGroupTab);
    Fill("nameInput", "دومی");
    Play({"createGroup"});
    AwaitShown(Texts::GoToShopAndBuyGem);
    Play({Texts::OkeOke});
    EXPECT_EQ(Sent(create), 2u);
    EXPECT_EQ(data::Field<data::WentToShopFromGroup>().value, 1);
}

TEST_F(GroupManagingTest, ASearchChecksTheNumberShowsBatchesAndLeadsIntoAGroup) {
    for (int more = 0; more < 24; ++more) standin::GroupBook(*backend.Lock()).Found(founder, "شب‌نشینان");
    const auto search = [&](const std::string& name, const std::string& number) {
        Player().WaitFor("groupNameInputField");
        Get<TextInput>("groupNameInputField").SetText(name);
        Get<TextInput>("groupIdInputField").SetText(number);
        Play({"searchGroups"});
        AwaitReplies();
    };
    Press(Identifiers::GroupBtn::SearchInGroupTab);
    search("شب", "g-0000001");
    AwaitShown("errorMessageForInvalidGroupId");
    // A malformed number is refused on the spot, without a search request.
    EXPECT_EQ(Sent("/api/social/group/search/"), 0u);
    search("روز", "");
    AwaitShown("Popup_GroupSearch/errorMessage");
    search("شب", "");
    // The 24 groups made above and one more match. They appear in batches of ten, so the count
    // goes 10, 20, 25, and then the button for more disappears.
    for (const size_t shown : {10u, 20u}) {
        EXPECT_EQ(FoundCount(), shown);
        Play({"results/viewMore"});
    }
    EXPECT_EQ(FoundCount(), 25u);
    EXPECT_FALSE(IsShown("results/viewMore"));

    search("", Format("G-000000{}", group));
    EXPECT_EQ(FoundCount(), 1u);
    Play({"GroupSearchSingleRow", "guestSectionPublicGroup"});
    AwaitShown("leaveGroup");
    EXPECT_EQ(RoleOf(me), Role::Member);
}

TEST_F(GroupManagingTest, TheProfileOffersWhatFitsRoleAndPolicy) {
    const struct {
        Role role;
        std::string policy, sections;
    } cases[] = {
        {Role::Outsider, "open", "--x--"},  {Role::Outsider, "request_only", "---x-"},
        {Role::Outsider, "close", "----x"}, {Role::Member, "open", "-x---"},
        {Role::Admin, "close", "xx---"},    {Role::Owner, "open", "xx---"},
    };
    for (const auto& [role, policy, sections] : cases) {
        // The player starts as an outsider and nothing here turns him back into one, so the
        // outsider cases must stay ahead of the others in the table.
        if (role != Role::Outsider) Become(role);
        Store("join_member_state", policy);
        OpenProfile();
        EXPECT_EQ(Sections(), sections);
    }
    // The player owns the first group by now, so a new one is needed to see hidden members as an
    // outsider.
    group = standin::GroupBook(*backend.Lock()).Found(founder, "پنهان");
    Store("hide_members", true);
    OpenProfile();
    EXPECT_TRUE(IsShown("HideMemberView"));
    EXPECT_FALSE(ManagesOpenGroup());
}

TEST_F(GroupManagingTest, ARequestToJoinIsOnlyAnnouncedWhenTheServerHasIt) {
    Store("join_member_state", "close");
    OpenProfile();
    Play({"guestSectionPrivateGroupClose"});
    AwaitShown(Texts::GroupIsClosed);
    // A closed group is explained without sending a request.
    EXPECT_EQ(Sent(Path("send_join_request/")), 0u);

    Store("join_member_state", "request_only");
    OpenProfile();
    // The server's own message is shown for the refusal, and the confirmation waits for the second
    // try, which succeeds.
    backend.AnswerOnce(Path("send_join_request/"), standin::Reply(400, R"({"message":"نشد"})"));
    Play({"guestSectionPrivateGroup"});
    AwaitShown("نشد");
    EXPECT_FALSE(IsShown(Texts::YourRequestHasBeenSent));
    Play({"guestSectionPrivateGroup"});
    AwaitShown(Texts::YourRequestHasBeenSent);
}

TEST_F(GroupManagingTest, TheOwnerPromotesNamesDemotesAndKicksWithoutDoublingRows) {
    Become(Role::Owner);
    Store("xp", 300);
    OpenProfile();
    ChooseForMate("ارتقا");
    AwaitShown(Texts::AdminMessage);
    ChooseForMate("لقب دادن");
    // The second nickname replaces the first, which shows that naming can be repeated.
    for (const char* nickname : {"اولی", "دومی"}) {
        Player().WaitFor("nicknameInput");
        Get<TextInput>("nicknameInput").SetText(nickname);
        Play({"giveNickname"});
        AwaitReplies();
        EXPECT_EQ(Stored("members")[ToText(mate)]["nickname"].AsString(), nickname);
    }
    Player().Back();
    // Founder, mate and player make three rows; promoting and naming must update the mate's row
    // rather than add one.
    EXPECT_EQ(Get<RecyclingListView>("membersContent").Count(), 3);
    ChooseForMate("تنزیل");
    AwaitShown(Texts::DemotedMember);
    EXPECT_EQ(RoleOf(mate), Role::Member);
    ChooseForMate("اخراج");
    AwaitShown(Texts::KickedMember);
    EXPECT_EQ(Get<RecyclingListView>("membersContent").Count(), 2);
    Play({NameOf(founder)});
    AwaitShown("Popup_Profile");
}

TEST_F(GroupManagingTest, AnAdminMayDoNothingToTheOwnerAndAFriendsChatLiesOverNoPopup) {
    Befriend(2);
    Become(Role::Admin);
    OpenTab("groupsTab");
    OpenProfile();
    Player().Hold(NameOf(mate), 0.5);
    AwaitShown("اخراج");
    Player().Back();
    // The same long press that opened the menu on the mate opens the profile on the owner, where
    // kicking is not offered.
    Player().Hold(NameOf(founder), 0.5);
    AwaitShown("Popup_Profile");
    EXPECT_FALSE(IsShown("اخراج"));

    Play({"btnPrivateChat"});
    AwaitShown("PrivateChatView");
    // Opening the chat has to close both the group's profile and the player's, or they would lie
    // over it.
    Player().WaitUntilGone("Popup_GroupProfile");
    EXPECT_FALSE(IsShown("Popup_Profile"));
}

TEST_F(GroupManagingTest, SettingsSendNameAvatarAndRulesAndSucceedOnlyAfterTheAnswer) {
    Become(Role::Admin);
    Store("minimum_cup", 250);
    OpenProfile();
    Play({"openSettings", "isSearchable"});
    // The notice says that the group has not reached level 1 yet, so this switch is refused.
    AwaitShown("گروه شما هنوز به سطح ۱ نرسیده است.");
    EXPECT_FALSE(IsShown("deleteButton"));
    Play({"hideMembers", "groupTypeDropDown"});
    // Going back closes the open dropdown but not the settings, which the next line goes on using.
    Player().Back();
    EXPECT_FALSE(IsShown("خصوصی"));
    Play({"groupTypeDropDown", "خصوصی", "changeAvatar"});
    RunFor(1);
    Player().Tap(Driver::PlaceOf(*Player().WaitFor("avatars").Children().at(3)));
    Play({"confirmAvatar", "rename"});
    Fill("newName", "نو");
    const int coins = data::Wallet().AmountOf("coin");
    // Leaves 199 coins, one short of the 200 that a new name costs, so the name is refused until
    // one more is deposited.
    data::Wallet().Withdraw("coin", coins - 199);
    Play({"confirmName"});
    AwaitShown(Texts::NotEnoughCoins);
    data::Wallet().Deposit("coin", 1);
    Play({"confirmName"});

    FailOnce(Path("update_settings/"));
    Play({"applySettings"});
    AwaitShown("خطا در بروزرسانی گروه");
    EXPECT_FALSE(IsShown(Texts::SuccesfullyChangedSetting));
    // The server applies the settings, but its answer is lost. Applying again must succeed without
    // a second charge: the balance is the same before and after it.
    backend.LoseReplies(Path("update_settings/"));
    Play({"applySettings"});
    AwaitReplies();
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins - 200);
    Play({"applySettings"});
    Player().WaitUntilGone("Popup_GroupSetting");
    AwaitShown(Texts::SuccesfullyChangedSetting);
    EXPECT_EQ(backend.Requests(Path("update_settings/")).back().text,
              R"({"name":"نو","image":104,"info":"","is_searchable":true,"hide_members":true,"minimum_cup":250,)"
              R"("join_member_state":"request_only"})");
    EXPECT_EQ(TextOf("Popup_GroupProfile/groupName"), "نو");
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins - 200);
}

TEST_F(GroupManagingTest, LeavingAndDeletingNeedNoChatAndShowTheirFailures) {
    Become(Role::Member);
    OpenProfile();
    FailOnce(Path("leave/"));
    Play({"leaveGroup", Texts::Okay});
    AwaitShown(Texts::Error);
    // Saying no sends nothing, so the two requests counted are the failed one and the last.
    Play({"leaveGroup", Texts::No, "leaveGroup", Texts::Okay});
    Player().WaitUntilGone("Popup_GroupProfile");
    EXPECT_EQ(Sent(Path("leave/")), 2u);
    EXPECT_EQ(RoleOf(me), Role::Outsider);

    Become(Role::Owner);
    OpenProfile();
    FailOnce(Path());
    // For the owner the same button deletes the group, hence the message about a failed deletion.
    Play({"leaveGroup", Texts::Okay});
    AwaitShown(Texts::FailDeletedGroup);
    Play({"openSettings", "deleteButton"});
    // This failure hits the invitations, not the deletion, so the success must still be announced.
    FailOnce("/api/social/group/received_invitations/");
    Play({Texts::Okay});
    Player().WaitUntilGone("Popup_GroupProfile");
    AwaitShown(Texts::SuccesfullyDeletedGroup);
    EXPECT_FALSE(IsShown("Popup_GroupSetting"));
}

TEST_F(GroupManagingTest, WhatTheServerDidUnheardIsShownAndNotDoneTwice) {
    OpenProfile();
    // The server lets the player in, but the client does not hear of it. The profile has to find
    // the membership and offer leaving.
    backend.LoseReplies(Path("send_join_request/"));
    Play({"guestSectionPublicGroup"});
    AwaitShown("leaveGroup");
    backend.LoseReplies(Path("leave/"));
    Play({"leaveGroup", Texts::Okay});
    Player().WaitUntilGone("Popup_GroupProfile");
    EXPECT_EQ(RoleOf(me), Role::Outsider);

    const std::string create = "POST /api/social/group/";
    const int gems = data::Wallet().AmountOf("gem");
    backend.LoseReplies(create);
    Press(Identifiers::GroupBtn::CreateGroupInGroupTab);
    Fill("nameInput", "یاران");
    Play({"createGroup"});
    Player().WaitUntilGone("Popup_GroupCreation");
    AwaitReplies();
    // The answer to the creation was lost as well, yet the popup closes and the price of 20 gems
    // is taken once.
    EXPECT_EQ(data::Wallet().AmountOf("gem"), gems - 20);

    Become(Role::Owner);
    OpenProfile();
    backend.LoseReplies("DELETE " + Path());
    Play({"leaveGroup", Texts::Okay});
    AwaitShown(Texts::SuccesfullyDeletedGroup);
    Player().WaitUntilGone("Popup_GroupProfile");
}

}  // namespace

}  // namespace dezaz::social
