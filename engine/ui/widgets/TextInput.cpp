/*
 * Connects keyboard and pointer to a TextEditor and shows the outcome in a label. The focused
 * input reads the key events in Update; each goes through OnKeyEvent, after which the editor's
 * text is copied back to text_ as UTF-8, drawn by Show and announced if it changed. Text still
 * being composed stays in composition_ and is drawn without entering text_. TextFocus holds the
 * one input with the focus, which Activate takes and Deactivate gives up.
 */
#include "engine/ui/widgets/TextInput.h"

#include <cmath>

#include "engine/base/Global.h"
#include "engine/base/Utf8.h"
#include "engine/device/Device.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/CaretView.h"

namespace dezaz {
namespace {

// Remembers the focused input and ends its editing at a press outside it; a press on nothing
// counts as outside.
struct TextFocus : Object {
    TextFocus() {
        Pointer::Pressed().Connect(this, [this](const PointerEvent& event) {
            if (input && !(event.pressed && event.pressed->IsWithin(input->GetObject()))) input->Deactivate();
        });
    }

    Ref<TextInput> input;
};

// The caret that is seen next to the left (side -1) or right (1) on the same line. A Latin word or a number in a
// Persian line runs the other way, so that is not always the next in the text.
std::optional<int> CaretBeside(const TextLayout& layout, int caret, float side) {
    const int lineIndex = layout.LineOf(caret);
    const TextLine& line = layout.Lines()[lineIndex];
    const float origin = layout.CaretRect(caret).x;
    std::optional<int> best;
    std::pair<long, int> bestRank;
    // The exit test stands at the bottom so that line.end is tried as well. The result stays empty
    // if nothing lies on that side.
    for (int index = line.begin;; index = layout.StepCaret(index, 1)) {
        // Rounding gives 0 for carets at practically the same place, and these do not count as
        // beside.
        const long distance = std::lround((layout.CaretRect(index).x - origin) * side);
        // Where directions meet, two carets share a place: the nearer in the text counts, then the later.
        const std::pair rank{distance, std::abs(index - caret)};
        if (distance > 0 && layout.LineOf(index) == lineIndex && (!best || rank <= bestRank)) {
            best = index;
            bestRank = rank;
        }
        if (index >= line.end) return best;
    }
}

}  // namespace

REFLECT(TextInput, Base(Control), text_, label_, Optional(placeholder_), kind, characterLimit, multiLine, readOnly,
        onValueChanged, onSubmit, onEndEdit, Operation(Activate), Operation(Deactivate))

TextInput* TextInput::Focused() {
    return Global<TextFocus>().input.Get();
}

void TextInput::SetText(std::string text) {
    // An equal text leaves the caret alone and emits nothing, so a listener that writes the same
    // text back causes no loop.
    if (text == text_) return;
    SetTextWithoutNotify(std::move(text));
    onValueChanged.Emit(text_);
}

void TextInput::SetTextWithoutNotify(std::string text) {
    if (text == text_) return;
    text_ = std::move(text);
    // Not filtered by kind or characterLimit, which apply to typing and pasting. The caret goes to
    // the end.
    editor_.SetText(DecodeUtf8(text_));
    Show();
}

void TextInput::SetLabel(Label& label) {
    label_ = &label;
    Show();
}

void TextInput::Activate() {
    if (IsFocused() || !AcceptsInput()) return;
    // Has to come before the lines below, since the other's Deactivate clears the focus and turns
    // typing off.
    if (TextInput* other = Focused()) other->Deactivate();
    Global<TextFocus>().input = this;
    Keyboard::SetTyping(true);
    focusedInFrame_ = Time::FrameNumber();
    if (label_) caretView_ = &CaretView::CreateFor(*label_);
    MoveCaretToEnd();
}

void TextInput::Deactivate() {
    if (!IsFocused()) return;
    // Given up before onEndEdit is emitted, so a listener may activate another input without this
    // one undoing it.
    Global<TextFocus>().input = nullptr;
    Keyboard::SetTyping(false);
    // Cleared here so that Show below leaves the dismissed caret alone.
    if (caretView_) std::exchange(caretView_, nullptr)->Dismiss();
    composition_.clear();
    Show();
    onEndEdit.Emit(text_);
}

void TextInput::Select(size_t anchor, size_t caret) {
    // Sets the anchor as well, from which the second move extends.
    editor_.MoveTo(anchor);
    editor_.MoveTo(caret, Selection::Extend);
    Show();
}

Rect TextInput::CaretOnScreen() const {
    // Without a caret view the whole input's rectangle stands in.
    const Rect caret = caretView_ ? caretView_->CaretInWorld() : GetTransform().WorldRect();
    const Vec2 corner = Screen::FromWorld(caret.Min()), size = Screen::FromWorld(caret.Max()) - corner;
    return {corner.x, corner.y, size.x, size.y};
}

void TextInput::OnPointerDown(PointerEvent& event) {
    // A plain press also sets the anchor from which OnDrag then selects.
    if (IsFocused()) MoveCaretTo(event, Keyboard::IsHeld(Key::Shift) ? Selection::Extend : Selection::Drop);
}

// Not on the way down, which may be the start of a scroll.
void TextInput::OnPointerClick(PointerEvent& event) {
    if (IsFocused()) return;
    Activate();
    MoveCaretTo(event, Selection::Drop);
}

void TextInput::OnDrag(PointerEvent& event) {
    MoveCaretTo(event, Selection::Extend);
}

void TextInput::OnEnabled() {
    // text_ is reflected and may have been filled without the setters, so the editor starts from
    // it anew.
    editor_.SetText(DecodeUtf8(text_));
    Show();
}

void TextInput::OnDisabled() {
    Control::OnDisabled();
    Deactivate();
}

void TextInput::Update() {
    // The Enter that handed the focus on from another input is not for this one.
    if (!IsFocused() || focusedInFrame_ == Time::FrameNumber()) return;
    if (!AcceptsInput()) return Deactivate();
    for (const KeyEvent& event : Keyboard::Events()) {
        // The previous event or a listener may have ended the editing; this input then leaves the
        // remaining events alone.
        if (!IsFocused()) return;
        OnKeyEvent(event);
        // Done after each event, so an Enter in the same frame submits the letters typed just
        // before it.
        std::string edited = EncodeUtf8(editor_.Text());
        const bool hasChanged = std::exchange(text_, edited) != edited;
        Show();
        if (hasChanged) onValueChanged.Emit(text_);
    }
}

void TextInput::OnKeyEvent(const KeyEvent& event) {
    if (event.kind == KeyEvent::Kind::Text) {
        Type(event.text);
    } else if (event.kind == KeyEvent::Kind::Composition) {
        if (!readOnly) composition_ = DecodeUtf8(event.text);
    } else if (event.kind == KeyEvent::Kind::Down && composition_.empty()) {
        // Keys pressed during a composition belong to the input method, so they do not get here.
        event.hasControl ? OnShortcut(event) : OnKeyDown(event);
    }
}

void TextInput::OnKeyDown(const KeyEvent& event) {
    if (event.key == Key::Enter && multiLine) return Type("\n");
    // Comes before Deactivate, so onSubmit reaches its listeners ahead of onEndEdit.
    if (event.key == Key::Enter) onSubmit.Emit(text_);
    if (event.key == Key::Enter || event.key == Key::Back) return Deactivate();
    if (event.key == Key::Backspace && !readOnly) return editor_.EraseBack();
    if (event.key == Key::Delete && !readOnly) return editor_.EraseForward();
    MoveCaret(event);
}

void TextInput::OnShortcut(const KeyEvent& event) {
    if (event.key == Key::A) return editor_.SelectAll();
    if (event.key == Key::V) return Type(Device::Clipboard().GetText());
    // Without a selection the clipboard keeps what it has, and a password is not copied to it.
    if ((event.key != Key::C && event.key != Key::X) || !editor_.HasSelection() || kind == TextKind::Password) return;
    Device::Clipboard().SetText(EncodeUtf8(editor_.SelectedText()));
    // In a read-only input, cutting just copies.
    if (event.key == Key::X && !readOnly) editor_.EraseSelection();
}

void TextInput::MoveCaret(const KeyEvent& event) {
    if (!label_) return;
    const Selection selection = event.hasShift ? Selection::Extend : Selection::Drop;
    const TextLayout& layout = label_->Layout();
    const int caret = static_cast<int>(editor_.Caret());
    const TextLine& line = layout.Lines()[layout.LineOf(caret)];
    if (event.key == Key::Home) return editor_.MoveTo(line.begin, selection);
    if (event.key == Key::End) return editor_.MoveTo(line.end, selection);
    if (event.key == Key::Up || event.key == Key::Down) {
        // Aims one line height above or below the caret's centre, with y growing upwards, and
        // takes the nearest caret there.
        const Vec2 step{0, event.key == Key::Up ? layout.LineHeight() : -layout.LineHeight()};
        return editor_.MoveTo(layout.NearestCaret(layout.CaretRect(caret).Center() + step), selection);
    }
    if (event.key != Key::Left && event.key != Key::Right) return;
    // Left goes forward in right-to-left text, and Right does in left-to-right text.
    const bool isForward = (event.key == Key::Left) == (label_->Direction() == TextDirection::RightToLeft);
    // A selection grows in reading order, and an arrow without Shift only drops it.
    if (selection == Selection::Extend || editor_.HasSelection()) {
        return isForward ? editor_.MoveForward(selection) : editor_.MoveBack(selection);
    }
    if (const auto beside = CaretBeside(layout, caret, event.key == Key::Left ? -1 : 1)) return editor_.MoveTo(*beside);
    // No caret lies further out on this line, so the arrow goes on to the line after or before it.
    const int nextLine = layout.LineOf(caret) + (isForward ? 1 : -1);
    if (nextLine < 0 || nextLine >= static_cast<int>(layout.Lines().size())) return;
    // Going back, one step before this line's start leads into the previous line.
    editor_.MoveTo(isForward ? layout.Lines()[nextLine].begin : layout.StepCaret(line.begin, -1));
}

void TextInput::Type(std::string_view text) {
    // Committed text takes the place of the composition, which is dropped even if the input is
    // read-only.
    composition_.clear();
    if (!readOnly) editor_.Insert(DecodeUtf8(text), {kind, characterLimit, multiLine});
}

void TextInput::MoveCaretTo(const PointerEvent& event, Selection selection) {
    // During a composition the label holds letters that editor_ lacks, so positions taken from its
    // layout would not fit.
    if (!label_ || !composition_.empty()) return;
    const Vec2 point = event.PositionIn(label_->GetObject()) - label_->DrawnRect().Min();
    editor_.MoveTo(label_->Layout().NearestCaret(point), selection);
    Show();
}

void TextInput::Show() {
    std::u32string shown = editor_.Text();
    shown.insert(editor_.Caret(), composition_);
    if (adjustShown) adjustShown(shown);
    // One bullet per code point keeps the length, so caret positions still fit.
    if (kind == TextKind::Password) shown.assign(shown.size(), U'•');
    if (label_) label_->SetText(EncodeUtf8(shown));
    if (placeholder_) placeholder_->SetActive(shown.empty());
    if (!caretView_) return;
    const int caret = static_cast<int>(editor_.Caret()), composed = static_cast<int>(composition_.size());
    // With the caret at 4 and two letters composed this passes 6, 4 and 6: the caret behind them,
    // then their span.
    if (composed > 0) return caretView_->Show(caret + composed, caret, caret + composed);
    caretView_->Show(caret, static_cast<int>(editor_.SelectionStart()), static_cast<int>(editor_.SelectionEnd()));
}

}  // namespace dezaz
