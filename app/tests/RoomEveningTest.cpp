// Three whole clients, each in a process of its own, from buying a room through its match to passing it on.
#include <cstdlib>

#include "app/testing/PlayerSteps.h"
#include "data/services/wallet/Wallet.h"
#include "engine/device/Device.h"
#include "engine/graphics/Label.h"
#include "engine/host/Driver.h"
#include "engine/host/Targets.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/list/RoomRowView.h"

namespace dezaz::rooms {
namespace {

// The members by name: "!" owns the room, "#" sits, "@" is the game master, "+" is ready.
std::string LobbyInShort() {
    // Without a lobby the answer holds a dump of the screen, so a wait that fails can show where
    // the client was instead.
    if (Scene::Name() != "Meta" || !Services().lobbyNavigation->CurrentLobby()) return "no lobby: " + Driver::Dump();
    const RoomLobbyViewModel& lobby = *Services().lobbyNavigation->CurrentLobby();
    // The set sorts the members, so the text does not depend on who came first. An owner who sits
    // and is ready reads "Omid!#+", with the marks in this fixed order.
    std::set<std::string> members;
    for (const auto& [uuid, player] : lobby.RoomPlayers()) {
        members.insert(player.ProfileName + (uuid == lobby.OwnerId() ? "!" : "") +
                       (lobby.TablePlayers().Contains(uuid) ? "#" : "") + (uuid == lobby.GodId() ? "@" : "") +
                       (lobby.Members().IsPlayerReady(uuid) ? "+" : ""));
    }
    return Join(members, " ");
}

// The one row's name and seats, and its marks.
std::string RowInShort() {
    // Gives, for example, "Evening ۱/۱۰" for a plain room. Marks are added only when shown and in
    // the order of the list below, which an expected text must follow.
    if (!Driver::IsShown("RoomRowView")) return "no row";
    std::vector<std::string> parts;
    for (const char* label : {"roomNameLabel", "seats/label"})
        parts.push_back(FindTargets(label).at(0)->GetComponent<Label>()->Text());
    for (const char* mark : {"privateIcon", "vipBadge", "statusRibbon"}) {
        if (Driver::IsShown(mark)) parts.push_back(mark);
    }
    return Join(parts, " ");
}

// In the lobby, Sara has the first seat beside the owner's.
std::string WhoSpeaks() {
    return Driver::IsShown("playerSeats/speakerObject") ? "Sara" : "nobody";
}

// Reads the client's own wallet, so waiting on it also waits for the news of a purchase to arrive
// there.
std::string MoneyHeld() {
    return Format("{} coins {} gems", data::Wallet().AmountOf("coin"), data::Wallet().AmountOf("gem"));
}

class RoomEveningTest : public testing::Test {
protected:
    // Completes the rooms tutorial as soon as the menu is loaded, before any step opens the rooms.
    // It is called again for a client that has been restarted.
    static void AwaitMenu(RemoteClient& client) {
        client.Await([] { return Scene::Name(); }, "Meta");
        client.Do([](const std::string&) { Tutorial().Complete(); });
    }

    // Each call takes a free port but the same data folder, so a second call gives a new address
    // with the old rooms behind it. The clients must then be given that address.
    std::string StartStandIns() {
        const std::vector<std::string> options{"--port", "0", "--no-samples", "--data", standInData.Path()};
        return ReadBackendAddress(standIns.emplace("dezaz_standin", options));
    }

    // Waits for one client after another until each shows the same members and marks.
    void AllSee(const std::string& lobby) {
        for (RemoteClient* client : everybody) client->Await(LobbyInShort, lobby);
    }

