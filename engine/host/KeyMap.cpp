/*
 * Translates SDL scancodes to the engine's keys through a table of runs, searched from the top; a
 * code in no run gives nullopt.
 */
#include "engine/host/KeyMap.h"

#include <SDL_scancode.h>

namespace dezaz {
namespace {

// A stretch of scancodes that matches a stretch of Key values in the same order, so reordering
// Key's letters, digits or function keys breaks the mapping.
struct KeyRun {
    SDL_Scancode firstCode;
    Key firstKey;
    int length = 1;
};

// SDL puts 0 after 9, so it has an entry of its own beside the run from 1 to 9.
constexpr KeyRun keyRuns[] = {
    {SDL_SCANCODE_A, Key::A, 26},         {SDL_SCANCODE_1, Key::Digit1, 9},    {SDL_SCANCODE_0, Key::Digit0},
    {SDL_SCANCODE_F1, Key::F1, 12},       {SDL_SCANCODE_ESCAPE, Key::Back},    {SDL_SCANCODE_AC_BACK, Key::Back},
    {SDL_SCANCODE_RETURN, Key::Enter},    {SDL_SCANCODE_KP_ENTER, Key::Enter}, {SDL_SCANCODE_BACKSPACE, Key::Backspace},
    {SDL_SCANCODE_DELETE, Key::Delete},   {SDL_SCANCODE_TAB, Key::Tab},        {SDL_SCANCODE_SPACE, Key::Space},
    {SDL_SCANCODE_GRAVE, Key::Backquote}, {SDL_SCANCODE_LEFT, Key::Left},      {SDL_SCANCODE_RIGHT, Key::Right},
    {SDL_SCANCODE_UP, Key::Up},           {SDL_SCANCODE_DOWN, Key::Down},      {SDL_SCANCODE_HOME, Key::Home},
    {SDL_SCANCODE_END, Key::End},         {SDL_SCANCODE_LSHIFT, Key::Shift},   {SDL_SCANCODE_RSHIFT, Key::Shift},
    {SDL_SCANCODE_LCTRL, Key::Control},   {SDL_SCANCODE_RCTRL, Key::Control},  {SDL_SCANCODE_LALT, Key::Alt},
    {SDL_SCANCODE_RALT, Key::Alt},
};

}  // namespace

std::optional<Key> KeyOfScancode(int scancode) {
    for (const KeyRun& run : keyRuns) {
        // For C the place is 2 after A, which gives Key::A + 2.
        const int place = scancode - run.firstCode;
        if (place >= 0 && place < run.length) return static_cast<Key>(static_cast<int>(run.firstKey) + place);
    }
    return std::nullopt;
}

}  // namespace dezaz
