/*
 * Answers the JSON requests of clients and keeps the accounts, sessions, sockets, tickets and
 * matches behind them. A connection starts without a user; a connect request with a session token
 * binds one to it, and from then on ServeSocket takes its requests. Tickets turn into matches in
 * MakeMatches, which sends invitations that come back through Join. Tick supplies the time, runs
 * errands and removes matches that are done. Nothing here locks, so all calls must come from one
 * thread.
 */
#include "standin/realtime/RealtimeService.h"

#include <algorithm>
#include <cmath>
#include <ctime>

#include "engine/base/Strings.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/crypto/SecureRandom.h"

namespace dezaz::standin {
namespace {

constexpr int largestRoom = 12;
constexpr int largestObjectPage = 100;

std::string NewRealtimeToken() {
    return ToHex(SecureRandomBytes(24));
}

}  // namespace

RealtimeService::RealtimeService(RealtimeSettings settings, PeerLink& link)
    : settings_(std::move(settings)), link_(link) {
    if (settings_.serverKey.empty()) settings_.serverKey = NewRealtimeToken();
}

// A text that is no JSON object costs the client his connection. A request that fails with an
// Error is answered with its message, and the connection stays.
void RealtimeService::OnFrame(std::uint64_t connection, const std::string& text) {
    const auto request = JsonNode::Parse(text);
    if (!request || !request->IsObject()) return link_.Cut(connection);
    const auto reply = [&](const char* key, JsonNode value) {
        // A request without an id is still served, but gets neither a result nor an error.
        if (const JsonNode* id = request->Find("id"))
            link_.Send(connection, JsonNode{{"id", *id}, {key, value}}.Dump());
    };
    try {
        Serve(connection, *request, [&](JsonNode result) { reply("result", std::move(result)); });
    } catch (const Error& refusal) {
        reply("error", refusal.what());
    }
}

void RealtimeService::OnClosed(std::uint64_t connection) {
    // Tickets, invitations and seats are given only to connected sockets, so without an entry
    // there is nothing to clear.
    if (!sockets_.erase(connection)) return;
    tickets_.RemoveAllOf(connection);
    std::erase_if(invitations_, [&](const auto& entry) { return entry.second.connection == connection; });
    for (auto& [id, match] : matches_) match.Leave(connection);
}

void RealtimeService::Tick(double now) {
    // Set first, because the errands and searches below open matches and measure waiting against
    // it.
    now_ = now;
    RunErrands();
    FillWaitingSearches();
    for (auto& [id, match] : matches_) match.Tick();
    // An ended match stays until its members have left, so that their leaving succeeds.
    std::erase_if(matches_, [](const auto& entry) { return entry.second.IsDisposable(); });
}

HostedMatch& RealtimeService::MatchOf(const std::string& id) {
    const auto found = matches_.find(id);
    Expect(found != matches_.end(), "{}", realtime::matchNotFoundError);
    return found->second;
}

const Peer* RealtimeService::FindPeer(const std::string& uuid) const {
    // Goes from the highest connection number down, so of two sockets of one player the later
    // number wins.
    const auto found = std::find_if(sockets_.rbegin(), sockets_.rend(),
                                    [&](const auto& entry) { return entry.second.Uuid() == uuid; });
    return found == sockets_.rend() ? nullptr : &found->second;
}

void RealtimeService::Serve(std::uint64_t connection, const JsonNode& request, const Answer& answer) {
    // Once connected, a socket cannot reach the requests below: another authenticate is refused as
    // unknown.
    if (const auto socket = sockets_.find(connection); socket != sockets_.end()) {
        return ServeSocket(socket->second, request, answer);
    }
    const std::string& type = request["type"].AsString();
    if (type == "authenticate") return answer(Authenticate(request));
    if (type == "list_objects") return answer(ListObjects(request));
    if (type == "logout") {
        // An unknown token is no error. Sockets opened with this session stay connected, since
        // they hold their own copy of the user.
        sessions_.erase(request["token"].AsString());
    } else {
        Expect(type == "connect", "The socket is not connected");
        const Peer& user = UserOf(request);
        // The user in a session has connection 0; the copy made here carries the real one, by
        // which matches and tickets know him.
        sockets_[connection] = {connection, user.userId, user.username};
    }
    answer(JsonNode::Object());
}

void RealtimeService::ServeSocket(const Peer& peer, const JsonNode& request, const Answer& answer) {
    const std::string& type = request["type"].AsString();
    if (type == "match_state") {
        // A message that the match refuses is only counted, and its sender hears nothing. An
        // unknown match throws instead.
        if (!MatchOf(request["match_id"].AsString()).Receive(peer.connection, request)) ++refusedMessages_;
    } else if (type == "rpc") {
        // A payload that cannot be parsed counts as an empty one.
        const JsonNode payload = JsonNode::Parse(request["payload"].AsString()).ValueOr({});
        answer({{"payload", CallRemote(peer, request["name"].AsString(), payload).Dump()}});
    } else if (type == "add_ticket") {
        Ticket ticket = Ticket::Read(peer, request);
        if (settings_.matchSize > 0) ticket.size = settings_.matchSize;
        ticket.needsGameMaster |= ticket.matchType == settings_.gameMasterMatchType;
        ticket.addedAt = now_;
        // Answered before the ticket enters the pool, because MakeMatches may send the matched
        // message at once, and the client must know the ticket's id by then. The move below also
        // gives the ticket away.
        answer({{"ticket", ticket.id}});
        tickets_.Add(std::move(ticket));
        MakeMatches();
    } else if (type == "remove_ticket") {
        Expect(tickets_.Remove(peer.connection, request["ticket"].AsString()), "Matchmaker ticket not found");
        answer(JsonNode::Object());
    } else if (type == "create_match") {
        AddMatch({.size = largestRoom, .ownerUuid = peer.Uuid()}).Join(peer, answer);
    } else if (type == "join_match") {
        Join(peer, request, answer);
        // The one who joined may be a game master entering his waiting room, which lets tickets
        // that need one form a group.
        MakeMatches();
    } else {
        Expect(type == "leave_match", "Unknown request");
        // Leaving a match that is already gone succeeds too.
        if (const auto match = matches_.find(request["match_id"].AsString()); match != matches_.end()) {
            match->second.Leave(peer.connection);
        }
        answer(JsonNode::Object());
    }
}

JsonNode RealtimeService::Authenticate(const JsonNode& request) {
    Expect(SecretsEqual(request["server_key"].AsString(), settings_.serverKey), "Server key invalid");
    const std::string& deviceId = request["device_id"].AsString();
    const std::string& username = request["username"].AsString();
    Expect(!deviceId.empty() && !realtime::PlayerUuidOf(username).empty(), "A device id and a user name are needed");

    // The first user name of a device stays: signing in again with another name returns the stored
    // account, with its old id and name.
    const Peer& account = accountsByDevice_.try_emplace(deviceId, Peer{0, NewUuid(), username}).first->second;
    const std::string token = NewRealtimeToken();
    // Every sign-in adds a session, and earlier tokens of the account remain valid until their
    // logout.
    sessions_[token] = account;
    return {{"token", token}, {"user_id", account.userId}, {"username", account.username}};
}

const Peer& RealtimeService::UserOf(const JsonNode& request) const {
    const auto session = sessions_.find(request["token"].AsString());
    Expect(session != sessions_.end(), "Session invalid");
    return session->second;
}

JsonNode RealtimeService::ListObjects(const JsonNode& request) {
    const Peer& user = UserOf(request);
    HostedMatch& match = MatchOf(request["collection"].AsString());
    Expect(match.Members().FindByUuid(user.Uuid()), "Only members may read a match's history");

    const auto& history = match.History();
    const int count = static_cast<int>(history.size());
    // The cursor is a position in the history, and an unreadable one means the start. With 250
    // entries and a limit of 100, cursor 100 gives entries 100 to 199 and the next cursor 200;
    // that page holds the last 50 and has no cursor, which ends the reading.
    const int first = std::clamp(ParseInt(request["cursor"].AsString()).value_or(0), 0, count);
    const int end = std::min(count, first + std::clamp(request["limit"].AsInt(), 1, largestObjectPage));
    JsonNode page{{"objects", JsonNode::Array({history.begin() + first, history.begin() + end})}};
    if (end < count) page.Set("cursor", ToText(end));
    return page;
}

JsonNode RealtimeService::CallRemote(const Peer& peer, const std::string& name, const JsonNode& payload) {
    // These calls answer with an array of one object, while the last call below answers with a
    // bare object.
    const auto wrapped = [](const char* key, JsonNode value) { return JsonNode::Array({JsonNode{{key, value}}}); };
    if (name == "get_utc_time") return wrapped("raw_time", std::time(nullptr) + std::llround(clockLead_));
    if (name == "get_match_alive") {
        const auto match = matches_.find(payload["match_id"].AsString());
        return wrapped("is_alive", match != matches_.end() && match->second.IsAlive());
    }
    if (name == "create_room") {
        // The development setting goes before the size that the client asks for.
        const int size = settings_.matchSize > 0 ? settings_.matchSize : payload["roomSize"].AsInt();
        Expect(size >= 1 && size <= largestRoom, "Invalid room size");
        // Clients ask for twelve seats, and eleven play.
        return wrapped("match_id", AddMatch({.size = std::min(size, classicTableSize), .ownerUuid = peer.Uuid()}).Id());
    }
    Expect(name == "find_match_with_god_test", "Unknown remote call");
    // This only opens the room. FindWaitingGameMaster passes it over until somebody has joined it.
    return {{"id", AddMatch({.phase = HostedMatch::Phase::GameMasterWait, .gameMasterUuid = peer.Uuid()}).Id()}};
}

void RealtimeService::Join(const Peer& peer, const JsonNode& request, const Answer& answer) {
    // The backend may just have asked for this very match.
    RunErrands();
    // The exchange clears the error, so exactly one join fails.
    if (!nextJoinError_.empty()) Fail("{}", std::exchange(nextJoinError_, {}));
    if (!request.Contains("token")) return MatchOf(request["match_id"].AsString()).Join(peer, answer);

    const auto invitation = invitations_.find(request["token"].AsString());
    // An invitation counts only on the connection it was sent to, so a player who has reconnected
    // cannot use his old token.
    Expect(invitation != invitations_.end() && invitation->second.connection == peer.connection, "{}",
           realtime::joinRejectedError);
    // The token is taken out before the join, so it is spent even when the match refuses him.
    MatchOf(invitations_.extract(invitation).mapped().matchId).Join(peer, answer);
}

void RealtimeService::MakeMatches() {
    while (true) {
        using enum TicketPool::GameMaster;
        // Looked up anew in each round, since MakeMatch ends the waiting room it has used.
        const std::vector<Ticket> group = tickets_.TakeGroup(FindWaitingGameMaster() ? Waiting : Absent);
        if (group.empty()) return;
        MakeMatch(group, group.front());
    }
}

void RealtimeService::MakeMatch(const std::vector<Ticket>& group, const Ticket& terms) {
    // The pointer stays good while AddMatch inserts below, because a std::map does not move its
    // elements.
    HostedMatch* waitingRoom = terms.needsGameMaster ? FindWaitingGameMaster() : nullptr;
    HostedMatch::Plan plan{.phase = HostedMatch::Phase::Gathering,
                           .size = terms.size + (terms.needsGameMaster ? 1 : 0),
                           .matchType = terms.matchType};
    for (const Ticket& ticket : group) plan.invitedUuids.insert(ticket.peer.Uuid());
    // The uuids form a set, so an agent chosen a second time fills no seat and the loop chooses
    // again.
    while (std::ssize(plan.invitedUuids) < terms.size) {
        const std::string agent = settings_.agents->Choose();
        plan.invitedUuids.insert(agent);
        plan.agentUuids.insert(agent);
    }
    if (waitingRoom) {
        plan.gameMasterUuid = waitingRoom->GetPlan().gameMasterUuid;
    } else if (terms.needsGameMaster) {
        // With no person waiting to lead, an agent does. As one of the agents he is sent below,
        // but he takes none of the invited players' seats.
        plan.agentUuids.insert(plan.gameMasterUuid = settings_.agents->Choose());
    }
    // The match must exist before agents and players hear its id.
    const std::string matchId = AddMatch(plan).Id();

    for (const std::string& agent : plan.agentUuids) settings_.agents->Send(agent, matchId, /*isLobby=*/false);

    for (const Ticket& ticket : group) {
        const std::string token = NewRealtimeToken();
        invitations_[token] = {matchId, ticket.peer.connection};
        link_.Send(ticket.peer.connection,
                   JsonNode{{"type", "matched"}, {"ticket", ticket.id}, {"token", token}}.Dump());
    }
    if (waitingRoom) {
        // Comes last, when the next match is open, because this message sends the game master
        // there.
        waitingRoom->End(realtime::opcode::gameMasterMatched,
                         JsonNode{{"previous_match_id", waitingRoom->Id()}, {"next_match_id", matchId}}.Dump());
    }
}

HostedMatch* RealtimeService::FindWaitingGameMaster() {
    for (auto& [id, match] : matches_) {
        // A room whose game master has not come yet, or has lost his connection, does not count.
        if (match.GetPhase() == HostedMatch::Phase::GameMasterWait && match.Members().IsAnybodyOnline()) return &match;
    }
    return nullptr;
}

HostedMatch& RealtimeService::AddMatch(HostedMatch::Plan plan) {
    HostedMatch match({settings_, link_, now_}, std::move(plan));
    // Copied out before the match is moved into the map. The returned reference holds until Tick
    // erases the match.
    const std::string id = match.Id();
    return matches_.emplace(id, std::move(match)).first->second;
}

}  // namespace dezaz::standin
