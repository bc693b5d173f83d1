/*
 * Takes a day's votes, from the inquiry to the choice of who must leave. Trial leads through a
 * first vote that names defendants, their defence, a final vote among them and, where several
 * remain, a lottery. The scripts hand their results back through reference parameters, which must
 * outlive the await. The hands raised in the current vote are shared in one member, so each count
 * has to be read before the next vote clears it. Players can be kicked between the steps, so who
 * is alive is checked again along the way.
 */
#include "standin/game/rules/Votes.h"

#include <algorithm>

#include "match/link/contract/DayRequests.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::standin::game {
namespace {

constexpr int inquiriesInAMatch = 2;
// From this day on somebody leaves whatever the votes say, so that every match ends.
constexpr int firstDayWithoutMercy = 7;

// Keeps the order by seat that a SeatList promises, whatever the order in which the votes arrive.
void InsertSorted(SeatList& seats, int seat) {
    seats.insert(std::ranges::lower_bound(seats, seat), seat);
}

}  // namespace

// A single defendant leaves with more than half of the other living players against him: with 8
// living, 7 / 2 + 1 = 4 votes. Among several, the highest count leaves, and at least one vote is
// needed. Counts of 3, 3 and 1 return the first two, and all zeros return nobody.
SeatList VotedOut(const std::vector<PlayerVoteDto>& counts, int living) {
    int needed = counts.size() == 1 ? (living - 1) / 2 + 1 : 1;
    for (const PlayerVoteDto& count : counts) needed = std::max(needed, count.VoteCount);
    SeatList leaving;
    for (const PlayerVoteDto& count : counts) {
        if (count.VoteCount == needed) leaving.push_back(count.PlayerId);
    }
    return leaving;
}

SeatList Votes::Candidates() const {
    const int wizard = fates_.isWizardRevealed ? table_.seats.Living(RoleType::Wizard) : noPlayer;
    // Either seat may be noPlayer, in which case nothing is removed for it.
    return Without(Without(table_.seats.Living(), fates_.onGreenPath), wizard);
}

// Worked out anew at each call, so a vote that the game master takes away counts as gone at once.
SeatList Votes::Voters() const {
    SeatList voters = table_.seats.Living();
    std::erase_if(voters, [this](int seat) { return gameMaster_.HasTakenVoteOf(seat); });
    return voters;
}

Script Votes::Inquiry() {
    // Only inquiries that reached enough hands are counted, so a failed one does not use up a
    // turn.
    if (table_.day < 2 || inquiries_ >= inquiriesInAMatch) co_return;
    table_.TellAll(InquiryVoteAnnouncementResponse());
    co_await table_.Pause(lengths::banner);

    const SeatList living = table_.seats.Living();
    const InquiryVotingResponse voting{.StartTime = table_.Now(), .EndTime = table_.In(lengths::inquiryVote)};
    hands_.clear();
    table_.BeginStep();
    table_.Tell(Audience::AllBut(living), voting);
    for (const int seat : living) {
        // An accepted answer removes its prompt, so nobody can raise his hand twice.
        table_.Ask<InquiryVoteDemandRequest>(seat, voting, [this](int voter, auto&) {
            InsertSorted(hands_, voter);
            table_.TellAll(AcceptedInquiryVoteResponse{.acceptedInquiryVotes = hands_, .voterId = voter}, Kept::Step);
            return true;
        });
    }
    table_.PutPrompts();
    // A plain pause, unlike AwaitAnswers, runs to its end even when everybody has answered.
    co_await table_.Pause(lengths::inquiryVote + lengths::grace);
    table_.BeginStep();

    // At least half of those living at the start must agree, rounded up: 4 of 7, and also 4 of 8.
    if (hands_.size() < (living.size() + 1) / 2) {
        table_.TellAll(InquiryVoteDidNotReachMinimumVotesResponse());
        co_return co_await table_.Pause(lengths::transition);
    }
    ++inquiries_;
    InquiryVoteResultAnnouncementResponse result{.DayNumber = table_.day};
    for (const RoleType role : table_.seats.RolesOf(living)) {
        // The conditional picks one of three counters and the increment acts on that one, so each
        // living player is counted exactly once.
        ++(IsDezaz(role) ? result.DezazCount : IsOfTheCity(role) ? result.CitizenCount : result.IndependentCount);
    }
    table_.TellAll(result, Kept::Newest);
    co_await table_.Pause(lengths::notice);
}

