/*
 * Plays through gift codes, waiting packages, the lucky wheel, referrals and social links as a
 * guest would, against a test backend. The tests change that backend directly to prepare a prize
 * or to act as another player, then compare the header or wallet on screen with what it holds.
 * Failed and lost replies are scripted for one request. Restarting the game shows which state the
 * server keeps.
 */
#include "engine/device/Device.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/engagement/wheel/Popup_ClaimLuckyWheelReward.h"
#include "meta/rewards/free/SetSocialMediaItems.h"
#include "meta/rewards/free/SocialMediaLinks.h"
#include "meta/rewards/testing/RewardsTest.h"
#include "server/request/Send.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/books/MatchBooks.h"

namespace dezaz::meta {

namespace {

using standin::Reply;

constexpr char spinPath[] = "/api/lucky_wheel/1/spin/";

struct EngagementTest : RewardsTest {
    // Starts from the main menu, so a popup left open by an earlier code has to be closed with
    // Leave first.
    void SubmitCode(const std::string& code) {
        Play({"menuButton", "giftCode"});
        Fill("inputGiftCode", code);
        Play({"submitGiftCode"});
        AwaitReplies();
        RunFor(0.6);
    }
    void Leave() {
        Player().Back();
        RunFor(0.6);
    }
    void StartAgain() {
        Restart();
        AwaitMainMenu();
    }
    void Spin() {
        Player().WaitFor("چرخاندن");
        Play({"spinButton"});
    }
};

TEST_F(EngagementTest, AGiftCodePaysOnceAndEveryRefusalSaysWhy) {
    StartAsGuest();
    const int before = Held("coin");
    // The first WELCOME uses up this refusal without reaching the route, so the code is still
    // unused when " welcome " is sent. The last WELCOME then meets a used code, and the sum grows
    // by 500 once.
    backend.AnswerOnce("/api/player/gift-code/", Reply::Refusal(400));
    const std::pair<const char*, const char*> cases[] = {{"WELCOME", "خطا در دریافت اطلاعات"},
                                                         {"nonsense", "کد نامعتبر است."},
                                                         {" welcome ", "کد شما با موفقیت تایید شد"},
                                                         {"WELCOME", "از کد قبلا استفاده شده است."}};
    for (const auto& [code, answer] : cases) {
        SubmitCode(code);
        EXPECT_TRUE(IsShown(answer)) << code;
        SavePicture("GiftCode");
        Leave();
    }
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 500));

    // Coins granted behind the game's back play the part of a gift whose reply was lost. The
    // header can reach 500 + 70 = 570 just because the popup refreshes the wallet after a failure
    // too.
    backend.Lock()->holdings.Grant(PlayerId(), {{"coin", 70}});
    backend.AnswerOnce("/api/player/gift-code/", Reply(504, ""));
    SubmitCode("LOST");
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 570));
}

TEST_F(EngagementTest, WaitingPackagesAreClaimedInTurnAndAFailedOneComesAgain) {
    StartAsGuest();
    const int before = Held("coin");
    SubmitCode("PARCELS");
    // The packages left by the code are offered when the game starts again, hence the restart
    // before the first claim.
    StartAgain();
    Play({"claimPackage"});
    Player().WaitFor("۲/۳");
    AwaitReplies();
    RunFor(0.6);
    SavePicture("ClaimPackage");
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 300));
    // These 40 coins make the refresh after a failed claim visible: the header goes from 300 to
    // 340 although the second package paid nothing.
    backend.Lock()->holdings.Grant(PlayerId(), {{"coin", 40}});
    backend.AnswerOnce("/api/player/claim/reward/", Reply::Refusal(400));
    Play({"claimPackage", "confirm"});
    Player().WaitFor("۳/۳");
    EXPECT_TRUE(RunUntil([&] { return HeaderCoins() == PersianNumber(before + 340); }));
    Play({"claimPackage"});
    Player().WaitUntilGone("Popup_ClaimPackage");

    // The first and third packages are gone, so the refused second one returns as 1 of 1.
    StartAgain();
    Player().WaitFor("۱/۱");
    EXPECT_TRUE(IsShown("چهره‌ی تازه"));
}

