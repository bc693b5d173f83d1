/*
 * Holds the Persian texts for reporting a chat message: title, question, confirmation and the
 * button that closes it.
 */
#pragma once

namespace dezaz::data::ChatStaticTexts {

inline constexpr char ReportMessageTitle[] = "گزارش پیام";
inline constexpr char AreYouSureYouWantToSubmit[] = "آیا از گزارش این پیغام مطمئن هستید؟";
inline constexpr char YourReportHasSentSuccessfully[] = "گزارش شما ثبت و پیگیری خواهد شد.";
inline constexpr char Wagata[] = "فهمیدم";

}  // namespace dezaz::data::ChatStaticTexts
