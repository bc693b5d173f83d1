/*
 * Plays the end of a match through the real interface: a finish message is delivered, the result
 * is opened, and rewards, experience report and the way out are checked. The fixture supplies one
 * sample finish and the two steps that the tests share. Time moves only when a test runs or waits,
 * so the pauses between steps are matched to animations that must be over before the next check.
 */
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpRepository.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/Label.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/EndResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/panels/dialogs/ToastView.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "match/testing/MatchTest.h"
#include "rooms/service/RoomMarkers.h"

namespace dezaz::match {
namespace {

class MatchResult : public MatchTest {
protected:
    // The cups are negative to cover the sign of a loss. The acts hold an empty list, a repeated
    // act and one called unknown, so that a report built from them has to cope with all three.
    static FinishGameResponse Finish(WinnerSide winners) {
        return {{},
                {{0, RoleType::Dravok},
                 {1, RoleType::Doctor},
                 {2, RoleType::Citizen},
                 {3, RoleType::Citizen},
                 {40, RoleType::Priest}},
                {{0, {"night_hit"}}, {5, {}}, {1, {"win", "unknown", "win"}}},
                winners,
                {.coin = 1250, .cups = -8, .addedMaturity = 30}};
    }

    void OpenResult() {
        // The button may not be there yet when the finish message has just been delivered.
        Player().WaitFor("openResultButton");
        Player().Tap("openResultButton");
    }

    void ExpectBackInTheMenu() {
        // The scene change takes some frames, so it is waited for and not checked at once.
        EXPECT_TRUE(RunUntil([] { return Scene::Name() == "Meta"; }));
        EXPECT_EQ(data::Field<data::ZuraMatchId>().value, "");
    }
};

// Walks the longest path: roles on the seats, counted rewards, chat, and the exit for a player who
// came from a room.
TEST_F(MatchResult, RolesThenRewardsThenBackToTheRoom) {
    SeatPlayers(1);
    // Both marks are needed: the joined room fills the return intent, and the started room is what
    // the exit has to use up.
    rooms::RoomMembershipPrefs::SetJoinedRoomId("room-7");
    rooms::RoomBasedMatchPrefs::MarkStartedFromRoom("room-7");
    CatchUp(RoleDistributionResponse{{}, RoleType::Doctor});
    CatchUp(NightEliminationResponse{{}, {3}, {}, {}, {}});
    Device::Preferences().SetInt("ReportedStart2ndMatch", 1);
    Deliver(Finish(WinnerSide::Citizen));
    OpenResult();
    // Finish gives seat 0 the role Dravok, and this is the name RoleMappings has for it.
    EXPECT_EQ(Get<Label>("Seat0/playerRoleText").Text(), "دراوک");
    EXPECT_TRUE(WasPlayed(SFXViewManager::Sound::CityCleanSheetWin));
    // RewardCounter counts for 3 seconds, so an earlier look would find a number in between.
    RunFor(3.5);
    EXPECT_TRUE(IsShown("شهروندان بردند"));
    EXPECT_EQ(Get<Label>("coinCurrency/amountText").Text(), "+" + PersianNumber(1250));
    EXPECT_EQ(Get<Label>("cupCurrency/amountText").Text(), PersianNumber(-8));

    EXPECT_EQ(Device::Preferences().GetInt("ReportedResult2ndGame"), 1);

    Player().Tap("talkButton");
    EXPECT_EQ(server.Sent<JoinToChatRoomRequest>().size(), 1);
    Player().Tap("continueButton");
    // Read straight after the tap, because the room feature takes the note once the menu has
    // loaded.
    EXPECT_EQ(Global<rooms::RoomReturnIntent>().RoomId, "room-7");
    EXPECT_EQ(rooms::RoomBasedMatchPrefs::GetStartedRoomId(), "");
    ExpectBackInTheMenu();
}

TEST_F(MatchResult, TheXpReportOpensByItselfOnceAndHoldsTheOwnActs) {
    SeatPlayers(1);
    foundation::ServiceLocator::Find<classic::IXpSystemActivationService>().SetActivationState(true);
    // One win at 70 stays below the maximum of 100. The sample finish holds two, which makes 140,
    // so the total is expected to stop at 100 and the notice about the maximum to appear.
    foundation::ServiceLocator::Find<classic::XpRepository>().actionOutcomes = {
        {classic::ActDto{1, "برد", "win"}, 0, 70, 0}};
    data::Field<data::MaxXp>().SetValue(100);
    CatchUp(RoleDistributionResponse{{}, RoleType::Doctor});
    Deliver(Finish(WinnerSide::Dezaz));
    OpenResult();
    Player().WaitFor("حداکثر امتیاز تجربه ۱۰۰ است", 10);
    EXPECT_EQ(Get<Label>("total").Text(), "۱۰۰");

    // Closes the report first and shows the result beneath it; the second press below closes the
    // result.
    Player().Back();
    RunFor(0.5);
    EXPECT_TRUE(IsShown("شهروندان باختند"));
    Player().Back();
    RunFor(0.5);
    OpenResult();
    // Time enough for a report to open by itself, which must not happen at the second opening.
    RunFor(2);
    EXPECT_FALSE(IsShown("XpReportPopupView"));
    Deliver(GameEnded{});
    ExpectBackInTheMenu();
}

TEST_F(MatchResult, AMatchThatIsCancelledBeforeItsStartSaysSo) {
    OpenMatch();
    PresenterRegistry::InvokePresenters(Message::Bare(CancelGameNotification{}));
    // The back key must not answer the dialog, so its button is still there to be tapped.
    Player().Back();
    Player().Tap("تایید");
    ExpectBackInTheMenu();
}

TEST_F(MatchResult, AtMostFiveToastsAreUpAtOnce) {
    SeatPlayers(1);
    // Six are asked for in one go, one more than there is room for.
    for (int number = 1; number <= 6; ++number) Match().Get<ToastViewManager>().Show(Format("پیام {}", number), number);
    RunFor(1.4);
    EXPECT_EQ(Scene::FindAll<ToastView>().size(), 5);
    EXPECT_FALSE(IsShown("پیام ۶"));
    // At 1.8 seconds in all the first has gone and the sixth has taken the free place.
    RunFor(0.4);
    EXPECT_TRUE(IsShown("پیام ۶") && !IsShown("پیام ۱"));
}

}  // namespace
}  // namespace dezaz::match
