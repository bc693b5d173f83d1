/*
 * Edits a string of code points with a caret and an anchor, the selection being what lies between
 * them. MoveTo limits the caret and takes the anchor along unless the selection is to be extended.
 * Previous and Next skip whole clusters, so arrows and erasing treat an emoji with its modifiers
 * as one unit. Insert filters typed or pasted text through Accepts.
 */
#include "engine/ui/widgets/TextEditor.h"

#include <algorithm>

namespace dezaz {
namespace {

constexpr char32_t zeroWidthJoiner = 0x200D, noBreakSpace = 0x00A0;

bool IsDigitOfAnyKeyboard(char32_t letter) {
    return (letter >= U'0' && letter <= U'9') || (letter >= U'۰' && letter <= U'۹') ||
           (letter >= U'٠' && letter <= U'٩');
}

// Address books and messengers wrap copied numbers in these. Unseen, they would fail every check of the text.
bool IsDirectionMark(char32_t letter) {
    return letter == 0x200E || letter == 0x200F || (letter >= 0x202A && letter <= 0x202E) ||
           (letter >= 0x2066 && letter <= 0x2069);
}

// Vowel marks, variation selectors and skin tones have no place of their own on the line.
bool AttachesToPrevious(char32_t letter) {
    return (letter >= 0x0300 && letter <= 0x036F) || (letter >= 0x064B && letter <= 0x065F) ||
           (letter >= 0xFE00 && letter <= 0xFE0F) || (letter >= 0x1F3FB && letter <= 0x1F3FF) ||
           letter == zeroWidthJoiner;
}

// Both ends of the text count as outside, which stops the loops in Previous and Next. In an emoji
// made of woman, joiner and laptop, 1 and 2 are inside, so Next(0) gives 3.
bool IsInsideCluster(std::u32string_view text, size_t position) {
    return position > 0 && position < text.size() &&
           (AttachesToPrevious(text[position]) || text[position - 1] == zeroWidthJoiner);
}

int Utf16UnitsOf(char32_t letter) {
    return letter > 0xFFFF ? 2 : 1;
}

}  // namespace

void TextEditor::SetText(std::u32string text) {
    text_ = std::move(text);
    MoveTo(text_.size());
}

void TextEditor::MoveTo(size_t position, Selection selection) {
    caret_ = std::min(position, text_.size());
    if (selection == Selection::Drop) anchor_ = caret_;
}

void TextEditor::MoveBack(Selection selection) {
    // Dropping a selection puts the caret at its near side without a further step.
    MoveTo(HasSelection() && selection == Selection::Drop ? SelectionStart() : Previous(caret_), selection);
}

void TextEditor::MoveForward(Selection selection) {
    MoveTo(HasSelection() && selection == Selection::Drop ? SelectionEnd() : Next(caret_), selection);
}

void TextEditor::SelectAll() {
    anchor_ = 0;
    caret_ = text_.size();
}

void TextEditor::Insert(std::u32string_view typed, const TextRules& rules) {
    // Works on a copy whose selection is gone, so Accepts and the limit judge the text as it will
    // be.
    TextEditor edited = *this;
    edited.EraseSelection();
    const size_t start = edited.caret_;
    int length = 0;
    for (const char32_t letter : edited.text_) length += Utf16UnitsOf(letter);

    for (char32_t letter : typed) {
        if (letter == U'\t' || letter == noBreakSpace || (letter == U'\n' && !rules.isMultiLine)) letter = U' ';
        // A refused letter is skipped and the rest still tried: "12-5" becomes "125" in an empty
        // Integer input.
        if (!edited.Accepts(letter, rules)) continue;
        length += Utf16UnitsOf(letter);
        // The limit ends the insertion. With 2 units of 3 used, an emoji of 2 units stops it, and
        // a shorter letter behind it is not tried.
        if (rules.characterLimit > 0 && length > rules.characterLimit) break;
        edited.text_.insert(edited.caret_, 1, letter);
        edited.MoveTo(edited.caret_ + 1);
    }
    // A refused key must not cost the player what was selected.
    if (edited.caret_ != start) *this = std::move(edited);
}

void TextEditor::EraseSelection() {
    const size_t start = SelectionStart();
    text_.erase(start, SelectionEnd() - start);
    MoveTo(start);
}

void TextEditor::EraseBack() {
    // At the start of the text nothing gets selected, and the erase then removes nothing.
    if (!HasSelection()) MoveBack(Selection::Extend);
    EraseSelection();
}

void TextEditor::EraseForward() {
    if (!HasSelection()) MoveForward(Selection::Extend);
    EraseSelection();
}

size_t TextEditor::Previous(size_t position) const {
    if (position > 0) --position;
    while (IsInsideCluster(text_, position)) --position;
    return position;
}

size_t TextEditor::Next(size_t position) const {
    if (position < text_.size()) ++position;
    while (IsInsideCluster(text_, position)) ++position;
    return position;
}

bool TextEditor::Accepts(char32_t letter, const TextRules& rules) const {
    if ((letter < U' ' && letter != U'\n') || letter == 0x7F) return false;
    if (IsDirectionMark(letter) && !rules.isMultiLine) return false;
    if (rules.kind != TextKind::Integer && rules.kind != TextKind::Decimal) return true;
    // Nothing may go before a minus sign, not even a second one.
    if (caret_ == 0 && text_.starts_with(U'-')) return false;
    if (letter == U'-') return caret_ == 0;
    if (letter == U'.') return rules.kind == TextKind::Decimal && text_.find(U'.') == std::u32string::npos;
    return IsDigitOfAnyKeyboard(letter);
}

}  // namespace dezaz
