/*
 * Persian texts for the popups and announcements of a match, kept as compile-time constants. A {0}
 * is the place of a value, so such a text has to be formatted before it is shown, and a rewording
 * has to keep the mark.
 */
#pragma once

namespace dezaz::classic::PopupsStaticTexts {

inline constexpr char LastInquiryText[] = "نتیجه استعلام روز {0}";
inline constexpr char GuessTheRoleOfPlayerPrompt[] = "نقش بازیکن {0} رو حدس بزن";
inline constexpr char RoleReportQuestion[] = "بازیکن چه نقشی را اطلاق کرد؟";
// The results of a guess come in pairs: the second person for the one who guessed, the third
// person for those who watch.
inline constexpr char GuessRoleSuccessByYou[] = "درست حدس زدی";
inline constexpr char GuessRoleSuccessByOthers[] = "درست حدس زد";
inline constexpr char GuessRoleFailByYou[] = "اشتباه حدس زدی";
inline constexpr char GuessRoleFailByOthers[] = "اشتباه حدس زد";
inline constexpr char InquiryWasPositive[] = "جواب استعلام مثبت است";
inline constexpr char InquiryWasNegative[] = "جواب استعلام منفی است";
inline constexpr char LastMoveCardChoosePrompt[] = "یک کارت حرکت آخر انتخاب کن";
inline constexpr char LastMoveCardWasChosen[] = "بازیکن شماره {0} کارت حرکت آخر را انتخاب کرد";
inline constexpr char NightLog_PlayerWasExecuted[] = "شماره {0} کشته شدند و جمع ما رو ترک میکنند";
inline constexpr char NightLog_PlayerWasExecutedBecauseOfBeingOffline[] =
    "شماره {0} بهدلیل تاخیر در بازگشت به بازی کشته شدند";
inline constexpr char NightLog_NobodyWasExecuted[] = "کسی کشته نشد!";
inline constexpr char NightLog_Bomb[] = "بمب گذار به شماره {0} بمب وصل کرد!";
// Here {0} is how many people are tied, not a seat number as in the texts above.
inline constexpr char RandomExitWillHappen[] = "تعداد رایهای {0} نفر برابره\nکار به قرعه مرگ کشید...";
inline constexpr char NoKestruneLetter[] = "کسترون نامه ای ننوشت";

}  // namespace dezaz::classic::PopupsStaticTexts
