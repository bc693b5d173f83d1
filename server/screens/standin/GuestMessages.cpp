// What the sign-up scene tells guests.
#include "foundation/startup/standin/Configuration.h"

namespace dezaz::standin {
namespace {

// Nothing uses this object by name: constructing it is what provides the entry. The world is
// ignored, so the texts are the same for each of them. Neighbouring literals are joined without a
// gap, so the space at the end of a piece is part of the sentence.
const ConfigurationEntry guestMessages("guest_messages", [](World&) -> JsonNode {
    return {
        {"create_guest_account_message",
         "حساب مهمان فقط روی همین دستگاه می‌ماند. هر وقت خواستی می‌توانی آن را از تنظیمات به موبایل یا ایمیلت "
         "وصل "
         "کنی."},
        {"after-guest-mode_is_over_message",
         "بازی با حساب مهمان به پایان رسیده است. برای ادامه شماره موبایلت را ثبت کن."},
        {"after-guest-mode_is_over_message_old_number",
         "این شماره از قبل حساب دارد. اگر ادامه دهی وارد همان حساب می‌شوی و حساب مهمانت "
         "کنار "
         "می‌رود."},
        {"after-guest-mode_is_over_message_new_number",
         "حساب مهمانت با همه دارایی‌هایش به این شماره وصل می‌شود."},
    };
});

}  // namespace
}  // namespace dezaz::standin
