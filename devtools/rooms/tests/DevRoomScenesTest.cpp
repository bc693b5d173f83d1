#include "app/testing/ClientTest.h"
#include "engine/scene/Scene.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"

namespace dezaz::devtools {
namespace {

using DevRoomScenesTest = ClientTest;

TEST_F(DevRoomScenesTest, TheMockListLeadsToAPaidRoomWithoutABackend) {
    rooms::Tutorial().Complete();
    Scene::Load("DevRooms");
    Player().WaitFor("VIP Room");
    Play({"createRoomButton", "confirmBtn", "purchaseButton"});
    Player().WaitFor("RoomLobbyView");
    EXPECT_TRUE(backend.Requests().empty());
}

TEST_F(DevRoomScenesTest, ARowOfTheMockListLeadsToItsLobby) {
    rooms::Tutorial().Complete();
    Scene::Load("DevRooms");
    Fill("searchInput", "Success Room");
    Play({"joinButton"});
    Player().WaitFor("RoomLobbyView");
}

TEST_F(DevRoomScenesTest, EachRoomThatKeepsHimOutSaysWhy) {
    rooms::Tutorial().Complete();
    for (const auto& [room, message] : {std::pair("Closed Room", "این اتاق بسته شده است."),
                                        {"Expired Room", "زمان این اتاق به پایان رسیده است."},
                                        {"Rejected Room", "درخواست ورود شما توسط صاحب اتاق رد شده است."}}) {
        RestartEngine();
        Scene::Load("DevRooms");
        Fill("searchInput", room);
        Play({"joinButton"});
        Player().WaitFor(message);
    }
}

TEST_F(DevRoomScenesTest, TheMockLobbyDoesNotTakeThePlaceOfThePlayersOwnRoom) {
    rooms::RoomMembershipPrefs::SetJoinedRoomId("R-OWN");
    Scene::Load("DevRoomLobby");
    Player().WaitFor("God");
    RestartEngine();
    EXPECT_EQ(rooms::RoomMembershipPrefs::GetJoinedRoomId(), "R-OWN");
}

TEST_F(DevRoomScenesTest, TheScriptedLobbyFillsAndEndsWithItsRoom) {
    Scene::Load("DevRoomLobby");
    Player().WaitFor("God");
    Player().WaitFor("اتاق حذف شد", 120);
    RunFor(40);
}

TEST_F(DevRoomScenesTest, ATestAccountGetsInOnlyWhereTheBackendAllowsIt) {
    rooms::Tutorial().Complete();
    Start();
    Scene::Load("DevRoomLogin");
    Play({"09990000002", "Login"});
    Player().WaitFor("authentication_failed");

    backend.Lock()->isDev = true;
    Play({"Login"});
    Player().WaitFor("createRoomButton");
}

}  // namespace

}  // namespace dezaz::devtools
