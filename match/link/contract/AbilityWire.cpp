/*
 * Gives the wire description of the messages about roles, abilities, last-move cards and the game
 * master. An entry pairs a namespace string with a type, its base and the members it adds. The
 * bases are wired in FrameWire.cpp, so an entry that ends at Base(Response) still has MatchId, and
 * one on TargetedAbilityResponse has AvailablePlayers as well. The structs are declared in the
 * included headers and must be changed together with their entries: a member renamed there no
 * longer matches the name listed here, and a new one is not listed until it is added.
 */
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/Wire.h"

namespace dezaz::match {

// The namespace can't be worked out from a type's name: SilenceOfLambsSelectionResultResponse
// stands under ".LastMoveCard.GreenPath", SilenceOfLambsAnnouncementResponse directly under
// NS_RESPONSES, and UseTricksterShotAbilityResponse under ".Roles.Dezaz.Dravok". Member names vary
// as well: times are StartTime and EndTime in some entries but Start and End in others, and
// playerId occurs beside PlayerId, so take the spelling from the struct.
// WizardSelectACurseResponse lists AvailablePlayers itself because its base is plain Response,
// while PendingFaceOffResponse leaves it out because TargetedAbilityResponse brings it.
WIRE(NS_RESPONSES, RoleDistributionResponse, Base(Response), Role)
WIRE(NS_RESPONSES, IntroNightVisiblePlayersResponse, Base(Response), visiblePlayers)
WIRE(NS_RESPONSES, RevealRoleResponse, Base(Response), PlayerRoleDto)
WIRE(NS_RESPONSES ".LastMoveCard.FaceOff", NewRoleOverrideResponse, Base(Response), NewRoleType)
WIRE(NS_RESPONSES, DravokSelectAbilityResponse, Base(Response), SixSenseAbilityEnabled, ShotAbilityEnabled,
     NegotiationAbilityEnabled)
WIRE(NS_RESPONSES, NegotiatorSelectAbilityResponse, Base(Response), NegotiationAbilityEnabled, ShotAbilityEnabled)
WIRE(NS_RESPONSES, WizardSelectACurseResponse, Base(Response), StartTime, EndTime, AvailablePlayers)
WIRE(NS_RESPONSES ".Roles.Dezaz.Dravok", UseDravokSixthSenseAbilityResponse, Base(TargetedAbilityResponse),
     AvailableRoles)
WIRE(NS_RESPONSES ".Roles.Dezaz.Dravok", UseDravokShotAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Dezaz.Dravok", UseNegotiatorNegotiationAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Dezaz.Dravok", UseNegotiatorShotAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Dezaz.Dravok", UseNormalDezazShotAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Dezaz.Dravok", UseTricksterShotAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Trickster", UseLockAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Citizen.Professional", UseProfessionalAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Citizen.Doctor", UseHealAbilityResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Citizen.DieHard", UseMartyrInquiryResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".Roles.Citizen.DieHard", UseResurrectionResponse, Base(TargetedAbilityResponse))
WIRE(NS_RESPONSES ".General", PlayerIsLockedFromUsingAbilityResponse, Base(Response))
WIRE(NS_RESPONSES ".Roles.Citizen.Detective", InquiryResultResponse, Base(Response))
WIRE(NS_RESPONSES ".Roles.Citizen.Detective", NegotiatedPlayerResponse, Base(Response))
WIRE(NS_RESPONSES ".Roles.Citizen.Detective", ResurrectPlayerResultResponse, Base(Response))
WIRE(NS_RESPONSES ".Roles.Citizen.Detective", NegotiationResultForDezazTeamResponse, Base(Response), IsPositive)
WIRE(NS_RESPONSES, MartyrInquiryResultResponse, Base(Response), playerId)
WIRE(NS_RESPONSES, RevivedPlayerResultResponse, Base(Response), playerId)
WIRE(NS_RESPONSES ".InquiryVote", WizardCurseSelectionAnnounceResponse, Base(Response), PreviousSelectedPlayer,
     SelectedPlayer)

WIRE(NS_RESPONSES ".LastMoveCard", LastMoveCardAnnouncement, Base(Response), PlayerToChooseCard, CardCount,
     LastMoveCardType, StartTime, EndTime)
WIRE(NS_RESPONSES ".LastMoveCard", LastMoveCardSelectionResultResponse, Base(Response), LastMoveCardType)
WIRE(NS_RESPONSES, NotUsedLastCardMoveResponse, Base(Response))
WIRE(NS_RESPONSES, IdentityDisclosureAnnouncementResponse, Base(Response), Start, End, RevealedPlayer)
WIRE(NS_RESPONSES, SilenceOfLambsAnnouncementResponse, Base(Response), Start, End)
WIRE(NS_RESPONSES, SilenceOfLambsSelectAPlayerResponse, Base(Response), Start, End, AvailablePlayers)
WIRE(NS_RESPONSES ".LastMoveCard.GreenPath", SilenceOfLambsSelectionResultResponse, Base(Response), PlayerId)
WIRE(NS_RESPONSES ".LastMoveCard.GreenPath", RemoveSilenceOfLambsEffectResponse, Base(Response), PlayerId)
WIRE(NS_RESPONSES ".LastMoveCard.GreenPath", GreenPathAnnouncementResponse, Base(Response), Start, End)
WIRE(NS_RESPONSES ".LastMoveCard.GreenPath", GreenPathSelectAPlayerResponse, Base(Response), Start, End,
     AvailablePlayers)
WIRE(NS_RESPONSES ".LastMoveCard.GreenPath", GreenPathSelectionResult, Base(Response), PlayerId)
WIRE(NS_RESPONSES ".LastMoveCard.GreenPath", RemoveGreenPathEffectResponse, Base(Response), PlayerId)
WIRE(NS_RESPONSES ".LastMoveCard.FaceOff", FaceOffAnnouncementResponse, Base(Response), StartTime, EndTime)
WIRE(NS_RESPONSES ".LastMoveCard.FaceOff", PendingFaceOffResponse, Base(TargetedAbilityResponse), StartTime, EndTime)
WIRE(NS_RESPONSES ".LastMoveCard.FaceOff", SuccessfulFaceOffResponse, Base(Response))
WIRE(NS_RESPONSES ".LastMoveCard.BeautifulMind", BeautifulMindAnnouncementResponse, Base(Response), StartTime, EndTime)
WIRE(NS_RESPONSES ".LastMoveCard.BeautifulMind", UseBeautifulMindAbilityResponse, Base(Response), StartTime, EndTime,
     AvailablePlayers, IsChoosingWizard)
WIRE(NS_RESPONSES ".LastMoveCard.BeautifulMind", BeautifulMindResultResponse, Base(Response), IsCorrect,
     HasTriedToGuessWizard)

WIRE(NS_RESPONSES ".GameMaster", GameMasterPlayerRoleBinding, Base(Response), PlayerRoles)
WIRE(NS_RESPONSES ".GameMaster", GameMasterActionPermissionGrantedResponse, Base(Response), DefaultSelectedTarget)
WIRE(NS_RESPONSES ".GameMaster", GameMasterActionsPermissionRevokeResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterActionRejectedResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterReservedChallengeSpeakingResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterRevokedChallengeSpeakingResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterUsedUpEliminationAbilityResponse, Base(Response), MaximumUsage)
WIRE(NS_RESPONSES ".GameMaster", GameMasterUsedUpChallengeAbilityResponse, Base(Response), MaximumUsage)
WIRE(NS_RESPONSES ".GameMaster", GameMasterUsedUpRevokeVotePermissionAbilityResponse, Base(Response), MaximumUsage)
WIRE(NS_RESPONSES ".GameMaster", GameMasterPrivateWarningResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterPrivateRevokedVotePermissionResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterPrivateSkippedTurnResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterPrivateEliminationResponse, Base(Response))
WIRE(NS_RESPONSES ".GameMaster", GameMasterPublicWarningResponse, Base(Response), Target)
WIRE(NS_RESPONSES ".GameMaster", GameMasterPublicRevokedVotePermissionResponse, Base(Response), Target)
WIRE(NS_RESPONSES ".GameMaster", GameMasterInstantEliminationResponse, Base(Response), DeadPlayerIds, Target)
WIRE(NS_RESPONSES ".GameMaster", GameMasterNightEliminationResponse, Base(Response), Targets)
WIRE(NS_RESPONSES ".GameMaster", GameMasterChallengeSpeakingResponse, Base(Response), PlayerTurnDto)
WIRE(NS_RESPONSES ".GameMaster", GameMasterScoreAvailabilityResponse, Base(Response), IsAvailable)

}  // namespace dezaz::match
