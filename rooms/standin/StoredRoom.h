#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace dezaz::standin::hub {

inline constexpr int seatCount = 10;
inline constexpr int fewestPlayers = 2;
inline constexpr int memberLimit = 20;
inline constexpr int seatFee = 50;
inline constexpr int gameMasterFee = 300;
inline constexpr int vipDiscountPercent = 20;

struct Member {
    int id = 0;
    // The game master is not.
    bool isSeated = false;
    bool isReady = false;
};

// Something that waits for a yes or a no. "About" is the player who would be seated, promoted or let in.
struct Petition {
    enum class Kind { Seat, GameMaster, Invitation, Entry };

    Kind kind = Kind::Seat;
    int id = 0;
    std::string uuid;
    int from = 0;
    int about = 0;
    DateTime madeAt;
};

struct Payment {
    int playerId = 0;
    int coins = 0;
};

struct StoredRoom {
    Member* Find(int playerId);
    bool IsAtTable(const Member& member) const { return member.isSeated || member.id == gameMasterId; }
    int SeatedCount() const;
    // Less the plan's discount.
    int Discounted(int coins) const { return isVip ? coins * (100 - vipDiscountPercent) / 100 : coins; }
    int FeeOf(int playerId) const { return Discounted(playerId == gameMasterId ? gameMasterFee : seatFee); }

    // Also its score in the list.
    int number = 0;
    std::string id, uuid, tableUuid;
    std::string name;
    std::string state = "open";
    bool isVip = false;
    bool isPrivate = false;
    std::string password;
    bool admitsByLink = false;
    std::string linkCode;
    DateTime expiration;
    int matchCount = 0;

    // He need not be among the members.
    int ownerId = 0;
    int gameMasterId = 0;
    std::vector<Member> members;
    std::vector<Petition> petitions;
    std::vector<int> banned;
    std::vector<int> reporters;

    // Who has paid for the whole table; 0 for nobody.
    int payerId = 0;
    // What goes back unless the match is played.
    std::vector<Payment> payments;
};

struct PriceOption {
    int id;
    bool isVip;
    int hours;
    std::string_view currency;
    int amount;
};

inline constexpr PriceOption priceOptions[] = {
    {11, false, 1, "coin", 100}, {12, false, 2, "coin", 180}, {13, false, 3, "coin", 250},
    {21, true, 2, "gem", 20},    {22, true, 3, "gem", 28},    {23, true, 24, "gem", 90},
};

}  // namespace dezaz::standin::hub
