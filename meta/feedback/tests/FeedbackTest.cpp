/*
 * Checks that feedback refused once by the server can be sent again from the same popup without
 * being typed anew, and that the kept message holds both the device info and the text.
 */
#include "app/testing/ClientTest.h"

namespace dezaz::meta {

namespace {

struct FeedbackTest : ClientTest {};

TEST_F(FeedbackTest, AFailedMessageKeepsItsTextAndIsSentAgain) {
    StartAsGuest();
    backend.AnswerOnce("/api/player/feedback/", standin::Reply::Refusal(400));
    Play({"menuButton", "feedback"});
    Fill("inputFeedback", "صدا قطع می‌شود");
    SavePicture("Feedback");
    // It ends only the typing.
    Player().Back();
    Play({"sendFeedback"});
    Player().WaitFor("ارسال با شکست مواجه شد");
    RunFor(0.6);
    Player().Back();
    Play({"sendFeedback"});
    Player().WaitFor("پیام شما با موفقیت ارسال شد.");
    Player().WaitUntilGone("Popup_Feedback");

    // The refused message was never stored, so the second one has the number 1.
    const std::string kept = backend.Lock()->State("feedback")["1"]["description"].AsString();
    EXPECT_TRUE(kept.starts_with("Device Model: Test Phone\n")) << kept;
    EXPECT_TRUE(kept.ends_with("\n\n~~~\nصدا قطع می‌شود")) << kept;
}

}  // namespace

}  // namespace dezaz::meta
