/*
 * Measures the processor time that a GameFront needs for many matches at once. Run places one
 * order per match, each with a new account and a BareLink, then loops: it advances the front,
 * polls the links and counts those that have heard the finish. It stops when all are finished or
 * when longestLoadSeconds have passed, and Summary puts the result into words.
 */
#include "standin/game/check/LoadCheck.h"

#include <chrono>
#include <ctime>
#include <thread>

#include "engine/crypto/SecureRandom.h"
#include "match/link/contract/EndResponses.h"
#include "standin/backend/Backend.h"
#include "standin/books/MatchTypes.h"
#include "standin/game/GameDesk.h"
#include "standin/game/GameFront.h"
#include "standin/game/check/BareLink.h"

namespace dezaz::standin::game {
namespace {

constexpr double loadPace = 20;
constexpr double secondsUntilTheCut = 12;
constexpr double secondsOfTheCut = 2;
constexpr double longestLoadSeconds = 240;

double ProcessorSecondsOfThisThread() {
    // Time asleep does not count, nor does work on other threads.
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void OpenMatch(World& world, int port, std::map<int, BareLink>& links) {
    const int id = world.players.Create(NewUuid())["id"].AsInt();
    links.try_emplace(id, port, world.players.Issue(Token::Access, id));
    world.Memory<GameDesk>().orders.push_back(
        {.matchId = NewUuid(), .typeId = FindMatchType("server_authoritative")->id, .playerIds = {id}});
}

}  // namespace

LoadCheck LoadCheck::Run(int matchCount) {
    Backend backend;
    GameFront front(backend);
    std::map<int, BareLink> links;
    // Set before the orders are placed, as the pace holds for matches made from now on.
    backend.Lock()->Memory<GameDesk>().settings.pace = loadPace;
    for (int count = 0; count < matchCount; ++count) OpenMatch(*backend.Lock(), front.Port(), links);

    LoadCheck check{.matches = matchCount};
    const auto start = std::chrono::steady_clock::now();
    while (check.finished < matchCount && check.seconds < longestLoadSeconds) {
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        const double before = std::exchange(
            check.seconds, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        // The bounds let each moment come in one round only: with rounds at 11.99 and 12.01
        // seconds, 12 comes in the second and not again in the third.
        const auto hasCome = [&](double moment) { return before < moment && moment <= check.seconds; };
        const double spent = ProcessorSecondsOfThisThread();
        front.Advance();
        // The work of the links below stays out of the sum.
        check.frontProcessorSeconds += ProcessorSecondsOfThisThread() - spent;

        for (auto& [id, link] : links) {
            if (id % 10 == 0 && hasCome(secondsUntilTheCut)) front.Cut(id);
            if (id % 10 == 0 && hasCome(secondsUntilTheCut + secondsOfTheCut)) link.Connect();
            link.Poll();
            if (link.Latest<match::FinishGameResponse>()) ++check.finished;
            // Otherwise the same finish would be counted again in the next round.
            link.heard.clear();
        }
    }
    return check;
}

std::string LoadCheck::Summary() const {
    // For example, 3 processor seconds within 60 seconds give 5%.
    return Format("{} of {} matches finished in {} seconds; the front took {}% of a core", finished, matches,
                  static_cast<int>(seconds), static_cast<int>(100 * frontProcessorSeconds / seconds));
}

}  // namespace dezaz::standin::game
