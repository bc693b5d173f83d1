/*
 * Leads the table through a night in three parts and the morning after it. Part one takes the
 * team's ability and the trickster's lock, part two the targets of the others, and part three
 * hands all of it to ResolveNight. The handlers write into choices_, which Night empties at its
 * start, and the result waits in outcome_ until Morning carries it out before everyone. The lock
 * has to be known before part two, because AskRole passes over the locked player there. The curse
 * is kept apart from the choices and settled on its own, also in the first night.
 */
#include "standin/game/rules/Nights.h"

#include <algorithm>

#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"

namespace dezaz::standin::game {
namespace {

template <class Question>
Question Among(SeatList offered) {
    Question question;
    question.AvailablePlayers = std::move(offered);
    return question;
}

bool IsNegotiation(DezazTeamAbility ability) {
    return ability == DezazTeamAbility::DravokNegotiation || ability == DezazTeamAbility::NegotiatorNegotiation;
}

}  // namespace

// The roles that may be guessed are fixed by the deal and do not shrink as players go out. They
// come in the order of the enum, each once: two citizens outside the team give one entry.
Nights::Nights(Table& table, Fates& fates) : table_(table), fates_(fates) {
    const std::vector<RoleType> dealt = table_.seats.RolesOf(table_.seats.OutsideTheTeam());
    std::ranges::copy_if(EnumValues<RoleType>(), std::back_inserter(guessableRoles_),
                         [&](RoleType role) { return Contains(dealt, role); });
}

Script Nights::FirstNight() {
    table_.TellAll(IntroNightAnnouncementResponse(), Kept::Match);
    co_await table_.Pause(lengths::banner);
    fates_.TellTeam(table_.seats.Living());
    table_.BeginStep();
    AskWizard(lengths::firstCurse);
    // The team needs this time to meet, whoever has a prompt.
    table_.PutPrompts();
    co_await table_.Pause(lengths::firstCurse + lengths::grace);
    table_.BeginStep();
    SettleCurse();
    table_.TellAll(IntroNightToDayTransitionResponse(), Kept::Match);
    co_await table_.Pause(lengths::banner);
}

Script Nights::Night() {
    // Empties last night's choices but keeps its locked seat, which the trickster is not offered
    // again tonight. If he locks 4 in night 1, he cannot in night 2; if he then locks 6, seat 4 is
    // back in night 3.
    lockedBefore_ = std::exchange(choices_, {}).locked;
    table_.Forget(Kept::Day);
    table_.TellAll(DayToNightTransitionResponse(), Kept::Match);
    co_await table_.Pause(lengths::transition);
    co_await PartOne();
    table_.TellAll(NightPartOneToTwoTransitionResponse(), Kept::Match);
    co_await PartTwo();
    table_.TellAll(NightPartTwoToThreeTransitionResponse(), Kept::Match);
    co_await PartThree();
    table_.TellAll(NightToDayTransitionResponse(), Kept::Match);
    co_await table_.Pause(lengths::banner);
    co_await Morning();
}

Script Nights::PartOne() {
    table_.BeginStep();
    AskForTeamAbility();
    AskRole<LockAbilityRequest>(RoleType::Trickster,
                                Among<UseLockAbilityResponse>(Without(table_.seats.OutsideTheTeam(), lockedBefore_)),
                                choices_.locked);
    // The banner's time is added to the part's own, so that the banner does not eat into the time
    // for answers. Both announcements give this same end.
    const DateTime end = table_.In(lengths::banner + table_.SecretLength(lengths::nightPartOne));
    table_.TellAll(NightAnnouncementResponse{.StartTime = table_.Now(), .EndTime = end, .NightNumber = table_.day},
                   Kept::Match);
    co_await table_.Pause(lengths::banner);
    table_.TellAll(NightPartOneAnnouncementResponse{.StartTime = table_.Now(), .EndTime = end}, Kept::Step);
    co_await table_.AwaitSecretAnswers(end);
}

// Beyond the unspent power and a living negotiator, this needs at least one dezaz who is no longer
// alive, whether ghost or dead.
bool Nights::CanNegotiate() const {
    const auto isOutDezaz = [](const Seat& seat) { return IsDezaz(seat.role) && seat.life != Life::Alive; };
    return powers_.negotiation && table_.seats.Living(RoleType::Negotiator) != noPlayer &&
           !table_.seats.Where(isOutDezaz).empty();
}

// The boss chooses for the team. Without him the negotiator is asked, but only if he can
// negotiate; otherwise nobody is, and the ability stays the default shot.
void Nights::AskForTeamAbility() {
    const int boss = table_.seats.Living(RoleType::Dravok);
    const bool canGuess = boss != noPlayer && powers_.sixthSenses > 0;
    const bool canNegotiate = CanNegotiate();
    const auto choose = [=, this](int seat, const auto& answer) {
        const DezazTeamAbility ability = answer.SelectedAbility;
        const bool guesses = ability == DezazTeamAbility::SixthSense && canGuess;
        // The answer is checked against the same two conditions that set the buttons, so a client
        // cannot pick an ability that was shown as disabled.
        if (!guesses && ability != DezazTeamAbility::Shot && !(IsNegotiation(ability) && canNegotiate)) return false;
        choices_.teamAbility = ability;
        // The target and the role are asked for at once, within part one, so a sixth sense leaves
        // the team no question in part two.
        if (guesses) AskForGuess(seat);
        return true;
    };
    if (boss != noPlayer) {
        const DravokSelectAbilityResponse question{
            .SixSenseAbilityEnabled = canGuess, .ShotAbilityEnabled = true, .NegotiationAbilityEnabled = canNegotiate};
        table_.Ask<DravokSelectAbilityRequest>(boss, question, choose);
    } else if (canNegotiate) {
        const NegotiatorSelectAbilityResponse question{.NegotiationAbilityEnabled = true, .ShotAbilityEnabled = true};
        table_.Ask<NegotiatorSelectAbilityRequest>(table_.seats.Living(RoleType::Negotiator), question, choose);
    }
}

void Nights::AskForGuess(int boss) {
    const UseDravokSixthSenseAbilityResponse question{{.AvailablePlayers = table_.seats.OutsideTheTeam()},
                                                      guessableRoles_};
    // The handler runs after this method has returned, so it holds its own copy of the question
    // and checks the guess against the very list that was shown.
    table_.Ask<SixthSenseAbilityRequest>(boss, question, [this, question](int, const SixthSenseAbilityRequest& guess) {
        if (!Contains(question.AvailablePlayers, guess.TargetId) || !Contains(guessableRoles_, guess.PlayerRole))
            return false;
        choices_.teamTarget = guess.TargetId;
        choices_.guessedRole = guess.PlayerRole;
        return true;
    });
}

Script Nights::PartTwo() {
    table_.BeginStep();
    // AskRole sets this when it passes over the locked player, so it is cleared before the
    // questions and read after them. A locked player who had nothing to use gets no message.
    lockedHasAbility_ = false;
    AskTeam();
    AskTheOthers();
    const DateTime end = table_.In(table_.SecretLength(lengths::nightPartTwo));
    table_.TellAll(NightPartTwoAnnouncementResponse{.StartTime = table_.Now(), .EndTime = end}, Kept::Step);
    if (choices_.teamAbility == DezazTeamAbility::SixthSense) table_.TellAll(DravokSixthsenseAnnounceResponse());
    if (IsNegotiation(choices_.teamAbility)) table_.TellAll(DravokNegotiatorAnnounceResponse());
    if (lockedHasAbility_) table_.Tell(choices_.locked, PlayerIsLockedFromUsingAbilityResponse());
    co_await table_.AwaitSecretAnswers(end);
    // Only a shot is still open here. After a sixth sense or a negotiation the target is already
    // in place, and TeamsShot would replace it with noPlayer.
    if (choices_.teamAbility == DezazTeamAbility::Shot) choices_.teamTarget = TeamsShot();
}

void Nights::AskTeam() {
    const SeatList targets = table_.seats.OutsideTheTeam();
    shots_.clear();
    if (IsNegotiation(choices_.teamAbility)) {
        AskRole<NegotiationAbilityRequest>(
            RoleType::Negotiator, Among<UseNegotiatorNegotiationAbilityResponse>(targets), choices_.teamTarget);
    }
    if (choices_.teamAbility != DezazTeamAbility::Shot) return;
    const auto ask = [&]<class Question>(RoleType role, Question) {
        const int seat = table_.seats.Living(role);
        // The assignment makes the seat's entry in shots_ and passes it on as the target, so each
        // member's choice is kept apart until TeamsShot picks one.
        if (seat != noPlayer) AskRole<DezazShotAbilityRequest>(role, Among<Question>(targets), shots_[seat] = noPlayer);
    };
    ask(RoleType::Dravok, UseDravokShotAbilityResponse());
    ask(RoleType::Negotiator, UseNegotiatorShotAbilityResponse());
    ask(RoleType::Trickster, UseTricksterShotAbilityResponse());
    ask(RoleType::NormalDezaz, UseNormalDezazShotAbilityResponse());
}

// The highest in rank who has chosen decides; a person ranks before every computer player.
int Nights::TeamsShot() const {
    SeatList team = table_.seats.Team();
    // False sorts before true, so people come first, and within each group the order is that of
    // the role enum. If a human NormalDezaz chose 5 and a computer Dravok chose 2, the shot goes
    // to 5.
    std::ranges::sort(team, {},
                      [this](int seat) { return std::pair(!table_.seats[seat].isHuman, table_.seats[seat].role); });
    for (const int seat : team) {
        if (shots_.contains(seat) && shots_.at(seat) != noPlayer) return shots_.at(seat);
    }
    return noPlayer;
}

template <class Request, class Question>
void Nights::AskRole(RoleType role, Question question, int& target) {
    const int seat = table_.seats.Living(role);
    // The empty list is tested before the lock, so a locked player is told of it only if there was
    // something he could have chosen.
    if (seat == noPlayer || question.AvailablePlayers.empty()) return;
    if (seat == choices_.locked) {
        lockedHasAbility_ = true;
    } else {
        table_.AskForTarget<Request>(seat, std::move(question), target);
    }
}

void Nights::AskTheOthers() {
    using enum RoleType;
    const Seating& seats = table_.seats;
    const auto allBut = [&](RoleType role) { return Without(seats.Living(), seats.Living(role)); };
    // Once the doctor has healed himself, his own seat is left out of the offer.
    AskRole<DoctorHealAbilityRequest>(
        Doctor, Among<UseHealAbilityResponse>(powers_.selfHeal ? seats.Living() : allBut(Doctor)), choices_.healed);
    if (powers_.professionalShots > 0) {
        AskRole<ProfessionalShotAbilityRequest>(
            Professional, Among<UseProfessionalAbilityResponse>(allBut(Professional)), choices_.professionalTarget);
    }
    if (powers_.martyrInquiry) {
        AskRole<MartyrInquiryRequest>(Martyr, Among<UseMartyrInquiryResponse>(allBut(Martyr)), choices_.martyrTarget);
    }
    if (fates_.isRevivalLeft) {
        // Only ghosts who are online can be brought back. If there are none, the list is empty and
        // AskRole asks nothing.
        const SeatList ghosts = seats.Where([](const Seat& seat) { return seat.life == Life::Ghost && seat.isOnline; });
        AskRole<PriestResurrectionRequest>(Priest, Among<UseResurrectionResponse>(ghosts), choices_.revived);
    }
    AskWizard(lengths::nightPartTwo);
}

void Nights::AskWizard(double seconds) {
    const int wizard = table_.seats.Living(RoleType::Wizard);
    // Cleared before the early return: with no options SettleCurse does nothing, and last night's
    // choice cannot be used twice.
    newCurse_ = noPlayer;
    curseOptions_.clear();
    if (wizard == noPlayer || fates_.isWizardRevealed) return;

    SeatList options = Without(table_.seats.Living(), wizard);
    // Nobody is offered again until all the others alive have had the curse; then a new round
    // begins. With 2, 5 and 7 alive and 2 and 5 done, only 7 is offered, and after him all three
    // are again.
    if (std::ranges::all_of(options, [this](int seat) { return hadTheCurse_[seat]; })) hadTheCurse_.reset();
    std::erase_if(options, [this](int seat) { return hadTheCurse_[seat]; });
    const WizardSelectACurseResponse question{
        .StartTime = table_.Now(), .EndTime = table_.In(seconds), .AvailablePlayers = options};
    AskRole<WizardSelectionRequest>(RoleType::Wizard, question, newCurse_);
    // A locked wizard leaves this empty, so the old curse stays where it was. One who was asked
    // but did not answer has it filled, and gets a random pick.
    if (wizard != choices_.locked) curseOptions_ = options;
}

void Nights::SettleCurse() {
    if (curseOptions_.empty()) return;
    const int previous =
        std::exchange(fates_.cursed, newCurse_ != noPlayer ? newCurse_ : table_.dice.Pick(curseOptions_));
    // A random pick counts towards the round just like a chosen one.
    hadTheCurse_.set(fates_.cursed);
    table_.Tell(
        table_.seats.Living(RoleType::Wizard),
        WizardCurseSelectionAnnounceResponse{.PreviousSelectedPlayer = previous, .SelectedPlayer = fates_.cursed},
        Kept::Match);
}

// The living who have been offline for at least 120 seconds: someone cut at second 100 is absent
// from second 220 on.
SeatList Nights::Absent() const {
    return table_.seats.Where([this](const Seat& seat) {
        return seat.life == Life::Alive && !seat.isOnline &&
               seat.offlineSince <= table_.Now().AddSeconds(-lengths::absence);
    });
}

Script Nights::PartThree() {
    Seating& seats = table_.seats;
    table_.TellAll(
        NightPartThreeAnnouncementResponse{.StartTime = table_.Now(), .EndTime = table_.In(lengths::nightPartThree)},
        Kept::Step);
    // Taken before ResolveNight can turn a citizen, so that he gets his own message below and not
    // the team's result.
    const SeatList team = seats.Team();
    // Before ResolveNight, which looks at the curse when it decides whether the wizard goes out.
    SettleCurse();
    outcome_ = ResolveNight(choices_, Absent(), seats, powers_, fates_);

    // The team is told of a failed negotiation too, but not of one for which no target was chosen.
    if (IsNegotiation(choices_.teamAbility) && choices_.teamTarget != noPlayer) {
        table_.Tell(team, NegotiationResultForDezazTeamResponse{.IsPositive = outcome_.wasNegotiated});
    }
    if (outcome_.wasNegotiated) {
        table_.Tell(choices_.teamTarget, NegotiatedPlayerResponse());
        fates_.ChangeRole(choices_.teamTarget, RoleType::NormalDezaz);
        fates_.TellTeam();
        fates_.TellGameMaster();
    }
    // Tonight only the martyr hears of it; the table learns who it is in the morning.
    if (outcome_.exposed != noPlayer) table_.Tell(seats.Living(RoleType::Martyr), InquiryResultResponse());
    if (choices_.revived != noPlayer) {
        // The revival is spent now, but the player stays a ghost until Morning has carried out the
        // exits.
        fates_.isRevivalLeft = false;
        table_.Tell(SeatList{seats.Living(RoleType::Priest), choices_.revived}, ResurrectPlayerResultResponse());
    }
    co_await table_.Pause(lengths::nightPartThree);
    table_.BeginStep();
}

Script Nights::Morning() {
    Seating& seats = table_.seats;
    Exits& exits = outcome_.exits;
    SeatList byActions = seats.Living();
    // The absent are reported in a list of their own, so they are left out here even if they were
    // also shot.
    std::erase_if(byActions, [&](int seat) { return !exits.out[seat] || Contains(outcome_.absent, seat); });
    // Match::Finish denies a removed player the win and the acts he has earned.
    for (const int seat : outcome_.absent) seats[seat].wasRemoved = true;
    // Never repeated: its catch-up would make ghosts dead for good.
    table_.TellAll(NightActionResultResponse{.PlayersEliminatedByInactivity = outcome_.absent,
                                             .PlayersEliminatedByNightActions = byActions});
    co_await table_.Pause(lengths::report);

    if (exits.out.any()) {
        // This has to come before the message, which is built from the lists of dead and ghosts in
        // exits.
        fates_.CarryOut(exits);
        table_.TellAll(NightEliminationResponse{.AlreadyDeadPlayers = exits.alreadyDead,
                                                .NewEliminatedPlayers = exits.newDead,
                                                .AlreadyGhostPlayers = exits.alreadyGhosts,
                                                .NewGhostPlayers = exits.newGhosts},
                       Kept::Match);
        co_await table_.Pause(lengths::notice);
        fates_.SendNotices(exits);
    }
    if (choices_.revived != noPlayer) {
        seats[choices_.revived].life = Life::Alive;
        table_.TellAll(RevivedPlayerResultResponse{.playerId = choices_.revived}, Kept::Match);
        // A dezaz who comes back changes who is in the team, so its members are told anew.
        if (IsDezaz(seats[choices_.revived].role)) fates_.TellTeam();
        co_await table_.Pause(lengths::reveal);
    }
    // Comes after the revival, so the player who has just returned is no longer among the ghosts.
    fates_.EndGhostsIfNoneCanReturn();
    if (outcome_.exposed != noPlayer) {
        seats[outcome_.exposed].isExposed = true;
        table_.TellAll(MartyrInquiryResultResponse{.playerId = outcome_.exposed}, Kept::Match);
        co_await table_.Pause(lengths::reveal);
    }
}

}  // namespace dezaz::standin::game
