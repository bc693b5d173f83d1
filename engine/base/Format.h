#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

namespace dezaz {

// The text form of a value, the same in every locale. A type joins in with a ToText beside its definition.
inline std::string ToText(std::string_view text) {
    return std::string(text);
}
inline std::string ToText(const char* text) {
    return text ? text : "";
}
std::string ToText(float value);
std::string ToText(double value);

template <class T>
    requires std::is_integral_v<T> || std::is_enum_v<T>
std::string ToText(T value) {
    if constexpr (std::is_same_v<T, bool>) {
        return value ? "true" : "false";
    } else if constexpr (std::is_same_v<T, char>) {
        return std::string(1, value);
    } else if constexpr (std::is_enum_v<T>) {
        return std::to_string(static_cast<long long>(value));
    } else {
        return std::to_string(value);
    }
}

std::string FormatTexts(std::string_view pattern, std::initializer_list<std::string> texts);

// Replaces "{}" by the next argument and "{1}" by that one. Any other brace stays as it is.
template <class... Arguments>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
    return FormatTexts(pattern, {ToText(arguments)...});
}

}  // namespace dezaz