TEST_F(EngagementTest, TheWheelStopsOnTheServersPrizeAndItsWaitLastsOverARestart) {
    StartAsGuest();
    const int before = Held("coin");
    // Fixing the slot on the server lets the test name the prize in advance, the child at index 3
    // of the wheel.
    standin::StateOfPlayer(*backend.Lock(), "lucky_wheel", PlayerId()).Set("next_slot", 3);
    Play({"luckyWheelIcon"});
    Spin();
    Play({"collect"});
    ASSERT_TRUE(RunUntil([] { return Scene::FindObject("Popup_RewardResult") != nullptr; }, 60));
    const SceneObject* wheel = Scene::FindObject("wheel");
    // The wheel has stopped right when the prize is within 3 units of the hub sideways and has the
    // smaller y.
    const Vec2 prize = Driver::PlaceOf(*wheel->Children()[3]->Children()[0]), hub = Driver::PlaceOf(*wheel);
    EXPECT_NEAR(prize.x, hub.x, 3);
    EXPECT_LT(prize.y, hub.y);
    Collect();
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 1000));

    StartAgain();
    // This wheel has a single package with nothing in it, which has to be drawn as a blank prize.
    // The expected clock text leaves its last digit open, so a little passing time does not
    // matter.
    backend.AnswerOnce("/api/lucky_wheel/",
                       JsonNode{{"id", 1}, {"reward_packages", JsonNode::Array({JsonNode::Object()})}});
    Play({"luckyWheelIcon"});
    AwaitReplies();
    RunFor(2);
    EXPECT_TRUE(IsShown("۰۳:۵") && IsShown("پوچ"));
    EXPECT_FALSE(Get<Button>("spinButton").IsInteractable());
}

TEST_F(EngagementTest, ASkippedVideoAndAFailedSpinSaySoAndPayNothing) {
    StartAsGuest();
    Play({"luckyWheelIcon"});
    RunFor(1);
    SavePicture("LuckyWheel");
    Spin();
    Play({"skip"});
    Player().WaitFor("شما تبلیغ را کامل مشاهده نکردید");
    // A video that was not watched to the end must stop the spin before a request goes out, so the
    // player's turn is not spent.
    EXPECT_TRUE(backend.Requests(spinPath).empty());
    Leave();

    // An empty object is a successful reply without a prize, and the popup has to treat it as a
    // failure and still let itself be closed.
    backend.AnswerOnce(spinPath, JsonNode::Object());
    Spin();
    Play({"collect"});
    Player().WaitFor("خطا در جمع اوری داده ها", 60);
    Leave();
    Play({"Popup_LuckyWheelPresenter/closeButton"});
    Player().WaitUntilGone("Popup_LuckyWheelPresenter");
}

TEST_F(EngagementTest, ASpinWhoseReplyIsLostStillReachesTheHeader) {
    StartAsGuest();
    Play({"luckyWheelIcon"});
    Spin();
    // The prize is granted by hand and the spin then answered with an error, as if the server had
    // paid and its reply had gone astray. The grant comes before collect so that the refresh after
    // the error finds it.
    backend.Lock()->holdings.Grant(PlayerId(), {{"coin", 1000}});
    backend.AnswerOnce(spinPath, Reply(400, ""));
    Play({"collect"});
    Player().WaitFor("خطا در جمع اوری داده ها", 60);
    EXPECT_TRUE(RunUntil([&] { return HeaderCoins() == PersianNumber(Held("coin")); }));
}

TEST_F(EngagementTest, ThePlainPrizeConfirmsOnceAndPlainLinksOpen) {
    StartAsGuest();
    int confirmations = 0;
    foundation::Popups().OpenPopup<Popup_ClaimLuckyWheelReward>()->Setup("coin", 250, [&] { ++confirmations; });
    Play({"Popup_ClaimLuckyWheelReward/confirm"});
    Player().WaitUntilGone("Popup_ClaimLuckyWheelReward");
    EXPECT_EQ(confirmations, 1);

    const SceneObject& links = Show(R"(<Column><SetSocialMediaItems/>
        <BtnOpenLinkOneoffReward name="oneoff" with="Image" size="200" link="https://b.invalid/"/></Column>)");
    links.GetComponentInChildren<SetSocialMediaItems>()->Execute({.name = "Site", .url = "https://a.invalid/"});
    for (Button* link : links.GetComponentsInChildren<Button>()) link->Click();
    EXPECT_EQ(Join(RecordingDevice::Current().openedUrls, " "), "https://a.invalid/ https://b.invalid/");
}

