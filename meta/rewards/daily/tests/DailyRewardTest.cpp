/*
 * Plays the daily reward through the game's own menu against a backend whose clock the tests can
 * move. The fixture restarts the game on a later day, presses the claim button and measures the
 * pay as the difference in coins held. Single replies are replaced by refusals to see how the game
 * recovers. The last two tests need no running game: they check the bar's arithmetic and the
 * reading of a reply.
 */
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "engine/loop/Time.h"
#include "meta/rewards/daily/DailyRewardService.h"
#include "meta/rewards/testing/RewardsTest.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

namespace {

constexpr char dailyClaimPath[] = "/api/daily_reward/claim/";

struct DailyRewardTest : RewardsTest {
    // With opensPopups off, the backend lists no tracks and refuses a claim with 404.
    DailyRewardTest() { backend.Lock()->opensPopups = true; }

    void ComeBackAfterDays(int days) {
        // The backend's clock moves before the restart, so what the game loads on starting belongs
        // to the new day. The game's clock is then set to the same time. Zero days make a plain
        // restart.
        backend.Lock()->AdvanceClock(days * 86400.0);
        Restart();
        Time::SetUtcNow(backend.Lock()->Now());
        AwaitMainMenu();
        RunFor(1);
    }
    // What the day has paid.
    int ClaimCoins() {
        // The header must agree with the backend's holdings, in Persian digits, before the
        // difference is returned.
        const int before = Held("coin");
        Play({"claimButton"});
        Collect();
        EXPECT_EQ(HeaderCoins(), PersianNumber(Held("coin")));
        return Held("coin") - before;
    }
};

TEST_F(DailyRewardTest, EachDayIsOfferedAndPaidOnceAndAMissedOneBreaksOnlyTheStreak) {
    StartAsGuest();
    EXPECT_EQ(ClaimCoins(), 50);
    ComeBackAfterDays(0);
    EXPECT_FALSE(IsShown("Popup_DailyReward"));
    // The third step of the streak pays 5 gems, hence no coins on that day.
    for (const int coins : {150, 0, 250}) {
        ComeBackAfterDays(1);
        EXPECT_EQ(ClaimCoins(), coins);
    }

    ComeBackAfterDays(1);
    Play({"DailyRewardChest"});
    RunFor(1);
    SavePicture("DailyReward");
    // The fifth day is the first on which both tracks pay: 200 from the streak and 300 from the
    // milestone.
    EXPECT_EQ(ClaimCoins(), 200 + 300);
    // Five claims on five days: the restart on the first day has sent none.
    EXPECT_EQ(backend.Requests(dailyClaimPath).size(), 5u);

    // Two days since the claim break the streak, which pays its first 50 again. The milestone goes
    // on past its fifth step and has nothing listed for the sixth.
    ComeBackAfterDays(2);
    EXPECT_EQ(ClaimCoins(), 50);
    EXPECT_EQ(DailyRewardService::Rewards().milestone->currentLevel, 7);
}

TEST_F(DailyRewardTest, WhoClosesTheGameAtAnEarlierPopupIsOfferedTheDayAgain) {
    StartAsGuest();
    EXPECT_EQ(ClaimCoins(), 50);
    const auto setName = [](const char* name) {
        data::Field<data::ProfileName>().SetValue(name);
        data::Field<data::HasChooseName>().SetValue(*name != 0);
    };
    // The name changes both in the backend's record and in the device's fields, so the two agree
    // at the next start.
    backend.Lock()->players.Get(PlayerId()).Set("profile_name", "");
    setName("");
    ComeBackAfterDays(1);
    Player().WaitFor("Popup_EnterName");
    EXPECT_FALSE(IsShown("Popup_DailyReward"));

    backend.Lock()->players.Get(PlayerId()).Set("profile_name", "سارا");
    setName("سارا");
    // The clock stands still, so this is the same day as the interrupted start. Nothing was
    // claimed then, and the streak's second step still pays its 150.
    ComeBackAfterDays(0);
    EXPECT_EQ(ClaimCoins(), 150);
}

TEST_F(DailyRewardTest, AFailedClaimPaysNothingAndCanBeTriedAgain) {
    StartAsGuest();
    // The refusal takes the place of the route's reply, so the backend neither pays nor stores a
    // step. The second press can therefore still earn the first step's 50.
    backend.AnswerOnce(dailyClaimPath, standin::Reply::Refusal(400));
    Play({"claimButton"});
    Player().WaitFor("خطا در جمع اوری داده ها");
    EXPECT_EQ(data::Field<data::DailyRewardLastClaimTime>().value, "");
    Player().Back();
    EXPECT_EQ(ClaimCoins(), 50);
}

TEST_F(DailyRewardTest, AFailedFirstLoadIsMadeUpForInTheMenu) {
    backend.AnswerOnce("/api/daily_reward/", standin::Reply::Refusal(503));
    StartAsGuest();
    EXPECT_EQ(ClaimCoins(), 50);

    // The same for the next account on the device.
    backend.Lock()->players.Get(1001).Set("device_id", "");
    // The device's id passes from player 1001 to a new player, so the guest login after the logout
    // meets an account that has claimed nothing.
    backend.Lock()->players.Create(data::Field<data::DeviceID>().value);
    backend.AnswerOnce("/api/daily_reward/", standin::Reply::Refusal(503));
    Play({"menuButton", "logout", "Popup_Message/cancel", "guestButton", "confirm"});
    AwaitRestart();
    EXPECT_EQ(ClaimCoins(), 50);
}

TEST_F(DailyRewardTest, ADayThatWasPaidUnheardIsShownAtTheNextTry) {
    StartAsGuest();
    Player().WaitFor("claimButton");
    // Read before the claim below, so that its 50 coins are part of the difference checked at the
    // end.
    const int before = Held("coin");
    struct UnheardClaim final : server::GeneralPurposeMainServerRequest<> {
        UnheardClaim() : GeneralPurposeMainServerRequest(Get(dailyClaimPath)) {}
    };
    // This claim goes past the daily reward service: the backend pays and marks the day, while the
    // popup still offers it. The press that follows is refused as already claimed, so the total
    // rises by 50 and not by 100.
    server::Send<UnheardClaim>();
    AwaitReplies();
    ClaimCoins();
    EXPECT_EQ(Held("coin"), before + 50);
}

TEST_F(DailyRewardTest, AnOfferThatIsTakenAfterMidnightShowsWhatTheNewDayPays) {
    StartAsGuest();
    ClaimCoins();
    ComeBackAfterDays(1);
    Player().WaitFor("claimButton");
    // The popup was opened on the second day, when the streak would have paid 150. One more day
    // makes two since the claim, so the streak breaks and the result must show 50.
    backend.Lock()->AdvanceClock(86400);
    Time::SetUtcNow(backend.Lock()->Now());
    Play({"claimButton"});
    Player().WaitFor("Popup_RewardResult");
    EXPECT_TRUE(IsShown("۵۰"));
}

TEST_F(DailyRewardTest, RemindersKeepTheirHoursHoweverOftenThePlayerLeaves) {
    StartAsGuest();
    // Pausing makes the game schedule its notifications. Those that mention a reward are collected
    // as absolute minutes, and the game is resumed, so each call stands for one departure of the
    // player.
    const auto moments = [] {
        Global<Application>().pausedChanged.Emit(true);
        std::vector<std::int64_t> minutes;
        for (const auto& each : RecordingDevice::Current().notifications) {
            if (!Contains(each.title + each.text, "جایزه")) continue;
            // Adding 30 before the division rounds to the nearest minute: 119 seconds give 149 /
            // 60 = 2. A second lost between scheduling and reading then does not change the
            // result.
            minutes.push_back((server::Utility::GetDateTimeUtc().AddSeconds(each.delaySeconds).ToUnixSeconds() + 30) /
                              60);
        }
        Global<Application>().pausedChanged.Emit(false);
        return minutes;
    };
    const auto first = moments();
    ASSERT_EQ(first.size(), 2u);
    EXPECT_EQ(first[0] % 60, 0);
    // Two hours later the delays must be two hours shorter for the moments to stay equal.
    Time::SetUtcNow(Time::UtcNow() + TimeSpan::FromHours(2));
    EXPECT_EQ(moments(), first);
    Time::SetUtcNow(Time::UtcNow() + TimeSpan::FromDays(2));
    EXPECT_TRUE(moments().empty());
}

TEST(DailyRewardTrack, EachChestHasAnEqualShareOfTheBar) {
    DailyReward track{.packages = {{"", 5}, {"", 10}, {"", 20}, {"", 30}}};
    // Four chests own a quarter of the bar each, however far apart their steps are. Level 1 is a
    // fifth of the first quarter, 0.05. Level 15 is halfway from 10 to 20, so 0.5 + 0.125 = 0.625.
    // Level 31 lies past the last chest and fills the bar.
    for (const auto& [level, fill] : {std::pair(0, 0.f), {1, 0.05f}, {10, 0.5f}, {15, 0.625f}, {31, 1.f}}) {
        track.currentLevel = level;
        EXPECT_FLOAT_EQ(track.CalculateMileStoneFillValue(), fill) << level;
    }
}

TEST(DailyRewardTrack, WhatIsUnknownIsSkipped) {
    const DailyRewards rewards(*JsonNode::Parse(R"([
        {"daily_reward_definition": {"type": "3"}, "last_step_update_time": 90}, {"daily_reward_definition": {"type": "x"}},
        {"daily_reward_definition": {"type": "1"}, "last_step_update_time": 70, "last_step": 0, "daily_reward_set": {"packages": [
            {"step": 1, "reward_package": {"items": [
                {"currency": {"type": 0, "name": "Gem_Coin"}}, {"currency": {"type": 0, "name": "star"}},
                {"currency": {"type": 1, "name": "coin_avatar"}}, {"currency": {"type": 3, "name": "egg"}},
                {"currency": {"type": 3, "name": "Egg_Coupon", "image": {"id": 2}}}]}}]}}])"));
    // The time comes from the entry of type 3, although that entry yields no track.
    EXPECT_EQ(rewards.lastClaimTime, 90);
    EXPECT_FALSE(rewards.milestone);
    const auto& items = rewards.streak.value().ClaimablePackage()->rewardItems;
    // Two of the five items remain: one that reads as coins, and the coupon, whose numeric image
    // id becomes text.
    ASSERT_EQ(items.size(), 2u);
    EXPECT_EQ(items[0].type, data::RewardItemType::CoinReward);
    EXPECT_EQ(items[1].imageId, "2");
}

}  // namespace

}  // namespace dezaz::meta
