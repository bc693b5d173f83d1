/*
 * Keeps friendships and friend requests in each player's stored state and answers the routes that
 * list and change them. A request lies only with its receiver, under the sender's id, while a
 * friendship lies with both players, so the code that makes or ends one writes both sides. A
 * request goes from AskForFriendship into the receiver's list and then, by the accept route or a
 * sample player's timed answer, through AcceptFriendship to Befriend. That clears the request and
 * stores the friendship before the sender is told over the social socket.
 */
#include "social/hub/standin/Friendships.h"

#include "engine/base/Strings.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin {

namespace {

// Accepting is refused once the accepting player has 500 friends, so the 500th still gets in.
constexpr size_t mostFriends = 500;
// Counted on from the 25 sample friends, these are the sample players of index 25 to 36.
constexpr int samplePlaymateCount = 12;

// "friends": since when, by the friend's id. "requests": {id, created_time}, by the sender's.
JsonNode& Circle(World& world, int playerId, std::string_view list) {
    return Child(StateOfPlayer(world, "friendship", playerId), list);
}

void TellOfFriendship(World& world, int playerId, std::string_view event, int senderId) {
    world.Sockets(socialSpace)
        .ToPlayer(playerId, event, {{"message", event}, {"sender", world.players.PublicProfile(senderId)}});
}

JsonNode ListedPlayer(World& world, int id, const JsonNode& since) {
    JsonNode player = world.players.PublicProfile(id);
    player.Set("status", PresenceOf(world, id));
    player.Set("created_time", since);
    return player;
}

void AcceptFriendship(World& world, int playerId, int senderId) {
    Befriend(world, playerId, senderId);
    TellOfFriendship(world, senderId, "friend_request_accepted", playerId);
}

// The route names a request by its id but the list is keyed by sender, so it is searched through.
// Only the caller's own list is read, hence nobody can answer a request made to another player; an
// id that is not in it ends in a 404.
int SenderOfRequest(World& world, const Request& request) {
    for (const auto& [sender, asked] : Circle(world, request.playerId, "requests").Members()) {
        if (asked["id"].AsInt() == request.NumberParameter("id")) return std::stoi(sender);
    }
    throw Refused(Reply::Refusal(404, "not_found", "این درخواست دیگر وجود ندارد."));
}

Reply ListFriends(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    const JsonNode friends = Circle(world, request.playerId, "friends");
    for (const auto& [id, since] : friends.Members()) {
        if (world.players.Find(std::stoi(id))) list.Add(ListedPlayer(world, std::stoi(id), since));
    }
    return list;
}

Reply ListPlaymates(World& world, const Request&) {
    JsonNode list = JsonNode::Array();
    for (int index = 0; world.HasSamples() && index < samplePlaymateCount; ++index) {
        list.Add(ListedPlayer(world, SamplePlayerId(sampleFriendCount + index), world.Now().ToIso()));
    }
    return list;
}

Reply ListFriendRequests(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    const JsonNode requests = Circle(world, request.playerId, "requests");
    for (const auto& [sender, asked] : requests.Members()) {
        if (world.players.Find(std::stoi(sender)))
            list.Add(asked).Set("sender", world.players.PublicProfile(std::stoi(sender)));
    }
    return list;
}

Reply SendFriendRequest(World& world, const Request& request) {
    const JsonNode* receiver = FindAddressee(world, request.body);
    Require(receiver != nullptr, 404, "not_found", "بازیکنی با این مشخصات پیدا نشد.");
    AskForFriendship(world, request.playerId, (*receiver)["id"].AsInt());
    return JsonNode::Object();
}

Reply AcceptFriendRequest(World& world, const Request& request) {
    // Looked up before accepting, since Befriend removes the request and with it the link from its
    // id to the sender.
    const int sender = SenderOfRequest(world, request);
    Require(FriendsOf(world, request.playerId).size() < mostFriends, 400, "you_have_reach_friend_limit",
            "لیست دوستان شما پر شده است.");
    AcceptFriendship(world, request.playerId, sender);
    return JsonNode{{"id", request.NumberParameter("id")},
                    {"state", 1},
                    {"created_time", world.Now().ToIso()},
                    {"second_player", world.players.PublicProfile(sender)}};
}

Reply IgnoreFriendRequest(World& world, const Request& request) {
    const int sender = SenderOfRequest(world, request);
    // The sender is told nothing, and with the entry gone he may ask again.
    Circle(world, request.playerId, "requests").Remove(ToText(sender));
    return JsonNode::Object();
}

Reply EndFriendship(World& world, const Request& request) {
    const int other = request.body["player_id"].AsInt();
    Require(AreFriends(world, request.playerId, other), 404, "friendship_not_found", "شما با این بازیکن دوست نیستید.");
    // Both lists lose their entry, because AreFriends looks only at the first player's and would
    // otherwise answer differently for the two.
    Circle(world, request.playerId, "friends").Remove(ToText(other));
    Circle(world, other, "friends").Remove(ToText(request.playerId));
    return JsonNode::Object();
}

void GiveSampleFriends(World& world, int playerId) {
    for (int index = 0; index < sampleFriendCount; ++index) Befriend(world, playerId, SamplePlayerId(index));
    // Index 60 and 61 lie outside the 25 friends, as a request from a friend would be refused.
    for (const int index : {60, 61}) AskForFriendship(world, SamplePlayerId(index), playerId);
}

const Routes friendshipRoutes{
    {"GET /api/social/friendship/", Access::Player, ListFriends},
    {"GET /api/player/recently_playmate/", Access::Player, ListPlaymates},
    {"GET /api/social/friendship/request/", Access::Player, ListFriendRequests},
    {"POST /api/player/friendship/request/", Access::Player, SendFriendRequest},
    {"POST /api/social/friendship/request/{id}/accept/", Access::Player, AcceptFriendRequest},
    {"POST /api/social/friendship/request/{id}/ignore/", Access::Player, IgnoreFriendRequest},
    {"POST /api/player/unfriend/", Access::Player, EndFriendship},
};

const SampleContent sampleFriends("friends", {.welcome = GiveSampleFriends});

}  // namespace

