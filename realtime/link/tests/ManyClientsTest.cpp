/*
 * Plays numbered commands through matches of eleven and compares what the clients end up with. One
 * test forks a process per client and steers it over a socket pair; the other drives 198 clients
 * from a single loop. Both cut connections midway, after which CountingPlayer rejoins and merges
 * the server's history with the live commands. The verdict rests on View(), which joins match id,
 * table and counted numbers, so a lost, doubled or reordered command shows up as a differing
 * string.
 */
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "realtime/link/testing/RealtimeTest.h"

namespace dezaz::realtime {
namespace {

constexpr int matchSize = 11;

// Plays a match of numbered commands: whoever is the host sends the next number once the last has come back, and a
// player who loses his connection returns and reads what he has missed.
class CountingPlayer : public TestPlayer {
public:
    using TestPlayer::TestPlayer;

    // Meant to be called over and over; a call does only what has become possible. While the
    // player is returning, the early exit leaves commands untouched, because CatchUp still has to
    // compare them with the history.
    void Play(size_t lastCount) {
        if (hasLostMatch) return Return();
        if (HasHeard(opcode::roomData) && !std::exchange(isReady_, true)) Send(opcode::sceneReady);
        if (HasHeard(opcode::startCommands)) isPlaying = true;
        if (isReturning_) return CatchUp();

        for (const std::string& command : std::exchange(commands, {})) counted.push_back(command);
        // The number sent equals the count so far: with three counted the host sends "3" and sets
        // sentUpTo_ to 4, then stays quiet until the echo of 3 brings the count to 4. A new host
        // starts with sentUpTo_ at 0 and continues from its own count.
        if (isPlaying && IsHost() && counted.size() < lastCount && counted.size() >= sentUpTo_) {
            Send(1, dezaz::ToText(counted.size()));
            sentUpTo_ = counted.size() + 1;
        }
    }

    // isPlaying stays true through a lost connection, so the other two conditions are needed to
    // rule out a player who is away or still catching up.
    bool IsInStep() const { return isPlaying && !hasLostMatch && !isReturning_; }
    std::string View() const { return Format("{} | {} | {}", MatchId(), Table(), dezaz::Join(counted, ",")); }

    std::vector<std::string> counted;
    bool isPlaying = false;
    int returns = 0;

private:
    std::string MatchId() const { return Matchmaker().GetMatchID(); }

    void Return() {
        const std::string id = MatchId();
        Restart();
        Join(id);
        history_.reset();
        // A number sent just before the loss may never have arrived. Had 7 been sent, sentUpTo_
        // would be 8; if the history then ends at 6, the count is 7 and a returning host would
        // wait forever without this reset.
        sentUpTo_ = 0;
        isReturning_ = true;
        ++returns;
    }

    // Advances by one stage at a time over several calls: wait for a seat, request the history
    // once, wait for it, signal until the echo names this seat, then merge.
    void CatchUp() {
        if (Seat() >= 0 && !history_) history_ = connection->GetCommandHistoryFromServer();
        if (!history_ || !history_->IsDone()) return;
        counted = history_->Get();
        // The history may be ahead of the socket; the echo of this signal comes after everything that it holds.
        if (!HasHeard(opcode::playerRejoined) || signals[opcode::playerRejoined] != dezaz::ToText(Seat())) {
            return Send(opcode::rejoinReady, dezaz::ToText(Seat()));
        }
        // Drops live commands that the history already holds. With history 0 to 6 and live 5, 6
        // and 7, only 7 remains, and the next Play counts it. Comparing by text works because a
        // number stands for one command.
        std::erase_if(commands, [&](const std::string& live) { return std::ranges::count(counted, live); });
        isReturning_ = false;
    }

