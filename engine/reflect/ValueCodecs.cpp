/*
 * Converts JSON to and from the basic value types, accepting looser input than it writes. The
 * codec templates forward to one overload per type, and those for composite values build on the
 * ones for numbers. A reader returns true after storing a value, or reports what it expected
 * through the Reading and returns false. Numbers in text may also be given as theme names, which
 * single values allow only in authored data but number lists always do.
 */
#include "engine/reflect/ValueCodecs.h"

#include <charconv>
#include <cmath>

#include "engine/base/Strings.h"

namespace dezaz {
namespace {

// Digits are tried before names, so a name that reads as a number could never be found.
std::optional<double> NumberIn(std::string_view text, bool allowNames) {
    if (const std::optional<double> number = ParseDouble(text)) return number;
    if (!allowNames) return std::nullopt;
    return ValueNames<float>::Find(text);
}

bool ReadValue(bool& value, const JsonNode& json, Reading& reading) {
    const bool isTrue = EqualsIgnoringCase(json.AsString(), "true");
    if (!json.IsBool() && !json.IsInteger() && !isTrue && !EqualsIgnoringCase(json.AsString(), "false")) {
        return reading.Expected("true or false", json);
    }
    // Any integer other than 0 counts as true, so 2 reads as true.
    value = json.AsBool() || json.AsLong() != 0 || isTrue;
    return true;
}

template <std::floating_point T>
bool ReadValue(T& value, const JsonNode& json, Reading& reading) {
    const std::optional<double> number =
        json.IsNumber() ? json.AsDouble() : NumberIn(json.AsString(), reading.Authored());
    // Written as a negated comparison so that NaN fails too. For a float, 1e300 is refused here
    // because it exceeds the largest float, and converting it would be undefined.
    if (!number || !(std::abs(*number) <= std::numeric_limits<T>::max())) return reading.Expected("a number", json);
    value = static_cast<T>(*number);
    return true;
}

bool ReadValue(std::string& value, const JsonNode& json, Reading& reading) {
    if (json.IsString()) {
        value = json.AsString();
        return true;
    }
    if (!json.IsNumber() && !json.IsBool()) return reading.Expected("a text", json);
    // A number or boolean becomes its JSON text, so true is stored as "true".
    value = json.Dump();
    return true;
}

bool ReadValue(JsonNode& value, const JsonNode& json, Reading&) {
    value = json;
    return true;
}

bool ReadValue(DateTime& value, const JsonNode& json, Reading& reading) {
    const std::optional<DateTime> moment = DateTime::Parse(json.AsString());
    if (!moment) return reading.Expected("a date and time", json);
    value = *moment;
    return true;
}

bool ReadValue(TimeSpan& value, const JsonNode& json, Reading& reading) {
    // A bare number is a count of seconds, the same unit that WriteValue gives back.
    double seconds = 0;
    if (!ReadValue(seconds, json, reading)) return false;
    value = TimeSpan::FromSeconds(seconds);
    return true;
}

// Refers to the caller's float, so reading writes straight into the target value.
struct Coordinate {
    std::string_view name;
    float& value;
};

// From {"x":1,"y":2}, from the text "1 2", or from one number for all.
bool ReadCoordinates(std::initializer_list<Coordinate> coordinates, const JsonNode& json, Reading& reading) {
    if (json.IsObject()) {
        for (const auto& [name, value] : coordinates) {
            const JsonNode* given = json.Find(name);
            // A member that is left out keeps its present value. On failure the coordinates before
            // the bad one have already been written.
            if (given && !ReadValue(value, *given, reading)) return reading.FailedIn(name);
        }
        return true;
    }
    const auto numbers = ParseNumbers(json.AsString(), coordinates.size());
    // An empty list is refused here, which also keeps the remainder below from dividing by zero.
    if (!numbers || (numbers->size() != 1 && numbers->size() != coordinates.size())) {
        return reading.Expected(Format("{} numbers", coordinates.size()), json);
    }
    std::size_t index = 0;
    // With one number the index is always taken modulo 1, so "2" sets each coordinate to 2; with a
    // full list each gets its own.
    for (const Coordinate& coordinate : coordinates) coordinate.value = (*numbers)[index++ % numbers->size()];
    return true;
}

bool ReadValue(Vec2& value, const JsonNode& json, Reading& reading) {
    return ReadCoordinates({{"x", value.x}, {"y", value.y}}, json, reading);
}

bool ReadValue(Vec3& value, const JsonNode& json, Reading& reading) {
    return ReadCoordinates({{"x", value.x}, {"y", value.y}, {"z", value.z}}, json, reading);
}

bool ReadValue(Rect& value, const JsonNode& json, Reading& reading) {
    return ReadCoordinates({{"x", value.x}, {"y", value.y}, {"width", value.width}, {"height", value.height}}, json,
                           reading);
}

// "#rrggbb", "#rrggbbaa" or a name.
std::optional<Color> ColorIn(std::string_view text) {
    if (!text.starts_with('#')) {
        // The theme comes first and so can redefine white, black and clear.
        if (const std::optional<Color> named = ValueNames<Color>::Find(text)) return named;
        if (text == "white") return Color::White();
        if (text == "black") return Color::Black();
        if (text == "clear") return Color::Clear();
        return std::nullopt;
    }
    std::uint32_t bits = 0;
    const char* end = text.data() + text.size();
    // The whole rest must be hexadecimal. Too many digits, or none after the '#', can pass this
    // test but fail the length checks below.
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end) return std::nullopt;
    if (text.size() == 7) return Color::Hex(bits);
    // The last two digits are the opacity: "#11223380" gives the colour 112233 and 128 / 255,
    // about 0.5.
    if (text.size() == 9) return Color::Hex(bits >> 8, (bits & 255) / 255.f);
    return std::nullopt;
}

// A text may end in an opacity: "black 0.6".
bool ReadValue(Color& value, const JsonNode& json, Reading& reading) {
    if (json.IsObject()) {
        return ReadCoordinates({{"r", value.r}, {"g", value.g}, {"b", value.b}, {"a", value.a}}, json, reading);
    }
    const std::string_view text = json.AsString();
    const std::size_t blank = text.find(' ');
    // Without a blank, find gives npos and substr takes the whole text.
    const std::optional<Color> color = ColorIn(text.substr(0, blank));
    const std::optional<double> opacity = blank == text.npos ? 1 : ParseDouble(text.substr(blank));
    if (!color || !opacity) return reading.Expected("#rrggbb or a colour of the theme", json);
    // The opacity scales the colour's own alpha: half-transparent with 0.6 gives 0.3.
    value = color->WithAlpha(color->a * static_cast<float>(*opacity));
    return true;
}

// Types that JsonNode can be made from directly.
JsonNode WriteValue(const OneOf<bool, float, double, std::string, JsonNode> auto& value) {
    return value;
}

JsonNode WriteValue(DateTime value) {
    return value.ToIso();
}

JsonNode WriteValue(TimeSpan value) {
    return value.TotalSeconds();
}

JsonNode WriteValue(Vec2 value) {
    return {{"x", value.x}, {"y", value.y}};
}

JsonNode WriteValue(Vec3 value) {
    return {{"x", value.x}, {"y", value.y}, {"z", value.z}};
}

JsonNode WriteValue(Rect value) {
    return {{"x", value.x}, {"y", value.y}, {"width", value.width}, {"height", value.height}};
}

JsonNode WriteValue(Color value) {
    return {{"r", value.r}, {"g", value.g}, {"b", value.b}, {"a", value.a}};
}

// Digits in a text count as a number before names are tried, so "5" works for an enumeration as
// well. The number need not belong to an enumerator.
std::optional<std::int64_t> IntegerIn(const JsonNode& json, EnumTable names) {
    if (json.IsInteger()) return json.AsLong();
    if (const auto number = ParseLong(json.AsString())) return number;
    return FindEnumValue(names, json.AsString(), LetterCase::Ignore);
}

}  // namespace

