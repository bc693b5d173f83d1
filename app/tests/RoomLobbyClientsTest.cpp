// Three whole clients in one room, each in a process of its own.

#include "app/testing/Hearing.h"
#include "app/testing/PlayerSteps.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/TextInput.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/views/lobby/InLobbyPlayerView.h"
#include "rooms/views/lobby/RoomSeat.h"

namespace dezaz::rooms {
namespace {

// Describes what the seats show rather than what the lobby's data says. Empty seats are skipped
// and the marks follow a fixed order, as in "Omid owns, Mina speaks, Sara leads".
std::string LobbySeats() {
    std::vector<std::string> seats;
    for (const RoomSeat* seat : Scene::FindAll<RoomSeat>()) {
        const InLobbyPlayerView* view = seat->Occupant();
        if (!view) continue;
        // An icon counts only if its own object is switched on, and adds nothing otherwise.
        const auto mark = [view](const char* name, const char* text) {
            return view->GetObject().Find(name)->IsActiveSelf() ? text : "";
        };
        seats.push_back(view->Player().ProfileName + mark("ownerIcon", " owns") + mark("readyObject", " ready") +
                        mark("speakerObject", " speaks") + (seat->GetObject().Name() == "godSeat" ? " leads" : ""));
    }
    return Join(seats, ", ");
}

class RoomLobbyClientsTest : public testing::Test {
protected:
    // A fatal assertion leaves only this helper, so callers wrap it in ASSERT_NO_FATAL_FAILURE to
    // stop the test as well.
    static void OpenList(RemoteClient& client) {
        ASSERT_TRUE(client.ComesToSay([] { return Scene::Name(); }, "Meta"));
        client.Do([](const std::string&) { Tutorial().Complete(); });
        client.Tap({"roomButton"});
    }

    // Asks for the seats in order, so the expected text also fixes who sits where.
    void AllSee(const std::string& seats) {
        for (RemoteClient* client : {&omid, &mina, &sara}) client->Await(LobbySeats, seats);
    }

    // Declared first because the address is read from this process and the clients need the
    // address.
    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid{backend, "Omid"};
    RemoteClient mina{backend, "Mina"};
    RemoteClient sara{backend, "Sara"};
};

TEST_F(RoomLobbyClientsTest, AllSeeOneTableAndOnlyThoseAtItEnterTheMatch) {
    ASSERT_NO_FATAL_FAILURE(OpenList(omid));
    omid.Tap({"createRoomButton"});
    omid.Do(
        [](const std::string& name) {
            Scene::FindObject("roomNameInput")->GetComponentInChildren<TextInput>()->SetText(name);
        },
        "Ours");
    omid.Tap({"confirmBtn", "purchaseButton"});
    ASSERT_TRUE(omid.ComesToSay(LobbySeats, "Omid owns"));
    for (RemoteClient* guest : {&mina, &sara}) {
        ASSERT_NO_FATAL_FAILURE(OpenList(*guest));
        guest->Tap({"joinButton", "closeButton"});
    }
    // Entering the room gives no seat, so the table still shows its owner alone.
    AllSee("Omid owns");

    // The first request is turned down and the second accepted, so a refusal must not keep Mina
    // from asking again.
    mina.Tap({"requestSeat"});
    omid.Tap({"roomInspector", "درخواست ورود به میز", "rejectButton"});
    mina.Tap({"requestSeat"});
    // After accepting Mina, Omid switches to the list of those present to offer Sara the lead,
    // which she has to accept.
    omid.Tap({"acceptButton", "حاضرین", "Sara", "ارتقا به ناظر", "closeButton"});
    sara.Tap({"بله"});
    AllSee("Omid owns, Mina, Sara leads");

    mina.Tap({"microphone"});
    ASSERT_TRUE(omid.ComesToSay(LobbySeats, "Omid owns, Mina speaks, Sara leads"));
    // Omid's first tap mutes Mina and the second lets her be heard again. Sara must hear her both
    // times, since muting concerns only the one who taps.
    for (const char* heard : {"silence", "a voice"}) {
        omid.TapInRowOf("Mina", "InLobbyPlayerView/speakerButton");
        EXPECT_TRUE(omid.ComesToSay(Hearing, heard));
        EXPECT_TRUE(sara.ComesToSay(Hearing, "a voice"));
    }
    mina.Tap({"microphone"});
    // Sara is sent from the table and Mina is made the owner; each has to acknowledge it. The new
    // owner then comes first in the seats.
    omid.Tap({"Sara", "اخراج از میز"});
    sara.Tap({"باشه"});
    omid.Tap({"Mina", "انتقال مالکیت"});
    mina.Tap({"باشه"});
    AllSee("Mina owns, Omid");

    // Omid's mark must reach everybody, Sara included, although she no longer sits at the table.
    omid.Tap({"ready"});
    AllSee("Mina owns, Omid ready");
    mina.Tap({"ready"});
    steps::StartRoomsMatch(mina);
    for (RemoteClient* player : {&omid, &mina}) {
        EXPECT_TRUE(player->ComesToSay([] { return Scene::Name(); }, "ServerAuthoritativeGameplay"));
    }
    // Sara was not at the table when the match began, so she must still be able to answer the
    // notice and refresh the list of rooms.
    sara.Tap({"باشه", "refreshButton"});
}

}  // namespace
}  // namespace dezaz::rooms
