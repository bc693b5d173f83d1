/*
 * Holds the Persian wording that the group screens show, as constants with no logic of their own.
 * Each is an inline constexpr array, so many sources can include the header and still share one
 * object per text, and nothing runs at start-up. Three of them carry "{0}" and must go through
 * Format with one value; the others need none. In UTF-8 a Persian letter takes more than one byte,
 * so the size of an array is no count of letters.
 */
#pragma once

// "{0}" stands for a number: Format(GroupStaticTexts::GroupCreationText, cost).
namespace dezaz::social::GroupStaticTexts {

inline constexpr char Confirm[] = "فهمیدم";
inline constexpr char NameShouldNotBeEmpty[] = "نام گروه نباید خالی باشد!";
inline constexpr char AvatarShouldNotBeEmpty[] = "لطفا برای گروه یک آواتار انتخاب کنید!";
inline constexpr char SystemMessageTitle[] = "پیام سیستم";
// The quoted pieces are joined into one text, so only the "\n" at their ends breaks the lines. The
// colour tags need a label that reads rich text. It explains open in green, closed in red and by
// request in grey, the same three kinds as in GroupAccessibilityType, so a change there needs one
// here.
inline constexpr char SearchInfoContent[] =
    "در این بخش می توانید دنبال گروه مورد نظر خودتون بگردید.\n"
    " پس از وارد کردن نام مورد نظر، روی دکمه جستجو تپ کنید تا گروه، جستجو شود.\n"
    " \n"
    " -انواع گروه: \n"
    " \n"
    " <color=green> باز </color>: عضو شدن در این گروه، برای همه افراد باز است و افراد با تپ روی دکمه پیوستن، در صورت تکمیل نبودن گروه؛ میتوانند به گروه بپیوندند. \n"
    " <color=red> بسته </color>: عضو شدن در این گروه برای کاربر ممکن نیست؛ مگر افرادی که صاحب یا ادمین های گروه دعوت کنند. \n"
    " <color=grey> فقط درخواست (خصوصی) </color>: عضو شدن در این گروه فقط در صورتی ممکن است که روی دکمه درخواست عضویت تپ شود و صاحب یا ادمین های گروه، آن درخواست را قبول کنند.";
inline constexpr char GoToShopAndBuyGem[] = "رفتن به فروشگاه و خرید الماس بیشتر";
inline constexpr char OkeOke[] = "باشه";
// Speaks of coins and a change of name, while GoToShopAndBuyGem speaks of gems.
inline constexpr char NotEnoughCoins[] = "سکه کافی برای تغییر نام نداری";
inline constexpr char NameWillChangeAfterConfirmSetting[] = "تغییر نام پس از اعمال تغییرات انجام می شود";
inline constexpr char CantCreateGroup[] = "نمیتوان گروه را ساخت";
inline constexpr char CantJoinGroup[] = "نمی توان عضو گروه شد";
inline constexpr char SuccesfullyChangedSetting[] = "تنظیمات گروه با موفقیت اعمال شد";
inline constexpr char SuccesfullyDeletedGroup[] = "گروه با موفقیت حذف شد";
inline constexpr char GroupIsClosed[] = "گروه بسته است";
inline constexpr char YourRequestHasBeenSent[] = "درخواست عضویت شما ارسال شد";
inline constexpr char FailDeletedGroup[] = "خطا در حذف گروه";
inline constexpr char Close[] = "بستن";
// Tells the players that they share the cost and that it is taken once the match has begun.
inline constexpr char FriendlyMatchIsDangiDongi[] =
    "هزینه بازی به صورت دنگی دونگی است (هزینه بازی پس از شروع بازی کسر می شود)";
inline constexpr char CantDemoteMember[] = "نمیتوان بازیکن را تنزل داد";
inline constexpr char CantPromoteMember[] = "نمیتوان بازیکن را ارتقا داد";
inline constexpr char CantKickMember[] = "نمیتوان بازیکن را اخراج کرد";
inline constexpr char DemotedMember[] = "بازیکن تنزل پیدا کرد";
inline constexpr char PromotedMember[] = "بازیکن ارتقا پیدا کرد";
inline constexpr char KickedMember[] = "بازیکن اخراج شد";
// Reads "creator", but the chat picks it by the role "owner".
inline constexpr char OwnerMessage[] = "سازنده";
inline constexpr char AdminMessage[] = "ادمین";
// Reads "yes" and pairs with No; OkeOke is the plain "OK".
inline constexpr char Okay[] = "بله";
inline constexpr char No[] = "خیر";
inline constexpr char Buy[] = "خرید";
inline constexpr char BuySuccessful[] = "خرید با موفقیت انجام شد";
inline constexpr char BuyFail[] = "خطا در خرید";
inline constexpr char SureTobuy[] = "آیا از خرید خود مطمئن هستید؟";
inline constexpr char DeleteMessageGroup[] = "آیا از حذف این پیام مطمئن هستید؟";
inline constexpr char DeleteMessageSuccessful[] = "پیام با موفقیت حذف شد";
inline constexpr char ErrorMessage[] = "خطا در برقراری ارتباط با سرور";
inline constexpr char RepoortMessageSuccessful[] = "گزارش شما ثبت و پیگیری خواهد شد";
inline constexpr char RepoortMessageTitle[] = "آیا از گزارش این پیام مطمئن هستید؟";
inline constexpr char Sticker[] = "استیکر";
// For a departure that deletes the group as well; DoYouWantToLeave asks without that warning.
inline constexpr char IfYouLeaveGroupWillBeDeleted[] =
    "آیا مطمئن به خروج از گروه هستید؟ در این صورت، گروه حذف خواهد شد.";
inline constexpr char DoYouWantToLeave[] = "آیا مطمئن به خروج از گروه هستید؟";
inline constexpr char DoYouWantToDeleteGroup[] = "آیا مطمئن به حذف گروه هستید؟";
inline constexpr char ThisFeatureIsNotAvailable[] = "این قابلیت، در حال حاضر، در دسترس گروه نیست.";
inline constexpr char GroupCreationText[] = "ساخت گروه: {0}";
inline constexpr char NickNameGivenSuccessfully[] = "لقب با موفقیت اعمال شد.";
inline constexpr char NicknameOptionReward[] = "لقب دادن";
inline constexpr char SearchableOptionReward[] = "سرچ گروه";
inline constexpr char DiscountOptionReward[] = "تخفیف موقت";
inline constexpr char HiddenMemberOptionReward[] = "مخفی کردن اعضا";
inline constexpr char StickerPackReward[] = "استیکر پک";
inline constexpr char AvatarReward[] = "آواتار";
// Means the gems of the group, not those of the player.
inline constexpr char GroupInsufficienFunds[] = "گروه شما الماس کافی برای خرید این آیتم را ندارد";
inline constexpr char GroupPrivilegesNeeded[] = "شما به عنوان یک عضو عادی، دسترسی خرید در فروشگاه گروه را ندارید.";
inline constexpr char GroupPrivilegesNeededToChange[] =
    "شما به عنوان یک عضو عادی، دسترسی تغییر در فروشگاه گروه را ندارید.";
// Names no level; MinimumLevelRequiredForUnlock says the same with the number.
inline constexpr char GroupLevelUnlcoked[] = "گروه شما هنوز به سطح مورد نیاز نرسیده است.";
inline constexpr char Error[] = "خطا در عملیات";
// The spaces are part of the text: with 5 it gives three spaces, the word for level, four spaces
// and "5".
inline constexpr char MinimumLevelForUnlock[] = "   سطح    {0}";
inline constexpr char MinimumLevelRequiredForUnlock[] = "گروه شما هنوز به سطح {0} نرسیده است.";
inline constexpr char Choose[] = "انتخاب";
inline constexpr char Chosen[] = "انتخاب شده";
inline constexpr char HasBought[] = "خریداری شده";
inline constexpr char Free[] = "رایگان";

}  // namespace dezaz::social::GroupStaticTexts