    // Omid buys the room and copies its invitation, Mina enters through the list and Sara through
    // the link. Nobody but the owner has a seat at the end.
    void GatherInAPrivateRoom() {
        omid.Tap({"roomButton"});
        steps::BuyPrivateRoom(omid, "Evening");
        omid.Tap({"invite"});
        omid.Await(MoneyHeld, "1900 coins 100 gems");

        mina.Tap({"roomButton"});
        steps::JoinPrivateRoom(mina, "Evening");

        // The clipboard may hold more than the link, so only the part from the scheme onward is
        // opened.
        const std::string shared = omid.Ask([] { return Device::Clipboard().GetText(); });
        // Opens the same link twice in a row. Sara then closes one panel and must appear once
        // among the members.
        const auto openTwice = [](const std::string& link) {
            Device::Links().activated.Emit(link), Device::Links().activated.Emit(link);
        };
        sara.Do(openTwice, shared.substr(shared.find("dravok://")));
        sara.Tap({"RoomInspectorPanelView/closeButton"});
        AllSee("Mina Omid!# Sara");
    }

    void TakeSeatsAndPlay() {
        // Mina asks for a seat, and Omid in one visit to the inspector offers Sara the role of
        // game master and accepts Mina. Sara has to agree before her mark appears.
        mina.Tap({"requestSeat"});
        omid.Tap({"roomInspector", "Sara", "ارتقا به ناظر", "requests/toggleHeader", "acceptButton",
                  "RoomInspectorPanelView/closeButton"});
        sara.Tap({"بله"});
        AllSee("Mina# Omid!# Sara@");

        // Omid pays for everybody, which takes him from 1900 to 1100 coins. All three confirm the
        // notice of payment before they can be ready.
        omid.Tap({"sponsor", "آره"});
        for (RemoteClient* client : everybody) client->Tap({"RoomFeePaidView/confirmBtn", "ready"});
        omid.Await(MoneyHeld, "1100 coins 100 gems");
        AllSee("Mina#+ Omid!#+ Sara@+");
        steps::StartRoomsMatch(omid);
        for (RemoteClient* client : everybody)
            client->Await([] { return Scene::Name(); }, "ServerAuthoritativeGameplay");
        const auto started = [] { return RoomBasedMatchPrefs::GetStartedRoomId(); };
        // Only the client that started the match remembers its room as started; Mina, who was
        // merely led into it, has nothing stored.
        EXPECT_NE(omid.Ask(started), "");
        EXPECT_EQ(mina.Ask(started), "");
        // All open the result before the first one leaves it.
        for (RemoteClient* client : everybody) client->Tap({"openResultButton"});
        for (RemoteClient* client : everybody) client->Tap({"XpReportPopupView/closeButton", "continueButton"});
    }

    // Expects Sara to be seated beside Omid, with nobody else in the lobby.
    void TalkAndThrowAnEgg() {
        // A seat lights only for speech that begins once it is taken.
        for (RemoteClient* client : {&omid, &sara}) client->Await(LobbyInShort, "Omid!# Sara#");
        sara.Tap({"microphone"});
        omid.Await(WhoSpeaks, "Sara");
        // Omid silences Sara on his side and waits for the crossed-out mark. When she then
        // switches her microphone off, her speaking mark must go out too.
        omid.Tap({"playerSeats/speakerButton"});
        omid.Await([] { return ToText(Driver::IsShown("playerSeats/speakerOffObject")); }, ToText(true));
        sara.Tap({"microphone"});
        omid.Await(WhoSpeaks, "nobody");

        // Sara throws at the owner, so both clients must file the reaction under the owner's id,
        // the thrower as well as the target.
        sara.Tap({"ownerSeat/emoteBtn", "Emote_egg"});
        for (RemoteClient* client : {&omid, &sara}) {
            client->Await(
                [] {
                    // The shared pointer or copy taken here keeps one lobby for both uses in the
                    // next line.
                    const auto lobby = Services().lobbyNavigation->CurrentLobby();
                    return std::string(lobby->Reactions().GetLastReceivedEmoteId(lobby->OwnerId()));
                },
                "egg");
        }
    }

