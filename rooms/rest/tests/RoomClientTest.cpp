/*
 * Drives the room client against a fake HTTP client, which answers with the reply the test has set
 * and keeps a list of the requests it got. The tests set a reply, call the client, then look
 * either at the result or at the recorded requests. The client here is the caching one, so a read
 * may send nothing, and the caching tests count requests to tell a kept answer from a new one. The
 * test framework builds a new fixture for each test, so neither replies nor cached records pass
 * from one to the next.
 */
#include "devtools/rooms/FakeHubApi.h"
#include "engine/loop/Time.h"
#include "engine/testing/EngineTest.h"
#include "rooms/rest/CachedZezuvEviApi.h"

namespace dezaz::rooms {
namespace {

class RoomClientTest : public EngineTest {
protected:
    // Needs at least one recorded request. Trim takes off the space that a request without a body
    // would leave at the end.
    std::string LastRequest() const {
        const HttpCall& request = http->requests.back();
        return Trim(Format("{} {} {}", request.method, request.url, request.body.value_or("")));
    }

    // Must stand before the client, which takes it in its own initializer: members are built in
    // the order of their declaration.
    const std::shared_ptr<devtools::FakeHttpClient> http =
        std::make_shared<devtools::FakeHttpClient>(HttpReply{.status = 200, .body = "{}"});
    // The base address ends in two slashes on purpose: the expected addresses below have a single
    // one before the path.
    const std::shared_ptr<ZezuvEviApi> api = std::make_shared<CachedZezuvEviApi>(http, "http://b//", "token");
};

TEST_F(RoomClientTest, WritesPathsAndBodies) {
    // Arguments that are left out do not appear in the query or the body, but a report without a
    // match still writes match_uuid as null. The room id with slashes and a question mark must
    // come out escaped, or it would reach another path.
    const std::pair<Action, const char*> cases[] = {
        {[&] { api->GetRoomList(); }, "GET http://b/api/match_hub/room/"},
        {[&] { api->GetRoomList(20, 3558559575.446536); },
         "GET http://b/api/match_hub/room/?page_size=20&max_score=3558559575.446536"},
        {[&] { api->UpdateRoom("R", {.Name = "abc"}); },
         R"(POST http://b/api/match_hub/room/R/update/ {"name":"abc"})"},
        {[&] { api->KickFromTable("t", {}); }, "POST http://b/api/match_hub/room/table/t/kick-from-table/ {}"},
        {[&] { api->JoinRoom("me/delete/?"); }, "POST http://b/api/match_hub/room/me%2Fdelete%2F%3F/join/"},
        {[&] { api->GetRoomTypeById(4); }, "GET http://b/api/match_hub/room/type/4"},
        {[&] { api->CanJoinTable("t"); }, "GET http://b/api/match_hub/room/table/t/can-join/"},
        {[&] { api->CanPayForAll("t"); }, "GET http://b/api/match_hub/room/table/t/can-pay-for-all/"},
        {[&] { api->DeletePlayerJoinRequest("t"); }, "POST http://b/api/match_hub/room/table/t/remove-join-request/"},
        {[&] { api->CancelGodhoodRequest("q"); }, "POST http://b/api/match_hub/room/table/godhood-request/q/cancel/"},
        {[&] { api->GetBanList(); }, "GET http://b/api/match_hub/room/me/ban-list/"},
        {[&] { api->UnBan(7); }, R"(POST http://b/api/match_hub/room/me/unban/ {"banned_player":7})"},
        {[&] { api->GetRoomInvitationList("R"); }, "GET http://b/api/match_hub/room/R/invitations/"},
        {[&] { api->DeleteRoomInvitation("R", "i"); }, "POST http://b/api/match_hub/room/R/invitations/i/delete/"},
        {[&] { api->DeclineRoomRequest("q"); }, "POST http://b/api/match_hub/room/requests/q/decline/"},
        {[&] { api->DeclinePlayerInvitation("i"); }, "POST http://b/api/match_hub/invitations/i/decline"},
        {[&] { api->CreatePlayerReport({"", 7, {2}}); },
         R"(POST http://b/api/report/ {"description":"","reported":7,"reason":[2],"match_uuid":null})"},
    };
    for (const auto& [call, request] : cases) {
        call();
        EXPECT_EQ(LastRequest(), request);
    }
    EXPECT_EQ(http->requests.back().headers.Get("Authorization"), "Bearer token");
}

TEST_F(RoomClientTest, ReadsEveryKindOfReply) {
    // The third value is only the start of what is expected, so a parser's own wording may follow
    // it. A 204 means true without a body, while a 200 with an empty body is a success that holds
    // false. In the 404 the blank detail is passed over for the message, and in the 400 the null,
    // the number and the empty string are passed over for "too long".
    const std::tuple<int, const char*, const char*> cases[] = {
        {204, "", "204 yes"},
        {200, "", "200 no"},
        {200, "{}", "500 Deserialization error: expected true or false"},
        {200, "<html>", "500 Deserialization error: "},
        {0, "", "0 "},
        {404, R"({"detail":" ","message":"gone"})", "404 gone"},
        {400, R"({"detail":null,"count":3,"name":["","too long"]})", "400 too long"},
        {502, "<html>", "502 <html>"},
    };
    for (const auto& [status, body, expected] : cases) {
        http->response = {.status = status, .body = body};
        const ApiResult<bool> result = api->KickPlayer({7}).Get();
        // The data is read only after a success, as a failed result need not hold any.
        const std::string seen = Format("{} {}", result.StatusCode,
                                        !result.Success ? result.Error
                                        : *result.Data  ? "yes"
                                                        : "no");
        EXPECT_TRUE(seen.starts_with(expected)) << seen;
    }
}

TEST_F(RoomClientTest, TakesATimeWithoutAZoneAsLocal) {
    // At 3.5 hours ahead, 12:00 without a zone is 08:30 UTC, the same moment as 03:30 at five
    // hours behind.
    Time::SetLocalOffset(TimeSpan::FromHours(3.5));
    for (const char* written : {"2030-01-01T12:00:00", "2030-01-01T08:30:00Z", "2030-01-01T03:30:00-05:00"}) {
        http->response.body = JsonNode{{"expiration", written}}.Dump();
        EXPECT_EQ(api->GetRoomById("R").Get().Data->Expiration.ToIso(), "2030-01-01T08:30:00Z") << written;
    }
}

TEST_F(RoomClientTest, KeepsRoomAndTableUntilSomethingMayHaveChangedThem) {
    // How many of the two must be read again after it.
    const std::pair<Action, int> cases[] = {
        {[&] { RunFor(29); }, 0},
        {[&] { RunFor(30.1); }, 2},
        {[&] { api->MarkReady("t"); }, 1},
        {[&] { api->TransferOwnership(7); }, 1},
        {[&] { api->SendReaction("t", {"like"}); }, 0},
        {[&] { api->UpgradeRoom("R", {21}), api->PayForAll("t"); }, 0},
        {[&] { http->response.status = 500, api->ExitRoom(), http->response.status = 200; }, 2},
    };
    for (const auto& [between, reads] : cases) {
        // Empties both caches and fills them again, so each case starts with two records of age
        // zero.
        api->InvalidateMyRoomCache(), api->InvalidateTableCache();
        api->GetMyRoom(), api->GetTable();
        between();
        // Forgets the requests of the case itself, so that just the two reads below are counted.
        http->requests.clear();
        api->GetMyRoom(), api->GetTable();
        EXPECT_EQ(std::ssize(http->requests), reads);
    }
}

TEST_F(RoomClientTest, KeepsNeitherARefusalNorWhatItCouldNotRead) {
    // One reply is refused by its status, the other has a good status but a list where an object
    // is expected.
    for (const HttpReply& bad : {HttpReply{.status = 503}, HttpReply{.status = 200, .body = "[]"}}) {
        http->response = bad;
        EXPECT_FALSE(api->GetRoomTypes().Get().Success);
    }
    http->response = {.status = 200, .body = "{}"};
    EXPECT_TRUE(api->GetRoomTypes().Get().Success);
}

}  // namespace

}  // namespace dezaz::rooms
