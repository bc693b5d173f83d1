// Three whole clients, each in a process of its own, and nine agents, from an invitation to the table.
#include "app/testing/PlayerSteps.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"
#include "meta/friendly/LobbyRequests.h"
#include "meta/friendly/Popup_Lobby.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::meta {
namespace {

using steps::AwaitMenu;
using steps::IdOf;

// "3 here, 1 ready"
std::string WhoIsInTheLobby() {
    const auto* holder = foundation::ServiceLocator::TryFind<classic::DezazMetaGameplayDataHolder>();
    // Both are needed: the holder has the members, and the popup shows that the player is in the
    // lobby now.
    if (!holder || !Scene::Find<Popup_Lobby>()) return "no lobby";
    const auto& members = holder->GetInLobbyPlayersData();
    return Format("{} here, {} ready", members.size(),
                  std::ranges::count(members, true, &realtime::RoomPlayerInfo::isPlayerReady));
}

// A guest is off the list of members a moment before his seat is free.
std::string TakenSeats() {
    const auto& rows = foundation::ServiceLocator::Find<realtime::NakamaManager>().Presences().GetUserPresencesTable();
    // A free seat is an empty row of the table, so the filled rows are counted, not the table's
    // size.
    return ToText(std::ranges::count_if(rows, [](const auto& row) { return row.has_value(); }));
}

// The roles are dealt once the service runs the match; until then it turns watchers away.
std::string PartAtTheTable() {
    auto* screen = Scene::Find<classic::MainGamePresenterManager>();
    // A client that is still catching up after a return counts as not at the table, and so does
    // one whose board is not on screen yet.
    if (!screen || screen->Model().Strategy().rejoinHandler.IsCatchingUp() || !Driver::IsShown("board11"))
        return "none";
    if (!screen->Model().playerController.GetRole(0)) return "none";
    return screen->Boards().AmIWatching() ? "watches" : "plays";
}

// The names come in the order of the seats, so two clients give the same text only if they agree
// on who sits in which seat. It needs a table, so wait for PartAtTheTable first.
std::string WhoSitsWhere() {
    classic::GameModel& model = Scene::Find<classic::MainGamePresenterManager>()->Model();
    std::string names;
    for (int seat = 0; seat < model.playerCount; ++seat)
        names += model.playerController.GetPlayerById(seat)->GetName() + ", ";
    return names;
}

std::string OpenInvitations() {
    return ToText(FriendlyLists().InvitationsCount());
}

// Runs inside the inviting client and takes the lobby from that client's own stored field, so the
// lobby must be open before. No answer is handled here; the invited client's count of invitations
// shows the outcome.
void Invite(int playerId) {
    const int lobby = std::stoi(data::Field<data::LastFriendlyLobbyID>().value);
    std::make_shared<InviteFriendToLobbyRequest>(lobby, playerId)->SendRequest({}, {});
}

class FriendlyEveningTest : public testing::Test {
protected:
    void MakeOmidAndMinaFriends() {
        // Static, because the functions given to the clients capture nothing. Each flag is set and
        // read in the process of one client: hasAsked in Omid's, hasAccepted in Mina's.
        static bool hasAsked = false, hasAccepted = false;
        omid.Do(
            [](const std::string& id) { social::SocialServer().AddFriend([] { hasAsked = true; }, {}, id, "", ""); },
            IdOf(mina));
        omid.Await([] { return ToText(int{hasAsked}); }, "1");
        const auto acceptNewest = [](const std::string&) {
            const auto accept = [](const social::SocialUsers& requests) {
                social::SocialServer().AcceptFriendRequest([](const auto&) { hasAccepted = true; }, {},
                                                           requests.back().id);
            };
            social::SocialServer().GetFriendRequests(accept, {});
        };
        // Mina looks only after Omid's request has been answered, so his is there to be found and
        // is taken from the end of the list.
        mina.Do(acceptNewest);
        mina.Await([] { return ToText(int{hasAccepted}); }, "1");
    }

    void SendLinkTo(RemoteClient& client) {
        // The stored text is cut to begin at "dravok:", and the other client then gets the link as
        // if its device had opened it.
        const std::string link = omid.Ask([] { return data::Field<data::LastFriendlyMatchDeepLink>().value; });
        client.Do([](const std::string& url) { Device::Links().activated.Emit(url); },
                  link.substr(link.find("dravok:")));
    }

