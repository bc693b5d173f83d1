/*
 * Data about the table, its costs, its players and the requests to join it or to be its game
 * master, as ZezuvEviApi returns them. People are described by ParticipantDto or PlayerDto, and
 * the request lists page through PageLinks.
 */
#pragma once

#include "rooms/rest/RoomRecords.h"

// What the server says of a room's table.
namespace dezaz::rooms {

using TableRoomPlayerResponse = ParticipantDto;

struct CurrencyImageDto {
    std::string Id;
};

struct CurrencyRecord {
    int Id = 0;
    int Type = 0;
    std::string Name;
    int Priority = 0;
    CurrencyImageDto Image;
    std::string ImageUrl;
};

struct TableCostResponse {
    int Id = 0;
    CurrencyRecord Currency;
    int Amount = 0;
};

struct TableReadyPlayerResponse {
    int Id = 0;
    TableRoomPlayerResponse RoomPlayer;
    bool Ready = false;
};

// ReadyPlayers holds all who sit and the game master, ready or not.
struct TableResponse {
    std::string Uuid;
    std::optional<TableCostResponse> EntryCost;
    std::optional<TableCostResponse> GodEntryCost;
    std::vector<TableReadyPlayerResponse> ReadyPlayers;
    // The size of ReadyPlayers cannot stand in for this, since that list also holds players who
    // are not ready.
    int ReadyPlayersCount = 0;
    std::optional<TableRoomPlayerResponse> God;
    bool Paid = false;
    std::optional<TableRoomPlayerResponse> PaidBy;
    std::optional<PlayerDto> Owner;
    bool OwnerStarted = false;
};

struct TableCurrencyResponse {
    int Id = 0;
    int Type = 0;
    std::string Name;
    int Priority = 0;
    // Kept as raw JSON, so whoever uses it must check its shape.
    JsonNode Image;
    std::string ImageUrl;
};

struct TableMatchTypeResponse {
    int Id = 0;
    std::string Name;
};

// One configuration, despite its name.
struct TableConfigListResponse {
    int Id = 0;
    std::string Name;
    std::string Slug;
    int MinPlayer = 0;
    int MaxPlayer = 0;
    JsonNode ClientConfig;
    std::optional<TableCurrencyResponse> JoinCostCurrency;
    int JoinCostAmount = 0;
    std::optional<TableMatchTypeResponse> MatchType;
};

// The player may come as Player or as Requester, so read it through GetPlayer, which prefers
// Player.
struct RequesteeDto : ParticipantDto {
    // Returns a reference to a member, so it must not outlive the record; it is empty when neither
    // field is set.
    const std::optional<PlayerDto>& GetPlayer() const { return Player ? Player : Requester; }

    std::optional<PlayerDto> Requester;
};

struct GetTableJoinRequestsResponse {
    int Id = 0;
    std::string Uuid;
    ServerTime CreatedTime;
    RequesteeDto Requestee;
};

struct TableJoinRequestListResponse : PageLinks {
    std::vector<GetTableJoinRequestsResponse> Results;
};

// Unlike GetTableJoinRequestsResponse, it names no requestee and leaves CreatedTime as the
// server's text, not shifted to UTC.
struct TableJoinRequestResponse {
    int Id = 0;
    std::string Uuid;
    std::string CreatedTime;
};

struct GodhoodRequestResponse {
    std::string Uuid;
    std::optional<TableRoomPlayerResponse> Requester;
    std::optional<TableRoomPlayerResponse> Requestee;
    ServerTime CreatedTime;
};

struct GodhoodRequestListResponse : PageLinks {
    std::vector<GodhoodRequestResponse> Results;
};

}  // namespace dezaz::rooms
