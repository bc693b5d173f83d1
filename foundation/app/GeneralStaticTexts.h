/*
 * Holds the Persian words that several screens share, with helpers that space them for joining.
 */
#pragma once

#include <string>

namespace dezaz::foundation {

namespace GeneralStaticTexts {
inline constexpr char Day[] = "روز";
inline constexpr char Night[] = "شب";
inline constexpr char And[] = "و";
inline constexpr char Second[] = "ثانیه";
inline constexpr char Minute[] = "دقیقه";
inline constexpr char Hour[] = "ساعت";
inline constexpr char Confirm[] = "تاييد";
inline constexpr char Close[] = "بستن";
inline constexpr char RetryingConnection[] = "در حال برقراری ارتباط با سرور";
// The text means "free", as does the word in ReadyCount.
inline constexpr char Watch[] = "رایگان";
inline constexpr char Gift[] = "هدیه";
// The count replaces {0}: for 3 the text ends in ": 3".
inline constexpr char ReadyCount[] = "رایگان: {0}";
}  // namespace GeneralStaticTexts

// These pad words that are joined into right-to-left sentences.
namespace StringExtensionMethods {
// For a word between two others: And becomes " و ", ready to stand between a day part and an hour
// part.
inline std::string InsertSpaceBeforeAndAfter(const std::string& text) {
    return " " + text + " ";
}
inline std::string InsertSpaceAfter(const std::string& text) {
    return text + " ";
}
}  // namespace StringExtensionMethods

}  // namespace dezaz::foundation
