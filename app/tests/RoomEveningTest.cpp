// Three whole clients, each in a process of its own, from buying a room through its match to passing it on.
#include <cstdlib>

#include "app/testing/RemoteClient.h"
#include "data/services/wallet/Wallet.h"
#include "engine/device/Device.h"
#include "engine/host/Driver.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

// The members by name: "!" owns the room, "#" sits, "@" is the game master, "+" is ready.
std::string LobbyInShort() {
    if (Scene::Name() != "Meta" || !Services().lobbyNavigation->CurrentLobby()) return "no lobby: " + Driver::Dump();
    const RoomLobbyViewModel& lobby = *Services().lobbyNavigation->CurrentLobby();
    std::set<std::string> members;
    for (const auto& [uuid, player] : lobby.RoomPlayers()) {
        members.insert(player.ProfileName + (uuid == lobby.OwnerId() ? "!" : "") +
                       (lobby.TablePlayers().Contains(uuid) ? "#" : "") + (uuid == lobby.GodId() ? "@" : "") +
                       (lobby.Members().IsPlayerReady(uuid) ? "+" : ""));
    }
    return Join(members, " ");
}

std::string CoinsHeld() {
    return ToText(data::Wallet().AmountOf("coin"));
}

class RoomEveningTest : public testing::Test {
protected:
    static void Await(RemoteClient& client, RemoteClient::Question question, const std::string& expected) {
        const auto outcome = client.ComesToSay(question, expected);
        Expect(static_cast<bool>(outcome), "Not \"{}\": {}", expected, outcome.message());
    }

    static void AwaitMenu(RemoteClient& client) {
        Await(client, [] { return Scene::Name(); }, "Meta");
        client.Do([](const std::string&) { Tutorial().Complete(); });
    }

    void AllSee(const std::string& lobby) {
        for (RemoteClient* client : everybody) Await(*client, LobbyInShort, lobby);
    }

    void GatherInAPrivateRoom() {
        omid.Tap({"roomButton", "createRoomButton", "invitation/switch", "privacy/switch"});
        omid.Fill("roomNameInput", "Evening");
        omid.Fill("passwordInput", "secret");
        omid.Tap({"confirmBtn", "purchaseButton", "invite"});
        Await(omid, CoinsHeld, "1900");

        mina.Tap({"roomButton", "joinButton"});
        mina.Fill("passwordInput", "secret");
        mina.Tap({"confirmBtn", "RoomInspectorPanelView/closeButton"});

        const std::string shared = omid.Ask([] { return Device::Clipboard().GetText(); });
        const auto openTwice = [](const std::string& link) {
            Device::Links().activated.Emit(link), Device::Links().activated.Emit(link);
        };
        sara.Do(openTwice, shared.substr(shared.find("dravok://")));
        sara.Tap({"RoomInspectorPanelView/closeButton"});
        AllSee("Mina Omid!# Sara");
    }

    void TakeSeatsAndPlay() {
        mina.Tap({"requestSeat"});
        omid.Tap({"roomInspector", "Sara", "ارتقا به ناظر", "requests/toggleHeader", "acceptButton",
                  "RoomInspectorPanelView/closeButton"});
        sara.Tap({"بله"});
        AllSee("Mina# Omid!# Sara@");

        omid.Tap({"sponsor", "آره"});
        for (RemoteClient* client : everybody) client->Tap({"RoomFeePaidView/confirmBtn", "ready"});
        Await(omid, CoinsHeld, "1100");
        AllSee("Mina#+ Omid!#+ Sara@+");
        omid.Tap({"شروع بازی"});
        for (RemoteClient* client : everybody)
            Await(*client, [] { return Scene::Name(); }, "ServerAuthoritativeGameplay");
        const auto started = [] { return RoomBasedMatchPrefs::GetStartedRoomId(); };
        EXPECT_NE(omid.Ask(started), "");
        EXPECT_EQ(mina.Ask(started), "");
        for (RemoteClient* client : everybody) client->Tap({"openResultButton"});
        for (RemoteClient* client : everybody) client->Tap({"XpReportPopupView/closeButton", "continueButton"});
    }

    const int tableSettings = setenv("DEZAZ_TABLE", "seats=6 pace=200 seed=1", true);
    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid{backend, "Omid"}, mina{backend, "Mina"}, sara{backend, "Sara"};
    const std::vector<RemoteClient*> everybody{&omid, &mina, &sara};
};

TEST_F(RoomEveningTest, ThreeMeetPlayComeBackAndPartAgain) {
    for (RemoteClient* client : everybody) AwaitMenu(*client);
    GatherInAPrivateRoom();
    TakeSeatsAndPlay();
    AllSee("Mina# Omid!# Sara@");

    mina.Do([](const std::string&) { Global<Application>().pausedChanged.Emit(true); });
    Await(sara, LobbyInShort, "Omid!# Sara@");
    mina.Do([](const std::string&) { Global<Application>().pausedChanged.Emit(false); });
    mina.Tap({"refreshButton"});

    omid.Restart();
    AwaitMenu(omid);
    omid.Tap({"roomButton", "خیر"});
    Await(sara, LobbyInShort, "Sara!@");
    Await(omid, [] { return RoomOwnerPrefs::GetOwnerRoomId(); }, "");
}

}  // namespace

}  // namespace dezaz::rooms
