/*
 * Queues raw pointer input and turns it into hooks on scene objects once a frame. Dispatch applies
 * the inputs in order: Press finds the object under the pointer and its press handlers, Move may
 * turn the press into a drag, and Release ends both and decides on a click. The stages share one
 * PointerEvent, whose used flag lets a handler or a drag claim the press. The handler lists hold
 * Refs, since a hook may destroy objects that are still to be told.
 */
#include "engine/ui/input/Pointer.h"

#include <algorithm>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/graphics/DrawOrder.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "engine/ui/input/Keyboard.h"

namespace dezaz {
namespace {

template <class Handler>
using Handlers = std::vector<Ref<Handler>>;

// Handlers are found by casting each component, so one component may serve several handler
// interfaces. Disabled ones are passed over.
template <class Handler>
Handlers<Handler> HandlersOn(const SceneObject& object) {
    Handlers<Handler> handlers;
    for (const auto& component : object.Components()) {
        auto* handler = dynamic_cast<Handler*>(component.get());
        if (handler && component->IsActiveAndEnabled()) handlers.emplace_back(handler);
    }
    return handlers;
}

// Climbs from the object and stops at the first one with a handler, so a label inside a button
// leads to the button. A null object gives an empty list.
template <class Handler>
Handlers<Handler> NearestHandlers(const SceneObject* object) {
    for (; object; object = object->Parent()) {
        if (auto handlers = HandlersOn<Handler>(*object); !handlers.empty()) return handlers;
    }
    return {};
}

template <class Handler>
void Tell(const Handlers<Handler>& handlers, void (Handler::*hook)(PointerEvent&), PointerEvent& event) {
    for (const Ref<Handler>& handler : handlers) {
        // The Ref is tested right before each call, as an earlier hook may have destroyed this
        // handler. A failing hook is logged and the others still get their turn.
        if (handler) RunLoggingFailure([&] { (handler.Get()->*hook)(event); });
    }
}

// The place in the drawing order; -1 for what is not drawn.
int DepthOf(const SceneObject* object) {
    const std::vector<DrawItem>& items = DrawOrder();
    int depth = static_cast<int>(items.size()) - 1;
    while (depth >= 0 && &items[depth].graphic->GetObject() != object) --depth;
    return depth;
}

// Turns the raw motion of the pointer into presses, clicks and drags.
class PointerTracker {
public:
    struct Input {
        // The method to run is also the kind of input: Dispatch compares it with Release.
        void (PointerTracker::*apply)(const Input&);
        Vec2 position;
        Vec2 notches;
    };

    void Queue(const Input& input) { waiting_.push_back(input); }

    void Dispatch() {
        // A press takes the keyboard from an input, which must first get what was typed during a slow frame.
        if (Keyboard::HasUnreadText()) return;
        size_t done = 0;
        while (done < waiting_.size()) {
            // A copy, because a hook may queue further input, which can move the vector's storage.
            // What is added meanwhile is handled in the same loop unless a Release ends it.
            const Input input = waiting_[done++];
            (this->*input.apply)(input);
            // What a click opens or closes is laid out before the next press is aimed at it.
            if (input.apply == &PointerTracker::Release) break;
        }
        waiting_.erase(waiting_.begin(), waiting_.begin() + done);
    }

    void Press(const Input& input) {
        // Ends a press that is still open, so its handlers get their OnPointerUp before the event
        // is overwritten.
        Cancel(input);
        isDown = true;
        event = {
            .position = input.position, .pressPosition = input.position, .pressed = Pointer::ObjectAt(input.position)};
        RunLoggingFailure([this] { pressed.Emit(event); });
        // Announces the press to drag handlers from the object up to the root, before the press
        // handlers are chosen. If one of them sets used, pressHandlers_ stays empty, as Cancel
        // left it, and nobody gets OnPointerDown or a click.
        for (const SceneObject* object = event.pressed.Get(); object; object = object->Parent()) {
            Tell(HandlersOn<IDragHandler>(*object), &IDragHandler::OnDragPossible, event);
        }
        if (!event.used) pressHandlers_ = NearestHandlers<IPressHandler>(event.pressed.Get());
        Tell(pressHandlers_, &IPressHandler::OnPointerDown, event);
    }

    void Move(const Input& input) {
        if (input.position == event.position) return;
        // The exchange returns the old position while storing the new one, so delta is the way
        // since the last move.
        event.delta = input.position - std::exchange(event.position, input.position);
        if (isDown && dragHandlers_.empty() && HasLeftTapRange()) OfferDrag();
        // A drag that begins on this move gets OnBeginDrag and then OnDrag with the same delta.
        Tell(dragHandlers_, &IDragHandler::OnDrag, event);
    }

