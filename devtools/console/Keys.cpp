/*
 * Names the keys and tells when a combination is pressed. The names serve both the labels in the
 * console and the script step "key", which looks a key up by its name. The code relies on the
 * order of Key: the named keys, then the letters, the digits and the function keys.
 */
#include "devtools/console/Keys.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/host/Script.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::devtools {
namespace {

// "key Space"
void PressKeyStep(Driver& driver, const std::string& name) {
    // Tries the keys from 0 up to F12, so a key placed after F12 would not be found.
    for (int index = 0; index <= static_cast<int>(Key::F12); ++index) {
        if (EqualsIgnoringCase(NameOf(Key(index)), name)) return driver.PressKey(Key(index));
    }
    Fail("there is no such key");
}

const ScriptStep pressKeyStep("key", PressKeyStep);

}  // namespace

std::string NameOf(Key key) {
    constexpr const char* names[] = {"Back",  "Enter", "Backspace", "Delete", "Tab", "Space", "Backquote", "Left",
                                     "Right", "Up",    "Down",      "Home",   "End", "Shift", "Control",   "Alt"};
    // A key added before A without a name here stops the build instead of shifting the names.
    static_assert(std::size(names) == static_cast<size_t>(Key::A));
    const auto after = [key](Key first) { return static_cast<int>(key) - static_cast<int>(first); };
    // The ranges are tested from the last to the first, so a lower bound is enough for each. F2
    // lies 1 after F1 and gives "F2".
    if (key >= Key::F1) return Format("F{}", after(Key::F1) + 1);
    if (key >= Key::Digit0) return ToText(after(Key::Digit0));
    if (key >= Key::A) return {static_cast<char>('A' + after(Key::A))};
    return names[after(Key::Back)];
}

bool ArePressed(const std::vector<Key>& keyCodes) {
    // Held keys alone don't count, or the action would run in each frame. An empty list is never
    // pressed, since any_of finds nothing in it.
    return !TextInput::Focused() && std::ranges::all_of(keyCodes, Keyboard::IsHeld) &&
           std::ranges::any_of(keyCodes, Keyboard::WentDown);
}

}  // namespace dezaz::devtools
