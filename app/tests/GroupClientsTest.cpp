// Three whole clients, each in a process of its own, through the life of one group.
#include "app/testing/PlayerSteps.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "social/hub/chat/model/SocialManager.h"

namespace dezaz::social {

namespace {

std::string OnlyGroup() {
    // "none" stands for no chats loaded, no group and more than one group alike, so a wait for a
    // group's line also proves that it is the only one.
    if (!GroupChats() || GroupChats()->ChatLists().size() != 1) return "none";
    const ChatCache& chat = GroupChats()->ChatLists().front();
    return Format("{}: {} ({})", chat.name, chat.lastMessage.message, chat.UnreadCount());
}

// Makes a plain function for each field, which can be handed to ComesToSay like the other
// questions.
template <class Field>
std::string StoredText() {
    return ToText(data::Field<Field>().value);
}

// The helpers run in the order they stand in. Each leaves what the next one needs: the group, its
// wallet, a third member, and a lobby for all three.
struct GroupClientsTest : testing::Test {
    // The popup's name goes before the button's, since several popups can be open with a button of
    // the same name.
    static void Close(RemoteClient& client, const std::string& popup) { client.Tap({popup + "/closeButton"}); }

    void MakeTheGroup() {
        for (RemoteClient* client : {&omid, &mina, &sara}) {
            steps::AwaitMenu(*client);
            client->Tap({"socialTab"});
        }
        steps::BecomeFriends(omid, mina);
        steps::FoundGroup(omid, "Owls", mina);
        steps::WriteInChat(omid, "hi");
        ASSERT_TRUE(mina.ComesToSay(OnlyGroup, "Owls: hi (0)"));
    }

    void DonateAndBuy() {
        mina.Tap({"openDonation", "gift_4", "confirm"});
        Close(mina, "Popup_Donation");
        // Mina gives and Omid is asked, so the 50 must have travelled from one client to the
        // other.
        ASSERT_TRUE(omid.ComesToSay(StoredText<data::GroupWallet>, "50"));
        omid.Tap({"openProfile", "openGroupShop", "bannersTab", "banner_3", "confirm"});
        // The banner costs 10 of the 50.
        ASSERT_TRUE(omid.ComesToSay(StoredText<data::GroupWallet>, "40"));
        omid.Tap({"saveLook"});
    }

    void LetAStrangerIn() {
        // The group is made private before Sara searches, so that her tap sends a request which
        // Omid has to accept.
        omid.Tap({"openSettings", "groupTypeDropDown", "خصوصی", "applySettings"});
        Close(omid, "Popup_GroupProfile");
        sara.Tap({"groupsTab", "findGroup"});
        sara.Fill("groupNameInputField", "owl");
        sara.Tap({"searchGroups", "GroupSearchSingleRow", "guestSectionPrivateGroup"});
        // The overlay stays until the answer, so the request has arrived when this tap gets through.
        Close(sara, "Popup_GroupProfile");
        omid.Tap({"AddMemberBtn", "GroupJoinRequestItem/accept"});
        Close(omid, "Popup_AddMember");
        Close(sara, "Popup_GroupSearch");
        steps::OpenGroupChat(sara, "Owls");
    }

    void MeetInALobby() {
        omid.Tap({"openMatches", "createLobby", "dangiDongiButton", "openLobbyButton"});
        mina.Tap({"joinLobby", "confirm"});
        // Sara backs out once and opens the list again, which shows that a cancelled join leaves
        // the lobby open to her.
        sara.Tap({"openMatches", "joinBtn", "cancel", "openMatches", "joinBtn", "confirm"});
        for (RemoteClient* client : {&omid, &mina, &sara}) client->AwaitShown("۳ / ۱۱");
    }

    // The backend comes first, as the address is read from it and the clients need the address.
    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid{backend, "Omid"}, mina{backend, "Mina"}, sara{backend, "Sara"};
};

TEST_F(GroupClientsTest, AGroupIsMadeFundedJoinedPlayedInAndDeleted) {
    // A failed ASSERT only leaves the helper it stands in; this wrapper ends the test as well,
    // before later steps tap at a screen that never came.
    ASSERT_NO_FATAL_FAILURE(MakeTheGroup());
    ASSERT_NO_FATAL_FAILURE(DonateAndBuy());
    ASSERT_NO_FATAL_FAILURE(LetAStrangerIn());
    ASSERT_NO_FATAL_FAILURE(MeetInALobby());

    omid.Restart();
    steps::AwaitMenu(omid);
    omid.Tap({"socialTab", "groupsTab"});
    steps::OpenGroupChat(omid, "Owls");
    // The restarted client must find the wallet as it was, 50 less the 10 for the banner.
    ASSERT_TRUE(omid.ComesToSay(StoredText<data::GroupWallet>, "40"));
    // The button named "cancel" is the one that goes through with leaving here, as the group is
    // gone afterwards.
    omid.Tap({"openProfile", "leaveGroup", "cancel"});
    EXPECT_TRUE(omid.ComesToSay(OnlyGroup, "none"));
}

}  // namespace

}  // namespace dezaz::social
