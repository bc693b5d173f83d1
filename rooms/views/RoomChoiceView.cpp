/*
 * Drives one choice button by writing its caption to several labels and showing one of two objects
 * for its state.
 */
#include "rooms/views/RoomChoiceView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::rooms {

REFLECT(RoomChoiceView, Base(Component), button_, label_, whenOn_, whenOff_)

void RoomChoiceView::SetText(const std::string& text) {
    for (const auto& label : label_) label->SetText(text);
}

void RoomChoiceView::SetCallback(Action action) {
    // A tap changes nothing in the look, so whoever owns the row must call SetSelectedState
    // itself.
    button_->SetListener(this, [action] { Call(action); });
}

void RoomChoiceView::SetSelectedState(bool isSelected) {
    whenOn_->SetActive(isSelected);
    whenOff_->SetActive(!isSelected);
}

}  // namespace dezaz::rooms
