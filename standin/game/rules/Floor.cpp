/*
 * Keeps the one running turn, with its end and its speaker, and lets the table react during a
 * speech. A caller begins a turn, announces what it gets back, and then awaits AwaitTurn, which
 * clears the turn. Skipping only pulls the end of that wait forward, so a turn that is cut short
 * finishes on the same path as one that runs out. The reactions share one limit per seat.
 */
#include "standin/game/rules/Floor.h"

#include "match/link/contract/DayRequests.h"

namespace dezaz::standin::game {
namespace {

constexpr std::size_t reactionsInASecond = 3;
constexpr std::size_t longestReactionName = 64;

}  // namespace

Floor::Floor(Table& table) : table_(table) {
    table_.Always<SkippingSpeakRequestModel>([this](int seat, auto&) { return seat == speaker_ && CutShort(); });
    table_.Always<PlayerPingRequest>([this](int seat, const PlayerPingRequest& ping) {
        const bool isKnown = ping.PingType == PingType::Accuse || ping.PingType == PingType::Vindicate;
        // MayReact comes last because it counts the reaction: a ping refused for another reason
        // must not use up the limit.
        if (seat != speaker_ || !isKnown || !table_.seats.IsAlive(ping.ReceiverId) || !MayReact(seat)) return false;
        table_.TellAll(PlayerPingResponse{.PlayerId = seat, .ReceiverId = ping.ReceiverId, .PingType = ping.PingType});
        return true;
    });
}

PlayerTurnDto Floor::BeginTurn(int seat, int next, double seconds) {
    // The step begins first, so that handlers and messages added for this turn belong to it and
    // not to the one before.
    table_.BeginStep();
    turnEnd_ = table_.In(table_.Hurried(seconds));
    return {.CurrentTurn = seat, .NextTurn = next, .TurnStartTime = table_.Now(), .TurnEndTime = *turnEnd_};
}

PlayerTurnDto Floor::BeginSpeech(int speaker, int next, lengths::Turn length, Reactions reactions) {
    const PlayerTurnDto turn = BeginTurn(speaker, next, table_.LengthFor(speaker, length));
    speaker_ = speaker;
    // Only after BeginTurn: the handlers last for a step, and the new step would drop them if they
    // were added earlier.
    if (reactions == Reactions::Allowed) AllowReactions();
    return turn;
}

Script Floor::AwaitTurn() {
    // Needs a turn that has begun, as the end is read without a check.
    co_await table_.PauseUntil(*turnEnd_);
    speaker_ = noPlayer;
    turnEnd_.reset();
    // A fresh step closes the reactions of the speech that has just ended.
    table_.BeginStep();
}

bool Floor::CutShort() {
    if (turnEnd_) table_.EndPauseBy(table_.Now());
    return turnEnd_.has_value();
}

void Floor::AllowReactions() {
    table_.DuringStep<PlayerLikeRequest>([this](int seat, auto&) {
        if (!MayReact(seat)) return false;
        table_.TellAll(PlayerLikeResponse{.PlayerId = seat});
        return true;
    });
    table_.DuringStep<PlayerDisLikeRequest>([this](int seat, auto&) {
        if (!MayReact(seat)) return false;
        table_.TellAll(PlayerDislikeResponse{.PlayerId = seat});
        return true;
    });
    table_.DuringStep<PlayerStickerRequest>([this](int seat, const PlayerStickerRequest& sticker) {
        if (sticker.StickerId.size() > longestReactionName || !MayReact(seat)) return false;
        table_.TellAll(PlayerStickerResponse{.PlayerId = seat, .StickerId = sticker.StickerId});
        return true;
    });
    table_.DuringStep<PlayerEmoteRequest>([this](int seat, const PlayerEmoteRequest& emote) {
        const int receiver = emote.ReceiverId;
        if (emote.EmoteName.size() > longestReactionName || !table_.seats.IsTaken(receiver) || !MayReact(seat))
            return false;
        // Each receiver keeps one emote, the newest. The whole list is sent, so the newest message
        // alone is enough to show every face.
        std::erase_if(emotes_, [receiver](const EmoteRecordData& older) { return older.ReceiverId == receiver; });
        emotes_.push_back({receiver, emote.EmoteName});
        table_.TellAll(
            PlayerEmoteResponse{
                .EmoteRecordData = emotes_, .PlayerId = seat, .EmoteName = emote.EmoteName, .ReceiverId = receiver},
            Kept::Newest);
        return true;
    });
}

// Counts over a sliding second and records only what it lets through. After reactions at 10.0,
// 10.2 and 10.9 a fourth at 10.95 is refused; at 11.0 the first has dropped out and there is room
// again.
bool Floor::MayReact(int seat) {
    std::deque<DateTime>& latest = latestReactions_[seat];
    while (!latest.empty() && latest.front() <= table_.In(-1)) latest.pop_front();
    if (!table_.seats.IsAlive(seat) || latest.size() >= reactionsInASecond) return false;
    latest.push_back(table_.Now());
    return true;
}

}  // namespace dezaz::standin::game
