/*
 * Small operations that several test scenes share: a bare match, a list exercise, the correction
 * of the clock and ready settings for matchmaking. They do not call one another and keep no state
 * here.
 */
#include "devtools/harnesses/TestOperations.h"

#include "classic/session/MultipleAgentGameplayController.h"
#include "engine/base/Log.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Json.h"
#include "realtime/link/NakamaManager.h"
#include "server/support/Utility.h"

namespace dezaz::devtools {

std::shared_ptr<classic::MultipleAgentGameplayController> GenerateTestGameModel(int playerCount,
                                                                                classic::CommandInvoker& invoker) {
    const auto agents = std::make_shared<classic::MultipleAgentGameplayController>(playerCount);
    // Only the first agent's game is given the invoker and started; the other seats are left as
    // they were created.
    classic::GameModel& model = agents->GetAgent(0).GetGame();
    model.SetupCommandInvoker(invoker);
    model.StartGame([] {});
    return agents;
}

std::vector<std::string> MoveLetterToFront(int fromIndex) {
    std::vector<std::string> letters{"q", "w", "e", "r", "t"};
    Expect(fromIndex >= 0 && fromIndex < std::ssize(letters), "There is no item {}", fromIndex);
    // Rotates only the part up to the chosen letter. Index 3 turns q w e r into r q w e and leaves
    // t in its place, while index 0 changes nothing.
    std::rotate(letters.begin(), letters.begin() + fromIndex, letters.begin() + fromIndex + 1);
    Log::Info("{}", ToJson(letters).Dump());
    return letters;
}

void ApplyServerTimeReply(const std::string& reply) {
    const std::int64_t rawTime = realtime::ReadRemoteReply(reply)["raw_time"].AsLong();
    Expect(rawTime > 0, "The reply has no raw_time");
    Log::Info("Device time: {}", Time::UtcNow());
    server::Utility::SetServerTime(rawTime);
    // Logged after the clock is set, so the line compares the server's Unix seconds with what the
    // corrected clock now gives.
    Log::Info("Server time: {}, corrected time: {}", DateTime::FromUnixSeconds(rawTime),
              server::Utility::GetDateTimeUtc());
}

realtime::MatchSettings TestMatchSettings(int minLobbySize, int maxLobbySize) {
    return {.minLobbySize = minLobbySize,
            .maxLobbySize = maxLobbySize,
            .minVersion = 1,
            .isPlayerOverAge = true,
            .isPlayerExperienced = true,
            .isAgeApplied = true,
            .isExperienceApplied = true};
}

}  // namespace dezaz::devtools
