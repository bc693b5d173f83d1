/*
 * Holds the Persian texts of the match list and words a match's age and its age limit.
 */
#pragma once

#include "engine/base/Strings.h"

namespace dezaz::meta::RevuzUvStrings {

inline constexpr char ResponseError[] = "خطا در دریافت اطلاعات";
inline constexpr char God[] = "بازی با ناظر";
inline constexpr char Random[] = "بازی بدون ناظر";
inline constexpr char Manager[] = "مدیر";
inline constexpr char GodTitle[] = "ناظر";
inline constexpr char GameEnded[] = "بازی انتخاب شده، به اتمام رسیده است.";

inline std::string Time(std::int64_t minutes) {
    return Format("{0} دقیقه پیش", PersianNumber(minutes));
}

// The digits are ASCII here and the caller converts them, whereas Time returns Persian ones.
inline const char* AgeLimit(bool isForAdults) {
    return isForAdults ? "بالای 18 سال" : "بین 13 تا 18 سال";
}

}  // namespace dezaz::meta::RevuzUvStrings
