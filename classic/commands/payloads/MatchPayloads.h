/*
 * Declares the payloads that open and close a match, together with the ones that are not bound to
 * a phase, such as messages, reactions and the god's actions. Each struct is tied to its opcode by
 * PayloadOf. Payloads that carry seats check them in IsSound or pass the question on to the nested
 * type; the setup and start messages have longer checks in the source file.
 */
#pragma once

#include "classic/commands/CommandData.h"
#include "classic/rules/MatchStatsData.h"
#include "realtime/link/PlayerData.h"

// The start and the end of a match, and what may happen at any time in between.
namespace dezaz::classic {

struct SetupGameCommandData : PayloadOf<OpCode::SetupGame> {
    std::vector<realtime::UserSmallData> users;
    std::vector<realtime::PlayerData> playersData;
    // Optional, so a missing deck can be told from an empty one.
    std::optional<Roles> shuffeledCardIds;
    int firstPartyCardReceiver = 0;
    std::string roomId;
    std::string godId;

    bool IsSound(SeatRange seats) const;
};

struct StartGameCommandData : PayloadOf<OpCode::StartGame> {
    Roles playerRoles;
    Seats whoCanSpeak;
    std::vector<LastMove> shuffledLastMoves;

    bool IsSound(SeatRange seats) const;
};

struct ChangeGameStateCommandData : PayloadOf<OpCode::ChangeGameState> {
    GameStates nextGameState = GameStates::StartGame;

    // The seats play no part here. The state is sound if its value has a name in the enum, which
    // refuses a number that matches no state.
    bool IsSound(SeatRange) const { return !EnumName(nextGameState).empty(); }
};

struct FinishGameCommandData : PayloadOf<OpCode::FinishGame> {
    TeamsideRole winnerSide = TeamsideRole::None;
    MatchStatsData matchStatsData;
};

struct FinishGodModeGameCommandData : PayloadOf<OpCode::GodModeFinishGame> {
    TeamsideRole winnerSide = TeamsideRole::None;
    // A different type from the statistics in FinishGameCommandData, though the member has the
    // same name.
    GodModeMatchStatsData matchStatsData;
};

struct SendGameDataCommandData : PayloadOf<OpCode::SendGameData> {
    std::string gameData;
    std::string voiceChatRoomId;
    // Stays nobody unless the message names a player who came back.
    int rejoinedUserId = nobody;
    std::string backupData;
};

struct MessageCommandData : PayloadOf<OpCode::MessageCommand> {
    std::string message;
    MessageOpcodes messageOpcode = MessageOpcodes::GroupChat;
};

struct EmptyCommandData : PayloadOf<OpCode::EmptyCommand> {};

struct SendReactCommandData : PayloadOf<OpCode::SendReact> {
    GetterGiver ids;
    std::string react;

    bool IsSound(SeatRange seats) const { return ids.IsSound(seats); }
};

struct AnnounceSendEmoteCommandData : PayloadOf<OpCode::AnnounceSendEmote> {
    // The reflected key is "SendEmoteMessageData", the name of the type and not of the member.
    SendEmoteMessageData emote;

    bool IsSound(SeatRange seats) const { return emote.IsSound(seats); }
};

// Bound to AnnounceGodAction, although the struct is named after an update.
struct UpdateGodActionCommandData : PayloadOf<OpCode::AnnounceGodAction> {
    GodActionData action;

    bool IsSound(SeatRange seats) const { return action.IsSound(seats); }
};

struct UpdateReportGodCommandData : PayloadOf<OpCode::UpdateGodReport> {
    std::string uuid;
    int reasonIndex = 0;
};

struct UpdateGodScoreCommandData : PayloadOf<OpCode::UpdateGodScore> {
    int score = 0;
    int playerId = nobody;

    // A score must belong to a real seat; nobody is refused.
    bool IsSound(SeatRange seats) const { return seats.Has(playerId); }
};

}  // namespace dezaz::classic
