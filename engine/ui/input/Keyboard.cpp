/*
 * Collects key events as they come and hands them out frame by frame. Press, Release, Type and
 * Compose only append to waiting; in the Input phase BeginFrame moves what fits into thisFrame and
 * updates held and changed. The queries read that state, so their answers hold still until the
 * next BeginFrame. The state is one KeyboardState reached through Global.
 */
#include "engine/ui/input/Keyboard.h"

#include <algorithm>
#include <bitset>
#include <vector>

#include "engine/base/Global.h"
#include "engine/loop/Engine.h"

namespace dezaz {
namespace {

using KeySet = std::bitset<static_cast<size_t>(Key::F12) + 1>;

// The sets have room up to F12, so F12 has to stay the last key of the enum.
size_t BitOf(Key key) {
    return static_cast<size_t>(key);
}

struct KeyboardState {
    KeySet held;
    KeySet changed;
    bool isTyping = false;
    bool isBackForTyping = false;
    std::vector<KeyEvent> waiting;
    std::vector<KeyEvent> thisFrame;

    // Each event taken adds one to thisFrame, so its size is also the index of the next one
    // waiting. Taken entries have been moved from and are erased; the rest keep their order.
    void BeginFrame() {
        changed.reset();
        thisFrame.clear();
        while (thisFrame.size() < waiting.size() && Take(waiting[thisFrame.size()])) continue;
        waiting.erase(waiting.begin(), waiting.begin() + thisFrame.size());
    }

    // A key's second change waits for the next frame, and all that follows it too: pages note something on the
    // back key's way down and act on its way up.
    bool Take(KeyEvent& event) {
        if (event.kind == KeyEvent::Kind::Down || event.kind == KeyEvent::Kind::Up) {
            const size_t bit = BitOf(event.key);
            // A repeated Down, or an Up of a key that is not held, changes no state but is still
            // passed on as an event.
            if (held[bit] != (event.kind == KeyEvent::Kind::Down)) {
                // If Down and Up of a key arrive together, Down is taken now and Up stays for the
                // next frame.
                if (changed[bit]) return false;
                held.flip(bit);
                changed.set(bit);
                // Noted only on the way down, so the matching way up stays hidden too, even if
                // typing has ended in between.
                if (event.key == Key::Back && held[bit]) isBackForTyping = isTyping;
            }
        }
        // Taken from the state at this point in the queue: a Shift pressed just before a letter
        // counts for it, one pressed after does not.
        event.hasShift = held[BitOf(Key::Shift)];
        event.hasControl = held[BitOf(Key::Control)];
        thisFrame.push_back(std::move(event));
        return true;
    }

    bool HasChanged(Key key) const { return changed[BitOf(key)] && !(key == Key::Back && isBackForTyping); }
};

void QueueKeyEvent(KeyEvent event) {
    Global<KeyboardState>().waiting.push_back(std::move(event));
}

const FrameStep keyboardStep(FramePhase::Input, [] { Global<KeyboardState>().BeginFrame(); });

}  // namespace

bool Keyboard::IsHeld(Key key) {
    return Global<KeyboardState>().held[BitOf(key)];
}

bool Keyboard::WentDown(Key key) {
    return Global<KeyboardState>().HasChanged(key) && IsHeld(key);
}

bool Keyboard::WentUp(Key key) {
    return Global<KeyboardState>().HasChanged(key) && !IsHeld(key);
}

// A view into thisFrame, valid only until the next BeginFrame; copy what is needed longer.
std::span<const KeyEvent> Keyboard::Events() {
    return Global<KeyboardState>().thisFrame;
}

bool Keyboard::HasUnreadText() {
    const KeyboardState& state = Global<KeyboardState>();
    const auto isText = [](const KeyEvent& event) { return event.kind == KeyEvent::Kind::Text; };
    return std::ranges::any_of(state.waiting, isText) || std::ranges::any_of(state.thisFrame, isText);
}

void Keyboard::SetTyping(bool isTyping) {
    Global<KeyboardState>().isTyping = isTyping;
}

void Keyboard::Press(Key key) {
    QueueKeyEvent({.kind = KeyEvent::Kind::Down, .key = key});
}

void Keyboard::Release(Key key) {
    QueueKeyEvent({.kind = KeyEvent::Kind::Up, .key = key});
}

void Keyboard::Type(std::string text) {
    QueueKeyEvent({.kind = KeyEvent::Kind::Text, .text = std::move(text)});
}

void Keyboard::Compose(std::string text) {
    QueueKeyEvent({.kind = KeyEvent::Kind::Composition, .text = std::move(text)});
}

}  // namespace dezaz
