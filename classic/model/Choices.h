#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "classic/model/SeatRange.h"

// What players decide. Each record travels to the host in a message and comes back to everybody in a command; most
// travel as plain tuples, with the members "Item1", "Item2" and "Item3".
namespace dezaz::classic {

inline constexpr int yesVote = 1;

// One night action.
struct RoleActionsData {
    static constexpr std::string_view sixthSenseMarker = "SixSense";

    int selectorId = nobody;
    RoleList role = RoleList::Default;
    int selectedId = nobody;
    RoleList selectedRole = RoleList::Default;
    // 0 for the role's main action; what other values mean depends on the role.
    int abilityData = 0;
    std::optional<std::string> message;

    // The role counts too: a letter may say anything.
    bool IsSixthSense() const { return role == RoleList::Brontick && message == sixthSenseMarker; }
    bool IsSound(SeatRange seats) const { return seats.Has(selectorId) && seats.HasOrNobody(selectedId); }
};
using NightActions = std::vector<RoleActionsData>;

struct MayorAction {
    bool abilityUsed = false;
    // With the ability used, nobody means that the vote is cancelled.
    int selectedId = nobody;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(selectedId); }
};

struct InitialVote {
    int vote = 0;
    int voter = nobody;
    int votedOn = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(voter) && seats.Has(votedOn); }
};

struct FinalVote {
    int voter = nobody;
    int votedAgainst = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(voter) && seats.HasOrNobody(votedAgainst); }
};

struct InquiryVote {
    std::int16_t vote = 0;
    int voter = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(voter); }
};

// A challenge or a reaction.
struct GetterGiver {
    int getter = nobody;
    int giver = nobody;

    bool operator==(const GetterGiver&) const = default;
    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(getter) && seats.Has(giver); }
};

// A handshake or a gun shot.
struct SelectorSelected {
    int selector = nobody;
    int selected = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(selector) && seats.Has(selected); }
};

struct CardChoice {
    int selector = nobody;
    LastMove card = LastMove::Default;

    bool IsSound(SeatRange seats) const { return seats.Has(selector) && !EnumName(card).empty(); }
};

struct RoleGuess {
    int seat = nobody;
    RoleList role = RoleList::Default;

    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(seat); }
};

struct TurnEnd {
    bool isDefence = false;
    int speaker = nobody;
    bool isChallenge = false;

    bool IsSound(SeatRange seats) const { return seats.Has(speaker); }
};

struct BombCode {
    // In place of a password: the guardian does not step in.
    static constexpr int noSacrifice = -2;

    int password = noSacrifice;
    int selector = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(selector); }
};

struct GodActionData {
    GodAction act = GodAction::PublicWarning;
    int getter = nobody;
    int sender = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(getter) && seats.Has(sender); }
};

struct GodReport {
    std::string uuid;
    int reasonIndex = 0;

    bool IsSound(SeatRange) const { return true; }
};

struct GodScore {
    int score = 0;
    int sender = nobody;

    bool IsSound(SeatRange seats) const { return seats.Has(sender); }
};

struct SendEmoteMessageData {
    int SenderId = nobody;
    int GetterId = nobody;
    std::string EmoteName;

    bool IsSound(SeatRange seats) const { return seats.Has(SenderId) && seats.Has(GetterId); }
};
using AnnounceSendEmoteCommandUIData = SendEmoteMessageData;

}  // namespace dezaz::classic
