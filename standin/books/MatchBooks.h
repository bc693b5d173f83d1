#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// The backend's record of the matches of both engines: who sat in them, what they paid and what they won. A match is
// opened once, and settled or cancelled once; repeats change nothing. Those that a stop of the backend left open are
// cancelled at its next start.
//
//   MatchBooks(world).Open(matchId, typeId, {{playerId}, {otherId, .isGameMaster = true}});
class MatchBooks {
public:
    enum class Side { City, Dezaz, Independent, GameMaster };
    struct Seat {
        int playerId = 0;
        bool isGameMaster = false;
        // A room has taken the fee.
        bool hasPaid = false;
        // In place of the type's own.
        std::optional<int> fee;
    };
    struct Outcome {
        int playerId = 0;
        // The classic engine's number of his role.
        int role = 0;
        Side side = Side::City;
        bool hasWon = false;
    };
    struct Payout {
        int coins = 0;
        int cups = 0;
        int stars = 0;
        int seasonPoints = 0;
    };
    enum class Exit { Left, Removed };

    explicit MatchBooks(World& world);

    // Takes the fees. Sample players neither pay nor earn.
    void Open(const std::string& matchId, int typeId, const std::vector<Seat>& seats);
    // Gives the fees back.
    void Cancel(const std::string& matchId);
    void CancelAllOpen();
    // The game master is paid as a winner, but cups are for players. By player id; empty when the match is not open.
    std::map<int, Payout> Settle(const std::string& matchId, const std::vector<Outcome>& outcomes);
    // He cannot come back. One who was removed also gets nothing at the end.
    void Release(const std::string& matchId, int playerId, Exit exit);
    // While he is connected to a match, his account cannot join another.
    void SetConnected(const std::string& matchId, int playerId, bool isConnected);
    // What else is known of an open match: "spectators" of one that can be watched, "lobby" of a friendly one.
    void Note(const std::string& matchId, std::string_view key, JsonNode value);
    // Credits the XP of each known code at once, and gives the gain. A match as a whole never costs XP.
    int AddActs(const std::string& matchId, int playerId, const std::vector<std::string>& codes);
    // {"player_acts": [{"player": UUID, "acts": [CODE]}]}
    void AddPostedActs(const std::string& matchId, const JsonNode& post);

    // {"type", "status", "start_time", "end_time", "god", "seats": {ID: {"role", "won", "exit", "acts", "cups",
    // "stars"}}}, or null.
    const JsonNode& Find(const std::string& matchId) const { return matches_[matchId]; }
    std::vector<std::string> OpenIds() const;
    bool IsOpen(const std::string& matchId) const;
    bool HasSeat(const std::string& matchId, int playerId) const;
    bool MayReturn(const std::string& matchId, int playerId) const;
    bool IsPlaying(int playerId) const;
    // The ids of his settled matches, newest first.
    std::vector<std::string> HistoryOf(int playerId) const;

private:
    JsonNode* SeatOf(const std::string& matchId, int playerId);
    bool Close(const std::string& matchId, const char* status);

    World& world_;
    JsonNode& matches_;
};

}  // namespace dezaz::standin
