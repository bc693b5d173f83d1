/*
 * Carries the data of the three votes and of the mayor's action, one struct per OpCode. The waits
 * of the initial and final vote name the seat being voted on and those still to come, the updates
 * pass on a single vote, and the results carry what was collected. The IsSound checks refuse seats
 * outside the range they are given.
 */
#pragma once

#include "classic/commands/CommandData.h"
#include "classic/model/SeatMap.h"

// The inquiry vote, the initial vote and the final vote.
namespace dezaz::classic {

struct AnnounceStartInquiryVoteCommandData : PayloadOf<OpCode::AnnounceStartInquiryVote> {};

struct WaitForInquiryVoteCommandData : PayloadOf<OpCode::WaitForInquiryVote> {
    DateTime utcNow;
};

// Bound to AnnounceInquiryVote although the type says update. The initial vote's update pairs with
// AnnounceInitialVote likewise, while the final vote has an UpdateFinalVotes of its own, so search
// by OpCode and not by type name.
struct UpdateInquiryVotesCommandData : PayloadOf<OpCode::AnnounceInquiryVote> {
    InquiryVote voteOfPlayer;

    bool IsSound(SeatRange seats) const { return voteOfPlayer.IsSound(seats); }
};

struct AnnounceInquiryVoteResultsCommandData : PayloadOf<OpCode::AnnounceInquiryVoteResults> {
    Seats inquiryVotes;
    bool canIShowTheResults = false;
    std::int16_t usedInquiryCount = 0;

    bool IsSound(SeatRange seats) const { return seats.HasAll(inquiryVotes); }
};

struct AnnounceStartVoteCommandData : PayloadOf<OpCode::AnnounceStartVote> {
    Seats whoCanBeVoted;

    // HasAll accepts an empty list, so the emptiness test is what refuses a vote without
    // candidates.
    bool IsSound(SeatRange seats) const { return !whoCanBeVoted.empty() && seats.HasAll(whoCanBeVoted); }
};

struct WaitForInitialVoteCommandData : PayloadOf<OpCode::WaitForInitialVote> {
    int toBeVoted = nobody;
    // The spelling is part of the wire format: peers read this field as remianToBeVoted, while its
    // counterpart in the final vote travels as remainToBeVoted.
    Seats remianToBeVoted;
    DateTime utcNow;

    // toBeVoted has to be a real seat, so leaving it at nobody fails; the list of those still to
    // come may be empty.
    bool IsSound(SeatRange seats) const { return seats.Has(toBeVoted) && seats.HasAll(remianToBeVoted); }
};

struct UpdateInitialVotesCommandData : PayloadOf<OpCode::AnnounceInitialVote> {
    InitialVote voteOfPlayerToPlayer;
    Seats inDefencePlayers;

    bool IsSound(SeatRange seats) const;
};

struct AnnounceInitialVoteResultsCommandData : PayloadOf<OpCode::AnnounceInitialVoteResults> {
    SeatMap<std::vector<int>> playersAndVotes;
    Seats inDefencePlayerIds;
    Seats canDefense;

    bool IsSound(SeatRange seats) const { return seats.HasAll(inDefencePlayerIds) && seats.HasAll(canDefense); }
};

struct WaitForFinalVoteCommandData : PayloadOf<OpCode::WaitForFinalVote> {
    int toBeVoted = nobody;
    Seats remainToBeVoted;
    DateTime utcNow;

    bool IsSound(SeatRange seats) const { return seats.Has(toBeVoted) && seats.HasAll(remainToBeVoted); }
};

struct UpdateFinalVotesCommandData : PayloadOf<OpCode::UpdateFinalVotes> {
    FinalVote voteData;

    bool IsSound(SeatRange seats) const { return voteData.IsSound(seats); }
};

struct AnnounceFinalVoteResultsCommandData : PayloadOf<OpCode::AnnounceFinalVoteResults> {
    SeatMap<Seats> finalVotes;
    Seats exitPlayers;
    bool canIShowTheResults = false;

    bool IsSound(SeatRange seats) const;
};

struct WaitForMayorActionCommandData : PayloadOf<OpCode::WaitForMayorAction> {
    int mayorId = nobody;
    DateTime utcNow;

    // Unlike toBeVoted in the waits above, the mayor's seat may stay nobody.
    bool IsSound(SeatRange seats) const { return seats.HasOrNobody(mayorId); }
};

struct AnnounceMayorActionCommandData : PayloadOf<OpCode::AnnounceMayorAction> {
    SeatMap<Seats> finalVotes;
    Seats inDefensePlayerIds;
    MayorAction mayorAction;

    bool IsSound(SeatRange seats) const;
};

}  // namespace dezaz::classic
