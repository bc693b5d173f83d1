/*
 * Persian messages for reporting: one asks for a choice, one confirms the report.
 */
#pragma once

namespace dezaz::classic::ReportStaticStrings {

inline constexpr char YouMustChooseAnOption[] = "لطفا یکی از گزینهها را انتخاب کنید";
inline constexpr char ReportSubmitted[] = "با تشکر، گزارش شما پیگیری خواهد شد";

}  // namespace dezaz::classic::ReportStaticStrings
