/*
 * Erases the label's old text and writes the new one in a single routine, which Clear and Type
 * stop before they touch the label. Text is cut as UTF-32, so a letter of several bytes is never
 * split.
 */
#include "match/board/views/TypedText.h"

#include "engine/async/Waits.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(TypedText)

void TypedText::Clear() {
    StopAllRoutines();
    GetObject().GetComponent<Label>()->SetText({});
}

void TypedText::Type(std::string text, float secondsPerLetter) {
    StopAllRoutines();
    StartRoutine(Retype(DecodeUtf8(text), secondsPerLetter));
}

Routine TypedText::Retype(std::u32string letters, float secondsPerLetter) {
    Label& label = *GetObject().GetComponent<Label>();
    const std::u32string old = DecodeUtf8(label.Text());
    // Counted from the start, so that a slow frame brings several letters and the text keeps up with its banner.
    double due = Time::Now();
    // Each call moves the due time on by one letter and captures that value for its own wait.
    const auto nextLetter = [&] { return Until([at = due += secondsPerLetter] { return Time::Now() >= at; }); };
    // An old text "abc" is set as "abc", "ab", "a" and then empty; an empty one skips the loop.
    for (size_t length = old.size() + 1; !old.empty() && length-- > 0;) {
        label.SetText(EncodeUtf8(old.substr(0, length)));
        co_await nextLetter();
    }
    for (size_t length = 1; length <= letters.size(); ++length) {
        label.SetText(EncodeUtf8(letters.substr(0, length)));
        co_await nextLetter();
    }
}

}  // namespace dezaz::match
