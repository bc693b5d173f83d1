// Three whole clients in one room, each in a process of its own.

#include <algorithm>

#include "app/testing/RemoteClient.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/views/lobby/InLobbyPlayerView.h"
#include "rooms/views/lobby/RoomSeat.h"

namespace dezaz::rooms {
namespace {

struct WantedButton {
    std::string nameOrText;
};

// Of the buttons that a finger could reach.
std::string PressWantedButton() {
    const std::string& wanted = Global<WantedButton>().nameOrText;
    for (Button* button : Scene::FindAll<Button>()) {
        const auto labels = button->GetObject().GetComponentsInChildren<Label>();
        const bool isIt = button->GetObject().Name() == wanted || std::ranges::count(labels, wanted, &Label::Text) > 0;
        if (isIt && button->AcceptsInput() && Driver::IsWithinReach(button->GetObject()))
            return button->Click(), "pressed";
    }
    return Driver::Dump();
}

std::string LobbySeats() {
    std::vector<std::string> seats;
    for (const RoomSeat* seat : Scene::FindAll<RoomSeat>()) {
        const InLobbyPlayerView* view = seat->Occupant();
        if (!view) continue;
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
    static void Press(RemoteClient& client, std::initializer_list<const char*> buttons) {
        for (const char* button : buttons) {
            client.Do([](const std::string& wanted) { Global<WantedButton>().nameOrText = wanted; }, button);
            const auto outcome = client.ComesToSay(PressWantedButton, "pressed");
            Expect(static_cast<bool>(outcome), "There is no {}: {}", button, outcome.message());
        }
    }

    static void OpenList(RemoteClient& client) {
        ASSERT_TRUE(client.ComesToSay([] { return Scene::Name(); }, "Meta"));
        client.Do([](const std::string&) { Tutorial().Complete(); });
        Press(client, {"roomButton"});
    }

    void AllSee(const std::string& seats) {
        for (RemoteClient* client : {&omid, &mina, &sara}) {
            const auto outcome = client->ComesToSay(LobbySeats, seats);
            Expect(static_cast<bool>(outcome), "Not {}: {}", seats, outcome.message());
        }
    }

    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid{backend, "Omid"};
    RemoteClient mina{backend, "Mina"};
    RemoteClient sara{backend, "Sara"};
};

TEST_F(RoomLobbyClientsTest, AllSeeOneTableAndOnlyThoseAtItEnterTheMatch) {
    for (RemoteClient* client : {&omid, &mina, &sara}) ASSERT_NO_FATAL_FAILURE(OpenList(*client));
    Press(omid, {"createRoomButton"});
    omid.Do(
        [](const std::string& name) {
            Scene::FindObject("roomNameInput")->GetComponentInChildren<TextInput>()->SetText(name);
        },
        "Ours");
    Press(omid, {"confirmBtn", "purchaseButton"});
    for (RemoteClient* guest : {&mina, &sara}) Press(*guest, {"joinButton", "closeButton"});
    AllSee("Omid owns");

    Press(mina, {"requestSeat"});
    Press(omid, {"roomInspector", "درخواست ورود به میز", "rejectButton"});
    Press(mina, {"requestSeat"});
    Press(omid, {"acceptButton", "حاضرین", "Sara", "ارتقا به ناظر", "closeButton"});
    Press(sara, {"بله"});
    AllSee("Omid owns, Mina, Sara leads");

    Press(mina, {"microphone"});
    ASSERT_TRUE(omid.ComesToSay(LobbySeats, "Omid owns, Mina speaks, Sara leads"));
    Press(mina, {"microphone"});
    Press(omid, {"Sara", "اخراج از میز"});
    Press(sara, {"باشه"});
    Press(omid, {"Mina", "انتقال مالکیت"});
    Press(mina, {"باشه"});
    AllSee("Mina owns, Omid");

    Press(omid, {"ready"});
    AllSee("Mina owns, Omid ready");
    // The second ready mark brings the offer to start, whose first button accepts it.
    Press(mina, {"ready", "ConfirmPopupButtonView"});
    for (RemoteClient* player : {&omid, &mina}) {
        EXPECT_TRUE(player->ComesToSay([] { return Scene::Name(); }, "ServerAuthoritativeGameplay"));
    }
    Press(sara, {"باشه", "refreshButton"});
}

}  // namespace
}  // namespace dezaz::rooms