// Leaves noPlayer in condemned when nobody has to go or the match is decided on the way. It names
// the player only and does not remove him from his seat.
Script Votes::Trial(int& condemned) {
    condemned = noPlayer;
    SeatList defendants;
    co_await FirstVote(defendants);
    // A green path that has just ended still holds for today.
    SeatList candidates = Candidates();
    EndCardEffects();
    co_await Defence(defendants);
    gameMaster_.Revoke();
    if (!fates_.IsDecided()) co_await gameMaster_.KickIfAsked();
    if (fates_.IsDecided()) co_return;

    const auto isOut = [this](int seat) { return !table_.seats.IsAlive(seat); };
    // Kicks during the vote or the defence may have taken some of them out, and a dead player must
    // be neither voted on nor drawn.
    std::erase_if(defendants, isOut);
    std::erase_if(candidates, isOut);
    SeatList leaving;
    if (!defendants.empty()) co_await FinalVote(defendants, leaving);
    // From that day on, a vote without a result puts all remaining candidates into the lottery.
    if (leaving.empty() && table_.day >= firstDayWithoutMercy) leaving = candidates;
    if (leaving.size() == 1) condemned = leaving.front();
    // Reached by a tie in the final vote as well as by the rule for late days.
    if (leaving.size() > 1) co_await Lottery(leaving, condemned);
}

Script Votes::FirstVote(SeatList& defendants) {
    table_.TellAll(DefenseVotingAnnouncementResponse(), Kept::Day);
    gameMaster_.Permit();
    co_await table_.Pause(lengths::banner);

    const SeatList order = Candidates();
    for (std::size_t index = 0; index < order.size() && !fates_.IsDecided(); ++index) {
        const int candidate = order[index];
        // The order was fixed before the first turn, so a candidate kicked since then is passed
        // over.
        if (!table_.seats.IsAlive(candidate)) continue;
        co_await FirstVoteOn(candidate, After(order, index));
        // Half of the living, rounded down, makes a defendant: 3 hands with 7 living, 4 with 8.
        // The living are counted after each turn, as a kick lowers the bar for the candidates that
        // follow.
        if (hands_.size() >= table_.seats.Living().size() / 2) {
            // Sent before he joins the list, so that the earlier defendants and the new one stay
            // apart in the message.
            table_.TellAll(
                VoteDefendantIndicatorResponse{.PreviousDefendants = defendants, .LastDefendantId = candidate},
                Kept::Day);
            defendants.push_back(candidate);
        }
        co_await gameMaster_.KickIfAsked();
    }
}

Script Votes::FirstVoteOn(int candidate, int next) {
    const PlayerTurnDto turn = floor_.BeginTurn(candidate, next, lengths::firstVoteTurn);
    const SeatList voters = Voters();
    table_.Tell(voters, DefenseVotePlayerTurnResponse{.TurnDto = turn, .IsVoteAvailable = true}, Kept::Step);
    table_.Tell(Audience::AllBut(voters), DefenseVotePlayerTurnResponse{.TurnDto = turn}, Kept::Step);
    hands_.clear();
    table_.DuringStep<DefenseVoteDemandRequest>([this, candidate](int seat, const DefenseVoteDemandRequest& vote) {
        // The candidate in the request must be the current one, so a vote that arrives after its
        // turn is not counted for the next player. The hands are cleared for each candidate, so
        // one voter may vote against several.
        if (vote.Candidate != candidate || seat == candidate || !Contains(Voters(), seat) || Contains(hands_, seat))
            return false;
        InsertSorted(hands_, seat);
        table_.TellAll(VoteDemandResponse{.PreviousVoters = hands_, .LastVoterId = seat}, Kept::Step);
        return true;
    });
    co_await floor_.AwaitTurn();
}

void Votes::EndCardEffects() {
    // The exchange clears the effect and yields the seat that had it, so its end is told only if
    // there was one.
    if (const int seat = std::exchange(fates_.silenced, noPlayer); seat != noPlayer) {
        table_.TellAll(RemoveSilenceOfLambsEffectResponse{.PlayerId = seat}, Kept::Match);
    }
    if (const int seat = std::exchange(fates_.onGreenPath, noPlayer); seat != noPlayer) {
        table_.TellAll(RemoveGreenPathEffectResponse{.PlayerId = seat}, Kept::Match);
    }
}

