/*
 * Plays seeded matches between twelve agents and a realtime server in one process, cuts players
 * off on the way and checks that all copies of the game still agree. ReturnTrial sets up the
 * match, then Play repeats StepAll until everybody has seen the end or a fault is noted. StepAll
 * moves a manual clock, starts those who are due, steps the agents and compares the facts of each
 * copy that has run a command. Time creeps while anything happens and leaps once all is quiet, so
 * long countdowns cost little. The command line options at the end run one seed or a series.
 */
#include "classic/agents/standin/ReturnTrial.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <random>
#include <thread>

#include "classic/agents/OnlineAgent.h"
#include "classic/commands/CommandTable.h"
#include "classic/offline/MatchAudit.h"
#include "classic/offline/SeededMatch.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"
#include "engine/host/Launch.h"
#include "engine/loop/Engine.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Json.h"
#include "realtime/link/NakamaManager.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz::standin {
namespace {

// Only notes whom the service has asked for.
struct NumberedAgents final : AgentSource {
    bool Prepare() override { return true; }
    // The names count up from agent-0, and UuidOf builds the same ones from a client's place in
    // the array. The two must stay alike, or a client would join under a name that the service did
    // not choose.
    std::string Choose() override { return Format("agent-{}", chosen++); }
    void Send(const std::string&, const std::string& match, bool) override { matchId = match; }

    int chosen = 0;
    std::string matchId;
};

class ReturnTrial {
public:
    // The order matters: the services must be installed before an agent is made, and the match
    // must exist before Start, which takes its id from source_.
    explicit ReturnTrial(int seed)
        : dice_(seed), answers_(std::make_shared<classic::ScriptedAnswers>(AnswersFor(seed))) {
        DevicePlatform::Install(std::make_unique<RecordingDevice>());
        classic::InstallOnlineAgentServices();
        Random::Seed(seed);
        service_.StopClock();
        service_.With([seed](RealtimeService& it) { it.MakeMatchOfAgents(/*needsGameMaster=*/seed % 2 == 0); });
        // Making the match has counted up chosen, once for each agent the service wanted. Those
        // clients start at once.
        for (int index = 0; index < source_->chosen; ++index) Start(clients_[index], /*isLate=*/false);
        // If the service wanted fewer than twelve, the last client comes at second 60 as a late
        // one, and so watches.
        if (source_->chosen < clientCount) clients_.back().startTime = 60;
    }

    ReturnReport Play() {
        constexpr double longestSilence = 600;
        // A fault ends the match at once, so the report tells of the point where things first went
        // wrong.
        while (report_.fault.empty() && !std::ranges::all_of(clients_, &Client::HasSeenTheEnd)) {
            const bool hasMoved = StepAll();
            if (hasMoved) lastMove_ = Time::RealNow();
            // The dice are thrown only after a frame with a command, so quiet frames, whose number
            // depends on the machine, do not use them up here. On average one such frame in 40
            // tries a cut.
            if (hasMoved && Roll(stepsBetweenCuts) == 0) CutSomebody();
            // Counted on the engine's clock, which leaps, so 600 seconds of silence pass much
            // faster than that for whoever is waiting.
            if (Time::RealNow() - lastMove_ > longestSilence) report_.fault = "it stood still after " + lastCommand_;
        }
        return report_;
    }

private:
    static constexpr int clientCount = 12, stepsBetweenCuts = 40, longestAbsence = 25, mostDays = 60;
    static constexpr int leapsBetweenLateAnswers = 4, firstDayOfHaste = 12;

    // One place at the match, which outlives the agents that fill it in turn. It either has an
    // agent, or a startTime at which it gets one.
    struct Client {
        std::shared_ptr<classic::OnlineAgent> agent;
        std::optional<double> startTime;
        std::size_t commandsSeen = 0;

        classic::GameModel* Model() const { return agent ? agent->Model() : nullptr; }
        // A copy can be compared only when it has its roles and has caught up after a return;
        // before that, it rightly differs from the others.
        bool IsInStep() const {
            return Model() && Model()->playerController.GetRole(0) && !Model()->Strategy().rejoinHandler.IsCatchingUp();
        }
        // An absent client counts as finished, or a cut shortly before the end would keep the
        // match open for him.
        bool HasSeenTheEnd() const { return !agent || (IsInStep() && Model()->isGameFinished); }
    };

