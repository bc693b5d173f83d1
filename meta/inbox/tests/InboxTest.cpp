#include "data/user/services/FormerAccount.h"
#include "engine/device/RecordingDevice.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/inbox/InboxManager.h"
#include "meta/inbox/standin/Mails.h"
#include "meta/rewards/testing/RewardsTest.h"

namespace dezaz::meta {

namespace {

using standin::PostMail;
using standin::Reply;
using standin::toEverybody;

using InboxTest = RewardsTest;

TEST_F(InboxTest, MandatoryMailsOpenInTurnHoweverTheyAreClosedAndOnlyOnce) {
    for (const char* title : {"یکم", "دوم", "سوم"})
        PostMail(*backend.Lock(), toEverybody, {{"title", title}, {"is_mandatory", true}});
    StartAsGuest();
    Player().WaitFor("یکم");
    // The three popups are closed in three ways: by a button, by going back and by closing all
    // popups at once. Each has to let the queue go on.
    Play({"اوکی"});
    Player().WaitFor("دوم");
    RunFor(0.6);
    Player().Back();
    Player().WaitFor("سوم");
    foundation::Popups().CloseAllPopups();

    Restart();
    AwaitMainMenu();
    RunFor(1);
    EXPECT_FALSE(IsShown("Popup_Mail"));
    // Still one request of each kind after the second start, as the cached summary matches the
    // stored mails.
    EXPECT_EQ(backend.Requests("/api/inbox/summary/").size(), 1u);
    EXPECT_EQ(backend.Requests("/api/inbox/public/").size(), 1u);
}

TEST_F(InboxTest, TheMailboxListsTheNewestFirstAndAMailsButtonsWork) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    Play({"leaderboardTab"});
    RunFor(1);
    EXPECT_FALSE(IsShown("inboxButton"));
    Play({"homeTab", "inboxButton"});
    const float newest = Driver::PlaceOf(Player().WaitFor("به شهر خوش آمدی")).y;
    // Places grow downwards, so the smaller one is nearer the top.
    EXPECT_LT(newest, Driver::PlaceOf(Player().WaitFor("تعمیرات شبانه")).y);
    RunFor(0.6);
    SavePicture("MailBox");

    Play({"تعمیرات شبانه"});
    Player().WaitFor("۴ روز");
    RunFor(0.6);
    SavePicture("Mail");
    Play({"باشه", "تازه‌های این نسخه", "بیشتر بخوان"});
    EXPECT_EQ(RecordingDevice::Current().openedUrls.size(), 1u);
    Play({"باشه", "به شهر خوش آمدی", "کد هدیه"});
    Player().WaitFor("inputGiftCode");

    data::ForgetFormerAccount();
    // The manager drops its lists on the change of account, and the stored mails and read marks
    // have to be gone as well.
    EXPECT_EQ(foundation::ServiceLocator::Find<InboxManager>().GetMessagesNumber(), 0u);
    EXPECT_EQ(data::Field<data::Inbox>().value + data::Field<data::InboxReadMessages>().value, "");
}

TEST_F(InboxTest, EachDownloadHasThreeAttemptsAndThenSaysSo) {
    StartAsGuest();
    PostMail(*backend.Lock(), PlayerId(), {{"title", "نامه"}});
    // Unparsable text loads as an empty list, so the summary, which lists the new mail, differs
    // and a download is needed.
    data::Field<data::Inbox>().SetValue("[{broken");
    // The first press uses up three refusals and ends in the error popup. The second meets the
    // other two and succeeds at its third attempt.
    for (int failure = 0; failure < 3 + 2; ++failure) backend.AnswerOnce("/api/inbox/public/", Reply::Refusal(400));
    Play({"inboxButton"});
    Player().WaitFor("اتصال به اینترنت");
    Play({"Popup_Message/closeButton", "inboxButton"});
    Player().WaitFor("نامه");
}

TEST(InboxRecords, TimesLoseTheirOffsetAndUnknownNumbersTheirMeaning) {
    const InboxData mail = ReadInboxData(*JsonNode::Parse(R"({
        "created_at": "2025-03-01T12:00:00-03:30", "expiration_date": "", "description": "سلام\nشهر",
        "config": {"category": 9, "button": [{"button_function": 7}]}})"),
                                         MailAccessType::Private);
    // The clock reading stays at 12:00; applying the offset of -03:30 would have made it 15:30.
    EXPECT_EQ(mail.created_at, DateTime::FromCivil({2025, 3, 1, 12}));
    EXPECT_FALSE(mail.expiration_date);
    // Neither category 9 nor button function 7 exists, so both fall back to a default.
    EXPECT_EQ(mail.category_type, CategoryType::Default);
    EXPECT_EQ(mail.button.at(0).button_function, ButtonFunction::ClosePopup);
    // The text has eight characters once the line break is a space, so a limit of 9 leaves it
    // whole, while 3 keeps three and adds dots.
    EXPECT_EQ(mail.DescriptionSummary(9), "سلام شهر");
    EXPECT_EQ(mail.DescriptionSummary(3), "سلا...");
}

}  // namespace

}  // namespace dezaz::meta