template <class T>
bool BuiltInCodec<T>::Read(void* value, const JsonNode& json, Reading& reading) const {
    // The pointer must be to a T, because the cast cannot check it.
    return ReadValue(*static_cast<T*>(value), json, reading);
}

template <class T>
JsonNode BuiltInCodec<T>::Write(const void* value) const {
    return WriteValue(*static_cast<const T*>(value));
}

// The bodies above are visible only in this source file, so each type listed for BuiltInCodec in
// the header needs its line here or it will not link.
template struct BuiltInCodec<bool>;
template struct BuiltInCodec<float>;
template struct BuiltInCodec<double>;
template struct BuiltInCodec<std::string>;
template struct BuiltInCodec<JsonNode>;
template struct BuiltInCodec<DateTime>;
template struct BuiltInCodec<TimeSpan>;
template struct BuiltInCodec<Vec2>;
template struct BuiltInCodec<Vec3>;
template struct BuiltInCodec<Rect>;
template struct BuiltInCodec<Color>;

bool ReadInteger(std::int64_t& value, std::int64_t lowest, std::int64_t highest, EnumTable names, const JsonNode& json,
                 Reading& reading) {
    const std::optional<std::int64_t> number = IntegerIn(json, names);
    if (!number && names.empty()) return reading.Expected("a whole number", json);
    if (!number) {
        std::vector<std::string_view> choices;
        for (const EnumEntry& entry : names) choices.push_back(entry.name);
        return reading.Expected("one of " + Join(choices, ", "), json);
    }
    // Checked before the value is stored, so the caller can narrow the result without loss: 256 is
    // refused for an 8-bit unsigned type.
    if (*number < lowest || *number > highest) return reading.Fail("the number is out of range");
    value = *number;
    return true;
}

// A text without numbers gives an empty list, while a bad word or more than `most` numbers gives
// null.
std::optional<std::vector<float>> ParseNumbers(std::string_view text, std::size_t most) {
    std::vector<float> numbers;
    for (const std::string& word : Split(ReplaceAll(text, ",", " "), " ")) {
        // "1, 2" becomes "1  2" and splits with an empty word between the blanks.
        if (word.empty()) continue;
        const std::optional<double> number = NumberIn(word, true);
        if (!number || numbers.size() == most) return std::nullopt;
        numbers.push_back(static_cast<float>(*number));
    }
    return numbers;
}

}  // namespace dezaz