    const int tableSettings = setenv("DEZAZ_TABLE", "seats=6 pace=200 seed=1", true);
    TemporaryFolder standInData;
    std::optional<ChildProcess> standIns;
    std::string backend = StartStandIns();
    RemoteClient omid{backend, "Omid"}, mina{backend, "Mina"}, sara{backend, "Sara"};
    const std::vector<RemoteClient*> everybody{&omid, &mina, &sara};
};

TEST_F(RoomEveningTest, ThreeMeetPlayComeBackAndPartAgain) {
    for (RemoteClient* client : everybody) AwaitMenu(*client);
    GatherInAPrivateRoom();
    TakeSeatsAndPlay();
    // After the match all three are back in the same seats and roles, but no longer ready.
    AllSee("Mina# Omid!# Sara@");

    // An app sent to the background drops out of the room for the others, which Sara's view shows.
    mina.Do([](const std::string&) { Global<Application>().pausedChanged.Emit(true); });
    sara.Await(LobbyInShort, "Omid!# Sara@");
    mina.Do([](const std::string&) { Global<Application>().pausedChanged.Emit(false); });
    mina.Tap({"refreshButton"});

    omid.Restart();
    AwaitMenu(omid);
    // Back after a restart, Omid declines to return to his room. It passes to Sara, and his stored
    // room id is cleared.
    omid.Tap({"roomButton", "خیر"});
    sara.Await(LobbyInShort, "Sara!@");
    omid.Await([] { return RoomOwnerPrefs::GetOwnerRoomId(); }, "");
}

TEST_F(RoomEveningTest, AnothersListFollowsARoomWhichOutlivesClientsAndServices) {
    for (RemoteClient* client : everybody) AwaitMenu(*client), client->Tap({"roomButton"});
    // What is said before she listens does not reach her.
    for (RemoteClient* client : {&mina, &sara})
        client->Await([] { return ToText(Services().connection->IsConnected() && Driver::IsShown("emptyLabel")); },
                      ToText(true));
    omid.Tap({"createRoomButton"});
    omid.Fill("roomNameInput", "Evening");
    omid.Tap({"confirmBtn", "purchaseButton"});
    mina.Await(RowInShort, "Evening ۱/۱۰");
    sara.Tap({"joinButton", "RoomInspectorPanelView/closeButton"});
    // Mina, who only watches the list, must see the count of seats go from one to two.
    steps::TakeSeat(sara, omid);
    mina.Await(RowInShort, "Evening ۲/۱۰");
    TalkAndThrowAnEgg();

    // Every change is made in one visit to the settings, and Mina's row has to show the sum of
    // them: new name, lock, badge and ribbon.
    omid.Tap({"settings", "privacy/switch", "readiness/switch"});
    omid.Fill("passwordInput", "secret");
    omid.Tap({"changeRoomInfoBtn"});
    omid.Fill("roomNameInput", "Night");
    omid.Tap({"confirmButton", "changeRoomToVip", "upgradeButton"});
    const std::string changed = "Night ۲/۱۰ privateIcon vipBadge statusRibbon";
    mina.Await(RowInShort, changed);
    // The event goes out before the purchase is stored; the wallet is read after that.
    omid.Await(MoneyHeld, "1900 coins 80 gems");

    // Replaces the services and then restarts every client with the new address. The row and the
    // wallets must come back from the data folder alone.
    backend = StartStandIns();
    for (RemoteClient* client : everybody) client->Restart(backend);
    for (RemoteClient* client : everybody) AwaitMenu(*client), client->Tap({"roomButton"});
    mina.Await(RowInShort, changed);
    omid.Await(MoneyHeld, "1900 coins 80 gems");
    sara.Await(MoneyHeld, "1990 coins 100 gems");
    // This time Omid agrees to return, and finds himself still the owner with Sara still seated.
    omid.Tap({"بله"});
    omid.Await(LobbyInShort, "Omid!# Sara#");
    // Mina must be connected before the room is closed, or she could miss the news that removes
    // its row.
    mina.Await([] { return ToText(Services().connection->IsConnected()); }, ToText(true));
    omid.Tap({"RoomSaleView/closeButton", "settings", "exitBtn", "toggleOptionRow", "ConfirmPopupButtonView"});
    mina.Await(RowInShort, "no row");
}

}  // namespace

}  // namespace dezaz::rooms
