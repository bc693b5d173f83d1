/*
 * Holds the Persian texts about the game master's acts, as templates for Format. The first group
 * asks him to confirm an act, one text asks a player whether an act was right, and the rest tell
 * players what was done.
 */
#pragma once

// {0} is a seat's number and {1} a role, except in godActScoreText, which names an act and then a seat.
namespace dezaz::classic::GameplayStaticTexts {

inline constexpr char kickInstantText[] = "آیا مطمئن به اخراج شدن در لحظه بازیکن شماره {0} در نقش {1} هستید؟";
// Unlike the instant kick, this one takes effect at the start of the next day.
inline constexpr char kickEndOfNightText[] =
    "آیا مطمئن به اخراج شدن در ابتدای روز بعد بازیکن شماره {0} در نقش {1} هستید؟";
inline constexpr char warningPrivateText[] = "آیا مطمئن به دادن اخطار خصوصی به بازیکن شماره {0} در نقش {1} هستید؟";
inline constexpr char warningPublicText[] = "آیا مطمئن به دادن اخطار عمومی بازیکن شماره {0} در نقش {1} هستید؟";
inline constexpr char silentPlayerText[] = "آیا مطمئن به گرفتن حق صحبت بازیکن شماره {0} در نقش {1} هستید؟";
inline constexpr char votePermissionText[] = "آیا مطمئن به گرفتن حق رای بازیکن شماره {0} در نقش {1} هستید؟";
inline constexpr char skipPlayerText[] = "آیا مطمئن به رد کردن نوبت بازیکن شماره {0} در نقش {1} هستید؟";
// Popup_GodActScore::Setup fills this in, with the number already in Persian digits.
inline constexpr char godActScoreText[] = "به نظر شما {0} بازیکن {1} \n توسط گرداننده درست بود؟";
// Names the seat but not the role, which the other players must not learn from a notice.
inline constexpr char warningPublicNotice[] = "بازیکن شماره {0} توسط ناظر اخطار دریافت  کرد. \n مراقب خطای خود باشید.";
// Speaks to the warned player directly and so has nothing to fill in.
inline constexpr char warningPrivateNotice[] = "شما توسط ناظر اخطار دریافت کردید. \n مراقب خطای خود باشید.";
inline constexpr char votePermissionPublicNotice[] =
    "حق رای بازیکن شماره {0} برای امروز توسط ناظر گرفته شد. \n مراقب خطای خود باشید.";

}  // namespace dezaz::classic::GameplayStaticTexts
