/*
 * Checks that the audit tells a late copy from a wrong one. One seeded match is played with a seat
 * whose announcements end a frame late, which must leave the verdict empty. Then one value in that
 * seat's copy is changed, and the verdict at the end of the match must name it.
 */
#include "classic/offline/MatchAudit.h"

#include "classic/agents/AIAbilityUsePort.h"
#include "classic/agents/AICommonPort.h"
#include "classic/agents/AIPlayerSelectionPort.h"
#include "classic/offline/SeededMatch.h"
#include "engine/loop/MainThread.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic {
namespace {

// Answers a frame later, where commands change the match once their announcement is over.
class SlowAnnouncer final : public AICommonPort {
public:
    using AICommonPort::AICommonPort;

    void DayAnnouncement(const MorningNews&, Action done) override { MainThread::Post(done); }
    void AnnouncementOfTheDaysDeaths(int, Action done) override { MainThread::Post(done); }
    void AnnounceLastMove(CardChoice, int, Action done) override { MainThread::Post(done); }
    void SetupRoleCardPresenter(RoleList, Action done) override { MainThread::Post(done); }
};

using MatchAuditTest = EngineTest;

TEST_F(MatchAuditTest, ASlowPortIsNoDisagreementButAChangedCopyIs) {
    InstallOfflineMatchServices();
    OfflineMatch match(RecipeForSeed(1));
    GameModel& slow = match.Copy(3);
    // The three ports are set together, though only the first is slow.
    slow.SetPorts(std::make_shared<SlowAnnouncer>(slow, AgentOptions()),
                  std::make_shared<AIPlayerSelectionPort>(slow, AgentOptions()),
                  std::make_shared<AIAbilityUsePort>(slow, AgentOptions()));
    MatchAudit audit;
    match.Observe(audit);
    // Waits for the slow copy as well as for the match, so the verdict is not asked for in the
    // middle of an announcement.
    ASSERT_TRUE(match.PlayUntil(
        *engine, [&] { return slow.dayCounter == 3 && slow.commandManager.IsIdle() && match.IsIdle(); }));
    EXPECT_EQ(audit.Verdict().Message(), "");

    // No command makes this change, so seat 3 alone differs, and the audit can notice it as the
    // match plays on.
    slow.playerController.bombPassword = 77;
    match.PlayToEnd(*engine);
    EXPECT_NE(audit.Verdict().Message().find("who holds the bomb"), std::string::npos);
}

}  // namespace
}  // namespace dezaz::classic
