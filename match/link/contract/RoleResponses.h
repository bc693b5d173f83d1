/*
 * Tells a player his role and whom he may know, then leads him through his abilities at night. A
 * select prompt says which abilities are open, a use prompt lists the possible targets, and a
 * result record reports the outcome. Most use prompts add nothing to their base, so the record's
 * type is what names the ability.
 */
#pragma once

#include "match/link/contract/PlayerRoleDto.h"
#include "match/link/contract/Response.h"

namespace dezaz::match {

struct RoleDistributionResponse : Response {
    RoleType Role = RoleType::None;
};

struct IntroNightVisiblePlayersResponse : Response {
    std::vector<PlayerRoleDto> visiblePlayers;
};

// The type needs its namespace because the member has the same name.
struct RevealRoleResponse : Response {
    match::PlayerRoleDto PlayerRoleDto;
};

struct NewRoleOverrideResponse : Response {
    RoleType NewRoleType = RoleType::None;
};

// Prompts for the night's abilities.

struct DravokSelectAbilityResponse : Response {
    // Spelled differently from the sixth sense records below; as a wire name it has to stay so.
    bool SixSenseAbilityEnabled = false;
    bool ShotAbilityEnabled = false;
    bool NegotiationAbilityEnabled = false;
};

struct NegotiatorSelectAbilityResponse : Response {
    bool NegotiationAbilityEnabled = false;
    bool ShotAbilityEnabled = false;
};

// Repeats the list of players instead of taking it from TargetedAbilityResponse, so code written
// for that base does not accept this prompt.
struct WizardSelectACurseResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
    std::vector<int> AvailablePlayers;
};

// This ability needs two choices, a player from the base's list and a role from this one.
struct UseDravokSixthSenseAbilityResponse : TargetedAbilityResponse {
    std::vector<RoleType> AvailableRoles;
};

struct UseDravokShotAbilityResponse : TargetedAbilityResponse {};
struct UseNegotiatorNegotiationAbilityResponse : TargetedAbilityResponse {};
struct UseNegotiatorShotAbilityResponse : TargetedAbilityResponse {};
struct UseNormalDezazShotAbilityResponse : TargetedAbilityResponse {};
struct UseTricksterShotAbilityResponse : TargetedAbilityResponse {};
struct UseLockAbilityResponse : TargetedAbilityResponse {};
struct UseProfessionalAbilityResponse : TargetedAbilityResponse {};
struct UseHealAbilityResponse : TargetedAbilityResponse {};
struct UseMartyrInquiryResponse : TargetedAbilityResponse {};
struct UseResurrectionResponse : TargetedAbilityResponse {};

// What came of them.

struct PlayerIsLockedFromUsingAbilityResponse : Response {};
struct InquiryResultResponse : Response {};
struct NegotiatedPlayerResponse : Response {};
struct ResurrectPlayerResultResponse : Response {};

struct NegotiationResultForDezazTeamResponse : Response {
    bool IsPositive = false;
};

struct MartyrInquiryResultResponse : Response {
    int playerId = 0;
};

struct RevivedPlayerResultResponse : Response {
    int playerId = 0;
};

// Both members start at 0, which is a real seat, so an unset value looks like the first player.
struct WizardCurseSelectionAnnounceResponse : Response {
    int PreviousSelectedPlayer = 0;
    int SelectedPlayer = 0;
};

}  // namespace dezaz::match
