/*
 * Gives the wire description of the match's phases and of what happens at the table:
 * announcements, transitions, speaking turns, reactions, challenges and auctions, votes, inquiries
 * and chaos. Entries with Base(Response) take MatchId from there, so an announcement or transition
 * that lists no members still says which match it belongs to. EmoteRecordData and PlayerVoteDto
 * have no base and therefore no MatchId. The names listed must be those of the structs in the
 * included headers, so a change to a member there has to be made here too.
 */
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/link/contract/Wire.h"

namespace dezaz::match {

// Similar messages don't share their spelling. A turn is PlayerTurnDto in
// DayPlayerSpeakingResponse but TurnDto in DefenseSpeakingTurnResponse; reactions use PlayerId and
// challenges playerId; the newly dead are NewEliminatedPlayers in NightEliminationResponse and
// NewDeadPlayers in EliminatedPlayerAnnouncementResponse. The namespaces need the same care:
// DefenseVotingAnnouncementResponse stands directly under NS_RESPONSES, although
// DefenseVotePlayerTurnResponse is under ".Vote". PlayerEmoteResponse lists EmoteRecordData and
// also EmoteName and ReceiverId, the two names that EmoteRecordData itself has.
WIRE(NS_RESPONSES, IntroNightAnnouncementResponse, Base(Response))
WIRE(NS_RESPONSES, BlindDayAnnouncementResponse, Base(Response))
WIRE(NS_RESPONSES, DayAnnouncementResponse, Base(Response), Day)
WIRE(NS_RESPONSES, DayPlayerSpeakingResponse, Base(Response), PlayerTurnDto)
WIRE(NS_RESPONSES, BlindDayPlayerSpeakingResponse, Base(Response), PlayerTurnDto)
WIRE(NS_RESPONSES, NightAnnouncementResponse, Base(Response), StartTime, EndTime, NightNumber)
WIRE(NS_RESPONSES, NightPartOneAnnouncementResponse, Base(Response), StartTime, EndTime)
WIRE(NS_RESPONSES, NightPartTwoAnnouncementResponse, Base(Response), StartTime, EndTime)
WIRE(NS_RESPONSES, NightPartThreeAnnouncementResponse, Base(Response), StartTime, EndTime)
WIRE(NS_RESPONSES, NightActionResultResponse, Base(Response), PlayersEliminatedByInactivity,
     PlayersEliminatedByNightActions)
WIRE(NS_RESPONSES, NightEliminationResponse, Base(Response), AlreadyDeadPlayers, NewEliminatedPlayers,
     AlreadyGhostPlayers, NewGhostPlayers)
WIRE(NS_RESPONSES ".Transition", IntroNightToDayTransitionResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", NightToDayTransitionResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", DayToNightTransitionResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", NightPartOneToTwoTransitionResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", NightPartTwoToThreeTransitionResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", DravokSixthsenseAnnounceResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", DravokNegotiatorAnnounceResponse, Base(Response))
WIRE(NS_RESPONSES ".Transition", SecondVoteEliminationPhaseAnnounceResponse, Base(Response))

WIRE(NS_RESPONSES, PlayerLikeResponse, Base(Response), PlayerId)
WIRE(NS_RESPONSES, PlayerDislikeResponse, Base(Response), PlayerId)
WIRE(NS_RESPONSES, EmoteRecordData, ReceiverId, EmoteName)
WIRE(NS_RESPONSES, PlayerEmoteResponse, Base(Response), EmoteRecordData, PlayerId, EmoteName, ReceiverId)
WIRE(NS_RESPONSES, PlayerStickerResponse, Base(Response), PlayerId, StickerId)
WIRE(NS_RESPONSES, PlayerPingResponse, Base(Response), PlayerId, ReceiverId, PingType)

WIRE(NS_RESPONSES ".Challenge", ChallengeDemandResponse, Base(Response), playerId)
WIRE(NS_RESPONSES ".Challenge", ChallengeAcceptResponse, Base(Response), playerId)
WIRE(NS_RESPONSES ".Challenge", PlayerChallengeAvailabilityResponse, Base(Response), IsChallengeAvailable)
WIRE(NS_RESPONSES ".SpecialChallenge", SpecialChallengeAuctionOpenedResponse, Base(Response), initialPriceOptions)
WIRE(NS_RESPONSES ".SpecialChallenge", SpecialChallengeBidAcceptedResponse, Base(Response), newOwnerPlayerId,
     nextChallengePriceOptions)
WIRE(NS_RESPONSES ".SpecialChallenge", SpecialChallengeAuctionWonResponse, Base(Response), winnerPlayerId)
WIRE(NS_RESPONSES ".SpecialChallenge", SpecialChallengeAuctionEndedResponse, Base(Response))
WIRE(NS_RESPONSES ".SpecialChallenge", CannotBuySpecialChallengeResponse, Base(Response), reason)
WIRE(NS_RESPONSES ".SpecialChallenge", UpdateInventoryResponse, Base(Response), newInventory)
WIRE(NS_RESPONSES ".SpecialChallenge", SpecialChallengeSpeakingResponse, Base(Response), PlayerTurnDto)

WIRE(NS_RESPONSES, DefenseVotingAnnouncementResponse, Base(Response))
WIRE(NS_RESPONSES ".Vote", DefenseVotePlayerTurnResponse, Base(Response), TurnDto, IsVoteAvailable)
WIRE(NS_RESPONSES ".Vote", VoteDemandResponse, Base(Response), PreviousVoters, LastVoterId)
WIRE(NS_RESPONSES ".Vote", VoteDefendantIndicatorResponse, Base(Response), PreviousDefendants, LastDefendantId)
WIRE(NS_RESPONSES ".Vote", DefenseSpeakingTurnResponse, Base(Response), TurnDto)
WIRE(NS_RESPONSES ".Vote", MidDayEliminationVoteAnnouncementResponse, Base(Response))
WIRE(NS_RESPONSES ".Vote", MidDayEliminationVotingResponse, Base(Response))
WIRE(NS_RESPONSES ".Vote", NormalEliminationVotePlayerTurnResponse, Base(Response), TurnDto, IsVoteAvailable)
WIRE(NS_RESPONSES ".Vote", PlayerVoteDto, PlayerId, VoteCount)
WIRE(NS_RESPONSES ".Vote", NormalEliminationVoteResultResponse, Base(Response), PlayerVoteDtoCollection)
WIRE(NS_RESPONSES ".Vote", RandomExitAnnouncementResponse, Base(Response), Participants, Victim, StartTime, EndTime)
WIRE(NS_RESPONSES ".Vote", RevealWizardAnnouncementResponse, Base(Response), playerId)
WIRE(NS_RESPONSES ".Vote", EliminatedPlayerAnnouncementResponse, Base(Response), AlreadyDeadPlayers,
     AlreadyGhostPlayers, NewDeadPlayers, NewGhostPlayers, IsWizardEliminated)
WIRE(NS_RESPONSES ".Vote", EliminatedGhostedPlayerResponse, Base(Response), allEliminatedPlayers)

WIRE(NS_RESPONSES ".InquiryVote", InquiryVoteAnnouncementResponse, Base(Response))
WIRE(NS_RESPONSES ".InquiryVote", InquiryVoteDidNotReachMinimumVotesResponse, Base(Response))
WIRE(NS_RESPONSES ".InquiryVote", InquiryVotingResponse, Base(Response), StartTime, EndTime)
WIRE(NS_RESPONSES ".InquiryVote", AcceptedInquiryVoteResponse, Base(Response), acceptedInquiryVotes, voterId)
WIRE(NS_RESPONSES ".InquiryVote", InquiryVoteResultAnnouncementResponse, Base(Response), CitizenCount, DezazCount,
     IndependentCount, DayNumber)

WIRE(NS_RESPONSES ".Chaos", ChaosStartedAnnouncementResponse, Base(Response), InChaosPlayers, StartTime, EndTime)
WIRE(NS_RESPONSES ".Chaos", ChaosHandshakingResponse, Base(Response), CandidatePlayers, StartTime, EndTime)
WIRE(NS_RESPONSES ".Chaos", ChaosHandshakeSelectResponse, Base(Response), VoterId, CandidateId)
WIRE(NS_RESPONSES ".Chaos", ChaosHandshakingResultResponse, Base(Response), IsOver)

}  // namespace dezaz::match
