/*
 * Names the stages of an attempt to get into a match and the kinds of entry noted during them.
 * FlowLogger uses a FlowState as an index into its array of records, and writes the name of a
 * FlowStep in brackets as the key of an entry.
 */
#pragma once

#include "engine/reflect/Enum.h"

// The names of both enumerations are the diagnostics document's.
namespace dezaz::match {

enum class FlowState {
    Initializer,
    BeforeRequestJoinMatch,
    RequestJoinMatch,
    MatchMaking,
    MatchMade,
    GamePlay,
    Finished,
    // Has to stay last, because FlowLogger sizes its array as Done + 1: the values 0 to 7 give
    // eight records, and a state placed after it would index past the end.
    Done
};
REFLECT_ENUM(FlowState, Initializer, BeforeRequestJoinMatch, RequestJoinMatch, MatchMaking, MatchMade, GamePlay,
             Finished, Done)

enum class FlowStep {
    LeaveMatchmaking,
    NetworkReceive,
    GamePlay,
    JoinZuraMatch,
    VoiceChatFeature,
    ChangeScene,
    MatchMadeBroadcastEvent,
    MatchMadeEvent,
    UserLeftLobbyEvent,
    UserJoinedLobbyEvent,
    MatchMakerSocketJoinedMatchEvent,
    MatchMakerRequestConnectToSocket,
    MatchMakerSocketConnectedEvent,
    JoinRequest,
    MatchMakerSocketConnection,
    MatchMakerSocketErrorEvent,
    MatchMakerSocketDisconnectEvent,
    GameServerError,
    GameServerDisconnect,
    MatchMakingTimeout,
    ApplicationPause,
    Initializer,
    ZuraMatchId,
    ClientId,
    GameServerSocketConnection,
};
// As replaces the name in the document: MatchMakerSocketErrorEvent is labelled [MatchMakerError],
// not with its C++ name.
REFLECT_ENUM(FlowStep, LeaveMatchmaking, NetworkReceive, GamePlay, JoinZuraMatch, VoiceChatFeature, ChangeScene,
             MatchMadeBroadcastEvent, MatchMadeEvent, UserLeftLobbyEvent, UserJoinedLobbyEvent,
             MatchMakerSocketJoinedMatchEvent, MatchMakerRequestConnectToSocket, MatchMakerSocketConnectedEvent,
             JoinRequest, MatchMakerSocketConnection, As(MatchMakerSocketErrorEvent, "MatchMakerError"),
             As(MatchMakerSocketDisconnectEvent, "MatchMakerDisconnect"), GameServerError, GameServerDisconnect,
             MatchMakingTimeout, ApplicationPause, As(Initializer, "FeatureInitializer"), ZuraMatchId, ClientId,
             GameServerSocketConnection)

}  // namespace dezaz::match
