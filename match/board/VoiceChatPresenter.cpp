/*
 * Enters a match's voice room with a few delayed attempts and reports the result. The map of
 * players is handed over before the first attempt.
 */
#include "match/board/VoiceChatPresenter.h"

#include "engine/async/Tasks.h"

namespace dezaz::match {
namespace {

constexpr int voiceJoinAttempts = 3;
constexpr int millisecondsBeforeVoiceJoin = 1000;
constexpr int millisecondsBetweenVoiceJoins = 1500;

}  // namespace

VoiceChatPresenter::VoiceChatPresenter(realtime::VoiceChat& voiceChat, GameModel& gameModel,
                                       LoggerUnityImplementation logger)
    : voiceChat_(&voiceChat), gameModel_(&gameModel), logger_(logger) {
    voiceChat.OnUserJoinedRoom.Connect(this, [this] { logger_.Log("[VoiceChatPresenter] Joined the voice room."); });
}

// The id and the list are taken by value because the coroutine outlives the caller's expression.
Task<bool> VoiceChatPresenter::JoinMatchRoom(int logicalId, std::string matchId,
                                             std::vector<realtime::PlayerVoiceChatDto> players) {
    voiceChat_->SetMap(std::move(players));
    bool hasJoined = false;
    // Stops at the first success. Three failures cost 1000 + 1500 + 1500 = 4000 ms of waiting,
    // besides the joins themselves.
    for (int attempt = 0; attempt < voiceJoinAttempts && !hasJoined; ++attempt) {
        co_await Delay(attempt == 0 ? millisecondsBeforeVoiceJoin : millisecondsBetweenVoiceJoins);
        hasJoined = co_await voiceChat_->Join(ToText(logicalId), matchId);
    }
    voiceChat_->DisableMicrophone();
    co_return hasJoined;
}

}  // namespace dezaz::match
