/*
 * Declares the requests a player sends to use a role's ability or a last-move card. A type says
 * which action is meant, and the bases Request and TargetedAbilityRequest hold what the actions
 * share, so many of the structs are empty.
 */
#pragma once

#include "match/link/contract/LastMoveCardType.h"
#include "match/link/contract/Request.h"
#include "match/link/contract/RoleType.h"

namespace dezaz::match {

// Numbered from 1, so a zero matches none of the abilities.
enum class DezazTeamAbility { SixthSense = 1, DravokNegotiation = 2, NegotiatorNegotiation = 3, Shot = 4 };

struct WizardSelectionRequest : Request {
    int TargetId = 0;
};

struct DravokSelectAbilityRequest : Request {
    // Starts as Shot, a real choice, so a request left unfilled can't be told from one that chose
    // it.
    DezazTeamAbility SelectedAbility = DezazTeamAbility::Shot;
};

struct NegotiatorSelectAbilityRequest : Request {
    DezazTeamAbility SelectedAbility = DezazTeamAbility::Shot;
};

struct SixthSenseAbilityRequest : TargetedAbilityRequest {
    // The role named for the target, sent along with what the base carries.
    RoleType PlayerRole = RoleType::None;
};

struct DezazShotAbilityRequest : TargetedAbilityRequest {};
struct NegotiationAbilityRequest : TargetedAbilityRequest {};
struct LockAbilityRequest : TargetedAbilityRequest {};
struct ProfessionalShotAbilityRequest : TargetedAbilityRequest {};
struct DoctorHealAbilityRequest : TargetedAbilityRequest {};
struct MartyrInquiryRequest : TargetedAbilityRequest {};
struct PriestResurrectionRequest : TargetedAbilityRequest {};

// The last-move cards.

struct GreenPathUseRequest : TargetedAbilityRequest {};
struct SilenceOfLambsUseRequest : TargetedAbilityRequest {};
struct UseFaceOffRequest : TargetedAbilityRequest {};
struct BeautifulMindUseAbilityRequest : TargetedAbilityRequest {};

// For developers: names the card that is drawn next.
struct TestLastMoveCardSelection : Request {
    LastMoveCardType CardType = LastMoveCardType::None;
};

// The server knows these, but the client has no use for them.

struct TricksterShotAbilityRequest : TargetedAbilityRequest {};
struct NormalDezazShotAbilityRequest : TargetedAbilityRequest {};
struct FinalShotAttemptRequest : TargetedAbilityRequest {};

}  // namespace dezaz::match
