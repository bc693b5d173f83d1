// Three whole clients, each in a process of its own, through the life of one group.
#include "app/testing/RemoteClient.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "social/groups/tab/GroupTabItem.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

namespace {

std::string GroupSocket() {
    return Scene::Name() == "Meta" && SocialSocket().Connected() ? "up" : "down";
}

std::string OnlyGroup() {
    if (!GroupChats() || GroupChats()->ChatLists().size() != 1) return "none";
    const ChatCache& chat = GroupChats()->ChatLists().front();
    return Format("{}: {} ({})", chat.name, chat.lastMessage.message, chat.UnreadCount());
}

template <class Field>
std::string StoredText() {
    return ToText(data::Field<Field>().value);
}

// A tap is turned away while the chat is being repaired, so it is repeated as a player would.
std::string TryToOpenTheChat() {
    if (Driver::IsShown("GroupChatView")) return "open";
    const auto* row = Scene::Find<GroupTabItem>();
    if (row && !Driver::IsShown("accept") && !data::Overlay().IsLoadingOverlayBeingShown())
        row->GetObject().GetComponent<Button>()->Click();
    return "closed";
}

struct GroupClientsTest : testing::Test {
    static void Write(RemoteClient& client, const std::string& text) {
        client.Fill("inputField", text);
        client.Tap({"send"});
    }
    static void Close(RemoteClient& client, const std::string& popup) { client.Tap({popup + "/closeButton"}); }

    void MakeTheGroup() {
        for (RemoteClient* client : {&omid, &mina, &sara}) {
            ASSERT_TRUE(client->ComesToSay(GroupSocket, "up"));
            client->Tap({"socialTab"});
        }
        omid.Tap({"addFriend"});
        omid.Fill("velkorIdInput", mina.Ask(StoredText<data::VelkorID>));
        omid.Tap({"sendRequest", "ok"});
        mina.Tap({"accept"});
        ASSERT_TRUE(omid.ComesToSay([] { return ToText(data::Field<data::Friends>().value.size()); }, "1"));

        omid.Tap({"groupsTab", "newGroup", "GroupFriendSingleRow"});
        omid.Fill("nameInput", "Owls");
        omid.Tap({"createGroup"});
        ASSERT_TRUE(omid.ComesToSay(TryToOpenTheChat, "open"));
        mina.Tap({"groupsTab", "GroupTabItem/accept"});
        ASSERT_TRUE(mina.ComesToSay(TryToOpenTheChat, "open"));
        Write(omid, "hi");
        ASSERT_TRUE(mina.ComesToSay(OnlyGroup, "Owls: hi (0)"));
    }

    void DonateAndBuy() {
        mina.Tap({"openDonation", "gift_4", "confirm"});
        Close(mina, "Popup_Donation");
        ASSERT_TRUE(omid.ComesToSay(StoredText<data::GroupWallet>, "50"));
        omid.Tap({"openProfile", "openGroupShop", "bannersTab", "banner_3", "confirm"});
        ASSERT_TRUE(omid.ComesToSay(StoredText<data::GroupWallet>, "40"));
        omid.Tap({"saveLook"});
    }

    void LetAStrangerIn() {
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
        ASSERT_TRUE(sara.ComesToSay(TryToOpenTheChat, "open"));
    }

    void MeetInALobby() {
        omid.Tap({"openMatches", "createLobby", "dangiDongiButton", "openLobbyButton"});
        mina.Tap({"joinLobby", "confirm"});
        sara.Tap({"openMatches", "joinBtn", "cancel", "openMatches", "joinBtn", "confirm"});
        for (RemoteClient* client : {&omid, &mina, &sara})
            ASSERT_TRUE(client->ComesToSay([] { return ToText(Driver::IsShown("۳ / ۱۱")); }, ToText(true)));
    }

    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid{backend, "Omid"}, mina{backend, "Mina"}, sara{backend, "Sara"};
};

TEST_F(GroupClientsTest, AGroupIsMadeFundedJoinedPlayedInAndDeleted) {
    ASSERT_NO_FATAL_FAILURE(MakeTheGroup());
    ASSERT_NO_FATAL_FAILURE(DonateAndBuy());
    ASSERT_NO_FATAL_FAILURE(LetAStrangerIn());
    ASSERT_NO_FATAL_FAILURE(MeetInALobby());

    omid.Restart();
    ASSERT_TRUE(omid.ComesToSay(GroupSocket, "up"));
    omid.Tap({"socialTab", "groupsTab"});
    ASSERT_TRUE(omid.ComesToSay(TryToOpenTheChat, "open"));
    ASSERT_TRUE(omid.ComesToSay(StoredText<data::GroupWallet>, "40"));
    omid.Tap({"openProfile", "leaveGroup", "cancel"});
    EXPECT_TRUE(omid.ComesToSay(OnlyGroup, "none"));
}

}  // namespace

}  // namespace dezaz::social