    // Agents left to themselves never shoot and never vote against seat 0. Beside him, an exposed Murrovane and the
    // holder of the green path, the last player can be beyond every vote; so late in a match all vote against all.
    static classic::ScriptedAnswers AnswersFor(int seed) {
        // The first answer that fits counts, so those of the recipe keep precedence over the votes
        // added here for days 12 to 60.
        classic::ScriptedAnswers answers = classic::RecipeForSeed(seed).answers;
        for (int day = firstDayOfHaste; day <= mostDays; ++day)
            answers.push_back({.question = classic::Question::InitialVote, .answer = classic::yesVote, .day = day});
        return answers;
    }

    int Roll(int sides) { return static_cast<int>(dice_() % sides); }
    // The number is the distance from the start of the array, so the client must be an element of
    // clients_ and not a copy.
    std::string UuidOf(const Client& client) const { return Format("agent-{}", &client - clients_.data()); }

    void Start(Client& client, bool isLate) {
        const realtime::NakamaClientSettings settings{"http", "127.0.0.1", service_.Port(), service_.ServerKey()};
        classic::OnlineAgent::Order order{UuidOf(client), source_->matchId, {}, isLate, {.answers = answers_}};
        // Replaces the whole client: startTime is cleared, so he is not started again, and
        // commandsSeen returns to 0 for the new copy.
        client = {std::make_shared<classic::OnlineAgent>(settings, std::move(order))};
    }

    void CutSomebody() {
        const auto isHost = [](const Client& each) { return each.IsInStep() && each.Model()->Strategy().AmIHost(); };
        const auto host = std::ranges::find_if(clients_, isHost);
        if (host == clients_.end() || host->Model()->isGameFinished) return;
        // At least ten of the twelve must be in step. So a cut never leaves fewer than nine, and
        // the match can go on while the others return.
        if (std::ranges::count_if(clients_, &Client::IsInStep) < clientCount - 2) return;
        // The first cut always hits the host. Later he is picked outright one time in three, and
        // otherwise has the same chance as the rest, which makes 1/3 + 2/3 * 1/12, or about 39
        // percent.
        Client& victim = report_.cuts == 0 || Roll(3) == 0 ? *host : clients_[Roll(clientCount)];
        if (!victim.IsInStep()) return;
        ++report_.cuts;
        // Asked before the victim is replaced below, since afterwards he has no model to tell.
        report_.cutHosts += isHost(victim);
        Log::Info("[ReturnTrial] Cutting seat {} after {}", victim.Model()->playerController.myId, lastCommand_);
        service_.CutPlayer(UuidOf(victim));
        // Drops the agent together with his copy, and lets a new one come after 0 to 24 seconds.
        victim = {.startTime = Time::RealNow() + Roll(longestAbsence)};
    }

    // Whether any copy ran a command.
    bool StepAll() {
        std::this_thread::sleep_for(std::chrono::microseconds(300));
        // A millisecond per frame lets the sockets work without bringing any countdown much
        // nearer; only a quiet table earns a leap.
        engine_.Step(static_cast<float>(IsAllQuiet() ? SecondsToLeap() : 0.001));
        bool hasMoved = false;
        for (Client& client : clients_) {
            if (client.startTime && *client.startTime <= Time::RealNow()) Start(client, /*isLate=*/true);
            if (!client.agent) continue;
            client.agent->Step();
            // Being done is right only after the finish. An agent who leaves earlier has lost his
            // connection or failed to return.
            if (client.agent->IsDone() && !client.HasSeenTheEnd()) report_.fault = UuidOf(client) + " gave up";
            if (!client.IsInStep()) continue;
            const std::size_t commands = client.Model()->commandManager.History().size();
            // The length of the history shows whether the copy ran anything since the last frame.
            // The new length is stored in the same step.
            if (std::exchange(client.commandsSeen, commands) == commands) continue;
            hasMoved = true;
            Compare(*client.Model());
        }
        if (hasMoved) quietFrames_ = 0;
        return hasMoved;
    }

    // Silence proves nothing on a busy machine, where every vote would then come too late. So each
    // socket is asked first; but not always, since late answers must do no harm either.
    bool IsAllQuiet() {
        if (OutsideWork::Any()) return false;
        // On the first quiet frame, three times in four, each client in step sends a request, and
        // its answer has to come back before the table counts as quiet. The fourth time the clock
        // leaps without asking.
        if (++quietFrames_ == 1 && Roll(leapsBetweenLateAnswers) != 0) {
            for (const Client& client : clients_) {
                if (client.IsInStep()) client.agent->Connection().GetSocket().Rpc("get_utc_time", {}, {});
            }
        }
        // Three quiet frames pass, and the fourth allows the leap. Any command in between starts
        // the count anew.
        return quietFrames_ > 3;
    }

