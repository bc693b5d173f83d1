/*
 * Works out what one night's choices lead to, without yet removing anybody. ResolveNight lets the
 * team act first, then the professional, then adds the doomed martyr, the absent and the wizard,
 * and answers the martyr last, since he learns nothing if he or his target is going out. As the
 * team comes first, a citizen negotiated tonight already counts as a NormalDezaz when the
 * professional's shot is judged.
 */
#include "standin/game/rules/NightOutcome.h"

namespace dezaz::standin::game {
namespace {

struct NightResolver {
    void Credit(RoleType role) const { seats[seats.Living(role)].acts.push_back("night_hit"); }

    // A heal is tested before a shield, which is then not spent.
    bool Survives(int target, RoleType shieldedRole, bool& shield) const {
        if (seats[target].role == RoleType::Wizard) return true;
        if (target == choices.healed) {
            Credit(RoleType::Doctor);
            return true;
        }
        // The shield is taken only from the role it belongs to, and only if still there: the first
        // unhealed shot is survived, the second is not.
        return seats[target].role == shieldedRole && std::exchange(shield, false);
    }

    void TeamActs(int target) {
        if (choices.teamAbility == DezazTeamAbility::Shot) {
            if (!Survives(target, RoleType::Professional, powers.professionalShield)) outcome.exits.Add(target);
        } else if (choices.teamAbility == DezazTeamAbility::SixthSense) {
            // A wrong guess costs a sixth sense too. A right one skips Survives, so neither heal
            // nor shield helps.
            --powers.sixthSenses;
            if (seats[target].role != choices.guessedRole) return;
            outcome.exits.AddForGood(target);
            Credit(RoleType::Dravok);
        } else {
            // Spent even if the target turns out not to be a citizen.
            powers.negotiation = false;
            if (seats[target].role != RoleType::Citizen) return;
            seats[target].role = RoleType::NormalDezaz;
            outcome.wasNegotiated = true;
            Credit(RoleType::Negotiator);
        }
    }

    void ProfessionalShoots(int target) {
        --powers.professionalShots;
        // A shot at the city takes out the professional himself, and neither heal nor shield is
        // asked.
        if (IsOfTheCity(seats[target].role)) return outcome.exits.Add(seats.Living(RoleType::Professional));
        if (Survives(target, RoleType::Dravok, powers.bossShield)) return;
        outcome.exits.Add(target);
        Credit(RoleType::Professional);
    }

    void MartyrAsks(int target) {
        const int martyr = seats.Living(RoleType::Martyr);
        powers.martyrInquiry = false;
        if (!IsDezaz(seats[target].role) || outcome.exits.out[target] || outcome.exits.out[martyr]) return;
        outcome.exposed = target;
        powers.doomedMartyr = martyr;
        Credit(RoleType::Martyr);
    }

    const NightChoices& choices;
    Seating& seats;
    Powers& powers;
    NightOutcome outcome;
};

}  // namespace

NightOutcome ResolveNight(const NightChoices& choices, const SeatList& absent, Seating& seats, Powers& powers,
                          const Fates& fates) {
    NightResolver night{choices, seats, powers, {.absent = absent}};
    Exits& exits = night.outcome.exits;
    // Spent by the choice alone, whether or not anyone attacked the doctor.
    if (choices.healed != noPlayer && seats[choices.healed].role == RoleType::Doctor) powers.selfHeal = false;
    if (choices.teamTarget != noPlayer) night.TeamActs(choices.teamTarget);
    if (choices.professionalTarget != noPlayer) night.ProfessionalShoots(choices.professionalTarget);
    // Cleared before MartyrAsks can set it again, so a martyr who names a dezaz tonight goes out
    // tomorrow night.
    if (const int martyr = std::exchange(powers.doomedMartyr, noPlayer); seats.IsAlive(martyr)) exits.Add(martyr);
    for (const int seat : absent) exits.AddForGood(seat);
    fates.AddWizardIfCurseStrikes(exits);
    if (choices.martyrTarget != noPlayer) night.MartyrAsks(choices.martyrTarget);
    return night.outcome;
}

}  // namespace dezaz::standin::game
