/*
 * Drives the settings popup, its credits and the ban table through taps, and checks what is shown,
 * stored, sent and opened. The fixture starts a guest session and OpenSettings gives each check a
 * freshly filled popup. Server answers come from a scripted backend and opened links are recorded
 * by a fake device, so the tests can look at both afterwards.
 */
#include "app/testing/ClientTest.h"
#include "classic/reports/BanTableRow.h"
#include "classic/reports/ReportManager.h"
#include "data/services/widgets/ToggleButton.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"
#include "engine/graphics/Label.h"
#include "engine/net/http/HttpClient.h"
#include "engine/templates/Instantiate.h"
#include "foundation/platform/SettingsManager.h"
#include "foundation/platform/popups/Popup_UserCostumeSettings_Settings.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {
namespace {

using namespace data;

class SettingsPopupsTest : public ClientTest {
protected:
    SettingsPopupsTest() { StartAsGuest(); }

    static SettingsManager& Settings() { return ServiceLocator::Find<SettingsManager>(); }

    // Closes everything first, so that a second call in one test shows what was stored and not
    // widgets left over from the first. The returned reference is good only while that popup
    // lives.
    Popup_UserCostumeSettings_Settings& OpenSettings() {
        Popups().CloseAllPopups();
        auto* popup = Popups().OpenPopup<Popup_UserCostumeSettings_Settings>()->Setup();
        RunFor(1);
        return *popup;
    }
    void AwaitReplies() {
        // A failed ASSERT leaves only this helper; the calling test carries on with its next line.
        ASSERT_TRUE(RunUntil([] { return HttpClient::PendingCount() == 0; }));
    }
};

TEST_F(SettingsPopupsTest, VolumesAndSwitchesAreStoredAndShownAgain) {
    Settings().SetSoundVolume(0.95f);
    OpenSettings();
    // One step from 0.95 would be 1.05 and is cut to 1.
    Player().Tap("sound/add");
    for (int step = 0; step < 10; ++step) Player().Tap("music/minus");
    Player().Tap("playerNumbers/toggle");
    EXPECT_TRUE(IsShown("music/off"));
    // Only the two named fields may differ from the defaults, so the sound volume must also have
    // ended exactly at its default.
    EXPECT_EQ(SettingManagerPersistentData::Load(), (SettingData{.musicVolume = 0, .showPlayerRandomName = false}));

    OpenSettings();
    SavePicture("SettingsLive");
    EXPECT_FALSE(Get<ToggleButton>("playerNumbers/toggle").IsOn());
    Player().Tap("narrator/toggle");
    // Moves the slider itself, which saves through its signal and not through the step buttons.
    // The tap lands near the middle, hence a tolerance.
    Player().Tap("music/slider");
    EXPECT_FALSE(Settings().IsRavisVoiceOn());
    EXPECT_NEAR(Settings().GetMusicVolume(), 0.5, 0.02);
    EXPECT_TRUE(IsShown("music/on"));
}

TEST_F(SettingsPopupsTest, TheSearchSwitchFollowsTheServerOneRequestAtATime) {
    const std::string path = "/api/player/" + Field<ID>().value + "/update/";
    // Counted beforehand, because requests to this path may already have been made when the
    // session started.
    const size_t earlier = backend.Requests(path).size();
    auto& popup = OpenSettings();
    // The first request is refused, so the switch must still be on and the next tap must be let
    // through.
    backend.AnswerOnce(path, standin::Reply::Refusal(500));
    Player().Tap("findable/toggle");
    AwaitReplies();
    EXPECT_TRUE(Get<ToggleButton>("findable/toggle").IsOn());

    // Called twice with no reply in between, so the second call has to be dropped. That makes two
    // requests in all: the refused one and this one.
    popup.SearchableToggleButton();
    popup.SearchableToggleButton();
    AwaitReplies();
    EXPECT_EQ(backend.Requests(path).size(), earlier + 2);
    EXPECT_FALSE(Get<ToggleButton>("findable/toggle").IsOn());
    EXPECT_EQ(Field<IsSearchable>().value, "False");
    EXPECT_FALSE(Settings().IsSearchableOn());
}

TEST_F(SettingsPopupsTest, SupportOpensTheServersPageOrAMail) {
    const auto& opened = RecordingDevice::Current().openedUrls;
    OpenSettings();
    Field<SupportButtonCustomUrl>().SetValue("https://help.invalid/");
    // Mail comes last on purpose: the check after the loop looks at the last opened address for
    // the escaped device name.
    for (const bool wantsMail : {false, true}) {
        Field<SupportButtonShouldOpenEmail>().SetValue(wantsMail);
        Player().Tap("support");
        EXPECT_TRUE(opened.back().starts_with(wantsMail ? "mailto:" : "https://help.invalid/")) << opened.back();
    }
    EXPECT_TRUE(Contains(opened.back(), "Test%20Phone")) << opened.back();
}

TEST_F(SettingsPopupsTest, DeletingTheAccountIsOfferedOnlyByOneMarketAbroad) {
    // The first three cases each miss one condition: the market, a zone away from home (an empty
    // one counts as home) and the link. The last meets all three and must stay last, because the
    // popup it leaves open is tapped after the loop.
    const struct {
        MarketType market;
        const char *zone, *link;
        bool isOffered;
    } cases[] = {
        {MarketType::Bazaar, "Europe/Berlin", "https://delete.invalid/", false},
        {MarketType::Hillapay, "", "https://delete.invalid/", false},
        {MarketType::Hillapay, "Europe/Berlin", "", false},
        {MarketType::Hillapay, "Europe/Berlin", "https://delete.invalid/", true},
    };
    for (const auto& [market, zone, link, isOffered] : cases) {
        // Everything is set before the popup opens, since Setup reads these values only once.
        const auto config = std::make_shared<ApplicationMetaDataConfig>();
        config->marketType = market;
        ServiceLocator::Find<ApplicationMetaDataContainer>().SaveConfig(config, false);
        RecordingDevice::Current().timeZone.id = zone;
        Field<AnonymizeAccountURL>().SetValue(link);
        Field<IsNewArtSelectionByServer>().SetValue(true);
        OpenSettings();
        EXPECT_EQ(IsShown("deleteAccountSection"), isOffered) << zone;
    }
    SavePicture("SettingsFull");
    Player().Tap("deleteAccountSection");
    EXPECT_EQ(RecordingDevice::Current().openedUrls.back(), "https://delete.invalid/");
    // Opening the link also asks for the intro scene, and the popup has to go with the old one.
    Player().WaitUntilGone("Popup_UserCostumeSettings_Settings");
}

TEST_F(SettingsPopupsTest, TheCreditsCarryTheArtsLicences) {
    OpenSettings();
    Player().Tap("credits");
    RunFor(1);
    SavePicture("CreditsLive");
    EXPECT_TRUE(Contains(Get<Label>("licencesText").Text(), "CC BY 4.0"));
    // Going back closes the credits only; the settings beneath them must be visible again.
    Player().Back();
    Player().WaitUntilGone("Popup_Credits");
    EXPECT_TRUE(IsShown("credits"));
}

TEST_F(SettingsPopupsTest, TheBanTableComesOnceAfterTheFirstWin) {
    auto& reports = ServiceLocator::Find<classic::ReportManager>();
    // Closes all popups first, so a table seen afterwards can only come from this call.
    const auto isShownUnasked = [&] {
        Popups().CloseAllPopups();
        reports.ShowBanPopupIFHasNotShowedYet();
        RunFor(1);
        return IsShown("Popup_BanInformations");
    };
    EXPECT_FALSE(isShownUnasked());
    Field<PlayerWinsAsCity>().SetValue(1);
    EXPECT_TRUE(isShownUnasked());
    SavePicture("BanTableLive");
    EXPECT_FALSE(isShownUnasked());

    // Asking for the table opens it even though its one unasked showing is used up, and this text
    // appears even with an empty reason list.
    reports.SetReasonList({});
    reports.OpenReportReasonsInformation();
    Player().WaitFor("ترک بازی");
}

using BanTableRowTest = ScreenTest;

// The row shows levels one to three and the last one, so in the first case the fourth of five, 30
// days, is left out. Thirty seconds is below the smallest unit and gives a dash, 5:30 hours gives
// 5 hours, and 45 days gives 1 month, while exactly 30 days stays 30 days. Unreadable durations
// and absent levels give dashes too, and a single level fills only the first place. For
// "wrong_age" the description precedes the duration.
TEST_F(BanTableRowTest, ShowsTheFirstThreeLevelsAndTheLastInTheirLargestUnit) {
    const struct {
        const char* punishment;
        std::vector<std::string> durations;
        std::string shown;
    } cases[] = {
        {"block", {"00:00:30", "05:30:00", "2 03:00:00", "30 00:00:00", "45 00:00:00"}, "-|۵ ساعت|۲ روز|۱ ماه"},
        {"block", {"00:10:00", "soon", "x 01:00:00", "30 00:00:00"}, "۱۰ دقیقه|-|-|۳۰ روز"},
        {"wrong_age", {"7 00:00:00"}, "سن ۷ روز|-|-|-"},
    };
    for (const auto& [punishment, durations, shown] : cases) {
        classic::ReportReasonDataModel reason{.description = "سن ", .relatedPunishment = punishment};
        for (const std::string& duration : durations) reason.punishmentlevel.push_back({.block_duration = duration});
        auto* row = Instantiate<classic::BanTableRow>();
        row->SetData(reason);
        std::vector<std::string> texts;
        for (const Label* label : row->GetObject().GetComponentsInChildren<Label>()) texts.push_back(label->Text());
        // The row's first label is empty in these cases, hence the leading bar.
        EXPECT_EQ(Join(texts, "|"), "|" + shown);
    }
}

}  // namespace
}  // namespace dezaz::foundation
