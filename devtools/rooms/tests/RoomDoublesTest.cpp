#include <gtest/gtest.h>

#include "devtools/rooms/AuthApi.h"
#include "devtools/rooms/FakeHubApi.h"
#include "devtools/rooms/MockLobbyRealtimeServiceImplementation.h"
#include "engine/loop/Engine.h"

namespace dezaz::devtools {
namespace {

class RoomDoublesTest : public testing::Test {
protected:
    template <class T>
    static std::string Outcome(rooms::Reply<T> reply) {
        return Format("{} {}", reply.Get().StatusCode, reply.Get().Error);
    }

    Engine engine;
    const std::shared_ptr<FakeHubApi> api = std::make_shared<FakeHubApi>();
    const std::shared_ptr<MockLobbyRealtimeServiceImplementation> socket =
        std::make_shared<MockLobbyRealtimeServiceImplementation>();
};

TEST_F(RoomDoublesTest, TheFakeBackendRefusesInTheRealClientsForm) {
    api->FailMarkReady = true;
    const std::pair<std::string, std::string> cases[] = {
        {Outcome(api->JoinRoomWithPassword("r", {"1"})), "403 wrong_room_password"},
        {Outcome(api->JoinRoomWithPassword("r", {FakeHubApi::roomPassword})), "200 "},
        {Outcome(api->UpgradeRoom("r", {})), "400 plan_id_required"},
        {Outcome(api->UpgradeRoom("r", {-1})), "404 plan_not_found"},
        {Outcome(api->UpgradeRoom("r", {0})), "200 "},
        {Outcome(api->ForceJoinTable("t", 250)), R"(406 {"detail":"The table is full.","code":"table_full"})"},
        {Outcome(api->KickFromTable("t", {})), R"(400 {"participant_id":["This field is required."]})"},
        {Outcome(api->KickFromTable("t", {405})), "204 "},
        {Outcome(api->MarkReady("t")), "406 ready_failed"},
        {Outcome(api->MarkNotReady("t")), "200 "},
        {Outcome(api->ReportRoom("r", {})), "400 reason_required"},
        {Outcome(api->ReportRoom("r", {5, ""})), "400 invalid_report_reason"},
        {Outcome(api->ReportRoom("r", {5})), "201 "},
        {Outcome(api->ConvertRoomToVip("r")), "200 "},
    };
    for (const auto& [outcome, expected] : cases) EXPECT_EQ(outcome, expected);
}

TEST_F(RoomDoublesTest, OnlyAnAcceptedGestureIsEchoed) {
    std::string echoes;
    api->StickerSent.Connect([&](const std::string& id) { echoes += id + " "; });
    api->ReactionSent.Connect([&](const std::string& reaction) { echoes += reaction + " "; });
    api->EmoteSent.Connect([&](const std::string& id, int target) { echoes += Format("{}>{}", id, target); });
    for (const char* id : {"sticker_2", "123", " ", "heart"}) api->SendSticker("t", {id});
    for (const char* reaction : {" ", "like"}) api->SendReaction("t", {reaction});
    api->SendEmote("t", {7, "Kiss"});
    EXPECT_EQ(echoes, "spine_2 heart like Kiss>7");
}

TEST_F(RoomDoublesTest, TheMockSocketTellsEachThingOnItsOwnStream) {
    std::string told;
    const auto tell = [&](const char* word) { return [&told, word](const auto&) { told += word; }; };
    socket->events.MemberJoined.Connect(tell("joined "));
    socket->events.MemberBanned.Connect(tell("banned "));
    socket->events.OwnershipChanged.Connect(tell("owner "));
    socket->events.TableJoinRequestRejected.Connect(tell("refused "));
    socket->events.TableSync.Connect(tell("table "));
    socket->events.RoomRemoved.Connect(tell("removed "));
    socket->events.BeingGodRejected.Connect(tell("declined "));
    socket->events.RoomUpgraded.Connect([&](const rooms::RoomSummary& room) { told += room.Name; });

    socket->RejectJoinRoomRequest("r", "sara");
    socket->GetJoinRoomRequest("r", "sara");
    socket->TransferOwnership("r", "sara");
    socket->AcceptJoinRoomRequest("r", "sara");
    socket->TransferOwnership("r", "SARA");
    for (const char* table : {" ", "{}"}) socket->SimulateTableSync("r", table);
    EXPECT_THROW(socket->SimulateMemberJoined("", {}), Error);
    EXPECT_THROW(socket->SimulateRoomRemoved(""), Error);
    socket->RejectToBeGod("r", "sara");
    socket->SimulateRoomInfoUpdated("r", {.RoomId = "r", .Name = "renamed"});
    socket->ConvertToVip("r");
    EXPECT_EQ(told, "refused joined joined owner table declined renamed");
}

TEST_F(RoomDoublesTest, AnUnreadableSignInIsReportedWithoutItsBody) {
    const auto http = std::make_shared<FakeHttpClient>(HttpReply{.status = 200, .body = R"({"credentials":"SECRET)"});
    const AuthApi accounts(http, "http://host//");
    const std::string unreadable = Outcome(accounts.SignInMobile("1", "1"));
    EXPECT_TRUE(unreadable.starts_with("200 Deserialization error: ") && !Contains(unreadable, "SECRET")) << unreadable;

    http->response = {.status = 404};
    EXPECT_EQ(Outcome(accounts.RefreshToken("r")), "404 Unknown error");
    accounts.SignUpByMobile("1", "1", /*fake=*/true);
    EXPECT_EQ(http->requests.back().url, "http://host/api/player/signup/mobile/?fake=true");
}

}  // namespace
}  // namespace dezaz::devtools