    void LetMinaAccept() {
        // An invitation is there already. Mina declines it first, so that the count of 1 further
        // down can only mean Omid's.
        mina.Tap({"friendlyMatchButton", "declineButton"});
        mina.Await(OpenInvitations, "0");
        // The button is awaited apart from the count, or the later tap could hit the row that is
        // on its way out.
        mina.Await([] { return ToText(int{Driver::IsShown("acceptButton")}); }, "0");
        omid.Do([](const std::string& id) { Invite(std::stoi(id)); }, IdOf(mina));
        mina.Await(OpenInvitations, "1");
        // The restart shows that an open invitation is not lost with the client that received it.
        mina.Restart();
        AwaitMenu(mina);
        mina.Await(OpenInvitations, "1");
        mina.Tap({"friendlyMatchButton", "acceptButton", "readyButton"});
    }

    // Declared first so that the variable is set before the processes below start and inherit it.
    const int withoutPopups = setenv("DEZAZ_POPUPS", "0", true);
    ChildProcess standIns{"dezaz_standin", {"--port", "0"}};
    std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid{backend, "Omid"}, mina{backend, "Mina"}, leila{backend, "Leila"};
};

TEST_F(FriendlyEveningTest, FriendsGatherPlayComeBackAndAreWatched) {
    for (RemoteClient* client : {&omid, &mina, &leila}) AwaitMenu(*client);
    MakeOmidAndMinaFriends();

    omid.Tap({"friendlyMatchButton", "openLobbyButton"});
    omid.Await(WhoIsInTheLobby, "1 here, 0 ready");
    SendLinkTo(leila);
    leila.Await(WhoIsInTheLobby, "2 here, 0 ready");
    // When the host closes his lobby, the guest is told by a popup and must be out of the lobby
    // too.
    omid.Tap({"Popup_Lobby/closeButton", "بله"});
    leila.Tap({"Popup_Message/closeButton"});
    leila.Await(WhoIsInTheLobby, "no lobby");

    omid.Tap({"friendlyMatchButton", "dangiDongiButton", "openLobbyButton"});
    omid.Await(WhoIsInTheLobby, "1 here, 0 ready");
    LetMinaAccept();
    SendLinkTo(leila);
    // Mina alone is ready; Leila came by the link and Omid is the host.
    omid.Await(WhoIsInTheLobby, "3 here, 1 ready");
    leila.Tap({"Popup_Lobby/closeButton", "بله"});
    omid.Await(WhoIsInTheLobby, "2 here, 1 ready");
    // The nine agents need nine of the eleven seats, so Leila's must be free before they are
    // invited.
    omid.Await(TakenSeats, "2");
    omid.Tap({"onlineFriendsButton", "selectAll", "confirmButton"});
    // Two players and nine agents make 11; all but Omid are ready.
    mina.Await(WhoIsInTheLobby, "11 here, 10 ready");
    SendLinkTo(leila);
    leila.Await([] { return ToText(int{Driver::IsShown("اتاق پر شده است")}); }, "1");

    omid.Tap({"startGameButton"});
    omid.Await(PartAtTheTable, "plays");
    mina.Await(PartAtTheTable, "plays");
    // Mina leaves only once both are seen playing, so her restart has a running match to come back
    // to.
    mina.Restart();
    leila.Tap({"Popup_Message/closeButton", "watchIcon"});
    leila.Await([] { return ToText(int{Driver::IsShown("spactateBtn")}); }, "1");
    leila.Do([](const std::string&) {
        const auto* list = Scene::FindObject("Popup_RevuzUv")->GetComponentInChildren<RecyclingListView>();
        // Going through row 0 settles which button is clicked, as the name alone would not tell
        // rows apart.
        list->RowOf(0)->Find("spactateBtn")->GetComponent<Button>()->Click();
    });
    mina.Await(PartAtTheTable, "plays");
    leila.Await(PartAtTheTable, "watches");
    // One client has come back and one only watches, yet both must seat the players as the host
    // does.
    for (RemoteClient* client : {&mina, &leila}) EXPECT_EQ(client->Ask(WhoSitsWhere), omid.Ask(WhoSitsWhere));
}

}  // namespace
}  // namespace dezaz::meta
