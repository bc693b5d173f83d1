/*
 * Plays whole matches from seeds and gathers what goes wrong in them. Run plays each seed twice
 * through CheckedMatch and compares the digests, as a seed must give the same match every time.
 * Play moves the clock and lets people act on whims, while each delivery goes through Hear, which
 * feeds the digest, asks SecretsWatch and follows who is out. Problems, wins and lengths land in
 * the SeedCheck that the match was given, and Summary makes the report from them.
 */
#include "standin/game/check/SeedCheck.h"

#include <numeric>

#include "engine/base/Strings.h"
#include "match/link/Protocol.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "standin/game/check/SecretsWatch.h"
#include "standin/game/players/PlayedMatch.h"
#include "standin/game/rules/Deck.h"

namespace dezaz::standin::game {
namespace {

enum class Company { Computers, SilentPerson, CutPeople, RestlessGameMaster };

constexpr double secondsBetweenWhims = 7;
constexpr double longestMatchMinutes = 120;

// Seeds 1 to 5 give SilentPerson, Computers, CutPeople, RestlessGameMaster and Computers, so two
// seeds in five have no person at all.
Company CompanyOf(int seed) {
    constexpr Company turns[] = {Company::Computers, Company::SilentPerson, Company::Computers, Company::CutPeople,
                                 Company::RestlessGameMaster};
    return turns[seed % std::size(turns)];
}

// The remainders by 5, 6 and 7 vary the company, the table's size and the extra game master
// independently, so 210 seeds in a row hold each combination once. Seed 7, for one, gives
// computers at a table one above the smallest, with a computer as game master.
MatchSetup SetupOf(int seed) {
    MatchSetup setup{.seed = static_cast<std::uint64_t>(seed),
                     .players = std::vector<Participant>(smallestTable + seed % 6)};
    const Company company = CompanyOf(seed);
    setup.players[0].isHuman = company == Company::SilentPerson || company == Company::CutPeople;
    setup.players[1].isHuman = company == Company::CutPeople;
    if (company == Company::RestlessGameMaster || seed % 7 == 0) {
        setup.gameMaster = Participant{.isHuman = company == Company::RestlessGameMaster};
    }
    return setup;
}

// Eliminations stay rare: 4% for the instant one and 3.84% for the one at night, which is 4% of
// the other 96%. The rest is drawn from seven requests, of which the reserving one stands there
// twice and so comes in two of seven draws.
Message GameMastersWhim(Dice& dice, int target) {
    const auto wrap = [](auto request) { return Message::Of(Envelope::Request, request); };
    if (dice.Chance(0.04)) return wrap(GameMasterInstantEliminationRequest{.Target = target});
    if (dice.Chance(0.04)) return wrap(GameMasterNightEliminationRequest{.Target = target});
    return dice.Pick(std::vector{
        wrap(GameMasterPrivateWarningRequest{.Target = target}), wrap(GameMasterPublicWarningRequest{.Target = target}),
        wrap(GameMasterRevokeVotePermissionRequest{.Target = target}), wrap(GameMasterSkipTurnRequest()),
        wrap(GameMasterReserveChallengeSpeakingRequest()), wrap(GameMasterReserveChallengeSpeakingRequest()),
        wrap(GameMasterRevokeChallengeSpeakingRequest())});
}

class CheckedMatch {
public:
    CheckedMatch(int seed, SeedCheck& check)
        : seed_(seed),
          check_(check),
          dice_(~seed),
          played_(SetupOf(seed), books_, DateTime(), [this](const Delivery& delivery) { Hear(delivery); }) {}

    // Gives a digest of all that was sent.
    std::size_t Play() {
        for (const int seat : played_.Seats().Humans()) {
            played_.Join(seat, "");
            if (CompanyOf(seed_) == Company::CutPeople) played_.StandIn(seat);
        }
        DateTime now;
        // This time is counted and not waited for. In steps of 7 seconds a match gets at most 1029
        // rounds before it is reported as not finished.
        while (played_.Rules().GetState() <= Match::State::Running &&
               (now - DateTime()).TotalMinutes() < longestMatchMinutes) {
            played_.Advance(now = now.AddSeconds(secondsBetweenWhims));
            ActOnAWhim();
        }
        if (played_.Rules().GetState() != Match::State::Finished) {
            Report("it has not finished");
            return digest_;
        }
        // Plays what is still due after the finish, so that Hear checks it too. The clock in now
        // stays where it was, so the length is not stretched.
        played_.PlayToTheEnd();
        if (played_.RefusedRequests() > 0) Report("a computer player's request was refused");
        // Wins and lengths are taken only from matches whose course no whim has bent.
        if (CompanyOf(seed_) == Company::Computers) {
            ++check_.wins[played_.Rules().Winner()];
            check_.minutes.push_back((now - DateTime()).TotalMinutes());
        }
        return digest_;
    }

private:
    void ActOnAWhim() {
        const Seating& seats = played_.Seats();
        // Seats 0 and 1 are those that SetupOf gives to people.
        const int seat = dice_.Below(2);
        switch (CompanyOf(seed_)) {
            case Company::Computers: return;
            case Company::SilentPerson:
                if (dice_.Chance(0.1)) played_.Take(0, Message::Of(Envelope::Request, BidOnSpecialChallengeRequest()));
                return;
            case Company::CutPeople:
                // The second is often away for so long that he is removed.
                if (dice_.Chance(seats[seat].isOnline || seat == 1 ? 0.08 : 0.6)) {
                    seats[seat].isOnline ? played_.Cut(seat) : played_.Join(seat, "");
                }
                return;
            case Company::RestlessGameMaster:
                // Both happen between two steps of the clock, so no match time passes while he is
                // away.
                if (dice_.Chance(0.05)) played_.Cut(gameMasterId), played_.Join(gameMasterId, "");
                played_.Take(gameMasterId, GameMastersWhim(dice_, dice_.Below(seats.PlayerCount())));
        }
    }

