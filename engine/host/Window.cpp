/*
 * Opens the desktop window through SDL and carries traffic both ways between it and the engine.
 * Exchange drains the event queue into the pointer, the keyboard, the screen and the application's
 * signals, then passes back what the engine wants: text input, the place of the caret and whether
 * the display may sleep. Window coordinates count points down from the top, the engine's count
 * pixels up from the bottom, and ToScreen converts between them. The window owns the renderer that
 * its device draws with.
 */
#include "engine/host/Window.h"

#include <SDL.h>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/host/KeyMap.h"
#include "engine/loop/Application.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz {
namespace {

// Without a display the library falls back to drivers whose windows nobody can see.
bool StartVideo() {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // A driver named in the environment was chosen on purpose, so it is accepted even if it shows
    // nothing.
    return SDL_getenv("SDL_VIDEODRIVER") || (driver != "offscreen" && driver != "dummy");
}

Vec2 SizeThatFitsDesktop() {
    // These bounds stay in force if the call below fails.
    SDL_Rect desktop{0, 0, 1366, 768};
    SDL_GetDisplayUsableBounds(0, &desktop);
    constexpr int roomForTitleBar = 64;
    // Whole steps keep the shape at exactly 9 to 16. A usable height of 1080 leaves 1016, which is
    // 63 steps or 567 by 1008; the limits give 270 by 480 and 1080 by 1920.
    const int steps = std::clamp(desktop.h - roomForTitleBar, 480, 1920) / 16;
    return {steps * 9.f, steps * 16.f};
}

}  // namespace

Window::Window(std::optional<Vec2> size) {
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    // Without a working driver GLX ends the process, whereas EGL fails and lets us draw in software.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    // The click that brings the window to the front also counts as a click in it.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    Expect(StartVideo(), "There is no display to open a window on. Use --screenshot FILE, --do STEPS or --headless.");
    const Vec2 points = size ? *size : SizeThatFitsDesktop();
    window_ = SDL_CreateWindow("Dezaz", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(points.x),
                               static_cast<int>(points.y), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    Expect(window_, "The window could not be opened: {}", SDL_GetError());
    SDL_SetWindowMinimumSize(window_, 180, 320);
    renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    if (!renderer_) {
        Log::Warning("No graphics processor to draw with ({}); drawing in software.", SDL_GetError());
        renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
    }
    Expect(renderer_, "Nothing can draw into the window: {}", SDL_GetError());
    // SDL may begin with text input on; it has to match isTyping_, which starts false, or
    // FollowTextFocus would see no change to act on.
    SDL_StopTextInput();
}

Window::~Window() {
    // The renderer belongs to the window and so goes first; SDL_Quit then shuts down the whole
    // library.
    SDL_DestroyRenderer(renderer_);
    SDL_DestroyWindow(window_);
    SDL_Quit();
}

std::unique_ptr<RenderDevice> Window::MakeDevice() const {
    return MakeSdlDevice(renderer_);
}

void Window::Exchange() {
    // Events are run one by one, so that a failure in one does not lose the rest of the queue.
    for (SDL_Event event; SDL_PollEvent(&event);) RunLoggingFailure([&] { Handle(event); });
    // After the events, since a click among them may have moved the focus.
    FollowTextFocus();
    Global<Application>().screenMaySleep ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
}

void Window::Handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: return Application::Quit();
        case SDL_WINDOWEVENT: return HandleWindowEvent(event.window.event);
        case SDL_APP_WILLENTERBACKGROUND: return SetHidden(true);
        case SDL_APP_DIDENTERFOREGROUND: return SetHidden(false);
        case SDL_MOUSEMOTION: return Pointer::Move(ToScreen(event.motion.x, event.motion.y));
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            const Vec2 place = ToScreen(event.button.x, event.button.y);
            if (event.button.button != SDL_BUTTON_LEFT) return;
            return event.button.state == SDL_PRESSED ? Pointer::Press(place) : Pointer::Release(place);
        }
        case SDL_MOUSEWHEEL:
            return Pointer::TurnWheel(ToScreen(event.wheel.mouseX, event.wheel.mouseY),
                                      {event.wheel.preciseX, event.wheel.preciseY});
        case SDL_KEYDOWN:
        case SDL_KEYUP: {
            // Ctrl with Alt is how some layouts reach their third letters.
            isShortcutHeld_ = (event.key.keysym.mod & KMOD_CTRL) && !(event.key.keysym.mod & KMOD_ALT);
            // Looked up after the shortcut flag is set, because a key without a Key of its own can
            // still produce text, and SDL_TEXTINPUT below relies on the flag from the key press
            // before it.
            const std::optional<Key> key = KeyOfScancode(event.key.keysym.scancode);
            if (!key) return;
            return event.key.state == SDL_PRESSED ? Keyboard::Press(*key) : Keyboard::Release(*key);
        }
        case SDL_TEXTINPUT:
            // Under a layout that is not Latin, a shortcut also arrives as its letter.
            if (!isShortcutHeld_) Keyboard::Type(event.text.text);
            return;
        case SDL_TEXTEDITING: return Keyboard::Compose(event.edit.text);
    }
}

