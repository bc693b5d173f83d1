#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Label;
class LayoutElement;
class TextInput;
}  // namespace dezaz

namespace dezaz::match {

struct DayNoteData;

// The note of one day. It grows with its text, so that the text never scrolls inside it.
class DayNoteSegmentView final : public Component {
public:
    static std::string GetPersianDayName(int day);

    void Initialize(const DayNoteData& note, bool isLatestDay, bool isEditingAllowed);
    // Does nothing unless the note can be edited.
    void ActivateInput();
    void DeactivateInput();

    Signal<int, const std::string&> noteChanged;
    // By what is being typed.
    Signal<> grown;

private:
    REFLECTED(DayNoteSegmentView)
    void OnTextChanged(std::string text);
    void RefreshLayout();
    void Update() override;

    Ref<Label> dayTitle;
    Ref<Button> editButton;
    Ref<TextInput> noteInput;
    float minimumHeight = 180;
    float verticalPadding = 72;
    int dayNumber_ = 1;
    bool keyboardWasVisible_ = false;
};

}  // namespace dezaz::match
