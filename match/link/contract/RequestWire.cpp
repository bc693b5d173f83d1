/*
 * Enters the requests into the contract, so that they can be written under the names the server
 * knows. Each line ties a record to its namespace on the wire and lists the members that travel.
 * Shared members are entered once, at the base: a request that names Request as its base brings
 * the sender's logical id, and one that names TargetedAbilityRequest brings the target as well.
 * The model with the two guids has no base, because it describes the sender and the match rather
 * than an action. A new request needs a line here besides its declaration.
 */
#include "match/link/contract/AbilityRequests.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GeneralGameRequestModel.h"
#include "match/link/contract/Request.h"
#include "match/link/contract/Wire.h"

namespace dezaz::match {

// The namespace macros are string literals, which the compiler joins with the suffix, a dot and
// the record's own name. LockAbilityRequest thus becomes
// GameRules.Application.Contract.Boundary.Input.Requests.Role.Dezaz.Trickster.LockAbilityRequest.
// A suffix has to begin with a dot and must not end with one, since the macro adds the last. The
// name is taken from the C++ identifier as spelled, so renaming a record changes the wire format,
// and so does moving it to another suffix. WizardSelectionRequest lists TargetId itself because it
// builds on the plain Request; the ability requests inherit theirs and list only what they add, as
// SixthSenseAbilityRequest does with PlayerRole.
WIRE(NS_REQUESTS, Request, requesterId)
WIRE(NS_REQUESTS ".Role.Dezaz", TargetedAbilityRequest, Base(Request), TargetId)

WIRE(NS_ADAPTERS ".GameRequest", GeneralGameRequestModel, matchGuid, requesterGuid)

WIRE(NS_REQUESTS, ExitGameRequestModel, Base(Request))
WIRE(NS_REQUESTS, SkippingSpeakRequestModel, Base(Request))
WIRE(NS_REQUESTS, PlayerLikeRequest, Base(Request))
WIRE(NS_REQUESTS, PlayerDisLikeRequest, Base(Request))
WIRE(NS_REQUESTS, PlayerEmoteRequest, Base(Request), EmoteName, EmoteId, ReceiverId)
WIRE(NS_REQUESTS, PlayerPingRequest, Base(Request), ReceiverId, PingType)
WIRE(NS_REQUESTS, PlayerStickerRequest, Base(Request), StickerId)
WIRE(NS_REQUESTS ".Challenge", BidOnSpecialChallengeRequest, Base(Request))
WIRE(NS_REQUESTS ".Challenge", ChallengeDemandRequest, Base(Request))
WIRE(NS_REQUESTS ".Challenge", ChallengeAcceptRequest, Base(Request), challengeDemandant)
WIRE(NS_REQUESTS ".Vote", DefenseVoteDemandRequest, Base(Request), Candidate)
WIRE(NS_REQUESTS ".Vote", NormalEliminationVoteDemandRequest, Base(Request))
WIRE(NS_REQUESTS ".InquiryVote", InquiryVoteDemandRequest, Base(Request))
WIRE(NS_REQUESTS ".Chaos", ChaosHandshakingSelectionRequest, Base(Request), selectedPlayer)

WIRE(NS_REQUESTS ".Role.Dezaz", WizardSelectionRequest, Base(Request), TargetId)
WIRE(NS_REQUESTS ".Role.Dezaz.Dravok", DravokSelectAbilityRequest, Base(Request), SelectedAbility)
WIRE(NS_REQUESTS ".Role.Dezaz.Dravok", NegotiatorSelectAbilityRequest, Base(Request), SelectedAbility)
WIRE(NS_REQUESTS ".Role.Dezaz.Dravok", SixthSenseAbilityRequest, Base(TargetedAbilityRequest), PlayerRole)
WIRE(NS_REQUESTS ".Role.Dezaz.Dravok", DezazShotAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Dezaz.Dravok", NegotiationAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Dezaz.Trickster", LockAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Citizen.Professional", ProfessionalShotAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Citizen.Doctor", DoctorHealAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Citizen.DieHard", MartyrInquiryRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Citizen.DieHard", PriestResurrectionRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".LastMoveCard", GreenPathUseRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".LastMoveCard", SilenceOfLambsUseRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".LastMoveCard.FaceOff", UseFaceOffRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".LastMoveCard.BeautifulMind", BeautifulMindUseAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".LastMoveCard", TestLastMoveCardSelection, Base(Request), CardType)
WIRE(NS_REQUESTS ".Role.Dezaz.Trickster", TricksterShotAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".Role.Dezaz.NormalDezaz", NormalDezazShotAbilityRequest, Base(TargetedAbilityRequest))
WIRE(NS_REQUESTS ".LastMoveCard.FinalShot", FinalShotAttemptRequest, Base(TargetedAbilityRequest))

WIRE(NS_REQUESTS ".GameMaster", GameMasterInstantEliminationRequest, Base(Request), Target)
WIRE(NS_REQUESTS ".GameMaster", GameMasterNightEliminationRequest, Base(Request), Target)
WIRE(NS_REQUESTS ".GameMaster", GameMasterPrivateWarningRequest, Base(Request), Target)
WIRE(NS_REQUESTS ".GameMaster", GameMasterPublicWarningRequest, Base(Request), Target)
WIRE(NS_REQUESTS ".GameMaster", GameMasterRevokeVotePermissionRequest, Base(Request), Target)
WIRE(NS_REQUESTS ".GameMaster", GameMasterSkipTurnRequest, Base(Request))
WIRE(NS_REQUESTS ".GameMaster", GameMasterReserveChallengeSpeakingRequest, Base(Request))
WIRE(NS_REQUESTS ".GameMaster", GameMasterRevokeChallengeSpeakingRequest, Base(Request))
WIRE(NS_REQUESTS ".GameMaster", GameMasterScoreRequest, Base(Request), Score)

}  // namespace dezaz::match
