#pragma once

#include <string_view>

// Checks of what the player typed. Digits are ASCII: convert first with ArabicToEnglishConvertor.
namespace dezaz::data::InputFieldChecker {

// An Iranian mobile number, with or without blanks and a country prefix. One-time codes go to the same numbers.
bool IsPhoneNumberValid(std::string_view number, bool isOTP = false);
bool IsGroupIdValid(std::string_view id);
bool IsVelkorIdValid(std::string_view id);
// Whether the Perl-style pattern matches anywhere in the text.
bool IsInputFieldMatchedWithRegex(std::string_view inputText, std::string_view pattern);
// 1 when too long, -1 when too short, else 0; in UTF-16 units.
int IsInputFieldLengthValid(std::string_view inputText, int maxLength, int minLength);
// A signed 32-bit integer.
bool IsInputFieldOnlyNumber(std::string_view inputText);

}  // namespace dezaz::data::InputFieldChecker
