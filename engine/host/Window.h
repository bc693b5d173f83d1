#pragma once

#include <memory>
#include <optional>

#include "engine/base/Math.h"

struct SDL_Renderer;
struct SDL_Window;
union SDL_Event;

namespace dezaz {

class RenderDevice;

// The desktop window. It must outlive the Engine that draws into it.
class Window {
public:
    // Without a size it is phone-shaped and as tall as the desktop allows. Fails when there is no display.
    explicit Window(std::optional<Vec2> size);
    Window(const Window&) = delete;
    ~Window();

    std::unique_ptr<RenderDevice> MakeDevice() const;
    // Hands the system's events to the engine, and the engine's wishes to the system.
    void Exchange();
    bool IsHidden() const { return isHidden_; }

private:
    void Handle(const SDL_Event& event);
    void HandleWindowEvent(int kind);
    void SetHidden(bool hidden);
    void FollowTextFocus();
    Vec2 PixelsPerPoint() const;
    Vec2 ToScreen(int x, int y) const;

    SDL_Window* window_ = nullptr;
    SDL_Renderer* renderer_ = nullptr;
    bool isHidden_ = false;
    bool isTyping_ = false;
    bool isShortcutHeld_ = false;
};

}  // namespace dezaz
