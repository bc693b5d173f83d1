/*
 * Sends the local player's messages and, in a live match, holds on to the latest one that expects
 * an answer. An arriving command is compared with the expected kind and seat, and a match lets the
 * held message go. After a change of host a message still held is sent again if its day is still
 * running.
 */
#include "classic/commands/MessageSender.h"

#include "classic/commands/CommandTable.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/CommandFlow.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

std::optional<int> AnsweredSeat(const BasicCommand& command) {
    if (const auto* data = command.As<UpdateInitialVotesCommandData>()) return data->voteOfPlayerToPlayer.voter;
    if (const auto* data = command.As<UpdateFinalVotesCommandData>()) return data->voteData.voter;
    if (const auto* data = command.As<UpdateInquiryVotesCommandData>()) return data->voteOfPlayer.voter;
    if (const auto* data = command.As<UpdateNightActionSelectionCommandData>()) return data->roleActionsData.selectorId;
    if (const auto* data = command.As<SetChallengeSpeakerCommandData>()) return data->getterGiverIds.giver;
    if (const auto* data = command.As<AnnounceHandshakeSelectCommandData>()) return data->selectorSelected.selector;
    if (const auto* data = command.As<UpdateBombCarrierDecisionCommandData>()) return data->selectorId;
    return std::nullopt;
}

void MessageSender::Send(std::string text, MessageOpcodes kind) {
    CommandFlow& flow = gameModel.Flow();
    auto command = std::make_unique<MessageCommand>(
        gameModel, flow.Stamp(MessageCommandData{.message = std::move(text), .messageOpcode = kind}));
    const MessageKind* row = FindMessageKind(kind);
    // Outside a live match, or for a kind without an answer, this message is not kept and cannot
    // be sent again later.
    if (!gameModel.matchChannel || !row || !row->answer) return flow.SetCommandConfigs(*command);
    expectedCommandOpCodeFromHost = *row->answer;
    // Replaces a message still waiting, so at most one can be sent again.
    lastMessageSentToHost = std::move(command);
    flow.SetMessageCommandConfigs(*lastMessageSentToHost);
}

// Only what arrives after the message can answer it: an earlier vote of the same player must not.
void MessageSender::OnCommandReceived(const BasicCommand& command) {
    if (!IsWaitingForHost() || command.GetOpCode() != expectedCommandOpCodeFromHost) return;
    const int me = gameModel.playerController.myId;
    // A kind that names no seat counts as mine. With me at seat 5, a vote by seat 3 leaves the
    // message waiting.
    if (AnsweredSeat(command).value_or(me) == me) lastMessageSentToHost = nullptr;
}

void MessageSender::CheckResendMessageToHost() {
    // Yesterday's vote or heal would count for today.
    if (!IsWaitingForHost() || lastMessageSentToHost->GetDayNumber() != gameModel.dayCounter) return;
    Log::Info("Resending Message to New Host, number {}", lastMessageSentToHost->Number());
    gameModel.Flow().SetMessageCommandConfigs(*lastMessageSentToHost);
}

}  // namespace dezaz::classic