// One who is offline loses his speech but remains a defendant, as the list here is a copy.
Script Votes::Defence(SeatList defendants) {
    for (std::size_t index = 0; index < defendants.size() && !fates_.IsDecided(); ++index) {
        const int seat = defendants[index];
        if (!table_.seats.IsAlive(seat) || !table_.seats[seat].isOnline) continue;
        const PlayerTurnDto turn =
            floor_.BeginSpeech(seat, After(defendants, index), lengths::defence, Floor::Reactions::None);
        table_.TellAll(DefenseSpeakingTurnResponse{.TurnDto = turn}, Kept::Step);
        co_await floor_.AwaitTurn();
        co_await gameMaster_.KickIfAsked();
    }
}

Script Votes::FinalVote(SeatList defendants, SeatList& leaving) {
    // With a single defendant the votes are open. With more, each voter sees only his own vote
    // until the counts are told.
    const bool isSecret = defendants.size() > 1;
    table_.TellAll(SecondVoteEliminationPhaseAnnounceResponse());
    co_await table_.Pause(lengths::transition);
    if (isSecret) {
        table_.TellAll(MidDayEliminationVoteAnnouncementResponse());
        co_await table_.Pause(lengths::notice);
        table_.TellAll(MidDayEliminationVotingResponse());
    }

    // Cleared once for the whole vote and not for each defendant, so everybody has one vote among
    // all of them.
    hasVoted_.reset();
    std::vector<PlayerVoteDto> counts;
    for (std::size_t index = 0; index < defendants.size(); ++index) {
        co_await FinalVoteOn(defendants[index], After(defendants, index), isSecret);
        // The hands must be counted here, because the turn of the next defendant empties them.
        counts.push_back({defendants[index], static_cast<int>(hands_.size())});
    }
    table_.TellAll(NormalEliminationVoteResultResponse{.PlayerVoteDtoCollection = counts}, Kept::Day);
    // The wait grows with the number of counts to show: three defendants add three times the
    // length for one.
    co_await table_.Pause(lengths::notice + lengths::resultForEachDefendant * static_cast<double>(counts.size()));
    leaving = VotedOut(counts, static_cast<int>(table_.seats.Living().size()));
}

Script Votes::FinalVoteOn(int defendant, int next, bool isSecret) {
    const PlayerTurnDto turn = floor_.BeginTurn(defendant, next, lengths::finalVoteTurn);
    // Those who can vote are settled when the turn begins, and nobody votes on himself.
    SeatList voters = Without(Voters(), defendant);
    std::erase_if(voters, [this](int seat) { return hasVoted_[seat]; });
    table_.Tell(voters, NormalEliminationVotePlayerTurnResponse{.TurnDto = turn, .IsVoteAvailable = true}, Kept::Step);
    table_.Tell(Audience::AllBut(voters), NormalEliminationVotePlayerTurnResponse{.TurnDto = turn}, Kept::Step);
    hands_.clear();
    // Captures copies, because the taker stays registered until the next step begins and may
    // outlast this script's own variables.
    table_.DuringStep<NormalEliminationVoteDemandRequest>([=, this](int seat, auto&) {
        if (!Contains(voters, seat) || hasVoted_[seat]) return false;
        InsertSorted(hands_, seat);
        table_.Tell(isSecret ? Audience(seat) : Audience::All(),
                    VoteDemandResponse{.PreviousVoters = isSecret ? SeatList{seat} : hands_, .LastVoterId = seat},
                    Kept::Step);
        hasVoted_.set(seat);
        Seating& seats = table_.seats;
        // Noted for the voter as soon as he votes, whether or not the defendant leaves in the end.
        if (IsDezaz(seats[defendant].role) && !IsDezaz(seats[seat].role)) seats[seat].acts.push_back("vote_dezaz");
        return true;
    });
    co_await floor_.AwaitTurn();
}

// The victim is drawn before the message goes out, so the clients only show a result that is
// already settled. Trial calls this with two participants or more.
Script Votes::Lottery(SeatList participants, int& victim) {
    victim = table_.dice.Pick(participants);
    table_.TellAll(RandomExitAnnouncementResponse{.Participants = participants,
                                                  .Victim = victim,
                                                  .StartTime = table_.Now(),
                                                  .EndTime = table_.In(lengths::lottery)});
    co_await table_.Pause(lengths::lottery);
}

}  // namespace dezaz::standin::game