    // The clock goes slowly while somebody comes back, or he would give up before the host is at rest.
    double SecondsToLeap() {
        quietFrames_ = 0;
        // At most 5 seconds, cut down to the next start of a client and the next deadline of the
        // host. A host without a running timer gets half a second.
        double seconds = 5;
        for (const Client& client : clients_) {
            if (client.startTime) seconds = std::min(seconds, *client.startTime - Time::RealNow());
            if (!client.agent) continue;
            if (!client.IsInStep()) return 0.1;
            if (client.Model()->Strategy().AmIHost())
                seconds = std::min(seconds, client.agent->Timer().SecondsUntilDue().value_or(0.5));
        }
        // The extra millisecond carries the clock past the deadline: due in 3.2 seconds, it leaps
        // 3.201. An overdue deadline gives a negative number, which counts as 0.
        return std::max(seconds, 0.0) + 0.001;
    }

    void Compare(const classic::GameModel& copy) {
        const int seat = copy.playerController.myId;
        if (copy.commandManager.failedCommands > 0) report_.fault = Format("a command failed on seat {}", seat);
        if (copy.dayCounter > mostDays)
            report_.fault =
                Format("it does not end for seats {}", ToJson(copy.playerController.GetInGamePlayerIds()).Dump());
        const classic::BasicCommand& last = *copy.commandManager.History().back();
        // Only a finished command of the Step route leaves a state that copies can be held to; in
        // the middle of one they may differ.
        if (!last.IsFinished() || last.Kind().route != classic::Route::Step) return;
        lastCommand_ = last.Name();
        const std::vector<int> facts = classic::SharedFacts(copy, last);
        // The first copy to finish a command leaves its facts under the command's text, and later
        // ones are measured against them. That first copy meets its own entry, which also counts
        // as a comparison.
        const auto& [firstSeat, first] = factsByCommand_.try_emplace(last.ToString(), seat, facts).first->second;
        ++report_.comparisons;
        if (facts == first) return;
        // The position of the first difference, from which the fact gets its name in the report.
        const auto place = std::ranges::mismatch(facts, first).in1 - facts.begin();
        report_.fault = Format("after {} on day {}, seats {} and {} disagree on {}", last.Name(), last.GetDayNumber(),
                               firstSeat, seat, classic::NameOfFactAt(place, copy, last));
    }

    Engine engine_{ClockKind::Manual};
    std::mt19937 dice_;
    std::shared_ptr<const classic::ScriptedAnswers> answers_;
    std::shared_ptr<NumberedAgents> source_ = std::make_shared<NumberedAgents>();
    RealtimeServer service_{{.agents = source_}};
    std::array<Client, clientCount> clients_;
    std::map<std::string, std::pair<int, std::vector<int>>> factsByCommand_;
    std::string lastCommand_ = "nothing";
    double lastMove_ = 0;
    int quietFrames_ = 0;
    ReturnReport report_;
};

const CommandLineOption returnsOption("--returns", "COUNT",
                                      "play that many live classic matches in which players are killed and come back");

const CommandLineOption returnOption("--return", "SEED", "play one of those matches");

int NumberOfTrial(const CommandLine& line, const CommandLineOption& option) {
    // A missing or unreadable number becomes 0, and is refused together with the negative ones.
    const int number = ParseInt(line.Text(option)).value_or(0);
    Expect(number > 0, "{} takes a whole number from 1 up.", option.name);
    return number;
}

void CheckReturns(int firstSeed, int lastSeed) {
    int faults = 0;
    // Both ends are included, and a fault does not stop the series: each match gets its line, and
    // the failure comes after the last.
    for (int seed = firstSeed; seed <= lastSeed; ++seed) {
        const ReturnReport report = PlayMatchWithReturns(seed);
        faults += !report.fault.empty();
        std::puts(Format("Match {}: {} cuts, {} of them of the host; {} comparisons; {}.", seed, report.cuts,
                         report.cutHosts, report.comparisons, report.fault.empty() ? "sound" : report.fault)
                      .c_str());
    }
    Expect(faults == 0, "{} of the matches were not sound; --return SEED --log shows one.", faults);
}

// A count of 3 plays the seeds 1, 2 and 3, so a fault can be repeated alone by its seed.
const Errand returnsErrand(returnsOption,
                           [](const CommandLine& line) { CheckReturns(1, NumberOfTrial(line, returnsOption)); });
const Errand returnErrand(returnOption, [](const CommandLine& line) {
    CheckReturns(NumberOfTrial(line, returnOption), NumberOfTrial(line, returnOption));
});

}  // namespace

ReturnReport PlayMatchWithReturns(int seed) {
    // The trial lives only for this call, and takes its engine, server and clients with it before
    // the next seed builds its own.
    return ReturnTrial(seed).Play();
}

}  // namespace dezaz::standin
