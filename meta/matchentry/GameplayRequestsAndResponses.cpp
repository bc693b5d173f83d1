/*
 * Asks the backend about a running match and reads its player lists into RoomPlayerData. Each
 * static sender builds a request object for one use and passes the caller's callbacks on; kill and
 * kick only report success or failure, while the player list is read by
 * GetRoomPlayersInfoResponseData. That type also reads the text from the realtime service, so both
 * sources end in the same record.
 */
#include "meta/matchentry/GameplayRequestsAndResponses.h"

#include "engine/base/Strings.h"
#include "realtime/client/Protocol.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {
namespace {

struct GetRoomPlayersInfoRequest final : server::GeneralPurposeMainServerRequest<GetRoomPlayersInfoResponseData> {
    explicit GetRoomPlayersInfoRequest(const std::string& matchID)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/match/{}/", matchID))) {}
};

// The request template needs a response type even where nothing in the reply is read.
struct InGameKillResponseData {};
struct InGameKickResponseData {};

struct InGameKillRequest final : server::GeneralPurposeMainServerRequest<InGameKillResponseData> {
    InGameKillRequest(const std::string& matchId, const std::string& playerUUID)
        : GeneralPurposeMainServerRequest(
              Post(server::Link("/api/match/{}/kill/", matchId), {{"player_uuid", playerUUID}})) {}
};

struct InGameKickRequest final : server::GeneralPurposeMainServerRequest<InGameKickResponseData> {
    InGameKickRequest(const std::string& matchId, const std::string& playerUUID)
        : GeneralPurposeMainServerRequest(
              Post(server::Link("/api/match/{}/kick/", matchId), {{"player_uuid", playerUUID}})) {}
};

std::vector<realtime::RoomPlayerData> ReadRoomPlayers(const JsonNode& list) {
    using server::GetInt, server::GetString;
    std::vector<realtime::RoomPlayerData> players;
    for (const JsonNode& entry : list.Items()) {
        // The values are given by position, so their order must follow the members of
        // RoomPlayerData.
        players.push_back({GetString(entry, "profile_name"), GetString(entry["avatar"], "current"), GetInt(entry, "id"),
                           GetString(entry, "uuid")});
        // A player without a clan object keeps the default clan member.
        if (const JsonNode& clan = entry["clan"]; clan.IsObject())
            players.back().clan =
                realtime::ClanData{GetString(clan, "tag"), GetInt(clan, "id"), GetString(clan, "role")};
    }
    return players;
}

}  // namespace

// An id without the suffix comes back unchanged.
std::string BackendMatchId(std::string_view realtimeMatchId) {
    return ReplaceAll(realtimeMatchId, realtime::nodeSuffix, "");
}

GetRoomPlayersInfoResponseData::GetRoomPlayersInfoResponseData(const JsonNode& node)
    : roomPlayersProccessedData(ReadRoomPlayers(node["players"])),
      roomDeadPlayersProccessedData(ReadRoomPlayers(node["dead_players"])) {}

// Parses twice, because the record arrives as JSON inside a JSON string: "{\"players\":[]}" first
// gives {"players":[]} and then the node. If that yields no record, the repair below has its turn.
GetRoomPlayersInfoResponseData GetRoomPlayersInfoResponseData::FromRoomData(std::string_view text) {
    const JsonNode quoted = JsonNode::Parse(text).ValueOr({});
    if (const auto record = JsonNode::Parse(quoted.AsString())) return GetRoomPlayersInfoResponseData(*record);
    // Quoted carelessly. Dropping the backslashes mends that, at the price of names that need one.
    Expect(text.size() >= 2, "The room data is empty");
    // Cuts off the first and last characters, which are the quotes, and then removes the
    // backslashes. The length check above keeps size() - 2 from wrapping around for shorter texts.
    return GetRoomPlayersInfoResponseData(*JsonNode::Parse(ReplaceAll(text.substr(1, text.size() - 2), "\\", "")));
}

// Joins the lists in a copy and leaves the stored ones as they are. Nothing but the order tells
// who is out, so a caller that must know should read the two lists themselves.
std::vector<realtime::RoomPlayerData> GetRoomPlayersInfoResponseData::GetInGamePlayersAndDeadPlayersData() const {
    std::vector<realtime::RoomPlayerData> players = roomPlayersProccessedData;
    players.insert(players.end(), roomDeadPlayersProccessedData.begin(), roomDeadPlayersProccessedData.end());
    return players;
}

void GameplayRequestsAndResponses::GetRoomPlayersData(const std::string& matchID,
                                                      Callback<const std::vector<realtime::RoomPlayerData>&> onSuccess,
                                                      Action onFail) {
    // Takes its own copy of onSuccess, since the reply can come after this method has returned.
    const auto onReply = [onSuccess](const GetRoomPlayersInfoResponseData& reply) {
        Call(onSuccess, reply.GetInGamePlayersAndDeadPlayersData());
    };
    std::make_shared<GetRoomPlayersInfoRequest>(matchID)->SendRequest(onReply,
                                                                      server::IgnoringReply(std::move(onFail)));
}

void GameplayRequestsAndResponses::SendKillRequest(const std::string& matchId, const std::string& playerUUID,
                                                   Action onSuccess, Action onFail) {
    std::make_shared<InGameKillRequest>(matchId, playerUUID)
        ->SendRequest(server::IgnoringReply(std::move(onSuccess)), server::IgnoringReply(std::move(onFail)));
}

void GameplayRequestsAndResponses::SendKickRequest(const std::string& matchId, const std::string& playerUUID,
                                                   Action onSuccess, Action onFail) {
    std::make_shared<InGameKickRequest>(matchId, playerUUID)
        ->SendRequest(server::IgnoringReply(std::move(onSuccess)), server::IgnoringReply(std::move(onFail)));
}

}  // namespace dezaz::meta
