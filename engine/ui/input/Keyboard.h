#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace dezaz {

// clang-format off
enum class Key : uint8_t {
    // The phone's back key; Escape on a desktop.
    Back,
    Enter, Backspace, Delete, Tab, Space, Backquote,
    Left, Right, Up, Down, Home, End,
    Shift, Control, Alt,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
};
// clang-format on

struct KeyEvent {
    // A held key repeats its Down. Composition is the input method's unfinished text, which Text later replaces.
    enum class Kind { Down, Up, Text, Composition };

    Kind kind = Kind::Down;
    Key key = Key::Back;
    std::string text;
    bool hasShift = false;
    bool hasControl = false;
};

// The answers do not change during a frame, and no key goes both down and up in the same one.
// While the player types, a press of the back key ends only that: it is among the events, but goes neither down nor up.
class Keyboard {
public:
    static bool IsHeld(Key key);
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    // What happened since the frame before, in order.
    static std::span<const KeyEvent> Events();
    // Whether typed text still waits, or is among this frame's events.
    static bool HasUnreadText();
    // For the text input that has the keyboard.
    static void SetTyping(bool isTyping);

    // For the host and for tests: takes effect at the start of the next frame.
    static void Press(Key key);
    static void Release(Key key);
    static void Type(std::string text);
    static void Compose(std::string text);
};

// The phone's on-screen keyboard, as Global<ScreenKeyboard>(). A focused text input brings it up by itself.
struct ScreenKeyboard {
    // Keeps it up without an input; what is typed arrives as the keyboard's events.
    bool isRequested = false;
    // The host sets these.
    bool isSupported = false;
    bool isVisible = false;
};

}  // namespace dezaz
