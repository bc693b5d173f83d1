/*
 * Plays the client from a script or a test by sending pointer and key events and stepping the
 * engine between them. Named targets go through Aim, which waits until ObstacleToTap finds nothing
 * in the way and the place has come to rest, and Press then taps there. Places are counted from
 * the top and the pointer's from the bottom, so each one passes through FlipPlace on its way to
 * the Pointer.
 */
#include "engine/host/Driver.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Targets.h"
#include "engine/loop/Engine.h"
#include "engine/reflect/TypeInfo.h"
#include "engine/scene/Scene.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/Control.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz {
namespace {

constexpr double tapSeconds = 0.05;
constexpr double tapPatienceSeconds = 5;

// Between a screenshot's pixels and the pointer's, either way.
Vec2 FlipPlace(Vec2 place) {
    // It undoes itself: on a screen 960 high, 100 becomes 860 and 860 becomes 100 again.
    return {place.x, Screen::Size().y - place.y};
}

bool IsOnScreen(Vec2 place) {
    return Rect{0, 0, Screen::Size().x, Screen::Size().y}.Contains(place);
}

// The nearest object, from this one upwards, that handles presses; null when there is none.
const SceneObject* PressListenerOf(const SceneObject* object) {
    while (object && !object->GetComponent<IPressHandler>()) object = object->Parent();
    return object;
}

// Empty when a tap on the target's middle reaches it.
std::string ObstacleToTap(const SceneObject& target) {
    const Vec2 place = Driver::PlaceOf(target);
    if (!IsOnScreen(place)) return "it is off the screen";
    const SceneObject* hit = Pointer::ObjectAt(FlipPlace(place));
    if (!hit) return "nothing takes touches there";
    const SceneObject* listener = PressListenerOf(hit);
    // A hit counts when it lies within the target, or when both hand the press to the same
    // listener, as when the target is a label inside a button and the button's own picture is hit.
    const bool reaches = hit->IsWithin(target) || (listener && listener == PressListenerOf(&target));
    if (!reaches) return Format("the tap would hit {}", hit->Path());
    if (!listener) return "nothing there listens to taps";
    // A group that is still opening shuts its controls out; one switched off by itself may be tapped to prove it.
    const Control* control = listener->GetComponent<Control>();
    const bool isShutOut = control && control->IsInteractable() && control->IsEnabled() && !control->AcceptsInput();
    return isShutOut ? "its group is not interactable" : "";
}

void DumpObject(const SceneObject& object, int depth, std::string& text) {
    // An inactive object leaves out its whole subtree.
    if (!object.IsActiveSelf()) return;
    const Rect rect = object.GetTransform().WorldRect();
    const Vec2 place = Driver::PlaceOf(object), size = Screen::FromWorld(rect.Max()) - Screen::FromWorld(rect.Min());
    std::vector<std::string> components;
    for (const auto& component : object.Components()) components.push_back(TypeOf(*component).Name());
    text += Format("{}{} [{}] at {} {} size {} {}", std::string(depth * 2, ' '), object.Name(), Join(components, " "),
                   std::lround(place.x), std::lround(place.y), std::lround(size.x), std::lround(size.y));
    if (const Label* label = object.GetComponent<Label>()) text += Format(" \"{}\"", label->Text());
    if (const Control* control = object.GetComponent<Control>(); control && !control->AcceptsInput()) text += " (off)";
    text += '\n';
    for (const SceneObject* child : object.Children()) DumpObject(*child, depth + 1, text);
}

}  // namespace

void Driver::Tap(std::string_view target) {
    Press(Aim(target), tapSeconds);
}

void Driver::Tap(Vec2 place) {
    Expect(IsOnScreen(place), "{} {} is off the screen", place.x, place.y);
    Press(place, tapSeconds);
}

void Driver::Hold(std::string_view target, double seconds) {
    Press(Aim(target), seconds);
}

