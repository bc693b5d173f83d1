/*
 * Pins down how the registry hands messages to presenters: they wait until SetReady, are then
 * replayed, and later ones are delivered directly. The presenter appends a word to its notes for
 * each call, so a single string shows both which handlers ran and in what order. The tests cover
 * the replay, a handler that clears the registry, and handlers that fail or are gone.
 */
#include "match/link/PresenterRegistry.h"

#include "engine/testing/EngineTest.h"
#include "match/link/contract/PhaseResponses.h"
#include "server/support/Utility.h"

namespace dezaz::match {
namespace {

using PresenterRegistry::InvokePresenters;
using Day = DayAnnouncementResponse;

struct NotingPresenter : Object {
    void Present(const Day& day) { notes += Format("day{} ", day.Day); }
    void Present(BlindDayAnnouncementResponse) { notes += "blind "; }
    void Mark() { notes += "mark "; }

    std::string notes;
};

// The presenter is declared first because the handlers take its address.
struct PresenterRegistryTest : EngineTest {
    NotingPresenter presenter;
    Handlers handlers{&presenter};
};

TEST_F(PresenterRegistryTest, ReplaysWhatWaitedAsACatchUpWhereAnybodyTakesOne) {
    using NightPart = NightPartOneAnnouncementResponse;
    // Taken once, so that both end times below are measured from the same moment.
    const DateTime now = server::Utility::GetDateTimeUtc();
    InvokePresenters(Message::Live(Day{.Day = 1}));
    InvokePresenters(Message::Live(BlindDayAnnouncementResponse()));
    InvokePresenters(Message::Live(NightPart{.EndTime = now.AddSeconds(-1)}));
    InvokePresenters(Message::Live(NightPart{.EndTime = now.AddSeconds(9)}));
    // Day has a handler for catch-ups, though one that ignores them, so the waiting day 1 leaves
    // no note. The blind day has only a live handler and is replayed to that.
    PresenterRegistry::Register(handlers.Live<Day>(&NotingPresenter::Present)
                                    .IgnoreCatchUp<Day>()
                                    .Live<BlindDayAnnouncementResponse>(&NotingPresenter::Present)
                                    .LiveAndUntil<NightPart>(&NightPart::EndTime, &NotingPresenter::Mark));
    EXPECT_EQ(presenter.notes, "");

    PresenterRegistry::SetReady();
    InvokePresenters(Message::Live(Day{.Day = 2}));
    // Of the two night parts only the one that ends in nine seconds leaves a mark; the other ended
    // a second ago.
    EXPECT_EQ(presenter.notes, "blind mark day2 ");
}

// The clearing handler is registered first, so the second one shows that the message under way
// still reaches its remaining handlers.
TEST_F(PresenterRegistryTest, APresenterThatClearsEndsTheReplayButNotItsMessage) {
    PresenterRegistry::Register(handlers.Both<Day>(&PresenterRegistry::Clear).Both<Day>(&NotingPresenter::Present));
    InvokePresenters(Message::Live(Day{.Day = 1}));
    InvokePresenters(Message::Live(Day{.Day = 2}));
    PresenterRegistry::SetReady();
    EXPECT_FALSE(PresenterRegistry::IsReady());
    // Becoming ready again must not bring back day 2, which the clearing dropped.
    PresenterRegistry::SetReady();
    EXPECT_EQ(presenter.notes, "day1 ");
}

TEST_F(PresenterRegistryTest, AFailureIsReportedAndCostsOnlyItsOwnMessage) {
    auto gone = std::make_shared<NotingPresenter>();
    // Gets its own Handlers object, because its presenter has to die before the others.
    PresenterRegistry::Register(Handlers(gone.get()).Live<BlindDayAnnouncementResponse>(&NotingPresenter::Mark));
    PresenterRegistry::Register(handlers.Live<Day>(&NotingPresenter::Mark)
                                    .Live<Day>([](const Day& day) { Expect(day.Day > 1, "too early"); })
                                    .Live<Day>(&NotingPresenter::Present));
    PresenterRegistry::SetReady();
    // Destroys the presenter after registration, leaving the blind day without a living one.
    gone = nullptr;

    InvokePresenters(Message::Live(BlindDayAnnouncementResponse()));
    InvokePresenters(Message::Live(Day{.Day = 1}));
    InvokePresenters(Message::Live(Day{.Day = 2}));
    // Day 1 leaves its mark and then fails, which skips Present; day 2 passes the check and runs
    // all three handlers.
    EXPECT_EQ(presenter.notes, "mark mark day2 ");
    // One is from day 1's failed check, the other from the message that found no presenter.
    EXPECT_EQ(TakeExceptions().size(), 2);
    EXPECT_TRUE(WasLogged("No presenter takes GeneralResponseModel<BlindDayAnnouncementResponse>"));
}

}  // namespace
}  // namespace dezaz::match