int PresenceOf(World& world, int playerId) {
    // A sample player's id fixes his state: 7 gives 1, 8 gives 2 and 9 gives 0. For anyone else 2
    // never comes out.
    return IsSamplePlayer(playerId) ? playerId % 3 : world.Sockets(socialSpace).IsConnected(playerId) ? 1 : 0;
}

bool AreFriends(World& world, int playerId, int otherId) {
    return Circle(world, playerId, "friends").Contains(ToText(otherId));
}

std::vector<int> FriendsOf(World& world, int playerId) {
    std::vector<int> ids;
    for (const auto& [id, since] : Circle(world, playerId, "friends").Members()) ids.push_back(std::stoi(id));
    return ids;
}

void Befriend(World& world, int playerId, int otherId) {
    // Runs once for each direction and clears requests both ways, as two players may have asked
    // each other: AskForFriendship looks only for an earlier request from the same sender.
    for (const auto& [one, other] : {std::pair(playerId, otherId), std::pair(otherId, playerId)}) {
        Circle(world, one, "requests").Remove(ToText(other));
        Circle(world, one, "friends").Set(ToText(other), world.Now().ToIso());
    }
}

void AskForFriendship(World& world, int senderId, int receiverId) {
    const auto isAsked = [=](World& world) { return Circle(world, receiverId, "requests").Contains(ToText(senderId)); };
    Require(receiverId != senderId, 400, "invalid",
            "نمی‌توانید به خودتان درخواست دوستی بدهید.");
    Require(!AreFriends(world, senderId, receiverId), 400, "already_friend", "شما با این بازیکن دوست هستید.");
    Require(!isAsked(world), 400, "already_requested",
            "قبلاً به این بازیکن درخواست داده‌اید.");
    const JsonNode asked{{"id", world.NextId("friend_request")}, {"created_time", world.Now().ToIso()}};
    Circle(world, receiverId, "requests").Set(ToText(senderId), asked);
    TellOfFriendship(world, receiverId, "friend_request_received", senderId);
    if (!world.HasSamples() || !IsSamplePlayer(receiverId)) return;
    // A sample player accepts by himself. The request is looked for again because it may have been
    // dealt with during the delay, and there would be nothing left to accept.
    world.After(1, [=](World& world) {
        if (isAsked(world)) AcceptFriendship(world, receiverId, senderId);
    });
}

JsonNode* FindAddressee(World& world, const JsonNode& body) {
    constexpr size_t digitsAfterPrefix = 10;
    const std::string number = ReplaceAll(body["mobile_number"].AsString(), " ", "");
    // The last ten digits are tried behind each prefix in turn: "0912 000 0000" is sought as
    // 09120000000, 9120000000, +989120000000 and 989120000000. A shorter text ends the loop at
    // once, since the subtraction would wrap around below zero.
    for (const char* prefix : {"0", "", "+98", "98"}) {
        if (number.size() < digitsAfterPrefix) break;
        JsonNode* owner =
            world.players.FindBy("mobile_number", prefix + number.substr(number.size() - digitsAfterPrefix));
        if (owner) return owner;
    }
    // Also reached when a number was given but no player has it.
    if (body.Contains("velkor_id")) return world.players.FindBy("velkor_id", body["velkor_id"].AsString());
    return world.players.Find(ParseInt(body["player_id"].AsString()).value_or(body["player_id"].AsInt()));
}

}  // namespace dezaz::standin
