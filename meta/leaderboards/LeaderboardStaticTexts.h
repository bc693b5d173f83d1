/*
 * Persian texts for the boards, compiled in as constants: names of periods, captions of tabs and
 * the stock wording of the banner's popup. LeaderboardType::GetName picks from the captions, and
 * Popup_Banner::Setup falls back on the three Banner texts.
 */
#pragma once

namespace dezaz::meta {

namespace LeaderboardStaticTexts {

inline constexpr char ThisMonth[] = "این ماه";
inline constexpr char LastMonth[] = "ماه قبل";
inline constexpr char ThisWeek[] = "این هفته";
inline constexpr char LastWeek[] = "هفته قبل";
inline constexpr char ThisDay[] = "این روز";
inline constexpr char LastDay[] = "روز قبل";
// From here to Ranking come the captions GetName returns; Ranking serves the types that have no
// caption of their own.
inline constexpr char Weekly[] = "هفتگی";
inline constexpr char Monthly[] = "ماهیانه";
inline constexpr char Daily[] = "روزانه";
inline constexpr char Totally[] = "کلی";
inline constexpr char Ranking[] = "رده بندی";
// The text promises a weekly draw among the top 100, so it has to change along with those terms.
inline constexpr char BannerDescription[] =
    "هرهفته یک ایکس باکس، پیشنهادی که نمیتونی رد کنی بازی زاندرل هر هفته یک ایکس باکس جایزه میده برای اینکه تو قرعه کشی ایکس باکس شرکت کنی باید وارد 100 نفر برتر لیدربرد بشی هر چقدر توی لیدربرد رتبه ی بالاتری بیاری شانس خودتو برای بردن ایکس باکس افزایش میدی پس تلاش کن بیشتر بازی کنی و بیشتر برنده بشی ، تا هرچی بیشتر توی لیدرد بالابری و اخر هفته برنده خوشانس ایکس باکس باشی  مراسم قرعه کشی شنبه هر هفته به صورت لایو در پیج اینستاگرام برگزار میشه برای اطلاعات بیشتر به پیج اینستاگرام مراجعه کنید ";
inline constexpr char BannerTitle[] = "جوایز نقدی";
inline constexpr char BannerPopupButtonText[] = "باشه";

}  // namespace LeaderboardStaticTexts

}  // namespace dezaz::meta
