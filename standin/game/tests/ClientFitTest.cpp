/*
 * Runs SeedCheck over twenty seeds and asks the client's PresenterRegistry about each pair of
 * envelope and message type sent on the way, so that rules and client agree.
 */
#include "match/link/PresenterRegistry.h"
#include "match/testing/MatchTest.h"
#include "standin/game/check/SeedCheck.h"

namespace dezaz::standin::game {
namespace {

using ClientFitTest = match::MatchTest;

TEST_F(ClientFitTest, TheClientTakesWhatTheRulesSendLiveAndWhatTheyRepeat) {
    OpenMatch();
    for (const auto& [envelope, type] : SeedCheck::Run(20).sent) {
        EXPECT_TRUE(match::PresenterRegistry::Takes(envelope, *type))
            << match::EnvelopeName(envelope) << " " << type->Name();
    }
}

}  // namespace
}  // namespace dezaz::standin::game
