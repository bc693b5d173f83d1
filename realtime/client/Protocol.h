#pragma once

#include <string_view>

// What the client and the realtime service agree on. Every WebSocket message is one JSON object:
//
//   request   {"id": 7, "type": "join_match", ...}     without "id" nothing is answered
//   reply     {"id": 7, "result": {...}}  or  {"id": 7, "error": "Match not found"}
//   notice    {"type": "match_state", ...}
//
// README.md in this folder lists the types and their members.
namespace dezaz::realtime {

// A match id is a uuid followed by this.
inline constexpr std::string_view nodeSuffix = ".nakama-node-1";

inline constexpr std::string_view matchNotFoundError = "Match not found";
inline constexpr std::string_view joinRejectedError = "Match join rejected";

// A user name is the player's uuid, this, and a random tail that is new for every connection.
inline constexpr std::string_view usernameSeparator = "___";

constexpr std::string_view PlayerUuidOf(std::string_view username) {
    return username.substr(0, username.find(usernameSeparator));
}

struct OpcodeRange {
    int first, last;
    constexpr bool Holds(int opCode) const { return opCode >= first && opCode <= last; }
};

// The tags of match-state messages.
namespace opcode {

inline constexpr OpcodeRange commands{0, 99};
inline constexpr OpcodeRange specific{101, 199};
inline constexpr OpcodeRange lobby{200, 299};
inline constexpr OpcodeRange chat{300, 399};
inline constexpr OpcodeRange friendlyMatch{400, 409};
inline constexpr OpcodeRange gameMaster{500, 599};

// From a member to the service.
inline constexpr int sceneReady = 142;
inline constexpr int hostIsAlive = 174;
inline constexpr int rejoinReady = 198;
inline constexpr int lobbyReady = 201;
inline constexpr int lobbyJoin = 210;
inline constexpr int lobbyId = 211;
inline constexpr int lobbyLeave = 220;
inline constexpr int lobbyStart = 250;
inline constexpr int chatSend = 320;
inline constexpr int chatHistoryAfterMatch = 360;
inline constexpr int chatHistoryOfLobby = 370;
inline constexpr int statistics = 6969;
// Only the stand-in's agents send it: they have no account to post the players' acts with.
inline constexpr int actsOfAgentHost = 6970;

// From the service to the members.
inline constexpr int spectatorCount = 101;
inline constexpr int startCommands = 143;
inline constexpr int matchNotSetUp = 151;
inline constexpr int matchedWithId = 155;
inline constexpr int roomData = 161;
inline constexpr int hostProbe = 173;
inline constexpr int matchTerminated = 185;
inline constexpr int playersNotReady = 186;
inline constexpr int startFailed = 187;
inline constexpr int spectatorReady = 196;
inline constexpr int playerRejoined = 199;
inline constexpr int lobbyStarted = 251;
inline constexpr int lobbyMembers = 261;
inline constexpr int lobbyTerminated = 287;
inline constexpr int chatMessage = 321;
inline constexpr int chatHistory = 365;
inline constexpr int gameMasterMatched = 500;
inline constexpr int gameMasterTimedOut = 501;
inline constexpr int presenceTable = 9090;
inline constexpr int spectatorJoined = 9091;

// Whether a client acts on such a message as the service's word.
constexpr bool IsServiceSignal(int opCode) {
    return specific.Holds(opCode) || lobby.Holds(opCode) || gameMaster.Holds(opCode) || opCode == chatHistory ||
           opCode == presenceTable || opCode == spectatorJoined;
}

}  // namespace opcode

// A member's status in the presence table.
enum class AgentStatus { Nil, NonHost, Host, Offline, Empty, Spectator };

}  // namespace dezaz::realtime
