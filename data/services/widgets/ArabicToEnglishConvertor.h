#pragma once

#include <string>
#include <string_view>

namespace dezaz::data::ArabicToEnglishConvertor {

// Persian and Arabic-Indic digits become ASCII ones.
std::string NumFa2En(std::string_view str);
// So do the decimal digits of every other script.
std::string toEnglishNumber(std::string_view input);

}  // namespace dezaz::data::ArabicToEnglishConvertor
