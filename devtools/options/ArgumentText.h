/*
 * Picks a converter by argument type at compile time, pairing the conversion with a type name to
 * show. Lists and enums build on this: a list hands each item to the converter of its element
 * type. A type without a specialization does not compile.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Enum.h"

namespace dezaz::devtools {

// How a typed text becomes an argument of a developer operation. Convert throws when the text does not fit.
template <class T>
struct ArgumentText;

template <>
struct ArgumentText<int> {
    static std::string TypeName() { return "Int32"; }
    static int Convert(const std::string& text);
};

template <>
struct ArgumentText<float> {
    static std::string TypeName() { return "Single"; }
    static float Convert(const std::string& text);
};

template <>
struct ArgumentText<bool> {
    static std::string TypeName() { return "Boolean"; }
    static bool Convert(const std::string& text);
};

template <>
struct ArgumentText<std::string> {
    static std::string TypeName() { return "String"; }
    // Kept as typed, with its blanks; as an item of a list it is trimmed first.
    static std::string Convert(const std::string& text) { return text; }
};

template <NamedEnum T>
struct ArgumentText<T> {
    // Drops the namespaces and keeps what follows the last "::".
    static std::string TypeName() { return Split(ReadableName(typeid(T)), "::").back(); }
    static T Convert(const std::string& text) {
        const std::optional<T> value = ParseEnum<T>(Trim(text), LetterCase::Ignore);
        Expect(value, "\"{}\" is no {}", text, TypeName());
        return *value;
    }
};

// Items between commas; an empty text is an empty list.
template <class T>
struct ArgumentText<std::vector<T>> {
    static std::string TypeName() { return "List of " + ArgumentText<T>::TypeName(); }
    static std::vector<T> Convert(const std::string& text) {
        std::vector<T> items;
        // Commas split before the items are converted, so "1,200" as a list of floats is 1 and
        // 200, not 1200.
        for (const std::string& part : Split(text, ",")) {
            // "1,,2" gives two items. A part of blanks alone is not empty, so it reaches Convert
            // as an empty text.
            if (!part.empty()) items.push_back(ArgumentText<T>::Convert(Trim(part)));
        }
        return items;
    }
};

}  // namespace dezaz::devtools