    void Hear(const Delivery& delivery) {
        const Message& message = delivery.message;
        check_.sent.emplace(message.GetEnvelope(), &message.Type());
        // Multiplying before adding makes the digest depend on the order of the messages, and not
        // only on their content and audience.
        digest_ = digest_ * 31 + delivery.to.to_ulong() +
                  std::hash<std::string>()(message.Name() + Protocol::PlainJson(message));
        // Asked during the sending, while the rules are still in the state that the message came
        // from.
        if (!secrets_.Allows(delivery, played_.Rules())) Report(message.Name() + " has reached the wrong player");
        // A repeat of an old elimination would put a revived player out again.
        if (message.GetEnvelope() == Envelope::Live) FollowTheNews(message);
    }

    // The winner must follow from what the table was told, not only from what the rules know.
    void FollowTheNews(const Message& message) {
        if (const auto* day = message.As<EliminatedPlayerAnnouncementResponse>()) {
            out_ |= Audience(day->NewDeadPlayers) | Audience(day->NewGhostPlayers);
        } else if (const auto* night = message.As<NightEliminationResponse>()) {
            out_ |= Audience(night->NewEliminatedPlayers) | Audience(night->NewGhostPlayers);
        } else if (const auto* kick = message.As<GameMasterInstantEliminationResponse>()) {
            out_.set(kick->Target);
        } else if (const auto* kicks = message.As<GameMasterNightEliminationResponse>()) {
            out_ |= Audience(kicks->Targets);
        } else if (const auto* revival = message.As<RevivedPlayerResultResponse>()) {
            out_.reset(revival->playerId);
        } else if (const auto* finish = message.As<FinishGameResponse>()) {
            std::vector<RoleType> living;
            for (const auto& [seat, role] : finish->rolePlayers) {
                // The roles come from the finish, but who is out comes only from earlier news, so
                // an elimination that was never announced can show up as a wrong winner.
                if (!out_[seat] && seat != gameMasterId) living.push_back(role);
            }
            if (WinnerAmong(living) != finish->side) Report("the wrong side has won");
        }
    }

    void Report(const std::string& problem) { check_.problems.push_back(Format("Seed {}: {}", seed_, problem)); }

    int seed_;
    SeedCheck& check_;
    Dice dice_;
    Books books_;
    SecretsWatch secrets_;
    Audience out_;
    std::size_t digest_ = 0;
    // Must stay the last member: members are made in this order, and a delivery during its
    // construction would already need the ones above.
    PlayedMatch played_;
};

}  // namespace

SeedCheck SeedCheck::Run(int seedCount) {
    SeedCheck check, again;
    for (int seed = 1; seed <= seedCount; ++seed) {
        // The second play writes to again, which is thrown away, so that wins and problems are not
        // counted twice.
        if (CheckedMatch(seed, check).Play() == CheckedMatch(seed, again).Play()) continue;
        check.problems.push_back(Format("Seed {}: it has given two different matches", seed));
    }
    return check;
}

std::vector<std::string> SeedCheck::UnsentTypes() const {
    const std::set<std::string> notOfTheRules{"Response", "TargetedAbilityResponse", "Pong", "FailedResponseModel"};
    std::vector<std::string> unsent;
    for (const TypeInfo* type : TypesOfKind(TypeOf<Response>())) {
        // A type that went out only as a repeat still counts as unsent.
        if (!sent.contains({Envelope::Live, type}) && !notOfTheRules.contains(type->Name()))
            unsent.push_back(type->Name());
    }
    return unsent;
}

std::string SeedCheck::Summary() const {
    const auto winsOf = [this](WinnerSide side) { return wins.contains(side) ? wins.at(side) : 0; };
    // The list is empty when no seed gave a finished match among computers, and there is nothing
    // to divide by. Adding 0.5 below rounds the mean, so 41.6 is shown as 42.
    const double mean =
        minutes.empty() ? 0
                        : std::accumulate(minutes.begin(), minutes.end(), 0.0) / static_cast<double>(minutes.size());
    return Format(
        "Of {} matches among computer players the city won {}, the dezaz {} and the wizard {}; they took {} "
        "minutes on average.\nNever sent: {}\n{} problems\n{}",
        minutes.size(), winsOf(WinnerSide::Citizen), winsOf(WinnerSide::Dezaz), winsOf(WinnerSide::Independent),
        static_cast<int>(mean + 0.5), UnsentTypes().empty() ? "none" : Join(UnsentTypes(), ", "), problems.size(),
        Join(problems, "\n"));
}

}  // namespace dezaz::standin::game
