/*
 * Runs the night turns of the Dezaz side. In the first part a role picks an ability, a player to
 * disable or a seat for the bomb; in the second, most roles follow the team's action, as
 * dezazNightActionSelector determines it; the third shows how a negotiation ended. Apart from the
 * final shot, the choices share the opcode DezazTarget and differ in the code and message of their
 * records.
 */
#include "classic/roles/DezazRoles.h"

#include "classic/model/GameModel.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"

namespace dezaz::classic {

Seats DezazRole::SetVisibleState() const {
    Seats mates;
    for (int seat = 0; seat < gameModel.playerCount; ++seat) {
        if (seat != GetPlayerId() && Players().IsDezaz(seat)) mates.push_back(seat);
    }
    return mates;
}

Seats DezazRole::Opponents() const {
    Seats seats = Players().GetPlayerIdsByRoleSide(TeamsideRole::Citizen);
    for (const int seat : Players().GetPlayerIdsByRoleSide(TeamsideRole::Independent)) seats.push_back(seat);
    return seats;
}

// Teammates can be shot as well, so the list spans all three sides, opponents first.
Seats DezazRole::GetAvailablePlayers(bool) const {
    Seats seats = Opponents();
    for (const int seat : Players().GetPlayerIdsByRoleSide(TeamsideRole::Dezaz)) seats.push_back(seat);
    return seats;
}

bool DezazRole::AnyDeadDezaz() const {
    return FindIf(Players().spectatorsId, [this](int seat) { return Players().IsOnSide(seat, TeamsideRole::Dezaz); });
}

void DezazRole::OfferShot(const Seats& candidates, const NightPart& part) {
    SelectionPort().WaitForSelectToDezazTarget(part.spentTime, candidates, true,
                                               SendsTarget(MessageOpcodes::DezazTarget, part), true, part.timer);
}

void DezazRole::ShootIfAgreed(const NightPart& part) {
    // The shot is offered only if it is the team's action; on a night of a guess or a negotiation
    // these roles wait.
    const int action = gameModel.dezazNightActionSelector.DetermineNightAction();
    if (!part.canAction || action != DezazAction::shot) return WaitWithoutChoice(part);
    OfferShot(GetAvailablePlayers(true), part);
}

// The record names no seat, only the ability; the target follows in a record of its own.
void DezazRole::SendAbilityChoice(int code, const NightPart& part) {
    SendNightAction(MessageOpcodes::DezazTarget, GenerateRoleActionData(nobody, code), part.doneAction);
}

void DezazRole::ShowNegotiationResult(const NightPart& part) {
    NegotiationResultHandler& negotiation = gameModel.negotiationResultHandler;
    // Tested first, so that a night without a negotiation does not show the popup for a failed
    // one.
    if (!negotiation.WasNegotiated()) return WaitWithoutChoice(part);
    if (negotiation.WasNegotiationSuccessful())
        return SelectionPort().ShowSuccessfulNegotiationPopupForDezaz(part.spentTime, part.doneAction, part.timer);
    SelectionPort().ShowFailedfulNegotiationPopupForDezaz(part.spentTime, part.doneAction, part.timer);
}

// A negotiation is for filling a gap in the team, and only the Pemberlow can hold it.
bool DravokRole::CanTeamNegotiate() const {
    // There may be no Pemberlow in the match, so the pointer is tested before it is used. A
    // NormalDezaz rules the negotiation out even when a teammate is dead.
    const RoleModel* pemberlow = Players().GetRole(RoleList::Pemberlow);
    return pemberlow && Players().IsPlayerInGame(pemberlow->GetPlayerId()) &&
           pemberlow->limitedAbilityUsed < PemberlowRole::negotiationLimit && AnyDeadDezaz() &&
           !Players().GetRole(RoleList::NormalDezaz);
}

NightActionState DravokRole::AbilityDialogue() const {
    using enum NightActionState;
    // sixSenseLimit is 2: with limitedAbilityUsed at 1 the sixth sense is still in the dialogue,
    // and at 2 the shot dialogues take over.
    if (limitedAbilityUsed < sixSenseLimit) return CanTeamNegotiate() ? DezazAndPemberlowAbilities : DezazAbilities;
    return CanTeamNegotiate() ? DezazShotAndNegotiationAbilities : DezazShotAbilities;
}

void DravokRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction) return WaitWithoutChoice(part);
    // part is captured by value, because the answer comes after this method may have returned and
    // the follow-up choice needs its times and callbacks.
    auto onChosen = Bind(this, [this, part](int code, RoleList) {
        SendAbilityChoice(code, part);
        // The guess comes in this same part, so that its victim can be disabled in the next.
        if (code == DezazAction::sixthSense) OfferShotOrSixthSense(code, part);
    });
    SelectionPort().WaitForSelectNightActionAbility(part.spentTime, roleType, AbilityDialogue(), TeamsideRole::Dezaz,
                                                    std::move(onChosen), part.timer);
}

void DravokRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    const int action = gameModel.dezazNightActionSelector.DetermineNightAction();
    // The guess has had its turn in the first part, so only a shot opens a choice here.
    if (!part.canAction || action != DezazAction::shot) return WaitWithoutChoice(part);
    OfferShotOrSixthSense(action, part);
}

void DravokRole::OfferShotOrSixthSense(int action, const NightPart& part) {
    auto onChosen = Bind(this, [this, action, doneAction = part.doneAction](int selectedId, RoleList selectedRole) {
        RoleActionsData record = GenerateRoleActionData(selectedId);
        record.selectedRole = selectedRole;
        // Guess and shot share an opcode, so the marker in the message sets a guess apart; the
        // message of a shot is empty.
        record.message = action == DezazAction::sixthSense ? RoleActionsData::sixthSenseMarker : "";
        SendNightAction(MessageOpcodes::DezazTarget, record, doneAction);
    });
    SelectionPort().WaitForShotOrSixSense(part.spentTime, WithoutExposedMurrovane(GetAvailablePlayers(true)), true,
                                          GetAvailablePlayersForSixthSense(), std::move(onChosen), action, part.timer);
}

SixthSenseData DravokRole::GetAvailablePlayersForSixthSense() const {
    using enum RoleList;
    Roles cards = gameModel.roleCardController.GetShuffledRoles();
    // One card goes for each exposed player, not all cards of that role: if two were dealt and one
    // holder is exposed, the role can still be guessed.
    for (const int seat : Players().exposedRolePlayers) RemoveFirst(cards, Players().GetRoleType(seat));
    for (const RoleList role : {Brontick, Magician, Bomber, Pemberlow, NormalDezaz, Kestrune, God})
        RemoveFirst(cards, role);

    SixthSenseData data = {.players = Without(Opponents(), Players().exposedRolePlayers)};
    for (const RoleList role : cards) {
        // A role dealt several times is listed once, where its first card stood.
        if (!Contains(data.roles, role)) data.roles.push_back(role);
    }
    return data;
}

void MagicianRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction) return WaitWithoutChoice(part);
    // The seat held in magicianDisabledId is left out, so the same player cannot be picked again
    // while it is there.
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToDisableAbility,
                 Without(Opponents(), {Players().magicianDisabledId}), MessageOpcodes::DezazTarget, part, 1);
}

void PemberlowRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction || limitedAbilityUsed >= negotiationLimit || !AnyDeadDezaz()) return WaitWithoutChoice(part);
    auto onChosen = Bind(this, [this, part](int code, RoleList) { SendAbilityChoice(code, part); });
    SelectionPort().WaitForSelectNightActionAbility(part.spentTime, roleType, NightActionState::PemberlowAbilities,
                                                    TeamsideRole::Dezaz, std::move(onChosen), part.timer);
}

void PemberlowRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    const int action = gameModel.dezazNightActionSelector.DetermineNightAction();
    if (!part.canAction || action == DezazAction::sixthSense) return WaitWithoutChoice(part);
    if (action == DezazAction::shot) return OfferShot(WithoutExposedMurrovane(GetAvailablePlayers(true)), part);
    // Whatever is neither the sixth sense nor the shot ends up here, so a new action code would
    // open a negotiation unless it is handled above.
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToNegotiatePlayer, WithoutExposedMurrovane(Opponents()),
                 MessageOpcodes::DezazTarget, part, DezazAction::negotiationTaken);
}

void BomberRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction || limitedAbilityUsed >= bombPlantinglimit) return WaitWithoutChoice(part);
    // The password of the bomb takes the place that the ability code has in other records.
    auto onPlanted = Bind(this, [this, doneAction = part.doneAction](int selectedId, int password) {
        SendNightAction(MessageOpcodes::DezazTarget, GenerateRoleActionData(selectedId, password), doneAction);
    });
    SelectionPort().WaitForSelectToAttachBomb(part.spentTime, Players().GetPlayingIds(), part.timer,
                                              part.commandPropagationTime, std::move(onPlanted), part.timer);
}

void BomberRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction) return WaitWithoutChoice(part);
    OfferShot(GetAvailablePlayers(true), part);
}

Seats TempDezazRole::GetAvailablePlayers(bool) const {
    // A former Dezaz is offered citizens only. For others the call names RoleModel to pass over
    // the list of DezazRole, which is made for the team.
    return wasDezaz ? Players().GetPlayerIdsByRoleSide(TeamsideRole::Citizen) : RoleModel::GetAvailablePlayers(false);
}

void TempDezazRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction) return WaitDefaultTime(part);
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToFinalShot, GetAvailablePlayers(true), MessageOpcodes::FinalShot,
                 part);
}

}  // namespace dezaz::classic
