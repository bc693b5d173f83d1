#pragma once

#include "engine/templates/WidgetEvent.h"
#include "engine/ui/widgets/Control.h"
#include "engine/ui/widgets/TextEditor.h"

namespace dezaz {

class CaretView;
class Label;
struct KeyEvent;

// Edits the text of its "label", whose parent is the viewport: the label moves inside it to keep the caret in sight.
// The "placeholder" shows while there is no text.
class TextInput : public Control, public IDragHandler {
public:
    TextInput() : Control(1) {}

    // The one input that has the keyboard, or null.
    static TextInput* Focused();

    const std::string& Text() const { return text_; }
    // The limit and the kind hold only for what the player types.
    void SetText(std::string text);
    void SetTextWithoutNotify(std::string text);
    Label* GetLabel() const { return label_.Get(); }
    void SetLabel(Label& label);
    Label* Placeholder() const { return placeholder_.Get(); }

    bool IsFocused() const { return Focused() == this; }
    void Activate();
    void Deactivate();

    size_t CaretPosition() const { return editor_.Caret(); }
    void Select(size_t anchor, size_t caret);
    void MoveCaretToEnd() { Select(SIZE_MAX, SIZE_MAX); }
    // In screen pixels, for the system's input method.
    Rect CaretOnScreen() const;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;
    bool WantsDrag(const PointerEvent&) const override { return IsFocused(); }
    void OnDrag(PointerEvent& event) override;

    TextKind kind = TextKind::Standard;
    // In UTF-16 units; 0 is no limit.
    int characterLimit = 0;
    bool multiLine = false;
    bool readOnly = false;
    // May exchange characters one for one in what is shown; the text itself stays as typed.
    void (*adjustShown)(std::u32string& shown) = nullptr;
    WidgetEvent<std::string> onValueChanged;
    // Enter in a single line. The end of editing follows.
    WidgetEvent<std::string> onSubmit;
    WidgetEvent<std::string> onEndEdit;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    virtual void OnKeyEvent(const KeyEvent& event);

private:
    REFLECTED(TextInput)

    void Update() override;
    void OnKeyDown(const KeyEvent& event);
    void OnShortcut(const KeyEvent& event);
    void MoveCaret(const KeyEvent& event);
    void Type(std::string_view text);
    void MoveCaretTo(const PointerEvent& event, Selection selection);
    void Show();

    std::string text_;
    Ref<Label> label_;
    Ref<Label> placeholder_;
    TextEditor editor_;
    std::u32string composition_;
    Ref<CaretView> caretView_;
    std::int64_t focusedInFrame_ = 0;
};

}  // namespace dezaz