    std::optional<Task<std::vector<std::string>>> history_;
    size_t sentUpTo_ = 0;
    bool isReady_ = false;
    bool isReturning_ = false;
};

std::string CountTo(int count) {
    std::vector<int> numbers(count);
    for (int i = 0; i < count; ++i) numbers[i] = i;
    return Join(numbers, ",");
}

int OnlineRows(const TestPlayer& player) {
    return std::ranges::count_if(player.Presences().GetUserPresencesTable(),
                                 [](const auto& row) { return row && row->currentStatus != AgentStatus::Offline; });
}

// A process at the other end of a socket pair; each message is one packet.
struct ClientProcess {
    void Tell(const std::string& text) const { EXPECT_GT(send(socket, text.data(), text.size(), 0), 0); }
    // Blocks until a packet arrives. A closed peer gives 0 and an error gives -1; both become an
    // empty string.
    std::string Hear() const {
        char text[4096];
        return {text, static_cast<size_t>(std::max<ssize_t>(0, recv(socket, text, sizeof text, 0)))};
    }

    pid_t id = 0;
    int socket = -1;
};

// The first host leaves after ten commands; the others play to twenty, tell their view, and wait to be dismissed.
void RunClient(const std::string& uuid, const ClientProcess& parent) {
    Engine engine(ClockKind::Manual);
    const OutsideWork realTime;
    Resources::Define("Scenes/Intro", "<Scene><ApplicationRoot/><PopupCanvas/></Scene>");
    Scene::Load("Intro");
    engine.Step();
    // Waits here until the parent has a running service, whose port and key arrive as one packet
    // separated by a space.
    const auto address = Split(parent.Hear(), " ");
    CountingPlayer player(uuid, {"http", "127.0.0.1", *ParseInt(address.at(0)), address.at(1)});
    player.FindMatch(matchSize);

    const auto playUntil = [&](size_t count, const std::function<bool()>& isDone) {
        return engine.RunUntil([&] { return player.Play(count), player.counted.size() >= count && isDone(); }, 60);
    };
    playUntil(10, [] { return true; });
    parent.Tell(Format("{} {}", player.Seat(), player.Matchmaker().GetMatchID()));
    // Seat 0 is the first host. Blocked here it plays no further, so the numbers from 10 on have
    // to come from its successor.
    if (player.Seat() == 0) return static_cast<void>(parent.Hear());

    // Ten online rows means everyone but the first host, so the client that was cut must be back
    // before a view is reported.
    playUntil(20, [&] { return player.IsInStep() && OnlineRows(player) == matchSize - 1; });
    parent.Tell(Format("{} returns, {}", player.returns, player.View()));
    parent.Hear();
}

TEST(ElevenProcessesTest, FindOneMatchAndSurviveACutAndTheHostsLeaving) {
    std::vector<ClientProcess> clients;
    for (int index = 0; index < matchSize; ++index) {
        int ends[2];
        ASSERT_EQ(socketpair(AF_UNIX, SOCK_SEQPACKET, 0, ends), 0);
        clients.push_back({fork(), ends[0]});
        if (clients.back().id == 0) {
            RunClient(Format("p{}", index), {.socket = ends[1]});
            // Ends the child at once, so it neither forks further clients nor runs the parent's
            // remaining test code.
            _exit(0);
        }
        // Closed before the next fork, so the child alone holds this end. If it dies, Hear returns
        // an empty string instead of blocking forever.
        close(ends[1]);
    }
    // Created after the forks so that no child carries a copy of it.
    standin::RealtimeServer service;
    for (const auto& client : clients) client.Tell(Format("{} {}", service.Port(), service.ServerKey()));

    std::map<int, int> indexOfSeat;
    std::string matchId;
    for (int index = 0; index < matchSize; ++index) {
        const auto words = Split(clients[index].Hear(), " ");
        indexOfSeat[ParseInt(words.at(0)).value()] = index;
        matchId = words.at(1);
    }
    // Seats need not follow process order. Two clients claiming one seat would share a map entry,
    // so eleven entries prove the seats distinct.
    ASSERT_EQ(std::ssize(indexOfSeat), matchSize);
    service.CutPlayer(Format("p{}", indexOfSeat.at(5)));
    clients[indexOfSeat.at(0)].Tell("leave");

    std::string table = Format("0:p{}:Offline 1:p{}:Host", indexOfSeat[0], indexOfSeat[1]);
    for (int seat = 2; seat < matchSize; ++seat) table += Format(" {}:p{}:NonHost", seat, indexOfSeat.at(seat));
    for (int seat = 1; seat < matchSize; ++seat) {
        EXPECT_EQ(clients[indexOfSeat[seat]].Hear(),
                  Format("{} returns, {} | {} | {}", seat == 5 ? 1 : 0, matchId, table, CountTo(20)));
    }
    // Dismissal waits until every view is in; a client leaving sooner would lower the online count
    // that the others are waiting for.
    for (int seat = 1; seat < matchSize; ++seat) clients[indexOfSeat[seat]].Tell("leave");
    for (const auto& client : clients) {
        int status = -1;
        waitpid(client.id, &status, 0);
        EXPECT_EQ(status, 0);
    }
}

using ManyClientsTest = RealtimeTest;

TEST_F(ManyClientsTest, EighteenMatchesAgreeAfterATenthOfTheConnectionsWereCut) {
    constexpr int matchCount = 18, commandCount = 60;
    Log::KeepEnabled(false);
    Log::SetEnabled(false);
    // One process holds the connections of 198 clients, so the soft limit on open files is raised
    // to the hard one.
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);

