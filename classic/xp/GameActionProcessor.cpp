/*
 * Judges which outcomes the players of a match have earned and hands them over in batches. Night
 * deeds arrive through Register, and each command about to go out passes through OnSending, which
 * picks the judgement by the command's code. Both paths end in Credit, which fills one pending
 * list. OnSending then empties the list and posts it, so a registered deed waits for the next
 * command. Most judgements read the live match, which must therefore already hold what the command
 * is about.
 */
#include "classic/xp/GameActionProcessor.h"

#include <algorithm>
#include <utility>

#include "classic/commands/BasicCommand.h"
#include "classic/commands/Payloads.h"
#include "classic/model/GameModel.h"

namespace dezaz::classic {
namespace {

bool IsCitizenRole(RoleList role) {
    return SideOfRole(role) == TeamsideRole::Citizen;
}

bool IsDezazRole(RoleList role) {
    return SideOfRole(role) == TeamsideRole::Dezaz;
}

// These two earn for surviving, and silencing them doesn't count as silencing a special citizen.
bool IsPlainCitizenRole(RoleList role) {
    return role == RoleList::NormalCitizen1 || role == RoleList::NormalCitizen2;
}

// The dezaz whom the rules know by name.
struct DezazOutcomes {
    RoleList role;
    // Earned when the shot was aimed at a citizen and did not succeed.
    OutcomeType shotHealedCitizen;
    // Empty for a role that earns nothing by reaching day three, as NormalDezaz.
    std::optional<OutcomeType> reachedDayThree;
};

// Null for a role outside the table, which then earns none of these outcomes. The table is static,
// so the pointer stays valid.
const DezazOutcomes* FindDezazOutcomes(RoleList role) {
    using enum OutcomeType;
    static constexpr DezazOutcomes table[] = {
        {RoleList::Brontick, DravokShotHeleadCitizen, DravokSurvivesUntilDayThree},
        {RoleList::Magician, MagicianShotHeleadCitizen, MagicianSurvivesUntilDayThree},
        {RoleList::Pemberlow, PemberlowShotHeleadCitizen, PemberlowSurvivesUntilDayThree},
        {RoleList::NormalDezaz, NormalDezazShotHeleadCitizen, {}},
    };
    const auto found = std::ranges::find(table, role, &DezazOutcomes::role);
    return found == std::end(table) ? nullptr : found;
}

bool IsCreditedWithWin(RoleList role, TeamsideRole winner) {
    // A win of either of these sides is credited to Murrovane alone, whatever side SideOfRole
    // gives him.
    if (winner == TeamsideRole::Independent || winner == TeamsideRole::Joker) return role == RoleList::Murrovane;
    // Without a winner nobody is credited, not even a role whose own side is None.
    return winner != TeamsideRole::None && SideOfRole(role) == winner;
}

}  // namespace

GameActionProcessor::GameActionProcessor(GameModel& model, Post post)
    : gameModel(model), players(model.playerController), post_(std::move(post)) {}

// Drops what wasn't earned and what has no owner, so the callers can pass their condition and a
// seat of nobody without testing first. Duplicates are kept: two calls with the same values make
// two entries.
void GameActionProcessor::Credit(int owner, OutcomeType type, bool isEarned) {
    if (isEarned && owner != nobody) pending_.push_back({owner, type});
}

// Answers for nobody itself, so the controller isn't asked about a seat that doesn't exist.
RoleList GameActionProcessor::RoleOf(int seat) const {
    return seat == nobody ? RoleList::Default : players.GetRoleType(seat);
}

// Works from the deed alone and not from the match, so the roles that count are those recorded in
// the deed. One deed may earn several outcomes, or none.
void GameActionProcessor::Register(const NightDeed& deed) {
    using enum OutcomeType;
    using Kind = NightDeed::Kind;
    const auto credit = [&](OutcomeType type, bool isEarned) { Credit(deed.owner, type, isEarned); };
    const bool onCitizen = IsCitizenRole(deed.targetRole), onDezaz = IsDezazRole(deed.targetRole);
    switch (deed.kind) {
        case Kind::SixthSense: return credit(DravokSixSenseCorrectly, deed.succeeded);
        case Kind::BossShot:
            return credit(DravokShotQuillardOrDoctor,
                          deed.targetRole == RoleList::Doctor || deed.targetRole == RoleList::Quillard);
        case Kind::Disabling:
            // One of the two is given either way, as isEarned keeps its default of true.
            return Credit(deed.owner, deed.succeeded ? MagicianDefused : MagicianDefusedNormalCitizen);
        case Kind::DezazShot:
            if (const DezazOutcomes* shooter = FindDezazOutcomes(deed.ownerRole))
                credit(shooter->shotHealedCitizen, onCitizen && !deed.succeeded);
            return;
        case Kind::QuillardInquiry:
            credit(QuillardCorrectInvestigation, onDezaz);
            // Goes to the player inquired into, not to the owner, hence Credit and not the
            // shorthand.
            Credit(deed.target, DezazGotInvestigated, onDezaz);
            return credit(QuillardIncorrectInvestigation, onCitizen || deed.targetRole == RoleList::Murrovane);
        case Kind::Heal:
            // A citizen who was shot and saved earns the healer two outcomes, this and the next; a
            // citizen healed without need earns only the next. The same holds for a dezaz below.
            credit(DoctorSavesShotCitizen, onCitizen && deed.succeeded);
            credit(DoctorSavesCitizenRole, onCitizen);
            credit(DoctorSavesShotDezaz, onDezaz && deed.succeeded);
            return credit(DoctorSavesDezazRole, onDezaz);
        case Kind::ProfessionalShot:
            credit(ProfessionalShotDezaz, onDezaz);
            return credit(ProfessionalShotCitizen, onCitizen);
        case Kind::Resurrection:
            credit(PriestCitizenResurrection, onCitizen);
            return credit(PriestDezazResurrection, onDezaz);
    }
}

void GameActionProcessor::OnSending(const BasicCommand& command) {
    JudgeStep(command);
    // The list is emptied before the post runs, so whatever is credited during that call falls
    // into the next batch.
    Outcomes outcomes = std::exchange(pending_, {});
    // Orders by type and then by owner, so the batch doesn't depend on the order in which deeds
    // came in.
    std::ranges::sort(outcomes, {}, [](const ActionOutcomeResult& each) { return std::pair(each.type, each.owner); });
    post_(gameModel, outcomes);
}

void GameActionProcessor::JudgeStep(const BasicCommand& command) {
    using enum OutcomeType;
    switch (command.GetOpCode()) {
        case StartGameCommandData::code:
            for (const PlayerModel& player : players.players) Credit(player.GetId(), PlayerParticipatedInGame);
            return;
        case AnnounceInitialVoteResultsCommandData::code: return JudgeInitialVotes();
        case AnnounceFinalVoteResultsCommandData::code:
            return JudgeFinalVotes(*command.As<AnnounceFinalVoteResultsCommandData>());
        // The night's opening, one step earlier, has marked who stayed away too long. The mark outlasts the morning
        // that tells of it.
        case WaitForFirstPartOfTheNightActionsCommandData::code:
            // A player with isTimeout set and isAnnounced unset is credited; once isAnnounced is
            // set, later nights pass him over.
            for (const OfflinePlayersModel& away : players.offlineModelList.offlinePlayersModels)
                Credit(away.playerId, PlayerEliminatedDueToDisconnection, away.isTimeout && !away.isAnnounced);
            return;
        case WaitForThirdPartOfTheNightActionsCommandData::code: {
            NegotiationResultHandler& negotiation = gameModel.negotiationResultHandler;
            // WasNegotiated decides whether anything is credited. Without it, a night with no
            // negotiation would count as a failed one.
            return Credit(
                players.GetPlayerIdByRole(RoleList::Pemberlow),
                negotiation.WasNegotiationSuccessful() ? PemberlowSuccessfulNegotiation : PemberlowFailedNegotiation,
                negotiation.WasNegotiated());
        }
        case DayAnnouncementCommandData::code: return JudgeMorning();
        case FinishGameCommandData::code:
        case FinishGodModeGameCommandData::code: return JudgeEnd();
        // Every other command ends up here; the four kinds that JudgeLastMove knows are judged and
        // the rest earn nothing.
        default: return JudgeLastMove(command);
    }
}

void GameActionProcessor::JudgeLastMove(const BasicCommand& command) {
    using enum OutcomeType;
    // The command doesn't say who makes the last move, so the mover is taken to be the last player
    // who left. That field must be up to date before the command is sent.
    const int leaving = players.lastExitPlayerId;
    const auto byCitizen = [&](OutcomeType type, bool fits) {
        Credit(leaving, type, fits && IsCitizenRole(RoleOf(leaving)));
    };
    const auto byDezaz = [&](OutcomeType type, bool fits) {
        Credit(leaving, type, fits && IsDezazRole(RoleOf(leaving)));
    };
    if (const auto* faceOff = command.As<SetVertigoOnPlayerCommandData>()) {
        // The mover has one role and so has the chosen player, so at most one of the four fits. A
        // citizen who chooses a citizen earns nothing.
        const RoleList chosen = RoleOf(faceOff->vertigoPlayerId);
        byCitizen(CitizenPlacedFaceOffInfrontOfDezaz, IsDezazRole(chosen));
        byCitizen(CitizenPlacedFaceOffInfrontOfMurrovane, chosen == RoleList::Murrovane);
        byDezaz(DezazPlacedFaceOffInfrontOfCitizen, IsCitizenRole(chosen));
        byDezaz(DezazPlacedFaceOffInfrontOfMurrovane, chosen == RoleList::Murrovane);
    } else if (const auto* greenPath = command.As<AnnounceGreenPathCommandData>()) {
        byCitizen(GreenPathCardSuccess, IsCitizenRole(RoleOf(greenPath->greenPathPlayerId)));
    } else if (const auto* guess = command.As<AnnounceBeautifulMindCommandData>()) {
        byDezaz(DezazBeautifulMindCardSuccess, guess->success);
        byCitizen(CitizenBeautifulMindCardSuccess, guess->success);
    } else if (const auto* silence = command.As<AnnounceSilentOfLambsCommandData>();
               silence && silence->silentId != nobody) {
        // Nobody has been ruled out above, because RoleOf would turn it into Default, which is no
        // plain citizen and could pass for a special one below.
        const RoleList silenced = RoleOf(silence->silentId);
        byCitizen(CitizenSilencesDezaz, IsDezazRole(silenced));
        byDezaz(DezazSilencesSpecialCitizenOrMurrovane, !IsDezazRole(silenced) && !IsPlainCitizenRole(silenced));
    }
}

// The count is that of the whole match, so a keen voter is credited again on every later day.
void GameActionProcessor::JudgeInitialVotes() {
    const PlayerVoteTracker& tracker = gameModel.PlayerVoteTracker;
    for (const int voter : tracker.GetPlayersWhoVoted()) {
        // Needs one vote fewer than there are votable players: with 8 of them, 7 votes are enough.
        Credit(voter, OutcomeType::PlayerVotedForEveryone,
               tracker.GetVoteCount(voter) >= players.GetVotablePlayersCount() - 1);
    }
}

void GameActionProcessor::JudgeFinalVotes(const AnnounceFinalVoteResultsCommandData& vote) {
    using enum OutcomeType;
    for (const auto& [defendant, voters] : vote.finalVotes) {
        if (!Contains(vote.exitPlayers, defendant)) {
            // Staying in earns credit only if at most one player leaves. With defendants 1, 2 and
            // 5, player 1 is credited when only 5 leaves, but not when 2 and 5 both do.
            Credit(defendant, PlayerSuccessfulDefense, vote.exitPlayers.size() <= 1);
            continue;
        }
        for (const int voter : voters) {
            // Only votes against a defendant who leaves get this far, and of those only the
            // citizens' votes are judged. Expelling someone of neither side, such as Murrovane,
            // earns nothing.
            if (!IsCitizenRole(RoleOf(voter))) continue;
            Credit(voter, CitizenVotesToExpelDezaz, IsDezazRole(RoleOf(defendant)));
            Credit(voter, CitizenVotesToExpelCitizen, IsCitizenRole(RoleOf(defendant)));
        }
    }
}

void GameActionProcessor::JudgeMorning() {
    const int day = gameModel.dayCounter;
    for (const PlayerModel& player : players.players) {
        const int seat = player.GetId();
        const bool isIn = players.IsPlayerInGame(seat);
        // Tests for day 3 exactly, so later mornings don't credit the survival again.
        Credit(seat, OutcomeType::CitizenSurvivedUntilDay3, isIn && day == 3 && IsPlainCitizenRole(RoleOf(seat)));
        const DezazOutcomes* dezaz = FindDezazOutcomes(RoleOf(seat));
        if (!dezaz) continue;
        // Covers the mornings up to day 2. A seat in outOnLastMorning is passed over, so being out
        // isn't charged again on the next morning.
        if (!isIn && day <= 2)
            Credit(seat, OutcomeType::DezazEarlyEliminationNegative, !Contains(gameModel.outOnLastMorning, seat));
        if (isIn && day == 3 && dezaz->reachedDayThree) Credit(seat, *dezaz->reachedDayThree);
    }
}

// winnerSide must be set before the closing command is sent, and isGameFinished only after it,
// since a match already marked as finished is skipped.
void GameActionProcessor::JudgeEnd() {
    using enum OutcomeType;
    // A new host may announce the end once more.
    if (gameModel.isGameFinished) return;
    const MurrovaneInfo& wizard = gameModel.murrovaneInfo;
    for (const PlayerModel& player : players.players) {
        const int seat = player.GetId();
        const RoleList role = RoleOf(seat);
        Credit(seat, CitizenSurvivedUntilEnd, IsPlainCitizenRole(role) && players.IsPlayerInGame(seat));
        Credit(seat, WinGame, IsCreditedWithWin(role, gameModel.winnerSide));
        if (role != RoleList::Murrovane) continue;
        Credit(seat, WizardSurvivedUntilEnd, players.IsPlayerInGame(seat));
        Credit(seat, WizardEliminated, wizard.murrovaneExposedWithBeautifulMind);
        // Exposure by the beautiful mind earns both this and WizardEliminated; exposure in another
        // way earns this alone.
        Credit(seat, WizardRevealed, wizard.murrovaneExposedWithBeautifulMind || wizard.hasMurrovaneBeenExposed);
    }
}

}  // namespace dezaz::classic
