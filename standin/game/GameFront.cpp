/*
 * Runs the game server inside the engine's frames: each Advance moves the hosted games on, polls
 * the socket, drops finished games and turns the desk's orders into new ones. A player comes in by
 * two steps. His connection request is checked against his access token and ties the link to his
 * account, and a join request then brings that link into a game. The map of links holds one per
 * account; it tells whose bytes have arrived and where an answer goes.
 */
#include "standin/game/GameFront.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/loop/Engine.h"
#include "foundation/startup/standin/Configuration.h"
#include "match/link/Protocol.h"
#include "server/support/Utility.h"
#include "standin/backend/StandIns.h"
#include "standin/game/HostedGame.h"
#include "standin/game/Lobbies.h"

namespace dezaz::standin::game {
namespace {

// Not a Global: the stand-ins run on when a test starts its client again.
std::vector<GameFront*>& RunningFronts() {
    // Made at first use, so it does not depend on the order in which static objects are set up.
    // The fronts enter and remove themselves.
    static std::vector<GameFront*> fronts;
    return fronts;
}

const FrameStep advanceFronts(FramePhase::MainThreadQueue, [] {
    for (GameFront* front : RunningFronts()) front->Advance();
});

std::shared_ptr<void> StartGameFront(Backend& backend) {
    const auto front = std::make_shared<GameFront>(backend);
    const auto world = backend.Lock();
    if (const char* wishes = std::getenv("DEZAZ_TABLE"))
        world->Memory<GameDesk>().settings = *GameSettings::Parse(wishes);
    // The port is known only now that the front has started its socket. The "game_server" entry
    // below builds its address from this announcement.
    world->Announce("game", {.port = front->Port()});
    return front;
}

const CompanionService gameCompanion("game", StartGameFront);
const ConfigurationServer gameServerAddress("game_server",
                                            [](World& world) { return world.EndpointOf("game").Address("http"); });
const ConfigurationEntry healthCheckEntry("health_checker",
                                          [](World&) -> JsonNode { return {{"isActive", true}, {"interval", 10}}; });

}  // namespace

GameFront::GameFront(Backend& backend)
    : backend_(backend),
      socket_(*this, {.maxMessageBytes = Protocol::largestPacket,
                      .maxPeers = 256,
                      .localAddress = "127.0.0.1",
                      .holdsTheClock = true}) {
    // The former port is tried first, so that a client which still holds the old address can find
    // the server again.
    Expect(socket_.Start(backend.Lock()->FormerPort("game")) || socket_.Start(), "The game server has found no port");
    RunningFronts().push_back(this);
}

GameFront::~GameFront() {
    // Without this, the next frame would advance a front that no longer exists.
    std::erase(RunningFronts(), this);
}

void GameFront::Advance() {
    // In the client's process this is the clock against which it reads the times in messages.
    const DateTime now = server::Utility::GetDateTimeUtc();
    // Games, packets, removal and orders follow in this order within a frame. As finished games go
    // before TakeOrders, their players are no longer listed as playing when it ends.
    for (HostedGame& game : games_) game.Advance(now);
    socket_.PollEvents();
    games_.remove_if([](const HostedGame& game) { return game.IsOver(); });
    TakeOrders(now);
}

void GameFront::TakeOrders(DateTime now) {
    // Held to the end of the method, because onEnd expects a locked world.
    const auto world = backend_.Lock();
    // A client that comes back to its menu sets its clock by the backend's, which would turn the match's back.
    if (const double lead = (now - world->Now()).TotalSeconds(); lead > 1 && !games_.empty()) world->AdvanceClock(lead);
    GameDesk& desk = world->Memory<GameDesk>();
    world->Memory<Lobbies>().Advance(*world, now);
    // The list is emptied before the loop, so an order placed while it runs waits for the next
    // frame and does not disturb the iteration.
    for (const MatchOrder& order : std::exchange(desk.orders, {})) {
        // A game that cannot be set up is logged and reported as not played, and the other orders
        // go on. The failed emplace_back leaves the list as it was.
        if (!RunLoggingFailure([&] { games_.emplace_back(backend_, order, desk.settings, now); })) {
            if (order.onEnd) order.onEnd(*world, false);
            continue;
        }
        for (const int playerId : games_.back().Playing()) Invite(playerId, games_.back());
    }
    // Built anew in each frame from the games that are left, so no game has to sign its players
    // off.
    desk.playing.clear();
    for (const HostedGame& game : games_)
        std::ranges::copy(game.Playing(), std::inserter(desk.playing, desk.playing.end()));
}

void GameFront::Invite(int playerId, const HostedGame& game) {
    // A player without a link gets nothing from Send. OnPeerConnected repeats the invitation once
    // he has one.
    if (const auto token = game.InvitationFor(playerId); token && !isSilent) Send(playerId, Message::Bare(*token));
}

bool GameFront::OnConnectionRequest(const Peer& peer, const std::string& data) {
    const Result<Message> request = Protocol::UnpackMessage(data);
    const AuthInfo* auth = request ? request->As<AuthInfo>() : nullptr;
    // Account 0 stands for a request that cannot be read, is no AuthInfo or carries an unknown
    // token.
    const int playerId = auth ? backend_.Lock()->players.OwnerOf(Token::Access, auth->authToken) : 0;
    if (playerId == 0) return false;
    // The old link has to go before the new one takes its place, since Cut finds it through the
    // map. When its disconnection is reported later, it belongs to nobody and leaves the new link
    // alone.
    Cut(playerId);
    links_[playerId] = peer;
    return true;
}

void GameFront::OnPeerConnected(const Peer& peer) {
    for (const HostedGame& game : games_) Invite(PlayerOf(peer), game);
}

void GameFront::OnNetworkReceive(const Peer& peer, const std::string& bytes) {
    const int playerId = PlayerOf(peer);
    if (playerId == 0 || isSilent) return;
    const Result<Message> message = Protocol::UnpackMessage(bytes);
    // Bytes that cannot be unpacked and messages that no game takes both get a failure as their
    // answer.
    if (!message || !Answer(playerId, *message)) Send(playerId, Message::Live(FailedResponseModel()));
}

bool GameFront::Answer(int playerId, const Message& message) {
    if (const auto* ping = message.As<Ping>()) {
        Send(playerId, Message::Bare(Pong{{ParseGuid(ping->MatchId).value_or(zeroGuid)}}));
    } else if (const auto* query = message.As<QueryForRunningMatches>()) {
        RunningMatchesResponse answer{.clientId = query->clientId};
        for (const HostedGame& game : games_) {
            if (Contains(game.Playing(), playerId)) answer.runningMatches.push_back(game.Describe());
        }
        Send(playerId, Message::Bare(answer));
    } else if (const auto* join = message.As<JoinToRoomRequest>()) {
        Join(playerId, *join);
    } else {
        // Whatever the front does not handle itself is offered to the games in turn, up to the
        // first that takes it.
        return std::ranges::any_of(games_, [&](HostedGame& game) { return game.Take(links_.at(playerId), message); });
    }
    return true;
}

void GameFront::Join(int playerId, const JoinToRoomRequest& request) {
    const Peer peer = links_.at(playerId);
    bool hasJoined = false;
    for (HostedGame& game : games_) {
        if (game.Id() == request.matchId) {
            hasJoined = game.Join(playerId, peer, request);
        } else {
            // The final chat of his last match is not to reach the table of this one.
            game.Cut(peer);
        }
    }
    // An unknown match or a refused join costs the player his link.
    if (!hasJoined) Cut(playerId);
}

void GameFront::Send(int playerId, const Message& message) {
    SendBytes(playerId, Protocol::PackMessage(message));
}

void GameFront::SendBytes(int playerId, std::string_view bytes) {
    if (IsConnected(playerId)) links_.at(playerId)->Send(bytes);
}

void GameFront::Cut(int playerId) {
    if (!IsConnected(playerId)) return;
    links_.at(playerId)->Disconnect();
    Forget(links_.at(playerId));
}

// The peer comes by value because Cut passes the very one stored in the map, which the erase
// destroys before the games are told. For a replaced link PlayerOf gives 0, and as no account 0 is
// ever let in, nothing is erased.
void GameFront::Forget(Peer peer) {
    links_.erase(PlayerOf(peer));
    for (HostedGame& game : games_) game.Cut(peer);
}

int GameFront::PlayerOf(const Peer& peer) const {
    const auto link = std::ranges::find(links_, peer, [](const auto& entry) { return entry.second; });
    return link == links_.end() ? 0 : link->first;
}

const Match* GameFront::LatestMatch() const {
    // New games are added at the end, so the last is the newest. The pointer holds only until that
    // game is removed in Advance.
    return games_.empty() ? nullptr : &games_.back().Rules();
}

}  // namespace dezaz::standin::game