    std::vector<std::unique_ptr<CountingPlayer>> crowd;
    for (int index = 0; index < matchCount * matchSize; ++index) {
        crowd.emplace_back(std::make_unique<CountingPlayer>(Format("p{}", index), Settings()))->FindMatch(matchSize);
    }
    const auto playUntilAll = [&](const auto& test) {
        const auto step = [&] {
            for (const auto& player : crowd) player->Play(commandCount);
            return std::ranges::all_of(crowd, test);
        };
        return RunUntil(step, 100);
    };
    ASSERT_TRUE(playUntilAll([](const auto& player) { return player->isPlaying; }));

    // Chance alone would seldom hit a host.
    Random::Shuffle(crowd);
    // Moves up to five hosts to the front, where the cuts below begin; from the sixth host on the
    // counter exceeds 5 and the predicate fails.
    std::ranges::partition(crowd, [hosts = 0](const auto& player) mutable { return player->IsHost() && ++hosts <= 5; });
    // A tenth rounded up: (198 + 9) / 10 is 20.
    const size_t cuts = (crowd.size() + 9) / 10;
    for (size_t index = 0; index < cuts; ++index) {
        service.CutPlayer(crowd[index]->uuid);
        int frames = Random::Range(1, 4);
        // all_of stops at the first false, so frames drops once per step. With 3, the steps see 3,
        // 2 and 1 and fail, and the fourth sees 0 and passes.
        ASSERT_TRUE(playUntilAll([&](const auto&) { return frames-- <= 0; }));
    }
    ASSERT_TRUE(playUntilAll([&](const auto& player) {
        // The cut players fill the front of the vector, so comparing element addresses tells them
        // apart. crowd must keep its order from the cuts on. The bool then serves as the expected
        // number of returns, 1 or 0.
        const bool wasCut = &player < &crowd[cuts];
        return player->IsInStep() && player->returns == wasCut && player->counted.size() >= commandCount &&
               OnlineRows(*player) == matchSize;
    }));

    std::map<std::string, int> playersByView;
    for (const auto& player : crowd) ++playersByView[player->View()];
    EXPECT_EQ(std::ssize(playersByView), matchCount);
    for (const auto& [view, count] : playersByView) {
        EXPECT_EQ(count, matchSize) << view;
        // Splitting at the one ":Host" leaves two parts; ":NonHost" does not match, so two hosts
        // or none would give another count.
        EXPECT_EQ(Split(view, ":Host").size(), 2u) << view;
        EXPECT_TRUE(view.ends_with("| " + CountTo(commandCount))) << view;
    }
}

}  // namespace
}  // namespace dezaz::realtime
