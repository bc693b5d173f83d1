#include <span>

#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/standin/GroupBook.h"
#include "social/hub/testing/SocialTest.h"

namespace dezaz::social {

namespace {

using standin::GroupBook;
using standin::GroupRole;

struct GroupRequestsTest : SocialTest {
    // The expected requests spell out mate as 102 and asker as 103, so founder has to be 101.
    static constexpr int founder = standin::SamplePlayerId(0), mate = founder + 1, asker = founder + 2;

    // Has gems, a message, a request to join, and the level of nicknames.
    int FoundGroupWithMeAs(GroupRole role) {
        // Held to the end of the function, so the server sees the finished group and not a
        // half-built one, and released before the caller sends anything.
        auto world = backend.Lock();
        GroupBook book(*world);
        // As Owner the player founds the group himself, which avoids a second owner. An Outsider
        // is given no role below.
        const int id = book.Found(role == GroupRole::Owner ? me : founder, "گروه");
        if (role != GroupRole::Outsider) book.SetRole(id, me, role);
        book.Admit(id, mate);
        book.Donate(id, mate, 4);
        book.Get(id).Set("requests", {{ToText(asker), ""}});
        return id;
    }

    bool hasSucceeded = false;
    std::function<void()> ok = [this] { hasSucceeded = true; };
    auto Got() {
        // Takes a reply of any type, where ok suits operations that succeed without one.
        return [this](const auto&) { hasSucceeded = true; };
    }
};

TEST_F(GroupRequestsTest, EachOperationSendsItsFormAndNeedsItsRole) {
    using enum GroupRole;
    GroupServerManager& server = GroupServer();
    const struct {
        GroupRole least;
        // "{}" is the group's id.
        const char* sent;
        Callback<int> send;
    } cases[] = {
        {Member, "GET /api/social/group/chat?group_id={}&limit=20&direction=previous",
         [&](int id) { server.ListChats({ToText(id), 20}, Got(), {}); }},
        {Member, R"(POST /api/social/group/donation/1/donate/ {"group":{}})",
         [&](int id) { server.BuyGroupDonationItems(id, 1, ok, {}); }},
        {Member, "GET /api/social/group/{}/donation/history/?page=1",
         [&](int id) { server.DonationHistoryRequest(id, 1, Got(), {}); }},
        {Member, "GET /api/social/group/{}/leaderboard/?offset=10/",
         [&](int id) { server.GetDonationLeaderboard(id, Got(), {}); }},
        {Member, "POST /api/social/group/{}/leave/", [&](int id) { server.LeaveGroup(id, ok, {}); }},
        {Admin, R"(POST /api/social/group/{}/update_settings/ {"image":102,"join_member_state":"request_only"})",
         [&](int id) { server.UpdateGroup({id, {}, {}, 102, 0, GroupAccessibilityType::request_only}, Got(), {}); }},
        {Admin, "GET /api/social/group/{}/received_join_request/",
         [&](int id) { server.GetGroupJoinRequests(id, Got(), {}); }},
        {Admin, R"(POST /api/social/group/{}/accept_join_request/ {"requesting_player_id":"103"})",
         [&](int id) { server.AcceptGroupjoinRequest(id, asker, ok, {}); }},
        {Admin, R"(POST /api/social/group/{}/decline_join_request/ {"requesting_player_id":"103"})",
         [&](int id) { server.DeclineGroupjoinRequest(id, asker, ok, {}); }},
        {Admin, R"(POST /api/social/group/{}/kick/ {"player_id":102})",
         [&](int id) { server.KickMemberRole(id, mate, ok, {}); }},
        {Admin, R"(POST /api/social/group/{}/set_nickname/ {"nickname":"a","member_id":"102"})",
         [&](int id) { server.GiveNickName("a", mate, id, ok, {}); }},
        {Admin, "DELETE /api/social/group/chat/?message_ids=1&group_id={}",
         [&](int id) { server.DeleteMessageGroup("1", id, ok, {}); }},
        {Admin, R"(POST /api/social/group/shop_package/105/buy/ {"group_id":{}})",
         [&](int id) { server.BuyGroupShopPackage(id, 105, Got(), {}); }},
        {Owner, R"(POST /api/social/group/{}/promote/ {"player_id":102})",
         [&](int id) { server.PromoteMemberRole(id, mate, ok, {}); }},
        {Owner, "DELETE /api/social/group/{}/", [&](int id) { server.DeleteGroup(id, ok, {}); }},
    };
    for (const auto& [least, sent, send] : cases) {
        // Tries the role just below the least one, then the least itself. This relies on the
        // enum's order, in steps of one: an operation for Owner is tried first as Admin.
        for (const GroupRole role : {GroupRole(static_cast<int>(least) - 1), least}) {
            // A fresh group for each try, since leaving, kicking or deleting would spoil it for
            // the next.
            const int id = FoundGroupWithMeAs(role);
            // Marks where this operation's requests begin, so that those of earlier rows are not
            // searched.
            const size_t before = backend.Requests().size();
            hasSucceeded = false;
            send(id);
            AwaitReplies();
            EXPECT_EQ(hasSucceeded, role == least) << sent;
            std::vector<std::string> forms;
            // Kept in a variable, because the span below refers to its elements and they have to
            // outlive the loop.
            const std::vector<standin::Request> requests = backend.Requests();
            for (const standin::Request& request : std::span(requests).subspan(before)) {
                forms.push_back(request.method + " " + request.path + (request.queryText.empty() ? "" : "?") +
                                request.queryText + (request.body.Size() > 0 ? " " + request.body.Dump() : ""));
            }
            // The id replaces {} inside the JSON too: with id 5, {"group":{}} becomes {"group":5}.
            // The form is expected under both roles, so the refusal has to come from the server
            // and not from a check before sending. Contains allows further requests beside it.
            EXPECT_TRUE(Contains(forms, ReplaceAll(sent, "{}", ToText(id)))) << Join(forms, "\n");
        }
    }
}

TEST_F(GroupRequestsTest, ALadderIsNumberedAtOnceReplacedWholeAndKeptAfterAFailure) {
    constexpr char levels[] = "/api/social/group/level/";
    const auto stored = [] {
        std::string text;
        for (const auto& level : data::Field<data::groupThresholds>().value)
            text += Format("{}{}{} ", level.Id, level.HasSearchable ? "s" : "", level.HasNickname ? "n" : "");
        return text;
    };
    EXPECT_EQ(stored(), "1 2s 3n 4 5 6 7 ");
    EXPECT_EQ(MemberLevelPosition(50), 1);

    const JsonNode one = JsonNode::Array({JsonNode{{"threshold", 0}}});
    // The failure comes first, while seven levels are stored, to show that they survive it. A
    // record without an id is numbered by its place, so a single one gives 1. An empty list is a
    // valid answer and wipes the ladder.
    const std::pair<standin::Reply, const char*> cases[] = {
        {standin::Reply(500, ""), "1 2s 3n 4 5 6 7 "},
        {JsonNode{{"results", one}}, "1 "},
        {JsonNode{{"results", one}, {"next", ""}}, "1 "},
        {JsonNode{{"results", JsonNode::Array()}, {"next", "more"}}, ""},
    };
    for (const auto& [reply, ladder] : cases) {
        const size_t before = backend.Requests(levels).size();
        backend.AnswerOnce(levels, reply);
        LoadGroupLadder();
        AwaitReplies();
        EXPECT_EQ(stored(), ladder);
        // One request, even where next is "more": further pages are not followed.
        EXPECT_EQ(backend.Requests(levels).size(), before + 1);
    }
}

TEST_F(GroupRequestsTest, TheOperationsWithoutAScreenKeepTheirOddPaths) {
    const std::pair<const char*, Action> cases[] = {
        {"/api/group_lobby/5", [&] { GroupServer().RetrieveGroupLobby(5, ok, {}); }},
        {"/api/group_lobby/5/can_join/", [&] { GroupServer().LobbyCanJoin(5, Got(), {}); }},
        {"/api/match/group/active_match", [&] { GroupServer().GetActiveMatches(5, Got(), {}); }},
        {"/api/social/group/shop_package", [&] { GroupServer().GetGroupGifts(Got(), {}); }},
        {"/api/lobby/invitation/5/accept/", [&] { GroupServer().AcceptLobbyInvite(5, ok, {}); }},
    };
    for (const auto& [path, send] : cases) {
        // The canned answer is bound to the path, so a request sent elsewhere does not get it.
        backend.AnswerOnce(path, JsonNode::Object());
        send();
        AwaitReplies();
        // Reads and clears the flag in one step, or one success would vouch for the rows after it.
        EXPECT_TRUE(std::exchange(hasSucceeded, false)) << path;
    }
}

}  // namespace

}  // namespace dezaz::social
