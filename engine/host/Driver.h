#pragma once

#include <string>
#include <string_view>

#include "engine/base/Math.h"
#include "engine/ui/input/Keyboard.h"

namespace dezaz {

class Engine;
class SceneObject;

// Plays the client as a player would, by pointer and key events, and steps the engine meanwhile. What cannot be
// done throws an Error that says why.
//
// A target is an object's name ("confirm", or "LeavePopup/confirm" for one below another), a label's whole text,
// or failing those a piece of a label's text. Places are pixels from the top left, as in a screenshot.
class Driver {
public:
    explicit Driver(Engine& engine) : engine_(engine) {}

    // Waits a moment for the target to appear, stand still and come free, and scrolls to it if need be. Fails when
    // the tap would hit something else, or nothing that listens.
    void Tap(std::string_view target);
    void Tap(Vec2 place);
    void Hold(std::string_view target, double seconds);
    void Drag(Vec2 from, Vec2 to, double seconds = 0.25);
    // Into the input that has the keyboard.
    void Type(std::string text);
    void PressKey(Key key);
    void Back() { PressKey(Key::Back); }

    void Wait(double seconds);
    SceneObject& WaitFor(std::string_view target, double seconds = 30);
    void WaitUntilGone(std::string_view target, double seconds = 30);
    // Active, and neither faded out nor shrunk to nothing. It may be covered or scrolled out of sight.
    static bool IsShown(std::string_view target);
    // Whether a tap on its middle would reach it now.
    static bool IsWithinReach(const SceneObject& object);
    static Vec2 PlaceOf(const SceneObject& object);

    static void Screenshot(const std::string& file);
    // The active objects, with their places, components and texts.
    static std::string Dump();

private:
    Vec2 Aim(std::string_view target);
    void Press(Vec2 place, double seconds);

    Engine& engine_;
};

}  // namespace dezaz