TEST_F(EngagementTest, ASharedLinkRewardsTheInvitedAtOnceAndTheInviterAfterHisFirstMatch) {
    StartAsGuest();
    const int inviter = PlayerId();
    Play({"ReferralIcon", "invite"});
    // Takes the query part of the shared link, which carries the player's own code.
    const std::string link = Split(RecordingDevice::Current().shared.at(0).text, "/api/dl/?").back();
    Leave();

    const int before = Held("coin");
    const std::string ownCode = data::Field<data::VelkorID>().value;
    const JsonNode other = backend.Lock()->players.Create("another device");
    // The server refuses a player's own code, so another player's is put in its place. The guest
    // thus plays the invited side first and the inviter below.
    Device::Links().activated.Emit(ReplaceAll(link, ownCode, other["velkor_id"].AsString()));
    RunFor(1);
    foundation::SceneController().RequestToChangeSceneToMeta(false);
    Play({"confirm"});
    Collect();
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 200));

    const int invited = other["id"].AsInt();
    {
        // The inner block gives up the backend before the restart, which needs it to answer
        // requests.
        const auto world = backend.Lock();
        world->players.Get(invited).Set("profile_name", "آرش");
        standin::StateOfPlayer(*world, "referrals", inviter).Set("invited", JsonNode::Array({invited}));
    }
    StartAgain();
    Play({"ReferralIcon"});
    Player().WaitFor("آرش");
    RunFor(1);
    SavePicture("Referral");
    // The slot shows the invited player's name in place of the invitation text, but no package
    // waits, as he has no match yet.
    EXPECT_FALSE(IsShown("جایزه اولین دعوت") || IsShown("Popup_ClaimPackage"));

    standin::MatchBooks(*backend.Lock()).Open("first", 1, {{invited}});
    // With a match in his history the next start leaves the 300 coins of the first slot. The start
    // after that must bring no second package, which gives 200 + 300 in the end.
    standin::MatchBooks(*backend.Lock()).Settle("first", {{invited}});
    StartAgain();
    Play({"claimPackage"});
    AwaitReplies();
    StartAgain();
    RunFor(1);
    EXPECT_FALSE(IsShown("Popup_ClaimPackage"));
    EXPECT_EQ(Held("coin"), before + 200 + 300);
}

TEST_F(EngagementTest, ASocialLinkPaysOnceThePlayerIsBack) {
    StartAsGuest();
    const int before = Held("gem");
    Play({"FreeRewardIcon", "openLink"});
    // Losing focus stands for the player being away in the browser. The 10 gems may not arrive
    // during those five seconds, just after focus returns.
    Global<Application>().focusChanged.Emit(false);
    RunFor(5);
    EXPECT_EQ(RecordingDevice::Current().openedUrls.size(), 1u);
    EXPECT_EQ(Held("gem"), before);
    Global<Application>().focusChanged.Emit(true);
    Collect();
    SavePicture("FreeRewards");
    EXPECT_EQ(data::Wallet().AmountOf("gem"), before + 10);

    Leave();
    // Opening a link that has paid sends no further reward request, so the count stays at 1.
    Play({"FreeRewardIcon", "openLink"});
    RunFor(3);
    EXPECT_EQ(backend.Requests("/api/media_link/2/reward").size(), 1u);
    Play({"coinVideoAd", "collect"});
    Player().WaitFor("Popup_Message");
    Leave();
    Play({"luckyWheel"});
    Player().WaitFor("marker");
}

TEST_F(EngagementTest, ASocialLinkThatWasPaidUnheardIsMarkedAtTheNextTry) {
    StartAsGuest();
    Play({"FreeRewardIcon"});
    Player().WaitFor("openLink");
    // The reward is claimed past the popup, which therefore still offers the link as unpaid. The
    // next press is refused, and the popup must then refresh the wallet and mark the link as done.
    server::Send<SocialMediaLinksRewardRequest>(2);
    AwaitReplies();
    Play({"openLink"});
    Player().WaitFor("Popup_Message");
    AwaitReplies();
    EXPECT_EQ(data::Wallet().AmountOf("gem"), Held("gem"));
    Player().Back();
    Player().WaitFor("openLink/done");
}

}  // namespace

}  // namespace dezaz::meta
