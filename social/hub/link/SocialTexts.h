/*
 * Fixed Persian texts for social requests that fail; RefusalText falls back on the first.
 */
#pragma once

namespace dezaz::social {

inline constexpr char connectionFailedText[] = "خطا در برقراری ارتباط با سرور";
inline constexpr char friendCheckFailedText[] = "خطا در برقراری با سرور";
inline constexpr char fetchFailedText[] = "خطا در دریافت اطلاعات";

}  // namespace dezaz::social
