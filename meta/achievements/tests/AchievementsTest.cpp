#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/rewards/testing/RewardsTest.h"
#include "meta/screens/AchievementPageController.h"

namespace dezaz::meta {

namespace {

struct AchievementsTest : RewardsTest {
    void OpenPage() {
        Play({"playerInfo", "seeAllAchievements"});
        AwaitReplies();
        // Covers the fade, which ends after 1.5 s, and the bar's own tween after it, 1 s by
        // default.
        RunFor(3);
    }
};

// Of 30 city_wins, 10 is the last threshold reached: the count is 10 - 1 = 9, and the progress to
// 50 is 30 - 10 = 20 out of 50 - 10 = 40. With 99 magician_wins the top level is held, so the
// count is 20 - 5 = 15.
TEST_F(AchievementsTest, CountsAndProgressGoFromTheLevelBefore) {
    StartAsGuest();
    backend.Lock()->players.Get(PlayerId()).Set("city_wins", 30);
    backend.Lock()->players.Get(PlayerId()).Set("magician_wins", 99);
    OpenPage();
    SavePicture("Achievements");
    EXPECT_TRUE(IsShown("۹ بار") && IsShown("۴۰ / ۲۰") && IsShown("۱۵ بار"));
    Player().Tap("badge");
    Player().WaitFor("achievementImage");
    RunFor(1);
    SavePicture("Achievements-badge");
}

TEST_F(AchievementsTest, AnotherPlayersLevelsShowWithoutCountsOrProgress) {
    StartAsGuest();
    backend.Lock()->players.Get(PlayerId()).Set("city_wins", 30);
    // The stand-in lists any player's levels, so the guest can play the other one.
    foundation::Popups().OpenPopup<AchievementPageController>()->Setup(PlayerId());
    AwaitReplies();
    RunFor(3);
    EXPECT_EQ(backend.Requests(Format("/api/player/{}/achievements/", PlayerId())).size(), 1u);
    EXPECT_TRUE(IsShown("compelete"));
    EXPECT_FALSE(IsShown("۹ بار") || IsShown("inProgress"));
}

TEST_F(AchievementsTest, OddFamiliesAndMissingPicturesGiveOneMessage) {
    JsonNode levels;
    // Family 1 gets a single level and family 2 gets five, unlike the regular three for each.
    for (const int family : {1, 2, 2, 2, 2, 2}) {
        levels.Add({{"id", levels.Size()},
                    {"threshold", levels.Size()},
                    {"achievement_base", {{"id", family}}},
                    {"image", {{"disable", backend.Address() + "/media/none.png"}}}});
    }
    JsonNode obtained;
    for (const JsonNode& level : levels.Items()) obtained.Add({{"achievement", level}});
    backend.AnswerAlways("/api/match/achievement/", levels);
    backend.AnswerAlways("/api/player/achievement/",
                         JsonNode{{"obtained achievements", obtained}, {"in progress achievements", levels}});
    StartAsGuest();
    OpenPage();
    Player().WaitFor("مشکل در بارگذاری");
    Player().Back();
    RunFor(1);
    // One step back must clear the screen of messages, which fails if each missing picture opened
    // its own.
    EXPECT_FALSE(IsShown("Popup_Message"));
    EXPECT_TRUE(IsShown("AchievementFamily"));
}

}  // namespace

}  // namespace dezaz::meta
