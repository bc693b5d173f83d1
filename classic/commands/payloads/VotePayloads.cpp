/*
 * Lists the fields of each vote payload for the engine's reflection, which gives them their names
 * in the text sent to peers, and holds the seat checks that the header only declares. The two
 * payloads with a map of defendants to voters share one helper, so final votes are judged alike in
 * the vote's results and in the mayor's action.
 */
#include "classic/commands/payloads/VotePayloads.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

// Keys and voters alike must be seats, and the first wrong one ends the check. A defendant without
// voters passes, as 2 does in {9: [1], 2: []}, and so does an empty map.
bool AreSoundVotes(const SeatMap<Seats>& votes, SeatRange seats) {
    for (const auto& [defendant, voters] : votes) {
        if (!seats.Has(defendant) || !seats.HasAll(voters)) return false;
    }
    return true;
}

}  // namespace

// A field listed bare travels under its member name, odd spellings included. As replaces that
// name, so a usedInquiryCount of 2 is sent as "ic":2. Renaming a bare member therefore changes the
// text that peers read.
REFLECT(AnnounceStartInquiryVoteCommandData, Base(CommandData))
REFLECT(WaitForInquiryVoteCommandData, Base(CommandData), As(utcNow, "t"))
REFLECT(UpdateInquiryVotesCommandData, Base(CommandData), voteOfPlayer)
REFLECT(AnnounceInquiryVoteResultsCommandData, Base(CommandData), As(inquiryVotes, "iv"), As(canIShowTheResults, "c"),
        As(usedInquiryCount, "ic"))
REFLECT(AnnounceStartVoteCommandData, Base(CommandData), whoCanBeVoted)
REFLECT(WaitForInitialVoteCommandData, Base(CommandData), toBeVoted, remianToBeVoted, utcNow)
REFLECT(UpdateInitialVotesCommandData, Base(CommandData), voteOfPlayerToPlayer, inDefencePlayers)
REFLECT(AnnounceInitialVoteResultsCommandData, Base(CommandData), playersAndVotes, inDefencePlayerIds, canDefense)
REFLECT(WaitForFinalVoteCommandData, Base(CommandData), toBeVoted, remainToBeVoted, utcNow)
REFLECT(UpdateFinalVotesCommandData, Base(CommandData), voteData)
REFLECT(AnnounceFinalVoteResultsCommandData, Base(CommandData), finalVotes, exitPlayers, canIShowTheResults)
REFLECT(WaitForMayorActionCommandData, Base(CommandData), mayorId, utcNow)
REFLECT(AnnounceMayorActionCommandData, Base(CommandData), finalVotes, inDefensePlayerIds, mayorAction)

bool UpdateInitialVotesCommandData::IsSound(SeatRange seats) const {
    return voteOfPlayerToPlayer.IsSound(seats) && seats.HasAll(inDefencePlayers);
}

bool AnnounceFinalVoteResultsCommandData::IsSound(SeatRange seats) const {
    return AreSoundVotes(finalVotes, seats) && seats.HasAll(exitPlayers);
}

bool AnnounceMayorActionCommandData::IsSound(SeatRange seats) const {
    return AreSoundVotes(finalVotes, seats) && seats.HasAll(inDefensePlayerIds) && mayorAction.IsSound(seats);
}

}  // namespace dezaz::classic