void Driver::Drag(Vec2 from, Vec2 to, double seconds) {
    Pointer::Press(FlipPlace(from));
    // Even a drag of 0 seconds takes one frame, and the last move is at frame / frames = 1,
    // exactly on the end point.
    const int frames = std::max(1, static_cast<int>(seconds / Engine::frameSeconds));
    for (int frame = 1; frame <= frames; ++frame) {
        // Stepping before each move gives the press a frame of its own, and the step after the
        // loop does the same for the last move before the release.
        engine_.Step();
        Pointer::Move(FlipPlace(Lerp(from, to, static_cast<float>(frame) / frames)));
    }
    engine_.Step();
    Pointer::Release(FlipPlace(to));
    engine_.Step();
}

void Driver::Type(std::string text) {
    Expect(TextInput::Focused(), "No input has the keyboard; tap one first");
    Keyboard::Type(std::move(text));
    engine_.Step();
}

void Driver::PressKey(Key key) {
    Keyboard::Press(key);
    // The key stays down while frames run, so code that looks at held keys can see it.
    Wait(tapSeconds);
    Keyboard::Release(key);
    engine_.Step();
}

void Driver::Wait(double seconds) {
    engine_.RunFor(seconds);
}

SceneObject& Driver::WaitFor(std::string_view target, double seconds) {
    Expect(engine_.RunUntil([target] { return IsShown(target); }, seconds), "{} did not show within {} s", target,
           seconds);
    // No frame has run since the condition held, so there is a first target to return.
    return *FindTargets(target).front();
}

void Driver::WaitUntilGone(std::string_view target, double seconds) {
    Expect(engine_.RunUntil([target] { return !IsShown(target); }, seconds), "{} still shows after {} s", target,
           seconds);
}

bool Driver::IsShown(std::string_view target) {
    return !FindTargets(target).empty();
}

Vec2 Driver::PlaceOf(const SceneObject& object) {
    return FlipPlace(Screen::FromWorld(object.GetTransform().WorldRect().Center()));
}

void Driver::Screenshot(const std::string& file) {
    // Brings changes made since the last frame into place, so that the picture shows them.
    Layout::Now();
    const Result<> saved = Screen::SaveScreenshot(file);
    Expect(saved, "{}", saved.Message());
}

std::string Driver::Dump() {
    Layout::Now();
    std::string text = Format("Scene {}\n", Scene::Name());
    for (const SceneObject* root : Scene::Roots()) DumpObject(*root, 0, text);
    return text;
}

bool Driver::IsWithinReach(const SceneObject& object) {
    return ObstacleToTap(object).empty();
}

// Looks at the target again and again while the engine runs, for up to tapPatienceSeconds. The
// first free match is aimed at, and the wait ends when it has moved less than 2 pixels since the
// look before; from 100 to 101 is still, from 100 to 110 is not. While all matches are blocked,
// the first is scrolled into view and its obstacle kept for the error.
Vec2 Driver::Aim(std::string_view target) {
    std::string obstacle;
    std::optional<Vec2> aimed;
    const auto standsStillAndFree = [&] {
        constexpr float stillPixels = 2;
        // Forgets the last place on each look, so a target that vanishes or gets covered is not
        // tapped where it used to be. It also means the first look can never succeed, having
        // nothing to compare with.
        const std::optional<Vec2> before = std::exchange(aimed, std::nullopt);
        Layout::Now();
        const std::vector<SceneObject*> found = FindTargets(target);
        obstacle = found.empty() ? "nothing of that name or text is shown" : ObstacleToTap(*found.front());
        for (const SceneObject* object : found) {
            if (!ObstacleToTap(*object).empty()) continue;
            aimed = PlaceOf(*object);
            return before && (*aimed - *before).Length() < stillPixels;
        }
        if (!found.empty()) ScrollIntoView(*found.front());
        return false;
    };
    // What is free but never rests is tapped in its motion.
    engine_.RunUntil(standsStillAndFree, tapPatienceSeconds);
    Expect(aimed, "Cannot tap {}: {}", target, obstacle);
    return *aimed;
}

void Driver::Press(Vec2 place, double seconds) {
    Pointer::Press(FlipPlace(place));
    Wait(seconds);
    Pointer::Release(FlipPlace(place));
    // Lets the release be handled before the caller goes on.
    engine_.Step();
}

}  // namespace dezaz
