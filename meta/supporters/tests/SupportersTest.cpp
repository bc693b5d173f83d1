#include "app/testing/ClientTest.h"
#include "data/analytics/dispatch/LocalAnalytics.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/model/BannerTexts.h"
#include "meta/supporters/model/SocialNetworks.h"
#include "meta/supporters/standin/Banners.h"
#include "meta/supporters/writing/SupportBannerDrafts.h"
#include "shop/feature/testing/ShopTest.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::meta {
namespace {

TEST(SupporterTextsTest, AgesCountsAndLinks) {
    // The edges of each unit: a negative age counts as just now, 1445 minutes (one day and five
    // minutes) drops the minutes, and 45 days reads as one month and 15 days, so a month is taken
    // as 30 days.
    for (const auto& [minutes, text] : {std::pair{-5, "لحظاتی پیش"},
                                        {59, "59 دقیقه پیش"},
                                        {60, "1 ساعت پیش"},
                                        {61, "1 ساعت و 1 دقیقه پیش"},
                                        {1445, "1 روز پیش"},
                                        {45 * 1440, "1 ماه و 15 روز پیش"}}) {
        EXPECT_EQ(ToRelativeTime(TimeSpan::FromMinutes(minutes)), text);
    }
    // Amounts are cut, not rounded: 1099 gives 1k without a ".0", and 999,999 stays at 999.9k
    // instead of becoming 1000k.
    for (const auto& [count, text] : {std::pair{999, "999"}, {1099, "1k"}, {999'999, "999.9k"}, {1'250'000, "1.2M"}}) {
        EXPECT_EQ(FormatReactionAmount(count), text);
    }
    // A bare handle is trimmed, loses its leading @ signs and is escaped, so its slash cannot add
    // a path segment. Links with the file or dezaz scheme give an empty address.
    for (const auto& [link, opened] : {std::pair{"https://a.b/c", "https://a.b/c"},
                                       {" @@me/x ", "https://t.me/me%2Fx"},
                                       {"file:///etc", ""},
                                       {"dezaz://shop", ""}}) {
        EXPECT_EQ(WebAddressOf({SocialMediaType::Telegram, link}), opened);
    }
}

TEST(SupporterTextsTest, ABadRecordCostsOnlyItself) {
    // Of the three records, null and the one without an id are dropped while the third survives.
    // Its blank message and its relation without a mentioned player both become empty, and a reply
    // without an id counts as none.
    const auto banners = ConvertToSupportBannerModels(*JsonNode::Parse(R"({"results": [null, {"message": "x"},
        {"id": 7, "message": "  ", "mention_type": "heart", "reply_to": {}, "reactions": {"a": 3, "b": 0, "c": 5}}]})"));
    ASSERT_EQ(banners.size(), 1u);
    EXPECT_EQ(banners[0]->motto + banners[0]->relationType, "");
    EXPECT_FALSE(banners[0]->repliedSupport);
    // Reaction b has a count of zero and is left out; c comes before a because 5 is more than 3.
    ASSERT_EQ(banners[0]->reactions->ReactionsData.size(), 2u);
    EXPECT_EQ(banners[0]->reactions->ReactionsData[0].ReactionSlug, "c");
}

struct SupportersTest : ClientTest {
    void StartWithSamples() {
        // The samples go in before the client starts, so that its first requests already find
        // them.
        backend.Lock()->AddSamples();
        StartAsGuest();
        Settle();
    }
    void Settle() {
        // One reply can start work that sends another request, so waiting once is not enough. The
        // three rounds also give animations 1.2 seconds in total.
        for (int round = 0; round < 3; ++round) {
            AwaitReplies();
            RunFor(0.4);
        }
    }
    void TapAndSettle(std::string_view target) {
        Play({target});
        Settle();
    }
    void SetReply(const char* id) { Get<data::FixedCustomRTLInputField>("replySupporterInputField").SetText(id); }
    void BeGifted() {
        // The gift is addressed to the own player id, so the client must have been started before.
        // The restart makes the client discover the banner, after which the writing panel is open.
        standin::GrantSupporterBanner(*backend.Lock(), data::OwnPlayerId(), "gold", "reward");
        RestartToMenu();
    }
    void RestartToMenu() {
        Restart();
        AwaitMainMenu();
        Settle();
    }
};

TEST_F(SupportersTest, TheMenuRotatesAndThePageLoadsMoreAndTakesReactions) {
    StartWithSamples();
    SavePicture("Supporters-menu");
    const std::string first = Get<Label>("mottoText").Text();
    // Long enough for the menu to move on to another banner. The single child checked below shows
    // that the previous view is removed rather than left behind the new one.
    RunFor(9);
    Settle();
    EXPECT_NE(Get<Label>("mottoText").Text(), first);
    EXPECT_EQ(Player().WaitFor("supporterBanners").ChildCount(), 1);

    TapAndSettle("leaderboardTab");
    SavePicture("Supporters-page");
    auto& list = Get<RecyclingListView>("banners");
    // Names such as reaction_fire can occur in more than one row, so the search is confined to the
    // first. The row is looked up anew for each tap instead of being held across updates.
    const auto tapInFirst = [&](const char* name) { Player().Tap(Driver::PlaceOf(*list.RowOf(0)->Find(name))); };
    const auto fireCount = [&] {
        return list.RowOf(0)->Find("reaction_fire")->GetComponentInChildren<Label>()->Text();
    };
    tapInFirst("reaction_fire");
    Settle();
    EXPECT_EQ(fireCount(), "۹");
    tapInFirst("plusButton");
    Settle();
    SavePicture("Supporters-bubble");
    // A player has one reaction per banner: choosing party takes the fire back, so its count falls
    // from 9 to 8.
    TapAndSettle("reaction_party");
    EXPECT_EQ(fireCount(), "۸");
    TapAndSettle("حامی");
    tapInFirst("reaction_party");
    Settle();
    // The count covers the whole test, so it also proves that the switch from fire to party sent
    // no removal of its own. With its last reaction gone, party is no longer shown.
    EXPECT_EQ(backend.Requests("POST /api/advance_supporter/25/remove_reaction/").size(), 1u);
    EXPECT_FALSE(IsShown("reaction_party"));

    // Each of these opens something over a backdrop, which must be closed again before the next
    // can be tapped.
    for (const char* opener : {"reply", "badge", "supporter"}) {
        tapInFirst(opener);
        Settle();
        EXPECT_TRUE(IsShown("backdrop")) << opener;
        SavePicture(Format("Supporters-{}", opener));
        Player().Back();
        Settle();
    }
    // The first attempt to load more is refused, so the list stays at 10. The next rounds bring 20
    // and then 25, and the last finds nothing more.
    backend.AnswerOnce("/api/advance_supporter/", standin::Reply::Refusal(400));
    for (const int count : {10, 20, 25, 25}) {
        // Going back to the top makes each round a fresh arrival at the end, which is what asks
        // for another page.
        list.ScrollTo(0);
        RunFor(0.1);
        list.ScrollToEnd();
        Settle();
        EXPECT_EQ(list.Count(), count);
    }
}

TEST_F(SupportersTest, AGiftIsDraftedOfflineAndSubmittedAfterARestart) {
    StartWithSamples();
    BeGifted();
    Fill("mottoInputField", "سلام شهر");
    Fill("telegramInputField", "@me");
    Fill("instagramInputField", "https://www.instagram.com/me");
    Fill("mentionedUserIdInputField", "VLK-۱۰۱");
    Player().Tap("relation_crown");
    // The first is no number and fails without a lookup; the second is a number for which no
    // banner is found. Both must end in the same error.
    for (const char* wrong : {"../config", "999"}) {
        SetReply(wrong);
        TapAndSettle("continueButton");
        EXPECT_TRUE(IsShown("errorMessageText")) << wrong;
    }
    SavePicture("Supporters-panel");
    // Persian digits are accepted: ReadForm turns them into "25", which the submitted body below
    // confirms.
    SetReply("۲۵");
    // Refusing the request for the own player makes Compose treat the client as offline. The draft
    // then keeps the typed ids unchecked, and leaving with Back stores it.
    backend.AnswerOnce(Format("/api/player/{}/", data::Field<data::ID>().value), standin::Reply::Refusal(400));
    Player().Back();
    Settle();
    EXPECT_FALSE(IsShown("continueButton"));

    RestartToMenu();
    TapAndSettle("DraftedSupportsIcon");
    SavePicture("Supporters-drafts");
    TapAndSettle("completeButton");
    TapAndSettle("continueButton");
    SavePicture("Supporters-preview");
    const std::string path = "/api/advance_supporter/unused/26/submit_supporter/";
    // The first submission is refused and must leave the panel and its preview usable, so that the
    // second tap can succeed with the same form.
    backend.AnswerOnce(path, standin::Reply::Refusal(400));
    TapAndSettle("submitButton");
    TapAndSettle("submitButton");
    // The handle "@me" is sent as a full link, a complete link is sent unchanged, and the
    // mentioned id has ASCII digits. The Rubika field was left blank and therefore has no key at
    // all.
    EXPECT_EQ(backend.Requests(path).back().body, (JsonNode{{"message", "سلام شهر"},
                                                            {"visible", true},
                                                            {"telegram_link", "https://t.me/me"},
                                                            {"instagram_link", "https://www.instagram.com/me"},
                                                            {"reply_to", "25"},
                                                            {"mention_type", "crown"},
                                                            {"mentioned_user", "VLK-101"}}));
    EXPECT_FALSE(IsShown("DraftedSupportsIcon"));
    // All recorded arguments are joined into one text, since only the presence of the five events
    // matters here, not their order.
    std::string reported;
    for (const auto& call : Global<data::AnalyticsJournal>().calls) reported += call.arguments.Dump();
    for (const char* event : {"WithReplyEvent", "WithMentionEvent", "FromDraftEvent", "WithRelationSignEvent:crown",
                              "WithSpecificTypeEvent:3:gold"})
        EXPECT_TRUE(Contains(reported, Format("SupportSubmission{}", event))) << event;
    const DateTime approval = DateTime::FromCivil({2026, 1, 2});
    // A round trip through the draft cache must keep the time and the nested player's theme;
    // removal must then leave nothing under that id.
    CacheSupportBannerData({.id = 26, .submitTime = approval, .supporter = BannerPlayer{.profileTheme = "gold"}});
    const SharedBanner kept = RetrieveSupportBannerFromCache(26);
    EXPECT_TRUE(kept->submitTime == approval && kept->supporter->profileTheme == "gold");
    RemoveSupportBannerFromCache(26);
    EXPECT_FALSE(RetrieveSupportBannerFromCache(26));
    RestartToMenu();
    EXPECT_EQ(Get<Label>("mottoText").Text(), "سلام شهر");
}

TEST_F(SupportersTest, TheSearchPagesThroughGoldAndSilverFromTheFirst) {
    StartWithSamples();
    RunFor(8);
    foundation::Events().Propagate(foundation::ChangePageEvent(foundation::GamePages::SERVER_AUTHORITATIVE_MATCHMAKING),
                                   nullptr);
    RunFor(2.5);
    Settle();
    SavePicture("Supporters-search");
    EXPECT_FALSE(Get<Button>("previousButton").IsInteractable());
    // Twelve clicks without a pause give the replies no chance to arrive in between. Needing more
    // banners during that burst must still cost a single request.
    const size_t asked = backend.Requests("GET /api/advance_supporter/").size();
    for (int tap = 0; tap < 12; ++tap) Get<Button>("nextButton").Click();
    Settle();
    EXPECT_EQ(backend.Requests("GET /api/advance_supporter/").size(), asked + 1);
    EXPECT_TRUE(Get<Button>("previousButton").IsInteractable());
}

TEST_F(SupportersTest, GivingUpTakesTheIconAway) {
    StartWithSamples();
    BeGifted();
    EXPECT_TRUE(IsShown("DraftedSupportsIcon"));
    const std::string path = "/api/advance_supporter/unused/26/cancel_supporter/";
    // The first attempt is refused, so the panel stays open. The second loses its reply, yet the
    // panel must close and the icon disappear.
    backend.AnswerOnce(path, standin::Reply::Refusal(400));
    backend.LoseReplies(path);
    for (const bool isStillThere : {true, false}) {
        TapAndSettle("giveUpButton");
        TapAndSettle("بله");
        EXPECT_EQ(IsShown("continueButton"), isStillThere);
    }
    EXPECT_FALSE(IsShown("DraftedSupportsIcon"));
}

TEST_F(SupportersTest, ABannerAmongTheRewardsIsWrittenAfterTheirPopup) {
    StartWithSamples();
    // The banner must exist on the backend before the popup is collected, because the writing
    // panel opens for an unused banner.
    standin::GrantSupporterBanner(*backend.Lock(), data::OwnPlayerId(), "silver", "purchase");
    foundation::Popups().OpenPopup<data::Popup_RewardResult>()->Setup(
        data::RewardResultPackage{.supportType = "silver"});
    Play({"Popup_RewardResult/collect"});
    Player().WaitFor("mottoInputField");
}

using SupporterPurchaseTest = shop::packages::ShopTest;

TEST_F(SupporterPurchaseTest, ABoughtBannerIsWrittenAfterTheRewards) {
    constexpr int gemsWithGoldBanner = 5;
    backend.Lock()->AddSamples();
    SignInWith(0);
    // Only now, so that the daily reward stays away.
    backend.Lock()->opensPopups = true;
    VisitShop();
    Buy(gemsWithGoldBanner);
    Player().Tap("Popup_StandInPayment/pay");
    Player().WaitFor("RewardReceiverOverlay");
    // Tapping stops as soon as the motto field is there, so that no further tap lands on the
    // panel. Five taps are the limit, which keeps a stuck overlay from looping forever.
    for (int tap = 0; tap < 5 && !IsShown("mottoInputField"); ++tap) {
        AwaitReplies();
        RunFor(3);
        Player().Tap(Vec2{540, 1400});
        RunFor(5);
        AwaitReplies();
    }
    Fill("mottoInputField", "سلام شهر");
    SavePicture("Supporters-bought");
    Play({"continueButton", "submitButton"});
    Player().WaitUntilGone("SubmitSupporterPanel");
    EXPECT_EQ(backend.Requests("/api/advance_supporter/unused/26/submit_supporter/").size(), 1u);
}

}  // namespace

}  // namespace dezaz::meta