    void Release(const Input& input) {
        // Delivers the last stretch of the way first, which may itself start a drag and so rule
        // out the click.
        Move(input);
        // Kept aside because Cancel empties the member before the click is told.
        const Handlers<IPressHandler> handlers = pressHandlers_;
        // The release counts as over the press if it leads to the same handlers, or if the pointer
        // has hardly moved and what is now under it is drawn below the pressed object. Something
        // that appeared on top does not pass the second test.
        const SceneObject* under = Pointer::ObjectAt(event.position);
        // A button shrinks when pressed, away from a finger on its edge.
        const bool isOverPress = NearestHandlers<IPressHandler>(under) == handlers ||
                                 (!HasLeftTapRange() && DepthOf(under) < DepthOf(event.pressed.Get()));
        // Handlers hear OnPointerUp and OnEndDrag before OnPointerClick. OfferDrag has set used,
        // so a drag never ends in a click.
        Cancel(input);
        if (isOverPress && !event.used) Tell(handlers, &IPressHandler::OnPointerClick, event);
    }

    void Cancel(const Input&) {
        isDown = false;
        // The lists are emptied before the hooks run, so a second Cancel has no one left to tell.
        Tell(std::exchange(pressHandlers_, {}), &IPressHandler::OnPointerUp, event);
        Tell(std::exchange(dragHandlers_, {}), &IDragHandler::OnEndDrag, event);
    }

    void TurnWheel(const Input& input) {
        // A separate event, so that turning the wheel leaves a press in progress untouched. The
        // notches travel as its delta, and the climb to the root stops once a handler sets used.
        PointerEvent turn{input.position, input.position, input.notches, Pointer::ObjectAt(input.position)};
        for (const SceneObject* object = turn.pressed.Get(); object && !turn.used; object = object->Parent()) {
            Tell(HandlersOn<IWheelHandler>(*object), &IWheelHandler::OnWheel, turn);
        }
    }

    bool isDown = false;
    PointerEvent event;
    Signal<const PointerEvent&> pressed;

private:
    // Measured from where the press began, not along the way travelled: on a screen 1000 wide the
    // limit is 18, and a pointer that comes back is within range again.
    bool HasLeftTapRange() const {
        constexpr float rangeOfScreenWidth = 0.018f;
        return (event.position - event.pressPosition).Length() > Screen::Size().x * rangeOfScreenWidth;
    }

    void OfferDrag() {
        for (const SceneObject* object = event.pressed.Get(); object; object = object->Parent()) {
            Handlers<IDragHandler> handlers = HandlersOn<IDragHandler>(*object);
            // Asks each handler whether it wants this drag. An object where none does is passed
            // over, and if nobody wants it, the next move outside the tap range asks again.
            std::erase_if(handlers, [this](const Ref<IDragHandler>& handler) { return !handler->WantsDrag(event); });
            if (handlers.empty()) continue;
            event.used = true;
            // An object that handles both keeps its press during the drag. Handlers on another
            // object, such as a button inside a scrolled list, are let go with OnPointerUp.
            if (HandlersOn<IPressHandler>(*object) != pressHandlers_) {
                Tell(std::exchange(pressHandlers_, {}), &IPressHandler::OnPointerUp, event);
            }
            dragHandlers_ = std::move(handlers);
            return Tell(dragHandlers_, &IDragHandler::OnBeginDrag, event);
        }
    }

    std::vector<Input> waiting_;
    Handlers<IPressHandler> pressHandlers_;
    Handlers<IDragHandler> dragHandlers_;
};

const FrameStep pointerStep(FramePhase::Input, [] { Global<PointerTracker>().Dispatch(); });

}  // namespace

Vec2 PointerEvent::PositionIn(const SceneObject& object) const {
    return object.GetTransform().WorldToLocal().Apply(Screen::ToWorld(position));
}

SceneObject* Pointer::ObjectAt(Vec2 position) {
    const Graphic* graphic = GraphicAt(Screen::ToWorld(position));
    return graphic ? &graphic->GetObject() : nullptr;
}

// Pointers find objects through their graphics, so an object without one is given an Image.
void Pointer::MakeTouchable(SceneObject& object) {
    Graphic* graphic = object.GetComponent<Graphic>();
    (graphic ? *graphic : object.AddComponent<Image>()).SetTakesTouches(true);
}

bool Pointer::IsDown() {
    return Global<PointerTracker>().isDown;
}

Vec2 Pointer::Position() {
    return Global<PointerTracker>().event.position;
}

Signal<const PointerEvent&>& Pointer::Pressed() {
    return Global<PointerTracker>().pressed;
}

// Only queues the input, like the calls below; hooks run and the state changes when Dispatch
// reaches it.
void Pointer::Press(Vec2 position) {
    Global<PointerTracker>().Queue({&PointerTracker::Press, position});
}

void Pointer::Move(Vec2 position) {
    Global<PointerTracker>().Queue({&PointerTracker::Move, position});
}

void Pointer::Release(Vec2 position) {
    Global<PointerTracker>().Queue({&PointerTracker::Release, position});
}

void Pointer::Cancel() {
    // The position is left at its default, as Cancel does not read its input.
    Global<PointerTracker>().Queue({&PointerTracker::Cancel});
}

void Pointer::TurnWheel(Vec2 position, Vec2 notches) {
    Global<PointerTracker>().Queue({&PointerTracker::TurnWheel, position, notches});
}

}  // namespace dezaz
