/*
 * Checks the books and the history popup together: first the notice of an empty history, then the
 * balance and the rows after a win, a loss and a cancelled match. The matches are booked directly
 * in the backend, so no game is played.
 */
#include "engine/graphics/Label.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/books/MatchBooks.h"

namespace dezaz::meta {
namespace {

using MatchHistoryTest = MatchEntryTest;

TEST_F(MatchHistoryTest, TheBooksChargeAndPayOnceAndTheHistoryShowsIt) {
    using standin::MatchBooks;
    StartAsGuest();
    Play({"menuButton", "matchHistory"});
    Player().WaitFor("emptyNotice");
    Player().Back();

    const int me = PlayerId(), before = Coins();
    // Opens and settles under one lock, with a result for the local player alone.
    const auto book = [&](const char* match, int type, bool hasWon) {
        const auto world = backend.Lock();
        MatchBooks(*world).Open(match, type, {{me}, {standin::SamplePlayerId(0)}});
        MatchBooks(*world).Settle(match, {{me, hasWon ? 5 : 3, MatchBooks::Side::City, hasWon}});
    };
    book("won", 7, true);
    // The same match id again must neither charge nor pay a second time.
    book("won", 7, true);
    book("lost", 1, false);
    MatchBooks(*backend.Lock()).Open("broken", 1, {{me}});
    MatchBooks(*backend.Lock()).CancelAllOpen();
    // Settling after the cancellation must change nothing, so this match is absent from the sum
    // below.
    book("broken", 1, true);
    // The win nets 60 and the loss -40, so the balance ends 20 higher.
    EXPECT_EQ(Coins(), before + (100 - 40) + (10 - 50));

    RunFor(0.6);
    Play({"menuButton", "matchHistory"});
    Player().WaitFor("SetHistoryItemsData");
    RunFor(0.6);
    SavePicture("MatchHistory");
    // Two rows: the repeated win counts once and the cancelled match is left out.
    EXPECT_EQ(Player().WaitFor("content").ChildCount(), 2);
    EXPECT_TRUE(IsShown("+ ۱۰۰") && IsShown("+ ۲۵") && IsShown("+ ۱۰") && IsShown("+ ۱۵"));
}

}  // namespace
}  // namespace dezaz::meta
