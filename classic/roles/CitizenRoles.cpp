/*
 * Runs the night turns of the citizens' roles and the mayor's decision. A typical turn first
 * checks whether the player may act and waits the part out if not; then it offers a choice through
 * a port, and the answer goes out as a message under an opcode. The use counters are compared with
 * the limits here but not advanced.
 */
#include "classic/roles/CitizenRoles.h"

#include "classic/commands/MessageSender.h"
#include "classic/model/GameModel.h"
#include "classic/ports/IAbilityUsePort.h"
#include "classic/ports/ICommonPort.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"

namespace dezaz::classic {

void NormalCitizenRole::WaitForThirdPartOfTheNightAction(const NightPart& part) {
    NegotiationResultHandler& negotiation = gameModel.negotiationResultHandler;
    if (!negotiation.WasNegotiationOnMe()) return WaitWithoutChoice(part);
    SelectionPort().ShowSuccessfulNegotiationPopupForCitizen(part.spentTime, part.doneAction, part.timer);
    // The conversion takes this role off its seat.
    const auto keepAlive = shared_from_this();
    Players().ConvertPlayerRole(negotiation.SelectedId(), RoleList::NormalDezaz);
    // gameModel is reached through this role, so this line relies on the role outliving its own
    // conversion.
    gameModel.GetCommonPort().SetupPublicRoles(gameModel.roleCardController.GetRoleTypes(), false, true);
}

void DetectiveRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!OpensChoice(part)) return;
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToInquire, GetAvailablePlayers(false),
                 MessageOpcodes::DetectiveInquiry, part);
}

// healselfLimit is 1: with limitedAbilityUsed at 0 his own seat is among the candidates, and from
// 1 on only the others are.
Seats DoctorRole::GetAvailablePlayers(bool) const {
    return WithoutExposedMurrovane(limitedAbilityUsed < healselfLimit ? Players().GetPlayingIds() : OthersPlaying());
}

void DoctorRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!OpensChoice(part)) return;
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToHeal, GetAvailablePlayers(true), MessageOpcodes::DoctorHeal,
                 part);
}

// Both answers are sent, 1 for yes and 0 for no, so a 0 under this opcode is a refusal and not
// seat 0.
void DieHardRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!OpensChoice(part, limitedAbilityUsed < inquiryLimit)) return;
    // His yes travels where the other roles have a seat.
    auto onAnswer = [send = SendsTarget(MessageOpcodes::DieHardInquiry, part)](bool asks) { send(asks ? 1 : 0); };
    gameModel.GetAbilityPort().WaitForDeadAnnounceInquiry(part.spentTime, std::move(onAnswer), part.timer);
}

void ProfessionalRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction || limitedAbilityUsed >= shotLimit) return WaitDefaultTime(part);
    if (!OpensChoice(part)) return;
    // The port gets two lists: citizens without himself plus independents, and the Dezaz. The
    // filter for an exposed Murrovane is applied to the first.
    Seats innocents = Without(Players().GetPlayerIdsByRoleSide(TeamsideRole::Citizen), {GetPlayerId()});
    for (const int seat : Players().GetPlayerIdsByRoleSide(TeamsideRole::Independent)) innocents.push_back(seat);
    SelectionPort().WaitForSelectToSnipe(part.spentTime, WithoutExposedMurrovane(innocents),
                                         Players().GetPlayerIdsByRoleSide(TeamsideRole::Dezaz),
                                         SendsTarget(MessageOpcodes::SniperShot, part), part.timer);
}

// Nothing disables the Psychiatrist.
void PsychiatristRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    // HasAction tests limitedAbilityUsed and the last condition abilityUsed, both against
    // silenceLimit, so either counter reaching 2 closes the choice.
    if (!part.canAction || !HasAction() || abilityUsed >= silenceLimit) return WaitDefaultTime(part);
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToSilence, GetAvailablePlayers(true),
                 MessageOpcodes::PsychiatristSilence, part);
}

void TavroskRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!OpensChoice(part)) return;
    // Reaching maxSelectionLimit does not close the turn; the port is told of it by this flag.
    // Seats already on the Tavrosk list are left out.
    SelectionPort().WaitForSelectTavrosk(part.spentTime, limitedAbilityUsed >= maxSelectionLimit,
                                         Without(OthersPlaying(), Players().GetTavroskList()),
                                         SendsTarget(MessageOpcodes::Tavrosk, part), part.timer);
}

Seats ThessamarRole::GetAvailablePlayers(bool) const {
    return Without(Without(Players().spectatorsId, Players().offlinesId), gameModel.thessamarInfo.unavailablePlayers);
}

void ThessamarRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    // The list is made before the check because an empty one closes the choice just as a used
    // ability does.
    const Seats candidates = GetAvailablePlayers(false);
    if (!OpensChoice(part, !gameModel.thessamarInfo.isAbilityUsed && !candidates.empty())) return;
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToRevive, candidates, MessageOpcodes::ThessamarRevive, part);
}

void QuillardRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    // Being on the moderator's list is not enough: the seat must also still be in the game.
    const bool isEliminated =
        Players().IsPlayerInGame(GetPlayerId()) &&
        Contains(gameModel.moderatorEliminatedPlayersModel.moderatorEliminatedPlayerIds, GetPlayerId());
    if (isEliminated) SelectionPort().NotifyQuillardModeratorElimination(part.spentTime, part.doneAction, part.timer);
    if (!isEliminated || !part.canAction) WaitWithoutChoice(part);
}

void QuillardRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!OpensChoice(part, limitedAbilityUsed < inquiryLimit)) return;
    // The inquiry goes out under the detective's opcode, and seats with an exposed role are left
    // out.
    OfferTargets(&IPlayerSelectionPort::WaitForSelectToInquire,
                 Without(GetAvailablePlayers(false), Players().exposedRolePlayers), MessageOpcodes::DetectiveInquiry,
                 part);
}

void GunnerRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    if (!OpensChoice(part, GetRealGunCount() > 0)) return;
    // The bullet type travels as the number next to the seat that gets the gun.
    auto onGiven = Bind(this, [this, doneAction = part.doneAction](int selectedId, BulletType bullet) {
        SendNightAction(MessageOpcodes::Gunner, GenerateRoleActionData(selectedId, static_cast<int>(bullet)),
                        doneAction);
    });
    SelectionPort().WaitForGivingGun(Players().nightModel.nightStateType, part.spentTime, Players().GetPlayingIds(),
                                     GetBlankGunCount(), GetRealGunCount(), std::move(onGiven), part.timer);
}

void MayorRole::WaitForMayorAction(float spentTime, bool canMayorAction, Action finish) {
    auto onDecision = Bind(this, [this, finish = std::move(finish)](int answer) {
        Call(finish);
        Messages().CreateMessageCommand(GenerateMayorAction(answer), MessageOpcodes::MayorAction);
    });
    // Without the right to act the list is empty, but the port is still called, because finish is
    // reached only through its answer.
    const Seats candidates = canMayorAction ? Players().inDefensePlayerIds : Seats();
    gameModel.GetAbilityPort().WaitForMayorAction(spentTime, candidates, canMayorAction, true, std::move(onDecision));
}

// Any answer but nobody counts as using the power. Another negative number is a use without a
// seat, while 3 gives abilityUsed true and seat 3.
MayorAction MayorRole::GenerateMayorAction(int actionNumber) {
    return {.abilityUsed = actionNumber != nobody, .selectedId = actionNumber < 0 ? nobody : actionNumber};
}

}  // namespace dezaz::classic
