#include "app/testing/ClientTest.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/TextInput.h"
#include "meta/supporters/older/SupporterManager.h"
#include "meta/supporters/older/SupporterSingleRowController.h"
#include "meta/supporters/standin/Banners.h"

namespace dezaz::meta {
namespace {

struct OlderSupportersTest : ClientTest {
    static int OwnId() { return data::OwnPlayerId(); }
    static size_t RowCount() { return Scene::FindAll<SupporterSingleRowController>().size(); }
    // Returns the path that posts it.
    std::string GrantPackage() {
        return Format("/api/supporter/{}/use/", GrantSupporterBanner(*backend.Lock(), OwnId(), "gold", "reward"));
    }
};

TEST_F(OlderSupportersTest, AnAgeNamesItsHoursUnlessOnlyTheyAreZero) {
    const std::pair<int, const char*> cases[] = {{-3, "0 دقیقه پیش. "},
                                                 {65, "1 ساعت و 5 دقیقه پیش. "},
                                                 {2880, "2 روز و 0 ساعت و 0 دقیقه پیش. "},
                                                 {2885, "2 روز و 5 دقیقه پیش. "}};
    // The extra second puts the age just past a whole minute, so cutting off the fraction gives
    // the number meant: 65 becomes 3901 seconds. The -3 case lies in the future and must read as
    // zero.
    for (const auto& [minutes, text] : cases)
        EXPECT_EQ(SupporterSingleRowController::ParseTime(Time::UtcNow().AddSeconds(-60 * minutes - 1).ToIso()), text);
    EXPECT_EQ(SupporterSingleRowController::ParseTime(""), "");
}

TEST_F(OlderSupportersTest, ARefreshReplacesTheRowsThatAreStillComingAndAFailedOneKeepsThem) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    Scene::Load("OlderSupporters");
    Play({"SupporterRow/socialLinks", "حامی"});
    AwaitReplies();
    ASSERT_TRUE(RunUntil([] { return RowCount() >= 25; }));
    // A row left from an interrupted load would push the count past 25 within this second.
    RunFor(1);
    EXPECT_EQ(RowCount(), 25u);
    const std::string opened = RecordingDevice::Current().openedUrls.at(0);
    EXPECT_TRUE(opened.starts_with("https://") && Split(opened, "/").back().starts_with("player")) << opened;

    // An object where the list path normally sends an array makes the refresh fail; the message is
    // closed and the 25 rows must still be there.
    backend.AnswerOnce("/api/supporter/", JsonNode::Object());
    Play({"refreshSupporters", "Popup_Message/closeButton", "SupporterRow/reportButton", "بله"});
    Player().WaitFor("با تشکر، گزارش شما بررسی خواهد شد.");
    EXPECT_EQ(RowCount(), 25u);
    Play({"supporterInformation", "Popup_SupporterDescription/closeButton", "SupporterRow/supporter"});
    Player().WaitFor("Popup_Profile");
}

TEST_F(OlderSupportersTest, TheLastUnusedPackageIsPostedAndTheOtherGivenUp) {
    StartAsGuest();
    // The newest grant is offered first: the first visit to the scene posts the second package,
    // the next visit gives up the first.
    const std::string first = GrantPackage(), last = GrantPackage();
    Scene::Load("OlderSupporters");
    Fill("Popup_SupporterPanel/motto", "سلام شهر");
    // Capitals must be caught too, although the forbidden inputs are kept in lower case.
    Fill("telegramId", "WWW.");
    SavePicture("OlderSupporters-panel");
    Play({"continueButton"});
    Player().WaitFor("لطفا فقط شناسه را بدون هیچ علائم");
    Get<TextInput>("telegramId").SetText("me");
    Play({"continueButton"});
    RunFor(1);
    SavePicture("OlderSupporters-preview");
    Play({"postButton"});
    Player().WaitFor("حامی شما در سریع ترین زمان ممکن، بررسی خواهد شد.");
    EXPECT_EQ(backend.Requests(last).at(0).body.Dump(),
              (JsonNode{{"message", "سلام شهر"}, {"telegram_link", "me"}, {"visible", true}}.Dump()));

    Scene::Load("OlderSupporters");
    Play({"giveUpButton", "بله"});
    Player().WaitUntilGone("Popup_SupporterPanel");
    AwaitReplies();
    EXPECT_EQ(backend.Requests(first).at(0).body, (JsonNode{{"visible", false}}));

    Supporters().GetSpecificSupporterRowDataFromServer(OwnId(), {}, {});
    AwaitReplies();
    const auto& packages = Supporters().GetSpecificSupporterShownRowData().supporterRowDatas;
    // Giving up removed the first package altogether, so only the posted one is left.
    ASSERT_EQ(packages.size(), 1u);
    EXPECT_EQ(packages[0].telegramId, "me");
}

}  // namespace
}  // namespace dezaz::meta
