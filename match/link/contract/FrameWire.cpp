/*
 * Gives the wire description of what the rest of the contract is built on or surrounded by: the
 * common bases and value types, profiles, the joining of rooms and matches, the start and end of a
 * game, and chat. Response and TargetedAbilityResponse are described here and named as bases in
 * AbilityWire.cpp and DayWire.cpp, so a change to either reaches the messages of those files too.
 * The namespaces come from several roots, such as NS_PORTS and NS_ADAPTERS, not from NS_RESPONSES
 * alone.
 */
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/EndResponses.h"
#include "match/link/contract/LinkMessages.h"
#include "match/link/contract/PlayerRoleDto.h"
#include "match/link/contract/Profile.h"
#include "match/link/contract/Response.h"
#include "match/link/contract/StartResponses.h"
#include "match/link/contract/Wire.h"

namespace dezaz::match {

// Members build up along the chain of bases: Response has MatchId, TargetedAbilityResponse adds
// AvailablePlayers, and a type based on that adds its own. Chat requests have another chain, from
// SendMessageRequest through ChatRequestModel to GeneralGameRequestModel. Ping has no base and
// lists MatchId itself, while Pong gets it from Response.
WIRE(NS_OUTPUT, Response, MatchId)
WIRE(NS_OUTPUT, Currency, name, amount)
WIRE(NS_RESPONSES ".General", TargetedAbilityResponse, Base(Response), AvailablePlayers)
WIRE(NS_RESPONSES ".General", PlayerTurnDto, CurrentTurn, NextTurn, TurnStartTime, TurnEndTime)

WIRE(NS_RESPONSES ".General", PlayerRoleDto, PlayerId, Role)

WIRE(NS_PORTS ".Providers", Clan, Tag, Role, Id)
WIRE(NS_PORTS ".Providers", CurrencyData, Name, ImageUrl, Config, MonetaryType, Type, SecondaryTypeId, AssetKind)
WIRE(NS_PORTS ".Providers", ItemData, Id, Currency)
WIRE(NS_PORTS ".Providers", InventoryItem, Id, Item, Config)
WIRE(NS_PORTS ".Providers", Profile, playerId, name, avatarId, sId, serverUuid, clan, inventoryItems, profileTheme)

WIRE(NS_ADAPTERS ".Authentication", AuthInfo, authToken)
WIRE(NS_ADAPTERS ".Shared", ClientMatchToken, matchId, token)
WIRE(NS_ADAPTERS ".Shared", MatchData, matchType, matchPlayersCount, godGuid, matchGuid, matchState, startTime,
     matchSource, roomId)
WIRE(NS_ADAPTERS ".GameRoom.Interfaces", JoinToRoomRequest, matchId, jointClient, VoiceChatId)
WIRE(NS_ADAPTERS ".Match", QueryForRunningMatches, clientId)
WIRE(NS_ADAPTERS ".Match", RunningMatchesResponse, clientId, runningMatches)
WIRE(NS_FRAMEWORKS "._Shared", Ping, MatchId, ClientId)
WIRE(NS_FRAMEWORKS "._Shared", Pong, Base(Response))
WIRE(NS_FRAMEWORKS "._Shared", FakeJoinedMatchMaking, id)
WIRE(NS_FRAMEWORKS "._Shared", FakeMatchMade, matchId)

WIRE(NS_RESPONSES, StartGameSuccessResponseModel, Base(Response), playerLogicalId, allPlayerLogicalIds, profiles,
     playersVoiceChats, revuzUvAvailable, roles, removedRoles)
WIRE(NS_RESPONSES, RejoinNotificationResponse, Base(Response), RejoinedPlayer, OnlinePlayers, PlayersVoiceChats)
WIRE(NS_RESPONSES, LeftGameResponseModel, Base(Response), InactivePlayerId)
WIRE(NS_RESPONSES ".GameMaster", GameMasterModeStartGameSuccessResponseModel, Base(Response), playerLogicalId,
     allPlayerLogicalIds, gameMasterLogicalId, profiles, playersVoiceChats, matchRoles, removedRoles)

WIRE(NS_PORTS ".Gateways", MatchRewards, coin, cups, gem, addedMaturity, seasonPassToken, coEfficient, star)
WIRE(NS_RESPONSES ".General", PlayerRoleActDto, PlayerId, Actions)
WIRE(NS_RESPONSES, FinishGameResponse, Base(Response), rolePlayers, roleActs, side, playerRewards)
WIRE(NS_RESPONSES, PlayerDeathResponse, Base(Response))
WIRE(NS_RESPONSES, PlayerGhostResponse, Base(Response))
WIRE(NS_RESPONSES, GameEnded, Base(Response))
WIRE(NS_RESPONSES, FailedResponseModel, Base(Response))
WIRE(NS_OUTPUT ".Commands", CancelGameNotification, CancelReason)

WIRE(NS_ADAPTERS ".ChatRoom.Interfaces", ChatRequestModel, Base(GeneralGameRequestModel))
WIRE(NS_ADAPTERS ".ChatRoom.Interfaces", JoinToChatRoomRequest, Base(ChatRequestModel))
WIRE(NS_ADAPTERS ".ChatRoom.Interfaces", SendMessageRequest, Base(ChatRequestModel), Message, ChannelId)
WIRE(NS_RESPONSES ".Chat", ChatMessageSender, ProfileName, AvatarId, LogicalId, RoleName)
WIRE(NS_RESPONSES ".Chat", ChatMessage, Message, TimeSpan, Sender)
WIRE(NS_RESPONSES ".Chat", ChatHistory, ChatMessages)
WIRE(NS_RESPONSES ".Chat", JoinedChatResponse, Base(Response), JoinedPlayer, ChannelId, History)
WIRE(NS_RESPONSES ".Chat", SendMessageResponse, Base(Response), Message)

}  // namespace dezaz::match

namespace dezaz::realtime {

// Wired inside dezaz::realtime, yet its wire namespace is the one MatchRewards uses: the C++
// namespace and the wire's are independent.
WIRE(NS_PORTS ".Gateways", PlayerVoiceChatDto, matchId, playerId, voiceChatId)

}  // namespace dezaz::realtime