void Window::HandleWindowEvent(int kind) {
    switch (kind) {
        case SDL_WINDOWEVENT_MINIMIZED: return SetHidden(true);
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MAXIMIZED: return SetHidden(false);
        case SDL_WINDOWEVENT_EXPOSED:
        case SDL_WINDOWEVENT_SIZE_CHANGED: return Screen::Invalidate();
        case SDL_WINDOWEVENT_FOCUS_GAINED: return Global<Application>().focusChanged.Emit(true);
        // The button may be let go outside the window, where its release would not be seen, so the
        // press is dropped before listeners hear of the lost focus.
        case SDL_WINDOWEVENT_FOCUS_LOST: Pointer::Cancel(); return Global<Application>().focusChanged.Emit(false);
    }
}

void Window::SetHidden(bool hidden) {
    // Emits on a real change alone: restoring a window that was not hidden tells the listeners
    // nothing.
    if (std::exchange(isHidden_, hidden) != hidden) Global<Application>().pausedChanged.Emit(hidden);
}

void Window::FollowTextFocus() {
    ScreenKeyboard& keyboard = Global<ScreenKeyboard>();
    const TextInput* input = TextInput::Focused();
    if (input) {
        // Tells the system where the caret is, so that an input method can put its candidates
        // beside it.
        const Rect caret = input->CaretOnScreen();
        const Vec2 scale = PixelsPerPoint();
        // The caret's upper edge, measured from the top: on a screen 1600 pixels high in a window
        // of 800 points the scale is 2, and an edge at 1500 comes to (1600 - 1500) / 2 = 50.
        const SDL_Rect place{static_cast<int>(caret.x / scale.x),
                             static_cast<int>((Screen::Size().y - caret.Max().y) / scale.y), 1,
                             static_cast<int>(caret.height / scale.y)};
        SDL_SetTextInputRect(&place);
    }
    const bool wanted = input || keyboard.isRequested;
    // SDL is told on a change, not on every frame.
    if (std::exchange(isTyping_, wanted) != wanted) wanted ? SDL_StartTextInput() : SDL_StopTextInput();
    keyboard.isSupported = SDL_HasScreenKeyboardSupport();
    keyboard.isVisible = SDL_IsScreenKeyboardShown(window_);
}

Vec2 Window::PixelsPerPoint() const {
    // Starting at 1 keeps the division below defined should the call leave them unset.
    int width = 1, height = 1;
    SDL_GetWindowSize(window_, &width, &height);
    return {Screen::Size().x / width, Screen::Size().y / height};
}

Vec2 Window::ToScreen(int x, int y) const {
    const Vec2 scale = PixelsPerPoint();
    // The reverse of the caret's conversion: at a scale of 2 on 1600 pixels, y = 50 becomes 1600 -
    // 100 = 1500.
    return {x * scale.x, Screen::Size().y - y * scale.y};
}

}  // namespace dezaz
