/*
 * Acts as a player who taps, types, drags and goes back at random. TakeStep wanders about and
 * prefers kinds of control that it has tapped least, while TakeStepHome tries to get back to the
 * menu. Both note a deed before doing it, so the latest notes tell what led up to a failure.
 */
#include "app/randomplay/RandomPlayer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz {
namespace {

constexpr size_t rememberedDeeds = 40;

// Among them are Persian digits, a number too large for 64 bits, markup and format signs,
// invisible direction marks and a long sentence.
constexpr const char* typedTexts[] = {
    "سارا",
    "یاران شب",
    "سلام به همه",
    "Reza",
    "105",
    "۱۲۳۴",
    "09121234567",
    "a@b.co",
    " ",
    "0",
    "-1",
    "99999999999999999999",
    "<b>{0}</b> %s \"\\ ../",
    "😀\u200c\u202e",
    "پاسی از شب گذشته بود و شهر هنوز نمی‌دانست که چه کسی راست می‌گوید و چه کسی نقشش را خوب بازی می‌کند",
};

// A Control counts only while it accepts input. Other components count if they handle presses. An
// object with two such components is listed twice.
std::vector<SceneObject*> Controls() {
    std::vector<SceneObject*> objects;
    for (Component* component : Scene::FindAll<Component>()) {
        const auto* control = dynamic_cast<Control*>(component);
        const bool takesTaps = control ? control->AcceptsInput() : dynamic_cast<IPressHandler*>(component) != nullptr;
        if (takesTaps) objects.push_back(&component->GetObject());
    }
    return objects;
}

// The rows of a list are one control to him.
std::string KindOf(const SceneObject& control) {
    std::string path = control.Path();
    // Without digits, "list/row3/buy" and "list/row12/buy" are both "list/row/buy" and share one
    // count.
    std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
    return path;
}

}  // namespace

void RandomPlayer::TakeStep() {
    // With no input focused, 72 steps in 100 tap a control, 6 tap anywhere, 10 drag, 10 go back
    // and 2 wait. With one focused, typing takes the first 60 of those 72.
    const int roll = Roll(100);
    if (TextInput::Focused() && roll < 60) {
        Type();
    } else if (roll < 72) {
        if (!TapOneOf(Controls())) Wait(1);
    } else if (roll < 78) {
        TapAnywhere();
    } else if (roll < 88) {
        Drag();
    } else if (roll < 98) {
        PressBack();
    } else {
        Wait(Roll(30));
    }
    // Often too short for an animation or a reply.
    constexpr double pauses[] = {0, 0.1, 0.4, 0.4, 0.8};
    // As 0.4 is listed twice, it comes up two times in five.
    driver_.Wait(pauses[Roll(std::size(pauses))]);
}

void RandomPlayer::TakeStepHome(int triesSoFar) {
    // Buttons may as well lead further in, so the back key has its chance first.
    const int roll = triesSoFar < 8 ? 0 : Roll(10);
    // The first eight tries all go back. Later four in ten do, and the others empty a focused
    // input, tap or wait. The wait grows with the tries: 8 at try 8, 100 at try 100.
    if (roll < 4) {
        PressBack();
    } else if (TextInput::Focused()) {
        // Some forms do not close while there is something wrong in them.
        EmptyInput();
    } else if (roll >= 8 || !TapOneOf(Controls())) {
        // A classic match may have to be sat out.
        Wait(triesSoFar);
    }
    driver_.Wait(1);
}

bool RandomPlayer::TapOneOf(const std::vector<SceneObject*>& controls) {
    std::vector<std::pair<int, SceneObject*>> ranked;
    for (SceneObject* control : controls) {
        const auto tapped = tapCounts_.find(KindOf(*control));
        // The lowest roll wins. A kind not tapped yet rolls below 100, one tapped once below 500,
        // one tapped six times below 1000, so new ones mostly come first but old ones keep a
        // chance.
        ranked.emplace_back(Roll(100 * (tapped == tapCounts_.end() ? 1 : 4 + tapped->second)), control);
    }
    std::ranges::sort(ranked, {}, [](const auto& entry) { return entry.first; });
    // Tested in order of rank, and only until the first control within reach.
    const auto found = std::ranges::find_if(ranked, [](auto& entry) { return Driver::IsWithinReach(*entry.second); });
    if (found == ranked.end()) return false;

    const SceneObject& control = *found->second;
    // Place and path are read before the tap, which may destroy the control.
    const Vec2 place = Driver::PlaceOf(control);
    ++tapCounts_[KindOf(control)];
    // One time in twenty it is a long press, made as a drag that ends where it began, and one time
    // in twenty a double tap.
    const int manner = Roll(20);
    Note(Format("{} {}", manner == 0 ? "hold" : manner == 1 ? "tap twice" : "tap", control.Path()));
    if (manner == 0) return driver_.Drag(place, place, 1), true;
    driver_.Tap(place);
    if (manner == 1) driver_.Tap(place);
    return true;
}

void RandomPlayer::TapAnywhere() {
    const Vec2 place = AnyPlace();
    Note(Format("tap {} {}", place.x, place.y));
    driver_.Tap(place);
}

void RandomPlayer::Drag() {
    const Vec2 from = AnyPlace(), to = AnyPlace();
    Note(Format("drag {} {} {} {}", from.x, from.y, to.x, to.y));
    driver_.Drag(from, to, 0.2);
}

void RandomPlayer::Type() {
    const std::string text = typedTexts[Roll(std::size(typedTexts))];
    Note("type " + text);
    // Half the time the new text replaces the old one instead of joining it.
    if (Roll(2) == 0) TextInput::Focused()->Select(0, SIZE_MAX);
    driver_.Type(text);
    if (Roll(2) == 0) driver_.PressKey(Key::Enter);
}

void RandomPlayer::EmptyInput() {
    Note("empty the input");
    TextInput::Focused()->Select(0, SIZE_MAX);
    driver_.PressKey(Key::Backspace);
    // Leaves the form, now that its input is empty.
    driver_.Back();
}

void RandomPlayer::PressBack() {
    Note("back");
    driver_.Back();
}

void RandomPlayer::Wait(double seconds) {
    Note(Format("wait {}", seconds));
    driver_.Wait(seconds);
}

void RandomPlayer::Note(std::string deed) {
    Log::Info("[RandomPlayer] {}", deed);
    deeds_.push_back(std::move(deed));
    // The 41st deed pushes out the first.
    if (deeds_.size() > rememberedDeeds) deeds_.pop_front();
}

std::string RandomPlayer::LatestDeeds() const {
    return Join(std::vector(deeds_.begin(), deeds_.end()), "\n");
}

Vec2 RandomPlayer::AnyPlace() {
    // From 1 to 98 percent of the width and height, so never on the very edge.
    return {Screen::Size().x * (1 + Roll(98)) / 100, Screen::Size().y * (1 + Roll(98)) / 100};
}

}  // namespace dezaz
