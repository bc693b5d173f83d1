/*
 * Puts the realtime service on a WebSocket server and lets other threads reach it. Messages,
 * closings and ticks enter through three handlers, and the service's own output returns through
 * Send and Cut. The public operations go through the server's Run, so that they share the held
 * frames and the clock with the handlers without a lock.
 */
#include "standin/realtime/RealtimeServer.h"

namespace dezaz::standin {

RealtimeServer::RealtimeServer(RealtimeSettings settings)
    : service_(std::move(settings), *this),
      // Half of what a client accepts, so that no member can make the service send more than that.
      server_(
          {.port = service_.Settings().port, .limits = {.maxMessageBytes = WebSocketLimits().maxMessageBytes / 2}}) {
    WebSocketServer::Handlers handlers;
    handlers.onMessage = [this](std::uint64_t connection, const WebSocketMessage& message) {
        const auto held = heldFrames_.find(connection);
        // An entry in the map marks a connection as held, even while it has no frames yet.
        held == heldFrames_.end() ? service_.OnFrame(connection, message.data) : held->second.push_back(message.data);
    };
    handlers.onClose = [this](std::uint64_t connection) {
        heldFrames_.erase(connection);
        service_.OnClosed(connection);
    };
    handlers.onTick = [this](double uptime) {
        // Ticks go on when the clock is stopped, with an unchanged time: stopped at 10 and skipped
        // by 5, they all report 15.
        if (!isClockStopped_) uptime_ = uptime;
        service_.Tick(uptime_ + skippedSeconds_);
    };
    server_.Start(std::move(handlers));
}

void RealtimeServer::CutPlayer(const std::string& uuid) {
    server_.Run([&] {
        if (const Peer* peer = service_.FindPeer(uuid)) Cut(peer->connection);
    });
}

void RealtimeServer::Hold(const std::string& uuid) {
    // Holding a player twice keeps the frames that already wait.
    server_.Run([&] { heldFrames_.try_emplace(PeerOf(uuid).connection); });
}

void RealtimeServer::Release(const std::string& uuid) {
    server_.Run([&] {
        // Taken out of the map before the replay, so the loop owns the frames whatever the
        // handlers do to the map.
        const auto held = heldFrames_.extract(PeerOf(uuid).connection);
        if (!held) return;
        for (const std::string& frame : held.mapped()) service_.OnFrame(held.key(), frame);
    });
}

void RealtimeServer::Inject(const std::string& matchId, int opCode, const std::string& text,
                            const std::string& senderUuid) {
    server_.Run(
        [&] { service_.MatchOf(matchId).Broadcast(opCode, text, senderUuid.empty() ? nullptr : &PeerOf(senderUuid)); });
}

void RealtimeServer::Skip(double seconds) {
    server_.Run([&] {
        skippedSeconds_ += seconds;
        // Ticks at once, so deadlines within the skipped time are met before the caller goes on.
        service_.Tick(uptime_ + skippedSeconds_);
    });
}

void RealtimeServer::StopClock() {
    server_.Run([&] { isClockStopped_ = true; });
}

void RealtimeServer::Send(std::uint64_t connection, const std::string& frame) {
    server_.Send(connection, {frame});
}

void RealtimeServer::Cut(std::uint64_t connection) {
    server_.Cut(connection);
}

const Peer& RealtimeServer::PeerOf(const std::string& uuid) const {
    const Peer* peer = service_.FindPeer(uuid);
    Expect(peer, "{} has no socket", uuid);
    return *peer;
}

}  // namespace dezaz::standin
